/*
 * Tests which environment gets chosen at the start and after a switch, and which hosts and secret
 * the HTTP clients then use. The tests write into the shared build settings and into storage, so
 * both are put back before each one.
 */
import { buildSettings } from '@/platform/buildSettings';
import { checkDev, getEnvGoogleTTSConfig, getEnvOneSignalConfig, type AppEnv } from '@/services/apis/environment';
import { apiClient, hrmApiClient } from '@/services/apis/httpClients';
import { storageAsync, storageSecure } from '@/services/storage';
import { useEnvStore } from './useEnvStore';

/**
 * The actions can be taken out once, but `env` has to be read from the store after each call.
 */
const { initEnv, changeEnv } = useEnvStore.getState();
/**
 * A copy, as the tests overwrite fields of the original object.
 */
const settings = { ...buildSettings };
beforeEach(async () => {
  Object.assign(buildSettings, settings, { devApiHost: 'https://dev', productionApiHost: 'https://production' });
  await storageAsync.clear();
  // A host left here by another test would replace the main client's address.
  await storageSecure.remove('ip');
});

// Case doesn't matter in stored names. With nothing usable stored, the build decides: null in a
// production build gives PRODUCTION, while 7 in a development build gives DEV.
test.each([
  ['dev', false, 'DEV'],
  ['Development', false, 'DEV'],
  ['PROD', true, 'PRODUCTION'],
  ['other', true, 'DEV'],
  [null, false, 'PRODUCTION'],
  [7, true, 'DEV'],
])('stored %j in a development build: %j gives %s', async (stored, isDevelopment, env) => {
  buildSettings.isDevelopment = isDevelopment;
  await storageAsync.set('ENV', stored);
  await initEnv();
  expect(useEnvStore.getState().env).toBe(env);
  expect(apiClient.defaults.baseURL).toBe(env === 'DEV' ? 'https://dev' : 'https://production');
  expect(await checkDev()).toBe(env);
});

test('a production build stays in production', async () => {
  buildSettings.isDevelopment = false;
  await changeEnv('DEV');
  expect(useEnvStore.getState().env).toBe('PRODUCTION');
  expect(await storageAsync.get('ENV')).toBe('production');
});

test('a developer’s host replaces the main one only', async () => {
  buildSettings.isDevelopment = true;
  await storageSecure.set('ip', 'http://192.168.1.2:3000');
  await changeEnv('PRODUCTION');
  expect(apiClient.defaults.baseURL).toBe('http://192.168.1.2:3000');
  // The secret still follows the environment, even though the host doesn't.
  expect(apiClient.defaults.headers.common['Secret-Code']).toBe(buildSettings.productionClientSecret);
  expect(hrmApiClient.defaults.baseURL).toBe('https://production');
});

test('an empty speech key and an unknown environment have fallbacks', () => {
  Object.assign(buildSettings, { speechKey: '  ', speechKeyFallback: 'second', devPushAppId: 'dev-push' });
  expect(getEnvGoogleTTSConfig()).toBe('second');
  buildSettings.speechKey = ' first ';
  expect(getEnvGoogleTTSConfig()).toBe('first');
  expect(getEnvOneSignalConfig('STAGING' as AppEnv)).toBe('dev-push');
});
