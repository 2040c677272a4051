/*
 * Builds a section with a count badge and one card for each shift swap and overtime request passed
 * in, swaps first, both in the order given. Each entry is reduced to plain strings for TaskRow,
 * which knows nothing about swaps or overtime and only lays out the text. Nothing is confirmed
 * here: pressing a card navigates to the path made from that request's id.
 */
import { StyleSheet, View } from 'react-native';
import { CountBadge, HrmIcon, HrmIconChip, type HrmIconName, PressableView, Text } from '@/components/hrm';
import { goHrm } from '@/components/layout/navigation';
import { SteadyRows } from '@/components/SteadyRows';
import { hrmLayout } from '@/theme/hrmLayout';
import { HRM_NEUTRAL_ICON, SHADOW_CARD, TONE_ICON_COLOR, TONE_SOLID } from '@/theme/hrmTones';
import { overtimePath, shiftSwapPath } from '@/utils/routePaths';
import { formatVnDate, markerTime, relativeDeadline } from '@/utils/vietnamTime';
import type { OtRequest } from '../../overtime/overtimeApi';
import type { ShiftSwap } from '../../shifts/shiftRequestsApi';

type Props = { swaps: readonly ShiftSwap[]; otRequests: readonly OtRequest[] };

/** Shift swaps and overtime that the person has to confirm as an employee, not as an approver. */
export function AwaitingMyAction({ swaps, otRequests }: Props) {
  // Deadlines depend on the clock, so compute them on every render.
  'use no memo';
  // The badge covers both lists, so 2 swaps and 1 overtime request show 3. At 0 the whole section
  // disappears, heading included, and the caller needs no check of its own.
  const count = swaps.length + otRequests.length;
  if (!count) return null;
  return (
    <View style={styles.section}>
      <View style={[hrmLayout.row, styles.heading]}>
        <HrmIcon name="hand-right-outline" size={16} color={TONE_ICON_COLOR.info} />
        <Text accessibilityRole="header" weight="semibold" size={14}>
          Chờ bạn xác nhận
        </Text>
        <CountBadge count={count} color="on-primary" background={TONE_SOLID.info} />
      </View>
      <SteadyRows>
        {swaps.map((swap) => {
          // The label goes to the end of line2, where filter(Boolean) drops an empty one together
          // with its dot. `overdue` colours that whole line, not just the deadline.
          const { label, overdue } = relativeDeadline(swap.expiresAt);
          return (
            <TaskRow
              key={swap.id}
              icon="swap-horizontal-outline"
              iconColor={TONE_ICON_COLOR.info}
              title={`Đổi ca với ${swap.proposerShift?.employeeName || swap.employeeName || 'Đồng nghiệp'}`}
              line1={`Ca của họ ${shiftLabel(swap.proposerShift)}`}
              line2={[`Ca của bạn ${shiftLabel(swap.partnerShift)}`, label].filter(Boolean).join(' · ')}
              danger={overdue}
              onPress={() => goHrm(shiftSwapPath(swap.id))}
            />
          );
        })}
        {otRequests.map(({ id, date, startTime, endTime, reason }) => (
          <TaskRow
            key={id}
            icon="time-outline"
            iconColor={TONE_ICON_COLOR.warning}
            title={`Tăng ca ${formatVnDate(date)}`}
            line1={`${markerTime(startTime)}–${markerTime(endTime)} · Quản lý đăng ký thay`}
            line2={reason && `Lý do: ${reason}`}
            onPress={() => goHrm(overtimePath(id))}
          />
        ))}
      </SteadyRows>
    </View>
  );
}

/**
 * Gives date, start and end of one side of a swap. Without an end marker the dash goes too,
 * leaving date and start.
 */
function shiftLabel(shift: ShiftSwap['proposerShift']): string {
  if (!shift) return 'Đang cập nhật';
  // Snapshot or markers may be absent; the empty object then leaves both times undefined instead
  // of making the destructuring throw.
  const { start, end } = shift.snapshot?.timeMarkers ?? {};
  return `${formatVnDate(shift.date)} · ${markerTime(start)}${end ? `–${markerTime(end)}` : ''}`;
}

type TaskRowProps = {
  icon: HrmIconName;
  iconColor: string;
  title: string;
  line1: string;
  /**
   * Null, undefined and an empty string all leave the line out, so an overtime request can hand on
   * its missing reason as it is.
   */
  line2?: string | null;
  /** The deadline in the second line has passed. */
  danger?: boolean;
  onPress: () => void;
};

/**
 * `iconColor` must be a six-digit hex colour, because the chip's background is made by appending
 * 1A as the alpha: 26 of 255, about 10% opacity. A colour name or rgb() value would become an
 * invalid string.
 */
const TaskRow = ({ icon, iconColor, title, line1, line2, danger = false, onPress }: TaskRowProps) => (
  <PressableView style={[hrmLayout.card, styles.task]} pressedStyle={hrmLayout.pressedRow} onPress={onPress}>
    <HrmIconChip icon={icon} color={iconColor} background={`${iconColor}1A`} size={40} />
    <View style={hrmLayout.fill}>
      <Text weight="semibold" size={14} numberOfLines={2}>
        {title}
      </Text>
      <Text size={12} color="on-surface-variant" numberOfLines={2}>
        {line1}
      </Text>
      {!!line2 && (
        // Two lines, so that the deadline at the end isn't cut off.
        <Text size={12} color={danger ? 'error-strong' : 'on-surface-variant'} numberOfLines={2}>
          {line2}
        </Text>
      )}
    </View>
    <HrmIcon name="chevron-forward" size={18} color={HRM_NEUTRAL_ICON} />
  </PressableView>
);

const styles = StyleSheet.create({
  section: { marginBottom: 4 },
  heading: { marginHorizontal: 16, marginBottom: 8 },
  task: { flexDirection: 'row', alignItems: 'center', gap: 12, marginBottom: 8, padding: 12, ...SHADOW_CARD },
});
