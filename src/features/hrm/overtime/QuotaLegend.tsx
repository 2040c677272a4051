/*
 * Renders the legend of the quota bars, taking the three fill-level colours from the caller and
 * the pending colour from the shared components.
 */
import { StyleSheet } from 'react-native';
import { ColorLegend, HRM_QUOTA_PENDING_COLOR } from '@/components/hrm';

/**
 * All three levels are required, so no label can lack its colour.
 */
type BarTone = Record<'safe' | 'warning' | 'danger', string>;

/** What the colours of the quota bars mean. */
export const QuotaLegend = ({ barTone }: { barTone: BarTone }) => (
  <ColorLegend
    dots
    items={[
      { label: 'Còn nhiều', color: barTone.safe },
      { label: 'Gần hạn mức', color: barTone.warning },
      { label: 'Sắp/đã đầy', color: barTone.danger },
      { label: 'Đang chờ duyệt', color: HRM_QUOTA_PENDING_COLOR },
    ]}
    style={styles.legend}
  />
);

const styles = StyleSheet.create({ legend: { columnGap: 14, marginHorizontal: 16, marginBottom: 12 } });
