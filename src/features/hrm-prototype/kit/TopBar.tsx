import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { PT } from '@/theme/PT';

/** The header of a frame with `noStatusBar`, with parts of its own: it keeps clear of the system's bar itself. */
export const TopBar = ({ children }: { children: ReactNode }) => {
  const { top } = useSafeAreaInsets();
  return <View style={[styles.bar, { paddingTop: top + 10 }]}>{children}</View>;
};

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 60,
    paddingHorizontal: 16,
    paddingBottom: 10,
    borderBottomWidth: 1,
    borderBottomColor: PT.color.divider,
    backgroundColor: PT.color.bg.paper,
  },
});
