import { defineConfig } from '@playwright/test';
import { film } from './e2e/camera';
import { chromium } from './e2e/chromium';

// Browser journeys run against the exported app (dist/), which script/test builds.
export default defineConfig({
  testDir: 'e2e',
  testMatch: '*.spec.ts',
  fullyParallel: true,
  workers: 4,
  forbidOnly: !!process.env.CI,
  // On a busy machine a journey may be too slow: it is tried again, and the report calls it flaky.
  retries: process.env.CI ? 1 : 0,
  reporter: 'list',
  timeout: 45_000,
  expect: { timeout: 10_000 },
  use: {
    viewport: { width: 412, height: 915 },
    hasTouch: true,
    locale: 'vi-VN',
    timezoneId: 'Asia/Ho_Chi_Minh',
    geolocation: { latitude: 10.7769, longitude: 106.7009 },
    permissions: ['geolocation', 'camera', 'microphone'],
    screenshot: 'only-on-failure',
    launchOptions: {
      executablePath: chromium,
      args: [
        '--disable-gpu',
        '--disable-quic',
        '--use-fake-ui-for-media-stream',
        '--use-fake-device-for-media-stream',
        `--use-file-for-fake-video-capture=${film}`,
        '--autoplay-policy=no-user-gesture-required',
      ],
    },
  },
});
