/*
 * Lets employees request overtime and managers assign it, moves requests through their states, and
 * reports quotas. Both ways of creating a request go through the same refusal check before it is
 * added to the shared list. Later changes are described in one table of steps, and a loop turns
 * each entry into a route. Such a route looks up the request, checks who is acting, then the
 * state, then any extra refusal, and only then writes to the stored record.
 */
import type { Context, Hono } from 'hono';
import { z } from 'zod';
import type { OtState } from '@/features/hrm/overtime/overtimeApi';
import { hrmPage, ok, refuseHrm } from '../answers';
import { done, maySee, myId, notFound, outOfScope } from '../hrmAnswers';
import { employeeOf, employeesIn, leads, vnDay } from '../data/hrmEmployees';
import {
  completed,
  newOvertime,
  overtime,
  plannedSpan,
  policy,
  quotaOf,
  type OvertimeRecord,
} from '../data/hrmOvertime';
import { bodyOf, checked, dayField, fields, queryOf } from '../requests';
import { isPlanned } from '../data/hrmShifts';

const BASE = '/hrm-overtime/v1';
const HOUR = 3_600_000;

const reason = z.string().trim().min(10).max(500);
/**
 * Accepts whole minutes with the literal offset +07:00 only. Because accepted strings share one
 * shape, comparing them as text orders them by time.
 */
const vnInstant = z.string().regex(/^\d{4}-\d\d-\d\dT\d\d:\d\d:00\+07:00$/);
const plan = {
  date: dayField,
  type: z.enum(['before_shift', 'after_shift', 'no_shift_day']),
  startTime: vnInstant,
  endTime: vnInstant,
  reason,
};
const states = [
  'pending_employee_consent',
  'submitted',
  'approved',
  'rejected',
  'in_progress',
  'completed',
  'cancelled',
];
const page = { offset: z.string().optional(), limit: z.string().optional() };

/**
 * One active status without consent is enough, even if the employee consented under another. An
 * unknown employee counts as not protected.
 */
const isProtected = (employeeId: string) =>
  !!employeeOf(employeeId)?.protectedStatuses?.some(({ isActive, otConsented }) => isActive && !otConsented);

/** Why somebody can't work this overtime; undefined if they can. */
function refusal(
  employeeId: string,
  { date, startTime, endTime }: Pick<OvertimeRecord, 'date' | 'startTime' | 'endTime'>,
) {
  // The checks run in this order and the first failure is the answer. An unknown id is refused
  // here too, as its status is undefined.
  const employee = employeeOf(employeeId);
  if (employee?.status !== 'active') return { code: 'EMPLOYEE_NOT_ACTIVE', message: 'Nhân viên không còn làm việc' };
  if (isProtected(employeeId))
    return { code: 'OT_PROTECTED_EMPLOYEE', message: 'Nhân viên đang được bảo vệ, không làm thêm giờ' };
  const [from, to] = plannedSpan({ startTime, endTime });
  // Rejected and cancelled requests free their hours. All other states count against the day, even
  // those still waiting for consent.
  const sameDay = overtime.value.filter(
    (each) => each.employeeId === employeeId && each.date === date && !['rejected', 'cancelled'].includes(each.state),
  );
  // Spans that only touch don't overlap: with 18:00 to 20:00 taken, 20:00 to 21:00 passes, but
  // 19:30 to 21:00 is refused.
  const overlaps = sameDay.some((each) => {
    const [start, end] = plannedSpan(each);
    return start < to && from < end;
  });
  if (overlaps) return { code: 'OT_OVERLAP', message: 'Trùng giờ với một đơn tăng ca khác' };
  // The sum starts with the new span, converted from milliseconds. With 2 hours planned already
  // and 1.5 new ones it is 3.5, which is refused only if above the limit; reaching the limit
  // exactly is allowed.
  const hours = sameDay.reduce((sum, each) => sum + (each.plannedHours ?? 0), (to - from) / HOUR);
  return hours > policy.limits.day_h
    ? { code: 'OT_DAY_LIMIT', message: `Vượt giới hạn ${policy.limits.day_h} giờ tăng ca trong ngày` }
    : undefined;
}

/** A request as the service returns it: whether a start would be too early depends on the current time. */
const shown = ({ backdateReason: _, ...request }: OvertimeRecord) => ({
  ...request,
  earlyStartWarning: request.state === 'approved' && Date.now() < plannedSpan(request)[0] - 5 * 60_000,
});

/**
 * One transition of a request. take only returns the fields to change, and the route writes them
 * once all checks have passed.
 */
