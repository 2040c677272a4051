/**
 * Rounds a length up to a whole number: 10.2 gives 11.
 */
export const pixelPerfect = (size: number) => Math.ceil(size);
