/*
 * Shows the speech settings in a centred panel above a dimmed backdrop. While the screen has
 * focus, the hardware back button calls onClose, the same callback that the settings receive.
 */
import { useFocusEffect, useSegments } from 'expo-router';
import { useCallback } from 'react';
import { BackHandler, StyleSheet, View } from 'react-native';
import { useTapGuardOnUnmount } from '@/components/hurriedTaps';
import { useTabBarSpace } from '@/components/layout';
import { R } from '@/theme/R';
import { TTSSettings } from './widgets';

/** The speech settings over the whole screen except the tab bar. The back button closes them. */
export function SpeechPanel({ onClose }: { onClose: () => void }) {
  // The subscription is removed when the screen loses focus or the panel unmounts. useCallback
  // keeps the effect from running again until onClose changes.
  useFocusEffect(
    useCallback(() => {
      const subscription = BackHandler.addEventListener('hardwareBackPress', () => {
        onClose();
        // Returning true marks the press as handled, so handlers registered earlier, such as the
        // navigator's, do not leave the screen.
        return true;
      });
      return () => subscription.remove();
    }, [onClose]),
  );
  useTapGuardOnUnmount();
  const tabBarSpace = useTabBarSpace();
  // Only under the tabs group does the backdrop end above the tab bar. Under (drawer) it keeps
  // bottom 0 and fills the screen.
  const hasTabBar = useSegments()[0] === '(tabs)';
  return (
    <View style={[styles.backdrop, hasTabBar && { bottom: tabBarSpace }]}>
      <View style={styles.panel}>
        <TTSSettings onClose={onClose} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  backdrop: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: R.colors.modalBG(),
  },
  panel: {
    width: '90%',
    maxWidth: 460,
    maxHeight: '90%',
    borderRadius: 14,
    overflow: 'hidden',
    backgroundColor: 'white',
  },
});
