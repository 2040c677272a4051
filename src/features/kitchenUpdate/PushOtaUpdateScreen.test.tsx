/*
 * Drives the screen through its fields and button, and checks what is rejected, what is posted
 * after confirmation and how the answer is shown. `send` fills in the form, presses the button and
 * returns the arguments of the alert. Since the alert is replaced, the tests confirm by calling
 * its button's `onPress` themselves.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { Alert } from 'react-native';
import { showToast } from '@/platform/toast';
import { apiClient } from '@/services/apis/httpClients';
import { defaultTimeout } from '@/services/apis/requestLimits';
import { PushOtaUpdateScreen } from './PushOtaUpdateScreen';

jest.mock('@/platform/toast', () => ({ showToast: jest.fn() }));
jest.mock('expo-router', () => ({ router: { canGoBack: () => true } }));
jest.mock(
  'react-native-safe-area-context',
  () => jest.requireActual('react-native-safe-area-context/jest/mock').default,
);

const alert = jest.spyOn(Alert, 'alert').mockImplementation(() => {});
/**
 * Without a garbage collection time, finished mutations leave no timer behind that would keep Jest
 * waiting.
 */
const queryClient = new QueryClient({ defaultOptions: { mutations: { gcTime: 0 } } });
/**
 * Only spied on, so each test that confirms has to queue an answer first.
 */
const post = jest.spyOn(apiClient, 'post');

function send(restaurantId: string, version = '') {
  render(
    <QueryClientProvider client={queryClient}>
      <PushOtaUpdateScreen />
    </QueryClientProvider>,
  );
  fireEvent.changeText(screen.getByLabelText('Mã nhà hàng'), restaurantId);
  fireEvent.changeText(screen.getByLabelText('Phiên bản (tuỳ chọn)'), version);
  fireEvent.press(screen.getByText('Bắn thông báo cập nhật'));
  // Works because pressing raises the alert synchronously, for a rejected id as well as for the
  // confirmation.
  return alert.mock.lastCall!;
}
// Clears the recorded calls but keeps the implementations, so the alert stays silent in each test.
beforeEach(() => jest.clearAllMocks());

test.each(['0', '-5', '1.5', 'x'])('the restaurant id %s is rejected', (typed) => {
  expect(send(typed).slice(0, 2)).toEqual(['Sai định dạng', 'Mã nhà hàng phải là số nguyên dương.']);
  expect(screen.getByText('Phải là số nguyên dương.')).toBeOnTheScreen();
});

test.each([
  [' 007 ', ' 1.4.2 ', 'nhà hàng #007 ', { restaurantId: 7, version: '1.4.2' }],
  ['', '  ', 'TOÀN BỘ nhà hàng ', {}],
])('the command is sent once confirmed, for restaurant "%s"', async (restaurantId, version, scope, body) => {
  // The first device lacks a name and a user, to cover both fallback texts; the second has them.
  const devices = [
    { id: 3, platform: 2 },
    { id: 4, device_name: 'Bếp 1', user_id: 9, platform: 1 },
  ];
  post.mockResolvedValueOnce({ data: { data: { devices } } });
  const [, message, buttons] = send(restaurantId, version);
  expect(message).toContain(`cho ${scope}trên môi trường DEV.`);
  // Opening the confirmation alone must not send anything.
  expect(post).not.toHaveBeenCalled();

  act(() => buttons!.find(({ text }) => text === 'Bắn')!.onPress!());
  await waitFor(() => screen.getByText('Đã bắn tới 2 máy'));
  expect(post).toHaveBeenCalledWith('/fnb/v1/admin/system/pushOtaUpdate', body, defaultTimeout);
  for (const text of ['Thiết bị #3', 'user N/A · iOS', 'Bếp 1', 'user 9 · Android'])
    expect(screen.getByText(text)).toBeOnTheScreen();
});

test('a refused command shows the reason, and not that it reached no device', async () => {
  // The refusal comes in the body of a resolved request, so it has to be recognised from
  // `success`.
  post.mockResolvedValueOnce({ data: { success: false, message: 'Không có quyền' } });
  const [, , buttons] = send('7');
  act(() => buttons!.find(({ text }) => text === 'Bắn')!.onPress!());
  await waitFor(() => expect(showToast).toHaveBeenCalledWith(expect.objectContaining({ message: 'Không có quyền' })));
  expect(screen.queryByText(/^Đã bắn tới/)).toBeNull();
});
