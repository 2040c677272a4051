/*
 * Builds the employees with their units, work places, titles and appointments, and answers who
 * leads whom. A compact table of entries is expanded into whole records; a second pass then links
 * the managers and adds special cases. Records point to each other by ids from `uuid`, whose
 * second argument keeps the kinds apart. Places, titles and levels are picked by position, so
 * their order is part of the data. The chain of command follows `managerId` and the units follow
 * `parentId`, which are two separate trees.
 */
import type {
  Appointment,
  EmployeeProfile,
  EmployeeStatus,
  LocationAssignment,
  OrgUnit,
  WorkLocation,
} from '@/features/hrm/employees/employeesApi';
import { held } from '../held';
import { people, restaurant } from './people';

// Employees, units and places of the HRM services, and who leads whom. Each service's own records are in its own file.

const HOUR = 3_600_000;
const DAY = 24 * HOUR;

/** Ids have the services' form: `uuid(4)` is the restaurant manager's. */
export const uuid = (number: number, kind = 0) =>
  `${String(kind).padStart(8, '0')}-0000-0000-0000-${String(number).padStart(12, '0')}`;

/** The date in Vietnam, today or `daysLater` days from now. */
export const vnDay = (daysLater = 0) => new Date(Date.now() + 7 * HOUR + daysLater * DAY).toISOString().slice(0, 10);
/** An instant as the services write it: `at(vnDay(1), '08:30')`. */
export const at = (day: string, clock: string) => `${day}T${clock}:00+07:00`;
/**
 * Gives UTC with a `Z`, while `at` writes Vietnam time with its offset, so compare such instants
 * by parsing them and not as text.
 */
export const hoursFromNow = (hours: number) => new Date(Date.now() + hours * HOUR).toISOString();

/**
 * `parent` is the number of another unit in the same list. `level` is not worked out from it and
 * has to be given as one more than the parent's.
 */
const unit = (number: number, parent: number | null, level: number, code: string, name: string): OrgUnit => ({
  id: uuid(number, 1),
  parentId: parent === null ? null : uuid(parent, 1),
  level,
  code,
  name,
});

/**
 * From unit 4, `unitsWithin` returns 4, 6 and 7; from unit 2 it returns 2, 4, 6, 7 and 5, because
 * it finishes one branch before the next.
 */
export const orgUnits = held<OrgUnit[]>(() => [
  unit(1, null, 1, 'VELM', 'Công ty Cổ phần Velm'),
  unit(2, 1, 2, 'VH', 'Khối Vận hành'),
  unit(3, 1, 2, 'NS', 'Phòng Nhân sự'),
  unit(4, 2, 3, 'NH01', 'Nhà hàng Velm Nguyễn Huệ'),
  unit(5, 2, 3, 'LL02', 'Nhà hàng Velm Lê Lợi'),
  unit(6, 4, 4, 'NH01-PV', 'Tổ Phục vụ và Thu ngân Nguyễn Huệ'),
  unit(7, 4, 4, 'NH01-BEP', 'Tổ Bếp Nguyễn Huệ'),
]);

/** The unit's id and those of all units below it. */
export const unitsWithin = (id: string): string[] => [
  id,
  ...orgUnits.value.filter(({ parentId }) => parentId === id).flatMap((child) => unitsWithin(child.id)),
];

/**
 * Employees pick their place by position, `location - 1`, so a new place belongs at the end.
 * `radiusMeters` is null where no geolocation is required.
 */
export const workLocations = held<WorkLocation[]>(() => [
  {
    id: uuid(1, 2),
    name: restaurant.name,
    code: 'NH01',
    address: restaurant.address,
    latitude: restaurant.latitude,
    longitude: restaurant.longitude,
    requiresGeolocation: true,
    radiusMeters: 150,
  },
  {
    id: uuid(2, 2),
    name: 'Velm Lê Lợi',
    code: 'LL02',
    address: '112 Lê Lợi, Phường Bến Thành, TP. Hồ Chí Minh',
    latitude: 10.7727,
    longitude: 106.6983,
    requiresGeolocation: true,
    radiusMeters: 150,
  },
  {
    id: uuid(3, 2),
    name: 'Văn phòng Velm',
    code: 'VP',
    address: '25 Tôn Đức Thắng, Phường Sài Gòn, TP. Hồ Chí Minh',
    latitude: 10.7797,
    longitude: 106.7068,
    requiresGeolocation: false,
    radiusMeters: null,
  },
]);

