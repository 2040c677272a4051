/*
 * Takes a waiter through check-in and check-out by QR code, location and selfie, and checks that
 * attendance is recorded once whatever the network does. A test places a shift, shows the
 * entrance's code to the camera and signs in; on the check-in screen the start button leads to the
 * shutter, and the shutter sends. Whether check-in or check-out is offered follows from the
 * shift's state, so the delicate moment is a check-in without an answer, after which the button
 * already says check-out. What was stored is read back from the service.
 */
import type { Page } from '@playwright/test';
import type { Shift } from '@/features/hrm/shifts/shiftsApi';
import { type BackEnd, expect, holdRequests, leaveAndComeBack, openScreen, signIn, startOrder, test } from './fixtures';

/** The text of the QR code at the restaurant's entrance. `HERE` is where the entrance is. */
const ENTRANCE = 'VELM-CHAM-CONG:NH01';
const HERE = { latitude: 10.7745, longitude: 106.7037 };
/**
 * About 267 m north and 306 m west of `HERE`, so roughly 406 m away, which the pattern `~40\dm`
 * below accepts.
 */
const AWAY = { latitude: 10.7769, longitude: 106.7009 };

const SHIFTS = '/hrm-shifts/v1/me/shifts';
const ATTENDANCE = '/hrm-shifts/v1/attendance';
const CHECKIN = '/(screens)/hrm/shifts/checkin';

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });
const start = (page: Page) => page.getByTestId('CheckinScreen#btnStart');
const shutter = (page: Page) => page.getByTestId('CheckinScreen#btnShutter');

/**
 * Adding 7 hours before cutting off the date gives the day at UTC+7: at 18:30 UTC it is already
 * 01:30 of the next day there.
 */
const today = new Date(Date.now() + 7 * 3_600_000).toISOString().slice(0, 10);
/** The waiter's shifts as the service holds them. */
async function shiftsOf(backEnd: BackEnd): Promise<Shift[]> {
  // 17 hours back in UTC is 24 hours back at UTC+7, so this is yesterday there, and a shift that
  // began before midnight is still found.
  const from = new Date(Date.now() - 17 * 3_600_000).toISOString().slice(0, 10);
  return (await backEnd.request<{ data: Shift[] }>('waiter', 'GET', `${SHIFTS}?from=${from}&to=${today}`)).data;
}
const shiftOf = async (backEnd: BackEnd, id: string) => (await shiftsOf(backEnd)).find((shift) => shift.id === id)!;

// Each test starts out at the entrance; the one about a distant check-out then moves itself away.
test.beforeEach(({ context }) => context.setGeolocation(HERE));

test('a shift has one check-in and one check-out although an answer gets lost and buttons are pressed twice', async ({
  page,
  backEnd,
  showCode,
}) => {
  await backEnd.change('waiter', { need_to_checkin: true });
  // The parts are in minutes from now: this shift began 5 minutes ago and ends in 475, eight hours
  // in all.
  const id = await backEnd.placeShift('waiter', { parts: [[-5, 475]] });
  await signIn(page, 'waiter');
  await page.getByTestId('Tab/orders').click();
  await button(page, 'Tạo đơn mới').click();
  await expect(page.getByText('Vui lòng vào ca để bắt đầu làm việc')).toBeVisible();

  showCode(ENTRANCE);
  await button(page, 'Quét QR').click();
  await start(page).dblclick();
  // The answer gets lost, and then the network for a while.
  await backEnd.fault({ path: `${ATTENDANCE}/check-in`, kind: 'lost' });
  // With the shifts unreachable as well, the app can't look up whether the check-in was stored, so
  // it has to say that it doesn't know.
  await backEnd.fault({ path: SHIFTS, kind: 'failed', times: 99 });
  await shutter(page).dblclick();
  await expect(page.getByText(/chưa rõ đã chấm công được hay chưa/)).toBeVisible();
  await start(page).click();
  await expect(start(page)).toBeEnabled(); // this press has ended: the message below is its own
  await expect(page.getByText(/chưa rõ đã chấm công được hay chưa/)).toBeVisible();
  await backEnd.mend();
  // By now the shift offers a check-out. The next press must only report the check-in, not end the shift.
  const isLeft = page.waitForURL(/\/qr-scanner$/);
  // The wait for the scanner's address began before this click, because the scanner may read the
  // code and leave that address again at once.
  await page.getByTestId('CheckinScreen#btnClose').click();
  await isLeft;
  // The scanner below reads the code, too, and opens the check-in again.
  await expect(start(page)).toHaveText('Bắt đầu xác thực ra ca');
  await start(page).click();
  await expect(page.getByText('Vào ca thành công!')).toBeVisible();
  const { actualCheckIn, state } = await shiftOf(backEnd, id);
  expect(state).toBe('in_progress');

  await button(page, 'Về trang chủ').click();
  await page.getByTestId('Tab/orders').click();
  await startOrder(page);
  await page.getByText('Mang về', { exact: true }).click();
  await button(page, /^Chọn Cơm chiên Dương Châu/).click();
  await button(page, 'Quay lại').last().click();
  await button(page, 'Tạo đơn hàng').click();
  await expect(page).toHaveURL(/order-detail/);

  await openScreen(page, CHECKIN);
  // The shift had 475 minutes left when it was placed; 470 to 479 match, which leaves room for the
  // time the test has taken.
  await expect(page.getByText(/^Ra ca sớm ~47\d phút/)).toBeVisible();
  await start(page).click();
  await shutter(page).click();
  await expect(page.getByText('Ra ca thành công!')).toBeVisible();
  await expect(page.getByText('Ghi nhận về sớm')).toBeVisible();
  expect(await shiftOf(backEnd, id)).toMatchObject({
    state: 'completed',
    actualCheckIn,
    actualCheckOut: expect.any(String),
  });
});

