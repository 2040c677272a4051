/*
 * Checks a number's way to the screen and back: grouped for display, ungrouped in a stepper's
 * field, read from typed text, and handled edit by edit during typing. Both sets of separators are
 * tried, since `vi_VN` and `en_US` swap the full stop and the comma.
 */
import { fieldText, formatNumber, numbSeparators, readNumber, typeNumber } from './numberTexts';

const vi = numbSeparators('vi_VN');
const en = numbSeparators('en_US');

test.each([
  [20000, 0, '20.000', '20,000'],
  ['20000', 0, '20.000', '20,000'],
  ['1250000.00', 0, '1.250.000', '1,250,000'],
  [19999.5, 0, '20.000', '20,000'],
  [-1234567.25, undefined, '-1.234.567,25', '-1,234,567.25'],
  [2.5, undefined, '2,5', '2.5'],
  [0.1 + 0.2, undefined, '0,3', '0.3'],
  [1e-7, undefined, '0,0000001', '0.0000001'],
  [0, 0, '0', '0'],
  [undefined, 0, '', ''],
  ['', 0, '', ''],
  ['chưa rõ', 0, '', ''],
  [NaN, 0, '', ''],
])('%p with %p decimals is shown as %p, in en_US as %p', (value, places, inVietnam, inEnglish) => {
  expect(formatNumber(value, vi, places)).toBe(inVietnam);
  expect(formatNumber(value, en, places)).toBe(inEnglish);
});

test('only en_US separates thousands with a comma', () => {
  expect(numbSeparators('en').slice(1)).toEqual(['.', ',']);
  expect(en.slice(1)).toEqual([',', '.']);
});

test('a stepper’s field shows its number without thousands separators', () => {
  expect(fieldText(1234.5, ',')).toBe('1234,5');
  expect(fieldText(1.2 - 1, '.')).toBe('0.2');
});

// ".5" keeps its leading stop only if decimals are allowed; otherwise the stop is dropped, which
// gives 5. ",5" becomes ".5" too late for that, and `parseInt` finds no number in it, so
// `initValue` 7 is returned.
test.each([
  ['1,5', 1.5, 1],
  ['1.5', 1.5, 1],
  [' 1 2 ', 12, 12],
  ['12..', 12, 12],
  ['.5', 0.5, 5],
  [',5', 0.5, 7],
  ['', 7, 7],
  ['kg', 7, 7],
])('%p reads as %d, as a whole number %d', (text, decimal, whole) => {
  expect(readNumber(text, { canDecimal: true, initValue: 7 })).toBe(decimal);
  expect(readNumber(text, { canDecimal: false, initValue: 7 })).toBe(whole);
});

const typing = { shown: '1', value: 1, decimal: ',' as const, canDecimal: true, initValue: 1 };
// "1,0" equals the number 1 that is already set. Returning `text` keeps the zero, which a field
// that follows the number would lose before "1,05" could be typed.
test.each([
  ['an emptied field stays empty and reports no number', '', {}, { text: '' }],
  ['a full stop becomes the comma of the locale, and no number is reported yet', '1.', {}, { text: '1,' }],
  ['a second separator is refused', '1,5,', { shown: '1,5' }, {}],
  ['a decimal digit is shown and reported', '1,5', { shown: '1,' }, { text: '1,5', number: 1.5 }],
  ['a third decimal digit is refused', '1,255', { shown: '1,25' }, {}],
  ['a zero after the comma stays', '1,0', { shown: '1,' }, { text: '1,0', number: 1 }],
  ['a whole number is reported, and the field follows the result', '12', {}, { number: 12 }],
  ['the current number, typed again into an emptied field, is shown', '1', { shown: '' }, { text: '1', number: 1 }],
])('typing into a stepper’s field: %s', (_, typed, now, then) => {
  expect(typeNumber(typed, { ...typing, ...now })).toEqual(then);
});
