/*
 * Shows one pay adjustment as a pressable line that opens a panel of details beneath it. The line
 * is drawn from the list item alone. Its open flag goes down to the panel, where it enables two
 * queries keyed by the item's id: one for the detail with its audit trail, one for the evidence
 * files. The panel therefore has the item's own fields at once, while history and evidence fill in
 * later. Service codes become labels and tones through lookup tables, and a code without a label
 * is shown as it came.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import {
  HrmAttachmentGallery,
  HrmIcon,
  HrmIconChip,
  HrmInfoRow,
  HrmStatusPill,
  HrmTimeline,
  type HrmTimelineStep,
  PressableView,
  Text,
} from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { hrmPalette } from '@/theme/hrmPalette';
import { formatVnDateTime } from '@/utils/vietnamTime';
import { EmployeeStatusPill } from '../employees/EmployeeStatusPill';
import type { AdjustmentAuditEntry, AdjustmentEntry } from './payApi';
import {
  ADJUSTMENT_AUDIT_ACTION,
  ADJUSTMENT_STATUS_LABEL,
  ADJUSTMENT_STATUS_TONE,
  ADJUSTMENT_TYPE_LABEL,
  ADJUSTMENT_TYPE_VISUAL,
  deltaColor,
  formatDelta,
  OTHER_ADJUSTMENT,
} from './payLabels';
import { useMyAdjustmentEvidenceQuery, useMyAdjustmentQuery } from './usePayQueries';

type Props = {
  item: AdjustmentEntry;
  /** No divider below it. */
  last?: boolean;
  /** For the payslip: shows the reason and the status without opening the row. */
  showInlineDetails?: boolean;
};

/**
 * A status missing from the label table is shown as its raw code, and its tone is then whatever
 * the tone table gives, possibly undefined. An absent status becomes '', which keeps the lookups
 * typed as string.
 */
const StatusPill = ({ status = '' }: { status?: string }) => (
  <HrmStatusPill label={ADJUSTMENT_STATUS_LABEL[status] ?? status} tone={ADJUSTMENT_STATUS_TONE[status]} />
);

/** One change of the pay. Its evidence and history are fetched when the row is opened. */
export function AdjustmentRow({ item, last = false, showInlineDetails = false }: Props) {
  // Held per row, so several rows can be open at the same time and opening one doesn't close
  // another.
  const [expanded, setExpanded] = useState(false);
  // The period line depends on which labels exist: source "T3" and target "T4" give "T3 → T4", no
  // source gives "Áp dụng: T4", and a missing target is drawn as a dash.
  const { id, type, reason, sourcePeriodLabel: source, targetPeriodLabel: target, status } = item;
  // The delta may be null or absent, and destructuring null would throw, hence the empty object.
  const { value, unit } = item.delta ?? {};
  // Used for sign and colour only. The raw value still goes to formatDelta, so a missing amount
  // reaches it as missing and not as 0.
  const change = value ?? 0;
  // A type the app doesn't know yet gets the fallback icon and tone, so the destructuring can't
  // fail on it.
  const { icon, tone } = ADJUSTMENT_TYPE_VISUAL[type] ?? OTHER_ADJUSTMENT;
  return (
    <View style={!last && hrmLayout.divided}>
      <PressableView
        testID={`AdjustmentRow#${id}`}
        aria-expanded={expanded}
        onPress={() => setExpanded(!expanded)}
        style={styles.line}
        pressedStyle={hrmLayout.pressedRow}
      >
        <HrmIconChip round icon={icon} tone={tone} size={38} />
        <View style={styles.texts}>
          <Text weight="medium" size={14} numberOfLines={2}>
            {ADJUSTMENT_TYPE_LABEL[type] ?? type}
          </Text>
          <Text size={12} color="on-surface-variant">
            {source ? `${source} → ${target || '—'}` : `Áp dụng: ${target || '—'}`}
          </Text>
          {showInlineDetails && change < 0 && (
            <Text size={12} color="error-strong">
              {`Khấu trừ vào lương kỳ ${target || 'hiện tại'}`}
            </Text>
          )}
          {showInlineDetails && !!reason && (
            <Text size={12} color="on-surface-variant" numberOfLines={2}>
              {reason}
            </Text>
          )}
        </View>
        <View style={styles.figure}>
          <Text weight="semibold" size={14} color={deltaColor(change)}>
            {formatDelta(value, unit)}
          </Text>
          {showInlineDetails && <StatusPill status={status} />}
        </View>
        <HrmIcon name={expanded ? 'chevron-up' : 'chevron-down'} size={16} />
      </PressableView>
      <Panel item={item} expanded={expanded} />
    </View>
  );
}

