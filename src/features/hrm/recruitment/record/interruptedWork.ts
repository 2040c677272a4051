import { goneWithPerson } from '@/stores/sessionData';
import { useAuthStore } from '@/stores/useAuthStore';
import type { NoteValues } from './noteValues';
import { deleteTempFile, type PickedUploadFile } from './uploadFiles';

/** The session has ended under whoever is at work. */
export const isInterrupted = (): boolean => !useAuthStore.getState().accessToken;

/** By interview; `drop` throws away what nobody may find any more. */
function interruptedWork<Work>(drop: (work: Work) => void = () => {}) {
  let works = new Map<string, Work>();
  goneWithPerson(() => {
    works.forEach(drop);
    works = new Map();
  });
  return (interviewId: string) => {
    const own = works;
    return {
      found: own.get(interviewId),
      /** It is in somebody's hands again. */
      take: () => void own.delete(interviewId),
      /** A recording takes a moment to end, in which somebody else may have come. */
      keep: (work: Work) => void (own === works ? own.set(interviewId, work) : drop(work)),
    };
  };
}

// What an expired session has interrupted: the same person finds it in the interview after signing in again. So do those
// who left while their notes were being sent, unless they got through.
export const interruptedNotes = interruptedWork<{ values: NoteValues; seen: NoteValues }>();
export const interruptedTake = interruptedWork<PickedUploadFile>(({ uri }) => deleteTempFile(uri));
