/*
 * Lets a person pick the shift to correct from a bottom sheet. `HrmScreenState` gets the query
 * state and the texts for an error or an empty list; otherwise each shift is a row with its day,
 * name, state and recorded times. A tap goes through `choose` to `onSelect` with the whole shift,
 * not just its id.
 */
import { HrmPickerSkeleton, HrmScreenState, HrmSheet, HrmShiftPickerRow, useSheetChoice } from '@/components/hrm';
import type { joinQueries } from '@/services/query/joinQueries';
import { formatVnTime } from '@/utils/vietnamTime';
import { SHIFT_STATE_LABEL, SHIFT_STATE_TONE } from '../shiftLabels';
import type { Shift } from '../shiftsApi';
import { dayOfShift } from './ShiftField';

type Props = {
  shifts: readonly Shift[];
  state: ReturnType<typeof joinQueries>;
  errorText: string;
  emptyHint: string;
  selectedId?: string;
  onSelect: (shift: Shift) => void;
  onClose: () => void;
};

/**
 * Each part is left out if it has nothing to show. With a check-in at 13:54 and no check-out, the
 * second part is "Đã chấm: 13:54 → --"; with neither, the row shows the state alone.
 */
const stateAndTimes = ({ state, actualCheckIn, actualCheckOut }: Shift) =>
  [
    SHIFT_STATE_LABEL[state],
    (actualCheckIn || actualCheckOut) &&
      `Đã chấm: ${formatVnTime(actualCheckIn) || '--'} → ${formatVnTime(actualCheckOut) || '--'}`,
  ]
    .filter(Boolean)
    .join(' · ');

export function ShiftPickerSheet({ shifts, state, errorText, emptyHint, selectedId, onSelect, onClose }: Props) {
  const { sheet, choose, onClosed } = useSheetChoice(onClose);
  return (
    <HrmSheet ref={sheet} title="Chọn ca cần chỉnh" snapPoint={90} onClose={onClosed}>
      <HrmScreenState
        {...state}
        errorText={errorText}
        isEmpty={!shifts.length}
        emptyIcon="calendar-clear-outline"
        emptyTitle="Không có ca trong tháng"
        emptyHint={emptyHint}
        skeleton={<HrmPickerSkeleton rows={5} avatar={false} />}
      >
        {shifts.map((shift) => (
          <HrmShiftPickerRow
            key={shift.id}
            title={[dayOfShift(shift), shift.snapshot?.name].filter(Boolean).join(' · ')}
            subtitle={stateAndTimes(shift)}
            tone={SHIFT_STATE_TONE[shift.state]}
            selected={shift.id === selectedId}
            onSelect={() => choose(() => onSelect(shift))}
          />
        ))}
      </HrmScreenState>
    </HrmSheet>
  );
}
