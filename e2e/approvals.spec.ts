/*
 * Tests approvals from both sides: what people see on their phones, and what the back end has
 * stored afterwards. Requests sent straight to the back end prepare data, act as a second device
 * and check the outcome, while `fault` makes chosen calls go wrong. The three tests cover a single
 * approval, a bulk rejection and a delegation. In each of them taps are repeated or answers fail,
 * and the stored records must still show every decision exactly once.
 */
import type { Page } from '@playwright/test';
import type { ApprovalInboxItem, ApprovalSession, Delegation } from '@/features/hrm/approvals/approvalsApi';
import { type BackEnd, expect, leaveAndComeBack, openScreen, raiseKeyboard, signIn, test } from './fixtures';

const SERVICE = '/hrm-approvals/v1';
/**
 * Moves the time seven hours ahead and then reads the UTC date, which gives the day in Vietnam
 * whatever the machine's time zone: 18:00 UTC on the 1st becomes 01:00 on the 2nd.
 */
const vnDay = (time: number) => new Date(time + 7 * 3_600_000).toISOString().slice(0, 10);
const inDays = (days: number) => vnDay(Date.now() + days * 86_400_000);
const row = (page: Page, { sessionId }: ApprovalInboxItem) => page.getByTestId(`ApprovalInbox#row-${sessionId}`);

/**
 * Reads as the manager, whoever is signed in on the phones.
 */
const read = async <T>(backEnd: BackEnd, path: string) =>
  (await backEnd.request<{ data: T }>('manager', 'GET', `${SERVICE}/${path}`)).data;
const inbox = (backEnd: BackEnd) => read<ApprovalInboxItem[]>(backEnd, 'inbox?limit=99');
const sessionOf = (backEnd: BackEnd, id: string) => read<ApprovalSession>(backEnd, `sessions/${id}`);

test('a leave is approved once although the answer gets lost, and a push shows the employee the decision', async ({
  page,
  newPhone,
  backEnd,
}) => {
  // The ids from before the request is filed. The new session is then found as the one that isn't
  // among them, without relying on its place in the inbox.
  const known = (await inbox(backEnd)).map(({ sessionId }) => sessionId);
  const day = inDays(40);
  const { data: types } = await backEnd.request<{ data: { id: string }[] }>(
    'waiter',
    'GET',
    '/hrm-leaves/v1/leave-types',
  );
  const leave = { leaveTypeId: types[0]!.id, fromDate: day, toDate: day, reason: 'Dự đám cưới của em gái' };
  await backEnd.request('waiter', 'POST', '/hrm-leaves/v1/mobile/requests', leave);
  const filed = (await inbox(backEnd)).find(({ sessionId }) => !known.includes(sessionId))!;

  await signIn(page, 'waiter');
  await openScreen(page, '/(screens)/hrm/approvals/my-requests');
  await page.getByTestId(`MyRequests#row-${filed.sessionId}`).click();
  await expect(page.getByText('Chờ duyệt', { exact: true }).last()).toBeVisible();
  await expect(page.getByText('Xem đơn nghỉ')).toBeVisible();

  const managers = await newPhone();
  await signIn(managers, 'manager');
  await openScreen(managers, '/hrm-approvals');
  await managers.getByTestId('ApprovalInbox#filter-leave_request').click();
  await row(managers, filed).click();
  // Has to be set before the approval is sent. The decision reaches the back end but its answer
  // doesn't reach the phone, so the app has to find out by itself that it was approved.
  await backEnd.fault({ method: 'POST', path: `${SERVICE}/sessions/`, kind: 'lost' });
  await managers.getByTestId('ApprovalSession#approve').click();
  // The second tap must not lead to a second decision; the last line of this test checks that.
  await managers.getByTestId('ConfirmApproveSheet#confirm').dblclick();
  await expect(managers.getByText('Đã phê duyệt')).toBeVisible();
  await expect(managers.getByTestId('ApprovalSession#approve')).toBeHidden();
  // The screen closes by itself, and the inbox no longer lists the request.
  await expect(managers.getByText('Chi tiết đơn duyệt')).toBeHidden();
  // Counts rows instead of checking visibility: the row must be gone, not just covered or scrolled
  // away.
  await expect(row(managers, filed)).toHaveCount(0);

  // Points to the session, so that the push can lead the employee to this request.
  const velm = { refType: 'approval_session', refId: filed.sessionId };
  await backEnd.push(['waiter'], {
    title: 'Đơn nghỉ',
    body: 'Đã duyệt',
    additionalData: { velm },
    click: true,
  });
  await expect(page.getByText('Phạm Hoàng Ngọc Anh · Duyệt').last()).toBeVisible();
  // An array in `toMatchObject` must have the same length, so `[{}]` means exactly one decision,
  // whatever it contains.
  expect(await sessionOf(backEnd, filed.sessionId)).toMatchObject({ status: 'approved', decisions: [{}] });
});

