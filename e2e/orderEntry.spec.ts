/*
 * Drives order entry in a browser and compares the screens with what the back end has stored.
 * Tests that count orders first call `watchOrders`, which remembers the existing ids, and later
 * call the function it returns to get just the orders added since; called after a creation, it
 * would take the new order for a known one. `beginShift` comes next, because the forms offer
 * dishes from the downloaded menu. After that, a test opens a form by link, scan or tap, disturbs
 * requests or taps in a hurry, and checks both the final screen and the stored orders.
 */
import type { Page } from '@playwright/test';
import { expect, openScreen, raiseKeyboard, type Role, signIn, test } from './fixtures';

/**
 * Takes the fixture's type from `test` itself: argument 2 is the test body in the signature with
 * title, details and body, and the body's first parameter holds the fixtures. TypeScript infers
 * from the last overload, so this depends on that one being last.
 */
type BackEnd = Parameters<Parameters<typeof test>[2]>[0]['backEnd'];

const path = '/fnb/v1/staff/order';
/**
 * Packs an object into a link parameter. Hex digits need no escaping, whatever quotes, braces or
 * Vietnamese letters the JSON contains: `{ id: 1 }` becomes `7b226964223a317d`.
 */
const param = (value: unknown) => Buffer.from(JSON.stringify(value)).toString('hex');
const restaurant = param({ id: 1, name: 'Velm Nguyễn Huệ' });
const soup = 'Lẩu Thái hải sản chua cay nước cốt dừa (4 đến 6 người)';
const beef = 'Ba chỉ bò Mỹ cuộn nấm kim châm nướng sốt mật ong';
const prawns = 'Tôm sú nướng muối ớt chọn tại hồ';

/**
 * Just the two fields that the tests read directly are typed. The others stay `unknown` and are
 * compared with `toMatchObject`.
 */
type Order = Record<string, unknown> & { id: number; order_details: Record<string, unknown>[] };

/** Returns a function that fetches all orders of this type that are created from now on. */
async function watchOrders(backEnd: BackEnd, type: number): Promise<() => Promise<Order[]>> {
  // The same endpoint answers both kinds of query: a list for a restaurant, type and page, and a
  // single order for an `id`. The caller picks the matching `T`; nothing checks it at run time.
  const get = async <T>(query: string) =>
    (await backEnd.request<{ data: T }>('manager', 'GET', `${path}/getOrderList?${query}`)).data;
  // Reads only page 1 of restaurant 1, so an order for another restaurant or on a later page would
  // go unnoticed.
  const list = async () => (await get<Order[]>(`restaurantId=1&type=${type}&page=1`)).map(({ id }) => id);
  // Has to be awaited before the function is returned, as this is the moment from which orders
  // count as new.
  const known = await list();
  // Each call lists again. If 7 and 5 were known and the list is now 9, 7, 5, only 9 is fetched in
  // full. The result keeps the order of the list.
  return async () =>
    Promise.all((await list()).filter((id) => !known.includes(id)).map((id) => get<Order>(`id=${id}`)));
}

/** Signs somebody in and downloads the menu to their phone. */
async function beginShift(page: Page, role: Role = 'waiter') {
  await signIn(page, role);
  await page.getByTestId('Tab/account').click();
  await page.getByRole('button', { name: 'Dữ liệu món ăn' }).click();
  await page.getByRole('button', { name: 'Cập nhật', exact: true }).click();
  // The download may outlast the default timeout. Going on before it has finished would open the
  // forms without their dishes.
  await expect(page.getByText('Cập nhật dữ liệu hoàn tất')).toBeVisible({ timeout: 30_000 });
}

/**
 * A string name matches as a part of the button's name, ignoring case, so the button may say more
 * than the dish.
 */
const pick = (page: Page, dish: string) => page.getByRole('button', { name: `Chọn ${dish}` }).click();
/**
 * Screens further down can stay in the page with their own back buttons. The last one belongs to
 * the screen on top.
 */
const back = (page: Page) => page.getByRole('button', { name: 'Quay lại' }).last().click();
const send = (page: Page) => page.getByRole('button', { name: 'Tạo đơn hàng' }).click();
/**
 * Looks inside the dialog only, so a button with the same name on the screen behind it can't be
 * pressed by mistake.
 */
const answer = (page: Page, name: string) => page.getByRole('dialog').getByRole('button', { name }).click();

