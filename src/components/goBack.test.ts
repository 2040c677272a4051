import { router } from 'expo-router';
import { goBack } from './goBack';

jest.mock('expo-router', () => ({ router: { back: jest.fn() } }));

test('a double tap leaves one screen, the next tap another', () => {
  jest.useFakeTimers();
  goBack();
  jest.advanceTimersByTime(150);
  goBack();
  expect(router.back).toHaveBeenCalledTimes(1);
  jest.advanceTimersByTime(400);
  goBack();
  expect(router.back).toHaveBeenCalledTimes(2);
});
