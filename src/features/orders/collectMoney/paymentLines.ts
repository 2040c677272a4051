import type { CollectPaymentRow } from '@/services/apis/paymentApi';
import type { PaymentMethod } from '@/utils/orders/paymentRecords';
import { isCashMethod } from '../payment/paymentRules';

// The payments that a person enters for an order, before they are sent. Every amount is in whole dong.

/** An amount paid by one method. Each method has at most one line. */
export type PaymentLine = {
  paymentMethod: PaymentMethod;
  amount: number;
  /** The amount follows the amount box. Such a line is always the only one. */
  isDefault: boolean;
};

export type PaymentEntry = {
  /** Due for the order. */
  totalAmount: number;
  /** The amount in the box. A tap on a method turns it into a line. */
  customerAmount: number;
  /** The first one carries tip, change and reduction in the request. */
  payments: PaymentLine[];
  /** The guest leaves a part of the excess as a tip. */
  tipped: boolean;
  tipAmount: number;
  /** The restaurant waives a small shortfall. */
  reduced: boolean;
  reducedAmount: number;
};

export const emptyEntry: PaymentEntry = {
  totalAmount: 0,
  customerAmount: 0,
  payments: [],
  tipped: false,
  tipAmount: 0,
  reduced: false,
  reducedAmount: 0,
};

export const sumPayments = (payments: readonly PaymentLine[]): number =>
  payments.reduce((sum, { amount }) => sum + amount, 0);

/** Above 0 an excess, below 0 a shortfall. */
export const extraMoneyOf = ({ payments, totalAmount }: Pick<PaymentEntry, 'payments' | 'totalAmount'>): number =>
  sumPayments(payments) - totalAmount;

type Settlement = { extraMoney: number } & Pick<PaymentEntry, 'tipped' | 'tipAmount' | 'reduced' | 'reducedAmount'>;

/** How much of tip and reduction still counts: the lines may have changed since these were entered. */
export const applicable = ({ extraMoney, tipped, tipAmount, reduced, reducedAmount }: Settlement) => ({
  tip: tipped && extraMoney > 0 ? Math.min(tipAmount, extraMoney) : 0,
  reduction: reduced && extraMoney < 0 ? Math.min(reducedAmount, -extraMoney) : 0,
});

/**
 * Above 0: change for the guest. Below 0: the amount missing. Unless only transfers are recorded, a tip counts as it
 * was entered: if the lines contain less money since, the balance falls below 0, and the tip must be agreed again.
 */
export function balanceOf(settlement: Settlement, transferOnly = false): number {
  const { extraMoney, tipped, tipAmount } = settlement;
  const { tip, reduction } = applicable(settlement);
  const countedTip = transferOnly || !tipped || extraMoney <= 0 ? tip : tipAmount;
  return extraMoney - countedTip + reduction;
}

// What the person does

const onlyDefaultLine = ({ payments }: PaymentEntry): PaymentLine | undefined =>
  payments.length === 1 && payments[0]!.isDefault ? payments[0] : undefined;

const withDefaultLine = (entry: PaymentEntry, paymentMethod: PaymentMethod, amount: number): PaymentEntry => ({
  ...entry,
  customerAmount: amount,
  payments: [{ paymentMethod, amount, isDefault: true }],
});

/**
 * Puts the whole new amount due into one line, in cash if that is possible. If nothing is due or no method is offered,
 * the lines stay as they are. But the default line of a former amount due goes with it: nobody has paid that money.
 */
export function startEntry(entry: PaymentEntry, totalAmount: number, methods: readonly PaymentMethod[]): PaymentEntry {
  const method = methods.find(isCashMethod) ?? methods[0];
  const next = { ...entry, totalAmount };
  if (!totalAmount && entry.totalAmount && onlyDefaultLine(entry)?.amount === entry.totalAmount)
    return { ...next, customerAmount: 0, payments: [] };
  // Typed while the methods were still loading.
  const typed = !entry.payments.length && entry.totalAmount === totalAmount && entry.customerAmount;
  return method && totalAmount > 0 ? withDefaultLine(next, method, typed || totalAmount) : next;
}

