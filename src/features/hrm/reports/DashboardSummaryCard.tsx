/*
 * Draws the summary at the top of the team dashboard: headcount, attendance rate, four figures for
 * the period and a refresh button. Headcount is looked up in the rows by date, the rates come from
 * the summary, and the tiles show figures already worked out by the caller. The card holds no
 * state of its own; pressing refresh only calls onRefresh, and the caller reports back through
 * isBusy and secondsToWait. Missing values become a dash or leave their part out, so that they
 * can't be read as 0.
 */
import { StyleSheet, View } from 'react-native';
import { CTouchable } from '@/components/CTouchable';
import { HrmIcon, Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { type HrmTone, TONE_CHIP_BG, TONE_ICON_COLOR, TONE_TEXT } from '@/theme/hrmTones';
import { useIctToday } from '@/hooks/useIctToday';
import { formatVnDate, formatVnTime } from '@/utils/vietnamTime';
import { type dashboardFigures, dashboardNumber, wholePercent } from './dashboardFigures';
import type { TeamDashboard, TeamDashboardRow } from './reportsApi';
import { teamRowOfDate } from './teamRowOfDate';

type Props = {
  rows: readonly TeamDashboardRow[];
  /**
   * May be missing as a whole, so each reader below uses optional access or a default.
   */
  summary: TeamDashboard['summary'];
  freshnessAt: TeamDashboard['dataFreshnessAt'];
  /**
   * Tied to the return type of dashboardFigures, so a change to its fields shows up here as a type
   * error.
   */
  figures: ReturnType<typeof dashboardFigures>;
  /** Until the service can be asked to recalculate its figures again. */
  secondsToWait: number;
  isBusy: boolean;
  onRefresh: () => void;
};

/**
 * A type guard: after it the compiler treats the value as a number. 0 counts as known, which a
 * truthiness test would get wrong.
 */
const isKnown = (value: number | null | undefined): value is number => typeof value === 'number';

export function DashboardSummaryCard({ rows, summary, freshnessAt, figures, secondsToWait, isBusy, onRefresh }: Props) {
  const today = useIctToday();
  // An empty or missing date falls back to today for the headcount, and the rate's label then
  // reads 'Có mặt hôm nay'. The date is used for both, so the two figures side by side speak of
  // the same day.
  const asOf = summary?.asOfDate;
  // Either reason locks the button. With 12 seconds left it is disabled, dimmed and reads 'Làm mới
  // sau 12s'; at 0 seconds but still busy it is disabled with the plain label.
  const isLocked = isBusy || secondsToWait > 0;
  return (
    <View style={hrmLayout.card}>
      <View style={hrmLayout.spread}>
        <View>
          <Text size={12} color="on-surface-variant">
            Quân số
          </Text>
          <Text weight="bold" size={30}>
            {teamRowOfDate(rows, asOf || today)?.headcount ?? '—'}
          </Text>
        </View>
        <View style={styles.rate}>
          <Text size={12} color="success-strong">
            {asOf ? `Có mặt ${formatVnDate(asOf).slice(0, 5)}` : 'Có mặt hôm nay'}
          </Text>
          <Text weight="bold" size={22} color="success-strong">
            {wholePercent(summary?.attendanceRatePct)}
          </Text>
        </View>
      </View>
      <View style={styles.tiles}>
        <MiniStat label="Đi muộn" value={String(figures.late)} tone="warning" warns={figures.isLateHigh} />
        <MiniStat label="Vắng không phép" value={String(figures.absent)} tone="danger" warns={figures.isAbsentHigh} />
        <MiniStat label="Giờ nghỉ" value={dashboardNumber(figures.leaveHours)} tone="purple" />
        <MiniStat label="Giờ tăng ca" value={dashboardNumber(figures.otHours)} tone="info" warns={figures.isOtHigh} />
      </View>
      <PeriodBand summary={summary} />
      <View style={hrmLayout.spread}>
        <Text size={11} color="on-surface-variant" style={hrmLayout.fill}>
          {freshnessAt
            ? `Cập nhật lúc ${formatVnTime(freshnessAt)} · tự động mỗi 5 phút`
            : 'Tự động đồng bộ mỗi 5 phút'}
        </Text>
        <CTouchable
          testID="TeamDashboardScreen#refresh"
          accessibilityRole="button"
          disabled={isLocked}
          onPress={onRefresh}
          style={[styles.refresh, isLocked && styles.locked]}
        >
          <HrmIcon name="refresh" size={14} color="primary" />
          <Text weight="semibold" size={12} color="primary">
            {secondsToWait ? `Làm mới sau ${secondsToWait}s` : 'Làm mới'}
          </Text>
        </CTouchable>
      </View>
    </View>
  );
}

/**
 * The band stands for the whole period, unlike the rate at the top of the card, which is for one
 * day.
 */
function PeriodBand({ summary }: Pick<Props, 'summary'>) {
  // The empty object lets the fields be read without a summary; all three are then undefined and
  // the band isn't drawn.
  const { periodAttendanceRatePct: rate, periodWorkUnits: units, periodScheduledDays: days } = summary ?? {};
  if (!isKnown(rate)) return null;
  // Work units over scheduled days, shown only as a pair: 190 and 200 add ' (190/200 công)' after
  // the rate. If one is missing the rate stands alone, since half a fraction would say nothing.
  const detail = isKnown(units) && isKnown(days) ? ` (${dashboardNumber(units)}/${dashboardNumber(days)} công)` : '';
  return (
    <View style={styles.band}>
      <Text size={12} color="success-strong" style={hrmLayout.fill}>
        Chuyên cần cả đội trong kỳ
      </Text>
      <Text weight="semibold" size={12} color="success-strong">
        {wholePercent(rate) + detail}
      </Text>
    </View>
  );
}

/**
 * The value arrives as text, already formatted by the caller, because counts and hours are written
 * differently.
 */
type StatProps = { label: string; value: string; tone: HrmTone; warns?: boolean };

/**
 * A warning overrides the tile's own tone for number and label, and adds a background and an icon,
 * so it doesn't rest on colour alone. Tiles without warns, such as leave hours, keep their tone.
 */
function MiniStat({ label, value, tone, warns = false }: StatProps) {
  const color = TONE_TEXT[warns ? 'warning' : tone];
  return (
    <View style={[styles.stat, warns && styles.warning]}>
      <View style={styles.value}>
        <Text weight="bold" size={18} narrowSize={16} color={color} numberOfLines={1} adjustsFontSizeToFit>
          {value}
        </Text>
        {warns && <HrmIcon name="warning" size={12} color={TONE_ICON_COLOR.warning} />}
      </View>
      <Text size={11} narrowSize={10} color={color} numberOfLines={2} style={hrmLayout.textCenter}>
        {label}
      </Text>
    </View>
  );
}

/**
 * The four tiles share the width through flex 1; the negative side margin gives them 6 more points
 * on each side, as the numbers shrink to fit one line.
 */
const styles = StyleSheet.create({
  rate: {
    alignItems: 'flex-end',
    paddingHorizontal: 12,
    paddingVertical: 6,
    borderRadius: 12,
    backgroundColor: TONE_CHIP_BG.success,
  },
  tiles: { flexDirection: 'row', gap: 2, marginTop: 12, marginHorizontal: -6 },
  stat: { flex: 1, alignItems: 'center', paddingVertical: 8, borderRadius: 10 },
  warning: { backgroundColor: TONE_CHIP_BG.warning },
  value: { flexDirection: 'row', alignItems: 'center', gap: 2 },
  band: {
    flexDirection: 'row',
    gap: 8,
    marginTop: 8,
    paddingHorizontal: 12,
    paddingVertical: 8,
    borderRadius: 10,
    backgroundColor: TONE_CHIP_BG.success,
  },
  refresh: { minHeight: 48, flexDirection: 'row', alignItems: 'center', gap: 4 },
  locked: { opacity: 0.5 },
});
