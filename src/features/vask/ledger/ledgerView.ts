/*
 * Turns a fetched ledger into what the screen draws: a headline, counts and one flat list of rows.
 * `entriesOf` pairs the tasks with their notes, and `ledgerView` lays them out in the order of
 * `LEDGER_GROUPS`, so counts, headings and task rows come from the same entries. The current time
 * is passed in and not read here. The session functions also serve to name a session and to choose
 * which ledger to open.
 */
import { joinWithDots } from '@/utils/joinWithDots';
import type {
  VaskHandedOverEntry,
  VaskPendingApprovalTask,
  VaskShiftClosingLedger,
  VaskShiftSession,
} from '@/utils/vask/operationRecords';
import { vaskSessionLabel } from '@/utils/vask/sessionLabels';
import type { VaskTask } from '@/utils/vask/taskRecords';
import { vaskRecordedItems } from '@/utils/vask/taskTexts';
import { vaskParseMs } from '@/utils/vask/vaskTime';
import { formatVnDate, formatVnTime, relativeDeadline } from '@/utils/vietnamTime';
import { onlyWithFields } from '@/utils/onlyWithFields';
import { LEDGER_GROUPS, type LedgerGroup, WAITING_AT_STORE_LABEL } from './ledgerLabels';

/** "14:00–22:00" */
export const sessionHours = ({ startAt, endAt }: VaskShiftSession): string =>
  `${formatVnTime(startAt)}–${formatVnTime(endAt)}`;
/**
 * Gives "Ca chiều 14:00–22:00", or just the hours if the group has no name.
 */
export const sessionName = (session: VaskShiftSession): string =>
  [session.groupName, sessionHours(session)].filter(Boolean).join(' ');

export type SessionTiming = 'ended' | 'coming' | 'running';

/**
 * The start belongs to the session and the end doesn't: for 14:00–22:00, 13:59 is coming, 14:00
 * and 21:59 are running, 22:00 is ended.
 */
export function sessionTiming(
  { startAt, endAt }: Pick<VaskShiftSession, 'startAt' | 'endAt'>,
  now: number,
): SessionTiming {
  // An end that can't be read becomes Infinity, so such a session never counts as ended.
  if (now >= (vaskParseMs(endAt) ?? Infinity)) return 'ended';
  // An unreadable start becomes -Infinity, so the session counts as running and not as coming.
  return now < (vaskParseMs(startAt) ?? -Infinity) ? 'coming' : 'running';
}

/** The code of the session whose ledger is to be shown: the picked one, or the day's only one. */
export const effectiveSession = (picked: string | undefined, sessions: readonly VaskShiftSession[]) =>
  picked || (sessions.length === 1 ? sessions[0]!.code : undefined);

type Entry = { task: VaskTask; note?: string };

/**
 * Gives a line such as "Đã ghi 1/2 đầu việc · Phiên nhận: Ca đêm". A missing deadline or receiving
 * session leaves its part out, and waiting at the store wins over a receiving session if the
 * answer has both.
 */
function handoverLine(
  { task, remainingDueAt, waitingAtStore, receivingShiftSession }: VaskHandedOverEntry,
  now: number,
) {
  const left = relativeDeadline(remainingDueAt, now).label;
  return joinWithDots(
    left && `Hạn còn lại: ${left}`,
    vaskRecordedItems(task) ?? 'Chưa có đầu việc',
    waitingAtStore
      ? WAITING_AT_STORE_LABEL
      : receivingShiftSession && `Phiên nhận: ${vaskSessionLabel({ name: receivingShiftSession.name })}`,
  );
}

function holdersLine({ approvalQueueHolders, approvalQueueHolder }: VaskPendingApprovalTask): string | undefined {
  // The list of holders wins; the single holder counts only if the list is missing or empty.
  // Holders without a name are dropped below, and with no names left there is no note.
  const holders = approvalQueueHolders?.length ? approvalQueueHolders : [approvalQueueHolder];
  const names = holders.flatMap((holder) => holder?.fullName || []);
  return names.length ? `Đang giữ: ${names.join(', ')}` : undefined;
}

/** The tasks of each group, with the notes for their rows. Remaining times are measured from `now`. */
function entriesOf(ledger: VaskShiftClosingLedger, now: number): Record<LedgerGroup, Entry[]> {
  // A missing or null group becomes an empty list. Entries of `missedInShift` and `handedOver`
  // wrap their task and are dropped without it, since a row needs the task's id.
  const { closed, missedInShift, handedOver, pendingApproval, stillOpenNotByShift } = ledger;
  return {
    closed: (closed ?? []).map((task) => ({ task })),
    missedInShift: onlyWithFields(missedInShift ?? [], 'task').map(({ task, closeReason }) => ({
      task,
      note: closeReason ?? undefined,
    })),
    handedOver: onlyWithFields(handedOver ?? [], 'task').map((entry) => ({
      task: entry.task,
      note: handoverLine(entry, now),
    })),
    pendingApproval: (pendingApproval ?? []).map((task) => ({ task, note: holdersLine(task) })),
    stillOpenNotByShift: (stillOpenNotByShift ?? []).map((task) => ({
      task,
      note: task.assignedBy?.fullName ? `Người giao: ${task.assignedBy.fullName}` : undefined,
    })),
  };
}

/**
 * A heading's id is the bare group name, by which the screen scrolls to it. A task's id starts
 * with its group, so a task listed in two groups still gets two different ids.
 */
export type LedgerRow = { id: string } & (
  | { kind: 'heading'; group: LedgerGroup; count: number }
  | ({ kind: 'task' } & Entry)
  | { kind: 'tomorrow'; tasks: VaskTask[] }
);

/** After this group come the next day's tasks. */
const BEFORE_TOMORROW: LedgerGroup = 'handedOver';

type Known = {
  /** The ledger's session, if the day's sessions have been fetched. */
  session?: VaskShiftSession;
  /** When the ledger was fetched, in milliseconds. */
  answeredAt: number;
};

/** What the ledger of a session says, from top to bottom. */
export function ledgerView(ledger: VaskShiftClosingLedger, { session, answeredAt }: Known) {
  const entries = entriesOf(ledger, answeredAt);
  const tomorrow = ledger.tomorrow ?? [];
  // With one closed task `a` and tasks for tomorrow, the rows start `closed`, `closed a`,
  // `missedInShift`, `handedOver`, `tomorrow`. The last comes even if nothing was handed over, but
  // not if tomorrow is empty. Without a known session the figures count as final.
  return {
    day: formatVnDate(ledger.operatingDate),
    headline: vaskSessionLabel({ name: ledger.shiftSession?.name }),
    manager: ledger.onDutyManager?.fullName,
    /** Figures fetched before the session's end aren't final, even if the session is over by now. */
    isProvisional: !!session && sessionTiming(session, answeredAt) !== 'ended',
    counts: LEDGER_GROUPS.map((group) => ({ group, count: entries[group].length })),
    rows: LEDGER_GROUPS.flatMap((group): LedgerRow[] => [
      { id: group, kind: 'heading', group, count: entries[group].length },
      ...entries[group].map((entry): LedgerRow => ({ id: `${group} ${entry.task.id}`, kind: 'task', ...entry })),
      ...(group === BEFORE_TOMORROW && tomorrow.length
        ? [{ id: 'tomorrow', kind: 'tomorrow', tasks: tomorrow } as const]
        : []),
    ]),
  };
}

export type LedgerView = ReturnType<typeof ledgerView>;