/**
 * A title's number is its position plus one, and `appointment` treats 4, 9 and 10 specially. A
 * title inserted in between would shift both.
 */
export const jobTitles = [
  'Nhân viên phục vụ',
  'Nhân viên thu ngân',
  'Bếp trưởng',
  'Quản lý nhà hàng',
  'Nhân viên kho',
  'Chuyên viên tuyển dụng',
  'Nhân viên bếp',
  'Giám sát ca',
  'Giám đốc vùng',
  'Trưởng phòng Nhân sự',
].map((name, index) => ({ id: uuid(index + 1, 3), name }));
/**
 * Picked by index from 0: the last is for the managing titles, the others are spread by the
 * appointment's number.
 */
export const jobLevels = ['Bậc 1', 'Bậc 2', 'Bậc 3', 'Quản lý'].map((name, index) => ({
  id: uuid(index + 1, 4),
  name,
}));

/** An employee's whole record, and who leads them. */
export type Employee = EmployeeProfile & {
  employeeCode: string;
  fullName: string;
  status: EmployeeStatus;
  joinDate: string;
  primaryAppointment: Appointment;
  secondaryAppointments: Appointment[];
  primaryLocation: LocationAssignment & { location: WorkLocation };
  secondaryLocations: LocationAssignment[];
  /**
   * Null at the top of a chain; `employeeOf` then returns undefined, which ends the climb to an
   * approver.
   */
  managerId: string | null;
};

/**
 * `joined` is in days from today, so -820 lies in the past and 3 is still to come. `title` and
 * `location` count from 1.
 */
type Entry = [
  id: number,
  name: string,
  manager: number | null,
  unitCode: string,
  title: number,
  more?: { status?: EmployeeStatus; contract?: string; gender?: string; joined?: number; location?: number },
];

// The people of people.ts come first, with the same numbers; their names are taken from there.
const entries: Entry[] = [
  [1, '', 4, 'NH01-PV', 1, { gender: 'female', joined: -820 }],
  [2, '', 4, 'NH01-PV', 2, { joined: -1430 }],
  [3, '', 4, 'NH01-BEP', 3, { joined: -2210 }],
  [4, '', 7, 'NH01', 4, { gender: 'female', joined: -2900 }],
  [5, '', 4, 'NH01', 5, { contract: 'part_time', joined: -95 }],
  [6, '', 8, 'NS', 6, { gender: 'female', joined: -640, location: 3 }],
  [7, 'Huỳnh Nguyễn Công Thành', null, 'VH', 9, { joined: -3300, location: 3 }],
  [8, 'Tôn Nữ Hoàng Diệu Linh', null, 'NS', 10, { gender: 'female', joined: -3100, location: 3 }],
  [9, 'Nguyễn Phúc Bảo Khánh Tường Vy', 4, 'NH01-PV', 8, { gender: 'female', joined: -1200 }],
  [10, 'Đặng Trần Thiên Phú', 4, 'NH01-PV', 1, { joined: -410 }],
  [11, 'Lý Thị Hồng Nhung', 4, 'NH01-PV', 1, { gender: 'female', joined: -300, contract: 'part_time' }],
  [12, 'Công Tằng Tôn Nữ Thùy Trang', 4, 'NH01-PV', 1, { gender: 'female', joined: -530 }],
  [13, 'Phan Đình Gia Huy', 9, 'NH01-PV', 1, { joined: -160, contract: 'part_time' }],
  [14, 'Bùi Nguyễn Quỳnh Như', 9, 'NH01-PV', 1, { gender: 'female', joined: -75, contract: 'seasonal' }],
  [15, 'Trương Vĩnh Khang', 3, 'NH01-BEP', 7, { joined: -900 }],
  [16, 'Hồ Thị Kim Ngân', 3, 'NH01-BEP', 7, { gender: 'female', joined: -770 }],
  [17, 'Ngô Quang Đăng Khoa', 3, 'NH01-BEP', 7, { joined: -350 }],
  [18, 'Dương Thị Mỹ Duyên', 3, 'NH01-BEP', 7, { gender: 'female', joined: -1010, status: 'on_long_leave' }],
  [19, 'Mai Xuân Trường', 4, 'NH01-PV', 1, { joined: -260, status: 'on_assignment' }],
  [20, 'Đoàn Lê Minh Châu', 4, 'NH01-PV', 1, { gender: 'female', joined: -980, status: 'offboarded' }],
  [21, 'Nguyễn Hoàng Phương Uyên', 4, 'NH01-PV', 1, { gender: 'female', joined: 0, status: 'pending' }],
  [22, 'Trịnh Công Tuấn Kiệt', 4, 'NH01-BEP', 7, { joined: 3, status: 'pending' }],
  [23, 'Lâm Thị Thanh Trúc', 4, 'NH01-PV', 2, { gender: 'female', joined: -2, status: 'pending' }],
  [24, 'Vương Đình Quốc Thịnh', 7, 'LL02', 4, { joined: -2500, location: 2 }],
  [25, 'Nguyễn Lê Bảo Trân', 24, 'LL02', 1, { gender: 'female', joined: -480, location: 2 }],
  [26, 'Châu Văn Nhật Minh', 24, 'LL02', 7, { joined: -610, location: 2 }],
  [27, 'Phùng Thị Ánh Nguyệt', 24, 'LL02', 1, { gender: 'female', joined: -220, location: 2 }],
];

