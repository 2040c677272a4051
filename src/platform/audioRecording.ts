import { requireOptionalNativeModule } from 'expo';
import type * as ExpoAudio from 'expo-audio';

export type RecorderStatus = { elapsedMs: number; /** False while paused or after a failure. */ recording: boolean };

/** Makes one recording: prepare, record, perhaps pause and record again, stop. */
export type Recorder = {
  prepare: () => Promise<void>;
  record: () => void;
  pause: () => void;
  /** Rejects if the file could not be finished: it is unusable then. */
  stop: () => Promise<void>;
  /** The address of the file, even of an unusable one; null before `prepare`. */
  uri: () => string | null;
  /** Only valid until `stop`. */
  status: () => RecorderStatus;
  /** Reports the status at this interval until the returned function is called. */
  observe: (everyMs: number, onStatus: (status: RecorderStatus) => void) => () => void;
  release: () => void;
};

export type AudioRecording = {
  /** Asks for the microphone permission if needed; resolves to whether the app has it. */
  askPermission: () => Promise<boolean>;
  allowRecording: (on: boolean) => Promise<void>;
  createRecorder: () => Recorder;
};

function createRecorder({ AudioModule, RecordingPresets }: typeof ExpoAudio): Recorder {
  const { android, ...preset } = RecordingPresets.HIGH_QUALITY!;
  const recorder = new AudioModule.AudioRecorder({ ...preset, ...android });
  // After a failure, such as a full phone, Android still reports that it is recording.
  let hasFailed = false;
  recorder.addListener('recordingStatusUpdate', ({ hasError }) => void (hasFailed ||= hasError));
  const status = () => {
    const { durationMillis, isRecording } = recorder.getStatus();
    return { elapsedMs: durationMillis, recording: isRecording && !hasFailed };
  };
  return {
    prepare: () => recorder.prepareToRecordAsync(),
    record: () => recorder.record(),
    pause: () => recorder.pause(),
    stop: async () => {
      // If the file could not be finished, Android doesn't reject: its answer just lacks the address.
      const answer = (await recorder.stop()) as { url?: string } | void;
      if (!answer?.url) throw new Error('The recording could not be finished');
    },
    uri: () => recorder.uri || null,
    status,
    observe: (everyMs, onStatus) => {
      const timer = setInterval(() => onStatus(status()), everyMs);
      return () => clearInterval(timer);
    },
    release: () => recorder.release(),
  };
}

/** Access to the microphone; undefined if the installed package was built without expo-audio. */
export function loadAudio(): AudioRecording | undefined {
  if (!requireOptionalNativeModule('ExpoAudio')) return undefined;
  // eslint-disable-next-line @typescript-eslint/no-require-imports -- an import fails if its native part is missing
  const audio = require('expo-audio') as typeof ExpoAudio;
  return {
    askPermission: async () => (await audio.requestRecordingPermissionsAsync()).granted,
    allowRecording: (on) => audio.setAudioModeAsync({ allowsRecording: on, playsInSilentMode: true }),
    createRecorder: () => createRecorder(audio),
  };
}
