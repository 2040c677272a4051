import { buildSettings } from '@/platform/buildSettings';
import type { OrderDetail } from '@/utils/transform/transformOrderDetail';
import type { RestaurantConfiguration } from '@/utils/transform/transformRestaurant';
import { remainingOrderAmount } from '../payment/paymentRules';
import { billTotal } from './billLines';

/** Names restaurant and order of a transfer. Banks and the service match this text letter by letter. */
const transferMemo = (storeCode: string | null | undefined, orderCode: string): string =>
  `TKP${storeCode ?? ''} ZRTW${orderCode} QD`;

/**
 * The amount that guests still have to transfer: the bill's total, but never more than the service's remaining amount,
 * since a part may already have been transferred. 0 if nothing is due.
 */
const amountToTransfer = (order: OrderDetail): number =>
  order.receipt ? 0 : Math.max(0, Math.min(billTotal(order), remainingOrderAmount(order)));

/** The address of the picture that guests scan with their bank's app. */
export function transferQrPicture(
  { code, bank_account_number, bank_name }: RestaurantConfiguration,
  order: OrderDetail,
  withAmount: boolean,
): string {
  const amount = withAmount ? amountToTransfer(order) : 0;
  const values: [string, string][] = [
    ['acc', bank_account_number ?? ''],
    ['bank', bank_name ?? ''],
    ...(amount > 0 ? [['amount', String(amount)] as [string, string]] : []),
    ['des', transferMemo(code, order.code)],
  ];
  return `${buildSettings.transferQrHost}/img?${values.map(([key, value]) => `${key}=${encodeURIComponent(value)}`).join('&')}`;
}
