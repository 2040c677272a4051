/*
 * Builds the catalogue of mock-up screens, both as one ordered list and as a lookup by key. Each
 * group of rows passes through `section`, which adds the actor and the group name its rows share,
 * and the spreads join the groups in the order written. The lookup is derived from the finished
 * list, so a screen is added in one place only. Keys must be unique: of two equal ones the list
 * would keep both, the lookup just the later.
 */
import type { HrmIconName } from '@/components/hrm';
import { codeTable } from '@/utils/codeTable';

export type ProtoScreenEntry = {
  /** The key of the screen, also in its address. */
  short: string;
  /**
   * Not unique: "Thông báo" stands for a staff screen and for a manager screen, so use `short` to
   * identify one.
   */
  title: string;
  actor: 'Nhân viên' | 'Quản lý';
  /**
   * A group is known by actor and section together, since "Tổng quan" and "Hồ sơ & Khác" occur
   * under both actors.
   */
  section: string;
  icon: HrmIconName;
};

/**
 * The position gives each value its meaning. Key and title are both strings, so the compiler won't
 * notice if they are swapped.
 */
type Row = readonly [short: string, title: string, icon: HrmIconName];
/**
 * The row ['STAFF-HOME', 'Trang chủ', 'home'] under 'Nhân viên' and 'Tổng quan' becomes an entry
 * with these three values plus that actor and section. Rows keep their order.
 */
const section = (actor: ProtoScreenEntry['actor'], name: string, rows: readonly Row[]): ProtoScreenEntry[] =>
  rows.map(([short, title, icon]) => ({ short, title, actor, section: name, icon }));

/** In the order of the gallery. */
export const PROTO_SCREENS: readonly ProtoScreenEntry[] = [
  ...section('Nhân viên', 'Tổng quan', [
    ['STAFF-HOME', 'Trang chủ', 'home'],
    ['STAFF-NOTIFICATIONS', 'Thông báo', 'notifications'],
  ]),
  ...section('Nhân viên', 'Ca & Chấm công', [
    ['STAFF-SCHEDULE', 'Lịch làm việc', 'calendar'],
    ['STAFF-QR-SCAN', 'Quét QR chấm công', 'qr-code'],
    ['STAFF-ATTENDANCE-HISTORY', 'Lịch sử chấm công', 'time'],
    ['STAFF-SHIFT-SWAP', 'Đổi ca', 'swap-horizontal'],
    ['STAFF-CORRECTION', 'Đơn chỉnh công', 'create'],
  ]),
  ...section('Nhân viên', 'Nghỉ phép & Tăng ca', [
    ['STAFF-LEAVE-REQUEST', 'Xin nghỉ phép', 'airplane'],
    ['STAFF-OT-REQUEST', 'Xin tăng ca', 'alarm'],
    ['STAFF-OT-ACTIVE', 'Ca tăng ca đang chạy', 'play-circle'],
    ['STAFF-OT-QUOTA', 'Quỹ tăng ca', 'speedometer'],
  ]),
  ...section('Nhân viên', 'Đơn từ & Lương', [
    ['STAFF-MY-REQUESTS', 'Đơn của tôi', 'documents'],
    ['STAFF-PAYSLIP', 'Bảng công', 'receipt'],
  ]),
  ...section('Nhân viên', 'Hồ sơ & Khác', [
    ['STAFF-PROFILE', 'Hồ sơ cá nhân', 'person-circle'],
    ['STAFF-SETTINGS', 'Khác / Cài đặt', 'settings'],
  ]),
  ...section('Quản lý', 'Tổng quan', [
    ['MANAGER-HOME', 'Trang chủ Quản lý', 'home'],
    ['MANAGER-ALERTS-ALL', 'Tất cả cảnh báo', 'warning'],
    ['MANAGER-NOTIFICATIONS', 'Thông báo', 'notifications'],
  ]),
  ...section('Quản lý', 'Phê duyệt', [
    ['MANAGER-APPROVAL-INBOX', 'Hộp duyệt đơn', 'file-tray-full'],
    ['MANAGER-APPROVAL-DETAIL', 'Chi tiết duyệt đơn', 'document-text'],
    ['MANAGER-APPROVAL-BULK-RESULT', 'Kết quả duyệt hàng loạt', 'checkmark-done'],
    ['MANAGER-APPROVAL-BULK-REJECT', 'Từ chối hàng loạt', 'close-circle'],
    ['MANAGER-DELEGATION', 'Uỷ quyền duyệt', 'git-branch'],
  ]),
  ...section('Quản lý', 'Vận hành ca', [
    ['MANAGER-ROSTER', 'Lịch ca đội', 'calendar-number'],
    ['MANAGER-SHIFT-PICKER', 'Chọn ca mẫu', 'albums'],
    ['MANAGER-SHIFT-EDIT', 'Sửa ca', 'create'],
    ['MANAGER-COPY-WEEK', 'Sao chép tuần', 'copy'],
    ['MANAGER-CORRECTION-CREATE', 'Tạo đơn chỉnh công (NV)', 'build'],
    ['MANAGER-REGULARIZATION-CREATE', 'Tạo điều chỉnh công', 'construct'],
  ]),
  ...section('Quản lý', 'Tăng ca', [
    ['MANAGER-OT-CREATE-FOR-STAFF', 'Giao OT cho nhân viên', 'megaphone'],
    ['MANAGER-OT-ACTIVE', 'OT đang chạy (đội)', 'play-circle'],
    ['MANAGER-OT-REPORT', 'Báo cáo OT đội', 'bar-chart'],
  ]),
  ...section('Quản lý', 'Báo cáo đội', [
    ['MANAGER-TEAM-ATTENDANCE', 'Chấm công đội', 'grid'],
    ['MANAGER-TEAM-LEAVE', 'Quỹ phép đội', 'airplane'],
  ]),
  ...section('Quản lý', 'Tuân thủ', [
    ['MANAGER-COMPLIANCE-EXCEPTION', 'Phê chuẩn ngoại lệ tuân thủ', 'shield-checkmark'],
  ]),
  ...section('Quản lý', 'Hồ sơ & Khác', [
    ['MANAGER-NV-DETAIL', 'Chi tiết nhân viên', 'person'],
    ['MANAGER-MY-REQUESTS', 'Đơn của tôi (QL)', 'documents'],
  ]),
];

/**
 * A plain object would also answer to inherited names such as "constructor". The tests require
 * that this lookup gives undefined there, so keep the wrapper when changing how the table is
 * built.
 */
export const PROTO_BY_SHORT = codeTable<string, ProtoScreenEntry>(
  Object.fromEntries(PROTO_SCREENS.map((entry) => [entry.short, entry])),
);
