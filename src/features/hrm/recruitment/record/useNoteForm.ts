/*
 * Holds the fields of the reader's note and takes them through saving. Before each save `agree`
 * fetches the note again and settles differences with what was last seen; `send` then writes it,
 * and `succeed` or `fail` deals with the outcome. The refs `latest`, `seen` and `unanswered` carry
 * the typed, the known and the possibly saved text across these waits, in which rendered values
 * would grow old. Work cut short by the end of the session or by leaving during a save goes to
 * `interruptedNotes`, from which the next form starts.
 */
import { useCallback, useEffect, useEffectEvent, useRef, useState } from 'react';
import { showToast } from '@/platform/toast';
import type { HrmApiError } from '@/services/apis/apiErrors';
import { getToastMessage } from '@/services/query/getToastMessage';
import { LOOK_UP_LIMIT } from '@/services/query/whileLoading';
import { isRefusal } from '@/utils/isRefusal';
import { useAppState } from '@/utils/useAppState';
import { useBusy } from '@/utils/useBusy';
import { withinTime } from '@/utils/withinTime';
import { closedKindOf, nameOf, NOTE_ERR, splitNotes, type ClosedKind } from '../interviewNotes';
import type { Interview, InterviewNote, SaveMyNoteBody } from '../recruitmentApi';
import { useFailure } from '../useFailure';
import { useSaveMyNoteMutation } from '../useInterviewQueries';
import { useOnePress } from '../useOnePress';
import { agreeOnNote } from './agreeOnNote';
import { interruptedNotes, isInterrupted } from './interruptedWork';
import { areSameNotes, noteBodyOf, noteValuesOf, type NoteValues } from './noteValues';
import { fetchNotes } from './useUploadQueries';

type Options = {
  interview: Interview;
  /** As it was when the form opened: from then on the form holds what is typed. */
  mine: InterviewNote | undefined;
  /**
   * Only decides the wording after a save: a change to a result, or a result newly recorded.
   */
  isRecorded: boolean;
  onClosed: (kind: ClosedKind) => void;
  /** A draft has been saved. */
  onLeave: () => void;
};

