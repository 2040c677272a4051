/*
 * Builds addresses that the app navigates to. `PATH` holds the fixed ones; the functions below it
 * add the parts that vary. An id that belongs to the path goes through `pathSegment`, which
 * encodes it and throws for "", "." and "..", while optional details go through `withQuery` as a
 * query string. Several functions start from a `PATH` entry, so changing such an entry moves their
 * addresses too. `as const` and the `Path` type parameter keep the types of the addresses more
 * precise than `string`.
 */
import { pathSegment } from './pathSegment';

/** The addresses of screens that other areas open. */
export const PATH = {
  HRM_HOME_TAB: { TAB: 'hrm-home/index', SCREEN: '/hrm-home' },
  HRM_APPROVALS_TAB: { TAB: 'hrm-approvals/index', SCREEN: '/hrm-approvals' },
  ORDERS: { TAB: 'orders/index', SCREEN: '/orders' },
  ACCOUNT: { TAB: 'account/index', SCREEN: '/account' },
  PREPARATION: { TAB: 'preparation/index', SCREEN: '/preparation', DRAWER: '/(drawer)/preparation' },

  QR_SCANNER: { SCREEN: '/qr-scanner' },
  SHIFT_HISTORY: { SCREEN: '/shift-history' },
  SHIFT_SCHEDULE: { SCREEN: '/shift-schedule' },
  AUTH: { CHECK_STAFF: '/check-staff', LOGIN: '/login' },

  HRM: {
    HUB: '/(screens)/hrm',
    PROFILE: '/(screens)/hrm/profile',
    STAFF_HOME: '/(screens)/hrm/home',
    MANAGER_HOME: '/(screens)/hrm/manager-home',
    NOTIFICATIONS: '/(screens)/hrm/notifications',

    APPROVAL_INBOX: '/(screens)/hrm/approvals/inbox',
    MY_REQUESTS: '/(screens)/hrm/approvals/my-requests',
    DELEGATIONS: '/(screens)/hrm/approvals/delegations',
    DELEGATION_CREATE: '/(screens)/hrm/approvals/delegations/create',
    TEAM_ROSTER: '/(screens)/hrm/team-roster',
    COLLEAGUE_LOOKUP: '/(screens)/hrm/colleague-lookup',
    EXPECTED_ARRIVALS: '/(screens)/hrm/onboard/expected-arrivals',
    COMPLIANCE_VIOLATIONS: '/(screens)/hrm/compliance',

    TEAM_DASHBOARD: '/(screens)/hrm/reports/dashboard',
    TEAM_ATTENDANCE: '/(screens)/hrm/reports/attendance',
    TEAM_ALERTS: '/(screens)/hrm/reports/alerts',

    SHIFT_ROSTER: '/(screens)/hrm/shifts/roster',
    SHIFT_ASSIGN: '/(screens)/hrm/shifts/roster-assign',
    /** Followed by "/" and the shift id. */
    ROSTER_SHIFT_EDIT: '/(screens)/hrm/shifts/roster-shift',
    ROSTER_COPY_WEEK: '/(screens)/hrm/shifts/roster/copy-week',
    WEEKLY_PATTERNS: '/(screens)/hrm/shifts/weekly-patterns',
    WEEKLY_PATTERN_DETAIL: '/(screens)/hrm/shifts/weekly-patterns/detail',

    SHIFTS: '/(screens)/hrm/shifts',
    SHIFT_APPROVALS: '/(screens)/hrm/shifts/approvals',
    CHECKIN: '/(screens)/hrm/shifts/checkin',
    SHIFT_SWAP_CREATE: '/(screens)/hrm/shifts/swap-create',
    SWAP_HISTORY: '/(screens)/hrm/shifts/swap-history',
    CORRECTION_CREATE: '/(screens)/hrm/shifts/correction-create',
    CORRECTION_ON_BEHALF: '/(screens)/hrm/shifts/correction-on-behalf',
    CORRECTION_HISTORY: '/(screens)/hrm/shifts/correction-history',
    MY_CORRECTIONS: '/(screens)/hrm/shifts/my-corrections',
    ATTENDANCE_HISTORY: '/(screens)/hrm/shifts/attendance-history',

    LEAVE_REQUESTS: '/(screens)/hrm/leaves',
    LEAVE_CREATE: '/(screens)/hrm/leaves/create',
    LEAVE_BALANCES: '/(screens)/hrm/leaves/balances',
    LEAVE_TEAM_BALANCES: '/(screens)/hrm/leaves/team-balances',
    PAYSLIPS: '/(screens)/hrm/pay/payslips',
    PAY_ADJUSTMENTS: '/(screens)/hrm/pay/adjustments',

    OT_CREATE: '/(screens)/hrm/overtime/create',
    OT_MY_REQUESTS: '/(screens)/hrm/overtime/my-requests',
    OT_QUOTA: '/(screens)/hrm/overtime/quota',
    OT_ASSIGN: '/(screens)/hrm/overtime/assign',
    OT_ACTIVE: '/(screens)/hrm/overtime/active',
    OT_REPORT: '/(screens)/hrm/overtime/report',
  },

  VASK: {
    HUB: '/(screens)/vask',
    MY_SHIFT: '/(screens)/vask/task-execution/shift-tasks/my-shift',
    DISPATCH: '/(screens)/vask/task-execution/shift-tasks/dispatch',
    TASK_PLAN: '/(screens)/vask/task-execution/shift-tasks/plan',
    ESCALATIONS_TO_ME: '/(screens)/vask/task-execution/shift-tasks/escalations-to-me',
    SHIFT_CLOSING_LEDGER: '/(screens)/vask/task-execution/shift-closing/ledger',
    TASK_DETAIL: '/(screens)/vask/task-execution/task-evidence/task-detail',
    ASSIGN: '/(screens)/vask/task-execution/claim-and-assign/assign',
    CREATE_AD_HOC_TASK: '/(screens)/vask/task-execution/ad-hoc-tasks/create',
    CREATE_EVENT_TASK_SET: '/(screens)/vask/task-execution/event-task-sets/create',
    /** Followed by "/" and the task set id. */
    EVENT_TASK_SET_DETAIL: '/(screens)/vask/task-execution/event-task-sets/detail',
    REVIEW_QUEUE: '/(screens)/vask/task-execution/close-review-cancel/review-queue',
  },

  HRM_RECRUIT: {
    MY_INTERVIEWS: '/(screens)/hrm-recruit',
    RECORD_LIVE: '/(screens)/hrm-recruit/record-live',
    WALK_IN_CANDIDATE: '/(screens)/hrm-recruit/walk-in-candidate',
    WALK_IN_EXISTING: '/(screens)/hrm-recruit/walk-in-existing',
    // Only development builds open these.
    DEMO: '/(screens)/hrm-recruit/demo',
    RECORD: '/(screens)/hrm-recruit/record',
  },

  // Only development builds open these.
  HRM_PROTO: { HUB: '/(screens)/hrm-proto' },
  OPS_TASKS: {
    HOME: '/(screens)/ops-tasks',
    TASK: '/(screens)/ops-tasks/task',
    ASSIGN: '/(screens)/ops-tasks/assign',
    REVIEW_QUEUE: '/(screens)/ops-tasks/review-queue',
    REVIEW: '/(screens)/ops-tasks/review',
    CREATE: '/(screens)/ops-tasks/create',
    EVENT_BUNDLE: '/(screens)/ops-tasks/event-bundle',
    BUNDLE: '/(screens)/ops-tasks/bundle',
    SHIFT_LOG: '/(screens)/ops-tasks/shift-log',
  },
} as const;

