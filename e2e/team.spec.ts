/*
 * Follows a team's attendance as the manager sees it: by day, by month, for one employee and as a
 * chart. Check-ins and corrections are made through backEnd, outside the page, and the page has to
 * notice them by refetching, so tests move its clock forward instead of reloading. page.clock
 * affects the browser alone, while today and vietnam use the clock of the test process; times for
 * both sides are therefore worked out from one Vietnamese day.
 */
import type { Page } from '@playwright/test';
import type { AttendanceGrid } from '@/features/hrm/reports/reportsApi';
import type { Shift } from '@/features/hrm/shifts/shiftsApi';
import { type BackEnd, expect, openScreen, signIn, test } from './fixtures';

const MINUTE = 60_000;
/**
 * Adds seven hours and then writes the result as UTC, so the digits are Vietnamese local time:
 * 18:30 UTC on the 1st becomes 01:30 on the 2nd. The text still ends in “Z”, so only its date or
 * time digits may be used, not the moment it seems to name.
 */
const vietnam = (minutes = 0) => new Date(Date.now() + (7 * 60 + minutes) * MINUTE).toISOString();
const today = () => vietnam().slice(0, 10);
const waiter = '00000000-0000-0000-0000-000000000001';
const restaurant = '00000001-0000-0000-0000-000000000004';
const ATTENDANCE = '/(screens)/hrm/reports/attendance';

/**
 * Kept as text so that the image fetched back later can be compared with the one sent.
 */
const DOT = 'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==';
const selfie = Buffer.from(DOT, 'base64');

/** Checks the waiter in from the restaurant's entrance, as her phone would. */
async function checkIn(backEnd: BackEnd) {
  const file = { filename: 'selfie.png', contentType: 'image/png', sizeBytes: selfie.length };
  const { data } = await backEnd.request<{ data: { uploadUrl: string; s3Key: string } }>(
    'waiter',
    'POST',
    '/hrm-shifts/v1/attendance/upload-url',
    file,
  );
  // The image goes up before the check-in, which refers to it by the key that came with the upload
  // address.
  await fetch(data.uploadUrl, { method: 'PUT', headers: { 'Content-Type': 'image/png' }, body: selfie });
  await backEnd.request('waiter', 'POST', '/hrm-shifts/v1/attendance/check-in', {
    latitude: 10.7745,
    longitude: 106.7037,
    qrCode: 'VELM-CHAM-CONG:NH01',
    selfieS3Key: data.s3Key,
    clientTimestamp: new Date().toISOString(),
  });
}

/**
 * Jumps 320 seconds, a little over five minutes. A due timer fires at most once during the jump,
 * however often it would have run. The tests install the clock before the page loads, so that the
 * page's timers follow it.
 */
const fiveMinutesPass = (page: Page) => page.clock.fastForward('05:20');

