import { useState } from 'react';
import type { RosterDraft } from '@/stores/useRosterDayStore';
import type { ScheduledEntry } from '../shifts/rosterCells';
import {
  coverageDraftsOf,
  coverageEntries,
  roleChips,
  statusPillOf,
  type CoverageEntry,
  type StatusPill,
  type TemplatesFor,
} from './coverageEntries';
import { buildCoverage, coverageLanes } from './coverageModel';
import { coverageListFilter } from './coverageTexts';
import { mayRun, runningPhaseOf } from './dayMinutes';
import { useCoverageSelection } from './useCoverageSelection';
import { useNowMs } from './useNowMs';

type Params = {
  scheduled: readonly ScheduledEntry[];
  drafts: readonly RosterDraft[];
  dateIso: string;
  todayIso: string;
  templatesFor: TemplatesFor;
  /** A change clears the selected half hour and lane. */
  resetKey: unknown;
};

/** The status pill of each employee. With two shifts, that of the later one. */
function pillsOf(entries: readonly CoverageEntry[]): ReadonlyMap<string, StatusPill> {
  const pills = new Map<string, StatusPill>();
  for (const { employeeId, status } of entries) {
    const pill = statusPillOf(status);
    if (pill) pills.set(employeeId, pill);
  }
  return pills;
}

/** The state of the coverage card of a roster day, and the list filter that follows from its selection. */
export function useRosterCoverage({ scheduled, drafts, dateIso, todayIso, templatesFor, resetKey }: Params) {
  const now = useNowMs(mayRun(scheduled, dateIso, todayIso));
  const { phase, nowMin } = runningPhaseOf(scheduled, dateIso, todayIso, now);
  const entries = coverageEntries(scheduled, dateIso, phase, nowMin);
  const coverageDrafts = coverageDraftsOf(drafts, templatesFor);

  const [chosenRole, setChosenRole] = useState<string | null>(null);
  const [lanesOpen, setLanesOpen] = useState(false);
  const selection = useCoverageSelection(resetKey);
  const { selectedBin, selectedLane, clearSelection } = selection;

  // If nobody has the chosen role on this day, show everybody, but keep the choice for other days.
  const role = roleChips(entries).some((chip) => chip.role === chosenRole) ? chosenRole : null;
  const coverage = buildCoverage(entries, coverageDrafts, phase, nowMin, role);
  const lanes = coverageLanes(entries, coverageDrafts, role);
  const total = scheduled.length;
  const listFilter = coverageListFilter(coverage, entries, lanes, role, selectedBin, selectedLane, total);
  const pills = pillsOf(entries);

  return {
    ...selection,
    entries,
    coverageDrafts,
    phase,
    nowMin,
    role,
    setRole: (chosen: string | null) => {
      setChosenRole(chosen);
      clearSelection();
    },
    lanesOpen,
    toggleLanes: () => setLanesOpen((isOpen) => !isOpen),
    listFilter,
    pillOf: (employeeId: string) => pills.get(employeeId) ?? null,
  };
}
