import { Pressable, StyleSheet, View } from 'react-native';
import { Icon } from '@/components/design';
import { Text } from '@/components/hrm';
import { NC } from '@/theme/NC';
import type { VaskStoreChoice } from './useStoreSheet';

type Props = {
  choice: VaskStoreChoice;
  /** Shown after the store's name, such as the day. */
  suffix?: string;
};

/** The name of the screen's store, shown to people with several stores. A tap opens the `VaskStorePickerSheet`. */
export const VaskStorePicker = ({ choice: { canPick, name, setSheetOpen }, suffix }: Props) =>
  canPick && (
    <View style={styles.frame}>
      <View style={styles.row}>
        <Pressable
          testID="VaskStorePicker#open"
          accessibilityRole="button"
          accessibilityHint="Đổi cửa hàng"
          hitSlop={8}
          onPress={() => setSheetOpen(true)}
          style={({ pressed }) => [styles.store, pressed && styles.pressed]}
        >
          <Text weight="bold" size={14} narrowSize={13} color={NC.text.primary} numberOfLines={1} style={styles.name}>
            {name || 'Chọn cửa hàng'}
          </Text>
          <Icon name="solar:alt-arrow-down-bold-duotone" size={14} color={NC.grey.g600} />
        </Pressable>
        {!!suffix && (
          <Text size={13} narrowSize={12} color={NC.grey.g500} numberOfLines={1}>
            {`· ${suffix}`}
          </Text>
        )}
      </View>
    </View>
  );

// In a narrow window the suffix wraps to the next line; its dot then lies outside the frame, which hides it.
const DOT = 5;
const styles = StyleSheet.create({
  frame: { flexShrink: 1, overflow: 'hidden' },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', marginLeft: -DOT },
  store: {
    flexShrink: 1,
    minHeight: 36,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    marginLeft: DOT,
    marginRight: 4,
  },
  pressed: { opacity: 0.6 },
  name: { flexShrink: 1 },
});
