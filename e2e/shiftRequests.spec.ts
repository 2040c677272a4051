/*
 * Takes requests about shifts through their whole course: corrections, regularizations and swaps
 * are sent, returned, accepted, approved or rejected. The page does the part under test, while
 * backEnd prepares data, plays other people and reads back what was stored. Many steps combine a
 * double click with a lost answer, and the stored list must then hold a single request. Others
 * hold an upload or an answer back, act in the meantime and release it, to check that a late
 * result doesn't disturb what is open by then. The expected dates are calendar days at UTC+7.
 */
import type { Page } from '@playwright/test';
import type { ApprovalInboxItem, ApprovalSession } from '@/features/hrm/approvals/approvalsApi';
import type { CorrectionRequest, Regularization, ShiftSwap } from '@/features/hrm/shifts/shiftRequestsApi';
import type { Shift } from '@/features/hrm/shifts/shiftsApi';
import { type BackEnd, expect, holdRequests, openScreen, type Role, signIn, tapTwice, test } from './fixtures';

const SHIFTS = '/hrm-shifts/v1';
const DAY = 86_400_000;
/**
 * The day is read after a shift of seven hours: at 20:00 UTC on 3 May it gives 4 May, and
 * vnDay(-7) gives 27 April.
 */
const vnDay = (days = 0) => new Date(Date.now() + 7 * 3_600_000 + days * DAY).toISOString().slice(0, 10);
/**
 * The content is plain text under an image type, which is enough for a file that is uploaded but
 * not looked at here.
 */
const photo = (name: string) => ({ name, mimeType: 'image/png', buffer: Buffer.from('ảnh') });

/**
 * Unwraps the data field of an answer. T is only a promise to the compiler: nothing checks the
 * answer's shape at run time.
 */
const read = async <T>(backEnd: BackEnd, role: Role, path: string) =>
  (await backEnd.request<{ data: T }>(role, 'GET', path)).data;
/**
 * Reads the shifts of whoever the role stands for at that moment, by default from 7 days ago to 7
 * days ahead. A shift outside that range isn't found by the tests.
 */
const shiftsOf = (backEnd: BackEnd, role: Role, from = -7, to = 7) =>
  read<Shift[]>(backEnd, role, `${SHIFTS}/me/shifts?from=${vnDay(from)}&to=${vnDay(to)}`);

/**
 * Expects one open dialog with a single input, because Playwright refuses to fill a locator that
 * matches several elements.
 */
async function pickTime(page: Page, field: string, time: string) {
  await page.getByTestId(field).click();
  await page.locator('dialog input').fill(time);
  await page.getByRole('button', { name: 'OK' }).click();
}

async function attach(page: Page, name: string) {
  // The wait for the file chooser has to start before the click, or the event could pass
  // unnoticed. It is awaited only after the click that causes it.
  const choosing = page.waitForEvent('filechooser');
  await page
    .getByText(/^(Đính kèm ảnh \/ tài liệu|Vui lòng đính kèm chứng từ)$/)
    .last()
    .click();
  await (await choosing).setFiles([photo(name)]);
  // Seeing the file's name proves that the form has taken it, so a caller can submit right away.
  await expect(page.getByText(name)).toBeVisible();
}

/** The manager sends a request back, to be changed. */
async function giveBack(backEnd: BackEnd, requestId: string) {
  const root = '/hrm-approvals/v1';
  // The inbox is searched session by session, because the request's id is compared with the owner
  // named in the session's details. The first match is returned and ends the search.
  for (const { sessionId } of await read<ApprovalInboxItem[]>(backEnd, 'manager', `${root}/inbox?limit=99`)) {
    const session = await read<ApprovalSession>(backEnd, 'manager', `${root}/sessions/${sessionId}`);
    if (session.ownerEntityId !== requestId) continue;
    const assignmentId = session.assignments!.find(({ status }) => status === 'pending')!.id;
    const decision = {
      assignmentId,
      action: 'returned',
      reason: 'Bổ sung bảng công có chữ ký',
      sourceChannel: 'mobile',
    };
    return backEnd.request('manager', 'POST', `${root}/sessions/${sessionId}/decisions`, decision);
  }
  // Without this error a request that isn't found would pass silently, and the test would fail
  // later at a less telling place.
  throw new Error('The request is in nobody’s inbox');
}

