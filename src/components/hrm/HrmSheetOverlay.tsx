import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useTapGuardOnUnmount } from '@/components/hurriedTaps';
import { useTabBarHiddenWhileMounted } from '@/components/layout/tabBarMotion';

/** The layer of an open sheet, mounted at the screen's root only while the sheet is open. */
export function HrmSheetOverlay({ children }: { children?: ReactNode }) {
  useTabBarHiddenWhileMounted();
  useTapGuardOnUnmount();
  return <View style={[StyleSheet.absoluteFill, styles.overlay]}>{children}</View>;
}

// On Android `elevation` decides what lies on top, before `zIndex`: cards and buttons have some, too.
const styles = StyleSheet.create({ overlay: { zIndex: 1000, elevation: 1000 } });
