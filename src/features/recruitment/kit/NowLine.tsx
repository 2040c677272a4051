/*
 * Draws the time, a dot and a thin rule in one row. It has no clock of its own: `time` is finished
 * text, and the line is only as current as the parent's last render.
 */
import { StyleSheet, View } from 'react-native';
import { Text } from '@/components/hrm';
import { RC, TIME_COLUMN } from './recruitLook';

/** The line for the current time among a day's interviews. */
export const NowLine = ({ time }: { time: string }) => (
  <View style={styles.row}>
    <Text weight="bold" size={12} color={RC.error.main} style={styles.time}>
      {time}
    </Text>
    <View style={styles.dot} />
    <View style={styles.rule} />
  </View>
);

/**
 * `TIME_COLUMN` is the shared width of the time column. The negative margin takes 3 from the space
 * on either side.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', marginVertical: -3 },
  time: { width: TIME_COLUMN, marginRight: 6, textAlign: 'right' },
  dot: { width: 7, height: 7, borderRadius: 4, backgroundColor: RC.error.main },
  rule: { flex: 1, height: 1.5, backgroundColor: RC.error.main },
});
