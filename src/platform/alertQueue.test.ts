/*
 * Runs the real queue against a fake `react-native` that only records each dialog, so a test can
 * press or dismiss it later. The queue keeps its state between tests: they must run in this order,
 * and each later test first answers the dialog that the one before left open. Fake timers also
 * drive `Date.now`, on which the queue's time limits rest.
 */
import { Alert, AppState } from 'react-native';

type Shown = { title: string; press: (name: string) => void; dismiss: () => void };
/**
 * Jest lifts `jest.mock` above this line and lets its factory use outer variables only if their
 * names begin with `mock`.
 */
const mockShown: Shown[] = [];
const mockListeners = new Set<(state: string) => void>();
jest.mock('react-native', () => ({
  AppState: {
    currentState: 'active',
    addEventListener: (_: 'change', listener: (state: string) => void) => {
      mockListeners.add(listener);
      return { remove: () => mockListeners.delete(listener) };
    },
  },
  Alert: {
    alert: (
      title: string,
      _: unknown,
      buttons: { text: string; onPress: () => void }[],
      { onDismiss }: { onDismiss: () => void },
    ) =>
      mockShown.push({
        title,
        // Works even on a dialog that was already closed or replaced, which lets the tests send
        // late answers.
        press: (name) => buttons.find(({ text }) => text === name)!.onPress(),
        dismiss: onDismiss,
      }),
  },
}));

jest.useFakeTimers();

/**
 * The state is set before the listeners hear of it, in case they read it. They are copied first,
 * since a listener may add or remove others while it runs.
 */
const turn = (currentState: 'active' | 'background') => {
  Object.assign(AppState, { currentState });
  for (const tell of [...mockListeners]) tell(currentState);
};

test('alerts are shown one after another, and each gets its own answer', () => {
  // Loading the module replaces `Alert.alert`, so from here on the calls below go through the
  // queue.
  jest.requireActual('./alertQueue');
  const said: string[] = [];
  Alert.alert('Một', '', [{ text: 'OK', onPress: () => said.push('một') }]);
  Alert.alert('Hai', '', [{ text: 'Xoá' }], { cancelable: true, onDismiss: () => said.push('bỏ qua') });
  Alert.alert('Ba');
  expect(mockShown.map(({ title }) => title)).toEqual(['Một']);
  mockShown[0]!.press('OK');
  // Beyond the 400 ms within which a dismissal would count as a hurried tap.
  jest.advanceTimersByTime(1000);
  mockShown[1]!.dismiss();
  mockShown[2]!.press('OK');
  Alert.alert('Bốn');
  expect(mockShown.map(({ title }) => title)).toEqual(['Một', 'Hai', 'Ba', 'Bốn']);
  expect(said).toEqual(['một', 'bỏ qua']);
});

test('a dialog closed by the second of two hurried taps is shown again', () => {
  // Without this answer the new alerts would only wait behind the open one. Emptying the list
  // afterwards makes the indexes start at 0 again.
  mockShown.at(-1)!.press('OK');
  mockShown.length = 0;
  const onDismiss = jest.fn();
  Alert.alert('Lưu?', '', [{ text: 'Lưu' }], { cancelable: true, onDismiss });
  Alert.alert('Sau');
  // No time has passed, so the dialog returns to the front of the queue, ahead of "Sau".
  mockShown[0]!.dismiss();
  expect(mockShown.map(({ title }) => title)).toEqual(['Lưu?', 'Lưu?']);
  expect(onDismiss).not.toHaveBeenCalled();
  jest.advanceTimersByTime(1000);
  mockShown[1]!.dismiss();
  expect(onDismiss).toHaveBeenCalledTimes(1);
  expect(mockShown.at(-1)!.title).toBe('Sau');
});

test('an alert requested while the app is paused is shown when it returns', () => {
  mockShown.at(-1)!.press('OK');
  mockShown.length = 0;
  turn('background');
  Alert.alert('Đã nhận ảnh');
  Alert.alert('Đăng xuất?');
  expect(mockShown).toEqual([]);
  turn('active');
  mockShown[0]!.press('OK');
  expect(mockShown.map(({ title }) => title)).toEqual(['Đã nhận ảnh', 'Đăng xuất?']);
});

test('an alert opened just before the app was paused is shown again, as Android may have dropped it', () => {
  mockShown.at(-1)!.press('OK');
  mockShown.length = 0;
  const onPress = jest.fn();
  Alert.alert('Lưu?', '', [{ text: 'Lưu', onPress }]);
  // Comes 0 ms after the dialog opened, below the limit of 1000, so the queue can't be sure that
  // it was shown.
  turn('background');
  turn('active');
  // Android had not dropped the first dialog: it closes it for the second one.
  mockShown[0]!.dismiss();
  mockShown[1]!.press('Lưu');
  expect(onPress).toHaveBeenCalledTimes(1);
  Alert.alert('Sau');
  // Exactly 1000 ms is no longer below the limit, so "Sau" appears only once in the list.
  jest.advanceTimersByTime(1000);
  turn('background');
  turn('active');
  expect(mockShown.map(({ title }) => title)).toEqual(['Lưu?', 'Lưu?', 'Sau']);
});

test('after a sign-out the buttons of an open question do nothing', () => {
  mockShown.at(-1)!.press('OK');
  mockShown.length = 0;
  const cancel = jest.fn();
  Alert.alert('Huỷ ca của Thảo?', '', [{ text: 'Huỷ ca', onPress: cancel }]);
  Alert.alert('Đã xếp ca cho Thảo');
  jest.requireActual('./alertQueue').forgetAlerts();
  // Android closes the question for the dialog that replaces it, and reports it as dismissed.
  mockShown[0]!.dismiss();
  // Neither late answer reaches `cancel`, because the expiry notice has taken this question's
  // place as the open one.
  mockShown[0]!.press('Huỷ ca');
  expect(cancel).not.toHaveBeenCalled();
  Alert.alert('Chào Hùng');
  const expired = 'Phiên đăng nhập đã hết hạn. Vui lòng đăng nhập lại.';
  expect(mockShown.map(({ title }) => title)).toEqual(['Huỷ ca của Thảo?', expired]);
  mockShown[1]!.press('OK');
  expect(mockShown.at(-1)!.title).toBe('Chào Hùng');
});

test('a question about the app itself still works after a sign-out', () => {
  mockShown.at(-1)!.press('OK');
  mockShown.length = 0;
  const { alertAnybody, forgetAlerts } = jest.requireActual<typeof import('./alertQueue')>('./alertQueue');
  const open = jest.fn();
  // The button asks again from its own handler. That works because the queue marks the dialog as
  // closed before it calls the handler.
  const ask = () => alertAnybody('Cần cài bản mới', '', [{ text: 'Tải', onPress: () => (open(), ask()) }]);
  ask();
  forgetAlerts();
  mockShown[0]!.press('Tải');
  forgetAlerts();
  mockShown[1]!.press('Tải');
  expect(open).toHaveBeenCalledTimes(2);
  expect(mockShown).toHaveLength(3);
});
