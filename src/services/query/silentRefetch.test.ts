/*
 * Checks prefix matching, counting and expiry of the marks on a fake clock that starts at
 * 1,000,000 ms.
 */
import { isSilentRefetch, markSilentRefetch, unmarkSilentRefetch } from './silentRefetch';

const key = ['processProductList', '2'];
beforeEach(() => jest.useFakeTimers({ now: 1_000_000 }));
// The marks live in the module, so a leftover would leak into the next test. At 9,000,000 ms it
// has expired, and this lookup deletes it.
afterEach(() => {
  jest.setSystemTime(9_000_000);
  isSilentRefetch(key);
  jest.useRealTimers();
});

test.each([
  [key, true],
  [[...key, { status: 1 }], true],
  [['processProductList', '20'], false],
  [['processProductList'], false],
])('a marked key makes fetches of %j silent: %j', (asked, silent) => {
  markSilentRefetch(key);
  expect(isSilentRefetch(asked)).toBe(silent);
});

test('a key that was marked twice stays silent until both marks are removed', () => {
  markSilentRefetch(key);
  markSilentRefetch(key);
  unmarkSilentRefetch(key);
  expect(isSilentRefetch(key)).toBe(true);
  unmarkSilentRefetch(key);
  unmarkSilentRefetch(key);
  expect(isSilentRefetch(key)).toBe(false);
});

test('a mark that is never removed expires after 30 seconds', () => {
  markSilentRefetch(key);
  // The mark is now exactly 30,000 ms old, which still counts.
  jest.setSystemTime(1_030_000);
  expect(isSilentRefetch(key)).toBe(true);
  jest.setSystemTime(1_030_001);
  expect(isSilentRefetch(key)).toBe(false);
});