test('a bulk rejection leaves out a request that has just been approved elsewhere, on the smallest phone', async ({
  page,
  backEnd,
}) => {
  await page.setViewportSize({ width: 320, height: 568 });
  await signIn(page, 'manager');
  await openScreen(page, '/hrm-approvals');
  // The first three are selected below. The others are kept to prove at the end that the batch
  // didn't touch them.
  const [first, second, third, ...others] = (await inbox(backEnd)).filter(
    ({ requestTypeCode }) => requestTypeCode === 'leave_request',
  );
  await page.getByTestId('ApprovalInbox#filter-leave_request').click();
  await page.getByText('Chọn nhiều').click();
  for (const item of [first!, second!, third!]) await row(page, item).click();
  await expect(page.getByText('Đã chọn 3')).toBeVisible();

  // Two requests can be read between the header and the buttons.
  const rows = page.locator('[data-testid^="ApprovalInbox#row-"]');
  // The wheel acts on what is under the mouse, so the mouse goes over the list first. Selecting
  // rows may have scrolled it, and the positions are measured from its top.
  await rows.first().hover();
  await page.mouse.wheel(0, -2000);
  const bar = (await page.getByText('Duyệt 3 đơn').boundingBox())!;
  const lastMark = (await rows
    .nth(1)
    .getByText(/Còn|Quá hạn|Đã chờ/)
    .first()
    .boundingBox())!;
  // The lower edge of the second row's waiting or due text must lie above the button bar, or that
  // row couldn't be read.
  expect(lastMark.y + lastMark.height).toBeLessThan(bar.y);

  // Approved only after the phone has selected it, so the phone's selection is out of date when
  // the rejection is sent. The decision has to name the assignment, which is read from the
  // session.
  const elsewhere = await sessionOf(backEnd, second!.sessionId);
  await backEnd.request('manager', 'POST', `${SERVICE}/sessions/${second!.sessionId}/decisions`, {
    assignmentId: elsewhere.assignments![0]!.id,
    action: 'approved',
    sourceChannel: 'mobile',
  });
  await page.getByText('Từ chối', { exact: true }).click();
  const reason = page.getByTestId('DecisionReasonModal#input');
  // Five characters of the ten required, hence the hint that five more are needed.
  await reason.fill('Thiếu');
  await raiseKeyboard(page);
  // The hint is shown above the disabled button, and both above the keyboard.
  await expect(async () => {
    const hint = (await page.getByText('Cần nhập thêm 5 ký tự (tối thiểu 10)').boundingBox())!;
    const button = (await page.getByTestId('DecisionReasonModal#confirm').boundingBox())!;
    expect((await reason.boundingBox())!.y).toBeGreaterThan(0);
    expect(hint.y + hint.height).toBeLessThan(button.y);
    // On a screen 568 high, a keyboard of 250 leaves 318 for the sheet. The checks are repeated
    // until they pass, as the layout takes a moment to follow the keyboard.
    expect(button.y + button.height).toBeLessThan(568 - 250);
  }).toPass();
  await reason.fill('Ngày này thiếu người phục vụ');
  await raiseKeyboard(page, 0);

  // The whole batch is refused: the typed reason must be kept for the next try.
  await backEnd.fault({ method: 'POST', path: `${SERVICE}/sessions/bulk-decisions`, kind: 'refused' });
  await page.getByTestId('DecisionReasonModal#confirm').click();
  await expect(page.getByText('Yêu cầu bị từ chối')).toBeVisible();
  // One fewer than before: the request approved elsewhere has left the selection, while the other
  // two stay for the next try.
  await expect(page.getByText('Đã chọn 2')).toBeVisible();
  await page.getByText('Từ chối', { exact: true }).click();
  await expect(reason).toHaveValue('Ngày này thiếu người phục vụ');
  await page.getByTestId('DecisionReasonModal#confirm').click();
  await expect(page.getByText('Tất cả đã xử lý thành công')).toBeVisible();

  // Collected in the order of selection, so that each status can be matched to its request. The
  // second must still be approved and the unselected ones still be processing.
  const statuses = [];
  for (const { sessionId } of [first!, second!, third!, ...others])
    statuses.push((await sessionOf(backEnd, sessionId)).status);
  expect(statuses).toEqual(['rejected', 'approved', 'rejected', ...others.map(() => 'processing')]);
});

