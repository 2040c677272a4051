/*
 * Drives the sign-in flow in a browser: phone number, password, then the person's first screen,
 * with side paths for a forgotten password, an expired session and a sign-out. The locator helpers
 * feed givePhone, and signInAs builds on it, so the phone screen must be open before either is
 * called. Failures come from backEnd.fault, while holdRequests keeps an answer back until the
 * function it returns is called. Where a right end state could hide a mistake on the way, a
 * listener or observer is set up first and its findings are compared at the end.
 */
import type { Page } from '@playwright/test';
import { expect, holdRequests, leaveAndComeBack, raiseKeyboard, signIn, test } from './fixtures';

const phones = { waiter: '0900000001', cook: '0900000003', manager: '0900000004', employee: '0900000005' };
const password = 'velm1234';

/** The element on the visible screen, since one below may have the same id. */
const shown = (page: Page, testId: string) => page.getByTestId(testId).filter({ visible: true }).last();
const phoneField = (page: Page) => shown(page, 'CheckStaffScreen#inputPhoneNumber');
const passwordField = (page: Page) => shown(page, 'LoginScreen#inputPassword');
const logIn = (page: Page) => shown(page, 'LoginScreen#btnLogin');

/**
 * Doesn't wait for the password screen. Callers can go straight on, since filling or clicking a
 * Playwright locator waits until its element is there.
 */
async function givePhone(page: Page, phone: string) {
  await phoneField(page).fill(phone);
  await shown(page, 'CheckStaffScreen#btnNext').click();
}

/**
 * Returns only once the address ends in one of the two start paths, so callers don't race the
 * sign-in. Either path is accepted for anyone; which role belongs to which path is checked by the
 * table of tests that follows.
 */
async function signInAs(page: Page, who: keyof typeof phones) {
  await givePhone(page, phones[who]);
  await passwordField(page).fill(password);
  await logIn(page).click();
  await expect(page).toHaveURL(/\/(hrm-home|preparation)$/);
}

for (const [who, name, start] of [
  ['waiter', 'Nguyễn Thị Phương Thảo', /\/hrm-home$/],
  ['cook', 'Lê Văn Hùng', /\/preparation$/],
] as const)
  test(`a ${who} signs in`, async ({ page }) => {
    await page.goto('/');
    await givePhone(page, phones[who]);
    await expect(page.getByText(`Chào anh ${name},`)).toBeVisible();
    await passwordField(page).fill(password);
    await logIn(page).click();
    await expect(page).toHaveURL(start);
    await page.reload();
    // The address would match even if the reloaded page had rendered nothing, so the root must
    // have content before it is compared again.
    await expect(page.locator('#root')).not.toBeEmpty();
    await expect(page).toHaveURL(start);
  });

test('a wrong password shows an error and can be corrected', async ({ page }) => {
  await page.goto('/');
  // The waiter's number with a space in it. The sign-in at the end succeeds only if the space
  // makes no difference.
  await givePhone(page, '0900 000001');
  await passwordField(page).fill('velm');
  await logIn(page).click();
  await expect(page.getByText('Số điện thoại hoặc mật khẩu không đúng')).toBeVisible();
  await expect(passwordField(page)).toHaveValue('velm');
  await expect(passwordField(page)).toBeFocused();
  // Types without clearing the field, so “velm” and “1234” make up the full password only if the
  // rejected text was kept. Using fill would replace the text and prove nothing about it.
  await passwordField(page).pressSequentially('1234');
  await logIn(page).click();
  await expect(page).toHaveURL(/\/hrm-home$/);
});

test('on a tablet held sideways the whole sign-in form fits above the keyboard', async ({ page }) => {
  await page.setViewportSize({ width: 1024, height: 600 });
  await page.goto('/');
  await givePhone(page, phones.manager);
  await passwordField(page).click();
  await raiseKeyboard(page, 300);
  await expect(logIn(page)).toBeInViewport({ ratio: 1 });
  const logo = (await shown(page, 'SignInForm#logo').boundingBox())!;
  const button = (await logIn(page).boundingBox())!;
  expect(logo.y).toBeGreaterThanOrEqual(0);
  // The window is 600 high and the keyboard leaves the upper 300, so the button's lower edge has
  // to end there.
  expect(button.y + button.height).toBeLessThanOrEqual(300);
  expect(button.width).toBeLessThanOrEqual(420);
  // Half of the width of 1024 is 512. With 0 digits, toBeCloseTo accepts a difference of less than
  // 0.5.
  expect(button.x + button.width / 2).toBeCloseTo(512, 0);
});

