import { useEffect, useState } from 'react';
import { deleteTempFile, type PickedUploadFile } from './uploadFiles';

function createHolder(show: (file?: PickedUploadFile) => void) {
  let held: PickedUploadFile | undefined;
  /** Hurried taps may send it twice. */
  let senders = 0;
  let hasLeft = false;

  const hold = (file?: PickedUploadFile) => {
    if (held) deleteTempFile(held.uri);
    held = file;
    show(file);
    if (file && hasLeft) hold();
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
        if (hasLeft && !senders) hold();
      }
    },
    stay: () => {
      hasLeft = false;
      return () => {
        hasLeft = true;
        if (!senders) hold();
      };
    },
  };
}

/**
 * The one file that waits to be uploaded. It is deleted when another takes its place or none does, and when its screen
 * goes; if it is being sent just then, as soon as that has ended.
 */
export function useHeldFile() {
  const [file, setFile] = useState<PickedUploadFile>();
  const [{ hold, send, stay }] = useState(() => createHolder(setFile));
  useEffect(stay, [stay]);
  return { file, hold, send };
}
