/*
 * Answers a restaurant's questions about its shifts: the full list, the check-in counts of one
 * day, and the check-ins grouped into sections. Each handler reads its query, refuses with 404
 * unless worksAt accepts the caller, and then takes its shifts from shiftsAt. The list splits a
 * shift into one record per part, while the counts and sections take a shift as a single entry.
 * The handlers only read the shared shift, employee and unit data.
 */
import type { Hono } from 'hono';
import { z } from 'zod';
import type { RawShiftSection, RawStaffShift } from '@/services/apis/staffShiftApi';
import { ok, refuse } from '../answers';
import { employees, orgUnits, uuid, workLocations } from '../data/hrmEmployees';
import { partsOf, shifts, type ShiftRecord } from '../data/hrmShifts';
import { restaurantNow, worksAt } from '../data/people';
import { dayField, fields, idField, queryOf } from '../requests';
import { me } from '../session';

// The F&B service's view of the same shifts: who works when in a restaurant, and who has come.

const numberOf = (id: string) => Number(id.slice(-12));
/**
 * Adds seven hours and then reads the UTC text, so the machine's own time zone plays no part for
 * an instant that ends in Z. The slice keeps only the time: 18:30:00Z gives 01:30:00, and the
 * change of day is dropped. A missing or empty instant gives null.
 */
const clock = (instant?: string | null) =>
  instant ? new Date(Date.parse(instant) + 7 * 3600_000).toISOString().slice(11, 19) : null;

/**
 * Both ends are included, so passing one day twice selects just that day. Dates are compared as
 * text, which needs the year first and padded months and days.
 */
const shiftsAt = (restaurant: number, from: string, to: string) =>
  shifts.value.filter(
    ({ locationId, date, state }) =>
      locationId === uuid(restaurant, 2) && date >= from && date <= to && !['leave', 'cancelled'].includes(state),
  );

/**
 * A shift must belong to a listed employee, because callers read the result without a check.
 */
const employeeOf = ({ employeeId }: ShiftRecord) => employees.value.find(({ id }) => id === employeeId)!;
function departmentOf(shift: ShiftRecord) {
  const unit = orgUnits.value.find(({ id }) => id === employeeOf(shift).primaryAppointment.orgUnit?.id)!;
  return { id: numberOf(unit.id), name: unit.name };
}

/**
 * The first part takes the shift's main check-in and a later part takes actualCheckInP2. For the
 * check-out, the first part prefers actualCheckOutP1 and falls back to actualCheckOut, which is
 * how a shift with a single part gets its end.
 */
function records(shift: ShiftRecord, restaurant: number): RawStaffShift[] {
  const { fullName, id } = employeeOf(shift);
  const place = workLocations.value.find(({ id: location }) => location === shift.locationId);
  const user = { id: numberOf(id), name: fullName };
  // The part's index becomes the last digit of the record id: shift 42 gives 420 and 421. Ids stay
  // distinct as long as a shift has at most ten parts.
  return partsOf(shift.snapshot).map((part, index) => ({
    id: numberOf(shift.id) * 10 + index,
    user_id: user.id,
    user,
    date: shift.date,
    shift_name: shift.snapshot.name,
    shift_start_time: part.start,
    shift_end_time: part.end,
    shift_late_start_time: part.start,
    shift_latest_checkin_time: part.latest,
    shift: { id: numberOf(shift.shiftTemplateId!), name: shift.snapshot.name, department: departmentOf(shift) },
    restaurant_id: restaurant,
    restaurant_name: restaurantNow(restaurant).name,
    latitude: place?.latitude,
    longitude: place?.longitude,
    check_in_time: clock(index ? shift.actualCheckInP2 : shift.actualCheckIn),
    check_out_time: clock(index ? shift.actualCheckOut : (shift.actualCheckOutP1 ?? shift.actualCheckOut)),
  }));
}

const isLate = ({ flags }: ShiftRecord) => !!flags?.late_check_in;

export default function staffShifts(app: Hono) {
  const path = '/fnb/v1/staff';

  app.get(`${path}/getUserShiftList`, (c) => {
    const query = queryOf(c, fields({ startDate: dayField, endDate: dayField, restaurantId: idField }));
    if (!worksAt(me(c), query.restaurantId)) return refuse(c, 'Không tìm thấy nhà hàng', 404);
    const found = shiftsAt(query.restaurantId, query.startDate, query.endDate);
    return ok(
      c,
      found.flatMap((shift) => records(shift, query.restaurantId)),
    );
  });

  app.get(`${path}/attendance/getUserShiftStatistics`, (c) => {
    const { date, restaurant_id } = queryOf(c, fields({ date: dayField, restaurant_id: idField }));
    if (!worksAt(me(c), restaurant_id)) return refuse(c, 'Không tìm thấy nhà hàng', 404);
    const all = shiftsAt(restaurant_id, date, date);
    // Late shifts are a subset of these, so they are subtracted to keep the three counts apart.
    // With 10 shifts, 7 checked in and 2 of them late, the answer is 5, 2 and 3.
    const come = all.filter(({ actualCheckIn }) => actualCheckIn);
    const late = come.filter(isLate).length;
    // The service writes its counts as text.
    return ok(c, {
      total_checkin: String(come.length - late),
      total_late_checkin: String(late),
      total_un_checkin: String(all.length - come.length),
    });
  });

  app.get(`${path}/attendance/getUserShiftHistory`, (c) => {
    const query = queryOf(
      c,
      fields({ date: dayField, endDate: dayField, restaurant_id: idField, status: z.enum(['1', '2']) }),
    );
    if (!worksAt(me(c), query.restaurant_id)) return refuse(c, 'Không tìm thấy nhà hàng', 404);
    const all = shiftsAt(query.restaurant_id, query.date, query.endDate);
    const section = (name: string, of: ShiftRecord[]): RawShiftSection => ({
      name,
      total: of.length,
      user_list: of.map((shift) => ({
        user_name: employeeOf(shift).fullName,
        department_name: departmentOf(shift).name,
        check_in_time: clock(shift.actualCheckIn),
        shift_name: shift.snapshot.name,
        shift_start_time: shift.snapshot.timeMarkers.start,
        shift_end_time: shift.snapshot.timeMarkers.end,
      })),
    });
    const come = all.filter(({ actualCheckIn }) => actualCheckIn);
    // Status 2 returns one section of shifts without a check-in. Status 1 returns two, on time and
    // late, which together hold each checked-in shift once.
    if (query.status === '2')
      return ok(c, [
        section(
          'Chưa vào ca',
          all.filter((shift) => !come.includes(shift)),
        ),
      ]);
    return ok(c, [
      section(
        'Đúng giờ',
        come.filter((shift) => !isLate(shift)),
      ),
      section('Vào trễ', come.filter(isLate)),
    ]);
  });
}