test('a takeaway whose answer gets lost is created once, whatever the waiter presses', async ({ page, backEnd }) => {
  const newOrders = await watchOrders(backEnd, 0);
  await beginShift(page);
  const soon = Date.now() + 10 * 60_000;
  await openScreen(page, `/(screens)/create-order?orderType=0&restaurant=${restaurant}&deliveryDate=${soon}`);
  await pick(page, soup);
  await back(page);

  // At first, the app can't look up either whether the order has arrived.
  await backEnd.fault({ path: `${path}/createOrder`, kind: 'lost' });
  await backEnd.fault({ path: `${path}/getOrderList`, kind: 'failed' });
  // Two presses at once are the first way to create the order twice; the press after the message
  // is the second.
  await page.getByRole('button', { name: 'Tạo đơn hàng' }).dblclick();
  await expect(page.getByText('Mất kết nối, đơn có thể đã được tạo')).toBeVisible();
  // By now the order can be looked up. The app must offer to open it instead of sending it again.
  await send(page);
  await answer(page, 'Mở đơn');
  await expect(page).toHaveURL(/\/order-detail\/\d+$/);
  const orders = await newOrders();
  expect(orders).toHaveLength(1);
  // One order in the back end isn't enough: the screen must also show that very order.
  expect(page.url()).toContain(String(orders[0]!.id));
});

test('a takeaway whose answer got lost is found if the waiter enters it again, even after a restart', async ({
  page,
  backEnd,
}) => {
  const newOrders = await watchOrders(backEnd, 0);
  // Fills in the same takeaway from scratch. Only the delivery time differs, as it is counted from
  // the moment of the call.
  const enter = async (minutes: number) => {
    const time = Date.now() + minutes * 60_000;
    await openScreen(page, `/(screens)/create-order?orderType=0&restaurant=${restaurant}&deliveryDate=${time}`);
    await pick(page, soup);
    await back(page);
  };
  await beginShift(page);
  await enter(10);
  await backEnd.fault({ path: `${path}/createOrder`, kind: 'lost' });
  await backEnd.fault({ path: `${path}/getOrderList`, kind: 'failed' });
  await send(page);
  await expect(page.getByText('Mất kết nối, đơn có thể đã được tạo')).toBeVisible();
  // Tries again: so soon after the last tap, the app may ignore this one as hurried.
  await expect(async () => {
    await page.getByRole('button', { name: 'Huỷ', exact: true }).click({ timeout: 1000 });
    await expect(page.getByRole('dialog')).toBeVisible({ timeout: 500 });
  }).toPass();
  await answer(page, 'Thoát');
  // Until the browser has gone back, the app ignores `openScreen`.
  await expect(page).not.toHaveURL(/create-order/);
  // Loads the whole app anew, which drops everything it held in memory. What it still knows about
  // the unanswered order must have been stored.
  await page.goto('/');

  // The delivery time is now at least two minutes later than at the first attempt (12 instead of
  // 10), as it would be if somebody typed the order again. The app must recognise it all the same.
  await enter(12);
  await send(page);
  // The question appears because the earlier order was found. Staying on the form declines to open
  // it.
  await answer(page, 'Ở lại');
  // The one order is the first attempt, whose answer got lost. The press that led to the question
  // has created nothing.
  expect(await newOrders()).toHaveLength(1);
  // After the waiter has declined, the same button must create a second order, as two equal
  // takeaways can be intended.
  await send(page);
  await expect(page).toHaveURL(/\/order-detail\/\d+$/);
  expect(await newOrders()).toHaveLength(2);
});

test('a colleague’s identical takeaway isn’t mistaken for the waiter’s own, which was not created', async ({
  page,
  backEnd,
}) => {
  const newOrders = await watchOrders(backEnd, 0);
  await beginShift(page);
  const soon = Date.now() + 10 * 60_000;
  await openScreen(page, `/(screens)/create-order?orderType=0&restaurant=${restaurant}&deliveryDate=${soon}`);
  await pick(page, soup);
  await back(page);
  let order = {};
  // Keeps the body and then aborts, so this order never reaches the back end. `times: 1` lets
  // later attempts through.
  await page.route('**/createOrder', (route) => ((order = route.request().postDataJSON() as object), route.abort()), {
    times: 1,
  });
  await send(page);
  await expect(page.getByText('Đơn chưa được tạo')).toBeVisible();
  // The lookup works for the first press, so the app can say that nothing was created. From here
  // it fails, and the app has to leave the question open.
  await backEnd.fault({ path: `${path}/getOrderList`, kind: 'failed' });
  await send(page);
  await expect(page.getByText('Mất kết nối, đơn có thể đã được tạo')).toBeVisible();
  // Sends the waiter's own body under another account, so the order found next is equal in all
  // that was entered and differs in who created it.
  await backEnd.request('manager', 'POST', `${path}/createOrder`, order);
  await send(page);
  // The app may only ask here. Opening the order straight away would hand the waiter a colleague's
  // takeaway.
  await answer(page, 'Ở lại');
  await send(page);
  await expect(page).toHaveURL(/\/order-detail\/\d+$/);
  // One is the colleague's and one the waiter's. A single order would mean that the waiter's own
  // was never sent.
  expect(await newOrders()).toHaveLength(2);
});

