/*
 * Draws a dot, a label and a number for either the punctual or the late arrivals.
 */
import { StyleSheet, View } from 'react-native';
import { CText } from '@/components/CText';
import { TONE_TEXT } from '@/theme/hrmTones';

/** One count of today's attendance. */
export function CheckedInItem({ isOnTime, numb }: { isOnTime: boolean; numb: number }) {
  // One colour serves both the dot and the number. The label beside them says the same in words,
  // so the meaning doesn't hang on colour.
  const color = TONE_TEXT[isOnTime ? 'success' : 'danger'];
  return (
    <View style={styles.row}>
      <View style={[styles.dot, { backgroundColor: color }]} />
      <CText size="tiny">{isOnTime ? 'Đúng giờ' : 'Vào trễ'}</CText>
      <CText size="xx-large" color={color}>
        {numb}
      </CText>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  dot: { width: 8, height: 8, borderRadius: 4 },
});
