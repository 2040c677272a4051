import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { HrmDateField, HrmTimeField } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';

type Field = Omit<ComponentProps<typeof HrmDateField>, 'style' | 'required'>;
type Props = { day: Field; time: Field; required?: boolean };

/** A date field and a time field, side by side. */
export const DayAndTime = ({ day, time, required }: Props) => (
  <View style={hrmLayout.fieldPair}>
    <HrmDateField {...day} required={required} style={styles.day} />
    <HrmTimeField {...time} required={required} style={styles.time} />
  </View>
);

// On the narrowest phones, a card has just enough room for a date and a time.
const styles = StyleSheet.create({ day: { flex: 5 }, time: { flex: 4 } });
