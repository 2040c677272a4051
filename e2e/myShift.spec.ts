/*
 * Two people on two phones go for the same unassigned task, and the test follows it from the claim
 * through completion to the closing ledger of the shift. The screens show what each person is
 * told, while `backEnd` sets up the task and the shifts and tells what was really stored. The
 * colleague's list must be loaded before the cook claims the task, or there would be no outdated
 * button to tap.
 */
import type { Page } from '@playwright/test';
import type { VaskShiftClosingLedger, VaskShiftSession } from '@/utils/vask/operationRecords';
import type { VaskTask } from '@/utils/vask/taskRecords';
import { type BackEnd, expect, openScreen, signIn, test } from './fixtures';

const MY_SHIFT = '/(screens)/vask/task-execution/shift-tasks/my-shift';
const STORE = '00000002-0000-0000-0000-000000000001';
const SERVICE = '/vask-task-execution/v1';

const taskOf = (backEnd: BackEnd, id: string) => backEnd.vask<VaskTask>('manager', `/cong-viec/${id}`);

async function openPool(page: Page) {
  await openScreen(page, MY_SHIFT);
  // Tries again, since the loading overlay of the app's start may still catch the tap.
  await expect(async () => {
    await page.getByTestId('MyShiftTasks#tab-unassigned').click();
    await expect(page.getByText('1 việc chưa ai nhận')).toBeVisible({ timeout: 2000 });
  }).toPass();
}

test('a cook claims a task although the answer gets lost, a colleague is too late, and the ledger lists it once', async ({
  page,
  newPhone,
  backEnd,
}) => {
  await backEnd.clearTasks();
  const item = {
    id: 'rác',
    name: 'Đã đổ hết rác',
    order: 1,
    type: 'checkbox' as const,
    requiredEvidenceTypes: ['checkbox' as const],
    evidences: [],
  };
  const id = await backEnd.placeTask({
    name: 'Đổ rác và phân loại',
    status: 'unassigned',
    more: { checklist: [item] },
  });
  // A shift that began before midnight in Vietnam would belong to another day than the task.
  const minutesToday = Math.floor((Date.now() / 60_000 + 7 * 60) % (24 * 60));
  for (const role of ['cook', 'waiter'] as const)
    await backEnd.placeShift(role, { parts: [[-Math.min(60, minutesToday), 180]], state: 'in_progress' });

  const colleague = await newPhone();
  await signIn(colleague, 'waiter');
  await openPool(colleague);
  const late = colleague.getByTestId(`TaskCard#${id}-action`);
  await expect(late).toBeVisible();

  await signIn(page, 'cook');
  await openPool(page);
  await backEnd.fault({ method: 'POST', path: `${SERVICE}/cong-viec/${id}/nhan`, kind: 'lost' });
  await page.getByTestId(`TaskCard#${id}-action`).dblclick();
  await expect(page.getByText('Việc này là của bạn.')).toBeVisible();
  await page.getByTestId('MyShiftTasks#tab-mine').click();
  await expect(page.getByText('1 việc của bạn')).toBeVisible();

  // This page still offers the task, as it was loaded before the claim. The tap must name the new
  // holder and take the button away.
  await late.click();
  await expect(colleague.getByText('Lê Văn Hùng đã nhận việc này trước bạn.')).toBeVisible();
  await expect(late).toBeHidden();

  await page.getByTestId(`TaskCard#${id}`).click();
  await page.getByTestId('checklist-item-rác-outcome-pass').click();
  await page.getByTestId('task-complete-button').click();
  await expect.poll(async () => (await taskOf(backEnd, id)).status).toBe('passed');

  const { assignee, history, operatingDate } = await taskOf(backEnd, id);
  expect(assignee?.fullName).toBe('Lê Văn Hùng');
  // The double tap and the lost answer may have led to repeated attempts, but the history must
  // hold a single claim.
  expect(history?.filter(({ description }) => description === 'Nhận việc')).toHaveLength(1);
  const of = `location_id=${STORE}&ngay_ca=${operatingDate}`;
  const sessions = await backEnd.vask<VaskShiftSession[]>('manager', `/phien-ca?${of}`);
  const ledgers = await Promise.all(
    sessions.map(({ code }) => backEnd.vask<VaskShiftClosingLedger>('manager', `/so-ket-ca?${of}&ma_phien_ca=${code}`)),
  );
  // Joins the closed tasks of that day's sessions; a ledger without `closed` counts as empty. A
  // task listed twice, in one session or in two, would make the array longer and fail.
  expect(ledgers.flatMap(({ closed }) => (closed ?? []).map((task) => task.id))).toEqual([id]);
});
