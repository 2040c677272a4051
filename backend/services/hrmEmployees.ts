/*
 * Serves employee profiles, reporting lines, company lists and the arrival of new hires from
 * shared employee data. Access is checked partly in middleware and partly in the routes, mainly by
 * maySee, leadsTeam and isLentTo, so the order of registration matters. Profile changes go through
 * correct, which also writes the history that the audit log shows. Confirming an arrival turns a
 * pending hire active and stores a record that later confirmations and mistake reports look up.
 */
import { randomUUID } from 'node:crypto';
import { isDeepStrictEqual } from 'node:util';
import type { Context, Hono } from 'hono';
import { z } from 'zod';
import type {
  ArrivalStep,
  ConfirmedArrival,
  EmployeeListItem,
  ProfileAuditEntry,
  TeamTierMember,
} from '@/features/hrm/employees/employeesApi';
import { hrmPage, ok, refuseHrm } from '../answers';
import { held } from '../held';
import { forbidden, leadsTeam, maySee, myEmployee, myId, notFound, outOfScope } from '../hrmAnswers';
import {
  employeeOf,
  employees,
  hoursFromNow,
  jobLevels,
  jobTitles,
  lineOf,
  orgUnits,
  unitsWithin,
  uuid,
  vnDay,
  workLocations,
  type Employee,
} from '../data/hrmEmployees';
import { bodyOf, dayField, fields, queryOf } from '../requests';
import { me } from '../session';
import { answerEvidence, answerUploadAddress, isStored, storePicture } from './objectStore';

const ROOT = '/hrm-employees/v1';

/**
 * History by employee id, newest entry first. An employee without changes has no key, so readers
 * fall back to an empty list.
 */
const audits = held(() => new Map<string, ProfileAuditEntry[]>());
/**
 * Newest confirmation first, at most one per employee, as confirm-arrival looks here before
 * adding. The first entry started 74 days ago instead of 75, hence arrivedOffDate.
 */
const arrivals = held<ConfirmedArrival[]>(() => [
  {
    employeeId: uuid(14),
    employeeCode: employeeOf(uuid(14))!.employeeCode,
    fullName: employeeOf(uuid(14))!.fullName,
    jobTitleName: 'Nhân viên phục vụ',
    actualStartDate: vnDay(-74),
    joinDate: vnDay(-75),
    arrivedOffDate: true,
    needsAttention: false,
    incompleteSteps: [],
    steps: ['account', 'restaurant_access', 'shift_generation'].map((step) => ({ step, status: 'done' })),
    mistakeReport: null,
    confirmedBy: '4',
  },
]);
/** Evidence by the id of a protected status or of a new hire. */
const evidence = held(
  () =>
    new Map([
      [uuid(1, 8), [storePicture('protected/1', 'giay-xac-nhan-thai-san.jpg', 'Giấy xác nhận')]],
      [uuid(12, 8), [storePicture('protected/12', 'giay-khai-sinh.jpg', 'Giấy khai sinh')]],
      [uuid(21), [storePicture('onboard/21', 'can-cuoc-cong-dan.jpg', 'Căn cước công dân')]],
    ]),
);

/**
 * NFD splits a letter from its marks, which are then dropped. The letter đ has no such split and
 * needs its own replacement. So "Đặng" becomes "dang", and a search works with or without accents.
 */
const folded = (text: string) => text.normalize('NFD').replace(/\p{M}/gu, '').replace(/đ/gi, 'd').toLowerCase();
/**
 * A missing or blank search matches everybody, since each text includes the empty one. Name and
 * code are joined, so either can match.
 */
const matches = ({ fullName, employeeCode }: Employee, q = '') =>
  folded(`${fullName} ${employeeCode}`).includes(folded(q.trim()));

/**
 * The short form that the employee list and the reporting routes share. It names its fields, so
 * identity and bank data don't slip into lists.
 */
