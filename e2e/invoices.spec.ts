/*
 * Checks the sheet on which a manager asks for an order's bill, with returned goods, a VAT invoice
 * and the customer it is made out to. Most tests create a served order directly at the service and
 * open it on the page, so they don't depend on each other's orders. Actions of a colleague also go
 * directly to the service, while the page is left to notice them. The stored order or profile list
 * is read back at the end wherever a double press or a lost answer could have saved something
 * twice or wrongly.
 */
import type { Page } from '@playwright/test';
import { type BackEnd, expect, openScreen, signIn, test } from './fixtures';

const BEER = 35;
const customerPath = '/fnb/v1/staff/customer';
const path = '/fnb/v1/staff/order';
/**
 * Playwright otherwise matches part of a name: "Tạo khách hàng" would also find "Tạo khách hàng
 * 0909123456 +".
 */
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

/**
 * `total_price` is text with two decimals, such as "100000.00", so it is compared as a string.
 * `customer` is null for guests without a name.
 */
type Order = {
  status_id: number;
  total_price: string;
  customer: { id: number; full_name: string } | null;
  order_details: { id: number; returned_quantity: number }[];
  order_payment: { invoice: number; invoice_info: object | null } | null;
};
const held = async (backEnd: BackEnd, id: number) =>
  (await backEnd.request<{ data: Order }>('manager', 'GET', `${path}/getOrderList?id=${id}`)).data;

/** Seats guests without a name at table 04 and serves them six beers. Resolves to the order's id. */
async function seatGuests(backEnd: BackEnd): Promise<number> {
  const post = <T>(to: string, body: object) => backEnd.request<{ data: T }>('manager', 'POST', `${path}/${to}`, body);
  const product = [{ id: BEER, quantity: 6, note: '', has_extra: null }];
  const order = { type: 3, restaurant_id: 1, customer_id: null, is_gift: 0, note: '', product, table: [4], slot: 4 };
  const { data: order_id } = await post<number>('createOrder', order);
  // Creating the order returns only its id, and the status change needs the id of the order line.
  // The order is therefore processed and read back before its beers are marked as served.
  await post('requestProcess', { order_id });
  const [beer] = (await held(backEnd, order_id)).order_details;
  await post('changeOrderDetailStatus', { order_detail_id: beer!.id, status: 5 });
  return order_id;
}

test('a bill keeps its returned bottles and VAT invoice while an account is created for the guest', async ({
  page,
  backEnd,
}) => {
  const order = await seatGuests(backEnd);
  await signIn(page, 'manager');
  await openScreen(page, `/(screens)/order-detail/${order}`);
  await button(page, 'Yêu cầu tính tiền').click();
  await page.getByRole('checkbox', { name: 'Trả hàng' }).click();
  // Two presses return two of the six bottles, which leaves 4 × 25,000, or "100000.00", as the
  // total checked at the end.
  await button(page, 'Tăng').click();
  await button(page, 'Tăng').click();
  await page.getByRole('checkbox', { name: 'Xuất hóa đơn đỏ' }).click();
  await button(page, 'Chọn khách hàng').click();
  await page.getByPlaceholder('Nhập số điện thoại...').fill('0909123456');
  await button(page, 'Tạo khách hàng 0909123456 +').click();

  await page.getByLabel('Tên', { exact: true }).fill('Ngọc Ánh');
  await page.getByLabel('Họ', { exact: true }).fill('Trần Thị');
  await button(page, '+ Thêm thông tin xuất hoá đơn (không bắt buộc)').click();
  // The buyer's name is filled in from the form above, family name first, although the given name
  // was typed first.
  await expect(page.getByLabel('Người mua hàng')).toHaveValue('Trần Thị Ngọc Ánh');
  // Typed with spaces as people write it; the stored invoice must have "0301234567".
  await page.getByLabel('Mã số thuế').fill('0301 234 567');
  await page.getByLabel('Tên đơn vị (công ty / hộ kinh doanh)').fill('CÔNG TY TNHH ÁNH NGỌC');
  await page.getByLabel('Địa chỉ').fill('12 Tôn Đản, quận 4');
  // The lost answer and the double click come together: the app has to finish with the account it
  // can't be sure of and return to the order.
  await backEnd.fault({ path: `${customerPath}/createCustomer`, kind: 'lost' });
  await button(page, 'Tạo khách hàng').dblclick();

  await expect(page).toHaveURL(new RegExp(`order-detail/${order}$`));
  // Polled because the order may get its customer a moment after the page has changed.
  await expect.poll(async () => (await held(backEnd, order)).customer?.full_name).toBe('Trần Thị Ngọc Ánh');
  // The bill still has what was entered before.
  await button(page, 'Yêu cầu tính tiền').click();
  await expect(page.getByRole('radio', { name: 'CÔNG TY TNHH ÁNH NGỌC' })).toBeChecked();
  await button(page, 'Yêu cầu trả hàng và tính tiền').click();
  await expect(page.getByText('Yêu cầu tính tiền thành công')).toBeVisible();

  const { customer, order_payment, order_details } = await held(backEnd, order);
  expect(order_details[0]!.returned_quantity).toBe(2);
  // The customer's id is only known once the account exists, so it is taken from the order itself.
  // No email was entered, hence null.
  expect(order_payment).toMatchObject({
    invoice: 1,
    invoice_info: { customer_id: customer!.id, tax_code: '0301234567', buyer_name: 'Trần Thị Ngọc Ánh', email: null },
  });
  // The returned bottles come off the total only when the counter starts on the bill, some seconds later.
  await expect
    .poll(async () => (await held(backEnd, order)).total_price, { timeout: 10_000 })
    .toBe((4 * 25_000).toFixed(2));
});

