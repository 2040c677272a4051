/*
 * Follows dishes across the cook's board while the waiter's side is played by requests to the
 * service. A test sends a dish for table 04, lets the cook act on the page and then polls the
 * dish's status at the service, where 3 means being cooked, 4 done and 6 cancelled. Announcements
 * are checked through a local address that lists what has been spoken so far. Other tests cover
 * quick completion, which shows a dish as done before the service knows, and taps or typing on
 * small screens.
 */
import type { Page } from '@playwright/test';
import { expect, raiseKeyboard, signIn, test } from './fixtures';

const path = '/fnb/v1/staff/order';
const dish = 'Cơm chiên Dương Châu đặc biệt với lạp xưởng và tôm';

test.use({ viewport: { width: 1280, height: 800 } });

/**
 * Only the beginning of the label has to match, so whatever follows the name doesn't matter. The
 * name goes into the pattern unescaped and must not contain special characters.
 */
const openTab = (page: Page, name: string, timeout?: number) =>
  page.getByRole('button', { name: new RegExp(`^${name}`) }).click({ timeout });
/** A button in the column of the order at table 04. */
function orderButton(page: Page, name: string) {
  const button = page.getByRole('button', { name, exact: true });
  // This matches every `div` around the heading, including those that hold the whole board.
  const order = page.locator('div').filter({ has: page.getByRole('heading', { name: 'Bàn 04' }) });
  // Of the blocks that have both the heading and the button, the last in document order is the
  // innermost one, which keeps the press away from other tables' buttons.
  return order.filter({ has: button }).last().getByRole('button', { name, exact: true });
}

/**
 * Takes the fixture's type from the signature of `test`: the third argument is the test's
 * function, and its first parameter holds the fixtures.
 */
type BackEnd = Parameters<Parameters<typeof test>[2]>[0]['backEnd'];

/** Sends a dish for table 04 to the kitchen, as the waiter. The returned functions fetch the dish and its status. */
async function sendDish(backEnd: BackEnd) {
  const { data: order_id } = await backEnd.request<{ data: number }>('waiter', 'POST', `${path}/createOrder`, {
    type: 3,
    restaurant_id: 1,
    product: [{ id: 19, quantity: 2, note: 'Ít cay', has_extra: null }],
    table: [4],
    slot: 2,
    is_gift: 0,
    customer_id: null,
    note: null,
  });
  await backEnd.request('waiter', 'POST', `${path}/requestProcess`, { order_id });
  type Detail = { data: { order_details: { id: number; status: number }[] } };
  // Fetches the order anew on each call, so polling sees changes. The order has a single dish,
  // hence the first line.
  const line = async () =>
    (await backEnd.request<Detail>('waiter', 'GET', `${path}/getOrderList?id=${order_id}`)).data.order_details[0]!;
  return { line, status: async () => (await line()).status };
}

/** The cook turns on quick completion and starts the dish at table 04. */
async function cookWithQuickCompletion(page: Page) {
  await signIn(page, 'cook');
  await page.getByRole('button', { name: 'Cài đặt trợ lý bếp' }).click();
  // The click toggles the switch, so this relies on quick completion being off at first.
  await page.getByRole('switch', { name: 'Hoàn tất nhanh' }).click();
  await page.getByRole('button', { name: 'Lưu' }).click();
  await openTab(page, 'Chờ chế biến');
  await orderButton(page, 'C Biến').click();
  await openTab(page, 'Đang chế biến');
}

