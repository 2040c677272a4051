export const HRM_MAX_FONT_SCALE = 1.15;

/** How far the phone's font-size setting may enlarge a text: the smallest of its sizes decides. */
export function hrmFontScaleCap(...sizes: (number | undefined)[]) {
  const smallest = Math.min(...sizes.filter((size) => size !== undefined));
  if (smallest === Infinity || smallest < 14) return HRM_MAX_FONT_SCALE;
  return smallest < 16 ? 1.05 : 1;
}
