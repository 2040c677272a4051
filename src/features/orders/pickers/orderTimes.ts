import { ORDER_TYPE } from '@/utils/orders/orderConstants';

const MINUTE = 60_000;
const LEAD_MINUTES = 30;
const STEP_MINUTES = 5;

/** Half an hour from now, which the kitchen needs. The order's current time stays possible even if it is earlier. */
export function earliestOrderTime(now: Date, current?: Date): Date {
  const soonest = new Date(now.getTime() + LEAD_MINUTES * MINUTE);
  const odd = soonest.getMinutes() % STEP_MINUTES;
  if (odd) soonest.setMinutes(soonest.getMinutes() - odd + STEP_MINUTES);
  return current && current < soonest ? current : soonest;
}

const TITLES: Record<number, string> = {
  [ORDER_TYPE.reservation]: 'đặt',
  [ORDER_TYPE.delivery]: 'giao',
  [ORDER_TYPE.takeaway]: 'đến lấy',
};

export const orderTimeTitle = (orderType?: number): string =>
  `Thời gian ${(orderType !== undefined && TITLES[orderType]) || ''}`.trim();
