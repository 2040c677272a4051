/*
 * Checks the handover rules as plain functions on hand-made answers, with nothing rendered or
 * fetched. The fixtures share the code BG1 and the amount 300000, so a case departs from them just
 * where it matters. The tests go from reading amounts and answers, through the choice of view and
 * the life of a new request, to deciding whether a step took effect although its answer was lost.
 */
import type { HandoverInfo } from '@/services/apis/paymentApi';
import {
  type CreatedHandover,
  createdHandover,
  handoverAmounts,
  type HandoverStep,
  handoverView,
  isStepDone,
  netAmount,
  stillCreated,
} from './handoverRules';

/**
 * The defaults match the created request below in code and amount. The amount is a text here and a
 * number there, so matching them also exercises the conversion.
 */
const session = (status: string, cash_amount: number | string = '300000', session_code = 'BG1') => ({
  id: 1,
  session_code,
  status,
  cash_amount,
});
const waiting = session('PENDING_CONFIRM');
const confirmed = session('CONFIRMED');
const collecting = session('COLLECTING');
/**
 * Cash that is left to hand over; without it a collecting session gives the view 'nothing'.
 */
const due = { amounts: { cash_to_handover: '300000' } };
const created: CreatedHandover = { session_code: 'BG1', cash_amount: 300_000 };

test('amounts sent as texts are added as numbers, and tips and change are subtracted', () => {
  const row = { payment_method_name: 'Tiền mặt', is_cash: true };
  // 500000 less the tip of 20000 and the change of 30000 is 450000.
  const first = { ...row, total_amount: '500000', tip_amount: '20000', returned_amount: '30000' };
  expect(netAmount(first)).toBe(450_000);
  expect(netAmount({ ...row, total_amount: 7 })).toBe(7);
  // The second row has no total, yet its change counts: 30000 + 5000 = 35000. The first row's tip
  // doesn't show up in tips, which stays 0 here.
  const info = { ...due, payment_breakdown: [first, { ...row, returned_amount: '5000' }] };
  expect(handoverAmounts(info)).toEqual({ cash: 300_000, nonCash: 0, tips: 0, total: 0, change: 35_000 });
});

// A flat answer falls back to the requested 500 when its amount is 0 or missing, while a nested
// session without an amount gives 0. The nested id comes out as session_id, so callers see one
// shape.
test.each([
  ['the amount in a flat answer', { session_code: 'A', session_id: 1, cash_amount: '200' }, 200],
  ['500 if a flat answer says 0', { session_code: 'A', session_id: 1, cash_amount: 0 }, 500],
  ['500 if a flat answer has no amount', { session_code: 'A', session_id: 1 }, 500],
  ['the amount in a nested answer', { session: { session_code: 'A', id: 1, cash_amount: 200 } }, 200],
  ['0 if a nested answer has no amount', { session: { session_code: 'A', id: 1 } }, 0],
])('the amount of a handover requested with 500 is %s', (_, answer, cash_amount) =>
  expect(createdHandover(answer, 500)).toEqual({ session_code: 'A', session_id: 1, cash_amount }),
);
test.each([null, {}, { session_code: '' }])('the answer %j names no session', (answer) =>
  expect(createdHandover(answer, 500)).toBeUndefined(),
);

/**
 * Name, the service's info, the request made on this visit, and the expected part of the view.
 * toMatchObject ignores fields that aren't listed.
 */
