import { useState } from 'react';
import type { PaymentMethod } from '@/utils/orders/paymentRecords';
import {
  balanceOf,
  emptyEntry,
  extraMoneyOf,
  isAsStarted,
  type PaymentEntry,
  removeLine,
  startEntry,
  switchReduction,
  switchTip,
  tapMethod,
  tapBanknote,
  typeAmount,
} from './paymentLines';

type Options = {
  /** Due for the order. */
  totalAmount: number;
  paymentMethods: readonly PaymentMethod[];
  /** The default amount counts as entered once a photo has been taken for it. */
  hasPhotos: boolean;
};

/** The amount due and the methods, as a text. If neither has changed, a fetch must not wipe the entries. */
const subjectOf = ({ totalAmount, paymentMethods }: Options) =>
  JSON.stringify([totalAmount, ...paymentMethods.map(({ id, name, require_proof }) => [id, name, require_proof])]);

/** The payments that a person enters on one open screen. */
export function usePaymentLogic(options: Options) {
  const newSubject = subjectOf(options);
  const [subject, setSubject] = useState(newSubject);
  const [entry, setEntry] = useState(() => startEntry(emptyEntry, options.totalAmount, options.paymentMethods));
  /** The old amount due, if its change has replaced something that the person had entered. */
  const [replaced, setReplaced] = useState<{ totalAmount: number }>();
  if (subject !== newSubject) {
    setSubject(newSubject);
    setEntry(startEntry(entry, options.totalAmount, options.paymentMethods));
    const isEntered = options.hasPhotos || !isAsStarted(entry, options.paymentMethods);
    if (entry.totalAmount !== options.totalAmount && isEntered) setReplaced({ totalAmount: entry.totalAmount });
  }

  // Created only once, so that a tap on a cash key doesn't rerender the method tiles.
  const [handlers] = useState(() => {
    const change =
      <Value>(step: (entry: PaymentEntry, value: Value) => PaymentEntry) =>
      (value: Value) =>
        setEntry((current) => step(current, value));
    return {
      setCustomerAmount: change(typeAmount),
      handleAmountTap: change(tapBanknote),
      handlePaymentMethodTap: change(tapMethod),
      handleRemovePayment: change(removeLine),
      handleTipChange: change(switchTip),
      handleReducedChange: change(switchReduction),
      setTipAmount: change((current, tipAmount: number) => ({ ...current, tipAmount })),
      setReducedAmount: change((current, reducedAmount: number) => ({ ...current, reducedAmount })),
    };
  });

  const extraMoney = extraMoneyOf(entry);
  const totalCustomerAmount = entry.totalAmount + balanceOf({ ...entry, extraMoney });
  return { ...entry, extraMoney, totalCustomerAmount, replaced, ...handlers };
}
