/*
 * Lays out a reset step as a back button, a scrolling part with title and input, and a confirm
 * button fixed below. The step supplies the input as children together with a ref to it, which the
 * page uses to focus the field after a delay. Validation and requests stay with the step, which is
 * told of a press through onConfirm. The confirm button lies outside the scroll view, so it
 * doesn't scroll away with long content.
 */
import { type ReactNode, type RefObject, useEffect } from 'react';
import { StyleSheet, type TextInput, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { CIcon } from '@/components/CIcon';
import { CText } from '@/components/CText';
import { CTouchable } from '@/components/CTouchable';
import { goBack } from '@/components/goBack';
import { FormScrollView } from '@/components/FormScrollView';
import { KeyboardArea } from '@/components/KeyboardArea';
import { useKeyboardStatus } from '@/hooks/useKeyboardStatus';
import { DarkStatusBar } from '@/components/widgets/StatusBars';
import { R } from '@/theme/R';
import { createTranslator } from '@/utils/translations';
import { ConfirmButton } from './ConfirmButton';

const { colors, images, values } = R;

type Props = {
  title: string;
  /**
   * When left out, no text element is drawn and its margins disappear too. Step 1 uses this until
   * the code has been sent.
   */
  description?: string;
  /** Gets the focus once the screen has finished opening. */
  field: RefObject<TextInput | null>;
  /**
   * May be left out by steps that send nothing on confirming; ConfirmButton then treats it as
   * false.
   */
  isBusy?: boolean;
  /**
   * Called on a press of the button. The steps also give the same handler to the keyboard's submit
   * key.
   */
  onConfirm: () => void;
  children: ReactNode;
};

/** The page of every step of the password reset. */
export function PasswordResetForm({ title, description, field, isBusy, onConfirm, children }: Props) {
  // Needed for the bottom padding: an open keyboard covers the area that the inset protects.
  const { isShow } = useKeyboardStatus();
  const { top, bottom } = useSafeAreaInsets();
  useEffect(() => {
    // The field is looked up when the timer fires, so it may still be unmounted when the effect
    // runs, and a null ref is ignored.
    const timer = setTimeout(() => field.current?.focus(), 1500);
    // Leaving within the 1.5 seconds cancels the focus, so it can't open the keyboard over the
    // next screen.
    return () => clearTimeout(timer);
  }, [field]);

  // With a bottom inset of 34, the bar gets its normal padding plus 34 while the keyboard is
  // hidden and just the normal padding while it is shown.
  return (
    <KeyboardArea style={[styles.page, { paddingTop: top }]}>
      <DarkStatusBar />
      <CTouchable
        accessibilityRole="button"
        accessibilityLabel="Quay lại"
        hitSlop={8}
        style={styles.back}
        onPress={goBack}
      >
        <CIcon source={images.icArrowLeft} tintColor={colors.black()} />
      </CTouchable>
      <FormScrollView contentContainerStyle={styles.content}>
        <CText type="medium" size="xx-large" accessibilityRole="header">
          {title}
        </CText>
        {description && (
          <CText size="large" lineHeight="medium" style={styles.description}>
            {description}
          </CText>
        )}
        {children}
      </FormScrollView>
      <View style={[styles.bar, { paddingBottom: values.padding + (isShow ? 0 : bottom) }]}>
        <ConfirmButton
          label={createTranslator('forgot_password')('button_submit')}
          isBusy={isBusy}
          onPress={onConfirm}
        />
      </View>
    </KeyboardArea>
  );
}

const styles = StyleSheet.create({
  page: { backgroundColor: colors.white() },
  back: { width: 40, height: 40, marginLeft: values.paddingSmall, alignItems: 'center', justifyContent: 'center' },
  content: { paddingTop: values.paddingSmall, paddingBottom: values.padding, paddingHorizontal: values.paddingBig },
  description: { marginTop: 18, marginBottom: 15 },
  bar: { paddingTop: values.paddingSmall, paddingHorizontal: values.paddingBig },
});
