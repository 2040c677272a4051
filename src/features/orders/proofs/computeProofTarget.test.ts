import { computeProofTarget } from './computeProofTarget';

test.each([
  [4000, 3000, 2.75, { pxWidth: 1600, pxHeight: 1200, width: 1600 / 2.75, height: 1200 / 2.75 }],
  [3000, 4000, 3, { pxWidth: 1200, pxHeight: 1600, width: 400, height: 1600 / 3 }],
  // The factor isn't exact, so the longer side ends up a pixel short.
  [4624, 3472, 1, { pxWidth: 1599, pxHeight: 1201, width: 1599, height: 1201 }],
  [1601, 1, 0, { pxWidth: 1600, pxHeight: 1, width: 1600, height: 1 }],
  [1600, 1200, 2, null],
  [0, 4000, 2, null],
  [undefined, 4000, 2, null],
])('target size of a photo of %s × %s at pixel ratio %s', (width, height, ratio, target) =>
  expect(computeProofTarget(width, height, ratio)).toEqual(target),
);
