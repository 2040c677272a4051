import { ORDER_EDIT_TYPE } from '@/utils/orders/orderConstants';
import { lineTotal, unitPrice } from '@/utils/transform/lineMoney';
import type { OrderBill, OrderDetail, OrderProduct, PickedTable } from '@/utils/transform/orderTransforms';
import { decimal } from '@/utils/transform/readers';
import { create } from 'zustand';
import { goneWithPerson } from './sessionData';

type Id = number | string;
export type OrderLines = Record<string, OrderProduct>;

/** The unsaved changes to one order. There are some if it has more than its first three fields. */
export type EditOrderSession = {
  id?: Id;
  /** When the dish lines last changed, in milliseconds; null until then. */
  updatedOrderProductsAt?: number | null;
  /** When the amounts were last calculated, in milliseconds. */
  lastTimeCalculatePrice?: number;
  /** All lines of the order, copied at the first change to one. Changed lines are `edited`. */
  orderProducts?: OrderLines;
  bill?: OrderBill;
  note?: string | null;
  numbOfGuest?: number;
  /** Times are ISO texts. */
  reservationDate?: string;
  deliveryDate?: string;
  takeAwayDate?: string;
  tables?: PickedTable[];
};

type LineFields = Partial<Omit<OrderProduct, 'quantity'>> & { quantity?: number | string };

export type OrderEdit =
  | { type: typeof ORDER_EDIT_TYPE.info; data: EditOrderSession }
  | { type: typeof ORDER_EDIT_TYPE.editOrderProducts; orderProducts: OrderLines }
  | { type: typeof ORDER_EDIT_TYPE.editOrderProduct; id: Id; data?: LineFields; orderId?: Id }
  /** `data` is the reason for deleting. */
  | { type: typeof ORDER_EDIT_TYPE.deleteOrderProduct; id: Id; data?: string | null; orderId?: Id }
  | ({ type?: typeof ORDER_EDIT_TYPE.addOrderProduct; data?: EditOrderSession } & EditOrderSession);

type SaveNote = (line: OrderProduct) => void;

type OrderEditState = {
  /** The order that the order detail screen shows. */
  orderDetail: OrderDetail | null;
  editOrderSession: EditOrderSession | null;
  /** Lines cancelled at the service while the order was open. They must be removed from a copy of the lines, too. */
  cancelledLineIds: readonly string[];
  /** By line id. */
  onSaveNoteCallbacks: ReadonlyMap<string, SaveNote>;
  createEditOrderSession: (order: { id: Id }) => void;
  updateEditOrderSession: (edit: OrderEdit) => void;
  setOrderDetail: (orderDetail: OrderDetail | null) => void;
  resetEditOrderSession: () => void;
  /** Call this after a line was cancelled at the service. */
  dropCancelledLine: (id: Id) => void;
  setOnSaveNoteCallback: (key: Id, callback: SaveNote) => void;
  getOnSaveNoteCallback: (key: Id) => SaveNote | null;
};

const isGiven = (id: Id | null | undefined): id is Id => id != null && id !== '';
const withId = (session: EditOrderSession, id: Id | null | undefined) => (isGiven(id) ? { ...session, id } : session);
const freshSession = (): EditOrderSession => ({ updatedOrderProductsAt: null, lastTimeCalculatePrice: Date.now() });

type Held = Pick<OrderEditState, 'editOrderSession' | 'orderDetail'>;

/** The lines of `orderDetail`, if the session is about that order. */
const linesOfOrder = ({ editOrderSession, orderDetail }: Held): OrderLines =>
  orderDetail && String(editOrderSession?.id) === String(orderDetail.id)
    ? Object.fromEntries((orderDetail.orderProducts ?? []).map((line) => [line.id, line]))
    : {};

function editLine(line: OrderProduct | undefined, data: LineFields = {}): OrderProduct {
  const edited = { ...line, ...data, edited: true } as OrderProduct;
  if (data.quantity !== undefined && edited.product)
    edited.totalPrice = lineTotal(unitPrice(edited.product) || 0, decimal(data.quantity) || 0);
  return edited;
}

/** Returns the lines without those in `ids`; if one is a set, its dishes are left out, too. */
export const withoutLines = (lines: OrderLines, ids: readonly string[]): OrderLines =>
  Object.fromEntries(
    Object.entries(lines).filter(
      ([key, { parentId }]) => !ids.includes(key) && !(parentId && ids.includes(`${parentId}`)),
    ),
  );

const pricedAs = (lines: readonly OrderProduct[]) =>
  JSON.stringify(lines.map(({ productId, quantity }) => [productId, quantity]));

