import { type ComponentProps, type ReactNode, useRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { CText } from '@/components/CText';
import { KeyboardArea } from '@/components/KeyboardArea';
import { LogoHeader, useLogoCircles } from '@/components/LogoHeader';
import { useKeyboardStatus } from '@/components/useKeyboardStatus';
import { DarkStatusBar } from '@/components/widgets/StatusBars';
import { R } from '@/theme/R';
import { ConfirmButton } from './ConfirmButton';

const { colors, values } = R;

/** The page of both sign-in steps: the logo's circles with whatever lies over them. */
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
  button: ComponentProps<typeof ConfirmButton>;
  children: ReactNode;
};

export function SignInForm({ title, message, button, children }: Props) {
  const scroll = useRef<ScrollView>(null);
  const { isShow } = useKeyboardStatus();
  const { bottom } = useSafeAreaInsets();
  return (
    <KeyboardArea>
      <ScrollView
        ref={scroll}
        style={styles.fill}
        contentContainerStyle={styles.content}
        showsVerticalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        // With the keyboard up only the end of the form fits on a small phone: the field.
        onLayout={() => isShow && scroll.current?.scrollToEnd({ animated: false })}
      >
        <View style={{ height: useLogoCircles().shown }} />
        <View style={styles.form}>
          <View style={styles.texts}>
            <CText type="medium" size="xx-large" lineHeight="medium" accessibilityRole="header">
              {title}
            </CText>
            <CText size="large" color={colors.darkBlue64}>
              {message}
            </CText>
          </View>
          {children}
        </View>
      </ScrollView>
      <View style={[styles.bar, { paddingBottom: isShow ? values.paddingSmall : Math.max(bottom, values.padding) }]}>
        <ConfirmButton {...button} />
      </View>
    </KeyboardArea>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white() },
  fill: { flex: 1 },
  content: { flexGrow: 1 },
  // White, for the circles must not show behind the texts when the form is scrolled over them.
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
  texts: { gap: values.paddingSmall },
  bar: { paddingTop: values.paddingSmall, paddingHorizontal: values.paddingBig, backgroundColor: colors.white() },
});