test('a late check-in appears in the team’s attendance by itself, and its correction on every screen', async ({
  page,
  backEnd,
}) => {
  const day = today();
  // The back end and the browser both start at noon in Vietnam, so the lateness doesn't depend on
  // the hour at which the test runs.
  const noon = Date.parse(`${day}T12:00:00+07:00`);
  await backEnd.reset(noon);
  // The shift runs from 40 minutes before noon to 50 after it, 11:20 to 12:50. A check-in at noon
  // is therefore 40 minutes late.
  const shiftId = await backEnd.placeShift('waiter', { parts: [[-40, 50]] });
  await page.clock.install({ time: noon });
  await signIn(page, 'manager');
  await openScreen(page, ATTENDANCE);
  const row = page.getByTestId(`team-day-${shiftId}`);
  await expect(row).toContainText('Chưa vào');
  await checkIn(backEnd);
  await fiveMinutesPass(page);
  await expect(row).toContainText('trễ 40′');

  await row.click();
  await expect(page.getByText('Ảnh vào ca')).toBeVisible();
  const photo = page.locator('img[src*="/public/store/attendance/"]');
  await expect(photo).toBeVisible();
  // A visible image could still be a different one, so its bytes are fetched and compared with
  // those uploaded.
  const seen = await (await fetch((await photo.getAttribute('src'))!)).arrayBuffer();
  expect(Buffer.from(seen).toString('base64')).toBe(DOT);

  // Two minutes before the shift starts at 11:20, so once the correction is approved, the mark for
  // lateness has to go.
  const requestedCheckIn = `${day}T11:18:00+07:00`;
  const correction = { shiftId, requestedCheckIn, requestedCheckOut: null, reason: 'Máy quét treo, vào đúng giờ' };
  await backEnd.request('waiter', 'POST', '/hrm-shifts/v1/correction-requests', correction);
  const { data: asked } = await backEnd.request<{ data: { id: string; reason: string }[] }>(
    'waiter',
    'GET',
    '/hrm-shifts/v1/correction-requests',
  );
  // Finds the request by its reason, since the list may hold others.
  const { id } = asked.find(({ reason }) => reason === correction.reason)!;
  await backEnd.request('manager', 'POST', `/hrm-shifts/v1/correction-requests/${id}/approve`);

  await page.goBack();
  await fiveMinutesPass(page);
  // Characters 11 to 15 of the timestamp are the hours and minutes, here “11:18”.
  const time = requestedCheckIn.slice(11, 16);
  await expect(row).toContainText(`Vào ${time}`);
  await expect(row).not.toContainText('trễ');
  // The shift's details were fetched before the correction: they are refetched, since the day's list is newer.
  await row.click();
  await expect(page.getByLabel(`Vào ca: ${time}`)).toBeVisible();
  await page.goBack();
  await page.getByRole('tab', { name: 'Tháng' }).click();
  const month = page.getByTestId(`team-month-${waiter}`);
  await expect(month).toBeVisible();
  await month.click();
  // The correction left the check-out empty and the shift is still running, so no end time is
  // shown.
  await expect(page.getByTestId('today-strip')).toContainText(`${time} → ...`);
  await expect(page.getByTestId('today-strip')).not.toContainText('Đi muộn');

  // Using the same day for both ends limits the answers to this shift's day. The employee's own
  // list and the manager's grid are computed for different readers and must agree that she isn't
  // late.
  const range = `from=${day}&to=${day}`;
  const shifts = await backEnd.request<{ data: Shift[] }>('waiter', 'GET', `/hrm-shifts/v1/me/shifts?${range}`);
  expect(shifts.data[0]).toMatchObject({ state: 'in_progress', flags: { late_check_in: false } });
  const { data } = await backEnd.request<{ data: AttendanceGrid }>(
    'manager',
    'GET',
    `/hrm-reports/v1/attendance/grid?${range}&orgUnitId=${restaurant}`,
  );
  const waiters = data.rows!.find(({ employeeId }) => employeeId === waiter)!;
  expect(waiters.days![day]).toMatchObject({ status: 'Đang làm', lateFlag: false });
});

test('the team’s attendance shows an error if nothing was fetched, and a notice if the data are old', async ({
  page,
  backEnd,
}) => {
  await page.clock.install();
  // The failures outlast whatever the screens request until mend is called, so both tabs are seen
  // without any data.
  await backEnd.fault({ path: '/hrm-employees/v1/org-units', kind: 'failed', times: 99 });
  await backEnd.fault({ path: '/hrm-employees/v1/me/profile', kind: 'failed', times: 99 });
  await signIn(page, 'manager');
  await openScreen(page, ATTENDANCE);
  const retry = page.getByTestId('HrmScreenState#btnRetry');
  await expect(retry).toBeVisible();
  await page.getByRole('tab', { name: 'Tháng' }).click();
  await expect(retry).toBeVisible();
  await backEnd.mend();
  // The first screen is still mounted and may refetch the profile first: then this button is gone.
  await retry.click({ timeout: 2000 }).catch(() => undefined);
  const month = page.getByText(/^Cả đội/);
  await expect(month).toBeVisible();
  await backEnd.fault({ path: '/hrm-reports/v1/attendance/grid', kind: 'failed' });
  // The month before hasn't been fetched yet, so its failure leaves nothing to show and brings the
  // full error instead of a notice.
  await page.getByRole('button', { name: 'Lùi một tháng' }).click();
  await expect(retry).toBeVisible();
  await retry.click();
  await expect(month).toBeVisible();
  await page.getByRole('tab', { name: 'Ngày' }).click();
  const headline = page.getByText(/^Có mặt \d+/);
  await expect(headline).toBeVisible();

  await backEnd.fault({ path: '/hrm-shifts/v1/rosters', kind: 'failed', times: 99 });
  // Starts listening before the clock jumps and is awaited afterwards; started later, it could
  // miss the response. Without the wait, the notice might be looked for before the refetch had
  // failed.
  const failed = page.waitForResponse((answer) => answer.url().includes('/rosters') && answer.status() === 500);
  await fiveMinutesPass(page);
  await failed;
  const old = page.getByText('Danh sách có thể đã cũ.');
  await expect(old).toBeVisible();
  await page.getByRole('button', { name: 'Làm mới' }).focus();
  await page.keyboard.press('Enter');
  await expect(page.getByText(/^Chưa cập nhật được/)).toBeVisible();
  await expect(headline).toBeVisible();
  await backEnd.mend();
  await page.getByRole('button', { name: 'Thử lại' }).click();
  await expect(old).toBeHidden();
  await expect(headline).toBeVisible();
});

