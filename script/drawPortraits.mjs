// Draws the faces of the people in the HRM mock-ups: node script/drawPortraits.mjs (needs rsvg-convert, ImageMagick).
import { execFileSync } from 'node:child_process';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';

/**
 * The first ".." only takes away the script's own file name; the second leaves the script folder.
 */
const folder = join(fileURLToPath(import.meta.url), '../../src/demos/hrm-prototype/portraits');

/**
 * Each style is a pair: what lies behind the head and shoulders, and what lies over the forehead.
 * Short styles have nothing behind.
 */
const hair = {
  short: ['', '<path d="M22 36c-2-16 8-22 18-22s20 6 18 22c-3-7-6-10-9-11-8 3-17 3-21 1-3 2-5 5-6 10z"/>'],
  side: ['', '<path d="M22 37c-3-18 9-24 20-23 12 1 18 10 16 23-2-6-4-9-7-12-9 2-18-1-21-5-2 7-6 9-8 17z"/>'],
  crop: ['', '<path d="M23 33c0-13 8-18 17-18s17 5 17 18c-2-4-4-7-6-8H29c-2 1-4 4-6 8z"/>'],
  long: [
    '<path d="M20 62c-3-14-2-26 0-32 3-11 11-16 20-16s17 5 20 16c2 6 3 18 0 32z"/>',
    '<path d="M23 38c1-9 5-15 17-19 12 4 16 10 17 19 2-15-6-23-17-23s-19 8-17 23z"/>',
  ],
  bob: [
    '<path d="M20 48c-2-10-2-16 0-20 3-9 11-14 20-14s17 5 20 14c2 4 2 10 0 20z"/>',
    '<path d="M23 36c6-2 12-6 15-12 5 6 12 10 19 12 1-13-6-21-17-21s-18 8-17 21z"/>',
  ],
  bun: [
    '<circle cx="40" cy="11" r="7"/>',
    '<path d="M23 36c1-9 6-13 17-14 11 1 16 5 17 14 2-14-6-22-17-22s-19 8-17 22z"/>',
  ],
};
/**
 * Skin goes by position in the list of people, so inserting or moving a person changes the faces
 * that follow.
 */
const skins = ['#F2C9A0', '#E8B58A', '#F7D7B5'];

/** The number of the picture, then hair, shirt and background; some people also wear glasses or a cook's hat. */
const people = [
  [12, 'short', '#1E488F', '#DCE9F9'],
  [15, 'bob', '#EC842F', '#FFE9D0'],
  [17, 'side', '#455A64', '#E3EAED', 'glasses'],
  [19, 'bun', '#00A0AC', '#D9F5F0'],
  [21, 'long', '#B85E1A', '#FFEFD1'],
  [28, 'crop', '#7B1FA2', '#F3E5F5'],
  [29, 'bob', '#0E2E66', '#E0F0FF', 'glasses'],
  [33, 'side', '#EC842F', '#E8F5E9'],
  [37, 'bun', '#EC842F', '#FCE4EC'],
  [42, 'crop', '#0E2E66', '#FFF5CC'],
  [44, 'long', '#7B1FA2', '#E3F2FD'],
  [45, 'short', '#06908F', '#FFE9D5'],
  [47, 'side', '#EC842F', '#D9E6F5'],
  [51, 'long', '#06908F', '#F3E5F5', 'glasses'],
  [52, 'crop', '#F4F6F8', '#C9DDF2', 'hat'],
  [55, 'bob', '#B71D18', '#E8F0E0'],
  [61, 'short', '#F4F6F8', '#F5D9C8', 'hat'],
  [70, 'crop', '#1E488F', '#D9F5F0', 'glasses'],
];

/**
 * These are drawn last, so that they cover hair and face. Their coordinates fit the eyes at 33 and
 * 47.
 */
const extras = {
  glasses:
    '<g fill="none" stroke="#33333D" stroke-width="1.5"><circle cx="33" cy="38" r="5"/><circle cx="47" cy="38" r="5"/><path d="M38 38h4"/></g>',
  hat: '<path d="M25 27v-9c-6-2-5-12 3-11 4-7 20-7 24 0 8-1 9 9 3 11v9z" fill="#fff" stroke="#C4CDD5"/>',
};

for (const [i, [number, cut, shirt, ground, extra]] of people.entries()) {
  const skin = skins[i % skins.length];
  const [behind, before] = hair[cut];
  // Every fourth person, from the second on, has brown hair. Number 28 is at index 5: 5 % 4 is 1,
  // so brown, and 5 % 3 is 2, so the third skin.
  const colour = i % 4 === 1 ? '#4A2E20' : '#25222B';
  // Later shapes cover earlier ones, so the order matters: back hair, shirt, neck, face, front
  // hair, eyes, mouth. The shirt runs past the lower edge, where the picture cuts it off. People
  // without an extra get an empty string.
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 80 80"><rect width="80" height="80" fill="${ground}"/>
    <g fill="${colour}">${behind}</g><path d="M12 82c0-16 10-22 28-22s28 6 28 22z" fill="${shirt}"/>
    <path d="M33 50h14v9c0 4-3 7-7 7s-7-3-7-7z" fill="${skin}"/><ellipse cx="40" cy="38" rx="16.5" ry="19" fill="${skin}"/>
    <g fill="${colour}">${before}<circle cx="33" cy="38.5" r="1.8"/><circle cx="47" cy="38.5" r="1.8"/></g>
    <path d="M34.5 47.5q5.500 4.500 11 0" fill="none" stroke="#9C4A3A" stroke-width="1.6" stroke-linecap="round"/>
    ${extras[extra] ?? ''}</svg>`;
  const file = join(folder, `p${number}.png`);
  // The SVG goes in through standard input, so no temporary file is needed. 160 pixels are twice
  // the grid of 80.
  execFileSync('rsvg-convert', ['-w', '160', '-h', '160', '-o', file], { input: svg });
  // A palette of 24 colours keeps the files small. Dithering is off because it would speckle the
  // flat areas, and the png8 prefix makes ImageMagick write a palette image.
  execFileSync('convert', [
    file,
    '-strip',
    '+dither',
    '-colors',
    '24',
    '-define',
    'png:exclude-chunks=all',
    `png8:${file}`,
  ]);
}
