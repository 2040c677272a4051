/*
 * Lets managers plan shifts: reading the roster, assigning, copying a week, editing, substituting
 * and cancelling. A planned change gets a verdict from verdictOf. A valid one is carried out at
 * once; a warned one needs a reason and then waits in exceptions for an approver, except in a
 * week's copy, which reports it as invalid; a blocked one is refused. Shifts are never removed
 * from the shared list, only marked as cancelled, and a changed shift is a cancelled one plus a
 * new one. The undo of a copied week relies on that, because it sets the states of the same
 * records back.
 */
import type { Context, Hono } from 'hono';
import { z } from 'zod';
import type { RosterAssignItem, RosterAssignOutcome, RosterCell } from '@/features/hrm/shifts/rostersApi';
import { hrmPage, ok, refuseHrm } from '../answers';
import { held } from '../held';
import { done, forbidden, leadsTeam, maySee, myId, notFound } from '../hrmAnswers';
import { employeeOf, employees, employeesIn, leads, vnDay, type Employee } from '../data/hrmEmployees';
import { bodyOf, dayField, fields, queryOf } from '../requests';
import { me } from '../session';
import {
  asNamedShift,
  asRosterShift,
  exceptions,
  isPlanned,
  newShift,
  newUuid,
  patterns,
  shiftOf,
  shifts,
  shiftsOn,
  templateOf,
  templates,
  type ShiftRecord,
  type TemplateRecord,
} from '../data/hrmShifts';
import { dayAfter, mondayOf, overlap, verdictOf, type Verdict } from '../shiftRules';

const BASE = '/hrm-shifts/v1';

const scope = { locationId: z.string().optional(), orgUnitId: z.string().optional() };

/** The employees of a place or a unit whom the manager plans. */
function plannedIn(c: Context, { locationId, orgUnitId }: { locationId?: string; orgUnitId?: string }): Employee[] {
  // The unit and the place narrow the list together if both are given. Without a unit, the search
  // starts from all employees.
  const all = orgUnitId ? employeesIn(orgUnitId) : employees.value;
  return all.filter(
    (employee) =>
      isPlanned(employee) &&
      maySee(c, employee.id) &&
      (!locationId || employee.primaryLocation.location.id === locationId),
  );
}

/**
 * No shift gives shift: null, one gives shift, and two or more give the array shifts instead.
 * Cancelled shifts count here as well, so a cancelled shift and its replacement on the same day
 * appear as two.
 */
function cellOf(employee: Employee, date: string): RosterCell {
  const waiting = exceptions.value.filter((each) => each.employeeId === employee.id && each.date === date);
  const [shift = null, ...others] = shiftsOn(employee.id, date).map(asNamedShift);
  return {
    date,
    ...(shift && others.length ? { shifts: [shift, ...others] } : { shift }),
    ...(waiting.length && { pendingExceptions: waiting.map(({ employeeId: _, ...exception }) => exception) }),
  };
}

function roster(c: Context) {
  const {
    view = 'weekly',
    date,
    ...where
  } = queryOf(c, fields({ ...scope, view: z.enum(['daily', 'weekly']).optional(), date: dayField }));
  if (!where.locationId && !where.orgUnitId) return refuseHrm(c, 'SCOPE_REQUIRED', 'Thiếu địa điểm hoặc đơn vị');
  if (!leadsTeam(c)) return forbidden(c);
  // The weekly view takes any day of the week: a Wednesday gives the seven days from the Monday
  // before it to the Sunday after it.
  const dates = view === 'daily' ? [date] : Array.from({ length: 7 }, (_, index) => dayAfter(mondayOf(date), index));
  const rows = plannedIn(c, where).map((employee) => ({
    employeeId: employee.id,
    employeeName: employee.fullName,
    position: employee.primaryAppointment.jobTitle?.name,
    employeeStatus: employee.status,
    protectedFlag: !!employee.protectedStatuses?.some(({ isActive }) => isActive),
    orgUnitId: employee.primaryAppointment.orgUnit?.id,
    locationId: employee.primaryLocation.location.id,
    cells: dates.map((day) => cellOf(employee, day)),
  }));
  const isLive = ({ state }: ShiftRecord) => state !== 'cancelled';
  // Counts people, not shifts. With 10 rows of which 7 have a shift that isn't cancelled, assigned
  // is 7 and emptySlots is 3, however many shifts each person has.
  const assigned = rows.filter(({ employeeId }) => dates.some((day) => shiftsOn(employeeId, day).some(isLive))).length;
  return ok(c, { dates, rows, summary: { assigned, emptySlots: rows.length - assigned } });
}

