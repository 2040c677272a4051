import { buildSettings } from '@/platform/buildSettings';
import type { OrderDetail } from '@/utils/transform/transformOrderDetail';
import type { RestaurantConfiguration } from '@/utils/transform/transformRestaurant';
import { remainingOrderAmount } from '../payment/paymentRules';
import { billTotal } from './billLines';

/** Says which restaurant and order incoming money is for: banks and the service match it letter by letter. */
const transferMemo = (storeCode: string | null | undefined, orderCode: string): string =>
  `TKP${storeCode ?? ''} ZRTW${orderCode} QD`;

/**
 * What the guests still have to transfer: the bill's total, and never more than the service has as due, should a part of
 * it have been transferred already. 0 when nothing is left to pay.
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
