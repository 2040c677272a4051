/*
 * Follows a push from the back end to what the page shows: a toast, a changed status or an opened
 * screen. A push reaches the page only after its user is listed under /local/reachable, so tests
 * that depend on delivery poll that list before they trigger anything. A tap that starts the app
 * is imitated with a localStorage entry, which must be written before the app loads.
 */
import type { Page } from '@playwright/test';
import type { ApprovalSession } from '@/features/hrm/approvals/approvalsApi';
import { approve } from './approve';
import { expect, leaveAndComeBack, openScreen, signIn, test } from './fixtures';

const swap = { velm: { refType: 'shift_swap', refId: '7' } };
const swapPush = { title: 'Đổi ca', body: 'Minh Khôi muốn đổi ca', additionalData: swap };

/** Opens the app the way a tap on a notification does. */
async function openByPush(page: Page, push: object) {
  // Storage belongs to an origin, so the page has to be on it before the entry can be written. The
  // page load that follows in the test is what finds the entry.
  await page.goto('/local/people');
  await page.evaluate((tapped) => localStorage.setItem('OPENED_BY_PUSH', tapped), JSON.stringify(push));
}

test('a push that arrives while the app is open shows a toast, which opens its screen', async ({ page, backEnd }) => {
  await signIn(page, 'cashier');
  await backEnd.push(['cashier'], {
    title: 'Sai ảnh chuyển khoản',
    body: 'Đơn 120',
    additionalData: { type: 'transfer_proof_mismatch', order_id: 120, payment_id: 9 },
  });
  await expect(page.getByText('Đơn 120')).toBeVisible();
  await page.getByText('Sai ảnh chuyển khoản').click();
  await expect(page).toHaveURL(/\/receipt\/120$/);
});

test('a request that is open when it is approved shows the decision without a refresh', async ({ page, backEnd }) => {
  await signIn(page, 'waiter');
  const read = async <T>(path: string) =>
    (await backEnd.request<{ data: T }>('waiter', 'GET', `/hrm-approvals/v1/sessions${path}`)).data;
  const sessions = await read<ApprovalSession[]>('');
  // If the approval came before the waiter is reachable, the open screen would miss it, and the
  // test would fail without a fault in the screen.
  await expect.poll(async () => (await page.request.get('/local/reachable')).json()).toContain(1);
  // Both sessions have the status "processing", but the two screens word it differently, hence the
  // text in the third column.
  for (const [code, folder, waiting] of [
    ['overtime_request', 'overtime', 'Đã gửi'],
    ['leave_request', 'leaves', 'Chờ duyệt'],
  ] as const) {
    const { id } = sessions.find((each) => each.requestTypeCode === code && each.status === 'processing')!;
    // The screen's route and approve() need the id of the request itself, not that of its approval
    // session, so the session is read once more by its own id.
    const { ownerEntityId } = await read<ApprovalSession>(`/${id}`);
    await openScreen(page, `/(screens)/hrm/${folder}/${ownerEntityId}`);
    // Only visible elements count, so a hidden one with the same text cannot satisfy the check.
    const status = (name: string) => page.getByText(name, { exact: true }).filter({ visible: true }).first();
    await expect(status(waiting)).toBeVisible();
    await approve(backEnd, ownerEntityId!);
    await expect(status('Đã duyệt')).toBeVisible();
  }
});

test('a tapped push opens its screens over the one that is shown', async ({ page, backEnd }) => {
  await signIn(page, 'employee');
  await expect(page).toHaveURL(/\/hrm-home$/);
  // One push names two screens here: the swap through velm, the task through type and taskId. The
  // swap ends up on top, and each Escape uncovers the next screen down to the home screen. The
  // slash in "a/b" has to arrive as %2F, or it would break the address.
  const additionalData = { ...swap, type: 'vask_finish_reminder', taskId: 'a/b' };
  // additionalData comes after the spread and therefore replaces the one in swapPush.
  await backEnd.push(['employee'], { ...swapPush, additionalData, click: true });
  await expect(page).toHaveURL(/\/shifts\/swap\/7$/);
  await page.keyboard.press('Escape');
  await expect(page).toHaveURL(/\/task-detail\?congViecId=a%2Fb$/);
  await page.keyboard.press('Escape');
  await expect(page).toHaveURL(/\/hrm-home$/);
});

test('a tapped push that starts the app opens its screen after the first one, and only once', async ({
  page,
  backEnd,
}) => {
  await openByPush(page, { ...swapPush, click: true });
  // A profile that takes 1.5 seconds widens the gap between the sign-in and the first screen,
  // which the tapped push has to wait for.
  await backEnd.fault({ path: '/core/v1/staff/getUserProfile', kind: 'slow', milliseconds: 1500 });
  await signIn(page, 'employee');
  await expect(page).toHaveURL(/\/shifts\/swap\/7$/);
  // A second start must not find the same push again, so it ends on the home screen.
  await page.reload();
  await expect(page).toHaveURL(/\/hrm-home$/);
});

test('a tapped push that starts the app opens nothing when nobody is signed in', async ({ page }) => {
  await openByPush(page, { ...swapPush, click: true });
  await page.goto('/');
  await expect(page).toHaveURL(/\/check-staff$/);
  // The entry must be used up even without a user, or it would open a screen at some later start.
  // The address is checked again afterwards, because the first check may have passed before the
  // push was looked at.
  await expect.poll(() => page.evaluate(() => localStorage.getItem('OPENED_BY_PUSH'))).toBeNull();
  await expect(page).toHaveURL(/\/check-staff$/);
});

test('when a session ends, the phone gets no more pushes', async ({ page, backEnd }) => {
  const ask = async (path: string) => (await page.request.get(path)).json();
  await signIn(page, 'employee');
  // For arrays toMatchObject also compares the length, so exactly one device is registered.
  await expect.poll(() => ask('/local/devices')).toMatchObject([{ userId: 5 }]);
  expect(await ask('/local/reachable')).toEqual([5]);

  await backEnd.fault({ path: '/core/v1/staff/getUserProfile', kind: 'failed', status: 401 });
  // Coming back makes the app ask for the profile again, and the 401 then ends the session.
  await leaveAndComeBack(page);
  await expect(page).toHaveURL(/\/check-staff$/);
  await expect.poll(() => ask('/local/reachable')).toEqual([]);
  await expect.poll(() => ask('/local/devices')).toEqual([]);
});

test.describe('in a kitchen where dishes are checked before they are served', () => {
  test.use({ viewport: { width: 1280, height: 800 } });

  test('a cook is notified of colleagues’ steps, but not of their own', async ({ page, backEnd }) => {
    await backEnd.configure({ enable_kitchen: 1 });
    await signIn(page, 'cook');
    // The cook must be reachable first; otherwise the missing toast below would prove nothing.
    await expect.poll(async () => (await page.request.get('/local/reachable')).json()).toEqual([3]);
    await page.getByRole('button', { name: /^Chờ chế biến/ }).click();
    await page.getByRole('button', { name: 'C Biến', exact: true }).first().click();
    await expect.poll(backEnd.pushes).toHaveLength(1);
    const [own] = await backEnd.pushes();
    // A check for absence passes at once, so an unwanted toast gets half a second to appear.
    await page.waitForTimeout(500);
    await expect(page.getByText(own!.push.body)).toHaveCount(0);

    // The same dish is moved on outside the page, so this step counts as somebody else's and has
    // to show a toast.
    await page.request.post(`/local/kitchen/${own!.push.additionalData.order_detail_id}/7`);
    await expect(page.getByText(/ chờ ráp và kiểm$/)).toBeVisible();
  });
});