test('a forgotten check-out is corrected, returned, sent again and approved, although an answer gets lost', async ({
  page,
  backEnd,
  newPhone,
}) => {
  const forgotten = (await shiftsOf(backEnd, 'employee')).find(({ state }) => state === 'missing_checkout')!;
  // This is a function so that the list is read when it is called, after the form has been sent.
  const corrections = () => read<CorrectionRequest[]>(backEnd, 'employee', `${SHIFTS}/correction-requests?scope=mine`);
  await signIn(page, 'employee');
  await openScreen(page, `/(screens)/hrm/shifts/correction-create?shiftId=${forgotten.id}`);
  await expect(page.getByText('Đơn gắn cố định với ca đã chọn')).toBeVisible();
  await pickTime(page, 'CorrectionForm#checkOut', '14:35');
  await page.getByTestId('CorrectionForm#reason').fill('Quên chấm công ra vì nhận hàng trễ');
  await attach(page, 'bang-cong.png');
  const path = `${SHIFTS}/correction-requests`;
  // With exact, the fault is limited to the creation itself and spares longer paths, such as the
  // one for the evidence used at the end.
  await backEnd.fault({ method: 'POST', path, exact: true, kind: 'lost' });
  await page.getByTestId('CorrectionForm#submit').dblclick();
  await expect(page.getByText('Đã gửi đơn!')).toBeVisible();

  const [correction, ...more] = await corrections();
  // Neither the double click nor the lost answer may leave a second request behind.
  expect(more).toEqual([]);
  expect(correction!.requestedCheckOut).toBe(`${forgotten.date}T14:35:00+07:00`);
  await giveBack(backEnd, correction!.id);

  await openScreen(page, '/(screens)/hrm/shifts/my-corrections');
  await page.getByTestId('MyCorrections#filter-returned').click();
  const card = page.getByTestId(`CorrectionEntry#c-${correction!.id}`);
  await card.getByText('Sửa giờ vào & ra').click();
  await card.getByText('Xem audit trail').click();
  await expect(card.getByText('Bổ sung bảng công có chữ ký')).toBeVisible();
  await card.getByText('Sửa & gửi lại').click();
  // The new time differs from the first, 14:35, so the finished shift shows which version was
  // approved.
  await pickTime(page, 'CorrectionResubmit#checkOut', '14:20');
  await attach(page, 'co-chu-ky.png');
  await page.getByTestId('CorrectionResubmit#send').click();
  // The filter still shows returned requests only. The list is empty because the request is
  // waiting for approval again, so the next step switches to all of them.
  await expect(page.getByText('Chưa có đơn chỉnh công / điều chỉnh công')).toBeVisible();
  await page.getByTestId('MyCorrections#filter-all').click();
  await expect(card).toContainText('Chờ duyệt');

  const managers = await newPhone();
  await signIn(managers, 'manager');
  await openScreen(managers, '/(screens)/hrm/shifts/approvals');
  await managers.getByTestId(`ShiftApprovals#row-${correction!.id}`).click();
  await managers.getByTestId('ShiftDecision#approve').click();
  await expect(managers.getByTestId(`ShiftApprovals#row-${correction!.id}`)).toBeHidden();

  const [shift] = (await shiftsOf(backEnd, 'employee')).filter(({ id }) => id === forgotten.id);
  expect(shift).toMatchObject({ state: 'completed', actualCheckOut: `${forgotten.date}T14:20:00+07:00` });
  const evidence = await read<{ filename: string }[]>(backEnd, 'employee', `${path}/${correction!.id}/evidence-urls`);
  // Only the second file is left: the evidence sent with the new version takes the place of the
  // first.
  expect(evidence.map(({ filename }) => filename)).toEqual(['co-chu-ky.png']);
});

