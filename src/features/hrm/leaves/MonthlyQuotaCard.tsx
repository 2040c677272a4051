/*
 * Shows how many days of a monthly leave type are left, either as a compact row for a list or as a
 * full card with a progress bar. Every figure comes from the one `quota` passed in, and a missing
 * one is shown as a placeholder rather than as zero. Pressing the card opens the type's calendar,
 * unless the caller supplies its own handler.
 */
import { StyleSheet, View } from 'react-native';
import { HrmIcon, HrmIconChip, HrmProgressBar, PressableView, Text, TitleAndNote } from '@/components/hrm';
import { goHrm } from '@/components/layout/navigation';
import { hrmLayout } from '@/theme/hrmLayout';
import { monthlyLeavePath } from '@/utils/routePaths';
import type { MonthlyLeaveQuota } from './leavesApi';
import { fmtDays, monthLabel, quotaRemaining } from './monthlyQuotaRules';

/**
 * Shared by the card's default press and by the type picker, which calls it only after its sheet
 * has closed.
 */
export const openMonthlyLeave = (leaveTypeCode: string) => goHrm(monthlyLeavePath(leaveTypeCode));

type Props = {
  quota: MonthlyLeaveQuota;
  /** One line of a list. */
  compact?: boolean;
  /**
   * Replaces the default navigation. The type picker uses it to record the choice and close its
   * sheet before the calendar opens.
   */
  onOpen?: () => void;
};

/** What is left of a type's days this month; the whole card opens its calendar. */
export function MonthlyQuotaCard({ quota, compact = false, onOpen }: Props) {
  const { leaveTypeCode, leaveTypeName, effectiveDays } = quota;
  const name = leaveTypeName || 'Nghỉ phép';
  const month = monthLabel(quota.month);
  // Null means the month has no usable quota, which is different from 0 days left: null gives the
  // "no quota" subtitle and hides the progress bar, while 0 still shows both figures and bar.
  const remaining = quotaRemaining(quota);
  // Checked apart from `remaining`, and by type rather than truth, so a quota of 0 days prints as
  // a number.
  const effective = typeof effectiveDays === 'number' ? fmtDays(effectiveDays) : '--';
  // The missing quota is tested first because `fmtDays(remaining)` needs a number. After that the
  // compact row tells what is left, while the full card, which shows that figure in large type,
  // tells the monthly limit.
  const subtitle =
    remaining === null
      ? 'Chưa có hạn mức tháng'
      : compact
        ? `Tháng ${month} còn ${fmtDays(remaining)}/${effective} ngày · chọn ngày trên lịch`
        : `Hạn mức ${effective} ngày/tháng · không cộng dồn`;
  // The `!` on the day figures in the progress bar relies on `quotaRemaining` returning null
  // whenever one of them is missing. Keep that bond when changing either side.
  return (
    <PressableView
      testID={`MonthlyQuotaCard#${leaveTypeCode}`}
      onPress={onOpen ?? (() => openMonthlyLeave(leaveTypeCode))}
      style={[hrmLayout.card, styles.card]}
      pressedStyle={hrmLayout.pressedRow}
    >
      <View style={styles.head}>
        <HrmIconChip round icon="calendar-outline" tone="purple" size={40} />
        <TitleAndNote note={subtitle}>{compact ? `${name} theo tháng` : `${name} · Tháng ${month}`}</TitleAndNote>
        {compact ? (
          <HrmIcon name="chevron-forward" size={18} />
        ) : (
          <View style={styles.figure}>
            <Text weight="bold" size={22} narrowSize={20}>
              {remaining === null ? '--' : fmtDays(remaining)}
            </Text>
            <Text size={11} color="on-surface-variant">
              {`/ ${effective} ngày`}
            </Text>
          </View>
        )}
      </View>
      {!compact && remaining !== null && (
        <>
          <HrmProgressBar
            max={effectiveDays!}
            segments={[
              { value: quota.usedDays!, tone: 'purple' },
              { value: quota.pendingDays!, tone: 'warning' },
            ]}
            legend={[
              { tone: 'purple', label: `Đã nghỉ ${fmtDays(quota.usedDays!)}d` },
              { tone: 'warning', label: `Chờ duyệt ${fmtDays(quota.pendingDays!)}d` },
            ]}
          />
          <View style={styles.choose}>
            <Text weight="medium" size={13} color="tertiary">
              {`Chọn ngày ${name.toLocaleLowerCase('vi')}`}
            </Text>
            <HrmIcon name="chevron-forward" size={14} color="tertiary" />
          </View>
        </>
      )}
    </PressableView>
  );
}

const styles = StyleSheet.create({
  card: { gap: 12 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  figure: { alignItems: 'flex-end' },
  choose: { flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end', gap: 4 },
});
