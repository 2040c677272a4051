/*
 * Leaves something of one person in a store, runs `forgetPerson` and expects the store's initial
 * state again. The reset has to come from functions registered with `goneWithPerson`.
 */
import type { StoreApi } from 'zustand';
import { forgetPerson } from './sessionData';
import { useCreateOrderStore } from './useCreateOrderStore';
import { useOrderEditStore } from './useOrderEditStore';
import { useOrderNavigationStore } from './useOrderNavigationStore';
import { useOrderPendingStore } from './useOrderPendingStore';
import { useProcessSelectionStore } from './useProcessSelectionStore';
import { useRosterDayStore } from './useRosterDayStore';
import { useShiftStore } from './useShiftStore';

test.each<[string, StoreApi<any>, object]>([
  ['chosen customer', useOrderPendingStore, { pendingCustomer: { id: 9 } }],
  ['shift', useShiftStore, { currentShift: { checkInStatus: 'checkedIn' } }],
  ['new order', useCreateOrderStore, { note: 'Chị Lan' }],
  ['changes of an order', useOrderEditStore, { cancelledLineIds: [5] }],
  ['open picker', useOrderNavigationStore, { restaurantPickerCallback: () => {} }],
  ['selected dishes', useProcessSelectionStore, { listPickIds: { 1: true } }],
  ['drafts of the roster', useRosterDayStore, { drafts: { 'loc:1|2026-03-05': { a: {} } } }],
])('the next person on the phone doesn’t find the %s of the last one', async (_, store, left) => {
  store.setState(left);
  // Without this, a row that equals the initial state would pass although nothing was reset.
  expect(store.getState()).not.toEqual(store.getInitialState());
  // This resolves even if one of the deletions fails; such a failure only shows as state that is
  // left over.
  await forgetPerson();
  expect(store.getState()).toEqual(store.getInitialState());
});
