/*
 * Draws one row of a label and its value, with a divider below unless it is the `last` of its
 * group.
 */
import { StyleSheet, View } from 'react-native';
import { Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { OC, OPS_TEXT } from './opsLooks';

/**
 * A `value` that is missing, empty or only spaces becomes a dash. Trimming is just for that check:
 * other text is shown with its spaces.
 */
type Props = { label: string; value?: string; last?: boolean };

export const OpsInfoLine = ({ label, value, last = false }: Props) => (
  <View style={[styles.line, !last && styles.divided]}>
    <Text {...OPS_TEXT.small} color={OC.grey.g700} style={styles.label}>
      {label}
    </Text>
    <Text weight="semibold" {...OPS_TEXT.small} color={OC.text.primary} style={[hrmLayout.fill, styles.value]}>
      {value?.trim() ? value : '—'}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  line: { flexDirection: 'row', gap: 12, paddingHorizontal: 16, paddingVertical: 10 },
  divided: { borderBottomWidth: 1, borderBottomColor: OC.divider },
  label: { width: 112 },
  value: { textAlign: 'right' },
});
