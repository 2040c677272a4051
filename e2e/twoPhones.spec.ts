/*
 * Lets two devices change the same order and checks what the back end holds afterwards. The second
 * device is either a waiter's direct request or another page from newPhone. In each test the late
 * device has loaded the order before the other one saves, since otherwise it would start from
 * fresh data and there would be no conflict. The held helper then reads the order past both
 * screens.
 */
import type { Page } from '@playwright/test';
import { type BackEnd, expect, openScreen, signIn, test } from './fixtures';

// One order is open on two phones: neither may overwrite the other's changes without showing them first.

type Order = {
  note: string | null;
  slot: number;
  tables: { name: string }[];
  order_details: { name: string; quantity: number; returned_quantity: number }[];
  order_payment: { invoice: number; invoice_info: object | null; bill_splitting_note: string | null };
};

const path = '/fnb/v1/staff/order';
const [SERVED, BILLED] = [101, 104];
const tea = 'Trà đào cam sả hạt chia';
const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: typeof name === 'string' });
const answer = (page: Page, name: string) => page.getByRole('dialog').getByRole('button', { name, exact: true });
const held = async (backEnd: BackEnd, id: number) =>
  (await backEnd.request<{ data: Order }>('manager', 'GET', `${path}/getOrderList?id=${id}`)).data;

test('a save keeps a colleague’s changes of table and guests, and if both wrote a note, asks which one to keep', async ({
  page,
  backEnd,
}) => {
  // Plays the colleague's phone: the requests go straight to the back end, so the open page isn't
  // told by any step here.
  const change = (request: string, body: object) =>
    backEnd.request('waiter', 'POST', `${path}/${request}`, { order_id: SERVED, ...body });
  await signIn(page, 'manager');
  await openScreen(page, `/(screens)/order-detail/${SERVED}`);
  await page.getByText(tea).click();
  await button(page, 'Tăng').click();
  await button(page, 'Thông tin chung').click();
  await button(page, /^Thay đổi ghi chú/).click();
  await page.getByRole('textbox').last().fill('Thêm khăn');
  // Sent after the page has loaded the order and its own note is typed, but before it saves. Table
  // and guests were changed on one side and can be merged silently; the note was changed on both,
  // so somebody must choose.
  await change('updateTable', { table: [4] });
  await change('updateOrder', { order_detail: [], slot: 6, update_at: null });
  await change('updateOrderInfo', { note: 'Dị ứng đậu phộng' });
  await button(page, 'Lưu').last().click();

  await button(page, 'Lưu thay đổi').click();
  await answer(page, 'Lưu').click();
  await expect(page.getByRole('dialog')).toContainText('Dị ứng đậu phộng');
  // Keeps the waiter's note and drops "Thêm khăn".
  await answer(page, 'Giữ trên đơn').click();
  await expect(button(page, 'Lưu thay đổi')).toBeHidden();
  const { order_details, ...order } = await held(backEnd, SERVED);
  expect(order).toMatchObject({ tables: [{ name: '04' }], slot: 6, note: 'Dị ứng đậu phộng' });
  // The page's own change, one more tea, must survive next to the waiter's changes.
  expect(order_details).toContainEqual(expect.objectContaining({ name: tea, quantity: 3 }));
});

test('splitting a bill keeps the returned bottles and the invoice that another phone has just entered', async ({
  page,
  newPhone,
  backEnd,
}) => {
  const returned = async () =>
    (await held(backEnd, BILLED)).order_details.map((line) => Number(line.returned_quantity));
  const late = await newPhone();
  // Both phones open the form before either saves, so the second one still shows the old returns
  // and invoice.
  for (const phone of [page, late]) {
    await signIn(phone, 'manager');
    await openScreen(phone, `/(screens)/order-detail/${BILLED}`);
    await button(phone, 'Cập nhật trả hàng').click();
  }
  await button(page, 'Tăng').first().click();
  await page.getByRole('checkbox', { name: 'Xuất hóa đơn đỏ' }).click();
  await button(page, 'Cập nhật trả hàng').last().click();
  await expect(page.getByText('Cập nhật trả hàng thành công')).toBeVisible();
  const before = await returned();
  // Proves that the first phone's return was stored, so that the comparison at the end means
  // something.
  expect(before).toContain(4);
  const { invoice, invoice_info } = (await held(backEnd, BILLED)).order_payment;
  expect(invoice).toBe(1);

  await late.getByRole('checkbox', { name: 'Tách hóa đơn' }).click();
  await late.getByLabel('Thông tin tách hóa đơn').fill('2 hoá đơn');
  await button(late, 'Cập nhật trả hàng').last().click();
  await expect(late.getByRole('dialog')).toContainText('Máy khác vừa đổi trả hàng, hóa đơn đỏ');
  // The refused save must not have stored part of the form, such as the note on splitting.
  expect((await held(backEnd, BILLED)).order_payment.bill_splitting_note).toBeFalsy();
  await answer(late, 'Quay lại').click();
  // After the warning, the same button saves. The late phone's note is added, while the invoice
  // and the returned bottles stay as the first phone left them.
  await button(late, 'Cập nhật trả hàng').last().click();
  await expect(late.getByText('Cập nhật trả hàng thành công')).toBeVisible();
  expect((await held(backEnd, BILLED)).order_payment).toMatchObject({
    ...{ invoice, invoice_info },
    bill_splitting_note: '2 hoá đơn',
  });
  expect(await returned()).toEqual(before);
});

test('if two waiters move the same dishes, these are moved only once', async ({ page, newPhone, backEnd }) => {
  const [FROM, TO, spinach] = [102, 101, 'Rau muống xào tỏi'];
  // Gives undefined if the order has no such dish, so a move that never arrived fails the
  // comparison below.
  const quantity = async (order: number) =>
    (await held(backEnd, order)).order_details.find(({ name }) => name === spinach)?.quantity;
  const late = await newPhone();
  // Both phones get as far as the last confirmation while order 102 still has 3 portions, and each
  // wants to move one.
  for (const phone of [page, late]) {
    await signIn(phone, 'manager');
    await openScreen(phone, `/(screens)/order-detail/${FROM}`);
    await button(phone, 'Chuyển món sang bàn khác').click();
    await button(phone, `Thêm ${spinach}`).click();
    await button(phone, 'Chọn bàn nhận').click();
    await button(phone, 'Bàn 01').click();
    await button(phone, 'Chọn bàn 01').click();
    await phone.getByRole('radio', { name: 'Khách đổi bàn' }).click();
  }
  await button(page, /^Xác nhận chuyển/).click();
  await expect(page.getByRole('dialog')).toContainText('Đã chuyển 1 món');
  await button(late, /^Xác nhận chuyển/).click();
  // The late phone is told that 2 are left instead of taking another one.
  await expect(late.getByRole('dialog')).toContainText(`${spinach}: còn 2`);
  // 3 portions became 2 and 1. A second move would have made them 1 and 2.
  expect([await quantity(FROM), await quantity(TO)]).toEqual([2, 1]);
});
