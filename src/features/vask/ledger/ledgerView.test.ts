/*
 * Checks how a ledger answer becomes rows, notes and a headline, and how a session's times and the
 * day's sessions are judged. The helpers build a nearly empty answer, add the groups under test
 * and flatten the resulting rows to short strings, so that order, counts and notes can be compared
 * at once. Times are fixed and passed in, so the results don't depend on the clock.
 */
import type { VaskShiftClosingLedger, VaskShiftSession } from '@/utils/vask/operationRecords';
import { vaskItem, vaskTask } from '../../../../test/vaskTask';
import { effectiveSession, ledgerView, sessionName, sessionTiming } from './ledgerView';

const session: VaskShiftSession = {
  code: 'NH01-C',
  groupName: 'Ca chiều',
  startAt: '2026-06-15T14:00:00+07:00',
  endAt: '2026-06-15T22:00:00+07:00',
};
/**
 * A clock time on the session's day, with the offset written out so that the machine's own time
 * zone doesn't matter.
 */
const at = (clock: string) => Date.parse(`2026-06-15T${clock}:00+07:00`);
const ledger = (groups: Partial<VaskShiftClosingLedger> = {}): VaskShiftClosingLedger => ({
  operatingDate: '2026-06-15',
  shiftSession: { id: 's1', name: 'Ca chiều' },
  ...groups,
});
/**
 * One string per row: `closed 1` for a heading, `b: Hết ca` for a task with a note, `a` for one
 * without, `tomorrow 2` for the folded block. The ledger counts as fetched at 22:00, from which
 * remaining times are measured.
 */
const shown = (groups: Partial<VaskShiftClosingLedger>) =>
  ledgerView(ledger(groups), { session, answeredAt: at('22:00') }).rows.map((row) =>
    row.kind === 'heading'
      ? `${row.group} ${row.count}`
      : row.kind === 'task'
        ? [row.task.id, row.note].filter(Boolean).join(': ')
        : `tomorrow ${row.tasks.length}`,
  );

test('figures fetched before the session’s end are provisional; those opened from a push are final, as its session has ended', () => {
  const isProvisional = (answeredAt: number, of?: VaskShiftSession) =>
    ledgerView(ledger(), { session: of, answeredAt }).isProvisional;
  // The end itself counts as over: one minute earlier is provisional, 22:00 is not.
  expect([isProvisional(at('21:59'), session), isProvisional(at('22:00'), session)]).toEqual([true, false]);
  // An end that can't be read never passes, so the figures stay provisional even at 23:00.
  expect(isProvisional(at('23:00'), { ...session, endAt: 'sau' })).toBe(true);
  expect(isProvisional(at('23:00'))).toBe(false);
});

test('a session is to come, running, then ended', () => {
  const timings = ['13:59', '14:00', '21:59', '22:00'].map((clock) => sessionTiming(session, at(clock)));
  expect(timings).toEqual(['coming', 'running', 'running', 'ended']);
  expect(sessionTiming({ ...session, startAt: '', endAt: '' }, 0)).toBe('running');
  expect(sessionName(session)).toBe('Ca chiều 14:00–22:00');
});

test('only a day’s single session opens by itself', () => {
  const other = { ...session, code: 'NH01-D' };
  // No session and two sessions both leave the choice open; exactly one is taken.
  expect([[], [session], [session, other]].map((sessions) => effectiveSession(undefined, sessions))).toEqual([
    undefined,
    'NH01-C',
    undefined,
  ]);
  // A picked code wins even if it isn't among the day's sessions, as a code from the route needs
  // no fetched list.
  expect(effectiveSession('NH01-D', [session])).toBe('NH01-D');
});

test('the headline is the session’s name, unless it is missing or only a code', () => {
  const headline = (name?: string) =>
    ledgerView(ledger({ shiftSession: { id: 's1', name } }), { answeredAt: 0 }).headline;
  expect([headline('Ca chiều'), headline('NH01|C'), headline()]).toEqual(['Ca chiều', 'Phiên ca', 'Phiên ca']);
});

test('every group has a heading, even if the answer lacks it; tomorrow’s tasks follow those handed over', () => {
  const [a, b, c, d, e] = ['a', 'b', 'c', 'd', 'e'].map((id) => vaskTask({ id }));
  expect(shown({})).toEqual([
    'closed 0',
    'missedInShift 0',
    'handedOver 0',
    'pendingApproval 0',
    'stillOpenNotByShift 0',
  ]);
  // The second missed entry has no task and is dropped, so the count is 1. For `d` the empty list
  // of holders gives way to the single holder, and `e` has neither and gets no note. Tasks `a` and
  // `b` each stand in two groups.
  expect(
    shown({
      closed: [a!],
      missedInShift: [{ task: b!, closeReason: 'Hết ca' }, { closeReason: 'Đã xoá' } as never],
      handedOver: null,
      pendingApproval: [
        { ...c!, approvalQueueHolders: [{ fullName: 'Lan' }, { fullName: 'Minh' }] },
        { ...d!, approvalQueueHolders: [], approvalQueueHolder: { fullName: 'Vy' } },
        e!,
      ],
      stillOpenNotByShift: [{ ...a!, assignedBy: { fullName: 'Vy' } }, b!],
      tomorrow: [c!, d!],
    }),
  ).toEqual([
    'closed 1',
    'a',
    'missedInShift 1',
    'b: Hết ca',
    'handedOver 0',
    'tomorrow 2',
    'pendingApproval 3',
    'c: Đang giữ: Lan, Minh',
    'd: Đang giữ: Vy',
    'e',
    'stillOpenNotByShift 2',
    'a: Người giao: Vy',
    'b',
  ]);
});

// Measured from 22:00, a deadline at 01:00 leaves 3 hours and one at 21:30 is 30 minutes past. Row
// 3 is the task, because the headings of the first three groups take rows 0 to 2. In the last case
// waiting at the store wins over the named session.
test.each([
  [{ remainingDueAt: '2026-06-16T01:00:00+07:00' }, 'Hạn còn lại: Còn 3 giờ · Chưa có đầu việc'],
  [{ remainingDueAt: '2026-06-15T21:30:00+07:00' }, 'Hạn còn lại: Quá hạn 30 phút · Chưa có đầu việc'],
  [
    {
      task: vaskTask({ checklist: [vaskItem(), vaskItem({ outcome: null })] }),
      receivingShiftSession: { name: 'Ca đêm' },
    },
    'Đã ghi 1/2 đầu việc · Phiên nhận: Ca đêm',
  ],
  [
    { waitingAtStore: true, receivingShiftSession: { name: 'Ca đêm' } },
    'Chưa có đầu việc · Chờ ở cửa hàng — ngày mai chưa có lịch ca',
  ],
])('%j is handed over as "%s"', (entry, line) =>
  expect(shown({ handedOver: [{ task: vaskTask(), ...entry }] })[3]).toBe(`task-1: ${line}`),
);
