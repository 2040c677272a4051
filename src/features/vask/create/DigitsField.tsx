import type { ComponentProps } from 'react';
import { HrmFormField, TextInput } from '@/components/hrm';

type Props = Omit<ComponentProps<typeof HrmFormField>, 'children' | 'icon'> & {
  value?: number | null;
  onChange: (value: number | undefined) => void;
  placeholder: string;
  testID?: string;
};

/** A whole number, typed; without a digit there is none. */
export const DigitsField = ({ value, onChange, placeholder, testID, ...frame }: Props) => (
  <HrmFormField {...frame}>
    <TextInput
      testID={testID}
      keyboardType="number-pad"
      placeholder={placeholder}
      value={value === undefined || value === null ? '' : String(value)}
      onChangeText={(text) => {
        // More would lie beyond every calendar.
        const digits = text.replace(/\D/g, '').slice(0, 6);
        onChange(digits ? Number(digits) : undefined);
      }}
    />
  </HrmFormField>
);
