import { Asset } from 'expo-asset';

let known = false;

/** A browser fetches a font when a text first needs it, so there is nothing to wait for. */
export function useFontFiles(files: Record<string, number>): boolean {
  if (!known) {
    known = true;
    for (const [name, file] of Object.entries(files))
      document.fonts.add(new FontFace(name, `url(${Asset.fromModule(file).uri})`, { display: 'block' }));
  }
  return true;
}
