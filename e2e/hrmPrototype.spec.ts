/*
 * Walks through the prototype's approval screens with the network off, then returns along the same
 * path. `tap` picks the last visible match, since screens left behind can stay in the page, and
 * `at` checks how the address ends.
 */
import { expect, openScreen, signIn, test } from './fixtures';

test('the HRM prototype works without a network, and its “Thư viện” button leads back screen by screen', async ({
  page,
  context,
}) => {
  await signIn(page, 'manager');
  await openScreen(page, '/account');
  await page.getByText('Prototype HRM (Kelvaro)').click();
  await page.getByText('MANAGER-APPROVAL-INBOX').click();
  // A browser fetches the icons' fonts when they first show; phones have them.
  await page.evaluate(() => document.fonts.ready);
  // Cut only after the prototype has opened and its fonts have loaded, because neither could be
  // fetched later.
  await context.setOffline(true);

  const tap = (text: string) => page.getByText(text, { exact: true }).locator('visible=true').last().click();
  const at = (key: string) => expect(page).toHaveURL(new RegExp(`${key}$`));
  await tap('Chọn nhiều');
  await tap('Nguyễn Thị Mai');
  await tap('Hoàng Đức Thắng');
  await tap('Từ chối');
  await at('MANAGER-APPROVAL-BULK-REJECT');
  await tap('Vượt quota');
  await tap('Từ chối 5 đơn');
  await tap('Xác nhận từ chối');
  await at('MANAGER-APPROVAL-BULK-RESULT');
  await tap('Xem chi tiết đơn');
  await at('MANAGER-APPROVAL-DETAIL');
  await tap('Duyệt');
  await tap('Xác nhận duyệt');
  await expect(page.getByText('Đã duyệt đơn')).toBeVisible();
  await at('MANAGER-APPROVAL-INBOX');

  // The visited screens in reverse. The inbox was open twice, so the first tap leaves the second
  // inbox for the detail screen.
  const back = ['APPROVAL-DETAIL', 'BULK-RESULT', 'BULK-REJECT', 'APPROVAL-INBOX', 'hrm-proto'];
  for (const address of back) {
    // Slowly, since the second of two hurried taps is ignored.
    await page.getByText('Thư viện', { exact: true }).locator('visible=true').last().click({ delay: 450 });
    await at(address);
  }
  await expect(page.getByText('Thư viện prototype')).toBeVisible();
});
