import { compareVi } from '@/utils/text';
import { isWorking, ofRole, type CoverageDraftEntry, type CoverageEntry, type Role } from './coverageEntries';
import { covers, type Phase, type Span } from './dayMinutes';

export const COVERAGE_BIN_MIN = 30;
/** A half hour is judged at its middle. */
export const BIN_MIDDLE = COVERAGE_BIN_MIN / 2;

export type CoverageBin = {
  index: number;
  startMin: number;
  /** Past half hours count who was present or missing, all others the plan. */
  past: boolean;
  present: number;
  missing: number;
  planned: number;
  draft: number;
  /** Without the drafts. */
  scheduled: number;
};

export const headcountOf = ({ scheduled, draft }: CoverageBin): number => scheduled + draft;

export type Coverage = {
  /** Whole hours. */
  startMin: number;
  endMin: number;
  bins: CoverageBin[];
  /** The most people that a half hour has, drafts included; at least 1. */
  maxValue: number;
};

const CUT_OFF = { past: Infinity, future: -Infinity };

/** Null if nobody works that day, drafts included. Filtering by a role doesn't change the hours shown. */
export function buildCoverage(
  entries: readonly CoverageEntry[],
  drafts: readonly CoverageDraftEntry[],
  phase: Phase,
  nowMin: number,
  role?: Role,
): Coverage | null {
  const working = entries.filter(isWorking);
  const parts = [...working, ...drafts].flatMap((each) => each.parts);
  if (!parts.length) return null;
  const startMin = Math.floor(Math.min(...parts.map(([from]) => from)) / 60) * 60;
  const endMin = Math.ceil(Math.max(...parts.map(([, to]) => to)) / 60) * 60;
  const cutOff = phase === 'today' ? nowMin : CUT_OFF[phase];

  const bins = Array.from({ length: (endMin - startMin) / COVERAGE_BIN_MIN }, (_, index): CoverageBin => {
    const start = startMin + index * COVERAGE_BIN_MIN;
    const past = start + BIN_MIDDLE < cutOff;
    return { index, startMin: start, past, present: 0, missing: 0, planned: 0, draft: 0, scheduled: 0 };
  });
  /** The half hours whose middle lies within the parts. */
  const binsOf = (each: { parts: readonly Span[] }) =>
    bins.filter(({ startMin: start }) => covers(each.parts, start + BIN_MIDDLE));

  for (const entry of ofRole(working, role))
    for (const bin of binsOf(entry)) {
      bin.scheduled++;
      if (bin.past && covers(entry.presence, bin.startMin + BIN_MIDDLE)) bin.present++;
      else if (bin.past && entry.status.kind !== 'plan') bin.missing++;
      else bin.planned++;
    }
  for (const draft of ofRole(drafts, role)) for (const bin of binsOf(draft)) if (!bin.past) bin.draft++;

  return { startMin, endMin, bins, maxValue: Math.max(1, ...bins.map(({ scheduled, draft }) => scheduled + draft)) };
}

/** The ids of the employees scheduled at a minute of the day. */
export const employeesAt = (entries: readonly CoverageEntry[], minute: number, role?: Role): Set<string> =>
  new Set(
    ofRole(entries, role)
      .filter((entry) => isWorking(entry) && covers(entry.parts, minute))
      .map(({ employeeId }) => employeeId),
  );

/** The people of one shift template with the same times. */
export type CoverageLane = {
  key: string;
  code: string;
  templateName: string;
  parts: readonly Span[];
  /** Including people on leave. */
  entries: CoverageEntry[];
  drafts: CoverageDraftEntry[];
  working: number;
  leave: number;
  missing: number;
  absent: number;
  late: number;
};

export function coverageLanes(
  entries: readonly CoverageEntry[],
  drafts: readonly CoverageDraftEntry[],
  role?: Role,
): CoverageLane[] {
  const lanes = new Map<string, CoverageLane>();
  const laneOf = ({ templateId, code, templateName, parts }: CoverageDraftEntry) => {
    const key = `${templateId ?? ''}|${parts.map((part) => part.join('-')).join(',')}`;
    const counts = { working: 0, leave: 0, missing: 0, absent: 0, late: 0 };
    const lane = lanes.get(key) ?? { key, code, templateName, parts, entries: [], drafts: [], ...counts };
    lanes.set(key, lane);
    return lane;
  };
  for (const entry of ofRole(entries, role)) {
    const lane = laneOf(entry);
    const { kind } = entry.status;
    lane.entries.push(entry);
    lane[kind === 'leave' ? 'leave' : 'working']++;
    if (kind === 'missing' || kind === 'absent' || kind === 'late') lane[kind]++;
  }
  for (const draft of ofRole(drafts, role)) laneOf(draft).drafts.push(draft);
  return [...lanes.values()].sort(
    (one, other) => one.parts[0]![0] - other.parts[0]![0] || compareVi(one.code, other.code),
  );
}
