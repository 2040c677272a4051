/*
 * Files, confirms, approves and cancels leave through the app and compares what the screen says
 * with what the back end holds. The usual path is to set a fault or hold requests, press a submit
 * button, and then look at the stored requests or at the POST bodies that a listener has
 * collected. Days are counted from the current time, so no fixed date runs out. The helpers that
 * fill in the form expect it to be open already.
 */
import type { Locator, Page } from '@playwright/test';
import type { LeaveRequest } from '@/features/hrm/leaves/leavesApi';
import { approve } from './approve';
import { expect, holdRequests, openScreen, raiseKeyboard, signIn, test } from './fixtures';

const DAY = 86_400_000;
/**
 * Adding 7 hours makes the UTC date that `toISOString` prints the date in Vietnam: at 20:00 UTC,
 * `inDays(0)` is already the next UTC day. The slice keeps the ten characters of YYYY-MM-DD, the
 * form in which the API's dates are compared below.
 */
const inDays = (days: number) => new Date(Date.now() + 7 * 3_600_000 + days * DAY).toISOString().slice(0, 10);
const me = '00000000-0000-0000-0000-000000000001';
/**
 * The content is plain text, so only the name and the MIME type mark it as an image.
 */
const photo = (name: string) => ({ name, mimeType: 'image/png', buffer: Buffer.from('ảnh') });

/**
 * Expects `day` in the form that `inDays` returns. Just one dialog with one input may be open at
 * this moment, since `fill` refuses a locator that matches several elements.
 */
async function pickDay(page: Page, field: string, day: string) {
  await page.getByTestId(field).click();
  await page.locator('dialog input').fill(day);
  await page.getByRole('button', { name: 'OK' }).click();
}

/**
 * Fills in everything but the evidence and the part of the day. The first test looks for this same
 * reason in the stored request, so the two texts must change together.
 */
async function fillLeave(page: Page, from: string, to: string) {
  await page.getByTestId('LeaveCreate#type').click();
  await page.getByTestId('LeaveTypePicker#00000015-0000-0000-0000-000000000001').click();
  await pickDay(page, 'LeaveCreate#days-from', from);
  await pickDay(page, 'LeaveCreate#days-to', to);
  await page.getByTestId('LeaveCreate#reason').fill('Dự đám cưới của em gái');
}

