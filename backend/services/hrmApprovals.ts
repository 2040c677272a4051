/*
 * Serves an approval inbox, decisions on sessions, and delegations, reading and changing lists
 * that the handlers share. A middleware calls syncSessions ahead of the routes, so handlers read
 * the sessions after it has run. Whether the caller can act on a session hangs on myAssignment: it
 * fills the inbox and, through refusal, guards both decision routes before they call decide.
 * Delegations live in a list of their own, whose entries change status here but aren't removed.
 */
import type { Context, Hono } from 'hono';
import { z } from 'zod';
import type { ApprovalInboxItem, ApprovalSessionRow } from '@/features/hrm/approvals/approvalsApi';
import { hrmPage, ok, refuseHrm } from '../answers';
import {
  assignmentsOf,
  decide,
  delegations,
  openSession,
  requestTypeNames,
  sessions,
  standsIn,
  type Session,
} from '../data/hrmApprovals';
import { syncSessions } from '../data/hrmApprovalLinks';
import { held } from '../held';
import { forbidden, holds, maySee, myEmployee, notFound } from '../hrmAnswers';
import { employeeOf, leads, uuid, vnDay } from '../data/hrmEmployees';
import { bodyOf, fields, queryOf } from '../requests';
import { me } from '../session';

const ROOT = '/hrm-approvals/v1';

// Requests of services that the app doesn't talk to.
held(() => {
  openSession({
    type: 'profile_update',
    submitterId: uuid(11),
    ownerEntityId: uuid(1, 18),
    summary: 'Cập nhật số tài khoản nhận lương',
    payload: { reason: 'Đổi ngân hàng nhận lương', date: vnDay(-1) },
    hoursAgo: 30,
    deadlineInHours: 18,
  });
  // The context flag makes hasWarning true for this session: its key matches /warning/i and its
  // value is true. So even an approval needs a reason here, unlike for the session above.
  openSession({
    type: 'payroll_adjustment',
    submitterId: uuid(15),
    ownerEntityId: uuid(2, 18),
    summary: 'Bù phụ cấp ca đêm · 2 ca',
    payload: { reason: 'Thiếu phụ cấp hai ca đêm cuối tháng', days: 2 },
    contextData: { complianceWarning: true },
    hoursAgo: 8,
  });
});

const mayApprove = (c: Context) => holds(c, 'staff.hrm.approval.inbox', 'manager.hrm.approval.inbox');

/**
 * Gives the caller's pending assignment or undefined. Inbox and decisions share this test, so what
 * the inbox lists is also what the caller can decide.
 */
const myAssignment = (c: Context, session: Session) =>
  assignmentsOf(session).find(({ status, assigneeId }) => status === 'pending' && assigneeId === me(c).employeeId);

/**
 * Hours since the given time, to one decimal: 90 minutes ago gives 1.5. A time in the future gives
 * a negative number, which the inbox's urgency score relies on.
 */
const hours = (from: string) => Math.round(((Date.now() - Date.parse(from)) / 3_600_000) * 10) / 10;

/**
 * The score is the hours past the deadline, plus 100 for an urgent session. With 18 hours left it
 * is -18, or 82 if urgent; 2 hours overdue gives 2. So an urgent session comes before others
 * unless one of those is overdue by more than the difference.
 */
function inboxOf(c: Context): ApprovalInboxItem[] {
  const items = sessions.value.flatMap((session) => {
    const assignment = myAssignment(c, session);
    if (!assignment) return [];
    return {
      sessionId: session.id,
      requestTypeCode: session.requestTypeCode,
      requestTypeName: session.requestTypeName,
      submitterName: session.submitterName,
      submitterCode: session.submitterCode,
      submitterStatus: session.submitterStatus,
      summary: session.summary,
      createdAt: session.createdAt,
      deadlineAt: assignment.deadlineAt,
      waitingHours: hours(session.createdAt),
      isUrgent: session.isUrgent,
      viaDelegation: assignment.delegatorName ? { delegatorName: assignment.delegatorName } : null,
      urgencyScore: hours(assignment.deadlineAt!) + (session.isUrgent ? 100 : 0),
    };
  });
  // flatMap built a new array, so sorting in place leaves the shared order of sessions alone.
  return items.sort((a, b) => b.urgencyScore - a.urgencyScore);
}

/**
 * Names its fields one by one, so a new field of Session stays out of the list until it is added
 * here. The detail route works the other way round: it sends what it doesn't strip.
 */
const toRow = (session: Session): ApprovalSessionRow => ({
  id: session.id,
  requestTypeCode: session.requestTypeCode,
  requestTypeName: session.requestTypeName,
  status: session.status,
  submitterName: session.submitterName,
  submitterCode: session.submitterCode,
  submitterStatus: session.submitterStatus,
  createdAt: session.createdAt,
  currentStepOrder: session.currentStepOrder,
  escalationCount: session.escalationCount,
  finalizedAt: session.finalizedAt,
});

/**
 * The reason stays optional in the schema because whether it is needed depends on the action and
 * the session; refusal decides that.
 */
