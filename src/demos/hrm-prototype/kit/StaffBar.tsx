import { BottomBar, type BottomTab } from './BottomBar';
import { PT } from '@/theme/PT';

const TABS = [
  { id: 'home', label: 'Trang chủ', icon: 'solar:home-angle-bold-duotone', target: 'STAFF-HOME' },
  { id: 'orders', label: 'Đơn hàng', icon: 'solar:bill-list-bold-duotone', target: 'STAFF-ORDERS', badge: 3 },
  { id: 'schedule', label: 'Lịch làm', icon: 'solar:calendar-mark-bold-duotone', target: 'STAFF-SCHEDULE' },
  { id: 'more', label: 'Khác', icon: 'solar:menu-dots-bold-duotone', target: 'STAFF-SETTINGS' },
] as const satisfies BottomTab[];

type Props = { active: (typeof TABS)[number]['id']; /** The look of the settings screen. */ plain?: boolean };

/** The bar at the bottom of the staff's home, schedule and settings. */
export const StaffBar = ({ active, plain }: Props) => (
  <BottomBar tabs={TABS} active={active} plain={plain} raised={!plain} badgeColor={PT.color.primary.main} />
);
