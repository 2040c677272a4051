/*
 * Pins how amounts are rounded, written and read: writing rounds halves away from zero and reading
 * rounds them up, so -2.5 is written as -3 but read as -2.
 */
import { formatMoney, formatMoneyCompact, toMoneyNumber } from './money';

test.each([
  [0, 'đ', '0 đ'],
  [undefined, 'đ', '0 đ'],
  [NaN, 'đ', '0 đ'],
  [-0.4, 'đ', '0 đ'],
  [2.5, 'đ', '3 đ'],
  [-2.5, 'đ', '-3 đ'],
  [-1234.5, 'đ', '-1.235 đ'],
  [-123456, 'đ', '-123.456 đ'],
  [1234567, '₫', '1.234.567 ₫'],
  [999, '', '999 '],
])('%s with the currency "%s" is written "%s"', (num, currency, text) =>
  expect(formatMoney({ num, currency })).toBe(text),
);

// 1,250,000 isn't a multiple of 100,000, so one decimal can't express it and it is written in
// full.
test.each([
  [null, '0 ₫'],
  [999_999, '999.999 ₫'],
  [1_000_000, '1 triệu ₫'],
  [2_500_000, '2.5 triệu ₫'],
  [1_250_000, '1.250.000 ₫'],
  [999_900_000, '999.9 triệu ₫'],
  [1_000_000_000, '1 tỷ ₫'],
  [1_100_000_000, '1.1 tỷ ₫'],
  [1_110_000_000, '1.110.000.000 ₫'],
  [-2_000_000, '-2.000.000 ₫'],
])('%s in short is written "%s"', (num, text) => expect(formatMoneyCompact({ num })).toBe(text));

// A full stop is read as a decimal point, so "1.000" gives 1; a comma doesn't match the pattern
// and gives 0.
test.each([
  [2.5, 3],
  [-2.5, -2],
  [-0.4, 0],
  [Infinity, 0],
  [' 42.5 ', 43],
  ['1.000', 1],
  ['1,000', 0],
  ['-1.5e3', -1500],
  ['0x10', 0],
  ['12a', 0],
  ['Infinity', 0],
  ['', 0],
  [undefined, 0],
  [true, 0],
  [['5'], 0],
])('%j becomes the whole number %s', (value, number) => expect(toMoneyNumber(value)).toBe(number));
