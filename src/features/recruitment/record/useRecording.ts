import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { askInAlert } from '@/platform/askInAlert';
import { loadAudio } from '@/platform/audioRecording';
import { loadDocumentPicker } from '@/platform/documentPicker';
import { showToast } from '@/platform/toast';
import { useStaysAwake } from '@/platform/useStaysAwake';
import type { HrmApiError } from '@/services/apis/apiErrors';
import { MAY_HAVE_ARRIVED } from '@/services/query/lostAnswer';
import { useSureWrite } from '@/services/query/useSureWrite';
import { useBusy } from '@/utils/useBusy';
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
  /** The interview takes new recordings. */
  editable: boolean;
  /** The application is closed, or the candidate's data erased. */
  closed?: boolean;
  /** Told when a refusal says so. */
  onClosed: (kind: ClosedKind) => void;
  /** A take is under way, or waits to be uploaded. */
  onPendingChange: (isPending: boolean) => void;
};

/** An upload whose last answer may get lost: the service then says whether it has the recording. */
function useSureUpload(interviewId: string, replace: boolean) {
  const upload = useUploadRecordingMutation(interviewId);
  /** By file, the recordings that only wait to be registered, or for the answer. */
  const stored = useRef(new Map<PickedUploadFile, string>());
  const leaving = useRef<AbortController>(undefined);
  useEffect(() => {
    const latest = leaving;
    return () => latest.current?.abort();
  }, []);
  const write = useSureWrite({
    send: (file: PickedUploadFile) => {
      // Whoever leaves a take has been told that it is lost. A picked file goes on, since nobody has said so.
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
  /** Whether that recording is this file. */
  const isOf = (file: PickedUploadFile, recordingId: string) => stored.current.get(file) === recordingId;
  return { ...write, isOf };
}

/** The reader's recording of an interview, and the file that is to become it. */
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
  // That of a take goes with it.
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

  /** The consent was for that take. */
  const dropTake = () => {
    hold();
    setConsent(false);
  };
  const reset = () => {
    dropTake();
    setIsReplacing(false);
    clear();
  };
  // The answer to its upload got lost, and a later fetch tells that it has arrived.
  const settle = useEffectEvent(() => {
    if (!file || !own || !isOf(file, own.id)) return;
    // The consent is that of the take which has begun since.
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
    // What has just been learned stands above the form; whoever knew it already needs an answer here.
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
    // Copying a file takes its time, in which somebody may have begun to record instead.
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
    // A take can't be had again.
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
      return; // they know that it is lost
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
