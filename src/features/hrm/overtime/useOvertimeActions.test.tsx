/*
 * Checks what `act` resolves to when the answer to a write is lost and only the state of the
 * request can tell whether it was done.
 */
import { act, renderHook } from '@testing-library/react-native';
import { answer, isolateEachTest, wrapper } from '../../../../test/queryHooks';
import { forceEndOvertime, getOvertime, startOvertime } from './overtimeApi';
import { useOvertimeActions } from './useOvertimeActions';

jest.mock('@/platform/toast');
jest.mock('./overtimeApi');
isolateEachTest();

test('ending an overtime again after a lost answer succeeds without another request if it has ended', async () => {
  const { result } = renderHook(useOvertimeActions, { wrapper });
  const end = () => result.current.act({ id: '1', kind: 'forceEnd', reason: 'Đã về từ tối qua' });
  // The half second is cut off and the time is sent in UTC, so 13:00:00.500 at +07:00 becomes
  // 06:00:00Z.
  jest.setSystemTime(Date.parse('2026-05-02T13:00:00.500+07:00'));
  jest.mocked(forceEndOvertime).mockRejectedValue({ message: 'Mất mạng' });
  // The lookup fails as well, so the first press can't learn what happened.
  jest.mocked(getOvertime).mockRejectedValue({ message: 'Mất mạng' });
  await act(async () => expect(await end()).toBe(false));

  // Five minutes later the lookup works and finds the overtime completed. The only call is still
  // the first one, with its first end time.
  jest.setSystemTime(Date.parse('2026-05-02T13:05:00+07:00'));
  jest.mocked(getOvertime).mockReturnValue(answer({ id: '1', state: 'completed' }));
  await act(async () => expect(await end()).toBe(true));
  expect(jest.mocked(forceEndOvertime).mock.calls).toEqual([
    ['1', { actualEnd: '2026-05-02T06:00:00Z', reason: 'Đã về từ tối qua' }],
  ]);
});

test('a start without an answer has failed if the overtime isn’t running', async () => {
  const { result } = renderHook(useOvertimeActions, { wrapper });
  jest.mocked(startOvertime).mockRejectedValue({ message: 'Mất mạng' });
  jest.mocked(getOvertime).mockReturnValue(answer({ id: '1', state: 'approved' }));
  await act(async () => expect(await result.current.act({ id: '1', kind: 'start' })).toBe(false));
});
