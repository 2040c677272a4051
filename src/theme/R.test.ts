/*
 * Checks the shade functions and that the asset paths and font names in the code match real files.
 */
import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { COLORS, getModalBG } from './colors';
import { FONT_ASSETS } from './fontAssets';
import { FONTS } from './fonts';
import { R } from './R';

test('a shade appends its opacity, unless it is opaque', () => {
  const { black, white, grayDark, modalBG, colorWithAlpha } = R.colors;
  // 0.16 × 255 is 40.8, rounded to 41, which is 29 in hexadecimal.
  expect(colorWithAlpha({ color: COLORS.primary, alpha: 0.16 })).toBe('#F9660C29');
  expect([white(0), white(0.25), white(0.3), white(0.5)]).toEqual(['#FFFFFF00', '#FFFFFF40', '#FFFFFF4d', '#FFFFFF80']);
  expect([black(), grayDark(), modalBG(), getModalBG()]).toEqual([
    '#12172E',
    '#808080cc',
    'rgba(0,0,0,0.5)',
    '#12172E66',
  ]);
  expect(R.colors).not.toHaveProperty('velmChatNavy');
});

test('every picture, font and sound file named in the code exists', () => {
  // Searches the sources as text, so a path in a comment counts too.
  const files = ['theme/images.ts', 'theme/fontAssets.ts', 'services/speech/soundEffects.ts'].flatMap((file) =>
    [...readFileSync(join(__dirname, '..', file), 'utf8').matchAll(/assets\/[\w/@.-]+/g)].map(([path]) => path),
  );
  // Without this, a pattern that finds nothing would let the next check pass on an empty list.
  expect(files.length).toBeGreaterThan(70);
  expect(files.filter((file) => !existsSync(join(__dirname, '../..', file)))).toEqual([]);
});

test('every font name has a file', () => {
  const names = Object.values(FONTS).flatMap((family) => Object.values(family));
  // Fails both for a name without a file and for a file entry without a name.
  expect(Object.keys(FONT_ASSETS).sort()).toEqual(names.sort());
});
