/*
 * Replaces the phone's file system and audio recorder with objects in memory. Both halves share
 * the `files` map: preparing a recorder puts a take into it, and the file functions measure, move,
 * send or delete that take by its address. A test sets `microphone` to steer the recorder and
 * reads it to see what happened.
 */
import type { Recorder, RecorderStatus } from '@/platform/audioRecording';
import type { Upload } from '@/platform/files';

/** The phone's files: their sizes by address. Tests check which files are left. */
export const files = new Map<string, number>();

/** Stands in for `@/platform/files`. */
export const filesModule = {
  fileSize: (uri: string) => files.get(uri) ?? 0,
  deleteFile: (uri: string) => void files.delete(uri),
  keepFile: async (uri: string, name: string) => {
    const kept = `file:///kept/${name}`;
    const size = files.get(uri)!;
    // Deleting comes first: if a file is kept under the address it already has, the other order
    // would lose it.
    files.delete(uri);
    files.set(kept, size);
    return kept;
  },
  sendFile: async (url: string, uri: string, { headers, ...upload }: Upload) => {
    const size = files.get(uri);
    if (size === undefined) throw new Error(`No file ${uri}`);
    // Only the size is known, so the body is that many zero bytes: 2048 for a default take.
    const answer = await fetch(url, { ...upload, headers: { ...headers }, body: new Uint8Array(size) });
    return { status: answer.status, body: await answer.text() };
  },
};

/** What the next recorder does, and the state of the current one. */
export const microphone = {
  isAllowed: true as boolean | Promise<boolean>,
  size: 2048,
  /** The step that throws an error. */
  fails: undefined as keyof Recorder | undefined,
  elapsedMs: 0,
  isOn: false,
  takes: 0,
  tick: undefined as ((status: RecorderStatus) => void) | undefined,
  // Leaves `takes` and `files` alone: later recorders still get new addresses, and a test that
  // needs an empty map must clear it.
  reset: () => Object.assign(microphone, { isAllowed: true, size: 2048, fails: undefined, elapsedMs: 0, isOn: false }),
};

function createRecorder(): Recorder {
  const uri = `file:///take-${++microphone.takes}.m4a`;
  const step = (name: keyof Recorder, isOn: boolean) => {
    // Throws before the state changes, so a failing `stop` leaves `isOn` true.
    if (microphone.fails === name) throw new Error(`${name} fails`);
    microphone.isOn = isOn;
  };
  const status = () => ({ elapsedMs: microphone.elapsedMs, recording: microphone.isOn });
  return {
    prepare: async () => {
      // The file exists before this step can fail, so a failed `prepare` still leaves a take
      // behind.
      files.set(uri, microphone.size);
      step('prepare', false);
    },
    record: () => step('record', true),
    pause: () => step('pause', false),
    stop: async () => step('stop', false),
    uri: () => uri,
    status,
    observe: (_everyMs, onStatus) => {
      microphone.tick = onStatus;
      return () => void (microphone.tick = undefined);
    },
    release: () => void (microphone.isOn = false),
  };
}

/** Stands in for `@/platform/audioRecording`. */
export const audioModule = {
  loadAudio: () => ({
    askPermission: async () => microphone.isAllowed,
    allowRecording: async () => {},
    createRecorder,
  }),
};