test('a delivery gets only the data of the address that was chosen last', async ({ page, backEnd }) => {
  const newOrders = await watchOrders(backEnd, 1);
  await beginShift(page);
  const customer = param({ id: 1, name: 'Nguyễn Hoàng Phương Linh', phone: '0911000001' });
  const soon = Date.now() + 60 * 60_000;
  await openScreen(
    page,
    `/(screens)/create-order?orderType=1&restaurant=${restaurant}&customer=${customer}&deliveryDate=${soon}`,
  );
  await pick(page, soup);
  await back(page);
  await page.getByRole('button', { name: 'Thông tin chung' }).click();

  // Goes two levels up from the text to reach the entry around it, then presses the button in
  // there. `exact` keeps out longer texts that contain the same word, such as the one for choosing
  // a delivery address.
  const choose = (text: string) =>
    page.getByText(text, { exact: true }).locator('xpath=../..').getByText('Chọn', { exact: true }).click();
  await page.getByRole('button', { name: 'Chọn địa chỉ giao hàng' }).click();
  // Chosen only to be replaced: it fills the form with the data that must be gone at the end.
  await choose('Nhà riêng');
  const field = page.getByPlaceholder('Nhập địa chỉ...');
  // Tries again: within half a second, the app takes this tap for the second of two hurried ones.
  await expect(async () => {
    await page.getByRole('button', { name: 'Thay đổi địa chỉ giao hàng' }).click();
    await expect(field).toBeVisible({ timeout: 200 });
  }).toPass();
  await field.fill('nguyễn trãi');
  await choose('Văn miếu Trấn Biên');
  await send(page);
  await expect(page).toHaveURL(/\/order-detail\/\d+$/);
  const orders = await newOrders();
  expect(orders).toHaveLength(1);
  // Nothing of the first address may remain. A leftover `address_id`, or coordinates that don't
  // belong to the new name, would send the courier to the wrong place.
  expect(orders[0]).toMatchObject({
    address: expect.stringMatching(/^Văn miếu Trấn Biên/),
    address_id: null,
    address_name: 'Văn miếu Trấn Biên',
    latitude: 10.9574,
    longitude: 106.8098,
    province_id: 2,
  });
});

test('a scanned table gets one order with what was picked, and the next scan opens it', async ({
  page,
  backEnd,
  showCode,
}) => {
  const code = `${Buffer.from('4%1%04%170000000').toString('base64')}ab1z`;
  showCode(code);
  const newOrders = await watchOrders(backEnd, 3);
  await beginShift(page);
  // Used twice on the same code: the first scan leads to the menu for a new order, the second to
  // the order saved by then.
  const scan = () => page.getByRole('button', { name: 'Quét QR', exact: true }).click();
  await scan();
  await pick(page, soup);
  // The option and the note are entered before the next dish is picked, while the controls on
  // screen are those of the soup.
  await page.getByRole('radio', { name: 'Cay vừa' }).click();
  await page.getByRole('button', { name: 'Ghi chú món' }).click();
  await page.getByRole('textbox', { name: 'Ghi chú' }).fill('Bớt 50% hành');
  await page.getByRole('button', { name: 'Lưu' }).click();
  await expect(page.getByText('Ghi chú: Bớt 50% hành')).toBeVisible();
  await pick(page, prawns);
  // Both fields belong to the prawns, which have a quantity and a count of pieces. `exact` leaves
  // out the field for the number of guests, whose label begins with the same words.
  const fields = page.getByLabel('Số lượng', { exact: true });
  // The comma is the decimal sign here and must arrive as 0.75, neither as 75 nor as 0.
  await fields.first().fill('0,75');
  await fields.last().fill('12');
  await back(page);
  await page.getByRole('button', { name: 'Thông tin chung' }).click();
  await page.getByLabel('Số lượng khách').fill('4');
  await page.getByRole('button', { name: 'Tạo đơn hàng' }).dblclick();
  await expect(page).toHaveURL(/\/order-detail\/\d+$/);

  const orders = await newOrders();
  expect(orders).toHaveLength(1);
  const [order] = orders;
  // `slot` is the number of guests typed above. The scanned text must be stored unchanged.
  expect(order).toMatchObject({ slot: 4, qr_code_data: code, tables: [{ id: 4 }] });
  // The array must match in length too, so a third line would fail. The soup's quantity was never
  // typed: picking a dish orders one.
  expect(order!.order_details).toMatchObject([
    { name: soup, quantity: 1, note: 'Bớt 50% hành', product_extra_selected: { name: 'Cay vừa' } },
    { name: prawns, quantity: 0.75, selling_unit_count: 12 },
  ]);

  // Neither the scanner nor the finished form is left below the order.
  await page.goBack();
  await expect(page).toHaveURL(/\/orders$/);
  await scan();
  await expect(page).toHaveURL(new RegExp(`/order-detail/${order!.id}$`));
});

