/*
 * Checks where a notification in the list and a tapped push lead. The first table gives
 * routeForNotif both access flags; the second gives routeForPushData raw data, which may have any
 * shape.
 */
import { routeForNotif, routeForPushData, type RoutedNotification } from './notificationRoutes';

const INBOX = '/(screens)/hrm/approvals/inbox';
const NOTIFICATIONS = '/(screens)/hrm/notifications';

// A reference with a detail screen wins over source and category, so even one from "vask" opens.
// "leave_request" has no detail screen, so that row falls back to its category's list.
test.each<[RoutedNotification, boolean, boolean, string | null]>([
  [{ refType: 'approval_session', refId: 'A7' }, false, false, '/(screens)/hrm/approvals/session/A7'],
  [{ source: 'vask', refType: 'shift_swap', refId: '9' }, false, false, '/(screens)/hrm/shifts/swap/9'],
  [{ source: 'vask', category: 'shift' }, true, true, null],
  [{ category: 'approval' }, true, false, INBOX],
  [{ category: 'approval' }, false, false, '/(screens)/hrm/approvals/my-requests'],
  [{ category: 'overtime', source: 'hrm' }, false, true, '/(screens)/hrm/overtime/report'],
  [{ category: 'overtime', source: '' }, false, false, '/(screens)/hrm/overtime/my-requests'],
  [{ category: 'shift' }, false, false, INBOX],
  [{ category: 'leave', refType: 'leave_request', refId: '3' }, false, false, '/(screens)/hrm/leaves'],
  [{ category: 'payroll' }, true, true, null],
])('the route for %j, with access to the inbox: %s, to the team: %s', (notification, inbox, team, route) =>
  expect(routeForNotif(notification, inbox, team)).toBe(route),
);

// Data that is no object gives null. An object with an unusable reference, such as the number 12
// as refId, still opens the notification list.
test.each([
  [undefined, null],
  ['shift_swap', null],
  [{}, NOTIFICATIONS],
  [{ refType: 'overtime_request', refId: 12 }, NOTIFICATIONS],
  [{ refType: 'constructor', refId: '1' }, NOTIFICATIONS],
  [{ refType: 'shift_swap', refId: '..' }, NOTIFICATIONS],
  [{ refType: 'shift_swap', refId: 'a/b' }, '/(screens)/hrm/shifts/swap/a%2Fb'],
])('a push about %j leads to %p', (data, route) => expect(routeForPushData(data)).toBe(route));
