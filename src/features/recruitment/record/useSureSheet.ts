import { useRef } from 'react';
import { useSureWrite } from '@/services/query/useSureWrite';
import { splitNotes } from '../interviewNotes';
import type { NoteAttachment } from '../recruitmentApi';
import type { PickedUploadFile } from './uploadFiles';
import { fetchNotes, useAttachSheetMutation } from './useUploadQueries';

/** Attaches a photo to the interviewer's own note, and never twice: the app can't remove an attached photo. */
export function useSureSheet(interviewId: string, authorId: string, attachments: readonly NoteAttachment[]) {
  const attach = useAttachSheetMutation(interviewId, authorId);
  /** Photos that have been uploaded: only these may have been attached although no answer came. */
  const stored = useRef(new Set<PickedUploadFile>());
  return useSureWrite({
    known: () => attachments.map(({ id }) => id),
    send: (file: PickedUploadFile) => attach.mutateAsync({ file, onStored: () => stored.current.add(file) }),
    lookUp: async (file, known) => {
      if (!stored.current.has(file)) return undefined;
      const { mine } = splitNotes((await fetchNotes(interviewId))?.items);
      return mine?.attachments?.find(
        ({ id, fileName, sizeBytes }) => !known.includes(id) && fileName === file.name && sizeBytes === file.sizeBytes,
      );
    },
  });
}
