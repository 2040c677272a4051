/*
 * Reduces an order's promotions to at most four lines of text. Records without a usable name are
 * dropped, and the campaign of the order's voucher stands in only when no promotion name is left.
 */
import type { OrderDetail } from '@/utils/transform/transformOrderDetail';

export const MAX_PROMOTION_LINES = 4;

type Asked = { applied_promotions?: unknown; voucher_issue?: OrderDetail['voucher_issue'] | null };

const nameOf = (record: unknown): string => {
  const name = (record as { name?: unknown } | null | undefined)?.name;
  return typeof name === 'string' ? name.trim() : '';
};

/** The names of an order's promotions in a few lines, for the menu tab and the bills. */
export function appliedPromotionNames(order: Asked | null | undefined): string[] {
  const applied = Array.isArray(order?.applied_promotions) ? (order.applied_promotions as unknown[]) : [];
  const names = applied.map(nameOf).filter(Boolean);
  if (names.length > MAX_PROMOTION_LINES) {
    // The last line is kept for the count: six names give three names and “… và 3 ưu đãi khác”.
    const shown = names.slice(0, MAX_PROMOTION_LINES - 1);
    return [...shown, `… và ${names.length - shown.length} ưu đãi khác`];
  }
  return names.length ? names : [nameOf(order?.voucher_issue?.campaign)].filter(Boolean);
}
