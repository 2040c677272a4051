/*
 * Drives the KPI screen in a browser, mostly as a manager and once as a cashier. Tests of loading
 * and failure share one request path, `tracking`, which they either hold back, to look at the
 * screen while its figures are on their way, or make fail through `backEnd.fault`. `holdRequests`
 * returns the function that lets the held requests go, so checks on the loading state must stand
 * before that function is called.
 */
import { expect, holdRequests, openScreen, reopenScreen, signIn, test } from './fixtures';

const tracking = '/report/v1/admin/kpi/tracking';

test('a manager compares restaurants and months, and reads each group of dishes', async ({ page, backEnd }) => {
  await signIn(page, 'manager');
  await page.getByTestId('Tab/account').click();
  await page.getByRole('button', { name: /^Chỉ số KPI/ }).click();
  await expect(page.getByText('DOANH THU HIỆN TẠI')).toBeVisible();
  const months = page.getByRole('button', { name: /^\d\d\/\d{4}$/ });
  await expect(months).toHaveCount(3);

  // Last month reached its highest level. While it loads, the figures of another month must not be shown.
  const answer = await holdRequests(page, `**${tracking}*`);
  await months.nth(1).click();
  // The request is still held here, so the heading must be gone. Checked after `answer()`, it
  // could already be back with the new figures.
  await expect(page.getByText('DOANH THU HIỆN TẠI')).toBeHidden();
  answer();
  await expect(page.getByText('Đã đạt Mức 3').first()).toBeVisible();
  await expect(page.getByText('4.128.000.000 ₫')).toBeVisible();
  await expect(page.getByText('0 ngày')).toBeVisible();

  await page.getByRole('button', { name: /^Nhà hàng: / }).click();
  await page.getByRole('menuitem', { name: 'Velm Thảo Điền' }).click();
  await expect(page.getByText('2.580.000.000 ₫')).toBeVisible();
  await page.getByRole('button', { name: 'Nhóm món' }).click();
  await expect(page.getByText('Tổng cộng 7 nhóm sản phẩm')).toBeInViewport();

  // The fault is set only after the earlier loads have been checked, so that it meets the request
  // for the third month.
  await backEnd.fault({ path: tracking, kind: 'failed', status: 502 });
  await months.nth(2).click();
  await expect(page.getByText('Có lỗi xảy ra khi tải dữ liệu KPI')).toBeAttached();
});

test('cached sales are refetched each time the screen opens, and a notice is shown if that fails', async ({
  page,
  backEnd,
}) => {
  await signIn(page, 'manager');
  const open = () => reopenScreen(page, '/(screens)/kpi');
  const leave = async () => {
    await page.getByRole('button', { name: 'Quay lại' }).last().click();
    await expect(page).not.toHaveURL(/kpi/);
  };
  await open();
  await expect(page.getByText('DOANH THU HIỆN TẠI')).toBeVisible();
  await leave();

  // The hold has to be in place before the screen opens, or the refetch would slip past it and the
  // overlay might be gone before it is looked for.
  const answer = await holdRequests(page, `**${tracking}*`);
  await open();
  await expect(page.getByTestId('LoadingOverlay')).toBeVisible();
  answer();
  await expect(page.getByTestId('LoadingOverlay')).toBeHidden();
  await leave();

  await backEnd.fault({ path: tracking, kind: 'failed', status: 502 });
  await open();
  await expect(page.getByText(/^Chưa tải lại được\. Đây là dữ liệu lúc/)).toBeVisible();
  // The notice must not replace the cached figures; both have to be on the screen.
  await expect(page.getByText('DOANH THU HIỆN TẠI')).toBeVisible();
});

test('without the right to see the figures, the KPI screen leads back to the tabs, which aren’t opened twice', async ({
  page,
}) => {
  await signIn(page, 'cashier');
  await openScreen(page, '/(screens)/kpi-overview');
  await expect(page).toHaveURL(/\/account$/);
  await expect(page.getByTestId('Tab/account')).toHaveCount(1);
});

test('of a thousand product groups only those near the visible part are rendered', async ({ page, backEnd }) => {
  await page.request.post('/local/kpi/groups/1000');
  await signIn(page, 'manager');
  await openScreen(page, '/(screens)/kpi');
  await page.getByRole('button', { name: 'Nhóm món' }).click();
  await expect(page.getByText('Tổng cộng 1000 nhóm sản phẩm')).toBeInViewport();
  const cards = page.getByText(/^Nhóm món \d+$/);
  await expect(cards.first()).toBeInViewport();
  // `count()` reads the page once without waiting, so the check above, which waits for the first
  // card, has to come before it. Otherwise a count of 0 would pass.
  expect(await cards.count()).toBeLessThan(30);
});
