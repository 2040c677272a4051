/*
 * Changes single shifts from the week grid, the assignment screen and the shift screen, while the
 * service stores the change but its answer gets lost. Each test first picks somebody suitable from
 * the current roster, so it depends on the day's data and not on fixed names. After the steps on
 * the page, readDay fetches the day again, and live or the raw cells show whether the change was
 * made exactly once.
 */
import type { Page } from '@playwright/test';
import type { Roster, RosterBulkResult, RosterRow } from '@/features/hrm/shifts/rostersApi';
import { expect, openScreen, raiseKeyboard, signIn, test, type BackEnd } from './fixtures';

const DAY = 86_400_000;
const VIETNAM = 7 * 3_600_000;
/**
 * Shifts the time to UTC+7 before the date is cut off. At 20:00 UTC, inDays(0) is already the next
 * day.
 */
const inDays = (days: number) => new Date(Date.now() + VIETNAM + days * DAY).toISOString().slice(0, 10);
/**
 * getUTCDay counts from Sunday as 0, so (day + 6) % 7 is the distance back to Monday: 0 for a
 * Monday (1), 2 for a Wednesday (3) and 6 for a Sunday (0).
 */
const mondayOf = (day: string) => {
  const time = Date.parse(day);
  return new Date(time - ((new Date(time).getUTCDay() + 6) % 7) * DAY).toISOString().slice(0, 10);
};
const place = '00000002-0000-0000-0000-000000000001';
const rosters = '/hrm-shifts/v1/rosters';

const readDay = async (backEnd: BackEnd, day: string) =>
  (await backEnd.request<{ data: Roster }>('manager', 'GET', `${rosters}?view=daily&locationId=${place}&date=${day}`))
    .data.rows;

/**
 * Uses the list in shifts if there is one, otherwise the single shift, and nothing for an empty
 * cell. Cancelled shifts are still included; live removes them.
 */
const shiftsOf = (rows: RosterRow[], employeeId: string) =>
  rows
    .filter((row) => row.employeeId === employeeId)
    .flatMap(({ cells }) => cells.flatMap(({ shift, shifts }) => shifts ?? (shift ? [shift] : [])));

/** Finds an employee with this job title whose shift on this day can still be changed. */
async function somebodyPlanned(backEnd: BackEnd, day: string, title: string, butNot?: string) {
  // Without butNot nobody is excluded. If no row fits, reading its employeeId throws, and the test
  // ends here instead of failing later for no visible reason.
  const rows = await readDay(backEnd, day);
  const row = rows.find(
    ({ employeeId, position }) =>
      position === title &&
      employeeId !== butNot &&
      shiftsOf(rows, employeeId).some(({ state, locationId }) => state === 'scheduled' && locationId === place),
  )!;
  return { ...row, shift: shiftsOf(rows, row.employeeId)[0]! };
}

/**
 * The grid opens on the current week. One step forward is enough for a day three days ahead: from
 * a Friday it leads to the Monday of the next week.
 */
async function openWeek(page: Page, day: string) {
  await openScreen(page, '/(screens)/hrm/shifts/roster');
  await page.getByText('Tuần', { exact: true }).click();
  if (mondayOf(day) !== mondayOf(inDays(0))) await page.getByRole('button', { name: 'Tiến tới' }).click();
}

/**
 * A cancelled shift stays in the roster, so it has to be left out before shifts are counted.
 */
const live = (rows: RosterRow[], employeeId: string) =>
  shiftsOf(rows, employeeId).filter(({ state }) => state !== 'cancelled');

