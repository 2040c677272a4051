/*
 * Checks the home screen as a waiter and as a manager see it: the check-in button, the shift of
 * the day, notices about old data, and the tiles. The phone's clock and the service's clock are
 * separate: `page.clock` moves the first and `backEnd.reset` sets the second, so tests about
 * check-in times pin both around the same noon. Faults are chosen by path, and `mend` lifts them
 * before the step that should succeed.
 */
import type { Page } from '@playwright/test';
import type { Shift } from '@/features/hrm/shifts/shiftsApi';
import { type BackEnd, expect, leaveAndComeBack, openScreen, reopenScreen, signIn, test } from './fixtures';

const MINUTE = 60_000;
/**
 * The day in the +07:00 zone, whatever zone the tests run in: the time is moved by seven hours and
 * then read as UTC.
 */
const today = new Date(Date.now() + 7 * 60 * MINUTE).toISOString().slice(0, 10);
const noon = Date.parse(`${today}T12:00:00+07:00`);
const ENTRANCE = 'VELM-CHAM-CONG:NH01';

/**
 * Asks the service as the waiter for the shifts of today. For an unknown id it returns undefined
 * despite its type, and the caller's assertion then fails.
 */
async function shiftOf(backEnd: BackEnd, id: string): Promise<Shift> {
  const path = `/hrm-shifts/v1/me/shifts?from=${today}&to=${today}`;
  const { data } = await backEnd.request<{ data: Shift[] }>('waiter', 'GET', path);
  return data.find((shift) => shift.id === id)!;
}

const main = (page: Page) => page.getByTestId('AttendanceHero#main');

test('once the shifts have loaded, the home screen shows when the check-in opens, and at that time its button', async ({
  page,
  backEnd,
  context,
  showCode,
}) => {
  await backEnd.reset(noon);
  await context.setGeolocation({ latitude: 10.7745, longitude: 106.7037 });
  const id = await backEnd.placeShift('waiter', { parts: [[20, 50]] });
  // The phone's clock starts 45 minutes before the service's, when the check-in isn't open yet.
  await page.clock.install({ time: noon - 45 * MINUTE });
  // The shifts service is not in this list: its data alone has to be enough for the check-in time
  // to appear.
  for (const service of ['employees', 'recruitment', 'notifications', 'approvals', 'overtime'])
    await backEnd.fault({ path: `/hrm-${service}/`, kind: 'slow', milliseconds: 60_000, times: 99 });
  await signIn(page, 'waiter');
  await expect(page.getByText(/^Mở chấm công lúc/)).toBeVisible();
  await expect(main(page)).toHaveCount(0);

  // Brings the phone to noon, level with the service. Coming back to the app then makes the button
  // appear.
  await page.clock.fastForward(45 * MINUTE);
  await leaveAndComeBack(page);
  await backEnd.mend();
  showCode(ENTRANCE);
  await main(page).click();
  await page.getByTestId('CheckinScreen#btnStart').click();
  await page.getByTestId('CheckinScreen#btnShutter').click();
  await page.getByRole('button', { name: 'Về trang chủ' }).click();
  await expect(main(page)).toContainText('Chấm công ra');
  // The button's new label could come from the phone alone, so the service is asked as well.
  expect(await shiftOf(backEnd, id)).toMatchObject({ state: 'in_progress', actualCheckIn: expect.any(String) });
});

test('the check-in button is visible without scrolling even when late, with a long name, on the smallest phone', async ({
  page,
  backEnd,
}) => {
  await backEnd.reset(noon);
  await page.clock.install({ time: noon });
  await page.setViewportSize({ width: 320, height: 568 });
  await backEnd.placeShift('waiter', { parts: [[-37, 50]] });
  await backEnd.change('waiter', { full_name: 'Công Tằng Tôn Nữ Hoàng Phương Thảo Nguyên' });
  await backEnd.fault({ path: '/hrm-employees/v1/me/profile', kind: 'failed', times: 99 });
  await signIn(page, 'waiter');
  // The shift was placed with -37 and the message counts 15 less, which is 22. The clock runs on
  // after noon, so 23 is accepted too.
  await expect(page.getByText(/^Bạn đang trễ ~2[23] phút/)).toBeVisible();
  // Positions are read without scrolling. The button's lower edge has to lie above the tab bar,
  // and merely touching it fails.
  const button = (await main(page).boundingBox())!;
  const bar = (await page.getByTestId('BottomTabBar').boundingBox())!;
  expect(button.y + button.height).toBeLessThan(bar.y);
});

