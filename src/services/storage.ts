import { keyValueStore } from '@/platform/keyValueStore';
import * as secureStore from '@/platform/secureStore';
import type { PersistStorage } from 'zustand/middleware';

/** Names of the stored values. Each value has one writer, which decides on its format. */
export const STORAGE_KEYS = {
  ENV: 'ENV',
  KEY_ENV: 'ENV',
  KEY_SESSION: 'ACCESS_TOKEN',
  ACCESS_TOKEN: 'ACCESS_TOKEN',
  KEY_STAFF_PROFILE: 'STAFF_PROFILE',
  STAFF_PROFILE: 'STAFF_PROFILE',
  LAST_SYNC_MENU_TIME: 'LAST_SYNC_MENU_TIME',
  KEY_MENU_UPDATE_TIME: 'LAST_SYNC_MENU_TIME',
  LOCAL_DONE_ORDER_DETAIL_IDS: 'local_done_order_detail_ids',
  VASK_OFFLINE_OUTBOX: 'vask_offline_outbox',
  HRM_SHIFT_EDIT_RECENT_REASONS: 'hrm_shift_edit_recent_reasons',
  /** Kept after a sign-out: each entry names who has sent it. At first there were only payments. */
  UNANSWERED_WRITES: 'unanswered_payments',
  HRM_TEAM_ACCESS_MEMORY: 'hrm_team_access_memory',
  /** In the encrypted store. */
  INTERRUPTED_NOTES: 'interrupted_interview_notes',
  INTERRUPTED_TAKES: 'interrupted_interview_takes',
  /** The person whose sign-ins to hosted pages the web view keeps. */
  WEB_COOKIES_OWNER: 'web_cookies_owner',
  IP: 'ip',
  KEY_ORDER_STATUS_LIST: 'ORDER_STATUS_LIST',
  ORDER_STATUS_LIST: 'ORDER_STATUS_LIST',
  KEY_RESERVATION_STATUS_LIST: 'RESERVATION_STATUS_LIST',
  RESERVATION_STATUS_LIST: 'RESERVATION_STATUS_LIST',
  REFRESH_TOKEN: 'refresh_token',
  THEME: 'theme',
  LANGUAGE: 'language',
  FCM_TOKEN: 'fcm_token',
  DEVICE_ID: 'device_id',
} as const;

type TextStore = {
  getItem: (key: string) => Promise<string | null> | string | null;
  setItem: (key: string, text: string) => Promise<void> | void;
  removeItem: (key: string) => Promise<void> | void;
};

/** Stores values as JSON text. Never rejects: if the store fails, a write is lost and a read returns the default. */
function jsonStore(store: TextStore) {
  const remove = async (key: string): Promise<void> => {
    try {
      await store.removeItem(key);
    } catch {}
  };
  return {
    set: async (key: string, value: unknown): Promise<void> => {
      try {
        // `undefined` or a function has no JSON text: what is stored stays.
        const text = JSON.stringify(value) as string | undefined;
        if (text !== undefined) await store.setItem(key, text);
      } catch {}
    },
    get: async <T = unknown>(key: string, defaultValue: T | null = null): Promise<T | null> => {
      try {
        const text = await store.getItem(key);
        return text ? (JSON.parse(text) as T) : defaultValue;
      } catch {
        return defaultValue;
      }
    },
    remove,
  };
}

const plain = jsonStore(keyValueStore);
const secure = jsonStore({
  getItem: secureStore.getItemAsync,
  setItem: secureStore.setItemAsync,
  removeItem: secureStore.deleteItemAsync,
});

/** The device's plain store. */
export const storageAsync = {
  ...plain,
  clear: async (): Promise<void> => {
    try {
      keyValueStore.clear();
    } catch {}
  },
};

/** Reads synchronously: zustand's `persist` then has the stored state before anything uses it. */
function readAtOnce(key: string): unknown {
  try {
    return JSON.parse(keyValueStore.getItem(key)!);
  } catch {
    return null;
  }
}

/** Stores the state with its version, as JSON text within JSON: installed apps already have this format. */
export const persistedState: PersistStorage<any> = {
  getItem: (key) => JSON.parse(String(readAtOnce(key))),
  setItem: (key, state) => void storageAsync.set(key, JSON.stringify(state)),
  removeItem: storageAsync.remove,
};

/** Stores one field of the state alone, without a version. */
export const persistedField = (field: string): PersistStorage<any> => ({
  getItem: (key) => {
    const value = readAtOnce(key);
    return value === null ? null : { state: { [field]: value } };
  },
  setItem: (key, { state }) => void storageAsync.set(key, state[field]),
  removeItem: storageAsync.remove,
});

/** The device's encrypted store. */
export const storageSecure = {
  ...secure,
  clear: async (keys: readonly string[]): Promise<void> => {
    await Promise.all(keys.map(secure.remove));
  },
};

export const { set: setItem, get: getItem, remove: removeItem, clear: clearAll } = storageAsync;