const appointment = (id: number, unitCode: string, title: number, startDate: string, endDate?: string): Appointment => {
  // Unit codes in `entries` have to match `orgUnits`; an unknown one would throw where `of` is
  // used next.
  const of = orgUnits.value.find(({ code }) => code === unitCode)!;
  // Title 4 and those above 8 get the last level. Others take the number modulo 3: appointment 2
  // gives index 2, appointment 102 gives index 0.
  return {
    id: uuid(id, 5),
    orgUnit: { id: of.id, name: of.name },
    jobTitle: jobTitles[title - 1],
    jobLevel: jobLevels[title === 4 || title > 8 ? 3 : id % 3],
    requiresAttendance: title !== 9,
    startDate,
    endDate: endDate ?? null,
  };
};

function makeEmployee([id, name, manager, unitCode, title, more = {}]: Entry): Employee {
  const { status = 'active', contract = 'full_time', gender = 'male', joined = -400, location = 1 } = more;
  // If there is such a person, name and phone come from there, so that both records agree.
  const person = people.value.find(({ employeeId }) => employeeId === uuid(id));
  const joinDate = vnDay(joined);
  // Personal details are worked out from the id, so an employee gets the same ones each time. For
  // 12 the birthdate is year 1985 + 12, month 1 + 3 and day 12: 1997-04-12. Months stay within 01
  // to 09 and days within 10 to 19, so each date exists.
  return {
    id: uuid(id),
    employeeCode: `VZ${String(id).padStart(4, '0')}`,
    fullName: person?.full_name ?? name,
    avatarUrl: null,
    status,
    birthdate: `${1985 + (id % 18)}-0${1 + (id % 9)}-1${id % 10}`,
    gender,
    cccd: `0790${String(80000000 + id * 7919)}`,
    phone: person?.phoneNumber ?? `09100000${String(id).padStart(2, '0')}`,
    email: `vz${String(id).padStart(4, '0')}@velm.example`,
    permanentAddress: `${id * 3} Trần Hưng Đạo, Phường Cầu Ông Lãnh, TP. Hồ Chí Minh`,
    temporaryAddress: null,
    kinInfo: { name: 'Nguyễn Thị Lan', relationship: 'Mẹ', phone: '0911222333' },
    banking: { bankAccount: `1900${String(id).padStart(6, '0')}`, bankName: 'VCB', branchName: 'Sài Gòn' },
    contractType: contract,
    legalEntityId: uuid(1, 6),
    joinDate,
    primaryAppointment: appointment(id, unitCode, title, joinDate),
    secondaryAppointments: [],
    primaryLocation: {
      id: uuid(id, 7),
      location: workLocations.value[location - 1]!,
      startDate: joinDate,
      endDate: null,
    },
    secondaryLocations: [],
    protectedStatuses: [],
    workScheduleRuleSummary: {
      name: 'Sáu ngày một tuần',
      weekConfig: [1, 2, 3, 4, 5, 6, 7].map((dayOfWeek) => ({
        dayOfWeek,
        isWorking: dayOfWeek !== 1,
        workHours: dayOfWeek === 1 ? 0 : 8,
      })),
    },
    upcomingHolidays: [{ date: vnDay(40), name: 'Nghỉ bù' }],
    upcomingWorkingHolidays: [{ date: vnDay(20), name: 'Ngày hội ẩm thực', payMultiplier: 3 }],
    managerId: manager === null ? null : uuid(manager),
  };
}

