/*
 * Lays a modal window over the screen and splits it into a row: a dimmed area on the left that
 * closes on a tap, and a panel of limited width on the right. The panel has a fixed head and
 * leaves the remaining height to the children. The backdrop, the close button and the system's
 * close request all call `onClose`; nothing closes here until the caller changes `visible`.
 */
import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ModalWindow } from '@/components/ModalWindow';
import { hrmLayout } from '@/theme/hrmLayout';
import { hrmPalette } from '@/theme/hrmPalette';
import { TONE_ICON_COLOR } from '@/theme/hrmTones';
import { RoundIconButton } from './RoundIconButton';
import { Text } from './Text';
import { useWindowWidth } from './useWindowWidth';

type Props = {
  visible: boolean;
  title: string;
  subtitle?: string | null;
  /** The caller sets `visible` to false here. */
  onClose: () => void;
  /**
   * Gets the height below the head but no scrolling, so long content must bring its own scroll
   * view.
   */
  children?: ReactNode;
  /** The widest that the panel may be. */
  width?: number;
};

/** Details over the right part of a wide screen. */
export function HrmSidePanel({ visible, title, subtitle, onClose, children, width = 420 }: Props) {
  // The window reaches under the system bars. The top inset pads the head, whose background thus
  // runs up behind the status bar, and the bottom inset pads the whole panel.
  const { top, bottom } = useSafeAreaInsets();
  // At most 62% of the window, so part of the backdrop stays free to tap. With the default of 420,
  // a window of 1000 gives min(420, 620) = 420, and one of 600 gives min(420, 372) = 372.
  const panelWidth = useWindowWidth((window) => Math.min(width, Math.round(window * 0.62)));
  return (
    <ModalWindow
      transparent
      statusBarTranslucent
      navigationBarTranslucent
      animationType="fade"
      visible={visible}
      onRequestClose={onClose}
    >
      <View style={styles.window}>
        <Pressable
          accessibilityRole="button"
          accessibilityLabel="Đóng chi tiết"
          style={styles.backdrop}
          onPress={onClose}
        />
        <View style={[styles.panel, { width: panelWidth, paddingBottom: bottom }]}>
          <View style={[styles.headArea, { paddingTop: top }]}>
            <View style={styles.head}>
              <View style={hrmLayout.fill}>
                <Text accessibilityRole="header" weight="bold" size={16} numberOfLines={1}>
                  {title}
                </Text>
                {!!subtitle && (
                  <Text size={12} color="outline" numberOfLines={1}>
                    {subtitle}
                  </Text>
                )}
              </View>
              <RoundIconButton
                icon="close"
                label="Đóng"
                size={40}
                iconSize={20}
                color={TONE_ICON_COLOR.neutral}
                background={hrmPalette['surface-container']}
                onPress={onClose}
              />
            </View>
          </View>
          <View style={hrmLayout.fill}>{children}</View>
        </View>
      </View>
    </ModalWindow>
  );
}

/**
 * The backdrop takes what the panel leaves, such as 580 of 1000 beside a panel of 420. It comes
 * first in the row, which puts the panel on the right.
 */
const styles = StyleSheet.create({
  window: { flex: 1, flexDirection: 'row' },
  backdrop: { flex: 1, backgroundColor: 'rgba(0,31,63,0.28)' },
  panel: { backgroundColor: hrmPalette.surface },
  headArea: {
    backgroundColor: hrmPalette['surface-container-lowest'],
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: hrmPalette['outline-variant'],
  },
  head: { height: 56, flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 16 },
});
