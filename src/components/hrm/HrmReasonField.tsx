import { hrmReasonLiveError } from '@/utils/hrm/hrmReasonRules';
import type { FieldFrameProps } from './FieldFrame';
import { HrmFormField } from './HrmFormField';
import { TextInput } from './TextInput';

type Props = Pick<FieldFrameProps, 'error' | 'helper' | 'required' | 'style'> & {
  value: string;
  onChange: (reason: string) => void;
  placeholder?: string;
  max?: number;
  testID?: string;
};

/** The reason for a request. Below it stands how many characters are missing or, later, how many there are. */
export const HrmReasonField = ({
  value,
  onChange,
  placeholder,
  max = 500,
  testID,
  error,
  helper = `${value.length}/${max} ký tự`,
  ...frame
}: Props) => (
  <HrmFormField {...frame} label="Lý do" error={error ?? hrmReasonLiveError(value)} helper={helper}>
    <TextInput
      testID={testID}
      multiline
      maxLength={max}
      value={value}
      onChangeText={onChange}
      placeholder={placeholder}
    />
  </HrmFormField>
);
