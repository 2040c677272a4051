/*
 * Draws the card of report rows from the auth store's permissions and restaurants. visibleReports
 * turns these and the kitchen flag into an ordered list of keys, and each key selects a row's
 * look, texts and route from a static table. The same list tells the pending transfers query
 * whether its row is shown, and the count from that query becomes the row's badge.
 */
import { router, type Href } from 'expo-router';
import { usePendingTransfersQuery } from '@/features/orders/data/usePaymentQueries';
import { useAuthStore } from '@/stores/useAuthStore';
import { R } from '@/theme/R';
import { countPendingTransfers, visibleReports, type ReportKey } from './accountRules';
import { orange, teal, type MenuLook } from './menuLooks';
import { MenuRow } from './MenuRow';
import { Section } from './Section';

const { images } = R;

type Report = MenuLook & { label: string; sub: string; route: Href };
/**
 * The Record type makes the compiler ask for an entry per ReportKey, so a key added to the rules
 * does not build until it has a row here. The order on screen comes from visibleReports, not from
 * this table.
 */
const reports: Record<ReportKey, Report> = {
  'my-reports': {
    ...orange(images.icCalendar),
    label: 'Báo cáo của tôi',
    sub: 'Xem báo cáo thu tiền theo ngày',
    route: '/(screens)/my-reports',
  },
  'work-report': {
    ...teal(images.icSend),
    label: 'Báo cáo công việc',
    sub: 'Nhân viên tự báo cáo công việc',
    route: '/(screens)/work-report',
  },
  kpi: {
    ...orange(images.icStatusConfirm),
    label: 'Chỉ số KPI',
    sub: 'Xem chỉ số KPI doanh thu',
    route: '/(screens)/kpi',
  },
  'report-approval': {
    ...teal(images.icConfirm),
    label: 'Phê duyệt báo cáo',
    sub: 'Quản lý phê duyệt báo cáo nhân viên',
    route: '/(screens)/report-approval',
  },
  'overview-report': {
    ...orange('pie-chart-outline'),
    label: 'Báo cáo tổng quan',
    sub: 'Báo cáo tổng quan hệ thống',
    route: '/(screens)/overview-report',
  },
  'handover-info': {
    ...teal(images.icDeposit),
    label: 'Thông tin bàn giao',
    sub: 'Xem thống kê tiền thu và bàn giao',
    route: '/(screens)/handover-info',
  },
  'pending-transfers': {
    ...orange('card-outline'),
    label: 'Chuyển khoản chờ xác nhận',
    sub: 'Đối chiếu tài khoản nhà hàng, ghi kết quả',
    route: '/(screens)/pending-transfers',
  },
};

/** The report pages that the person may open. */
export function ReportSection({ inKitchen }: { inKitchen: boolean }) {
  const permissions = useAuthStore((state) => state.permissions);
  const restaurants = useAuthStore((state) => state.restaurantList);
  const keys = visibleReports({ permissions, restaurants, inKitchen });
  // The hooks stand before the early return below because React needs the same hook calls in each
  // render.
  const pending = usePendingTransfersQuery(undefined, keys.includes('pending-transfers'));
  // After a failure the last count may be wrong.
  const count = pending.isError ? 0 : countPendingTransfers(pending.data?.items, restaurants);
  // An empty list would otherwise leave the caption above an empty card.
  if (!keys.length) return null;
  return (
    <Section title="Báo cáo">
      {keys.map((key) => {
        // The route is split off for the press handler, and the rest is spread as props.
        const { route, ...row } = reports[key];
        // A count of 0 gives no badge. With the keys work-report and pending-transfers and a count
        // of 3, the second row shows "3" and is also marked as the last.
        return (
          <MenuRow
            key={key}
            {...row}
            badge={key === 'pending-transfers' && count ? String(count) : undefined}
            onPress={() => router.push(route)}
            last={key === keys.at(-1)}
          />
        );
      })}
    </Section>
  );
}
