/*
 * Runs the ledger screen against mocked HTTP clients, with the real query client and stores in
 * between. Each test adjusts the table of answers, opens the screen with route parameters and
 * moves time forward with `wait`. It then checks the texts shown or the parameters of the requests
 * sent. The tests cover the session's end, the choice of session and day, and failed requests
 * followed by a retry.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useLocalSearchParams } from 'expo-router';
import { hrmApiClient, vaskApiClient } from '@/services/apis/httpClients';
import { queryClient } from '@/services/query/queryClient';
import { useAuthStore } from '@/stores/useAuthStore';
import { useVaskStoreSelection } from '@/stores/useVaskStoreSelection';
import { answer, isolateEachTest, wait, wrapper } from '../../../../test/queryHooks';
import { vaskTask } from '../../../../test/vaskTask';
import { VASK_PERMISSIONS } from '../vaskPermissions';
import { ShiftClosingLedgerScreen } from './ShiftClosingLedgerScreen';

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

const MINUTE = 60_000;
/**
 * The session began an hour ago and ends in `endsIn` minutes. With 10, it is in progress now and
 * over after 11 minutes.
 */
const session = (code: string, endsIn: number) => ({
  code,
  groupName: `Ca ${code}`,
  startAt: new Date(Date.now() - 60 * MINUTE).toISOString(),
  endAt: new Date(Date.now() + endsIn * MINUTE).toISOString(),
});
const failure = { status: 500, message: 'Lỗi hệ thống' };
const get = jest.mocked(vaskApiClient.get);
const profile = jest.mocked(hrmApiClient.get);
/** The parameters of all requests so far whose path ends like this. */
const asked = (path: string) =>
  get.mock.calls.flatMap(([url, config]) => (url.endsWith(path) ? [config?.params as Record<string, string>] : []));

/**
 * Keyed by the last part of the request path. The entry is looked up at each request, so a test
 * can swap an answer while the screen is open.
 */
let answers: Record<string, () => Promise<never>>;
isolateEachTest();
// The stores outlive a single test, so the chosen store and the permissions are set anew each
// time.
beforeEach(() => {
  useVaskStoreSelection.setState({ selectedId: undefined, lastByUser: {} });
  useAuthStore.setState({ isAuthorized: true, permissions: [VASK_PERMISSIONS.SHIFT_CLOSING_LEDGER_VIEW] });
  // Built once per test, not per request. Otherwise each refetch would move the session's end
  // along with the clock, and the session would never be over.
  const sessions = [session('S', 10)];
  answers = {
    'cua-hang-cua-toi': () => answer([{ id: 'A', code: 'A', name: 'Velm A', primary: true }]),
    'phien-ca': () => answer(sessions),
    'so-ket-ca': () =>
      answer({ operatingDate: '2026-06-15', shiftSession: { id: 's1', name: 'Ca chiều' }, closed: [vaskTask()] }),
  };
  // A path such as `.../phien-ca` picks the entry `phien-ca`. A path without an entry throws, as
  // there is no function to call.
  get.mockImplementation((url) => answers[url.split('/').at(-1)!]!());
  profile.mockImplementation(() => answer({ id: 'me' }));
});
/**
 * The route parameters must be in place before the first render, which reads them.
 */
const open = async (params = {}) => {
  jest.mocked(useLocalSearchParams).mockReturnValue(params);
  render(<ShiftClosingLedgerScreen />, { wrapper });
  await wait(100);
};
const refetch = async () => {
  await act(() => queryClient.refetchQueries());
  await wait(100);
};
const PROVISIONAL = /^Ca chưa kết thúc/;

test('the pill follows the clock, but figures stay provisional until they are fetched after the session’s end', async () => {
  await open();
  expect(screen.getByText('Đang diễn ra')).toBeTruthy();
  expect(screen.getByText(PROVISIONAL)).toBeTruthy();
  // One minute past the session's end. The pill changes by the clock alone, while the callout
  // stays because the figures were fetched before the end.
  await wait(11 * MINUTE);
  expect(screen.getByText('Đã kết thúc')).toBeTruthy();
  expect(screen.getByText(PROVISIONAL)).toBeTruthy();

  // A failed refetch removes neither the figures nor the callout.
  const ledger = answers['so-ket-ca']!;
  answers['so-ket-ca'] = () => Promise.reject(failure);
  await refetch();
  expect(screen.getByText('Vệ sinh bếp nướng')).toBeTruthy();
  expect(screen.getByText(PROVISIONAL)).toBeTruthy();
  answers['so-ket-ca'] = ledger;
  // This is the first successful fetch after the session's end, so the figures are now final and
  // the callout goes away.
  await refetch();
  expect(screen.queryByText(PROVISIONAL)).toBeNull();
});

