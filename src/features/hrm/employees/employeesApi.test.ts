/*
 * Runs the employee requests against a test back end that starts once for all tests and is reset
 * before each of them, with the manager signed in. Failures are arranged beforehand with
 * `failNext` for a given path, after which the code under test runs as usual. The tests cover
 * profile pictures, the outcomes of confirming arrivals, the end of a session, access by role and
 * the refusal of unsuitable ids.
 */
import { uploadViaPresigned } from '@/services/hrm/uploadViaPresigned';
import { useAuthStore } from '@/stores/useAuthStore';
import { unwrapHrmDetail, unwrapHrmList } from '@/utils/hrm/hrmEnvelope';
import { failNext, resetBackEnd, signInAs, startBackEnd, stopBackEnd } from '../../../../test/backEnd';
import { confirmArrivalsOneByOne } from './confirmArrivalsOneByOne';
import * as api from './employeesApi';

// Stands in for the native file transfer: it ignores the file's address and sends the text
// 'picture' with `fetch`, so a test can read the same text back.
jest.mock('@/platform/files', () => ({
  sendFile: async (url: string, _uri: string, { method, headers }: { method: string; headers: HeadersInit }) => ({
    status: (await fetch(url, { method, headers, body: 'picture' })).status,
    body: '',
  }),
}));

const [waiter, manager] = [1, 4];
/**
 * Pads a number to the shape of a UUID: 21 becomes 00000000-0000-0000-0000-000000000021.
 */
const id = (number: number) => `00000000-0000-0000-0000-${String(number).padStart(12, '0')}`;

beforeAll(startBackEnd);
afterAll(stopBackEnd);
// Tests confirm arrivals and switch users, so data and session are both put back before the next
// one.
beforeEach(async () => {
  await resetBackEnd();
  await signInAs(manager);
});

test('a new picture becomes part of the profile', async () => {
  // A key without an uploaded picture is refused. The refusal leaves no trace in the audit log,
  // which holds exactly one entry at the end.
  await expect(api.updateMyProfile({ avatarS3Key: 'avatars/none' })).rejects.toMatchObject({ status: 422 });
  // `sizeBytes` is 7 because the mocked transfer sends the seven letters of 'picture'.
  const picture = { uri: 'file:///a.png', name: 'a.png', type: 'image/png', sizeBytes: 7 };
  await api.updateMyProfile({ avatarS3Key: await uploadViaPresigned(api.getAvatarUploadUrl, picture) });
  const profile = unwrapHrmDetail((await api.getMyProfile()).data);
  expect(await (await fetch(profile!.avatarUrl!)).text()).toBe('picture');
  expect(unwrapHrmList((await api.listMyProfileAuditLog({ limit: 20 })).data)).toHaveLength(1);
});

test('arrivals are confirmed one after another, each with its own outcome', async () => {
  // Must equal the path that `confirmArrival` builds, as `failNext` is given this path to choose
  // the request.
  const confirm = (number: number) => `/hrm-employees/v1/employees/${id(number)}/onboard/confirm-arrival`;
  const error = { message: 'Đã có người xác nhận' };
  await failNext({ path: confirm(22), kind: 'refused', status: 409, body: { error } });
  await failNext({ path: confirm(23), kind: 'lost' });
  // Number 22 is refused and 23 loses its answer as arranged above, while 1 is refused by the back
  // end itself. That 1 still gets its own answer shows that the earlier failures didn't stop the
  // loop.
  const results = await confirmArrivalsOneByOne([21, 22, 23, 1].map(id));
  expect(results).toMatchObject([
    { kind: 'confirmed', employeeId: id(21), result: { alreadyConfirmed: false, status: 'active' } },
    { kind: 'rejected', employeeId: id(22), message: 'Đã có người xác nhận' },
    { kind: 'unknown', employeeId: id(23) },
    { kind: 'rejected', employeeId: id(1), message: 'Người này không chờ tiếp nhận' },
  ]);
  // The service did confirm number 23, only its answer got lost: confirming again says so.
  expect(await confirmArrivalsOneByOne([id(23)])).toMatchObject([
    { kind: 'confirmed', result: { alreadyConfirmed: true } },
  ]);
});

test('after the session has ended, the remaining arrivals are not confirmed', async () => {
  // There is no `await` yet on purpose: the function runs up to its first wait, so it has noted
  // the session and begun with 21 when the token changes. The check before 22 then finds the
  // session ended.
  const confirming = confirmArrivalsOneByOne([21, 22].map(id));
  useAuthStore.setState({ accessToken: 'of somebody else' });
  expect(await confirming).toMatchObject([{ kind: 'confirmed' }, { kind: 'unknown', employeeId: id(22) }]);
  // `alreadyConfirmed` is false, which proves that the first run never sent number 22.
  expect(await confirmArrivalsOneByOne([id(22)])).toMatchObject([{ result: { alreadyConfirmed: false } }]);
});

test('everybody finds colleagues in the search, but only managers may open their records', async () => {
  // The search text has no accents and still finds 'Thùy Trang'.
  const [colleague] = unwrapHrmList((await api.listEmployees({ q: 'thuy trang', limit: 30 })).data);
  expect(colleague?.fullName).toBe('Công Tằng Tôn Nữ Thùy Trang');
  // The exact match matters: a `type` in the answer would tell the manager which protection
  // applies and would fail this test.
  expect(unwrapHrmDetail((await api.getEmployeeDetail(colleague!.id)).data)?.protectedStatuses).toEqual([
    { id: expect.any(String), isActive: true },
  ]);
  await signInAs(waiter);
  // To the waiter the record looks as if it didn't exist (404), whereas the team list is openly
  // forbidden (403).
  await expect(api.getEmployeeDetail(colleague!.id)).rejects.toMatchObject({ status: 404, code: 'NOT_FOUND' });
  await expect(api.listTeamByTier(id(4))).rejects.toMatchObject({ status: 403, code: 'RBAC_OUT_OF_SCOPE' });
});

test('an id that would change the request path is refused', () => {
  // The error is thrown while the path is being built, before there is a promise, hence the
  // wrapping function and `toThrow` instead of `rejects`.
  expect(() => api.getEmployeeDetail('..')).toThrow();
  expect(() => api.confirmArrival('')).toThrow();
});
