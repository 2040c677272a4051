/*
 * Measures in a real browser how long four screens take to show after a tap. The measurements
 * share one served app and one browser and run one after another. Each run signs in on a fresh
 * page, lets `go` walk to the button, opens and leaves the screen once unless the first opening is
 * wanted, then slows the processor and times the press. The long order has to be in the back end's
 * data before the order screen is measured.
 */
import type { Locator, Page } from '@playwright/test';
import { newLines, newOrder, orders } from '../backend/data/orders';
import type { Figure } from './main';
import { button, median, pressUntil, signIn, slowDown, startApp } from './screens';

const [WAITER, CASHIER] = [1, 2];
const [LONG, OPEN, BILLED] = [999, 101, 104];

const longOrder = () =>
  newOrder({
    id: LONG,
    type: 3,
    status_id: 7,
    table_ids: [4],
    lines: Array.from({ length: 60 }, (_, line) => newLines({ product_id: (line % 30) + 1 })[0]!),
  });

/** JavaScript that checks whether a button that begins with this text is visible. Hidden tabs don't count. */
const isInSight = (name: string) =>
  `[...document.querySelectorAll('[role=button]')].some((each) =>
    (each.ariaLabel ?? each.textContent).startsWith('${name}') &&
    each.getClientRects().length && !each.closest('[aria-hidden=true]'))`;

/**
 * Waits for a text of the first screen, because `journeyHooks` can be called only once the app has
 * started in the page.
 */
async function openOrder(page: Page, id: number) {
  await page.getByText('Chấm công', { exact: false }).first().waitFor();
  await page.evaluate(`journeyHooks.open('/(screens)/order-detail/${id}')`);
}

async function fetchMenu(page: Page) {
  await page.getByTestId('Tab/account').click();
  await button(page, 'Dữ liệu món ăn').click();
  await button(page, /^Cập nhật$/).click();
  await page.getByText('Cập nhật dữ liệu hoàn tất').waitFor();
  await page.waitForTimeout(500);
}

/** How fast the screens that waiters and cashiers use react to a tap. */
export default async function orderScreens(): Promise<Figure[]> {
  const { url, browser, stop } = await startApp();
  // The back end runs in this same process, so the order can be added straight to its data.
  orders.value.push(longOrder());

  type Press = { person: number; go: (page: Page) => Promise<Locator>; shown: string; isFirst?: boolean };
  /** Measures the second opening, when the data is cached; with `isFirst`, the first one. */
  const measure = ({ person, go, shown, isFirst = false }: Press) =>
    median(3, async () => {
      const page = await signIn(browser, url, person, 393);
      const pressed = await go(page);
      await pressed.waitFor();
      // Every run has a new page with its own storage, so nothing is cached until the screen has
      // been opened once.
      if (!isFirst) {
        await pressed.click();
        await page.waitForFunction(isInSight(shown));
        await page.waitForTimeout(1000);
        await page.goBack();
      }
      // Lets work left over from loading or going back end at full speed. Otherwise it would be
      // slowed down too and add to the measured time.
      await page.waitForTimeout(2000);
      await slowDown(page);
      const time = await pressUntil(page, pressed, isInSight(shown));
      await page.close();
      return time;
    });

  const tab = await measure({
    person: WAITER,
    go: (page) => Promise.resolve(page.getByTestId('Tab/orders')),
    shown: 'Đặt bàn',
    isFirst: true,
  });
  const order = await measure({
    person: WAITER,
    go: async (page) => {
      await page.getByTestId('Tab/orders').click();
      return button(page, /^Bàn 04/);
    },
    shown: 'Thông tin chung',
  });
  const picker = await measure({
    person: WAITER,
    go: async (page) => {
      // The menu fetched in an earlier run went away with that run's page, so each run fetches it
      // again before it opens the picker.
      await fetchMenu(page);
      await page.evaluate(`journeyHooks.open('/(screens)/order-detail/${OPEN}')`);
      return button(page, /^Thêm món$/);
    },
    shown: 'Chọn ',
  });
  const money = await measure({
    person: CASHIER,
    go: async (page) => {
      await openOrder(page, BILLED);
      return button(page, /^Thu tiền$/);
    },
    shown: '500K',
  });
  await stop();
  return [
    { name: 'open the orders tab for the first time', unit: 'ms', median: tab, was: 635, limit: 100 },
    { name: 'open an order of 60 lines', unit: 'ms', median: order, was: 181, limit: 100 },
    { name: 'open the dish picker, until dishes show', unit: 'ms', median: picker, was: 636, limit: 100 },
    { name: 'open the collecting of money', unit: 'ms', median: money, was: 278, limit: 100 },
  ];
}
