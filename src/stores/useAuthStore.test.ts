/*
 * Follows a session through sign-in, check, expiry and sign-out, and compares the state, the
 * request header and the stored token after each. Only the profile request and the clearing of the
 * product database are mocked; the rest is real code working together. The auth store is loaded
 * once for all tests, so its counters and the last user's id carry over from one test to the next.
 * Several tests hold a mocked call open to let another sign-in or sign-out overtake it.
 */
import { buildSettings } from '@/platform/buildSettings';
import { getUserProfile } from '@/services/apis/authApi';
import { apiClient, vaskApiClient } from '@/services/apis/httpClients';
import { clearAll } from '@/services/database/productDatabase';
import { queryClient } from '@/services/query/queryClient';
import { storageAsync, storageSecure } from '@/services/storage';
import { storedToken } from '@/services/storedToken';
import { useAuthStore } from './useAuthStore';
import { useHrmTeamAccessMemory } from './useHrmTeamAccessMemory';
import { useRosterDayStore } from './useRosterDayStore';

jest.mock('@/services/apis/authApi', () => ({ getUserProfile: jest.fn() }));
// `sessionData.ts` imports this module only when a session ends, and the mock applies to that
// import too. Tests use the call as a point in the middle of a sign-out.
jest.mock('@/services/database/productDatabase', () => ({ clearAll: jest.fn(async () => {}) }));

/**
 * Has the three parts of a JWT, with `exp` in seconds in the middle one. The name makes tokens
 * differ, and negative seconds give one that has already expired.
 */
const token = (name: string, seconds = 3600) =>
  `${name}.${Buffer.from(JSON.stringify({ exp: Date.now() / 1000 + seconds })).toString('base64url')}.x`;
const [first, second] = [token('first'), token('second')];
const profile = jest.mocked(getUserProfile) as unknown as jest.Mock;
const store = () => useAuthStore.getState();
const header = () => apiClient.defaults.headers.common.Authorization;

/** A promise that the test resolves or rejects later. */
function held<T>() {
  // The promise runs its callback at once, so `settle` is set before the return reads it.
  let settle!: { resolve: (value: T) => void; reject: (error: unknown) => void };
  const promise = new Promise<T>((resolve, reject) => (settle = { resolve, reject }));
  return { promise, ...settle };
}

beforeEach(async () => {
  // Also removes the stored token and the request header, which `reset` doesn't touch. `reset` in
  // turn clears the phone check, which this leaves.
  await store().setToken(null);
  store().reset();
  await storageAsync.clear();
  // The reset also drops one-time answers that an earlier test didn't use up.
  profile.mockReset().mockResolvedValue({ data: { data: { id: 1 } } });
});

