import { useEffect, useEffectEvent, useState } from 'react';
import { showToast } from '@/platform/toast';
import { queryClient } from '@/services/query/queryClient';
import { useSureWrite } from '@/services/query/useSureWrite';
import { whileLookingUp } from '@/services/query/whileLoading';
import type { RosterDraft } from '@/stores/useRosterDayStore';
import { readHrmError } from '@/utils/hrm/hrmErrors';
import { useIsUnmounted } from '@/utils/useIsUnmounted';
import type { RosterAssignItem, RosterParams } from '../shifts/rostersApi';
import { shiftsKeys } from '../shifts/shiftsKeys';
import { fetchRoster, useRosterAssignMutation, useRosterAssignPreviewMutation } from '../shifts/useRostersQueries';
import { tellBatchResults } from '../tellBatchResults';
import {
  canConfirmReview,
  outcomesInRoster,
  reviewEntries,
  reviewTally,
  sentEntries,
  submitItems,
  submitOutcomes,
  summaryMessage,
  type BulkSubmitResult,
  type Dropped,
  type PersonOutcome,
  type Reasons,
  type ReviewEntry,
} from './dayReviewRules';
import { isRosterBulkResult } from './shiftCompliance';
import { LOOKING_UP } from './tellRosterFailure';

type Person = { employeeId: string; code: string };

/** What a write has done. */
export type ReviewSubmitted = {
  created: Person[];
  pending: Person[];
  /** Somebody's outcome isn't what the dry run foretold: the review goes on. */
  mismatch: boolean;
  message: string;
};

type Submission = { items: RosterAssignItem[]; sent: readonly ReviewEntry[]; blocked: number };

type Params = {
  date: string;
  /** Whose roster it is. */
  scope: Pick<RosterParams, 'locationId' | 'orgUnitId'>;
  drafts: readonly RosterDraft[];
  onSubmitted: (submitted: ReviewSubmitted) => void;
};

const REASON_MAX = 500;

/** Neither the write nor the roster has answered. */
export const NOT_KNOWN =
  'Mất kết nối khi gửi, chưa rõ ca đã được xếp hay chưa. Lịch ca sẽ được xem lại trước khi gửi thêm.';

/** Who of these people has a shift or a request now; nothing when nobody has. */
async function findInRoster(people: readonly ReviewEntry[], params: RosterParams & { date: string }) {
  const roster = await fetchRoster(params);
  if (!roster) throw new Error('No roster to look into');
  const held = outcomesInRoster(people, roster, params.date);
  return held.created + held.pending ? held : null;
}

/** Another manager has planned some of these people since the roster was read. */
class PlannedMeanwhile extends Error {
  constructor(readonly held: BulkSubmitResult) {
    super('Planned meanwhile');
  }
}

/** For whoever has closed the review meanwhile. */
function tellWhoLeft({ sent }: Submission, result: BulkSubmitResult): void {
  const done = idsOfDone(result);
  const people = sent.map(({ draft }) => ({ name: draft.employeeName, success: done.has(draft.employeeId) }));
  tellBatchResults('Kết quả xếp ca', people);
}

const idsOfDone = ({ perPerson }: BulkSubmitResult) =>
  new Set(perPerson.filter(({ outcome }) => outcome !== 'failed').map(({ employeeId }) => employeeId));

