import { interruptedInterviews } from '@/stores/interruptedInterviews';
import { goneWithPerson } from '@/stores/sessionData';
import { useAuthStore } from '@/stores/useAuthStore';
import type { NoteValues } from './noteValues';
import { deleteTempFile, type PickedUploadFile } from './uploadFiles';

/** The session has ended under whoever is at work. */
export const isInterrupted = (): boolean => !useAuthStore.getState().accessToken;

/** What lies on the phone. */
type Stored<Work> = {
  of: (person: string) => Record<string, object>;
  set: (person: string, interviewId: string, work?: Work) => void;
};

/** By interview; `drop` throws away what nobody may find any more. */
function interruptedWork<Work extends object>(stored: Stored<Work>, drop: (work: Work) => void = () => {}) {
  let works: Map<string, Work> | undefined;
  goneWithPerson(() => {
    works?.forEach(drop);
    works = undefined;
  });
  return (interviewId: string) => {
    const person = String(useAuthStore.getState().user?.id);
    const own = (works ??= new Map(Object.entries(stored.of(person)) as [string, Work][]));
    const protect = (work?: Work) => {
      if (own === works) stored.set(person, interviewId, work);
    };
    return {
      found: own.get(interviewId),
      /** For whoever comes back after Android has closed the app. */
      protect,
      /** It is in somebody's hands again. */
      take: () => void own.delete(interviewId),
      /** A recording takes a moment to end, in which somebody else may have come. */
      keep: (work: Work) => {
        if (own !== works) return drop(work);
        own.set(interviewId, work);
        protect(work);
      },
      /** Saved, or given up. */
      settle: () => {
        own.delete(interviewId);
        protect();
      },
    };
  };
}

// What an expired session has interrupted, or Android by closing the app: the same person finds it in the interview when
// they come back. So do those who left while their notes were being sent, unless they got through.
export const interruptedNotes = interruptedWork<{ values: NoteValues }>(interruptedInterviews.notes);
export const interruptedTake = interruptedWork<PickedUploadFile>(interruptedInterviews.takes, ({ uri }) =>
  deleteTempFile(uri),
);
