/*
 * Asks for the new password a second time and sends the whole reset to the server. The code and
 * the first password are read from passwordReset, where steps 1 and 2 left them, so this step
 * depends on both having run. While the request is pending, the form's button shows as busy.
 */
import { useRef, useState } from 'react';
import type { TextInput } from 'react-native';
import { dismissKeyboard } from '@/platform/keyboard';
import { showToast } from '@/platform/toast';
import { createTranslator } from '@/utils/translations';
import { PasswordInput } from './PasswordInput';
import { passwordReset } from './passwordReset';
import { PasswordResetForm } from './PasswordResetForm';
import { useResetPhone } from './useResetPhone';
import { useForgotPasswordMutation } from './useSignInMutations';

const text = createTranslator('forgot_password');

export function ForgotPasswordStep3Screen() {
  const phone = useResetPhone();
  const field = useRef<TextInput>(null);
  const [reNewPassword, setReNewPassword] = useState('');
  const reset = useForgotPasswordMutation();

  const confirm = () => {
    // Read at the moment of confirming, so the values are the latest ones kept.
    const { otp, newPassword } = passwordReset.read();
    // The test for an empty text matters: if nothing had been kept, newPassword would be '' and an
    // empty repeat would count as equal.
    if (reNewPassword && reNewPassword === newPassword) {
      dismissKeyboard();
      return reset.mutate({ phone, otp, newPassword, reNewPassword });
    }
    // With 'abcd' kept, an empty repeat gives newpass_error and 'abce' gives
    // newpass_mismatch_error.
    const problem = reNewPassword ? 'newpass_mismatch_error' : 'newpass_error';
    showToast({ type: 'danger', icon: 'danger', message: text(problem) });
  };

  if (!phone) return null;
  return (
    <PasswordResetForm
      title={text('step_3_title')}
      description={text('step_3_desscription')}
      field={field}
      isBusy={reset.isPending}
      onConfirm={confirm}
    >
      <PasswordInput
        ref={field}
        autoFocus
        autoComplete="new-password"
        returnKeyType="done"
        submitBehavior="submit"
        placeholder={text('re_newpass_placeholder')}
        value={reNewPassword}
        onChangeText={setReNewPassword}
        onSubmitEditing={confirm}
      />
    </PasswordResetForm>
  );
}
