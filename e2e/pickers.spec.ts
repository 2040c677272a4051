/*
 * Tests searching and choosing when answers fail or come late and when people tap twice. The first
 * two tests use back-end faults to put answers in an awkward order. The others tap at fixed
 * coordinates, because a tap that closes a window must not reach what lies under it. Each of them
 * ends with a tap that does count, to show that presses aren't blocked for good.
 */
import type { Page } from '@playwright/test';
import { expect, openScreen, signIn, startOrder, test } from './fixtures';

/**
 * Turns a value into the hexadecimal form of its JSON text. This contains only digits and the
 * letters a to f, so it needs no escaping in an address.
 */
const param = (value: unknown) => Buffer.from(JSON.stringify(value)).toString('hex');
/**
 * Climbs two levels from the text to the element that also holds the row's button. A change in how
 * the rows are nested breaks this.
 */
const row = (page: Page, text: string) => page.getByText(text, { exact: true }).locator('xpath=../..');
const choose = (page: Page, text: string) => row(page, text).getByText('Chọn', { exact: true });

test('a failed customer search says so, and of two searches the latest counts', async ({ page, backEnd }) => {
  const path = '/fnb/v1/staff/customer/searchCustomerList';
  await signIn(page, 'waiter');
  await openScreen(page, '/(screens)/search-customer');
  const field = page.getByPlaceholder('Nhập số điện thoại...');

  await backEnd.fault({ path, kind: 'failed' });
  await field.fill('0911000001');
  await expect(page.getByText('Chưa tìm được khách hàng.', { exact: false })).toBeVisible();
  await expect(page.getByRole('button', { name: 'Khách lẻ' })).toBeVisible();
  await page.getByRole('button', { name: 'Thử lại' }).click();
  await expect(page.getByText('Nguyễn Hoàng Phương Linh')).toBeVisible();

  // Delays the first search by 2.5 seconds, so that the second one, typed later, is answered
  // earlier.
  await backEnd.fault({ path, kind: 'slow', milliseconds: 2500 });
  const answers: string[] = [];
  page.on('response', (response) => {
    if (response.url().includes(path)) answers.push(new URL(response.url()).searchParams.get('keyword') ?? '');
  });
  // The first search must really be on its way before the field changes. Otherwise it might never
  // be sent, and no late answer would arrive.
  const first = page.waitForRequest((request) => request.url().includes('0911000002'));
  await field.fill('0911000002');
  await first;
  await field.fill('0999');
  // Confirms that the older search was answered last. Only then do the next two checks prove that
  // its result was ignored.
  await expect.poll(() => answers).toEqual(['0999', '0911000002']);
  await expect(page.getByRole('button', { name: 'Tạo khách hàng 0999 +' })).toBeVisible();
  await expect(page.getByText('Trần Thị Thu Hà')).toBeHidden();
});

test('a place is chosen once, however often it is tapped', async ({ page, backEnd }) => {
  await signIn(page, 'waiter');
  // Opened first so that there is a screen to return to. If the double click went back twice, the
  // test would end somewhere else.
  await openScreen(page, '/(screens)/search-restaurant');
  await openScreen(
    page,
    `/(screens)/search-address?serializedCustomer=${param({ id: 1, name: 'Linh' })}&restaurant=${param({ province_id: 1 })}`,
  );
  // This address has no coordinates and is in another province.
  await expect(row(page, 'Nhà bố mẹ').getByRole('button')).toBeDisabled();

  await backEnd.fault({ path: '/Place/AutoComplete', kind: 'failed' });
  await page.getByPlaceholder('Nhập địa chỉ...').fill('nguyễn trãi');
  await page.getByRole('button', { name: 'Thử lại' }).click();
  await expect(page.getByText('Văn miếu Trấn Biên', { exact: true })).toBeVisible();

  await backEnd.fault({ path: '/Place/Detail', kind: 'failed' });
  await choose(page, 'Văn miếu Trấn Biên').click();
  await expect(page.getByText('Không thể lấy thông tin địa chỉ')).toBeVisible();
  // The delay keeps the first request under way while the second click arrives.
  await backEnd.fault({ path: '/Place/Detail', kind: 'slow', milliseconds: 300 });
  await choose(page, 'Văn miếu Trấn Biên').dblclick();
  await expect(page).toHaveURL(/\/search-restaurant$/);
});

test('a double tap that closes a window presses nothing below it', async ({ page }) => {
  await signIn(page, 'manager');
  await page.getByTestId('Tab/orders').click();
  // Measured before the window opens. The taps use coordinates and so land on whatever is on top
  // at that moment, whereas a click on the locator would wait for the tab to be uncovered.
  const { x, y, width, height } = (await page.getByTestId('Tab/account').boundingBox())!;
  const tap = () => page.touchscreen.tap(x + width / 2, y + height / 2);
  await page.getByTestId('RestaurantDropdownModal#button').click();
  const backdrop = page.getByTestId('RestaurantDropdownModal#backdrop');
  await expect(backdrop).toBeVisible();
  const pause = () => page.waitForTimeout(400);
  await pause();
  await tap();
  // The first tap closes the window, and this one falls on the account tab that has just been
  // uncovered. The address must still be that of the orders.
  await tap();
  await expect(backdrop).toHaveCount(0);
  await pause();
  await expect(page).toHaveURL(/orders$/);
  await tap();
  await expect(page).toHaveURL(/account$/);
});

test('a double tap that closes the system’s dialog presses nothing below it', async ({ page }) => {
  await signIn(page, 'waiter');
  await page.getByTestId('Tab/account').click();
  await page.getByText('Đăng xuất', { exact: true }).click();
  // The dialog's button lies over a row of the menu.
  const { x, y, width, height } = (await page.getByRole('button', { name: 'Huỷ' }).boundingBox())!;
  const tap = () => page.touchscreen.tap(x + width / 2, y + height / 2);
  await tap();
  await tap();
  await page.waitForTimeout(400);
  await expect(page).toHaveURL(/account$/);
  // After a pause, the same spot works again: the menu row below the dialog leads to another
  // screen.
  await tap();
  await expect(page).not.toHaveURL(/account$/);
});

test('a double tap that closes a sheet presses nothing below it, and a tap elsewhere counts at once', async ({
  page,
}) => {
  // Has to come before the app loads, so that the app's timers run on the clock that the test
  // stops later.
  await page.clock.install();
  await signIn(page, 'manager');
  await page.getByTestId('Tab/orders').click();
  // Measures now and returns the tap for later, when a sheet covers the element or no time may
  // pass for measuring.
  const tap = async (testId: string) => {
    const { x, y, width, height } = (await page.getByTestId(testId).boundingBox())!;
    return () => page.touchscreen.tap(x + width / 2, y + height / 2);
  };
  const tapStore = await tap('RestaurantDropdownModal#button');
  const tapAccount = await tap('Tab/account');
  await startOrder(page);
  await page.waitForTimeout(600);
  // Stops the clock: on a busy machine, the second tap would come too late to be a hurried one.
  await page.clock.pauseAt(Date.now() + 1000);
  await tapStore();
  const backdrop = page.getByTestId('CommonBottomSheet#backdrop');
  // Moves the clock on in steps of 20 ms and stops as soon as the sheet is gone, so the next tap
  // comes at the earliest moment at which it could hit the button below.
  while (await backdrop.count()) await page.clock.runFor(20);
  await tapStore();
  // The clock hasn't moved since the last tap. Only the spot differs, so a guard that blocked the
  // whole screen for a while would fail here.
  await tapAccount();
  await page.clock.resume();
  await expect(page).toHaveURL(/account$/);
});
