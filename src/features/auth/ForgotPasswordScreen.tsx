/*
 * Runs the first step of a password reset: it requests a code for the phone, takes the typed code
 * and opens step 2. The phone comes from useResetPhone, and an empty one means that nothing is
 * sent or drawn. The code goes to the later steps through passwordReset, while the phone travels
 * as a route parameter.
 */
import { router } from 'expo-router';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import type { TextInput } from 'react-native';
import { VMAuthInput } from '@/components/widgets/VMAuthInput';
import { showToast } from '@/platform/toast';
import { createTranslator } from '@/utils/translations';
import { passwordReset } from './passwordReset';
import { PasswordResetForm } from './PasswordResetForm';
import { useResetPhone } from './useResetPhone';
import { useGetOTPMutation } from './useSignInMutations';

const text = createTranslator('forgot_password');
const CODE_LENGTH = 6;

/** Sends a code to the phone and asks for it. The server checks the code only together with the new password. */
export function ForgotPasswordScreen() {
  const phone = useResetPhone();
  const field = useRef<TextInput>(null);
  const [otp, setOtp] = useState('');
  const code = useGetOTPMutation();

  // An effect event can use the current mutation without being a dependency, so a new render
  // doesn't send another code.
  const sendCode = useEffectEvent(() => code.mutate({ phone }));
  useEffect(() => {
    if (phone) sendCode();
  }, [phone]);
  // Runs on unmount. Steps 2 and 3 are pushed on top of this screen, which stays mounted below
  // them, so the entries last until this screen itself is left.
  useEffect(() => passwordReset.forget, []);

  const toStep2 = () => {
    // Only the length is checked here: '' gives otp_error, '123' gives otp_error_length, and six
    // characters pass.
    if (otp.length !== CODE_LENGTH)
      return showToast({ type: 'danger', icon: 'danger', message: text(otp ? 'otp_error_length' : 'otp_error') });
    passwordReset.keep({ otp });
    router.push({ pathname: '/(auth)/forgot-password-step2', params: { phone } });
  };

  // Must stay below the hooks, which React needs to run in the same order in every render.
  if (!phone) return null;
  return (
    <PasswordResetForm
      title={text('step_1_title')}
      description={
        code.isSuccess
          ? `Mã xác thực OTP đã được gửi đến số điện thoại ${phone}, vui lòng nhập mã xác thực OTP để tiếp tục.`
          : undefined
      }
      field={field}
      onConfirm={toStep2}
    >
      <VMAuthInput
        ref={field}
        autoFocus
        keyboardType="numeric"
        autoComplete="sms-otp"
        maxLength={CODE_LENGTH}
        returnKeyType="next"
        submitBehavior="submit"
        placeholder={text('otp_placeholder')}
        value={otp}
        onChangeText={setOtp}
        onSubmitEditing={toStep2}
      />
    </PasswordResetForm>
  );
}
