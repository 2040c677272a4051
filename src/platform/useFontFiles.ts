import { useFonts } from 'expo-font';

/** Loads font files by name. Returns true once texts can be shown, even if a font has failed to load. */
export function useFontFiles(files: Record<string, number>): boolean {
  const [loaded, failed] = useFonts(files);
  return loaded || !!failed;
}