type Step = {
  from: OtState[];
  by: 'employee' | 'manager';
  /**
   * The body is what the step's schema let through, or an empty object if it has none. The casts
   * in the table below therefore depend on the schema beside them.
   */
  take: (request: OvertimeRecord, body: Record<string, unknown>) => Partial<OvertimeRecord>;
  body?: z.ZodType<Record<string, unknown>>;
  /** A reason for refusing the step, apart from the request's state. */
  refuse?: (request: OvertimeRecord, body: Record<string, unknown>) => string | undefined;
};

/**
 * The keys become the last part of the address, so renaming one changes the API.
 */
const steps: Record<string, Step> = {
  cancel: {
    from: ['submitted', 'approved'],
    by: 'employee',
    body: fields({ reason: z.string().trim().min(1) }),
    take: (_, body) => ({ state: 'cancelled', cancelReason: body.reason as string }),
  },
  start: {
    from: ['approved'],
    by: 'employee',
    // toISOString gives UTC with a Z, unlike the planned times with their +07:00, so the two must
    // not be compared as text.
    take: () => ({ state: 'in_progress', actualStart: new Date().toISOString() }),
  },
  end: { from: ['in_progress'], by: 'employee', take: (request) => completed(request, Date.now()) },
  'force-end': {
    from: ['in_progress'],
    by: 'manager',
    body: fields({
      actualEnd: z.string().regex(/^\d{4}-\d\d-\d\dT\d\d:\d\d:\d\dZ$/),
      reason: z.string().trim().min(1),
    }),
    // Uses the time given by the manager where the employee's own end takes the current one. The
    // flag comes after the spread so that nothing in it can override the flag.
    take: (request, body) => ({ ...completed(request, Date.parse(body.actualEnd as string)), needsReview: true }),
  },
  respond: {
    from: ['pending_employee_consent'],
    by: 'employee',
    body: z.discriminatedUnion('decision', [
      fields({ decision: z.literal('agree') }),
      fields({ decision: z.literal('reject'), reason: z.string().trim().max(500) }),
    ]),
    // Agreeing leads straight to approved, without passing through submitted. A rejection must
    // send a reason, though the schema lets it be empty.
    take: (_, body) =>
      body.decision === 'agree' ? { state: 'approved' } : { state: 'rejected', rejectReason: body.reason as string },
  },
  'emergency-start': {
    from: ['pending_employee_consent', 'submitted', 'approved'],
    by: 'manager',
    body: fields({
      exceptionNote: z.string().trim().min(20).optional(),
      confirmEmployeeAgreedInWriting: z.literal(true),
    }),
    // The schema leaves the note optional because only protected employees need one. If sent, it
    // must have at least 20 characters.
    refuse: (request, body) =>
      isProtected(request.employeeId) && !body.exceptionNote
        ? 'Nhân viên thuộc diện được bảo vệ: cần ghi chú ngoại lệ'
        : undefined,
    // Goes straight to in_progress, so neither consent nor approval has to come first.
    take: (_, body) => ({
      state: 'in_progress',
      emergency: true,
      exceptionNote: (body.exceptionNote as string | undefined) ?? null,
      actualStart: new Date().toISOString(),
    }),
  },
};

