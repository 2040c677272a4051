import { create } from 'zustand';
import { buildSettings } from '@/platform/buildSettings';
import { clientSettings } from '@/services/apis/clientSettings';
import {
  getDefaultEnv,
  getEnvHrmConfig,
  getEnvLambdaConfig,
  getIp,
  mapEnvFromStorage,
  mapEnvToStorage,
  type AppEnv,
} from '@/services/apis/environment';
import { storageAsync, STORAGE_KEYS } from '@/services/storage';

type EnvState = {
  env: AppEnv;
  /** Applies the stored environment. The session check calls this before any request. */
  initEnv: () => Promise<void>;
  /** Only a development build can leave production. */
  changeEnv: (env?: AppEnv) => Promise<void>;
};

/** If this fails, the clients keep their settings. */
async function applyEnvToClients(env: AppEnv): Promise<void> {
  try {
    const { baseURL, secret } = getEnvLambdaConfig(env);
    const host = (await getIp()) || baseURL;
    clientSettings.main.baseURL = host;
    clientSettings.main.headers.common['Secret-Code'] = secret;
    clientSettings.hrm.baseURL = getEnvHrmConfig(env).baseURL;
  } catch {}
}

export const useEnvStore = create<EnvState>()((set) => ({
  env: getDefaultEnv(),

  initEnv: async () => {
    let env = getDefaultEnv();
    try {
      env = mapEnvFromStorage(await storageAsync.get<string>(STORAGE_KEYS.ENV));
    } catch {
      // What is stored isn't a text.
    }
    set({ env });
    await applyEnvToClients(env);
  },

  changeEnv: async (wanted = getDefaultEnv()) => {
    const env = buildSettings.isDevelopment ? wanted : 'PRODUCTION';
    await storageAsync.set(STORAGE_KEYS.ENV, mapEnvToStorage(env));
    set({ env });
    await applyEnvToClients(env);
  },
}));
