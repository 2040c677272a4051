/*
 * Follows orders from the lists in the orders tab through creation and editing to the bill and the
 * printed receipt. Actions go through the page, while `held` and direct requests read the stored
 * state as the manager, so a screen that only looks right isn't enough. Faults and settings are
 * put in place before the step whose request they are to affect.
 */
import type { Page } from '@playwright/test';
import { type BackEnd, expect, openScreen, pressAfterLook, raiseKeyboard, signIn, test } from './fixtures';

const path = '/fnb/v1/staff/order';
/**
 * A string must match the whole name, a pattern just a part. That matters for tabs whose name
 * carries a number: "Đặt bàn" doesn't match "Đặt bàn 1".
 */
const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: typeof name === 'string' });
const answer = (page: Page, name: string) => page.getByRole('dialog').getByRole('button', { name, exact: true });

type Order = { status_id: number; total_price: string; receipt: { printed_receipt_count: number } | null };
const held = async (backEnd: BackEnd, id: number) =>
  (await backEnd.request<{ data: Order }>('manager', 'GET', `${path}/getOrderList?id=${id}`)).data;

test('a reservation moves from the new to the confirmed ones as soon as a waiter confirms it', async ({
  page,
  backEnd,
}) => {
  // The first three list requests fail, so the test also covers a list that had to be loaded again
  // by hand.
  await backEnd.fault({ path: `${path}/getOrderList`, kind: 'failed', times: 3 });
  await signIn(page, 'waiter');
  await page.getByTestId('Tab/orders').click();
  await button(page, 'Đặt bàn 1').click();
  // Several lists show this button at once, as more than one is kept in the page; the second is
  // pressed.
  await button(page, 'Thử lại').nth(1).click();
  // Found anew at each use: first among the new reservations, at the end among the confirmed ones.
  const row = button(page, /Đặng Quốc Việt/);
  await row.click();
  await button(page, 'Xác nhận thông tin').click();
  await answer(page, 'Xác nhận thông tin').click();
  await expect(button(page, 'Xác nhận khách hàng đã đến')).toBeVisible();
  await button(page, 'Quay lại').click();
  await expect(page.getByText('Không có đơn đặt hàng nào')).toBeInViewport();
  // The number is gone from the tab's name along with the last new reservation. The exact match
  // would fail on "Đặt bàn 1".
  await expect(button(page, 'Đặt bàn')).toBeVisible();
  await button(page, 'Đã xác nhận').click();
  await expect(row).toContainText('Đã xác nhận thông tin');
});

test('the orders tab is rendered behind the first screen, but fetches nothing until it is opened', async ({ page }) => {
  const asked: string[] = [];
  // Registered before signing in, so not even the earliest request is missed.
  page.on('request', (request) => asked.push(new URL(request.url()).pathname));
  const ordersAndMenu = () => asked.filter((each) => each.startsWith('/fnb/'));
  await signIn(page, 'waiter');
  // Attached is enough: the tab is in the page but not in sight. This shows that the empty list of
  // requests below isn't due to a tab that was never rendered.
  await expect(page.getByText('Đặt bàn')).toBeAttached();
  await expect(button(page, 'Tạo đơn mới')).toHaveCount(0);
  // If the tab counted as open, it would fetch the menu after a second.
  await page.waitForTimeout(1500);
  expect(ordersAndMenu()).toEqual([]);
  await page.getByTestId('Tab/orders').click();
  await expect(button(page, /^Bàn 05/)).toBeInViewport();
  // The counterpart to the check above: once the tab is open, the same filter does see requests.
  await expect.poll(ordersAndMenu).toContain('/fnb/v1/staff/product/generateMenuLink');
});

