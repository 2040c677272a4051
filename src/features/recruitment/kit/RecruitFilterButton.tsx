/*
 * Draws the pill-shaped button that opens the filter. One test, a count above 0, switches the ink,
 * the border, the background, the badge and the spoken label together.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { HrmIcon, Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { RC, RECRUIT_OUTLINE } from './recruitLook';

type Props = { /** How many parts of the filter are on. */ count: number; onPress: () => void };

export function RecruitFilterButton({ count, onPress }: Props) {
  // With a count of 2, the badge shows 2 and a screen reader gets "Bộ lọc, đang bật 2". With 0
  // there is no badge, and the label is just "Bộ lọc".
  const isOn = count > 0;
  const ink = isOn ? RC.primary.dark : RC.text.primary;
  return (
    <Pressable
      testID="recruit-filter-open"
      accessibilityRole="button"
      accessibilityLabel={isOn ? `Bộ lọc, đang bật ${count}` : 'Bộ lọc'}
      hitSlop={8}
      onPress={onPress}
      style={[styles.button, isOn && styles.on]}
    >
      <HrmIcon name="funnel-outline" size={15} color={ink} />
      <Text weight="bold" size={13} narrowSize={12} color={ink}>
        Lọc
      </Text>
      {isOn && (
        <View style={styles.badge}>
          <Text weight="bold" size={11} color={RC.primary.contrast}>
            {count}
          </Text>
        </View>
      )}
    </Pressable>
  );
}

/**
 * Each radius is half the height: 16 of 32 for the button, 9 of 18 for the badge. If you change a
 * height, change its radius too.
 */
const styles = StyleSheet.create({
  button: {
    height: 32,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 5,
    paddingHorizontal: 10,
    borderWidth: 1,
    borderColor: RECRUIT_OUTLINE,
    borderRadius: 16,
    backgroundColor: RC.bg.paper,
  },
  on: { borderColor: 'rgba(236,132,47,0.4)', backgroundColor: RC.primary.lighter },
  badge: { ...hrmLayout.center, minWidth: 18, height: 18, borderRadius: 9, backgroundColor: RC.primary.main },
});
