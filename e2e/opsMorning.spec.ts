/*
 * Plays the store-task demo on one phone, from measuring a fridge to closing the shift, and checks
 * what is left after a reload. The small helpers work on the last match in the page, because each
 * opened screen lies over the earlier ones. The long test goes offline once its first task is
 * open, and at the end compares the back end's review queue with a copy taken at the start. Two
 * shorter tests cover the on-screen keyboard and hurried taps.
 */
import type { Page } from '@playwright/test';
import { expect, openScreen, raiseKeyboard, signIn, tapTwice, test } from './fixtures';

const HOME = '/(screens)/ops-tasks';

/** Presses the last match, since screens below the one in front stay in the page. */
const press = (page: Page, id: string) => page.getByTestId(id).last().click();
/**
 * A string matches any text that contains it, whatever the case. Callers pass an anchored pattern
 * where a longer text must not count.
 */
const see = (page: Page, text: string | RegExp) => expect(page.getByText(text).last()).toBeVisible();
const back = (page: Page) => page.keyboard.press('Escape');

/**
 * Expects the open dialog to hold one input and one button. With more than one of either, the
 * locator would be ambiguous and the step would fail.
 */
async function pick(page: Page, field: string, value: string) {
  await press(page, field);
  await page.locator('dialog input').fill(value);
  await page.locator('dialog button').click();
}

async function giveReason(page: Page, reason: string) {
  await page.getByTestId('DecisionReasonModal#input').fill(reason);
  await page.getByTestId('DecisionReasonModal#confirm').click();
}

