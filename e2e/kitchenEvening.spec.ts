import type { Page } from '@playwright/test';
import { expect, signIn, test } from './fixtures';

const path = '/fnb/v1/staff/order';
const waiting = { status: 2, name: 'Chờ chế biến', button: 'C Biến' };
const processing = { status: 3, name: 'Đang chế biến', button: 'Đã xong' };
type Tab = typeof waiting;
type BackEnd = Parameters<Parameters<typeof test>[2]>[0]['backEnd'];
type Queue = { data: { order_details: { id: number; note: string | null }[] }[] };

/** How long the kitchen works before the network goes, in seconds; the outage takes half as long. */
const EVENING = Number(process.env.EVENING ?? 6);

test.use({ viewport: { width: 1280, height: 800 } });

/** The ids of the dishes that have this status at the service. */
async function held(backEnd: BackEnd, { status }: Pick<Tab, 'status'>): Promise<number[]> {
  const list = `${path}/getRequestProcessProductList?status=${status}&type=1`;
  const { data } = await backEnd.request<Queue>('cook', 'GET', list);
  const dishes = data.flatMap(({ order_details }) => order_details).filter(({ id, note }) => note === `Số ${id}`);
  return dishes.map(({ id }) => id).sort((a, b) => a - b);
}

async function openTab(page: Page, { name }: Tab): Promise<void> {
  const tab = page.getByRole('button', { name: new RegExp(`^${name}`) });
  // The button of the open tab is disabled.
  if (await tab.isEnabled()) await tab.click();
}
const board = (page: Page, { status }: Tab) => page.getByTestId(`Queue#${status}`);

/** The ids of all dishes on a board, read while scrolling from one end to the other. */
async function shown(page: Page, tab: Tab): Promise<number[]> {
  await openTab(page, tab);
  return board(page, tab).evaluate(async (each) => {
    const numbers = new Set<number>();
    for (let left = 0; left < each.scrollWidth + each.clientWidth; left += each.clientWidth / 2) {
      each.scrollLeft = left;
      await new Promise((done) => setTimeout(done, 50));
      for (const [, number] of (each as HTMLElement).innerText.matchAll(/Số (\d+)/g)) numbers.add(Number(number));
    }
    each.scrollLeft = 0;
    return [...numbers].sort((a, b) => a - b);
  });
}

/** Taps twice on the button of a visible dish, as a wet finger does. Returns the dish's id. */
async function tapTwice(page: Page, tab: Tab, turn: number): Promise<number | undefined> {
  const aims = await board(page, tab).evaluate(
    (each, name) =>
      [...each.querySelectorAll('[role=button]')].flatMap((button) => {
        const { x, y, width, height } = button.getBoundingClientRect();
        const isInSight = x > 0 && x + width < innerWidth && y + height < innerHeight - 60;
        const line = button.parentElement!.parentElement!.parentElement!.innerText;
        const number = Number(/Số (\d+)/.exec(line)?.[1]);
        if (button.textContent !== name || !isInSight || !number) return [];
        return [{ number, x: x + width / 2, y: y + height / 2 }];
      }),
    tab.button,
  );
  const aim = aims[(turn * 7) % aims.length];
  if (!aim) return undefined;
  const since = Date.now();
  await page.touchscreen.tap(aim.x, aim.y);
  await page.waitForTimeout((turn * 37) % 200);
  // Any later, the second tap would count as one of its own.
  if (Date.now() - since < 250) await page.touchscreen.tap(aim.x, aim.y);
  return aim.number;
}

test('two kitchen tablets are right again after lost answers and an outage, and only tapped dishes have moved', async ({
  page: begins,
  newPhone,
  backEnd,
}) => {
  test.setTimeout(120_000 + EVENING * 3000);
  await backEnd.fillKitchen(60);
  const wereWaiting = await held(backEnd, waiting);
  const finishes = await newPhone();
  await finishes.addInitScript(() =>
    localStorage.setItem('process_assistant_settings_v1', JSON.stringify({ quickCompleteEnabled: true })),
  );
  const tablets = [begins, finishes];
  for (const tablet of tablets) await signIn(tablet, 'cook');
  await openTab(begins, waiting);
  await openTab(finishes, processing);

  const meant = { begun: new Set<number | undefined>(), done: new Set<number | undefined>() };
  /** Both cooks work for this many seconds, while the waiters send more orders. */
  async function work(seconds: number) {
    const end = Date.now() + seconds * 1000;
    for (let turn = 0, ordered = 0; Date.now() < end; turn++) {
      const hasOrder = Date.now() - ordered > 1500;
      if (hasOrder) ordered = Date.now();
      const [begun, done] = await Promise.all([
        tapTwice(begins, waiting, turn),
        tapTwice(finishes, processing, turn + 3),
        hasOrder && backEnd.fillKitchen(1),
      ]);
      meant.begun.add(begun);
      meant.done.add(done);
    }
  }

  const fault = (of: string, kind: 'lost' | 'failed' | 'slow', times: number) =>
    backEnd.fault({ path: `${path}/${of}`, kind, times, milliseconds: 1500 });
  await fault('changeListOrderDetailStatus', 'lost', 2);
  await fault('getRequestProcessProductList', 'failed', 3);
  await fault('getRequestProcessProductList', 'slow', 2);
  await fault('syncLocalDoneItems', 'lost', 1);
  await work(EVENING);
  for (const tablet of tablets) await tablet.context().setOffline(true);
  await work(EVENING / 2);
  for (const tablet of tablets) await tablet.context().setOffline(false);

  // The tablets must catch up without a manual refresh.
  await expect(async () => {
    for (const tab of [waiting, processing])
      for (const tablet of tablets) expect(await shown(tablet, tab)).toEqual(await held(backEnd, tab));
  }).toPass({ timeout: 100_000 });

  const left = await held(backEnd, waiting);
  const begun = wereWaiting.filter((id) => !left.includes(id));
  const done = await held(backEnd, { status: 4 });
  expect(begun.length).toBeGreaterThan(3);
  expect(done.length).toBeGreaterThan(3);
  expect(begun.filter((id) => !meant.begun.has(id))).toEqual([]);
  expect(done.filter((id) => !meant.done.has(id))).toEqual([]);
});