test('nobody is shown as off today if today’s attendance can’t be fetched', async ({ page, backEnd }) => {
  await backEnd.fault({ path: `/hrm-reports/v1/attendance/employees/${waiter}`, kind: 'failed', times: 2 });
  await signIn(page, 'manager');
  // The name is part of the address, encoded, and decodes to “Thảo”. It can be shown even though
  // the attendance couldn't be fetched.
  await openScreen(page, `/(screens)/hrm/reports/employee/${waiter}?fullName=Th%E1%BA%A3o`);
  const retry = page.getByTestId('HrmScreenState#btnRetry');
  await expect(retry).toBeVisible();
  const strip = page.getByTestId('today-strip');
  await expect(page.getByText('Thảo')).toBeVisible();
  await expect(strip).toBeHidden();
  await backEnd.mend();
  await retry.click();
  await expect(strip).toBeVisible();
  await page.getByText('Tháng trước').click();
  await expect(page.getByText('ca trong kỳ')).toBeVisible();
  // Last month doesn't contain today, so the strip has to disappear although the data were
  // fetched.
  await expect(strip).toBeHidden();
});

test('on a small phone a drag along the chart shows each half hour, and scrolling over it selects none', async ({
  page,
}) => {
  await page.setViewportSize({ width: 320, height: 568 });
  await signIn(page, 'manager');
  // Opens yesterday, a day that is over, so noon isn't in the future at whatever hour the test
  // runs.
  await openScreen(page, `${ATTENDANCE}?date=${vietnam(-24 * 60).slice(0, 10)}`);
  const plot = page.getByTestId('coverage-plot');
  const readout = page.getByTestId('coverage-readout');
  const box = (await plot.boundingBox())!;
  const touch = await page.context().newCDPSession(page);
  // Playwright's touchscreen can only tap, so drags are sent through the browser's debugging
  // protocol, which works in Chromium alone. A touchEnd must carry no points, so x and y are
  // ignored for it.
  const finger = (type: 'touchStart' | 'touchMove' | 'touchEnd', x = 0, y = 0) =>
    touch.send('Input.dispatchTouchEvent', { type, touchPoints: type === 'touchEnd' ? [] : [{ x, y }] });

  const y = box.y + 60;
  await finger('touchStart', box.x + 40, y);
  await expect(readout).toBeVisible();
  // Moves the finger half hour by half hour, until noon.
  let x = box.x + 40;
  while (!(await readout.textContent())!.includes('Lúc 12:00–12:30')) {
    x += 2;
    // Ends the loop with a failure at the right edge of the chart if noon never comes up;
    // otherwise it would run until the test times out.
    expect(x, 'noon').toBeLessThan(box.x + box.width);
    await finger('touchMove', x, y);
  }
  await finger('touchEnd');
  await expect(readout).toContainText(/^Lúc 12:00–12:30: \d+ người có mặt/);
  // A sideways drag belongs to the chart, so the page must not have scrolled meanwhile.
  expect((await plot.boundingBox())!.y).toBe(box.y);
  await page.getByText('Bỏ chọn').click();

  await finger('touchStart', box.x + 80, y);
  // Twelve steps of 10 move the finger 120 pixels straight up. The page must take this as
  // scrolling: the chart ends up higher than before and no half hour is selected.
  for (let moved = 10; moved <= 120; moved += 10) await finger('touchMove', box.x + 80, y - moved);
  await finger('touchEnd');
  await expect(readout).toBeHidden();
  expect((await plot.boundingBox())!.y).toBeLessThan(box.y);
});

test('the team’s attendance shows the new day if it was left open over midnight', async ({ page }) => {
  const midnight = Date.parse(`${today()}T00:00:00+07:00`);
  // For the page it is still yesterday, one minute before midnight. The later jump of two minutes
  // lands one minute into the new day.
  await page.clock.install({ time: midnight - MINUTE });
  await signIn(page, 'manager');
  await openScreen(page, ATTENDANCE);
  // Skips the year and swaps the rest, so 2024-03-09 is looked for as “09/03”.
  const [, month, day] = today().split('-');
  const newDay = page.getByText(new RegExp(`^Hôm nay · .*, ${day}/${month}$`));
  await expect(page.getByText(/^Hôm nay · /).first()).toBeVisible();
  // The heading of the old day is already there at this point, so the new date can appear only
  // through the change at midnight.
  await expect(newDay).toBeHidden();
  await page.clock.fastForward(2 * MINUTE);
  await expect(newDay).toBeVisible();
});
