import type { Page } from '@playwright/test';
import type { Roster, RosterRow } from '@/features/hrm/shifts/rostersApi';
import { expect, openScreen, signIn, test, type BackEnd } from './fixtures';

const DAY = 86_400_000;
const VIETNAM = 7 * 3_600_000;
const inDays = (days: number) => new Date(Date.now() + VIETNAM + days * DAY).toISOString().slice(0, 10);
const mondayOf = (day: string) => {
  const time = Date.parse(day);
  return new Date(time - ((new Date(time).getUTCDay() + 6) % 7) * DAY).toISOString().slice(0, 10);
};
const place = '00000002-0000-0000-0000-000000000001';
const rosters = '/hrm-shifts/v1/rosters';

const readDay = async (backEnd: BackEnd, day: string) =>
  (await backEnd.request<{ data: Roster }>('manager', 'GET', `${rosters}?view=daily&locationId=${place}&date=${day}`))
    .data.rows;

const shiftsOf = (rows: RosterRow[], employeeId: string) =>
  rows
    .filter((row) => row.employeeId === employeeId)
    .flatMap(({ cells }) => cells.flatMap(({ shift, shifts }) => shifts ?? (shift ? [shift] : [])));

/** Somebody whose shift can still be changed, by their job title. */
async function somebodyPlanned(backEnd: BackEnd, day: string, title: string) {
  const rows = await readDay(backEnd, day);
  const row = rows.find(
    ({ employeeId, position }) =>
      position === title &&
      shiftsOf(rows, employeeId).some(({ state, locationId }) => state === 'scheduled' && locationId === place),
  )!;
  return { ...row, shift: shiftsOf(rows, row.employeeId)[0]! };
}

async function openWeek(page: Page, day: string) {
  await openScreen(page, '/(screens)/hrm/shifts/roster');
  await page.getByText('Tuần', { exact: true }).click();
  if (mondayOf(day) !== mondayOf(inDays(0))) await page.getByRole('button', { name: 'Tiến tới' }).click();
}

const live = (rows: RosterRow[], employeeId: string) =>
  shiftsOf(rows, employeeId).filter(({ state }) => state !== 'cancelled');

test('a shift cancelled and its gap filled from the week, both answers lost: one shift stands, and all is told once', async ({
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
  expect(Math.min(box.width, box.height)).toBeGreaterThan(38);

  await cell.click({ delay: 400 });
  await page.getByTestId('RosterShiftEdit#cancel').click();
  await page.getByTestId('RosterShiftEdit#cancelReason').fill('Nhân viên xin nghỉ đột xuất');
  await backEnd.fault({ method: 'POST', path: `${rosters}/`, kind: 'lost' });
  await page.getByTestId('RosterShiftEdit#btnCancel').click();
  await page.getByRole('dialog').getByRole('button', { name: 'Huỷ ca' }).click();
  await expect(page.getByText('Đã huỷ ca')).toBeVisible();
  expect(live(await readDay(backEnd, day), employeeId)).toEqual([]);

  await page.getByRole('button', { name: 'Về lịch ca' }).click();
  await expect(cell).toHaveAccessibleName('Xếp ca');
  await cell.click({ delay: 400 });
  await page.getByTestId('ShiftTemplatePickerField#empty').click();
  await page.getByTestId(`ShiftTemplatePickerSheet#item-${shift.shiftTemplateId}`).click();
  const create = page.getByTestId('ManagerShiftAssign#submit');
  await expect(page.getByText('Không phát hiện vấn đề tuân thủ')).toBeVisible();
  await backEnd.fault({ method: 'POST', path: rosters, exact: true, kind: 'lost' });
  await create.dblclick();
  await expect(page.getByText('Đã xếp ca thành công')).toBeVisible();
  await expect(cell).toHaveText(shift.shiftTemplateCode!);
  expect(live(await readDay(backEnd, day), employeeId)).toMatchObject([
    { shiftTemplateId: shift.shiftTemplateId, state: 'scheduled' },
  ]);
});
