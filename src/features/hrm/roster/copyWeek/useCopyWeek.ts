import { useRef, useState } from 'react';
import { showToast } from '@/platform/toast';
import { MAY_BE_ANOTHER } from '@/services/query/lostAnswer';
import { useSureWrite } from '@/services/query/useSureWrite';
import { holdOverlay } from '@/stores/useLoadingStore';
import { unwrapHrmDetail } from '@/utils/hrm/hrmEnvelope';
import { useInFront } from '@/hooks/useInFront';
import { useLatestRequest } from '@/hooks/useLatestRequest';
import type { CopyWeekRequest, CopyWeekResult } from '../../shifts/rostersApi';
import {
  fetchRoster,
  useRosterCopyWeekMutation,
  useRosterCopyWeekPreviewMutation,
  useRosterCopyWeekUndoMutation,
} from '../../shifts/useRostersQueries';
import { NOT_SENT, tellRosterFailure } from '../tellRosterFailure';
import { copiedShifts, liveShiftIds, type CopiedShift } from './copyWeekRules';

/** The location and the weeks of a copy, fixed once the trial run has started. */
export type CopyPlan = Omit<CopyWeekRequest, 'conflictStrategy' | 'previewOnly'>;

/** The result of a copy. If the service's answer got lost, `answer` is missing, and the copy can't be undone. */
export type CopyRun = { request: CopyWeekRequest; created?: number | null; answer?: CopyWeekResult };

type Copying = {
  request: CopyWeekRequest;
  /** How many shifts the trial run said would be created; undefined if unknown. */
  promised?: number;
};

type Undo = {
  sessionId: string;
  request: CopyWeekRequest;
  /** The ids of the target week's shifts before the copy. */
  before: ReadonlySet<string>;
};

async function readWeek(locationId: string, date: string) {
  const roster = await fetchRoster({ locationId, view: 'weekly', date });
  if (!roster) throw new Error('No roster to look into');
  return roster;
}

async function readCopies(request: CopyWeekRequest, before: ReadonlySet<string>): Promise<CopiedShift[]> {
  const { locationId, sourceWeekStartDate, targetWeekStartDate } = request;
  const [source, target] = await Promise.all([
    readWeek(locationId, sourceWeekStartDate),
    readWeek(locationId, targetWeekStartDate),
  ]);
  return copiedShifts(request, source, target, before);
}

const LOST = {
  copy: {
    notDone: 'Mất kết nối, chưa ca nào được sao chép. Xem lại bản chạy thử rồi sao chép lần nữa.',
    unknown:
      'Mất kết nối nên chưa rõ tuần đã được sao chép hay chưa. Khi có mạng hãy bấm lại: ứng dụng xem lịch trước, không sao chép hai lần.',
  },
  undo: {
    notDone: 'Mất kết nối, chưa hoàn tác được. Hãy bấm hoàn tác lần nữa.',
    unknown:
      'Mất kết nối nên chưa rõ phiên sao chép đã được hoàn tác hay chưa. Khi có mạng hãy bấm lại: ứng dụng xem lịch trước.',
  },
};

/** For a copy without an answer: the new shifts may be a colleague's, or all that was left to copy. */
const fewerThanPromised = (count: number) =>
  `Mất kết nối. Tuần đích có thêm ${count} ca, ít hơn bản chạy thử. Xem lại bản chạy thử, còn thiếu thì sao chép lần nữa.`;

