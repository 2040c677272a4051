/*
 * Runs the hooks for the phone check, sign-in, password reset and sign-out together with the
 * session store, storage and query client, while the server's auth calls, the router, the toasts
 * and the push session are mocked. A typical test arranges the server's answer, calls `mutate`
 * inside `act`, and waits for a toast, a navigation or a change in a store. The stores are shared
 * by all the tests, so the session is ended before each one. Some server mocks hold checks of
 * their own, because what counts there is the state at the moment a request is sent, not the state
 * at the end.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { router } from 'expo-router';
import { pendingChatLogin } from '@/features/chatLogin/pendingChatLogin';
import { attendanceOnItsWay } from '@/features/hrm/shifts/checkin/useAttendanceWrite';
import { showToast } from '@/platform/toast';
import { checkStaff, forgotPassword, getUserProfile, login, signOut } from '@/services/apis/authApi';
import { apiClient } from '@/services/apis/httpClients';
import { logoutUser } from '@/services/push/pushSession';
import { queryClient } from '@/services/query/queryClient';
import { storageAsync } from '@/services/storage';
import { storedToken } from '@/services/storedToken';
import { useAuthStore } from '@/stores/useAuthStore';
import { useCreateOrderStore } from '@/stores/useCreateOrderStore';
import { useLocalDoneItemsStore } from '@/stores/useLocalDoneItemsStore';
import { useLoadingStore } from '@/stores/useLoadingStore';
import { useVaskStoreSelection } from '@/stores/useVaskStoreSelection';
import { wrapper } from '../../../test/queryHooks';
import { passwordReset } from './passwordReset';
import { useLogoutMutation } from './useLogoutMutation';
import { useCheckStaffMutation, useForgotPasswordMutation, useLoginMutation } from './useSignInMutations';

jest.mock('expo-router', () => ({ router: { navigate: jest.fn(), replace: jest.fn() } }));
// Returns undefined unless a test arranges more, which stands for no check-in under way. The
// check-in tests below override it for a single call.
jest.mock('@/features/hrm/shifts/checkin/useAttendanceWrite', () => ({ attendanceOnItsWay: jest.fn() }));
jest.mock('@/platform/toast', () => ({ showToast: jest.fn() }));
// `httpClients` is not mocked here, so the tests can read the Authorization header that a request
// would carry.
jest.mock('@/services/apis/authApi');
jest.mock('@/services/push/pushSession', () => ({ logoutUser: jest.fn(async () => {}) }));

/**
 * The same mocks under a loose type, so that a test can answer with a bare object instead of a
 * full Axios response.
 */
const api = { checkStaff, forgotPassword, getUserProfile, login, signOut } as unknown as Record<string, jest.Mock>;
/**
 * Reads the state anew at each call. A state object kept in a variable would go stale, since the
 * store replaces it on every change.
 */
const session = () => useAuthStore.getState();
/**
 * Turns each toast into text such as "danger: Mất mạng", so one `toEqual` checks type, wording,
 * number and order.
 */
const toasts = () => jest.mocked(showToast).mock.calls.map(([{ type, message }]) => `${type}: ${message}`);
/**
 * Returns the result holder, not its value: read `.current` again after each step, or you look at
 * an old render. The comma in `<T,>` keeps the type parameter from being parsed as JSX.
 */
const use = <T,>(hook: () => T) => renderHook(hook, { wrapper }).result;
/**
 * Gives late work 20 ms of real time. `waitFor` can show that something happened, but a check that
 * something did not happen needs this pause first.
 */
const settled = () => act(async () => void (await new Promise((done) => setTimeout(done, 20))));

/**
 * A promise that the test answers by hand, to stop a flow halfway. The executor runs at once, so
 * `resolve` is set before the function returns.
 */
function held<T>() {
  let resolve!: (value: T) => void;
  const promise = new Promise<T>((done) => (resolve = done));
  return { promise, resolve };
}

/**
 * The space in the phone and those around the password matter: the tests expect both exactly as
 * typed, so trimming them anywhere on the way would fail.
 */
const typed = { phone: '0900 000001', password: ' velm ' };
/**
 * The odd values have expected results in the first sign-in test: the blank phone gives way to the
 * checked one, the null `need_to_checkin` wins over `needToCheckIn: true`, and the blank
 * permission is dropped.
 */
const profile = { id: 1, phoneNumber: '', need_to_checkin: null, needToCheckIn: true, permission: ['a', ''] };