test('a cashier decides in the manager’s place until the delegation is cancelled', async ({
  page,
  newPhone,
  backEnd,
}) => {
  await signIn(page, 'cashier');
  await openScreen(page, '/hrm-approvals');
  // Shows that the cashier has nothing to decide before the delegation, so whatever appears later
  // comes from it.
  await expect(page.getByText('Không có việc nào chờ bạn').first()).toBeVisible();

  const managers = await newPhone();
  await signIn(managers, 'manager');
  await openScreen(managers, '/(screens)/hrm/approvals/delegations');
  await managers.getByRole('button', { name: 'Tạo uỷ quyền mới' }).click();
  await managers.getByTestId('Delegation#delegatee').click();
  await managers.getByText('Trần Quốc Bảo').click();
  await managers.getByTestId('Delegation#type-leave_request').click();
  await managers.getByTestId('Delegation#reason').fill('Họp vùng cả buổi chiều');
  const path = `${SERVICE}/delegations`;
  // The answer gets lost, and then the network for a moment.
  await backEnd.fault({ method: 'POST', path, kind: 'lost' });
  // Reading the list fails as well, so the app can't look up whether the delegation was stored and
  // has to say that this is unclear.
  await backEnd.fault({ method: 'GET', path, kind: 'failed', times: 2 });
  const send = managers.getByTestId('Delegation#send');
  await send.dblclick();
  await expect(managers.getByText(/chưa rõ yêu cầu đã tới nơi/)).toBeVisible();
  // The network has to work again before the second try.
  await backEnd.mend();
  await send.click();
  // Exactly one: the first try was stored although its answer was lost, and sending again must not
  // add another.
  await expect(managers.getByText('Đang hiệu lực')).toHaveCount(1);

  // This inbox was loaded before the delegation existed, so the cashier leaves and returns to see
  // the new requests.
  await leaveAndComeBack(page);
  await page.getByText('Uỷ quyền bởi Phạm Hoàng Ngọc Anh').first().click();
  await page.getByText('Trả lại').click();
  await page.getByTestId('DecisionReasonModal#input').fill('Bổ sung người thay ca');
  await page.getByTestId('DecisionReasonModal#confirm').click();
  await expect(page.getByText('Đã trả lại')).toBeVisible();
  await expect(page.getByText('Chi tiết đơn duyệt')).toBeHidden();

  await managers.getByText('Sửa / Gia hạn uỷ quyền').click();
  await managers.getByTestId('Delegation#newEnd').click();
  await managers.locator('dialog input').fill(inDays(9));
  await managers.getByRole('button', { name: 'OK' }).click();
  await managers.getByTestId('Delegation#reason').last().fill('Chuyến công tác kéo dài');
  await managers.getByTestId('Delegation#update').click();
  // The form closes once the change is saved; reading the back end sooner could return the old
  // end.
  await expect(managers.getByTestId('Delegation#update')).toBeHidden();
  const [extended] = await read<Delegation[]>(backEnd, 'delegations');
  // `endAt` is a moment in time, so it is turned into a day in Vietnam before it is compared with
  // the chosen day.
  expect(vnDay(Date.parse(extended!.endAt))).toBe(inDays(9));

  await managers.getByRole('button', { name: 'Huỷ uỷ quyền' }).click();
  await managers.getByTestId('HrmQuestion#confirm').dblclick();
  await expect(managers.getByText('Không có uỷ quyền nào')).toBeVisible();
  // With the delegation cancelled, the manager's requests must be gone from the cashier's inbox
  // after it is loaded again.
  await leaveAndComeBack(page);
  await expect(page.getByText('Không có việc nào chờ bạn').first()).toBeVisible();

  const held = await read<Delegation[]>(backEnd, 'delegations');
  // The length has to match here too: lost answer, retry, extension and double tap together leave
  // a single record for this person, still limited to leave requests.
  expect(held.filter(({ delegateeName }) => delegateeName === 'Trần Quốc Bảo')).toMatchObject([
    { status: 'cancelled', scope: 'specific_types', requestTypeCodes: ['leave_request'] },
  ]);
});
