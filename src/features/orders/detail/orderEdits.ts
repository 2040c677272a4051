import dayjs from 'dayjs';
import type { CalculateOrderAmountRequest, UpdatedOrderLine, UpdateOrderRequest } from '@/services/apis/orderApi';
import type { EditOrderSession, OrderLines } from '@/stores/useOrderEditStore';
import { isAtStage } from '@/utils/orders/dishStage';
import { ORDER_TYPE } from '@/utils/orders/orderConstants';
import type { OrderDetail } from '@/utils/transform/transformOrderDetail';
import type { OrderProduct } from '@/utils/transform/transformOrderProduct';
import { isSameChoice, toCartLine } from '../lines/dishChoice';

/** A session begins with its order's id and two times. Each edit adds a field, which stays after an undo. */
const FIELDS_AT_START = 3;
export const hasEdits = (session: EditOrderSession | null | undefined): session is EditOrderSession =>
  !!session && Object.keys(session).length > FIELDS_AT_START;

const DATE_FIELDS = { 0: 'takeAwayDate', 1: 'deliveryDate', 2: 'reservationDate', 3: undefined } as const;

/** The date chosen in the session for orders of this type. Guests who are already here need none. */
export function heldDate(orderType: OrderDetail['orderType'], session: EditOrderSession): string | undefined {
  const field = orderType === undefined ? undefined : DATE_FIELDS[orderType];
  return field && session[field];
}

export const orderDate = ({ reservationDate, deliveryDate, takeAwayDate }: OrderDetail) =>
  reservationDate ?? deliveryDate ?? takeAwayDate;

const editedLines = ({ orderProducts }: EditOrderSession) =>
  Object.values(orderProducts ?? {}).filter(({ edited }) => edited);

function toRequestLine(line: OrderProduct): UpdatedOrderLine {
  const isCancelled = isAtStage(line.statusId, 'cancelled');
  const { id: product_id, ...choice } = toCartLine(line);
  const change = { product_id, ...choice, reason_cancel: (!isCancelled && line.reasonCancel) || null };
  if (typeof line.id !== 'number') return { id: null, ...change };
  return { id: line.id, status: line.statusId!, updated_at: line.updatedAt ?? null, ...change };
}

const hasInfoEdits = (order: OrderDetail, session: EditOrderSession) =>
  (session.numbOfGuest !== undefined && session.numbOfGuest !== order.numbOfGuest) ||
  // A chosen date always counts as a change: the session has a text and the order a time, so they aren't compared.
  !!(session.reservationDate || session.deliveryDate || session.takeAwayDate) ||
  (!!session.tables && JSON.stringify(session.tables) !== JSON.stringify(order.tables));

/** What one save sends: the note first, then the order. Neither when nothing has changed. */
export type OrderSave = { note?: string | null; update?: UpdateOrderRequest };

export function buildOrderUpdate(orderId: string, order: OrderDetail, session: EditOrderSession): OrderSave {
  const save: OrderSave = {};
  if (session.note !== undefined && (session.note || null) !== order.note) save.note = session.note;

  const order_detail = editedLines(session).map(toRequestLine);
  if (!order_detail.length && !hasInfoEdits(order, session)) return save;

  const isAtTable = order.orderType === ORDER_TYPE.now || order.orderType === ORDER_TYPE.reservation;
  const at = heldDate(order.orderType, session) ?? orderDate(order);
  save.update = {
    order_id: orderId,
    order_detail,
    ...(at && { date: dayjs(at).format('YYYY-MM-DD'), time: dayjs(at).format('HH:mm:ss') }),
    ...(isAtTable && {
      slot: session.numbOfGuest ?? order.numbOfGuest ?? 0,
      table: (session.tables ?? order.tables ?? []).map(({ id }) => id),
    }),
    update_at: order.updateAt,
  };
  return save;
}