beforeEach(async () => {
  await session().setToken(null);
  session().reset();
  // Forgets the recorded calls but keeps the arranged answers, so the login and profile answers
  // have to be set again below. A test that signs out arranges its own `signOut` answer.
  jest.clearAllMocks();
  // 'first' is no JWT and has no `exp`. `Number(undefined)` is NaN, and NaN <= now is false, so
  // the clock check in `enterSession` lets it pass.
  api.login!.mockResolvedValue({ data: { data: { accessToken: 'first' } } });
  api.getUserProfile!.mockResolvedValue({ data: { data: profile } });
});

// Empties the cache, whose clean-up timers could otherwise keep Jest from exiting.
afterAll(() => queryClient.clear());

test('the phone check stores the phone as typed, before the password step opens', async () => {
  // Here `data` is null and the name lies beside it, so the handler has to fall back from
  // `body.data` to the body itself.
  api.checkStaff!.mockResolvedValue({ data: { data: null, name: 'Thảo' } });
  jest.mocked(router.navigate).mockImplementationOnce(() => {
    expect(localStorage.getItem('STAFF_PROFILE')).toBe('{"name":"Thảo","phone":"0900 000001"}');
  });
  const check = use(useCheckStaffMutation);
  act(() => check.current.mutate({ phone: typed.phone }));
  await waitFor(() => expect(router.navigate).toHaveBeenCalledWith('/(auth)/login'));
  expect(session().checkStaff).toEqual({ name: 'Thảo', phone: typed.phone });
});

