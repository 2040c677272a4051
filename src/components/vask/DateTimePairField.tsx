import { useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { HrmDateField, HrmTimeField } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { withPickedDay, withPickedTime } from '@/utils/calendarDays';
import { vaskParseMs } from '@/utils/vask/vaskTime';

type Props = {
  dayLabel: string;
  timeLabel: string;
  /** An ISO time, shown in the phone's time zone. */
  value?: string | null;
  onChange: (at: string) => void;
  error?: string;
  required?: boolean;
  /** Replaces the usual padding of a form field. */
  style?: StyleProp<ViewStyle>;
  /** The two fields add "-day" and "-time" to it. */
  testID?: string;
};

/** A day and a time that make one moment together. */
export function DateTimePairField({
  dayLabel,
  timeLabel,
  value,
  onChange,
  error,
  required,
  style = styles.inset,
  testID,
}: Props) {
  const [firstShown] = useState(() => new Date());
  const time = vaskParseMs(value);
  const picked = time === undefined ? null : new Date(time);
  return (
    <View style={[styles.pair, style]}>
      <HrmDateField
        label={dayLabel}
        required={required}
        error={error}
        value={picked}
        minimumDate={firstShown}
        onChange={(day) => onChange(withPickedDay(value, day))}
        style={styles.day}
        testID={testID && `${testID}-day`}
      />
      <HrmTimeField
        label={timeLabel}
        required={required}
        value={picked}
        onChange={(clock) => onChange(withPickedTime(value, clock))}
        style={styles.time}
        testID={testID && `${testID}-time`}
      />
    </View>
  );
}

const { paddingHorizontal, paddingVertical } = hrmLayout.fieldPair;
const styles = StyleSheet.create({
  pair: { flexDirection: 'row', gap: 12 },
  inset: { paddingHorizontal, paddingVertical },
  // The date gets more width: on the narrowest phones, the two just fit.
  day: { flex: 8 },
  time: { flex: 7 },
});