export default function hrmOvertime(app: Hono) {
  app.get(`${BASE}/policies/active`, (c) => {
    // Called only to check the query; the same policy is returned whichever employee is asked
    // about.
    queryOf(c, fields({ employee_id: z.guid() }));
    return ok(c, policy);
  });

  app.post(`${BASE}/requests`, async (c) => {
    const body = await bodyOf(c, fields({ ...plan, employeeId: z.guid(), backdateReason: reason.optional() }));
    // Here people can file only for themselves; managers use the assign route.
    if (body.employeeId !== myId(c)) return outOfScope(c);
    // Today needs no reason, only earlier days do. The comparison is on text, so both sides must
    // keep the same year-first form.
    if (body.date < vnDay() && !body.backdateReason)
      return refuseHrm(c, 'OT_BACKDATE_REASON_REQUIRED', 'Cần lý do đăng ký cho ngày đã qua');
    const why = refusal(body.employeeId, body);
    if (why) return refuseHrm(c, why.code, why.message, 422);
    const { employeeId, backdateReason, ...wanted } = body;
    overtime.value.push(newOvertime(employeeId, wanted, { backdateReason }));
    return done(c);
  });

  app.get(`${BASE}/requests`, (c) => {
    // A query may repeat state, but query() keeps one value per name. It is taken out here and
    // read in full with queries() below.
    const { state: _, ...query } = c.req.query();
    const { scope, from, to } = checked(
      fields({
        scope: z.enum(['mine', 'my_team']).optional(),
        from: dayField.optional(),
        to: dayField.optional(),
        ...page,
      }),
      query,
    );
    const wanted = checked(z.array(z.enum(states)), c.req.queries('state') ?? []);
    // Both date bounds are inclusive. Leaving out scope means the caller's own requests, and an
    // empty list of states means no restriction.
    const found = overtime.value.filter(
      (each) =>
        (scope === 'my_team' ? leads(myId(c), each.employeeId) : each.employeeId === myId(c)) &&
        (!wanted.length || wanted.includes(each.state)) &&
        (!from || each.date >= from) &&
        (!to || each.date <= to),
    );
    return hrmPage(
      c,
      found.map(shown).sort((one, other) => other.startTime.localeCompare(one.startTime)),
    );
  });

  app.post(`${BASE}/requests/assign`, async (c) => {
    const {
      employeeIds,
      skipBlocked: _,
      ...wanted
    } = await bodyOf(
      c,
      fields({ ...plan, employeeIds: z.array(z.guid()).min(1).max(50), skipBlocked: z.boolean().optional() }),
    );
    // Each accepted request is added before the next id is checked, so an id listed twice is
    // checked against its own first request.
    const results = employeeIds.map((employeeId) => {
      const error = leads(myId(c), employeeId)
        ? refusal(employeeId, wanted)
        : { code: 'RBAC_OUT_OF_SCOPE', message: 'Ngoài phạm vi quản lý' };
      if (!error)
        overtime.value.push(
          newOvertime(employeeId, wanted, { state: 'pending_employee_consent', submittedByRole: 'manager' }),
        );
      return { employeeId, success: !error, error };
    });
    // A partial failure still gets this answer, so the client has to look at failed and at the
    // single results.
    return ok(c, { failed: results.filter(({ success }) => !success).length, results });
  });

  // Gives undefined for an unknown id and for a request the caller may not see, so both get the
  // same answer.
  const requestOf = (c: Context) => {
    const request = overtime.value.find(({ id }) => id === c.req.param('id'));
    return request && maySee(c, request.employeeId) ? request : undefined;
  };
  const missing = (c: Context) => notFound(c, 'đơn tăng ca');

  app.get(`${BASE}/requests/:id`, (c) => {
    const request = requestOf(c);
    return request ? ok(c, shown(request)) : missing(c);
  });
  for (const [name, step] of Object.entries(steps))
    app.post(`${BASE}/requests/:id/${name}`, async (c) => {
      const body = step.body ? await bodyOf(c, step.body) : {};
      const request = requestOf(c);
      if (!request) return missing(c);
      // Manager steps are closed to the request's own employee, so a manager can't force the end
      // of their own overtime.
      if ((step.by === 'employee') !== (request.employeeId === myId(c))) return outOfScope(c);
      if (!step.from.includes(request.state))
        return refuseHrm(c, 'INVALID_OT_TRANSITION', 'Đơn tăng ca không còn ở trạng thái cho phép thao tác này', 409);
      const why = step.refuse?.(request, body);
      if (why) return refuseHrm(c, 'OT_EXCEPTION_NOTE_REQUIRED', why, 422);
      Object.assign(request, step.take(request, body));
      return done(c);
    });

  const period = z.string().regex(/^\d{4}-\d\d$/);
  app.get(`${BASE}/quotas/me`, (c) => {
    // Cuts off the day: '2026-08-12' asks for the period '2026-08'.
    const { employeeId: _, employeeName: _name, ...quota } = quotaOf(myId(c), vnDay().slice(0, 7));
    return ok(c, quota);
  });
  app.get(`${BASE}/quotas`, (c) => {
    const query = queryOf(
      c,
      fields({ org_unit_id: z.guid().optional(), employee_id: z.guid().optional(), period, ...page }),
    );
    // An employee_id takes precedence over org_unit_id. If it is unknown, the list holds
    // undefined, which the filter below must drop before quotaOf reads the id.
    const wanted = query.employee_id ? [employeeOf(query.employee_id)] : employeesIn(query.org_unit_id ?? '');
    const found = wanted.filter((each) => each && isPlanned(each) && maySee(c, each.id));
    return hrmPage(
      c,
      found.map((each) => quotaOf(each!.id, query.period)),
    );
  });
}