describe('signing in', () => {
  test('signing in stores the token, fetches the profile, and leaves the first screen to the guard', async () => {
    // The session's phone comes from here, since the profile's own is blank.
    await session().setCheckStaff({ phone: typed.phone });
    // These checks run when the profile is requested: by then the token must be both in the header
    // and in storage. A failed check rejects the request, so `isAuthorized` would stay false and
    // the wait below would time out.
    api.getUserProfile!.mockImplementation(async () => {
      expect(apiClient.defaults.headers.common.Authorization).toBe('Bearer first');
      expect(await storedToken.read()).toBe('first');
      return { data: { data: profile } };
    });
    const signIn = use(useLoginMutation);
    act(() => signIn.current.mutate(typed));
    await waitFor(() => expect(session().isAuthorized).toBe(true));
    // Leaves time for an unwanted navigation or toast to show up before the checks that there was
    // none.
    await settled();
    expect(router.replace).not.toHaveBeenCalled();
    // Compares just the first argument, so whatever the mutation library passes after it doesn't
    // matter.
    expect(api.login!.mock.calls[0]![0]).toEqual(typed);
    expect(session()).toMatchObject({
      user: { id: 1, phone: typed.phone, needToCheckIn: null },
      permissions: ['a'],
      isAuthorized: true,
    });
    expect(showToast).not.toHaveBeenCalled();
  });

  test('the sign-in is sent only once, even after a double tap or a tap while the profile loads', async () => {
    // Holds the sign-in between its two requests: the login is answered, the profile is not.
    const answer = held<unknown>();
    api.getUserProfile!.mockReturnValue(answer.promise);
    const signIn = use(useLoginMutation);
    // Both calls come before a rerender, so a guard that relied on the rendered `isPending` would
    // still see false at the second one.
    act(() => {
      signIn.current.mutate(typed);
      signIn.current.mutate(typed);
    });
    await waitFor(() => expect(getUserProfile).toHaveBeenCalled());
    // The overlay goes away with the login's answer, while the hook stays pending until the
    // profile is handled. From here on nothing but the hook itself stops another tap.
    expect(useLoadingStore.getState().isLoading).toBe(false);
    expect(signIn.current.isPending).toBe(true);
    act(() => signIn.current.mutate(typed));
    answer.resolve({ data: profile });
    await waitFor(() => expect(signIn.current.isPending).toBe(false));
    expect(login).toHaveBeenCalledTimes(1);
  });

  // Each row has a title, a failure to arrange and the expected text. Without a token
  // `enterSession` rejects with nothing, so the general failure text appears. The third row's
  // token has `exp` 1, one second after the start of 1970: 1 <= now, so it is rejected before it
  // is stored.
  test.each([
    ['a wrong password', () => api.login!.mockRejectedValue({ message: 'Sai mật khẩu' }), 'Sai mật khẩu'],
    [
      'an answer without a token',
      () => api.login!.mockResolvedValue({ data: {} }),
      'Đăng nhập thất bại. Vui lòng thử lại',
    ],
    [
      'a phone clock set later than the end of the session',
      () => api.login!.mockResolvedValue({ data: { accessToken: `a.${btoa('{"exp":1}')}.c` } }),
      'Ngày giờ trên điện thoại đang sai. Chỉnh lại trong phần Cài đặt rồi đăng nhập lại.',
    ],
    [
      'a profile that can’t be fetched',
      () => api.getUserProfile!.mockRejectedValue({ message: 'Mất mạng' }),
      'Mất mạng',
    ],
  ])('%s shows a message, and nobody is signed in', async (_, arrange, text) => {
    // Has to run inside the test: `beforeEach` sets the working answers first, and this replaces
    // one of them.
    arrange();
    const signIn = use(useLoginMutation);
    act(() => signIn.current.mutate(typed));
    await waitFor(() => expect(toasts()).toEqual([`danger: ${text}`]));
    // The toast is shown while the request still counts as busy, so `isPending` needs a moment to
    // become false.
    await settled();
    expect(signIn.current).toMatchObject({ isPending: false, isError: true });
    expect(session()).toMatchObject({ user: null, isAuthorized: false });
    expect(router.replace).not.toHaveBeenCalled();
  });

  test('if the profile couldn’t be fetched, the next sign-in is sent without the old token', async () => {
    api.getUserProfile!.mockRejectedValue({ message: 'Mất mạng' });
    const signIn = use(useLoginMutation);
    act(() => signIn.current.mutate(typed));
    await waitFor(() => expect(signIn.current.isError).toBe(true));
    // Records the header for a check after the request. An `expect` that failed inside the mock
    // would be caught by the hook and handled like any failed sign-in.
    const sentWith = jest.fn();
    api.login!.mockImplementation(async () => {
      sentWith(apiClient.defaults.headers.common.Authorization);
      throw { message: 'Sai mật khẩu' };
    });
    act(() => signIn.current.mutate(typed));
    // The first message comes from the profile request, whose failure removes the token again; the
    // second comes from the login request, which therefore has no Authorization header.
    await waitFor(() => expect(toasts()).toEqual(['danger: Mất mạng', 'danger: Sai mật khẩu']));
    expect(sentWith).toHaveBeenCalledWith(undefined);
  });

  test('a late profile doesn’t change the session of another person who has signed in since', async () => {
    const answer = held<unknown>();
    api.getUserProfile!.mockReturnValue(answer.promise);
    const signIn = use(useLoginMutation);
    act(() => signIn.current.mutate(typed));
    await waitFor(() => expect(getUserProfile).toHaveBeenCalled());
    // Replaces the token while the first person's profile is still on its way.
    await act(() => session().setToken('second'));
    session().setUserProfile({ user: { id: 2 } });
    // `enterSession` now finds 'second' where it had stored 'first'. It returns instead of
    // rejecting, so the late profile is dropped without an error message.
    answer.resolve({ data: profile });
    await settled();
    expect(session().user).toEqual({ id: 2 });
    expect(router.replace).not.toHaveBeenCalled();
    expect(showToast).not.toHaveBeenCalled();
  });
});

test('a successful password reset deletes the code and the password, and doesn’t sign in', async () => {
  // The first attempt is refused and later ones succeed.
  api
    .forgotPassword!.mockRejectedValueOnce({ error_code: 400, message: 'Mã OTP không đúng' })
    .mockResolvedValue({ data: {} });
  passwordReset.keep({ otp: '123456' });
  // Adds to what is kept: the code from the call before stays.
  passwordReset.keep({ newPassword: 'Mới' });
  const reset = use(useForgotPasswordMutation);
  const sent = { phone: '1', otp: '123456', newPassword: 'Mới', reNewPassword: 'Mới' };
  act(() => reset.current.mutate(sent));
  await waitFor(() => expect(toasts()).toEqual(['danger: Mã OTP không đúng']));
  // After a refusal both values are still there, so the person can correct the code without typing
  // the password again.
  expect(passwordReset.read()).toEqual({ otp: '123456', newPassword: 'Mới' });
  // The hook ignores `mutate` until the first attempt has ended completely, and the toast comes
  // slightly before that.
  await settled();
  act(() => reset.current.mutate(sent));
  await waitFor(() => expect(router.replace).toHaveBeenCalledWith('/(auth)/check-staff'));
  expect(passwordReset.read()).toEqual({ otp: '', newPassword: '' });
  expect(session().isLoggedIn).toBe(false);
});

