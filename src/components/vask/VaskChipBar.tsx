/*
 * Draws link chips in a horizontal scroller with a gradient laid over its right edge. Without
 * chips the expression is false, so neither the line nor the gradient is rendered. In each chip
 * the outer Pressable handles the touch and the pressed style, while the View inside it carries
 * the visible shape and the badge.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { Icon } from '@/components/design';
import { Text } from '@/components/hrm';
import { hrmPalette } from '@/theme/hrmPalette';
import { NC } from '@/theme/NC';
import { chipLine } from './chipLine';
import { CornerBadge } from './CornerBadge';

export type VaskLinkChip = {
  /**
   * Must be unique within the bar, because it is the React key.
   */
  key: string;
  label: string;
  icon: string;
  badge?: number;
  onPress: () => void;
  testID?: string;
};

/** Links to other screens, in one line that scrolls sideways. */
export const VaskChipBar = ({ chips }: { chips: readonly VaskLinkChip[] }) =>
  chips.length > 0 && (
    <View>
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        style={chipLine.scroll}
        contentContainerStyle={chipLine.content}
      >
        {chips.map(({ key, label, icon, badge, onPress, testID }) => (
          <Pressable
            key={key}
            testID={testID}
            accessibilityRole="button"
            onPress={onPress}
            style={({ pressed }) => [chipLine.touch, pressed && chipLine.pressed]}
          >
            <View style={[chipLine.chip, styles.chip]}>
              <Icon name={icon} size={16} color={NC.grey.g700} />
              <Text weight="medium" size={13} narrowSize={12} color={NC.grey.g700}>
                {label}
              </Text>
              <CornerBadge count={badge} />
            </View>
          </Pressable>
        ))}
      </ScrollView>
      {/* Fades out at the right, to show that the line can be scrolled. */}
      <LinearGradient
        pointerEvents="none"
        start={{ x: 0, y: 0 }}
        end={{ x: 1, y: 0 }}
        colors={[`${hrmPalette.surface}00`, hrmPalette.surface]}
        style={styles.fade}
      />
    </View>
  );

/**
 * `fade` covers the last 24 units over the full height, and `pointerEvents="none"` lets touches
 * through to the chip below. The gradient's first colour is made by appending 00 as alpha, so
 * `hrmPalette.surface` has to be a six-digit hex colour.
 */
const styles = StyleSheet.create({
  chip: { backgroundColor: NC.grey.g300 },
  fade: { position: 'absolute', top: 0, right: 0, bottom: 0, width: 24 },
});
