/*
 * Checks that evidence submitted while a result is still on its way is handed to the outbox as
 * well, instead of being dropped by the busy guard.
 */
import { act, renderHook } from '@testing-library/react-native';
import { isolateEachTest, wait, wrapper } from '../../../../test/queryHooks';
import { sendOrQueue } from '../outbox/sendOrQueue';
import { useTaskWork } from './useTaskWork';

jest.mock('@/platform/toast');
jest.mock('../outbox/sendOrQueue');

isolateEachTest();

test('a photo taken while a result is still being sent is sent, too', async () => {
  // This promise never settles, so the first send stays pending and the hook is still busy when
  // the photo arrives.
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