/**
 * Trimming comes before the length check, so spaces around the text don't help to reach ten
 * characters.
 */
const exceptionReason = z.string().trim().min(10).max(500).optional();
const assignItem = fields({
  employeeId: z.guid(),
  date: dayField,
  shiftTemplateId: z.guid(),
  locationId: z.guid(),
  exceptionReason,
});
const assignBody = z.discriminatedUnion('mode', [
  fields({ mode: z.literal('single'), item: assignItem, dryRun: z.boolean().optional() }),
  fields({ mode: z.literal('bulk'), items: z.array(assignItem).min(1), dryRun: z.boolean().optional() }),
]);

/**
 * What tells one exception from another besides the employee, day and action. A request for a new
 * shift has no target shift.
 */
type Change = { template?: TemplateRecord; targetShiftId?: string };
/**
 * In this order: assign, edit and substitute.
 */
type ExceptionAction = 'tao_ca' | 'sua_ca' | 'thay_the_ca';

/** Refuses a second request for the same exception. */
const unlessAsked = (
  verdict: Verdict,
  employeeId: string,
  date: string,
  action: ExceptionAction,
  { template, targetShiftId }: Change,
): Verdict => {
  // Compares the fields that waitFor stores, so both have to change together. A stored null target
  // is turned into undefined to equal the absent target of a new shift.
  const isAsked = exceptions.value.some(
    (each) =>
      each.employeeId === employeeId &&
      each.date === date &&
      each.action === action &&
      each.templateCode === template?.code &&
      (each.targetShiftId ?? undefined) === targetShiftId,
  );
  // Only a warned verdict can become a request. A valid one needs no approver, and a blocked one
  // keeps its own code.
  return verdict.outcome === 'warned' && isAsked
    ? { outcome: 'blocked', violationCode: 'SHIFT_EXCEPTION_REQUEST_DUPLICATE' }
    : verdict;
};

/**
 * Takes only verdicts that aren't valid, because it relies on violationCode being set.
 */
const refuseVerdict = (c: Context, { violationCode, violations = [] }: Verdict) =>
  refuseHrm(
    c,
    violationCode!,
    violationCode === 'SHIFT_COMPLIANCE_WARNING_NEEDS_APPROVER'
      ? 'Ca chạm mức cảnh báo của luật, cần lý do xin phê chuẩn'
      : 'Không xếp được ca này cho nhân viên',
    422,
    violations,
  );

/** Stores a change that waits for its approver. */
const waitFor = (c: Context, employeeId: string, date: string, action: ExceptionAction, more: Change) =>
  exceptions.value.push({
    employeeId,
    date,
    action,
    targetShiftId: more.targetShiftId,
    templateCode: more.template?.code,
    templateName: more.template?.name,
    requestedByEmployeeId: myId(c),
    requestedByName: me(c).full_name,
  });

