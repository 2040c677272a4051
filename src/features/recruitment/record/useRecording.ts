import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { askInAlert } from '@/platform/askInAlert';
import { loadAudio } from '@/platform/audioRecording';
import { loadDocumentPicker } from '@/platform/documentPicker';
import { showToast } from '@/platform/toast';
import { useStaysAwake } from '@/platform/useStaysAwake';
import type { HrmApiError } from '@/services/apis/apiErrors';
import { MAY_HAVE_ARRIVED } from '@/services/query/lostAnswer';
import { useSureWrite } from '@/services/query/useSureWrite';
import { useBusy } from '@/hooks/useBusy';
import { closedKindOf, type ClosedKind } from '../interviewNotes';
import { useFailure } from '../useFailure';
import { useOnePress } from '../useOnePress';
import type { RecorderPhase } from './liveTake';
import { recordingErrorText, recordingView } from './recordingView';
import { checkPickedRecording, deleteTempFile, isTake, type PickedUploadFile } from './uploadFiles';
import { useHeldFile } from './useHeldFile';
import {
  fetchRecordings,
  useDeleteRecordingMutation,
  useInterviewRecordingsQuery,
  useListenRecordingMutation,
  useUploadRecordingMutation,
} from './useUploadQueries';

export type RecordingProps = {
  interviewId: string;
  /** The interview still accepts new recordings. */
  editable: boolean;
  /** The application is closed, or the candidate's data erased. */
  closed?: boolean;
  /** Called when a request is refused because the application is closed or the candidate's data erased. */
  onClosed: (kind: ClosedKind) => void;
  /** Called with true while a take is running or waits to be uploaded. */
  onPendingChange: (isPending: boolean) => void;
};

/** Uploads a file. If the last answer gets lost, the recordings are fetched to see whether the upload has arrived. */
function useSureUpload(interviewId: string, replace: boolean) {
  const upload = useUploadRecordingMutation(interviewId);
  /** For each file that has been uploaded, the id of its recording, which may not have been registered yet. */
  const stored = useRef(new Map<PickedUploadFile, string>());
  const leaving = useRef<AbortController>(undefined);
  useEffect(() => {
    const latest = leaving;
    return () => latest.current?.abort();
  }, []);
  const write = useSureWrite({
    send: (file: PickedUploadFile) => {
      // Leaving the screen cancels the upload of a take: the person was warned that it would be lost. There is no such
      // warning for a picked file, so its upload goes on.
      leaving.current = isTake(file) ? new AbortController() : undefined;
      return upload.mutateAsync({
        file,
        replace,
        signal: leaving.current?.signal,
        onStored: (recordingId) => stored.current.set(file, recordingId),
      });
    },
    lookUp: async (file) => {
      const recordingId = stored.current.get(file);
      return recordingId && (await fetchRecordings(interviewId)).find(({ id }) => id === recordingId);
    },
  });
  /** Whether the recording was uploaded from this file. */
  const isOf = (file: PickedUploadFile, recordingId: string) => stored.current.get(file) === recordingId;
  return { ...write, isOf };
}

