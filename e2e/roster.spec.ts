/*
 * Plans shifts for a single day on the roster screen, from quick picks and a shared choice through
 * the review to saving. Picks are drafts of the page until they are confirmed; dayOf then reads
 * what the service has really stored. The tests plan a Sunday in a week that is still empty, and
 * fillWeek uses up somebody's weekly hours beforehand when a shift is to need approval. Faults are
 * set just before the step that meets them and removed with mend().
 */
import type { Page } from '@playwright/test';
import type { Roster, RosterCell, ShiftTemplate } from '@/features/hrm/shifts/rostersApi';
import { type BackEnd, expect, leaveAndComeBack, openScreen, raiseKeyboard, signIn, tapTwice, test } from './fixtures';

const DAY = 86_400_000;
/**
 * Seven hours are added before the date is cut off, which gives the calendar day at UTC+7. At
 * 18:00 UTC it is already 01:00 there, so inDays(0) returns the next day.
 */
const inDays = (days: number) => new Date(Date.now() + 7 * 3_600_000 + days * DAY).toISOString().slice(0, 10);
/** A Sunday more than a week from now: nobody is planned yet in its week. */
const SUNDAY = Array.from({ length: 7 }, (_, index) => inDays(index + 13)).find((day) => !new Date(day).getUTCDay())!;
/**
 * A date without a time is parsed as midnight UTC, so whole days can be subtracted without a clock
 * change shifting the result.
 */
const before = (day: string, days: number) => new Date(Date.parse(day) - days * DAY).toISOString().slice(0, 10);

/**
 * Pads the number to twelve digits: id(10) ends in 000000000010.
 */
const id = (employee: number) => `00000000-0000-0000-0000-${String(employee).padStart(12, '0')}`;
const PLACE = '00000002-0000-0000-0000-000000000001';
const ROSTERS = '/hrm-shifts/v1/rosters';

const read = async <T>(backEnd: BackEnd, path: string) =>
  (await backEnd.request<{ data: T }>('manager', 'GET', `/hrm-shifts/v1/${path}`)).data;

/** For each employee, the codes of the shifts on this day, and "chờ …" for requests that wait for approval. */
async function dayOf(backEnd: BackEnd, day: string) {
  // A daily view has one cell for each employee, hence cells[0] below.
  const { rows } = await read<Roster>(backEnd, `rosters?locationId=${PLACE}&view=daily&date=${day}`);
  // The list in shifts takes precedence over the single shift, and an empty cell gives an empty
  // list. Cancelled shifts are left out. Somebody with a PV-C shift and a request for PV-S gets
  // ["PV-C", "chờ PV-S"].
  const held = ({ shift, shifts, pendingExceptions }: RosterCell) => [
    ...(shifts ?? [shift]).filter((each) => each && each.state !== 'cancelled').map((each) => each!.shiftTemplateCode),
    ...(pendingExceptions ?? []).map(({ templateCode }) => `chờ ${templateCode}`),
  ];
  return new Map(rows.map(({ employeeId, cells }) => [employeeId, held(cells[0]!)]));
}

const templateId = async (backEnd: BackEnd, code: string) =>
  (await read<ShiftTemplate[]>(backEnd, 'shift-templates?limit=100')).find((each) => each.code === code)!.id;

/** Gives an employee six shifts in the week, so that a seventh exceeds the weekly hours. */
async function fillWeek(backEnd: BackEnd, employee: number) {
  const shiftTemplateId = await templateId(backEnd, 'PV-S');
  // Counting back 1 to 6 days from the Sunday gives Saturday to Monday, so the Sunday itself
  // becomes the seventh day of that week.
  const items = [1, 2, 3, 4, 5, 6].map((days) => ({
    employeeId: id(employee),
    date: before(SUNDAY, days),
    shiftTemplateId,
    locationId: PLACE,
  }));
  await backEnd.request('manager', 'POST', ROSTERS, { mode: 'bulk', items });
}

const openDay = (page: Page, day: string) => openScreen(page, `/(screens)/hrm/shifts/roster?date=${day}`);
/**
 * The test id goes on after the employee's id, so only its start is compared, and the first shift
 * offered is taken. The locator is resolved anew at each use, so after a pick it may point to
 * something else or to nothing.
 */
const quickPick = (page: Page, employee: number) =>
  page.locator(`[data-testid^="UnscheduledRow#quick-${id(employee)}-"]`).first();

