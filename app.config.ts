import { execFileSync } from 'node:child_process';
import { readdirSync } from 'node:fs';
import { join, relative, resolve } from 'node:path';
import type { ExpoConfig } from 'expo/config';
import { withAppBuildGradle } from 'expo/config-plugins';

const isProduction = process.env.BUILD_PROFILE === 'production';

// Without these settings the app would talk to a back end on the phone itself.
const missing = ['EXPO_PUBLIC_API_HOST_PRODUCTION', 'EXPO_PUBLIC_CLIENT_SECRET_PRODUCTION'].filter(
  (name) => !process.env[name]?.trim(),
);
if (isProduction && missing.length)
  throw new Error(`A production build can't do without ${missing.join(' and ')}: see .env.example.`);

if (isProduction && process.env.EXPO_PUBLIC_DEVELOPMENT_BUILD?.trim() === 'true')
  throw new Error(
    'EXPO_PUBLIC_DEVELOPMENT_BUILD must not be true in a production build: it would open the test system.',
  );

if (isProduction && !process.env.EXPO_PUBLIC_PUSH_APP_ID_PRODUCTION?.trim())
  console.warn('No phone will get a push from this build: EXPO_PUBLIC_PUSH_APP_ID_PRODUCTION is missing.');

// Gradle sends source maps only if both are set. Without them, sending would fail the build at its end.
const organization = process.env.SENTRY_ORG?.trim();
const project = process.env.SENTRY_PROJECT?.trim();
const hasReportProject = !!organization && !!project;

// The rounded faces share the files of the others, as in fontAssets.ts.
const roundedFaces = {
  Black: 'Bold',
  Bold: 'Bold',
  Heavy: 'Bold',
  Light: 'Light',
  Medium: 'Medium',
  Regular: 'Regular',
  Semibold: 'Semibold',
  Thin: 'Light',
  Ultralight: 'Light',
};

// The app accepts only signed updates over the air; without a certificate it accepts none.
const certificate = process.env.UPDATES_CERTIFICATE?.trim();
const url = process.env.UPDATES_URL?.trim();
const channel = process.env.UPDATES_CHANNEL?.trim();
if (certificate && !url) throw new Error('UPDATES_CERTIFICATE needs UPDATES_URL, the address of the updates.');

const config: ExpoConfig = {
  name: 'Velm Zuzer',
  slug: 'velm-staff',
  scheme: 'velm-staff',
  version: '1.1.0',
  orientation: 'default',
  userInterfaceStyle: 'automatic',
  icon: './assets/app/icon.png',
  android: {
    package: 'vn.velm.staff',
    versionCode: Number(process.env.BUILD_NUMBER ?? 1),
    adaptiveIcon: { foregroundImage: './assets/app/icon-foreground.png', backgroundColor: '#F9660C' },
    // Don't block the storage permissions: up to Android 12 picking and taking photos needs them.
    blockedPermissions: ['android.permission.SYSTEM_ALERT_WINDOW'],
    // A phone set up from another one's backup would take over its id at the push service, and so its pushes.
    allowBackup: false,
  },
  web: { bundler: 'metro', output: 'single', favicon: './assets/app/icon.png' },
  plugins: [
    ['expo-router', { root: './src/routes', sitemap: false }],
    'expo-sqlite',
    'expo-secure-store',
    // Fonts inside the package needn't be loaded before the first screen.
    [
      'expo-font',
      {
        fonts: readdirSync(join(__dirname, 'assets/fonts'))
          .filter((name) => name.endsWith('.ttf'))
          .map((name) => `./assets/fonts/${name}`),
        android: {
          fonts: Object.entries(roundedFaces).map(([face, file]) => ({
            fontFamily: `SF-Pro-Rounded-${face}`,
            fontDefinitions: [{ path: `./assets/fonts/SF-Pro-Display-${file}.ttf`, weight: 400 }],
          })),
        },
      },
    ],
    'expo-image',
    [
      'expo-audio',
      { microphonePermission: 'Ghi âm phỏng vấn và quay video minh chứng', enableBackgroundPlayback: false },
    ],
    // "false" for the microphone would remove the permission from interviews and video evidence, too.
    [
      'expo-camera',
      {
        cameraPermission: 'Quét mã QR và chụp ảnh chứng từ',
        microphonePermission: 'Ghi âm phỏng vấn và quay video minh chứng',
      },
    ],
    ['expo-image-picker', { photosPermission: 'Chọn ảnh chứng từ và ảnh đại diện' }],
    ['expo-location', { locationWhenInUsePermission: 'Xác nhận bạn đang ở nhà hàng khi chấm công' }],
    'expo-localization',
    ['expo-splash-screen', { image: './assets/app/splash.png', imageWidth: 200, backgroundColor: '#FFFFFF' }],
    '@react-native-community/datetimepicker',
    ...(hasReportProject ? [['@sentry/react-native/expo', { organization, project }] as [string, object]] : []),
    [
      'onesignal-expo-plugin',
      {
        mode: isProduction ? 'production' : 'development',
        smallIcons: ['./assets/app/notification-icon.png'],
        smallIconAccentColor: '#F9660C',
      },
    ],
  ],
  experiments: { reactCompiler: true },
  runtimeVersion: { policy: 'appVersion' },
  updates: certificate
    ? {
        url,
        // Expo joins this path to the project's folder, even if it is absolute.
        codeSigningCertificate: relative(__dirname, resolve(__dirname, certificate)),
        codeSigningMetadata: { keyid: 'main', alg: 'rsa-v1_5-sha256' },
        requestHeaders: channel ? { 'expo-channel-name': channel } : undefined,
      }
    : { enabled: false },
};

/** Lets Gradle sign release packages with the key that the build settings name. */
const withSigningKey = (app: ExpoConfig) =>
  withAppBuildGradle(app, (build) => {
    const { problem } = JSON.parse(`${execFileSync('node', [join(__dirname, 'script/signingKey.mjs')])}`);
    if (problem) throw new Error(problem);
    const { contents } = build.modResults;
    build.modResults.contents = contents
      .replace(
        /signingConfigs \{\n/,
        `$&        release {
            def key = new groovy.json.JsonSlurper().parseText(["node", "script/signingKey.mjs"].execute(null, file(projectRoot)).text)
            if (key.problem) throw new GradleException(key.problem)
            storeFile file(key.store)
            storePassword key.storePassword
            keyAlias key.alias
            keyPassword key.password
        }
`,
      )
      .replace(
        /(\n {8}release \{\n(?: {12}\/\/.*\n)*) {12}signingConfig signingConfigs\.debug/,
        '$1            signingConfig signingConfigs.release',
      );
    return build;
  });

export default withSigningKey(config);
