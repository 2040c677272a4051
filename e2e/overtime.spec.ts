/*
 * Takes overtime requests through their states, from assignment or filing through approval and
 * start to the end, on the phones of different roles. The page does the pressing, while
 * `requestsOf` finds a request by role and state and `held` reads a single one, so each change is
 * checked where it is stored. Several tests cut off answers with `fault` and later restore them
 * with `mend`; in between, the app must admit that it doesn't know the outcome.
 */
import type { Page } from '@playwright/test';
import type { OtRequest, OtState } from '@/features/hrm/overtime/overtimeApi';
import { approve } from './approve';
import { type BackEnd, expect, openScreen, type Role, signIn, test } from './fixtures';

const HOUR = 3_600_000;
/** "2027-03-05T18:30" in Vietnam, so many hours from now. */
const vnTime = (hours = 0) => new Date(Date.now() + (7 + hours) * HOUR).toISOString().slice(0, 16);
/**
 * Pads the number to two digits to keep the id's length: 5 ends in `05`, 12 in `12`. Works up to
 * 99.
 */
const employee = (id: number) => `00000000-0000-0000-0000-0000000000${String(id).padStart(2, '0')}`;
const smallPhone = { width: 320, height: 568 };

async function pick(page: Page, field: string, value: string) {
  await page.getByTestId(field).click();
  await page.locator('dialog input').fill(value);
  await page.getByRole('button', { name: 'OK' }).click();
}

/**
 * Expects times like "2027-03-05T18:30": the first ten characters are the date, those from 11 on
 * the time. The date of `end` is ignored, so an end earlier than the start stands for the next
 * day.
 */
async function planOvertime(page: Page, screen: string, start: string, end: string) {
  await pick(page, `${screen}#dateField`, start.slice(0, 10));
  await pick(page, `${screen}#startTimeField`, start.slice(11));
  await pick(page, `${screen}#endTimeField`, end.slice(11));
  await page.getByTestId(`${screen}#inputReason`).fill('Khách đoàn ở lại muộn');
}

/**
 * Each state becomes a parameter of its own, as in `&state=approved`. Without states, the request
 * isn't narrowed down by state.
 */
const requestsOf = async (backEnd: BackEnd, role: Role, ...state: OtState[]) => {
  const states = state.map((each) => `&state=${each}`).join('');
  const path = `/hrm-overtime/v1/requests?scope=mine&limit=99${states}`;
  return (await backEnd.request<{ data: OtRequest[] }>(role, 'GET', path)).data;
};
const held = async (backEnd: BackEnd, role: Role, id: string) =>
  (await backEnd.request<{ data: OtRequest }>(role, 'GET', `/hrm-overtime/v1/requests/${id}`)).data;

test('an assigned overtime that is started by a double tap runs until the employee ends it', async ({
  page,
  newPhone,
  backEnd,
}) => {
  await page.setViewportSize(smallPhone);
  await signIn(page, 'manager');
  await openScreen(page, '/(screens)/hrm/overtime/assign');
  await page.getByTestId(`OtAssignScreen#employee-${employee(5)}`).click();
  // Begins now, so the employee can start it right after agreeing, without the question that comes
  // up for an early start.
  await planOvertime(page, 'OtAssignScreen', vnTime(), vnTime(2));
  const path = '/hrm-overtime/v1/requests/assign';
  const assign = page.getByTestId('OtAssignScreen#btnSubmit');
  // A clear refusal comes first: the form must stay usable, and the refused attempt must leave no
  // request behind.
  await backEnd.fault({ method: 'POST', path, kind: 'refused' });
  await assign.click();
  await expect(page.getByText('Yêu cầu bị từ chối')).toBeVisible();
  // The answer gets lost, but the team's requests show that the assignment has arrived.
  await backEnd.fault({ method: 'POST', path, kind: 'lost' });
  await assign.dblclick();
  await expect(assign).toBeHidden();
  // The employee may have other requests awaiting consent, so the reason typed above picks out
  // this one. Three presses in all must have led to a single request.
  const assigned = (await requestsOf(backEnd, 'employee', 'pending_employee_consent')).filter(
    ({ reason }) => reason === 'Khách đoàn ở lại muộn',
  );
  expect(assigned).toHaveLength(1);
  const { id } = assigned[0]!;

  // A second phone keeps the manager signed in while the employee answers.
  const phone = await newPhone();
  await phone.setViewportSize(smallPhone);
  await signIn(phone, 'employee');
  await openScreen(phone, '/(screens)/hrm/overtime/my-requests');
  await phone.getByTestId(`OtMyRequestsScreen#row-${id}`).click();
  const button = phone.getByTestId('OtDetailScreen#btnPrimary');
  await expect(button).toHaveText('Đồng ý');
  // The same button first agrees, then starts, then ends. The second tap of each pair must not
  // trigger the step that has just taken its place.
  await button.dblclick();
  await expect(button).toHaveText('Bắt đầu tăng ca');
  // Read from the back end, as a label alone wouldn't show whether the second tap had already sent
  // the start.
  expect((await held(backEnd, 'employee', id)).state).toBe('approved');
  await button.dblclick();
  await expect(button).toHaveText('Kết thúc tăng ca');
  // A third tap, just after the button has changed, must not end the overtime.
  await button.click({ force: true });
  await expect(button).toBeEnabled();
  // A clock still below ten seconds shows that it counts from the start just made.
  await expect(phone.getByText(/^00:00:0\d$/).first()).toBeVisible();
  expect(await held(backEnd, 'employee', id)).toMatchObject({ state: 'in_progress' });

  // By now the button has been showing its new meaning for a while, so a tap is intended and must
  // end the overtime.
  await button.dblclick();
  await expect(phone.getByText('Kết quả snapshot')).toBeVisible();
  await expect(button).toHaveText('Về danh sách đơn');
  expect((await held(backEnd, 'employee', id)).state).toBe('completed');
});