test('a shift swap is proposed, accepted and approved on three phones', async ({ page, backEnd, newPhone }) => {
  // The cashier's phone belongs to another waiter today.
  const colleague = '00000000-0000-0000-0000-000000000010';
  // This must come before the shifts are read, since the cashier's role then answers for the
  // colleague.
  await backEnd.change('cashier', { employeeId: colleague });
  const swaps = () => read<ShiftSwap[]>(backEnd, 'waiter', `${SHIFTS}/shift-swaps?scope=mine`);
  // Dates in the form YYYY-MM-DD sort like text, so > means later than today. A shift today
  // doesn't count as free.
  const isFree = ({ state, date }: Shift) => state === 'scheduled' && date > vnDay();
  // Takes the second free shift of each person, so both need at least two within the coming week.
  const [given, taken] = await Promise.all(
    (['waiter', 'cashier'] as const).map(async (role) => (await shiftsOf(backEnd, role)).filter(isFree).at(1)!),
  );

  await signIn(page, 'waiter');
  await openScreen(page, '/(screens)/hrm/shifts/swap-create');
  await page.getByTestId(`SwapCreate#mine-${given!.id}`).click();
  await page.getByTestId('SwapCreate#next').click();
  await page.getByTestId(`SwapCreate#theirs-${taken!.id}`).click();
  // The second tap must not carry the form past the step with the note, which is filled in next.
  await tapTwice(page.getByTestId('SwapCreate#next'));
  await page.getByTestId('SwapCreate#note').fill('Mình đưa mẹ đi khám, cảm ơn bạn!');
  await backEnd.fault({ method: 'POST', path: `${SHIFTS}/shift-swaps`, exact: true, kind: 'lost' });
  await page.getByTestId('SwapCreate#send').dblclick();
  await expect(page.getByText('Đã gửi đề xuất!')).toBeVisible();
  await expect(page.getByText(/^Hết hạn \d\d\/\d\d/)).toBeVisible();
  // The waiter may have other swaps, so only proposals that give away this shift are counted.
  const proposed = (await swaps()).filter(({ proposerShift }) => proposerShift?.id === given!.id);
  expect(proposed).toHaveLength(1);
  const address = `/(screens)/hrm/shifts/swap/${proposed[0]!.id}`;

  const [partners, managers] = [await newPhone(), await newPhone()];
  await signIn(partners, 'cashier');
  await openScreen(partners, address);
  // The slash at the end, without exact, aims the fault at paths below the list, where a single
  // proposal is answered.
  await backEnd.fault({ method: 'POST', path: `${SHIFTS}/shift-swaps/`, kind: 'lost' });
  await partners.getByTestId('SwapDetail#accept').dblclick();
  await expect(partners.getByText('Đề xuất đổi ca')).toBeHidden();

  await signIn(managers, 'manager');
  await openScreen(managers, '/(screens)/hrm/shifts/approvals');
  await managers.getByTestId(`ShiftApprovals#row-${proposed[0]!.id}`).click();
  await managers.getByTestId('ShiftDecision#approve').click();
  await expect(managers.getByTestId(`ShiftApprovals#row-${proposed[0]!.id}`)).toBeHidden();

  await openScreen(page, address);
  await expect(page.getByText('Đã duyệt')).toBeVisible();
  await expect(page.getByText('Huỷ đề xuất')).toBeHidden();
  const mine = (await shiftsOf(backEnd, 'waiter')).map(({ id }) => id);
  // The swap must have worked in both directions: the waiter has gained the colleague's shift and
  // lost the own one.
  expect(mine).toContain(taken!.id);
  expect(mine).not.toContain(given!.id);
});

