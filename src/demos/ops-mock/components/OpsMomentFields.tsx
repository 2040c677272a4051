import { StyleSheet, View } from 'react-native';
import { HrmDateField, HrmTimeField } from '@/components/hrm';
import { combineDayTime } from '@/utils/calendarDays';

/** A day and a time, as two separate fields return them. */
export type OpsMoment = { day?: Date; time?: Date };

/** Undefined until both day and time are chosen. */
export const momentIso = ({ day, time }: OpsMoment): string | undefined =>
  day && time && combineDayTime(day, time).toISOString();

type Field = { label: string; testID: string };
type Props = {
  day: Field;
  time: Field;
  required?: boolean;
  value: OpsMoment;
  onChange: (value: OpsMoment) => void;
  /** The same padding at the sides as the rest of a card. */
  padded?: boolean;
};

export const OpsMomentFields = ({ day, time, required, value, onChange, padded = true }: Props) => (
  <View style={[styles.pair, padded && styles.padded]}>
    <HrmDateField
      {...day}
      required={required}
      value={value.day}
      onChange={(picked) => onChange({ ...value, day: picked })}
      style={styles.day}
    />
    <HrmTimeField
      {...time}
      required={required}
      value={value.time}
      onChange={(picked) => onChange({ ...value, time: picked })}
      style={styles.time}
    />
  </View>
);

const styles = StyleSheet.create({
  pair: { flexDirection: 'row', gap: 8, paddingVertical: 8 },
  padded: { paddingHorizontal: 16 },
  // The date is longer than the time, and on the narrowest phones both only just fit.
  day: { flex: 8 },
  time: { flex: 7 },
});
