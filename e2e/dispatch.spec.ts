/*
 * Plays the manager on the dispatch screen of a store's shift tasks, with a second phone for the
 * waiter or the cashier. The tests first clear the store's tasks and place their own, so that
 * texts and counts on the screen are predictable. They then act in the app and compare the screen
 * with what the back end stored. The last test measures the layout instead.
 */
import type { VaskBulkCancelRequest } from '@/utils/vask/operationRecords';
import type { VaskTask } from '@/utils/vask/taskRecords';
import { expect, openScreen, signIn, test } from './fixtures';

const DISPATCH = '/(screens)/vask/task-execution/shift-tasks/dispatch';
const MY_SHIFT = '/(screens)/vask/task-execution/shift-tasks/my-shift';
const SERVICE = '/vask-task-execution/v1';
const STORE = '00000002-0000-0000-0000-000000000001';
const WAITER = '00000000-0000-0000-0000-000000000001';

test('the task of an absent employee is reassigned to a waiter, and appears on his phone', async ({
  page,
  newPhone,
  backEnd,
}) => {
  await backEnd.clearTasks();
  await backEnd.placeShift('waiter', { parts: [[-60, 180]], state: 'in_progress' });
  // The doer is none of the people who can sign in here, whose ids end at 6, so the task starts
  // with somebody other than the waiter.
  const id = await backEnd.placeTask({ name: 'Lau sàn và xếp lại bàn ghế khu A', doer: 18 });

  const phone = await newPhone();
  // The clock must be installed before the app loads, so that the app's timers are under its
  // control when it is put forward below.
  await phone.clock.install();
  await signIn(phone, 'waiter');
  await openScreen(phone, MY_SHIFT);
  // Shows that the list was loaded and empty, so the card that appears later must come from the
  // reassignment.
  await expect(phone.getByText('0 việc của bạn')).toBeVisible();

  await signIn(page, 'manager');
  await openScreen(page, DISPATCH);
  // The lists load one after another and push down what is below them: an early click would hit a card instead.
  for (const above of ['Tiệc tất niên của công ty Hoa Sen', 'Đề nghị huỷ loạt chờ duyệt'])
    await expect(page.getByText(above)).toBeVisible();
  await page.getByText('Giao lại').click();
  await expect(page.getByText('Giao lại việc của người vắng')).toBeVisible();
  await page.getByTestId('assign#person').click();
  await page.getByTestId(`AssigneeRow#${WAITER}`).click();
  await page.getByTestId('assign#submit').click();
  // Back on the dispatch screen, which knows that the task was reassigned.
  await expect(page.getByText('Danh sách tổng của ca')).toBeVisible();
  await expect(page.getByText('Giao lại')).toBeHidden();

  // Timers of up to a minute become due at once, so the phone has to fetch the task by itself,
  // without a reload or a tap.
  await phone.clock.fastForward(61_000);
  await expect(phone.getByTestId(`TaskCard#${id}`)).toBeVisible();
  expect((await backEnd.vask<VaskTask>('manager', `/cong-viec/${id}`)).assignee?.id).toBe(WAITER);
});

