/*
 * Checks in the browser where the QR scanner leads: to a table's running order, to the choice of
 * dishes for a new one, or to the screens for handovers and check-ins. showCode sets the text to
 * be scanned, and the tests judge the outcome chiefly by the URL. Requests through backEnd change
 * or read the server's data beside the page, so a test can end an order or compare what was
 * stored. The scanner checks a table with the server before it opens anything, which is why failed
 * and delayed answers matter here.
 */
import { expect, holdRequests, openScreen, signIn, test } from './fixtures';

/** The text of the QR code on a table. */
const tableCode = (id: number, name: string, restaurant = 1) =>
  `${Buffer.from(`${id}%${restaurant}%${name}%170000000`).toString('base64')}ab1z`;

test('scanning a table opens its order, or a new one once the guests have left', async ({
  page,
  backEnd,
  showCode,
}) => {
  showCode(tableCode(1, '01'));
  await signIn(page, 'waiter');
  await page.getByRole('button', { name: 'Quét QR', exact: true }).click();
  await expect(page).toHaveURL(/\/order-detail\/101$/);

  // The guests leave.
  await backEnd.request('manager', 'POST', '/fnb/v1/staff/order/updateOrderStatus', {
    order_id: 101,
    status_id: 6,
    type: 2,
  });
  // The code for table 01 is still showing, so returning to the scanner reads it again. Status 6
  // has ended order 101, and the same code must now lead to a new order.
  await page.goBack();
  // A new order opens with the choice of its dishes.
  await expect(page).toHaveURL(/\/product-picker\?/);
});

test('guests at a scanned table get one order, and the next scan of either table finds it', async ({
  page,
  backEnd,
  showCode,
}) => {
  type Order = { id: number; restaurant: { id: number }; tables: { name: string }[]; qr_code_data: string };
  await signIn(page, 'waiter');
  await page.getByTestId('Tab/account').click();
  await page.getByRole('button', { name: 'Dữ liệu món ăn' }).click();
  await page.getByRole('button', { name: 'Cập nhật', exact: true }).click();
  // The menu download gets up to 30 seconds. The dishes chosen below depend on it.
  await expect(page.getByText('Cập nhật dữ liệu hoàn tất')).toBeVisible({ timeout: 30_000 });

  showCode(tableCode(4, '04'));
  await openScreen(page, '/qr-scanner');
  await page.getByText('Chọn', { exact: true }).first().click();
  await page.getByRole('button', { name: 'Quay lại' }).click();

  // The guests need a second table.
  await page.getByText('Thông tin chung').click();
  await page.getByRole('button', { name: 'Thay đổi bàn/phòng' }).click();
  await expect(page.getByText('Chọn bàn/phòng 1/2')).toBeVisible();
  await page.getByText('01', { exact: true }).click(); // it has an order already, so it can't be chosen
  await page.getByText('06', { exact: true }).click();
  await expect(page.getByText('Chọn bàn/phòng 2/2')).toBeVisible();
  // The double click checks that a second quick tap on save does no harm: the form must still be
  // there with both tables.
  await page.getByText('Lưu', { exact: true }).dblclick();
  await expect(page.getByText('Bàn 04, 06')).toBeVisible();
  await page.getByLabel('Số lượng khách').fill('9');
  await page.getByRole('button', { name: 'Tạo đơn hàng' }).click();
  await expect(page).toHaveURL(/\/order-detail\/\d+$/);

  const id = page.url().split('/').at(-1);
  const { data } = await backEnd.request<{ data: Order }>('waiter', 'GET', `/fnb/v1/staff/order/getOrderList?id=${id}`);
  // toMatchObject ignores fields that aren't listed, but the tables array must match in length and
  // order. Table 01, tapped above, would therefore fail the test. The stored code stays that of
  // table 04, which was scanned first.
  expect(data).toMatchObject({
    restaurant: { id: 1 },
    tables: [{ name: '04' }, { name: '06' }],
    qr_code_data: tableCode(4, '04'),
  });
  showCode(tableCode(6, '06'));
  await openScreen(page, '/qr-scanner');
  await expect(page).toHaveURL(new RegExp(`/order-detail/${id}$`));
});

test('a table code that the check-in has read needs no second scan', async ({ page }) => {
  await signIn(page, 'waiter');
  // The code travels as a JSON string in hex, quotes included, so the value starts with 22. Hex
  // digits need no escaping in a query, unlike the +, / and = of base64.
  const qr = Buffer.from(JSON.stringify(tableCode(4, '04'))).toString('hex');
  await openScreen(page, `/qr-scanner?qr=${qr}`);
  await expect(page).toHaveURL(/\/product-picker\?/);
  // The dishes appear although this phone has never downloaded the menu.
  await expect(page.getByRole('button', { name: /^Chọn / }).first()).toBeVisible();
});

test('a table that can’t be checked shows an error, and an answer after leaving the scanner opens nothing', async ({
  page,
  backEnd,
  showCode,
}) => {
  const path = '/fnb/v1/staff/table/getTableDetail';
  showCode(tableCode(1, '01'));
  await backEnd.fault({ path, kind: 'failed' });
  await signIn(page, 'waiter');
  await openScreen(page, '/qr-scanner');
  const alert = page.getByRole('dialog', { name: 'Lỗi quét QR' });
  await expect(alert).toBeVisible();
  // The hold must be in place before OK is tapped, because that tap starts the next check of the
  // table.
  const answer = await holdRequests(page, `**${path}*`);
  const late = page.waitForResponse((response) => response.url().includes(path) && response.ok());
  await alert.getByRole('button', { name: 'OK' }).click();
  await expect(page.getByText('Đang kiểm tra thông tin bàn...')).toBeVisible();
  await page.getByRole('button', { name: 'Quay lại' }).click();
  answer();
  await late;
  // requestAnimationFrame gets the promise's resolve function as its callback, so this waits one
  // frame. Without it the URL could be compared before the page has reacted to the late answer.
  await page.evaluate(() => new Promise(requestAnimationFrame));
  await expect(page).toHaveURL(/\/hrm-home$/);
});

test('the codes of handovers and check-ins open their own screens', async ({ page, showCode }) => {
  showCode('HANDOVER%PH-0012%1700000000000');
  await signIn(page, 'cashier');
  await openScreen(page, '/qr-scanner');
  await expect(page).toHaveURL(/\/confirm-handover\?session_code=PH-0012$/);
  // This address contains a percent sign too, the separator in table and handover codes, and must
  // still be taken for a check-in.
  showCode('https://velm.vn/cham-cong?ma=100%25');
  await page.goBack();
  await expect(page).toHaveURL(/\/hrm\/shifts\/checkin\?qr=/);
});