describe('signing out', () => {
  // Runs after the outer `beforeEach`, so it fills a session that has just been emptied. 'ENV'
  // belongs to the device and must survive a sign-out; the cached payslip and the selected store
  // must not.
  beforeEach(async () => {
    await session().setCheckStaff({ phone: '1' });
    await session().setToken('first');
    session().setUserProfile({ user: { id: 1 } });
    await storageAsync.set('ENV', 'dev');
    queryClient.setQueryData(['hrm', 'payslip'], 'of 1');
    useVaskStoreSelection.setState({ selectedId: 'store' });
  });

  // The session, the cache and the selection are cleared in both cases. Just the goodbye message
  // and the push logout depend on the server's answer.
  test.each([
    [true, ['success: Tạm biệt']],
    [false, []],
  ])('signing out clears this device whether or not the server accepts it (%s)', async (agrees, said) => {
    if (agrees) api.signOut!.mockResolvedValue({ data: { message: 'Tạm biệt' } });
    else api.signOut!.mockRejectedValue({ message: 'Mất mạng' });
    const signingOut = use(useLogoutMutation);
    act(() => signingOut.current.mutate());
    await waitFor(() => expect(useVaskStoreSelection.getState().selectedId).toBeUndefined());
    expect(session()).toMatchObject({ user: null, isLoggedIn: false, checkStaff: null });
    expect(queryClient.getQueryData(['hrm', 'payslip'])).toBeUndefined();
    // The phone check leaves the store but stays in storage.
    expect(await storageAsync.get('STAFF_PROFILE')).toEqual({ phone: '1' });
    expect(await storageAsync.get('ENV')).toBe('dev');
    expect(toasts()).toEqual(said);
    expect(logoutUser).toHaveBeenCalledTimes(agrees ? 1 : 0);
  });

  test('signing out first reports the dishes finished on this device', async () => {
    useAuthStore.setState({ restaurantList: [{ id: 1, name: 'Velm' }] });
    useLocalDoneItemsStore.getState().addPending([7]);
    // Stands in for one post. The check on the header holds the order: the report has to go out
    // while the first person's token is still in use.
    const post = jest.spyOn(apiClient, 'post').mockImplementationOnce(async () => {
      expect(apiClient.defaults.headers.common.Authorization).toBe('Bearer first');
      return { data: { data: { local_dones: [7] } } };
    });
    api.signOut!.mockImplementation(async () => expect(post).toHaveBeenCalledTimes(1));
    const signingOut = use(useLogoutMutation);
    act(() => signingOut.current.mutate());
    await waitFor(() => expect(session().checkStaff).toBeNull());
    expect(signOut).toHaveBeenCalled();
    // The second argument of `post` is the body.
    expect(post.mock.calls[0]![1]).toMatchObject({ order_detail_ids: [7] });
    expect(useLocalDoneItemsStore.getState().getPending()).toEqual([]);
  });

  // The rows differ in how far the check-in got: not sent, sent without a known outcome, or sent
  // and refused. A refusal carries the server's own text to the end of the message.
  test.each([
    ['was not sent', { isSent: false }, /^danger: Chưa chấm công được/],
    ['may not have arrived', { isSent: true }, /^danger: Chưa rõ đã chấm công/],
    ['was refused', { isSent: true, outcome: { kind: 'refused', error: { message: 'Sai mã' } } }, /Sai mã$/],
  ])('the last message of a sign-out says that the check-in %s', async (_, attendance, said) => {
    api.signOut!.mockResolvedValue({ data: {} });
    // `end` is already resolved, so waiting for it takes no time.
    jest.mocked(attendanceOnItsWay).mockReturnValueOnce({ end: Promise.resolve(undefined), ...attendance } as never);
    const signingOut = use(useLogoutMutation);
    act(() => signingOut.current.mutate());
    // The exact list also fixes the order: the message about the check-in comes after the success
    // toast, where it stays the last thing said.
    await waitFor(() => expect(toasts()).toEqual(['success: Thao tác thành công', expect.stringMatching(said)]));
  });

  test('signing out deletes the stored token before the server answers, in case the app is closed', async () => {
    const answer = held<unknown>();
    // Keeps the server's answer back, so the checks below see the middle of a sign-out.
    api.signOut!.mockReturnValue(answer.promise);
    const signingOut = use(useLogoutMutation);
    act(() => signingOut.current.mutate());
    await waitFor(() => expect(signOut).toHaveBeenCalled());
    expect(await storedToken.read()).toBeNull();
    // The token is gone from storage but still in the header, because the sign-out request itself
    // needs it.
    expect(apiClient.defaults.headers.common.Authorization).toBe('Bearer first');
    // Lets the sign-out finish here, so that it doesn't run on into the next test.
    await act(async () => answer.resolve({ data: {} }));
  });

  test('signing out doesn’t affect a person who signs in while the device is being cleared', async () => {
    api.signOut!.mockImplementation(async () => {
      // Set up during the server call, after the early removal of the stored token, so it catches
      // the next removal. At that point the second person signs in, with a token, a profile and
      // cached data of their own.
      jest.spyOn(storedToken, 'remove').mockImplementationOnce(async () => {
        await session().setToken('second');
        session().setUserProfile({ user: { id: 2 } });
        queryClient.setQueryData(['hrm', 'payslip'], 'of 2');
      });
      return { data: {} };
    });
    const signingOut = use(useLogoutMutation);
    act(() => signingOut.current.mutate());
    await waitFor(() => expect(useVaskStoreSelection.getState().selectedId).toBeUndefined());
    // The rest of the clean-up must leave the new session and its cache alone, though the store
    // selection is still reset.
    expect(session()).toMatchObject({ accessToken: 'second', user: { id: 2 } });
    expect(queryClient.getQueryData(['hrm', 'payslip'])).toBe('of 2');
  });
});

