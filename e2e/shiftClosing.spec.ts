/*
 * Follows two jobs of a shift manager through the screens and then compares them with the server's
 * data. In the first, open tasks are cancelled in bulk: the manager asks for it in the ledger, a
 * cashier with extra permissions approves it on a second phone, and ledger and dispatch must show
 * the same result. In the second, a gap in the task plan is closed by scheduling someone in the
 * roster. The tasks, permissions and rosters are prepared through backEnd before the screen that
 * needs them is opened.
 */
import type { Page } from '@playwright/test';
import type { VaskBulkCancelRequest, VaskTaskPlan } from '@/utils/vask/operationRecords';
import type { VaskTask } from '@/utils/vask/taskRecords';
import { type BackEnd, expect, openScreen, signIn, test } from './fixtures';

const SCREENS = '/(screens)/vask/task-execution';
const SERVICE = '/vask-task-execution/v1';
const STORE = '00000002-0000-0000-0000-000000000001';
const [WAITER, CASHIER] = [1, 2].map((id) => `00000000-0000-0000-0000-00000000000${id}`);
/**
 * Seven hours are added before the UTC date is cut out, which gives the calendar day at UTC+7. At
 * 18:30 UTC it is already 01:30 there, so inDays(0) returns the day after the UTC date.
 */
const inDays = (days: number) => new Date(Date.now() + 7 * 3_600_000 + days * 86_400_000).toISOString().slice(0, 10);

const count = (page: Page, group: string) => page.getByTestId(`ShiftClosingLedger#count-${group}`);

async function openRunningLedger(page: Page) {
  await signIn(page, 'manager');
  await openScreen(page, `${SCREENS}/shift-closing/ledger`);
  await page.locator('[data-testid^="ShiftClosingLedger#session-"]').filter({ hasText: 'Đang diễn ra' }).click();
}

test('a bulk cancellation is requested once although the answer gets lost, and ledger and dispatch agree on it', async ({
  page,
  backEnd,
  newPhone,
}) => {
  // The counts below are exact, so tasks from elsewhere have to go first. Of the three placed
  // here, two are still open and one has passed.
  await backEnd.clearTasks();
  await backEnd.placeTask({ name: 'Đổ rác và phân loại' });
  await backEnd.placeTask({ name: 'Đổ rác và phân loại', status: 'unassigned' });
  await backEnd.placeTask({ name: 'Đổ rác và phân loại', status: 'passed' });
  // The cashier needs these rights before signing in on the second phone, where the request is
  // approved.
  await backEnd.change('cashier', {
    permission: ['staff.manager.vask.dispatch', 'staff.manager.vask_advanced.bulkcancel.decide'],
  });
  await openRunningLedger(page);
  await expect(count(page, 'missedInShift')).toContainText('2');
  await expect(page.getByText(/^Ca chưa kết thúc/)).toBeVisible();

  await page.getByTestId('ShiftClosingLedgerScreen#reportStoreNotOpened').click();
  await page.getByText('Cửa hàng không mở').click();
  // The answer to the request gets lost and the button is tapped twice. Both could lead to a
  // second request.
  await backEnd.fault({ method: 'POST', path: `${SERVICE}/de-nghi-huy-loat`, kind: 'lost' });
  await page.getByTestId('ReportStoreNotOpenedSheet#submit').dblclick();
  await expect(page.getByTestId('ReportStoreNotOpenedSheet#submit')).toBeHidden();

  const pending = await backEnd.vask<VaskBulkCancelRequest[]>(
    'manager',
    `/de-nghi-huy-loat?location_id=${STORE}&trang_thai=cho_duyet`,
  );
  const mine = pending.filter(({ reason }) => reason === 'Cửa hàng không mở');
  // Exactly one request may exist. It doesn't cover the whole day and affects 2 tasks, since the
  // passed one isn't cancelled.
  expect(mine.map(({ wholeDay, affectedCount }) => [wholeDay, affectedCount])).toEqual([[false, 2]]);

  const phone = await newPhone();
  await signIn(phone, 'cashier');
  await openScreen(phone, `${SCREENS}/shift-tasks/dispatch`);
  await phone.getByTestId(`ShiftDispatch#bulkCancel-${mine[0]!.id}`).click();
  await phone.getByText('Duyệt', { exact: true }).click();
  await expect(phone.getByText('Đã huỷ')).toHaveCount(2);

  await openRunningLedger(page);
  // Two cancelled tasks and the passed one make 3 closed, which leaves 0 missed.
  await expect(count(page, 'closed')).toContainText('3');
  await expect(count(page, 'missedInShift')).toContainText('0');
  const dispatch = await backEnd.vask<VaskTask[]>('manager', `/dieu-phoi-ca?locationId=${STORE}`);
  // Sorting makes the comparison independent of the order in which the tasks arrive.
  expect(dispatch.map(({ status }) => status).sort()).toEqual(['cancelled', 'cancelled', 'passed']);
});

/** Schedules a waiter on that day, but no cashier. */
async function leaveGap(backEnd: BackEnd, date: string) {
  const templates = await backEnd.request<{ data: { id: string; code: string }[] }>(
    'manager',
    'GET',
    '/hrm-shifts/v1/shift-templates?limit=100',
  );
  const shiftTemplateId = templates.data.find(({ code }) => code === 'PV-S')!.id;
  const item = { employeeId: WAITER, date, shiftTemplateId, locationId: STORE };
  await backEnd.request('manager', 'POST', '/hrm-shifts/v1/rosters', { mode: 'single', item });
}

test('a cashier who is missing in the task plan can be scheduled in the roster, and the warning disappears', async ({
  page,
  backEnd,
}) => {
  // Fourteen days are two whole weeks, so two steps ahead reach the day whatever weekday it is
  // today.
  const day = inDays(14);
  await leaveGap(backEnd, day);
  await signIn(page, 'manager');
  await openScreen(page, `${SCREENS}/shift-tasks/plan`);
  await page.getByLabel('Kỳ sau').click();
  await page.getByLabel('Kỳ sau').click();
  await page.getByTestId(`TaskPlan#day-${day}`).click();
  // A locator is evaluated anew at each use, so the same one can prove later that the warning has
  // gone.
  const gap = page.getByText('Chưa ai Nhân viên thu ngân có ca');
  await expect(gap).toBeVisible();

  await page.getByTestId('PlanDayDetail#roster').click();
  await page.locator(`[data-testid^="UnscheduledRow#quick-${CASHIER}-"]`).first().click();
  await page.getByText('Xem lại và xếp').click();
  await page.getByTestId('roster-review-confirm').click();
  await expect(page.getByText('Đã xếp 1 ca.')).toBeVisible();
  await page.goBack();
  await expect(page.getByText(/^Nhân viên thu ngân: Trần Quốc Bảo/)).toBeVisible();
  await expect(gap).toBeHidden();
  const plan = await backEnd.vask<VaskTaskPlan>(
    'manager',
    `/ke-hoach-viec?location_id=${STORE}&tu_ngay=${day}&den_ngay=${day}`,
  );
  // The people are flattened out of their groups, and their order counts: the waiter's group comes
  // before the cashier's.
  expect(plan.ngay[0]!.nguoiCoCa.flatMap(({ nguoi }) => nguoi.map(({ employeeId }) => employeeId))).toEqual([
    WAITER,
    CASHIER,
  ]);
});
