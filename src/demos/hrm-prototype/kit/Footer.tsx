import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { PT } from '@/theme/PT';

/**
 * The padding at the bottom of a screen: the system's inset, or 12 if there is none. With `atLeast`, the larger of
 * inset and `atLeast`.
 */
export function useFoot(atLeast?: number) {
  const { bottom } = useSafeAreaInsets();
  return atLeast === undefined ? bottom || 12 : Math.max(atLeast, bottom);
}

/** The buttons at the bottom of a screen, side by side. */
export const Footer = ({ atLeast, children }: { atLeast?: number; children: ReactNode }) => (
  <View style={[styles.footer, { paddingBottom: useFoot(atLeast) }]}>
    <View style={styles.buttons}>{children}</View>
  </View>
);

const styles = StyleSheet.create({
  footer: {
    paddingTop: 12,
    paddingHorizontal: 16,
    borderTopWidth: 1,
    borderTopColor: PT.color.divider,
    backgroundColor: PT.color.bg.paper,
  },
  buttons: { flexDirection: 'row', gap: 10 },
});
