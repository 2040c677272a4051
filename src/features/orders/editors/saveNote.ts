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
  /** The store has a function that saves the notes of this line. */
  hasOnSaveNote?: boolean;
  orderProduct?: OrderProduct;
};

/** Route parameters are texts, but the ids of saved orders and lines are numbers. */
const toId = (text: string) => (/^[1-9]\d*$/.test(text) ? Number(text) : text);

/** Stores the note where the order's unsaved changes are kept, or passes it to the line's own function. */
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