test('a check-out far from the restaurant needs a reason, and reaches the manager once', async ({
  page,
  backEnd,
  context,
  showCode,
}) => {
  await context.setGeolocation(AWAY);
  const id = await backEnd.placeShift('waiter', { parts: [[-200, 280]], state: 'in_progress' });
  showCode(ENTRANCE);
  await signIn(page, 'waiter');
  await openScreen(page, CHECKIN);
  await start(page).click();
  await expect(page.getByText(/^Bạn đang cách điểm chấm công ~40\dm/)).toBeVisible();
  await shutter(page).click();
  await expect(page.getByText(/ngoài phạm vi chấm công/)).toHaveCount(1);

  // A typed reason is kept if sending it fails.
  await page.getByTestId('BypassReasons#OTHER').click();
  await page.getByTestId('DecisionReasonModal#input').fill('Giao tiệc cưới ở khách sạn');
  // The request for an upload address fails, so the typed text must still be there when the same
  // reason is chosen again.
  await backEnd.fault({ path: `${ATTENDANCE}/upload-url`, kind: 'failed' });
  await page.getByTestId('DecisionReasonModal#confirm').click();
  await expect(page.getByText(/Lỗi hệ thống HRM/)).toBeVisible();
  await button(page, 'Không chấm được?').click();
  await page.getByTestId('BypassReasons#OTHER').click();
  await expect(page.getByTestId('DecisionReasonModal#input')).toHaveValue('Giao tiệc cưới ở khách sạn');
  await backEnd.fault({ path: `${ATTENDANCE}/bypass`, kind: 'lost' });
  await page.getByTestId('DecisionReasonModal#confirm').click();
  await expect(page.getByText('Đã ghi nhận chấm công ngoại lệ (ra ca) — chờ quản lý xác nhận.')).toBeVisible();
  await expect(page).toHaveURL(/hrm-home/);

  type Item = { shiftId: string; kind: string; summary: string };
  const { data } = await backEnd.request<{ data: Item[] }>('manager', 'GET', '/hrm-shifts/v1/approvals/inbox');
  // `toMatchObject` also compares the length of an array, so a second entry for this shift, say
  // from a repeated request, would fail here.
  expect(data.filter(({ shiftId }) => shiftId === id)).toMatchObject([
    { kind: 'check-out', summary: 'Giao tiệc cưới ở khách sạn' },
  ]);
});

test('a check-in is sent neither before the shifts are fetched nor for a shift that has just changed', async ({
  page,
  backEnd,
  showCode,
}) => {
  await backEnd.placeShift('waiter', { parts: [[-5, 475]] });
  await backEnd.fault({ path: SHIFTS, kind: 'failed', times: 99 });
  showCode(ENTRANCE);
  await signIn(page, 'waiter');
  await openScreen(page, CHECKIN);
  await expect(page.getByText('Đã nhận diện QR chấm công')).toBeVisible();
  await expect(page.getByText(/^Không tải được ca làm việc của bạn/)).toBeVisible();
  // Without the shifts the app can't tell a check-in from a check-out, so there must be no start
  // button.
  await expect(start(page)).toHaveCount(0);
  await backEnd.mend();
  // The home screen below shares the shifts and may refetch them first: then this button is gone.
  await button(page, 'Thử lại')
    .click({ timeout: 2000 })
    .catch(() => undefined);
  await start(page).click();
  // The camera step has to be reached with the old shift, before the change below, or there would
  // be nothing outdated to refuse.
  await expect(shutter(page)).toBeEnabled();

  // The waiter checks in on another phone.
  const id = await backEnd.placeShift('waiter', { parts: [[-5, 475]], state: 'in_progress' });
  await leaveAndComeBack(page);
  // The changed shift arrives at some point after the return, so press and look are repeated; the
  // short timeouts let a round fail quickly.
  await expect(async () => {
    await shutter(page).click({ timeout: 500 });
    await expect(page.getByText('Ca cần chấm công vừa thay đổi.')).toBeVisible({ timeout: 500 });
  }).toPass();
  await expect(start(page)).toHaveText('Bắt đầu xác thực ra ca');
  expect((await shiftOf(backEnd, id)).state).toBe('in_progress');
});

