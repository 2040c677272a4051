/*
 * Checks that the paths the app links to from its tiles, feature lists, alerts and notifications
 * lead to an existing screen. The screens are read from the routes folder and turned into
 * patterns, then each collected path is matched against them. Renaming or moving a route file
 * therefore fails here instead of on a tap.
 */
import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import { VASK_FEATURES } from '@/features/vask/vaskFeatures';
import { PATH } from '@/utils/routePaths';
import { routeForNotif } from '../notifications/notificationRoutes';
import { alertPreview } from './manager/alertPreview';
import { INTERVIEW_QUICK_ACTION, MANAGER_QUICK_ACTIONS, STAFF_QUICK_ACTIONS } from './homeTiles';
import { HRM_UNITS } from './hub/hrmFeatures';

const files = readdirSync(join(__dirname, '../../../routes'), { recursive: true }) as string[];
/** As the router matches them: "/(screens)/hrm/leaves/[id]" matches "/(screens)/hrm/leaves/7". */
const routes = files
  .filter((file) => file.endsWith('.tsx'))
  .map((file) => `/${file.replace(/(\/index)?\.tsx$/, '')}`)
  .map((path) => new RegExp(`^${path.replace(/[()]/g, '\\$&').replace(/\[\w+\]/g, '[^/]+')}$`));

/**
 * Only the fields that the preview needs are given, hence the cast.
 */
const violation = { id: '7', isProtectedRule: false } as never;
const previewed = ['missing_check_in', 'ot_overrun'].map((type) => ({ type }) as never);
const alerts = alertPreview({
  teamAlerts: previewed,
  alertDay: '2026-03-10',
  names: new Map(),
  violations: [violation],
  overdueApprovals: 0,
  nearOtLimit: [],
});
const categories = ['overtime', 'shift', 'leave', 'correction', 'approval'];
const references = ['shift_swap', 'approval_session', 'overtime_request'];
/**
 * References are tried with an id, and categories with both flags on and both off, since the
 * target may depend on them.
 */
const notified = [
  ...references.map((refType) => routeForNotif({ refType, refId: '7' }, false, false)),
  ...categories.flatMap((category) => [true, false].map((may) => routeForNotif({ category }, may, may))),
];

/**
 * One feature's route gets a sample id, so it can match a screen with a parameter.
 */
const named = [
  ...HRM_UNITS.flatMap(({ features }) => features).map(({ route }) => route),
  ...VASK_FEATURES.map(({ id, route }) => (id === 'chi-tiet-bo' ? `${route}/7` : route)),
  ...[...STAFF_QUICK_ACTIONS, INTERVIEW_QUICK_ACTION, ...MANAGER_QUICK_ACTIONS].map(({ route }) => String(route)),
  ...alerts.map(({ target }) => String(target)),
  ...notified.map(String),
  ...Object.values(PATH.VASK).filter((path) => path !== PATH.VASK.EVENT_TASK_SET_DETAIL),
  PATH.HRM.TEAM_ALERTS,
];

// The set drops paths named twice. The query is cut off because file names have none.
test.each([...new Set(named)])('the path %s, which the app links to, has a screen', (path) =>
  expect(routes.some((route) => route.test(path.split('?')[0]!))).toBe(true),
);