test('from the menu of an open order a dish is added and a saved one cancelled, and both changes are saved', async ({
  page,
  backEnd,
}) => {
  const tea = 'Trà đào cam sả hạt chia';
  type Line = { name: string; status: number; quantity: number };
  // Reads the order from the back end, not from the screen, so unsaved changes don't show up here.
  const lines = async () => {
    const { data } = await backEnd.request<{ data: { order_details: Line[] } }>(
      'manager',
      'GET',
      `${path}/getOrderList?id=101`,
    );
    return data.order_details;
  };
  const before = await lines();
  await beginShift(page, 'manager');
  await openScreen(page, '/(screens)/order-detail/101');
  await page.getByRole('button', { name: 'Thêm món' }).click();
  await pick(page, soup);
  await page.getByRole('button', { name: tea }).last().click();
  await page.getByRole('button', { name: 'Huỷ món' }).click();
  await page.getByRole('radio', { name: 'Khách đổi ý' }).click();
  // The dialog's button has the same name as the one that opened it; the last one confirms the
  // reason.
  await page.getByRole('button', { name: 'Huỷ món' }).last().click();
  // The menu offers the cancelled dish again.
  await expect(page.getByRole('button', { name: `Chọn ${tea}` })).toBeVisible();
  await back(page);
  // Up to here both changes exist only in the app. This button and the confirmation after it send
  // them.
  await page.getByRole('button', { name: 'Lưu thay đổi' }).click();
  await page.getByRole('dialog').getByRole('button').last().click();
  // Saving takes a moment, hence the polling. The total grows by one although a dish was
  // cancelled: the soup is added, while the cancelled line stays in the order with another status.
  await expect.poll(lines).toHaveLength(before.length + 1);
  const after = await lines();
  expect(after.filter(({ name }) => name === tea)).toMatchObject([{ status: 6 }]);
  expect(after.at(-1)).toMatchObject({ name: soup, status: 1, quantity: 1 });
  // The order screen hides the cancelled line that the back end still keeps.
  await expect(page.getByText(tea)).toHaveCount(0);
});

test('on a small phone the controls of a chosen dish can be reached above the keyboard', async ({ page }) => {
  await page.setViewportSize({ width: 320, height: 568 });
  await beginShift(page);
  await openScreen(page, `/(screens)/create-order?orderType=3&restaurant=${restaurant}`);
  await expect(page.getByPlaceholder('Nhập tên để tìm món...')).toBeFocused();
  await raiseKeyboard(page);
  await pick(page, prawns);
  // A trial click scrolls to the button and checks that it is visible, at rest and not covered,
  // but doesn't press it. So the loop can include the button that would remove the dish.
  for (const name of ['Tăng', 'Ghi chú món', 'Huỷ món'])
    await page.getByRole('button', { name }).first().click({ trial: true });
});

