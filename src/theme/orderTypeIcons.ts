import { ORDER_TYPE, type OrderTypeId } from '@/utils/orders/orderConstants';
import { IMAGES } from './images';

/** The picture of each order type. Kept apart from the titles, so that plain rules don't load pictures. */
export const ORDER_TYPE_ICON: Readonly<Record<OrderTypeId, number>> = {
  [ORDER_TYPE.takeaway]: IMAGES.IC_ORDER_TYPE_TAKEAWAY,
  [ORDER_TYPE.delivery]: IMAGES.IC_ORDER_TYPE_SHIPPING,
  [ORDER_TYPE.reservation]: IMAGES.IC_ORDER_TYPE_RESERVATION,
  [ORDER_TYPE.now]: IMAGES.IC_ORDER_TYPE_NOW,
};
