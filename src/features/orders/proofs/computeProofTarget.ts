export const PROOF_MAX_EDGE_PX = 1600;
export const PROOF_JPEG_QUALITY = 0.7;

/** Whole pixels, and the same size in layout units. */
export type ProofTarget = { pxWidth: number; pxHeight: number; width: number; height: number };

/** Returns the size to which a photo is scaled down, or null if it may stay as it is. */
export function computeProofTarget(
  width: number | undefined,
  height: number | undefined,
  pixelRatio: number,
  maxEdge = PROOF_MAX_EDGE_PX,
): ProofTarget | null {
  if (!width || !height || width < 0 || height < 0) return null;
  const longSide = Math.max(width, height);
  if (longSide <= maxEdge) return null;
  const ratio = pixelRatio > 0 ? pixelRatio : 1;
  const factor = maxEdge / longSide;
  const pxWidth = Math.max(1, Math.floor(width * factor));
  const pxHeight = Math.max(1, Math.floor(height * factor));
  return { pxWidth, pxHeight, width: pxWidth / ratio, height: pxHeight / ratio };
}