test('extra taps on the bill’s sheet neither ask for a VAT invoice nor send the bill twice', async ({ page }) => {
  await signIn(page, 'manager');
  await openScreen(page, '/(screens)/order-detail/104');
  await button(page, 'Cập nhật trả hàng').click();
  const less = button(page, 'Giảm').last();
  await expect(less).toBeVisible();
  // The sheet has to stand still before its button is measured, since the taps below go to fixed
  // coordinates.
  await page.waitForTimeout(600);
  const { x, y, width, height } = (await less.boundingBox())!;
  // Raw taps land on whatever is at that point, whereas a click would wait for the button. As the
  // quantity drops and the sheet changes, the extra taps must not tick the VAT box.
  for (let taps = 0; taps < 4; taps++) await page.touchscreen.tap(x + width / 2, y + height / 2);
  await expect(page.getByRole('checkbox', { name: 'Trả hàng' })).not.toBeChecked();
  await expect(page.getByRole('checkbox', { name: 'Xuất hóa đơn đỏ' })).not.toBeChecked();

  let sent = 0;
  // Adds 1 for a matching address and 0 otherwise. It is registered before the first tap so that
  // no request escapes the count.
  page.on('request', (request) => (sent += Number(/updateReturnedProduct$/.test(request.url()))));
  // The page behind the sheet has a button with the same name, the one pressed at the start; the
  // last match is the sheet's.
  const send = (await button(page, 'Cập nhật trả hàng').last().boundingBox())!;
  await page.waitForTimeout(400);
  await page.touchscreen.tap(send.x + 20, send.y + 20);
  await expect(page.getByText('Cập nhật trả hàng thành công')).toBeVisible();
  // The sheet is still closing.
  await page.touchscreen.tap(send.x + 20, send.y + 20);
  // The count is read only after the sheet has gone, which gives a second request time to show up.
  await expect(less).toBeHidden();
  expect(sent).toBe(1);
});

