/*
 * Checks where the app starts: at the phone check without a session, at the role's own screen with
 * one, and there too if the address is unknown.
 */
import { expect, signIn, test } from './fixtures';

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

test('a link to an unknown address opens the first screen', async ({ page }) => {
  await signIn(page, 'waiter', '/khong-co');
  await expect(page).toHaveURL(/\/hrm-home$/);
});
