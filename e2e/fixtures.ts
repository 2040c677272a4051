import { spawn } from 'node:child_process';
import { join } from 'node:path';
import { expect, test as base, type BrowserContext, type Locator, type Page } from '@playwright/test';
import type { PlacedTask } from '../backend/data/vaskTaskMaking';
import type { Fault } from '../backend/faults';
import type { Push } from '../backend/push';
import type { RecruiterChange } from '../backend/services/hrmRecruitment';
import type { PlacedShift } from '../backend/services/placedShifts';
import { showToCamera } from './camera';

export { expect };

/** The people who can sign in, with their ids at the back end. */
const ids = { waiter: 1, cashier: 2, cook: 3, manager: 4, employee: 5, recruiter: 6 };
export type Role = keyof typeof ids;

/** The local back end. Each test worker has its own, and its data is reset before every test. */
export class BackEnd {
  constructor(readonly url: string) {}

  /** Sends a request as this person's phone would. Resolves to the parsed body, and throws if the request fails. */
  async request<T = unknown>(role: Role, method: string, path: string, body?: unknown): Promise<T> {
    const response = await fetch(this.url + path, {
      method,
      headers: {
        Authorization: `Bearer ${await this.token(role)}`,
        'Secret-Code': 'local-development-secret',
        'Content-Type': 'application/json',
      },
      body: body === undefined ? undefined : JSON.stringify(body),
    });
    const text = await response.text();
    if (!response.ok) throw new Error(`${method} ${path}: ${response.status} ${text}`);
    return (text ? JSON.parse(text) : undefined) as T;
  }

  token = async (role: Role, seconds = 3600) =>
    (await fetch(`${this.url}/local/token/${ids[role]}?seconds=${seconds}`)).text();

  /** Resets all data. With `at`, the back end's clock stands still at that time until the next reset. */
  reset = (at?: number) => this.tell('POST', `/local/reset${at ? `?at=${at}` : ''}`);

  /** Makes the next requests whose path begins with `fault.path` go wrong. */
  fault = (fault: Fault) => this.tell('POST', '/local/faults', fault);
  /** Removes all faults. */
  mend = () => this.tell('DELETE', '/local/faults');

  /** Sends a push to these people's phones. With `click`, they have already tapped it. */
  async push(to: Role[], push: Push) {
    const people = to.map((role) => ids[role]);
    await expect(
      async () => expect(await this.ask<number[]>('/local/reachable')).toEqual(expect.arrayContaining(people)),
      'phones that receive pushes',
    ).toPass({ timeout: 10_000 });
    await this.tell('POST', '/local/pushes', { ...push, to: people });
  }

  /** Every push that the back end has sent. */
  pushes = () => this.ask<{ to: number[]; push: Push }[]>('/local/pushes');

  /** Changes flags of the restaurant's configuration, such as `enable_kitchen`, before someone signs in. */
  configure = (flags: Record<string, unknown>) => this.tell('PATCH', '/local/restaurant', flags);

  /** Changes a person's record, such as `permission` or `need_to_checkin`, before they sign in. */
  change = (role: Role, record: Record<string, unknown>) => this.tell('PATCH', `/local/people/${ids[role]}`, record);

  /** Corrects a person's employee record as the HR department would. */
  correctRecord = (role: Role, record: Record<string, unknown>) =>
    this.tell('PATCH', `/local/employees/of/${ids[role]}`, record);

  /** Adds this many orders to the kitchen, each with 8 dishes. The note of a dish contains its id. */
  fillKitchen = (orders: number) => this.tell('POST', `/local/kitchen/${orders}`);

  /** Makes a menu of this many dishes. */
  growMenu = (dishes: number) => this.tell('POST', `/local/menu/${dishes}`);

  /** Gives a person a shift around now, in place of their others of that day. Resolves to its id. */
  placeShift = async (role: Role, shift: PlacedShift) =>
    (await (await this.tell('PUT', `/local/shifts/of/${ids[role]}`, shift)).json()) as string;

  /** Adds a store task around now, in any state. Resolves to its id. */
  placeTask = async (task: PlacedTask) => (await (await this.tell('POST', '/local/vask/tasks', task)).json()) as string;