test('a whole morning of the store-task demo can be played without a network, and is kept after a restart', async ({
  page,
  context,
  backEnd,
}) => {
  // Raises the limit for this test alone, as it walks through many screens in one go.
  test.setTimeout(90_000);
  // Leaves out the expiry times in the addresses of pictures, which differ in each answer.
  const queue = async () =>
    JSON.stringify(await backEnd.vask('manager', '/hang-cho-nghiem-thu')).replace(/\?expires=[^"]+/g, '');
  // The copy is taken before the demo is touched. The pattern cuts from "?expires=" up to the
  // closing quote, so "a.png?expires=17" is compared as "a.png" and the rest of the answer stays
  // in the comparison.
  const before = await queue();
  await page.setViewportSize({ width: 393, height: 852 });
  await signIn(page, 'manager');
  await openScreen(page, HOME);
  // A screenshot serves as a real PNG, so no picture has to be stored beside the tests.
  const photo = { name: 'tu-mat.png', mimeType: 'image/png', buffer: await page.screenshot() };
  await press(page, 'MyShiftScreen#row-CV-01');
  await see(page, 'Lịch sử thao tác · 2 bước');
  // A browser fetches the icons' fonts when they first show; phones have them.
  await page.evaluate(() => document.fonts.ready);
  await context.setOffline(true);

  // The fridge is too warm, and is put right.
  await page.getByTestId('OpsStepCard#measure-CV-01-dv-1').fill('7,5');
  await press(page, 'OpsStepCard#submitMeasure-CV-01-dv-1');
  await see(page, 'Đã ghi 7.5 °C · Vùng đạt: 0–4 °C');
  // A recorded measurement can't be sent a second time.
  await expect(page.getByTestId('OpsStepCard#submitMeasure-CV-01-dv-1')).toBeDisabled();
  await press(page, 'OpsStepCard#openCorrection-CV-01-dv-1');
  await see(page, 'Mở từ “Kiểm tra nhiệt độ tủ mát hải sản” — số đo đã ghi 7.5 °C.');
  await page.getByText('Đạt', { exact: true }).last().click();
  // Listening starts before the tap, or the file chooser could open unnoticed and the wait would
  // run out.
  const choosing = page.waitForEvent('filechooser');
  await page.getByText('Chọn từ thư viện').last().click();
  await (await choosing).setFiles(photo);
  await see(page, 'tu-mat.png');
  await press(page, 'TaskDetailScreen#finish');
  await see(page, 'Công việc tự đóng — Xong.');
  // The correction was opened over task CV-01, so it takes two steps back to reach the list.
  await back(page);
  await back(page);

  // A task fails its review.
  await page.getByText('Điều phối ca').last().click();
  await press(page, 'CoordinationScreen#reviewQueue');
  await press(page, 'ReviewQueueScreen#row-CV-08');
  await press(page, 'ReviewDetailScreen#fail');
  await giveReason(page, 'Khoang đá còn mùi lạ');
  await see(page, 'Khắc phục: Vệ sinh máy làm đá');
  await back(page);
  await back(page);
  // The failed task has left the queue, even though the correction it led to is still open.
  await see(page, '0 việc chờ duyệt');
  await back(page);

  // An event is created, moved and cancelled.
  await press(page, 'CoordinationScreen#eventBundle');
  await press(page, 'EventBundleScreen#pickTemplate');
  await press(page, 'EventBundleScreen#picker-item-BMAU-01');
  await press(page, 'EventBundleScreen#assign-MAU-05');
  await press(page, 'EventBundleScreen#people-item-NV-07');
  await pick(page, 'EventBundleScreen#day', '2030-05-04');
  await pick(page, 'EventBundleScreen#time', '18:00');
  // 120 minutes before 18:00 is 16:00 on the same day. The date is entered as year, month, day and
  // shown as day and month.
  await see(page, 'Trước giờ sự kiện 120 phút → 16:00 04/05');
  await press(page, 'EventBundleScreen#create');
  await see(page, '0 / 4 việc đã đóng');
  await press(page, 'BundleDetailScreen#reschedule');
  // The day isn't picked again, so the new time must keep 04/05.
  await pick(page, 'BundleDetailScreen#moveTime', '19:30');
  await page.getByTestId('BundleDetailScreen#movePlace').fill('Nhà hàng Ven Hồ');
  await press(page, 'BundleDetailScreen#moveConfirm');
  await see(page, '19:30 04/05 · Nhà hàng Ven Hồ');
  await press(page, 'BundleDetailScreen#cancelInstantiation');
  await giveReason(page, 'Khách đã huỷ tiệc');
  // Cancelling closes three of the four tasks and leaves the fourth to be decided. Keeping that
  // one takes it out of the event, so the count becomes 3 of 3 and not 4 of 4.
  await see(page, '3 / 4 việc đã đóng');
  await page.getByText('Giữ lại').last().click();
  await press(page, 'BundleDetailScreen#keepConfirm');
  await see(page, '3 / 3 việc đã đóng');
  await back(page);

  await press(page, 'OpsRoleBar#toggle');
  await press(page, 'OpsRoleBar#closeShift');
  await see(page, /^Ca đã kết$/);

  // The reload has to fetch the page itself, so the network must be back first.
  await context.setOffline(false);
  await page.reload();
  await openScreen(page, `${HOME}/shift-log`);
  await see(page, 'Đã kết ca');
  // Each of these screens is opened by its address after the reload, so what it shows can't come
  // from a screen that was still in memory.
  await openScreen(page, `${HOME}/task?id=CV-08`);
  await see(page, / — Khoang đá còn mùi lạ$/);
  await openScreen(page, `${HOME}/bundle?id=BO-SK-3`);
  await see(page, / — Khách đã huỷ tiệc$/);
  // The task that failed its review in the demo must not have changed the real queue, even after
  // the phone came back online.
  expect(await queue()).toBe(before);
});

test('on the smallest phone the measurement being typed and its button stay above the keyboard', async ({ page }) => {
  await page.setViewportSize({ width: 320, height: 568 });
  await signIn(page, 'manager');
  await openScreen(page, `${HOME}/task?id=CV-01`);
  const field = page.getByTestId('OpsStepCard#measure-CV-01-dv-1');
  await field.click();
  await raiseKeyboard(page);
  await page.keyboard.type('3,5');
  // The lower edge of an element, measured from the top of the window. An element without a box
  // makes this throw, which the retry below takes as one more failed attempt.
  const bottomOf = async (id: string) => {
    const box = await page.getByTestId(id).boundingBox();
    return box!.y + box!.height;
  };
  // Both edges must lie above 568 - 250 = 318. The check is repeated because the page may still be
  // moving after the keyboard comes up.
  await expect(async () => {
    expect(await bottomOf('OpsStepCard#measure-CV-01-dv-1')).toBeLessThan(568 - 250);
    expect(await bottomOf('OpsStepCard#submitMeasure-CV-01-dv-1')).toBeLessThan(568 - 250);
  }).toPass();
  await page.getByTestId('OpsStepCard#submitMeasure-CV-01-dv-1').click();
  await expect(page.getByText(/^Trong vùng đạt · 3.5 °C/)).toBeAttached();
});

test('hurried taps make one task, and lose nothing that was typed', async ({ page }) => {
  await page.setViewportSize({ width: 393, height: 852 });
  await signIn(page, 'manager');
  await openScreen(page, HOME);
  await page.getByText('Điều phối ca').last().click();
  // The starting count. The double tap on the create button below may raise it by one, to 24.
  await see(page, '23 việc trong ca');
  await press(page, 'CoordinationScreen#createTaskPrimary');
  await press(page, 'CreateTaskScreen#laneCustom');
  await page.getByTestId('CreateTaskScreen#name').fill('Xử lý rò rỉ nước khu bếp');
  await page.getByTestId('CreateTaskScreen#stepName-0').fill('Khoá van và lau khô sàn');
  await page.getByTestId('CreateTaskScreen#passCondition-0').fill('Sàn khô');

  // What has just appeared ignores taps for a moment.
  const standStill = () => page.waitForTimeout(400);
  await standStill();
  // The second tap hits the same arrow, which would now leave the screen.
  await tapTwice(page.getByLabel('Quay lại').last());
  await expect(page.getByTestId('CreateTaskScreen#laneCustom')).toBeVisible();
  await standStill();
  // Going into the same lane again must bring back what was typed before the arrow was tapped.
  await press(page, 'CreateTaskScreen#laneCustom');
  await expect(page.getByTestId('CreateTaskScreen#name')).toHaveValue('Xử lý rò rỉ nước khu bếp');

  await pick(page, 'CreateTaskScreen#deadlineDay', '2030-05-04');
  await pick(page, 'CreateTaskScreen#deadlineTime', '18:00');
  await press(page, 'CreateTaskScreen#owner');
  // The search also finds names that are typed without accents.
  await page.getByLabel('Tìm theo tên').fill('khai');
  await press(page, 'HrmSelectSheet#item-NV-06');
  // The sheet has to be gone before the next taps, or they could land on it instead of the button.
  await expect(page.getByTestId('HrmSelectSheet#item-NV-06')).toHaveCount(0);
  await tapTwice(page.getByTestId('CreateTaskScreen#create'));
  await see(page, 'Hạn 18:00 04/05 · Vũ Đình Khải');
  await back(page);
  await see(page, '24 việc trong ca');
});
