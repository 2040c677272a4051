/*
 * Drives the app in a browser next to a back end that the tests can also call directly, and checks
 * that transfer results and moved dishes are stored correctly when answers get lost or taps come
 * too fast. The app is worked through its visible labels, while the outcome is read back through
 * backEnd, so a wrong message and wrong data are both noticed. Faults are armed just before the
 * tap they are meant for. The steps of a test build on the state left by the previous ones, so
 * their order matters.
 */
import type { Page } from '@playwright/test';
import { type BackEnd, expect, openScreen, signIn, test } from './fixtures';

type Payment = { id: number; order_code: string; verification_status: number; verified_amount: number | null };
type Line = { id: number; product_id: number; quantity: number };

const orders = '/fnb/v1/staff/order';
const payments = '/fnb/v1/staff/payment';
/**
 * A string must match the whole name, so "Lưu" wouldn't find "Lưu kết quả"; a regular expression
 * fits names with changing parts.
 */
const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: typeof name === 'string' });
const answer = (page: Page, name: string) => page.getByRole('dialog').getByRole('button', { name, exact: true });

const transfers = async (backEnd: BackEnd, status: 'pending' | 'done') =>
  (
    await backEnd.request<{ data: { items: Payment[] } }>(
      'manager',
      'GET',
      `${payments}/pendingTransfers?status=${status}`,
    )
  ).data.items;
/**
 * Gives one quantity per matching line of the order: [] means the dish isn't there, and [1] also
 * proves that no second line was added.
 */
const quantityOf = async (backEnd: BackEnd, id: number, product: number) =>
  (
    await backEnd.request<{ data: { order_details: Line[] } }>('manager', 'GET', `${orders}/getOrderList?id=${id}`)
  ).data.order_details
    .filter(({ product_id }) => product_id === product)
    .map(({ quantity }) => quantity);

test('a manager checks a bank transfer although the answer gets lost, and corrects the result', async ({
  page,
  backEnd,
}) => {
  // The test needs at least one pending transfer. It is picked before the check, because
  // afterwards it is looked up in the list of done ones.
  const [transfer] = (await transfers(backEnd, 'pending')) as [Payment];
  const found = async () => (await transfers(backEnd, 'done')).find(({ id }) => id === transfer.id);
  // A locator is resolved anew at each use, so this one finds the card in the pending list and
  // later under the tab with results.
  const card = button(page, `Xác nhận khoản ${transfer.order_code}`);
  await signIn(page, 'manager');
  await page.getByTestId('Tab/account').click();
  await page.getByText('Chuyển khoản chờ xác nhận').click();

  await card.click();
  await expect(button(page, 'Lưu kết quả')).toBeDisabled();
  await page.getByRole('radio', { name: /^Lệch số tiền/ }).click();
  await page.getByLabel('Số thực nhận').fill('500000');
  await button(page, 'Lưu kết quả').click();
  await expect(page.getByRole('dialog')).toContainText('Nhập lý do');
  await answer(page, 'OK').click();
  await page.getByLabel('Lý do', { exact: true }).fill('Khách chuyển thiếu');
  // The result gets stored but the app doesn't hear of it, and must still find out that the save
  // worked.
  await backEnd.fault({ path: `${payments}/verifyTransfer`, kind: 'lost' });
  await button(page, 'Lưu kết quả').click();
  await expect(page.getByRole('dialog')).toContainText('Đã lưu kết quả xác nhận');
  await answer(page, 'OK').click();
  // Status 2 stands for a differing amount, and the typed text 500000 is stored as a number.
  expect(await found()).toMatchObject({ verification_status: 2, verified_amount: 500_000 });
  await expect(card).toBeHidden();

  await page.getByRole('tab', { name: /^Đã có kết quả/ }).click();
  await card.click();
  await page.getByRole('radio', { name: /^Đã nhận đủ/ }).click();
  await page.getByLabel('Lý do sửa').fill('Khách chuyển bù');
  // Another manager's result must be shown before it can be replaced.
  const other = { payment_id: transfer.id, status: 3, note: 'Không có giao dịch' };
  await backEnd.request('manager', 'POST', `${payments}/verifyTransfer`, other);
  await button(page, 'Lưu kết quả').click();
  await expect(page.getByRole('dialog')).toContainText('vừa ghi “Không thấy tiền”: Không có giao dịch');
  // The first press showed the colleague's result and left it in place; the next one, after the
  // dialog, may replace it.
  expect(await found()).toMatchObject({ verification_status: 3 });
  await answer(page, 'OK').click();
  await button(page, 'Lưu kết quả').click();
  await expect(page.getByRole('dialog')).toContainText('Đã lưu kết quả xác nhận');
  // Money received in full is status 1 without an amount, so the earlier 500,000 must be gone.
  expect(await found()).toMatchObject({ verification_status: 1, verified_amount: null });
});

