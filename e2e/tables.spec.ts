/*
 * Checks that the manager's table map follows changes made elsewhere and that a new order goes to
 * the restaurant on display. The first test seats guests through the waiter's account, unseen by
 * the page, and takes the map through its failed, outdated and refreshed states. The second holds
 * back the new restaurant's tables to act in the gap before they arrive.
 */
import { expect, holdRequests, leaveAndComeBack, signIn, test } from './fixtures';

const path = '/fnb/v1/staff/table';

test('the table map shows changes made on other phones, and says so if it can’t be fetched', async ({
  page,
  backEnd,
}) => {
  await page.setViewportSize({ width: 320, height: 568 });
  await signIn(page, 'manager');
  await page.getByTestId('Tab/orders').click();
  await backEnd.fault({ path: `${path}/getTableAreaList`, kind: 'failed' });
  await page.getByRole('button', { name: 'Chuyển sang Bàn' }).click();
  await expect(page.getByText('Chưa tải được sơ đồ bàn')).toBeVisible();
  await page.getByRole('button', { name: 'Thử lại' }).click();
  const table = page.getByRole('button', { name: /^04 / });
  await expect(table).toContainText('Bàn trống');

  // Seats five guests at table 4 without the page taking part. The returned order id is used at
  // the end to show that a tap on the table opens this very order.
  const { data: id } = await backEnd.request<{ data: number }>('waiter', 'POST', '/fnb/v1/staff/order/createOrder', {
    type: 3,
    restaurant_id: 1,
    table: [4],
    slot: 5,
    product: [],
    is_gift: 0,
    customer_id: null,
    note: null,
  });
  await backEnd.fault({ path, kind: 'failed', times: 3 });
  await page.getByRole('button', { name: 'Làm mới sơ đồ bàn' }).click();
  await expect(page.getByText('Chưa làm mới được sơ đồ bàn')).toBeVisible();
  expect((await page.getByTestId('ToastHost#danger').boundingBox())!.width).toBeGreaterThan(160);
  // The notice stays after the toast has gone.
  const old = page.getByText('Danh sách bàn có thể đã cũ.').first();
  await expect(old).toBeVisible();
  // No button is pressed here: coming back to the app must be enough to refetch the map and remove
  // the notice.
  await leaveAndComeBack(page);
  await expect(table).toContainText('5 khách');
  await expect(old).toBeHidden();
  await table.click();
  await expect(page).toHaveURL(new RegExp(`/order-detail/${id}$`));
});

test('a new order at a free table belongs to the restaurant that is shown', async ({ page, backEnd }) => {
  await signIn(page, 'manager');
  await page.getByTestId('Tab/orders').click();
  await page.getByRole('button', { name: 'Chuyển sang Bàn' }).click();
  await expect(page.getByText('Tầng trệt')).toBeVisible();
  // Has to be set up before the restaurant is changed, or the new tables might arrive before the
  // old one is pressed.
  const answer = await holdRequests(page, `**${path}/getTableAreaList*`);
  await page.getByRole('button', { name: /Đổi nhà hàng/ }).click();
  await page.getByRole('menuitem', { name: 'Velm Thảo Điền' }).click();
  // Until the new restaurant's tables are fetched, the old ones are shown, but can't be pressed.
  await page.getByRole('button', { name: /^04 / }).click({ force: true });
  // The press before this skips Playwright's own checks, so it is the app that has to ignore it.
  // Only now may the new tables, V2 among them, arrive.
  answer();
  await page.getByRole('button', { name: /^V2 / }).click();
  await page.getByRole('button', { name: 'Quay lại' }).last().click();
  await page.getByText('Thông tin chung').click();
  await expect(page.getByText('Bàn V2')).toBeVisible();
  await expect(page.getByText('Velm Thảo Điền').last()).toBeVisible();
});
