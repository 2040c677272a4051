/*
 * Tests how a manager reviews finished tasks from the approval queue: marking failed items, giving
 * reasons and assigning repairs. Each test clears the tasks, places one that waits for approval
 * and opens it through its card in the queue. What counts in the end is the task as the service
 * holds it, read with taskOf, because the page may have missed an answer.
 */
import type { Page } from '@playwright/test';
import type { VaskTask } from '@/utils/vask/taskRecords';
import { type BackEnd, expect, openScreen, raiseKeyboard, signIn, tapTwice, test } from './fixtures';

const QUEUE = '/(screens)/vask/task-execution/close-review-cancel/review-queue';
const SERVICE = '/vask-task-execution/v1';
const SECOND_STORE = '00000002-0000-0000-0000-000000000002';

const taskOf = (backEnd: BackEnd, id: string) => backEnd.vask<VaskTask>('manager', `/cong-viec/${id}`);
const submit = (page: Page) => page.getByTestId('ApprovalConcludeSheet#submit');
const reasonOf = (page: Page, item: number) => page.getByTestId(`RemediationAssignmentRow#failReason-${item}`);

async function openTask(page: Page, id: string) {
  await openScreen(page, QUEUE);
  await page.getByTestId(`ApprovalTaskCard#${id}`).click();
}

test('a failed item is reviewed once although the answer gets lost, and the chosen person gets the repair task', async ({
  page,
  backEnd,
}) => {
  // The queue must hold nothing but the task placed next, since the test later expects it to be
  // empty after one review.
  await backEnd.clearTasks();
  const id = await backEnd.placeTask({ store: 2, name: 'Vệ sinh bếp nướng', status: 'pending_approval' });
  await signIn(page, 'manager');
  await openTask(page, id);
  // The second tap must not undo the first one.
  await tapTwice(page.getByTestId('ApprovalConcludeSheet#toggle-1'));
  // An item that failed needs a reason. Submitting without one must name the problem and put the
  // cursor into the field concerned.
  await submit(page).click();
  await expect(page.getByText('Bắt buộc ghi lý do cho đầu việc không đạt.')).toBeVisible();
  await expect(reasonOf(page, 1)).toBeFocused();
  await reasonOf(page, 1).fill('Khay còn mỡ');
  await page.getByTestId('RemediationAssignmentRow#assignee-1').click();
  const people = await backEnd.vask<{ id: string; fullName: string }[]>(
    'manager',
    `/nguoi-du-dieu-kien?location_id=${SECOND_STORE}&bao_gom_khac_chuc_danh=1`,
  );
  const { assignee } = await taskOf(backEnd, id);
  // Anybody but the present assignee will do. With the same person, the check at the end could not
  // tell the choice from a repair that simply stayed with its assignee. If the task has no
  // assignee, the last person is taken.
  const chosen = people.findLast((person) => person.id !== assignee?.id)!;
  await page.getByText(chosen.fullName, { exact: true }).click();
  await expect(page.getByText('Chọn người xử khắc phục')).toBeHidden();

  // The answer gets lost, and then the network for a while.
  await backEnd.fault({ method: 'POST', path: `${SERVICE}/cong-viec/${id}/nghiem-thu`, kind: 'lost' });
  await backEnd.fault({ method: 'GET', path: `${SERVICE}/cong-viec/`, kind: 'failed', times: 9 });
  await submit(page).dblclick();
  await expect(page.getByText(/chưa rõ yêu cầu đã tới nơi/).first()).toBeVisible();
  // Ends the faults that are left over; otherwise the next attempt could still run into failing
  // reads.
  await backEnd.mend();
  // The review may already be stored from the first attempt. Sending it again must still end in
  // success and leave one entry in the history, despite two double clicks.
  await submit(page).dblclick();
  await expect(page.getByText('Thao tác thành công')).toBeVisible();
  await expect(page.getByText('Không có việc chờ duyệt')).toBeVisible();

  const task = await taskOf(backEnd, id);
  expect(task.status).toBe('failed');
  expect(task.history?.filter(({ description }) => description.startsWith('Nghiệm thu'))).toHaveLength(1);
  const atStore = await backEnd.vask<VaskTask[]>('manager', `/dieu-phoi-ca?locationId=${SECOND_STORE}`);
  const repairs = atStore.filter(({ source }) => source === 'remediation');
  // Comparing the whole list of pairs proves three things at once: there is one repair, it points
  // to this task, and it belongs to the chosen person.
  expect(repairs.map((repair) => [repair.originTaskId, repair.assignee?.id])).toEqual([[id, chosen.id]]);
});

test('a manager who comes too late learns what a colleague has decided, and keeps her entries', async ({
  page,
  backEnd,
}) => {
  await backEnd.clearTasks();
  const id = await backEnd.placeTask({ name: 'Vệ sinh bếp nướng', status: 'pending_approval' });
  // Without this permission the cashier's own review below could be refused, and there would be no
  // earlier decision.
  await backEnd.change('cashier', { permission: ['staff.manager.vask.approve'] });
  await signIn(page, 'manager');
  await openTask(page, id);
  await page.getByTestId('ApprovalConcludeSheet#toggle-0').click();
  await reasonOf(page, 0).fill('Còn bẩn');
  // Empty lists mean that no item failed, so the task passes. The manager has filled in her form
  // by now and knows nothing of it.
  await backEnd.request('cashier', 'POST', `${SERVICE}/cong-viec/${id}/nghiem-thu`, {
    dau_viec_khong_dat: [],
    khac_phuc: [],
  });
  await submit(page).click();
  await expect(page.getByText(/^Việc này đã được .+ quyết: Đạt\.$/)).toBeVisible();
  await expect(page.getByText('Thao tác thành công')).toBeHidden();
  // She loses the race but not her text, and the stored result stays the colleague's.
  await expect(reasonOf(page, 0)).toHaveValue('Còn bẩn');
  expect((await taskOf(backEnd, id)).status).toBe('passed');
});

test('on the smallest phone the keyboard leaves the reason and the button in sight', async ({ page, backEnd }) => {
  await page.setViewportSize({ width: 320, height: 568 });
  await backEnd.clearTasks();
  const id = await backEnd.placeTask({ name: 'Vệ sinh bếp nướng', status: 'pending_approval' });
  await signIn(page, 'manager');
  await openTask(page, id);
  // Failing several items gives each a row with a reason, which makes the sheet too long for this
  // screen.
  for (const item of [0, 1, 2]) await page.getByTestId(`ApprovalConcludeSheet#toggle-${item}`).click();
  await reasonOf(page, 1).focus();
  await raiseKeyboard(page);
  await reasonOf(page, 1).pressSequentially('Khay còn mỡ');
  // The whole element must lie between 52 and 568 − 250 = 318. With y = 280 and height 30 it ends
  // at 310 and is in sight; with y = 300 it ends at 330 and is not. A missing element gets y = −1
  // and counts as out of sight.
  const isInSight = async (name: string) => {
    const { y = -1, height = 0 } = (await page.getByTestId(name).boundingBox()) ?? {};
    return y >= 52 && y + height <= 568 - 250;
  };
  // Polled because the sheet may still be scrolling. The button is checked once afterwards, in the
  // same position.
  await expect.poll(() => isInSight('RemediationAssignmentRow#failReason-1')).toBe(true);
  await expect(submit(page)).toHaveText('Đóng không đạt');
  expect(await isInSight('ApprovalConcludeSheet#submit')).toBe(true);
});