async function assign(c: Context) {
  const body = await bodyOf(c, assignBody);
  if (!leadsTeam(c)) return forbidden(c);
  // Runs against the shifts stored at the moment of the call, so the order of verdict and carryOut
  // decides what an item is measured against.
  const verdict = ({ shiftTemplateId, ...item }: RosterAssignItem) => {
    const template = templateOf(shiftTemplateId);
    return unlessAsked(verdictOf(myId(c), { ...item, template }), item.employeeId, item.date, 'tao_ca', { template });
  };

  /** Makes the shift, or sends it to the approver. */
  function carryOut(item: RosterAssignItem, { outcome }: Verdict): RosterAssignOutcome {
    // The template is undefined for an unknown id, so the branch for valid items relies on
    // verdictOf not passing a plan without a template.
    const template = templateOf(item.shiftTemplateId)!;
    if (outcome === 'valid') {
      shifts.value.push(newShift(item.employeeId, item.date, template, item.locationId));
      return 'success';
    }
    // A warned item without a reason isn't stored. It's reported as blocked, although its verdict
    // was warned.
    if (outcome === 'blocked' || !item.exceptionReason) return 'blocked';
    waitFor(c, item.employeeId, item.date, 'tao_ca', { template });
    return 'awaiting_approval';
  }

  // A single real assignment answers by status: 200 for a shift made, 202 for one that waits for
  // approval, and 422 for a refusal. Bulk requests and dry runs get the list below instead.
  if (body.mode === 'single' && !body.dryRun) {
    const found = verdict(body.item);
    const outcome = carryOut(body.item, found);
    if (outcome === 'blocked') return refuseVerdict(c, found);
    return c.json({ data: null }, outcome === 'awaiting_approval' ? 202 : 200);
  }
  // One after another: the shift just made counts for the next item.
  const items = (body.mode === 'single' ? [body.item] : body.items).map((item) => {
    const found = verdict(item);
    // The outcome comes after the spread so that it replaces the verdict's own with what really
    // happened. A dry run stores nothing, so its items are measured against existing shifts only,
    // not against each other.
    return { employeeId: item.employeeId, ...found, outcome: body.dryRun ? found.outcome : carryOut(item, found) };
  });
  // Dry runs yield valid and warned, real runs success and awaiting_approval; counting both names
  // lets one answer serve both. Of five items with three made, one waiting and one refused, the
  // counts are 3, 1 and 1.
  const count = (...outcomes: RosterAssignOutcome[]) =>
    items.filter(({ outcome }) => outcomes.includes(outcome)).length;
  return ok(c, {
    success: count('valid', 'success'),
    warned: count('warned', 'awaiting_approval'),
    blocked: count('blocked'),
    items,
  });
}

/**
 * Both weeks must start on a Monday so that the distance between them is a whole number of weeks
 * and each copy keeps its weekday.
 */
const mondayField = dayField.refine((day) => mondayOf(day) === day, 'phải là thứ hai');

/**
 * made and replaced hold the very records of the shared list, not copies, so the undo can change
 * their states directly. target is the Monday of the week copied to.
 */
type CopySession = { target: string; until: string; made: ShiftRecord[]; replaced: ShiftRecord[] };
const copySessions = held(() => new Map<string, CopySession>());

async function copyWeek(c: Context) {
  const { locationId, sourceWeekStartDate, targetWeekStartDate, conflictStrategy, previewOnly } = await bodyOf(
    c,
    fields({
      locationId: z.guid(),
      sourceWeekStartDate: mondayField,
      targetWeekStartDate: mondayField,
      conflictStrategy: z.enum(['skip', 'overwrite']),
      previewOnly: z.boolean().optional(),
    }).refine(
      ({ sourceWeekStartDate: from, targetWeekStartDate: to }) => to > from,
      'targetWeekStartDate phải sau sourceWeekStartDate',
    ),
  );
  if (!leadsTeam(c)) return forbidden(c);
  // Days without a time are parsed as UTC, so each has exactly 24 hours and the division leaves no
  // fraction. Two weeks apart gives 14.
  const days = (Date.parse(targetWeekStartDate) - Date.parse(sourceWeekStartDate)) / 86_400_000;
  // leads, unlike maySee, leaves out the manager's own shifts, which they can't plan.
  const source = shifts.value.filter(
    (each) =>
      each.locationId === locationId &&
      each.state !== 'cancelled' &&
      mondayOf(each.date) === sourceWeekStartDate &&
      leads(myId(c), each.employeeId),
  );
  const made: ShiftRecord[] = [];
  const replaced: ShiftRecord[] = [];
  const invalidItems: { employeeId: string; date: string; reason: string }[] = [];
  let skipped = 0;
  // This loop only collects. Neither list is applied until the preview has had its chance to
  // return.
  for (const { employeeId, date: from, shiftTemplateId } of source) {
    const date = dayAfter(from, days);
    const template = templateOf(shiftTemplateId);
    const there = shiftsOn(employeeId, date).filter(({ state }) => state !== 'cancelled');
    // Even overwrite replaces only scheduled shifts: one shift in another state, such as one in
    // progress, makes the copy skip the day. Each source shift counts, so two shifts skipped on
    // one day add 2.
    if (there.length && (conflictStrategy === 'skip' || there.some(({ state }) => state !== 'scheduled'))) {
      skipped++;
      continue;
    }
    // The shifts to be replaced are still active in the list at this point, so the verdict has to
    // be told that they give way.
    const verdict = verdictOf(myId(c), { employeeId, date, template, locationId, insteadOf: there });
    // Copying has no field for a reason, so a warned shift doesn't go to an approver. It's
    // reported like a blocked one.
    if (verdict.outcome !== 'valid') {
      invalidItems.push({ employeeId, date, reason: verdict.violationCode! });
      continue;
    }
    // Two copied shifts on one day replace the same shifts: count those once.
    replaced.push(...there.filter((each) => !replaced.includes(each)));
    made.push(newShift(employeeId, date, template!, locationId));
  }
  // created and skipped count shifts, but invalidEmployees counts people: three invalid shifts of
  // one employee give 1.
  const result = {
    created: made.length,
    skipped,
    overwrittenShiftIds: replaced.map(({ id }) => id),
    invalidEmployees: new Set(invalidItems.map(({ employeeId }) => employeeId)).size,
  };
  // A preview ends here, before any state changes, and gets no session because there is nothing to
  // undo.
  if (previewOnly)
    return ok(c, { ...result, creatableItems: made.map(({ employeeId }) => ({ employeeId })), invalidItems });
  replaced.forEach((shift) => (shift.state = 'cancelled'));
  shifts.value.push(...made);
  const sessionId = newUuid(27);
  const until = new Date(Date.now() + 24 * 3_600_000).toISOString();
  copySessions.value.set(sessionId, { target: targetWeekStartDate, until, made, replaced });
  return ok(c, { ...result, sessionId, undoExpiresAt: until });
}

