/*
 * Holds the draft of an order while it is being put together, and the list of rows that its form
 * shows. The fields and their empty values come from one object, which gives the state its type,
 * its first values and the values after a reset. Plain setters replace one field. The order type
 * also picks the rows, and each change to the dish lines also stamps a time, so both pairs must be
 * set together. The dish lines are never changed in place, so a new object means new content.
 */
import { ORDER_TYPE, type OrderInfoItemType, type OrderTypeId } from '@/utils/orders/orderConstants';
import type { TableQrData } from '@/utils/orders/tableQrData';
import type { Customer, OrderProduct, PickedRestaurant, PickedTable } from '@/utils/transform/orderTransforms';
import { create } from 'zustand';
import { goneWithPerson } from './sessionData';

/** The rows of the order information form, by order type. */
const INFO_ROWS: Record<OrderTypeId, OrderInfoItemType[]> = {
  [ORDER_TYPE.now]: ['orderType', 'customer', 'restaurant', 'table', 'numbOfGuest', 'note'],
  [ORDER_TYPE.reservation]: ['orderType', 'customer', 'restaurant', 'table', 'reservationDate', 'numbOfGuest', 'note'],
  [ORDER_TYPE.takeaway]: ['orderType', 'customer', 'restaurant', 'deliveryDate', 'note'],
  [ORDER_TYPE.delivery]: ['orderType', 'customer', 'restaurant', 'deliveryDate', 'shippingInfo', 'note'],
};

/**
 * Both the first state and what `reset` puts back, so a field added here is cleared as well. Don't
 * write into its objects or into the rows: the same empty `orderProducts` is used again after
 * every reset.
 */
const emptyDraft = {
  orderInfoList: INFO_ROWS[ORDER_TYPE.now],
  orderType: ORDER_TYPE.now as OrderTypeId,
  customer: null as Customer | null,
  shippingAddress: null as string | null,
  restaurant: null as PickedRestaurant | null,
  tables: null as PickedTable[] | null,
  numbOfGuest: null as number | null,
  reservationDate: null as Date | null,
  deliveryDate: null as Date | null,
  note: null as string | null,
  /** By line id. */
  orderProducts: {} as Record<string, OrderProduct>,
  /** When the dish lines last changed, in milliseconds. */
  updateOrderProductsAt: null as number | null,
  isGift: false,
  addressName: null as string | null,
  addressId: null as number | null,
  latitude: null as number | null,
  longitude: null as number | null,
  provinceId: null as number | null,
  /** Only for an order that began with the scanned code of its table. */
  qrCodeData: null as TableQrData | null,
};

/**
 * Taken from the values above, which is why they need their casts: with a bare `null`, a setter
 * would accept nothing but null.
 */
export type CreateOrderState = typeof emptyDraft;
type Setter<Field extends keyof CreateOrderState> = (value: CreateOrderState[Field]) => void;

type Actions = {
  /** Also rebuilds the form's rows; what was chosen before stays. */
  setOrderType: Setter<'orderType'>;
  /**
   * Replaces the rows without touching the order type; the next `setOrderType` overwrites them.
   */
  setOrderInfoList: Setter<'orderInfoList'>;
  setCustomer: Setter<'customer'>;
  setShippingAddress: Setter<'shippingAddress'>;
  setRestaurant: Setter<'restaurant'>;
  setTables: Setter<'tables'>;
  setNumbOfGuest: Setter<'numbOfGuest'>;
  setReservationDate: Setter<'reservationDate'>;
  setDeliveryDate: Setter<'deliveryDate'>;
  setNote: Setter<'note'>;
  setAddressName: Setter<'addressName'>;
  setAddressId: Setter<'addressId'>;
  setLatitude: Setter<'latitude'>;
  setLongitude: Setter<'longitude'>;
  setProvinceId: Setter<'provinceId'>;
  setQRCodeData: Setter<'qrCodeData'>;
  /** Replaces all lines; null or undefined changes nothing. */
  setOrderProducts: (orderProducts?: CreateOrderState['orderProducts'] | null) => void;
  /**
   * Merges the fields into the line, or starts a line if the id is new. The numeric id 5 and the
   * text '5' mean the same line, because object keys are texts.
   */
  editOrderProduct: (id: number | string, fields: Partial<OrderProduct>) => void;
  deleteOrderProduct: (id: number | string) => void;
  reset: () => void;
};

export const useCreateOrderStore = create<CreateOrderState & Actions>()((set) => ({
  ...emptyDraft,
  // A type that has no rows in the table leaves just the row for choosing a type, so the form can
  // still be put right.
  setOrderType: (orderType) => set({ orderType, orderInfoList: INFO_ROWS[orderType] ?? ['orderType'] }),
  setOrderInfoList: (orderInfoList) => set({ orderInfoList }),
  setCustomer: (customer) => set({ customer }),
  setShippingAddress: (shippingAddress) => set({ shippingAddress }),
  setRestaurant: (restaurant) => set({ restaurant }),
  setTables: (tables) => set({ tables }),
  setNumbOfGuest: (numbOfGuest) => set({ numbOfGuest }),
  setReservationDate: (reservationDate) => set({ reservationDate }),
  setDeliveryDate: (deliveryDate) => set({ deliveryDate }),
  setNote: (note) => set({ note }),
  setAddressName: (addressName) => set({ addressName }),
  setAddressId: (addressId) => set({ addressId }),
  setLatitude: (latitude) => set({ latitude }),
  setLongitude: (longitude) => set({ longitude }),
  setProvinceId: (provinceId) => set({ provinceId }),
  setQRCodeData: (qrCodeData) => set({ qrCodeData }),
  setOrderProducts: (orderProducts) => {
    // An empty object passes this check: it removes all lines and updates the time.
    if (orderProducts) set({ orderProducts, updateOrderProductsAt: Date.now() });
  },
  editOrderProduct: (id, fields) =>
    set(({ orderProducts }) => ({
      orderProducts: { ...orderProducts, [id]: { ...orderProducts[id], ...fields } as OrderProduct },
      updateOrderProductsAt: Date.now(),
    })),
  // Copies all lines but the one with this id. An unknown id leaves the same lines, but the time
  // is updated all the same.
  deleteOrderProduct: (id) =>
    set(({ orderProducts: { [id]: _deleted, ...orderProducts } }) => ({
      orderProducts,
      updateOrderProductsAt: Date.now(),
    })),
  // `set` merges, so the actions stay although the empty draft doesn't contain them.
  reset: () => set(emptyDraft),
}));

goneWithPerson(() => useCreateOrderStore.setState(useCreateOrderStore.getInitialState()));
