/*
 * Tables of file names and addresses that fix what opens in the app and what may load.
 */
import { isPicture, isSafeAddress } from './cvFiles';

// Only the last extension counts, and a name without a dot has none.
test.each([
  ['cv.JPG', true],
  ['Nguyễn Văn An.heic', true],
  ['cv.png.pdf', false],
  ['png', false],
  [undefined, false],
])('%s opens within the app: %s', (name, expected) => {
  expect(isPicture(name)).toBe(expected);
});

// The last two begin alike; the slash required after the port tells them apart.
test.each([
  ['HTTPS://store.example/cv?signature=1', true],
  ['http://store.example/cv', false],
  ['intent://scan/#Intent;end', false],
  ['file:///data/user/0/session', false],
  ['http://10.0.2.2:8112/public/store/cv', true],
  ['http://10.0.2.2:81123.example/cv', false],
])('%s may be loaded: %s', (url, expected) => {
  expect(isSafeAddress(url)).toBe(expected);
});
