/*
 * Pins the validator's length rule: "+84" and one blank are dropped first, so "+84901234567"
 * leaves nine digits and fails.
 */
import { validatePhoneNumber } from './validators';

test.each([
  ['0901234567', true],
  ['0901 234567', true],
  ['+840901234567', true],
  ['0901 234 567', false],
  ['+84901234567', false],
  ['09012345678', false],
  ['090123456a', false],
  ['0901234567\n', false],
  ['', false],
  [undefined, false],
])('%j is a phone number: %s', (phone, valid) => expect(validatePhoneNumber(phone)).toBe(valid));
