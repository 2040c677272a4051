/*
 * Holds the catalogue of HRM features and derives from it the sections that the hub shows.
 * Features are written as compact tuples grouped by service area, turned into objects once when
 * the module loads, and then regrouped by the section each names. Nothing here looks at the
 * signed-in person: the entries only name the rights they need, and hubRules compares these with
 * what the person holds. The order of the rows matters, because it carries through to the lists on
 * screen.
 */
import type { HrmIconName } from '@/components/hrm';
import type { HRM_PERMISSIONS } from '@/utils/permissions';
import { PATH } from '@/utils/routePaths';

/**
 * The key in `HRM_PERMISSIONS`, not the code stored under it. Whoever checks a right has to look
 * the code up first, as `isOffered` does.
 */
type Permission = keyof typeof HRM_PERMISSIONS;
/**
 * These keys also serve as `unit` and `slug` of the sections that `hubSections` returns, so
 * renaming one changes more than the rows below.
 */
type SectionKey = 'ca-nhan' | 'quan-ly' | 'tuyen-dung';

/**
 * The optional fields are left out when they don't apply, rather than set to null or false. A
 * feature with neither `permission` nor `recruitCode` is open to everyone, such as F-047.
 */
export type HrmFeature = {
  /** Unique, unlike the route. */
  id: string;
  name: string;
  /** Who uses it. */
  actor: 'Zuzer' | 'Manager' | 'Both';
  priority: 'P0' | 'P1' | 'P2';
  icon: HrmIconName;
  /** `TEAM` stands for team access, which needs more than the permission code. */
  permission?: Permission;
  /** A right that the recruitment service must have granted. */
  recruitCode?: Permission;
  /**
   * Several features may share a route: F-017, F-018 and F-044 all open `OT_MY_REQUESTS`. Look a
   * feature up by its id, therefore. The interviews screen is the one route taken from outside
   * `PATH.HRM`.
   */
  route: (typeof PATH.HRM)[keyof typeof PATH.HRM] | typeof PATH.HRM_RECRUIT.MY_INTERVIEWS;
  /**
   * `toFeature` sets this to true for every row; `isOffered` refuses a feature where it is false.
   */
  implemented: boolean;
  /** Not listed in the hub; its screen still exists. */
  hidden?: boolean;
  /**
   * Without a section the feature appears in no hub list, yet it stays in `HRM_UNITS`, where a
   * quick action can still find it. F-007 is such a case.
   */
  section?: SectionKey;
};

/**
 * `hubSections` returns this shape too, but with a section key in both `unit` and `slug`. Only
 * entries of `HRM_UNITS` carry a real service area there, which the tones of the quick actions
 * depend on.
 */
export type HrmUnit = {
  unit: string;
  /** The service area. */
  slug: string;
  label: string;
  icon: HrmIconName;
  features: readonly HrmFeature[];
};

/**
 * Being a `Record` over the actor type, this stops compiling when an actor is added without a
 * label.
 */
export const ACTOR_LABEL: Record<HrmFeature['actor'], string> = {
  Zuzer: 'Nhân viên',
  Manager: 'Quản lý',
  Both: 'NV & Quản lý',
};

/**
 * One line of the table below, read by position. A value that doesn't apply but has others after
 * it must be written as null to hold its place: F-003 has no section but is hidden, so it ends in
 * `null, 'hidden'`. Trailing values can simply be dropped, as in F-030, which ends with its route.
 * Swapping `id` and `name` would still compile, since both are strings.
 */
type Row = readonly [
  id: string,
  name: string,
  actor: HrmFeature['actor'],
  priority: HrmFeature['priority'],
  icon: HrmIconName,
  permission: Permission | null,
  route: HrmFeature['route'],
  section?: SectionKey | null,
  hidden?: 'hidden',
];

/**
 * Short names that keep each row of the table on one line. The order of the units is the order of
 * display, not that of their numbers: U1 stands between U7 and U8, so F-023 is listed before
 * F-024.
 */
const { HRM, HRM_RECRUIT: RECRUIT } = PATH;

