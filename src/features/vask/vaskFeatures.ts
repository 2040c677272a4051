/*
 * Holds the catalogue of store-task features and decides which of them a person sees on the home
 * screen. Compact rows are expanded once, at load, into `VASK_FEATURES`. The caller passes in a
 * `can` function, so nothing here reads the session: features are filtered by visibility, sorted
 * by priority and cut to the number of tiles. Subtitles and tones are kept in a separate table
 * under the same ids.
 */
import type { HrmIconName } from '@/components/hrm';
import type { HrmTone } from '@/theme/hrmTones';
import { codeTable } from '@/utils/codeTable';
import { PATH } from '@/utils/routePaths';
import { VASK_PERMISSIONS, type VaskCodes } from './vaskPermissions';

export type VaskFeature = {
  id: string;
  name: string;
  actor: 'Zuzer' | 'Manager' | 'Both';
  priority: 'P0' | 'P1' | 'P2';
  icon: HrmIconName;
  route: (typeof PATH.VASK)[keyof typeof PATH.VASK];
  permission?: string;
  /** Used instead of `permission`: any one of these is enough. */
  permissionAny?: readonly string[];
  implemented: boolean;
  /** Reached from other screens only. */
  hidden?: boolean;
};

const P = VASK_PERMISSIONS;
const R = PATH.VASK;

/**
 * The position of each element counts: the `map` that builds `VASK_FEATURES` takes rows apart in
 * this order. A single code as `permission` is required; of a list, one code is enough.
 */
type Row = [
  id: string,
  name: string,
  actor: VaskFeature['actor'],
  priority: VaskFeature['priority'],
  icon: HrmIconName,
  route: VaskFeature['route'],
  permission: string | readonly string[],
  hidden?: 'hidden',
];
/**
 * The order of rows matters beyond reading: features of equal priority keep it on the home screen.
 * With all rights, the two P0 features come first, then the first two visible P1 rows, which fills
 * the four tiles.
 */
const rows: Row[] = [
  ['tab-ca-cua-toi', 'Ca của tôi', 'Zuzer', 'P0', 'list-outline', R.MY_SHIFT, P.MY_TASKS_VIEW],
  [
    'tab-dieu-phoi-ca',
    'Điều phối ca',
    'Manager',
    'P0',
    'grid-outline',
    R.DISPATCH,
    [P.DISPATCH_VIEW, P.APPROVAL_QUEUE_VIEW, P.TASK_CANCEL, P.BULK_CANCEL_APPROVE, P.EVENT_TASK_SET_INIT],
  ],
  ['ke-hoach-viec', 'Kế hoạch việc cố định', 'Manager', 'P1', 'calendar-number-outline', R.TASK_PLAN, P.DISPATCH_VIEW],
  [
    'bao-len-toi-toi',
    'Báo lên tới tôi',
    'Manager',
    'P1',
    'notifications-outline',
    R.ESCALATIONS_TO_ME,
    P.ESCALATIONS_VIEW,
  ],
  [
    'chi-tiet-cong-viec',
    'Chi tiết công việc',
    'Both',
    'P0',
    'clipboard-outline',
    R.TASK_DETAIL,
    P.MY_TASKS_VIEW,
    'hidden',
  ],
  ['giao-viec', 'Giao việc', 'Manager', 'P1', 'person-add-outline', R.ASSIGN, P.TASK_ASSIGN, 'hidden'],
  [
    'hang-nghiem-thu',
    'Chờ tôi duyệt',
    'Manager',
    'P1',
    'checkmark-done-circle-outline',
    R.REVIEW_QUEUE,
    P.APPROVAL_QUEUE_VIEW,
  ],
  [
    'tao-ngoai-lich',
    'Tạo việc ngoài lịch',
    'Manager',
    'P1',
    'add-circle-outline',
    R.CREATE_AD_HOC_TASK,
    P.TASK_CREATE_ADHOC,
  ],
  [
    'khoi-tao-bo-su-kien',
    'Khởi tạo bộ sự kiện',
    'Manager',
    'P2',
    'calendar-outline',
    R.CREATE_EVENT_TASK_SET,
    P.EVENT_TASK_SET_INIT,
  ],
  [
    'chi-tiet-bo',
    'Chi tiết bộ công việc',
    'Manager',
    'P2',
    'layers-outline',
    R.EVENT_TASK_SET_DETAIL,
    P.EVENT_TASK_SET_VIEW,
    'hidden',
  ],
  ['so-ket-ca', 'Sổ kết ca', 'Manager', 'P1', 'book-outline', R.SHIFT_CLOSING_LEDGER, P.SHIFT_CLOSING_LEDGER_VIEW],
];

