/*
 * Turns the figures of a day's coverage into the Vietnamese texts shown around its chart: labels,
 * a headline with extra lines, readouts for one half hour or one lane, and the caption of the
 * filtered list. Most texts about stretches of time go through `runsOf`, which merges neighbouring
 * half hours, and `binText`, which writes a stretch as clock times. The functions are pure: the
 * current minute and the phase come in as arguments, so the caller must pass values that belong to
 * the same day as the entries.
 */
import { isWorking, ofRole, type CoverageEntry, type Role } from './coverageEntries';
import {
  BIN_MIDDLE,
  COVERAGE_BIN_MIN,
  employeesAt,
  headcountOf,
  type Coverage,
  type CoverageBin,
  type CoverageLane,
} from './coverageModel';
import { covers, minToHm, spanText, type Phase } from './dayMinutes';

/** Groups consecutive half hours for which `read` returns the same value. */
function runsOf<T>(bins: readonly CoverageBin[], read: (bin: CoverageBin) => T): { value: T; bins: CoverageBin[] }[] {
  // Values are compared with `===`, so `read` has to return a number, a boolean or the like; fresh
  // objects would put each half hour in a run of its own. Scheduled counts of 2, 2, 3, 2 give
  // three runs, because only neighbours merge.
  const runs: { value: T; bins: CoverageBin[] }[] = [];
  for (const bin of bins) {
    const value = read(bin);
    const run = runs.at(-1);
    if (run && run.value === value) run.bins.push(bin);
    else runs.push({ value, bins: [bin] });
  }
  return runs;
}

/**
 * `last` is the start of the final half hour, so its length is added to reach the end: a run from
 * 480 whose last bin starts at 570 reads "08:00–10:00".
 */
const binText = ({ startMin }: CoverageBin, last = startMin) => spanText([startMin, last + COVERAGE_BIN_MIN]);

export type ValueLabel = { centerMin: number; value: number };

/** The number of people over each stretch of an hour or more in which it stays the same. */
export const stepLabels = ({ bins }: Coverage): ValueLabel[] =>
  runsOf(bins, headcountOf)
    .filter((run) => run.bins.length * COVERAGE_BIN_MIN >= 60)
    .map((run) => ({ centerMin: run.bins[0]!.startMin + run.bins.length * BIN_MIDDLE, value: run.value }));

/** "08:00–10:00, 12:00–13:30": the first three stretches whose half hours pass the test; empty without any. */
function rangesText(bins: readonly CoverageBin[], test: (bin: CoverageBin) => boolean): string {
  // The test's true and false results form alternating runs, and only the true ones become ranges.
  const ranges = runsOf(bins, test)
    .filter(({ value }) => value)
    .map((run) => binText(run.bins[0]!, run.bins.at(-1)!.startMin));
  return ranges.slice(0, 3).join(', ') + (ranges.length > 3 ? '…' : '');
}

/**
 * Counts who is there and who should be but isn't, at one minute. Without a role, `ofRole` is
 * called with undefined.
 */
export function nowCounts(entries: readonly CoverageEntry[], nowMin: number, role?: Role) {
  const counts = { present: 0, missing: 0 };
  for (const { parts, presence, status } of ofRole(entries, role).filter(isWorking)) {
    // Only people whose planned time covers this minute count, so somebody who stays on after
    // their shift is not in `present`.
    if (!covers(parts, nowMin)) continue;
    // The presence of somebody who is still there ends at this very minute, so the end counts here.
    if (presence.some(([from, to]) => from <= nowMin && nowMin <= to)) counts.present++;
    else if (status.kind === 'missing' || status.kind === 'absent') counts.missing++;
  }
  return counts;
}

type CoverageInsights = { headline: string; lines: { text: string; tone: 'neutral' | 'warning' }[] };

/**
 * The headline depends on the phase; the lines are added only where they say something the
 * headline doesn't.
 */
