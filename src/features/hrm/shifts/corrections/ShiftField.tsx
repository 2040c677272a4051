/*
 * Shows the shift that a request is about as a card that can be tapped. With a shift, the card
 * gives its day, name, planned window, state and recorded times; without one, it shows `title` and
 * `hint`. A `fixedNote` locks the card: the press handler goes, the arrow becomes a lock, and the
 * note appears below.
 */
import { StyleSheet, View } from 'react-native';
import { HrmIcon, HrmIconChip, HrmStatusPill, PressableView, Text, TitleAndNote } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { formatShiftSnapshotWindow, formatVnDate, formatVnTime, vnWeekday } from '@/utils/vietnamTime';
import { SHIFT_STATE_LABEL, SHIFT_STATE_TONE } from '../shiftLabels';
import type { Shift } from '../shiftsApi';

type Props = {
  /**
   * Undefined until one is chosen; the state and the recorded times are then left out.
   */
  shift: Shift | undefined;
  /** Shown with `hint` while no shift is chosen. */
  title: string;
  hint: string;
  /** Why the shift can't be changed; left out if it can. */
  fixedNote?: string;
  /**
   * Not called while `fixedNote` has text. An empty note counts as none, so the card stays
   * tappable.
   */
  onPress: () => void;
};

/**
 * The date may carry a time, so the first ten characters are cut out for formatting:
 * "2025-03-10T00:00:00Z" becomes "2025-03-10". The weekday is worked out from the full value.
 */
export const dayOfShift = ({ date }: Pick<Shift, 'date'>) => `${vnWeekday(date)}, ${formatVnDate(date.slice(0, 10))}`;

/** The shift of a request with its recorded times; a tap lets the person choose another. */
export function ShiftField({ shift, title, hint, fixedNote, onPress }: Props) {
  return (
    <PressableView
      testID="CorrectionForm#shift"
      onPress={fixedNote ? undefined : onPress}
      style={[hrmLayout.card, styles.card]}
      pressedStyle={hrmLayout.pressedRow}
    >
      <View style={hrmLayout.row}>
        <HrmIconChip icon="calendar-outline" tone="brand" size={40} />
        <TitleAndNote
          note={
            shift ? [shift.snapshot?.name, formatShiftSnapshotWindow(shift.snapshot)].filter(Boolean).join(' · ') : hint
          }
        >
          {shift ? dayOfShift(shift) : title}
        </TitleAndNote>
        <HrmIcon name={fixedNote ? 'lock-closed' : 'chevron-forward'} size={16} />
      </View>
      {shift && (
        <>
          <HrmStatusPill label={SHIFT_STATE_LABEL[shift.state] ?? ''} tone={SHIFT_STATE_TONE[shift.state]} />
          <View style={styles.times}>
            <RecordedTime label="Giờ vào gốc" time={formatVnTime(shift.actualCheckIn)} />
            <RecordedTime label="Giờ ra gốc" time={formatVnTime(shift.actualCheckOut)} />
          </View>
        </>
      )}
      {!!fixedNote && (
        <Text size={12} color="on-surface-variant">
          {fixedNote}
        </Text>
      )}
    </PressableView>
  );
}

/**
 * An empty `time` means that nothing was recorded and is shown as a dash, so both columns stay in
 * place.
 */
const RecordedTime = ({ label, time }: { label: string; time: string }) => (
  <View style={hrmLayout.fill}>
    <Text size={12} color="on-surface-variant">
      {label}
    </Text>
    <Text weight="semibold" size={15} narrowSize={14}>
      {time || '—'}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  card: { gap: 8 },
  times: { flexDirection: 'row', gap: 12 },
});
