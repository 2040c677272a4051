import { Directory, File, Paths } from 'expo-file-system';

/** A folder of the app's cache, which the system may empty at any time. */
export function cacheFolder(folderName: string) {
  const folder = () => new Directory(Paths.cache, folderName);
  const file = (name: string) => new File(folder(), name);
  return {
    create: () => folder().create({ idempotent: true, intermediates: true }),
    uri: (name: string) => file(name).uri,
    names: () =>
      folder()
        .list()
        .map(({ name }) => name),
    /** In bytes; 0 when there is no such file. */
    size: (name: string) => file(name).size,
    /** In milliseconds; 0 when unknown. */
    modified: (name: string) => file(name).modificationTime ?? 0,
    writeBase64: (name: string, base64: string) => {
      file(name).create({ overwrite: true });
      file(name).write(base64, { encoding: 'base64' });
    },
    remove: (name: string) => {
      if (file(name).exists) file(name).delete();
    },
    move: (from: string, to: string) => file(from).moveSync(file(to), { overwrite: true }),
  };
}

export type CacheFolder = ReturnType<typeof cacheFolder>;
