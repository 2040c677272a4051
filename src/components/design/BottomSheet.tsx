/*
 * Slides a panel up from the bottom of the screen over a dimmed backdrop, with an optional title
 * above scrolling content. It holds no state of its own: the backdrop, the cross and the system's
 * back action all just call `onClose`, and the sheet goes away once the caller changes `visible`.
 * Because it opens in a `ModalWindow`, hurried second taps are ignored here, too.
 */
import type { ReactNode } from 'react';
import { KeyboardAvoidingView, Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ModalWindow } from '@/components/ModalWindow';
import { Icon } from './Icon';
import { PT } from '@/theme/PT';
import { Text } from './Text';

type Props = {
  visible: boolean;
  /** The caller sets `visible` to false here. */
  onClose?: () => void;
  /**
   * Without a title, the cross is missing as well, and the backdrop remains for closing by touch.
   */
  title?: string;
  /**
   * The handle is only drawn; dragging it does nothing.
   */
  showHandle?: boolean;
  children?: ReactNode;
};

export function BottomSheet({ visible, onClose, title, showHandle = true, children }: Props) {
  // The window reaches below the system's navigation bar, so this inset is added to the content's
  // padding: with an inset of 34, the last item ends 50 above the edge.
  const { bottom } = useSafeAreaInsets();
  return (
    <ModalWindow
      transparent
      statusBarTranslucent
      navigationBarTranslucent
      animationType="slide"
      visible={visible}
      onRequestClose={onClose}
    >
      <KeyboardAvoidingView behavior="padding" style={styles.screen}>
        <Pressable accessibilityRole="button" accessibilityLabel="Đóng" style={styles.backdrop} onPress={onClose} />
        <View style={styles.sheet}>
          {showHandle && <View style={styles.handle} />}
          {!!title && (
            <View style={styles.head}>
              <Text accessibilityRole="header" style={styles.title}>
                {title}
              </Text>
              <Pressable accessibilityRole="button" accessibilityLabel="Đóng" hitSlop={11} onPress={onClose}>
                <Icon name="solar:close-circle-bold-duotone" size={26} color={PT.color.grey.g400} />
              </Pressable>
            </View>
          )}
          <ScrollView
            keyboardShouldPersistTaps="handled"
            contentContainerStyle={[styles.content, { paddingBottom: 16 + bottom }]}
          >
            {children}
          </ScrollView>
        </View>
      </KeyboardAvoidingView>
    </ModalWindow>
  );
}

/**
 * The backdrop fills what the sheet leaves free, and `maxHeight` keeps a strip of it for closing.
 * The negative margin pulls the sheet over the backdrop by the corner radius; without it, the
 * rounded corners would show the undimmed screen behind them.
 */
const styles = StyleSheet.create({
  screen: { flex: 1 },
  backdrop: { flex: 1, backgroundColor: 'rgba(0,0,0,0.48)' },
  sheet: {
    maxHeight: '85%',
    marginTop: -PT.radius.xl,
    borderTopLeftRadius: PT.radius.xl,
    borderTopRightRadius: PT.radius.xl,
    backgroundColor: PT.color.bg.paper,
  },
  handle: {
    alignSelf: 'center',
    width: 36,
    height: 4,
    marginTop: 8,
    borderRadius: 2,
    backgroundColor: PT.color.grey.g300,
  },
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 16,
    paddingVertical: 12,
    borderBottomWidth: 1,
    borderBottomColor: PT.color.divider,
  },
  title: { flex: 1, fontSize: 16, fontWeight: '600', color: PT.color.text.primary },
  content: { padding: 16 },
});
