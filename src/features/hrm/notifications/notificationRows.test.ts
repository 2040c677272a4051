/*
 * Checks the path from a loaded notification to its row: the filters that it matches, its label,
 * its day group and time, and whether it counts as unread. The cases share one fixed view, so that
 * the results don't depend on the clock.
 */
import type { HrmNotification } from './notificationsApi';
import { inboxRows, matchFilter, NOTIF_FILTERS, toVM, unreadOfFilter } from './notificationRows';
import { notificationLook } from './notificationLabels';

/**
 * The id is a string here while a notification may carry the number 2; isRead compares them as
 * strings.
 */
const view = { today: '2026-05-20', readHere: new Set(['2']), canApprovalInbox: false, hasTeamAccess: false };
const notice = (more: Partial<HrmNotification>): HrmNotification => ({ id: 1, ...more });

test.each<[Partial<HrmNotification>, string[], string]>([
  [{ category: 'approval' }, ['approval'], 'Duyệt đơn'],
  [{ category: 'correction', source: 'hrm' }, ['shift'], 'Chỉnh công'],
  [{ category: 'overtime', source: '' }, ['shift'], 'Tăng ca'],
  [{ category: 'leave' }, ['leave'], 'Nghỉ phép'],
  [{ category: 'payroll' }, ['system'], 'Kỳ lương'],
  [{ category: 'constructor' }, ['system'], 'Thông báo'],
  [{ category: null }, [], 'Thông báo'],
  [{ category: 'leave', source: 'vask' }, ['system'], 'Phân hệ khác'],
  [{ category: 'leave', source: 'vask', sourceName: 'Công việc' }, ['system'], 'Công việc'],
])('a notification with %j shows under "all" and %j, labelled %s', (more, filters, label) => {
  // Runs through the real filter list, so a category that matched two specific filters would fail
  // as well.
  const matching = NOTIF_FILTERS.map(({ value }) => value).filter((key) => matchFilter(key, notice(more)));
  expect(matching).toEqual(['all', ...filters]);
  const { category, sourceLabel } = toVM(notice(more), 'today', view);
  expect(notificationLook(category, sourceLabel).label).toBe(label);
});

test('notifications are grouped by their day in Vietnam; only today’s and yesterday’s show the time', () => {
  // Vietnam is at UTC+7: 20:00Z on 18 May is 03:00 on the 19th, so yesterday, and 23:30Z on the
  // 19th is 06:30 today. Text that is no date lands in the last group, cut to five characters.
  const rows = inboxRows(
    [
      notice({ createdAt: '2026-05-18T20:00:00Z' }),
      notice({ createdAt: '2026-05-19T23:30:00Z' }),
      notice({ createdAt: '2026-05-18T09:05:00+07:00' }),
      notice({ createdAt: 'hôm nay' }),
      notice({ createdAt: null }),
    ],
    view,
  );
  expect(rows.map((row) => ('header' in row ? row.header : row.time))).toEqual([
    ...['Hôm nay', '06:30'],
    ...['Hôm qua', '03:00'],
    ...['Trước đó', '18/05', 'hôm n', ''],
  ]);
});

test('a notification marked as read on this screen counts as read at once', () => {
  // Id 2 is in readHere and id 3 is read by the service, which leaves the leave notification with
  // id 1.
  const loaded = [notice({ category: 'leave' }), notice({ id: 2 }), notice({ id: '3', isRead: true })];
  expect([unreadOfFilter('all', loaded, view.readHere), unreadOfFilter('leave', loaded, view.readHere)]).toEqual([
    1, 1,
  ]);
});
