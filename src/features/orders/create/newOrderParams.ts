/*
 * Turns the text parameters of a route into the starting fields of a new order. Numbers, dates and
 * records each go through their own reader, which gives undefined for a missing value. Some fields
 * then fall back on others: a scanned code can supply the customer and the restaurant, and a
 * single table can supply the list of tables.
 */
import type { CreateOrderState } from '@/stores/useCreateOrderStore';
import type { OrderTypeId } from '@/utils/orders/orderConstants';
import { fromRouteParam } from '@/utils/routeParams';
import type { Customer } from '@/utils/transform/transformCustomer';
import type { PickedRestaurant } from '@/utils/transform/transformRestaurant';
import type { PickedTable } from '@/utils/transform/transformTable';
import { WALK_IN_NAME } from '@/utils/transform/transformCustomer';

/** Records are written by `toRouteParam`, times as milliseconds since the epoch. */
export type NewOrderParams = Partial<
  Record<
    | 'orderType'
    | 'customer'
    | 'restaurant'
    | 'tables'
    | 'table'
    | 'shippingAddress'
    | 'addressId'
    | 'addressName'
    | 'latitude'
    | 'longitude'
    | 'provinceId'
    | 'deliveryDate'
    | 'reservationDate'
    | 'orderProducts'
    | 'qrCodeData',
    string
  >
>;

/**
 * Empty text is caught first, because `Number('')` would be 0. Text such as "abc" gives undefined
 * as well, while "0" stays 0.
 */
const numberOf = (text: string | undefined): number | undefined => {
  const number = text ? Number(text) : NaN;
  return Number.isFinite(number) ? number : undefined;
};

/**
 * Keeps "no date" apart from "not given": "0" gives null, and missing or unreadable text gives
 * undefined.
 */
const dateOf = (text: string | undefined): Date | null | undefined => {
  const time = numberOf(text);
  return time === undefined ? undefined : time ? new Date(time) : null;
};

/** Returns what a new order starts with. Fields that the parameters don't give are left out. */
export function readNewOrder(
  params: NewOrderParams,
  restaurants: readonly PickedRestaurant[],
): Partial<CreateOrderState> {
  const code = fromRouteParam<NonNullable<CreateOrderState['qrCodeData']>>(params.qrCodeData);
  const table = fromRouteParam<PickedTable>(params.table);
  const fields: Partial<CreateOrderState> = {
    orderType: numberOf(params.orderType) as OrderTypeId | undefined,
    customer: fromRouteParam<Customer>(params.customer) ?? (code && { id: null, name: WALK_IN_NAME }),
    shippingAddress: params.shippingAddress,
    addressId: numberOf(params.addressId),
    addressName: params.addressName,
    latitude: numberOf(params.latitude),
    longitude: numberOf(params.longitude),
    provinceId: numberOf(params.provinceId),
    // The restaurant of a scanned table takes precedence.
    restaurant:
      (code && restaurants.find(({ id }) => String(id) === String(code.restaurantId))) ??
      fromRouteParam<PickedRestaurant>(params.restaurant),
    tables: fromRouteParam<PickedTable[]>(params.tables) ?? (table && [table]),
    deliveryDate: dateOf(params.deliveryDate),
    reservationDate: dateOf(params.reservationDate),
    orderProducts: fromRouteParam<CreateOrderState['orderProducts']>(params.orderProducts),
    qrCodeData: code,
  };
  // Drops undefined but keeps null, so a `deliveryDate` of "0" stays in the result as null.
  // Merging the result into existing state therefore can't overwrite a field with undefined.
  return Object.fromEntries(Object.entries(fields).filter(([, value]) => value !== undefined));
}
