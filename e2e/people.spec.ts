/*
 * Follows a manager through the staff screens: confirming new hires, finding someone in the team
 * and going from a violation to its request. The confirmation is the demanding part, as one of
 * three answers is lost and the retry must not confirm anyone twice. Its outcome is read from the
 * back end as well as from the screen.
 */
import type { ConfirmedArrival, TeamTierMember } from '@/features/hrm/employees/employeesApi';
import { expect, openScreen, signIn, test } from './fixtures';

/**
 * Builds an identifier whose last group is the number padded to 12 digits, so id(22) ends in
 * 000000000022.
 */
const id = (number: number) => `00000000-0000-0000-0000-${String(number).padStart(12, '0')}`;
const screen = (name: string) => `ExpectedArrivalsScreen#${name}`;
const sheet = (name: string) => `ConfirmArrivalSheet#${name}`;

test('three new hires are each confirmed once although an answer gets lost', async ({ page, backEnd }) => {
  await page.setViewportSize({ width: 320, height: 568 });
  await signIn(page, 'manager');
  await openScreen(page, '/(screens)/hrm/onboard/expected-arrivals');
  await page.getByTestId(screen('toggle-select')).click();
  for (const code of ['VZ0021', 'VZ0022', 'VZ0023']) await page.getByTestId(screen(`row-${code}`)).click();
  await page.getByTestId(screen('bulk-confirm')).click();

  // The address names a single employee, so the fault hits one of the three requests. That gives
  // the mixed result the sheet has to report: two confirmed and one unclear.
  const path = `/hrm-employees/v1/employees/${id(22)}/onboard/confirm-arrival`;
  await backEnd.fault({ method: 'POST', path, kind: 'lost' });
  await page.getByTestId(sheet('submit')).dblclick();
  await expect(page.getByText(/^Đã xác nhận 2\/3 người/)).toBeVisible();
  await expect(page.getByTestId(sheet('person-VZ0022'))).toContainText('Chưa rõ kết quả');
  // The lost request had reached the back end, so the retry must learn that this person is already
  // confirmed and treat that as done.
  await page.getByTestId(sheet('retry')).dblclick();
  await expect(page.getByTestId(sheet('person-VZ0022'))).toContainText('Đã được xác nhận từ trước');
  await page.getByTestId(sheet('done')).click();
  await expect(page.getByText('Không có hồ sơ chờ')).toBeVisible();

  await page.getByRole('tab', { name: 'Đã đến' }).click();
  await expect(page.getByTestId(screen('incomplete-VZ0023'))).toContainText('Chưa xong: Ca.');
  const { data } = await backEnd.request<{ data: ConfirmedArrival[] }>(
    'manager',
    'GET',
    '/hrm-employees/v1/onboard/arrivals',
  );
  // Sorted because the order doesn't matter here. An employee confirmed twice would appear twice
  // and fail; VZ0014 is in the list without being chosen above.
  expect(data.map(({ employeeCode }) => employeeCode).sort()).toEqual(['VZ0014', 'VZ0021', 'VZ0022', 'VZ0023']);
  const team = await backEnd.request<{ data: TeamTierMember[] }>(
    'manager',
    'GET',
    `/hrm-employees/v1/reporting/${id(4)}/team`,
  );
  expect(team.data.filter(({ status }) => status === 'pending')).toEqual([]);
});

test('a manager finds an employee who was lent to the team, and their history says so', async ({ page }) => {
  await signIn(page, 'manager');
  await openScreen(page, '/(screens)/hrm/team-roster');
  // Typed key by key and in lower case, although the code is written in capitals, so the search
  // has to ignore case.
  await page.getByTestId('TeamRosterScreen#search').pressSequentially('vz0025');
  await expect(page.getByText('Tầng 1 · Báo cáo trực tiếp')).toBeHidden();
  await page.getByTestId('TeamRosterScreen#row-VZ0025').click();
  await page.getByTestId('EmployeeDetailScreen#history').click();
  await expect(page.getByText('Tăng cường địa điểm')).toBeVisible();
});

test('violations can be filtered and lead to their exception request; a rule that protects an employee isn’t named', async ({
  page,
}) => {
  await signIn(page, 'manager');
  await openScreen(page, '/(screens)/hrm/compliance');
  const row = (number: number) =>
    page.getByTestId(`ViolationsListScreen#row-00000014-0000-0000-0000-${String(number).padStart(12, '0')}`);
  // The row may only show a general text that points to HR, not the name of the rule.
  await expect(row(1)).toContainText('Vi phạm rule bảo vệ NV — tham khảo HR');
  await page.getByTestId('ViolationsListScreen#chip-pending').click();
  // Once the first row is gone, the filter has taken effect, and the second row can be opened.
  await expect(row(1)).toBeHidden();
  await row(2).click();
  await page.getByTestId('ViolationDetailScreen#approval').click();
  await expect(page.getByText('Chuẩn bị nước dùng cho cuối tuần').first()).toBeVisible();
});