test('an overtime whose start got no answer is found running, and can be ended', async ({ page, backEnd }) => {
  await signIn(page, 'waiter');
  const [request] = await requestsOf(backEnd, 'waiter', 'approved');
  const path = `/hrm-overtime/v1/requests/${request!.id}`;
  await openScreen(page, `/(screens)/hrm/overtime/${request!.id}`);
  const button = page.getByTestId('OtDetailScreen#btnPrimary');
  // The overtime is planned for later, so the app asks first. The second tap must not close the question.
  await button.dblclick();
  await expect(page.getByText(/Hiện sớm hơn \d\d phút/)).toBeVisible();
  // The start arrives without an answer, and reading the request fails as well. So the app can't
  // learn the state and has to offer to load it again.
  await backEnd.fault({ method: 'POST', path: `${path}/start`, kind: 'lost' });
  await backEnd.fault({ method: 'GET', path, kind: 'failed', times: 99 });
  await page.getByTestId('HrmQuestion#confirm').click();
  await expect(button).toHaveText('Tải lại trạng thái đơn');
  await backEnd.mend();
  await button.click();
  // After reloading, the button must offer the end. Offering the start again would mean that the
  // app had trusted its old copy.
  await expect(button).toHaveText('Kết thúc tăng ca');
  await button.click();
  await expect(page.getByText('Kết quả snapshot')).toBeVisible();
  expect((await held(backEnd, 'waiter', request!.id)).state).toBe('completed');
});

test('a request that was opened before its approval can be started from the push about the approval', async ({
  page,
  backEnd,
}) => {
  await signIn(page, 'waiter');
  const [request] = await requestsOf(backEnd, 'waiter', 'submitted');
  await openScreen(page, '/(screens)/hrm/overtime/my-requests');
  await page.getByTestId(`OtMyRequestsScreen#row-${request!.id}`).click();
  const button = page.getByTestId('OtDetailScreen#btnPrimary').filter({ visible: true });
  await expect(button).toHaveText('Huỷ đơn');
  // The screen must have finished loading the unapproved request. Otherwise it might fetch the
  // approved one by itself, and the push would prove nothing.
  await expect(button).toBeEnabled();
  // Approves past this phone, whose screen goes on showing the old state until the push arrives.
  await approve(backEnd, request!.id);
  const velm = { refType: 'overtime_request', refId: request!.id };
  await backEnd.push(['waiter'], { title: 'Đã duyệt', body: 'Tăng ca', additionalData: { velm }, click: true });
  await expect(button).toHaveText('Bắt đầu tăng ca');
});

test('an overtime past midnight is requested once although the answer gets lost and it is sent again', async ({
  page,
  backEnd,
}) => {
  await page.setViewportSize(smallPhone);
  await signIn(page, 'waiter');
  await openScreen(page, '/(screens)/hrm/overtime/create');
  // Eight days ahead, to stay apart from the requests that exist around today.
  const day = vnTime(24 * 8).slice(0, 10);
  await planOvertime(page, 'OtCreateScreen', `${day}T22:30`, `${day}T01:00`);
  // From 22:30 to 01:00 is 1.5 hours before midnight and 1 after. Without the change of day, the
  // end would lie before the start.
  await expect(page.getByText('2.5 giờ dự kiến · Sau ca')).toBeVisible();
  const path = '/hrm-overtime/v1/requests';
  await backEnd.fault({ method: 'POST', path, exact: true, kind: 'lost' });
  // Looking up the requests fails too, so the form can only say that the outcome is unclear.
  await backEnd.fault({ method: 'GET', path, kind: 'failed', times: 99 });
  const send = page.getByTestId('OtCreateScreen#btnSubmit');
  await send.dblclick();
  await expect(page.getByText(/chưa rõ yêu cầu đã tới nơi/)).toBeVisible();
  await backEnd.mend();
  // The first sending had arrived. This one must be recognised as the same request and still end
  // in the message of success.
  await send.dblclick();
  await expect(page.getByText('Đã gửi đơn tăng ca!')).toBeVisible();
  await expect(page.getByText('22:30 — 01:00')).toBeVisible();
  const filed = (await requestsOf(backEnd, 'waiter', 'submitted')).filter(({ date }) => date === day);
  // Exactly one request for that day, stored with the offset of Vietnam, so the time can't shift
  // with the device's zone.
  expect(filed).toMatchObject([{ plannedHours: 2.5, startTime: `${day}T22:30:00+07:00` }]);
});

