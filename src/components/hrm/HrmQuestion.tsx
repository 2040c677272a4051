import { type ReactNode, useEffect } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import Animated, { FadeIn } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { CButton } from '@/components/CButton';
import { FormScrollView } from '@/components/FormScrollView';
import { useTapGuard } from '@/components/hurriedTaps';
import { KeyboardArea } from '@/components/KeyboardArea';
import { useBackButton } from '@/hooks/useBackButton';
import { dismissKeyboard } from '@/platform/keyboard';
import { hrmPalette } from '@/theme/hrmPalette';
import type { HrmTone } from '@/theme/hrmTones';
import { useBusy } from '@/hooks/useBusy';
import { HrmIconChip, type HrmIconName } from './HrmIcon';
import { HrmSheetOverlay } from './HrmSheetOverlay';
import { Text } from './Text';

type Props = {
  title: string;
  message?: ReactNode;
  icon?: HrmIconName;
  iconTone?: HrmTone;
  /** Between the message and the buttons: what is at stake, or a field to fill in. */
  children?: ReactNode;
  /** If `onPress` returns a promise, the question is busy until that has settled. */
  confirm: {
    label: string;
    onPress: () => unknown;
    tone?: 'primary' | 'danger';
    disabled?: boolean;
    testID?: string;
  };
  /** Without it there is one button. */
  cancelLabel?: string;
  /** The caller's request is in progress: the question can't be closed, and its buttons ignore presses. */
  busy?: boolean;
  /** Called when the person cancels. The caller unmounts the question here. */
  onClose: () => void;
};

/**
 * Asks within the screen, because the system's own dialogs hide toasts. Mount it at the screen's root, and only while
 * it is open.
 */
export function HrmQuestion({
  title,
  message,
  icon,
  iconTone = 'warning',
  children,
  confirm,
  cancelLabel,
  busy = false,
  onClose,
}: Props) {
  const { top, bottom } = useSafeAreaInsets();
  const { isBusy: isConfirming, run } = useBusy();
  const isBusy = busy || isConfirming;
  const turnBack = () => {
    if (!isBusy) onClose();
    return true;
  };
  useBackButton(turnBack);
  useTapGuard('question', 400);
  // Hides the keyboard of a field behind the question, unless the question has a field itself.
  const holdsField = !!children;
  useEffect(() => {
    if (!holdsField) dismissKeyboard();
  }, [holdsField]);

  return (
    <HrmSheetOverlay>
      <Animated.View entering={FadeIn.duration(150)} style={[StyleSheet.absoluteFill, styles.backdrop]}>
        <KeyboardArea>
          <View style={[styles.window, { paddingTop: top + 16, paddingBottom: bottom + 16 }]}>
            <Pressable
              testID="HrmQuestion#backdrop"
              accessibilityRole="button"
              accessibilityLabel="Đóng"
              style={StyleSheet.absoluteFill}
              onPress={turnBack}
            />
            <View accessibilityViewIsModal role="alertdialog" aria-label={title} style={styles.card}>
              <FormScrollView frameStyle={styles.shrink} style={styles.shrink} contentContainerStyle={styles.body}>
                {icon && <HrmIconChip round icon={icon} tone={iconTone} size={48} />}
                <Text accessibilityRole="header" weight="bold" size={17} narrowSize={16} style={styles.text}>
                  {title}
                </Text>
                {!!message && (
                  <Text size={14} color="on-surface-variant" style={styles.text}>
                    {message}
                  </Text>
                )}
                {holdsField && <View style={styles.content}>{children}</View>}
              </FormScrollView>
              <View style={styles.buttons}>
                {!!cancelLabel && (
                  <CButton
                    testID="HrmQuestion#cancel"
                    flex={1}
                    title={cancelLabel}
                    variant="outline"
                    disabled={isBusy}
                    style={styles.button}
                    onPress={turnBack}
                  />
                )}
                <CButton
                  testID={confirm.testID ?? 'HrmQuestion#confirm'}
                  flex={1}
                  title={confirm.label}
                  variant={confirm.tone}
                  disabled={confirm.disabled}
                  loading={isBusy}
                  style={styles.button}
                  onPress={() => run(async () => confirm.onPress())}
                />
              </View>
            </View>
          </View>
        </KeyboardArea>
      </Animated.View>
    </HrmSheetOverlay>
  );
}

const styles = StyleSheet.create({
  backdrop: { backgroundColor: 'rgba(0,0,0,0.4)' },
  window: { flex: 1, justifyContent: 'center', alignItems: 'center', paddingHorizontal: 16 },
  card: {
    width: '100%',
    maxWidth: 400,
    maxHeight: '100%',
    borderRadius: 16,
    backgroundColor: hrmPalette['surface-container-lowest'],
  },
  shrink: { flexGrow: 0, flexShrink: 1 },
  body: { alignItems: 'center', gap: 8, paddingTop: 20, paddingBottom: 12 },
  text: { textAlign: 'center', marginHorizontal: 20 },
  // Without margins at the sides: the kit's fields and callouts have their own.
  content: { alignSelf: 'stretch', marginTop: 4 },
  buttons: { flexDirection: 'row', gap: 12, padding: 16, paddingTop: 8 },
  button: { paddingHorizontal: 8 },
});
