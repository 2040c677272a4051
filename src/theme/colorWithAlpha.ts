/** Adds an opacity from 0 to 1 to a colour of six digits. */
export const colorWithAlpha = ({ color, alpha }: { color: string; alpha: number }) =>
  alpha === 1
    ? color
    : color +
      Math.round(alpha * 255)
        .toString(16)
        .padStart(2, '0');
