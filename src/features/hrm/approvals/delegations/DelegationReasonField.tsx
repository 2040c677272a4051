/*
 * A controlled, required text field for a delegation's reason, whose text is cut to MAX_REASON
 * before it reaches the caller, while the counter shows the trimmed length: '  abc ' counts as 3
 * although 6 characters are held.
 */
import { HrmFormField, TextInput } from '@/components/hrm';
import { MAX_REASON } from './delegationRules';

type Props = {
  label: string;
  placeholder: string;
  value: string;
  error?: string;
  onChange: (reason: string) => void;
};

/** The counter ignores spaces around the reason, which aren't sent. */
export const DelegationReasonField = ({ label, placeholder, value, error, onChange }: Props) => (
  <HrmFormField label={label} required error={error} helper={`${value.trim().length}/${MAX_REASON} ký tự`}>
    <TextInput
      testID="Delegation#reason"
      multiline
      maxLength={MAX_REASON}
      value={value}
      onChangeText={(text) => onChange(text.slice(0, MAX_REASON))}
      placeholder={placeholder}
    />
  </HrmFormField>
);
