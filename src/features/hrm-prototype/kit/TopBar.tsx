import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { PT } from '@/theme/PT';

/** The header of a frame with `noStatusBar`, with parts of its own: clear of the system's bar and of the host's pill. */
export const TopBar = ({ children }: { children: ReactNode }) => {
  const { top } = useSafeAreaInsets();
  return <View style={[styles.bar, { paddingTop: top + 32 }]}>{children}</View>;
};

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 16,
    paddingBottom: 8,
    borderBottomWidth: 1,
    borderBottomColor: PT.color.divider,
    backgroundColor: PT.color.bg.paper,
  },
});
