import type { TableDetail } from '@/services/apis/tableApi';
import type { ProfileRestaurant } from '@/services/apis/userProfile';
import { TABLE_STATUS } from '@/utils/orders/orderConstants';

type TableStep =
  | { kind: 'newOrder'; restaurant: ProfileRestaurant }
  | { kind: 'openOrder'; orderId: number }
  /** The person doesn't work in the table's restaurant. */
  | { kind: 'foreign' }
  | { kind: 'unavailable' };

/** What to open for a scanned table, depending on its current state at the service. */
export function tableStep(
  { status, current_order }: TableDetail,
  restaurantId: number,
  restaurants: readonly ProfileRestaurant[] | null,
): TableStep {
  if (status === TABLE_STATUS.available) {
    const restaurant = restaurants?.find(({ id }) => Number(id) === restaurantId);
    return restaurant ? { kind: 'newOrder', restaurant } : { kind: 'foreign' };
  }
  if (status === TABLE_STATUS.beingServed && current_order?.id) return { kind: 'openOrder', orderId: current_order.id };
  return { kind: 'unavailable' };
}