test('a day that is planned for several people is saved once although the answer gets lost', async ({
  page,
  backEnd,
}) => {
  // Has to happen before the day is opened, so that employee 10 is shown with a full week.
  await fillWeek(backEnd, 10);
  await signIn(page, 'manager');
  await openDay(page, SUNDAY);

  await quickPick(page, 10).click();
  await expect(page.getByText('1 người đã chọn ca')).toBeVisible();
  // Rows that have just appeared ignore touches.
  await page.waitForTimeout(400);
  // The second of two hurried taps hits what the first one has put there, and must change nothing.
  await tapTwice(quickPick(page, 11));
  await expect(page.getByText('2 người đã chọn ca')).toBeVisible();
  await page.getByText('Chọn nhiều').click();
  await page.getByTestId(`UnscheduledRow#check-${id(13)}`).click();
  // Employee 15 has another job title than 13, so the common choice is refused. The next tap takes
  // 15 out again, and 14 joins instead.
  await page.getByTestId(`UnscheduledRow#check-${id(15)}`).click();
  await expect(page.getByText(/Chỉ gán chung cho người cùng chức danh/)).toBeVisible();
  await page.getByTestId(`UnscheduledRow#check-${id(15)}`).click();
  await page.getByTestId(`UnscheduledRow#check-${id(14)}`).click();
  await page.getByText('Gán cùng ca').click();
  await page.getByTestId(`ShiftTemplatePickerSheet#item-${await templateId(backEnd, 'PV-C')}`).click();
  await expect(page.getByText('4 người đã chọn ca')).toBeVisible();

  await page.getByText('Xem lại và xếp').click();
  // Of the four people, 11, 13 and 14 are valid, and 10 needs approval because of the six shifts
  // from fillWeek.
  await expect(page.getByTestId('roster-review-tally')).toHaveText('3 hợp lệ · 1 cần phê chuẩn · 0 bị chặn');
  const confirm = page.getByTestId('roster-review-confirm');
  // Confirming stays locked until the shift that needs approval has a reason.
  await expect(confirm).toBeDisabled();
  await page.getByTestId(`roster-review-reason-${id(10)}`).fill('Chủ nhật có tiệc cưới đông khách');
  await expect(confirm).toHaveText('Xếp 3 ca · xin phê chuẩn 1 ca');

  // exact limits the fault to this very path and leaves longer ones alone.
  await backEnd.fault({ method: 'POST', path: ROSTERS, exact: true, kind: 'lost' });
  // With the reads failing too, the app cannot find out whether the shifts were saved, and must
  // say so instead of guessing.
  await backEnd.fault({ method: 'GET', path: ROSTERS, kind: 'failed', times: 99 });
  await confirm.dblclick();
  await expect(page.getByText(/chưa rõ ca đã được xếp hay chưa/)).toBeVisible();
  await backEnd.mend();
  // Sends the same plan a second time, although the first may have been stored.
  await page.getByText('Thử lại').last().click();
  await expect(page.getByText('Đã xếp 3 ca · đã gửi xin phê chuẩn 1 ca.')).toBeVisible();
  await expect(page.getByTestId(`ScheduledRow#${id(11)}`)).toContainText('Vừa xếp');
  await expect(page.getByText('Xem lại và xếp')).toBeHidden();

  const day = await dayOf(backEnd, SUNDAY);
  expect([13, 14].map((employee) => day.get(id(employee)))).toEqual([['PV-C'], ['PV-C']]);
  expect(day.get(id(11))).toHaveLength(1);
  // Employee 10 has a request but no shift yet.
  expect(day.get(id(10))).toEqual([expect.stringMatching(/^chờ /)]);
  // Three shifts and one request make four. A plan stored twice would raise the number.
  expect([...day.values()].flat()).toHaveLength(4);
});

test('a day’s drafts are kept, except for employees who have got a shift from another manager', async ({
  page,
  backEnd,
}) => {
  await signIn(page, 'manager');
  await openDay(page, SUNDAY);
  await quickPick(page, 11).click();
  await expect(page.getByText('1 người đã chọn ca')).toBeVisible();
  await quickPick(page, 13).click();
  await expect(page.getByText('2 người đã chọn ca')).toBeVisible();

  const saturday = page.getByTestId(`DayChip#${before(SUNDAY, 1)}`);
  await saturday.click();
  // Leaving a day that has drafts brings up a question; this answer keeps them.
  await page.getByRole('button', { name: 'Giữ' }).click();
  await expect(saturday).toHaveAttribute('aria-selected', 'true');
  // Drafts belong to their day, so the Saturday counts none.
  await expect(page.getByText(/người đã chọn ca/)).toBeHidden();

  const shiftTemplateId = await templateId(backEnd, 'PV-C');
  const item = { employeeId: id(13), date: SUNDAY, shiftTemplateId, locationId: PLACE };
  // Stored while the page shows the Saturday, as another manager would do it. The draft for
  // employee 13 is now out of date.
  await backEnd.request('manager', 'POST', ROSTERS, { mode: 'single', item });
  await page.getByTestId(`DayChip#${SUNDAY}`).click();
  // Down from two to one: the draft for 13 gives way to the stored shift, and that for 11 is kept.
  await expect(page.getByText('1 người đã chọn ca')).toBeVisible();
  await expect(page.getByTestId(`ScheduledRow#${id(13)}`)).toContainText('PV-C');

  await page.getByText('Xem lại và xếp').click();
  await page.getByTestId('roster-review-confirm').click();
  await expect(page.getByText('Đã xếp 1 ca.')).toBeVisible();
  const day = await dayOf(backEnd, SUNDAY);
  expect(day.get(id(13))).toEqual(['PV-C']);
  expect(day.get(id(11))).toHaveLength(1);
});

