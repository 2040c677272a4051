import { create } from 'zustand';
import { getUserProfile } from '@/services/apis/authApi';
import { setSession } from '@/services/apis/clientSettings';
import { unwrapData } from '@/services/apis/httpClients';
import { isValidToken } from '@/services/apis/token';
import {
  toSessionUser,
  type CheckStaffInfo,
  type ProfileRestaurant,
  type ProfileRole,
  type SessionUser,
  type UserProfile,
} from '@/services/apis/userProfile';
import { storageAsync, STORAGE_KEYS } from '@/services/storage';
import { storedToken } from '@/services/storedToken';
import { isRefusal } from '@/utils/isRefusal';
import { sanitizePermissions } from '@/utils/permissions';
import { forgetOthers, forgetPerson, forgetSession } from './sessionData';
import { useEnvStore } from './useEnvStore';

type NewProfile = {
  user: SessionUser;
  roleList?: ProfileRole[] | null;
  restaurantList?: ProfileRestaurant[] | null;
  permissions?: unknown;
};

type AuthState = {
  accessToken: string | null;
  user: SessionUser | null;
  /** A token is set. */
  isLoggedIn: boolean;
  /** The token's profile is loaded. Data hooks are only enabled while this is true. */
  isAuthorized: boolean;
  /** The first session check is over. */
  isInitialized: boolean;
  checkStaff: CheckStaffInfo | null;
  permissions: string[] | null;
  roleList: ProfileRole[] | null;
  restaurantList: ProfileRestaurant[] | null;

  /**
   * Restores the stored session, or checks the current one. Signs out for good and resolves to false if there is none,
   * if the server refuses it, or if no answer comes at the app's start.
   */
  checkAuth: () => Promise<boolean>;
  setToken: (token?: string | null) => Promise<void>;
  setUserProfile: (profile: NewProfile) => void;
  setCheckStaff: (checkStaff?: CheckStaffInfo | null) => Promise<void>;
  /** Ends the session. Keeps the phone check, and the data that the same person could go on with. */
  logout: () => Promise<void>;
  /** Signs out in memory only, and forgets the phone check there. */
  reset: () => void;
  canAccessProductProcessor: () => boolean;
};

const records = <T>(list: T[] | null | undefined): T[] | null => (Array.isArray(list) ? list : null);

const signedOut = {
  accessToken: null,
  user: null,
  permissions: null,
  roleList: null,
  restaurantList: null,
  isLoggedIn: false,
  isAuthorized: false,
};

// Somebody may sign in or out while an action waits for storage or the server. `changes` counts both, `signIns` only
// sign-ins: an action whose count has changed since it began does nothing more.
let changes = 0;
let signIns = 0;

let lastUserId: string | undefined;

/** An expired session leaves its person's data. It must be deleted before another person's screens can read it. */
function dropOthersData({ id }: UserProfile) {
  const person = String(id);
  if (lastUserId === undefined) void forgetOthers(person);
  else if (lastUserId !== person) void forgetPerson();
  lastUserId = person;
}

export const useAuthStore = create<AuthState>()((set, get) => ({
  ...signedOut,
  isInitialized: false,
  checkStaff: null,

  checkAuth: async () => {
    const began = changes;
    const isOvertaken = () => began !== changes;
    const { user: present, accessToken: known } = get();
    let accessToken = known;
    try {
      await useEnvStore.getState().initEnv();
      // The token in memory comes first: the encrypted store of some phones keeps nothing.
      accessToken ??= await storedToken.read();
      if (isOvertaken()) return false;
      if (!isValidToken(accessToken)) throw new Error('No session');
      setSession(accessToken);
      const profile = unwrapData<UserProfile>(await getUserProfile());
      const checkStaff = await storageAsync.get<CheckStaffInfo>(STORAGE_KEYS.KEY_STAFF_PROFILE);
      if (isOvertaken()) return false;
      const user = toSessionUser(profile, checkStaff);
      dropOthersData(user);
      set({
        accessToken,
        user,
        isLoggedIn: true,
        isAuthorized: true,
        checkStaff: checkStaff ?? get().checkStaff,
        roleList: records(profile.roleList),
        restaurantList: records(profile.restaurantList),
        permissions: sanitizePermissions(profile.permission),
      });
      return true;
    } catch (error) {
      if (isOvertaken()) return false;
      // Without a network people can go on with their work; the session is checked again at their next return.
      if (present && isValidToken(accessToken) && !isRefusal(error)) return true;
      await get().setToken(null);
      if (accessToken) void forgetSession();
      return false;
    } finally {
      set({ isInitialized: true });
    }
  },

  setToken: async (token) => {
    const began = ++changes;
    if (token) signIns++;
    setSession(token);
    await (token ? storedToken.write(token) : storedToken.remove());
    if (began !== changes) return;
    // Clears the last person, who may still be in the state: their work would be sent with the new token.
    const isNewSession = !get().accessToken;
    set(token ? { ...(isNewSession && signedOut), accessToken: token, isLoggedIn: true } : signedOut);
  },

  setUserProfile: (profile) => {
    const { user } = profile;
    dropOthersData(user);
    set({
      user,
      isAuthorized: true,
      isInitialized: true,
      ...('roleList' in profile && { roleList: records(profile.roleList) }),
      ...('restaurantList' in profile && { restaurantList: records(profile.restaurantList) }),
      ...('permissions' in profile && { permissions: sanitizePermissions(profile.permissions) }),
    });
  },

  setCheckStaff: async (checkStaff = null) => {
    set({ checkStaff });
    if (checkStaff) await storageAsync.set(STORAGE_KEYS.KEY_STAFF_PROFILE, checkStaff);
    else await storageAsync.remove(STORAGE_KEYS.KEY_STAFF_PROFILE);
  },

  logout: async () => {
    changes++;
    const began = signIns;
    setSession(null);
    // The person stays in the state until everything is deleted, but no push may open a screen for them any more.
    set({ accessToken: null });
    await Promise.all([storedToken.remove(), forgetSession()]);
    if (began === signIns) set(signedOut);
  },

  reset: () => {
    changes++;
    set({ ...signedOut, checkStaff: null });
  },

  canAccessProductProcessor: () =>
    get().roleList?.some(({ responsible_department }) => responsible_department === 1) ?? false,
}));

/** The person who is signed in now. Work that has waited compares it with the person who began it. */
export const currentUserId = () => useAuthStore.getState().user?.id;

/**
 * The current session. A write of several requests takes it at its start and calls `throwIfEnded` before each further
 * one: the rest must not be sent in the next person's name.
 */
export function currentSession() {
  const token = () => useAuthStore.getState().accessToken;
  const own = token();
  const hasEnded = () => token() !== own;
  const throwIfEnded = () => {
    if (hasEnded()) throw new Error('Phiên đăng nhập đã hết hạn. Vui lòng đăng nhập lại.');
  };
  return { hasEnded, throwIfEnded };
}
