/*
 * Renders the real toast component, shows toasts through `showToast`, and checks how much of the
 * text is kept and how the card makes room for it.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { showToast } from '@/platform/toast';
import { Toasts } from './Toasts';

test('a toast about other people’s work is cut to one line, one about your own is shown in full', async () => {
  jest.useFakeTimers();
  await render(<Toasts statusBarHeight={0} />);
  const linesOf = async (toast: { message: string; description: string; isNews?: boolean }) => {
    // The second on the fake clock gives the toast time to appear before its text is looked up.
    await act(() => {
      showToast({ type: 'success', ...toast });
      jest.advanceTimersByTime(1000);
    });
    return (screen.getByText(toast.description).props as { numberOfLines?: number }).numberOfLines;
  };
  const saved = { message: 'Đã lưu thay đổi.', description: 'Phần bạn sửa sau đó chưa được lưu.' };
  // Undefined means no limit on the lines. This toast leaves out `isNews`, so it counts as the
  // person's own.
  expect(await linesOf(saved)).toBeUndefined();
  expect(await linesOf({ message: 'Đơn nghỉ', description: 'Đã duyệt', isNews: true })).toBe(1);
});

test('a toast with three lines of text has padding above and below them', async () => {
  jest.useFakeTimers();
  await render(<Toasts statusBarHeight={0} />);
  await act(() => {
    showToast({ type: 'danger', message: 'Chưa gửi được đơn' });
    jest.advanceTimersByTime(1000);
  });
  // No real layout happens in a test, so the height is supplied by hand: 60 is more than 2.5 lines
  // of 20, which is 50.
  await fireEvent(screen.getByText('Chưa gửi được đơn'), 'layout', { nativeEvent: { layout: { height: 60 } } });
  expect(screen.getByTestId('ToastHost#danger')).toHaveStyle({ paddingVertical: 6 });
});
