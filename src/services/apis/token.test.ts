/*
 * Checks `jwtDecode` and `isValidToken` with tokens made here, while the clock stands still.
 */
import { isValidToken, jwtDecode } from './token';

const token = (payload: object) => `e30.${Buffer.from(JSON.stringify(payload)).toString('base64url')}.x`;
const now = 1_790_000_000;
// `exp` counts seconds, but the fake clock takes milliseconds.
beforeEach(() => jest.useFakeTimers({ now: now * 1000 }));
afterEach(() => jest.useRealTimers());

test.each([
  ['that expires in an hour is valid', token({ exp: now + 3600 }), true],
  ['that expires this second is invalid', token({ exp: now }), false],
  ['without an expiry time is invalid', token({ sub: 1 }), false],
  ['of only two parts is invalid', 'e30.e30', false],
  ['that contains no JSON is invalid', 'a.b.c', false],
  ['that is an empty text is invalid', '', false],
  ['that is null is invalid', null, false],
])('a token %s', (_, text, valid) => expect(isValidToken(text)).toBe(valid));

// The bytes of "?>~" become "Pz5-" here, so the test also covers turning "-" back into "+".
test('decodes Vietnamese letters', () => expect(jwtDecode(token({ name: 'Đỗ ?>~' }))).toEqual({ name: 'Đỗ ?>~' }));