function undoCopy(c: Context) {
  const sessionId = c.req.param('sessionId')!;
  const session = copySessions.value.get(sessionId);
  if (!session) return notFound(c, 'phiên sao chép');
  // The undo ends after 24 hours or when the target week begins, whichever comes first. On the
  // target Monday itself it's already refused.
  if (Date.parse(session.until) < Date.now() || session.target <= vnDay())
    return refuseHrm(c, 'COPY_UNDO_EXPIRED', 'Đã hết hạn hoàn tác phiên sao chép này', 409);
  // Removing the session first means that a second undo finds nothing and can't revive shifts
  // changed since.
  copySessions.value.delete(sessionId);
  // Copies that have moved on from scheduled keep their state and are reported to the manager.
  const attended = session.made.filter(({ state }) => state !== 'scheduled' && state !== 'cancelled');
  for (const shift of session.made) if (!attended.includes(shift)) shift.state = 'cancelled';
  // Runs after the copies are cancelled, or they would still take up the time of the shifts they
  // replaced.
  for (const shift of session.replaced) {
    // The replaced shift is itself cancelled here, so it doesn't overlap with itself. Anything
    // active at that time, such as an attended copy or a shift planned later, keeps it cancelled.
    // Otherwise it returns to scheduled, the only state copyWeek replaces.
    const isTaken = shifts.value.some(
      (each) => each.employeeId === shift.employeeId && each.state !== 'cancelled' && overlap(each, shift),
    );
    if (!isTaken) shift.state = 'scheduled';
  }
  return ok(c, {
    skippedAttended: attended.map(({ id, employeeId, date, state }) => ({
      shiftId: id,
      employeeId,
      date,
      status: state,
    })),
  });
}

const notEditable = (c: Context) => refuseHrm(c, 'INVALID_SHIFT_TRANSITION', 'Chỉ thay đổi được ca chưa bắt đầu', 409);

/** The shift in the path, if the manager may see it. Managers see their own shifts in the roster, too. */
function seenShift(c: Context): ShiftRecord | undefined {
  // An unknown id, a caller who leads nobody and an employee out of sight all give undefined, so
  // the answers don't tell them apart.
  const shift = shiftOf(c.req.param('id')!);
  return leadsTeam(c) && shift && maySee(c, shift.employeeId) ? shift : undefined;
}
/** Managers can't plan their own shifts. */
const mayPlan = (c: Context, { employeeId }: ShiftRecord) => leads(myId(c), employeeId);

