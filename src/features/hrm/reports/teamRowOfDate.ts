/*
 * Finds a day's row by the first ten characters of its date, so a time after them doesn't matter.
 */
import type { TeamDashboardRow } from './reportsApi';

export const teamRowOfDate = (rows: readonly TeamDashboardRow[], day: string): TeamDashboardRow | undefined =>
  rows.find(({ date }) => date?.slice(0, 10) === day);
