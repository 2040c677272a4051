import type { RosterDraft } from '@/stores/useRosterDayStore';
import { addDays, weekStartOf } from '@/utils/calendarDays';
import { markerTime } from '@/utils/vietnamTime';
import { withoutNulls } from '@/utils/withoutNulls';
import { liveShifts } from '../shifts/rosterCells';
import type { Roster, ShiftTemplate } from '../shifts/rostersApi';
import { matchesJobTitle, type JobTitleRef } from '../shifts/shiftTemplateGroups';

/** How far back somebody's usual shifts are looked for. */
const HISTORY_DAYS = 14;

/** The Mondays of the two or three weeks that contain the `HISTORY_DAYS` before `day`, earliest first. */
export function historyWeekStarts(day: string): string[] {
  const days = Array.from({ length: HISTORY_DAYS }, (_, index) => addDays(day, index - HISTORY_DAYS));
  return [...new Set(days.map(weekStartOf))];
}

type Use = { count: number; lastDay: string };

/** How often somebody worked each template in the days before, and when last. */
function pastUses(histories: readonly (Roster | null | undefined)[], employeeId: string, date: string) {
  const from = addDays(date, -HISTORY_DAYS);
  const uses = new Map<string, Use>();
  // The weeks may have been fetched at different times: a shift that was moved in between is in two of them.
  const counted = new Set<string>();
  for (const history of withoutNulls(histories)) {
    const row = (history.rows ?? []).find((each) => each.employeeId === employeeId);
    for (const cell of row?.cells ?? [])
      for (const shift of liveShifts(cell)) {
        const day = (cell.date || shift.date || '').slice(0, 10);
        if (day < from || day >= date || counted.has(shift.id)) continue;
        counted.add(shift.id);
        const { count = 0, lastDay = '' } = uses.get(shift.shiftTemplateId) ?? {};
        uses.set(shift.shiftTemplateId, { count: count + 1, lastDay: day > lastDay ? day : lastDay });
      }
  }
  return uses;
}

type Params = {
  /** The rosters of the weeks before; null or undefined where one hasn't loaded. */
  histories: readonly (Roster | null | undefined)[];
  employeeId: string;
  date: string;
  /** The templates that can be used where the employee works. */
  templates: readonly ShiftTemplate[];
  /** How many people work each template that day; null while that is unknown. */
  dayCounts: ReadonlyMap<string, number> | null;
  jobTitle: JobTitleRef;
  max?: number;
};

/** What the manager most likely picks: what the employee usually works, else what most colleagues work that day. */
export function quickTemplates({
  histories,
  employeeId,
  date,
  templates,
  dayCounts,
  jobTitle,
  max = 2,
}: Params): ShiftTemplate[] {
  const uses = pastUses(histories, employeeId, date);
  const usual = templates
    .flatMap((template) => ({ template, ...(uses.get(template.id) ?? { count: 0, lastDay: '' }) }))
    .filter(({ count }) => count > 0)
    .sort((one, other) => other.count - one.count || Date.parse(other.lastDay) - Date.parse(one.lastDay))
    .slice(0, max)
    .map(({ template }) => template);
  if (usual.length === max || !dayCounts) return usual;

  const countOf = ({ id }: ShiftTemplate) => dayCounts.get(id) ?? 0;
  const busiest = templates
    .filter((each) => !usual.includes(each) && matchesJobTitle(each, jobTitle) && countOf(each) > 0)
    .sort((one, other) => countOf(other) - countOf(one) || (one.code < other.code ? -1 : 1));
  return [...usual, ...busiest].slice(0, max);
}

/** "08:00" reads "08". */
const shortMarker = (marker: string | null | undefined) => markerTime(marker).replace(/:00$/, '');

/** "08–17"; of a split template the first part. */
export function shortHoursLabel({
  type,
  timeMarkers,
  splitParts,
}: Pick<ShiftTemplate, 'type' | 'timeMarkers' | 'splitParts'>): string {
  const markers = type === 'split' && splitParts?.length ? splitParts[0] : timeMarkers;
  if (!markers?.start) return '';
  return [shortMarker(markers.start), shortMarker(markers.end)].filter(Boolean).join('–');
}

/** The day's headcounts for a location, drafts included. */
export function withDraftCounts(
  dayCounts: ReadonlyMap<string, number> | null,
  drafts: readonly RosterDraft[],
  locationId: string,
): Map<string, number> | null {
  if (!dayCounts) return null;
  const counts = new Map(dayCounts);
  for (const { template, locationId: place } of drafts)
    if (place === locationId) counts.set(template.id, (counts.get(template.id) ?? 0) + 1);
  return counts;
}

export const draftHeadcountText = (count: number): string =>
  count === 0 ? 'Chưa có ai làm ca này hôm đó' : `${count} người làm ca này hôm đó (tính cả người đang chọn)`;
