/*
 * Runs the app against network faults and broken data, set through `backEnd`, and checks what the
 * person is left with: typed input, an honest error or a way back. A fault is set just before the
 * step that should meet it, so that the steps before run undisturbed. Where the screen alone can't
 * prove that nothing happened, the back end is asked as well.
 */
import { expect, leaveAndComeBack, openScreen, signIn, test } from './fixtures';

const profile = '/core/v1/staff/getUserProfile';

test('coming back to the app without a network keeps a half-finished order', async ({ page, backEnd }) => {
  await signIn(page, 'waiter');
  await openScreen(page, '/(screens)/create-order');
  await page.getByRole('button', { name: 'Thông tin chung' }).click();
  const guests = page.getByRole('textbox', { name: 'Số lượng khách' });
  await guests.fill('7');
  for (const fault of [{ kind: 'lost' }, { kind: 'loginPage' }, { kind: 'failed', status: 502 }] as const) {
    await backEnd.fault({ path: profile, ...fault });
    // Shows that the person is still signed in: otherwise the app would not fetch the profile.
    const asked = page.waitForRequest((request) => request.url().endsWith(profile));
    await leaveAndComeBack(page);
    // `response()` also settles when the request fails, with null, so a lost answer doesn't hold
    // up the loop.
    await (await asked).response();
  }
  await expect(guests).toHaveValue('7');
  // Unlike the three faults above, this stands for a refusal by the service itself, and it leads
  // back to the sign-in.
  await backEnd.fault({ path: profile, kind: 'refused', status: 403 });
  await leaveAndComeBack(page);
  await expect(page).toHaveURL(/\/check-staff$/);
});

test('behind the login page of a public Wi-Fi, nothing is reported as done', async ({ page, backEnd }) => {
  await page.goto('/');
  await backEnd.fault({ path: '/core/v1/auth/getUserName', kind: 'loginPage' });
  await page.getByTestId('CheckStaffScreen#inputPhoneNumber').fill('0900000001');
  await page.getByTestId('CheckStaffScreen#btnNext').click();
  await expect(page.getByText('Đã xảy ra lỗi. Vui lòng thử lại!')).toBeVisible();
  await expect(page).toHaveURL(/\/check-staff$/);

  await signIn(page, 'cook');
  await page.getByRole('button', { name: /^Chờ chế biến/ }).click();
  const waiting = async () =>
    (
      await backEnd.request<{ data: { order_details: unknown[] }[] }>(
        'cook',
        'GET',
        '/fnb/v1/staff/order/getRequestProcessProductList?status=2&type=1',
      )
    ).data.flatMap((order) => order.order_details).length;
  const before = await waiting();
  await backEnd.fault({ path: '/fnb/v1/staff/order/change', kind: 'loginPage', times: 9 });
  await page.getByRole('button', { name: 'C Biến', exact: true }).first().click();
  await expect(page.getByRole('alert').first()).toContainText('Vui lòng thử lại');
  // The count is read through another path than the faulted one, so an unchanged number shows that
  // no dish moved on.
  expect(await waiting()).toBe(before);
});

test('a screen that crashes shows an error with a way back', async ({ page, backEnd }) => {
  // The name becomes an object instead of a text before the sign-in, which makes the chat login
  // screen crash.
  await backEnd.change('waiter', { name: { of: 'nobody' } });
  await signIn(page, 'waiter');
  await openScreen(page, `/chat-login?code_challenge=${'c'.repeat(43)}&state=state-of-chat`);
  await expect(page.getByText('Màn hình này gặp lỗi')).toBeVisible();
  await page.getByRole('button', { name: 'Quay lại' }).click();
  await expect(page).toHaveURL(/\/hrm-home$/);
});