/** The person has entered nothing yet. */
export const isAsStarted = (entry: PaymentEntry, methods: readonly PaymentMethod[]): boolean =>
  JSON.stringify(startEntry(entry, entry.totalAmount, methods)) === JSON.stringify(entry);

export function typeAmount(entry: PaymentEntry, amount: number): PaymentEntry {
  const line = onlyDefaultLine(entry);
  return line ? withDefaultLine(entry, line.paymentMethod, amount) : { ...entry, customerAmount: amount };
}

/** The first note replaces the full amount; further notes are added to the first. */
export function tapBanknote(entry: PaymentEntry, value: number): PaymentEntry {
  const line = onlyDefaultLine(entry);
  if (!line) return typeAmount(entry, entry.customerAmount + value);
  return typeAmount(entry, line.amount === entry.totalAmount ? value : line.amount + value);
}

export function tapMethod(entry: PaymentEntry, paymentMethod: PaymentMethod): PaymentEntry {
  const { payments, customerAmount, totalAmount } = entry;
  const line = onlyDefaultLine(entry);
  if (line) return { ...entry, payments: [{ ...line, paymentMethod }] };
  if (customerAmount > 0) {
    const isSame = (each: PaymentLine) => each.paymentMethod.id === paymentMethod.id;
    return {
      ...entry,
      customerAmount: 0,
      payments: payments.some(isSame)
        ? payments.map((each) => (isSame(each) ? { ...each, amount: each.amount + customerAmount } : each))
        : [...payments, { paymentMethod, amount: customerAmount, isDefault: false }],
    };
  }
  return payments.length ? entry : withDefaultLine(entry, paymentMethod, totalAmount);
}

export const removeLine = (entry: PaymentEntry, methodId: number): PaymentEntry => ({
  ...entry,
  payments: entry.payments.filter(({ paymentMethod }) => paymentMethod.id !== methodId),
});

export const switchTip = (entry: PaymentEntry, tipped: boolean): PaymentEntry => ({
  ...entry,
  tipped,
  tipAmount: tipped ? Math.max(0, extraMoneyOf(entry)) : 0,
});

export const switchReduction = (entry: PaymentEntry, reduced: boolean): PaymentEntry => ({
  ...entry,
  reduced,
  reducedAmount: reduced ? Math.max(0, -extraMoneyOf(entry)) : 0,
});

// What is sent

type Collection = {
  payments: readonly PaymentLine[];
  totalAmount: number;
  /** The sum of the lines, minus the tip, plus the reduction. */
  totalCustomerAmount: number;
  /** A transfer is recorded: the cashier takes the rest. */
  allowPartial?: boolean;
};

/** Why the money can't be recorded as entered; undefined if it can. */
export function collectionProblem({ payments, totalAmount, totalCustomerAmount, allowPartial = false }: Collection) {
  if (!payments.length) return 'Vui lòng chọn ít nhất một hình thức thanh toán';
  if (allowPartial) return sumPayments(payments) > 0 ? undefined : 'Nhập số tiền khách đã chuyển';
  return totalCustomerAmount < totalAmount ? 'Tổng số tiền phải lớn hơn hoặc bằng số tiền cần thu' : undefined;
}

/** The first row contains tip, change and reduction, whatever its method is. */
export function toCollectPayments(entry: Omit<PaymentEntry, 'customerAmount'>): CollectPaymentRow[] {
  const extraMoney = extraMoneyOf(entry);
  const { tip, reduction } = applicable({ ...entry, extraMoney });
  return entry.payments.map(({ paymentMethod, amount }, i) => ({
    payment_method_id: paymentMethod.id,
    received_amount: amount,
    total_amount: entry.totalAmount,
    tipped_amount: i === 0 ? tip : 0,
    returned_amount: i === 0 ? Math.max(0, extraMoney - tip) : 0,
    reduced_for_customer_amount: i === 0 ? reduction : 0,
  }));
}
