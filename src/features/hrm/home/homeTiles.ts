/*
 * Defines the quick actions of the home for staff and for managers, as data that pairs a title and
 * an icon with a look and a route. Staff tiles carry a tone and leave the colours to whoever draws
 * them. Manager tiles carry finished colours, because overtime and corrections use colours of
 * their own outside the tones. The routes come from `PATH`, and a test beside this checks that
 * they lead to a screen.
 */
import type { Href } from 'expo-router';
import type { HrmIconName } from '@/components/hrm';
import {
  HRM_CORRECTION_CHIP_BG,
  HRM_CORRECTION_SLATE,
  HRM_OVERTIME_CHIP_BG,
  HRM_OVERTIME_NAVY,
  type HrmTone,
  TONE_CHIP_BG,
  TONE_ICON_COLOR,
} from '@/theme/hrmTones';
import { PATH } from '@/utils/routePaths';

type QuickAction = { title: string; icon: HrmIconName; tone: HrmTone; route: Href };

export const STAFF_QUICK_ACTIONS: readonly QuickAction[] = [
  { title: 'Xin nghỉ', icon: 'sunny-outline', tone: 'purple', route: PATH.HRM.LEAVE_CREATE },
  { title: 'Xin tăng ca', icon: 'trending-up-outline', tone: 'warning', route: PATH.HRM.OT_CREATE },
  { title: 'Đổi ca', icon: 'swap-horizontal-outline', tone: 'info', route: PATH.HRM.SHIFT_SWAP_CREATE },
  { title: 'Chỉnh công', icon: 'create-outline', tone: 'brand', route: PATH.HRM.CORRECTION_CREATE },
  { title: 'Lịch làm', icon: 'calendar-outline', tone: 'info', route: PATH.HRM.SHIFTS },
  { title: 'Đơn của tôi', icon: 'documents-outline', tone: 'neutral', route: PATH.HRM.MY_REQUESTS },
  { title: 'Quỹ tăng ca', icon: 'time-outline', tone: 'warning', route: PATH.HRM.OT_QUOTA },
];

/**
 * Kept out of the staff list, so it can be added on its own.
 */
export const INTERVIEW_QUICK_ACTION: QuickAction = {
  title: 'Phỏng vấn',
  icon: 'chatbubbles-outline',
  tone: 'info',
  route: PATH.HRM_RECRUIT.MY_INTERVIEWS,
};

/**
 * The two colours a chip needs, whether they come from a tone or from fixed theme colours.
 */
export type ChipLook = { chipBg: string; iconColor: string };
/**
 * Looks a tone up in both tables, so the background and the icon can't come from different tones.
 */
const toned = (tone: HrmTone): ChipLook => ({ chipBg: TONE_CHIP_BG[tone], iconColor: TONE_ICON_COLOR[tone] });
const overtime: ChipLook = { chipBg: HRM_OVERTIME_CHIP_BG, iconColor: HRM_OVERTIME_NAVY };
const correction: ChipLook = { chipBg: HRM_CORRECTION_CHIP_BG, iconColor: HRM_CORRECTION_SLATE };

const { HRM } = PATH;
/**
 * The look is spread into each entry, so both kinds of colour end up in the same two fields. The
 * route to the orders is prefixed with its `(tabs)` group.
 */
export const MANAGER_QUICK_ACTIONS: readonly (ChipLook & { title: string; icon: HrmIconName; route: Href })[] = [
  { title: 'Phân ca', icon: 'people-outline', ...toned('brand'), route: HRM.SHIFT_ROSTER },
  { title: 'Tạo tăng ca', icon: 'add-circle-outline', ...overtime, route: HRM.OT_ASSIGN },
  { title: 'Chỉnh công', icon: 'create-outline', ...correction, route: HRM.CORRECTION_ON_BEHALF },
  { title: 'Báo cáo tăng ca', icon: 'trending-up-outline', ...overtime, route: HRM.OT_REPORT },
  { title: 'Chấm công đội', icon: 'grid-outline', ...toned('warning'), route: HRM.TEAM_ATTENDANCE },
  { title: 'Dashboard đội', icon: 'bar-chart-outline', ...toned('success'), route: HRM.TEAM_DASHBOARD },
  { title: 'Người trong đội', icon: 'people-circle-outline', ...toned('purple'), route: HRM.TEAM_ROSTER },
  { title: 'Đơn hàng', icon: 'receipt-outline', ...toned('info'), route: `/(tabs)${PATH.ORDERS.SCREEN}` },
  { title: 'Xem thêm', icon: 'apps-outline', ...toned('neutral'), route: HRM.HUB },
];
