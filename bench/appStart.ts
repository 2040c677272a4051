import { execFileSync } from 'node:child_process';
import { cpSync, mkdirSync, readdirSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs';
import type { AddressInfo } from 'node:net';
import { join } from 'node:path';
import { serve } from '@hono/node-server';
import { serveStatic } from '@hono/node-server/serve-static';
import { chromium as playwright } from '@playwright/test';
import { Hono } from 'hono';
import { createBackEnd, isolated } from '../backend/app';
import { chromium } from '../e2e/chromium';
import type { Figure } from './main';

const root = join(__dirname, '..');
const empty = join(root, '.cache/empty-app');

/** Writes an app of the same framework that shows a single word, to compare its start and size with ours. */
function writeEmptyApp() {
  rmSync(empty, { recursive: true, force: true });
  mkdirSync(join(empty, 'app'), { recursive: true });
  const files = {
    'package.json': '{ "name": "empty", "main": "expo-router/entry" }',
    'app.json': '{ "expo": { "name": "empty", "slug": "empty", "web": { "output": "single" } } }',
    'metro.config.js': `const config = require('expo/metro-config').getDefaultConfig(__dirname);
config.watchFolders = ['${join(root, 'node_modules')}'];
module.exports = config;`,
    'app/_layout.js': "export { Stack as default } from 'expo-router';",
    'app/index.js': `import { Text } from 'react-native';
export default () => <Text testID="ready">Xin chào</Text>;`,
  };
  for (const [name, text] of Object.entries(files)) writeFileSync(join(empty, name), text);
  cpSync(join(root, 'babel.config.js'), join(empty, 'babel.config.js'));
}

/** With source maps the bytecode has no debug information, as in the package that people install. */
const sourceMaps: Record<string, string[]> = { web: [], android: ['--source-maps'] };

const build = (folder: string, platform: string, output: string) =>
  execFileSync(
    join(root, 'node_modules/.bin/expo'),
    ['export', '-p', platform, ...sourceMaps[platform]!, '--output-dir', output],
    {
      cwd: folder,
      stdio: ['ignore', 'ignore', 'inherit'],
      env: { ...process.env, CI: '1', EXPO_NO_DOTENV: '1', EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1' },
    },
  );

const megabytes = (folder: string) =>
  readdirSync(folder)
    .filter((name) => name.endsWith('.hbc'))
    .reduce((sum, name) => sum + statSync(join(folder, name)).size, 0) / 1e6;

/** Megabytes of scripts that a browser loads before the first screen: those that the page names. */
const firstScripts = (folder: string) =>
  [...readFileSync(join(folder, 'index.html'), 'utf8').matchAll(/<script src="([^"]+)"/g)].reduce(
    (sum, [, path]) => sum + statSync(join(folder, path!)).size,
    0,
  ) / 1e6;

type App = { fetch: Hono['fetch']; ready: string };

/**
 * Milliseconds from opening each app until its `ready` element shows, on a processor slowed four times. The apps take
 * turns, so that a busy moment of the machine affects both.
 */
async function startTimes(apps: App[], runs: number): Promise<number[]> {
  const servers = apps.map(({ fetch }) => serve({ fetch, port: 0 }));
  await Promise.all(servers.map((server) => new Promise((done) => server.once('listening', done))));
  const browser = await playwright.launch({
    executablePath: chromium,
    // Without the flag the browser reads each script a second time, only for Playwright.
    args: ['--disable-gpu', '--js-flags=--no-enable-lazy-source-positions'],
  });
  const times: number[][] = apps.map(() => []);
  for (let run = 0; run < runs; run++)
    for (const [i, { ready }] of apps.entries()) {
      const page = await browser.newPage({ viewport: { width: 412, height: 915 }, locale: 'vi-VN' });
      await (await page.context().newCDPSession(page)).send('Emulation.setCPUThrottlingRate', { rate: 4 });
      await page.goto(`http://127.0.0.1:${(servers[i]!.address() as AddressInfo).port}/`, { waitUntil: 'commit' });
      // A text, not a function: this file's compiler would add helpers that the page doesn't have.
      const look = `const found = document.querySelector('${ready}')?.getClientRects().length;
        found ? done(performance.now()) : requestAnimationFrame(look)`;
      times[i]!.push(
        await page.evaluate<number>(`new Promise((done, fail) => {
          setTimeout(() => fail(new Error('No ${ready} after a minute')), 60_000);
          (function look() { ${look} })();
        })`),
      );
      await page.close();
    }
  await browser.close();
  servers.forEach((server) => server.close());
  return times.map((each) => each.sort((a, b) => a - b)[runs >> 1]!);
}

export default async function appStart(): Promise<Figure[]> {
  writeEmptyApp();
  for (const platform of ['web', 'android']) {
    build(root, platform, platform === 'web' ? 'dist' : 'dist-android');
    build(empty, platform, `dist-${platform}`);
  }
  // Served the same way as our app: the page's cross-origin isolation takes time, too.
  const emptyApp = new Hono().use(isolated, serveStatic({ root: '.cache/empty-app/dist-web' }));
  const [emptyStart, ownStart] = (await startTimes(
    [
      { fetch: emptyApp.fetch, ready: '[data-testid=ready]' },
      { fetch: createBackEnd().fetch, ready: 'input' },
    ],
    25,
  )) as [number, number];
  const android = '_expo/static/js/android';
  return [
    { name: 'open the app until sign-in can be used', unit: 'ms', median: ownStart },
    { name: 'open an empty app', unit: 'ms', median: emptyStart },
    { name: 'Android bytecode', unit: 'MB', median: megabytes(join(root, 'dist-android', android)), limit: 10 },
    { name: 'Android bytecode of an empty app', unit: 'MB', median: megabytes(join(empty, 'dist-android', android)) },
    { name: 'scripts before the first screen', unit: 'MB', median: firstScripts(join(root, 'dist')) },
    { name: 'scripts of an empty app', unit: 'MB', median: firstScripts(join(empty, 'dist-web')) },
  ];
}
