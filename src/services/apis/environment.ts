import { buildSettings } from '@/platform/buildSettings';
import { storageAsync, storageSecure, STORAGE_KEYS } from '../storage';

export type AppEnv = 'DEV' | 'PRODUCTION';

/** The environments' stored names. */
export const ENV = { dev: 'dev', production: 'production' } as const;

export const getDefaultEnv = (): AppEnv => (buildSettings.isDevelopment ? 'DEV' : 'PRODUCTION');

export function mapEnvFromStorage(stored: string | null | undefined): AppEnv {
  switch (stored?.toLowerCase()) {
    case 'dev':
    case 'development':
      return 'DEV';
    case 'production':
    case 'prod':
      return 'PRODUCTION';
    default:
      return getDefaultEnv();
  }
}

export const mapEnvToStorage = (env: AppEnv) => (env === 'DEV' ? ENV.dev : ENV.production);

/** Host and client secret of the core and F&B service. */
export const getEnvLambdaConfig = (env: AppEnv) =>
  env === 'DEV'
    ? { baseURL: buildSettings.devApiHost, secret: buildSettings.devClientSecret }
    : { baseURL: buildSettings.productionApiHost, secret: buildSettings.productionClientSecret };

export const getEnvHrmConfig = (env: AppEnv) => ({ baseURL: getEnvLambdaConfig(env).baseURL });

/** The push service's application id. */
export const getEnvOneSignalConfig = (env: AppEnv) =>
  env === 'PRODUCTION' ? buildSettings.productionPushAppId : buildSettings.devPushAppId;

export const getEnvGoogleTTSConfig = () => buildSettings.speechKey.trim() || buildSettings.speechKeyFallback;

export const getStaffHandbookUrl = () =>
  buildSettings.staffHandbookUrl.trim() || buildSettings.staffHandbookUrlFallback;

/** The environment as stored, for the push service, which starts before the session check. */
export const checkDev = async (): Promise<AppEnv> =>
  mapEnvFromStorage(String((await storageAsync.get(STORAGE_KEYS.ENV)) ?? ''));

/** A developer's override of the main host; the app itself never writes it. */
export const getIp = async (): Promise<string> => (await storageSecure.get<string>(STORAGE_KEYS.IP)) || '';