test('all tasks of a store are cancelled once although answers get lost, and the important ones decided one by one', async ({
  page,
  newPhone,
  backEnd,
}) => {
  await backEnd.clearTasks();
  const place = (name: string) => backEnd.placeTask({ name, status: 'in_progress' });
  const ordinary = await place('Lau sàn và xếp lại bàn ghế khu A');
  const [grill, store] = [await place('Vệ sinh bếp nướng'), await place('Kiểm tra nhiệt độ kho lạnh')];
  const pending = () =>
    backEnd.vask<VaskBulkCancelRequest[]>('manager', `/de-nghi-huy-loat?location_id=${STORE}&trang_thai=cho_duyet`);
  // Other requests may already be pending, so the test compares with this count instead of
  // expecting exactly one.
  const before = (await pending()).length;

  // The cashier may request a bulk cancellation, but not see the pending requests.
  await backEnd.change('cashier', {
    permission: ['staff.manager.vask.dispatch', 'staff.manager.vask.bulkcancel.request'],
  });
  const phone = await newPhone();
  await signIn(phone, 'cashier');
  await openScreen(phone, DISPATCH);
  await phone.getByTestId('ShiftDispatch#entry-wholeDayCancel').click();
  const send = phone.getByTestId('ReportStoreNotOpenedSheet#submit');
  // Sent without a reason, the form just shows an error. The fault is set after this, for the
  // attempt that really goes out.
  await send.click();
  await expect(phone.getByText('Cần nhập lý do huỷ loạt')).toBeVisible();
  await phone.getByTestId('ReportStoreNotOpenedSheet#reason').fill('Ngập nước');
  await backEnd.fault({ method: 'POST', path: `${SERVICE}/de-nghi-huy-loat`, kind: 'lost' });
  await send.click();
  await expect(phone.getByText(/chưa rõ yêu cầu đã tới nơi/).first()).toBeVisible();
  await send.click();
  // The app can't tell whether the first attempt arrived and asks before it sends again. The
  // answer here is no, and the count below shows that the first attempt did arrive, once.
  await phone.getByRole('button', { name: 'Không gửi' }).click();
  expect(await pending()).toHaveLength(before + 1);

  await signIn(page, 'manager');
  await openScreen(page, DISPATCH);
  // The cashier's request is the newest and is taken from the end of the list.
  const { id } = (await pending()).at(-1)!;
  const request = page.getByTestId(`ShiftDispatch#bulkCancel-${id}`);
  await expect(request).toContainText('Cả ngày');
  await request.click();
  await backEnd.fault({ method: 'POST', path: `${SERVICE}/de-nghi-huy-loat/${id}/quyet-dinh`, kind: 'lost' });
  await page.getByText('Duyệt', { exact: true }).click();
  await expect(page.getByText(/^Đề nghị đã được quyết\. /)).toBeVisible();
  // The request has left the list, but its important tasks still wait for a decision here.
  await expect(request).toBeHidden();
  /** Tries again if the app ignores a tap as hurried. */
  const confirm = (button: string, decided: number) =>
    expect(async () => {
      await page.getByText(button, { exact: true }).click({ timeout: 1000 });
      // `decided` is the running total of decided rows, not those of this step: 1 after the
      // cancellation, 2 after the task that is kept. The short timeouts leave room for another
      // attempt.
      await expect(page.getByText('Đã quyết', { exact: true })).toHaveCount(decided, { timeout: 1000 });
    }).toPass();
  await page.getByText('Huỷ với lý do').first().click();
  await confirm('Xác nhận huỷ', 1);
  await confirm('Giữ lại', 2);
  await page.getByText('Đóng', { exact: true }).click();

  const statuses = (await backEnd.vask<VaskTask[]>('manager', `/dieu-phoi-ca?locationId=${STORE}`)).map(
    (task) => [task.id, task.status] as const,
  );
  const statusOf = new Map(statuses);
  expect(statusOf.get(ordinary)).toBe('cancelled');
  // Which of the two tasks comes first on the screen doesn't matter, so the statuses are sorted:
  // one was cancelled and the other goes on.
  expect([statusOf.get(grill), statusOf.get(store)].sort()).toEqual(['cancelled', 'in_progress']);
  // Two closed tasks: the ordinary one, cancelled with the approval, and the important one that
  // was cancelled by hand.
  await expect(page.getByTestId('ShiftDispatch#filter-closed')).toContainText('2');
});

test('on the smallest phone two tasks are fully visible, and a long name doesn’t push out “Quan trọng”', async ({
  page,
  backEnd,
}) => {
  const [width, height] = [320, 568];
  await page.setViewportSize({ width, height });
  await backEnd.clearTasks();
  const inHours = (hours: number) => new Date(Date.now() + hours * 3_600_000).toISOString();
  const session = {
    id: 'short',
    code: 'short',
    locationId: STORE,
    operatingDate: inHours(7).slice(0, 10),
    groupName: 'Ca gãy',
    startAt: inHours(-1),
    endAt: inHours(3),
  };
  // Three tasks go to the default session and the fourth to the short one made above.
  for (const more of [undefined, undefined, undefined, { session }])
    await backEnd.placeTask({ name: 'Lau sàn và xếp lại bàn ghế khu A', doer: 1, more });
  const name = 'Kiểm tra hạn sử dụng của nguyên liệu trong kho lạnh, kho đông và tủ mát';
  await backEnd.placeTask({ name, doer: 1, more: { important: true } });
  await signIn(page, 'manager');
  await openScreen(page, DISPATCH);
  await expect(page.locator('[data-testid^="ShiftDispatch#session-"]')).toHaveCount(3);

  const entries = (await page.getByTestId('ShiftDispatch#entry-reviewQueue').boundingBox())!.y;
  // The pattern ends after the 36 characters of the id, so parts of a card, such as `-important`,
  // aren't taken for cards.
  const cards = page.getByTestId(/^TaskCard#[-0-9a-f]{36}$/);
  // The wheel scrolls whatever is under the pointer, so the pointer has to be over the list.
  await page.mouse.move(width / 2, height / 2);
  await expect(async () => {
    await page.mouse.wheel(0, 120);
    const boxes = await Promise.all((await cards.all()).map((card) => card.boundingBox({ timeout: 1000 })));
    // A card counts if it lies wholly between y = 56 and the top of the entries. If those begin at
    // 500, a card from 60 to 260 counts and one from 320 to 520 doesn't. Each failed attempt
    // scrolls 120 pixels further, so it is enough that two cards fit at one of the positions.
    const whole = boxes.filter((box) => box && box.y >= 56 && box.y + box.height <= entries);
    expect(whole.length).toBeGreaterThanOrEqual(2);
  }).toPass();

  const mark = page.getByTestId(/^TaskCard#.*-important$/);
  await mark.scrollIntoViewIfNeeded();
  const [inner, outer] = [await mark.boundingBox(), await mark.locator('..').boundingBox()];
  // The mark must end inside its parent element; one pixel is allowed for rounding.
  expect(inner!.y + inner!.height).toBeLessThanOrEqual(outer!.y + outer!.height + 1);
});