/** Builds the request for the price of the dishes, without cancelled ones. */
export function amountRequest(orderId: string, lines: readonly OrderProduct[]): CalculateOrderAmountRequest {
  const request: CalculateOrderAmountRequest = { order_id: orderId };
  lines
    .filter(({ statusId, reasonCancel }) => !reasonCancel && !isAtStage(statusId, 'cancelled'))
    .forEach(({ productId, quantity }, i) =>
      Object.assign(request, { [`product[${i}][id]`]: productId, [`product[${i}][quantity]`]: quantity }),
    );
  return request;
}

/** The lines sent with a save whose answer got lost, and the ids of all lines that the order had before. */
export type LostSave = { lines: OrderLines; known: ReadonlySet<number | string> };

export const knownLines = (order: OrderDetail) =>
  new Set([...order.orderProducts, ...order.cancelledOrderProducts].map(({ id }) => id));

export function aboutToSave(order: OrderDetail, session: EditOrderSession): LostSave {
  // The service ignores a change to a line that somebody else has changed since the edit began. If such a line looks as
  // wanted later, it was their change.
  const isTaken = ({ id, updatedAt }: OrderProduct) =>
    typeof id !== 'number' || order.orderProducts.some((line) => line.id === id && line.updatedAt === updatedAt);
  const lines = editedLines(session).filter(isTaken);
  return { lines: Object.fromEntries(lines.map((line) => [line.id, line])), known: knownLines(order) };
}

/**
 * After a save without an answer: returns the changes that the newly fetched order doesn't contain yet, or null if it
 * contains all. A dish that has arrived must not be ordered again.
 */
export function unsavedRest(session: EditOrderSession, lost: LostSave, order: OrderDetail): EditOrderSession | null {
  const arrived: OrderProduct[] = [...order.orderProducts, ...order.cancelledOrderProducts].filter(
    (line) => !line.parentId && !lost.known.has(line.id),
  );
  // The person may have dropped the changes since then and added the same dish again.
  const dropped = Object.values(lost.lines).filter(({ id }) => !session.orderProducts?.[id]);
  const sentAs = (line: OrderProduct) => lost.lines[line.id] ?? dropped.find((each) => isSameChoice(each, line));

  const unsaved = editedLines(session).flatMap((line): OrderProduct[] => {
    if (typeof line.id === 'number') {
      const saved: OrderProduct | undefined = order.orderProducts.find(({ id }) => id === line.id);
      const isSaved = line.reasonCancel ? !saved : !!saved && !!lost.lines[line.id] && isSameChoice(saved, line);
      return isSaved ? [] : [line];
    }
    const sent = sentAs(line);
    const place = sent ? arrived.findIndex((each) => isSameChoice(each, sent)) : -1;
    if (place < 0) return [line];
    const saved = arrived.splice(place, 1)[0]!;
    if (isSameChoice(line, sent!)) return [];
    // Edited since it was sent: the edit now applies to the saved line.
    const { id, statusId, updatedAt } = saved;
    return [{ ...saved, ...line, id, statusId, updatedAt }];
  });

  const { orderProducts, bill, note, numbOfGuest, reservationDate, deliveryDate, takeAwayDate, tables, ...rest } =
    session;
  const at = heldDate(order.orderType, session);
  const ids = (of: { id: number }[] | null | undefined) => (of ?? []).map(({ id }) => id).join();
  const isSavedDate = !at || dayjs(at).isSame(orderDate(order) ?? undefined, 'second');
  const left: EditOrderSession = {
    ...rest,
    updatedOrderProductsAt: unsaved.length ? rest.updatedOrderProductsAt : null,
    ...(unsaved.length && {
      orderProducts: Object.fromEntries([...order.orderProducts, ...unsaved].map((line) => [line.id, line])),
      ...(bill && { bill }),
    }),
    ...(note !== undefined && (note || null) !== order.note && { note }),
    ...(numbOfGuest !== undefined && numbOfGuest !== order.numbOfGuest && { numbOfGuest }),
    ...(!isSavedDate && { [DATE_FIELDS[order.orderType!]!]: at }),
    ...(tables && ids(tables) !== ids(order.tables) && { tables }),
  };
  return hasEdits(left) ? left : null;
}
