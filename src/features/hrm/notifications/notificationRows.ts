/*
 * Turns loaded notifications into the rows of the inbox and decides which filter each belongs to.
 * inboxRows sorts them into day groups and toVM makes each row, with its route and its read state.
 * The functions are pure: the current day, the ids read on this screen and the access flags come
 * in through the view.
 */
import { addDays } from '@/utils/calendarDays';
import { formatVnDate, formatVnTime, ictDayOf, parseInstant } from '@/utils/vietnamTime';
import { isHrmNotif, routeForNotif } from './notificationRoutes';
import type { HrmNotification } from './notificationsApi';

export type NotifFilterKey = 'all' | 'approval' | 'shift' | 'leave' | 'system';

export const NOTIF_FILTERS: readonly { value: NotifFilterKey; label: string; countsUnread?: boolean }[] = [
  { value: 'all', label: 'Tất cả', countsUnread: true },
  { value: 'approval', label: 'Duyệt đơn', countsUnread: true },
  { value: 'shift', label: 'Ca & Tăng ca' },
  { value: 'leave', label: 'Nghỉ phép' },
  { value: 'system', label: 'Hệ thống' },
];

/**
 * An HRM category that isn't listed here, such as "payroll", falls under "system".
 */
const filterOfCategory = new Map<string, NotifFilterKey>([
  ['approval', 'approval'],
  ['overtime', 'shift'],
  ['shift', 'shift'],
  ['correction', 'shift'],
  ['leave', 'leave'],
]);

/** A notification without a category only shows under "Tất cả" (all). */
export function matchFilter(filter: NotifFilterKey, notification: HrmNotification): boolean {
  if (filter === 'all') return true;
  // Another module's notification ignores its category: "leave" from elsewhere shows under
  // "system", not under "leave".
  if (!isHrmNotif(notification)) return filter === 'system';
  const { category } = notification;
  return !!category && (filterOfCategory.get(category) ?? 'system') === filter;
}

type ReadHere = ReadonlySet<string>;

/** `readHere`: the ids that were marked read on this screen, whatever the service says so far. */
export const isRead = ({ id, isRead: isKnownRead }: HrmNotification, readHere: ReadHere): boolean =>
  !!isKnownRead || readHere.has(String(id));

/**
 * Counts just what has been loaded, so the number can grow as further pages arrive.
 */
export const unreadOfFilter = (filter: NotifFilterKey, loaded: readonly HrmNotification[], readHere: ReadHere) =>
  loaded.filter((each) => !isRead(each, readHere) && matchFilter(filter, each)).length;

type NotifGroup = 'today' | 'yesterday' | 'earlier';

const NOTIF_GROUP_LABEL: Readonly<Record<NotifGroup, string>> = {
  today: 'Hôm nay',
  yesterday: 'Hôm qua',
  earlier: 'Trước đó',
};
/**
 * This order is the order of the sections on the screen.
 */
const groups: readonly NotifGroup[] = ['today', 'yesterday', 'earlier'];

/** By Vietnam's calendar; `today` is its day. */
export function groupOf(createdAt: string | null | undefined, today: string): NotifGroup {
  const time = parseInstant(createdAt);
  // A missing or unreadable time has no day, so it equals neither today nor yesterday and ends up
  // in "earlier".
  const day = Number.isNaN(time) ? '' : ictDayOf(time);
  if (day === today) return 'today';
  return day === addDays(today, -1) ? 'yesterday' : 'earlier';
}

/**
 * Today's and yesterday's rows show the time. The others, and those whose time comes out empty,
 * show the date without its year, such as "18/05".
 */
export const timeLabel = (createdAt: string | null | undefined, group: NotifGroup): string =>
  (group !== 'earlier' && formatVnTime(createdAt)) || formatVnDate(createdAt).slice(0, 5);

/** What the rows depend on besides the notifications. */
type InboxView = {
  /**
   * The day in Vietnam, written like "2026-05-20"; groupOf compares it as text.
   */
  today: string;
  readHere: ReadHere;
  canApprovalInbox: boolean;
  hasTeamAccess: boolean;
};

export function toVM(notification: HrmNotification, group: NotifGroup, view: InboxView) {
  const { id, category, title, body, createdAt, sourceName } = notification;
  const route = routeForNotif(notification, view.canApprovalInbox, view.hasTeamAccess);
  return {
    id,
    category,
    title: title ?? 'Thông báo',
    body: body ?? '',
    time: timeLabel(createdAt, group),
    isRead: isRead(notification, view.readHere),
    route,
    /** The module that raised it, unless that is the HRM one. */
    sourceLabel: isHrmNotif(notification) ? undefined : sourceName || 'Phân hệ khác',
  };
}

export type NotifRowModel = ReturnType<typeof toVM>;
/**
 * A header is told from a notification by its `header` key. Its id is the group's name, so the
 * list can use `id` for both.
 */
export type InboxRow = NotifRowModel | { id: NotifGroup; header: string };

/** The notifications below a header for each day, within a day in the service's order. */
export const inboxRows = (notifications: readonly HrmNotification[], view: InboxView): InboxRow[] =>
  groups.flatMap((group) => {
    const ofDay = notifications.filter(({ createdAt }) => groupOf(createdAt, view.today) === group);
    // A group without notifications gets no header either.
    if (!ofDay.length) return [];
    return [{ id: group, header: NOTIF_GROUP_LABEL[group] }, ...ofDay.map((each) => toVM(each, group, view))];
  });