/** The trial run, the copy and its undo. */
export function useCopyWeek() {
  const preview = useRosterCopyWeekPreviewMutation();
  const copy = useRosterCopyWeekMutation();
  const undo = useRosterCopyWeekUndoMutation();
  const begin = useLatestRequest();
  const { isInFront } = useInFront();
  const [trial, setTrial] = useState<{ isRunning: boolean; answer?: CopyWeekResult | null }>({ isRunning: false });
  const [run, setRun] = useState<CopyRun | null>(null);
  const [undone, setUndone] = useState<readonly CopiedShift[] | null>(null);
  const [undoable, setUndoable] = useState<Undo | null>(null);

  const tryOut = async (request: CopyWeekRequest) => {
    const isNewest = begin();
    setTrial({ isRunning: true });
    const response = await preview.mutateAsync(request).catch(() => null);
    if (isNewest()) setTrial({ isRunning: false, answer: unwrapHrmDetail(response?.data) });
  };

  /** How many new shifts the target week has after a copy without an answer. */
  const newShifts = useRef(0);
  const copying = useSureWrite({
    prepare: async ({ request }: Copying) =>
      liveShiftIds(await readWeek(request.locationId, request.targetWeekStartDate)),
    known: (_, before) => before,
    send: async ({ request }, _, before) => {
      const answer = unwrapHrmDetail((await copy.mutateAsync(request)).data);
      if (!answer) throw new Error('No answer tells of this copy: look into the roster');
      return { answer, before };
    },
    /** Colleagues plan the same week: fewer new shifts than the trial run announced don't prove a copy. */
    lookUp: async ({ request, promised }, before) => {
      const made = await readCopies(request, before);
      newShifts.current = made.length;
      if (made.length && promised === undefined) throw MAY_BE_ANOTHER;
      return made.length && made.length >= promised! ? made : null;
    },
    isSame: (earlier, now) => JSON.stringify(earlier.request) === JSON.stringify(now.request),
  });

  const undoing = useSureWrite({
    send: async ({ sessionId }: Undo) => unwrapHrmDetail((await undo.mutateAsync(sessionId)).data),
    /** Undone when the only copies left are those that somebody has begun to work. */
    lookUp: async ({ request, before }) => {
      const left = await readCopies(request, before);
      return left.some(({ status }) => status === 'scheduled' || status === 'needs_review') ? null : left;
    },
  });

  return {
    trial,
    run,
    /** The shifts that the undo couldn't remove; null before an undo. */
    undone,
    isCopying: copying.isBusy,
    isUndoing: undoing.isBusy,
    tryOut,
    forgetTrial: () => {
      begin();
      setTrial({ isRunning: false });
    },
    copy: async (request: CopyWeekRequest) => {
      newShifts.current = 0;
      const release = holdOverlay('Đang sao chép tuần...', isInFront);
      const outcome = await copying.press({ request, promised: trial.answer?.created ?? undefined }).finally(release);
      if (!outcome) return;
      if (outcome.kind === 'done') {
        const { answer, before } = outcome.answer;
        setRun({ request, created: answer.created, answer });
        if (answer.sessionId) setUndoable({ sessionId: answer.sessionId, request, before });
        return;
      }
      if (outcome.kind === 'found') return setRun({ request, created: outcome.found.length });
      if (outcome.kind === 'earlierInstead') {
        const message = `Lần sao chép trước đã tới nơi: ${outcome.found.length} ca đã được tạo. ${NOT_SENT}`;
        showToast({ type: 'warning', message, duration: 6000 });
      } else {
        const count = newShifts.current;
        tellRosterFailure(outcome, count ? { ...LOST.copy, notDone: fewerThanPromised(count) } : LOST.copy);
      }
      void tryOut(request);
    },
    undo: async () => {
      if (!undoable) return;
      const release = holdOverlay('Đang hoàn tác...', isInFront);
      const outcome = await undoing.pressThrough(undoable).finally(release);
      if (!outcome) return;
      if (outcome.kind !== 'done' && outcome.kind !== 'found') return tellRosterFailure(outcome, LOST.undo);
      setUndone(outcome.kind === 'done' ? (outcome.answer?.skippedAttended ?? []) : outcome.found);
      showToast({ type: 'success', icon: 'success', message: 'Đã hoàn tác phiên sao chép' });
    },
  };
}

export type CopyWeek = ReturnType<typeof useCopyWeek>;
