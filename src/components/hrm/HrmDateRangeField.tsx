/*
 * Lets the user pick the first and last day of a range through two triggers that share one dialog.
 * `picking` says which end the dialog is for. A tap sets it, and the confirmed day is merged into
 * the range and handed to `onChange`; the parent owns the range and passes it back as `from` and
 * `to`.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { type DateRange, formatDay, isOnOrBefore, withStart } from '@/utils/calendarDays';
import { FieldFrame, type FieldFrameProps } from './FieldFrame';
import { HrmDateTimePickerSheet } from './HrmDateTimePickerSheet';
import { HrmSelectorTrigger } from './HrmSelectorTrigger';
import { Text } from './Text';
import { useNarrowForDates } from './useNarrow';

type Props = Pick<FieldFrameProps, 'label' | 'error' | 'required' | 'style'> &
  DateRange & {
    onChange: (range: DateRange) => void;
    minimumDate?: Date;
    maximumDate?: Date;
    /** The length of a complete range, such as "3 ngày". */
    durationLabel?: (from: Date, to: Date) => string;
    testID?: string;
  };

const ENDS = [
  { end: 'from', label: 'Từ ngày' },
  { end: 'to', label: 'Đến ngày' },
] as const;

export function HrmDateRangeField({
  label,
  from,
  to,
  onChange,
  minimumDate,
  maximumDate,
  durationLabel,
  testID,
  ...frame
}: Props) {
  // `null` means the dialog is closed. The sheet calls `onClose` before `onConfirm`, but
  // `onConfirm` still sees the end that was tapped, because it holds the `picking` of its own
  // render.
  const [picking, setPicking] = useState<keyof DateRange | null>(null);
  const narrow = useNarrowForDates();
  const range = { from, to };
  // The last day can't be picked before the first. With `from` on 10 March and `minimumDate` on 1
  // March, the dialog for `to` starts at the 10th and the one for `from` at the 1st. If that end
  // has no day yet, this is also the day on which the dialog opens.
  const earliest = (picking === 'to' && from) || minimumDate;
  // Stays falsy while an end is missing, the ends are in the wrong order or no `durationLabel` is
  // given, and the line below the dates is then left out.
  const duration = from && to && isOnOrBefore(from, to) && durationLabel?.(from, to);
  return (
    <FieldFrame {...frame} label={label || undefined}>
      <View style={styles.pair}>
        {ENDS.map(({ end, label: endLabel }) => (
          <HrmSelectorTrigger
            key={end}
            testID={testID && `${testID}-${end}`}
            style={styles.half}
            label={endLabel}
            value={range[end] && formatDay(range[end])}
            placeholder="Chọn ngày"
            leadingIcon="calendar-outline"
            compact={narrow}
            onPress={() => setPicking(end)}
          />
        ))}
      </View>
      {!!duration && (
        <Text weight="medium" size={12} color="on-surface-variant" style={styles.duration}>
          {duration}
        </Text>
      )}
      <HrmDateTimePickerSheet
        visible={picking !== null}
        mode="date"
        value={(picking && range[picking]) ?? earliest ?? new Date()}
        minimumDate={earliest}
        maximumDate={maximumDate}
        onConfirm={(picked) => onChange(picking === 'to' ? { from, to: picked } : withStart(range, picked))}
        onClose={() => setPicking(null)}
      />
    </FieldFrame>
  );
}

const styles = StyleSheet.create({
  pair: { flexDirection: 'row', gap: 12, flexWrap: 'wrap' },
  // On the smallest phones, each date needs a line of its own.
  half: { flex: 1, minWidth: 140 },
  duration: { marginTop: 6 },
});
