/*
 * Builds the two cards that describe a leave request: the request itself and the person who sent
 * it. Both read one leave object passed in by the caller and hold no state. The exception is the
 * evidence, which is fetched by leave id from inside the request card, so the rest of the card can
 * be read before the attachments arrive.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import {
  HrmAttachmentGallery,
  HrmAvatarInitials,
  HrmIcon,
  HrmIconChip,
  type HrmIconName,
  HrmSectionCard,
  Text,
} from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { formatVnDate, formatVnDateTime } from '@/utils/vietnamTime';
import { LEAVE_PORTION_LABEL } from './leaveLabels';
import { hasRefund, leaveDates } from './leaveRules';
import type { LeaveRequest } from './leavesApi';
import { LeaveStatusPill, UrgentPill } from './LeaveStatusPill';
import { useLeaveEvidenceQuery } from './useLeavesQueries';

/**
 * Placeholder for details that are absent. It is applied with a logical or, so an empty string is
 * replaced as well as null.
 */
const UNKNOWN = 'Đang cập nhật';

/**
 * The text may shrink, and so may the item around it, so a long name stays within the wrapping
 * line instead of pushing past the card.
 */
const MetaItem = ({ icon, text }: { icon: HrmIconName; text: string }) => (
  <View style={styles.metaItem}>
    <HrmIcon name={icon} size={13} />
    <Text size={12} color="on-surface-variant" style={hrmLayout.shrink}>
      {text}
    </Text>
  </View>
);

/**
 * The value can be plain text or a ready element. The color applies to text only, and last drops
 * the divider under the final row.
 */
type RowProps = { label: string; value?: ReactNode; color?: string; stacked?: boolean; last?: boolean };

/**
 * Text values get the row's own styling, while anything else is rendered as given; that is how the
 * attachment gallery fits into the same layout. Without stacked, label and value share a line with
 * the value aligned right; with it, the value goes below the label and can use the full width.
 */
const DetailRow = ({ label, value, color, stacked, last }: RowProps) => (
  <View style={[styles.row, !stacked && styles.inline, !last && hrmLayout.divided]}>
    <Text size={13} narrowSize={12} color="on-surface-variant">
      {label}
    </Text>
    {typeof value === 'string' ? (
      <Text weight="medium" size={14} narrowSize={13} color={color} style={!stacked && styles.value}>
        {value}
      </Text>
    ) : (
      value
    )}
  </View>
);

/**
 * The refund row appears only when hasRefund accepts the leave, so refundedDays is not printed for
 * other requests. The reason row closes the card and must keep the last flag, or a divider would
 * be drawn under it.
 */
export function RequestCard({ leave }: { leave: LeaveRequest }) {
  const { fromPortion, toPortion, days, employeeName } = leave;
  // A missing or unlabelled portion reads as a full day in the detail row. The subtitle is
  // stricter: it names a portion only when one is set, and otherwise prints just the number of
  // days.
  const first = LEAVE_PORTION_LABEL[fromPortion ?? ''] ?? 'Cả ngày';
  // A second portion row is useful only when the end differs from the start. With half_afternoon
  // to half_morning both rows appear; with half_morning on both ends, as the form stores a single
  // half day, one row is enough.
  const hasOtherEnd = !!toPortion && toPortion !== fromPortion;
  return (
    <HrmSectionCard>
      <View style={styles.head}>
        <HrmIconChip round icon="sunny-outline" tone="purple" size={44} />
        <View style={styles.title}>
          <Text weight="bold" size={16} narrowSize={15}>
            {leave.leaveTypeName || 'Nghỉ phép'}
          </Text>
          <Text size={13} color="on-surface-variant" numberOfLines={2}>
            {fromPortion ? `${first} · ${days ?? '—'} ngày` : `${days ?? '—'} ngày`}
          </Text>
          <View style={hrmLayout.wrap}>
            <LeaveStatusPill state={leave.state} />
            {leave.isUrgent && <UrgentPill />}
          </View>
        </View>
      </View>
      <View style={styles.meta}>
        <MetaItem icon="calendar-outline" text={leaveDates(leave)} />
        {!!employeeName && <MetaItem icon="person-outline" text={employeeName} />}
        <Text size={12} color="on-surface-variant">
          {`Gửi ${formatVnDate(leave.submittedAt) || '—'}`}
        </Text>
      </View>
      <DetailRow label="Buổi" value={first} />
      {hasOtherEnd && <DetailRow label="Buổi (đến)" value={LEAVE_PORTION_LABEL[toPortion]} />}
      {hasRefund(leave) && (
        <DetailRow label="Hoàn lại quỹ" value={`Hoàn lại ${leave.refundedDays} ngày`} color="success-strong" />
      )}
      <DetailRow stacked label="Chứng từ" value={<Evidence leaveId={leave.id} />} />
      <DetailRow stacked last label="Lý do" value={leave.reason || UNKNOWN} />
    </HrmSectionCard>
  );
}