export const employees = held<Employee[]>(() => {
  const all = entries.map(makeEmployee);
  // Relies on the entries being numbered from 1 without gaps: `of(9)` is the element at index 8.
  // `employeeOf` would not do here, because it reads the very list being built.
  const of = (id: number) => all[id - 1]!;
  // A second pass is needed because an employee can stand before their manager in the table, as 1
  // does before 4. Without a manager `directManager` is undefined.
  for (const each of all) {
    const manager = all.find(({ id }) => id === each.managerId);
    each.directManager = manager && { fullName: manager.fullName, employeeCode: manager.employeeCode };
  }
  // The number 102 keeps this id apart from the main appointments, which use the employee's own
  // number. It ends in 30 days; the one below has no end.
  of(2).secondaryAppointments = [appointment(102, 'LL02', 2, vnDay(-60), vnDay(30))];
  of(9).secondaryAppointments = [appointment(109, 'NS', 6, vnDay(-200))];
  // A second place from 5 days ago to 9 days ahead; the main place stays as it is.
  of(25).secondaryLocations = [
    { id: uuid(125, 7), location: workLocations.value[0], startDate: vnDay(-5), endDate: vnDay(9) },
  ];
  // In force from 120 days ago to 245 days ahead, a span of 365 days. The first record in
  // hrmCompliance.ts, an evening shift of employee 12, rests on this status.
  of(12).protectedStatuses = [
    {
      id: uuid(12, 8),
      type: 'raising_child_under_12',
      isActive: true,
      effectiveFrom: vnDay(-120),
      effectiveTo: vnDay(245),
      documents: [{ id: uuid(1, 9) }],
      benefits: ['Về sớm 60 phút mỗi ngày, vẫn hưởng đủ lương'],
      otConsented: false,
      nightConsented: false,
    },
  ];
  // `isActive` is set by hand and has to fit the dates: this status ended 420 days ago.
  of(1).protectedStatuses = [
    {
      id: uuid(1, 8),
      type: 'pregnant',
      isActive: false,
      effectiveFrom: vnDay(-700),
      effectiveTo: vnDay(-420),
      endReason: 'auto_ended',
      documents: [{ id: uuid(2, 9) }],
    },
  ];
  return all;
});

/**
 * Null, undefined and unknown ids all give undefined, so callers can pass a `managerId` without
 * checking it.
 */
export const employeeOf = (id: string | null | undefined): Employee | undefined =>
  employees.value.find((each) => each.id === id);

/** Everybody whom a manager leads, directly (tier 1) or through others, nearest first. */
export function lineOf(managerId: string, tier = 1): { employee: Employee; tier: number }[] {
  // Status is not looked at: pending and offboarded employees belong to the line too.
  const direct = employees.value.filter((each) => each.managerId === managerId);
  // The recursion finishes one branch before the next, so for manager 7 the tier 3 people under 4
  // would come before the tier 2 people under 24. Sorting by tier puts that right and keeps the
  // order within a tier. Managers must not form a loop, or this never ends.
  return [...direct.map((employee) => ({ employee, tier })), ...direct.flatMap(({ id }) => lineOf(id, tier + 1))].sort(
    (a, b) => a.tier - b.tier,
  );
}

/** Whether the manager leads the employee, directly or through others. Nobody leads themselves. */
export const leads = (managerId: string, employeeId: string): boolean =>
  lineOf(managerId).some(({ employee }) => employee.id === employeeId);

/** Everybody whose main appointment lies in the unit or below it. */
export const employeesIn = (orgUnitId: string): Employee[] => {
  // Secondary appointments do not count: employee 9 also has one in unit 3, but is found under
  // unit 4 and not under 3.
  const units = unitsWithin(orgUnitId);
  return employees.value.filter(({ primaryAppointment }) => units.includes(primaryAppointment.orgUnit?.id ?? ''));
};
