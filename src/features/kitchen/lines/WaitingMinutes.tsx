/*
 * Shows a line's waiting time in minutes, white on red once it is late. The hook does the
 * counting, and its timer rerenders the box.
 */
import { StyleSheet, View } from 'react-native';
import { CText } from '@/components/CText';
import { R } from '@/theme/R';
import { LATE_FROM, useWaitingMinutes } from './useWaitingMinutes';

const { colors } = R;

/** For how long the line has been waiting, on red from ten minutes on. */
export function WaitingMinutes({ since }: { since?: string | null }) {
  const minutes = useWaitingMinutes(since);
  // The limit itself counts as late: 9 stays plain, 10 is red. Without `since` the hook gives 0.
  const isLate = minutes >= LATE_FROM;
  return (
    <View style={[styles.box, isLate && styles.late]}>
      <CText type="bold" size={24} color={isLate ? colors.white() : colors.slate700} numberOfLines={1}>
        {minutes}
        {"'"}
      </CText>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { minWidth: 54, height: 40, alignItems: 'center', justifyContent: 'center', paddingHorizontal: 4 },
  late: { borderRadius: 8, backgroundColor: colors.red },
});