/**
 * Lives in its own component so that its query result re-renders the gallery alone and not the
 * whole card.
 */
function Evidence({ leaveId }: { leaveId: string }) {
  // The always option asks for a new fetch on each mount, even when cached attachments still count
  // as fresh. A failed refetch is passed on as an error only when there is nothing to show, so
  // attachments already loaded stay visible.
  const { data, isLoading, isError, refetch } = useLeaveEvidenceQuery(leaveId, { refetchOnMount: 'always' });
  return (
    <HrmAttachmentGallery items={data} loading={isLoading} isError={isError && !data} onRetry={() => void refetch()} />
  );
}

/**
 * Missing details do not hide parts of this card; each gets a placeholder, so the layout stays the
 * same for every request. The avatar falls back to a generic word, since it derives its content
 * from a name.
 */
export function RequesterCard({ leave }: { leave: LeaveRequest }) {
  // Label and value pairs for the bottom line, with the label doubling as the React key, so labels
  // must stay unique. The seniority cell has a fixed null and therefore shows the placeholder.
  const cells = [
    ['Mã NV', leave.employeeCode],
    ['Thâm niên', null],
    ['Đã gửi', formatVnDateTime(leave.submittedAt)],
  ] as const;
  return (
    <HrmSectionCard title="Nhân viên gửi đơn" icon="person-outline">
      <View style={styles.head}>
        <HrmAvatarInitials name={leave.employeeName || 'Nhân viên'} size={48} />
        <View style={styles.title}>
          <Text weight="semibold" size={15} narrowSize={14} numberOfLines={2}>
            {leave.employeeName || UNKNOWN}
          </Text>
          <Text size={13} color="on-surface-variant">
            {leave.orgUnit?.name || UNKNOWN}
          </Text>
        </View>
      </View>
      <View style={styles.cells}>
        {cells.map(([label, value]) => (
          <View key={label} style={hrmLayout.fill}>
            <Text size={11} color="on-surface-variant">
              {label}
            </Text>
            <Text weight="medium" size={13} narrowSize={12}>
              {value || UNKNOWN}
            </Text>
          </View>
        ))}
      </View>
    </HrmSectionCard>
  );
}

/**
 * The title column takes the remaining width beside the icon or avatar. In inline rows the value
 * can shrink, so a long one wraps instead of squeezing out its label.
 */
const styles = StyleSheet.create({
  head: { flexDirection: 'row', gap: 12, paddingHorizontal: 16, paddingVertical: 12 },
  title: { flex: 1, gap: 4 },
  meta: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 14, rowGap: 6, paddingHorizontal: 16, paddingBottom: 12 },
  metaItem: { flexDirection: 'row', alignItems: 'center', gap: 5, flexShrink: 1 },
  row: { gap: 6, marginHorizontal: 16, paddingVertical: 11 },
  inline: { flexDirection: 'row', justifyContent: 'space-between', gap: 16 },
  value: { flexShrink: 1, textAlign: 'right' },
  cells: { flexDirection: 'row', gap: 8, paddingHorizontal: 16, paddingBottom: 14 },
});
