import { useState } from 'react';
import { showToast } from '@/platform/toast';
import { rosterDayKey, useRosterDayStore } from '@/stores/useRosterDayStore';
import { formatVnDate, vnWeekday } from '@/utils/vietnamTime';
import { useSelected, useSelection } from '@/utils/useSelection';
import { countShiftsByTemplate, givenNameOf, type splitRosterDay } from '../shifts/rosterCells';
import type { Roster, RosterRow, ShiftTemplate } from '../shifts/rostersApi';
import { useSchedulableEmployeesQuery } from '../shifts/useRostersQueries';
import { bulkAssignGate } from './bulkAssignGate';
import { draftHeadcountText, withDraftCounts } from './quickTemplates';
import { dayLabel, effectiveDrafts, pendingCreations, toDraft } from './rosterDayRules';
import type { ReviewSubmitted } from './useDayReview';
import { useRosterDayTemplates } from './useRosterDayTemplates';
import type { RosterScope } from './useRosterScope';

type Params = {
  scope: RosterScope;
  day: string;
  /** The day is shown, not the week. */
  enabled: boolean;
  /** Of that day; nothing while it loads. */
  roster: Roster | null | undefined;
  unscheduled: ReturnType<typeof splitRosterDay>['unscheduled'];
};

/** Shifts are picked for a day's people, and sent together: who may be planned, the picks, and the sheets for them. */
export function useDayPlanning({ scope, day, enabled, roster, unscheduled }: Params) {
  const dayKey = rosterDayKey(scope.key, day);
  const schedulableQuery = useSchedulableEmployeesQuery(
    { ...scope.params, date: day },
    { enabled, keepData: false, refetchOnMount: 'always' },
  );
  const people = schedulableQuery.data;
  const schedulable = people ? new Set(people.map(({ id }) => id)) : null;
  const pending = pendingCreations(unscheduled, day);
  const templates = useRosterDayTemplates({
    enabled,
    scope: scope.id ? scope.params : null,
    date: day,
    dayRoster: roster,
    unscheduled,
    fixedLocationId: scope.mode === 'location' ? scope.locationId : undefined,
    locationByEmployee: new Map((people ?? []).flatMap(({ id, locationId }) => (locationId ? [[id, locationId]] : []))),
  });

  const stored = useRosterDayStore((state) => state.drafts[dayKey]);
  const drafts = effectiveDrafts(stored, unscheduled, pending, schedulable);
  const { setDrafts, clearDrafts, markJustAssigned } = useRosterDayStore.getState();

  // Ticks

  const canSchedule = ({ employeeId }: RosterRow) => !!schedulable?.has(employeeId);
  const hasSeveral = unscheduled.filter(canSchedule).length > 1;
  const [wantsMulti, setWantsMulti] = useState(false);
  // Where there aren't two people to tick, its button is gone: the other controls must not stay hidden.
  const isMulti = wantsMulti && hasSeveral;
  const selection = useSelection<true>();
  const ticked = useSelected(selection);
  const tickedRows = unscheduled.filter(
    (row) => ticked.has(row.employeeId) && !pending.has(row.employeeId) && canSchedule(row),
  );
  const gate = bulkAssignGate(
    tickedRows.map((row) => {
      const locationId = templates.locationOf(row);
      const locationName = scope.locationNames.get(locationId ?? '');
      return { employeeName: row.employeeName, jobTitleName: row.position, locationId, locationName };
    }),
  );
  const exitMulti = () => {
    setWantsMulti(false);
    selection.clear();
  };

  // Sheets

  const [pickerRow, setPickerRow] = useState<RosterRow | null>(null);
  const [isBulkPicking, setIsBulkPicking] = useState(false);
  const [reviewed, setReviewed] = useState<typeof drafts | null>(null);

  const placeName = (locationId: string | undefined) =>
    scope.locationNames.get(locationId ?? '') ?? (scope.mode === 'location' ? scope.named.locationName : undefined);
  const pickerOf = (locationId: string, jobTitle: string | null | undefined) => ({
    templates: templates.templatesFor(locationId),
    loading: templates.templatesLoading,
    error: templates.templatesError,
    onRetry: templates.refetchTemplates,
    preferredJobTitles: jobTitle ? [{ name: jobTitle }] : [],
    headcount: withDraftCounts(templates.dayCountsFor(locationId), drafts, locationId),
    headcountLabel: draftHeadcountText,
  });
  const join = (...texts: (string | null | undefined)[]) => texts.filter(Boolean).join(' · ');

  const pickerPlace = pickerRow && templates.locationOf(pickerRow);
  const picker = pickerRow &&
    pickerPlace && {
      ...pickerOf(pickerPlace, pickerRow.position),
      title: `Chọn ca cho ${pickerRow.employeeName}`,
      context: join(dayLabel(day), placeName(pickerPlace)),
      selectedId: stored?.[pickerRow.employeeId]?.template.id,
      onSelect: (template: ShiftTemplate) => setDrafts(dayKey, [toDraft(pickerRow, template, pickerPlace)]),
      onClose: () => setPickerRow(null),
    };
  const bulkPicker = isBulkPicking &&
    gate.enabled && {
      ...pickerOf(gate.locationId, gate.jobTitleName),
      onlyPreferred: true,
      title: `Gán cùng ca cho ${tickedRows.length} người`,
      context: join(dayLabel(day), placeName(gate.locationId), `chức danh ${gate.jobTitleName}`),
      onSelect: (template: ShiftTemplate) => {
        setDrafts(
          dayKey,
          tickedRows.map((row) => toDraft(row, template, gate.locationId)),
        );
        exitMulti();
      },
      onClose: () => setIsBulkPicking(false),
    };

  const handleSubmitted = ({ created, pending: waiting, mismatch, message }: ReviewSubmitted) => {
    markJustAssigned(day, created);
    if (mismatch)
      return clearDrafts(
        dayKey,
        [...created, ...waiting].map(({ employeeId }) => employeeId),
      );
    clearDrafts(dayKey);
    setReviewed(null);
    showToast({ type: 'success', icon: 'success', message });
  };
  const places = new Set(reviewed?.map(({ locationId }) => locationId));
  const reviewPlace = places.size === 1 ? [...places][0] : undefined;
  const review = reviewed && {
    date: day,
    scope: scope.params,
    contextLine: join(
      `${vnWeekday(day)}, ${formatVnDate(day)}`,
      placeName(reviewPlace) ?? (scope.mode === 'orgUnit' ? scope.label : undefined),
    ),
    drafts: reviewed,
    beforeCounts: countShiftsByTemplate(roster, day, reviewPlace),
    onSubmitted: handleSubmitted,
    onClose: () => setReviewed(null),
  };

  return {
    dayKey,
    schedulableQuery,
    pending,
    canSchedule,
    templates,
    drafts,
    stored,
    isMulti,
    selection,
    tickedCount: ticked.size,
    lockReason: gate.reason,
    /** Of the list of people without a shift. */
    multiAction: hasSeveral
      ? { label: isMulti ? 'Xong' : 'Chọn nhiều', onPress: isMulti ? exitMulti : () => setWantsMulti(true) }
      : undefined,
    exitMulti,
    openPicker: setPickerRow,
    openBulkPicker: () => setIsBulkPicking(true),
    openReview: () => setReviewed(drafts),
    names: drafts.map(({ employeeName }) => givenNameOf(employeeName) ?? employeeName).join(', '),
    dropDrafts: () => clearDrafts(dayKey),
    picker,
    bulkPicker,
    review,
  };
}

export type DayPlanning = ReturnType<typeof useDayPlanning>;
