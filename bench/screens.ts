import { execFileSync } from 'node:child_process';
import type { AddressInfo } from 'node:net';
import { join } from 'node:path';
import { serve } from '@hono/node-server';
import { type Browser, chromium as playwright, type Locator, type Page } from '@playwright/test';
import { createBackEnd } from '../backend/app';
import { newLines, newOrder, orders, timeText } from '../backend/data/orders';
import { chromium } from '../e2e/chromium';
import type { Figure } from './main';

const COOK = 3;

/** 60 open orders with 8 dishes each, half of them still waiting. */
const fullQueue = () =>
  Array.from({ length: 60 }, (_, order) =>
    newOrder({
      type: 3,
      status_id: 7,
      table_ids: [(order % 6) + 1],
      lines: Array.from({ length: 8 }, (_, line) => ({
        ...newLines({ product_id: ((order + line) % 30) + 1, status: 2 + (line % 2) })[0]!,
        process_requested_at: timeText(-order),
      })),
    }),
  );

export const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name }).filter({ visible: true }).first();

/** Signs a person in and opens their first screen. */
export async function signIn(browser: Browser, url: string, person: number, width: number): Promise<Page> {
  const page = await browser.newPage({ viewport: { width, height: 800 }, locale: 'vi-VN' });
  await page.goto(`${url}/local/token/${person}`);
  await page.evaluate(`localStorage.setItem('ACCESS_TOKEN', JSON.stringify(document.body.innerText))`);
  await page.goto(url);
  return page;
}

/** Slows the page's processor down four times. */
export const slowDown = async (page: Page) =>
  (await page.context().newCDPSession(page)).send('Emulation.setCPUThrottlingRate', { rate: 4 });

async function openQueue(browser: Browser, url: string): Promise<Page> {
  const page = await signIn(browser, url, COOK, 1280);
  await button(page, 'Đã xong').waitFor();
  await slowDown(page);
  return page;
}

/**
 * Milliseconds from a press until the first frame in which `isShown` is true: JavaScript, with the button as `pressed`.
 */
export async function pressUntil(page: Page, pressed: Locator, isShown: string): Promise<number> {
  const time = page.evaluate<number>(`new Promise((done) => {
    addEventListener('click', ({ target, timeStamp }) => {
      const pressed = target.closest('[role=button]');
      (function look() { (${isShown}) ? done(performance.now() - timeStamp) : requestAnimationFrame(look) })();
    }, { capture: true, once: true });
  })`);
  // A finger stays on the screen for a moment: what the app does at its touch is over when it leaves.
  await pressed.click({ delay: 100 });
  return time;
}

export async function median(runs: number, measure: () => Promise<number>): Promise<number> {
  const times: number[] = [];
  for (let run = 0; run < runs; run++) times.push(await measure());
  return times.sort((a, b) => a - b)[runs >> 1]!;
}

/** Exports the app and serves it with a back end of its own. */
export async function startApp() {
  execFileSync('npm', ['run', 'build:web'], {
    cwd: join(__dirname, '..'),
    stdio: ['ignore', 'ignore', 'inherit'],
    env: { ...process.env, CI: '1', EXPO_NO_DOTENV: '1', EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1' },
  });
  const server = serve({ fetch: createBackEnd().fetch, port: 0 });
  await new Promise((done) => server.once('listening', done));
  const url = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
  const browser = await playwright.launch({ executablePath: chromium, args: ['--disable-gpu'] });
  const stop = async () => {
    await browser.close();
    server.close();
  };
  return { url, browser, stop };
}

/** How fast the kitchen's queue reacts to a tap. */
export default async function screens(): Promise<Figure[]> {
  const { url, browser, stop } = await startApp();
  orders.value = fullQueue();

  const tab = await median(5, async () => {
    const page = await openQueue(browser, url);
    const isShown = `[...document.querySelectorAll('[role=button]')].some((each) => {
      const { left, width } = each.getBoundingClientRect();
      return each.textContent === 'C Biến' && width && left >= 0 && left < innerWidth;
    })`;
    const time = await pressUntil(page, button(page, /^Chờ chế biến/), isShown);
    await page.close();
    return time;
  });

  const page = await openQueue(browser, url);
  const done = await median(7, async () => {
    const time = await pressUntil(
      page,
      button(page, 'Đã xong'),
      `document.querySelector('[data-testid=LoadingOverlay]')`,
    );
    await page.getByTestId('LoadingOverlay').waitFor({ state: 'detached' });
    await page.waitForTimeout(500);
    return time;
  });
  await button(page, 'Cài đặt trợ lý bếp').click();
  await page.getByRole('switch', { name: 'Hoàn tất nhanh' }).click();
  await button(page, 'Lưu').click();
  const gone = await median(7, async () => {
    // A tap that comes sooner is ignored: it could be meant for the dish that was there before.
    await page.waitForTimeout(1000);
    return pressUntil(page, button(page, 'Đã xong'), '!pressed.isConnected');
  });

  await stop();
  return [
    { name: 'open a tab of 240 dishes', unit: 'ms', median: tab, limit: 400 },
    { name: 'press “Đã xong” until it shows', unit: 'ms', median: done, limit: 100 },
    { name: 'finish a dish the quick way until it is gone', unit: 'ms', median: gone, limit: 100 },
  ];
}