const row = (employee: Employee): EmployeeListItem => ({
  id: employee.id,
  fullName: employee.fullName,
  employeeCode: employee.employeeCode,
  avatarUrl: employee.avatarUrl,
  status: employee.status,
  phone: employee.phone,
  jobTitleName: employee.primaryAppointment.jobTitle?.name,
  orgUnit: employee.primaryAppointment.orgUnit,
  location: { id: employee.primaryLocation.location.id, name: employee.primaryLocation.location.name },
  directManager: employee.directManager ?? null,
  secondaryAppointments: employee.secondaryAppointments,
});
/** Whether somebody is lent for a while to the place where the caller is a manager. */
const isLentTo = (c: Context, employeeId: string) => {
  // The place is the caller's own main location; a secondary one of theirs doesn't count.
  const place = myEmployee(c).primaryLocation.location.id;
  return leadsTeam(c) && !!employeeOf(employeeId)?.secondaryLocations.some(({ location }) => location?.id === place);
};
/**
 * One active status is enough; a missing list or just inactive ones give false.
 */
const isProtected = ({ protectedStatuses }: Employee) => !!protectedStatuses?.some(({ isActive }) => isActive);
/**
 * Passes on that somebody is protected, but not why.
 */
const member = (employee: Employee) => ({
  ...row(employee),
  joinDate: employee.joinDate,
  protectedFlag: isProtected(employee),
});

/**
 * A plain day is parsed as UTC midnight, so taking off 24 hours lands on the previous day whatever
 * the server's time zone: 2024-03-01 gives 2024-02-29.
 */
const dayBefore = (day: string) => new Date(Date.parse(day) - 24 * 3_600_000).toISOString().slice(0, 10);

/** An employee's appointments. The main one of long-serving employees began at a lower level. */
function appointmentHistory({ joinDate, primaryAppointment: now, secondaryAppointments }: Employee) {
  const raised = vnDay(-200);
  // What both main entries share. A null effectiveTo means that the appointment still runs.
  const entry = {
    isPrimary: true,
    jobTitleName: now.jobTitle?.name,
    orgUnitName: now.orgUnit?.name,
    effectiveTo: null as string | null,
    salaryMinSnapshot: 7_500_000,
    salaryMaxSnapshot: 9_500_000,
  };
  const first = { ...entry, id: now.id, jobLevelName: now.jobLevel?.name, effectiveFrom: joinDate };
  // Somebody who joined 700 days ago gets two entries: the current level since 200 days ago, and
  // before it "Bậc 1" from the joining day until 201 days ago. The periods neither overlap nor
  // leave a gap. The older entry's id is derived from the current one, so it stays the same
  // between requests.
  const primary =
    joinDate < vnDay(-600)
      ? [
          { ...first, effectiveFrom: raised, changeKind: 'raise_level', reason: 'Đạt kỳ đánh giá năng lực' },
          { ...first, id: uuid(Number(now.id.slice(-12)), 13), jobLevelName: 'Bậc 1', effectiveTo: dayBefore(raised) },
        ]
      : [first];
  return [
    ...primary,
    ...secondaryAppointments.map((each) => ({
      id: each.id,
      isPrimary: false,
      jobTitleName: each.jobTitle?.name,
      jobLevelName: each.jobLevel?.name,
      orgUnitName: each.orgUnit?.name,
      effectiveFrom: each.startDate!,
      effectiveTo: each.endDate,
      reason: 'Hỗ trợ đơn vị thiếu người',
    })),
  ];
}

/**
 * The main location is put first, which is why index 0 marks it.
 */
const locationHistory = ({ primaryLocation, secondaryLocations }: Employee) =>
  [primaryLocation, ...secondaryLocations].map((each, index) => ({
    id: each.id,
    isPrimary: index === 0,
    locationName: each.location?.name,
    effectiveFrom: each.startDate!,
    effectiveTo: each.endDate,
  }));

const phone = z.string().regex(/^0\d{9}$/);
/**
 * For the emergency contact, null and absence differ: null clears it, absence leaves it as it is.
 * Its phone number may have any form, while the employee's own must be ten digits starting with 0.
 */
const profileChange = fields({
  phone: phone.optional(),
  permanentAddress: z.string().optional(),
  temporaryAddress: z.string().optional(),
  email: z.email().optional(),
  emergencyContact: fields({
    name: z.string().min(1).optional(),
    relationship: z.string().min(1).optional(),
    phone: z.string().min(1).optional(),
  })
    .nullable()
    .optional(),
  avatarS3Key: z.string().min(1).optional(),
});

