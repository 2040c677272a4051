/** The smallest whole number not below the size. */
export const pixelPerfect = (size: number) => Math.ceil(size);
