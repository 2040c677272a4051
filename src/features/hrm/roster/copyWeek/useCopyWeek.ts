import { useRef, useState } from 'react';
import { showToast } from '@/platform/toast';
import { useSureWrite } from '@/services/query/useSureWrite';
import { holdOverlay } from '@/stores/useLoadingStore';
import { unwrapHrmDetail } from '@/utils/hrm/hrmEnvelope';
import { useNewest } from '@/utils/useNewest';
import type { CopyWeekRequest, CopyWeekResult, CopyWeekUndoResult } from '../../shifts/rostersApi';
import {
  fetchRoster,
  useRosterCopyWeekMutation,
  useRosterCopyWeekPreviewMutation,
  useRosterCopyWeekUndoMutation,
} from '../../shifts/useRostersQueries';
import { tellFailure } from '../tellFailure';
import { copiedShifts, liveShiftIds, type CopiedShift } from './copyWeekRules';

/** From where to where; it stands still from the trial run on. */
export type CopyPlan = Omit<CopyWeekRequest, 'conflictStrategy' | 'previewOnly'>;

/** What a run has done. Without `answer` the service's got lost, and with it the right to undo the run. */
export type CopyRun = { request: CopyWeekRequest; created: number; answer?: CopyWeekResult };

type Undo = CopyRun & { sessionId: string };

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

const weeksOf = ({ locationId, sourceWeekStartDate, targetWeekStartDate }: CopyPlan) =>
  [locationId, sourceWeekStartDate, targetWeekStartDate].join(' ');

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

/** The trial run, the copy and its undo. */
export function useCopyWeek() {
  const preview = useRosterCopyWeekPreviewMutation();
  const copy = useRosterCopyWeekMutation();
  const undo = useRosterCopyWeekUndoMutation();
  const begin = useNewest();
  const [trial, setTrial] = useState<{ isRunning: boolean; answer?: CopyWeekResult | null }>({ isRunning: false });
  const [run, setRun] = useState<CopyRun | null>(null);
  const [undone, setUndone] = useState<readonly CopiedShift[] | null>(null);
  /** What the target week held before the first press; the same weeks keep it until the service has answered. */
  const before = useRef<{ weeks: string; ids: ReadonlySet<string> }>(undefined);

  const tryOut = async (request: CopyWeekRequest) => {
    const isNewest = begin();
    setTrial({ isRunning: true });
    const response = await preview.mutateAsync(request).catch(() => null);
    if (isNewest()) setTrial({ isRunning: false, answer: unwrapHrmDetail(response?.data) });
  };

  const copying = useSureWrite<CopyWeekRequest, CopyWeekResult, CopiedShift[], undefined, boolean>({
    /** Whether an earlier press, given up for lost, has worked after all: "overwrite" would then bury the old week. */
    prepare: async (request) => {
      const weeks = weeksOf(request);
      if (before.current?.weeks === weeks) return (await readCopies(request, before.current.ids)).length > 0;
      const target = await readWeek(request.locationId, request.targetWeekStartDate);
      before.current = { weeks, ids: liveShiftIds(target) };
      return false;
    },
    send: async (request, isThere) => {
      const answer = isThere ? null : unwrapHrmDetail((await copy.mutateAsync(request)).data);
      if (!answer) throw new Error('No answer tells of this copy: look into the roster');
      return answer;
    },
    lookUp: async (request) => {
      const made = await readCopies(request, before.current!.ids);
      return made.length ? made : null;
    },
  });

  const undoing = useSureWrite<Undo, CopyWeekUndoResult | null, CopiedShift[]>({
    send: async ({ sessionId }) => unwrapHrmDetail((await undo.mutateAsync(sessionId)).data),
    /** Undone when none of the copies is left but those that somebody has begun to work. */
    lookUp: async ({ request }) => {
      const left = await readCopies(request, before.current!.ids);
      return left.some(({ status }) => status === 'scheduled' || status === 'needs_review') ? null : left;
    },
  });

  return {
    trial,
    run,
    /** The shifts that an undo had to leave; null before one. */
    undone,
    isCopying: copying.isBusy,
    isUndoing: undoing.isBusy,
    tryOut,
    forgetTrial: () => {
      begin();
      setTrial({ isRunning: false });
    },
    copy: async (request: CopyWeekRequest) => {
      const release = holdOverlay('Đang sao chép tuần...');
      const outcome = await copying.press(request).finally(release);
      if (!outcome) return;
      if (outcome.kind === 'done')
        setRun({ request: outcome.request, created: outcome.answer.created, answer: outcome.answer });
      else if (outcome.kind === 'found') setRun({ request: outcome.request, created: outcome.found.length });
      else {
        if (outcome.kind === 'refused') before.current = undefined;
        tellFailure(outcome, LOST.copy);
        void tryOut(request);
      }
    },
    undo: async () => {
      const sessionId = run?.answer?.sessionId;
      if (!sessionId) return;
      const release = holdOverlay('Đang hoàn tác...');
      const outcome = await undoing.press({ ...run, sessionId }).finally(release);
      if (!outcome) return;
      if (outcome.kind !== 'done' && outcome.kind !== 'found') return tellFailure(outcome, LOST.undo);
      setUndone(outcome.kind === 'done' ? (outcome.answer?.skippedAttended ?? []) : outcome.found);
      showToast({ type: 'success', icon: 'success', message: 'Đã hoàn tác phiên sao chép' });
    },
  };
}

export type CopyWeek = ReturnType<typeof useCopyWeek>;