/** Creates a new shift; the old one stays in the roster as cancelled. */
function replace(shift: ShiftRecord, employeeId: string, date: string, template: TemplateRecord): ShiftRecord {
  // Does no checks of its own: callers must have a valid verdict first. The new shift stays at the
  // old one's place and has its own id, which callers return.
  shift.state = 'cancelled';
  const made = newShift(employeeId, date, template, shift.locationId);
  shifts.value.push(made);
  return made;
}

/** Whether a shift can still be cancelled or given to somebody else. */
const hasNotBegun = ({ state, actualCheckIn }: ShiftRecord) =>
  state === 'scheduled' || (state === 'needs_review' && !actualCheckIn);

async function edit(c: Context) {
  const body = await bodyOf(
    c,
    fields({
      newShiftTemplateId: z.guid().optional(),
      newDate: dayField.optional(),
      reason: z.string().trim().min(1).optional(),
      exceptionReason,
      dryRun: z.boolean().optional(),
    }).refine(({ reason, dryRun }) => reason || dryRun, 'thiếu reason'),
  );
  const shift = seenShift(c);
  if (!shift) return notFound(c, 'ca');
  // A manager's own shift passes seenShift, so it's refused here as forbidden instead of not
  // found.
  if (!mayPlan(c, shift)) return forbidden(c);
  if (shift.state !== 'scheduled') return notEditable(c);
  // A field left out keeps the present template or day, so a request may change either alone.
  const template = templateOf(body.newShiftTemplateId ?? shift.shiftTemplateId);
  const date = body.newDate ?? shift.date;
  const { employeeId, locationId } = shift;
  const change = { template, targetShiftId: shift.id };
  const plan = { employeeId, date, template, locationId, insteadOf: [shift] };
  // The exception is looked up and stored under the shift's present day, not the new one, so
  // cellOf shows it in the cell where the shift still stands.
  const verdict = unlessAsked(verdictOf(myId(c), plan), employeeId, shift.date, 'sua_ca', change);
  // A dry run answers with 200 even if the change is blocked, and a request that was already made
  // counts as blocked, too. Only the real run refuses.
  if (body.dryRun) {
    const { outcome, violations = [] } = verdict;
    const message = outcome === 'blocked' ? 'Nhân viên đã có ca trùng giờ hoặc không làm được ngày này.' : undefined;
    return ok(c, { dryRun: true, outcome, violations, message });
  }
  if (verdict.outcome === 'blocked' || (verdict.outcome === 'warned' && !body.exceptionReason))
    return refuseVerdict(c, verdict);
  // The shift stays as it is while the request waits; 202 tells the client that nothing has
  // changed yet.
  if (verdict.outcome === 'warned') {
    waitFor(c, employeeId, shift.date, 'sua_ca', change);
    return c.json({ data: null }, 202);
  }
  return ok(c, asRosterShift(replace(shift, employeeId, date, template!)));
}

async function substitute(c: Context) {
  const body = await bodyOf(
    c,
    fields({ substituteEmployeeId: z.guid(), reason: z.string().trim().min(1), exceptionReason }),
  );
  const shift = seenShift(c);
  if (!shift) return notFound(c, 'ca');
  if (!mayPlan(c, shift)) return forbidden(c);
  // Wider than the rule for edit: a shift in needs_review can also be handed over, provided nobody
  // has checked in.
  if (!hasNotBegun(shift)) return notEditable(c);
  const { date, locationId } = shift;
  const template = templateOf(shift.shiftTemplateId);
  const change = { template, targetShiftId: shift.id };
  const plan = { employeeId: body.substituteEmployeeId, date, template, locationId };
  // The verdict is about the substitute, but the exception belongs to the present employee and
  // shift. A second warned request for the same shift is therefore a duplicate, even if it names
  // another substitute.
  const verdict = unlessAsked(verdictOf(myId(c), plan), shift.employeeId, date, 'thay_the_ca', change);
  if (verdict.outcome === 'blocked' || (verdict.outcome === 'warned' && !body.exceptionReason))
    return refuseVerdict(c, verdict);
  if (verdict.outcome === 'warned') {
    waitFor(c, shift.employeeId, date, 'thay_the_ca', change);
    return c.json({ data: null }, 202);
  }
  return ok(c, asRosterShift(replace(shift, body.substituteEmployeeId, date, template!)));
}