/** Changes a profile. Only fields with a new value get into its history. */
function correct(profile: Employee, change: Partial<Employee>, entry: Omit<ProfileAuditEntry, 'id' | 'timestamp'>) {
  // The old values must be read before Object.assign overwrites them. The comparison is a deep one
  // because a value such as kinInfo can be an object, which arrives as a new one with each
  // request.
  const fieldChanges = Object.entries(change)
    .map(([field, newValue]) => ({ field, oldValue: profile[field as keyof Employee], newValue }))
    .filter(({ oldValue, newValue }) => !isDeepStrictEqual(oldValue, newValue));
  Object.assign(profile, change);
  // Sending the same values again leaves no trace in the history.
  if (!fieldChanges.length) return;
  audits.value.set(profile.id, [
    { ...entry, id: randomUUID(), timestamp: hoursFromNow(0), fieldChanges },
    ...(audits.value.get(profile.id) ?? []),
  ]);
}

const paging = { offset: z.string().regex(/^\d+$/).optional(), limit: z.string().regex(/^\d+$/).optional() };
const listQuery = fields({
  ...paging,
  q: z.string().optional(),
  status: z.string().optional(),
  secondary_active: z.enum(['true', 'false']).optional(),
});
/**
 * Differs from the list query in taking relationship_type; the route treats a missing one as
 * direct.
 */
const lineQuery = fields({
  ...paging,
  q: z.string().optional(),
  relationship_type: z.enum(['all', 'direct']).optional(),
});

function addOwnRecord(app: Hono) {
  app.get(`${ROOT}/me/profile`, (c) => {
    // The own profile keeps the identity and bank data that the route for other people's details
    // strips.
    const { managerId: _managerId, ...profile } = myEmployee(c);
    return ok(c, profile);
  });

  app.get(`${ROOT}/me/team-summary`, (c) => {
    const line = lineOf(me(c).employeeId);
    // Tier 1 are the direct reports, while the count covers the whole line: three direct reports
    // with five people below them give hasTeam true and 8.
    return ok(c, { hasTeam: line.some(({ tier }) => tier === 1), lineViewCount: line.length });
  });

  app.patch(`${ROOT}/me/profile`, async (c) => {
    const { avatarS3Key, emergencyContact, ...texts } = await bodyOf(c, profileChange);
    const profile = myEmployee(c);
    if (profile.status === 'offboarded') return refuseHrm(c, 'PROFILE_READ_ONLY', 'Hồ sơ đã khoá', 409);
    // The picture has to be uploaded first, through the address from upload-url; this request just
    // names its key.
    if (avatarS3Key && !isStored(avatarS3Key))
      return refuseHrm(c, 'FILE_NOT_FOUND', 'Chưa nhận được ảnh, vui lòng chọn lại', 422);
    // Fields that weren't sent must not become keys here, or correct would overwrite them with
    // undefined. The contact is compared with undefined so that null still gets through, and it is
    // stored under another name, kinInfo. The avatar's address takes the origin of this request,
    // so it points to the host that the client already reaches.
    const change: Partial<Employee> = {
      ...texts,
      ...(emergencyContact !== undefined && { kinInfo: emergencyContact }),
      ...(avatarS3Key && { avatarUrl: `${new URL(c.req.url).origin}/public/store/${avatarS3Key}` }),
    };
    correct(profile, change, {
      field: 'update',
      actorName: profile.fullName,
      reason: 'Cập nhật hồ sơ cá nhân (self-service)',
    });
    return ok(c, { id: profile.id });
  });

  // For tests: a change by the HR department.
  app.patch('/local/employees/of/:person', async (c) => {
    const profile = employeeOf(uuid(Number(c.req.param('person'))))!;
    const change = await c.req.json<Partial<Employee>>();
    // Uses the same path as the employee's own change, so it shows up in their audit log too,
    // under another actor and field.
    correct(profile, change, { field: 'correct', actorName: 'Tôn Nữ Hoàng Diệu Linh', reason: 'profile_update' });
    return c.body(null, 204);
  });

  app.post(`${ROOT}/me/profile/upload-url`, (c) => answerUploadAddress(c, 'avatars'));
  app.get(`${ROOT}/me/profile/audit-log`, (c) => hrmPage(c, audits.value.get(me(c).employeeId) ?? []));

  app.get(`${ROOT}/protected-statuses/:id/evidence-urls`, (c) => {
    const { id } = c.req.param();
    // People see only their own documents: managers must not learn why somebody is protected.
    if (!myEmployee(c).protectedStatuses?.some((status) => status.id === id)) return notFound(c, 'giấy tờ');
    // A status without stored evidence gives an empty list, not an error.
    return answerEvidence(c, evidence.value.get(id) ?? []);
  });
}

