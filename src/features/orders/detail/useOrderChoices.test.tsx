/*
 * Follows a table choice from the pending store to the request that moves the guests, with the
 * order service, the toasts and the router's focus hook replaced. The hook is given one order
 * while the service answers with another, or with the same one. Whether the two differ decides if
 * a question comes before the request.
 */
import { act, renderHook } from '@testing-library/react-native';
import { Alert } from 'react-native';
import { getOrderDetail, updateOrderTables } from '@/services/apis/orderApi';
import { useAuthStore } from '@/stores/useAuthStore';
import { useOrderPendingStore } from '@/stores/useOrderPendingStore';
import { type RawOrderDetail, transformOrderDetail } from '@/utils/transform/transformOrderDetail';
import { answer, isolateEachTest, wait, wrapper } from '../../../../test/queryHooks';
import { useOrderChoices } from './useOrderChoices';

jest.mock('@/services/apis/orderApi');
jest.mock('@/platform/toast');
jest.mock('expo-router', () => ({
  useFocusEffect: (effect: () => void) => jest.requireActual('react').useEffect(effect, [effect]),
}));

isolateEachTest();

/**
 * The name also gives the id, so '03' becomes table 3. This is why the request is expected to
 * contain [3].
 */
const at = (...names: string[]): RawOrderDetail => ({
  ...{ id: 7, type: 3, status_id: 7 },
  tables: names.map((name) => ({ id: Number(name), name, type: 1 })),
});
const alert = jest.spyOn(Alert, 'alert');
const send = jest.mocked(updateOrderTables);

/** The phone shows the guests at table 01, and table 03 is chosen for them. */
async function choose(held: RawOrderDetail) {
  jest.mocked(getOrderDetail).mockImplementation(() => answer(structuredClone(held)));
  renderHook(() => useOrderChoices('7', transformOrderDetail(at('01'))), { wrapper });
  // Must come after the hook has rendered, because the hook clears all pending choices when it
  // mounts.
  act(() => useOrderPendingStore.setState({ pendingTables: [{ id: 3, name: '03', type: 1 }] }));
  await wait(10);
}

test('guests whom a colleague has moved are moved again only after a question', async () => {
  await choose(at('01', '02'));
  expect(send).not.toHaveBeenCalled();
  const [, message, buttons] = alert.mock.calls[0]!;
  expect(message).toContain('Trên đơn: “01, 02”');
  buttons!.find(({ text }) => text === 'Lấy của tôi')!.onPress!();
  await wait(10);
  expect(send.mock.calls[0]![0]).toEqual({ order_id: '7', table: [3] });
});

test('guests whom nobody else has moved are moved without a question', async () => {
  await choose(at('01'));
  expect(alert).not.toHaveBeenCalled();
  expect(send).toHaveBeenCalledTimes(1);
});

test('guests aren’t moved if another person signs in during the look-up', async () => {
  // Not awaited yet: the choice is made and the helper is in its wait, so the token changes before
  // the look-up is over.
  const held = choose(at('01'));
  useAuthStore.setState({ accessToken: 'Hùng' });
  await held;
  expect(send).not.toHaveBeenCalled();
});
