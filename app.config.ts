import type { ExpoConfig } from 'expo/config';

// Over-the-air updates are taken only when signed; without a certificate the build takes none.
const certificate = process.env.UPDATES_CERTIFICATE;

const config: ExpoConfig = {
  name: 'Velm Zuzer',
  slug: 'velm-staff',
  scheme: 'velm-staff',
  version: '1.0.0',
  orientation: 'default',
  userInterfaceStyle: 'automatic',
  icon: './assets/app/icon.png',
  android: {
    package: 'vn.velm.staff',
    versionCode: Number(process.env.BUILD_NUMBER ?? 1),
    adaptiveIcon: { foregroundImage: './assets/app/icon-foreground.png', backgroundColor: '#F9660C' },
    blockedPermissions: [
      'android.permission.SYSTEM_ALERT_WINDOW',
      'android.permission.READ_EXTERNAL_STORAGE',
      'android.permission.WRITE_EXTERNAL_STORAGE',
    ],
  },
  web: { bundler: 'metro', output: 'single', favicon: './assets/app/icon.png' },
  plugins: [
    ['expo-router', { root: './src/routes' }],
    'expo-sqlite',
    'expo-secure-store',
    'expo-font',
    'expo-image',
    ['expo-audio', { microphonePermission: 'Ghi âm phỏng vấn', enableBackgroundPlayback: false }],
    [
      'expo-camera',
      { cameraPermission: 'Quét mã QR và chụp ảnh chứng từ', microphonePermission: false, recordAudioAndroid: false },
    ],
    ['expo-image-picker', { photosPermission: 'Chọn ảnh chứng từ và ảnh đại diện', microphonePermission: false }],
    ['expo-location', { locationWhenInUsePermission: 'Xác nhận bạn đang ở nhà hàng khi chấm công' }],
    'expo-localization',
    ['expo-splash-screen', { image: './assets/app/splash.png', imageWidth: 200, backgroundColor: '#FFFFFF' }],
    '@react-native-community/datetimepicker',
    '@sentry/react-native/expo',
    ['onesignal-expo-plugin', { mode: process.env.BUILD_PROFILE === 'production' ? 'production' : 'development' }],
  ],
  experiments: { reactCompiler: true },
  runtimeVersion: { policy: 'appVersion' },
  updates: certificate
    ? {
        url: process.env.UPDATES_URL,
        codeSigningCertificate: certificate,
        codeSigningMetadata: { keyid: 'main', alg: 'rsa-v1_5-sha256' },
      }
    : { enabled: false },
};

export default config;