test('invoice profiles that can’t be fetched can be loaded again, and a new one is saved once and selected', async ({
  page,
  backEnd,
}) => {
  const order = await seatGuests(backEnd);
  await backEnd.request('manager', 'POST', `${path}/updateCustomerInfo`, { order_id: order, customer_id: 1 });
  await signIn(page, 'manager');
  await openScreen(page, `/(screens)/order-detail/${order}`);
  await button(page, 'Yêu cầu tính tiền').click();
  // Arranged before the box is ticked, because ticking it is what makes the sheet need the
  // profiles.
  await backEnd.fault({ path: `${customerPath}/getInvoiceProfileList`, kind: 'failed' });
  await page.getByRole('checkbox', { name: 'Xuất hóa đơn đỏ' }).click();
  await expect(page.getByText('Chưa tải được thông tin xuất hoá đơn của khách')).toBeVisible();
  await button(page, 'Thử lại').click();
  const own = 'CÔNG TY TNHH THƯƠNG MẠI VÀ DỊCH VỤ HOÀNG PHƯƠNG LINH';
  await expect(page.getByRole('radio', { name: own })).toBeChecked();

  // The second of two hurried taps must not hit one of the profiles that reappear.
  await button(page, `Sửa ${own}`).click();
  const cancel = button(page, 'Huỷ').last();
  // Taps by coordinates don't scroll by themselves, so the button must be in view before it is
  // measured.
  await cancel.scrollIntoViewIfNeeded();
  const { x, y } = (await cancel.boundingBox())!;
  await page.touchscreen.tap(x + 20, y + 20);
  await page.touchscreen.tap(x + 20, y + 20);
  await expect(page.getByRole('radio', { name: own })).toBeChecked();

  await button(page, '+ Thêm thông tin mới').click();
  await page.getByLabel('Mã số thuế').fill('0311111111');
  await page.getByLabel('Tên đơn vị (công ty / hộ kinh doanh)').fill('QUÁN LINH');
  // Sending the bill with a half-typed profile opens a dialog; going back must leave the typed
  // values in place for the save below.
  await button(page, 'Yêu cầu trả hàng và tính tiền').click();
  await page.getByRole('dialog').getByRole('button', { name: 'Quay lại' }).click();
  await button(page, 'Lưu').click();
  await page.getByText('Vui lòng nhập địa chỉ').waitFor();
  await page.getByLabel('Địa chỉ').fill('1 Lê Lợi');
  // The save above is refused for want of an address, so the fault is arranged only now, for the
  // one that gets sent.
  await backEnd.fault({ path: `${customerPath}/createInvoiceProfile`, kind: 'lost' });
  await button(page, 'Lưu').dblclick();
  await expect(page.getByRole('radio', { name: 'QUÁN LINH' })).toBeChecked();
  const { data } = await backEnd.request<{ data: object[] }>(
    'manager',
    'GET',
    `${customerPath}/getInvoiceProfileList?customer_id=1`,
  );
  // Customer 1 had two profiles and the new one makes three; a repeated save would make four.
  expect(data).toHaveLength(3);
});

test('an invoice that was typed for one customer isn’t used if a colleague gives the order to another one', async ({
  page,
  backEnd,
}) => {
  const order = await seatGuests(backEnd);
  const giveTo = (customer_id: number) =>
    backEnd.request('manager', 'POST', `${path}/updateCustomerInfo`, { order_id: order, customer_id });
  await giveTo(2);
  await signIn(page, 'manager');
  await openScreen(page, `/(screens)/order-detail/${order}`);
  await button(page, 'Yêu cầu tính tiền').click();
  await page.getByRole('checkbox', { name: 'Xuất hóa đơn đỏ' }).click();
  await page.getByLabel('Mã số thuế').fill('0311111111');
  await page.getByLabel('Tên đơn vị (công ty / hộ kinh doanh)').fill('QUÁN LINH');
  await page.getByLabel('Địa chỉ').fill('1 Lê Lợi');
  // The change comes after the invoice was typed for customer 2 and before the bill is sent, so
  // the sheet still shows the old customer's details.
  await giveTo(3);
  await button(page, 'Yêu cầu trả hàng và tính tiền').click();
  await expect(page.getByRole('dialog')).toContainText('Máy khác vừa đổi khách hàng của đơn này');
  await page.getByRole('dialog').getByRole('button', { name: 'Quay lại' }).click();
  await expect(page.getByRole('radio', { name: 'CÔNG TY CỔ PHẦN XÂY DỰNG LÊ MINH TUẤN' })).toBeChecked();
  await button(page, 'Yêu cầu trả hàng và tính tiền').click();
  await expect(page.getByText('Yêu cầu tính tiền thành công')).toBeVisible();
  // The bill carries customer 3's own tax code and not the 0311111111 typed earlier.
  expect((await held(backEnd, order)).order_payment).toMatchObject({
    invoice_info: { customer_id: 3, tax_code: '0309876543-001' },
  });
});
