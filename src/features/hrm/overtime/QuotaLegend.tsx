import { StyleSheet, View } from 'react-native';
import { HRM_QUOTA_PENDING_COLOR, Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';

type BarTone = Record<'safe' | 'warning' | 'danger', string>;

/** What the colours of the quota bars mean. */
export const QuotaLegend = ({ barTone }: { barTone: BarTone }) => (
  <View style={[hrmLayout.inset, styles.legend]}>
    {[
      ['Còn nhiều', barTone.safe],
      ['Gần hạn mức', barTone.warning],
      ['Sắp/đã đầy', barTone.danger],
      ['Đang chờ duyệt', HRM_QUOTA_PENDING_COLOR],
    ].map(([label, backgroundColor]) => (
      <View key={label} style={styles.item}>
        <View style={[hrmLayout.dot, { backgroundColor }]} />
        <Text size={12} color="on-surface-variant">
          {label}
        </Text>
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  legend: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 14, rowGap: 4, marginBottom: 12 },
  item: { flexDirection: 'row', alignItems: 'center', gap: 6 },
});