/**
 * Each feature gets either `permission` or `permissionAny`, never both, depending on whether its
 * row has a string or a list.
 */
export const VASK_FEATURES: readonly VaskFeature[] = rows.map(
  ([id, name, actor, priority, icon, route, permission, hidden]) => ({
    id,
    name,
    actor,
    priority,
    icon,
    route,
    ...(typeof permission === 'string' ? { permission } : { permissionAny: permission }),
    implemented: true,
    hidden: !!hidden,
  }),
);

type Meta = { subtitle: string; tone: HrmTone };
/**
 * The keys must match the feature ids exactly; they are typed as plain strings, so the compiler
 * does not report a mismatch. The hidden features have no entry.
 */
export const FEATURE_META = codeTable<string, Meta>({
  'tab-ca-cua-toi': { subtitle: 'Việc của bạn và việc chưa ai nhận trong ca', tone: 'info' },
  'tab-dieu-phoi-ca': { subtitle: 'Theo dõi và giao việc cho cả ca', tone: 'brand' },
  'ke-hoach-viec': { subtitle: 'Việc cố định tuần/tháng tới, ai có ca để giao trước', tone: 'info' },
  'so-ket-ca': { subtitle: 'Tổng kết cuối ca: đã đóng, bàn giao, còn mở', tone: 'success' },
  'hang-nghiem-thu': { subtitle: 'Công việc đã báo xong chờ bạn nghiệm thu', tone: 'purple' },
  'bao-len-toi-toi': { subtitle: 'Việc quan trọng trễ hạn/không đạt leo tới bạn', tone: 'warning' },
  'tao-ngoai-lich': { subtitle: 'Chạy việc theo khuôn hoặc tự soạn', tone: 'brand' },
  'khoi-tao-bo-su-kien': { subtitle: 'Sinh trọn bộ việc cho tiệc/sự kiện', tone: 'info' },
});

type Can = (codes?: VaskCodes) => boolean;

/**
 * `permissionAny` takes precedence over `permission`. Its codes are put to `can` one at a time,
 * because a list passed as a whole would require all of them. With neither field set,
 * `can(undefined)` decides, and `holdsVaskCodes` answers that with true.
 */
export function isVaskFeatureVisible(feature: VaskFeature, can: Can): boolean {
  const { implemented, hidden, route, permission, permissionAny } = feature;
  return (
    implemented && !hidden && !!route && (permissionAny ? permissionAny.some((code) => can(code)) : can(permission))
  );
}

export const VASK_HOME_MAX_TILES = 4;

/** The most important features that the person may open, and how many there are in all. */
export function pickVaskHomeTiles(can: Can): { tiles: VaskFeature[]; visibleCount: number } {
  // The count is taken from this full list, before the cut, so it can exceed the number of tiles:
  // 8 visible features still give 4 tiles.
  const visible = VASK_FEATURES.filter((feature) => isVaskFeatureVisible(feature, can));
  // 'P0', 'P1' and 'P2' sort correctly as text. The sort is stable, so ties stay in row order, and
  // it works on a copy because `sort` changes its array in place.
  const byWeight = [...visible].sort((one, other) => one.priority.localeCompare(other.priority));
  return { tiles: byWeight.slice(0, VASK_HOME_MAX_TILES), visibleCount: visible.length };
}
