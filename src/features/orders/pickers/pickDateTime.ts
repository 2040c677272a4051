import { pickDate } from '@/platform/pickDate';

const LEAD = 30 * 60_000;

/** Half an hour from now, or the order's current time if that is earlier. */
export const soonestTime = (current?: Date | null): Date =>
  new Date(Math.min(current?.getTime() ?? Infinity, Date.now() + LEAD));

/** Asks for the day and then for the time, in two dialogs. Resolves to null if one of them is dismissed. */
export async function pickDateTime(start: Date, minimumDate: Date): Promise<Date | null> {
  const day = await pickDate({ value: start, mode: 'date', minimumDate });
  if (!day) return null;
  const value = new Date(day);
  value.setHours(start.getHours(), start.getMinutes(), 0, 0);
  const time = await pickDate({ value, mode: 'time', minuteInterval: 5 });
  if (!time) return null;
  value.setHours(time.getHours(), time.getMinutes());
  return value;
}