test('a dish sent by the waiter is seen and heard in the kitchen, and goes from waiting to done', async ({
  page,
  backEnd,
}) => {
  await signIn(page, 'cook');
  await openTab(page, 'Chờ chế biến');
  // Another table's dish shows that the board has loaded, so the dish sent next arrives as a new
  // one.
  await expect(page.getByRole('heading', { name: 'Bàn 01' }).first()).toBeVisible();
  const { status } = await sendDish(backEnd);
  await expect(page.getByRole('alert')).toContainText('Món mới: Bàn 04');
  await orderButton(page, 'C Biến').click();
  await expect.poll(status).toBe(3);
  // The toast stays longer than these 3 seconds, and must not cover the tabs.
  await openTab(page, 'Đang chế biến', 3000);

  // Comparing the whole list also checks that nothing else was spoken, for instance the same dish
  // twice.
  await expect
    .poll(async () => (await page.request.get('/local/spoken')).json())
    .toEqual([expect.stringContaining(`Món mới. Bàn 04: 2 Đĩa ${dish}, ghi chú Ít cay`)]);
  await orderButton(page, 'Đã xong').click();
  await expect.poll(status).toBe(4);
  await expect(page.getByRole('heading', { name: 'Bàn 04' })).toHaveCount(0);
});

test('new, reminded and cancelled dishes are spoken one after another', async ({ page, backEnd }) => {
  const spoken = async () => (await page.request.get('/local/spoken')).json();
  const { line } = await sendDish(backEnd);
  await signIn(page, 'cook');
  await openTab(page, 'Chờ chế biến');
  await orderButton(page, 'C Biến').click();
  await expect.poll(spoken).toEqual([expect.stringMatching(/^Món mới\. Bàn 04/)]);

  // The reminder's audio is still being fetched when the waiter cancels.
  await backEnd.fault({ path: '/v1/text:synthesize', kind: 'slow', milliseconds: 2000 });
  await page.getByRole('button', { name: /^Nhắc món/ }).click();
  // Waits until the reminder is under way; otherwise the cancellation could come before it and the
  // order would prove nothing.
  await expect(page.getByRole('button', { name: /^Đang đọc/ })).toBeVisible();
  const cancelled = { order_detail_id: (await line()).id, reason_cancel: 'Đổi món' };
  await backEnd.request('waiter', 'POST', `${path}/cancelOrderDetail`, cancelled);
  // The cancellation needs no waiting for the reminder's slow audio, yet it must come third and
  // not overtake it.
  await expect
    .poll(spoken)
    .toEqual([
      expect.stringMatching(/^Món mới\./),
      expect.stringMatching(/^Nhắc món: .*Bàn 04: 2 Đĩa/),
      `Hủy: 2 Đĩa ${dish}. Bàn 04`,
    ]);
});

test('a dish finished the quick way reaches the service after a lost connection and a restart', async ({
  page,
  backEnd,
}) => {
  const { status } = await sendDish(backEnd);
  await cookWithQuickCompletion(page);
  await expect(orderButton(page, 'Đã xong')).toBeVisible();

  await backEnd.fault({ path: `${path}/syncLocalDoneItems`, kind: 'failed' });
  await orderButton(page, 'Đã xong').click();
  // Half a second is the limit because the dish has to leave the board at once, without waiting
  // for the service.
  await expect(page.getByRole('heading', { name: 'Bàn 04' })).toHaveCount(0, { timeout: 500 });
  await expect(page.getByRole('button', { name: 'Đang đồng bộ...' })).toBeVisible();
  // The service still has the dish as being cooked, so its completion is known only to the tablet
  // when the page is reloaded.
  expect(await status()).toBe(3);

  await page.reload();
  await openTab(page, 'Đang chế biến');
  // Without this wait, the missing table 04 could simply mean that the board is still empty.
  await expect(page.getByRole('heading', { name: 'Bàn 01' }).last()).toBeVisible();
  await expect(page.getByRole('heading', { name: 'Bàn 04' })).toHaveCount(0);
  await expect.poll(status).toBe(4);
});

