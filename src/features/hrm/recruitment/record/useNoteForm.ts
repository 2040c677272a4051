import { useEffect, useEffectEvent, useState } from 'react';
import { showToast } from '@/platform/toast';
import type { HrmApiError } from '@/services/apis/apiErrors';
import { getToastMessage } from '@/services/query/getToastMessage';
import { closedKindOf, nameOf, NOTE_ERR, type ClosedKind } from '../interviewNotes';
import type { Interview, InterviewNote, SaveMyNoteBody } from '../recruitmentApi';
import { useSaveMyNoteMutation } from '../useInterviewQueries';
import { useOnePress } from '../useOnePress';
import { interruptedNotes, isInterrupted } from './interruptedWork';
import { areSameNotes, noteBodyOf, noteValuesOf, type NoteValues } from './noteValues';

type Options = {
  interview: Interview;
  /** As it was when the form opened: from then on the form holds what is typed. */
  mine: InterviewNote | undefined;
  isRecorded: boolean;
  onClosed: (kind: ClosedKind) => void;
  /** A draft has been saved. */
  onLeave: () => void;
};

/** The reader's note on an interview: its fields and its saving. */
export function useNoteForm({ interview, mine, isRecorded, onClosed, onLeave }: Options) {
  const [interrupted] = useState(() => interruptedNotes(interview.id));
  const [values, setValues] = useState(interrupted.found ?? noteValuesOf(mine));
  const [saved, setSaved] = useState(() => noteValuesOf(mine));
  const [error, setError] = useState<string>();
  const [lacksResult, setLacksResult] = useState(false);
  /** What waits for the answer to the question about an early result. */
  const [held, setHeld] = useState<SaveMyNoteBody>();
  const press = useOnePress(useSaveMyNoteMutation());
  const candidate = nameOf(interview.candidate);

  const change = (changed: Partial<NoteValues>) => setValues((before) => ({ ...before, ...changed }));
  const clearError = () => {
    setError(undefined);
    setLacksResult(false);
  };

  const keepUnsaved = useEffectEvent(() => {
    if (isInterrupted() && !areSameNotes(values, saved)) interrupted.keep(values);
  });
  useEffect(() => {
    interrupted.take();
    return () => keepUnsaved();
  }, [interrupted]);

  function succeed({ draft, ...sent }: SaveMyNoteBody) {
    setHeld(undefined);
    setSaved(sent);
    if (draft) {
      showToast({ type: 'info', message: `Đã lưu nháp buổi với ${candidate}.` });
      return onLeave();
    }
    const message = isRecorded ? 'Đã lưu thay đổi.' : `Đã ghi kết quả buổi với ${candidate}.`;
    showToast({ type: 'success', message });
  }

  function fail(failure: HrmApiError, body: SaveMyNoteBody) {
    if (failure.status === 409 && failure.code === NOTE_ERR.earlyConfirm) return setHeld(body);
    setHeld(undefined);
    setError(getToastMessage(failure));
    const kind = closedKindOf(failure);
    if (kind) onClosed(kind);
  }

  const send = (body: SaveMyNoteBody) =>
    press.send(
      { id: interview.id, body },
      { onSuccess: () => succeed(body), onError: (failure) => fail(failure, body) },
    );

  return {
    values,
    change,
    /** Another tap on the chosen result takes it back. */
    chooseResult: (result: NoteValues['result']) => {
      clearError();
      change({ result: result === values.result ? undefined : result });
    },
    error,
    lacksResult,
    isBusy: press.isBusy,
    isAskingEarly: !!held,
    save: (draft: boolean) => {
      clearError();
      setHeld(undefined);
      if (draft || values.result) return send(noteBodyOf(values, draft));
      setError('Chọn kết quả của bạn trước khi ghi.');
      setLacksResult(true);
    },
    confirmEarly: () => held && send({ ...held, confirmEarly: true }),
    turnBack: () => setHeld(undefined),
  };
}

export type NoteForm = ReturnType<typeof useNoteForm>;
