/*
 * Checks that a web page inside the app recovers from a failed first load.
 */
import { expect, openScreen, signIn, test } from './fixtures';

test('a web page that couldn’t be loaded can be tried again, and its form doesn’t ask for the phone number', async ({
  page,
}) => {
  await signIn(page, 'manager');
  // The route reads this flag at each request, so flipping it brings the connection back for the
  // retry without replacing the route.
  let isAway = true;
  await page.route(/\/local\/pages\//, (route) => (isAway ? route.abort() : route.continue()));
  await openScreen(page, '/(screens)/work-report');
  await expect(page.getByText('Kiểm tra kết nối mạng rồi thử lại.')).toBeVisible();
  isAway = false;
  await page.getByRole('button', { name: 'Thử lại' }).click();
  const form = page.frameLocator('[data-testid=WebPage]');
  await expect(form.getByText('Hôm nay bạn đã làm gì?')).toBeVisible();
  await expect(form.getByPlaceholder('Số điện thoại')).toBeHidden();
  await expect(page.getByText('Kiểm tra kết nối mạng rồi thử lại.')).toBeHidden();
});
