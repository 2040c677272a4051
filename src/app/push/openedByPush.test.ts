/*
 * Checks which screens a tapped push opens and which cached data it invalidates, by passing push
 * data through `openedByPush`. No module is mocked here, so the expected paths and keys are the
 * literal ones that the route helpers and key factories build. The table covers routes, and the
 * tests after it cover keys, ending with the handover, which has an effect even without a
 * signed-in user.
 */
import type { PushAdditionalData } from '@/services/push/pushNotification';
import { openedByPush } from './openedByPush';

/**
 * The notification's own id is the same throughout, since `openedByPush` reads only
 * `additionalData`.
 */
const open = (additionalData: PushAdditionalData, isSignedIn = true) =>
  openedByPush({ notificationId: 'a', additionalData }, isSignedIn);
const vask = '/(screens)/vask/task-execution';
const mismatch = { type: 'transfer_proof_mismatch', order_id: 120, payment_id: 9 };
const swap = { refType: 'shift_swap', refId: 'abc' };

// Each row holds the case, the push data and the expected routes in the order they open, so the
// last one ends up on top.
test.each<[string, PushAdditionalData, string[]]>([
  ['a transfer whose proof doesn’t match', mismatch, ['/(screens)/receipt/120']],
  ['none for a transfer without a payment id', { ...mismatch, payment_id: undefined }, []],
  ['none for the order id “..”', { ...mismatch, order_id: '..' }, []],
  [
    'the receipt even for an order id with a path in it',
    { ...mismatch, order_id: '../account?a=1' },
    ['/(screens)/receipt/..%2Faccount%3Fa%3D1'],
  ],
  ['none for an order id that is an object', { ...mismatch, order_id: { toString: 1 } }, []],
  [
    'a closed shift without its id',
    { type: 'vask_shift_closing', locationId: 12, operatingDate: '2024-05-01&x=1', shiftSessionId: 0 },
    [`${vask}/shift-closing/ledger?locationId=12&operatingDate=2024-05-01%26x%3D1`],
  ],
  ['a closed shift without any details', { type: 'vask_shift_closing' }, [`${vask}/shift-closing/ledger`]],
  ['an escalation', { type: 'vask_escalation' }, [`${vask}/shift-tasks/escalations-to-me`]],
  ['none for a reminder without its task', { type: 'vask_finish_reminder' }, []],
  [
    'a reminder with an HRM reference: both, with the HRM screen on top',
    { type: 'vask_finish_reminder', taskId: 'a/b', velm: swap },
    [`${vask}/task-evidence/task-detail?congViecId=a%2Fb`, '/(screens)/hrm/shifts/swap/abc'],
  ],
  ['the notifications for an unknown HRM reference', { velm: { refType: 'leave' } }, ['/(screens)/hrm/notifications']],
  ['none for a kitchen push', { target_type: 8, target_id: 1 }, []],
])('the screens that a tapped push opens: %s', (_case, data, routes) => {
  expect(open(data).routes).toEqual(routes);
  // Signed out, the same data gives nothing: no row is a confirmed handover, the one kind handled
  // before the sign-in check.
  expect(open(data, false)).toEqual({ invalidate: [], routes: [] });
});

test('a tapped push invalidates the data that its screen shows', () => {
  // The order id arrives as the number 120, but the key must hold the text '120'.
  expect(open(mismatch).invalidate).toEqual([['orderDetail', '120'], ['receiptDetail'], ['pendingTransfers']]);
  expect(open({ type: 'vask_finish_reminder', taskId: 7 }).invalidate).toEqual([
    ['vask', 'thuc-hien-cong-viec', 'task', '7'],
    ['vask', 'thuc-hien-cong-viec', 'ca-cua-toi'],
  ]);
});

test.each([
  ['overtime_request', ['overtime']],
  ['leave_request', ['leaves', 'shifts']],
  ['correction_request', ['shifts', 'reports']],
  ['news', undefined],
])('a tapped push about a record of type %s invalidates what shows it', (refType, services) => {
  // For 'leave_request' this builds the keys of notifications, approvals, leaves and shifts, in
  // that order. 'news' is an unknown type, so notifications alone remain.
  expect(open({ velm: { refType, refId: '7' } }).invalidate).toEqual(
    ['notifications', ...(services ? ['approvals', ...services] : [])].map((service) => ['hrm', service]),
  );
});

test('a confirmed handover invalidates its data even if nobody is signed in', () => {
  expect(open({ target_type: 'HANDOVER_CONFIRMED' }, false).invalidate).toEqual([['handoverInfo'], ['myReports']]);
});
