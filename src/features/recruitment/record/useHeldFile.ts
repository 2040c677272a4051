import { useEffect, useState } from 'react';
import { interruptedTake, isInterrupted } from './interruptedWork';
import { deleteTempFile, isTake, type PickedUploadFile } from './uploadFiles';

function createHolder(interviewId: string, show: (file?: PickedUploadFile) => void) {
  const interrupted = interruptedTake(interviewId);
  let held = interrupted.found;
  /** Hurried taps may send it twice. */
  let senders = 0;
  let hasLeft = false;
  let wasInterrupted = false;

  const hold = (file?: PickedUploadFile) => {
    if (held) {
      deleteTempFile(held.uri);
      interrupted.settle();
    }
    held = file;
    if (isTake(file)) interrupted.protect(file);
    show(file);
    if (file && hasLeft) letGo();
  };
  const letGo = () => {
    if (!wasInterrupted || !isTake(held)) return senders ? undefined : hold();
    interrupted.keep(held);
    held = undefined;
  };
  return {
    /** Without a file nothing waits any more. */
    hold,
    /** Nobody takes the file away while it is being sent. */
    send: async <T>(upload: () => Promise<T>): Promise<T> => {
      senders++;
      try {
        return await upload();
      } finally {
        senders--;
        if (hasLeft) letGo();
      }
    },
    stay: () => {
      hasLeft = false;
      interrupted.take();
      return () => {
        hasLeft = true;
        wasInterrupted = isInterrupted();
        letGo();
      };
    },
  };
}

/**
 * The one file that waits to be uploaded to an interview. It is deleted when another takes its place or none does, and
 * when its screen goes; if it is being sent just then, as soon as that has ended. A take outlives an expired session and
 * the app.
 */
export function useHeldFile(interviewId: string) {
  const [file, setFile] = useState(() => interruptedTake(interviewId).found);
  const [{ hold, send, stay }] = useState(() => createHolder(interviewId, setFile));
  useEffect(stay, [stay]);
  return { file, hold, send };
}
