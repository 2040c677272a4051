import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { CButton } from '@/components/CButton';
import { Text } from '@/components/hrm';
import { goHrm } from '@/components/layout/navigation';
import { hrmPalette } from '@/theme/hrmPalette';
import { R } from '@/theme/R';
import { PATH } from '@/utils/routePaths';
import type { Checkin } from './useCheckin';
import type { CheckinShifts } from './useCheckinShifts';

export const openCorrection = () => goHrm(PATH.HRM.CORRECTION_CREATE);

/** Shown until the shifts are fetched; offers a retry if that has failed. */
export const ShiftsNotice = ({
  shifts: { hasFailed, fetchShifts },
  color,
}: {
  shifts: CheckinShifts;
  color: string;
}) => (
  <View style={styles.waiting}>
    {!hasFailed && <ActivityIndicator color={R.colors.primary} />}
    <Text weight="medium" size={15} narrowSize={14} color={color} style={styles.centered}>
      {hasFailed ? 'Không tải được ca làm việc của bạn. Kiểm tra mạng rồi thử lại.' : 'Đang tải ca làm việc của bạn…'}
    </Text>
    {hasFailed && (
      <CButton testID="CheckinScreen#btnRetry" title="Thử lại" onPress={() => void fetchShifts().catch(() => {})} />
    )}
  </View>
);

type NoticeProps = {
  /** Left out where the screen already shows it. */
  title?: string;
};

/** The time to check in is over: offers a bypass or a correction request. */
export const ExpiredShiftNotice = ({ title, checkin }: NoticeProps & { checkin: Checkin }) => (
  <View style={styles.notice}>
    {!!title && <NoticeTitle title={title} />}
    <Text size={13} color="on-surface-variant">
      Ngoài khung thì QR không còn hợp lệ. Chọn một cách ghi nhận:
    </Text>
    <CButton
      fullWidth
      title="Chấm công ngoại lệ"
      loading={checkin.state.waitsFor === 'bypass'}
      onPress={checkin.startBypass}
    />
    <CButton fullWidth variant="outline" title="Gửi đơn chỉnh công" onPress={openCorrection} />
  </View>
);

/** The check-out was forgotten, too long ago to do it on the phone: offers a correction request. */
export const StaleShiftNotice = ({ title }: NoticeProps) => (
  <View style={styles.notice}>
    {!!title && <NoticeTitle title={title} />}
    <Text size={13} color="on-surface-variant">
      Ca của ngày trước không còn chấm ra được trên máy — gửi đơn chỉnh công để bổ sung giờ ra.
    </Text>
    <CButton fullWidth title="Gửi đơn chỉnh công" onPress={openCorrection} />
  </View>
);

const NoticeTitle = ({ title }: { title: string }) => (
  <Text weight="semibold" size={14}>
    {title}
  </Text>
);

const styles = StyleSheet.create({
  waiting: { alignItems: 'center', gap: 10, padding: 12 },
  centered: { textAlign: 'center' },
  notice: { gap: 10, padding: 14, borderRadius: 12, backgroundColor: hrmPalette['surface-container-lowest'] },
});
