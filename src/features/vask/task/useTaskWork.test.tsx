import { act, renderHook } from '@testing-library/react-native';
import { isolateEachTest, wait, wrapper } from '../../../../test/queryHooks';
import { sendOrQueue } from '../outbox/sendOrQueue';
import { useTaskWork } from './useTaskWork';

jest.mock('@/platform/toast');
jest.mock('../outbox/sendOrQueue');

isolateEachTest();

test('a photo taken while a result is still on its way is sent too', async () => {
  jest.mocked(sendOrQueue).mockReturnValue(new Promise(() => {}));
  const { result } = renderHook(() => useTaskWork('task-1', () => {}), { wrapper });
  act(() => result.current.recordResult('item-1', { passed: true }));
  await wait();
  const file = { uri: 'file:///1.jpg', name: '1.jpg', mimeType: 'image/jpeg' };
  act(() => result.current.submitEvidence({ checklistItemId: 'item-1', type: 'photo', file }));
  await wait();
  expect(jest.mocked(sendOrQueue).mock.calls.map(([{ operation }]) => operation)).toEqual([
    'record_result',
    'submit_evidence',
  ]);
});

test('a result chosen after the task was opened again goes out after the one that is still on its way', async () => {
  let answerFirst = () => {};
  jest.mocked(sendOrQueue).mockReturnValueOnce(new Promise((done) => (answerFirst = () => done({} as never))));
  for (const passed of [true, false]) {
    const { result } = renderHook(() => useTaskWork('task-1', () => {}), { wrapper });
    act(() => result.current.recordResult('item-1', { passed }));
    await wait();
  }
  const sent = () => jest.mocked(sendOrQueue).mock.calls.map(([{ payload }]) => payload);
  expect(sent()).toMatchObject([{ passed: true }]);
  answerFirst();
  await wait();
  expect(sent()).toMatchObject([{ passed: true }, { passed: false }]);
});