test('the second of two hurried taps orders no dish, neither on the next screen nor in a row that has moved', async ({
  page,
  backEnd,
}) => {
  const newOrders = await watchOrders(backEnd, 3);
  // Measures the button once and taps the same point twice, so the second tap hits whatever has
  // taken its place by then. The pause of at least 180 ms gives the next screen or the moved row
  // time to get there.
  const tapTwice = async (name: string | RegExp, next: string) => {
    const { x, y, width, height } = (await page.getByRole('button', { name }).boundingBox())!;
    const tap = () => page.touchscreen.tap(x + width / 2, y + height / 2);
    const start = Date.now();
    await tap();
    await Promise.all([page.getByRole('button', { name: next }).waitFor(), page.waitForTimeout(180)]);
    // On a busy machine, the second tap may come so late that it counts as intended.
    if (Date.now() - start < 350) await tap();
  };
  await beginShift(page);
  await page.getByTestId('Tab/orders').click();
  await page.getByRole('button', { name: 'Chuyển sang Bàn' }).click();
  // `boundingBox` neither scrolls nor waits for the table to rest. Hovering does both, so the
  // point measured next lies within the window.
  await page.getByRole('button', { name: /^06 / }).hover();
  await tapTwice(/^06 /, `Chọn ${soup}`);
  await pick(page, soup);
  await page.waitForTimeout(1000); // the list has come to rest
  await tapTwice(`Chọn ${prawns}`, 'Quay lại');
  await back(page);
  await page.getByRole('button', { name: 'Thông tin chung' }).click();
  await page.getByLabel('Số lượng khách').fill('2');
  await send(page);
  await expect(page).toHaveURL(/\/order-detail\/\d+$/);
  const [order] = await newOrders();
  // Also compares order and number: a second tap that counted would show up as an additional or a
  // repeated dish.
  expect(order!.order_details.map(({ name }) => name)).toEqual([soup, prawns]);
});

test('a quick waiter orders three of a dish and then, without a pause, the next one', async ({ page }) => {
  /** Taps without waiting until the button has stopped moving. */
  const touch = async (name: string | RegExp) => {
    const { x, y, width, height } = (await page.getByRole('button', { name }).boundingBox())!;
    await page.touchscreen.tap(x + width / 2, y + height / 2);
  };
  await beginShift(page);
  await openScreen(page, `/(screens)/create-order?orderType=0&restaurant=${restaurant}&deliveryDate=${Date.now()}`);
  await expect(page.getByPlaceholder('Nhập tên để tìm món...')).toBeFocused();
  await pick(page, beef);
  await page.getByRole('button', { name: 'Tăng' }).waitFor();
  // Picking the dish has ordered one, and these two taps make three. The app must not take them
  // for hurried repeats.
  await touch('Tăng');
  await touch('Tăng');
  await touch(`Chọn ${soup}`);
  await expect(page.getByRole('button', { name: `${beef} 3 Đĩa` })).toBeVisible();
  await expect(page.getByRole('button', { name: `${soup} 1 Nồi` })).toBeVisible();
});

test('a double tap removes only one dish, and the dish that moves up is open', async ({ page }) => {
  // Matches the rows of chosen dishes. Locators are evaluated anew at each use, so `nth(1)` means
  // whatever dish is second at that moment.
  const dishes = page.getByRole('button', { name: / x / });
  const remove = page.getByRole('button', { name: 'Huỷ món' });
  await beginShift(page);
  await openScreen(page, `/(screens)/create-order?orderType=0&restaurant=${restaurant}&deliveryDate=${Date.now()}`);
  for (let dish = 1; dish <= 4; dish++) {
    await page
      .getByRole('button', { name: /^Chọn / })
      .first()
      .click();
    // Waits for the row before the next round. Otherwise `first()` could still find the dish that
    // was just picked.
    await expect(page.getByRole('button', { name: / x / })).toHaveCount(dish);
  }
  await back(page);
  await dishes.nth(1).click();
  // Brings the button into view and makes sure it can be pressed, without removing anything yet.
  await remove.click({ trial: true });
  await page.waitForTimeout(1000); // the list has come to rest
  const { x, y, width, height } = (await remove.boundingBox())!;
  // Both taps use the point measured before the first one. By the second, the button of the dish
  // that moved up may be there, and that dish must survive: 4 − 1 = 3.
  for (let taps = 0; taps < 2; taps++) await page.touchscreen.tap(x + width / 2, y + height / 2);
  await expect(dishes).toHaveCount(3);
  // The open row is remembered by its position, so the dish that moved up is open. A tap closes it.
  await expect(remove).toBeVisible();
  await dishes.nth(1).click();
  await expect(remove).toBeHidden();
});
