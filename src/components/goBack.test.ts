import { router } from 'expo-router';
import { goBack, noteNewFront } from './goBack';

jest.mock('expo-router', () => ({ router: { back: jest.fn() } }));

beforeAll(() => void jest.useFakeTimers());
beforeEach(() => {
  jest.advanceTimersByTime(1000);
  jest.mocked(router.back).mockClear();
});

test.each([
  ['meets the screen that is still closing', 0, 1],
  ['meets the one below', 1, 1],
  ['meets one that has been opened since', 2, 2],
])('a second press on the back arrow counts only on a newly opened screen: it %s', (_, changes, times) => {
  goBack();
  for (let i = 0; i < changes; i++) noteNewFront();
  jest.advanceTimersByTime(150);
  goBack();
  expect(router.back).toHaveBeenCalledTimes(times);
  jest.advanceTimersByTime(400);
  goBack();
  expect(router.back).toHaveBeenCalledTimes(times + 1);
});
