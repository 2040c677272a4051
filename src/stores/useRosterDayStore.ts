import { create } from 'zustand';
import { goneWithPerson, goneWithSession } from './sessionData';

/** A draft of the roster screen. The store itself uses only its `employeeId`. */
export type RosterDraft = {
  employeeId: string;
  employeeName: string;
  jobTitleName: string | null;
  locationId: string;
  template: { id: string; code: string; name: string; timeLabel: string };
};

type ByDay<Value> = Readonly<Record<string, Readonly<Record<string, Value>>>>;

type RosterDayState = {
  /** Shift choices not sent yet, by day key and employee. */
  drafts: ByDay<RosterDraft>;
  /** Codes of the shifts just assigned, by day key and employee. */
  justAssigned: ByDay<string>;
  setDrafts: (dayKey: string, drafts: readonly RosterDraft[]) => void;
  removeDraft: (dayKey: string, employeeId: string) => void;
  /** Deletes all drafts of the day, or only those for some employees. */
  clearDrafts: (dayKey: string, employeeIds?: readonly string[]) => void;
  markJustAssigned: (dayKey: string, marks: readonly { employeeId: string; code: string }[]) => void;
  reset: () => void;
};

export const rosterDayKey = (scope: string, day: string) => `${scope}|${day}`;

/** Removes entries of a day, and the day itself when none is left. */
function without<Value>(days: ByDay<Value>, dayKey: string, isGone: (employeeId: string) => boolean): ByDay<Value> {
  const { [dayKey]: day = {}, ...others } = days;
  const left = Object.entries(day).filter(([employeeId]) => !isGone(employeeId));
  return left.length ? { ...others, [dayKey]: Object.fromEntries(left) } : others;
}

const withEntries = <Value>(days: ByDay<Value>, dayKey: string, entries: (readonly [string, Value])[]) => ({
  ...days,
  [dayKey]: { ...days[dayKey], ...Object.fromEntries(entries) },
});

export const useRosterDayStore = create<RosterDayState>()((set) => ({
  drafts: {},
  justAssigned: {},
  setDrafts: (dayKey, drafts) =>
    set((state) => ({
      drafts: withEntries(
        state.drafts,
        dayKey,
        drafts.map((draft) => [draft.employeeId, draft]),
      ),
    })),
  removeDraft: (dayKey, employeeId) =>
    set((state) => ({ drafts: without(state.drafts, dayKey, (id) => id === employeeId) })),
  clearDrafts: (dayKey, employeeIds) =>
    set((state) => ({ drafts: without(state.drafts, dayKey, (id) => employeeIds?.includes(id) ?? true) })),
  markJustAssigned: (dayKey, marks) =>
    set((state) => ({
      justAssigned: withEntries(
        state.justAssigned,
        dayKey,
        marks.map(({ employeeId, code }) => [employeeId, code]),
      ),
    })),
  reset: () => set({ drafts: {}, justAssigned: {} }),
}));

const { reset } = useRosterDayStore.getState();
goneWithSession(reset);
// Also when somebody else signs in: however the last session ended, they must not find these drafts ready to send.
goneWithPerson(reset);