test('a session named by the route is shown without fetching the others, until another day is chosen', async () => {
  // The code `D` is not among the mocked sessions. The ledger is still requested with it, which
  // shows that the route's code is used as it is.
  await open({ locationId: 'A', shiftSessionId: 'D', operatingDate: '2026-06-15' });
  expect(asked('/so-ket-ca')).toEqual([{ location_id: 'A', ma_phien_ca: 'D', ngay_ca: '2026-06-15' }]);
  expect(asked('/phien-ca')).toEqual([]);
  // Stepping back from 15 to 14 June drops the route's session, since it belonged to the other
  // day. Now the sessions of the 14th have to be fetched.
  fireEvent.press(screen.getByLabelText('Lùi lại'));
  await wait(100);
  expect(asked('/phien-ca')).toEqual([{ location_id: 'A', ngay_ca: '2026-06-14' }]);
  // The day's only session opens by itself.
  expect(asked('/so-ket-ca').at(-1)).toEqual({ location_id: 'A', ma_phien_ca: 'S', ngay_ca: '2026-06-14' });
});

test('an impossible day in the route counts as missing, so the screen shows today', async () => {
  // 20:00 UTC is 03:00 on the next day in Vietnam (UTC+7). That is why the screen is expected to
  // show the 16th, not the 15th.
  jest.setSystemTime(new Date('2026-06-15T20:00:00Z'));
  await open({ operatingDate: '2026-02-31' });
  expect(screen.getByText('16/06/2026')).toBeTruthy();
  fireEvent.press(screen.getByLabelText('Lùi lại'));
  await wait(100);
  expect(screen.getByText('15/06/2026')).toBeTruthy();
});

test('a missing workplace is reported only once both services have answered', async () => {
  answers['cua-hang-cua-toi'] = () => answer([]);
  // Only the first profile request fails. The retry gets the normal answer from `beforeEach`,
  // which names no workplace either.
  profile.mockRejectedValueOnce(failure);
  await open();
  // The list of stores is already known to be empty, but the profile could still name a workplace,
  // so nothing may be reported yet.
  expect(screen.queryByText(/^Chưa gán địa điểm/)).toBeNull();
  fireEvent.press(screen.getByText('Thử lại'));
  await wait(100);
  expect(screen.getByText(/^Chưa gán địa điểm/)).toBeTruthy();
});

test('if a session’s ledger can’t be fetched, another session can still be chosen', async () => {
  // With two sessions, none opens by itself, and the person has to choose from the list.
  const sessions = [session('S', 10), session('C', 400)];
  answers['phien-ca'] = () => answer(sessions);
  const ledger = answers['so-ket-ca']!;
  answers['so-ket-ca'] = () => Promise.reject(failure);
  await open();
  fireEvent.press(screen.getByTestId('ShiftClosingLedger#session-S'));
  await wait(100);
  expect(screen.getByText('Thử lại')).toBeTruthy();
  answers['so-ket-ca'] = ledger;
  // The chips must stay usable beside the error, or the person would be stuck with the failed
  // session.
  fireEvent.press(screen.getByTestId('ShiftClosingLedger#chip-C'));
  await wait(100);
  expect(screen.getByText('Vệ sinh bếp nướng')).toBeTruthy();
  // `S` occurs once: switching to `C` doesn't request the failed ledger again.
  expect(asked('/so-ket-ca').map(({ ma_phien_ca }) => ma_phien_ca)).toEqual(['S', 'C']);
});

test('if the sessions can’t be fetched, the screen doesn’t say that there are none', async () => {
  const sessions = answers['phien-ca']!;
  answers['phien-ca'] = () => Promise.reject(failure);
  await open();
  // A failed request says nothing about the day's sessions, so the callout for an empty list would
  // be misleading. The retry then gets one session, which opens by itself.
  expect(screen.queryByText(/^Chưa xác định được phiên ca/)).toBeNull();
  answers['phien-ca'] = sessions;
  fireEvent.press(screen.getByTestId('HrmScreenState#btnRetry'));
  await wait(100);
  expect(screen.getByText('Đang diễn ra')).toBeTruthy();
});
