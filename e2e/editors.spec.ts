/*
 * Edits orders through the sheets for type, note, dishes and number of guests. The first test
 * builds a new order and checks what the screen shows after each edit; the second changes an
 * existing order, saves it and reads it back from the back end. Between edits the tests wait until
 * a sheet has gone, since the next button may lie under it.
 */
import type { Page } from '@playwright/test';
import { expect, openScreen, signIn, startOrder, test } from './fixtures';

/**
 * Exact, because “Lưu” would otherwise also match “Lưu thay đổi”.
 */
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const path = '/fnb/v1/staff/order';

test('a new order shows its bill, and its type and note can be changed', async ({ page }) => {
  await signIn(page, 'manager');
  await page.getByTestId('Tab/account').click();
  await page.getByRole('button', { name: 'Dữ liệu món ăn' }).click();
  await button(page, 'Cập nhật').click();
  // Starting an order needs the menu, so the download has to end first; it gets more time than
  // other steps.
  await expect(page.getByText('Cập nhật dữ liệu hoàn tất')).toBeVisible({ timeout: 30_000 });
  await page.getByTestId('Tab/orders').click();
  await startOrder(page);
  await page.getByRole('menuitem', { name: 'Mang về' }).click();
  await page.getByText('Chọn', { exact: true }).first().click();
  // Typed without accents, which must still find “Combo hẹn hò”.
  await page.getByPlaceholder('Nhập tên để tìm món...').fill('combo hen ho');
  await page.getByRole('button', { name: /^Chọn Combo hẹn hò/ }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Tiếp tục thêm' }).click();
  await button(page, 'Quay lại').last().click();

  await page.getByText('Chi tiết ›').click();
  await expect(page.getByText('• Trà đào cam sả x2').last()).toBeVisible();
  await expect(page.getByText('1 Phần × 279.000 đ')).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(page.getByText('Tổng cộng')).toBeHidden();

  await page.getByText('Thông tin chung').click();
  // A locator looks the text up anew at each use, so this one serves for the sheet both open and
  // closed.
  const sheet = page.getByText('Chọn loại đơn');
  await button(page, 'Thay đổi dịch vụ').click();
  await expect(sheet).toBeVisible();
  // Closing the sheet without a choice must leave the order's type as it was.
  await page.keyboard.press('Escape');
  await expect(sheet).toBeHidden();
  await expect(page.getByText('Mang về')).toBeVisible();
  await button(page, 'Thay đổi ghi chú').click();
  await page.getByRole('checkbox', { name: 'Đóng gói riêng' }).click();
  await page.getByRole('checkbox', { name: 'Ít cay' }).click();
  await button(page, 'Lưu').click();
  await expect(page.getByText('Gợi ý nhanh:')).toBeHidden();
  await expect(page.getByText('Đóng gói riêng, Ít cay', { exact: true })).toBeVisible();

  await button(page, 'Thay đổi dịch vụ').click();
  // The second click lands when the sheet may already be closing. It must not reach what lies
  // behind and leave the screen, hence the check of the address at the end.
  await page.getByRole('menuitem', { name: 'Đặt bàn' }).dblclick();
  await expect(sheet).toBeHidden();
  await expect(page.getByText('Thời gian đặt', { exact: true })).toBeVisible();
  await expect(page).toHaveURL(/create-order/);
});

test('the number of guests and the notes of an order and its dish are saved with the order', async ({
  page,
  backEnd,
}) => {
  await signIn(page, 'manager');
  await openScreen(page, '/(screens)/order-detail/101');
  await page.getByText('Trà đào cam sả hạt chia').click();
  await button(page, 'Ghi chú món').click();
  await page.getByLabel('Ghi chú', { exact: true }).fill('Không đá xay');
  await button(page, 'Lưu').click();
  await expect(page.getByText('Ghi chú: Không đá xay')).toBeVisible();
  await expect(page.getByText('Gợi ý nhanh:')).toBeHidden();

  await page.getByText('Thông tin chung').click();
  await button(page, 'Thay đổi số lượng khách').click();
  // Saving is possible only after the number has changed. One press of “Tăng” must then give the 5
  // guests expected below.
  await expect(button(page, 'Lưu')).toBeDisabled();
  await button(page, 'Tăng').last().click();
  await button(page, 'Lưu').click();
  await button(page, 'Thay đổi ghi chú').click();
  await page.getByLabel('Ghi chú', { exact: true }).fill('Ghế cao cho bé');
  await button(page, 'Lưu').click();
  await expect(page.getByText('Gợi ý nhanh:')).toBeHidden();

  await button(page, 'Lưu thay đổi').click();
  await page.getByRole('dialog').getByRole('button', { name: 'Lưu', exact: true }).click();
  // The button goes away once the changes are saved; reading the order earlier could return the
  // old one.
  await expect(button(page, 'Lưu thay đổi')).toBeHidden();
  const { data } = await backEnd.request<{ data: object }>('manager', 'GET', `${path}/getOrderList?id=101`);
  expect(data).toMatchObject({
    slot: 5,
    note: 'Ghế cao cho bé',
    order_details: expect.arrayContaining([expect.objectContaining({ product_id: 32, note: 'Không đá xay' })]),
  });
});
