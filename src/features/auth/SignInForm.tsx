/*
 * Provides the shared page and form of the sign-in steps, in one arrangement for portrait and one
 * for landscape. SignInPage draws the logo header first and its children over it. In portrait,
 * SignInForm leaves a transparent gap through which the header shows, and keeps the confirm button
 * in a bar below the scroll view. In landscape it shows a small logo image instead and centres a
 * narrow column that contains the button. The keyboard state affects the scroll position and the
 * bar's padding.
 */
import { type ComponentProps, type ReactNode, useRef } from 'react';
import { Image, ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { CText } from '@/components/CText';
import { KeyboardArea } from '@/components/KeyboardArea';
import { LogoHeader, SIGN_IN_COLUMN, useLogoCircles } from '@/components/LogoHeader';
import { useKeyboardStatus } from '@/hooks/useKeyboardStatus';
import { DarkStatusBar } from '@/components/widgets/StatusBars';
import { R } from '@/theme/R';
import { ConfirmButton } from './ConfirmButton';

const { colors, images, values } = R;

/** The page of both sign-in steps, with the logo's circles in the background. */
export const SignInPage = ({ children }: { children: ReactNode }) => (
  <View style={styles.page}>
    <DarkStatusBar />
    <LogoHeader />
    {children}
  </View>
);

type Props = {
  title: string;
  message: string;
  /**
   * Typed after ConfirmButton itself, so a prop added there can be passed by the steps without a
   * change here.
   */
  button: ComponentProps<typeof ConfirmButton>;
  children: ReactNode;
};

export function SignInForm({ title, message, button, children }: Props) {
  const scroll = useRef<ScrollView>(null);
  // Read by onLayout below, which scrolls to the end only if the keyboard is up at the time of a
  // layout.
  const { isShow } = useKeyboardStatus();
  const { top, bottom } = useSafeAreaInsets();
  // shown is the height of the gap above the form in portrait; landscape doesn't use it.
  const { isLandscape, shown } = useLogoCircles();
  // Built once and placed in one of two spots: inside the column in landscape, in the bar below
  // the scroll view otherwise. The two conditions exclude each other, so a single button is on the
  // page.
  const confirm = <ConfirmButton {...button} />;
  // With keyboardShouldPersistTaps set to "handled", a press on a button inside the form works
  // while the keyboard is open, where the default would use up the first tap to close it. The
  // bar's bottom padding is the larger of inset and normal padding, not their sum: an inset of 0
  // leaves the normal padding. With the keyboard open, the small padding is enough.
  return (
    <KeyboardArea>
      <ScrollView
        ref={scroll}
        style={styles.fill}
        contentContainerStyle={[styles.content, isLandscape && { justifyContent: 'center', paddingTop: top }]}
        showsVerticalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        // Above the keyboard, a small phone has room only for the end of the form, where the field is.
        onLayout={() => isShow && scroll.current?.scrollToEnd({ animated: false })}
      >
        {isLandscape ? (
          <Image
            testID="SignInForm#logo"
            source={images.logoVelmText}
            resizeMode="contain"
            tintColor={colors.primary}
            style={styles.logo}
          />
        ) : (
          <View style={{ height: shown }} />
        )}
        <View style={[styles.form, isLandscape && styles.column]}>
          <View style={styles.texts}>
            <CText
              type="medium"
              size={isLandscape ? 'x-large' : 'xx-large'}
              lineHeight="medium"
              accessibilityRole="header"
            >
              {title}
            </CText>
            <CText size="large" color={colors.darkBlue64}>
              {message}
            </CText>
          </View>
          {children}
          {isLandscape && confirm}
        </View>
      </ScrollView>
      {!isLandscape && (
        <View style={[styles.bar, { paddingBottom: isShow ? values.paddingSmall : Math.max(bottom, values.padding) }]}>
          {confirm}
        </View>
      )}
    </KeyboardArea>
  );
}

/**
 * In the style arrays the later entry wins, so column must follow form: its flexGrow of 0 replaces
 * the 1 that stretches the white form down to the bar, which leaves free space for justifyContent
 * to centre the column. That also needs flexGrow on content, since the scroll content would
 * otherwise be only as tall as its children.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white() },
  fill: { flex: 1 },
  content: { flexGrow: 1 },
  // White, so that the circles don't show behind the texts when the form scrolls over them.
  form: {
    flexGrow: 1,
    paddingTop: values.padding,
    paddingBottom: values.padding,
    paddingHorizontal: values.paddingBig,
    gap: values.paddingBig,
    borderTopLeftRadius: 16,
    borderTopRightRadius: 16,
    backgroundColor: colors.white(),
  },
  // Small enough to be fully visible above a tablet's keyboard.
  logo: { alignSelf: 'center', width: 140, height: 36 },
  column: {
    flexGrow: 0,
    alignSelf: 'center',
    width: '100%',
    maxWidth: SIGN_IN_COLUMN,
    paddingVertical: values.paddingSmall,
    gap: values.paddingSmall,
    backgroundColor: colors.transparent,
  },
  texts: { gap: values.paddingSmall },
  bar: { paddingTop: values.paddingSmall, paddingHorizontal: values.paddingBig, backgroundColor: colors.white() },
});
