/*
 * Asks for the password of the person found by the phone check and logs in with it. Name and phone
 * come from checkStaff in the auth store, so this step relies on the phone check having filled it.
 * The form can also lead to the password reset, passing the same phone along; useResetPhone
 * compares that parameter with the store before it lets the reset begin. The back button is laid
 * over the form as a sibling instead of being part of its scrolling content.
 */
import { router } from 'expo-router';
import { useRef, useState } from 'react';
import { StyleSheet, type TextInput, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { CIcon } from '@/components/CIcon';
import { CText } from '@/components/CText';
import { CTouchable } from '@/components/CTouchable';
import { goBack } from '@/components/goBack';
import { dismissKeyboard } from '@/platform/keyboard';
import { showToast } from '@/platform/toast';
import { useAuthStore } from '@/stores/useAuthStore';
import { R } from '@/theme/R';
import { createTranslator } from '@/utils/translations';
import { PasswordInput } from './PasswordInput';
import { SignInForm, SignInPage } from './SignInForm';
import { useFocusAfterFailure } from './useFocusAfterFailure';
import { useLoginMutation } from './useSignInMutations';

const { colors, images, values } = R;
const text = createTranslator('login');

function LoginForm() {
  // checkStaff can be missing, so the fallback object keeps the destructuring from throwing; phone
  // is then '' and name undefined.
  const { name, phone = '' } = useAuthStore((state) => state.checkStaff) ?? {};
  const field = useRef<TextInput>(null);
  const [password, setPassword] = useState('');
  const login = useLoginMutation();
  // Returns to the password field after a failed login, because submit has closed the keyboard.
  useFocusAfterFailure(field, login.isError);

  const submit = () => {
    // Stops only an empty password. The text stays in the field after a failure, so it can be
    // corrected.
    if (!password) return showToast({ type: 'danger', icon: 'danger', message: text('alert.password_empty.message') });
    dismissKeyboard();
    login.mutate({ phone, password });
  };

  // The name is inserted through a function because replace gives patterns such as $& a special
  // meaning in a plain string. A name containing "$&" therefore appears as written, and a missing
  // name leaves an empty text in place of {0}.
  return (
    <SignInForm
      title={text('login_title').replace('{0}', () => name ?? '')}
      message={text('login_message')}
      button={{ testID: 'LoginScreen#btnLogin', label: text('btn_login'), isBusy: login.isPending, onPress: submit }}
    >
      <PasswordInput
        ref={field}
        testID="LoginScreen#inputPassword"
        autoFocus
        autoComplete="current-password"
        placeholder={text('password_placeholder')}
        value={password}
        onChangeText={setPassword}
      />
      <View style={styles.forgotten}>
        <CText color={colors.darkBlue64}>{text('forgotpassword_question')}</CText>
        <CTouchable
          testID="LoginScreen#btnForgotPassword"
          accessibilityRole="link"
          style={styles.link}
          onPress={() => router.navigate({ pathname: '/(auth)/forgot-password', params: { phone } })}
        >
          <CText color={colors.secondary} style={styles.linkText}>
            {text('btn_get_password_back')}
          </CText>
        </CTouchable>
      </View>
    </SignInForm>
  );
}

function BackButton() {
  // The button is positioned absolutely, so it must add the safe area itself: with an inset of 44
  // it sits at 44 plus the normal padding.
  const { top } = useSafeAreaInsets();
  // The hitSlop of 8 on each side makes the circle of 40 react to touches in an area of 56 by 56.
  return (
    <CTouchable
      testID="LoginScreen#btnBack"
      accessibilityRole="button"
      accessibilityLabel="Quay lại"
      hitSlop={8}
      style={[styles.back, { top: top + values.padding }]}
      onPress={goBack}
    >
      <CIcon source={images.icArrowLeft} size={22} tintColor={colors.white()} />
    </CTouchable>
  );
}

/**
 * BackButton comes after LoginForm so that it is drawn above the form and receives the touches
 * there.
 */
export const LoginScreen = () => (
  <SignInPage>
    <LoginForm />
    <BackButton />
  </SignInPage>
);

const styles = StyleSheet.create({
  forgotten: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'center' },
  link: { minHeight: 48, justifyContent: 'center', paddingHorizontal: values.paddingSmall },
  linkText: { textDecorationLine: 'underline' },
  back: {
    position: 'absolute',
    left: 20,
    width: 40,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 20,
    backgroundColor: colors.white(0.25),
  },
});
