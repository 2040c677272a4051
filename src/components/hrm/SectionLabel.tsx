/*
 * Shows a string as a small header that screen readers announce as such; the style makes the
 * capitals, so callers pass normal spelling.
 */
import { StyleSheet } from 'react-native';
import { Text } from './Text';

/** The caption above a group of cards. */
export const SectionLabel = ({ children }: { children: string }) => (
  <Text accessibilityRole="header" weight="semibold" size={12} color="on-surface-variant" style={styles.label}>
    {children}
  </Text>
);

const styles = StyleSheet.create({
  label: { marginHorizontal: 16, marginTop: 4, marginBottom: 8, textTransform: 'uppercase', letterSpacing: 0.4 },
});
