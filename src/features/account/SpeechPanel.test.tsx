/*
 * Renders the speech panel and calls the handler it registers for the hardware back button, to
 * check that the press is consumed and closes the panel once.
 */
import { act, render } from '@testing-library/react-native';
import { BackHandler } from 'react-native';
import { SpeechPanel } from './SpeechPanel';

// A plain effect replaces the focus effect, so the panel subscribes on mount without a navigator.
jest.mock('expo-router', () => ({
  useFocusEffect: jest.requireActual('react').useEffect,
  useSegments: () => ['(drawer)', 'account'],
}));
jest.mock('@/components/speech/TTSSettings', () => ({ TTSSettings: () => null }));

test('the back button closes the panel and leaves the screen where it is', () => {
  const listen = jest.spyOn(BackHandler, 'addEventListener');
  const onClose = jest.fn();
  render(<SpeechPanel onClose={onClose} />);
  const pressBack = listen.mock.lastCall![1];
  act(() => expect(pressBack({} as never)).toBe(true));
  expect(onClose).toHaveBeenCalledTimes(1);
});
