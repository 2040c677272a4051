/*
 * Answers managers' questions about their team's attendance, and lets one dashboard be reckoned
 * anew on request. Each handler first validates its query, then checks that the caller may see the
 * employee, unit or legal entity asked for, and then builds the answer with the functions of the
 * data modules. Handlers keep two things between requests: the dashboards in reckoned, and the
 * keys of drawn selfies, which selfieOf writes back onto the shift. The order of registration
 * matters, because the check for managers guards the routes registered after it.
 */
import type { Context, Hono } from 'hono';
import { z } from 'zod';
import type { DashboardThresholds, ShiftAttendance, TeamDashboard } from '@/features/hrm/reports/reportsApi';
import { ok, refuseHrm } from '../answers';
import {
  alertsOf,
  attendedShift,
  dailyItems,
  dashboardOf,
  daysBetween,
  gridDays,
  identityOf,
  liveShifts,
} from '../data/hrmReports';
import { employees, employeesIn, lineOf, unitsWithin, vnDay, workLocations } from '../data/hrmEmployees';
import { isPlanned, shiftOf, type ShiftRecord } from '../data/hrmShifts';
import { held } from '../held';
import { done, forbidden, leadsTeam, maySee, myEmployee, myId, notFound, outOfScope } from '../hrmAnswers';
import { bodyOf, dayField, fields, queryOf } from '../requests';
import { storePicture, viewAddress } from './objectStore';

const BASE = '/hrm-reports/v1';

const period = { from: dayField, to: dayField };
const range = fields(period);

const thresholds: DashboardThresholds = {
  late_count_threshold: { value: 3 },
  absent_rate_threshold: { value: 10 },
  ot_hours_threshold: { value: 12 },
};

/** Dashboards keep their figures for a minute, unless the manager asks for new ones. */
const reckoned = held(() => new Map<string, TeamDashboard>());
const STANDS_STILL = 60_000;
/**
 * The age comes from the dashboard's own stamp, so the map holds no times. A stamp that can't be
 * parsed gives NaN, the comparison is false, and the figures are reckoned again.
 */
const isFresh = ({ dataFreshnessAt }: TeamDashboard) => Date.now() - Date.parse(dataFreshnessAt!) < STANDS_STILL;

function dashboard(c: Context) {
  const { from, to, includeTeamCards } = queryOf(
    c,
    fields({ ...period, includeTeamCards: z.enum(['true', 'false']).optional() }),
  );
  // Today is part of the key, so figures from before midnight aren't reused the next day. The
  // caller's id comes first because the refresh route deletes entries by that prefix.
  const key = [myId(c), vnDay(), from, to].join();
  const known = reckoned.value.get(key);
  const newest = known && isFresh(known) ? known : dashboardOf(myId(c), from, to);
  reckoned.value.set(key, newest);
  // The cards are kept with the figures and only held back here, so requests with and without them
  // share one entry.
  const { teamCards, ...figures } = newest;
  return ok(c, includeTeamCards === 'true' ? { ...figures, teamCards } : figures);
}

/** Whether an employee has to check in, and is the manager or led by them. */
const isInTeam = (c: Context, id: string) =>
  maySee(c, id) && employees.value.some((each) => each.id === id && isPlanned(each));

function grid(c: Context) {
  const { from, to, orgUnitId } = queryOf(c, fields({ ...period, orgUnitId: z.guid() }));
  // A manager may ask for the unit of their own primary appointment and the units within it.
  // isInTeam then narrows the rows to people the manager may see.
  const mine = unitsWithin(myEmployee(c).primaryAppointment.orgUnit!.id!);
  if (!mine.includes(orgUnitId)) return outOfScope(c);
  const rows = employeesIn(orgUnitId)
    .filter(({ id }) => isInTeam(c, id))
    .map(({ id, fullName, employeeCode, primaryAppointment }) => ({
      employeeId: id,
      fullName,
      employeeCode,
      orgUnitName: primaryAppointment.orgUnit?.name,
      days: gridDays(id, from, to),
    }));
  return ok(c, { rows });
}

function daily(c: Context) {
  const { from, to, legalEntityId } = queryOf(c, fields({ ...period, legalEntityId: z.guid() }));
  if (legalEntityId !== myEmployee(c).legalEntityId) return outOfScope(c);
  const team = employees.value.filter(({ id }) => isInTeam(c, id));
  // Day strings compare in calendar order. If today is the 20th, a period that ends on the 9th is
  // finalized, and one that ends on the 10th isn't.
  const isOver = to < vnDay(-10);
  return ok(c, {
    items: team.flatMap((employee) => dailyItems(employee, from, to)),
    periodLock: { finalized: isOver, unavailable: false, retroactiveAdjustment: false },
    standardWorkingDays: team.map(({ id }) => ({
      employeeId: id,
      standardWorkingDays: daysBetween(from, to).filter((day) => new Date(day).getUTCDay() !== 1).length,
      unavailable: false,
    })),
  });
}

function employee(c: Context) {
  const { from, to } = queryOf(c, range);
  const id = c.req.param('id')!;
  if (!maySee(c, id)) return outOfScope(c);
  // The newest first.
  return ok(c, { employee: identityOf(id), shifts: liveShifts(id, from, to).reverse().map(attendedShift) });
}

