import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { layout } from './layout';

/** An empty header for screens that fill it themselves. */
export const TopBar = ({ children }: { children: ReactNode }) => <View style={styles.bar}>{children}</View>;

const styles = StyleSheet.create({
  bar: { ...layout.band, ...layout.row, paddingHorizontal: 16, paddingVertical: 8 },
});