test('repeated taps while the profile is being fetched sign in once, and a failed fetch shows an error', async ({
  page,
  backEnd,
}) => {
  let signIns = 0;
  // The comparison becomes 1 or 0 and is added up. Checking the method keeps other requests to the
  // same address, such as a preflight, out of the count.
  page.on(
    'request',
    (request) => void (signIns += Number(request.url().endsWith('/auth/signIn') && request.method() === 'POST')),
  );
  await page.goto('/');
  await givePhone(page, phones.waiter);
  await passwordField(page).fill(password);
  await backEnd.fault({ path: '/core/v1/staff/getUserProfile', kind: 'lost' });
  await logIn(page).click();
  await expect(page.getByText('Đã xảy ra lỗi. Vui lòng thử lại!')).toBeVisible();
  await expect(page).toHaveURL(/\/login$/);

  // Held so that the app stays between the accepted password and the first screen while the
  // further taps arrive. The hold has to be in place before the button is pressed.
  const answer = await holdRequests(page, '**/core/v1/staff/getUserProfile*');
  await logIn(page).dblclick();
  await expect(logIn(page)).toBeDisabled();
  // Without force, Playwright would wait for the disabled button to become enabled, and the tap
  // would never reach it.
  await logIn(page).click({ force: true });
  answer();
  await expect(page).toHaveURL(/\/hrm-home$/);
  // One sign-in belongs to the attempt whose profile fetch failed, the other to the double tap and
  // the forced tap together.
  expect(signIns).toBe(2);
});

test('a forgotten password is replaced, and neither it nor the code shows in an address', async ({ page, service }) => {
  const addresses: string[] = [];
  // Registered before the first goto so that each address is recorded from the start, including
  // those changed through the browser's history without a page load.
  page.on('framenavigated', (frame) => addresses.push(frame.url()));
  const confirm = page.getByRole('button', { name: 'Xác nhận' }).last();
  await page.goto('/');
  await givePhone(page, phones.waiter);
  await page.getByText('Lấy lại mật khẩu').click();
  await expect(page.getByText('Mã OTP đã được gửi đến số điện thoại của bạn')).toBeVisible();
  const code = await (await fetch(`${service}/local/otp/${phones.waiter}`)).text();

  // Leaves out the first digit, so five of the six are entered and the form has to refuse them.
  await page.getByPlaceholder('Mã xác thực').fill(code.slice(1));
  await confirm.click();
  await expect(page.getByText('Vui lòng nhập đủ 6 số OTP')).toBeVisible();
  await page.getByPlaceholder('Mã xác thực').fill(code);
  await page.keyboard.press('Enter');

  await page.getByPlaceholder('Mật khẩu mới').fill('100% Phở');
  await confirm.click();
  const again = page.getByPlaceholder('Xác nhận mật khẩu mới');
  await again.fill('100% phở');
  await confirm.click();
  await expect(page.getByText('Vui lòng nhập lại đúng mật khẩu mới')).toBeVisible();
  await again.fill('100% Phở');
  await confirm.click();
  await expect(page.getByText('Đổi mật khẩu thành công')).toBeVisible();

  await givePhone(page, phones.waiter);
  await passwordField(page).fill('100% Phở');
  await logIn(page).click();
  await expect(page).toHaveURL(/\/hrm-home$/);
  // An encoded address would hold the password as “100%25%20Ph%E1%BB%9F”, so a search for the
  // whole text would miss it. The pieces “100” and “Ph” survive encoding, and the capital keeps
  // “phone” from matching.
  expect(addresses.filter((address) => address.includes(code) || /100|Ph/.test(address))).toEqual([]);
});

