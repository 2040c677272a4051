import type { OrderPayment } from '@/utils/orders/paymentRecords';

/** How the money came, and that it was a deposit. */
export const methodLine = ({ is_deposit, payment_method_name }: OrderPayment): string =>
  `${Number(is_deposit) === 1 ? 'Tiền cọc · ' : ''}${payment_method_name ?? ''}`;
