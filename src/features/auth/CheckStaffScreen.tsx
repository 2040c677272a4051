/*
 * Asks for a phone number and starts the staff check with it, as the first step of signing in. The
 * form keeps the typed text in its own state, checks its format on submit and either starts the
 * mutation or shows a toast. Layout and the confirm button come from SignInForm, and the busy
 * state of the mutation is what disables that button. Development builds also get an environment
 * dropdown, wired to the environment store.
 */
import { useRef, useState } from 'react';
import { StyleSheet, type TextInput, View } from 'react-native';
import { CText } from '@/components/CText';
import { VMAuthInput } from '@/components/widgets/VMAuthInput';
import { buildSettings } from '@/platform/buildSettings';
import { dismissKeyboard } from '@/platform/keyboard';
import { showToast } from '@/platform/toast';
import { useEnvStore } from '@/stores/useEnvStore';
import { R } from '@/theme/R';
import { createTranslator } from '@/utils/translations';
import { validatePhoneNumber } from '@/utils/validators';
import { EnvDropdown } from './EnvDropdown';
import { SignInForm, SignInPage } from './SignInForm';
import { useFocusAfterFailure } from './useFocusAfterFailure';
import { useCheckStaffMutation } from './useSignInMutations';

const text = createTranslator('login');

function CheckStaffForm() {
  const field = useRef<TextInput>(null);
  const [phone, setPhone] = useState('');
  const check = useCheckStaffMutation();
  // Brings the cursor back after a failed check, since submit closes the keyboard before the
  // request starts.
  useFocusAfterFailure(field, check.isError);

  const submit = () => {
    // The format is checked first, so a number that fails it never reaches the server and the
    // keyboard stays open for correcting it.
    if (validatePhoneNumber(phone)) {
      dismissKeyboard();
      return check.mutate({ phone });
    }
    // Reached only with a rejected number: '' gives the "empty" message, and any other rejected
    // text gives the "wrong format" one.
    const problem = phone ? 'alert.phone_number_wrong_format.message' : 'alert.phone_number_empty.message';
    showToast({ type: 'danger', icon: 'danger', message: text(problem) });
  };

  return (
    <SignInForm
      title={text('check_phone_title')}
      message={text('check_phone_message')}
      button={{
        testID: 'CheckStaffScreen#btnNext',
        label: text('btn_next'),
        isBusy: check.isPending,
        onPress: submit,
      }}
    >
      <VMAuthInput
        ref={field}
        testID="CheckStaffScreen#inputPhoneNumber"
        autoFocus
        keyboardType="phone-pad"
        autoComplete="tel"
        leftIcon={R.images.icPhone}
        placeholder={text('phone_number_placeholder')}
        value={phone}
        onChangeText={setPhone}
      />
      {buildSettings.isDevelopment && <Environment />}
    </SignInForm>
  );
}

/**
 * Takes the value and its setter from the same store, so a choice in the dropdown comes back as
 * the new env.
 */
function Environment() {
  const { env, changeEnv } = useEnvStore();
  return (
    <View style={styles.environment}>
      <CText size="small" color={R.colors.darkBlue64}>
        Môi trường:
      </CText>
      <EnvDropdown env={env} onSelect={changeEnv} />
    </View>
  );
}

export const CheckStaffScreen = () => (
  <SignInPage>
    <CheckStaffForm />
  </SignInPage>
);

const styles = StyleSheet.create({
  environment: { flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end', gap: R.values.paddingSmall },
});