test('an upload that ends late leaves the next sheet open, and leaving a form during its upload sends nothing', async ({
  page,
  backEnd,
}) => {
  const requests = `${SHIFTS}/regularizations`;
  const absent = (await shiftsOf(backEnd, 'waiter')).find(({ state }) => state === 'absent')!;
  const reason = 'Đi làm nhưng máy quét bị hỏng';
  const times = { requestedCheckIn: '07:00', requestedCheckOut: '15:00' };
  const body = { type: 'absent_to_present', shiftId: absent.id, reason, ...times };
  // This request is created and returned through the server, so that the waiter has a second
  // returned entry beside the correction that is already in the list.
  await backEnd.request('waiter', 'POST', requests, body);
  const own = await read<Regularization[]>(backEnd, 'waiter', `${requests}?scope=mine`);
  const regularization = own.find(({ status }) => status === 'pending')!;
  await giveBack(backEnd, regularization.id);

  await signIn(page, 'waiter');
  await openScreen(page, '/(screens)/hrm/shifts/my-corrections');
  // The filter on the text for returned requests is applied at each use. Once the entry is sent
  // again it no longer matches, which is what the check for hidden relies on later.
  const returned = page.locator('[data-testid^="CorrectionEntry#c-"]').filter({ hasText: 'Bị trả lại' });
  await returned.getByText('Sửa giờ ra').click();
  await returned.getByText('Sửa & gửi lại').click();
  await attach(page, 'bang-cong.png');
  // Uploads are held from here on, so sending stays unfinished until resubmit() is called.
  const resubmit = await holdRequests(page, '**/public/store/**');
  const resubmitted = page.waitForResponse((answer) => answer.url().endsWith('/resubmit') && answer.ok());
  await page.getByTestId('CorrectionResubmit#send').click();
  // A click near the top edge lands outside the sheet and closes it while its upload is still
  // running.
  await page.mouse.click(180, 20);
  await expect(page.getByTestId('CorrectionResubmit#send')).toBeHidden();
  await expect(returned.getByText('Đang gửi lại...')).toBeVisible();

  const next = page.getByTestId(`CorrectionEntry#r-${regularization.id}`);
  await next.getByText('Vắng → có mặt').click();
  await next.getByText('Sửa & gửi lại').click();
  const field = page.getByTestId('CorrectionResubmit#reason');
  // The half-written text is the evidence: if the end of the first upload closed or reset this
  // second sheet, it would be gone.
  await field.fill('Đang viết dở cho đơn thứ hai');
  resubmit();
  await resubmitted;
  await expect(returned).toBeHidden();
  await expect(field).toHaveValue('Đang viết dở cho đơn thứ hai');

  // Recording starts only after the first resubmission has been answered, so that request isn't in
  // the list.
  const posts: string[] = [];
  page.on('request', (request) => {
    const url = request.url();
    // Only requests about shifts: the phone may register for pushes at any time.
    if (request.method() === 'POST' && url.includes(SHIFTS) && !url.endsWith('upload-url')) posts.push(url);
  });
  const late = (await shiftsOf(backEnd, 'waiter')).find(({ flags }) => flags?.late_check_in)!;
  await openScreen(page, `/(screens)/hrm/shifts/correction-create?shiftId=${late.id}`);
  await page.getByTestId('CorrectionForm#reason').fill('Máy quét chậm nên vào trễ');
  await attach(page, 'may-quet.png');
  // The hold is set after the file has been attached and before the form is sent, which leaves
  // time to cancel during the upload.
  const upload = await holdRequests(page, '**/public/store/**');
  const uploaded = page.waitForResponse((answer) => answer.url().includes('/public/store/'));
  await page.getByTestId('CorrectionForm#submit').click();
  await page.getByText('Huỷ', { exact: true }).last().click();
  await expect(page.getByTestId('CorrectionForm#submit')).toBeHidden();
  await expect(page.getByText(/^Đơn “Sửa giờ chấm công” chưa được gửi/)).toBeVisible();
  upload();
  // The upload has to end before the list is checked. An empty list while it was still held would
  // prove nothing.
  await uploaded;
  expect(posts).toEqual([]);
});

test('a manager’s correction for an employee offers only that employee’s shifts, and needs another approver', async ({
  page,
  backEnd,
}) => {
  await signIn(page, 'manager');
  await openScreen(page, '/(screens)/hrm/shifts/correction-on-behalf');
  // Waits until the field shows the new name, so that the next step doesn't work with the employee
  // chosen before.
  const choose = async (name: string) => {
    await page.getByTestId('CorrectionForm#employee').click();
    await page.getByRole('radio', { name }).click();
    await expect(page.getByTestId('CorrectionForm#employee')).toContainText(name);
  };
  await choose('Nguyễn Thị Phương Thảo');
  await page.getByTestId('CorrectionForm#shift').click();
  await page.getByRole('radio', { name: 'phục vụ' }).first().click();
  const reason = page.getByTestId('CorrectionForm#reason');
  await reason.fill('Quên chấm công vì đưa khách ra xe');

  // With the answer for the second employee held back, the list must be empty. A shift still
  // offered at this point would belong to the first employee.
  const answer = await holdRequests(page, `**${SHIFTS}/employees/**`);
  await choose('Đỗ Minh Khôi');
  await page.getByTestId('CorrectionForm#shift').click();
  await expect(page.getByRole('radio', { name: 'phục vụ' })).toHaveCount(0);
  answer();
  await page.getByRole('radio', { name: 'Vắng không phép' }).click();
  await pickTime(page, 'CorrectionForm#actualCheckIn', '06:00');
  await pickTime(page, 'CorrectionForm#actualCheckOut', '14:00');
  // The reason was written for the first employee and must not be carried over to the second.
  await expect(reason).toHaveValue('');
  await reason.fill('Làm ở kho phụ không có máy quét');
  // Times and reason are filled in, but this kind of request can't be sent until a file is
  // attached.
  await expect(page.getByTestId('CorrectionForm#submit')).toBeDisabled();
  await attach(page, 'kho-phu.png');
  await backEnd.fault({ method: 'POST', path: `${SHIFTS}/regularizations`, exact: true, kind: 'lost' });
  await page.getByTestId('CorrectionForm#submit').dblclick();
  await expect(page.getByText('Đang chờ phê duyệt (Four-Eyes)')).toBeVisible();

  // The request is read as the employee it was filed for, and createdBy still names the manager
  // who filed it.
  const [filed, ...others] = await read<Regularization[]>(backEnd, 'employee', `${SHIFTS}/regularizations?scope=mine`);
  expect(others).toEqual([]);
  expect(filed).toMatchObject({ type: 'absent_to_present', createdBy: 'Phạm Hoàng Ngọc Anh' });
  const inbox = await read<{ id: string }[]>(backEnd, 'manager', `${SHIFTS}/approvals/inbox?limit=99`);
  // Whoever files a request may not approve it, so it must stay out of the manager's own inbox.
  expect(inbox.map(({ id }) => id)).not.toContain(filed!.id);
});

