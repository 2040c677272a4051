/*
 * Checks the pure text functions behind a speech request: rate, voice, cache key, byte count and
 * the cutting of long texts. The expected keys are written out because `synthesizeToFile` names
 * its cached files by them: a changed hash would no longer find the files already stored.
 */
import { hashKey, normalizeVoice, splitIntoChunks, toSpeakingRate, utf8ByteLength } from './speechText';

// The rate is 1 + 0.25 × speed, rounded to two decimals and kept within 0.25 to 4: 1.5 gives
// 1.375, hence 1.38, and 20 gives 6, hence 4. What isn't a number counts as 0.
test.each([
  [-1, 0.75],
  [0, 1],
  [1, 1.25],
  [1.5, 1.38],
  [20, 4],
  [-5, 0.25],
  ['1', 1.25],
  ['fast', 1],
  [undefined, 1],
])('speed %p is spoken at rate %p', (speed, rate) => expect(toSpeakingRate(speed)).toBe(rate));

// The key ends with the text's length in hexadecimal: the 22 units of the second text give 16.
test.each([
  ['abc', '1a47e90b0b8732853'],
  ['vi-VN-Standard-A|0|abc', '35f94c797dca4ac516'],
  ['', '811c9dc5000015050'],
])('the file of %p keeps its name', (text, key) => expect(hashKey(text)).toBe(key));

test('the file name hashes 16-bit units, not bytes', () => {
  // "ế" (U+1EBF) is one unit and three bytes.
  expect(hashKey('ế').slice(16)).toBe('1');
  expect(hashKey('ế').slice(0, 8)).toBe((Math.imul(2166136261 ^ 0x1ebf, 16777619) >>> 0).toString(16).padStart(8, '0'));
});

test('an unknown voice becomes the first of the list', () => {
  expect([undefined, '', 'en-US-X', 'vi-VN-Standard-D', 'male-1'].map(normalizeVoice)).toEqual([
    'vi-VN-Standard-A',
    'vi-VN-Standard-A',
    'vi-VN-Standard-A',
    'vi-VN-Standard-D',
    'vi-VN-Standard-B',
  ]);
});

test('bytes are counted as UTF-8', () => {
  for (const text of ['Phở', 'đặc biệt', '🍜 nóng']) expect(utf8ByteLength(text)).toBe(Buffer.byteLength(text));
});

describe('splitIntoChunks', () => {
  const word = (bytes: number) => 'a'.repeat(bytes);
  // In the second case the first two sentences take 3001 + 1 + 1001 = 4003 bytes; the third would
  // make it 4304, over the limit of 4200.
  test.each<[string, string, string[]]>([
    ['a text of 4200 bytes is not cut', word(4200), [word(4200)]],
    [
      'a longer text is cut after a sentence',
      `${word(3000)}. ${word(1000)}! ${word(300)}`,
      [`${word(3000)}. ${word(1000)}!`, word(300)],
    ],
    [
      'a sentence that is too long is cut after a comma',
      `${word(4000)}, ${word(300)}.`,
      [`${word(4000)},`, `${word(300)}.`],
    ],
    [
      'a sentence without commas is cut between words',
      `${word(4000)} ${word(300)} bc`,
      [word(4000), `${word(300)} bc`],
    ],
    ['a word is never cut, however long', `${word(5000)} b`, [word(5000), 'b']],
  ])('%s', (_where, text, chunks) => expect(splitIntoChunks(text)).toEqual(chunks));

  test('no text is lost when it is cut', () => {
    const text = 'Món mới Bàn 5: 2 phần Phở bò, ghi chú ít hành. '.repeat(300);
    // Joining with one space restores the text only because it has single spaces, one of which is
    // dropped at each cut.
    expect(splitIntoChunks(text).join(' ')).toBe(text.trim());
  });
});