test('a leave is filed once although the answer gets lost; once approved, its cancellation can be requested', async ({
  page,
  backEnd,
}) => {
  await signIn(page, 'waiter');
  await openScreen(page, '/(screens)/hrm/leaves');
  await page.getByTestId('MyLeavesScreen#btnCreate').click();
  // Both ends count as days off, so 30 and 31 days ahead make the 2 days expected in the stored
  // request.
  const [from, to] = [inDays(30), inDays(31)];
  await fillLeave(page, from, to);
  // The screen shows DD/MM/YYYY, so the parts of the ISO date are reversed and joined with
  // slashes.
  const date = page.getByText(from.split('-').reverse().join('/'), { exact: true });
  // Text that overflows its box has a `scrollWidth` above its `clientWidth`, even if the overflow
  // is hidden and the text still counts as visible.
  expect(await date.evaluate((text) => text.scrollWidth <= text.clientWidth), 'the date isn’t cut off').toBe(true);
  // Waiting for the file chooser has to begin before the tap that opens it, hence the missing
  // `await` here. The event could otherwise fire before anyone listens.
  const choosing = page.waitForEvent('filechooser');
  await page.getByText('Đính kèm ảnh / tài liệu').click();
  await (await choosing).setFiles([photo('thiep-cuoi.png'), photo('ve-tau.png')]);
  await expect(page.getByText('ve-tau.png')).toBeVisible();

  // The answer gets lost, and then the network for a while.
  await backEnd.fault({ method: 'POST', path: '/hrm-leaves/v1/mobile/requests', exact: true, kind: 'lost' });
  // With the list of requests failing as well, the app can't look up whether its POST has arrived,
  // so it must say that this is unclear instead of reporting success or failure.
  await backEnd.fault({ method: 'GET', path: `/hrm-leaves/v1/employees/${me}/requests`, kind: 'failed', times: 9 });
  const send = page.getByTestId('LeaveCreate#submit');
  await send.dblclick();
  await expect(page.getByText(/chưa rõ yêu cầu đã tới nơi/).first()).toBeVisible();
  // From here on the list can be read again. The next press must end in success without filing the
  // leave a second time, which the check that `more` is empty proves.
  await backEnd.mend();
  await send.dblclick();
  await expect(page.getByText('Đã gửi đơn thành công!')).toBeVisible();

  // Asks the back end directly instead of reading the screen, and keeps the requests that start on
  // `from`. It is called once after filing and again after the cancellation, to see the changed
  // state.
  const held = async () =>
    (
      await backEnd.request<{ data: LeaveRequest[] }>(
        'waiter',
        'GET',
        `/hrm-leaves/v1/employees/${me}/requests?limit=99`,
      )
    ).data.filter(({ fromDate }) => fromDate === from);
  const [leave, ...more] = await held();
  expect(more).toEqual([]);
  expect(leave).toMatchObject({ toDate: to, days: 2, reason: 'Dự đám cưới của em gái' });
  const evidence = await backEnd.request<{ data: unknown[] }>(
    'waiter',
    'GET',
    `/hrm-leaves/v1/requests/${leave!.id}/evidence-urls`,
  );
  expect(evidence.data).toHaveLength(2);

  await page.getByRole('button', { name: 'Về Trang chủ' }).click();
  await approve(backEnd, leave!.id);
  // Opening the request fetches the approval.
  await page.getByTestId(`MyLeavesScreen#row-${leave!.id}`).click();
  await page.getByTestId('LeaveDetailScreen#btnRequestCancel').click();
  await page.getByTestId('DecisionReasonModal#input').fill('Đám cưới dời sang tháng sau');
  await page.getByTestId('DecisionReasonModal#confirm').click();
  await expect(page.getByTestId(`MyLeavesScreen#row-${leave!.id}`)).toContainText('Chờ duyệt huỷ');
  // `toMatchObject` also compares the length of an array, so this still allows just one request
  // for that day.
  expect(await held()).toMatchObject([{ state: 'cancel_requested' }]);
});