function shift(c: Context) {
  const { employeeId, date } = queryOf(c, fields({ employeeId: z.guid(), date: dayField }));
  if (!maySee(c, employeeId)) return outOfScope(c);
  const found = shiftOf(c.req.param('id')!);
  // Permission was checked for the employee in the query, not for the owner of the shift in the
  // path. Without this comparison, the answer could show somebody else's shift. If it fails, the
  // answer holds the employee alone.
  const isTheirs = found?.employeeId === employeeId && found.date === date;
  const place = workLocations.value.find(({ id }) => id === found?.locationId);
  const { fullName, employeeCode } = identityOf(employeeId);
  const answer: ShiftAttendance = {
    employee: { fullName, employeeCode },
    ...(isTheirs && { shift: { ...attendedShift(found), storeName: place?.name } }),
  };
  return ok(c, answer);
}

const MINUTES_TO_VIEW = 5;

/** The selfie of a check-in or check-out. If the shift belongs to the initial data, a drawn one. */
function selfieOf(found: ShiftRecord, kind: 'check-in' | 'check-out'): string | undefined {
  const isDone = kind === 'check-in' ? found.actualCheckIn : found.actualCheckOut;
  const known = found.selfies?.[kind];
  // Returns undefined if that check hasn't happened or the shift has no selfie layer, so a picture
  // is drawn only for attendance that had one.
  if (known || !isDone || !found.attendanceLayers?.selfie) return known;
  const key = storePicture(`attendance/${found.id}-${kind}`, 'selfie.svg', kind === 'check-in' ? 'Vào ca' : 'Ra ca');
  // Keeping the key makes the next request reuse this picture. The spread preserves the key of the
  // other kind.
  found.selfies = { ...found.selfies, [kind]: key };
  return key;
}

function selfie(c: Context) {
  const found = shiftOf(c.req.param('id')!);
  if (!found) return notFound(c, 'ca');
  if (!maySee(c, found.employeeId)) return outOfScope(c);
  // Both addresses and expiresAt share this one instant, five minutes ahead.
  const until = Date.now() + MINUTES_TO_VIEW * 60_000;
  const [checkIn, checkOut] = [selfieOf(found, 'check-in'), selfieOf(found, 'check-out')];
  return ok(c, {
    checkInImageUrl: checkIn && viewAddress(c, checkIn, until),
    checkOutImageUrl: checkOut && viewAddress(c, checkOut, until),
    expiresAt: checkIn || checkOut ? new Date(until).toISOString() : null,
  });
}

/** Reports for managers about their team's attendance. */
export default function hrmReports(app: Hono) {
  app.post(`${BASE}/exports/personal`, async (c) => {
    await bodyOf(c, fields({ format: z.literal('pdf') }));
    // The header only has to be present; its value isn't compared with earlier requests here.
    return c.req.header('idempotency-key') ? done(c) : refuseHrm(c, 'IDEMPOTENCY_KEY_REQUIRED', 'Thiếu mã yêu cầu');
  });

  // Hono runs handlers in the order of registration, so the personal export above stays open to
  // employees who lead nobody.
  app.use(`${BASE}/*`, (c, next) => (leadsTeam(c) ? next() : Promise.resolve(forbidden(c))));
  app.get(`${BASE}/dashboards/team`, dashboard);
  app.get(`${BASE}/dashboards/team-alerts`, (c) => {
    const { managerEmployeeId = myId(c), date = vnDay() } = queryOf(
      c,
      fields({ managerEmployeeId: z.guid().optional(), date: dayField.optional() }),
    );
    if (!maySee(c, managerEmployeeId)) return outOfScope(c);
    return ok(c, { date, alerts: alertsOf(managerEmployeeId, date) });
  });
  app.post(`${BASE}/dashboards/refresh`, async (c) => {
    await bodyOf(c, fields({ scope: z.literal('team') }));
    // Drops the caller's dashboards for all periods and days. A Map may lose entries while its
    // keys are iterated.
    for (const key of reckoned.value.keys()) if (key.startsWith(myId(c))) reckoned.value.delete(key);
    return done(c);
  });
  app.get(`${BASE}/dashboard-thresholds`, (c) => ok(c, thresholds));

  app.get(`${BASE}/attendance/team-snapshots`, (c) => {
    const {
      from,
      to,
      managerEmployeeId = myId(c),
    } = queryOf(c, fields({ ...period, managerEmployeeId: z.guid().optional() }));
    if (!maySee(c, managerEmployeeId)) return outOfScope(c);
    return ok(
      c,
      lineOf(managerEmployeeId).map(({ employee: { id } }) => ({ employeeId: id, days: gridDays(id, from, to) })),
    );
  });
  app.get(`${BASE}/attendance/daily`, daily);
  app.get(`${BASE}/attendance/grid`, grid);
  app.get(`${BASE}/attendance/employees/:id`, employee);
  app.get(`${BASE}/attendance/shifts/:id`, shift);
  app.get(`${BASE}/attendance/shifts/:id/selfie`, selfie);
}
