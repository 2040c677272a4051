import { AppState } from 'react-native';
import type { AudioRecording, Recorder, RecorderStatus } from '@/platform/audioRecording';
import { keepFile } from '@/platform/files';
import { showToast } from '@/platform/toast';
import {
  checkPickedRecording,
  deleteTempFile,
  LIVE_RECORDING_MAX_SECONDS,
  liveRecordingName,
  liveRecordingSize,
  type PickedUploadFile,
} from './uploadFiles';

export const MIC_DENIED_TEXT = 'Chưa có quyền micro. Vào Cài đặt để cấp quyền.';
export const BACKGROUND_STOP_TEXT = 'Đã dừng ghi vì app ra nền. Bản thu đã giữ, kiểm tra rồi tải lên.';
const START_FAILED = 'Không bắt đầu ghi âm được. Thử lại sau.';
const STOP_FAILED = 'Không dừng ghi âm được. Thử lại sau.';
const NOT_KEPT = 'Không lưu được bản thu (không đọc được dung lượng hoặc quá 100 MB). Hãy ghi lại.';
const INTERRUPTED = 'Ghi âm bị gián đoạn nên đã dừng. Bản thu đã giữ, kiểm tra rồi tải lên.';
const LIMIT_REACHED = `Đã ghi đủ ${LIVE_RECORDING_MAX_SECONDS / 60} phút, ứng dụng tự dừng ghi.`;

const TICK = 500;

export type RecorderPhase = 'idle' | 'recording' | 'paused';

/** What the recorder reports to its screen. */
export type TakeReports = {
  setPhase: (phase: RecorderPhase) => void;
  /** The take is finished. From now on the receiver has to delete its file. */
  onRecorded: (take: PickedUploadFile) => void;
  /** Without a text, the last error no longer applies. */
  onError: (text?: string) => void;
  /** The take has ended without a usable file. */
  onTakeLost: () => void;
};

/** Shows why the recording has stopped. If another app is in front, the toast waits until the person is back. */
function tellOnceBack(message: string) {
  const tell = () => showToast({ type: 'info', message, duration: 6000 });
  if (AppState.currentState !== 'background') return tell();
  const subscription = AppState.addEventListener('change', (state) => {
    if (state !== 'active') return;
    subscription.remove();
    tell();
  });
}

/**
 * Records takes with the microphone, one after another. The file of each is either passed to `onRecorded` or deleted.
 */
export function createLiveTake(audio: AudioRecording, onElapsed: (seconds: number) => void) {
  let reports: TakeReports | undefined;
  let phase: RecorderPhase = 'idle';
  let recorder: Recorder | undefined;
  let stopWatching: (() => void) | undefined;
  /** A start or a stop is in progress. */
  let isBusy = false;
  /** False once the consent is withdrawn or the person has left. `start` and `stop` check it again after waiting. */
  let isWanted = true;

  function enter(next: RecorderPhase) {
    phase = next;
    reports?.setPhase(next);
  }

  /** Stops recording and releases the microphone. Unless the file `isWhole`, the take is lost. */
  async function end() {
    const ended = recorder;
    recorder = undefined;
    stopWatching?.();
    let elapsedMs = 0;
    let isWhole = false;
    try {
      // Read before the stop: afterwards the recorder no longer knows.
      elapsedMs = ended?.status().elapsedMs ?? 0;
      await ended?.stop();
      isWhole = true;
    } catch {
      // `isWhole` stays false.
    }
    const uri = ended?.uri();
    ended?.release();
    await audio.allowRecording(false).catch(() => {});
    return { uri, isWhole, elapsedMs };
  }

  async function discard() {
    const { uri } = await end();
    if (uri) deleteTempFile(uri);
  }

  function watch({ elapsedMs, recording }: RecorderStatus) {
    onElapsed(Math.floor(elapsedMs / 1000));
    if (elapsedMs >= LIVE_RECORDING_MAX_SECONDS * 1000) return void stop(LIMIT_REACHED);
    if (phase === 'recording' && !recording) return void stop(INTERRUPTED);
    // After an interruption some phones resume a paused recording by themselves: pause it again.
    if (phase !== 'paused' || !recorder?.status().recording) return;
    try {
      recorder.pause();
    } catch {
      void stop(INTERRUPTED);
    }
  }

  async function start() {
    if (isBusy || phase !== 'idle') return;
    isBusy = true;
    isWanted = true;
    reports?.onError();
    try {
      if (!(await audio.askPermission())) return reports?.onError(MIC_DENIED_TEXT);
      if (!isWanted) return;
      await audio.allowRecording(true);
      recorder = audio.createRecorder();
      await recorder.prepare();
      if (!isWanted || AppState.currentState === 'background') return await discard();
      recorder.record();
      stopWatching = recorder.observe(TICK, watch);
      onElapsed(0);
      enter('recording');
    } catch {
      await discard();
      reports?.onError(START_FAILED);
    } finally {
      isBusy = false;
    }
  }

  /** Ends the take and keeps its file. `message` says why, if the person didn't stop it. */
  async function stop(message?: string) {
    if (isBusy || !recorder) return;
    isBusy = true;
    const { uri: recorded, isWhole, elapsedMs } = await end();
    const size = recorded ? liveRecordingSize(recorded) : 0;
    // Moved out of the cache, which the system may empty.
    const uri = recorded && (await keepFile(recorded, recorded.split('/').pop()!).catch(() => recorded));
    isBusy = false;
    enter('idle');
    const name = liveRecordingName(new Date());
    const take = uri && isWhole && checkPickedRecording({ uri, name, size, mimeType: 'audio/mp4' });
    if (isWanted && take && take.ok) {
      reports?.onRecorded({ ...take.file, durationSeconds: Math.max(1, Math.round(elapsedMs / 1000)) });
      if (message) tellOnceBack(message);
      return;
    }
    if (uri) deleteTempFile(uri);
    if (!isWanted) return;
    reports?.onTakeLost();
    reports?.onError(take ? NOT_KEPT : STOP_FAILED);
  }

  /** Deletes the take, even if it is only just starting or being stopped. */
  function abort() {
    isWanted = false;
    if (isBusy || !recorder) return;
    isBusy = true;
    enter('idle');
    void discard().then(() => (isBusy = false));
  }

  return {
    /** Sets who receives the reports from now on. */
    tell: (to: TakeReports) => void (reports = to),
    start,
    stop,
    pause: () => {
      if (isBusy || phase !== 'recording') return;
      try {
        recorder?.pause();
        enter('paused');
      } catch {
        reports?.onError(STOP_FAILED);
      }
    },
    resume: () => {
      if (isBusy || phase !== 'paused') return;
      try {
        recorder?.record();
        enter('recording');
      } catch {
        reports?.onError(START_FAILED);
      }
    },
    abort,
    /** Stops and keeps a running take; cancels one that is only just starting. */
    finish: () => (phase === 'idle' ? abort() : void stop()),
  };
}
