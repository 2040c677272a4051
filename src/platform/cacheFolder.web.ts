/*
 * Keeps the files in a map, with their bytes in blobs behind object URLs. Each call makes a
 * separate map, whatever the folder name.
 */
import type { CacheFolder } from './cacheFolder';

type CachedFile = { uri: string; size: number; modified: number };

/** A browser keeps these files until the page closes. */
export function cacheFolder(_folderName: string): CacheFolder {
  const files = new Map<string, CachedFile>();
  const remove = (name: string) => {
    const file = files.get(name);
    // Deleting the entry alone would keep the blob in memory, as its URL still refers to it.
    if (file) URL.revokeObjectURL(file.uri);
    files.delete(name);
  };
  return {
    create: () => {},
    uri: (name) => files.get(name)?.uri ?? '',
    names: () => [...files.keys()],
    size: (name) => files.get(name)?.size ?? 0,
    modified: (name) => files.get(name)?.modified ?? 0,
    writeBase64: (name, base64) => {
      const bytes = Uint8Array.from(atob(base64), (letter) => letter.charCodeAt(0));
      // Comes after decoding, so malformed base64 throws while the old file is still there.
      remove(name);
      files.set(name, {
        uri: URL.createObjectURL(new Blob([bytes], { type: 'audio/mpeg' })),
        size: bytes.length,
        modified: Date.now(),
      });
    },
    remove,
    move: (from, to) => {
      const file = files.get(from);
      if (!file) throw new Error(`No file ${from}`);
      remove(to);
      files.delete(from);
      // The entry keeps its address and time under the new name.
      files.set(to, file);
    },
  };
}
