/*
 * Drives the detail screen of one order as a manager and checks that its promotions stay right
 * when requests fail or answers get lost. Each fault is queued on the back end before the step
 * that meets it. The stored promotion ids are then read straight from the service, so a wrong
 * order cannot hide behind a right screen.
 */
import type { Page } from '@playwright/test';
import { type BackEnd, expect, openScreen, signIn, test } from './fixtures';

const order = 101;
const path = '/fnb/v1/staff/customer';
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const applied = async (backEnd: BackEnd) =>
  (
    await backEnd.request<{ data: { applied_promotions: { id: number }[] } }>(
      'manager',
      'GET',
      `/fnb/v1/staff/order/getOrderList?id=${order}`,
    )
  ).data.applied_promotions.map(({ id }) => id);

test('promotions are added from the list and by code, and removed again, although answers get lost', async ({
  page,
  backEnd,
}) => {
  const big = 'Giảm 50.000đ cho hoá đơn từ 500.000đ';
  const tea = 'Tặng ly trà đào cho bàn có trẻ em';
  // Queued before the sign-in, so that the failures are waiting when the list is first requested.
  // The tap on «Thử lại» works only once the failure has reached the screen.
  await backEnd.fault({ path: `${path}/enginePromotions`, kind: 'failed' });
  await backEnd.fault({ path: `${path}/enginePromotions`, kind: 'failed' });
  await signIn(page, 'manager');
  await openScreen(page, `/(screens)/order-detail/${order}`);
  await page.getByText('Thông tin chung').click();
  await button(page, 'Thêm ưu đãi').click();
  await button(page, 'Thử lại').click();

  await backEnd.fault({ path: `${path}/applyEnginePromotion`, kind: 'lost' });
  await button(page, `Dùng ${big}`).click();
  await expect(page.getByText(`Không dùng chung với «${big}» — gỡ ưu đãi đó để dùng`)).toBeVisible();
  await expect(button(page, `Dùng ${tea}`)).toBeDisabled();

  const code = page.getByPlaceholder('Nhập mã khuyến mãi');
  await code.fill(' sai ');
  await button(page, 'Áp mã').click();
  await expect(page.getByText('Mã khuyến mãi không hợp lệ.')).toBeVisible();
  // A refused code stays as typed, spaces included, so that it can be corrected; an accepted one
  // empties the field.
  await expect(code).toHaveValue(' sai ');
  await code.fill(' velm100 ');
  await code.press('Enter');
  await expect(code).toHaveValue('');
  // The exact list matters: a promotion applied twice after the lost answer would add an id.
  expect(await applied(backEnd)).toEqual([1, 2]);

  await button(page, `Gỡ ưu đãi ${big}`).last().click();
  await button(page, `Dùng ${tea}`).click();
  await expect(button(page, `Gỡ ưu đãi ${tea}`).last()).toBeVisible();
  expect(await applied(backEnd)).toEqual([2, 3]);
  await button(page, 'Quay lại').last().click();
  await expect(page.getByText(tea, { exact: true })).toBeVisible();
});
