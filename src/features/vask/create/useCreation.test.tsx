/*
 * Checks that a creation with an unknown outcome isn't repeated without asking, neither from the
 * same form nor from a new one. `send` fails without a status and the search is refused, so
 * nothing can tell whether the record exists.
 */
import { act, renderHook } from '@testing-library/react-native';
import { askToSendAgain } from '@/services/query/lostAnswer';
import { isolateEachTest, wait, wrapper } from '../../../../test/queryHooks';
import { useCreation } from './useCreation';

jest.mock('@/platform/toast');
jest.mock('@/services/query/lostAnswer', () => ({
  ...jest.requireActual('@/services/query/lostAnswer'),
  askToSendAgain: jest.fn(),
}));

isolateEachTest();

test('if nobody can tell whether a request has arrived, the person is asked before it is sent again, even from a new form', async () => {
  const send = jest.fn().mockRejectedValue({ message: 'No answer' });
  const openForm = () =>
    renderHook(
      () =>
        useCreation<{ name: string }>({
          send,
          // The status matters: `prepare` goes on without knowing the earlier records, whereas an
          // error without one would end the creation before `send`.
          findAlike: () => Promise.reject({ status: 403 }),
          nameOf: ({ name }) => name,
          changed: [],
        }),
      { wrapper },
    );
  const press = async ({ result }: ReturnType<typeof openForm>, name: string) => {
    act(() => void result.current.create({ name }));
    await wait(50);
  };
  const first = openForm();
  await press(first, 'Sửa vòi');
  expect(askToSendAgain).not.toHaveBeenCalled();
  jest.mocked(askToSendAgain).mockResolvedValue(false);
  await press(first, 'Sửa vòi');
  expect([jest.mocked(askToSendAgain).mock.calls.length, send.mock.calls.length]).toEqual([1, 1]);
  first.unmount();

  const second = openForm();
  await press(second, 'Sửa vòi');
  expect([jest.mocked(askToSendAgain).mock.calls.length, send.mock.calls.length]).toEqual([2, 1]);
  // Another name makes another request, so it is sent without a question: the questions stay at 2,
  // the sends go from 1 to 2.
  await press(second, 'Thay bóng đèn');
  expect([jest.mocked(askToSendAgain).mock.calls.length, send.mock.calls.length]).toEqual([2, 2]);
});
