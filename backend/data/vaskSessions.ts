import { shifts, spanOf } from './hrmShifts';
import { sessionsOn, type SessionRecord } from './vaskStores';
import { tasks } from './vaskTasks';

/** The sessions of a store's day that have a task, or in which somebody works. */
export function workedSessions(locationId: string, day: string): SessionRecord[] {
  const spans = shifts.value
    .filter((each) => each.locationId === locationId && each.date === day && each.state !== 'cancelled')
    .map(({ snapshot }) => spanOf(day, snapshot!.timeMarkers));
  return sessionsOn(locationId, day).filter(
    ({ id, startAt, endAt }) =>
      tasks.value.some(({ session }) => session?.id === id) ||
      spans.some(([from, to]) => from < Date.parse(endAt) && to > Date.parse(startAt)),
  );
}
