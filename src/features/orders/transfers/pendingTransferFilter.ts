import type { ProfileRestaurant } from '@/services/apis/userProfile';
import type { OrderPayment } from '@/utils/orders/paymentRecords';
import { recordedTransferAmount } from '../payment/paymentRules';
import { type ReportDateRange, resolveDateRange } from '../report-filter/reportDates';
import { dateValueOf, type ReportFilterSection, type ReportFilterValue } from '../report-filter/reportFilter';

const ALL = 'all';

export const transferFilterSections = (restaurants: readonly ProfileRestaurant[]): ReportFilterSection[] => [
  {
    key: 'restaurant',
    type: 'single',
    label: 'Nhà hàng',
    defaultValue: ALL,
    options: [
      { value: ALL, label: 'Tất cả' },
      ...restaurants.map(({ id, name }) => ({ value: String(id), label: name })),
    ],
  },
  { key: 'date', type: 'date', label: 'Ngày thu' },
];

/** Turns a filter into parameters for the service. Without `restaurant`, it sends the transfers of all restaurants. */
export function transferRequest(filter: ReportFilterValue): { restaurant?: string; dates: ReportDateRange } {
  const { restaurant } = filter;
  return {
    restaurant: typeof restaurant === 'string' && restaurant !== ALL ? restaurant : undefined,
    dates: resolveDateRange(dateValueOf(filter, 'date')),
  };
}

/** Returns the transfers of the person's own restaurants: the service also sends those of others. */
export function ownTransfers(items: readonly OrderPayment[] = [], restaurants: readonly ProfileRestaurant[]) {
  const own = new Set(restaurants.map(({ id }) => String(id)));
  return items.filter(({ restaurant_id }) => own.has(String(restaurant_id)));
}

export const sumOfTransfers = (items: readonly OrderPayment[]): number =>
  items.reduce((sum, item) => sum + recordedTransferAmount(item), 0);
