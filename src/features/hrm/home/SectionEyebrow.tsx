/*
 * Renders a small caption that screen readers announce as a header. The capitals come from the
 * style, so callers pass the text in normal case.
 */
import { StyleSheet } from 'react-native';
import { Text } from '@/components/hrm';

/** A small caption above a block. */
export const SectionEyebrow = ({ children }: { children: string }) => (
  <Text accessibilityRole="header" weight="semibold" size={12} color="on-surface-variant" style={styles.caption}>
    {children}
  </Text>
);

const styles = StyleSheet.create({
  caption: { marginHorizontal: 16, marginTop: 8, marginBottom: 8, textTransform: 'uppercase', letterSpacing: 0.6 },
});
