import { act, render, screen } from '@testing-library/react-native';
import { showToast } from '@/platform/toast';
import { Toasts } from './Toasts';

test('only what others have done is shortened', async () => {
  jest.useFakeTimers();
  await render(<Toasts statusBarHeight={0} />);
  const linesOf = async (toast: { message: string; description: string; isNews?: boolean }) => {
    await act(() => {
      showToast({ type: 'success', ...toast });
      jest.advanceTimersByTime(1000);
    });
    return (screen.getByText(toast.description).props as { numberOfLines?: number }).numberOfLines;
  };
  const saved = { message: 'Đã lưu thay đổi.', description: 'Phần bạn sửa sau đó chưa được lưu.' };
  expect(await linesOf(saved)).toBeUndefined();
  expect(await linesOf({ message: 'Đơn nghỉ', description: 'Đã duyệt', isNews: true })).toBe(1);
});
