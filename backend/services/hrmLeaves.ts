/*
 * Takes leave requests, lets people withdraw them, and reports balances and quotas. A new request
 * has to pass refusal before fileLeave stores it. What happens on cancelling depends on the state:
 * a pending leave is cancelled at once and its approval session closed, while an approved one goes
 * through askToCancel. Reading is open to more people than changing, which is why there are both
 * visibleLeave and ownLeave.
 */
import type { Context, Hono } from 'hono';
import { z } from 'zod';
import { hrmPage, ok, refuseHrm } from '../answers';
import { assignmentsOf, closeSession, sessionOf } from '../data/hrmApprovals';
import { forbidden, holds, leadsTeam, maySee, myEmployee, notFound, outOfScope } from '../hrmAnswers';
import { employeeOf, lineOf, vnDay } from '../data/hrmEmployees';
import {
  askToCancel,
  balancesOf,
  daysLeft,
  fileLeave,
  findBalance,
  leaveDays,
  leaves,
  leaveTypes,
  ledgerOf,
  monthlyQuotas,
  openPayPeriodStart,
  overlapping,
  type Leave,
} from '../data/hrmLeaves';
import { overtime } from '../data/hrmOvertime';
import { bodyOf, dayField, fields, queryOf } from '../requests';
import { me } from '../session';
import { answerEvidence, answerUploadAddress, isStored } from './objectStore';

const ROOT = '/hrm-leaves/v1';

const portion = z.enum(['half_morning', 'half_afternoon']).optional();
const submission = fields({
  leaveTypeId: z.guid(),
  fromDate: dayField,
  toDate: dayField,
  reason: z.string().min(10).max(500).optional(),
  fromPortion: portion,
  toPortion: portion,
  evidenceS3Keys: z.array(z.string()).min(1).optional(),
  confirmUrgent: z.literal(true).optional(),
});
const paging = { offset: z.string().optional(), limit: z.string().optional() };
const yearField = z
  .string()
  .regex(/^\d{4}$/)
  .optional();

/**
 * Whole days from today to the given day: 3 if it is three days ahead, negative if it has passed.
 * Both are parsed as UTC midnight, so no part of a day is left over.
 */
const leadDays = (day: string) => (Date.parse(day) - Date.parse(vnDay())) / 86_400_000;

/** Why the service refuses a request, with the error's code; undefined if it accepts the request. */
function refusal(c: Context, asked: z.infer<typeof submission>): [code: string, message: string] | undefined {
  // The first failed check decides the answer. The type comes first because later checks read its
  // rules.
  const type = leaveTypes.find(({ id }) => id === asked.leaveTypeId);
  if (!type) return ['LEAVE_TYPE_NOT_FOUND', 'Loại phép không còn tồn tại'];
  const { fromDate, toDate, fromPortion, toPortion, reason, evidenceS3Keys: evidence } = asked;
  if (toDate < fromDate) return ['LEAVE_INVALID_RANGE', 'Ngày kết thúc trước ngày bắt đầu'];
  if (type.quotaPeriod === 'year' && !reason) return ['LEAVE_REASON_REQUIRED', 'Cần nêu lý do nghỉ'];
  if (!type.halfDayAllowed && (fromPortion || toPortion))
    return ['LEAVE_HALF_DAY_NOT_ALLOWED', 'Loại phép này không nghỉ nửa ngày'];
  if (type.evidenceRequired && !evidence) return ['LEAVE_EVIDENCE_REQUIRED', 'Cần giấy tờ minh chứng'];
  if (evidence && !evidence.every(isStored)) return ['FILE_NOT_FOUND', 'Chưa nhận được tệp minh chứng'];
  const open = openPayPeriodStart();
  // If the open period starts on the 26th, leave from the 20th to the 25th is locked, while the
  // 25th to the 27th has to be split into two requests.
  if (toDate < open) return ['LEAVE_SUBMIT_PAY_PERIOD_LOCKED', 'Ngày nghỉ thuộc kỳ lương đã chốt'];
  if (fromDate < open) return ['LEAVE_PAY_PERIOD_SPLIT_REQUIRED', 'Đơn có ngày thuộc kỳ lương đã chốt'];
  if (overlapping(me(c).employeeId, fromDate, toDate)) return ['LEAVE_OVERLAP', 'Bạn đã có đơn nghỉ trùng ngày'];
  // Overtime on the first or last day of the leave conflicts as well; overtime in other states
  // than these two doesn't.
  const worksOvertime = overtime.value.some(
    ({ employeeId, date, state }) =>
      employeeId === me(c).employeeId &&
      (state === 'submitted' || state === 'approved') &&
      fromDate <= date &&
      date <= toDate,
  );
  if (worksOvertime) return ['LEAVE_OT_CONFLICT', 'Bạn có đơn tăng ca trùng ngày nghỉ.'];
  const days = leaveDays(asked);
  // A type without a maximum skips this check.
  if (type.maxConsecutiveDays && days > type.maxConsecutiveDays)
    return ['LEAVE_TOO_LONG', `Nghỉ liền tối đa ${type.maxConsecutiveDays} ngày`];
  if (days > daysLeft(myEmployee(c), type, fromDate)) return ['LEAVE_INSUFFICIENT_BALANCE', 'Quỹ phép không đủ'];
  // Comes last, so people are asked to confirm urgency just for a request that would otherwise be
  // accepted. With three days' notice required, leave from tomorrow has a lead of 1 and is refused
  // until confirmUrgent is sent.
  if (leadDays(fromDate) < type.registerLeadDays && !asked.confirmUrgent)
    return ['LEAVE_URGENT_CONFIRM_REQUIRED', `Loại phép này cần báo trước ${type.registerLeadDays} ngày`];
  return undefined;
}

