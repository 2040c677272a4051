/*
 * Takes the new password in step 2 of a reset and hands it on to step 3. Nothing is sent to the
 * server here: the password is kept in passwordReset beside the code from step 1, and only the
 * phone goes into the route. Button and keyboard submit share one handler.
 */
import { router } from 'expo-router';
import { useRef, useState } from 'react';
import type { TextInput } from 'react-native';
import { showToast } from '@/platform/toast';
import { createTranslator } from '@/utils/translations';
import { PasswordInput } from './PasswordInput';
import { passwordReset } from './passwordReset';
import { PasswordResetForm } from './PasswordResetForm';
import { useResetPhone } from './useResetPhone';

const text = createTranslator('forgot_password');

export function ForgotPasswordStep2Screen() {
  const phone = useResetPhone();
  const field = useRef<TextInput>(null);
  const [newPassword, setNewPassword] = useState('');

  const toStep3 = () => {
    // Only an empty password is stopped here; the comparison with the repeated one happens in step
    // 3.
    if (!newPassword) return showToast({ type: 'danger', icon: 'danger', message: text('newpass_error') });
    // keep merges, so the stored code survives, and coming back to enter another password replaces
    // the earlier one.
    passwordReset.keep({ newPassword });
    router.push({ pathname: '/(auth)/forgot-password-step3', params: { phone } });
  };

  if (!phone) return null;
  return (
    <PasswordResetForm
      title={text('step_2_title')}
      description={text('step_2_desscription')}
      field={field}
      onConfirm={toStep3}
    >
      <PasswordInput
        ref={field}
        autoComplete="new-password"
        returnKeyType="next"
        submitBehavior="submit"
        placeholder={text('newpass_placeholder')}
        value={newPassword}
        onChangeText={setNewPassword}
        onSubmitEditing={toStep3}
      />
    </PasswordResetForm>
  );
}
