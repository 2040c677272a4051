import { useEffect, useEffectEvent, useState } from 'react';
import { showToast } from '@/platform/toast';
import { queryClient } from '@/services/query/queryClient';
import { useSureWrite } from '@/services/query/useSureWrite';
import { whileLookingUp } from '@/services/query/whileLoading';
import type { RosterDraft } from '@/stores/useRosterDayStore';
import { readHrmError } from '@/utils/hrm/hrmErrors';
import { useIsUnmounted } from '@/hooks/useIsUnmounted';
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
  /** Some people got another result than the dry run said, or are still to be sent: the review stays open. */
  mismatch: boolean;
  message: string;
};

type Submission = { items: RosterAssignItem[]; sent: readonly ReviewEntry[]; blocked: number };

type Params = {
  date: string;
  /** The location or unit whose roster is shown. */
  scope: Pick<RosterParams, 'locationId' | 'orgUnitId'>;
  drafts: readonly RosterDraft[];
  onSubmitted: (submitted: ReviewSubmitted) => void;
};

const REASON_MAX = 500;

/** Shown when neither the write nor the check of the roster got an answer. */
export const NOT_KNOWN =
  'Mất kết nối khi gửi, chưa rõ ca đã được xếp hay chưa. Lịch ca sẽ được xem lại trước khi gửi thêm.';

/** Returns which of these people have a shift or a request in the roster by now; null if none of them does. */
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

/** For a review that was closed before the answer came: shows the results in a toast. */
function tellWhoLeft({ sent }: Submission, result: BulkSubmitResult): void {
  const done = idsOfDone(result);
  const people = sent.map(({ draft }) => ({ name: draft.employeeName, success: done.has(draft.employeeId) }));
  tellBatchResults('Kết quả xếp ca', people);
}

const idsOfDone = ({ perPerson }: BulkSubmitResult) =>
  new Set(perPerson.filter(({ outcome }) => outcome !== 'failed').map(({ employeeId }) => employeeId));

/** The review of a day's drafts: the dry run, the reasons for exceptions, and the one request that saves them all. */
export function useDayReview({ date, scope, drafts, onSubmitted }: Params) {
  const preview = useRosterAssignPreviewMutation();
  const assign = useRosterAssignMutation();
  const [people, setPeople] = useState(drafts);
  /** A write without an answer, while the roster can't be read either. Nothing more is sent until it can. */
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
    // Refreshes the headcounts that the review shows, since other managers plan the same day.
    void fetchRoster(dayRoster).catch(() => {});
  });
  useEffect(() => onOpen(), []);

  // This is the answer to the latest call only, so the verdicts always belong to `people`.
  const verdicts = preview.data?.data?.data;
  const answer = !lost && isRosterBulkResult(verdicts) ? verdicts : null;
  const entries = answer ? reviewEntries(people, answer) : [];
  const tally = reviewTally(entries, dropped);

  const write = useSureWrite({
    // Nothing is sent if another manager has planned some of these people by now: the service would give them a second
    // shift. If the roster can't be read, the drafts are sent as they were checked.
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

  /** People with a shift or request in the roster are done. The others are checked again before more is sent. */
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
        // Clears the rosters from before this write: after closing the review nobody must plan on them.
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
    /** Repeats the dry run. After a lost answer it checks the roster, and sends again if nothing has arrived. */
    retry: () => (lost ? void submit(lost) : runCheck(people)),
    confirm: () => {
      if (!canConfirm) return;
      const items = submitItems(entries, dropped, reasons, date);
      void submit({ items, sent: sentEntries(entries, dropped), blocked: tally.blocked });
    },
  };
}

export type DayReview = ReturnType<typeof useDayReview>;