/**
 * A leave can have two sessions: one under its own id and one for its cancellation under the id
 * with ":cancel". Being assigned in either is enough, whatever the state of the assignment.
 */
const isApprover = (c: Context, leave: Leave) =>
  [leave.id, `${leave.id}:cancel`].some((id) => {
    const session = sessionOf(id);
    return session && assignmentsOf(session).some(({ assigneeId }) => assigneeId === me(c).employeeId);
  });

/** The leave in the path, if it is the caller's own, or of somebody they lead, or theirs to decide. */
const visibleLeave = (c: Context) =>
  leaves.value.find((leave) => leave.id === c.req.param('id') && (maySee(c, leave.employeeId) || isApprover(c, leave)));
const ownLeave = (c: Context) =>
  leaves.value.find(({ id, employeeId }) => id === c.req.param('id') && employeeId === me(c).employeeId);

/**
 * Drops the evidence, which has a route of its own, and the employee's id.
 */
const sent = ({ evidence: _evidence, employeeId: _employeeId, ...leave }: Leave) => leave;

function addRequests(app: Hono) {
  app.post(`${ROOT}/mobile/requests/upload-url`, (c) => answerUploadAddress(c, 'leaves'));

  app.post(`${ROOT}/mobile/requests`, async (c) => {
    const asked = await bodyOf(c, submission);
    if (!holds(c, 'staff.hrm.leave.request')) return forbidden(c);
    const refused = refusal(c, asked);
    if (refused) return refuseHrm(c, ...refused, 422);
    // confirmUrgent just answers the check in refusal and isn't stored. Whether the leave is
    // urgent is worked out again below by the same comparison.
    const { leaveTypeId, evidenceS3Keys: evidence, confirmUrgent, ...rest } = asked;
    // Can't be missing, because refusal has already turned down unknown types.
    const type = leaveTypes.find(({ id }) => id === leaveTypeId)!;
    const leave = fileLeave(leaves.value, {
      ...rest,
      employee: myEmployee(c),
      type,
      evidence,
      isUrgent: leadDays(rest.fromDate) < type.registerLeadDays,
    });
    return ok(c, sent(leave));
  });

  app.get(`${ROOT}/employees/:id/requests`, (c) => {
    const { id } = c.req.param();
    if (!maySee(c, id)) return outOfScope(c);
    return hrmPage(c, leaves.value.filter(({ employeeId }) => employeeId === id).map(sent));
  });

  app.get(`${ROOT}/requests/:id`, (c) => {
    const leave = visibleLeave(c);
    return leave ? ok(c, sent(leave)) : notFound(c, 'đơn nghỉ');
  });
  app.get(`${ROOT}/requests/:id/evidence-urls`, (c) => {
    const leave = visibleLeave(c);
    return leave ? answerEvidence(c, leave.evidence) : notFound(c, 'đơn nghỉ');
  });

  app.post(`${ROOT}/mobile/requests/:id/cancel`, (c) => {
    const leave = ownLeave(c);
    if (!leave) return notFound(c, 'đơn nghỉ');
    if (leave.state !== 'pending') return refuseHrm(c, 'LEAVE_INVALID_STATE', 'Đơn không còn chờ duyệt', 409);
    if (leave.fromDate < vnDay()) return pastDate(c);
    leave.state = 'cancelled_by_employee';
    // Without this the session would stay open for a leave that no longer waits for a decision.
    closeSession(leave.id, 'cancelled');
    return ok(c, sent(leave));
  });

  app.post(`${ROOT}/mobile/requests/:id/cancel-request`, async (c) => {
    const { reason } = await bodyOf(c, fields({ reason: z.string().min(1).max(1000) }));
    const leave = ownLeave(c);
    if (!leave) return notFound(c, 'đơn nghỉ');
    if (leave.state !== 'approved') return refuseHrm(c, 'LEAVE_INVALID_STATE', 'Đơn chưa được duyệt', 409);
    // Checked before the past-date rule, so a day that is both past and in a closed pay period
    // gets the pay period's message.
    if (leave.fromDate < openPayPeriodStart())
      return refuseHrm(c, 'LEAVE_CANCEL_PAY_PERIOD_LOCKED', 'Kỳ lương đã chốt', 422);
    if (leave.fromDate < vnDay()) return pastDate(c);
    askToCancel(leave, reason);
    return ok(c, sent(leave));
  });
}

