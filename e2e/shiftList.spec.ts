/*
 * Checks that the shift list keeps up with the server. One test adds a night shift while the list
 * is closed and expects it after reopening, with its check-out still on offer. The other slows the
 * server down and steps ahead quickly, to tell a day that is still loading from one without
 * shifts.
 */
import type { Page } from '@playwright/test';
import { expect, openScreen, reopenScreen, signIn, test } from './fixtures';

const LIST = '/(screens)/hrm/shifts';
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

test('a shift added since the last look is listed, and last night’s shift can still be checked out today', async ({
  page,
  backEnd,
}) => {
  await signIn(page, 'waiter');
  await openScreen(page, LIST);
  await expect(button(page, 'Vào ca ngay')).toBeVisible();

  // Going back 17 hours is the same as adding 7 for UTC+7 and taking off 24, so this is
  // yesterday's date there.
  const yesterday = new Date(Date.now() - 17 * 3_600_000).toISOString().slice(0, 10);
  const night = await backEnd.placeShift('waiter', {
    parts: [[-400, 60]],
    state: 'in_progress',
    more: { date: yesterday, snapshot: overnight() },
  });
  await page.goBack();
  await reopenScreen(page, LIST);
  // The pattern ends after the id, which leaves out test ids with anything added behind it.
  const cards = page.getByTestId(/^ShiftCard#[0-9a-f-]+$/);
  await expect(cards.last()).toHaveAttribute('data-testid', `ShiftCard#${night}`);
  await expect(page.getByText(`${await cards.count()} ca làm việc`)).toBeVisible();
  await button(page, 'Chấm Công Ra').click();
  await expect(page).toHaveURL(/shifts\/checkin$/);
});

/** A night shift that ended an hour ago. */
function overnight() {
  // Times are relative to now, so the shift from at(-9) to at(-1) lasts eight hours whenever the
  // test runs.
  const at = (hours: number) => new Date(Date.now() + hours * 3_600_000).toISOString();
  const timeMarkers = { earliest: at(-10), start: at(-9), latest: at(0), end: at(-1) };
  return { name: 'Ca đêm trực kho', type: 'overnight', timeMarkers };
}

test('after two quick steps ahead, no day is shown as a day off before its shifts are fetched', async ({
  page,
  backEnd,
}) => {
  await signIn(page, 'waiter');
  await openScreen(page, LIST);
  await expect(button(page, 'Vào ca ngay')).toBeVisible();
  // The delay starts after the first list has loaded, so it hits the requests caused by the steps
  // ahead.
  await backEnd.fault({ path: '/hrm-shifts/v1/me/shifts', kind: 'slow', milliseconds: 6000, times: 6 });
  await button(page, 'Tiến tới').dblclick();
  const sunday = page.getByTestId(/^DayCell#/).last();
  await expect(sunday).toHaveText(/…$/);
  await sunday.click();
  await expect(page.getByText('Đang tải ca làm việc…')).toBeVisible();
  await expect(page.getByText('Không có ca làm việc')).toBeVisible();
});
