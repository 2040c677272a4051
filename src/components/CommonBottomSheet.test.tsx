/*
 * Checks each way of closing the sheet, and that its caller is told once. Fake timers run the
 * closing animation, `pressBack` plays the hardware back button, and the keyboard and router are
 * mocks, so a test decides whether the keyboard is up and sees whether a route was left.
 */
import BottomSheet from '@gorhom/bottom-sheet';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { router } from 'expo-router';
import { createRef, useRef, useState } from 'react';
import { BackHandler } from 'react-native';
import { CommonBottomSheet, type CommonBottomSheetRef } from '@/components/CommonBottomSheet';
import { CText } from '@/components/CText';
import { dismissKeyboard, isKeyboardVisible } from '@/platform/keyboard';

jest.mock('expo-router', () => ({ router: { canGoBack: () => true, back: jest.fn(), replace: jest.fn() } }));
jest.mock('@/platform/keyboard', () => ({
  isKeyboardVisible: jest.fn(() => false),
  keyboardMetrics: () => null,
  onKeyboardChange: () => () => {},
  dismissKeyboard: jest.fn(),
}));

let pressBack: () => unknown;
beforeEach(() => {
  jest.clearAllMocks();
  jest.useFakeTimers();
  // `clearAllMocks` forgets calls but keeps return values, so a keyboard left up by one test must
  // be put down here.
  jest.mocked(isKeyboardVisible).mockReturnValue(false);
  // Keeps the latest registered handler, so a test can press back and read whether the press was
  // claimed.
  jest.spyOn(BackHandler, 'addEventListener').mockImplementation((_event, handler) => {
    pressBack = () => handler({} as never);
    return { remove: () => (pressBack = () => false) };
  });
});
const wait = (milliseconds: number) => act(() => jest.advanceTimersByTime(milliseconds));
const tapBackdrop = () => fireEvent.press(screen.getByTestId('CommonBottomSheet#backdrop'));

test.each([
  ['the backdrop', tapBackdrop],
  ['the back button', () => act(() => void expect(pressBack()).toBe(true))],
])('%s first hides the keyboard, and closes the sheet only at the next press', (_name, leave) => {
  const onClose = jest.fn();
  render(<CommonBottomSheet onClose={onClose} />);
  // With the keyboard up, the first press may only hide it; the same press closes the sheet once
  // the mock says the keyboard is down.
  jest.mocked(isKeyboardVisible).mockReturnValue(true);
  leave();
  wait(1000);
  expect(dismissKeyboard).toHaveBeenCalledTimes(1);
  expect(onClose).not.toHaveBeenCalled();
  jest.mocked(isKeyboardVisible).mockReturnValue(false);
  leave();
  wait(1000);
  expect(onClose).toHaveBeenCalledTimes(1);
  expect(router.back).not.toHaveBeenCalled();
});

test('onClose is called once, even if a slow sheet view reports its closing late', () => {
  const onClose = jest.fn();
  const slowly = jest.spyOn(BottomSheet.prototype, 'close').mockImplementation(function (this: BottomSheet) {
    // The late report, at 700 ms, still falls within the wait of 1000 ms, so a second call of
    // `onClose` would be counted.
    setTimeout(() => (this as unknown as { props: { onClose: () => void } }).props.onClose(), 700);
  });
  render(<CommonBottomSheet onClose={onClose} />);
  tapBackdrop();
  wait(1000);
  expect(onClose).toHaveBeenCalledTimes(1);
  slowly.mockRestore();
});

test('a busy sheet blocks its close button, swipes and the back button; only its caller can close it', () => {
  const onClose = jest.fn();
  const sheet = createRef<CommonBottomSheetRef>();
  render(<CommonBottomSheet ref={sheet} busy showCloseButton enableBackGesture={false} onClose={onClose} />);
  // The backdrop and the close button share this label, so both are pressed.
  screen.getAllByLabelText('Đóng').forEach((button) => fireEvent.press(button));
  // True means the press is used up, so it can't leave the screen, although `enableBackGesture` is
  // off.
  expect(pressBack()).toBe(true);
  expect(screen.UNSAFE_getByType(BottomSheet).props.enablePanDownToClose).toBe(false);
  wait(1000);
  expect(onClose).not.toHaveBeenCalled();
  act(() => sheet.current?.close());
  wait(1000);
  expect(onClose).toHaveBeenCalledTimes(1);
});

test('without backdropPressToClose and enableBackGesture, the backdrop does nothing and the back button isn’t handled', () => {
  const onClose = jest.fn();
  // Gives `pressBack` a value of its own, so the check holds whether the sheet's handler declines
  // or none is registered.
  pressBack = () => false;
  render(<CommonBottomSheet onClose={onClose} backdropPressToClose={false} enableBackGesture={false} />);
  tapBackdrop();
  expect(pressBack()).toBe(false);
  wait(1000);
  expect(onClose).not.toHaveBeenCalled();
});

test('without onClose, a closed sheet goes back one route, but not if it has been unmounted by then', () => {
  render(<CommonBottomSheet />);
  tapBackdrop();
  wait(1000);
  expect(router.back).toHaveBeenCalledTimes(1);

  const gone = render(<CommonBottomSheet />);
  fireEvent.press(gone.getByTestId('CommonBottomSheet#backdrop'));
  wait(50);
  // Unmounting 50 ms into the closing must cancel the step back, so the count stays at the 1 of
  // the first sheet.
  gone.unmount();
  wait(1000);
  expect(router.back).toHaveBeenCalledTimes(1);
});

test('onClose sees the state that was set just before the sheet was told to close', () => {
  const chosen = jest.fn();
  function Picker() {
    const sheet = useRef<CommonBottomSheetRef>(null);
    const [choice, setChoice] = useState('');
    const choose = () => {
      // The new state arrives only with the next render, while the `onClose` of the current render
      // still sees an empty choice. So the sheet has to call the latest `onClose`, not the one it
      // had when `close` was called.
      setChoice('Mang về');
      sheet.current?.close();
    };
    return (
      <CommonBottomSheet ref={sheet} onClose={() => chosen(choice)}>
        <CText onPress={choose}>Mang về</CText>
      </CommonBottomSheet>
    );
  }
  render(<Picker />);
  fireEvent.press(screen.getByText('Mang về'));
  wait(1000);
  expect(chosen.mock.calls).toEqual([['Mang về']]);
});