function addPeople(app: Hono) {
  app.get(`${ROOT}/employees`, (c) => {
    const { q, status, secondary_active } = queryOf(c, listQuery);
    // The conditions add up. Of the values of secondary_active just "true" narrows the list.
    const found = employees.value.filter(
      (each) =>
        matches(each, q) &&
        (!status || each.status === status) &&
        (secondary_active !== 'true' || each.secondaryAppointments.length > 0),
    );
    return hrmPage(c, found.map(row));
  });

  app.get(`${ROOT}/employees/:id`, (c) => {
    const employee = employeeOf(c.req.param('id'));
    // This route does its own check because people on loan may be opened as well. It is registered
    // before the guard for the paths below it, whose pattern in Hono also matches this bare path
    // and would turn those people away.
    if (!employee || !(maySee(c, employee.id) || isLentTo(c, employee.id))) return notFound(c);
    // Strips by name, so a new field of Employee reaches clients unless it is added here. The
    // protected statuses are cut down below to id and isActive, which keeps the grounds for them
    // out.
    const { managerId: _managerId, cccd: _cccd, banking: _banking, ...detail } = employee;
    return ok(c, {
      ...detail,
      jobTitleName: detail.primaryAppointment.jobTitle?.name,
      orgUnitName: detail.primaryAppointment.orgUnit?.name,
      jobLevelName: detail.primaryAppointment.jobLevel?.name,
      protectedStatuses: detail.protectedStatuses?.map(({ id, isActive }) => ({ id, isActive })),
    });
  });

  // Everybody may ask about themselves and those they lead; managers also about the history of people lent to them.
  app.use(`${ROOT}/:area{employees|reporting}/:id/*`, (c, next) => {
    const id = c.req.param('id');
    // Being on loan opens just the paths for appointments and location assignments. The reporting
    // routes and the onboarding paths still need maySee.
    const isHistory = /\/(appointments|location-assignments)\b/.test(c.req.path);
    return maySee(c, id) || (isHistory && isLentTo(c, id)) ? next() : Promise.resolve(outOfScope(c));
  });

  app.get(`${ROOT}/reporting/:id/subordinates`, (c) => {
    const { q, relationship_type } = queryOf(c, lineQuery);
    // Without relationship_type the answer holds direct reports alone. People who have left are
    // dropped here, while the team route keeps them and marks that they can't get shifts.
    const line = lineOf(c.req.param('id'))
      .filter(({ tier }) => relationship_type === 'all' || tier === 1)
      .filter(({ employee }) => employee.status !== 'offboarded' && matches(employee, q));
    return hrmPage(
      c,
      line.map(({ employee }) => row(employee)),
    );
  });

  app.get(`${ROOT}/reporting/:id/team`, (c) => {
    const line = lineOf(c.req.param('id')).map(({ employee, tier }): TeamTierMember => ({
      ...member(employee),
      tier,
      canArrangeShifts: employee.status !== 'offboarded',
    }));
    return ok(c, line, { pagination: { total: line.length } });
  });

  app.get(`${ROOT}/reporting/:id/reinforcements`, (c) => {
    // The place is that of the person in the path, while leadsTeam looks at the caller.
    const place = employeeOf(c.req.param('id'))!.primaryLocation.location.id;
    // There is one row per loan, not per person: somebody with two assignments to this place
    // appears twice, told apart by assignmentId.
    const lent = leadsTeam(c)
      ? employees.value.flatMap((employee) =>
          employee.secondaryLocations
            .filter(({ location }) => location?.id === place)
            .map(({ id, endDate, location }) => ({
              assignmentId: id,
              employee: member(employee),
              effectiveTo: endDate,
              location: { id: location!.id, name: location!.name },
            })),
        )
      : [];
    return ok(c, lent, { pagination: { total: lent.length } });
  });

  app.get(`${ROOT}/employees/:id/appointments/history`, (c) => {
    const { type } = queryOf(c, fields({ ...paging, type: z.enum(['primary', 'secondary']).optional() }));
    const history = appointmentHistory(employeeOf(c.req.param('id'))!);
    // With type "secondary" the right side is false, so entries with isPrimary false stay. Without
    // a type everything stays.
    return hrmPage(
      c,
      history.filter(({ isPrimary }) => !type || isPrimary === (type === 'primary')),
    );
  });

  app.get(`${ROOT}/employees/:id/appointments/at-date`, (c) => {
    const { date } = queryOf(c, fields({ date: dayField }));
    const employee = employeeOf(c.req.param('id'))!;
    // Both ends of a period count. For somebody whose level was raised 200 days ago, that day
    // gives the current level and the day before gives "Bậc 1".
    const then = appointmentHistory(employee).find(
      ({ isPrimary, effectiveFrom, effectiveTo }) =>
        isPrimary && effectiveFrom <= date && (!effectiveTo || date <= effectiveTo),
    );
    // A day before the employee joined isn't an error; it has no appointment, so the answer is
    // null.
    if (!then) return ok(c, null);
    return ok(c, {
      jobTitle: { name: then.jobTitleName },
      jobLevel: { name: then.jobLevelName },
      orgUnit: { name: then.orgUnitName },
      workLocation: { name: employee.primaryLocation.location.name },
    });
  });

  app.get(`${ROOT}/employees/:id/location-assignments`, (c) =>
    hrmPage(c, locationHistory(employeeOf(c.req.param('id'))!)),
  );
}

