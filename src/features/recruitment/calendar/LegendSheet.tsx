/*
 * Shows a sheet that explains the calendar: a colour sample, label and meaning for each viewer
 * status, then the icons used on the session cards and the line for the current time. Statuses
 * come from the shared list and their colours from STATUS_VIS, while the icons are listed here by
 * hand.
 */
import { StyleSheet, View } from 'react-native';
import { HrmIcon, type HrmIconName, HrmSheet, Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { RC, SHEET_PAD, STATUS_VIS } from '../kit/recruitLook';
import { VIEWER_STATUS_LABEL, VIEWER_STATUS_MEANING, VIEWER_STATUSES, type ViewerStatus } from '../viewerStatuses';

/**
 * The icons repeat those that SessionBlock draws for places, moved times, recordings and closed
 * applications, so a change there has to be made here too. The labels serve as React keys and must
 * differ.
 */
const symbols: [HrmIconName, string][] = [
  ['storefront-outline', 'Tại cửa hàng'],
  ['business-outline', 'Tại văn phòng'],
  ['videocam-outline', 'Trực tuyến'],
  ['flash-outline', 'Gặp không hẹn trước'],
  ['refresh', 'Đã đổi giờ'],
  ['mic-outline', 'Có bản ghi âm'],
  ['lock-closed-outline', 'Lần ứng tuyển đã đóng'],
];

/** What colours and signs of the calendar mean. Mounted only while it is open. */
export const LegendSheet = ({ onClose }: { onClose: () => void }) => (
  <HrmSheet snapPoint="85%" onClose={onClose}>
    <View style={[SHEET_PAD, hrmLayout.stack]}>
      <Text accessibilityRole="header" weight="bold" size={18} narrowSize={17} color={RC.text.primary}>
        Màu và ký hiệu
      </Text>
      <Plain>
        Màu là trạng thái buổi với riêng bạn: tính từ giờ gặp và phần bạn đã ghi, không tính phần của người phỏng vấn
        khác.
      </Plain>
      {VIEWER_STATUSES.map((status) => (
        <View key={status} style={styles.status}>
          <Sample status={status} />
          <View style={hrmLayout.fill}>
            <Text weight="bold" size={14} narrowSize={13} color={RC.text.primary}>
              {VIEWER_STATUS_LABEL[status]}
            </Text>
            <Plain>{VIEWER_STATUS_MEANING[status]}</Plain>
          </View>
        </View>
      ))}
      <View style={styles.divider} />
      <View style={styles.symbols}>
        {symbols.map(([icon, label]) => (
          <View key={label} style={styles.symbol}>
            <HrmIcon name={icon} size={16} color={RC.grey.g700} />
            <Plain>{label}</Plain>
          </View>
        ))}
        <View style={styles.symbol}>
          <View style={styles.now} />
          <Plain>Giờ hiện tại</Plain>
        </View>
      </View>
      <Plain>
        Chọn chip trạng thái dưới lịch để chỉ xem các buổi ấy. Buổi đã huỷ mặc định hiện kèm khi xem Tất cả; tắt ở nút
        Lọc.
      </Plain>
    </View>
  </HrmSheet>
);

const Plain = ({ children }: { children: string }) => (
  <Text size={13} narrowSize={12} color={RC.grey.g600} style={hrmLayout.shrink}>
    {children}
  </Text>
);

/**
 * A small copy of how a session card looks in this status: a coloured left edge, or a dashed
 * outline while a result is awaited.
 */
function Sample({ status }: { status: ViewerStatus }) {
  const { bg, bar } = STATUS_VIS[status];
  const waits = status === 'can-ghi';
  // The waiting style comes after the sample style so that its left border of 1.5 replaces the 4.
  // Android draws dashes only when all four sides are equal.
  return (
    <View
      style={[
        styles.sample,
        waits ? [styles.waiting, { borderColor: bar }] : { borderLeftColor: bar, backgroundColor: bg },
      ]}
    />
  );
}

/**
 * Two symbols of 50% fill a row, so the seven icons and the time line take four rows. A column gap
 * would push the second one onto the next row; the padding on the right separates them instead.
 */
const styles = StyleSheet.create({
  status: { flexDirection: 'row', gap: 10 },
  sample: { width: 30, height: 20, marginTop: 1, borderLeftWidth: 4, borderRadius: 4 },
  waiting: { borderWidth: 1.5, borderLeftWidth: 1.5, borderStyle: 'dashed' },
  divider: { height: 1, backgroundColor: RC.divider },
  symbols: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 10 },
  symbol: { width: '50%', flexDirection: 'row', alignItems: 'center', gap: 8, paddingRight: 8 },
  now: { width: 16, height: 2, backgroundColor: RC.error.main },
});
