/*
 * Checks that cutting and rounding hide floating-point noise without changing exact values.
 */
import { cutDecimals, roundDecimals } from './decimals';

test.each([
  [2.01, 2.01],
  [1.2 - 1, 0.2],
  [1000.3 - 1000, 0.3],
  [0.1 + 0.2, 0.3],
  [1.2345, 1.234],
  [1.2399, 1.239],
  [-1.2399, -1.239],
  [999, 999],
  [-0.0001, 0],
])('%d cut to three decimals is %d', (value, cut) => {
  // `toBe` tells -0 from 0, so -0.0001 must give a plain 0.
  expect(cutDecimals(value, 3)).toBe(cut);
});

test('a weight with up to three decimals stays the same when cut to three', () => {
  for (let grams = 0; grams <= 100_000; grams++) {
    const weight = grams / 1000;
    if (cutDecimals(weight, 3) !== weight) throw new Error(`${weight} became ${cutDecimals(weight, 3)}`);
  }
});

// In the last row the scaled value, about 1.2e18, exceeds the safe integers, so the number comes
// back unchanged.
test.each([
  [2.5, 0, 3],
  [-2.5, 0, -3],
  [-0.2, 0, 0],
  [0.1 + 0.2, 10, 0.3],
  [123456789.01, 10, 123456789.01],
])('%d rounded to %d places is %d', (value, places, rounded) => {
  expect(roundDecimals(value, places)).toBe(rounded);
});
