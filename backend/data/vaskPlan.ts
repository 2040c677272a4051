/*
 * Builds a store's task plan for a list of days, mixing tasks that exist with tasks that are only
 * expected. For each day, `planDay` takes the scheduled tasks up to tomorrow and derives later
 * ones from the store's templates. From the job titles these items need, it then works out who has
 * a shift that day. `planOf` joins the days and adds the names of the job titles that occur in
 * them. Everything is read from the held records at each call, and nothing here changes them.
 */
import { addDays } from '@/utils/calendarDays';
import type { VaskPlanDay, VaskPlanItem, VaskPlanPerson, VaskTaskPlan } from '@/utils/vask/operationRecords';
import { employeeOf, jobTitles, vnDay, type Employee } from './hrmEmployees';
import { partsOf, shifts } from './hrmShifts';
import { bulkCancels } from './vaskRequests';
import { statusOf, tasks } from './vaskTasks';
import type { TaskRecord } from './vaskTaskMaking';
import { templates, type TemplateRecord } from './vaskTemplates';

/** Tasks exist up to tomorrow; those of later days are only foreseen. */
const isMade = (day: string) => day <= vnDay(1);

/**
 * Adds Vietnam's seven hours and then reads the UTC text, so the server's own time zone has no
 * effect: 23:00Z becomes 06:00.
 */
const clock = (at: string) => new Date(Date.parse(at) + 7 * 3_600_000).toISOString().slice(11, 16);
/** Some templates have names of job titles in place of ids. */
const titleIds = (titles: string[]) =>
  jobTitles.filter(({ id, name }) => titles.includes(id) || titles.includes(name)).map(({ id }) => id);

/**
 * A shift in one of these states doesn't count as somebody being at work.
 */
const absent = ['cancelled', 'leave', 'absent'];
const shiftsAt = (locationId: string, day: string) =>
  shifts.value.filter((each) => each.locationId === locationId && each.date === day && !absent.includes(each.state));

/**
 * A task whose template can't be found is also labelled as one for each shift.
 */
const rhythm = (template?: TemplateRecord) => (template?.rhythm === 'daily' ? 'Hằng ngày' : 'Mỗi ca');

function madeItem(task: TaskRecord): VaskPlanItem {
  const { id, name, templateId, assigneeId, session, eligibleJobTitles, locationId, operatingDate } = task;
  // Any shift at the store on that day is enough; its hours aren't compared with the task's
  // session.
  const isThere = shiftsAt(locationId, operatingDate).some(({ employeeId }) => employeeId === assigneeId);
  return {
    loai: 'da_sinh',
    ten: name,
    congViecId: id,
    congViecMauGocId: templateId,
    trangThai: statusOf(task),
    nguoiNhan: assigneeId ? { ten: employeeOf(assigneeId)?.fullName } : null,
    nguoiNhanKhongCoCa: !!assigneeId && !isThere,
    chucDanhIds: titleIds(eligibleJobTitles),
    chuKy: rhythm(templates.value.find((each) => each.id === templateId)),
    moc: session ? clock(session.startAt) : null,
  };
}

/**
 * A daily template gives one item without a time, any other gives two, at 06:00 and 14:00.
 * `sinhVao` is the day before, which agrees with `isMade`: tasks for the 12th are made on the
 * 11th.
 */
function foreseenItems(template: TemplateRecord, day: string): VaskPlanItem[] {
  const moments = template.rhythm === 'daily' ? [null] : ['06:00', '14:00'];
  return moments.map((moc) => ({
    loai: 'du_kien',
    ten: template.name,
    congViecMauGocId: template.id,
    sinhVao: addDays(day, -1),
    chucDanhIds: titleIds(template.eligibleJobTitles),
    chuKy: rhythm(template),
    moc,
  }));
}

/**
 * A secondary appointment counts as much as the primary one, so one person can appear under
 * several job titles.
 */
const holds = ({ primaryAppointment, secondaryAppointments }: Employee, titleId: string) =>
  [primaryAppointment, ...secondaryAppointments].some(({ jobTitle }) => jobTitle?.id === titleId);

function peopleOf(locationId: string, day: string, titleId: string): VaskPlanPerson[] {
  const people = new Map<string, VaskPlanPerson>();
  for (const { employeeId, snapshot } of shiftsAt(locationId, day)) {
    const employee = employeeOf(employeeId);
    if (!employee || !holds(employee, titleId)) continue;
    // Somebody with two shifts on the day stays one person, and the hours of both are collected in
    // `ca`.
    const person = people.get(employeeId) ?? { employeeId, ten: employee.fullName, ca: [] };
    people.set(employeeId, person);
    // Each part of a split shift gets its own entry. Comparing the times as text works because
    // they are zero-padded: "06:00" sorts before "22:00", so a shift from 22:00 to 06:00 is marked
    // as running overnight.
    for (const { start, end } of partsOf(snapshot))
      person.ca.push({ batDau: start!.slice(0, 5), ketThuc: end!.slice(0, 5), quaDem: end! < start! });
  }
  return [...people.values()];
}

/**
 * A stopped day still lists its items and people; `ngung` only adds the reason. Cancelling a
 * single session doesn't set it.
 */
function planDay(locationId: string, day: string): VaskPlanDay {
  // An approved cancellation of the whole day stops the day's plan.
  const stop = bulkCancels.value.find(
    (each) =>
      each.locationId === locationId && each.operatingDate === day && !each.session && each.status === 'approved',
  );
  // If today is the 10th, the 10th and 11th come from the tasks and the 12th from the templates.
  // Tasks from other sources, such as remediations, are left out.
  const viec = isMade(day)
    ? tasks.value
        .filter(
          (task) => task.locationId === locationId && task.operatingDate === day && task.source === 'auto_schedule',
        )
        .map(madeItem)
    : templates.value
        .filter(({ locationIds }) => locationIds.includes(locationId))
        .flatMap((template) => foreseenItems(template, day));
  // Filtering `jobTitles` instead of collecting ids from the items gives each title once, in a
  // fixed order.
  const titles = jobTitles.filter(({ id }) => viec.some(({ chucDanhIds }) => chucDanhIds?.includes(id)));
  // `coLichCa` looks at all shifts of the store, so it can be true while `nguoiCoCa` is empty:
  // people are at work, but none with a job title that the items ask for.
  return {
    ngay: day,
    ngung: stop ? { lyDo: stop.reason } : null,
    coLichCa: shiftsAt(locationId, day).length > 0,
    viec,
    // Job titles without anybody at work on this day are left out.
    nguoiCoCa: titles
      .map(({ id }) => ({ chucDanhId: id, nguoi: peopleOf(locationId, day, id) }))
      .filter(({ nguoi }) => nguoi.length),
  };
}

export function planOf(locationId: string, days: readonly string[]): VaskTaskPlan {
  const ngay = days.map((day) => planDay(locationId, day));
  // May hold the same id many times; the filter over `jobTitles` below removes the repetition.
  const titles = ngay.flatMap(({ viec }) => viec.flatMap(({ chucDanhIds }) => chucDanhIds ?? []));
  return {
    ngay,
    chucDanh: jobTitles.filter(({ id }) => titles.includes(id)).map(({ id, name }) => ({ id, ten: name })),
    lichCa: null,
  };
}