export function coverageInsights(
  { bins }: Coverage,
  entries: readonly CoverageEntry[],
  phase: Phase,
  nowMin: number,
  role: Role,
  draftCount: number,
): CoverageInsights {
  const counts = bins.map(({ scheduled }) => scheduled);
  // The 0 keeps the peak finite for a day without bins, where `Math.max()` alone would give
  // -Infinity.
  const peak = Math.max(0, ...counts);
  // Half hours with nobody scheduled are left out here, as the warning below reports empty
  // stretches. Counts of 0, 2, 3, 3 give a peak of 3 and a least of 2. With a peak of 0 this is 0
  // too, which also avoids `Math.min()` of nothing.
  const least = peak && Math.min(...counts.filter((count) => count > 0));
  const having = (count: number) => rangesText(bins, ({ scheduled }) => scheduled === count);
  const busiest = peak ? `Đông nhất ${peak} người: ${having(peak)}` : 'Chưa xếp ai';

  // Functions, so that only the headline of the given phase is worked out.
  const headlineOf = {
    today: () => {
      const { present, missing } = nowCounts(entries, nowMin, role);
      const late = missing ? ` · ${missing} người chưa vào ca` : '';
      return `Bây giờ ${minToHm(nowMin)}: ${present} người có mặt${late}`;
    },
    past: () => {
      const gaps = rangesText(bins, ({ missing }) => missing > 0);
      return gaps ? `Có mặt ít hơn lịch: ${gaps}` : 'Có mặt đủ như lịch';
    },
    future: () => busiest,
  };

  const lines: CoverageInsights['lines'] = [];
  const empty = rangesText(bins, (bin) => headcountOf(bin) === 0);
  // On a future day the busiest stretch is already the headline.
  if (phase !== 'future' && peak) lines.push({ text: busiest, tone: 'neutral' });
  // Equal values mean the same number throughout the staffed time, so the line would only repeat
  // the peak.
  if (least < peak) lines.push({ text: `Ít nhất ${least} người: ${having(least)}`, tone: 'neutral' });
  if (empty) lines.push({ text: `Không có ${role ? role.toLowerCase() : 'ai'}: ${empty}`, tone: 'warning' });
  if (draftCount) lines.push({ text: `Nét đứt: ${draftCount} người đang chọn ca, chưa xếp`, tone: 'warning' });
  return { headline: headlineOf[phase](), lines };
}

export function binReadout(bin: CoverageBin, phase: Phase, role?: Role): string {
  const { past, present, missing, planned, draft } = bin;
  // `gap` is used only for a half hour marked `past`, and `picked` only for one that isn't.
  const gap = missing ? ` · ${missing} ${phase === 'today' ? 'chưa vào ca' : 'vắng hoặc vào trễ'}` : '';
  const picked = draft ? ` · +${draft} đang chọn` : '';
  const body = past ? `${present} người có mặt${gap}` : `${planned} người đã xếp${picked}`;
  return `${role ? `${role} lúc` : 'Lúc'} ${binText(bin)}: ${body}`;
}

export const laneReadout = ({ code, templateName, parts }: CoverageLane): string =>
  `${code} · ${templateName}, ${parts.map(spanText).join(' · ')}`;

type CoverageListFilter = { ids: ReadonlySet<string>; text: string };

/** The people whom the selected lane, or else half hour, leaves in the list; `total` is the list's full length. */
export function coverageListFilter(
  coverage: Coverage | null,
  entries: readonly CoverageEntry[],
  lanes: readonly CoverageLane[],
  role: Role,
  selectedBin: number | null,
  selectedLane: string | null,
  total: number,
): CoverageListFilter | null {
  // A key that matches no lane gives undefined, and the selected half hour is used instead.
  const lane = selectedLane !== null && lanes.find(({ key }) => key === selectedLane);
  if (lane) {
    // A set, so somebody with two entries in the lane counts once.
    const ids = new Set(lane.entries.map(({ employeeId }) => employeeId));
    return { ids, text: `Ca ${lane.code}: ${ids.size} người` };
  }
  // No coverage or an index beyond the bins also ends in null, which means no filter.
  const bin = selectedBin === null ? undefined : coverage?.bins[selectedBin];
  if (!bin) return null;
  // One minute inside the half hour decides who is in the list, while the text names the whole
  // half hour.
  const ids = employeesAt(entries, bin.startMin + BIN_MIDDLE, role);
  const who = role ? ` · ${role}` : '';
  return { ids, text: `Đang làm lúc ${binText(bin)}${who}: ${ids.size}/${total} người` };
}
