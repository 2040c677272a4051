/*
 * Checks how service answers become alert rows: single team alerts, a mixed inbox, and the short
 * preview on the manager's home. The time is fixed at 09:00 in Vietnam on 10 March 2026, so the
 * expected times and day groups can be written out. The small builders return a complete item, and
 * a case passes only the fields that it is about.
 */
import type { ApprovalInboxItem } from '../../approvals/approvalsApi';
import type { ComplianceViolation } from '../../compliance/complianceApi';
import type { TeamAlert } from '../../reports/reportsApi';
import { alertPreview } from '../manager/alertPreview';
import { inboxToAlerts, teamAlertToEntry } from './managerAlerts';

const now = Date.parse('2026-03-10T09:00:00+07:00');
// Passing `now` to the functions isn't enough: the deadline text is worked out without it, so the
// clock has to be set as well.
beforeEach(() => jest.useFakeTimers({ now }));
afterEach(() => jest.useRealTimers());

const names = new Map([['a', 'Khang']]);
const alert = (more: Partial<TeamAlert> = {}): TeamAlert => ({
  type: 'missing_check_in',
  severity: 'warning',
  employeeId: 'a',
  overdueMinutes: 20,
  referenceTime: '2026-03-10T08:40:00+07:00',
  ...more,
});
/**
 * Overdue unless a case says otherwise: the deadline at 06:00 is three hours before `now`. It was
 * filed the evening before, hence the group `yesterday`.
 */
const request = (sessionId: string, more: Partial<ApprovalInboxItem> = {}): ApprovalInboxItem => ({
  sessionId,
  requestTypeCode: 'nghi_phep',
  requestTypeName: 'Nghỉ phép',
  submitterName: 'Trang',
  createdAt: '2026-03-09T20:00:00+07:00',
  deadlineAt: '2026-03-10T06:00:00+07:00',
  ...more,
});

// Each case lists only the fields that matter to it. “Ca 2” can't be read as a time and lands in
// `earlier`. `constructor` is a name that plain objects inherit, so a careless lookup would find a
// function there instead of falling back to the general title.
test.each([
  [alert(), { body: 'Khang · Đã 20 phút kể từ giờ bắt đầu ca.', time: '08:40', bucket: 'today', level: 'warning' }],
  [
    alert({ employeeId: 'me', severity: 'critical' }),
    { body: 'Bạn · Đã 20 phút kể từ giờ bắt đầu ca.', level: 'urgent' },
  ],
  [alert({ employeeId: 'x' }), { body: 'Đã 20 phút kể từ giờ bắt đầu ca.' }],
  [alert({ referenceTime: '2026-03-09T23:59:00+07:00' }), { time: '23:59', bucket: 'yesterday' }],
  [alert({ referenceTime: '2026-03-07T12:00:00+07:00' }), { time: '07/03', bucket: 'earlier' }],
  [alert({ referenceTime: 'Ca 2' }), { bucket: 'earlier' }],
  [alert({ type: 'constructor' as never }), { title: 'Cảnh báo', body: 'Khang' }],
])('team alert %#', (each, expected) =>
  expect(teamAlertToEntry(each, 0, { names, myId: 'me' }, now)).toMatchObject(expected),
);

test('each overdue request is listed under the day it was filed, all others share one row', () => {
  const waiting = { deadlineAt: '2026-03-11T06:00:00+07:00' };
  const rows = inboxToAlerts(
    [
      request('1'),
      request('2', waiting),
      request('3', { submitterName: '', summary: '2 ngày' }),
      request('4', { deadlineAt: null }),
    ],
    now,
  );
  // Requests 1 and 3 are overdue. Request 2 is due tomorrow and 4 has no deadline, so these two
  // make up the shared row. Request 3 has no submitter, so its title starts with the type, and its
  // summary replaces the deadline in the body.
  expect(rows).toMatchObject([
    { title: 'Trang — Nghỉ phép quá hạn duyệt', body: 'Quá hạn 3 giờ', time: 'Quá hạn 3 giờ', bucket: 'yesterday' },
    { title: 'Nghỉ phép quá hạn duyệt', body: '2 ngày' },
    { id: 'inbox-waiting', title: '2 đơn đang chờ bạn duyệt', bucket: 'today' },
  ]);
  expect(inboxToAlerts([], now)).toEqual([]);
});

describe('the alert preview on the manager’s home', () => {
  // A preview with nothing to show; each test fills in just the sources it needs.
  const none = {
    teamAlerts: [],
    alertDay: '2026-03-10',
    names,
    myId: 'me',
    violations: [],
    overdueApprovals: 0,
    nearOtLimit: [],
  };
  // The slash in the id is there to check that the link escapes it, as `v%2F1`.
  const violation = (more: Partial<ComplianceViolation>): ComplianceViolation => ({
    id: 'v/1',
    employeeId: 'a',
    employeeName: 'Khang',
    ruleCode: 'LD-12',
    ruleName: 'Thai sản không làm đêm',
    actualValue: '32 tuần',
    isProtectedRule: false,
    severity: 'warning',
    outcome: 'pending',
    context: 'scheduling',
    hasCorrection: false,
    needsReview: false,
    ...more,
  });

  // Four candidates compete for three places. The plain warning comes first in the input and is
  // still the one left out. The 1 at the end of the first id is the alert's place in the answer,
  // not in the preview.
  test('shows the three most urgent alerts; those of one level keep their order', () =>
    expect(
      alertPreview({
        ...none,
        teamAlerts: [alert(), alert({ severity: 'critical', type: 'missing_check_out' })],
        violations: [violation({ severity: 'hard' })],
        overdueApprovals: 12,
      }),
    ).toMatchObject([
      { id: 'ta-missing_check_out-1', target: '/(screens)/hrm/reports/attendance?filter=thieu&date=2026-03-10' },
      { body: 'Khang · 32 tuần', target: '/(screens)/hrm/compliance/v%2F1' },
      { title: '12 đơn quá hạn duyệt' },
    ]));

  // The whole item is searched as JSON, so a reason that slips into the id or the target fails the
  // test too.
  test.each(['Khang', null])('doesn’t reveal why an employee is protected (name: %s)', (employeeName) => {
    const [item] = alertPreview({ ...none, violations: [violation({ isProtectedRule: true, employeeName })] });
    expect(item!.title).toMatch(/bảo vệ/);
    expect(JSON.stringify(item)).not.toMatch(/Thai sản|32 tuần|LD-12/);
  });

  // Hours are rounded to one decimal and a missing value reads as 0; the 87.5 percent below
  // becomes 88.
  test.each([
    [12, '12h'],
    [12.25, '12.3h'],
    [null, '0h'],
  ])('%s hours of overtime read %s', (usedHours, text) => {
    const near = { employeeId: 'a', employeeName: 'Khang', usedHours, limitYear: 200, percentUsed: 87.5 };
    const [item] = alertPreview({ ...none, nearOtLimit: [near] });
    expect(item).toMatchObject({ title: 'Khang dùng 88% quỹ OT năm', body: `${text} / 200h năm` });
  });
});
