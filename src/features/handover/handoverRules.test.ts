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

const session = (status: string, cash_amount: number | string = '300000', session_code = 'BG1') => ({
  id: 1,
  session_code,
  status,
  cash_amount,
});
const waiting = session('PENDING_CONFIRM');
const confirmed = session('CONFIRMED');
const collecting = session('COLLECTING');
const due = { amounts: { cash_to_handover: '300000' } };
const created: CreatedHandover = { session_code: 'BG1', cash_amount: 300_000 };

test('amounts that come as text are added as numbers, and change is taken off', () => {
  const row = { payment_method_name: 'Tiền mặt', is_cash: true };
  const first = { ...row, total_amount: '500000', tip_amount: '20000', returned_amount: '30000' };
  expect(netAmount(first)).toBe(450_000);
  expect(netAmount({ ...row, total_amount: 7 })).toBe(7);
  const info = { ...due, payment_breakdown: [first, { ...row, returned_amount: '5000' }] };
  expect(handoverAmounts(info)).toEqual({ cash: 300_000, nonCash: 0, tips: 0, total: 0, change: 35_000 });
});

test.each([
  ['a flat answer', { session_code: 'A', session_id: 1, cash_amount: '200' }, 200],
  ['a flat answer with 0', { session_code: 'A', session_id: 1, cash_amount: 0 }, 500],
  ['a flat answer without an amount', { session_code: 'A', session_id: 1 }, 500],
  ['a nested answer', { session: { session_code: 'A', id: 1, cash_amount: 200 } }, 200],
  ['a nested answer without an amount', { session: { session_code: 'A', id: 1 } }, 0],
])('%s to a request for 500', (_, answer, cash_amount) =>
  expect(createdHandover(answer, 500)).toEqual({ session_code: 'A', session_id: 1, cash_amount }),
);
test.each([null, {}, { session_code: '' }])('%j names no session', (answer) =>
  expect(createdHandover(answer, 500)).toBeUndefined(),
);

type Case = [string, HandoverInfo | undefined, CreatedHandover | undefined, object];
test.each<Case>([
  [
    'waiting since an earlier visit',
    { ...due, session: waiting },
    undefined,
    { kind: 'pending', request: { code: 'BG1' } },
  ],
  [
    'waiting, with nothing left to hand over',
    { session: waiting },
    created,
    { kind: 'created', request: { code: 'BG1' } },
  ],
  [
    'waiting under another code',
    { session: session('PENDING_CONFIRM', 1, 'BG2') },
    created,
    { kind: 'pending', request: { code: 'BG2' } },
  ],
  [
    'requested, before the service tells of it',
    { ...due, session: collecting },
    created,
    { kind: 'created', request: { code: 'BG1' } },
  ],
  ['requested, and nothing can be loaded', undefined, created, { kind: 'created', request: { code: 'BG1' } }],
  ['requested, and the service knows no session', due, created, { kind: 'nothing' }],
  ['confirmed', { session: confirmed }, created, { kind: 'nothing' }],
  ['no cash', { session: collecting }, undefined, { kind: 'nothing' }],
  ['collecting', { ...due, session: collecting }, undefined, { kind: 'collecting' }],
])('%s', (_, info, request, view) => expect(handoverView(info, request, false)).toMatchObject(view));

test('both phones name the amount of the session, also when it was asked for again', () =>
  expect(handoverView({ session: session('PENDING_CONFIRM', '450000') }, created, true)).toMatchObject({
    request: { cash: 450_000 },
    buttons: ['confirm', 'cancel'],
  }));

test('a request is dropped once it has been seen waiting and waits no more', () => {
  const answer = (now: HandoverInfo['session']) => ({ data: { session: now }, isError: false });
  expect(stillCreated(created, answer(collecting))).toBe(created);
  expect(stillCreated(created, answer(confirmed))).toBeUndefined();
  const seen = stillCreated(created, answer(waiting))!;
  // Nobody saw it wait, and the next answer has to tell.
  const failed = stillCreated(created, { isError: true })!;
  expect(stillCreated(failed, { isError: true })).toBe(failed);
  for (const decided of [seen, failed]) {
    expect(stillCreated(decided, answer(waiting))).toBe(decided);
    expect(stillCreated(decided, { isError: false })).toBe(decided);
    for (const now of [collecting, confirmed, session('PENDING_CONFIRM', 1, 'BG2'), null])
      expect(stillCreated(decided, answer(now))).toBeUndefined();
  }
});

const request: HandoverStep = { kind: 'request', cash: 300_000 };
const cancel: HandoverStep = { kind: 'cancel', code: 'BG1' };
const confirm: HandoverStep = { kind: 'confirm', code: 'BG1', cash: 300_000 };
const history = { session_history: [{ id: 1, session_code: 'BG1' }] };

test.each<[string, HandoverInfo, HandoverStep[]]>([
  ['still collecting', { session: collecting }, [cancel]],
  ['waiting', { session: waiting }, [request]],
  ['waiting with other cash', { session: session('PENDING_CONFIRM', 5) }, []],
  ['confirmed', { session: confirmed }, [confirm]],
  ['confirmed, and collecting again', { ...history, session: session('COLLECTING', 0, 'BG2') }, [confirm]],
  ['gone', {}, [cancel]],
])('of a session that is %s a lost answer is known to have been a success', (_, info, taken) =>
  expect([request, cancel, confirm].filter((step) => isStepDone(step, info))).toEqual(taken),
);
