// Prints the key that signs Android packages. Gradle runs this at each build, so that no password is written into the
// generated project.
import { createRequire } from 'node:module';
import { resolve } from 'node:path';
import { fileURLToPath } from 'node:url';

const root = fileURLToPath(new URL('..', import.meta.url));
const { resolve: find } = createRequire(import.meta.url);
const { parseProjectEnv } = createRequire(find('expo-constants/package.json'))('@expo/env');
const settings = { ...parseProjectEnv(root, { silent: true }).env, ...process.env };

const names = ['ANDROID_KEYSTORE', 'ANDROID_KEYSTORE_PASSWORD', 'ANDROID_KEY_ALIAS', 'ANDROID_KEY_PASSWORD'];
const missing = names.filter((name) => !settings[name]?.trim());
const [store, storePassword, alias, password] = names.map((name) => settings[name]);

function key() {
  if (!missing.length) return { store: resolve(root, store), storePassword, alias, password };
  // Don't fall back to Android's debug key here: everybody has it, and could build an "update" that replaces the app.
  if (missing.length < names.length || settings.BUILD_PROFILE === 'production')
    return { problem: `The package can't be signed without ${missing.join(', ')}: see .env.example.` };
  const debug = { storePassword: 'android', alias: 'androiddebugkey', password: 'android' };
  return { store: resolve(root, 'android/app/debug.keystore'), ...debug };
}
console.log(JSON.stringify(key()));