  /** Removes all store tasks, so that a test sees only those that it adds. */
  clearTasks = () => this.tell('DELETE', '/local/vask/tasks');

  /** Makes the current shift session of a store end in this many minutes. Resolves to its id. */
  endSession = async (store: 1 | 2, minutes: number) =>
    (await (await this.tell('PUT', `/local/vask/sessions/${store}/end/${minutes}`)).json()) as string;

  /** Fetches from the store-task service as this person: `backEnd.vask('manager', '/hang-cho-nghiem-thu')`. */
  vask = async <T = unknown>(role: Role, path: string) =>
    (await this.request<{ data: T }>(role, 'GET', `/vask-task-execution/v1${path}`)).data;

  /** Moves, cancels or closes an interview as its recruiter would. */
  changeInterview = (id: string, change: RecruiterChange) => this.tell('PATCH', `/local/interviews/${id}`, change);

  private ask = async <T>(path: string) => (await (await fetch(this.url + path)).json()) as T;

  private async tell(method: string, path: string, body: unknown = {}) {
    const response = await fetch(this.url + path, {
      method,
      headers: { 'Content-Type': 'application/json' },
      body: JSON.stringify(body),
    });
    if (!response.ok) throw new Error(`${method} ${path}: ${response.status} ${await response.text()}`);
    return response;
  }
}

type Fixtures = {
  backEnd: BackEnd;
  /** Another phone, with its own session, for a second person. */
  newPhone: () => Promise<Page>;
  /** Shows a QR code to the next camera that opens. */
  showCode: (text: string) => void;
  watch: (context: BrowserContext) => void;
};

export const test = base.extend<Fixtures, { service: string }>({
  service: [
    async ({}, provide) => {
      const root = join(__dirname, '..');
      const child = spawn(join(root, 'node_modules/.bin/tsx'), ['backend/main.ts'], {
        cwd: root,
        env: { ...process.env, PORT: '0', NODE_NO_WARNINGS: '1' },
        stdio: ['ignore', 'pipe', 'inherit'],
      });
      const url = await new Promise<string>((resolve, reject) => {
        child.stdout.once('data', (line) => resolve(String(line).trim()));
        child.once('exit', (code) => reject(new Error(`The back end ended with ${code}`)));
      });
      await provide(url);
      child.kill();
    },
    { scope: 'worker' },
  ],
  baseURL: ({ service }, provide) => provide(service),
  backEnd: [
    async ({ service }, provide) => {
      const backEnd = new BackEnd(service);
      await backEnd.reset();
      await provide(backEnd);
    },
    { auto: true },
  ],
  // Attaches the console output to the report of a failed test. An uncaught error fails the test.
  watch: async ({}, provide, info) => {
    const said: string[] = [];
    const errors: string[] = [];
    await provide((context) => {
      context.on('console', (message) => said.push(`${message.type()}: ${message.text()}`));
      context.on('weberror', (e) => {
        const { message, stack } = e.error();
        // The browser's font loader times out when a journey puts the clock forward.
        if (!/^\d+ms timeout exceeded$/.test(message)) errors.push(stack ?? message);
      });
    });
    if (errors.length || info.status !== info.expectedStatus)
      await info.attach('console', { body: [...said, ...errors].slice(-60).join('\n'), contentType: 'text/plain' });
    if (errors.length) throw new Error(`The page failed:\n${errors.join('\n')}`);
  },
  context: async ({ context, watch }, provide) => {
    watch(context);
    await provide(context);
  },
  newPhone: async ({ browser, watch }, provide) => {
    const contexts: BrowserContext[] = [];
    await provide(async () => {
      const context = await browser.newContext();
      contexts.push(context);
      watch(context);
      return context.newPage();
    });
    await Promise.all(contexts.map((context) => context.close()));
  },
  showCode: async ({}, provide) => {
    await provide(showToCamera);
    showToCamera();
  },
});

/** Opens the app with this person signed in, on their first screen or at the address. */
export async function signIn(page: Page, role: Role, address = '/') {
  // The page with the token has the same origin as the app, so that the app finds it in the browser's storage.
  await page.goto(`/local/token/${ids[role]}`);
  await page.evaluate(() => localStorage.setItem('ACCESS_TOKEN', JSON.stringify(document.body.innerText)));
  await page.goto(address);
}