test('days off with a gap are sent as two requests, and no day twice after a refusal and a lost answer', async ({
  page,
  backEnd,
}) => {
  await page.setViewportSize({ width: 320, height: 568 });
  await signIn(page, 'waiter');
  await openScreen(page, '/(screens)/hrm/leaves/monthly/monthly_off');
  await page.getByRole('button', { name: 'Tháng sau' }).click();
  const today = new Date(Date.now() + 7 * 3_600_000);
  // `today` is shifted by 7 hours, so its UTC fields hold the date in Vietnam. In December the
  // month index becomes 12, which `Date.UTC` carries over to January of the next year. Starting
  // from day 1 keeps a 31st from skipping a shorter month.
  const month = new Date(Date.UTC(today.getUTCFullYear(), today.getUTCMonth() + 1, 1)).toISOString().slice(0, 7);
  const cell = (day: number) => page.getByTestId(`MonthlyLeave#day-${month}-${day}`);
  // Each day can be hit and read on the smallest phones.
  for (const day of [22, 23, 25]) await cell(day).click();
  // The choice of the morning goes to day 25, as the next line shows. It makes that day count as
  // 0.5 in the stored request.
  await page.getByText('Buổi sáng').last().click();
  await expect(cell(25)).toHaveText('25Sáng');
  const limit = page.getByText(/^Vượt hạn mức tháng/);
  await expect(limit).toBeHidden();
  for (const day of [15, 16, 17, 18]) await cell(day).click();
  await expect(limit).toBeInViewport({ ratio: 1 });
  // A tap toggles a day, so a day that isn't checked must be left alone, or this loop would choose
  // it instead of clearing it.
  for (const day of [15, 16, 17, 18]) if (await cell(day).isChecked()) await cell(day).click();
  await expect(limit).toBeHidden();
  const box = (await cell(25).boundingBox())!;
  // The shorter side decides, so a cell that is wide but flat fails too.
  expect(Math.min(box.width, box.height)).toBeGreaterThan(42);

  const path = '/hrm-leaves/v1/mobile/requests';
  const post = { method: 'POST', path, exact: true } as const;
  // Faults on the same path are used up one after another. The first POST spends this one and gets
  // through after 1 ms, so the refusal set next hits the second POST, the one for day 25.
  await backEnd.fault({ ...post, kind: 'slow', milliseconds: 1 });
  await backEnd.fault({ ...post, kind: 'refused' });
  // The quota is fetched once for all requests of a press: a network failure between them must not stop the second one.
  const quota = '/hrm-leaves/v1/monthly-quota';
  await backEnd.fault({ path: quota, kind: 'slow', milliseconds: 1 });
  await backEnd.fault({ path: quota, kind: 'failed' });
  const send = page.getByTestId('MonthlyLeave#submit');
  await send.dblclick();
  await expect(page.getByText('Yêu cầu bị từ chối')).toBeVisible();
  const success = page.getByText('Thao tác thành công');
  // `isVisible` reads the page once. `toBeHidden` would keep waiting, and so would pass even if a
  // wrong success message were shown for a moment and then went away.
  expect(await success.isVisible()).toBe(false);
  // The request that got through is now shown as waiting, while the refused day keeps its choice
  // and its half day. The next press therefore has only day 25 left to send.
  await expect(cell(22)).toHaveText('22Chờ');
  await expect(cell(25)).toHaveText('25Sáng');

  // This time the request arrives but its answer doesn't. The app must find out that day 25 is
  // already filed, and not file it twice.
  await backEnd.fault({ ...post, kind: 'lost' });
  await send.dblclick();
  await expect(page.getByText('Đã gửi đơn thành công!')).toBeVisible();
  await expect(success).toBeVisible();
  const { data } = await backEnd.request<{ data: LeaveRequest[] }>(
    'waiter',
    'GET',
    `/hrm-leaves/v1/employees/${me}/requests?limit=99`,
  );
  // ISO dates sort like text, so `>=` on strings keeps what starts on the 22nd or later. The name
  // of the type leaves out other kinds of leave.
  const sent = data.filter(({ fromDate, leaveTypeName }) => fromDate >= `${month}-22` && leaveTypeName === 'Nghỉ tuần');
  // `sort()` without a comparison function compares the rows as text. Each row begins with its
  // start date, so the 22nd comes before the 25th whatever order the back end answers in.
  expect(sent.map(({ fromDate, toDate, days }) => [fromDate, toDate, days]).sort()).toEqual([
    [`${month}-22`, `${month}-23`, 2],
    [`${month}-25`, `${month}-25`, 0.5],
  ]);
});

