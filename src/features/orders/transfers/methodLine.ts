import type { OrderPayment } from '@/utils/orders/paymentRecords';

/** The payment method, with a mark if the payment was a deposit. */
export const methodLine = ({ is_deposit, payment_method_name }: OrderPayment): string =>
  `${Number(is_deposit) === 1 ? 'Tiền cọc · ' : ''}${payment_method_name ?? ''}`;
