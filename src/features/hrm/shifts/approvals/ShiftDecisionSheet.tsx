/*
 * Shows one shift request in a sheet, with buttons to approve or reject it. From top to bottom it
 * tells who sent it and by when it must be decided, what it asks for and, for a bypass request,
 * the evidence: position, scanned code, photos and failed checks. All this comes with the item
 * except the photos, which are fetched by shift ID once the evidence card needs them. The sheet
 * decides nothing itself but reports the taps to its owner.
 */
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { CButton } from '@/components/CButton';
import {
  HrmAvatarInitials,
  HrmCallout,
  HrmIcon,
  HrmIconChip,
  HrmSectionCard,
  HrmSelfieSlot,
  HrmSheet,
  HrmStatusPill,
  Text,
} from '@/components/hrm';
import { joinQueries } from '@/services/query/joinQueries';
import { hrmLayout } from '@/theme/hrmLayout';
import { TONE_ICON_COLOR, TONE_TEXT } from '@/theme/hrmTones';
import { timeAgo } from '@/utils/relativeTime';
import { relativeDeadline } from '@/utils/vietnamTime';
import { useShiftSelfieQuery } from '../../reports/useReportsQueries';
import { formatBypassContext } from '../formatBypassContext';
import {
  BYPASS_FAILURE_REASON_LABEL,
  BYPASS_LAYER_LABEL,
  SHIFT_APPROVAL_TYPE_LABEL,
  SHIFT_APPROVAL_VISUAL,
} from '../shiftLabels';
import type { ShiftApprovalItem } from '../shiftRequestsApi';

/**
 * Neither button closes the sheet. The owner removes it when it sees fit: the inbox does so after
 * an approval was sent, or while its dialog asks for the reason of a rejection.
 */
type Props = {
  item: ShiftApprovalItem;
  submitting: boolean;
  onApprove: () => void;
  onReject: () => void;
  onClose: () => void;
};

/** One request with all that the manager should see before deciding. */
export function ShiftDecisionSheet({ item, submitting, onApprove, onReject, onClose }: Props) {
  const isBypass = item.type === 'bypass';
  // On a low screen the sheet is higher: the request must be visible before the manager decides.
  const isLow = useWindowDimensions().height < 640;
  // A bypass request gets 80 at any window height, to make room for the evidence. For the other
  // types the height counts: a window 600 high gives 70, one 800 high gives 52.
  return (
    <HrmSheet
      title="Chi tiết đơn ca"
      snapPoint={isBypass ? 80 : isLow ? 70 : 52}
      busy={submitting}
      onClose={onClose}
      footer={
        <View style={styles.buttons}>
          <CButton flex={1} title="Từ chối" variant="outline" disabled={submitting} onPress={onReject} />
          <CButton testID="ShiftDecision#approve" flex={2} title="Duyệt" loading={submitting} onPress={onApprove} />
        </View>
      }
    >
      <View style={styles.content}>
        <Head item={item} />
        <RequestCard item={item} />
        {isBypass && <EvidenceCard item={item} />}
        {item.complianceWarning && (
          <HrmCallout tone="warning" title="Cảnh báo tuân thủ">
            Đơn này có cảnh báo tuân thủ nên không nằm trong duyệt hàng loạt — cân nhắc kỹ trước khi duyệt.
          </HrmCallout>
        )}
      </View>
    </HrmSheet>
  );
}

type ItemProps = Pick<Props, 'item'>;

function Head({ item: { employeeName, submittedAt, expiresAt } }: ItemProps) {
  // Both texts depend on the clock: compute them at every render.
  'use no memo';
  // An empty label leaves out the pill altogether; overdue only chooses between the danger and the
  // warning tone.
  const { label, overdue } = relativeDeadline(expiresAt);
  return (
    <View style={[hrmLayout.row, styles.head]}>
      <HrmAvatarInitials name={employeeName} size={44} />
      <View style={hrmLayout.fill}>
        <Text weight="semibold" size={16} narrowSize={15} numberOfLines={2}>
          {employeeName || 'Nhân viên'}
        </Text>
        {!!submittedAt && (
          <Text size={12} color="on-surface-variant">
            {`Gửi ${timeAgo({ dateTime: submittedAt })}`}
          </Text>
        )}
      </View>
      {!!label && <HrmStatusPill icon="time-outline" tone={overdue ? 'danger' : 'warning'} label={label} />}
    </View>
  );
}

