import { Asset } from 'expo-asset';

let known = false;

/** A browser fetches a font when a text first needs it: nothing has to wait for all of them. */
export function useFontFiles(files: Record<string, number>): boolean {
  if (!known) {
    known = true;
    for (const [name, file] of Object.entries(files))
      document.fonts.add(new FontFace(name, `url(${Asset.fromModule(file).uri})`, { display: 'block' }));
  }
  return true;
}
