/*
 * Turns team alerts and approval requests into rows of one shape, each with its level, text, day
 * group and the screen it opens. `teamAlertToEntry` converts one alert and `inboxToAlerts` a whole
 * inbox; both use `alertBucketOf` to find the day in Vietnam time. The wording and the level of a
 * team alert are separate functions, so that they can be used without building a row.
 */
import type { HrmTone } from '@/theme/hrmTones';
import { addDays } from '@/utils/calendarDays';
import { codeTables } from '@/utils/codeTable';
import { PATH } from '@/utils/routePaths';
import { formatVnDate, formatVnTime, ictDayOf, parseInstant, relativeDeadline } from '@/utils/vietnamTime';
import type { ApprovalInboxItem } from '../../approvals/approvalsApi';
import type { TeamAlert, TeamAlertType } from '../../reports/reportsApi';

export type ManagerAlertLevel = 'urgent' | 'warning' | 'info';
export const ALERT_LEVEL_TONE: Record<ManagerAlertLevel, HrmTone> = {
  urgent: 'danger',
  warning: 'warning',
  info: 'info',
};

type Detail = (minutes: number) => string;
/**
 * Each entry holds the title first and the detail second, in the order of the two names on the
 * left. Keeping them in one table means that a type can't get one without the other.
 */
export const [TEAM_ALERT_TITLE, TEAM_ALERT_DETAIL] = codeTables<TeamAlertType, string, Detail>({
  missing_check_in: ['Chưa chấm vào ca', (minutes) => `Đã ${minutes} phút kể từ giờ bắt đầu ca.`],
  missing_check_out: ['Chưa chấm ra ca', (minutes) => `Đã ${minutes} phút kể từ giờ kết thúc ca.`],
  ot_overrun: [
    'Tăng ca vượt giờ kết thúc',
    (minutes) => `Đã ${minutes} phút kể từ giờ kết thúc đăng ký trên đơn tăng ca.`,
  ],
});

type Person = { names: ReadonlyMap<string, string>; myId?: string };

/** The text of an alert, on the home and in the list. Types that this version doesn't know get a general title. */
export function teamAlertText({ type, employeeId, overdueMinutes }: TeamAlert, { names, myId }: Person) {
  // `myId` is checked first, so that an id not yet loaded can't match. Someone who isn't in
  // `names` gives undefined and drops out of the body.
  const person = myId && employeeId === myId ? 'Bạn' : names.get(employeeId);
  // `!= null` lets 0 minutes through. Missing parts are filtered out before the join, so no
  // separator is left over: “Khang” and 20 minutes give “Khang · Đã 20 phút…”, and without a name
  // only the detail remains.
  return {
    title: TEAM_ALERT_TITLE[type] ?? 'Cảnh báo',
    body: [person, overdueMinutes != null && TEAM_ALERT_DETAIL[type]?.(overdueMinutes)].filter(Boolean).join(' · '),
  };
}

/**
 * Team alerts are never `info`; in this list that level belongs to the row of waiting requests.
 */
export const teamAlertLevel = ({ severity }: Pick<TeamAlert, 'severity'>): ManagerAlertLevel =>
  severity === 'critical' ? 'urgent' : 'warning';

export type AlertDayBucket = 'today' | 'yesterday' | 'earlier';
/** In the order of the list. */
export const ALERT_BUCKETS: readonly (readonly [AlertDayBucket, string])[] = [
  ['today', 'Hôm nay'],
  ['yesterday', 'Hôm qua'],
  ['earlier', 'Trước đó'],
];

/**
 * Compares calendar days and not spans of 24 hours: at 09:00 on 10 March, 23:59 on the 9th is
 * `yesterday`, though only about nine hours have passed. A time that can't be read goes to
 * `earlier`.
 */
function alertBucketOf(at: string | null | undefined, now: number): AlertDayBucket {
  const time = parseInstant(at);
  if (Number.isNaN(time)) return 'earlier';
  const [day, today] = [ictDayOf(time), ictDayOf(now)];
  return day === today ? 'today' : day === addDays(today, -1) ? 'yesterday' : 'earlier';
}

/** A row of the manager's alerts. `id` also tells which rows have been read. */
export type ManagerAlert = {
  id: string;
  level: ManagerAlertLevel;
  title: string;
  body: string;
  /**
   * Text to show, not to sort by: a clock time, a day and month, or a deadline such as “Quá hạn 3
   * giờ”.
   */
  time: string;
  bucket: AlertDayBucket;
  target: typeof PATH.HRM.APPROVAL_INBOX | typeof PATH.HRM.TEAM_ATTENDANCE;
};

/** `index` is the alert's place in the service's answer. */
export function teamAlertToEntry(alert: TeamAlert, index: number, person: Person, now: number): ManagerAlert {
  const { type, employeeId, referenceTime } = alert;
  const bucket = alertBucketOf(referenceTime, now);
  // `index` keeps two alerts of the same type and person apart in the `id`. For an older alert the
  // clock time would mislead, so it shows the first five characters of the date, such as 07/03.
  return {
    id: `team-alert-${type}-${employeeId}-${index}`,
    level: teamAlertLevel(alert),
    ...teamAlertText(alert, person),
    time: bucket === 'earlier' ? formatVnDate(referenceTime).slice(0, 5) : formatVnTime(referenceTime),
    bucket,
    target: PATH.HRM.TEAM_ATTENDANCE,
  };
}

/** One row for each overdue request, and a single row for all others. */
export function inboxToAlerts(items: readonly ApprovalInboxItem[], now: number): ManagerAlert[] {
  // `relativeDeadline` isn't given `now`, which here serves only to find the day group.
  const deadlines = items.map((item) => ({ ...item, deadline: relativeDeadline(item.deadlineAt) }));
  const overdue = deadlines.filter(({ deadline }) => deadline.overdue);
  // Includes requests without a deadline: four items with two overdue leave 2.
  const waiting = items.length - overdue.length;
  const target = PATH.HRM.APPROVAL_INBOX;
  // An overdue request is grouped by the day it was filed, not by its deadline. The shared row
  // always stands under today, and is left out when nothing is waiting.
  return [
    ...overdue.map(({ sessionId, submitterName, requestTypeName, summary, createdAt, deadline }): ManagerAlert => ({
      id: `inbox-overdue-${sessionId}`,
      level: 'urgent',
      title: `${submitterName ? `${submitterName} — ` : ''}${requestTypeName || 'Đơn'} quá hạn duyệt`,
      body: summary || deadline.label,
      time: deadline.label,
      bucket: alertBucketOf(createdAt, now),
      target,
    })),
    ...(waiting > 0
      ? [
          {
            id: 'inbox-waiting',
            level: 'info' as const,
            title: `${waiting} đơn đang chờ bạn duyệt`,
            body: 'Mở Hộp duyệt để xử lý theo độ khẩn cấp.',
            time: 'Hôm nay',
            bucket: 'today' as const,
            target,
          },
        ]
      : []),
  ];
}
