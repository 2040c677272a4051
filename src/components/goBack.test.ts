/*
 * Checks when goBack lets a second press through, with a mocked router and a fake clock.
 */
import { router } from 'expo-router';
import { goBack, noteNewFront } from './goBack';

jest.mock('expo-router', () => ({ router: { back: jest.fn() } }));

beforeAll(() => void jest.useFakeTimers());
// goBack remembers the last press in its module, across tests. A second of waiting puts that press
// outside its 400 ms.
beforeEach(() => {
  jest.advanceTimersByTime(1000);
  jest.mocked(router.back).mockClear();
});

// The numbers are how many screens come to the front between the presses, and how often the router
// has then gone back. One change is the return itself, so only two mean that another screen was
// opened. The third press, at 550 ms, counts in each case.
test.each([
  ['is ignored while the screen is still closing', 0, 1],
  ['is ignored on the screen below', 1, 1],
  ['counts if another screen has been opened since the first press', 2, 2],
])('a hurried second press on the back arrow %s', (_, changes, times) => {
  goBack();
  for (let i = 0; i < changes; i++) noteNewFront();
  jest.advanceTimersByTime(150);
  goBack();
  expect(router.back).toHaveBeenCalledTimes(times);
  jest.advanceTimersByTime(400);
  goBack();
  expect(router.back).toHaveBeenCalledTimes(times + 1);
});