function addCompany(app: Hono) {
  app.get(`${ROOT}/work-locations`, (c) => hrmPage(c, workLocations.value));
  app.get(`${ROOT}/job-titles`, (c) => hrmPage(c, jobTitles));
  app.get(`${ROOT}/job-levels`, (c) => hrmPage(c, jobLevels));

  // The caller's own unit and those below it.
  app.get(`${ROOT}/org-units`, (c) => {
    const visible = unitsWithin(myEmployee(c).primaryAppointment.orgUnit!.id!);
    return ok(c, { items: orgUnits.value.filter(({ id }) => visible.includes(id)) });
  });
}

/**
 * Takes in the whole reporting line, not just direct reports. A hire drops out as soon as
 * confirm-arrival changes the status.
 */
const pendingHires = (c: Context) =>
  lineOf(me(c).employeeId)
    .map(({ employee }) => employee)
    .filter(({ status }) => status === 'pending');

const arrivalRange = fields({ ...paging, from: dayField.optional(), to: dayField.optional() });

/** A new hire whose documents are incomplete gets no shifts yet. */
const arrivalSteps = (hire: Employee): ArrivalStep[] => [
  { step: 'account', status: 'done' },
  { step: 'restaurant_access', status: 'done' },
  hire.id === uuid(23)
    ? { step: 'shift_generation', status: 'running', detail: `Ca sẽ có từ ${vnDay(1)}` }
    : { step: 'shift_generation', status: 'done' },
];