test('a shift is cancelled and replaced in the week view, each only once although both answers get lost', async ({
  page,
  backEnd,
}) => {
  await page.setViewportSize({ width: 320, height: 568 });
  const day = inDays(3);
  const { employeeId, shift } = await somebodyPlanned(backEnd, day, 'Nhân viên phục vụ');
  await signIn(page, 'manager');
  await openWeek(page, day);
  const cell = page.getByTestId(`WeekGrid#${employeeId}-${day}`);
  await expect(cell).toHaveText(shift.shiftTemplateCode!);
  const box = (await cell.boundingBox())!;
  // Even at a width of 320 pixels a cell must stay large enough for a finger.
  expect(Math.min(box.width, box.height)).toBeGreaterThan(38);

  // The delay keeps the button down for 400 ms, so this is a slow press and not an instant click.
  await cell.click({ delay: 400 });
  await page.getByTestId('RosterShiftEdit#cancel').click();
  await page.getByTestId('RosterShiftEdit#cancelReason').fill('Nhân viên xin nghỉ đột xuất');
  // The slash at the end matches paths below the rosters, such as that of a cancellation, but not
  // the bare path that creates shifts.
  await backEnd.fault({ method: 'POST', path: `${rosters}/`, kind: 'lost' });
  await page.getByTestId('RosterShiftEdit#btnCancel').click();
  await page.getByRole('dialog').getByRole('button', { name: 'Huỷ ca' }).click();
  await expect(page.getByText('Đã huỷ ca')).toBeVisible();
  expect(live(await readDay(backEnd, day), employeeId)).toEqual([]);

  await page.getByRole('button', { name: 'Về lịch ca' }).click();
  // The cell must be free again before it is pressed, or the press would open the old shift.
  await expect(cell).toHaveAccessibleName('Xếp ca');
  await cell.click({ delay: 400 });
  await page.getByTestId('ShiftTemplatePickerField#empty').click();
  await page.getByTestId(`ShiftTemplatePickerSheet#item-${shift.shiftTemplateId}`).click();
  const create = page.getByTestId('ManagerShiftAssign#submit');
  // A dry run goes to the same path as saving, as plan() further down shows. Waiting for the
  // result of the check keeps it from using up the fault meant for the save.
  await expect(page.getByText('Không phát hiện vấn đề tuân thủ')).toBeVisible();
  await backEnd.fault({ method: 'POST', path: rosters, exact: true, kind: 'lost' });
  await create.dblclick();
  await expect(page.getByText('Đã xếp ca thành công')).toBeVisible();
  await expect(cell).toHaveText(shift.shiftTemplateCode!);
  // The array must have exactly one element, so a second shift from the double click or from a
  // repeated request would fail here.
  expect(live(await readDay(backEnd, day), employeeId)).toMatchObject([
    { shiftTemplateId: shift.shiftTemplateId, state: 'scheduled' },
  ]);
});

test('a shift beyond the weekly hours is sent for approval once although the answer gets lost', async ({
  page,
  backEnd,
}) => {
  const templateId = '00000020-0000-0000-0000-000000000001';
  // Looks for an employee and a day for which one more shift gives a warning. The days are tried
  // in order, and the first hit is returned. If there is none, the error says so at once.
  const plan = async () => {
    // map also passes the index, but inDays takes one parameter and ignores it.
    for (const day of [1, 2, 3, 4, 5, 6, 7, 8].map(inDays))
      for (const { employeeId, cells } of await readDay(backEnd, day)) {
        // Somebody who already has a shift or an open request on that day is skipped, so that the
        // one request found at the end can only come from this test.
        if (cells.some(({ shift, shifts, pendingExceptions }) => shift || shifts || pendingExceptions)) continue;
        const item = { employeeId, date: day, shiftTemplateId: templateId, locationId: place };
        // The dry run asks for the verdict only. If it stored anything, the count at the end would
        // be wrong.
        const body = { mode: 'single', item, dryRun: true };
        const { data } = await backEnd.request<{ data: RosterBulkResult }>('manager', 'POST', rosters, body);
        if (data.warned) return item;
      }
    throw new Error('Nobody works enough');
  };
  const { employeeId, date } = await plan();
  await page.setViewportSize({ width: 320, height: 568 });
  await signIn(page, 'manager');
  const scope = `locationId=${place}&employeeId=${employeeId}&date=${date}`;
  await openScreen(page, `/(screens)/hrm/shifts/roster-assign?${scope}`);
  await page.getByTestId('ShiftTemplatePickerField#empty').click();
  // plan() does not look at job titles, so the template may not be among those offered for this
  // employee's own title.
  await page.getByText('Mọi chức danh').click();
  await page.getByTestId(`ShiftTemplatePickerSheet#item-${templateId}`).click();
  const send = page.getByRole('button', { name: 'Gửi xin phê chuẩn' });
  await expect(send).toBeDisabled();
  const reason = page.getByTestId('ManagerShiftAssign#exceptionReason');
  await reason.click();
  await raiseKeyboard(page);
  // A ratio of 1 demands that the whole field is visible, not just an edge of it.
  await expect(reason).toBeInViewport({ ratio: 1 });
  await reason.fill('Khách đoàn 80 người, thiếu phục vụ');
  await raiseKeyboard(page, 0);
  await backEnd.fault({ method: 'POST', path: rosters, exact: true, kind: 'lost' });
  // The app cannot check whether its request arrived while the reads fail, so it has to report an
  // unclear result and keep the form.
  await backEnd.fault({ method: 'GET', path: rosters, exact: true, kind: 'failed', times: 9 });
  await send.click();
  await expect(page.getByText(/chưa rõ thay đổi đã được ghi/)).toBeVisible();
  await backEnd.mend();
  // Repeats a request that may already be stored. Together with the double click this must still
  // lead to one request for approval.
  await send.dblclick();
  await expect(page.getByText('Đã gửi yêu cầu phê chuẩn')).toBeVisible();
  const cells = (await readDay(backEnd, date))
    .filter((row) => row.employeeId === employeeId)
    .flatMap((row) => row.cells);
  // Until somebody approves, the cell holds the request and no shift.
  expect(cells).toMatchObject([{ shift: null, pendingExceptions: [{ action: 'tao_ca' }] }]);
  expect(cells[0]!.pendingExceptions).toHaveLength(1);
});

