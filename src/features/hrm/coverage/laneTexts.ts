/*
 * Writes the texts of one lane of the coverage chart: a line for each person, a summary, a short
 * count for the bar and a full label. The tone that goes with a text tells how serious it is.
 * `isWorking` splits the lane's entries between `peopleTexts` and `leaveTexts`, so a scheduled
 * person appears in exactly one of the two.
 */
import { givenNameOf } from '../shifts/rosterCells';
import { isWorking, type CoverageEntry } from './coverageEntries';
import type { CoverageLane } from './coverageModel';
import { minToHm, type Phase } from './dayMinutes';

export type LaneTone = 'plain' | 'danger' | 'warning' | 'draft' | 'muted';
export type LaneText = { text: string; tone: LaneTone };

const withLabel = ({ employeeName, status: { label } }: CoverageEntry) =>
  `${givenNameOf(employeeName) ?? ''} · ${label?.toLowerCase()}`;

/**
 * Problems are named by their status label. Anybody else gets just the name, plus the check-in
 * time if they are in today: 482 adds "vào 08:02".
 */
function entryText(entry: CoverageEntry, phase: Phase): LaneText {
  const { employeeName, checkInMin, status } = entry;
  if (status.kind === 'missing' || status.kind === 'absent') return { text: withLabel(entry), tone: 'danger' };
  if (status.kind === 'late') return { text: withLabel(entry), tone: 'warning' };
  // The null test matters because a check-in at midnight is minute 0, which is a valid time.
  const came = status.kind === 'in' && phase === 'today' && checkInMin !== null;
  return { text: (givenNameOf(employeeName) ?? '') + (came ? ` · vào ${minToHm(checkInMin)}` : ''), tone: 'plain' };
}

/** The people who work in the lane, then those picked for it but not scheduled yet. */
export const peopleTexts = ({ entries, drafts }: CoverageLane, phase: Phase): LaneText[] => [
  ...entries.filter(isWorking).map((entry) => entryText(entry, phase)),
  ...drafts.map(({ employeeName }): LaneText => ({
    text: `${givenNameOf(employeeName) ?? ''} · đang chọn`,
    tone: 'draft',
  })),
];

export const leaveTexts = ({ entries }: CoverageLane): LaneText[] =>
  entries.filter((entry) => !isWorking(entry)).map((entry) => ({ text: withLabel(entry), tone: 'plain' }));

/** The most serious fact about a lane. */
export function laneSubText({ missing, absent, late, drafts, leave, working }: CoverageLane): LaneText {
  // The order is the ranking: one missing and two late people read only "1 chưa vào ca". Drafts
  // come before leave and the plain headcount.
  if (missing) return { text: `${missing} chưa vào ca`, tone: 'danger' };
  if (absent) return { text: `${absent} vắng`, tone: 'danger' };
  if (late) return { text: `${late} vào trễ`, tone: 'warning' };
  if (drafts.length) return { text: `+${drafts.length} đang chọn`, tone: 'draft' };
  return { text: leave ? `${leave} nghỉ phép` : `${working} người`, tone: 'muted' };
}

/** "draft": only people who are picked but not scheduled yet. "empty": all scheduled people are on leave. */
export function laneKind({ working, leave, drafts }: CoverageLane): 'draft' | 'empty' | 'working' {
  // One working person is enough for "working", whatever drafts there are. People on leave
  // together with drafts give "empty", not "draft".
  if (working) return 'working';
  return !leave && drafts.length ? 'draft' : 'empty';
}

/** The short text that fits into a bar on a phone. */
export function laneCount(lane: CoverageLane): string {
  // Three working and one draft read "3 +1"; nobody working, two on leave and one draft read "0 +1
  // (nghỉ)".
  const { working, leave, drafts } = lane;
  if (laneKind(lane) === 'draft') return `+${drafts.length}`;
  return `${working}${drafts.length ? ` +${drafts.length}` : ''}${!working && leave ? ' (nghỉ)' : ''}`;
}

/**
 * Joins times with words, as in "08:00 đến 12:00 và 17:00 đến 22:00", where `laneReadout` uses
 * dashes and dots.
 */
export const laneLabel = (lane: CoverageLane): string => {
  const parts = lane.parts.map(([from, to]) => `${minToHm(from)} đến ${minToHm(to)}`).join(' và ');
  return `${lane.code} ${lane.templateName}, ${parts}, ${laneSubText(lane).text}`;
};