test('an urgent leave must be confirmed again if its days change, and days of another month stay chosen', async ({
  page,
  backEnd,
}) => {
  const error = { code: 'LEAVE_URGENT_CONFIRM_REQUIRED', message: 'Loại phép này cần báo trước' };
  const path = '/hrm-leaves/v1/mobile/requests';
  // Two refusals cover the first press and the press after the days have changed. The third POST,
  // which carries the confirmation, gets through.
  await backEnd.fault({ method: 'POST', path, exact: true, kind: 'refused', times: 2, body: { error } });
  await signIn(page, 'waiter');
  await openScreen(page, '/(screens)/hrm/leaves/monthly/monthly_care');
  const attach = async () => {
    const choosing = page.waitForEvent('filechooser');
    await page.getByText('Vui lòng đính kèm chứng từ').click();
    await (await choosing).setFiles([photo('giay-kham.png')]);
  };
  const today = page.getByTestId(`MonthlyLeave#day-${inDays(0)}`);
  await today.click();
  await page.getByRole('button', { name: 'Tháng sau' }).click();
  // `and` keeps the elements that match both locators: cells of a day that can still be chosen.
  // The positions 24 and 25 count only those cells, so they aren't days of the month. The locator
  // is evaluated anew at each use, and a cell that becomes disabled shifts the ones after it.
  const cells = page.getByRole('checkbox', { disabled: false }).and(page.locator('[data-testid^="MonthlyLeave#day-"]'));
  await cells.nth(24).click();
  await attach();
  const posts: { confirmUrgent?: boolean; fromDate: string }[] = [];
  // The listener has to be registered before the first press, as it doesn't see earlier requests.
  // It keeps the bodies in the order of sending, which the last check relies on.
  page.on('request', (request) => {
    if (request.method() === 'POST' && request.url().endsWith('/mobile/requests')) posts.push(request.postDataJSON());
  });
  const send = page.getByTestId('MonthlyLeave#submit');
  const confirm = page.getByRole('button', { name: 'Xác nhận nghỉ gấp' });
  await send.click();
  await expect(confirm).toBeVisible();
  await expect(send).toBeDisabled();
  // The confirmation was asked for other days, so choosing one more must withdraw the question.
  // The next press then starts again without `confirmUrgent`.
  await cells.nth(25).click();
  await expect(confirm).toBeHidden();
  await send.click();
  await confirm.click();
  await expect(today).toBeChecked();
  // Today belongs to the other month and wasn't part of what was sent, so it is the one day that
  // the button still counts.
  await expect(send).toContainText('(1 ngày)');
  // The first press and the press after the change were sent unconfirmed and refused; the third
  // came from the confirm button. A `true` in second place would mean that an old confirmation was
  // applied to changed days.
  expect(posts.map(({ confirmUrgent }) => confirmUrgent)).toEqual([undefined, undefined, true]);
});

test('an urgent leave isn’t sent if the person goes back during the upload, and a refusal is shown', async ({
  page,
  backEnd,
}) => {
  const posts: { confirmUrgent?: boolean }[] = [];
  page.on('request', (request) => {
    if (request.method() === 'POST' && request.url().endsWith('/mobile/requests')) posts.push(request.postDataJSON());
  });
  await signIn(page, 'waiter');
  await openScreen(page, '/(screens)/hrm/leaves/create');
  await fillLeave(page, inDays(8), inDays(8));
  // Moves the leave from eight days ahead to two, and with this notice the form asks for a
  // confirmation before it sends anything.
  await pickDay(page, 'LeaveCreate#days-from', inDays(2));
  await pickDay(page, 'LeaveCreate#days-to', inDays(2));
  await page.getByRole('radio', { name: 'Buổi sáng' }).click();
  const choosing = page.waitForEvent('filechooser');
  await page.getByText('Đính kèm ảnh / tài liệu').click();
  await (await choosing).setFiles([photo('giay-moi.png')]);

  const send = page.getByTestId('LeaveCreate#submit');
  const confirm = page.getByTestId('HrmQuestion#confirm');
  const upload = await holdRequests(page, '**/public/store/**');
  // Starts waiting before the press and is awaited only after the upload has been let go. Until
  // the upload is answered, an empty `posts` would prove nothing, since the leave couldn't have
  // been sent yet.
  const uploaded = page.waitForResponse((answer) => answer.url().includes('/public/store/'));
  await send.click();
  await confirm.click();
  await expect(confirm).toHaveText('Đang tải chứng từ...');
  await page.getByRole('button', { name: 'Quay lại' }).last().click();
  await expect(confirm).toBeHidden();
  upload();
  await uploaded;
  expect(posts).toEqual([]);

  const error = { code: 'LEAVE_OT_CONFLICT', message: 'Bạn có đơn tăng ca trùng ngày nghỉ.' };
  const path = '/hrm-leaves/v1/mobile/requests';
  // Without `times`, the refusal applies to a single POST, so the press after it succeeds.
  await backEnd.fault({ method: 'POST', path, exact: true, kind: 'refused', body: { error } });
  await send.click();
  await confirm.dblclick();
  await expect(page.getByText('Vui lòng huỷ đơn tăng ca liên quan', { exact: false })).toBeInViewport();
  await expect(confirm).toBeHidden();

  await send.click();
  await confirm.click();
  await expect(page.getByText('Đơn được đánh dấu nghỉ gấp')).toBeVisible();
  await expect(page.getByText('0.5 ngày Nghỉ phép năm (nửa ngày sáng)', { exact: false })).toBeVisible();
  // One POST was refused, in spite of the double tap, and one was accepted. Both carry
  // `confirmUrgent`, since this form asks before sending, while the monthly screen above asks
  // after a refusal. The attempt left during the upload adds none.
  expect(posts.map(({ confirmUrgent }) => confirmUrgent)).toEqual([true, true]);
});