test('an employee who can’t be assigned is named even if a search hides them; a forgotten overtime can be ended', async ({
  page,
  backEnd,
}) => {
  await signIn(page, 'manager');
  await openScreen(page, '/(screens)/hrm/reports/dashboard');
  await page.getByText('Tạo OT cho NV').click();
  await page.getByTestId(`OtAssignScreen#employee-${employee(12)}`).click();
  await page.getByTestId(`OtAssignScreen#employee-${employee(11)}`).click();
  // Narrows the list after both were chosen. The choice must outlast the search, including the
  // employee it hides.
  await page.getByTestId('OtAssignScreen#search').fill('Khôi');
  await expect(page.getByTestId(`OtAssignScreen#employee-${employee(12)}`)).toBeHidden();
  const day = vnTime(24 * 3).slice(0, 10);
  await planOvertime(page, 'OtAssignScreen', `${day}T18:00`, `${day}T20:00`);
  await page.getByTestId('OtAssignScreen#btnSubmit').click();
  await expect(page.getByText('Kết quả giao OT')).toBeVisible();
  await expect(page.getByText('Nhân viên đang được bảo vệ, không làm thêm giờ')).toBeVisible();
  // The result must name the person and not only the reason, since the list behind it no longer
  // shows them.
  await expect(page.getByText('Công Tằng Tôn Nữ Thùy Trang').last()).toBeVisible();

  await openScreen(page, '/(screens)/hrm/overtime/active');
  await expect(page.getByText('3 đang OT')).toBeVisible();
  // Strict matching demands a single hit: of the running overtimes, just one can be ended by the
  // manager at this point.
  await page.getByRole('button', { name: 'Kết thúc thay', disabled: false }).click();
  await page.getByTestId('DecisionReasonModal#input').fill('Nhân viên đã về từ tối qua');
  await page.getByTestId('DecisionReasonModal#confirm').click();
  await expect(page.getByText('2 đang OT')).toBeVisible();
  const path = `/hrm-overtime/v1/requests?scope=my_team&state=completed&limit=99`;
  const { data } = await backEnd.request<{ data: OtRequest[] }>('manager', 'GET', path);
  // Ending it for somebody else marks the request for review, and no other completed one in the
  // team carries that mark.
  expect(data.filter(({ needsReview }) => needsReview)).toMatchObject([{ employeeId: employee(10) }]);
});

test('a manager can start a colleague’s overtime before its approval, with a long enough reason', async ({
  page,
  backEnd,
}) => {
  const [request] = await requestsOf(backEnd, 'waiter', 'submitted');
  await signIn(page, 'manager');
  await openScreen(page, `/(screens)/hrm/overtime/${request!.id}`);
  await page.getByRole('button', { name: 'Kích hoạt OT khẩn cấp' }).click();
  const confirm = page.getByTestId('HrmQuestion#confirm');
  await page.getByTestId('EmergencyStartSheet#agreed').click();
  await page.getByTestId('EmergencyStartSheet#note').fill('Khách đoàn tới sớm');
  // The agreement is already ticked, so only the reason holds the button back: 18 characters are
  // too few, the 28 below are enough.
  await expect(confirm).toBeDisabled();
  await page.getByTestId('EmergencyStartSheet#note').fill('Khách đoàn tới sớm hai tiếng');
  await confirm.click();
  await expect(page.getByTestId('OtDetailScreen#btnPrimary')).toHaveText('Kết thúc tăng ca');
  // The state skips the approval, and `emergency` records that it did.
  expect(await held(backEnd, 'manager', request!.id)).toMatchObject({ state: 'in_progress', emergency: true });
});

test('if the employee record can’t be fetched, the overtime form says so, and “Thử lại” opens it', async ({
  page,
  backEnd,
}) => {
  await signIn(page, 'employee');
  await expect(page).toHaveURL(/hrm-home$/);
  // Set only once the home screen is open, so that signing in isn't affected and just the form
  // meets the failure.
  await backEnd.fault({ path: '/hrm-', kind: 'failed', times: 99 });
  await openScreen(page, '/(screens)/hrm/overtime/create');
  await expect(page.getByText('Không tải được dữ liệu', { exact: true }).last()).toBeVisible();
  await backEnd.mend();
  await page.getByRole('button', { name: 'Thử lại' }).last().click();
  // The form must open in place after the retry, without being left and entered again.
  await expect(page.getByTestId('OtCreateScreen#inputReason')).toBeVisible();
});