// Addresses of single records

type OrderId = number | string;
/**
 * 12 gives "/(screens)/order-detail/12"; a text with a slash, such as "7/2", becomes "7%2F2" and
 * still fills one segment. An empty id throws while the address is built, so call this only once
 * the id is known.
 */
export const orderPath = (id: OrderId) => `/(screens)/order-detail/${pathSegment(id)}` as const;
export const collectMoneyPath = (orderId: OrderId) => `/(screens)/collect-money/${pathSegment(orderId)}` as const;
export const temporaryBillPath = (orderId: OrderId) => `/(screens)/temporary-bill/${pathSegment(orderId)}` as const;
/**
 * Addressed by the order, as its neighbours are; a payment's `receipt_id` isn't what this expects.
 */
export const receiptPath = (orderId: OrderId) => `/(screens)/receipt/${pathSegment(orderId)}` as const;

/**
 * Extends the list's own address: leave "a1" is at "/(screens)/hrm/leaves/a1". `PATH` has fixed
 * addresses on the same level, such as "leaves/create", so an id must not equal one of those
 * words.
 */
export const leavePath = (id: string) => `${PATH.HRM.LEAVE_REQUESTS}/${pathSegment(id)}` as const;
/** The calendar of a leave type whose days are granted by the month. */
export const monthlyLeavePath = (typeCode: string) =>
  `${PATH.HRM.LEAVE_REQUESTS}/monthly/${pathSegment(typeCode)}` as const;
/**
 * `PATH.HRM` has no entry for this prefix, so a move of the approval screens must be made here as
 * well as there.
 */
export const approvalSessionPath = (id: string) => `/(screens)/hrm/approvals/session/${pathSegment(id)}` as const;
/**
 * The id sits beside fixed names such as "overtime/create" and "overtime/quota", whose words
 * therefore can't serve as ids.
 */
export const overtimePath = (id: string) => `/(screens)/hrm/overtime/${pathSegment(id)}` as const;
/**
 * The id is below "swap/", whereas `SHIFT_SWAP_CREATE` and `SWAP_HISTORY` lie beside that folder,
 * so an id can't collide with them.
 */
