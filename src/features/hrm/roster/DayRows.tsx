import { memo } from 'react';
import { goHrm } from '@/components/layout/navigation';
import type { IsMisplacedTap } from '@/components/steadyTaps';
import { useRosterDayStore, type RosterDraft } from '@/stores/useRosterDayStore';
import type { rosterAssignPath } from '@/utils/routePaths';
import { useIsSelected, type Selection } from '@/hooks/useSelection';
import type { RosterRow, ShiftTemplate } from '../shifts/rostersApi';
import type { EmployeeLinesProps } from './EmployeeLines';
import { openRosterShift } from './openRosterShift';
import { toDraft } from './rosterDayRules';
import { sameProps } from './sameProps';
import { ScheduledRow } from './ScheduledRow';
import { UnscheduledRow } from './UnscheduledRow';

const { setDrafts, removeDraft } = useRosterDayStore.getState();

type Person = Pick<EmployeeLinesProps, 'row' | 'locationName' | 'secondary'> & { isMisplacedTap: IsMisplacedTap };

type PlannedRowProps = Person & {
  /** The key of the day's drafts in `useRosterDayStore`. */
  dayKey: string;
  /** Where the person works. If that is unknown, the row's only button opens the assignment screen. */
  locationId: string | undefined;
  assignPath: ReturnType<typeof rosterAssignPath>;
  quickTemplates?: readonly ShiftTemplate[];
  draft: RosterDraft | null;
  pendingLabel: string | null;
  canSchedule: boolean;
  isResolving: boolean;
  multiSelect: boolean;
  selection: Selection<true>;
  onOpenPicker: (row: RosterRow) => void;
};

/** A person without a shift. Memoised, so that picking a template rerenders only this row. */
export const PlannedRow = memo(function PlannedRow({
  isMisplacedTap,
  dayKey,
  locationId,
  assignPath,
  selection,
  onOpenPicker,
  ...shown
}: PlannedRowProps) {
  const { row, pendingLabel, canSchedule } = shown;
  const { employeeId } = row;
  const checked = useIsSelected(selection, employeeId);
  const steady =
    (act: () => void) =>
    (event: Parameters<IsMisplacedTap>[1]): void => {
      if (!isMisplacedTap(employeeId, event)) act();
    };
  return (
    <UnscheduledRow
      {...shown}
      checked={checked}
      onPickQuick={(template, event) =>
        steady(() => locationId && setDrafts(dayKey, [toDraft(row, template, locationId)]))(event)
      }
      onOpenPicker={steady(() => onOpenPicker(row))}
      onClearDraft={steady(() => removeDraft(dayKey, employeeId))}
      onToggleCheck={canSchedule && !pendingLabel ? steady(() => selection.toggle(employeeId, true)) : undefined}
      onAssign={locationId ? undefined : steady(() => goHrm(assignPath))}
    />
  );
}, sameProps);

type WorkingRowProps = Person &
  Pick<Parameters<typeof ScheduledRow>[0], 'shift' | 'justAssigned' | 'pendingChangeLabel' | 'statusPill'> & {
    /** The label of a location that another manager is responsible for; undefined for this manager's own. */
    foreignPlace: string | undefined;
  };

/** A person with one of their shifts of the day. */
export const WorkingRow = memo(function WorkingRow({ isMisplacedTap, foreignPlace, ...shown }: WorkingRowProps) {
  const { id } = shown.shift;
  return (
    <ScheduledRow
      {...shown}
      foreignLocation={!!foreignPlace}
      onPress={(event) => {
        if (!isMisplacedTap(id, event)) openRosterShift(id, foreignPlace);
      }}
    />
  );
}, sameProps);