test('without a network the home screen doesn’t claim a day off, and “Thử lại” loads the shift', async ({
  page,
  backEnd,
}) => {
  // This prefix covers the paths of all HRM services used here, unlike a fault with `exact`.
  await backEnd.fault({ path: '/hrm-', kind: 'failed', times: 999 });
  await signIn(page, 'waiter');
  await expect(page.getByText(/^Chưa tải được ca làm việc của bạn/)).toBeVisible();
  // Checked after the error has appeared, since a page that is still empty would pass it as well.
  await expect(page.getByText('Hôm nay bạn không có ca làm việc')).toHaveCount(0);
  await backEnd.mend();
  await page.getByTestId('HrmScreenState#btnRetry').click();
  await expect(page.getByTestId('TodayShiftCard')).toBeVisible();
});

test('hours and balances that can’t be refetched stay visible, with a notice', async ({ page, backEnd }) => {
  await page.clock.install();
  await signIn(page, 'waiter');
  // Takes a value that is already on the screen, makes the refetch fail and expects the value to
  // stay beside the notice. After mending, the retry has to remove the notice. `comeBack` is
  // whatever makes the given screen fetch again.
  const renewed = async (known: string, notice: string, comeBack: () => Promise<unknown>) => {
    await expect(page.getByText(known, { exact: true })).toBeVisible();
    await backEnd.fault({ path: '/hrm-', kind: 'failed', times: 999 });
    // Minutes and seconds: the data is 320 seconds older when the screen comes back.
    await page.clock.fastForward('05:20');
    await comeBack();
    await expect(page.getByText(notice)).toBeVisible();
    await expect(page.getByText(known, { exact: true }).last()).toBeVisible();
    await backEnd.mend();
    // The retry control is a button on one screen and may be plain text on another. Both locators
    // can match at once, so one match is picked.
    await page.getByRole('button', { name: 'Thử lại' }).or(page.getByText('Thử lại')).last().click();
    await expect(page.getByText(notice)).toBeHidden();
  };
  await page.getByTestId('TodayShiftCard').waitFor();
  await renewed('Ca hôm nay', 'Ca và giờ công có thể đã cũ.', () => leaveAndComeBack(page));
  await openScreen(page, '/(screens)/hrm');
  await renewed('57.5', 'Chưa tải được số liệu mới nhất của bạn.', async () => {
    await page.goBack();
    await reopenScreen(page, '/(screens)/hrm');
  });
});

test('a manager’s tiles open their screens, and going back shows the home screen as it was', async ({
  page,
  backEnd,
}) => {
  // Only the team dashboard fails, and only once, so the retry below works without mending.
  await backEnd.fault({ path: '/hrm-reports/v1/dashboards/team', exact: true, kind: 'failed' });
  await signIn(page, 'manager');
  await page.getByTestId('ManagerHome#retry').click();
  await expect(page.getByText(/^Tỷ lệ có mặt/)).toBeVisible();
  const tile = (name: string) => page.getByRole('button', { name, exact: true });

  await tile('Đơn hàng').click();
  await expect(page).toHaveURL(/\/orders$/);
  await page.getByTestId('Tab/hrm-home').click();
  await tile('Xem thêm').click();
  await page.getByTestId('feature-F-045').click();
  await expect(page).toHaveURL(/weekly-patterns$/);
  await page.goBack();
  await page.goBack();
  // Being in view, and not just present, shows that the home screen kept its scroll position.
  await expect(tile('Xem thêm')).toBeInViewport();

  await tile('Tất cả').click();
  await page.getByTestId('inbox-waiting').click();
  await expect(page).toHaveURL(/approvals\/inbox$/);
  await page.goBack();
  // Opening the entry has to mark it as read, without the button for all entries that is tapped
  // next.
  await expect(page.getByTestId('inbox-waiting').getByLabel('Chưa đọc')).toHaveCount(0);
  await page.getByTestId('ManagerAlerts#readAll').click();
  await expect(page.getByText('Tất cả đã đọc')).toBeVisible();
});