test('if fetching fails, the leave form doesn’t claim that there are no leave types, and “Thử lại” loads them', async ({
  page,
  backEnd,
}) => {
  await signIn(page, 'employee');
  // The home screen must have been reached before requests under `/hrm-` start to fail. The fault
  // has no `exact`, so it covers paths that begin this way, and 99 times leaves room for retries
  // until `mend`.
  await expect(page).toHaveURL(/hrm-home$/);
  await backEnd.fault({ path: '/hrm-', kind: 'failed', times: 99 });
  await openScreen(page, '/(screens)/hrm/leaves/create');
  await expect(page.getByText('Không tải được loại phép')).toBeVisible();
  await backEnd.mend();
  await page.getByRole('button', { name: 'Thử lại' }).click();
  await expect(page.getByText('Chạm để chọn loại phép')).toBeVisible();
  // From a month without a quota, the next one can still be opened.
  await openScreen(page, '/(screens)/hrm/leaves/monthly/unknown');
  await expect(page.getByText('Chưa có hạn mức tháng')).toBeVisible();
  await page.getByRole('button', { name: 'Tháng sau' }).click();
  await expect(page.getByRole('button', { name: 'Tháng trước' })).toBeEnabled();
});

test('an empty list of leaves can be pulled down to refresh it', async ({ page, backEnd }) => {
  await signIn(page, 'employee');
  await openScreen(page, '/(screens)/hrm/leaves');
  await expect(page.getByText('Chưa có đơn nghỉ')).toBeVisible();
  const { data: types } = await backEnd.request<{ data: { id: string }[] }>(
    'employee',
    'GET',
    '/hrm-leaves/v1/leave-types',
  );
  const [leaveTypeId, day] = [types[0]!.id, inDays(40)];
  const body = { leaveTypeId, fromDate: day, toDate: day, reason: 'Gửi từ điện thoại khác' };
  // Files the leave past the app, so the open screen can learn of it only by refreshing.
  await backEnd.request('employee', 'POST', '/hrm-leaves/v1/mobile/requests', body);
  // Wheel events go to whatever lies under the pointer, so it must be over the list.
  await page.mouse.move(200, 500);
  // Repeats the pull until the new leave shows up. The short timeout inside lets the next try
  // start after a second.
  await expect(async () => {
    await page.mouse.wheel(0, -200);
    await expect(page.getByText('Nghỉ phép năm')).toBeVisible({ timeout: 1000 });
  }).toPass();
});

test('on the smallest phone the hint that a reason is too short stays visible above the keyboard', async ({ page }) => {
  await page.setViewportSize({ width: 320, height: 568 });
  await signIn(page, 'waiter');
  await openScreen(page, '/(screens)/hrm/leaves/create');
  await page.getByTestId('LeaveCreate#reason').click();
  await raiseKeyboard(page);
  const topOf = async (item: Locator) => (await item.boundingBox())!.y;
  // Compares the top edges: with the button at 280 and the text at 250 the difference is 30, which
  // passes, while a text at 270 gives 10 and fails. Text that the buttons cover therefore doesn't
  // count as readable.
  const isAboveButtons = (text: string) =>
    expect
      .poll(async () => (await topOf(page.getByTestId('LeaveCreate#submit'))) - (await topOf(page.getByText(text))))
      .toBeGreaterThan(16);
  // Waits for the smooth scroll to end, since typing would stop it.
  await isAboveButtons('0/500 ký tự');
  await page.keyboard.type('Về quê');
  // “Về quê” has 6 characters, so a hint asking for 4 more means a minimum of 10.
  await isAboveButtons('Cần nhập thêm 4 ký tự');
});
