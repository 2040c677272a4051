import { useState } from 'react';
import { CInput, type CInputProps } from '@/components/CInput';
import { formatAmount } from '@/utils/money';

type Props = Omit<CInputProps, 'value' | 'onChangeText'> & {
  /** Whole dong; 0 leaves the box empty. */
  amount: number;
  onChangeAmount: (amount: number) => void;
  /** Show the digits without dots while the person types. */
  plainWhileFocused?: boolean;
};

/** Accepts any text, typed or pasted, and keeps its digits. */
export function AmountInput({ amount, onChangeAmount, plainWhileFocused = false, onFocus, onBlur, ...rest }: Props) {
  const [isFocused, setIsFocused] = useState(false);
  const written = plainWhileFocused && isFocused ? String(amount) : formatAmount(amount);
  return (
    <CInput
      keyboardType="number-pad"
      maxLength={15}
      autoComplete="off"
      // Most boxes are already filled: typing replaces that amount.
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