test('a shift that is changed and then given to somebody else belongs to one person although both answers get lost', async ({
  page,
  backEnd,
}) => {
  const day = inDays(3);
  const { employeeId, shift } = await somebodyPlanned(backEnd, day, 'Nhân viên phục vụ');
  // Another waiter gets the day off, and can take over.
  const free = await somebodyPlanned(backEnd, day, 'Nhân viên phục vụ', employeeId);
  // Cancelled through the service before the page opens, so that the substitute has no shift on
  // that day.
  await backEnd.request('manager', 'POST', `${rosters}/${free.shift.id}/cancel`, { reason: 'Nghỉ bù tuần trước' });
  // The target depends on the present shift: PV-C leads to the template ending in 3, any other
  // code to the one ending in 2. Choosing the template the shift already has would prove nothing.
  const isEvening = shift.shiftTemplateCode === 'PV-C';
  const wanted = `00000020-0000-0000-0000-00000000000${isEvening ? 3 : 2}`;
  await signIn(page, 'manager');
  await openScreen(page, `/(screens)/hrm/shifts/roster-shift/${shift.id}`);
  await page.getByTestId('RosterShiftEdit#change').click();
  await page.getByTestId(`ShiftTemplatePickerSheet#item-${wanted}`).click();
  await page.getByText('Điều chỉnh theo lượng khách').click();
  await backEnd.fault({ method: 'PATCH', path: '/hrm-shifts/v1/shifts/', kind: 'lost' });
  await page.getByRole('button', { name: 'Lưu thay đổi' }).dblclick();
  await expect(page.getByText(/đã báo nhân viên/)).toBeVisible();
  // Reads the shift as it is stored now; its id is needed for the next screen. The rest of the
  // list must be empty, so the change has not left a second shift behind.
  const [changed, ...more] = live(await readDay(backEnd, day), employeeId);
  expect([changed!.shiftTemplateId, more]).toEqual([wanted, []]);

  // Goes through all the steps from opening the shift, because they are needed twice: once for the
  // answer that asks for approval and once for the lost one.
  const substitute = async () => {
    await openScreen(page, `/(screens)/hrm/shifts/roster-shift/${changed!.id}`);
    await page.getByTestId('RosterShiftEdit#substitute').click();
    await page.getByTestId('RosterShiftEdit#person').click();
    await page.getByTestId(`HrmSelectSheet#item-${free.employeeId}`).click();
    await page.getByTestId('RosterShiftEdit#btnSubstitute').click();
    await page.getByTestId('DecisionReasonModal#input').fill('Nhân viên xin nghỉ đột xuất');
    await page.getByTestId('DecisionReasonModal#confirm').click();
  };
  const request = { method: 'POST', path: '/hrm-shifts/v1/shifts/' };
  // With this status the service says that somebody has to approve the substitute first.
  await backEnd.fault({ ...request, kind: 'refused', status: 202, body: {} });
  // After this round the shift still belongs to the first waiter, so the same steps can be
  // repeated.
  await substitute();
  await expect(page.getByText(/^Đã gửi xin phê chuẩn gán/)).toBeVisible();
  await backEnd.fault({ ...request, kind: 'lost' });
  await substitute();
  await expect(page.getByText('Đã gán NV thay thế')).toBeVisible();
  // Both people are looked up in the same answer: the first has no live shift left, and the other
  // has exactly one, with the changed template.
  const rows = await readDay(backEnd, day);
  expect(live(rows, employeeId)).toEqual([]);
  expect(live(rows, free.employeeId)).toMatchObject([{ shiftTemplateId: wanted }]);
});