test('on the smallest phone the reason stays visible above the keyboard, and is kept after a refusal', async ({
  page,
  backEnd,
}) => {
  await page.setViewportSize({ width: 320, height: 568 });
  await fillWeek(backEnd, 10);
  // Two people need approval, so that one can be dropped from the review while the other keeps the
  // reason typed for them.
  await fillWeek(backEnd, 11);
  await signIn(page, 'manager');
  await openDay(page, SUNDAY);
  await quickPick(page, 10).click();
  await expect(page.getByText('1 người đã chọn ca')).toBeVisible();
  await quickPick(page, 11).click();
  await expect(page.getByText('2 người đã chọn ca')).toBeVisible();
  await page.getByText('Xem lại và xếp').click();
  const reason = page.getByTestId(`roster-review-reason-${id(11)}`);
  await reason.focus();
  await raiseKeyboard(page);
  await reason.pressSequentially('Thiếu người');
  // At least the upper half of the field has to be above 568 − 250 = 318. With height 40, y = 290
  // gives 310 and passes, while y = 300 gives 320 and does not.
  await expect
    .poll(async () => {
      const { y = 0, height = 0 } = (await reason.boundingBox()) ?? {};
      return y >= 0 && y + height / 2 < 568 - 250;
    })
    .toBe(true);
  // Height 0 puts the keyboard away again, so that the buttons below can be reached.
  await raiseKeyboard(page, 0);
  await page
    .getByTestId(`roster-review-${id(10)}`)
    .getByText('Bỏ khỏi lượt này')
    .click();
  const message = 'Tuần này đã khoá lịch';
  // The text comes from the answer's body, so the check below proves that the app shows the
  // service's own message. The second confirmation succeeds without mend(), as the refusal applies
  // to one answer.
  await backEnd.fault({
    method: 'POST',
    path: ROSTERS,
    exact: true,
    kind: 'refused',
    body: { error: { code: 'ROSTER_LOCKED', message } },
  });
  await page.getByTestId('roster-review-confirm').click();
  await expect(page.getByText(message)).toBeVisible();
  // The message must take more than half of the 320 pixels, or it would be squeezed into a narrow
  // column.
  expect((await page.getByTestId('ToastHost#danger').boundingBox())!.width).toBeGreaterThan(160);
  await expect(reason).toHaveValue('Thiếu người');
  await page.getByTestId('roster-review-confirm').click();
  await expect(page.getByText('Đã gửi xin phê chuẩn 1 ca.')).toBeVisible();
  // Only the request for employee 11 is left: 10 was taken out, and the refused attempt stored
  // nothing.
  expect([...(await dayOf(backEnd, SUNDAY)).values()].flat()).toHaveLength(1);
});

test('without a network, a fetched day stays visible, and another day can be loaded later', async ({
  page,
  backEnd,
}) => {
  await signIn(page, 'manager');
  await openDay(page, SUNDAY);
  await quickPick(page, 11).click();
  await expect(page.getByText('1 người đã chọn ca')).toBeVisible();
  // The short path covers all requests of the shift service, while the rest of the app keeps
  // working.
  await backEnd.fault({ method: 'GET', path: '/hrm-shifts/v1', kind: 'failed', times: 99 });
  // Coming back triggers a refresh that fails. The day and its draft must not be replaced by an
  // error.
  await leaveAndComeBack(page);
  await expect(page.getByText('1 người đã chọn ca')).toBeVisible();
  // This day has not been fetched before, so there is nothing to fall back on and the error is
  // shown.
  await page.getByTestId(`DayChip#${before(SUNDAY, 2)}`).click();
  await page.getByRole('button', { name: 'Giữ' }).click();
  await expect(page.getByText('Không tải được dữ liệu', { exact: true })).toBeVisible();
  await backEnd.mend();
  // Found by its id, since the home screen below may offer “Thử lại”, too.
  await page.getByTestId('HrmScreenState#btnRetry').click();
  await expect(quickPick(page, 11)).toBeVisible();
  await page.getByTestId(`DayChip#${SUNDAY}`).click();
  // The draft has outlasted the failed refresh and the visit to another day.
  await expect(page.getByText('1 người đã chọn ca')).toBeVisible();
});
