/*
 * Chooses the day and the unit with which the team's attendance opens, and prepares the units for
 * a picker.
 */
import type { HrmSelectItem } from '@/components/hrm';
import type { OrgUnit } from '../employees/employeesApi';

/** The day that the address names; today if that day is in the future or doesn't exist. */
export function openingDay(param: string, todayIso: string): string {
  // Without a match the parts are undefined and the time is NaN. For "2024-02-30" `Date.UTC` rolls
  // over to 1 March, whose ISO text no longer starts with the parameter, so today is used.
  const [, year, month, day] = /^(\d{4})-(\d\d)-(\d\d)$/.exec(param) ?? [];
  const time = Date.UTC(Number(year), Number(month) - 1, Number(day));
  const isDay = !Number.isNaN(time) && new Date(time).toISOString().startsWith(param);
  return isDay && param <= todayIso ? param : todayIso;
}

/**
 * Infinity for an empty list, so no unit matches it.
 */
const topLevelOf = (units: readonly OrgUnit[]) => Math.min(...units.map(({ level }) => level));

export const topUnitOf = (units: readonly OrgUnit[]): OrgUnit | undefined =>
  units.find(({ level }) => level === topLevelOf(units));

/**
 * Indents relative to the highest unit in the list: levels 3, 4 and 5 become 0, 1 and 2.
 */
export function unitItems(units: readonly OrgUnit[]): HrmSelectItem[] {
  const top = topLevelOf(units);
  return units.map(({ id, name, code, level }) => ({ id, title: name, subtitle: code, level: level - top }));
}
