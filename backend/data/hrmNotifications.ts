/*
 * Keeps one list of notifications for all employees, filled at first with examples for two of
 * them, and adds to it when something happens. Seeded and later entries come from the same
 * builder, so they share their defaults. Sending puts an entry at the front of the list for each
 * receiver, then pushes the same text to the matching people.
 */
import type { HrmNotification } from '@/features/hrm/notifications/notificationsApi';
import { held } from '../held';
import { pushTo } from '../push';
import { hoursFromNow, uuid } from './hrmEmployees';
import { people } from './people';

/** A notification with its receiver. */
export type Notice = HrmNotification & { id: string; isRead: boolean; employeeId: string };

/**
 * `more` is spread last, so it can replace any default. notify relies on this: it passes employee
 * 0 and puts the real `employeeId` in `more`. Anything older than 24 hours starts as read.
 */
const notice = (number: number, employee: number, hoursAgo: number, more: Partial<Notice>): Notice => ({
  id: uuid(number, 30),
  employeeId: uuid(employee),
  createdAt: hoursFromNow(-hoursAgo),
  source: 'hrm',
  isRead: hoursAgo > 24,
  ...more,
});

/**
 * Given to employee 1 at 15, 35, 55, 75 and 95 hours ago, so only the first starts unread.
 */
const waiterNotices: Partial<Notice>[] = [
  { category: 'roster', title: 'Lịch làm việc tuần tới đã có', body: 'Xem ca của bạn và báo quản lý nếu cần đổi.' },
  {
    category: 'shift',
    title: 'Nhắc việc của cửa hàng',
    body: 'Bạn còn hai đầu việc trước khi kết thúc ca.',
    source: 'vask',
    sourceName: 'Công việc cửa hàng',
  },
  { category: 'payroll', title: 'Phiếu lương đã sẵn sàng', body: 'Kỳ lương vừa rồi đã chốt.' },
  { category: 'leave', title: 'Đơn nghỉ phép được duyệt', body: 'Quản lý đã duyệt đơn nghỉ của bạn.' },
  { category: null, title: null, body: 'Ứng dụng có bản cập nhật mới.' },
];

/**
 * Repeated in turn over 120 entries, seven hours apart from two hours ago, so the first four (2,
 * 9, 16 and 23 hours) start unread.
 */
const managerNotices: Partial<Notice>[] = [
  { category: 'late', title: 'Nhân viên đi muộn', body: 'Một nhân viên chấm công vào muộn 12 phút.' },
  { category: 'overtime', title: 'Giờ tăng ca của đội', body: 'Đội của bạn đã dùng 80% quỹ tăng ca tháng.' },
  { category: 'compliance', title: 'Ca nghỉ chưa đủ 12 giờ', body: 'Kiểm tra lịch làm việc của đội trong tuần này.' },
  { category: 'report', title: 'Báo cáo công tuần', body: 'Báo cáo công của đội đã có.' },
  { category: 'fnb', title: 'Chênh lệch tiền mặt', body: 'Có ca thu ngân cần đối soát.', source: 'fnb' },
];

/** The newest first. The manager has several pages of them. */
export const notifications = held<Notice[]>(() => [
  ...waiterNotices.map((more, index) => notice(index + 1, 1, 20 * index + 15, more)),
  ...Array.from({ length: 120 }, (_, index) =>
    notice(index + 101, 4, 7 * index + 2, managerNotices[index % managerNotices.length]!),
  ),
]);

/** Notifies employees in their inbox and by push. */
export function notify(
  employeeIds: string[],
  about: Pick<Notice, 'category' | 'title' | 'body' | 'refType' | 'refId'>,
) {
  // Numbers continue from the list's length: with the 125 seeded entries the first is 1125, above
  // the seeded numbers, which end at 220. This must be read before the list grows.
  const first = notifications.value.length + 1000;
  notifications.value.unshift(
    ...employeeIds.map((employeeId, index) => notice(first + index, 0, 0, { ...about, employeeId })),
  );
  pushTo(
    people.value.filter(({ employeeId }) => employeeIds.includes(employeeId)),
    {
      title: about.title!,
      body: about.body!,
      additionalData: { velm: { refType: about.refType, refId: about.refId } },
    },
  );
}