function addArrivals(app: Hono) {
  app.use(`${ROOT}/onboard/*`, (c, next) => (leadsTeam(c) ? next() : Promise.resolve(forbidden(c))));
  // Employees may read their own documents.
  app.use(`${ROOT}/employees/:id/onboard/*`, (c, next) => {
    // The guard registered in addPeople matches these paths too and runs first, so the caller has
    // already passed maySee. This one adds that changes, and the documents of others, need a team
    // lead.
    const isOwn = c.req.method === 'GET' && c.req.param('id') === myId(c);
    return isOwn || leadsTeam(c) ? next() : Promise.resolve(forbidden(c));
  });

  app.get(`${ROOT}/onboard/expected-arrivals`, (c) => {
    // A hire is overdue from the day after the joining day; on the day itself the comparison is
    // still false.
    const expected = pendingHires(c).map((hire) => ({
      employeeId: hire.id,
      employeeCode: hire.employeeCode,
      fullName: hire.fullName,
      jobTitleName: hire.primaryAppointment.jobTitle?.name,
      joinDate: hire.joinDate,
      overdue: hire.joinDate < vnDay(),
      missingDocuments:
        hire.id === uuid(23)
          ? [{ name: 'Giấy khám sức khoẻ', assigneeName: 'Vũ Thị Mai Hương', dueDate: vnDay(5) }]
          : [],
    }));
    return ok(c, expected, { pagination: { total: expected.length } });
  });

  app.get(`${ROOT}/onboard/arrivals`, (c) => {
    const { from, to } = queryOf(c, arrivalRange);
    // Days compare correctly as text, and both ends of the range count.
    const mine = arrivals.value.filter(
      ({ employeeId, actualStartDate: day }) => maySee(c, employeeId) && (!from || day! >= from) && (!to || day! <= to),
    );
    // Total counts the matches before the cut: 620 arrivals send 500 rows and a total of 620.
    return ok(c, mine.slice(0, 500), { pagination: { total: mine.length } });
  });

  app.get(`${ROOT}/employees/:id/onboard/evidence-urls`, (c) =>
    answerEvidence(c, evidence.value.get(c.req.param('id')) ?? []),
  );

  app.post(`${ROOT}/employees/:id/onboard/confirm-arrival`, async (c) => {
    const { actualStartDate = vnDay() } = await bodyOf(c, fields({ actualStartDate: dayField.optional() }));
    const hire = employeeOf(c.req.param('id'))!;
    // Must come before the status check. After the first confirmation the hire is active, so a
    // repeated request would otherwise get a 409 instead of the steps stored the first time.
    const earlier = arrivals.value.find(({ employeeId }) => employeeId === hire.id);
    if (earlier) {
      const { incompleteSteps, steps } = earlier;
      return ok(c, { alreadyConfirmed: true, incompleteSteps, steps, status: hire.status });
    }
    if (hire.status !== 'pending') return refuseHrm(c, 'ARRIVAL_NOT_EXPECTED', 'Người này không chờ tiếp nhận', 409);
    if (actualStartDate > vnDay()) return refuseHrm(c, 'ARRIVAL_IN_FUTURE', 'Ngày đến làm chưa tới', 422);
    const steps = arrivalSteps(hire);
    // For the hire whose shifts are still being generated this gives ["shift_generation"], which
    // sets needsAttention; for others it is empty.
    const incompleteSteps = steps.filter(({ status }) => status !== 'done').map(({ step }) => step);
    // From here on the hire is no longer an expected arrival, and the record added next is what a
    // repeated confirmation finds.
    hire.status = 'active';
    arrivals.value.unshift({
      employeeId: hire.id,
      employeeCode: hire.employeeCode,
      fullName: hire.fullName,
      jobTitleName: hire.primaryAppointment.jobTitle?.name,
      actualStartDate,
      joinDate: hire.joinDate,
      arrivedOffDate: actualStartDate !== hire.joinDate,
      needsAttention: incompleteSteps.length > 0,
      incompleteSteps,
      steps,
      mistakeReport: null,
      confirmedBy: String(me(c).id),
    });
    return ok(c, { alreadyConfirmed: false, incompleteSteps, steps, status: hire.status });
  });

  app.post(`${ROOT}/employees/:id/onboard/report-wrong-confirmation`, (c) => {
    const arrival = arrivals.value.find(({ employeeId }) => employeeId === c.req.param('id'));
    if (!arrival) return notFound(c, 'lượt xác nhận');
    // Read before the assignment below, which would make it true each time. A repeated report
    // keeps the time of the first one.
    const alreadyReported = !!arrival.mistakeReport;
    arrival.mistakeReport ??= { reportedAt: hoursFromNow(0) };
    return ok(c, { alreadyReported });
  });
}

/** Profiles, reporting lines, units and places, and the arrival of new hires. */
export default function hrmEmployees(app: Hono) {
  // addPeople has to stay ahead of addArrivals, as its guard also covers the onboarding paths of
  // an employee.
  addOwnRecord(app);
  addPeople(app);
  addCompany(app);
  addArrivals(app);
}