// prettier-ignore
const UNITS: readonly (Omit<HrmUnit, 'features'> & { features: readonly Row[] })[] = [
  {
    unit: 'U2',
    slug: 'employees',
    label: 'Hồ sơ nhân viên',
    icon: 'person-outline',
    features: [
      ['F-001', 'Hồ sơ của tôi', 'Zuzer', 'P0', 'person-circle-outline', 'PROFILE_VIEW', HRM.PROFILE, 'ca-nhan'],
      ['F-002', 'Người trong đội', 'Manager', 'P1', 'people-outline', 'TEAM', HRM.TEAM_ROSTER, 'quan-ly'],
      ['F-030', 'Trang chủ', 'Zuzer', 'P0', 'home-outline', null, HRM.STAFF_HOME],
      ['F-046', 'Người mới', 'Manager', 'P0', 'person-add-outline', 'TEAM', HRM.EXPECTED_ARRIVALS, 'quan-ly'],
      ['F-047', 'Tra cứu đồng nghiệp', 'Both', 'P1', 'search-outline', null, HRM.COLLEAGUE_LOOKUP, 'ca-nhan'],
      ['F-TCN-01', 'Phỏng vấn của tôi', 'Zuzer', 'P1', 'chatbubbles-outline', null, RECRUIT.MY_INTERVIEWS, 'tuyen-dung'],
    ],
  },
  {
    unit: 'U3',
    slug: 'approvals',
    label: 'Uỷ quyền & Workspace duyệt đơn',
    icon: 'checkmark-done-outline',
    features: [
      ['F-003', 'Hộp duyệt đơn', 'Manager', 'P0', 'file-tray-full-outline', 'APPROVAL_INBOX', HRM.APPROVAL_INBOX, null, 'hidden'],
      ['F-004', 'Đơn của tôi', 'Zuzer', 'P0', 'documents-outline', 'MY_REQUESTS_VIEW', HRM.MY_REQUESTS, 'ca-nhan'],
      ['F-005', 'Uỷ quyền duyệt đơn', 'Manager', 'P1', 'git-branch-outline', 'APPROVAL_INBOX', HRM.DELEGATIONS, 'quan-ly'],
      ['F-031', 'Thông báo', 'Zuzer', 'P1', 'notifications-outline', null, HRM.NOTIFICATIONS, null, 'hidden'],
    ],
  },
  {
    unit: 'U4',
    slug: 'shifts',
    label: 'Vận hành ca & Chấm công',
    icon: 'calendar-outline',
    features: [
      ['F-006', 'Lịch làm việc', 'Zuzer', 'P0', 'calendar-number-outline', 'SHIFT_VIEW', HRM.SHIFTS, 'ca-nhan'],
      ['F-007', 'Quét QR chấm công', 'Zuzer', 'P0', 'finger-print-outline', 'ATTENDANCE_CHECKIN', HRM.CHECKIN],
      ['F-008', 'Chấm công ngoại lệ', 'Zuzer', 'P1', 'warning-outline', 'ATTENDANCE_CHECKIN', HRM.CHECKIN],
      ['F-009', 'Đổi ca', 'Zuzer', 'P1', 'swap-horizontal-outline', 'SHIFT_SWAP', HRM.SHIFT_SWAP_CREATE],
      ['F-010', 'Đơn chỉnh công', 'Zuzer', 'P1', 'create-outline', 'ATTENDANCE_CORRECTION', HRM.CORRECTION_CREATE, 'ca-nhan'],
      ['F-012', 'Hộp duyệt ca (quản lý)', 'Manager', 'P0', 'file-tray-stacked-outline', 'APPROVAL_INBOX', HRM.SHIFT_APPROVALS, null, 'hidden'],
      ['F-032', 'Lịch sử chấm công', 'Zuzer', 'P1', 'time-outline', 'SHIFT_VIEW', HRM.ATTENDANCE_HISTORY, 'ca-nhan'],
      ['F-035', 'Phân ca / Lịch ca đội', 'Manager', 'P1', 'calendar-number-outline', 'TEAM', HRM.SHIFT_ROSTER, 'quan-ly'],
      ['F-036', 'Xếp ca thủ công', 'Manager', 'P2', 'add-circle-outline', 'TEAM', HRM.SHIFT_ASSIGN],
      ['F-037', 'Sửa/huỷ ca đã gán', 'Manager', 'P2', 'create-outline', 'TEAM', HRM.SHIFT_ROSTER],
      ['F-045', 'Mẫu tuần', 'Manager', 'P2', 'reader-outline', 'TEAM', HRM.WEEKLY_PATTERNS, 'quan-ly'],
      ['F-038', 'Sao chép tuần', 'Manager', 'P2', 'copy-outline', 'TEAM', HRM.ROSTER_COPY_WEEK],
      ['F-039', 'Tạo chỉnh công (cho NV)', 'Manager', 'P2', 'build-outline', 'TEAM', HRM.CORRECTION_ON_BEHALF],
      ['F-041', 'Lịch sử chỉnh công (đội)', 'Manager', 'P2', 'create-outline', 'TEAM', HRM.CORRECTION_HISTORY, 'quan-ly'],
      ['F-042', 'Lịch sử đổi ca (đội)', 'Manager', 'P2', 'swap-horizontal-outline', 'TEAM', HRM.SWAP_HISTORY, 'quan-ly'],
      ['F-043', 'Đơn của tôi (chỉnh công)', 'Zuzer', 'P1', 'documents-outline', 'ATTENDANCE_CORRECTION', HRM.MY_CORRECTIONS, 'ca-nhan'],
    ],
  },
  {
    unit: 'U5',
    slug: 'leaves',
    label: 'Quản lý vắng mặt',
    icon: 'airplane-outline',
    features: [
      ['F-013', 'Xin nghỉ phép', 'Zuzer', 'P0', 'add-circle-outline', 'LEAVE_REQUEST', HRM.LEAVE_REQUESTS],
      ['F-014', 'Huỷ đơn nghỉ phép', 'Zuzer', 'P1', 'close-circle-outline', 'LEAVE_REQUEST', HRM.LEAVE_REQUESTS],
      ['F-015', 'Số dư quỹ phép', 'Zuzer', 'P1', 'wallet-outline', 'LEAVE_BALANCE_VIEW', HRM.LEAVE_BALANCES, 'ca-nhan'],
      ['F-029', 'Quỹ phép đội', 'Manager', 'P2', 'people-outline', 'TEAM', HRM.LEAVE_TEAM_BALANCES, 'quan-ly', 'hidden'],
    ],
  },
  {
    unit: 'U6',
    slug: 'overtime',
    label: 'Quản lý tăng ca',
    icon: 'time-outline',
    features: [
      ['F-016', 'Xin tăng ca', 'Zuzer', 'P1', 'alarm-outline', 'OVERTIME_REQUEST', HRM.OT_CREATE],
      ['F-017', 'Thực hiện ca tăng ca', 'Zuzer', 'P1', 'play-circle-outline', 'OVERTIME_REQUEST', HRM.OT_MY_REQUESTS],
      ['F-018', 'Phản hồi đơn OT', 'Zuzer', 'P1', 'checkmark-circle-outline', 'OVERTIME_REQUEST', HRM.OT_MY_REQUESTS],
      ['F-044', 'Đơn tăng ca của tôi', 'Zuzer', 'P1', 'list-outline', 'OVERTIME_REQUEST', HRM.OT_MY_REQUESTS, 'ca-nhan'],
      ['F-019', 'Quỹ tăng ca', 'Zuzer', 'P1', 'speedometer-outline', 'OVERTIME_REQUEST', HRM.OT_QUOTA, 'ca-nhan'],
      ['F-020', 'Giao tăng ca cho nhân viên', 'Manager', 'P2', 'megaphone-outline', 'TEAM', HRM.OT_ASSIGN, 'quan-ly'],
      ['F-027', 'Tăng ca đang diễn ra', 'Manager', 'P2', 'timer-outline', 'TEAM', HRM.OT_ACTIVE, 'quan-ly'],
      ['F-028', 'Báo cáo tăng ca đội', 'Manager', 'P2', 'bar-chart-outline', 'TEAM', HRM.OT_REPORT, 'quan-ly', 'hidden'],
    ],
  },
  {
    unit: 'U7',
    slug: 'pay-periods',
    label: 'Kỳ lương',
    icon: 'cash-outline',
    features: [
      ['F-021', 'Bảng công', 'Zuzer', 'P0', 'receipt-outline', 'PAYSLIP_VIEW', HRM.PAYSLIPS, 'ca-nhan', 'hidden'],
      ['F-022', 'Điều chỉnh lương (BTĐC)', 'Zuzer', 'P1', 'git-compare-outline', 'PAYSLIP_VIEW', HRM.PAY_ADJUSTMENTS, 'ca-nhan'],
    ],
  },
  {
    unit: 'U1',
    slug: 'compliance',
    label: 'Tuân thủ',
    icon: 'shield-checkmark-outline',
    features: [
      ['F-023', 'Vi phạm tuân thủ', 'Manager', 'P2', 'alert-circle-outline', 'TEAM', HRM.COMPLIANCE_VIOLATIONS, 'quan-ly'],
    ],
  },
  {
    unit: 'U8',
    slug: 'reports',
    label: 'Báo cáo team',
    icon: 'bar-chart-outline',
    features: [
      ['F-040', 'Trang chủ quản lý', 'Manager', 'P1', 'home-outline', 'TEAM', HRM.MANAGER_HOME],
      ['F-024', 'Dashboard đội', 'Manager', 'P1', 'stats-chart-outline', 'TEAM', HRM.TEAM_DASHBOARD, 'quan-ly'],
      ['F-025', 'Chấm công team', 'Manager', 'P1', 'grid-outline', 'TEAM', HRM.TEAM_ATTENDANCE, 'quan-ly'],
      ['F-026', 'Chi tiết nhân viên', 'Manager', 'P2', 'search-outline', 'TEAM', HRM.TEAM_ATTENDANCE],
      ['F-033', 'Trung tâm cảnh báo', 'Manager', 'P2', 'alert-circle-outline', 'TEAM', HRM.TEAM_ALERTS],
      ['F-034', 'Thông báo (Quản lý)', 'Manager', 'P2', 'notifications-outline', null, HRM.NOTIFICATIONS, null, 'hidden'],
    ],
  },
];