describe('checkAuth', () => {
  test('a stored session is restored with the host and secret of the environment', async () => {
    await storedToken.write(first);
    await storageAsync.set('STAFF_PROFILE', { name: 'Thảo', phone: '0900000001' });
    // The empty phone number is filled from the stored staff profile, and `need_to_checkin` wins
    // over `needToCheckIn`. Of the permissions only the real text is kept, and the missing
    // restaurant list becomes null.
    const answer = {
      id: 1,
      phoneNumber: '',
      need_to_checkin: false,
      needToCheckIn: true,
      permission: ['', 3, 'staff.order.create'],
      roleList: [{ responsible_department: 1 }],
    };
    // Host, secret and token must be set before the request goes out, so they are checked inside
    // it. A failed check rejects the request, and `checkAuth` then resolves to false.
    profile.mockImplementation(async () => {
      expect(apiClient.defaults.baseURL).toBe(buildSettings.devApiHost);
      expect(apiClient.defaults.headers.common['Secret-Code']).toBe(buildSettings.devClientSecret);
      expect(header()).toBe(`Bearer ${first}`);
      return { data: { data: answer } };
    });
    expect(await store().checkAuth()).toBe(true);
    expect(store()).toMatchObject({
      accessToken: first,
      user: { ...answer, phone: '0900000001', needToCheckIn: false },
      permissions: ['staff.order.create'],
      restaurantList: null,
      checkStaff: { name: 'Thảo' },
      isLoggedIn: true,
      isAuthorized: true,
      isInitialized: true,
    });
    expect(store().canAccessProductProcessor()).toBe(true);
  });

  test('an expired token is deleted without asking the server', async () => {
    // `checkAuth` throws before it asks for the profile, and its error path removes the token.
    await storedToken.write(token('old', -1));
    expect(await store().checkAuth()).toBe(false);
    expect(profile).not.toHaveBeenCalled();
    expect(await storedToken.read()).toBeNull();
    expect(store()).toMatchObject({ isLoggedIn: false, isInitialized: true });
  });

  const noAnswer = { message: 'no network' };

  test('a person whose profile can’t be fetched at the start is signed out for good', async () => {
    await storedToken.write(first);
    await storageAsync.set('hrm_shift_edit_recent_reasons', { 1: ['Ốm'] });
    // No user is in the state yet, so even a missing answer ends the session, unlike on a return
    // to the app.
    profile.mockRejectedValue(noAnswer);
    expect(await store().checkAuth()).toBe(false);
    expect(header()).toBeUndefined();
    expect(store()).toMatchObject({ user: null, isLoggedIn: false, isAuthorized: false });
    expect(await storageAsync.get('hrm_shift_edit_recent_reasons')).toBeNull();
    expect(await storedToken.read()).toBeNull();
  });

  // A user and a valid token are present in each row, so only the kind of failure decides: 401 and
  // 403 are refusals, while 429, 502 and no code at all are not.
  test.each([
    ['stays if no answer comes', noAnswer, true],
    ['stays if the gateway can’t reach the service', { ...noAnswer, error_code: 502 }, true],
    ['stays if the service is too busy', { ...noAnswer, error_code: 429 }, true],
    ['ends if it has expired', { ...noAnswer, error_code: 401, response: { data: '<html>' } }, false],
    ['ends if access is refused', { ...noAnswer, error_code: 403, response: { data: { message: 'no' } } }, false],
  ])('on a return to the app, the session %s', async (_, failure, stays) => {
    await store().setToken(first);
    store().setUserProfile({ user: { id: 1 } });
    profile.mockRejectedValueOnce(failure);
    expect(await store().checkAuth()).toBe(stays);
    expect(store()).toMatchObject({ user: stays ? { id: 1 } : null, isLoggedIn: stays, isAuthorized: stays });
    expect([header(), await storedToken.read()]).toEqual(stays ? [`Bearer ${first}`, first] : [undefined, null]);
  });

  test('the session works on a phone whose encrypted store refuses writes', async () => {
    // The write seems to succeed but stores nothing.
    const write = jest.spyOn(storageSecure, 'set').mockResolvedValue();
    await storageAsync.set('ACCESS_TOKEN', first);
    expect(await store().checkAuth()).toBe(true);
    expect(await store().checkAuth()).toBe(true);
    // The plain copy must outlive the checks: with nothing kept in the encrypted store, the next
    // start would have no other token.
    expect(await storageAsync.get('ACCESS_TOKEN')).toBe(first);
    await store().setToken(second);
    store().setUserProfile({ user: { id: 1 } });
    // `checkAuth` takes `second` from memory and reads storage only if there is no token there.
    expect(await store().checkAuth()).toBe(true);
    expect(store().accessToken).toBe(second);
    write.mockRestore();
  });

  test.each(['succeeds', 'fails'])(
    'a session check that %s late undoes no sign-out or new sign-in',
    async (outcome) => {
      // Null stands for a sign-out alone, `second` for a sign-out followed by a new sign-in.
      for (const next of [null, second]) {
        await store().setToken(first);
        const answer = held<unknown>();
        profile.mockReturnValueOnce(answer.promise);
        const check = store().checkAuth();
        // Waits until the profile is asked for, so that the sign-out falls between request and
        // answer. Any earlier, and the check would stop before sending the request.
        while (!profile.mock.calls.length) await Promise.resolve();
        await store().logout();
        if (next) await store().setToken(next);
        if (outcome === 'succeeds') answer.resolve({ data: { id: 1 } });
        else answer.reject({ message: 'expired' });
        // The sign-out has raised `changes`, so `checkAuth` gives up after the answer as well as
        // in its error path, without touching the new session.
        expect(await check).toBe(false);
        expect(store()).toMatchObject({ accessToken: next, user: null, isLoggedIn: !!next, isAuthorized: false });
        expect(header()).toBe(next ? `Bearer ${next}` : undefined);
        expect(await storedToken.read()).toBe(next);
        // Otherwise the wait in the second round would end at once, on the call of the first.
        profile.mockClear();
      }
    },
  );
});