function plans(app: Hono) {
  app.get(`${BASE}/shift-templates`, (c) => {
    // Accepted in the query but not used here: hrmPage gets the context together with the whole
    // list.
    const page = { limit: z.string().optional(), offset: z.string().optional() };
    const { state, locationId } = queryOf(
      c,
      fields({ state: z.literal('active').optional(), locationId: z.string().optional(), ...page }),
    );
    // A template without a list of locations doesn't match when a location is asked for.
    const found = templates.value.filter(
      (each) =>
        (!state || each.state === state) && (!locationId || each.locations?.some(({ id }) => id === locationId)),
    );
    return hrmPage(
      c,
      found.map(({ breakMinutes: _, ...template }) => template),
    );
  });

  app.get(`${BASE}/schedulable-employees`, (c) => {
    // The date is accepted but doesn't narrow the list.
    const { date: _, ...where } = queryOf(c, fields({ ...scope, date: dayField.optional() }));
    if (!leadsTeam(c)) return forbidden(c);
    // plannedIn can include the manager, who is left out here because mayPlan would refuse their
    // own shifts.
    return ok(
      c,
      plannedIn(c, where)
        .filter(({ id, status }) => id !== myId(c) && status !== 'on_long_leave')
        .map((employee) => ({
          employeeId: employee.id,
          employeeCode: employee.employeeCode,
          fullName: employee.fullName,
          status: employee.status,
          jobTitleName: employee.primaryAppointment.jobTitle?.name,
          locationId: employee.primaryLocation.location.id,
          orgUnitId: employee.primaryAppointment.orgUnit?.id,
        })),
    );
  });

  // In Hono this pattern also matches the path without a last segment, so the list of patterns is
  // guarded as well.
  app.use(`${BASE}/weekly-patterns/*`, (c, next) => (leadsTeam(c) ? next() : Promise.resolve(forbidden(c))));
  app.get(`${BASE}/weekly-patterns`, (c) => {
    const { state } = queryOf(c, fields({ state: z.literal('active').optional() }));
    const found = patterns.value.filter((each) => !state || each.state === state);
    return hrmPage(
      c,
      found.map(({ employeeIds: _, ...pattern }) => pattern),
    );
  });
  const patternOf = (c: Context) => patterns.value.find(({ id }) => id === c.req.param('id'));
  app.get(`${BASE}/weekly-patterns/:id`, (c) => {
    // The fallback has no id, so the test for id below tells a pattern that was found from one
    // that wasn't.
    const { employeeIds: _, ...pattern } = patternOf(c) ?? { employeeIds: [] };
    return 'id' in pattern ? ok(c, pattern) : notFound(c, 'mẫu tuần');
  });
  // An unknown pattern gives an empty list here, not a refusal.
  app.get(`${BASE}/weekly-patterns/:id/employees-using`, (c) =>
    ok(
      c,
      (patternOf(c)?.employeeIds ?? []).map((employeeId) => ({
        employeeId,
        fullName: employeeOf(employeeId)?.fullName,
        employeeCode: employeeOf(employeeId)?.employeeCode,
      })),
    ),
  );
}

/** A manager's side of the shifts service: rosters, templates and weekly patterns. */
export default function hrmRosters(app: Hono) {
  app.get(`${BASE}/rosters`, roster);
  app.post(`${BASE}/rosters`, assign);
  app.post(`${BASE}/rosters/copy-week`, copyWeek);
  app.post(`${BASE}/rosters/copy-week/:sessionId/undo`, undoCopy);
  app.get(`${BASE}/rosters/:id`, (c) => {
    const shift = seenShift(c);
    return shift ? ok(c, asRosterShift(shift)) : notFound(c, 'ca');
  });
  app.post(`${BASE}/rosters/:id/cancel`, (c) => {
    const shift = seenShift(c);
    if (!shift) return notFound(c, 'ca');
    if (!mayPlan(c, shift)) return forbidden(c);
    // Uses the same rule as substitute, so a shift in needs_review without a check-in can be
    // cancelled.
    if (!hasNotBegun(shift)) return notEditable(c);
    shift.state = 'cancelled';
    return done(c);
  });
  app.patch(`${BASE}/shifts/:id`, edit);
  app.post(`${BASE}/shifts/:id/substitute`, substitute);
  plans(app);
}
