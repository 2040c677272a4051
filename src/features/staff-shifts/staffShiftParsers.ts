/*
 * Turns the attendance service's raw records into the shapes that the shift pages show. Shifts are
 * parsed one by one, then grouped by department and, within it, by person; history rows take one
 * of two shapes, depending on the requested status. Absent texts become empty, and an absent list
 * gives an empty result, so callers needn't check for either. The functions keep no state and
 * leave their input unchanged.
 */
import {
  type RawShiftSection,
  type RawShiftStatistics,
  type RawStaffShift,
  ShiftType,
} from '@/services/apis/staffShiftApi';
import { fromIsoDay } from '@/utils/calendarDays';
import { whole } from '@/utils/transform/readers';

type Id = number | string;
type Named = { id: Id; name: string };

export type StaffShiftStatistics = { totalCheckIn: number; totalLateCheckIn: number; totalUnCheckIn: number };

/**
 * The service may send a count as a number or as text: '12' is read as 12, and a missing count as
 * 0.
 */
export const parseStaffShiftStatistics = (raw: RawShiftStatistics): StaffShiftStatistics => ({
  totalCheckIn: whole(raw.total_checkin),
  totalLateCheckIn: whole(raw.total_late_checkin),
  totalUnCheckIn: whole(raw.total_un_checkin),
});

/** Puts a clock time on a day of the phone's calendar. The end of a night shift isn't moved to the next day. */
function onDay(day: string, time?: string | null): Date {
  // `||` also catches an empty text, which would otherwise give 0 hours only by way of
  // `Number('')`. '06:30' splits into 6 and 30, and the seconds fall back to 0.
  const [hours = 0, minutes = 0, seconds = 0] = (time || '00:00').split(':').map(Number);
  // `setHours` changes this date in place, so each call needs a date of its own.
  const moment = fromIsoDay(day);
  moment.setHours(hours, minutes, seconds);
  return moment;
}

/** One shift of one person on one day. */
export function parseStaffShift(raw: RawStaffShift) {
  const { date, check_in_time, check_out_time, user, shift } = raw;
  // Counts only if there is a check-in time; a check-out alone still ends up as 'notCheckIn'
  // below.
  const came = check_out_time ? 'checkedOut' : 'checkedIn';
  return {
    id: raw.id,
    userId: raw.user_id,
    shiftName: raw.shift_name ?? '',
    date: fromIsoDay(date),
    shiftLatestCheckinTime: onDay(date, raw.shift_latest_checkin_time),
    shiftLateStartTime: onDay(date, raw.shift_late_start_time),
    shiftStartTime: onDay(date, raw.shift_start_time),
    shiftEndTime: onDay(date, raw.shift_end_time),
    staff: user ? { id: user.id, name: user.name } : undefined,
    shift: shift ? { id: shift.id, name: shift.name, department: shift.department ?? undefined } : undefined,
    restaurant: {
      id: raw.restaurant_id,
      name: raw.restaurant_name,
      address: '',
      location: { latitude: raw.latitude || 0, longitude: raw.longitude || 0 },
    },
    checkInTime: check_in_time ? onDay(date, check_in_time) : undefined,
    checkOutTime: check_out_time ? onDay(date, check_out_time) : undefined,
    checkInStatus: check_in_time ? came : 'notCheckIn',
  } as const;
}
/**
 * Follows from what the parser returns, so a field added there appears here too. The parser's `as
 * const` keeps the status a union of three texts instead of a plain string.
 */
export type StaffShift = ReturnType<typeof parseStaffShift>;

export type ShiftGroupByStaff = { staff: Named; shifts: StaffShift[] };
export type ShiftGroupByDepartment = { department: Named; groupByStaff: ShiftGroupByStaff[] };
/**
 * `list` holds every shift, `grouped` only those with both a person and a department, so the two
 * can differ in number. The groups refer to the same shift objects as the list.
 */
export type StaffShiftList = { list: StaffShift[]; grouped: ShiftGroupByDepartment[] };

/** Sorts groups by numeric id; other ids follow in the service's order. */
function byId<Group>(groups: Map<string, Group>): Group[] {
  // Only ids made up entirely of digits have a numeric place: '12' gives 12, while 'kho' gives
  // Infinity and so comes after all numbers.
  const place = (id: string) => (/^\d+$/.test(id) ? Number(id) : Infinity);
  // A map yields its entries in the order of insertion, and sorting is stable. That is what keeps
  // ids of equal place in the service's order.
  const entries = [...groups];
  // Equal places are handled first, since Infinity - Infinity is NaN.
  entries.sort(([one], [other]) => (place(one) === place(other) ? 0 : place(one) - place(other)));
  return entries.map(([, group]) => group);
}

/** Returns the group of an id, and creates it at first use. 5 and "5" are the same id. */
function groupOf<Group>(groups: Map<string, Group>, id: Id, make: () => Group): Group {
  // A map doesn't convert its keys, so without this 5 and "5" would open two groups.
  const key = String(id);
  if (!groups.has(key)) groups.set(key, make());
  return groups.get(key)!;
}

export function parseAndGroupStaffShiftList(raw?: RawStaffShift[] | null): StaffShiftList {
  const list = (raw ?? []).map(parseStaffShift);
  // People are held in a map while the groups are built, so that each is found by id; the maps
  // become sorted arrays in the return value.
  const departments = new Map<string, { department: Named; staff: Map<string, ShiftGroupByStaff> }>();
  for (const each of list) {
    const { staff, shift } = each;
    const department = shift?.department;
    // Such a shift has no place in the groups, but it is already in `list`.
    if (!staff || !department) continue;
    const group = groupOf(departments, department.id, () => ({ department, staff: new Map() }));
    // Finds or creates the person within this department only. Somebody with shifts in two
    // departments therefore appears in both, each time with the shifts of that department.
    groupOf(group.staff, staff.id, () => ({ staff, shifts: [] })).shifts.push(each);
  }
  return {
    list,
    grouped: byId(departments).map(({ department, staff }) => ({ department, groupByStaff: byId(staff) })),
  };
}

export type ShiftCheckInUser = { userName: string; departmentName: string; checkInTime: string };
export type ShiftNotCheckInUser = { userName: string; shiftName: string; shiftStart: string; shiftEnd: string };
/**
 * `status` tells the two shapes apart: once it is checked, TypeScript knows which kind of rows
 * `userList` holds.
 */
export type ShiftHistorySection = { name: string; total: number } & (
  | { status: ShiftType.checkedIn; userList: ShiftCheckInUser[] }
  | { status: ShiftType.notCheckIn; userList: ShiftNotCheckInUser[] }
);

/** Parses the rows by the `status` that was requested. */
export const parseShiftHistorySections = (
  raw: RawShiftSection[] | null | undefined,
  status: ShiftType,
): ShiftHistorySection[] =>
  (raw ?? []).map(({ name, total = 0, user_list: users }) => {
    // Branching outside the inner `map` lets TypeScript narrow `status`, so that each returned
    // object fits one member of the union.
    if (status === ShiftType.checkedIn)
      return {
        name,
        total,
        status,
        userList: users.map(({ user_name, department_name, check_in_time }) => ({
          userName: user_name,
          departmentName: department_name ?? '',
          checkInTime: check_in_time ?? '',
        })),
      };
    return {
      name,
      total,
      status,
      userList: users.map(({ user_name, shift_name, shift_start_time, shift_end_time }) => ({
        userName: user_name,
        shiftName: shift_name ?? '',
        shiftStart: shift_start_time ?? '',
        shiftEnd: shift_end_time ?? '',
      })),
    };
  });