test('dishes whose move got no answer are moved once', async ({ page, backEnd }) => {
  const SPINACH = 28;
  await signIn(page, 'manager');
  await openScreen(page, '/(screens)/order-detail/102');
  await button(page, 'Chuyển món sang bàn khác').click();
  await button(page, 'Thêm Rau muống xào tỏi').click();
  await button(page, 'Chọn bàn nhận').click();
  await expect(button(page, 'Bàn 04')).toBeDisabled();
  await button(page, 'Quay lại').last().click();
  // Guests sit down at table 04.
  await backEnd.request('waiter', 'POST', `${orders}/createOrder`, {
    ...{ type: 3, restaurant_id: 1, table: [4], slot: 2, is_gift: 0, customer_id: null, note: null },
    product: [{ id: 19, quantity: 1, note: '', has_extra: null }],
  });
  await button(page, 'Chọn bàn nhận').click();
  await expect(button(page, 'Bàn 04')).toBeEnabled();
  await button(page, 'Bàn 01').click();
  await button(page, 'Chọn bàn 01').click();
  await page.getByRole('radio', { name: 'Khách đổi bàn' }).click();

  // The move succeeds, but its answer gets lost, and the order can't be fetched to look it up.
  await backEnd.fault({ path: `${orders}/transferOrderDetail`, kind: 'lost' });
  const cutLine = () => backEnd.fault({ path: `${orders}/getOrderList`, kind: 'failed' });
  // Arms the second fault while the move's request is held back. Armed earlier, it could be used
  // up by another fetch of the order. The retry passes untouched, as the route works once.
  await page.route('**/transferOrderDetail', async (route) => (await cutLine(), route.continue()), { times: 1 });
  await button(page, /^Xác nhận chuyển/).click();
  await expect(page.getByRole('dialog')).toContainText('chưa rõ món đã được chuyển hay chưa');
  await answer(page, 'OK').click();
  expect(await quantityOf(backEnd, 101, SPINACH)).toEqual([1]);

  await button(page, /^Xác nhận chuyển/).click();
  await expect(page.getByRole('dialog')).toContainText('Đã chuyển 1 món sang bàn 01.');
  await answer(page, 'Xong').click();
  await expect(page).toHaveURL(/order-detail\/102/);
  // Table 102 had 3 and gave away 1. If the retry moved the dish again, 102 would be left with 1
  // instead of 2.
  expect(await quantityOf(backEnd, 101, SPINACH)).toEqual([1]);
  expect(await quantityOf(backEnd, 102, SPINACH)).toEqual([2]);
});

test('the second of two hurried taps that choose a table doesn’t yet move the dishes', async ({ page, backEnd }) => {
  await signIn(page, 'manager');
  await openScreen(page, '/(screens)/transfer-order-detail?orderId=102');
  await button(page, 'Thêm Rau muống xào tỏi').click();
  await button(page, 'Chọn bàn nhận').click();
  await button(page, 'Bàn 01').click();
  await button(page, 'Chọn bàn 01').click();
  await page.getByRole('radio', { name: 'Khách đổi bàn' }).click();
  await button(page, 'Quay lại').last().click();
  // The position is measured once and tapped blindly. A click would wait for its button, whereas
  // the second tap has to land on whatever has appeared at that point.
  const { x, y, width, height } = (await button(page, 'Chọn bàn 01').boundingBox())!;
  const tap = () => page.touchscreen.tap(x + width / 2, y + height / 2);
  await page.waitForTimeout(400);
  await tap();
  await tap();
  await page.waitForTimeout(400);
  expect(await quantityOf(backEnd, 101, 28)).toEqual([]);
  // At the same point but after a pause, a tap does confirm the move, which shows that the hurried
  // one really hit the confirming button's place.
  await tap();
  await expect(page.getByRole('dialog')).toContainText('Đã chuyển 1 món sang bàn 01.');
});
