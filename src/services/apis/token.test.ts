import { isValidToken, jwtDecode } from './token';

const token = (payload: object) => `e30.${Buffer.from(JSON.stringify(payload)).toString('base64url')}.x`;
const now = 1_790_000_000;
beforeEach(() => jest.useFakeTimers({ now: now * 1000 }));
afterEach(() => jest.useRealTimers());

test.each([
  ['an hour left', token({ exp: now + 3600 }), true],
  ['expiring this second', token({ exp: now }), false],
  ['without expiry', token({ sub: 1 }), false],
  ['of two parts', 'e30.e30', false],
  ['no JSON', 'a.b.c', false],
  ['empty', '', false],
  ['missing', null, false],
])('isValidToken: %s', (_, text, valid) => expect(isValidToken(text)).toBe(valid));

test('decodes Vietnamese letters', () => expect(jwtDecode(token({ name: 'Đỗ ?>~' }))).toEqual({ name: 'Đỗ ?>~' }));
