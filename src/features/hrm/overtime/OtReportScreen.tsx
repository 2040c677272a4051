/*
 * Ranks the overtime of the manager's unit for a chosen month and sums it up above the ranking.
 * The data comes in two steps: the manager's profile gives the unit id, and that id together with
 * the month drives the quota query. overtimeReport turns the records into totals and a ranking,
 * which supply the hero and the rows. Pressing a row opens that employee's quota for the same
 * month.
 */
import { useState } from 'react';
import { type GestureResponderEvent, StyleSheet, View } from 'react-native';
import {
  HrmAvatarInitials,
  HrmCardListSkeleton,
  HrmGradientHero,
  HrmHeader,
  HrmIcon,
  HrmList,
  HrmProgressBar,
  PressableView,
  Text,
  useHrmList,
} from '@/components/hrm';
import { Page } from '@/components/layout';
import { goHrm } from '@/components/layout/navigation';
import { accents } from '@/theme/accents';
import { hrmLayout } from '@/theme/hrmLayout';
import { hrmPalette } from '@/theme/hrmPalette';
import { HRM_GLASS, HRM_NEUTRAL_ICON } from '@/theme/hrmTones';
import { employeeOvertimePath } from '@/utils/routePaths';
import { useMyProfileQuery } from '../employees/useEmployeesQueries';
import { HrmTeamAccessDenied } from '../HrmTeamAccessDenied';
import { MonthStepper } from '../MonthStepper';
import { useTeamAccess } from '../useTeamAccess';
import type { OtQuota } from './overtimeApi';
import { currentPeriod, periodLabel, shiftPeriod } from './overtimePeriods';
import { isNearLimit, overtimeReport } from './overtimeReport';
import { useTeamOtQuotasQuery } from './useOvertimeQueries';

const TITLE = 'Báo cáo tăng ca';

/** A month of overtime in the manager's unit. */
export function OtReportScreen() {
  const { allowed } = useTeamAccess();
  // currentPeriod is passed uncalled, so React runs it for the first render and not on each one.
  const [period, setPeriod] = useState(currentPeriod);
  // The quota query depends on this one: until the profile has arrived, the unit id below is
  // undefined.
  const me = useMyProfileQuery();
  const quotas = useTeamOtQuotasQuery(me.data?.primaryAppointment?.orgUnit?.id, period, { refetchOnMount: 'always' });
  // The profile query is passed along as well, since the list can't be filled before the profile
  // is known.
  const list = useHrmList(quotas, me);
  if (!allowed) return <HrmTeamAccessDenied title={TITLE} />;

  // Worked out again on each render from the records in hand. While these are placeholder data,
  // the report describes that earlier data, which is why the list below is dimmed.
  const report = overtimeReport(list.records);
  // For a manager without a unit nothing is fetched: that is an empty report, not an error.
  const hasNoUnit = me.isSuccess && !quotas.isEnabled;
  // The list gets report.ranking in place of the raw records, so its rows and its empty state
  // follow the ranking. The place is found with indexOf, which compares by identity and so needs
  // the very objects from that array; a copied row would give -1. An error is held back just for
  // hasNoUnit. That flag asks for a successful profile first, because the quota query is also
  // disabled while the profile is loading or has failed.
  return (
    <Page style={hrmLayout.screen}>
      <HrmHeader title={TITLE} />
      <MonthStepper
        label={periodLabel(period)}
        onPrevious={() => setPeriod(shiftPeriod(period, -1))}
        onNext={() => setPeriod(shiftPeriod(period, 1))}
      />
      <View style={[hrmLayout.fill, quotas.isPlaceholderData && hrmLayout.outdated]}>
        <HrmList
          name="hrm-ot-report"
          list={{ ...list, records: report.ranking, isError: list.isError && !hasNoUnit }}
          view={period}
          keyOf={({ employeeId }) => employeeId ?? ''}
          intro={
            report.ranking.length > 0 ? (
              <>
                <Summary report={report} />
                <Text accessibilityRole="header" weight="semibold" size={14} style={styles.caption}>
                  Xếp hạng OT tháng
                </Text>
              </>
            ) : null
          }
          renderRow={(row) => (
            <RankCard
              row={row}
              place={report.ranking.indexOf(row)}
              onOpen={() => goHrm(employeeOvertimePath(row.employeeId ?? '', period, row.employeeName))}
            />
          )}
          outro={
            report.ranking.length > 0 ? (
              <Text size={12} color="on-surface-variant" style={hrmLayout.inset}>
                Giới hạn pháp luật: 4h/ngày · 40h/tháng · 200h/năm (F&B: 300h) theo Điều 107 Bộ luật Lao động 2019.
              </Text>
            ) : null
          }
          skeleton={<HrmCardListSkeleton withHero rows={4} />}
          emptyIcon="bar-chart-outline"
          emptyTitle="Chưa có dữ liệu tăng ca"
          emptyHint="Báo cáo OT của đội sẽ hiển thị khi có giờ tăng ca trong kỳ này."
        />
      </View>
    </Page>
  );
}

/**
 * The lower bounds are inclusive: 69 is safe, 70 and 89 are a warning, 90 and above are danger.
 */
