/*
 * Drives the sheet through its visible controls and checks the bodies that reach the mocked
 * `post`. The cases cover the choice between session and whole day, the limits on the reason, and
 * a request whose answer was lost. By default the profile loads and the service accepts each
 * request; single tests override that.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { hrmApiClient, vaskApiClient } from '@/services/apis/httpClients';
import { useAuthStore } from '@/stores/useAuthStore';
import { answer, isolateEachTest, wait, wrapper } from '../../../../test/queryHooks';
import { ReportStoreNotOpenedSheet } from './ReportStoreNotOpenedSheet';
import { REPORT_STORE_NOT_OPENED_BODY, REPORT_STORE_NOT_OPENED_BODY_DAY } from './storeNotOpened';

jest.mock('expo-router', () => ({ router: {}, useFocusEffect: jest.fn() }));
jest.mock('@/platform/toast');
jest.mock('@/services/apis/httpClients', () => ({
  hrmApiClient: { get: jest.fn() },
  vaskApiClient: { get: jest.fn(), post: jest.fn() },
  vaskOpsMonitoringApiClient: {},
}));

const post = jest.mocked(vaskApiClient.post);
/**
 * The bodies of all requests so far, in the order sent. Failed attempts are included, which lets a
 * test prove that nothing was sent twice.
 */
const bodies = () => post.mock.calls.map(([, body]) => body);

isolateEachTest();
beforeEach(() => {
  useAuthStore.setState({ isAuthorized: true });
  jest.mocked(hrmApiClient.get).mockImplementation(() => answer({ id: 'me' }));
  post.mockImplementation(() => answer({ id: 'request' }));
});

type Session = { id?: string; name?: string };
/**
 * Rendering it again with another `visible` keeps the component mounted, which is what lets the
 * typed reason outlast closing.
 */
const sheet = (visible: boolean, shiftSession?: Session) => (
  <ReportStoreNotOpenedSheet
    visible={visible}
    locationId="store"
    operatingDate="2030-06-15"
    shiftSession={shiftSession}
    onClose={jest.fn()}
  />
);
const send = async () => {
  fireEvent.press(screen.getByTestId('ReportStoreNotOpenedSheet#submit'));
  await wait(100);
};
const write = (reason: string) => fireEvent.changeText(screen.getByTestId('ReportStoreNotOpenedSheet#reason'), reason);

test('the sheet sends the scope that it shows; closing it resets the scope and keeps the reason', async () => {
  const session = { id: 'S', name: 'Ca chiều' };
  const { rerender } = render(sheet(true, session), { wrapper });
  await wait(500);
  expect(screen.getByText('Ca chiều')).toBeTruthy();
  expect(screen.getByText(REPORT_STORE_NOT_OPENED_BODY)).toBeTruthy();
  fireEvent.press(screen.getByText('Cả ngày'));
  expect(screen.queryByText('Ca chiều')).toBeNull();
  expect(screen.getByText(REPORT_STORE_NOT_OPENED_BODY_DAY)).toBeTruthy();
  // The spaces around the text must be gone in the request, as the first expected body shows.
  write('  Ngập nước ');
  await send();
  // Typed after the first request and never sent before closing, so the second body can contain it
  // only if the reason was kept. Its `ma_phien_ca` of “S” shows that the scope went back to the
  // session.
  write('Mất điện');
  rerender(sheet(false, session));
  rerender(sheet(true, session));
  await wait(500);
  expect(screen.getByText('Ca chiều')).toBeTruthy();
  await send();
  const asked = { location_id: 'store', ngay_ca: '2030-06-15' };
  expect(bodies()).toEqual([
    { ...asked, ma_phien_ca: null, ly_do: 'Ngập nước' },
    { ...asked, ma_phien_ca: 'S', ly_do: 'Mất điện' },
  ]);
});

// A session without an id counts as no session, even if it has a name.
test.each<[Session | undefined]>([[undefined], [{ name: 'Ca chiều' }]])(
  'with the session %j, only the whole day can be cancelled',
  async (session) => {
    render(sheet(true, session), { wrapper });
    await wait(500);
    expect(screen.getByText(REPORT_STORE_NOT_OPENED_BODY_DAY)).toBeTruthy();
    // This chip is disabled, so pressing it must change nothing. The next press picks a suggested
    // reason, which fills the field without typing.
    fireEvent.press(screen.getByText('Phiên này'));
    fireEvent.press(screen.getByText('Cửa hàng không mở'));
    await send();
    expect(bodies()).toMatchObject([{ ma_phien_ca: null, ly_do: 'Cửa hàng không mở' }]);
  },
);

test('a reason is 1 to 512 characters long', async () => {
  render(sheet(true), { wrapper });
  await wait(500);
  write('  ');
  await send();
  expect(screen.getByText('Cần nhập lý do huỷ loạt')).toBeTruthy();
  // One character too many. Typing also has to remove the previous error at once, before the next
  // attempt to send.
  write('x'.repeat(513));
  expect(screen.queryByText('Cần nhập lý do huỷ loạt')).toBeNull();
  await send();
  expect(screen.getByText('Lý do huỷ loạt tối đa 512 ký tự')).toBeTruthy();
  expect(bodies()).toEqual([]);
  // 514 characters are typed, but the limit applies after trimming: 512 remain and the request
  // goes out.
  write(` ${'x'.repeat(512)} `);
  await send();
  expect(bodies()).toHaveLength(1);
});

test('after a lost answer, my request is recognised even if my profile had failed to load', async () => {
  // Only the first profile request fails; later ones get the default answer, so the person's id
  // can still be found when it is needed.
  jest.mocked(hrmApiClient.get).mockRejectedValueOnce({ status: 500, message: 'Lỗi hệ thống' });
  // Matches the request in day, scope, reason and person. Finding it among the store's requests is
  // what shows that the lost one had arrived.
  const mine = { id: 'r', wholeDay: true, operatingDate: '2030-06-15', reason: 'Ngập nước', requestedBy: { id: 'me' } };
  jest.mocked(vaskApiClient.get).mockImplementation(() => answer([mine]));
  post.mockRejectedValueOnce(new Error('Network Error'));
  const onClose = jest.fn();
  render(<ReportStoreNotOpenedSheet visible locationId="store" operatingDate="2030-06-15" onClose={onClose} />, {
    wrapper,
  });
  await wait(500);
  write('Ngập nước');
  await send();
  expect(onClose).toHaveBeenCalled();
  // The sheet closed as after a success, with the single request that was made before the
  // connection failed.
  expect(bodies()).toHaveLength(1);
});