describe('data kept after a session', () => {
  // `state` marks whose link it is, so a check can tell one link from another.
  const link = (state: string) => ({ kind: 'app', codeChallenge: 'c', state }) as const;
  // `toEqual` ignores undefined properties, so this equals `{}` exactly when all four are gone.
  const left = () => ({
    chat: pendingChatLogin.get()?.kind,
    store: useVaskStoreSelection.getState().selectedId,
    guest: useCreateOrderStore.getState().customer?.id,
    orders: queryClient.getQueryData(['orders']),
  });
  const all = { chat: 'app', store: 'store', guest: 7, orders: 'of 1' };
  // Signs a person in without the hooks, in the order of the real flow: the token first, then the
  // profile.
  const enter = async (id: number) => {
    await session().setToken(`token ${id}`);
    session().setUserProfile({ user: { id } });
  };
  const signOutWell = async () => {
    api.signOut!.mockResolvedValue({ data: {} });
    const { result } = renderHook(useLogoutMutation, { wrapper });
    act(() => result.current.mutate());
    await waitFor(() => expect(session().checkStaff).toBeNull());
    // Waits for the rest of the clean-up, so that it can't delete what a test sets next.
    await settled();
  };

  // Person 1 enters first and the data is set afterwards, so it counts as theirs.
  beforeEach(async () => {
    await enter(1);
    await session().setCheckStaff({ phone: '1' });
    pendingChatLogin.set(link('of person 1'));
    useVaskStoreSelection.setState({ selectedId: 'store' });
    useCreateOrderStore.setState({ customer: { id: 7, name: 'Chị Mai' } as never });
    queryClient.setQueryData(['orders'], 'of 1');
  });

  test('after an expired session the data is kept for the same person, but deleted for another', async () => {
    // `logout()` on the store ends the session as an expiry does, without the sign-out hook.
    await session().logout();
    expect(left()).toEqual(all);
    await enter(1);
    expect(left()).toEqual(all);
    await session().logout();
    // The data goes when a different person enters, not when the session expires.
    await enter(2);
    expect(left()).toEqual({});
  });

  test('after a sign-out nothing is kept, not even for the same person', async () => {
    await signOutWell();
    expect(left()).toEqual({});
  });

  // The link is set while nobody is signed in, so unlike person 1's link it must survive the entry
  // of person 2. Both ways of ending a session have to leave room for that.
  test.each([['expired', () => session().logout()] as const, ['ended with a sign-out', signOutWell] as const])(
    'a chat link opened after the session had %s is kept for the next person, until they sign out',
    async (_, end) => {
      await end();
      pendingChatLogin.set(link('of nobody'));
      await enter(2);
      expect(pendingChatLogin.get()).toEqual(link('of nobody'));
      pendingChatLogin.set(link('of nobody')); // as the chat login screen does
      await signOutWell();
      expect(pendingChatLogin.get()).toBeUndefined();
    },
  );
});