/** The review of a day's drafts from its opening: the dry run, the reasons, and the one request that writes them. */
export function useDayReview({ date, scope, drafts, onSubmitted }: Params) {
  const preview = useRosterAssignPreviewMutation();
  const assign = useRosterAssignMutation();
  const [people, setPeople] = useState(drafts);
  /** No answer came to this write, and the roster can't be read: nothing more is sent before it can. */
  const [lost, setLost] = useState<Submission | null>(null);
  const [dropped, setDropped] = useState<Dropped>(new Set());
  const [reasons, setReasons] = useState<Reasons>(new Map());
  const [results, setResults] = useState<readonly PersonOutcome[] | null>(null);
  const hasLeft = useIsUnmounted();

  const runCheck = (checked: readonly RosterDraft[]) =>
    preview.mutate({
      mode: 'bulk',
      items: checked.map(({ employeeId, template, locationId }) => ({
        employeeId,
        date,
        shiftTemplateId: template.id,
        locationId,
      })),
    });
  const dayRoster = { ...scope, view: 'daily', date } as const;
  const onOpen = useEffectEvent(() => {
    runCheck(people);
    // The review says how many work each shift, and other managers plan, too.
    void fetchRoster(dayRoster).catch(() => {});
  });
  useEffect(() => onOpen(), []);

  // The mutation tells of its latest call alone.
  const verdicts = preview.data?.data?.data;
  const answer = !lost && isRosterBulkResult(verdicts) ? verdicts : null;
  const entries = answer ? reviewEntries(people, answer) : [];
  const tally = reviewTally(entries, dropped);

  const write = useSureWrite({
    // The service would give them a second shift. Without this answer the plan is sent as it was checked.
    prepare: async ({ sent }: Submission) => {
      const held = await findInRoster(sent, dayRoster).catch(() => null);
      if (held) throw new PlannedMeanwhile(held);
    },
    goesOn: () => true,
    send: ({ items }) => assign.mutateAsync({ mode: 'bulk', items }),
    lookUp: ({ sent }) => whileLookingUp(LOOKING_UP, () => findInRoster(sent, dayRoster)),
  });

  function report({ sent, blocked }: Submission, result: BulkSubmitResult, mismatch: boolean) {
    const codes = new Map(sent.map(({ draft }) => [draft.employeeId, draft.template.code]));
    const having = (wanted: PersonOutcome['outcome']) =>
      result.perPerson
        .filter(({ outcome }) => outcome === wanted)
        .map(({ employeeId }) => ({ employeeId, code: codes.get(employeeId) ?? '' }));
    const message = summaryMessage({ ...result, blocked: blocked + result.failed });
    onSubmitted({ created: having('created'), pending: having('pending'), mismatch, message });
  }

  /** Whoever stands in the roster is done; the others are checked again before anything more is sent. */
  function goOnWithout(submission: Submission, held: BulkSubmitResult, pressed: Submission) {
    const done = idsOfDone(held);
    const isOver = pressed.sent.every(({ draft }) => done.has(draft.employeeId));
    report(submission, held, !isOver);
    if (isOver) return;
    if (hasLeft()) return tellWhoLeft(pressed, held);
    const message = `Mất kết nối khi gửi. ${summaryMessage({ ...held, blocked: 0 })} Xem lại những người còn lại.`;
    showToast({ type: 'warning', message, duration: 5000 });
    checkOthers(held);
  }

  function checkOthers(held: BulkSubmitResult) {
    const done = idsOfDone(held);
    const left = people.filter(({ employeeId }) => !done.has(employeeId));
    setPeople(left);
    if (left.length) runCheck(left);
  }

  function leaveToOthers(held: BulkSubmitResult) {
    const done = idsOfDone(held);
    const names = people.filter(({ employeeId }) => done.has(employeeId)).map(({ employeeName }) => employeeName);
    const message = `${names.join(', ')} vừa được người khác xếp ca nên không gửi nữa. Xem lại trước khi xếp.`;
    showToast({ type: 'warning', message, duration: 6000 });
    checkOthers(held);
  }

  async function submit(submission: Submission) {
    const outcome = await write.press(submission);
    if (!outcome) return;
    setLost(outcome.kind === 'unknown' ? outcome.request : null);
    switch (outcome.kind) {
      case 'done': {
        const answer = outcome.answer.data?.data;
        const result = submitOutcomes(outcome.request.sent, isRosterBulkResult(answer) ? answer : null);
        report(outcome.request, result, result.mismatch);
        if (!result.mismatch) return;
        return hasLeft() ? tellWhoLeft(outcome.request, result) : setResults(result.perPerson);
      }
      case 'refused':
        return showToast({ type: 'danger', icon: 'danger', message: readHrmError(outcome.error).message });
      case 'found':
      case 'earlierInstead':
        return goOnWithout(outcome.request, outcome.found, submission);
      case 'notDone':
        if (outcome.error instanceof PlannedMeanwhile) return leaveToOthers(outcome.error.held);
        showToast({ type: 'warning', message: 'Mất kết nối khi gửi, chưa ca nào được xếp. Xem lại rồi gửi lần nữa.' });
        return runCheck(people);
      case 'unknown':
        // Whoever closes the review plans on no roster from before this write.
        void queryClient.resetQueries({ queryKey: shiftsKeys.rosters });
        if (hasLeft()) showToast({ type: 'warning', message: NOT_KNOWN, duration: 6000 });
    }
  }

  function stateOf() {
    if (lost) return 'unknown';
    if (answer) return 'ready';
    return preview.isIdle || preview.isPending ? 'checking' : 'failed';
  }

  const canConfirm = !!answer && !write.isBusy && canConfirmReview(entries, dropped, reasons);
  return {
    state: stateOf(),
    entries,
    dropped,
    tally,
    /** Who needs a reason. */
    warned: sentEntries(entries, dropped).filter(({ kind }) => kind === 'warned'),
    reasons,
    results,
    isSending: write.isBusy,
    canConfirm,
    drop: (employeeId: string) => setDropped((held) => new Set([...held, employeeId])),
    giveReason: (employeeIds: readonly string[], reason: string) =>
      setReasons((held) => new Map([...held, ...employeeIds.map((id) => [id, reason.slice(0, REASON_MAX)] as const)])),
    /** The dry run again, or the look into the roster that a lost answer needs. */
    retry: () => (lost ? void submit(lost) : runCheck(people)),
    confirm: () => {
      if (!canConfirm) return;
      const items = submitItems(entries, dropped, reasons, date);
      void submit({ items, sent: sentEntries(entries, dropped), blocked: tally.blocked });
    },
  };
}

export type DayReview = ReturnType<typeof useDayReview>;