/** Ends the session of the running app with a 401, then signs this person in by hand. */
export async function expireAndSignIn(page: Page, backEnd: BackEnd, role: Role) {
  await openScreen(page, '/(screens)/search-customer');
  await backEnd.fault({ path: '/fnb/v1/staff/customer', kind: 'failed', status: 401 });
  await page.getByPlaceholder('Nhập số điện thoại...').fill('0911000001');
  await expect(page).toHaveURL(/check-staff$/);
  const shown = (testId: string) => page.getByTestId(testId).filter({ visible: true }).last();
  await shown('CheckStaffScreen#inputPhoneNumber').fill(`090000000${ids[role]}`);
  await shown('CheckStaffScreen#btnNext').click();
  await shown('LoginScreen#inputPassword').fill('velm1234');
  await shown('LoginScreen#btnLogin').click();
  await page.waitForFunction(() => !/check-staff|login/.test(location.pathname));
}

/** Opens a screen in the running app, once the person's first screen is there. */
export async function openScreen(page: Page, address: string) {
  await page.waitForFunction(() => window.journeyHooks && !/^.$|check-staff/.test(location.pathname));
  await page.evaluate((to) => window.journeyHooks.open(to), address);
}

/** `openScreen` right after going back: tries again, since the app ignores it until the browser has gone back. */
export const reopenScreen = (page: Page, address: string) =>
  expect(async () => {
    await openScreen(page, address);
    await expect(page).toHaveURL(new RegExp(`${address.split('/').at(-1)}$`), { timeout: 500 });
  }).toPass();

/** Holds back requests to this address until the returned function is called. */
export async function holdRequests(page: Page, address: string | RegExp) {
  let letGo = () => {};
  const held = new Promise<void>((done) => (letGo = done));
  await page.route(address, async (route) => {
    await held;
    await route.fallback();
  });
  return letGo;
}

/** Presses "Tạo đơn mới" until the order types are shown: while the menu is downloading, the app asks to wait. */
export const startOrder = (page: Page) =>
  expect(async () => {
    await page.getByRole('button', { name: 'Tạo đơn mới', exact: true }).click({ timeout: 5000 });
    await expect(page.getByText('Chọn loại đơn')).toBeVisible({ timeout: 1000 });
  }).toPass();

/** Presses a button that appears where the person has just tapped: it ignores taps for up to 600 ms. */
export async function pressAfterLook(button: Locator) {
  await expect(button).toBeVisible();
  await button.page().waitForTimeout(1000);
  await button.click();
}

/**
 * Taps twice in the same place, as a wet thumb does: the second tap hits whatever is there by then. Uses touches, since
 * most guards against hurried taps let mouse clicks through.
 */
export async function tapTwice(target: Locator) {
  await target.click({ trial: true });
  const { x, y, width, height } = (await target.boundingBox())!;
  for (let tap = 0; tap < 2; tap++) await target.page().touchscreen.tap(x + width / 2, y + height / 2);
}

/**
 * Raises an on-screen keyboard over the lower part of the page, or puts it away with a height of 0. Nothing under it can
 * be seen or touched.
 */
export const raiseKeyboard = (page: Page, height = 250) =>
  page.evaluate((high) => {
    const id = 'on-screen-keyboard';
    document.getElementById(id)?.remove();
    if (high) {
      const keys = document.body.appendChild(document.createElement('div'));
      keys.id = id;
      keys.style.cssText = `position:fixed;inset:auto 0 0;height:${high}px;background:#bbb;z-index:99999`;
    }
    const visible = window.visualViewport!;
    Object.defineProperty(visible, 'height', { value: window.innerHeight - high, configurable: true });
    visible.dispatchEvent(new Event('resize'));
  }, height);

/** Switches to another app and back. */
export const leaveAndComeBack = (page: Page) =>
  page.evaluate(() => {
    for (const state of ['hidden', 'visible']) {
      Object.defineProperty(document, 'visibilityState', { value: state, configurable: true });
      document.dispatchEvent(new Event('visibilitychange'));
    }
  });
