import type { WorkLocation } from '@/features/hrm/employees/employeesApi';
import { held } from '../held';
import { at, employeeOf, employees, uuid, workLocations, type Employee } from './hrmEmployees';
import { newUuid } from './hrmShifts';

// The stores that have tasks, who works there, and the shift sessions of their days.

const VIETNAM = 7 * 3_600_000;
const DAY = 24 * 3_600_000;
const dayAt = (time: number) => new Date(time + VIETNAM).toISOString().slice(0, 10);

/** Without the office, which has no tasks. */
export const stores = (): WorkLocation[] => workLocations.value.filter((each) => each.requiresGeolocation);
export const storeNumber = (number: 1 | 2) => uuid(number, 2);

// The cashier helps out at the second store, and the manager looks after both.
const alsoAt: Record<string, string[]> = { [uuid(2)]: [storeNumber(2)], [uuid(4)]: [storeNumber(2)] };

/** Where somebody works, the main store first. */
export function storesOf(employeeId: string): WorkLocation[] {
  const employee = employeeOf(employeeId);
  const ids = [
    employee?.primaryLocation.location.id,
    ...(employee?.secondaryLocations ?? []).map(({ location }) => location?.id),
    ...(alsoAt[employeeId] ?? []),
  ];
  return ids.flatMap((id) => stores().filter((store) => store.id === id));
}
export const worksIn = (employeeId: string, locationId: string) =>
  storesOf(employeeId).some(({ id }) => id === locationId);

/** The employees who may be given a task at a store. */
export const staffOf = (locationId: string): Employee[] =>
  employees.value.filter(({ id, status }) => status === 'active' && worksIn(id, locationId));

/** Requests for a closing ledger name a session by its code, requests to cancel it by its id. */
export type SessionRecord = {
  id: string;
  code: string;
  locationId: string;
  operatingDate: string;
  groupName: string;
  startAt: string;
  endAt: string;
};

const groups = [
  ['S', 'Ca sáng', '06:00', '14:00'],
  ['C', 'Ca chiều', '14:00', '22:00'],
  ['D', 'Ca đêm', '22:00', '06:00'],
] as const;

const sessions = held(() => new Map<string, SessionRecord[]>());

/** The three sessions of a store's day, of which the last ends the next morning. */
export function sessionsOn(locationId: string, day: string): SessionRecord[] {
  const key = `${locationId} ${day}`;
  const known = sessions.value.get(key);
  if (known) return known;
  const store = stores().find(({ id }) => id === locationId);
  // One of today's sessions has to run at any hour: before 6 o'clock, the first one begins at midnight.
  const isEarly = day === dayAt(Date.now()) && Date.now() < Date.parse(at(day, groups[0][2]));
  const made = groups.map(([letter, groupName, start, end]) => ({
    id: newUuid(40),
    code: `${store?.code}-${day}-${letter}`,
    locationId,
    operatingDate: day,
    groupName,
    startAt: at(day, isEarly && letter === 'S' ? '00:00' : start),
    endAt: at(end < start ? dayAt(Date.parse(day) + DAY) : day, end),
  }));
  sessions.value.set(key, made);
  return made;
}

const sessionsAround = (locationId: string) =>
  [-2, -1, 0].flatMap((days) => sessionsOn(locationId, dayAt(Date.now() + days * DAY)));

/** The running session. If two overlap in the small hours, the one that began last. */
export const sessionNow = (locationId: string): SessionRecord =>
  sessionsAround(locationId).findLast(({ startAt }) => Date.parse(startAt) <= Date.now())!;
/** The last session that has ended. */
export const sessionBefore = (locationId: string): SessionRecord =>
  sessionsAround(locationId).findLast(({ endAt }) => Date.parse(endAt) <= Date.now())!;
const findSession = (isWanted: (session: SessionRecord) => boolean) =>
  [...sessions.value.values()].flat().find(isWanted);
export const sessionOfId = (id: string) => findSession((each) => each.id === id);
export const sessionOfCode = (code: string) => findSession((each) => each.code === code);
