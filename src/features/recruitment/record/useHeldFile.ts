import { useEffect, useState } from 'react';
import { interruptedTake, isInterrupted } from './interruptedWork';
import { deleteTempFile, isTake, type PickedUploadFile } from './uploadFiles';

function createHolder(interviewId: string, show: (file?: PickedUploadFile) => void) {
  const interrupted = interruptedTake(interviewId);
  let held = interrupted.found;
  /** How many uploads of the file are in progress: hurried taps may start two. */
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
    /** Replaces the waiting file, which is deleted. Without a new file, none waits any more. */
    hold,
    /** Runs an upload of the file. If the screen closes during the upload, the file is deleted only afterwards. */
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
 * The one file that waits to be uploaded to an interview. It is deleted when it is replaced or dropped, and when its
 * screen closes; if it is being uploaded at that moment, after the upload. A take is kept if the session expires or
 * Android closes the app.
 */
export function useHeldFile(interviewId: string) {
  const [file, setFile] = useState(() => interruptedTake(interviewId).found);
  const [{ hold, send, stay }] = useState(() => createHolder(interviewId, setFile));
  useEffect(stay, [stay]);
  return { file, hold, send };
}