test('a bulk decision names a request that was already decided, and works although its answer gets lost', async ({
  page,
  backEnd,
}) => {
  type Item = { id: string; type: string; employeeName: string };
  // The inbox is read anew at each call, so the same helper serves before and after a decision.
  const ofType = async (wanted: string) =>
    (await read<Item[]>(backEnd, 'manager', `${SHIFTS}/approvals/inbox?limit=99`)).filter(
      ({ type }) => type === wanted,
    );
  const row = ({ id }: Item) => page.getByTestId(`ShiftApprovals#row-${id}`);
  // Selecting several must be switched on first, so that the taps mark the rows. They follow one
  // another because each is awaited.
  const select = async (items: Item[]) => {
    await page.getByText('Chọn nhiều').click();
    for (const item of items) await row(item).click();
  };
  await signIn(page, 'manager');
  await openScreen(page, '/(screens)/hrm/shifts/approvals');

  const corrections = await ofType('correction');
  const [swap] = await ofType('swap');
  await select(corrections);
  // The selection already holds corrections, so a request of another type is turned down with a
  // message.
  await row(swap!).click();
  await expect(page.getByText('Chỉ chọn được các đơn cùng loại để duyệt hàng loạt.')).toBeVisible();
  const faster = corrections[0]!;
  // The first correction is approved behind the page's back, while its row is still selected
  // there. The bulk decision then meets one request that is already settled.
  await backEnd.request('manager', 'POST', `${SHIFTS}/correction-requests/${faster.id}/approve`);
  await page.getByTestId('ShiftApprovals#approve').dblclick();
  await expect(page.getByText('Yêu cầu này đã được xử lý')).toBeVisible();
  await expect(page.getByText(faster.employeeName).last()).toBeVisible();
  await page.getByRole('button', { name: 'Đóng' }).last().click();
  // The settled request must not stop the others: no correction may be left in the inbox.
  expect(await ofType('correction')).toEqual([]);

  const regularizations = await ofType('regularization');
  await select(regularizations);
  await page.getByRole('button', { name: 'Từ chối' }).click();
  await page.getByTestId('DecisionReasonModal#input').fill('Không có trong sổ trực của quán');
  await backEnd.fault({ method: 'POST', path: `${SHIFTS}/approvals/bulk`, kind: 'lost' });
  await page.getByTestId('DecisionReasonModal#confirm').click();
  // The button for selecting several is back, which shows that the selection has ended although
  // the answer got lost.
  await expect(page.getByText('Chọn nhiều')).toBeVisible();
  await expect(row(regularizations[0]!)).toBeHidden();
  const held = await read<Regularization[]>(backEnd, 'manager', `${SHIFTS}/regularizations?scope=all`);
  const decided = held.filter(({ id }) => regularizations.some((item) => item.id === id));
  // The expected list has one entry for each selected request. With two selected it is rejected
  // twice, so a request that wasn't found would fail the test as well.
  expect(decided.map(({ status }) => status)).toEqual(regularizations.map(() => 'rejected'));
});