test('on a small phone the button is visible even for a late check-in to a split shift', async ({
  page,
  backEnd,
  showCode,
}) => {
  await page.setViewportSize({ width: 320, height: 568 });
  const flags = { compliance_warning: true, business_trip: true };
  // The waiter is 40 minutes late for the first part, and 60 minutes of break precede the second;
  // lateness, two parts and both flags compete for the small screen.
  const parts: [number, number][] = [
    [-40, 200],
    [260, 500],
  ];
  await backEnd.placeShift('waiter', { parts, more: { flags } });
  showCode(ENTRANCE);
  await signIn(page, 'waiter');
  await openScreen(page, CHECKIN);
  // `toBeAttached` lets the notice lie outside the visible area; only the button has to be in
  // view.
  await expect(page.getByText(/^Bạn đang vào trễ/)).toBeAttached();
  await expect(start(page)).toBeInViewport({ ratio: 1 });
  await expect(start(page)).toBeEnabled();
});

test('a check-out works while the check-in still waits for the manager’s approval', async ({
  page,
  backEnd,
  showCode,
}) => {
  const id = await backEnd.placeShift('waiter', { parts: [[-5, 475]] });
  showCode(ENTRANCE);
  await signIn(page, 'waiter');
  await page.getByText('Chấm công vào bên ngoài').click();
  // This way in goes straight to the camera, without the start button.
  await shutter(page).click();
  await page.getByTestId('BypassReasons#QR_BROKEN').click();
  await expect(page.getByText(/^Đã ghi nhận chấm công ngoại lệ \(vào ca\)/)).toBeVisible();
  await expect(page.getByText(/^Đã vào ca lúc .* chờ quản lý duyệt$/)).toBeVisible();

  await page.getByTestId('AttendanceHero#main').click();
  await expect(start(page)).toHaveText('Bắt đầu xác thực ra ca');
  await start(page).click();
  await shutter(page).click();
  await expect(page.getByText('Ra ca thành công!')).toBeVisible();
  // The check-out time is added while the state stays `bypass_pending`, as the approval is still
  // open.
  expect(await shiftOf(backEnd, id)).toMatchObject({ state: 'bypass_pending', actualCheckOut: expect.any(String) });
});

test('after an unanswered check-in and a restart of the app, the next press doesn’t check out', async ({
  page,
  backEnd,
  showCode,
}) => {
  const id = await backEnd.placeShift('waiter', { parts: [[-5, 475]] });
  showCode(ENTRANCE);
  await signIn(page, 'waiter');
  await openScreen(page, CHECKIN);
  await start(page).click();
  await backEnd.fault({ path: `${ATTENDANCE}/check-in`, kind: 'lost' });
  await backEnd.fault({ path: SHIFTS, kind: 'failed', times: 99 });
  await shutter(page).click();
  await expect(page.getByText(/chưa rõ đã chấm công được hay chưa/)).toBeVisible();
  await backEnd.mend();

  // Loading the page anew drops what the app held in memory, so the unanswered check-in has to be
  // known from elsewhere afterwards.
  await page.goto('/');
  await openScreen(page, CHECKIN);
  await expect(start(page)).toHaveText('Bắt đầu xác thực ra ca');
  // The label offers a check-out, but this press may only report the earlier check-in; a real
  // check-out would leave the shift `completed`, not `in_progress`.
  await start(page).click();
  await expect(page.getByText('Vào ca thành công!')).toBeVisible();
  expect((await shiftOf(backEnd, id)).state).toBe('in_progress');
});

test('closing the screen while the selfie is being uploaded still checks in, and a message says so', async ({
  page,
  backEnd,
  showCode,
}) => {
  const id = await backEnd.placeShift('waiter', { parts: [[-5, 475]] });
  // Uploads are held until `arrive()` is called, so the screen is sure to close while the selfie
  // is still on its way.
  const arrive = await holdRequests(page, '**/public/store/**');
  showCode(ENTRANCE);
  await signIn(page, 'waiter');
  await openScreen(page, CHECKIN);
  await start(page).click();
  const upload = page.waitForRequest('**/public/store/**');
  await shutter(page).click();
  await upload;
  await page.getByTestId('CheckinScreen#btnClose').click();
  arrive();
  await expect(page.getByText('Vào ca thành công!')).toBeVisible();
  await expect(page.getByTestId('AttendanceHero#main')).toHaveText(/Chấm công ra/);
  expect((await shiftOf(backEnd, id)).state).toBe('in_progress');
});
