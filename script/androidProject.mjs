// Generates the Android project in a temporary copy and checks what a package built from it would contain.
import { execFileSync, spawnSync } from 'node:child_process';
import { cpSync, mkdtempSync, readdirSync, readFileSync, realpathSync, rmSync, symlinkSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { root } from './steps.mjs';

/**
 * Each key is worded to fit the final error message, and each pattern is tried on the generated
 * manifest. For drawing over other apps, absence is not enough: the manifest must hold the entry
 * that removes the permission.
 */
const wanted = {
  'the deep-link scheme': /<data android:scheme="velm-staff"\/>/,
  ...Object.fromEntries(
    ['CAMERA', 'RECORD_AUDIO', 'ACCESS_FINE_LOCATION', 'INTERNET', 'VIBRATE'].map((name) => [
      `the permission ${name}`,
      new RegExp(`android.permission.${name}"/>`),
    ]),
  ),
  'no permission to draw over other apps': /SYSTEM_ALERT_WINDOW" tools:node="remove"/,
  'no backups': /android:allowBackup="false"/,
  'over-the-air updates': /updates\.ENABLED" android:value="true"/,
  'the certificate that updates must be signed for': /CODE_SIGNING_CERTIFICATE" android:value="-----BEGIN CERTIFICATE/,
};

/**
 * The system's temporary directory can itself be a symbolic link, as on macOS, so it is resolved
 * to have one spelling of each path.
 */
const folder = mkdtempSync(join(realpathSync(tmpdir()), 'velm-android-'));
try {
  for (const name of ['package.json', 'app.config.ts', 'tsconfig.json', 'assets', 'script/signingKey.mjs'])
    cpSync(join(root, name), join(folder, name), { recursive: true });
  // The link spares a copy of all packages. Removing the folder at the end deletes the link and
  // not what it points to.
  symlinkSync(join(root, 'node_modules'), join(folder, 'node_modules'));
  // `run` reads this object at each call, so the later changes to the Sentry settings reach the
  // commands that follow them.
  const env = { ...process.env, UPDATES_CERTIFICATE: 'keys/certificate.pem', UPDATES_URL: 'https://updates.invalid/' };
  const run = (program, ...args) =>
    execFileSync(join(root, 'node_modules/.bin', program), args, {
      cwd: folder,
      stdio: ['ignore', 'inherit', 'inherit'],
      env,
    });
  // This comes before any prebuild, because UPDATES_CERTIFICATE names a file in the keys folder
  // that is created here.
  run(
    'expo-updates',
    'codesigning:generate',
    ...['--key-output-directory', 'private', '--certificate-output-directory', 'keys'],
    ...['--certificate-validity-duration-years', '1', '--certificate-common-name', 'Test'],
  );
  const prebuild = ['prebuild', '--platform', 'android', '--no-install'];

  // A production build must stop if its settings would make it unsafe or useless.
  const production = { ...env, BUILD_PROFILE: 'production' };
  const hosts = { EXPO_PUBLIC_API_HOST_PRODUCTION: 'https://api.invalid', EXPO_PUBLIC_CLIENT_SECRET_PRODUCTION: 'x' };
  // Each case gets past the check before it: the hosts satisfy the first, and leaving out the
  // development flag satisfies the second. The last sentence comes from signingKey.mjs, which
  // lists the missing names in order.
  for (const [settings, sentence] of [
    [production, "A production build can't do without EXPO_PUBLIC_API_HOST_PRODUCTION and"],
    [
      { ...production, ...hosts, EXPO_PUBLIC_DEVELOPMENT_BUILD: 'true' },
      'EXPO_PUBLIC_DEVELOPMENT_BUILD must not be true',
    ],
    [{ ...production, ...hosts }, "The package can't be signed without ANDROID_KEYSTORE,"],
  ]) {
    // Unlike `run`, spawnSync doesn't throw when the program fails, so its status and message can
    // be examined.
    const { status, stderr } = spawnSync(join(root, 'node_modules/.bin/expo'), prebuild, {
      cwd: folder,
      env: settings,
      encoding: 'utf8',
    });
    // A failure alone proves nothing, since it could have another cause; the expected sentence
    // must appear too.
    if (status === 0 || !stderr.includes(sentence))
      throw new Error(`A production build should have said "${sentence}":\n${stderr}`);
  }

  const readProject = (path) => readFileSync(join(folder, 'android/app', path), 'utf8');
  const SENDS_SOURCE_MAPS = /apply from: .*sentry\.gradle/;
  env.SENTRY_ORG = env.SENTRY_PROJECT = 'test';
  run('expo', ...prebuild);
  // Read this before the next prebuild, which writes to the same project folder.
  const sendsSourceMaps = SENDS_SOURCE_MAPS.test(readProject('build.gradle'));
  env.SENTRY_ORG = env.SENTRY_PROJECT = '';
  run('expo', ...prebuild);
  const manifest = readProject('src/main/AndroidManifest.xml');
  const gradle = readProject('build.gradle');
  const missing = Object.keys(wanted).filter((name) => !wanted[name].test(manifest));
  if (!gradle.includes("applicationId 'vn.velm.staff'")) missing.push('the package name');
  // Signing configurations and build types can both have a release block; the search takes the
  // last. The pattern below allows no closing brace before signingConfig, so the setting must come
  // before any nested block ends.
  const release = gradle.slice(gradle.lastIndexOf(' release {'));
  if (!/storeFile file\(key\.store\)/.test(gradle) || !/^[^}]*signingConfig signingConfigs\.release/.test(release))
    missing.push('the key that release packages are signed with');
  if (!sendsSourceMaps) missing.push('the source maps for crash reports');
  // Without a Sentry project, a build that sends source maps would fail at its end.
  if (SENDS_SOURCE_MAPS.test(gradle)) missing.push('a build that works without crash reports');
  // A font counts as packed if its name occurs in either the asset file names or the application's
  // source.
  const packed =
    readdirSync(join(folder, 'android/app/src/main/assets/fonts')).join() +
    readProject('src/main/java/vn/velm/staff/MainApplication.kt');
  const fonts = readFileSync(join(root, 'src/theme/fontAssets.ts'), 'utf8').matchAll(/^ {2}'(.+)': /gm);
  for (const [, name] of fonts) if (!packed.includes(name)) missing.push(`the font ${name}`);
  if (missing.length) throw new Error(`The Android project lacks ${missing.join(', ')}:\n${manifest}`);
} finally {
  rmSync(folder, { recursive: true });
}