test('a dish finished the quick way stays done when the service’s answer is lost', async ({ page, backEnd }) => {
  const { status } = await sendDish(backEnd);
  await cookWithQuickCompletion(page);
  await backEnd.fault({ path: `${path}/syncLocalDoneItems`, kind: 'lost' });
  await orderButton(page, 'Đã xong').click();
  await expect.poll(status).toBe(4);
  // The next try finds that the dish is done already, and the sync ends.
  await expect(page.getByRole('button', { name: 'Đang đồng bộ...' })).toBeVisible();
  await expect(page.getByRole('button', { name: 'Đang đồng bộ...' })).toHaveCount(0);
  await expect(page.getByRole('heading', { name: 'Bàn 04' })).toHaveCount(0);
  // Read again after the sync has ended, to show that the repeated request left the status alone.
  expect(await status()).toBe(4);
});

test('a double tap that closes a dialog or the menu doesn’t start a dish below it', async ({ page, backEnd }) => {
  // At this size, the dialog's button lies over the button of a dish.
  await page.setViewportSize({ width: 1024, height: 600 });
  await backEnd.fillKitchen(8);
  await signIn(page, 'cook');
  await openTab(page, 'Chờ chế biến');
  await page.getByRole('button', { name: 'Huỷ', exact: true }).first().click();
  const back = page.getByRole('button', { name: 'Quay lại', exact: true });
  const dish = await page.evaluate(
    ({ x, y, width, height }) => {
      // `elementsFromPoint` also lists what lies beneath the dialog, so it finds a dish's button
      // that is covered at the moment.
      const isOverDish = (left: number, top: number) =>
        document.elementsFromPoint(left, top).some((each) => each.closest('[role=button]')?.textContent === 'C Biến');
      // Tries points 8 pixels apart, keeping 8 pixels off the edges of the dialog's button, and
      // stops at the first that lies over a dish.
      for (let left = x + 8; left < x + width - 8; left += 8)
        for (let top = y + 8; top < y + height - 8; top += 8) if (isOverDish(left, top)) return { left, top };
      return { left: 0, top: 0 };
    },
    (await back.boundingBox())!,
  );
  const tap = () => page.touchscreen.tap(dish.left, dish.top);
  const moves: string[] = [];
  page.on('request', (request) => /changeListOrderDetailStatus/.test(request.url()) && moves.push(request.url()));

  // The first tap closes the dialog and the second falls on the dish's button that was under it.
  await tap();
  await tap();
  await expect(back).toHaveCount(0);
  await page.getByRole('button', { name: 'Mở menu' }).tap();
  // Waits until the menu has slid in completely, so that the taps meet it in its final place.
  await expect(page.getByText('Khác', { exact: true })).toBeInViewport({ ratio: 1 });
  await tap();
  await tap();
  await expect(page.getByText('Khác', { exact: true })).not.toBeInViewport();
  // After a moment, the board accepts taps again.
  await page.waitForTimeout(350);
  await tap();
  // Exactly one request in all: the four earlier taps started nothing, and the last shows that the
  // point really does hit a dish's button.
  await expect.poll(() => moves.length).toBe(1);
});

test('on a phone held sideways the cook sees the reason while typing, and can send it', async ({ page, backEnd }) => {
  await page.setViewportSize({ width: 640, height: 360 });
  const { status } = await sendDish(backEnd);
  await signIn(page, 'cook');
  await openTab(page, 'Chờ chế biến');
  await orderButton(page, 'Huỷ').click();
  await page.getByRole('radio', { name: 'Nguyên nhân khác' }).click();
  await raiseKeyboard(page, 180);
  // The radio button has the same label as the text field, so the role is needed to tell them
  // apart.
  const reason = page.getByLabel('Nguyên nhân khác').and(page.getByRole('textbox'));
  // The keyboard takes 180 of the 360 pixels, so the whole field has to fit between 0 and 180;
  // retried while the dialog moves.
  await expect(async () => {
    const { y, height } = (await reason.boundingBox())!;
    expect(y).toBeGreaterThan(0);
    expect(y + height).toBeLessThan(180);
  }).toPass();
  await reason.fill('Rơi đĩa');
  await page.getByRole('button', { name: 'Xác nhận' }).click();
  await expect.poll(status).toBe(6);
});
