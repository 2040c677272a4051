/*
 * Checks when a pushed change counts as this device's own. The remembered changes live in one list
 * of the module that isn't cleared between tests, so each test has to use up its entries or let
 * them expire.
 */
import {
  consumeLocalStatusChange,
  forgetLocalStatusChange,
  rememberFinishedLines,
  rememberLocalStatusChange,
} from './localStatusChanges';

beforeEach(() => jest.useFakeTimers());

test.each([
  [8000, true],
  [8001, false],
])('after %d ms a change is still remembered: %s', (age, known) => {
  rememberLocalStatusChange(12, 3);
  jest.advanceTimersByTime(age);
  // Ids and statuses match as text or number. An age of exactly 8,000 ms still counts.
  expect(consumeLocalStatusChange('12', '3')).toBe(known);
  expect(consumeLocalStatusChange(12, 3)).toBe(false);
});

test('each remembered change matches one push, and a refused change matches none', () => {
  rememberLocalStatusChange(12, 3);
  rememberLocalStatusChange(12, 3);
  forgetLocalStatusChange('12', 3);
  expect([consumeLocalStatusChange(12, 4), consumeLocalStatusChange(null, 3)]).toEqual([false, false]);
  expect([consumeLocalStatusChange(12, 3), consumeLocalStatusChange(12, 3)]).toEqual([true, false]);
});

test('the push about a finished dish is matched by the dish’s id, not by an order with the same id', () => {
  rememberFinishedLines([12]);
  // Neither order 12 nor dish 13 may use up the entry of dish 12.
  expect([consumeLocalStatusChange(12, 4), consumeLocalStatusChange(7, 4, 13)]).toEqual([false, false]);
  expect([consumeLocalStatusChange(7, 4, 12), consumeLocalStatusChange(7, 4, 12)]).toEqual([true, false]);
});
