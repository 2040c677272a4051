/*
 * Runs the whole plan screen against mocked HTTP clients and a fake clock, to check what stays
 * visible and when the plan is fetched again. Each test opens the screen through `open`; `plan`
 * decides how a plan request is answered and `asked` counts those requests. The query cache
 * survives an unmount within a test, which the test on reopening depends on.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useLocalSearchParams } from 'expo-router';
import { hrmApiClient, vaskApiClient } from '@/services/apis/httpClients';
import { queryClient } from '@/services/query/queryClient';
import { useAuthStore } from '@/stores/useAuthStore';
import { useVaskStoreSelection } from '@/stores/useVaskStoreSelection';
import { answer, isolateEachTest, wait, wrapper } from '../../../../test/queryHooks';
import { VASK_PERMISSIONS } from '../vaskPermissions';
import { TaskPlanScreen } from './TaskPlanScreen';

// `useFocusEffect` does nothing here, so callbacks tied to focus never run; opening again means
// mounting again.
jest.mock('expo-router', () => ({
  router: { canGoBack: () => false },
  useFocusEffect: jest.fn(),
  useLocalSearchParams: jest.fn(),
}));
jest.mock('@/platform/toast');
jest.mock('@/hooks/useAppState');
jest.mock('@/services/apis/httpClients', () => ({
  hrmApiClient: { get: jest.fn() },
  vaskApiClient: { get: jest.fn() },
  vaskOpsMonitoringApiClient: {},
}));

const failure = { status: 500, message: 'Lỗi hệ thống' };
const get = jest.mocked(vaskApiClient.get);
const profile = jest.mocked(hrmApiClient.get);
const stores = ['A', 'B'].map((id) => ({ id, code: id, name: `Velm ${id}`, primary: id === 'A' }));
/**
 * Read at the time of each request, so a test can swap the answer while the screen is open.
 */
let plan: (params: Record<string, string>) => Promise<never>;

isolateEachTest();
beforeEach(() => {
  // A Thursday.
  jest.setSystemTime(new Date('2026-12-17T03:00:00Z'));
  // Stores are shared by the tests of a file; without the reset, store B picked in the first test
  // could still be selected in the next.
  useVaskStoreSelection.setState({ selectedId: undefined, lastByUser: {} });
  useAuthStore.setState({ isAuthorized: true, permissions: [VASK_PERMISSIONS.DISPATCH_VIEW] });
  // The answer lacks the lists of people and job titles.
  plan = ({ location_id, tu_ngay }) =>
    answer({ ngay: [{ ngay: tu_ngay, coLichCa: true, viec: [{ loai: 'du_kien', ten: `Việc của ${location_id}` }] }] });
  // Any other GET of this client is answered with the list of stores.
  get.mockImplementation((url, config) =>
    url.endsWith('/ke-hoach-viec') ? plan(config!.params as Record<string, string>) : answer(stores),
  );
  profile.mockImplementation(() => answer({ id: 'me' }));
  jest.mocked(useLocalSearchParams).mockReturnValue({});
});
const open = async () => {
  render(<TaskPlanScreen />, { wrapper });
  await wait(100);
};
/**
 * Filters by URL because requests for stores go through the same mock.
 */
const asked = () => get.mock.calls.filter(([url]) => url.endsWith('/ke-hoach-viec')).length;

test('the plan stays after a failed refetch, but not while another store’s plan loads', async () => {
  await open();
  expect(screen.getByText('T5, 17/12 · 1 việc')).toBeTruthy();
  // Kept because `plan` is replaced below, and the answer for store B is built with it later.
  const answered = plan;
  plan = () => Promise.reject(failure);
  await act(() => queryClient.refetchQueries());
  await wait(100);
  expect(screen.getByText('Việc của A')).toBeTruthy();

  // `come` holds the resolver, so the plan of store B stays pending until the test releases it. In
  // between, the tasks of store A must be gone.
  let come!: (answer: never) => void;
  plan = () => new Promise((done) => (come = done));
  fireEvent.press(screen.getByTestId('VaskStorePicker#open'));
  fireEvent.press(screen.getByText('Velm B'));
  await wait(1000);
  expect(screen.queryByText('Việc của A')).toBeNull();
  const ofB = await answered({ location_id: 'B', tu_ngay: '2026-12-17' });
  await act(async () => come(ofB));
  await wait(100);
  expect(screen.getByText('Việc của B')).toBeTruthy();
});

test('opening the screen again fetches the plan only if it is older than five minutes', async () => {
  await open();
  screen.unmount();
  // Four minutes are within the limit, so the count stays at 1. Two more make the plan about six
  // minutes old, and the next opening fetches again.
  await wait(4 * 60_000);
  await open();
  expect(asked()).toBe(1);
  screen.unmount();
  await wait(2 * 60_000);
  await open();
  expect(asked()).toBe(2);
});

test('a plan that stays open past midnight keeps the day on which it was opened', async () => {
  // 16:59 UTC is 23:59 in Vietnam, so the two minutes of waiting end on 18 December there.
  jest.setSystemTime(new Date('2026-12-17T16:59:00Z'));
  await open();
  await wait(120_000);
  expect(screen.getByText('T5, 17/12 · 1 việc')).toBeTruthy();
  expect(asked()).toBe(1);
});

test('“Chưa chọn cửa hàng” appears only once the stores have loaded', async () => {
  // The first GET fails and all later ones return an empty list. A failed load must offer a retry
  // and not claim that no store is chosen.
  get.mockRejectedValueOnce(failure).mockImplementation(() => answer([]));
  await open();
  expect(screen.queryByText('Chưa chọn cửa hàng')).toBeNull();
  fireEvent.press(screen.getByText('Thử lại'));
  await wait(100);
  expect(screen.getByText('Chưa chọn cửa hàng')).toBeTruthy();
});
