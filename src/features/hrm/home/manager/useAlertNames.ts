import { useOrgUnitsQuery } from '../../employees/useEmployeesQueries';
import type { TeamAlert } from '../../reports/reportsApi';
import { useRosterQuery } from '../../shifts/useRostersQueries';

const NOBODY: ReadonlyMap<string, string> = new Map();

/** Whom the alerts are about: the names stand in the day's roster, asked for only when it can know them. */
export function useAlertNames(alerts: readonly TeamAlert[], date: string): ReadonlyMap<string, string> {
  const enabled = alerts.some(({ type }) => type !== 'ot_overrun');
  const units = useOrgUnitsQuery(undefined, { enabled }).data ?? [];
  const top = units.reduce(
    (highest, unit) => (unit && unit.level < (highest?.level ?? Infinity) ? unit : highest),
    units[0],
  );
  const roster = useRosterQuery({ orgUnitId: top?.id, view: 'daily', date }, { enabled }).data;
  if (!enabled || !roster) return NOBODY;
  return new Map(roster.rows.map(({ employeeId, employeeName }) => [employeeId, employeeName]));
}
