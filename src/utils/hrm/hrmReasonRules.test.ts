/*
 * Checks that the hint shown during typing and the form's schema both measure a reason by its
 * trimmed length, with 10 as the minimum.
 */
import { hrmReasonLiveError, hrmReasonSchema, isHrmReasonTooShort } from './hrmReasonRules';

// Three blanks count as begun but have a trimmed length of 0, so the hint asks for all 10
// characters.
test.each([
  [undefined, false, undefined],
  ['', false, undefined],
  ['abc', true, 'Cần nhập thêm 7 ký tự (tối thiểu 10)'],
  ['  abc \n', true, 'Cần nhập thêm 7 ký tự (tối thiểu 10)'],
  ['   ', true, 'Cần nhập thêm 10 ký tự (tối thiểu 10)'],
  ['0123456789', false, undefined],
])('while being typed, the reason %j is too short: %s', (reason, tooShort, hint) => {
  expect(isHrmReasonTooShort(reason)).toBe(tooShort);
  expect(hrmReasonLiveError(reason)).toBe(hint);
});

test('a form trims a reason and requires 10 to 500 characters', () => {
  const check = (text: string) => {
    const { data, error } = hrmReasonSchema().safeParse(text);
    // A failed parse leaves `data` undefined, so the messages are returned instead.
    return data ?? error?.issues.map(({ message }) => message);
  };
  expect(check(' 0123456789 ')).toBe('0123456789');
  expect(check('          ')).toEqual(['Lý do tối thiểu 10 ký tự']);
  expect(check('a'.repeat(501))).toEqual(['Lý do tối đa 500 ký tự']);
});