export const shiftSwapPath = (id: string) => `/(screens)/hrm/shifts/swap/${pathSegment(id)}` as const;
/**
 * Keyed by the pay period; the address doesn't say whose payslip it is.
 */
export const payslipPath = (periodId: string) => `${PATH.HRM.PAYSLIPS}/${pathSegment(periodId)}` as const;

/** Adds a query to a path; empty values are left out. */
export const withQuery = <Path extends string>(
  path: Path,
  values: Readonly<Record<string, string | null | undefined>>,
) => {
  // `flatMap` drops an entry by returning an empty list, so null, undefined and "" leave no trace,
  // while the text "0" is truthy and stays. Values are encoded but names are not, so the property
  // names must be plain query names. `{ id: 'a b', tab: null }` gives the single pair "id=a%20b".
  const pairs = Object.entries(values).flatMap(([name, value]) =>
    value ? `${name}=${encodeURIComponent(value)}` : [],
  );
  // With no pair left the path is returned bare, without a trailing "?". The cast hides the query
  // from the type: the result counts as the plain `Path`. `path` must have no query yet, because
  // the "?" is added without looking for one.
  return (pairs.length ? `${path}?${pairs.join('&')}` : path) as Path;
};

/** One employee's overtime quota for a month such as "2025-06". */
export const employeeOvertimePath = (employeeId: string, period: string, fullName?: string | null) =>
  withQuery(`/(screens)/hrm/overtime/quotas/${pathSegment(employeeId)}`, { period, fullName });
/** An employee's profile for their manager. `fullName` is shown until the service's answer arrives. */
export const employeePath = (employeeId: string, fullName?: string | null) =>
  withQuery(`/(screens)/hrm/employees/${pathSegment(employeeId)}`, { fullName });
/** An employee's positions and workplaces. */
export const appointmentHistoryPath = (employeeId: string, fullName?: string | null) =>
  withQuery(`/(screens)/hrm/employees/${pathSegment(employeeId)}/appointment-history`, { fullName });
/**
 * The id is a segment here, so unlike an id passed to `withQuery` an empty one throws.
 */
export const violationPath = (id: string) => `${PATH.HRM.COMPLIANCE_VIOLATIONS}/${pathSegment(id)}` as const;
/**
 * Here the id is a query value, not a segment. An empty id doesn't throw but is dropped, which
 * leaves the address of the detail screen without an id.
 */
export const weeklyPatternPath = (id: string) => withQuery(PATH.HRM.WEEKLY_PATTERN_DETAIL, { id });
/** One employee's attendance in a month. `known` is shown until the service's answer arrives. */
export const employeeAttendancePath = (
  employeeId: string,
  known: { fullName?: string | null; employeeCode?: string | null } = {},
) => withQuery(`/(screens)/hrm/reports/employee/${pathSegment(employeeId)}`, known);
/** One shift with its times and selfies. */
export const shiftAttendancePath = (
  shiftId: string,
  known: { employeeId: string; date: string; fullName?: string | null },
) => withQuery(`/(screens)/hrm/reports/shift/${pathSegment(shiftId)}`, known);
/** The screen that changes a shift of the roster. */
export const rosterShiftPath = (shiftId: string) => `${PATH.HRM.ROSTER_SHIFT_EDIT}/${pathSegment(shiftId)}` as const;
/** The screen for a new shift at a place or in a unit. What isn't given is chosen there. */
export const rosterAssignPath = (known: {
  /**
   * The property names become the names of the query parameters, so renaming one changes what the
   * target screen has to read.
   */
  orgUnitId?: string | null;
  orgUnitName?: string | null;
  locationId?: string | null;
  locationName?: string | null;
  employeeId?: string | null;
  date?: string | null;
}) => {
  // Picking the six fields by name keeps other properties out of the address: a caller may pass a
  // wider object, and `withQuery` would write each non-empty entry it finds. With only
  // `locationId: 'L1'` set, the result ends in "roster-assign?locationId=L1".
  const { orgUnitId, orgUnitName, locationId, locationName, employeeId, date } = known;
  return withQuery(PATH.HRM.SHIFT_ASSIGN, { orgUnitId, orgUnitName, locationId, locationName, employeeId, date });
};
/** The screen that records the result of an interview. */
export const recordInterviewPath = (id: string) => withQuery(PATH.HRM_RECRUIT.RECORD_LIVE, { id });
/** The team's attendance: today's unless `date` is given, everybody's unless `filter` is. */
export const teamAttendancePath = (view: { tab?: 'thang'; date?: string | null; filter?: string }) =>
  withQuery(PATH.HRM.TEAM_ATTENDANCE, view);

/** One store task. */
export const vaskChiTietCongViecHref = (taskId: string) => withQuery(PATH.VASK.TASK_DETAIL, { congViecId: taskId });
