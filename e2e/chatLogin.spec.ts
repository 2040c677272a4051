/*
 * Follows a chat login request from a link or QR code to its end: a ticket handed to the chat app
 * on this phone, a computer logged in, or a refusal. A link with `state` reports back by opening
 * the chat app's address, which the tests catch by replacing `window.open`; one with `qr` settles
 * the login of a computer, whose outcome is read under `/local/chat/`. A request must also survive
 * the sign-in when it arrives while nobody is signed in.
 */
import type { Page } from '@playwright/test';
import { expect, openScreen, signIn, test } from './fixtures';

const code = 'c'.repeat(43);
const qr = 'q'.repeat(43);
const link = `/chat-login?code_challenge=${code}&state=state-of-chat`;

/** Records the links that the app would open in other apps. The returned function reads them. */
async function openedLinks(page: Page): Promise<() => Promise<string[]>> {
  // An init script runs on each page load before the page's own scripts, so this must be set up
  // before the first `goto`; the list starts empty again after each load.
  await page.addInitScript(() => {
    const opened: string[] = [];
    Object.assign(window, { opened, open: (url: string) => void opened.push(String(url)) });
  });
  return () => page.evaluate(() => (window as unknown as { opened: string[] }).opened);
}

test('confirming the login opens the chat app on this phone with a ticket', async ({ page }) => {
  const links = await openedLinks(page);
  await signIn(page, 'cook', link);
  await expect(page.getByText('Tài khoản VELM Zuzer của bạn')).toBeVisible();
  await page.getByRole('button', { name: 'Mở VELM Chat' }).click();
  await expect(page).toHaveURL(/\/hrm-home$/);
  // Exactly one link may be opened; the ticket varies, while `state` must come back unchanged.
  expect(await links()).toEqual([
    expect.stringMatching(/^velmchat:\/\/staff-login\?ticket=[\w-]+&state=state-of-chat$/),
  ]);
});

test('a chat login link that is opened while signed out waits for the sign-in', async ({ page }) => {
  await page.goto(link);
  await expect(page).toHaveURL(/\/check-staff$/);
  await page.getByTestId('CheckStaffScreen#inputPhoneNumber').fill('0900000005');
  await page.getByTestId('CheckStaffScreen#btnNext').click();
  await page.getByTestId('LoginScreen#inputPassword').fill('velm1234');
  await page.getByTestId('LoginScreen#btnLogin').click();
  // The pattern ends right after the path, so the query must be gone from the address by now.
  await expect(page).toHaveURL(/\/chat-login$/);
  await page.getByRole('button', { name: 'Không, quay lại' }).click();
  await expect(page).toHaveURL(/\/hrm-home$/);
});

test('a chat login link opened during the sign-in waits, too, and keeps the typed phone number', async ({ page }) => {
  await page.goto('/');
  const phone = page.getByTestId('CheckStaffScreen#inputPhoneNumber');
  await phone.fill('0900000005');
  await page.waitForFunction(() => window.journeyHooks);
  // The link comes in through the running app; a `goto` would load the page anew and lose the
  // typed number.
  await page.evaluate((address) => window.journeyHooks.open(address), link);
  await expect(page).toHaveURL(/\/check-staff$/);
  await expect(phone).toHaveValue('0900000005');
  await page.getByTestId('CheckStaffScreen#btnNext').click();
  await page.getByTestId('LoginScreen#inputPassword').fill('velm1234');
  await page.getByTestId('LoginScreen#btnLogin').click();
  await expect(page.getByText('Đăng nhập VELM Chat')).toBeVisible();
});

test('a refused chat login is shown here and reported to the chat app', async ({ page, backEnd }) => {
  const links = await openedLinks(page);
  const error = { code: 'CHAT_NOT_ALLOWED', message: 'Bạn chưa được dùng VELM Chat' };
  await backEnd.fault({ path: '/hrm-employees/v1/me/chat-ticket', kind: 'refused', status: 403, body: { error } });
  await signIn(page, 'employee', link);
  await page.getByRole('button', { name: 'Mở VELM Chat' }).click();
  await expect(page.getByText(error.message)).toBeVisible();
  // The message goes out form-encoded: "Bạn ch" becomes `B%E1%BA%A1n+ch`, with a plus for the
  // space.
  expect(await links()).toEqual([expect.stringContaining('error=denied&error_description=B%E1%BA%A1n+ch')]);
  await expect(page.getByText('Đường dẫn không hợp lệ')).toBeVisible();
});

test('a computer whose code is scanned is named first, and logged in once the person confirms', async ({
  page,
  showCode,
}) => {
  // The computer's code and device name are registered first, since the phone shows that name once
  // it has scanned the code.
  await page.request.put(`/local/chat/${qr}`, { data: { device: 'Chrome trên Windows' } });
  showCode(`velm-staff://chat-login?code_challenge=${code}&qr=${qr}`);
  await signIn(page, 'waiter');
  await openScreen(page, '/qr-scanner');
  await expect(page.getByText(/^Chrome trên Windows · tạo lúc \d\d:\d\d$/)).toBeVisible();
  await page.getByRole('button', { name: 'Đăng nhập trên máy tính' }).click();
  await expect(page.getByText('Đã đăng nhập VELM Chat')).toBeVisible();
  expect(await (await page.request.get(`/local/chat/${qr}`)).json()).toMatchObject({ userId: 1 });
  await page.getByRole('button', { name: 'Về trang chủ' }).click();
  await expect(page).toHaveURL(/\/hrm-home$/);
  // A second home screen stacked on the first would bring a second account tab.
  await expect(page.getByTestId('Tab/account')).toHaveCount(1);
});

test('on a small phone a failed chat login shows the error and both buttons without scrolling', async ({
  page,
  backEnd,
}) => {
  await page.setViewportSize({ width: 360, height: 568 });
  await page.request.put(`/local/chat/${qr}`, { data: { device: 'Chrome trên Windows' } });
  await backEnd.fault({ path: '/hrm-employees/v1/me/chat-ticket', kind: 'failed' });
  await signIn(page, 'waiter', `/chat-login?code_challenge=${code}&qr=${qr}`);
  const confirm = page.getByRole('button', { name: 'Đăng nhập trên máy tính' });
  await confirm.click();
  // A ratio of 1 asks for the whole element within the 568 pixels of height, not just an edge of
  // it.
  await expect(page.getByRole('alert')).toBeInViewport({ ratio: 1 });
  await expect(confirm).toBeInViewport({ ratio: 1 });
  await expect(page.getByRole('button', { name: 'Không, quay lại' })).toBeInViewport({ ratio: 1 });
});