/**
 * Turns a row into a feature. Spreading null, undefined or false adds no key, which is how the
 * optional fields stay absent. The recruitment right is not written in the row but follows from
 * the section: F-TCN-01 has a null permission and the section `tuyen-dung`, so it gets no
 * `permission` but the `recruitCode` `RECRUITMENT_INTERVIEW`. Any row later put in that section
 * will need the same right.
 */
const toFeature = ([id, name, actor, priority, icon, permission, route, section, hidden]: Row): HrmFeature => ({
  id,
  name,
  actor,
  priority,
  icon,
  ...(permission && { permission }),
  ...(section === 'tuyen-dung' && { recruitCode: 'RECRUITMENT_INTERVIEW' }),
  route,
  implemented: true,
  ...(section && { section }),
  ...(hidden && { hidden: true }),
});

/**
 * The full catalogue, including hidden features and those without a section. It must be defined
 * before `HRM_PERSONA_SECTIONS`, whose construction reads it as soon as the module loads.
 */
export const HRM_UNITS: readonly HrmUnit[] = UNITS.map((unit) => ({ ...unit, features: unit.features.map(toFeature) }));

/**
 * A section cuts across the service areas, so its features usually come from several units.
 */
export type HrmPersonaSection = { key: SectionKey; label: string; icon: HrmIconName; features: readonly HrmFeature[] };

/**
 * Flattens all units and keeps what names this section and isn't hidden, in table order. F-021
 * names `ca-nhan` but is hidden, so of the pay period rows only F-022 gets in. Permissions play no
 * part yet.
 */
const sectionOf = (key: SectionKey, label: string, icon: HrmIconName): HrmPersonaSection => ({
  key,
  label,
  icon,
  features: HRM_UNITS.flatMap(({ features }) => features).filter(({ section, hidden }) => section === key && !hidden),
});

/**
 * The sections appear in the hub in this order. A new `SectionKey` needs an entry here as well,
 * because the type of this list doesn't demand one for each key.
 */
export const HRM_PERSONA_SECTIONS: readonly HrmPersonaSection[] = [
  sectionOf('ca-nhan', 'Của tôi', 'person-outline'),
  sectionOf('quan-ly', 'Đội của tôi', 'people-outline'),
  sectionOf('tuyen-dung', 'Tuyển dụng', 'briefcase-outline'),
];
