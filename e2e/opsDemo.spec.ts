/*
 * Plays a short part of the store-task demo on a small screen while the browser is offline: claim
 * a task, close the shift, restart, reset. The network returns just for the reload, so the closed
 * shift seen afterwards was kept from the offline part.
 */
import { expect, openScreen, signIn, tapTwice, test } from './fixtures';

const HOME = '/(screens)/ops-tasks';

test('the store-task demo works without a network, and keeps its state after a restart', async ({ page, context }) => {
  await page.setViewportSize({ width: 320, height: 568 });
  await signIn(page, 'manager');
  await openScreen(page, HOME);
  await expect(page.getByTestId('MyShiftScreen#row-CV-09')).toBeInViewport({ ratio: 1 });
  await page.getByText('Chưa ai nhận · 2').click();
  // A browser fetches the icons' fonts when they first show; phones have them.
  await page.evaluate(() => document.fonts.ready);
  await context.setOffline(true);

  // The second of two hurried taps hits the next task, which must stay unclaimed.
  await tapTwice(page.getByTestId('MyShiftScreen#row-CV-21-action'));
  await expect(page.getByText('Bạn đã nhận việc.')).toBeVisible();
  // The count falls from 2 to 1. A second tap that claimed the next task would make it 0.
  await expect(page.getByText('Chưa ai nhận · 1')).toBeVisible();

  await page.getByTestId('OpsRoleBar#toggle').click();
  await page.getByTestId('OpsRoleBar#closeShift').click();
  await expect(page.getByText('Đã kết ca — 19 việc dở dang đã được xếp chỗ. Xem Sổ kết ca.')).toBeVisible();

  await context.setOffline(false);
  await page.reload();
  await openScreen(page, HOME);
  // An exact match, so that a longer text containing these words doesn't count.
  await expect(page.getByText('Ca đã kết', { exact: true })).toBeVisible();

  await page.getByTestId('OpsRoleBar#toggle').click();
  await page.getByTestId('OpsRoleBar#reset').click();
  await expect(page.getByText('Việc của tôi · 3')).toBeVisible();
});
