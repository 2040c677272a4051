/*
 * Lays its children out in a row, centred vertically and 8 apart, on a paper background with a
 * dividing line below.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { PT } from '@/theme/PT';

/** A header with parts of its own. */
export const TopBar = ({ children }: { children: ReactNode }) => <View style={styles.bar}>{children}</View>;

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 16,
    paddingVertical: 8,
    borderBottomWidth: 1,
    borderBottomColor: PT.color.divider,
    backgroundColor: PT.color.bg.paper,
  },
});
