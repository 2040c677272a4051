import { useCreateOrderStore } from '@/stores/useCreateOrderStore';
import { useOrderEditStore } from '@/stores/useOrderEditStore';
import { callSafely } from '@/utils/callSafely';
import { ORDER_EDIT_TYPE } from '@/utils/orders/orderConstants';
import type { OrderProduct } from '@/utils/transform/transformOrderProduct';

/** Whose note it is: a dish line's, an open order's or the new order's. */
export type NoteTarget = {
  orderId?: string;
  /** Of the dish line; the order's own note has none. */
  id?: string;
  isOrderNote?: boolean;
  isNewOrder?: boolean;
  /** The opener has left a function for the line in the store. */
  hasOnSaveNote?: boolean;
  orderProduct?: OrderProduct;
};

/** Ids travel as text; those of saved orders and lines are numbers. */
const toId = (text: string) => (/^[1-9]\d*$/.test(text) ? Number(text) : text);

/** Hands the note to whoever keeps it until the order is sent. */
export function saveNote(
  { orderId, id, isOrderNote, isNewOrder, hasOnSaveNote, orderProduct }: NoteTarget,
  note: string,
): void {
  const { getOnSaveNoteCallback, updateEditOrderSession } = useOrderEditStore.getState();
  if (isOrderNote) {
    if (isNewOrder) return useCreateOrderStore.getState().setNote(note);
    return updateEditOrderSession({
      type: ORDER_EDIT_TYPE.info,
      data: { ...(orderId && { id: toId(orderId) }), note },
    });
  }
  if (!id) return;
  const save = hasOnSaveNote && orderProduct && getOnSaveNoteCallback(id);
  if (save) return callSafely(() => save({ ...orderProduct, note }));
  updateEditOrderSession({
    type: ORDER_EDIT_TYPE.editOrderProduct,
    id: toId(id),
    data: { note },
    ...(orderId && { orderId: toId(orderId) }),
  });
}
