/*
 * Holds which of a roster day's three sheets is open and builds the props for each; a sheet that
 * isn't open comes out falsy. Both pickers turn a chosen template into drafts stored under the
 * day's key. The review takes a copy of those drafts, and its result flows back through
 * `handleSubmitted`, which removes the drafts that are done.
 */
import { useState } from 'react';
import { showToast } from '@/platform/toast';
import { useRosterDayStore, type RosterDraft } from '@/stores/useRosterDayStore';
import { formatVnDate, vnWeekday } from '@/utils/vietnamTime';
import { countShiftsByTemplate } from '../shifts/rosterCells';
import type { RosterRow, ShiftTemplate } from '../shifts/rostersApi';
import { draftHeadcountText, withDraftCounts } from './quickTemplates';
import { dayLabel, toDraft } from './rosterDayRules';
import type { DayDrafts, PlannedDay } from './useDayDrafts';
import type { ReviewSubmitted } from './useDayReview';
import type { RosterScope } from './useRosterScope';
import type { TickedPeople } from './useTickedPeople';

/**
 * Read once outside the hook, so using these actions doesn't subscribe the screen to the store.
 */
const { setDrafts, clearDrafts, markJustAssigned } = useRosterDayStore.getState();

const join = (...texts: (string | null | undefined)[]) => texts.filter(Boolean).join(' · ');

/**
 * In a unit's roster an unknown location gives undefined, which `join` then leaves out of the
 * context line.
 */
const placeName = ({ locationNames, mode, named }: RosterScope, locationId: string | undefined) =>
  locationNames.get(locationId ?? '') ?? (mode === 'location' ? named.locationName : undefined);

/** What both template pickers have in common. */
const pickerOf = ({ templates, drafts }: DayDrafts, locationId: string, jobTitle: string | null | undefined) => ({
  templates: templates.templatesFor(locationId),
  loading: templates.templatesLoading,
  error: templates.templatesError,
  onRetry: templates.refetchTemplates,
  preferredJobTitles: jobTitle ? [{ name: jobTitle }] : [],
  headcount: withDraftCounts(templates.dayCountsFor(locationId), drafts, locationId),
  headcountLabel: draftHeadcountText,
});

/** A roster day's sheets: a template picker for one person, one for all ticked people, the review of the drafts. */
export function usePlanningSheets({ scope, day, roster }: PlannedDay, planned: DayDrafts, ticked: TickedPeople) {
  const { dayKey, drafts, stored, templates } = planned;
  const [pickerRow, setPickerRow] = useState<RosterRow | null>(null);
  const [isBulkPicking, setIsBulkPicking] = useState(false);
  // A snapshot taken when the review opens. Clearing drafts in the store while it is open doesn't
  // change the list it was given.
  const [reviewed, setReviewed] = useState<readonly RosterDraft[] | null>(null);

  const pickerPlace = pickerRow && templates.locationOf(pickerRow);
  const picker = pickerRow &&
    pickerPlace && {
      ...pickerOf(planned, pickerPlace, pickerRow.position),
      title: `Chọn ca cho ${pickerRow.employeeName}`,
      context: join(dayLabel(day), placeName(scope, pickerPlace)),
      selectedId: stored?.[pickerRow.employeeId]?.template.id,
      onSelect: (template: ShiftTemplate) => setDrafts(dayKey, [toDraft(pickerRow, template, pickerPlace)]),
      onClose: () => setPickerRow(null),
    };

  const { gate, rows } = ticked;
  const bulkPicker = isBulkPicking &&
    gate.enabled && {
      ...pickerOf(planned, gate.locationId, gate.jobTitleName),
      onlyPreferred: true,
      title: `Gán cùng ca cho ${rows.length} người`,
      context: join(dayLabel(day), placeName(scope, gate.locationId), `chức danh ${gate.jobTitleName}`),
      onSelect: (template: ShiftTemplate) => {
        // Everyone ticked gets the gate's one location, whereas the single picker asks
        // `locationOf` for the person's own.
        const picked = rows.map((row) => toDraft(row, template, gate.locationId));
        setDrafts(dayKey, picked);
        ticked.exit();
      },
      onClose: () => setIsBulkPicking(false),
    };

  const handleSubmitted = ({ created, pending, mismatch, message }: ReviewSubmitted) => {
    // Only created shifts are marked. People whose request is pending lose their draft below but
    // get no mark.
    markJustAssigned(day, created);
    // This can run several times for one review. If A is created, B is pending and C fails, the
    // drafts of A and B go, while C's stays and the review remains open.
    if (mismatch) {
      const done = [...created, ...pending].map(({ employeeId }) => employeeId);
      return clearDrafts(dayKey, done);
    }
    clearDrafts(dayKey);
    setReviewed(null);
    showToast({ type: 'success', icon: 'success', message });
  };
  const places = new Set(reviewed?.map(({ locationId }) => locationId));
  // Drafts at one location give that location; drafts at two give undefined, so `where` falls back
  // to the scope's name and the headcounts aren't narrowed to one place.
  const onlyPlace = places.size === 1 ? [...places][0] : undefined;
  const where = placeName(scope, onlyPlace) ?? (scope.mode === 'orgUnit' ? scope.label : undefined);
  const review = reviewed && {
    date: day,
    scope: scope.params,
    contextLine: join(`${vnWeekday(day)}, ${formatVnDate(day)}`, where),
    drafts: reviewed,
    beforeCounts: countShiftsByTemplate(roster, day, onlyPlace),
    onSubmitted: handleSubmitted,
    onClose: () => setReviewed(null),
  };

  return {
    picker,
    bulkPicker,
    review,
    openPicker: setPickerRow,
    openBulkPicker: () => setIsBulkPicking(true),
    openReview: () => setReviewed(drafts),
  };
}

export type PlanningSheets = ReturnType<typeof usePlanningSheets>;
