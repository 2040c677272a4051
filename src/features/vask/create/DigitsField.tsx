import type { ComponentProps } from 'react';
import { HrmFormField, TextInput } from '@/components/hrm';

type Props = Omit<ComponentProps<typeof HrmFormField>, 'children' | 'icon'> & {
  value?: number | null;
  onChange: (value: number | undefined) => void;
  placeholder: string;
  testID?: string;
};

/** A field for a whole number; undefined while it is empty. */
export const DigitsField = ({ value, onChange, placeholder, testID, ...frame }: Props) => (
  <HrmFormField {...frame}>
    <TextInput
      testID={testID}
      keyboardType="number-pad"
      placeholder={placeholder}
      value={value === undefined || value === null ? '' : String(value)}
      onChangeText={(text) => {
        // Six digits are enough: as minutes, they are almost two years.
        const digits = text.replace(/\D/g, '').slice(0, 6);
        onChange(digits ? Number(digits) : undefined);
      }}
    />
  </HrmFormField>
);