const barColor = (percent: number) => {
  if (percent >= 90) return accents.teamOvertime.danger;
  return accents.teamOvertime[percent >= 70 ? 'warning' : 'safe'];
};

/**
 * The hero above the ranking: the month's total and average first, then the team's use of its
 * yearly quota as a bar with the hours left.
 */
function Summary({ report }: { report: ReturnType<typeof overtimeReport> }) {
  const { total, average, yearUsed, yearLimit, yearPercent, yearLeft } = report;
  // Gives the footer texts one size and a colour meant for the glass surface of the hero.
  const year = (text: string) => (
    <Text size={12} color={HRM_GLASS.textStrong}>
      {text}
    </Text>
  );
  // The bar's width stops at 100%, while its colour is chosen from the full percentage. A
  // yearPercent of 120 fills the track in the danger colour, and 45 fills 45% of it in the safe
  // one.
  return (
    <HrmGradientHero
      gradient="overtime"
      eyebrow="Tổng OT đội"
      value={`${total}h`}
      caption={`Trung bình ${average}h/NV`}
      footer={
        <View style={styles.year}>
          <View style={hrmLayout.spread}>
            {year('Quỹ OT năm · đội')}
            {year(`${yearUsed}h / ${yearLimit}h`)}
          </View>
          <View style={styles.track}>
            <View
              style={[styles.bar, { width: `${Math.min(100, yearPercent)}%`, backgroundColor: barColor(yearPercent) }]}
            />
          </View>
          {year(`Còn ${yearLeft}h`)}
        </View>
      }
    />
  );
}

/** `place` is counted from 0. */
type RankProps = { row: OtQuota; place: number; onOpen: (event?: GestureResponderEvent) => void };

/**
 * One employee's month in the ranking. Being near the limit is decided once and then shown in four
 * places: the border, the bar's tone, the colour of the hours and the dot.
 */
function RankCard({ row, place, onOpen }: RankProps) {
  const name = row.employeeName || 'Nhân viên';
  // A limit of 0 means there is nothing to measure against, so the bar gets max 0 and the text
  // says that no limit is set. With 12 used of 40, the card reads '12h' over '/40h'. Unknown used
  // hours show as '—h'.
  const { used, limit } = row.month;
  const isNear = isNearLimit(row);
  // Places past the end of the medal colours give undefined, and the badge keeps its plain
  // background. The index starts at 0, so medals[0] belongs to the row labelled 1.
  const medal = accents.medals[place];
  return (
    <PressableView
      testID={`OtReportScreen#row-${row.employeeId}`}
      onPress={onOpen}
      style={[hrmLayout.card, styles.card, isNear && styles.near]}
      pressedStyle={hrmLayout.pressedRow}
    >
      <View style={[styles.place, !!medal && { backgroundColor: medal }]}>
        <Text
          weight="bold"
          size={13}
          color={medal ? 'on-primary' : 'on-surface-variant'}
          style={medal && styles.onMedal}
        >
          {place + 1}
        </Text>
      </View>
      <HrmAvatarInitials name={name} />
      <View style={styles.name}>
        <Text weight="medium" size={14} narrowSize={13} numberOfLines={3}>
          {name}
        </Text>
        {limit > 0 ? (
          <HrmProgressBar value={used} max={limit} tone={isNear ? 'warning' : 'info'} />
        ) : (
          <HrmProgressBar max={0} />
        )}
      </View>
      <View style={styles.hours}>
        <Text weight="bold" size={16} narrowSize={15} color={isNear ? 'warning-amber-strong' : 'info-strong'}>
          {`${used ?? '—'}h`}
        </Text>
        <Text size={11} color="on-surface-variant" style={styles.limit}>
          {limit > 0 ? `/${limit}h` : 'chưa có hạn mức'}
        </Text>
      </View>
      {isNear && <View style={styles.dot} />}
      <HrmIcon name="chevron-forward" size={16} color={HRM_NEUTRAL_ICON} />
    </PressableView>
  );
}

/**
 * The radius of place and dot is half their size (13 of 26, 4 of 8), which makes them circles;
 * change both together. The track's hidden overflow keeps the bar inside its rounded ends.
 */
const styles = StyleSheet.create({
  caption: { marginHorizontal: 16, marginBottom: 10 },
  year: { gap: 6 },
  track: { height: 6, overflow: 'hidden', borderRadius: 3, backgroundColor: HRM_GLASS.border },
  bar: { height: 6, borderRadius: 3 },
  card: { flexDirection: 'row', alignItems: 'center', gap: 10, marginBottom: 8, padding: 12 },
  near: { borderWidth: 1, borderColor: hrmPalette['warning-amber'] },
  place: {
    width: 26,
    height: 26,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 13,
    backgroundColor: hrmPalette['surface-container'],
  },
  onMedal: { textShadowColor: 'rgba(0,0,0,0.6)', textShadowRadius: 3 },
  name: { flex: 1, gap: 6 },
  hours: { maxWidth: 72, alignItems: 'flex-end' },
  limit: { textAlign: 'right' },
  dot: { width: 8, height: 8, borderRadius: 4, backgroundColor: hrmPalette['warning-amber'] },
});
