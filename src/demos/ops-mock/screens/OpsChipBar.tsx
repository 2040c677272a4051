/*
 * Draws shortcut buttons in a horizontal row, with a fade over its right edge. The caller decides
 * which chips exist and what a press does; the bar keeps no state. An empty list draws nothing at
 * all, so no blank strip or fade is left behind.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { Icon } from '@/components/design';
import { Text } from '@/components/hrm';
import { alpha } from '@/theme/PT';
import { OC, OPS_BOX, OPS_TEXT } from '../components';

type Shortcut = {
  /**
   * Must be unique within the bar, since it serves as the React key.
   */
  key: string;
  testID: string;
  label: string;
  icon: string;
  /**
   * Colours the icon only. The label and the badge have fixed colours.
   */
  hex: string;
  /**
   * Left out, it counts as 0, and 0 hides the badge. Larger numbers are printed in full, without a
   * cap.
   */
  badge?: number;
  onPress: () => void;
};

/** Buttons that open other screens, in a row that scrolls. */
export const OpsChipBar = ({ chips }: { chips: readonly Shortcut[] }) =>
  chips.length > 0 && (
    <View>
      <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.line}>
        {chips.map(({ key, testID, label, icon, hex, badge = 0, onPress }) => (
          <Pressable
            key={key}
            testID={testID}
            accessibilityRole="button"
            onPress={onPress}
            style={({ pressed }) => [styles.chip, pressed && styles.pressed]}
          >
            <Icon name={icon} size={18} color={hex} />
            <Text weight="semibold" {...OPS_TEXT.small} color={OC.text.primary}>
              {label}
            </Text>
            {badge > 0 && (
              <View style={styles.badge}>
                <Text weight="bold" size={11} color={OC.bg.paper}>
                  {badge}
                </Text>
              </View>
            )}
          </Pressable>
        ))}
      </ScrollView>
      {/* Fades the end of the row, to show that it goes on. */}
      <LinearGradient
        pointerEvents="none"
        start={{ x: 0, y: 0 }}
        end={{ x: 1, y: 0 }}
        colors={[alpha(OC.bg.neutral, '00'), OC.bg.neutral]}
        style={styles.fade}
      />
    </View>
  );

/**
 * The right padding of `line` equals the width of `fade`, both 28, so the last chip comes clear of
 * the fade when the row is scrolled to its end. Change them together. The radius of 24 is half of
 * the minimum height of 48, which gives a chip of that height round ends.
 */
const styles = StyleSheet.create({
  line: { gap: 8, paddingLeft: 16, paddingRight: 28, paddingVertical: 8 },
  chip: {
    ...OPS_BOX,
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: 14,
    borderRadius: 24,
  },
  pressed: { opacity: 0.7 },
  badge: {
    minWidth: 20,
    alignItems: 'center',
    paddingHorizontal: 5,
    paddingVertical: 2,
    borderRadius: 10,
    backgroundColor: OC.error.dark,
  },
  fade: { position: 'absolute', top: 0, right: 0, bottom: 0, width: 28 },
});
