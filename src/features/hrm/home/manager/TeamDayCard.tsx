/*
 * Shows the team's attendance for one day: present out of scheduled, four counts that can be
 * pressed, and the rate when there is one. The day is taken from the figures themselves, and the
 * title, the absent count and the routes all use it, so they can't disagree. A press opens the
 * team attendance screen for that day, for some counts with a filter. RefreshButton keeps the
 * cooldown to itself, apart from the figures.
 */
import { StyleSheet, View } from 'react-native';
import { HrmIcon, type HrmIconName, HrmStatusPill, PressableView, Text } from '@/components/hrm';
import { goHrm } from '@/components/layout/navigation';
import { hrmLayout } from '@/theme/hrmLayout';
import { type HrmTone, TONE_CHIP_BG, TONE_ICON_COLOR } from '@/theme/hrmTones';
import { teamAttendancePath } from '@/utils/routePaths';
import { formatVnDate, vnWeekday } from '@/utils/vietnamTime';
import type { TeamDashboard } from '../../reports/reportsApi';
import { teamRowOfDate } from '../../reports/teamRowOfDate';
import { useRefreshCooldown } from '../../reports/useRefreshCooldown';

/**
 * Without a dashboard, null or undefined, the card still stands, with dashes for its figures and
 * `today` in its title.
 */
type Props = {
  dashboard: TeamDashboard | null | undefined;
  today: string;
  isRefreshing: boolean;
  onRefresh: () => void;
};

/** The attendance of the manager's team today. */
export function TeamDayCard({ dashboard, today, isRefreshing, onRefresh }: Props) {
  const summary = dashboard?.summary;
  // The day the figures belong to, which may be earlier than `today`. `||` also replaces an empty
  // date.
  const day = summary?.asOfDate?.slice(0, 10) || today;
  // May be 0, which is still shown: the check below is for a number, not for a truthy value. It is
  // rounded, so 92.5 reads 93%.
  const rate = summary?.attendanceRatePct;
  // No dashboard stays null or undefined and shows a dash, since the count is unknown. A dashboard
  // without a row for `day` counts as 0 absent.
  const absent = dashboard && (teamRowOfDate(dashboard.rows ?? [], day) ?? { absentCount: 0 }).absentCount;
  // Uses `day` rather than `today`, so that the screen opens on the day whose number was pressed.
  // Without a filter the whole day is asked for.
  const open = (filter?: string) => goHrm(teamAttendancePath({ date: day, filter }));
  // Only figures of `today` are called today's; others get "Đội ngày" with their own weekday and
  // date, so old figures can't pass for new ones.
  const title = `${day === today ? 'Đội hôm nay' : 'Đội ngày'} · ${vnWeekday(day)}, ${formatVnDate(day).slice(0, 5)}`;
  return (
    <View style={hrmLayout.card}>
      <View style={hrmLayout.spread}>
        <Text accessibilityRole="header" weight="bold" size={15} narrowSize={14} style={hrmLayout.shrink}>
          {title}
        </Text>
        <Text weight="bold" size={15} narrowSize={14}>
          {`${summary?.present ?? '—'}/${summary?.totalScheduled ?? '—'}`}
        </Text>
      </View>
      <View style={hrmLayout.spread}>
        <PressableView
          accessibilityLabel="Xem chi tiết chấm công đội"
          style={styles.link}
          pressedStyle={hrmLayout.pressedLight}
          onPress={() => open()}
        >
          <Text weight="semibold" size={13} color="primary">
            Xem chi tiết
          </Text>
        </PressableView>
        <RefreshButton isRefreshing={isRefreshing} onRefresh={onRefresh} />
      </View>
      <View style={styles.stats}>
        <PulseStat
          icon="checkmark-circle-outline"
          tone="success"
          label="Có mặt"
          value={summary?.present}
          onPress={() => open()}
        />
        <PulseStat
          icon="alert-circle-outline"
          tone="warning"
          label="Đi muộn"
          value={summary?.late}
          onPress={() => open('muon')}
        />
        <PulseStat
          icon="sunny-outline"
          tone="purple"
          label="Nghỉ phép"
          value={summary?.onLeave}
          onPress={() => open('nghi')}
        />
        <PulseStat
          icon="close-circle-outline"
          tone="danger"
          label="Vắng KP"
          value={absent}
          onPress={() => open('vang')}
        />
      </View>
      {typeof rate === 'number' && (
        <View style={styles.rate}>
          <HrmStatusPill tone="success" size="md" label={`Tỷ lệ có mặt ${Math.round(rate)}%`} />
        </View>
      )}
    </View>
  );
}

/**
 * `onRefresh` goes through `run` instead of being called directly, which ties the refresh to the
 * cooldown.
 */
function RefreshButton({ isRefreshing, onRefresh }: Pick<Props, 'isRefreshing' | 'onRefresh'>) {
  const { remaining, run } = useRefreshCooldown();
  // Either reason locks the button. The label follows only the seconds left, so a refresh without
  // a running cooldown dims the button but leaves its label unchanged.
  const isLocked = isRefreshing || remaining > 0;
  return (
    <PressableView
      testID="TeamDayCard#refresh"
      disabled={isLocked}
      style={[styles.link, isLocked && styles.locked]}
      pressedStyle={hrmLayout.pressedLight}
      onPress={() => run(onRefresh)}
    >
      <HrmIcon name="refresh" size={14} color="primary" />
      <Text weight="semibold" size={13} color="primary">
        {remaining ? `Làm mới sau ${remaining}s` : 'Làm mới'}
      </Text>
    </PressableView>
  );
}

type StatProps = { icon: HrmIconName; value?: number | null; label: string; tone: HrmTone; onPress: () => void };

/**
 * `??` keeps a count of 0 as 0 and turns only a missing one into a dash, on the screen and in the
 * spoken label alike. That label covers the whole tile, so it names the figure as well as its
 * value.
 */
export const PulseStat = ({ icon, value, label, tone, onPress }: StatProps) => (
  <PressableView
    accessibilityLabel={`${label} ${value ?? '—'}, xem chi tiết`}
    style={[styles.stat, { backgroundColor: TONE_CHIP_BG[tone] }]}
    pressedStyle={hrmLayout.pressedLight}
    onPress={onPress}
  >
    <HrmIcon name={icon} size={18} color={TONE_ICON_COLOR[tone]} />
    <Text weight="bold" size={20} narrowSize={18}>
      {value ?? '—'}
    </Text>
    <Text
      weight="medium"
      size={12}
      narrowSize={11}
      color={TONE_ICON_COLOR[tone]}
      numberOfLines={2}
      style={hrmLayout.textCenter}
    >
      {label}
    </Text>
  </PressableView>
);

/**
 * The equal `flex` gives the four counts the same width however long their labels are.
 */
const styles = StyleSheet.create({
  link: { minHeight: 48, flexDirection: 'row', alignItems: 'center', gap: 4 },
  locked: { opacity: 0.5 },
  stats: { flexDirection: 'row', gap: 6 },
  stat: { flex: 1, alignItems: 'center', gap: 2, paddingHorizontal: 2, paddingVertical: 8, borderRadius: 12 },
  rate: { marginTop: 10 },
});
