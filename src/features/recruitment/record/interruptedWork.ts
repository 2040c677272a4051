import { interruptedInterviews } from '@/stores/interruptedInterviews';
import { goneWithPerson } from '@/stores/sessionData';
import { useAuthStore } from '@/stores/useAuthStore';
import type { NoteValues } from './noteValues';
import { deleteTempFile, type PickedUploadFile } from './uploadFiles';

/** Whether the session has ended: a screen that closes now was interrupted, not left by its person. */
export const isInterrupted = (): boolean => !useAuthStore.getState().accessToken;

/** The copies on the phone, which survive a restart of the app. */
type Stored<Work> = {
  of: (person: string) => Record<string, object>;
  set: (person: string, interviewId: string, work?: Work) => void;
};

/** Keeps a person's unfinished work, by interview. `drop` cleans up after work that nobody may find any more. */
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
      /** Updates the copy on the phone, in case Android closes the app. Without work it is deleted. */
      protect,
      /** A screen shows the work again. The copy on the phone stays until `settle`. */
      take: () => void own.delete(interviewId),
      /** Keeps the work, unless its person's data have been deleted by now: a recording takes a moment to end. */
      keep: (work: Work) => {
        if (own !== works) return drop(work);
        own.set(interviewId, work);
        protect(work);
      },
      /** Forgets the work, which has been saved or given up. */
      settle: () => {
        own.delete(interviewId);
        protect();
      },
    };
  };
}

// Work that was interrupted because the session expired or Android closed the app: the same person finds it when they
// open the interview again. Notes are also kept if their form is left while they are being sent or after a save without
// an answer, until they are saved.
export const interruptedNotes = interruptedWork<{ values: NoteValues }>(interruptedInterviews.notes);
export const interruptedTake = interruptedWork<PickedUploadFile>(interruptedInterviews.takes, ({ uri }) =>
  deleteTempFile(uri),
);
