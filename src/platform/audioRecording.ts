import { requireOptionalNativeModule } from 'expo';
import type * as ExpoAudio from 'expo-audio';

export type RecorderStatus = { elapsedMs: number; /** Sound is being kept just now. */ recording: boolean };

/** For one take: prepare, record, pause and record again, stop. */
export type Recorder = {
  prepare: () => Promise<void>;
  record: () => void;
  pause: () => void;
  /** Rejects when the file can't be finished: it is of no use then. */
  stop: () => Promise<void>;
  /** Where its file lies, from `prepare` on, also a broken one. */
  uri: () => string | null;
  /** Knows nothing more after `stop`. */
  status: () => RecorderStatus;
  /** Tells its status so often until the answer is called. */
  observe: (everyMs: number, onStatus: (status: RecorderStatus) => void) => () => void;
  release: () => void;
};

export type AudioRecording = {
  /** Whether the person lets the app use the microphone. */
  askPermission: () => Promise<boolean>;
  allowRecording: (on: boolean) => Promise<void>;
  createRecorder: () => Recorder;
};

function createRecorder({ AudioModule, RecordingPresets }: typeof ExpoAudio): Recorder {
  const { android, ...preset } = RecordingPresets.HIGH_QUALITY!;
  const recorder = new AudioModule.AudioRecorder({ ...preset, ...android });
  // Android goes on counting after a failure, such as a full phone.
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
      // Android doesn't reject: its answer lacks the address then.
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

/** The microphone; undefined in an installed app that was built without it. */
export function loadAudio(): AudioRecording | undefined {
  if (!requireOptionalNativeModule('ExpoAudio')) return undefined;
  // eslint-disable-next-line @typescript-eslint/no-require-imports -- it fails where its native part is missing
  const audio = require('expo-audio') as typeof ExpoAudio;
  return {
    askPermission: async () => (await audio.requestRecordingPermissionsAsync()).granted,
    allowRecording: (on) => audio.setAudioModeAsync({ allowsRecording: on, playsInSilentMode: true }),
    createRecorder: () => createRecorder(audio),
  };
}
