/*
 * Draws the cards that make up the overtime detail view from a single request. OrderCard comes
 * with a hero whose colour and clock follow the request's state, and the other cards cover the
 * actual start, the estimated pay hours and a reminder. They fetch nothing and keep no state:
 * fields that may be absent are dropped, replaced by a dash or used to hide a whole card. The
 * ticking time is left to RunningClock, so these cards need not redraw each second.
 */
import { StyleSheet, View } from 'react-native';
import { HrmCallout, HrmGradientHero, HrmIcon, HrmInfoRow, HrmSectionCard, Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { HRM_GLASS } from '@/theme/hrmTones';
import { formatVnDate, formatVnDateTime, formatVnTime } from '@/utils/vietnamTime';
import { EmployeeStatusPill } from '../employees/EmployeeStatusPill';
import type { OtRequest } from './overtimeApi';
import { OT_DAY_KIND_LABEL, OT_STATE_LABEL, OT_SUBMITTER_ROLE_LABEL, OT_TYPE_LABEL } from './overtimeLabels';
import { RunningClock } from './RunningClock';
import { elapsedSecondsOf } from './runningOvertime';

type Props = { data: OtRequest };

/** Who works overtime, when and why. */
export function OrderCard({ data }: Props) {
  // plannedHours is tested by type and not by truth further down, so a planned 0 is still printed.
  const { state, type, plannedHours, reason, actualStart } = data;
  const isRunning = state === 'in_progress';
  // The elapsed time is asked for at time 0 only to learn whether the start can be read; the
  // number itself is discarded. With an absent or unreadable start the result is null, and the
  // pill with its dot is left out instead of standing empty.
  const hasClock = isRunning && elapsedSecondsOf(actualStart, 0) !== null;
  // The range is always shown and the hours are added when known, as in "17:30 — 19:30 (2h)".
  const times = `${formatVnTime(data.startTime)} — ${formatVnTime(data.endTime)}`;
  return (
    <>
      <HrmGradientHero
        gradient={isRunning || state === 'completed' ? 'success' : 'overtime'}
        title={OT_STATE_LABEL[state]}
        trailing={
          hasClock && (
            <View style={styles.clock}>
              <View style={styles.dot} />
              <RunningClock start={actualStart} unknown="" weight="bold" size={15} color={HRM_GLASS.textStrong} />
            </View>
          )
        }
        footer={<Requester data={data} />}
      />
      <HrmSectionCard>
        <HrmInfoRow label="Ngày" value={formatVnDate(data.date)} />
        <HrmInfoRow label="Loại" value={OT_TYPE_LABEL[type]} />
        <HrmInfoRow
          label="Giờ dự kiến"
          value={typeof plannedHours === 'number' ? `${times} (${plannedHours}h)` : times}
        />
        <HrmInfoRow last label="Lý do" value={reason} />
      </HrmSectionCard>
    </>
  );
}

/**
 * Serves as the footer of the hero, hence the light glass colours. The name and the work line
 * disappear when empty, while the line with the sending time stays.
 */
function Requester({ data }: Props) {
  const { employeeName, jobTitleName, employeeCode, employeeStatus, submittedAt, submittedByRole } = data;
  // Empty parts are removed before joining, so no separator is left hanging. A title and a code
  // give "title · code", a code alone gives just the code, and neither gives an empty string,
  // which hides the line.
  const work = [jobTitleName, employeeCode].filter(Boolean).join(' · ');
  // The && skips the label lookup when no role was sent, and the filter below then removes the
  // empty entry.
  const sent = [formatVnDateTime(submittedAt), submittedByRole && OT_SUBMITTER_ROLE_LABEL[submittedByRole]];
  return (
    <View style={styles.requester}>
      {!!employeeName && (
        <Text weight="semibold" size={15} narrowSize={14} color={HRM_GLASS.textStrong} numberOfLines={2}>
          {employeeName}
        </Text>
      )}
      {!!work && (
        <Text size={13} narrowSize={12} color={HRM_GLASS.textStrong}>
          {work}
        </Text>
      )}
      <Text size={12} color={HRM_GLASS.textStrong}>
        {`Gửi ${sent.filter(Boolean).join(' · ')}`}
      </Text>
      <EmployeeStatusPill status={employeeStatus} />
    </View>
  );
}

/**
 * Accepts an absent start, because a request can be in progress without one. The left side then
 * shows "—" and the clock shows "…", so the card keeps its shape.
 */
export const ActualTimeCard = ({ start }: { start: string | null | undefined }) => (
  <HrmSectionCard title="Thời gian thực tế" icon="time-outline">
    <View style={styles.actual}>
      <View>
        <Text size={12} color="on-surface-variant">
          Bắt đầu lúc
        </Text>
        <Text weight="bold" size={20} narrowSize={18}>
          {formatVnTime(start) || '—'}
        </Text>
      </View>
      <HrmIcon name="arrow-forward" size={18} />
      <View style={styles.right}>
        <Text size={12} color="on-surface-variant">
          Đang chạy
        </Text>
        <RunningClock start={start} unknown="…" weight="bold" size={20} narrowSize={18} color="success-strong" />
      </View>
    </View>
  </HrmSectionCard>
);

/** The estimated payable hours; hidden if the service sends none. */
export function EstimateCard({ data: { estimatedBreakdown: pay, estimatedPayableHours } }: Props) {
  // The request's own total wins and the one in the breakdown is the fallback. Since ?? skips only
  // null and undefined, a total of 0 is kept: 0 with a breakdown of 3 shows "0h", while no total
  // with a breakdown of 3 shows "3h".
  const total = estimatedPayableHours ?? pay?.payableHours;
  // Checked by type so that 0 still counts as a total. The breakdown and the total can each be
  // present alone, and the divider is drawn only between the two.
  const hasTotal = typeof total === 'number';
  // Either part is enough to keep the card. Only when both are absent is there nothing to
  // estimate, and the heading and footnote go too.
  if (!pay && !hasTotal) return null;
  return (
    <HrmSectionCard title="Ước tính giờ thanh toán" icon="calculator-outline">
      {pay && (
        <View style={[hrmLayout.spread, styles.line]}>
          <Text size={14} narrowSize={13} style={hrmLayout.shrink}>
            {`${OT_DAY_KIND_LABEL[pay.legalOvertimeType] ?? ''} · ${pay.hours ?? '—'}h × ${pay.factor ?? '—'}`}
          </Text>
          <Text weight="medium" size={14} narrowSize={13}>{`${pay.payableHours ?? '—'}h`}</Text>
        </View>
      )}
      {pay && hasTotal && <View style={[hrmLayout.divider, hrmLayout.inset]} />}
      {hasTotal && (
        <View style={[hrmLayout.spread, styles.line]}>
          <Text weight="medium" size={14} narrowSize={13} style={hrmLayout.shrink}>
            Giờ trả công (ước tính)
          </Text>
          <Text weight="bold" size={16} narrowSize={15}>{`${total}h`}</Text>
        </View>
      )}
      <Text size={12} color="on-surface-variant" style={styles.footnote}>
        Ước tính theo Chính sách OT đang áp dụng. Số chính thức chốt khi hoàn thành (snapshot).
      </Text>
    </HrmSectionCard>
  );
}

/**
 * The 12 hours are plain text here. Nothing in this component measures time or sends a reminder,
 * so a change to that rule must be made in the wording by hand.
 */
export const ReminderBanner = () => (
  <HrmCallout tone="warning" icon="time-outline">
    Nhớ bấm “Kết thúc” khi xong. Sau 12 giờ hệ thống sẽ gửi nhắc nhở và cảnh báo Quản lý.
  </HrmCallout>
);

const styles = StyleSheet.create({
  clock: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: 10,
    paddingVertical: 4,
    borderRadius: 999,
    backgroundColor: HRM_GLASS.fill,
  },
  dot: { width: 8, height: 8, borderRadius: 4, backgroundColor: HRM_GLASS.textStrong },
  requester: { gap: 4 },
  actual: { ...hrmLayout.spread, paddingHorizontal: 16, paddingTop: 8, paddingBottom: 14 },
  right: { alignItems: 'flex-end' },
  line: { paddingHorizontal: 16, paddingVertical: 10 },
  footnote: { paddingHorizontal: 16, paddingBottom: 12 },
});
