/*
 * Checks the notification inbox with two phones at once, and on one phone whose requests go wrong.
 * Both tests act through the screens and then ask the back end through inboxOf whether the entries
 * are read there too, so a screen that merely looks right doesn't pass. The first test relies on a
 * fixed number of unread entries, which it confirms before the leave is filed.
 */
import type { HrmNotification } from '@/features/hrm/notifications/notificationsApi';
import { type BackEnd, expect, openScreen, type Role, signIn, test } from './fixtures';

const INBOX = '/(screens)/hrm/notifications';
const SERVICE = '/hrm-notifications/v1/notifications';
/**
 * Seven hours are added before the time is cut off, so this is the date at UTC+7. At 20:00 UTC on
 * 1 March, 0 days gives 03:00 on 2 March and thus 2 March.
 */
const inDays = (days: number) => new Date(Date.now() + (7 + days * 24) * 3_600_000).toISOString().slice(0, 10);

const inboxOf = async (backEnd: BackEnd, role: Role) =>
  (await backEnd.request<{ data: { items: HrmNotification[] } }>(role, 'GET', `${SERVICE}?limit=200`)).data.items;

const fileLeave = (backEnd: BackEnd, role: Role) =>
  backEnd.request(role, 'POST', '/hrm-leaves/v1/mobile/requests', {
    leaveTypeId: '00000015-0000-0000-0000-000000000001',
    fromDate: inDays(30),
    toDate: inDays(30),
    reason: 'Dự đám cưới của em gái',
  });

test('a leave that is approved on another phone shows a toast and a notification, and a tap marks it as read', async ({
  page,
  backEnd,
  newPhone,
}) => {
  await signIn(page, 'waiter');
  const managers = await newPhone();
  await signIn(managers, 'manager');
  await openScreen(managers, INBOX);
  // Seeing 4 before the leave is filed makes the later 5 proof that the open inbox was updated.
  await expect(managers.getByText('4 chưa đọc')).toBeVisible();
  await fileLeave(backEnd, 'waiter');

  // The push refetches the manager's open inbox.
  const request = 'Nguyễn Thị Phương Thảo gửi đơn nghỉ phép';
  await expect(managers.getByText('5 chưa đọc')).toBeVisible();
  await managers.getByRole('button', { name: request }).click();
  await managers.getByTestId('ApprovalSession#approve').click();
  await managers.getByTestId('ConfirmApproveSheet#confirm').click();

  const approved = 'Đơn nghỉ phép đã được duyệt';
  await expect(page.getByText(approved)).toBeVisible();
  await expect(page.getByTestId('HomeHeader#unread')).toBeVisible();
  await page.getByTestId('HomeHeader#bell').click();
  const row = page.getByRole('button', { name: approved });
  await expect(row.getByLabel('Chưa đọc')).toBeVisible();
  // A double tap must open the leave screen once, since a single Escape below has to lead back to
  // the inbox.
  await row.dblclick();
  await expect(page).toHaveURL(/\/hrm\/leaves$/);
  const isRead = async () => (await inboxOf(backEnd, 'waiter')).find(({ title }) => title === approved)?.isRead;
  await expect.poll(isRead).toBe(true);
  await page.keyboard.press('Escape');
  await expect(page).toHaveURL(/\/hrm\/notifications$/);
  await expect(row.getByLabel('Chưa đọc')).toBeHidden();
});

test('after a page that failed, more notifications can be loaded, and one tap marks all as read', async ({
  page,
  backEnd,
}) => {
  await signIn(page, 'manager');
  await openScreen(page, INBOX);
  await expect(page.getByText('Nhân viên đi muộn').first()).toBeVisible();
  await page.getByTestId('NotificationsScreen#filter-leave').click();
  // More can still be loaded here: the filter is empty for the entries fetched so far, not for the
  // whole inbox.
  await expect(page.getByText('Không có thông báo ở mục này')).toBeVisible();
  await backEnd.fault({ path: SERVICE, exact: true, kind: 'failed' });
  await page.getByRole('button', { name: 'Tải thêm' }).click();
  await page.getByRole('button', { name: 'Thử lại' }).click();
  await page.getByRole('button', { name: 'Tải thêm' }).click();
  await expect(page.getByRole('button', { name: 'Tải thêm' })).toBeHidden();

  await page.getByTestId('NotificationsScreen#filter-all').click();
  await expect(page.getByText('Nhân viên đi muộn').first()).toBeVisible();
  // The entries get marked but the answer is lost, and the screen must still end up showing them
  // as read.
  await backEnd.fault({ method: 'POST', path: `${SERVICE}/read`, kind: 'lost' });
  await page.getByRole('button', { name: 'Đánh dấu tất cả đã đọc' }).click();
  await expect(page.getByText('Tất cả đã đọc')).toBeVisible();
  expect((await inboxOf(backEnd, 'manager')).every(({ isRead }) => isRead)).toBe(true);
});
