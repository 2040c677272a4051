import type { HrmTone } from '@/theme/hrmTones';
import type { TeamDayRow } from './teamDayRules';
import type { TeamDayGroup } from './useTeamDay';

/** One line of the list: a person's shift, or the title of a group. */
export type TeamDayLineItem =
  | { key: string; row: TeamDayRow; tone: HrmTone }
  | { key: string; row?: undefined; title: string; tone: HrmTone; count: number };

export const teamDayLines = (groups: readonly TeamDayGroup[], showTitles: boolean): TeamDayLineItem[] =>
  groups.flatMap(({ kind, title, tone, rows }): TeamDayLineItem[] => [
    ...(showTitles ? [{ key: kind, title, tone, count: rows.length }] : []),
    ...rows.map((row) => ({ key: row.shiftId, row, tone })),
  ]);
