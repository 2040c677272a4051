/*
 * Turns a notification's category into the icon, label and colours of its row. One table gives a
 * tone, an icon and a label for each category, and a second replaces the tone's colours for two of
 * them. notificationLook reads both with the same category and falls back to a neutral look when
 * the first has no entry.
 */
import type { HrmIconName } from '@/components/hrm';
import {
  HRM_CORRECTION_CHIP_BG,
  HRM_CORRECTION_SLATE,
  HRM_OVERTIME_CHIP_BG,
  HRM_OVERTIME_NAVY,
  TONE_CHIP_BG,
  TONE_ICON_COLOR,
  type HrmTone,
} from '@/theme/hrmTones';
import { codeTable } from '@/utils/codeTable';

type Look = { tone: HrmTone; icon: HrmIconName; label: string };

const look = (tone: HrmTone, icon: HrmIconName, label: string): Look => ({ tone, icon, label });

/**
 * A category such as "constructor" must find no entry here; the rows test expects the general
 * label for it.
 */
const CATEGORY_LOOK = codeTable({
  overtime: look('info', 'time', 'Tăng ca'),
  leave: look('purple', 'sunny', 'Nghỉ phép'),
  shift: look('info', 'calendar', 'Ca làm việc'),
  roster: look('info', 'calendar-number', 'Phân ca'),
  correction: look('neutral', 'create', 'Chỉnh công'),
  approval: look('brand', 'document-text', 'Duyệt đơn'),
  attendance: look('brand', 'finger-print', 'Chấm công'),
  late: look('warning', 'alarm', 'Đi muộn'),
  compliance: look('danger', 'alert-circle', 'Tuân thủ'),
  protected: look('danger', 'shield-half', 'Nhân sự được bảo vệ'),
  legal: look('danger', 'book', 'Pháp lý'),
  payroll: look('success', 'cash', 'Kỳ lương'),
  finalize: look('success', 'lock-closed', 'Chốt công'),
  report: look('neutral', 'bar-chart', 'Báo cáo'),
  delegation: look('brand', 'git-branch', 'Uỷ quyền'),
  employee: look('neutral', 'person', 'Hồ sơ nhân sự'),
  org: look('neutral', 'git-network', 'Tổ chức'),
  appointment: look('neutral', 'briefcase', 'Bổ nhiệm'),
  onboard: look('success', 'person-add', 'Tiếp nhận'),
  transfer: look('neutral', 'swap-horizontal', 'Điều chuyển'),
  subordinates: look('neutral', 'people', 'Nhân sự cấp dưới'),
  orphan: look('warning', 'help-circle', 'Thiếu quản lý'),
  chain: look('neutral', 'business', 'Toàn chuỗi'),
  fnb: look('neutral', 'restaurant', 'Vận hành F&B'),
  auto: look('neutral', 'sync', 'Tự động'),
  system: look('neutral', 'lock-closed', 'Hệ thống'),
});

/** In place of the tone's colours. */
const CATEGORY_COLOR_OVERRIDE = codeTable({
  overtime: { color: HRM_OVERTIME_NAVY, background: HRM_OVERTIME_CHIP_BG },
  correction: { color: HRM_CORRECTION_SLATE, background: HRM_CORRECTION_CHIP_BG },
});

/** The look of a notification's row. `sourceLabel` is set for other modules, whose categories aren't known here. */
export function notificationLook(category: string | null | undefined, sourceLabel: string | undefined) {
  // A sourceLabel switches the lookup off, so "leave" from another module gets the general icon
  // and that module's name, not the sun and "Nghỉ phép".
  const known = sourceLabel ? undefined : CATEGORY_LOOK[category ?? ''];
  const { tone, icon, label } = known ?? look('neutral', 'notifications', sourceLabel ?? 'Thông báo');
  // Tied to `known`, so another module's "overtime" doesn't take the navy either. For HRM's own,
  // "overtime" has the tone info but shows navy, while "leave" has no override and keeps purple.
  const own = known && CATEGORY_COLOR_OVERRIDE[category ?? ''];
  return { icon, label, ...(own ?? { color: TONE_ICON_COLOR[tone], background: TONE_CHIP_BG[tone] }) };
}
