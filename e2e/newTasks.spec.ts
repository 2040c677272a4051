/*
 * Creates tasks from a template or by hand and assigns one that belongs to an event, with answers
 * that get lost and data that has meanwhile changed. The helpers fill in the form through its test
 * ids, and `tasksAt` then reads from the back end what a store really got. Several tests count
 * those tasks to show that nothing was created twice, so they clear the store's tasks before they
 * begin.
 */
import type { Page } from '@playwright/test';
import type { VaskTask } from '@/utils/vask/taskRecords';
import { type BackEnd, expect, openScreen, raiseKeyboard, signIn, tapTwice, test } from './fixtures';

const SCREENS = '/(screens)/vask/task-execution';
const SERVICE = '/vask-task-execution/v1';
const [FIRST, SECOND] = [1, 2].map((store) => `00000002-0000-0000-0000-00000000000${store}`);
const SET = '00000048-0000-0000-0000-000000000001';

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const submit = (page: Page) => page.getByTestId('newTask#submit');
/**
 * Reads as the manager whoever is signed in on the page, so it also works in the test where the
 * cashier may not see the tasks.
 */
const tasksAt = (backEnd: BackEnd, store = FIRST) =>
  backEnd.vask<VaskTask[]>('manager', `/dieu-phoi-ca?locationId=${store}`);

async function pick(page: Page, field: string, value: string) {
  await page.getByTestId(field).click();
  await page.locator('dialog input').fill(value);
  await button(page, 'OK').click();
}
async function choose(page: Page, field: string, name: string | RegExp) {
  await page.getByTestId(field).click();
  await page.getByTestId('CommonBottomSheet#body').getByText(name).first().click();
  // Waits until the sheet is gone, since it could otherwise catch the next tap.
  await expect(page.getByTestId('CommonBottomSheet#body')).toBeHidden();
}
async function untilTomorrow(page: Page) {
  // A day in the next year lies ahead whenever the test runs. 18:30 in Vietnam is 11:30 UTC, which
  // is where the hour 11 in the first test comes from.
  await pick(page, 'newTask#dueDate', `${new Date().getFullYear() + 1}-06-01`);
  await pick(page, 'newTask#dueTime', '18:30');
}

test('a task from a template is created once, for the store that was chosen last', async ({ page, backEnd }) => {
  await backEnd.clearTasks();
  await signIn(page, 'manager');
  await openScreen(page, `${SCREENS}/ad-hoc-tasks/create`);
  await page.getByText('Chạy theo khuôn có sẵn').click();
  await choose(page, 'newTask#template', 'Nhận hàng và kiểm hạn sử dụng');
  await choose(page, 'newTask#assignee', /^Nguyễn/);
  await untilTomorrow(page);
  await expect(submit(page)).toBeEnabled();

  // The other store has neither this template nor this person.
  await page.getByRole('button', { name: /^Nhà hàng: / }).click();
  await page.getByRole('menuitem').last().click();
  // Changing the store must drop the chosen template and person, and without a template the form
  // can't be sent.
  await expect(submit(page)).toBeDisabled();
  await expect(page.getByText('Chưa ai nhận — hệ thống giao theo chức danh của khuôn.')).toBeVisible();
  await choose(page, 'newTask#template', 'Vệ sinh bếp nướng');

  await backEnd.fault({ method: 'POST', path: `${SERVICE}/cong-viec/chay-ngay`, kind: 'lost' });
  // Both a double tap and a lost answer could create a second task. The two reads below show that
  // the first store got none and the second exactly one.
  await submit(page).dblclick();
  await expect(page.getByText('Thao tác thành công')).toBeVisible();
  await expect(submit(page)).toBeHidden();
  expect(await tasksAt(backEnd)).toEqual([]);
  const tasks = await tasksAt(backEnd, SECOND);
  expect(tasks.map(({ name, assignee, dueAt }) => [name, assignee ?? null, new Date(dueAt).getUTCHours()])).toEqual([
    ['Vệ sinh bếp nướng', null, 11],
  ]);
});

