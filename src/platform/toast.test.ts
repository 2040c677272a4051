/*
 * Checks when toasts appear and for how long, on a fake clock that also drives
 * `performance.now()`. The tests share the state of the toast module, so their order matters.
 */
import Toast from 'react-native-toast-message';
import { forgetNews, showToast } from './toast';

jest.mock('react-native-toast-message', () => ({ __esModule: true, default: { show: jest.fn() } }));

test('news waits until a failure could be read, and then only the latest is shown', () => {
  jest.useFakeTimers();
  const shown = () => jest.mocked(Toast.show).mock.calls.map(([toast]) => toast.text1);
  const tell = (message: string) => showToast({ type: 'success', message, isNews: true });
  showToast({ type: 'danger', message: 'Món đã đổi trạng thái' });
  for (const table of ['Bàn 1', 'Bàn 2']) tell(table);
  // The failure's text is short, so it gets the minimum of 3000 ms, and news waits exactly that
  // long.
  jest.advanceTimersByTime(2999);
  expect(shown()).toEqual(['Món đã đổi trạng thái']);
  jest.advanceTimersByTime(1);
  // "Bàn 2" was a success and ended the waiting time, so this one shows at once.
  tell('Bàn 3');
  const all = ['Món đã đổi trạng thái', 'Bàn 2', 'Bàn 3'];
  expect(shown()).toEqual(all);
  showToast({ type: 'danger', message: 'Chưa lưu được' });
  tell('Bàn 4');
  forgetNews();
  jest.advanceTimersByTime(5000);
  expect(shown()).toEqual([...all, 'Chưa lưu được']);
});

// 125 characters at 60 ms each give 7500 ms. The toast shows without a timer because the test
// above has already made the host ready.
test('a long message is shown long enough to be read', () => {
  showToast({ type: 'danger', message: 'Mất kết nối nên chưa rõ. '.repeat(5) });
  expect(jest.mocked(Toast.show).mock.lastCall![0].visibilityTime).toBeGreaterThan(6000);
});