/** The reader's note on an interview: its fields and its saving. */
export function useNoteForm({ interview, mine, isRecorded, onClosed, onLeave }: Options) {
  // Looked up once per form. The values found have to be read in this first render, since the
  // effect below takes them out of the store's map.
  const [interrupted] = useState(() => interruptedNotes(interview.id));
  const [values, setValues] = useState(interrupted.found?.values ?? noteValuesOf(mine));
  /** What the service holds, as far as the person knows. */
  const seen = useRef(interrupted.found?.seen ?? noteValuesOf(mine));
  /** What it may hold beside that: no answer has come. */
  const unanswered = useRef(interrupted.found?.values);
  const { failure: error, clear, tell, isHere } = useFailure();
  const [lacksResult, setLacksResult] = useState(false);
  /** What waits for the answer to the question about an early result. */
  const [held, setHeld] = useState<SaveMyNoteBody>();
  const { press } = useOnePress(useSaveMyNoteMutation().mutateAsync);
  const { isBusy, run } = useBusy();
  const candidate = nameOf(interview.candidate);
  const note = `nhận xét buổi với ${candidate}`;

  const change = (changed: Partial<NoteValues>) => setValues((before) => ({ ...before, ...changed }));
  const clearError = () => {
    clear();
    setLacksResult(false);
  };

  // Gives the typed text to code that runs after a wait or while the form goes away. It is written
  // after each render.
  const latest = useRef(values);
  useEffect(() => void (latest.current = values));

  const unsaved = useCallback(() => {
    const work = { values: latest.current, seen: seen.current };
    return areSameNotes(work.values, work.seen) ? undefined : work;
  }, []);
  // When the form goes, unsaved text is kept only if the session has ended or a save is still
  // running. Otherwise it is given up, and whatever was kept earlier is cleared with it.
  const keepUnsaved = useEffectEvent(() => {
    const work = isInterrupted() || isBusy ? unsaved() : undefined;
    if (work) interrupted.keep(work);
    else interrupted.settle();
  });
  useEffect(() => {
    interrupted.take();
    return () => keepUnsaved();
  }, [interrupted]);
  useAppState({ onGoBackground: useCallback(() => interrupted.protect(unsaved()), [interrupted, unsaved]) });

  /** What is to be saved, now that the note may have been changed elsewhere; undefined when the person looks again. */
  async function agree(): Promise<NoteValues | undefined> {
    const notes = await withinTime(LOOK_UP_LIMIT, () => fetchNotes(interview.id));
    const { mine: now } = splitNotes(notes?.items);
    // The reader has no note there yet, so there is nothing to reconcile.
    if (!now) return latest.current;
    const known = noteValuesOf(now);
    // An earlier save without an answer did arrive after all. What the service holds is then the
    // person's own text, and taking it as seen avoids a question about a conflict with oneself.
    if (unanswered.current && areSameNotes(known, unanswered.current)) seen.current = known;
    const agreed = await agreeOnNote(candidate, seen.current, latest.current, known);
    if (!agreed) return undefined;
    seen.current = known;
    // Set by hand as well as through `setValues`: the ref would otherwise follow only after the
    // next render, and `succeed` might compare the sent note with the older text.
    latest.current = agreed;
    setValues(agreed);
    return agreed;
  }

  function succeed({ draft, ...sent }: SaveMyNoteBody, answer: InterviewNote | null | undefined) {
    setHeld(undefined);
    // The next save compares against this. If the answer brings no note, what was sent stands in
    // for it.
    seen.current = answer ? noteValuesOf(answer) : sent;
    // Typed while it was being sent.
    const hasMore = !areSameNotes(latest.current, sent);
    const description = hasMore ? 'Phần bạn sửa sau đó chưa được lưu.' : undefined;
    // Also clears what was kept if the form went away during the save. With later text still
    // unsaved, the kept work stays.
    if (!hasMore) interrupted.settle();
    if (draft) {
      showToast({ type: 'info', message: `Đã lưu nháp buổi với ${candidate}.`, description });
      if (!hasMore && isHere()) onLeave();
      return;
    }
    const message = isRecorded ? 'Đã lưu thay đổi.' : `Đã ghi kết quả buổi với ${candidate}.`;
    showToast({ type: 'success', message, description });
  }

  function fail(failure: HrmApiError, body: SaveMyNoteBody) {
    // Not told as a failure: the body waits in `held` until the person confirms or turns back.
    // Once the form is gone nobody can answer, and it is told like any other failure.
    if (failure.status === 409 && failure.code === NOTE_ERR.earlyConfirm && isHere()) return setHeld(body);
    setHeld(undefined);
    // Without a clear refusal the note may have been written all the same, so `agree` has to
    // reckon with this body next time.
    if (!isRefusal(failure)) unanswered.current = body;
    tell(getToastMessage(failure), note);
    const kind = closedKindOf(failure);
    if (kind) onClosed(kind);
  }

  async function send(body: SaveMyNoteBody) {
    const outcome = await press({ id: interview.id, body });
    if (!outcome) return;
    if ('error' in outcome) fail(outcome.error as HrmApiError, body);
    else succeed(body, outcome.answer);
  }

  async function save(draft: boolean) {
    try {
      const agreed = await agree();
      // The session may have ended during the look-up or the question. Nothing is sent then, and
      // no error is shown; the text is kept when the form goes.
      if (agreed && !isInterrupted()) await send(noteBodyOf(agreed, draft));
    } catch (failure) {
      if (!isInterrupted()) tell(getToastMessage(failure), note);
    }
  }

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
    isBusy,
    isAskingEarly: !!held,
    save: (draft: boolean) => {
      clearError();
      setHeld(undefined);
      // A draft may lack a result, a final note may not.
      if (draft || values.result) return run(() => save(draft));
      tell('Chọn kết quả của bạn trước khi ghi.', note);
      setLacksResult(true);
    },
    // Sends the very body that was held back, without another look-up.
    confirmEarly: () => held && run(() => send({ ...held, confirmEarly: true })),
    turnBack: () => setHeld(undefined),
  };
}

export type NoteForm = ReturnType<typeof useNoteForm>;
