import { StyleSheet, View } from 'react-native';
import { HrmDateField, HrmTimeField } from '@/components/hrm';
import { combineDayTime } from '@/utils/calendarDays';

/** A day and a clock time, each as its field gives it. */
export type OpsMoment = { day?: Date; time?: Date };

/** Known only once both are chosen. */
export const momentIso = ({ day, time }: OpsMoment): string | undefined =>
  day && time && combineDayTime(day, time).toISOString();

type Field = { label: string; testID: string };
type Props = {
  day: Field;
  time: Field;
  required?: boolean;
  value: OpsMoment;
  onChange: (value: OpsMoment) => void;
  /** As far from the screen's sides as the cards' content. */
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
  // A date is longer than a time, and on the narrowest phones there is just room for both.
  day: { flex: 8 },
  time: { flex: 7 },
});
