import type { VaskTask } from '@/utils/vask/taskRecords';
import { type BackEnd, expect, openScreen, signIn, test } from './fixtures';

const MY_SHIFT = '/(screens)/vask/task-execution/shift-tasks/my-shift';
const SERVICE = '/vask-task-execution/v1';

const taskOf = (backEnd: BackEnd, id: string) => backEnd.vask<VaskTask>('manager', `/cong-viec/${id}`);

test('a cook takes a task, the answer is lost: it is hers all the same, and a colleague’s tap comes too late', async ({
  page,
  newPhone,
  backEnd,
}) => {
  await backEnd.clearTasks();
  const id = await backEnd.placeTask({ name: 'Đổ rác và phân loại', status: 'unassigned' });
  for (const role of ['cook', 'waiter'] as const)
    await backEnd.placeShift(role, { parts: [[-60, 180]], state: 'in_progress' });

  const colleague = await newPhone();
  await signIn(colleague, 'waiter');
  await openScreen(colleague, MY_SHIFT);
  await colleague.getByTestId('MyShiftTasks#tab-unassigned').click();
  const late = colleague.getByTestId(`TaskCard#${id}-action`);
  await expect(late).toBeVisible();

  await signIn(page, 'cook');
  await openScreen(page, MY_SHIFT);
  await page.getByTestId('MyShiftTasks#tab-unassigned').click();
  await backEnd.fault({ method: 'POST', path: `${SERVICE}/cong-viec/${id}/nhan`, kind: 'lost' });
  await page.getByTestId(`TaskCard#${id}-action`).dblclick();
  await expect(page.getByText('Việc này là của bạn.')).toBeVisible();
  await page.getByTestId('MyShiftTasks#tab-mine').click();
  await expect(page.getByText('1 việc của bạn')).toBeVisible();

  await late.click();
  await expect(colleague.getByText('Lê Văn Hùng đã nhận việc này trước bạn.')).toBeVisible();
  await expect(late).toBeHidden();
  const { assignee, history } = await taskOf(backEnd, id);
  expect(assignee?.fullName).toBe('Lê Văn Hùng');
  expect(history?.filter(({ description }) => description === 'Nhận việc')).toHaveLength(1);
});
