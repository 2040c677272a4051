import type { TransferOrderDetailRequest, TransferOrderDetailResult, TransferReason } from '@/services/apis/orderApi';
import { roundDecimals } from '@/utils/decimals';
import { isAtStage } from '@/utils/orders/dishStage';
import type { OrderTransferBatch } from '@/utils/orders/moveRecords';
import type { OrderDetail } from '@/utils/transform/transformOrderDetail';
import type { SavedOrderProduct } from '@/utils/transform/transformOrderProduct';

/** How much of each dish line is to move, by the line's id. */
export type Picks = ReadonlyMap<number, number>;
export type PickedLine = { line: SavedOrderProduct; quantity: number };

/** Removes rounding errors: 1.2 - 1 gives 0.2, not 0.19999999999999996. */
const exact = (quantity: number) => roundDecimals(quantity, 6);

/** Leaves out the dishes of combos: they move together with their combo. */
export const pickableLines = (lines: readonly SavedOrderProduct[] = []): SavedOrderProduct[] =>
  lines.filter(({ statusId, parentId }) => !isAtStage(statusId, 'cancelled') && !parentId);

/** The service moves only one of a combo at a time. */
export const maxQtyOf = ({ product, quantity }: SavedOrderProduct): number =>
  product.isProductSet ? Math.min(1, quantity) : quantity;

/** Never more than the order still has: others may have taken some since they were picked. */
export const pickedQuantity = (picks: Picks, line: SavedOrderProduct): number =>
  Math.min(picks.get(line.id) ?? 0, maxQtyOf(line));

/** Picks all of a line, or nothing if some of it was picked. */
export const toggled = (picks: Picks, line: SavedOrderProduct): Picks =>
  new Map(picks).set(line.id, pickedQuantity(picks, line) > 0 ? 0 : maxQtyOf(line));

export const bumped = (picks: Picks, line: SavedOrderProduct, by: 1 | -1): Picks =>
  new Map(picks).set(line.id, exact(Math.min(maxQtyOf(line), Math.max(0, pickedQuantity(picks, line) + by))));

/** Returns a text for each dish of which others have taken some since it was picked. */
export const takenSince = (pickedFrom: readonly SavedOrderProduct[], now: readonly SavedOrderProduct[]): string[] =>
  pickedFrom.flatMap(({ id, name, quantity }) => {
    const rest = pickableLines(now).find((line) => line.id === id)?.quantity ?? 0;
    if (rest >= quantity) return [];
    return [`${name}: ${rest ? `còn ${String(rest).replace('.', ',')}` : 'không còn trong đơn'}`];
  });

export const pickedLines = (lines: readonly SavedOrderProduct[], picks: Picks): PickedLine[] =>
  lines.map((line) => ({ line, quantity: pickedQuantity(picks, line) })).filter(({ quantity }) => quantity > 0);

export const moneyOf = ({ line, quantity }: PickedLine): number => (line.product.price || 0) * quantity;

export const moveTotals = (picked: readonly PickedLine[]) => ({
  dishes: picked.length,
  portions: exact(picked.reduce((sum, { quantity }) => sum + quantity, 0)),
  money: picked.reduce((sum, each) => sum + moneyOf(each), 0),
});

export const willPrintKitchenTicket = (picked: readonly PickedLine[]): boolean =>
  picked.some(({ line }) => isAtStage(line.statusId, 'queued', 'inKitchen', 'ready'));
export const hasServed = (picked: readonly PickedLine[]): boolean =>
  picked.some(({ line }) => isAtStage(line.statusId, 'served'));

/** Returns a version-4 UUID. It needs no secrecy: it only marks attempts at the same move. */
export const newRequestId = (): string =>
  'xxxxxxxx-xxxx-4xxx-yxxx-xxxxxxxxxxxx'.replace(/[xy]/g, (place) => {
    const digit = Math.floor(Math.random() * 16);
    return (place === 'x' ? digit : (digit & 3) | 8).toString(16);
  });

/** A move without its request id. */
export type Move = Omit<TransferOrderDetailRequest, 'request_id'>;

type MoveChoice = {
  fromId: number;
  picked: readonly PickedLine[];
  /** The order on the receiving table. */
  toId?: number | null;
  reason?: TransferReason;
  text: string;
};

/** The request to send, or undefined while something is missing. */
export function toMove({ fromId, picked, toId, reason, text }: MoveChoice): Move | undefined {
  const reason_text = reason?.is_free_text ? text.trim() : undefined;
  if (!picked.length || !toId || !reason || reason_text === '') return undefined;
  return {
    from_order_id: fromId,
    to_order_id: toId,
    reason_code: reason.code,
    ...(reason_text && { reason_text }),
    items: picked.map(({ line, quantity }) => ({ order_detail_id: line.id, quantity })),
  };
}

/** What the source order held before a move. */
type BeforeMove = Pick<OrderDetail, 'transferredOut' | 'orderProducts'>;

/** Returns the same text for the same dishes and quantities, whatever their order. */
const contentOf = (dishes: readonly { name?: string | null; quantity?: number | string }[]) =>
  dishes
    .map(({ name, quantity }) => `${name?.trim() ?? ''} ${exact(Number(quantity))}`)
    .sort()
    .join();

/** True if the joined names contain this one with no letter or digit beside it: table "2" isn't in "12, 03". */
function hasTable(joinedNames: string, name: string): boolean {
  const literal = name.trim().replace(/[$()*+.?[\\\]^{|}]/g, '\\$&');
  return new RegExp(`(?<![\\dA-Za-zÀ-ỹ])${literal}(?![\\dA-Za-zÀ-ỹ])`).test(joinedNames);
}

/** Finds a move among those that have left the order since, by dishes and quantities: moved lines may have new ids. */
export function findMove(
  batches: readonly OrderTransferBatch[],
  before: BeforeMove,
  { items }: Move,
  tableName: string,
): OrderTransferBatch | undefined {
  const known = before.transferredOut.map(({ batch_id }) => batch_id);
  const sent = contentOf(
    items.map(({ order_detail_id, quantity }) => ({
      name: before.orderProducts.find(({ id }) => id === order_detail_id)?.name,
      quantity,
    })),
  );
  return batches.find(
    ({ batch_id, lines, to_table_names }) =>
      !known.includes(batch_id) &&
      contentOf((lines ?? []).map(({ product_name: name, quantity }) => ({ name, quantity }))) === sent &&
      hasTable(to_table_names ?? tableName, tableName),
  );
}

/** The result of a move in words, one line for each fact. */
export function moveNotice(result: TransferOrderDetailResult | undefined, tableName: string): string {
  const { transferred, kitchen_ticket, promo_sync, from_order, to_order } = result ?? {};
  const outdated = [
    promo_sync?.from?.ok === false && `đơn ${from_order?.code ?? ''}`,
    promo_sync?.to?.ok === false && `đơn ${to_order?.code ?? ''}`,
  ].filter(Boolean);
  return [
    `Đã chuyển ${transferred?.length ?? 0} món sang bàn ${tableName}.`,
    kitchen_ticket && 'Phiếu chuyển đã in tại bếp.',
    outdated.length > 0 && `Lưu ý: giá khuyến mãi của ${outdated.join(' và ')} chưa cập nhật, hãy kéo làm mới.`,
  ]
    .filter(Boolean)
    .join('\n');
}
