/** Floating-point errors in sums of weights or prices are far too small to reach this decimal place. */
const NOISE_PLACES = 8;

/** Cuts a number towards zero: 1.2399 gives 1.239, but 2.01 stays 2.01 and 1.2 − 1 gives 0.2. */
export function cutDecimals(value: number, places: number) {
  const factor = 10 ** places;
  return Math.trunc(Number((value * factor).toFixed(NOISE_PLACES - places))) / factor + 0;
}

/** Rounds halves away from zero. */
export function roundDecimals(value: number, places: number) {
  const factor = 10 ** places;
  const scaled = Math.abs(value) * factor;
  if (scaled > Number.MAX_SAFE_INTEGER) return value;
  return (Math.sign(value) * Math.round(scaled)) / factor + 0;
}