const reasonOf = (most: number) => z.string().min(10).max(most).optional();
const sourceChannel = z.literal('mobile');
const decision = fields({
  assignmentId: z.guid(),
  action: z.enum(['approved', 'rejected', 'returned']),
  reason: reasonOf(200),
  comment: z.string().max(200).optional(),
  sourceChannel,
});
/**
 * Bulk decisions can't return a request to its submitter and take no comment, but allow a longer
 * reason than a single decision.
 */
const bulkDecision = fields({
  sessionIds: z.array(z.guid()).min(1).max(100),
  type: z.enum(['approved', 'rejected']),
  reason: reasonOf(1000),
  sourceChannel,
});

/**
 * Both decision routes use these: the single one answers them with status 409, the bulk one puts
 * them into the result of the session concerned.
 */
const alreadyDecided = { code: 'SESSION_ALREADY_DECIDED', message: 'Đơn đã được xử lý' };
const notAssigned = { code: 'SESSION_NOT_ASSIGNED', message: 'Đơn này không chờ bạn duyệt' };
const reasonMissing = { code: 'DECISION_REASON_REQUIRED', message: 'Cần nêu lý do' };

/** Each service writes its warnings in its own way: as a flag or as a list. */
const hasWarning = ({ contextData }: Session) =>
  Object.entries(contextData ?? {}).some(
    ([key, value]) => /warning/i.test(key) && (Array.isArray(value) ? value.length > 0 : value === true),
  );

/** Why the caller can't take this decision; undefined if they can. */
function refusal(c: Context, session: Session | undefined, action: string, reason?: string) {
  // A session in progress without a pending assignment for the caller gives notAssigned; any other
  // status gives alreadyDecided. So does an unknown id, which can get here from the bulk route
  // only, as the single one answers 404 first.
  if (!session || !myAssignment(c, session)) return session?.status === 'processing' ? notAssigned : alreadyDecided;
  if (action !== 'approved' && !reason) return reasonMissing;
  if (hasWarning(session) && !reason) return reasonMissing;
  return undefined;
}

function addSessions(app: Hono) {
  // Somebody without the permission still gets in if standsIn accepts them. The items stay limited
  // to the caller's own assignments either way.
  app.get(`${ROOT}/inbox`, (c) =>
    mayApprove(c) || standsIn(me(c).employeeId) ? hrmPage(c, inboxOf(c)) : forbidden(c),
  );

  app.get(`${ROOT}/request-types`, (c) => {
    const list = z.string().regex(/^\w+(,\w+)*$/);
    // The filters are parsed but don't narrow the answer, which lists every entry of
    // requestTypeNames.
    queryOf(c, fields({ statuses: list.optional(), owner_bcs: list.optional(), limit: z.string().optional() }));
    return hrmPage(
      c,
      Object.entries(requestTypeNames).map(([code, name]) => ({ code, name })),
    );
  });

  app.get(`${ROOT}/sessions`, (c) =>
    hrmPage(
      c,
      sessions.value
        .filter(({ submitterId }) => submitterId === me(c).employeeId)
        .sort((a, b) => b.createdAt.localeCompare(a.createdAt))
        .map(toRow),
    ),
  );

  app.get(`${ROOT}/sessions/:id`, (c) => {
    const session = sessions.value.find(({ id }) => id === c.req.param('id'));
    const assignments = session ? assignmentsOf(session) : [];
    // Status doesn't count here, so approvers can still open a session after their own assignment
    // is no longer pending.
    const isAssigned = assignments.some(({ assigneeId }) => assigneeId === me(c).employeeId);
    // An unknown session and one the caller may not see get the same answer, which doesn't reveal
    // that the id exists.
    if (!session || !(isAssigned || maySee(c, session.submitterId))) return notFound(c, 'đơn');
    const { summary: _summary, isUrgent: _isUrgent, ...detail } = session;
    // A request to cancel a leave is returned with the leave's own id.
    const ownerEntityId = session.ownerEntityId.replace(/:cancel$/, '');
    return ok(c, {
      ...detail,
      ownerEntityId,
      assignments: assignments.map(({ delegatorName: _delegatorName, ...each }) => each),
    });
  });

  app.post(`${ROOT}/sessions/bulk-decisions`, async (c) => {
    const { sessionIds, type, reason } = await bodyOf(c, bulkDecision);
    // Each id is judged and decided in turn, so one refusal doesn't stop the rest, and an id sent
    // twice is judged again after its first decision. The answer is a success with a result per
    // id, even if some were refused.
    const results = sessionIds.map((sessionId) => {
      const session = sessions.value.find(({ id }) => id === sessionId);
      const error = refusal(c, session, type, reason);
      if (error) return { sessionId, success: false, error };
      decide(session!, myEmployee(c), type, reason);
      return { sessionId, success: true };
    });
    return ok(c, { results });
  });

  app.post(`${ROOT}/sessions/:id/decisions`, async (c) => {
    const { assignmentId, action, reason, comment } = await bodyOf(c, decision);
    const session = sessions.value.find(({ id }) => id === c.req.param('id'));
    if (!session) return notFound(c, 'đơn');
    const error = refusal(c, session, action, reason);
    if (error) return refuseHrm(c, error.code, error.message, 409);
    // The id must be that of the caller's pending assignment. An id from another step or person is
    // refused, although the caller could decide the session with the right one.
    if (myAssignment(c, session)?.id !== assignmentId) return forbidden(c);
    if (reason && comment) return refuseHrm(c, 'INVALID_DECISION', 'Chỉ gửi lý do hoặc ghi chú', 400);
    // decide comes after all the checks because it is the step that takes effect; the status in
    // the answer is read after it.
    decide(session, myEmployee(c), action, reason, comment);
    return ok(c, { id: session.id, status: session.status });
  });
}