/**
 * Applies the session's changes to the order as it is now: lines that colleagues have added are shown and priced. Only
 * the lines that were changed here stay as they are.
 */
function withNewestLines(
  session: EditOrderSession | null,
  { orderDetail, cancelledLineIds }: Pick<OrderEditState, 'orderDetail' | 'cancelledLineIds'>,
): EditOrderSession | null {
  if (!session?.orderProducts || String(session.id) !== String(orderDetail?.id)) return session;
  const orderProducts = {
    ...withoutLines(linesOfOrder({ editOrderSession: session, orderDetail }), cancelledLineIds),
    ...Object.fromEntries(Object.entries(session.orderProducts).filter(([, { edited }]) => edited)),
  };
  const [before, now] = [Object.values(session.orderProducts), Object.values(orderProducts)];
  if (before.length === now.length && before.every((line, i) => line === now[i])) return session;
  const isPricedAnew = pricedAs(before) !== pricedAs(now);
  return { ...session, orderProducts, ...(isPricedAnew && { updatedOrderProductsAt: Date.now() }) };
}

function deleteLine(lines: OrderLines, id: Id, reason: string | null): OrderLines {
  // The server doesn't know a new line; a saved one stays, so that the save can cancel it there.
  if (typeof id === 'string' && id.includes('New'))
    return Object.fromEntries(Object.entries(lines).filter(([key, line]) => key !== id && line.id !== id));
  const line = lines[id];
  return line ? { ...lines, [id]: { ...line, edited: true, reasonCancel: reason } } : lines;
}

function applyEdit(held: Held, edit: OrderEdit): EditOrderSession {
  const session = held.editOrderSession;
  const now = Date.now();
  if (edit.type === ORDER_EDIT_TYPE.info) {
    const { id, ...fields } = edit.data;
    return withId({ ...(session ?? freshSession()), ...fields }, id);
  }
  if (edit.type === ORDER_EDIT_TYPE.editOrderProducts)
    return { ...session, orderProducts: edit.orderProducts, updatedOrderProductsAt: now };

  const isLineEdit = edit.type === ORDER_EDIT_TYPE.editOrderProduct || edit.type === ORDER_EDIT_TYPE.deleteOrderProduct;
  if (isLineEdit && isGiven(edit.id)) {
    const lines = session?.orderProducts ?? linesOfOrder(held);
    const orderProducts =
      edit.type === ORDER_EDIT_TYPE.editOrderProduct
        ? { ...lines, [edit.id]: editLine(lines[edit.id] ?? linesOfOrder(held)[edit.id], edit.data) }
        : deleteLine(lines, edit.id, edit.data ?? null);
    return withId({ ...(session ?? freshSession()), orderProducts, updatedOrderProductsAt: now }, edit.orderId);
  }

  const { type, data, id, ...fields } = edit;
  return { ...withId({ ...session }, id), ...fields, ...(typeof data === 'object' && data) };
}

export const useOrderEditStore = create<OrderEditState>()((set, get) => ({
  orderDetail: null,
  editOrderSession: null,
  cancelledLineIds: [],
  onSaveNoteCallbacks: new Map(),
  createEditOrderSession: ({ id }) => set({ editOrderSession: { id, ...freshSession() } }),
  updateEditOrderSession: (edit) =>
    set((state) => ({ editOrderSession: withNewestLines(applyEdit(state, edit), state) })),
  setOrderDetail: (orderDetail) =>
    set(({ editOrderSession, cancelledLineIds }) => ({
      orderDetail,
      editOrderSession: withNewestLines(editOrderSession, { orderDetail, cancelledLineIds }),
    })),
  resetEditOrderSession: () => set({ editOrderSession: null }),
  dropCancelledLine: (id) =>
    set(({ cancelledLineIds, editOrderSession: session }) => ({
      cancelledLineIds: [...cancelledLineIds, String(id)],
      editOrderSession: session?.orderProducts
        ? { ...session, orderProducts: withoutLines(session.orderProducts, [String(id)]) }
        : session,
    })),
  setOnSaveNoteCallback: (key, callback) =>
    set(({ onSaveNoteCallbacks }) => ({
      onSaveNoteCallbacks: new Map(onSaveNoteCallbacks).set(String(key), callback),
    })),
  getOnSaveNoteCallback: (key) => get().onSaveNoteCallbacks.get(String(key)) ?? null,
}));

goneWithPerson(() => useOrderEditStore.setState(useOrderEditStore.getInitialState()));
