import { useState } from 'react';
import { CInput, type CInputProps } from '@/components/CInput';
import { formatAmount } from '@/utils/money';

type Props = Omit<CInputProps, 'value' | 'onChangeText'> & {
  /** Whole dong; 0 leaves the box empty. */
  amount: number;
  onChangeAmount: (amount: number) => void;
  /** Bare digits as long as somebody types. */
  plainWhileFocused?: boolean;
};

/** Takes the digits of whatever is typed or pasted. */
export function AmountInput({ amount, onChangeAmount, plainWhileFocused = false, onFocus, onBlur, ...rest }: Props) {
  const [isFocused, setIsFocused] = useState(false);
  const written = plainWhileFocused && isFocused ? String(amount) : formatAmount(amount);
  return (
    <CInput
      keyboardType="number-pad"
      maxLength={15}
      autoComplete="off"
      // Most boxes come filled: what is typed takes the place of that amount.
      selectTextOnFocus
      {...rest}
      value={amount > 0 ? written : ''}
      onChangeText={(text) => onChangeAmount(Number(text.replace(/\D/g, '')))}
      onFocus={(event) => {
        setIsFocused(true);
        onFocus?.(event);
      }}
      onBlur={(event) => {
        setIsFocused(false);
        onBlur?.(event);
      }}
    />
  );
}
