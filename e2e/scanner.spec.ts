import { expect, openScreen, signIn, test } from './fixtures';

/** As printed on a table of the back end's restaurant. */
const tableCode = (id: number, name: string, restaurant = 1) =>
  `${Buffer.from(`${id}%${restaurant}%${name}%170000000`).toString('base64')}ab1z`;

test('a served table opens its order, a free one a new order, and each scan asks anew', async ({
  page,
  backEnd,
  showCode,
}) => {
  showCode(tableCode(1, '01'));
  await signIn(page, 'waiter');
  await page.getByRole('button', { name: 'Quét QR' }).click();
  await expect(page).toHaveURL(/\/order-detail\/101$/);

  // Meanwhile the guests have left.
  await backEnd.request('manager', 'POST', '/fnb/v1/staff/order/updateOrderStatus', {
    order_id: 101,
    status_id: 6,
    type: 2,
  });
  await page.goBack();
  await expect(page).toHaveURL(/\/create-order\?/);
});

test('a failed check is told, and an answer that comes after leaving opens nothing', async ({
  page,
  backEnd,
  showCode,
}) => {
  const path = '/fnb/v1/staff/table/getTableDetail';
  showCode(tableCode(1, '01'));
  await backEnd.fault({ path, kind: 'failed' });
  await backEnd.fault({ path, kind: 'slow', milliseconds: 1500 });
  await signIn(page, 'waiter');
  await openScreen(page, '/qr-scanner');
  const alert = page.getByRole('dialog', { name: 'Lỗi quét QR' });
  await expect(alert).toBeVisible();
  const late = page.waitForResponse((response) => response.url().includes(path) && response.ok());
  await alert.getByRole('button', { name: 'OK' }).click();
  await expect(page.getByText('Đang kiểm tra thông tin bàn...')).toBeVisible();
  await page.getByRole('button', { name: 'Quay lại' }).click();
  await late;
  await page.evaluate(() => new Promise(requestAnimationFrame));
  await expect(page).toHaveURL(/\/hrm-home$/);
});

test('every other code goes to whom it belongs', async ({ page, showCode }) => {
  showCode('HANDOVER%PH-0012%1700000000000');
  await signIn(page, 'cashier');
  await openScreen(page, '/qr-scanner');
  await expect(page).toHaveURL(/\/confirm-handover\?session_code=PH-0012$/);
  showCode('https://velm.vn/cham-cong?ma=100%25');
  await page.goBack();
  await expect(page).toHaveURL(/\/hrm\/shifts\/checkin\?qr=/);
});