test('a link to the password reset never sends a code, whether somebody is signed in or not', async ({
  page,
  service,
}) => {
  const sent: string[] = [];
  page.on('request', (request) => void (request.url().endsWith('/sendOTP') && sent.push(request.url())));
  const address = `/forgot-password?phone=${phones.manager}`;
  // Opens the link inside the running app, whereas page.goto would load the page anew. The hook
  // object exists only after the app's own code has set it, hence the wait.
  const openLink = async () => {
    await page.waitForFunction(() => window.journeyHooks);
    await page.evaluate((to) => window.journeyHooks.open(to), address);
  };
  await page.goto(address);
  await expect(page).toHaveURL(/\/check-staff$/);
  await givePhone(page, phones.waiter);
  await expect(passwordField(page)).toBeVisible();
  await openLink();
  await expect(page).toHaveURL(/\/login$/);
  await passwordField(page).fill(password);
  await logIn(page).click();
  await expect(page).toHaveURL(/\/hrm-home$/);
  await openLink();
  await expect(page).toHaveURL(/\/hrm-home$/);
  expect(sent).toEqual([]);
  // The listener sees only what the page sends. Asking the service as well shows that no code
  // exists for the manager's number.
  expect((await fetch(`${service}/local/otp/${phones.manager}`)).status).toBe(404);
});

test('a session that has expired in the background leads to the sign-in, with a message', async ({ page }) => {
  await signIn(page, 'waiter');
  await expect(page).toHaveURL(/\/hrm-home$/);
  // Moves the date two hours ahead (7,200,000 ms). setFixedTime changes what the page reads as the
  // current time but lets its timers run as usual.
  await page.clock.setFixedTime(Date.now() + 2 * 3_600_000);
  await leaveAndComeBack(page);
  await expect(page.getByText('Phiên đăng nhập đã hết hạn. Vui lòng đăng nhập lại.')).toBeVisible();
  await expect(page).toHaveURL(/\/check-staff$/);
  await signInAs(page, 'waiter');
});

test('the next person on the phone sees nothing of the last one, even after a sign-out without network', async ({
  page,
  backEnd,
}) => {
  await page.goto('/');
  await signInAs(page, 'manager');
  await page.getByTestId('Tab/account').click();
  await expect(page.getByText('Chuyển khoản chờ xác nhận')).toBeVisible();

  // The sign-out gets no answer, so the phone has to forget the manager's data without the
  // server's consent.
  await backEnd.fault({ path: '/core/v1/auth/signOut', kind: 'lost' });
  await page.getByTestId('AccountScreen#signOut').click();
  await page.getByRole('dialog').getByRole('button', { name: 'Đăng xuất' }).click();
  await expect(phoneField(page)).toBeVisible();
  // Looks at the visible text after every change of the document, so even a brief flash of the
  // manager's data is caught, which a single check at the end would miss. The list lives on
  // window: a page load would discard it, and the comparison with an empty list would then fail.
  await page.evaluate(() => {
    const seen: string[] = [];
    Object.assign(window, { seen });
    const look = () => {
      const found = /Ngọc Anh|Chuyển khoản chờ xác nhận/.exec(document.body.innerText);
      if (found) seen.push(found[0]);
    };
    new MutationObserver(look).observe(document.body, { childList: true, subtree: true, characterData: true });
  });

  await signInAs(page, 'employee');
  await page.getByTestId('Tab/account').click();
  await expect(page.getByTestId('AccountScreen#signOut')).toBeVisible();
  expect(await page.evaluate(() => (window as unknown as { seen: string[] }).seen)).toEqual([]);
});

test('the browser’s back button keeps the typed phone number, and doesn’t undo a sign-in or sign-out', async ({
  page,
}) => {
  await page.goto('/');
  await givePhone(page, phones.employee);
  // Focus shows that the password screen has opened, so going back leaves that screen and not the
  // phone check.
  await expect(passwordField(page)).toBeFocused();
  await page.goBack();
  await expect(phoneField(page)).toHaveValue(phones.employee);
  await page.goForward();
  await passwordField(page).fill(password);
  await logIn(page).click();
  await expect(page).toHaveURL(/\/hrm-home$/);
  await page.goBack();
  await expect(page).toHaveURL(/\/hrm-home$/);

  await page.getByTestId('Tab/account').click();
  await page.getByTestId('AccountScreen#signOut').click();
  await page.getByRole('dialog').getByRole('button', { name: 'Đăng xuất' }).click();
  await expect(phoneField(page)).toBeVisible();
  await page.goBack();
  await expect(phoneField(page)).toBeVisible();
  await expect(page).toHaveURL(/\/check-staff$/);
});
