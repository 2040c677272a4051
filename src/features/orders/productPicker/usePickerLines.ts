/*
 * Gives each picker a private store of order lines, filled from the new order or from the one
 * being edited, and returns the result to the same owner at the end. Picks and edits go through
 * the reducer and touch only the private store. Cancellations are the one change let in from
 * outside while it is open: a subscription to the edit store passes them to `drop`.
 */
import { useEffect, useState } from 'react';
import { createStore } from 'zustand';
import { useCreateOrderStore } from '@/stores/useCreateOrderStore';
import { type OrderLines, useOrderEditStore, withoutLines } from '@/stores/useOrderEditStore';
import { ORDER_EDIT_TYPE } from '@/utils/orders/orderConstants';
import type { OrderProduct } from '@/utils/transform/transformOrderProduct';
import { areSameLines } from './pickerLines';
import {
  addOrderProduct,
  createInitialState,
  deleteOrderProduct,
  editOrderProduct,
  type PickerAction,
  pickerReducer,
  setOrderProducts,
} from './pickerReducer';

/** Where the lines come from, and where they go when the picker closes. */
type Owner = { read: () => OrderLines; write: (lines: OrderLines) => void };

const newOrder: Owner = {
  read: () => useCreateOrderStore.getState().orderProducts,
  write: (lines) => useCreateOrderStore.getState().setOrderProducts(lines),
};

/**
 * Fixes the order's id and lines at the moment of opening, so `write` still knows its order if the
 * session changes later.
 */
function openOrder(): Owner {
  const { orderDetail, editOrderSession, cancelledLineIds } = useOrderEditStore.getState();
  const orderId = editOrderSession?.id ?? orderDetail?.id;
  const edited = editOrderSession?.orderProducts ?? {};
  const lines = Object.keys(edited).length
    ? edited
    : Object.fromEntries((orderDetail?.orderProducts ?? []).map((line) => [line.id, line]));
  return {
    read: () => withoutLines(lines, cancelledLineIds),
    write: (orderProducts) => {
      const {
        editOrderSession: session,
        createEditOrderSession,
        updateEditOrderSession,
      } = useOrderEditStore.getState();
      // Another order may have been opened over the picker.
      if (orderId !== undefined && String(session?.id) !== String(orderId)) createEditOrderSession({ id: orderId });
      updateEditOrderSession({ type: ORDER_EDIT_TYPE.editOrderProducts, orderProducts });
    },
  };
}

function createPickerLines(owner: Owner) {
  // What `handBack` compares with. `drop` shortens it along with the copy, so a cancellation alone
  // never causes a write.
  let initial = owner.read();
  const store = createStore(() => createInitialState(initial));
  // `true` replaces the state with the reducer's result instead of merging the two.
  const dispatch = (action: PickerAction) => store.setState((state) => pickerReducer(state, action), true);
  const lines = () => store.getState().orderProductMap;
  return {
    store,
    lines,
    add: (line: OrderProduct) => addOrderProduct(dispatch, line),
    edit: (id: OrderProduct['id'], data: Partial<OrderProduct>) => editOrderProduct(dispatch, String(id), data),
    remove: (id: OrderProduct['id']) => deleteOrderProduct(dispatch, String(id)),
    /** Removes cancelled lines, which would otherwise come back when the picker closes. */
    drop(ids: readonly string[]) {
      initial = withoutLines(initial, ids);
      setOrderProducts(dispatch, withoutLines(lines(), ids));
    },
    handBack() {
      const final = lines();
      if (!areSameLines(initial, final)) owner.write(final);
    },
  };
}

export type PickerLines = ReturnType<typeof createPickerLines>;

/**
 * Lets the picker work on a copy of the order's lines. Once it has closed, the copy is written back if it has changed.
 */
export function usePickerLines(isNewOrder: boolean): PickerLines {
  const [picker] = useState(() => createPickerLines(isNewOrder ? newOrder : openOrder()));
  useEffect(
    () =>
      useOrderEditStore.subscribe(({ cancelledLineIds }, before) => {
        // The store reports each change of any field; comparing the references picks out those
        // that replaced the list of cancelled ids.
        if (cancelledLineIds !== before.cancelledLineIds) picker.drop(cancelledLineIds);
      }),
    [picker],
  );
  // The timer lets the unmount finish before other stores are written to.
  useEffect(() => () => void setTimeout(picker.handBack, 0), [picker]);
  return picker;
}
