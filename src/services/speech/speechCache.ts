import { cacheFolder } from '@/platform/cacheFolder';
import { requestAudioBase64, type SpeechRequest } from './requestAudioBase64';
import { hashKey } from './speechText';

const MAX_FILES = 80;
/** A file of this many bytes or fewer contains no speech. */
const TOO_SMALL = 256;

const folder = cacheFolder('google-tts');

function quietly<T>(task: () => T, otherwise: T): T {
  try {
    return task();
  } catch {
    return otherwise;
  }
}

/** Called before each use: the system may have emptied the cache. */
export const ensureCacheDir = () => quietly(folder.create, undefined);

export const safeUnlink = (name: string) => quietly(() => folder.remove(name), undefined);

/** Deletes the oldest files if there are more than `MAX_FILES`. */
export async function pruneCache(): Promise<void> {
  const names = quietly(folder.names, []).filter((name) => name.endsWith('.mp3'));
  if (names.length <= MAX_FILES) return;
  names
    .map((name) => ({ name, written: quietly(() => folder.modified(name), 0) }))
    .sort((one, other) => one.written - other.written)
    .slice(0, names.length - MAX_FILES)
    .forEach(({ name }) => safeUnlink(name));
}

/** Resolves to the audio file of a text: from the cache, unless `isFresh` asks for a new one. */
export async function synthesizeToFile(request: SpeechRequest, isFresh = false): Promise<string> {
  ensureCacheDir();
  const key = hashKey(`${request.voice}|${request.speed}|${request.text}`);
  const name = `${key}.mp3`;
  const partial = `${key}.part`;
  if (!isFresh) {
    if (quietly(() => folder.size(name), 0) > TOO_SMALL) return folder.uri(name);
    safeUnlink(name);
  }

  const audio = await requestAudioBase64(request);
  safeUnlink(partial);
  folder.writeBase64(partial, audio);
  const size = quietly(() => folder.size(partial), 0);
  if (size <= TOO_SMALL) {
    safeUnlink(partial);
    throw new Error(`Google TTS audio too small (${size} bytes)`);
  }
  safeUnlink(name);
  folder.move(partial, name);
  void pruneCache();
  return folder.uri(name);
}
