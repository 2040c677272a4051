/*
 * Opens the attendance history and the shift schedule as the manager and checks what they show. In
 * the first test the server fails before each opening: with nothing loaded the screen shows an
 * error, and with an earlier list at hand it keeps the list and adds a notice. The second test
 * picks a day without the expected name through the date picker.
 */
import { expect, openScreen, signIn, test } from './fixtures';

const history = '/fnb/v1/staff/attendance/getUserShiftHistory';

test('a day’s attendance is fetched each time the screen opens, and a failure is shown', async ({ page, backEnd }) => {
  await signIn(page, 'manager');
  await backEnd.fault({ path: history, kind: 'failed', status: 502 });
  await openScreen(page, '/shift-history');
  await expect(page.getByText('Chưa tải được lịch sử chấm công')).toBeVisible();
  await page.getByRole('button', { name: 'Thử lại' }).click();
  await expect(page.getByText('Trần Quốc Bảo')).toBeVisible();
  await page.setViewportSize({ width: 320, height: 568 });
  const absent = page.getByRole('button', { name: 'Chưa vào' });
  expect((await absent.boundingBox())!.x, 'distance from the edge').toBeGreaterThan(8);
  await absent.click();
  await expect(page.getByText('Nguyễn Thị Phương Thảo')).toBeVisible();

  await page.getByRole('button', { name: 'Quay lại' }).click();
  await expect(page).toHaveURL(/\/hrm-home$/);
  // The rows from the first visit are still known, so this failure must leave them on the screen,
  // unlike the one before.
  await backEnd.fault({ path: history, kind: 'failed', status: 502 });
  await openScreen(page, '/(screens)/shift-history');
  await expect(page.getByText(/^Chưa tải lại được/)).toBeVisible();
  await expect(page.getByText('Trần Quốc Bảo')).toBeVisible();
  await page.getByRole('button', { name: 'Thử lại' }).click();
  await expect(page.getByText(/^Chưa tải lại được/)).toBeHidden();
});

test('the shift schedule shows the chosen day', async ({ page }) => {
  await signIn(page, 'manager');
  await openScreen(page, '/shift-schedule');
  await expect(page.getByText('Trần Quốc Bảo')).toBeVisible();
  await page.getByRole('button', { name: 'Ngày: Hôm nay' }).click();
  await page.getByTestId('DatePickerModal#date').click();
  // A date input is filled as year-month-day whatever the locale, while the button shows the same
  // day as 02/01/2020.
  await page.locator('input[type=date]').fill('2020-01-02');
  await page.getByRole('button', { name: 'OK', exact: true }).click();
  await expect(page.getByRole('button', { name: 'Ngày: 02/01/2020' })).toBeVisible();
  await expect(page.getByText('Trần Quốc Bảo')).toBeHidden();
});
