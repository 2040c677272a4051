/*
 * Imitates a recorder with the clock alone. `elapsedMs` holds the finished stretches and `since`
 * the start of the running one, undefined while paused: 3 s, a pause and 2 s more give 5000.
 */
import type { AudioRecording, Recorder } from './audioRecording';
import { addressOf } from './files.web';

/** Records no sound: each take is the same short file, and only its reported duration is real. */
function createRecorder(): Recorder {
  let uri: string | null = null;
  let elapsedMs = 0;
  let since: number | undefined;
  const status = () => ({
    elapsedMs: elapsedMs + (since === undefined ? 0 : Date.now() - since),
    recording: since !== undefined,
  });
  const pause = () => {
    // The running stretch must be added before `since` is cleared. When already paused it adds 0,
    // so stopping after a pause changes nothing.
    ({ elapsedMs } = status());
    since = undefined;
  };
  return {
    prepare: async () => void (uri = addressOf(new Blob([new Uint8Array(2048)]))),
    // A second call while recording keeps the first start time.
    record: () => void (since ??= Date.now()),
    pause,
    stop: async () => pause(),
    uri: () => uri,
    status,
    observe: (everyMs, onStatus) => {
      const timer = setInterval(() => onStatus(status()), everyMs);
      return () => clearInterval(timer);
    },
    release: () => {},
  };
}

const recording: AudioRecording = {
  askPermission: async () => true,
  allowRecording: async () => {},
  createRecorder,
};

export const loadAudio = (): AudioRecording | undefined => recording;