type Case = [string, HandoverInfo | undefined, CreatedHandover | undefined, object];
// These settle which source wins. Info that is undefined keeps the new request, whereas info
// without a session drops it. A waiting session with another code beats the new request, but a
// collecting one doesn't.
test.each<Case>([
  [
    'a request from an earlier visit that still waits',
    { ...due, session: waiting },
    undefined,
    { kind: 'pending', request: { code: 'BG1' } },
  ],
  [
    'the new request, even if no other cash is left',
    { session: waiting },
    created,
    { kind: 'created', request: { code: 'BG1' } },
  ],
  [
    'the waiting request if its code isn’t that of the new one',
    { session: session('PENDING_CONFIRM', 1, 'BG2') },
    created,
    { kind: 'pending', request: { code: 'BG2' } },
  ],
  [
    'the new request before the service shows it',
    { ...due, session: collecting },
    created,
    { kind: 'created', request: { code: 'BG1' } },
  ],
  ['the new request if nothing can be fetched', undefined, created, { kind: 'created', request: { code: 'BG1' } }],
  ['no request if the service has no session', due, created, { kind: 'nothing' }],
  ['no request once it is confirmed', { session: confirmed }, created, { kind: 'nothing' }],
  ['no amount without cash', { session: collecting }, undefined, { kind: 'nothing' }],
  ['the cash collected so far', { ...due, session: collecting }, undefined, { kind: 'collecting' }],
])('the cash screen shows %s', (_, info, request, view) =>
  expect(handoverView(info, request, false)).toMatchObject(view),
);

// The service says 450000 and the created request 300000; the view must carry the former.
test('the service’s amount is shown, even if the request had another one', () =>
  expect(handoverView({ session: session('PENDING_CONFIRM', '450000') }, created, true)).toMatchObject({
    request: { cash: 450_000 },
    buttons: ['confirm', 'cancel'],
  }));

test('a request stays until the service has shown it waiting, and is dropped when it no longer waits', () => {
  const answer = (now: HandoverInfo['session']) => ({ data: { session: now }, isError: false });
  // Not yet seen waiting, so a collecting session may just be an outdated picture. toBe checks
  // that the very same object comes back.
  expect(stillCreated(created, answer(collecting))).toBe(created);
  expect(stillCreated(created, answer(confirmed))).toBeUndefined();
  // Once seen waiting, the request is dropped by a collecting session, which it survived above.
  const seen = stillCreated(created, answer(waiting))!;
  // The look at the session right after the request failed, so the next answer decides.
  const failed = stillCreated(created, { isError: true })!;
  expect(stillCreated(failed, { isError: true })).toBe(failed);
  // Seen waiting and failed look lead to the same rules from here on.
  for (const decided of [seen, failed]) {
    expect(stillCreated(decided, answer(waiting))).toBe(decided);
    // No data and no error is no answer yet, so nothing is decided.
    expect(stillCreated(decided, { isError: false })).toBe(decided);
    // Another code or no session at all ends the request just as a changed status does.
    for (const now of [collecting, confirmed, session('PENDING_CONFIRM', 1, 'BG2'), null])
      expect(stillCreated(decided, answer(now))).toBeUndefined();
  }
});

const request: HandoverStep = { kind: 'request', cash: 300_000 };
const cancel: HandoverStep = { kind: 'cancel', code: 'BG1' };
const confirm: HandoverStep = { kind: 'confirm', code: 'BG1', cash: 300_000 };
/**
 * BG1 as a past handover, for the case where a new session has already taken its place.
 */
const history = { session_history: [{ id: 1, session_code: 'BG1' }] };

// Each case runs all three steps and lists those that count as done. A request needs a waiting
// session with its own amount, so 5 against 300000 fails. A cancel is done when BG1 is collecting
// again or no session is left. A confirm is done when BG1 is confirmed, whether as the current
// session or in the history.
test.each<[string, HandoverInfo, HandoverStep[]]>([
  ['still collecting', { session: collecting }, [cancel]],
  ['waiting for confirmation', { session: waiting }, [request]],
  ['waiting for confirmation of another amount', { session: session('PENDING_CONFIRM', 5) }, []],
  ['confirmed', { session: confirmed }, [confirm]],
  ['confirmed, and a new one is collecting', { ...history, session: session('COLLECTING', 0, 'BG2') }, [confirm]],
  ['missing', {}, [cancel]],
])('the steps that count as done after a lost answer, if the session is %s', (_, info, taken) =>
  expect([request, cancel, confirm].filter((step) => isStepDone(step, info))).toEqual(taken),
);