/**
 * Defined below its uses, which works because the handlers run after the module has loaded.
 */
const pastDate = (c: Context) => refuseHrm(c, 'LEAVE_PAST_DATE_NOT_CANCELLABLE', 'Ngày nghỉ đã qua', 422);

function addBalances(app: Hono) {
  // All leave types are active, so `state` leaves none out.
  app.get(`${ROOT}/leave-types`, (c) => {
    queryOf(c, fields({ ...paging, state: z.literal('active').optional() }));
    return hrmPage(c, leaveTypes);
  });

  // A function, not a constant, so a server that runs into the new year switches with it.
  const thisYear = () => Number(vnDay().slice(0, 4));

  app.get(`${ROOT}/employees/:id/balances`, (c) => {
    const { year } = queryOf(c, fields({ year: yearField }));
    const { id } = c.req.param();
    return maySee(c, id) ? hrmPage(c, balancesOf(employeeOf(id)!, Number(year ?? thisYear()))) : outOfScope(c);
  });

  app.get(`${ROOT}/balances/:id/ledger`, (c) => {
    const found = findBalance(c.req.param('id'));
    // Somebody else's balance gets the same answer as an unknown one.
    return found && maySee(c, found.employee.id) ? hrmPage(c, ledgerOf(found)) : notFound(c, 'quỹ phép');
  });

  app.get(`${ROOT}/team/balances`, (c) => {
    const { year, limit } = queryOf(c, fields({ ...paging, year: yearField }));
    if (!leadsTeam(c)) return forbidden(c);
    // One row per person and balance. Seniority turns the negative lead of a past joining day
    // around: 400 days ago gives 400 / 30.4, rounded down to 13 months.
    const rows = lineOf(me(c).employeeId).flatMap(({ employee }) =>
      balancesOf(employee, Number(year ?? thisYear())).map((balance) => ({
        ...balance,
        employeeId: employee.id,
        employeeName: employee.fullName,
        employeeCode: employee.employeeCode,
        seniorityMonths: Math.floor(-leadDays(employee.joinDate) / 30.4),
      })),
    );
    // The limit counts rows, not people, and the total ignores it. Without a limit all rows are
    // sent.
    return ok(c, rows.slice(0, Number(limit ?? rows.length)), { pagination: { total: rows.length } });
  });

  app.get(`${ROOT}/monthly-quota`, (c) => {
    const month = z.string().regex(/^\d{4}-(0[1-9]|1[0-2])$/);
    // The default is the current month, cut from today's date.
    const { month: asked = vnDay().slice(0, 7) } = queryOf(c, fields({ month: month.optional() }));
    const quotas = monthlyQuotas(myEmployee(c), asked);
    return ok(c, quotas, { pagination: { total: quotas.length } });
  });
}

/** Leave types, requests and balances. */
export default function hrmLeaves(app: Hono) {
  addRequests(app);
  addBalances(app);
}
