import { useFonts } from 'expo-font';

/** Loads font files by name; true once texts can be drawn, be it without a font that failed. */
export function useFontFiles(files: Record<string, number>): boolean {
  const [loaded, failed] = useFonts(files);
  return loaded || !!failed;
}
