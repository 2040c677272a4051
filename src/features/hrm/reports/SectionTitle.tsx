/*
 * Draws a section heading in small capitals, with an optional coloured dot before it and an
 * optional count after it.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Text } from '@/components/hrm';
import { type HrmTone, TONE_SOLID } from '@/theme/hrmTones';

type Props = { title: string; tone?: HrmTone; count?: number; style?: StyleProp<ViewStyle> };

/**
 * The count is compared with undefined, so 0 is shown as a number; without a tone there is no dot.
 * The caller's style comes last in the array and so wins over the row's own.
 */
export const SectionTitle = ({ title, tone, count, style }: Props) => (
  <View style={[styles.title, style]}>
    {tone && <View style={[styles.dot, { backgroundColor: TONE_SOLID[tone] }]} />}
    <Text accessibilityRole="header" weight="semibold" size={12} color="on-surface-variant" style={styles.text}>
      {title}
    </Text>
    {count !== undefined && (
      <Text weight="semibold" size={12} color="on-surface-variant">
        {count}
      </Text>
    )}
  </View>
);

const styles = StyleSheet.create({
  title: { minHeight: 36, flexDirection: 'row', alignItems: 'center', gap: 6 },
  dot: { width: 8, height: 8, borderRadius: 4 },
  text: { textTransform: 'uppercase', letterSpacing: 0.4 },
});