function RequestCard({ item }: ItemProps) {
  // A type without an entry borrows the look of a correction. Without this fallback, taking icon
  // and tone from undefined would throw and the sheet couldn't be drawn.
  const { icon, tone } = SHIFT_APPROVAL_VISUAL[item.type] ?? SHIFT_APPROVAL_VISUAL.correction;
  // The empty string for other types makes the context line below disappear, as does a bypass
  // request whose context comes out empty.
  const context = item.type === 'bypass' ? formatBypassContext(item) : '';
  return (
    <View style={[hrmLayout.card, styles.card]}>
      <View style={hrmLayout.row}>
        <HrmIconChip icon={icon} tone={tone} />
        <Text weight="semibold" size={15} color={TONE_TEXT[tone]} style={hrmLayout.fill}>
          {SHIFT_APPROVAL_TYPE_LABEL[item.type]}
        </Text>
      </View>
      <View style={hrmLayout.divider} />
      <Text size={12} color="on-surface-variant">
        Nội dung đơn
      </Text>
      <Text size={14}>{item.summary}</Text>
      {!!context && (
        <Text size={13} color="on-surface-variant">
          {context}
        </Text>
      )}
    </View>
  );
}

/**
 * Turns the position into one line of text. Latitude 10.5, longitude 106.7 and accuracy 12.4 give
 * '10.50000, 106.70000 (±12m)'; without an accuracy the bracket is left out.
 */
function positionText({ gps }: ShiftApprovalItem): string {
  const { lat, lng, accuracy } = gps ?? {};
  // Tests the type rather than the truth of the values, because 0 is a valid coordinate. If either
  // one is missing, the other is of no use and isn't shown.
  if (typeof lat !== 'number' || typeof lng !== 'number') return 'Không có vị trí';
  const position = `${lat.toFixed(5)}, ${lng.toFixed(5)}`;
  return typeof accuracy === 'number' ? `${position} (±${Math.round(accuracy)}m)` : position;
}

function EvidenceCard({ item }: ItemProps) {
  // The evidence key only tells whether there is a photo to ask for; the pictures themselves are
  // found by the shift ID. A failure with a reason shows that reason's label, or the raw reason if
  // it has none, and a failure without a reason is worded as a missing layer.
  const { qrCode, evidenceS3Key, failureReasons } = item;
  return (
    <HrmSectionCard title="Bằng chứng đính kèm" icon="attach">
      <View style={styles.evidence}>
        <View style={hrmLayout.row}>
          <HrmIcon name="location-outline" size={16} />
          <Text size={13} style={hrmLayout.shrink}>
            {positionText(item)}
          </Text>
        </View>
        {!!qrCode && (
          <View style={hrmLayout.row}>
            <HrmIcon name="qr-code-outline" size={16} />
            <Text size={13} style={hrmLayout.shrink}>
              {'Mã tại chỗ đã quét: '}
              <Text weight="bold">{qrCode}</Text>
            </Text>
          </View>
        )}
        {evidenceS3Key ? (
          <Selfies shiftId={item.shiftId} />
        ) : (
          <View style={hrmLayout.row}>
            <HrmIcon name="camera-outline" size={16} />
            <Text size={13}>Không có ảnh</Text>
          </View>
        )}
        {failureReasons?.map(({ layer, reason }, index) => (
          <View key={index} style={hrmLayout.row}>
            <HrmIcon name="warning-outline" size={16} color={TONE_ICON_COLOR.warning} />
            <Text size={13} style={hrmLayout.shrink}>
              <Text weight="bold">{BYPASS_LAYER_LABEL[layer] ?? 'Lớp không rõ'}</Text>
              {reason ? ` — ${BYPASS_FAILURE_REASON_LABEL[reason] ?? reason}` : ' thiếu'}
            </Text>
          </View>
        ))}
      </View>
    </HrmSectionCard>
  );
}

/**
 * Loads the check-in and check-out photos of a shift with a single query, so both slots share one
 * loading and error state, and a retry from either one asks for both again.
 */
function Selfies({ shiftId }: { shiftId?: string | null }) {
  // The ID may be missing, yet the hook is called all the same, since hooks can't depend on a
  // condition.
  const selfies = useShiftSelfieQuery(shiftId);
  const { isLoading, isError, onRetry } = joinQueries(selfies);
  // Without a shift ID there is nothing to load, so neither an error nor a finished load is passed
  // on to the slots.
  const photo = { loading: isLoading, isError: isError && !!shiftId, onRetry, loaded: !!shiftId };
  return (
    <View style={styles.slots}>
      <HrmSelfieSlot {...photo} label="Ảnh vào ca" uri={selfies.data?.checkInImageUrl} />
      <HrmSelfieSlot {...photo} label="Ảnh ra ca" uri={selfies.data?.checkOutImageUrl} />
    </View>
  );
}

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', gap: 12 },
  content: { paddingTop: 12 },
  head: { marginHorizontal: 16, marginBottom: 12, gap: 12 },
  card: { gap: 8 },
  evidence: { gap: 10, padding: 16, paddingTop: 8 },
  slots: { flexDirection: 'row', gap: 12 },
});