test('a new order from the orders tab gets the chosen type and restaurant', async ({ page, backEnd }) => {
  await signIn(page, 'manager');
  await page.getByTestId('Tab/orders').click();
  // Until the menu is downloaded, the button only shows a message.
  await expect(async () => {
    // The second tap falls on the sheet that the first one opens.
    await button(page, 'Tạo đơn mới').dblclick();
    await expect(page.getByText('Chọn loại đơn')).toBeVisible({ timeout: 1000 });
  }).toPass();
  await page.getByText('Mang về', { exact: true }).click();
  // Takes the second restaurant. The request below asks for `restaurantId=2`, so an order filed
  // under the first one wouldn't be found.
  await page.getByText('Chọn', { exact: true }).nth(1).click();
  // The dishes are those of the chosen restaurant.
  await button(page, /^Chọn Cơm chiên Dương Châu/).click();
  await button(page, 'Quay lại').last().click();
  await button(page, 'Tạo đơn hàng').click();
  await expect(page).toHaveURL(/order-detail/);
  const list = `${path}/getOrderList?restaurantId=2&type=0&page=1`;
  const { data } = await backEnd.request<{ data: Order[] }>('manager', 'GET', list);
  // Matches only a list of exactly one order, so a double creation would fail here.
  expect(data).toMatchObject([{ status_id: 1, customer_id: null }]);
});

test('a quantity stays visible above the keyboard: in the menu, in a new order and in an open one', async ({
  page,
}) => {
  await page.setViewportSize({ width: 360, height: 740 });
  const dishes = page.getByRole('button', { name: / x / }).filter({ visible: true });
  const typeQuantity = async () => {
    const field = page.getByLabel('Số lượng', { exact: true }).filter({ visible: true }).last();
    // The list may still be scrolling to the dish that has just been opened.
    await pressAfterLook(field);
    // A keyboard of 290 leaves 740 − 290 = 450 pixels, the limit for the field's lower edge below.
    await raiseKeyboard(page, 290);
    const bottom = () => field.evaluate((element) => element.getBoundingClientRect().bottom);
    await expect.poll(bottom).toBeLessThanOrEqual(450);
    // Lowers the keyboard again, since the next steps press buttons that it would cover.
    await raiseKeyboard(page, 0);
  };
  await signIn(page, 'waiter');
  const restaurant = Buffer.from(JSON.stringify({ id: 1, name: 'Velm Nguyễn Huệ' })).toString('hex');
  const pickUpAt = Date.now() + 600_000;
  await openScreen(page, `/(screens)/create-order?orderType=0&deliveryDate=${pickUpAt}&restaurant=${restaurant}`);
  for (let count = 1; count <= 4; count++) {
    await button(page, /^Chọn /)
      .first()
      .click();
    await expect(dishes).toHaveCount(count);
  }
  await typeQuantity();
  await button(page, 'Quay lại').last().click();
  await dishes.last().click();
  await typeQuantity();
  await button(page, 'Tạo đơn hàng').click();
  await expect(page).toHaveURL(/order-detail/);
  await dishes.last().click();
  await typeQuantity();
});

test('scrolling fast to the end of a long list loads all its pages', async ({ page, backEnd }) => {
  const takeaway = { type: 0, restaurant_id: 1, is_gift: 0, customer_id: null, note: null };
  const dish = { id: 19, quantity: 1, note: '', has_extra: null };
  // One order for each quantity from 1 to 30 gives each a price of its own: the first costs
  // 129.000 đ, the last 30 × 129.000 = 3.870.000 đ. So the two amounts mark the ends of the list,
  // newest on top.
  for (let i = 0; i < 30; i++)
    await backEnd.request('waiter', 'POST', `${path}/createOrder`, {
      ...{ ...takeaway, date: '2030-01-02', time: '18:30:00' },
      product: [{ ...dish, quantity: i + 1 }],
    });
  await signIn(page, 'waiter');
  await page.getByTestId('Tab/orders').click();
  await button(page, /^Đặt hàng/).click();
  const first = page.getByText('129.000 đ');
  await expect(page.getByText('3.870.000 đ')).toBeInViewport();
  // Wheel events go to whatever is under the mouse, so it has to be over the list first.
  await page.mouse.move(200, 600);
  // A turn of the wheel gets no further than the pages loaded so far. Repeating it triggers the
  // next page until the oldest order appears.
  await expect(async () => {
    await page.mouse.wheel(0, 5000);
    await expect(first).toBeInViewport({ timeout: 100 });
  }).toPass({ timeout: 20_000 });
});