/** Stays mounted while the row is closed: stale data is refetched when a query gets enabled, not when it mounts. */
function Panel({ item, expanded }: { item: AdjustmentEntry; expanded: boolean }) {
  // Both queries wait for the first opening, so a long list doesn't send two requests per row. The
  // hooks must stay above the early return, because React needs the same hooks in the same order
  // on each render.
  const detail = useMyAdjustmentQuery(item.id, { enabled: expanded });
  const evidence = useMyAdjustmentEvidenceQuery(item.id, { enabled: expanded });
  if (!expanded) return null;

  // Worked out again from the item, as in the line above the panel. A change of 0 gets the default
  // tone, a positive one success and a negative one danger.
  const { value, unit } = item.delta ?? {};
  const change = value ?? 0;
  // The detail's value wins once it has loaded; until then, or when it is null or an empty string,
  // the list item's value stands in. The same holds for the status below.
  const employeeCode = detail.data?.employeeCode || item.employeeCode;
  const employeeStatus = detail.data?.employeeStatus || item.employeeStatus;
  // Formatted ahead of the markup because an empty result leaves the whole approval row out,
  // unlike the creation date, whose row is always drawn.
  const approvedAt = formatVnDateTime(item.approvedAt);
  return (
    <View style={styles.panel}>
      {!!item.employeeName && (
        <HrmInfoRow
          label="Nhân viên"
          value={
            <View style={styles.employee}>
              <Text weight="medium" size={14} style={styles.name}>
                {item.employeeName}
              </Text>
              <EmployeeStatusPill status={employeeStatus} />
            </View>
          }
        />
      )}
      {!!employeeCode && <HrmInfoRow label="Mã NV" value={employeeCode} />}
      <HrmInfoRow label="Kỳ nguồn" value={item.sourcePeriodLabel} />
      <HrmInfoRow label="Áp dụng vào" value={item.targetPeriodLabel} />
      <HrmInfoRow
        label="Giá trị"
        value={formatDelta(value, unit)}
        valueTone={change > 0 ? 'success' : change < 0 ? 'danger' : 'default'}
      />
      {!!item.reason && <HrmInfoRow layout="stacked" label="Lý do" value={item.reason} />}
      <HrmInfoRow label="Ngày tạo" value={formatVnDateTime(item.createdAt)} />
      <HrmInfoRow label="Trạng thái" value={item.status && <StatusPill status={item.status} />} />
      {!!approvedAt && <HrmInfoRow label="Ngày duyệt" value={approvedAt} />}
      <Block title="Bằng chứng">
        <HrmAttachmentGallery
          items={evidence.data}
          loading={evidence.isLoading}
          isError={evidence.isError && !evidence.data}
          onRetry={() => void evidence.refetch()}
        />
      </Block>
      <Block title="Lịch sử duyệt">
        {detail.data?.auditTrail?.length ? (
          <HrmTimeline steps={detail.data.auditTrail.map(stepOf)} />
        ) : (
          <Text size={13} color="on-surface-variant">
            {detail.isLoading
              ? 'Đang tải…'
              : detail.isError
                ? 'Không tải được lịch sử duyệt.'
                : 'Chưa có mốc duyệt nào.'}
          </Text>
        )}
      </Block>
    </View>
  );
}

/**
 * Turns an audit entry into a timeline step. A note takes the subtitle's place, and the actor's
 * name appears only when the note is empty or absent. An action missing from the table keeps its
 * raw code as title and has no tone or icon of its own.
 */
function stepOf({ action, note, actorName, timestamp }: AdjustmentAuditEntry): HrmTimelineStep {
  const known = ADJUSTMENT_AUDIT_ACTION[action];
  return {
    title: known?.label ?? action,
    subtitle: note || actorName,
    time: formatVnDateTime(timestamp),
    tone: known?.tone,
    icon: known?.icon,
  };
}

/**
 * A titled part of the panel, for content that doesn't fit a label and value row.
 */
const Block = ({ title, children }: { title: string; children: React.ReactNode }) => (
  <View style={styles.block}>
    <Text weight="semibold" size={12} color="on-surface-variant">
      {title}
    </Text>
    {children}
  </View>
);

/**
 * Shared layout is spread first, so the keys written after it win where both set the same one.
 */
const styles = StyleSheet.create({
  line: { ...hrmLayout.row, gap: 10, minHeight: 60, paddingHorizontal: 14, paddingVertical: 10 },
  texts: { ...hrmLayout.fill, gap: 2 },
  figure: { alignItems: 'flex-end', gap: 4 },
  employee: { alignItems: 'flex-end', gap: 4 },
  name: { textAlign: 'right' },
  panel: { backgroundColor: hrmPalette['surface-container-low'], paddingBottom: 8 },
  block: { gap: 8, paddingHorizontal: 16, paddingVertical: 10 },
});