/** The interviewer's own recording of an interview, and the file that waits to be uploaded. */
export function useRecording({ interviewId, editable, closed = false, onClosed, onPendingChange }: RecordingProps) {
  const recordings = useInterviewRecordingsQuery(interviewId, { refetchOnMount: 'always' });
  const own = recordings.data?.find(({ mine }) => mine);
  const listen = useListenRecordingMutation(interviewId);
  const removal = useOnePress(useDeleteRecordingMutation(interviewId).mutateAsync);
  const { isBusy: isUploading, pressThrough, isOf } = useSureUpload(interviewId, !!own);
  const [audio] = useState(loadAudio);
  const [picker] = useState(loadDocumentPicker);
  const picking = useBusy();

  const { file, hold, send } = useHeldFile(interviewId);
  const [phase, setPhase] = useState<RecorderPhase>('idle');
  // An interrupted take comes back with its consent.
  const [consent, setConsent] = useState(isTake(file));
  const [isReplacing, setIsReplacing] = useState(false);
  const { failure: error, clear, tell, hasLeft } = useFailure();
  const say = (text: string) => tell(text, 'bản ghi âm buổi phỏng vấn');

  const isRunning = phase !== 'idle';
  const hasTake = isTake(file);
  const isPending = isRunning || hasTake;
  const view = recordingView({ own, editable, closed, isReplacing, hasTake: isPending, isUploading });
  const canUpload = !!file && consent && !isRunning && !isUploading;

  useStaysAwake(isRunning || isUploading);
  const tellPending = useEffectEvent(onPendingChange);
  useEffect(() => {
    tellPending(isPending);
    return () => tellPending(false);
  }, [isPending]);

  const latest = useRef({ file, isRunning });
  useEffect(() => void (latest.current = { file, isRunning }));

  /** Clears the consent, too, which was only given for this take. */
  const dropTake = () => {
    hold();
    setConsent(false);
  };
  const reset = () => {
    dropTake();
    setIsReplacing(false);
    clear();
  };
  // Removes the file if a fetch shows that it has been uploaded after all, although the answer got lost.
  const settle = useEffectEvent(() => {
    if (!file || !own || !isOf(file, own.id)) return;
    // Keeps the consent: by now it belongs to the running take.
    if (isRunning) hold();
    else reset();
  });
  const ownId = own?.id;
  useEffect(() => {
    if (!ownId || isUploading) return;
    const soon = setTimeout(() => settle());
    return () => clearTimeout(soon);
  }, [ownId, isUploading]);

  const fail = (failure: HrmApiError) => {
    const kind = closedKindOf(failure);
    // If the person learns only now that the application is closed, the notice above the form tells them. Otherwise the
    // error is shown here.
    if (kind && !closed && !hasLeft()) clear();
    else say(recordingErrorText(failure, hasTake));
    if (kind) onClosed(kind);
  };

  async function pick() {
    clear();
    const picked = await picker?.pick('audio/*').catch(() => {
      say('Không mở được danh sách file. Thử lại sau.');
      return null;
    });
    if (!picked) return;
    const { file: held, isRunning: isTaking } = latest.current;
    // Copying a file takes a while. A take that has been started or made since then is kept instead.
    if (isTaking || (held !== file && isTake(held))) {
      deleteTempFile(picked.uri);
      return say('Chưa lấy file vừa chọn vì đang có bản thu mới.');
    }
    const checked = checkPickedRecording(picked);
    if (checked.ok) {
      if (hasTake) setConsent(false);
      return hold(checked.file);
    }
    deleteTempFile(picked.uri);
    // Drops the file picked before, but never a take, which can't be recorded again.
    if (!hasTake) hold();
    say(checked.message);
  }

  async function upload() {
    if (!file || !canUpload) return;
    clear();
    if (own) setIsReplacing(true);
    const outcome = await send(() => pressThrough(file));
    if (outcome?.kind === 'done' || outcome?.kind === 'found') {
      reset();
      showToast({ type: 'success', message: 'Đã tải file ghi âm lên.' });
    } else if (isTake(file) && hasLeft())
      return; // they were warned that it would be lost
    else if (outcome?.kind === 'unknown') say(MAY_HAVE_ARRIVED);
    else if (outcome) fail(outcome.error as HrmApiError);
  }

  async function remove() {
    const isSure = await askInAlert({
      title: 'Xoá bản ghi âm?',
      message: 'Bản ghi âm của bạn sẽ bị xoá khỏi buổi này.',
      yes: 'Xoá bản ghi',
      no: 'Huỷ',
      isDestructive: true,
    });
    if (!isSure || !own) return;
    const outcome = await removal.press(own.id);
    if (!outcome) return;
    if ('error' in outcome) fail(outcome.error as HrmApiError);
    else showToast({ type: 'info', message: 'Đã xoá bản ghi âm.' });
  }

  return {
    ...view,
    recordings,
    isPending,
    own,
    listen,
    isRemoving: removal.isBusy,
    audio,
    hasPicker: !!picker,
    canPick: !!picker && editable && !isUploading && !isRunning,
    file,
    hasTake,
    phase,
    consent,
    error,
    isUploading,
    canUpload,
    recorder: {
      setPhase,
      onRecorded: (take: PickedUploadFile) => {
        hold(take);
        if (own) setIsReplacing(true);
      },
      onError: (text?: string) => (text ? say(text) : clear()),
      onTakeLost: () => setConsent(false),
    },
    toggleConsent: () => {
      if (consent && hasTake) hold();
      setConsent(!consent);
    },
    pick: () => picking.run(pick),
    dropTake,
    upload,
    remove,
    replace: () => setIsReplacing(true),
    reset,
  };
}

export type Recording = ReturnType<typeof useRecording>;
