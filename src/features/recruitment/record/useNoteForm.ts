import { useCallback, useEffect, useEffectEvent, useRef, useState } from 'react';
import { showToast } from '@/platform/toast';
import type { HrmApiError } from '@/services/apis/apiErrors';
import { getToastMessage } from '@/services/query/getToastMessage';
import { isHrmRefusal } from '@/utils/hrm/hrmErrors';
import { useAppState } from '@/hooks/useAppState';
import { closedKindOf, fullNameOf, NOTE_ERR, type ClosedKind } from '../interviewNotes';
import type { Interview, InterviewNote, SaveMyNoteBody } from '../recruitmentApi';
import { useFailure } from '../useFailure';
import { useSaveMyNoteMutation } from '../useInterviewQueries';
import { useOnePress } from '../useOnePress';
import { interruptedNotes, isInterrupted } from './interruptedWork';
import { areSameNotes, noteBodyOf, noteValuesOf, type NoteValues } from './noteValues';

type Options = {
  interview: Interview;
  /** The saved note. It fills the form only once, on opening: later changes don't overwrite what is typed. */
  mine: InterviewNote | undefined;
  editable: boolean;
  isRecorded: boolean;
  onClosed: (kind: ClosedKind) => void;
  /** Called when a draft has been saved. */
  onLeave: () => void;
};

/** The form in which an interviewer writes their own note on an interview, and its saving. */
export function useNoteForm({ interview, mine, editable, isRecorded, onClosed, onLeave }: Options) {
  const [interrupted] = useState(() => interruptedNotes(interview.id));
  const [values, setValues] = useState(interrupted.found?.values ?? noteValuesOf(mine));
  const saved = useRef(noteValuesOf(mine));
  const { failure: error, clear, tell, hasLeft } = useFailure();
  const [lacksResult, setLacksResult] = useState(false);
  /** The note to send if the person confirms that the interview has taken place before its planned start. */
  const [held, setHeld] = useState<SaveMyNoteBody>();
  /** The last save got no answer, or these notes were kept since an earlier visit and have yet to be saved. */
  const isUnanswered = useRef(editable && !!interrupted.found);
  const { isBusy, press } = useOnePress(useSaveMyNoteMutation(interview.id).mutateAsync);
  const candidate = fullNameOf(interview.candidate);
  const note = `nhận xét buổi với ${candidate}`;

  const change = (changed: Partial<NoteValues>) => setValues((before) => ({ ...before, ...changed }));
  const clearError = () => {
    clear();
    setLacksResult(false);
  };

  const latest = useRef(values);
  useEffect(() => void (latest.current = values));

  const unsaved = useCallback(
    () => (areSameNotes(latest.current, saved.current) ? undefined : { values: latest.current }),
    [],
  );
  const keepUnsaved = useEffectEvent(() => {
    const work = isInterrupted() || isBusy || isUnanswered.current ? unsaved() : undefined;
    if (work) interrupted.keep(work);
    else interrupted.settle();
  });
  useEffect(() => {
    interrupted.take();
    return () => keepUnsaved();
  }, [interrupted]);
  useAppState({ onGoBackground: useCallback(() => interrupted.protect(unsaved()), [interrupted, unsaved]) });

  function succeed({ draft, ...sent }: SaveMyNoteBody, answer: InterviewNote | null | undefined) {
    setHeld(undefined);
    saved.current = answer ? noteValuesOf(answer) : sent;
    // Something was changed while the note was being sent.
    const hasMore = !areSameNotes(latest.current, sent);
    const description = hasMore ? 'Phần bạn sửa sau đó chưa được lưu.' : undefined;
    if (!hasMore) interrupted.settle();
    if (draft) {
      showToast({ type: 'info', message: `Đã lưu nháp buổi với ${candidate}.`, description });
      if (!hasMore && !hasLeft()) onLeave();
      return;
    }
    const message = isRecorded ? 'Đã lưu thay đổi.' : `Đã ghi kết quả buổi với ${candidate}.`;
    showToast({ type: 'success', message, description });
  }

  function fail(failure: HrmApiError, body: SaveMyNoteBody) {
    if (failure.status === 409 && failure.code === NOTE_ERR.earlyConfirm && !hasLeft()) return setHeld(body);
    setHeld(undefined);
    tell(getToastMessage(failure), note);
    const kind = closedKindOf(failure);
    if (kind) onClosed(kind);
  }

  async function send(body: SaveMyNoteBody) {
    const outcome = await press({ id: interview.id, body });
    if (!outcome) return;
    isUnanswered.current = 'error' in outcome && !isHrmRefusal(outcome.error);
    if ('error' in outcome) fail(outcome.error as HrmApiError, body);
    else succeed(body, outcome.answer);
  }

  return {
    values,
    change,
    /** Tapping the chosen result again clears it. */
    chooseResult: (result: NoteValues['result']) => {
      clearError();
      change({ result: result === values.result ? undefined : result });
    },
    error,
    lacksResult,
    isBusy,
    isAskingEarly: !!held,
    save: (draft: boolean) => {
      clearError();
      setHeld(undefined);
      if (draft || values.result) return void send(noteBodyOf(values, draft));
      tell('Chọn kết quả của bạn trước khi ghi.', note);
      setLacksResult(true);
    },
    confirmEarly: () => held && void send({ ...held, confirmEarly: true }),
    turnBack: () => setHeld(undefined),
  };
}

export type NoteForm = ReturnType<typeof useNoteForm>;