test('bill, transfer code and receipt leave out returned bottles; refused prints are reported, and the receipt is printed once', async ({
  page,
  backEnd,
}) => {
  const printing = '/fnb/v1/mobile/velmStaff/order/print';
  const refuseToPrint = async (name: string) => {
    // The refusal is in the body while the status is 200, so the app can't rely on the HTTP status
    // to notice it.
    const body = { success: false, error: { message: 'Máy in hết giấy' } };
    await backEnd.fault({ path: printing, kind: 'refused', status: 200, body });
    await button(page, name).click();
    await expect(page.getByRole('dialog')).toContainText('Máy in hết giấy');
    await answer(page, 'OK').click();
  };
  await backEnd.configure({ enable_auto_print_bill: 1 });
  // The price arrives as text. As a number it can be written with dots between the thousands, as
  // on screen: 1234567 becomes 1.234.567.
  const total = Number((await held(backEnd, 104)).total_price);
  const written = total.toLocaleString('de-DE');
  await signIn(page, 'manager');
  await openScreen(page, '/(screens)/order-detail/104');
  // Starts listening before the click and is awaited only later. Waiting after the click could
  // miss a quick answer.
  const picture = page.waitForResponse(/\/img\?/);
  await button(page, 'Xem phiếu tạm tính').click();
  await expect(page.getByText(written, { exact: true })).toBeVisible();
  // The amount in the transfer code must be the same total as on the bill, or the guest would pay
  // a different sum.
  expect(new URL((await picture).url()).searchParams.get('amount')).toBe(String(total));
  expect((await picture).ok()).toBe(true);
  await refuseToPrint('In phiếu tạm tính');
  await button(page, 'Quay lại').last().click();

  await button(page, 'Thu tiền').click();
  await button(page, 'Thu tiền').last().click();
  await answer(page, 'OK').click();
  await openScreen(page, '/(screens)/receipt/104');
  await expect(page.getByText(written, { exact: true })).toHaveCount(2);
  await refuseToPrint('In hóa đơn');
  // Unlike the refusal before, this print does arrive and only its answer is lost. The app must
  // find out that it counts, and then hide the button.
  await backEnd.fault({ path: printing, kind: 'lost' });
  await button(page, 'In hóa đơn').click();
  await expect(page.getByRole('dialog')).toContainText('lần thứ 1');
  await answer(page, 'OK').click();
  await expect(button(page, 'In hóa đơn')).toBeHidden();
  // The refused attempt hasn't been counted, and the lost one exactly once.
  expect((await held(backEnd, 104)).receipt?.printed_receipt_count).toBe(1);
});

test('on the smallest phone a bill breaks neither long words nor amounts of millions', async ({ page, backEnd }) => {
  await page.setViewportSize({ width: 320, height: 568 });
  type Line = { quantity: number; product: object };
  const order = (await held(backEnd, 104)) as Order & { order_details: Line[] };
  // Uses a stored line as the pattern, so the invented dish has all the fields the screen expects.
  const { product, ...line } = order.order_details[0]!;
  // Without a discount, 3 × 3.790.000 makes 11.370.000, an amount with two digits of millions.
  const mayonnaise = { ...product, price: 3_790_000, price_discount: null };
  const order_details = [{ ...line, name: 'mayonnaise', quantity: 3, product: mayonnaise }];
  const body = { data: { ...order, order_details } };
  // With a status and body of its own, the fault serves the invented order as a normal answer. It
  // is repeated so that fetching again doesn't bring back the real one.
  await backEnd.fault({ path: `${path}/getOrderList`, kind: 'failed', status: 200, body, times: 9 });
  await signIn(page, 'waiter');
  await openScreen(page, '/(screens)/temporary-bill/104');
  // A range around the text yields a rectangle for each line it occupies, so 1 means that it isn't
  // broken.
  const linesOf = (element: Element) => {
    const range = document.createRange();
    range.selectNodeContents(element);
    return range.getClientRects().length;
  };
  for (const text of ['mayonnaise', '3.790.000', '11.370.000'])
    expect(await page.getByText(text, { exact: true }).evaluate(linesOf), text).toBe(1);
});