/** In UTC and whole seconds. */
const instant = z.string().regex(/^\d{4}-\d\d-\d\dT\d\d:\d\d:\d\dZ$/);
const delegationReason = z.string().min(10).max(500);
/**
 * The refinement ties the codes to the scope: specific_types needs at least one code, and
 * all_types must come without the field.
 */
const newDelegation = fields({
  delegateeId: z.guid(),
  scope: z.enum(['all_types', 'specific_types']),
  requestTypeCodes: z
    .array(z.enum(Object.keys(requestTypeNames) as [string]))
    .min(1)
    .optional(),
  startAt: instant,
  endAt: instant,
  reason: delegationReason,
}).refine(({ scope, requestTypeCodes }) => (scope === 'specific_types') === !!requestTypeCodes, 'requestTypeCodes');

function addDelegations(app: Hono) {
  app.use(`${ROOT}/delegations/*`, (c, next) => (mayApprove(c) ? next() : Promise.resolve(forbidden(c))));
  // Covers delegations the caller gave, not those they received. As open builds on it, somebody
  // else's delegation looks like an unknown one to the routes that change or cancel.
  const mine = (c: Context) => delegations.value.filter(({ delegatorId }) => delegatorId === me(c).employeeId);
  const open = (c: Context) => mine(c).find(({ id, status }) => id === c.req.param('id') && status === 'active');

  app.get(`${ROOT}/delegations`, (c) => {
    // Expiry is written when somebody asks for the list, and for everybody's delegations at once,
    // not just the caller's.
    for (const each of delegations.value)
      if (each.status === 'active' && Date.parse(each.endAt) <= Date.now()) each.status = 'expired';
    return hrmPage(
      c,
      mine(c).map(({ delegatorId: _delegatorId, ...each }) => each),
    );
  });

  app.post(`${ROOT}/delegations`, async (c) => {
    const asked = await bodyOf(c, newDelegation);
    const delegatee = employeeOf(asked.delegateeId);
    if (!delegatee || !leads(me(c).employeeId, delegatee.id) || delegatee.status !== 'active')
      return refuseHrm(c, 'DELEGATEE_NOT_ALLOWED', 'Không uỷ quyền được cho người này', 422);
    // Comparing the two as text works because instant fixes the width and the UTC suffix, so text
    // order is time order.
    if (asked.endAt <= asked.startAt || Date.parse(asked.endAt) <= Date.now())
      return refuseHrm(c, 'DELEGATION_INVALID_RANGE', 'Thời gian uỷ quyền không hợp lệ', 422);
    // Cancelled and expired entries stay in the list, so its length keeps growing and a number
    // isn't given twice: after three delegations the next gets 4.
    const id = uuid(delegations.value.length + 1, 12);
    const delegation = { ...asked, id, delegatorId: me(c).employeeId, delegateeName: delegatee.fullName };
    delegations.value.unshift({ ...delegation, status: 'active' });
    return ok(c, { id });
  });

  app.patch(`${ROOT}/delegations/:id`, async (c) => {
    const change = await bodyOf(c, fields({ endAt: instant, reason: delegationReason }));
    const delegation = open(c);
    if (!delegation) return notFound(c, 'uỷ quyền');
    if (Date.parse(change.endAt) <= Date.now())
      return refuseHrm(c, 'DELEGATION_INVALID_RANGE', 'Thời điểm kết thúc đã qua', 422);
    Object.assign(delegation, change);
    return ok(c, { id: delegation.id });
  });

  app.delete(`${ROOT}/delegations/:id`, (c) => {
    const delegation = open(c);
    if (!delegation) return notFound(c, 'uỷ quyền');
    // The entry is kept with a new status. A second delete no longer finds it active and answers
    // 404.
    delegation.status = 'cancelled';
    return ok(c, { id: delegation.id });
  });
}

/** Approval sessions, the decisions on them, and delegations. */
export default function hrmApprovals(app: Hono) {
  // Must be registered before the routes: Hono runs handlers in the order of registration, so a
  // route placed above this would answer without syncSessions.
  app.use(`${ROOT}/*`, (_c, next) => {
    syncSessions();
    return next();
  });
  addSessions(app);
  addDelegations(app);
}