test('without the right to see whether a task has arrived, the person is asked before it is sent again', async ({
  page,
  backEnd,
}) => {
  await backEnd.clearTasks();
  // The new permissions have to be set before the cashier signs in. They allow creating a task but
  // not looking up whether it has arrived.
  await backEnd.change('cashier', { permission: ['staff.manager.vask.adhoc'] });
  await page.setViewportSize({ width: 320, height: 568 });
  await signIn(page, 'cashier');
  await openScreen(page, `${SCREENS}/ad-hoc-tasks/create`);
  await tapTwice(page.getByText('Tự soạn việc mới'));
  await page.getByLabel('Tên việc').fill('Sửa vòi nước');
  const name = page.getByTestId('newTask#item-0-name');
  await name.focus();
  await raiseKeyboard(page);
  await name.pressSequentially('Vòi khu vệ sinh');
  const isInSight = async (testID: string) => {
    // An element without a box gets `y = -1` and so counts as out of sight. Otherwise it must
    // start at 52 or below and end at 318 (568 − 250) at the latest.
    const { y = -1, height = 0 } = (await page.getByTestId(testID).boundingBox()) ?? {};
    return y >= 52 && y + height <= 568 - 250;
  };
  await expect.poll(() => isInSight('newTask#item-0-name')).toBe(true);
  expect(await isInSight('newTask#submit')).toBe(true);
  // A height of 0 takes the keyboard away again, so that the fields below can be reached.
  await raiseKeyboard(page, 0);
  await page.getByTestId('newTask#item-0-evidence-measurement').click();
  await page.getByTestId('newTask#item-0-min').pressSequentially('2.5');
  await choose(page, 'newTask#jobTitle', 'Nhân viên bếp');
  await untilTomorrow(page);

  await backEnd.fault({ method: 'POST', path: `${SERVICE}/cong-viec/tu-soan`, kind: 'lost' });
  await submit(page).click();
  await expect(page.getByText(/chưa rõ yêu cầu đã tới nơi/).first()).toBeVisible();
  // The first attempt did arrive, but the app can't know this, so a second press has to open a
  // question instead of sending at once.
  await submit(page).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Không gửi' }).click();
  await expect(submit(page)).toBeEnabled();
  const tasks = await tasksAt(backEnd);
  // Declining leaves the one task of the first press. The lower limit typed as “2.5” must be
  // stored as a number.
  expect(tasks.map((task) => [task.name, task.checklist[0]?.acceptableRange?.min])).toEqual([['Sửa vòi nước', 2.5]]);
});

test('assigning an event’s task warns if somebody else has just got it; the list then shows the new assignee', async ({
  page,
  backEnd,
}) => {
  await signIn(page, 'manager');
  await openScreen(page, `${SCREENS}/event-task-sets/detail/${SET}`);
  await button(page, 'Giao ngay').click();
  await choose(page, 'assign#person', /^Nguyễn/);

  // In the meantime, the task is assigned to somebody else.
  const task = (await tasksAt(backEnd)).find((each) => each.eventInitiationId === SET && each.status === 'unassigned')!;
  const assign = { taskId: task.id, assigneeId: '00000000-0000-0000-0000-000000000010' };
  await backEnd.request('manager', 'POST', `${SERVICE}/cong-viec/${task.id}/giao`, assign);
  const holder = async () => (await backEnd.vask<VaskTask>('manager', `/cong-viec/${task.id}`)).assignee!;
  const { id, fullName } = await holder();
  await button(page, 'Xác nhận giao').click();
  await expect(page.getByText(`${fullName} vừa nhận việc này.`, { exact: false }).first()).toBeVisible();
  // The first confirmation may only warn. The person who got the task in the meantime must still
  // hold it.
  expect((await holder()).id).toBe(id);

  // The second confirmation does change the holder, but its answer is lost. The sheet must close
  // all the same and the row must show the new name.
  await backEnd.fault({ method: 'POST', path: `${SERVICE}/cong-viec/${task.id}/giao`, kind: 'lost' });
  await button(page, 'Xác nhận đổi người').click();
  await expect(page.getByTestId('assign#submit')).toBeHidden();
  const now = await holder();
  expect(now.id).not.toBe(id);
  await expect(page.getByTestId(`EventTaskRow#${task.id}`)).toContainText(now.fullName);
  await expect(button(page, 'Giao ngay')).toBeHidden();
});

test('an account is said to have no store only if the services have answered', async ({ page, backEnd }) => {
  await signIn(page, 'manager');
  const [mine, profile] = [`${SERVICE}/cua-hang-cua-toi`, '/hrm-employees/v1/me/profile'];
  // Both sources of the person's stores are cut off. The routes outlast the reload, so the app
  // starts without an answer from either.
  await page.route(`**${profile}`, (route) => route.abort());
  await page.route(`**${mine}`, (route) => route.abort());
  await page.reload();
  await openScreen(page, `${SCREENS}/ad-hoc-tasks/create`);
  await expect(button(page, 'Thử lại')).toBeVisible();
  // `toBeHidden` also passes while the screen is still loading, so the retry button has to be
  // awaited first.
  await expect(page.getByText(/^Tài khoản chưa gán cửa hàng nào/)).toBeHidden();
  // Only one of the two sources comes back. Its answer must be enough to open the form, although
  // the profile still fails.
  await page.unroute(`**${mine}`);
  await button(page, 'Thử lại').click();
  await expect(page.getByText('Bạn muốn tạo việc thế nào?')).toBeVisible();
});