describe('logout', () => {
  test('a sign-out removes the token first, then the person’s data, and changes the state last', async () => {
    await store().setCheckStaff({ name: 'Thảo', phone: '09' });
    await store().setToken(first);
    store().setUserProfile({ user: { id: 1 } });
    await storageAsync.set('hrm_shift_edit_recent_reasons', { 1: ['Ốm'] });
    await storageAsync.set('vask_offline_outbox', [1]);
    useRosterDayStore.getState().setDrafts('org:1|2026-10-05', [{ employeeId: '1' } as never]);
    useHrmTeamAccessMemory.getState().remember('1', true);
    jest.mocked(clearAll).mockImplementationOnce(async () => {
      expect(vaskApiClient.defaults.headers.common.Authorization).toBeUndefined();
      expect(await storedToken.read()).toBeNull();
      expect(await storageAsync.get('hrm_shift_edit_recent_reasons')).toBeNull();
      expect(useRosterDayStore.getState().drafts).toEqual({});
      expect(useHrmTeamAccessMemory.getState().byUser).toEqual({});
      expect(store()).toMatchObject({ accessToken: null, user: { id: 1 } });
      // `forgetSession` waits for all deletions whether they fail or not, so the sign-out still
      // gets to its last step.
      throw new Error('no database');
    });
    await store().logout();
    expect(store()).toMatchObject({ user: null, isLoggedIn: false, isAuthorized: false, checkStaff: { phone: '09' } });
    expect(await storageAsync.get('vask_offline_outbox')).toEqual([1]);
    // `logout` keeps the phone check; `reset` drops it from memory, but its stored copy stays.
    store().reset();
    expect(store().checkStaff).toBeNull();
    expect(await storageAsync.get('STAFF_PROFILE')).toEqual({ name: 'Thảo', phone: '09' });
  });

  test('a slow sign-out leaves the next person’s session alone', async () => {
    await store().setToken(first);
    const clearing = held<void>();
    jest.mocked(clearAll).mockReturnValueOnce(clearing.promise);
    // Not awaited: the sign-out now hangs in the clearing of the database while the next person
    // signs in. That raises `signIns`, so the sign-out skips its final change of the state.
    const signOut = store().logout();
    await store().setToken(second);
    store().setUserProfile({ user: { id: 2 } });
    clearing.resolve();
    await signOut;
    expect(store()).toMatchObject({ accessToken: second, user: { id: 2 }, isAuthorized: true });
    expect(header()).toBe(`Bearer ${second}`);
    expect(await storedToken.read()).toBe(second);
  });
});

test('the next manager never finds the last one’s drafts', () => {
  const drafts = () => Object.keys(useRosterDayStore.getState().drafts);
  // Sets the last user to 1, whoever an earlier test left there.
  store().setUserProfile({ user: { id: 1 } });
  useRosterDayStore.getState().setDrafts('loc:1|2026-10-05', [{ employeeId: '1' } as never]);
  store().setUserProfile({ user: { id: 1 } });
  expect(drafts()).toHaveLength(1);
  // The drafts must be gone when this call returns, before any screen of the new person can read
  // them.
  store().setUserProfile({ user: { id: 2 } });
  expect(drafts()).toEqual([]);
});

test('the cache is empty for another person, but not for the same one', async () => {
  const seen: unknown[] = [];
  // Looks at the cache in the moment `isAuthorized` turns true, since data hooks are enabled from
  // then on.
  const stop = useAuthStore.subscribe(
    (state, last) =>
      state.isAuthorized && !last.isAuthorized && seen.push(queryClient.getQueryData(['hrm', 'payslip'])),
  );
  for (const id of [1, 1, 2]) {
    store().setUserProfile({ user: { id } });
    queryClient.setQueryData(['hrm', 'payslip'], `of ${id}`);
    // Makes `isAuthorized` false again; without that, the next sign-in would not be noticed by the
    // subscriber.
    await store().logout();
  }
  // The first entry depends on earlier tests and is left out. The others are the second sign-in of
  // 1 and the sign-in of 2.
  expect(seen.slice(1)).toEqual(['of 1', undefined]);
  // The mocked profile has id 1 and the last person was 2, so restoring a stored session must
  // empty the cache as well.
  await storedToken.write(first);
  await store().checkAuth();
  expect(seen[3]).toBeUndefined();
  stop();
});
