/*
 * Holds the rules of the account menu as functions without React, so they can be tested alone.
 * Visibility and the count of transfers share one filter for restaurants that reconcile, which
 * keeps the row and its badge in agreement.
 */
import dayjs from 'dayjs';
import { reconciliationEnabled } from '@/features/orders/payment/paymentRules';
import type { ProfileRestaurant } from '@/services/apis/userProfile';
import { ADMIN_PERMISSIONS, KPI_PERMISSIONS, ORDER_PERMISSIONS, PAYMENT_PERMISSIONS } from '@/utils/permissions';

export type ReportKey =
  'my-reports' | 'work-report' | 'kpi' | 'report-approval' | 'overview-report' | 'handover-info' | 'pending-transfers';

type Person = {
  permissions: readonly string[] | null;
  restaurants: readonly ProfileRestaurant[] | null;
  inKitchen: boolean;
};

/**
 * A null list counts as empty, so a person without restaurants gets neither the transfer row nor a
 * count.
 */
const reconciling = (restaurants: Person['restaurants']) =>
  (restaurants ?? []).filter(({ configuration }) => reconciliationEnabled(configuration));

/** The report pages that a person may open, in their order. */
export function visibleReports({ permissions, restaurants, inKitchen }: Person): ReportKey[] {
  // The whole code must match, not its beginning. With null permissions nothing is held, and
  // outside the kitchen only work-report remains.
  const holds = (code: string) => !!permissions?.includes(code);
  const handlesCash = holds(ORDER_PERMISSIONS.COLLECT_MONEY_STAFF) || holds(PAYMENT_PERMISSIONS.CASH_HANDOVER);
  const shown: Record<ReportKey, boolean> = {
    'my-reports': handlesCash,
    'work-report': !inKitchen,
    kpi: holds(KPI_PERMISSIONS.VIEW_KPI),
    'report-approval': holds(ORDER_PERMISSIONS.ADVANCED_ORDER),
    'overview-report': holds(ADMIN_PERMISSIONS.SYSTEM),
    'handover-info': handlesCash,
    'pending-transfers': holds(PAYMENT_PERMISSIONS.VERIFY_TRANSFER) && reconciling(restaurants).length > 0,
  };
  // Object.keys returns these names in the order written above, so moving an entry there moves its
  // row in the menu.
  return (Object.keys(shown) as ReportKey[]).filter((key) => shown[key]);
}

/** Counts the transfers that wait to be verified in the person's own restaurants. */
export function countPendingTransfers(
  items: readonly { restaurant_id?: number | string | null }[] | undefined,
  restaurants: Person['restaurants'],
): number {
  // Ids arrive as numbers or strings, so both sides are compared as strings: 2 and '2' are the
  // same restaurant.
  const own = new Set(reconciling(restaurants).map(({ id }) => String(id)));
  return (items ?? []).filter(({ restaurant_id }) => own.has(String(restaurant_id))).length;
}

/**
 * The time is formatted in the device's time zone, and a null or undefined date gives the fixed
 * text instead.
 */
export const menuUpdateText = (lastUpdate: Date | null | undefined): string =>
  lastUpdate ? dayjs(lastUpdate).format('HH:mm DD/MM/YYYY') : 'Chưa cập nhật';
