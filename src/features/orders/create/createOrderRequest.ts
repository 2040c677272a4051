/*
 * Checks whether a new order is complete and turns it into the request for the service.
 * `checkNewOrder` has to come first: the builder relies on the restaurant, guests and times that
 * it demands. The order type decides in both which fields count, and the dishes are converted by a
 * function that also serves for asking their price.
 */
import dayjs from 'dayjs';
import type { CartLine, CreateOrderRequest } from '@/services/apis/orderApi';
import type { CreateOrderState } from '@/stores/useCreateOrderStore';
import type { OrderLines } from '@/stores/useOrderEditStore';
import { ORDER_TYPE, type OrderTypeId } from '@/utils/orders/orderConstants';
import type { TableQrData } from '@/utils/orders/tableQrData';
import { isObjectEmpty } from '@/utils/validators';
import { toCartLine } from '../lines/dishChoice';

const { now, reservation, takeaway, delivery } = ORDER_TYPE;

const isOneOf = (type: OrderTypeId, ...types: OrderTypeId[]) => types.includes(type);

/** Why the order can't be sent yet; null if it can. */
export function checkNewOrder(order: CreateOrderState): string | null {
  // Returns the message for the first thing that is missing, so the order of the checks is the
  // order in which the user is asked.
  const { orderType: type, shippingAddress, addressName, addressId, latitude, longitude, provinceId } = order;
  if (!order.restaurant) return 'Vui lòng chọn nhà hàng!';
  if (type === now && !order.tables?.length) return 'Vui lòng chọn bàn!';
  // 0 guests count as missing too.
  if (isOneOf(type, now, reservation) && !order.numbOfGuest) return 'Vui lòng nhập Số lượng khách!';
  if (type === reservation && !order.reservationDate) return 'Vui lòng chọn thời gian đặt!';
  if (isOneOf(type, takeaway, delivery) && !order.deliveryDate)
    return `Vui lòng chọn thời gian ${type === takeaway ? 'đến lấy' : 'giao hàng'}!`;
  if (type === delivery) {
    if (order.customer?.id == null) return 'Vui lòng chọn khách hàng!';
    const place = [addressName, addressId, latitude, longitude, provinceId];
    // A written address is enough by itself. Without one, all five parts must be present;
    // comparing with null lets a coordinate of 0 pass.
    if (!shippingAddress && place.some((each) => each == null)) return 'Vui lòng chọn địa chỉ giao hàng!';
  }
  // Orders at a table and reservations may have no dishes yet.
  if (isOneOf(type, takeaway, delivery) && isObjectEmpty(order.orderProducts)) return 'Vui lòng chọn món ăn!';
  return null;
}

/** The dishes in the service's format, to order them or to ask for their price. */
export const cartLines = (lines: OrderLines): CartLine[] => Object.values(lines).map(toCartLine);

const CODE_END = 'abcdefghijklmnopqrstuvwxyz0123456789';
/**
 * `Math.random()` stays below 1, so the index runs from 0 to 35 and fits the 36 characters.
 */
const randomEnd = () => Array.from({ length: 4 }, () => CODE_END[Math.floor(Math.random() * CODE_END.length)]).join('');

/** The table's code as it was scanned, or its content encoded in the same way. */
const tableCode = ({ originalQRData, rawData }: TableQrData): string =>
  originalQRData ?? btoa(String.fromCharCode(...new TextEncoder().encode(rawData))) + randomEnd();

/**
 * Formats in the phone's local time. For null, dayjs would give the text "Invalid Date", so the
 * time must have been checked before.
 */
const dayAndTime = (value: Date | null) => ({
  date: dayjs(value).format('YYYY-MM-DD'),
  time: dayjs(value).format('HH:mm:ss'),
});

/** Expects an order that has passed `checkNewOrder`. */
export function buildCreateOrderRequest(order: CreateOrderState): CreateOrderRequest {
  // Spreading false or null adds no keys. Values left over from another order type, such as tables
  // chosen before a switch to takeaway, thus stay out of the request.
  const { orderType: type, qrCodeData } = order;
  return {
    type,
    restaurant_id: order.restaurant!.id,
    product: cartLines(order.orderProducts),
    ...(qrCodeData && { qr_code_data: tableCode(qrCodeData) }),
    ...(isOneOf(type, now, reservation) && {
      table: (order.tables ?? []).map(({ id }) => id),
      slot: order.numbOfGuest!,
    }),
    ...(type === reservation && dayAndTime(order.reservationDate)),
    ...(isOneOf(type, takeaway, delivery) && dayAndTime(order.deliveryDate)),
    ...(type === delivery && {
      address_id: order.addressId,
      address_name: order.addressName,
      latitude: order.latitude,
      longitude: order.longitude,
      province_id: order.provinceId,
      address: order.shippingAddress,
    }),
    is_gift: order.isGift ? 1 : 0,
    customer_id: order.customer?.id ?? null,
    note: order.note || null,
  };
}
