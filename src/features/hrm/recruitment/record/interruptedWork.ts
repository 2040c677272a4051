import { interruptedInterviews } from '@/stores/interruptedInterviews';
import { goneWithPerson } from '@/stores/sessionData';
import { useAuthStore } from '@/stores/useAuthStore';
import type { NoteValues } from './noteValues';
import { deleteTempFile, type PickedUploadFile } from './uploadFiles';

/** The session has ended under whoever is at work. */
export const isInterrupted = (): boolean => !useAuthStore.getState().accessToken;

type Works = { notes: { values: NoteValues; seen: NoteValues }; takes: PickedUploadFile };

/** By interview; `drop` throws away what nobody may find any more. */
function interruptedWork<Kind extends keyof Works>(kind: Kind, drop: (work: Works[Kind]) => void = () => {}) {
  let works: Map<string, Works[Kind]> | undefined;
  goneWithPerson(() => {
    works?.forEach(drop);
    works = undefined;
  });
  return (interviewId: string) => {
    const person = String(useAuthStore.getState().user?.id);
    const own = (works ??= new Map(
      Object.entries(interruptedInterviews.get(person, kind) as Record<string, Works[Kind]>),
    ));
    const store = (work?: Works[Kind]) => interruptedInterviews.set(person, kind, interviewId, work);
    return {
      found: own.get(interviewId),
      /** It is in somebody's hands again; Android may close the app before they are done. */
      take: () => void own.delete(interviewId),
      /** A recording takes a moment to end, in which somebody else may have come. */
      keep: (work: Works[Kind]) => {
        if (own !== works) return drop(work);
        own.set(interviewId, work);
        store(work);
      },
      /** Saved, or given up. */
      settle: () => {
        own.delete(interviewId);
        if (own === works) store();
      },
    };
  };
}

// What an expired session has interrupted: the same person finds it in the interview after signing in again. So do those
// who left while their notes were being sent, unless they got through.
export const interruptedNotes = interruptedWork('notes');
export const interruptedTake = interruptedWork('takes', ({ uri }) => deleteTempFile(uri));
