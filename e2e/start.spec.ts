import { expect, leaveAndComeBack, signIn, test } from './fixtures';

test('someone who is not signed in starts at the phone check', async ({ page }) => {
  await page.goto('/');
  await expect(page).toHaveURL(/\/check-staff$/);
});

for (const [role, address] of [
  ['waiter', '/hrm-home'],
  ['cook', '/preparation'],
] as const)
  test(`a ${role} starts at ${address}`, async ({ page }) => {
    await signIn(page, role);
    await expect(page).toHaveURL(new RegExp(`${address}$`));
  });

test('a link that names no screen opens the first screen all the same', async ({ page }) => {
  await signIn(page, 'waiter', '/khong-co');
  await expect(page).toHaveURL(/\/hrm-home$/);
});

test('who found no network at the start goes on without a password once it is there', async ({ page, backEnd }) => {
  await backEnd.fault({ path: '/core/v1/staff/getUserProfile', kind: 'loginPage' });
  await signIn(page, 'cook');
  await expect(page).toHaveURL(/\/check-staff$/);
  await expect(page.getByText('Chưa kết nối được máy chủ')).toBeVisible();
  // On a busy machine the sign-in stands before the start has heard that there is no network.
  await expect(async () => {
    await leaveAndComeBack(page);
    await expect(page).toHaveURL(/\/preparation$/, { timeout: 2000 });
  }).toPass();
});
