/*
 * Keeps four independent slots for choices on their way between screens, where null means that
 * nothing waits. A setter overwrites its slot, so a second pick made before the first is read
 * replaces it. Reading doesn't empty a slot: the reader has to call the matching clear.
 */
import type { Customer, PickedRestaurant, PickedTable } from '@/utils/transform/orderTransforms';
import { create } from 'zustand';
import { goneWithPerson } from './sessionData';

export type PendingShippingAddress = {
  shippingAddress: string;
  latitude: number | null;
  longitude: number | null;
  provinceId?: number | null;
  addressName?: string | null;
  /** Only for an address saved with the customer. */
  addressId?: number;
};

/**
 * Initial state, source of the state's type and argument of `clearAllPending` in one, so a field
 * added here is cleared there too. Without the casts each field's type would be just null.
 */
const nothing = {
  pendingCustomer: null as Customer | null,
  pendingRestaurant: null as PickedRestaurant | null,
  pendingTables: null as PickedTable[] | null,
  pendingShippingAddress: null as PendingShippingAddress | null,
};

/** What was chosen on a picker screen, until the screen that opened it has read and cleared it. */
export type OrderPendingState = typeof nothing;
/**
 * Accepts null as well, as the field does: `setPendingTables(null)` equals `clearPendingTables()`.
 */
type Setter<Field extends keyof OrderPendingState> = (value: OrderPendingState[Field]) => void;

type Actions = {
  setPendingCustomer: Setter<'pendingCustomer'>;
  clearPendingCustomer: () => void;
  setPendingRestaurant: Setter<'pendingRestaurant'>;
  clearPendingRestaurant: () => void;
  setPendingTables: Setter<'pendingTables'>;
  clearPendingTables: () => void;
  setPendingShippingAddress: Setter<'pendingShippingAddress'>;
  clearPendingShippingAddress: () => void;
  clearAllPending: () => void;
};

export const useOrderPendingStore = create<OrderPendingState & Actions>()((set) => ({
  ...nothing,
  setPendingCustomer: (pendingCustomer) => set({ pendingCustomer }),
  clearPendingCustomer: () => set({ pendingCustomer: null }),
  setPendingRestaurant: (pendingRestaurant) => set({ pendingRestaurant }),
  clearPendingRestaurant: () => set({ pendingRestaurant: null }),
  setPendingTables: (pendingTables) => set({ pendingTables }),
  clearPendingTables: () => set({ pendingTables: null }),
  setPendingShippingAddress: (pendingShippingAddress) => set({ pendingShippingAddress }),
  clearPendingShippingAddress: () => set({ pendingShippingAddress: null }),
  // `set` merges, so the actions, which `nothing` lacks, stay in the store.
  clearAllPending: () => set(nothing),
}));

goneWithPerson(() => useOrderPendingStore.setState(useOrderPendingStore.getInitialState()));
