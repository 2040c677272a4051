/*
 * Draws the dashboard's cards for overtime, leave balance and single days. The two people cards
 * share one pattern: a total for the period, then a list that is either missing, empty or filled,
 * each with its own display. Their rows join an employee to the badges by employeeId and end in
 * Person, which holds the common layout. The day card turns each dated row into a list line with
 * pills for the figures above zero. Nothing here loads data or keeps state; everything comes in as
 * props.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { CTouchable } from '@/components/CTouchable';
import {
  HrmAvatarInitials,
  HrmCallout,
  HrmListRow,
  HrmSecondaryBadge,
  HrmSectionCard,
  HrmStatusPill,
  Text,
} from '@/components/hrm';
import { goHrm } from '@/components/layout/navigation';
import { hrmLayout } from '@/theme/hrmLayout';
import type { HrmTone } from '@/theme/hrmTones';
import type { SecondaryAppointment, SecondaryBadges } from '@/utils/hrm/secondaryAppointments';
import { PATH } from '@/utils/routePaths';
import { formatVnDate, vnWeekday } from '@/utils/vietnamTime';
import { onlyWithFields } from '@/utils/onlyWithFields';
import { dashboardNumber, wholePercent } from './dashboardFigures';
import type { LowLeaveBalance, NearOtLimit, TeamDashboard, TeamDashboardRow } from './reportsApi';

/**
 * Strips null and undefined from teamCards, so that the props below can index its cards by name.
 */
type TeamCards = NonNullable<TeamDashboard['teamCards']>;

type OvertimeProps = { hours: number; card: TeamCards['overtimeMonth']; badges: SecondaryBadges };

/**
 * A missing list and an empty one mean different things. Without employeesNearLimit the callout
 * says the list is still being updated; with [] the card states that nobody is near the limit.
 * Testing only for length would merge the two and claim a result that hasn't arrived. The total
 * above them is shown in each case.
 */
export const OvertimeCard = ({ hours, card, badges }: OvertimeProps) => (
  <HrmSectionCard
    icon="trending-up-outline"
    iconTone="info"
    title="Tăng ca"
    right={<CardLink label="Xem chấm công" onPress={() => goHrm(PATH.HRM.TEAM_ATTENDANCE)} />}
  >
    <Figure value={hours} unit="giờ trong kỳ" />
    <Caption>NV gần chạm giới hạn năm</Caption>
    {!card?.employeesNearLimit && (
      <HrmCallout tone="info">Danh sách NV gần chạm giới hạn OT năm đang được cập nhật.</HrmCallout>
    )}
    {card?.employeesNearLimit?.length === 0 && <Nobody>Không có ai gần chạm giới hạn tăng ca năm.</Nobody>}
    {card?.employeesNearLimit?.map((entry, index, { length }) => (
      <OtNearLimitRow
        key={entry.employeeId}
        entry={entry}
        last={index === length - 1}
        appointments={badges.get(entry.employeeId)}
      />
    ))}
  </HrmSectionCard>
);

type LeaveProps = { hours: number; card: TeamCards['lowLeaveBalance']; badges: SecondaryBadges };

/**
 * Follows the same three cases as the overtime card, but a missing list shows a placeholder row
 * with '?' and '— ngày'. The caption with the threshold needs the card itself, and shows a dash
 * for the days when thresholdDays is null or missing.
 */
export const LeaveBalanceCard = ({ hours, card, badges }: LeaveProps) => (
  <HrmSectionCard
    icon="sunny-outline"
    iconTone="purple"
    title="Quỹ phép cần lưu ý"
    right={<CardLink label="Xem cả đội" onPress={() => goHrm(PATH.HRM.LEAVE_TEAM_BALANCES)} />}
  >
    <Figure value={hours} unit="giờ nghỉ trong kỳ" />
    {card && <Caption>{`Còn dưới ${card.thresholdDays ?? '—'} ngày phép`}</Caption>}
    {!card?.employees && (
      <View style={styles.person}>
        <HrmAvatarInitials name="?" size={36} />
        <Text size={13} color="tertiary" style={hrmLayout.fill}>
          Số dư phép theo từng nhân sự đang được cập nhật.
        </Text>
        <HrmStatusPill tone="purple" label="— ngày" />
      </View>
    )}
    {card?.employees?.length === 0 && <Nobody>Không có nhân sự nào dưới ngưỡng quỹ phép.</Nobody>}
    {card?.employees?.map((entry, index, { length }) => (
      <LowLeaveBalanceRow
        key={entry.employeeId}
        entry={entry}
        last={index === length - 1}
        appointments={badges.get(entry.employeeId)}
      />
    ))}
  </HrmSectionCard>
);

/**
 * The rows pass through onlyWithFields for 'date' first, since the date is both the React key and
 * the title. Index and length come from the resulting list, so the divider is dropped under the
 * last row really drawn.
 */
export const DaysCard = ({ rows }: { rows: readonly TeamDashboardRow[] }) => (
  <HrmSectionCard icon="calendar-outline" title="Theo ngày">
    {onlyWithFields(rows, 'date').map((row, index, { length }) => (
      <DayRow key={row.date} row={row} last={index === length - 1} />
    ))}
  </HrmSectionCard>
);

function DayRow({ row, last }: { row: TeamDashboardRow; last: boolean }) {
  const { date, headcount, lateCount, absentCount, totalLeaveHours, totalOtHours } = row;
  // Full attendance asks for all four figures to be exactly 0, leave and overtime included. A day
  // with 0 late, 0 absent, 0 leave hours and 2 overtime hours gets the overtime pill and not 'Đủ
  // công'.
  const isFull = [lateCount, absentCount, totalLeaveHours, totalOtHours].every((figure) => figure === 0);
  // Each entry is shown or not, tone, label, in display order. Several can show together: 1 late
  // and 2 absent give '1 muộn' and '2 vắng', while the leading icon takes one tone, with absence
  // ahead of lateness. Leave and overtime leave the icon green.
  const pills: [boolean, HrmTone, string][] = [
    [lateCount > 0, 'warning', `${lateCount} muộn`],
    [absentCount > 0, 'danger', `${absentCount} vắng`],
    [totalLeaveHours > 0, 'neutral', `${dashboardNumber(totalLeaveHours)}h nghỉ`],
    [totalOtHours > 0, 'info', `${dashboardNumber(totalOtHours)}h OT`],
    [isFull, 'success', 'Đủ công'],
  ];
  return (
    <HrmListRow
      card={false}
      divider={!last}
      leadingIcon="calendar-outline"
      leadingTone={absentCount > 0 ? 'danger' : lateCount > 0 ? 'warning' : 'success'}
      titleSize="sm"
      title={`${vnWeekday(date)}, ${formatVnDate(date)}`}
      subtitle={`${headcount ?? '—'} nhân sự`}
      trailing={
        <View style={styles.pills}>
          {pills.map(([isShown, tone, label]) => isShown && <HrmStatusPill key={label} tone={tone} label={label} />)}
        </View>
      }
    />
  );
}

/**
 * Shared by both kinds of employee row; last turns the divider off, and appointments is undefined
 * when the badges hold nothing for that employee.
 */
type RowProps<T> = { entry: T; last: boolean; appointments?: readonly SecondaryAppointment[] };

/**
 * Checks the type rather than truthiness, so 0 hours is shown as a figure and only a missing value
 * becomes a dash.
 */
const hoursOf = (value?: number | null) => (typeof value === 'number' ? `${dashboardNumber(value)}h` : '—');

/**
 * The note sets used hours against the yearly limit, and the pill gives the percentage supplied
 * with the entry instead of working it out from those two.
 */
const OtNearLimitRow = ({ entry, last, appointments }: RowProps<NearOtLimit>) => (
  <Person
    name={entry.employeeName}
    size={32}
    appointments={appointments}
    note={`${hoursOf(entry.usedHours)} / ${dashboardNumber(entry.limitYear)}h năm`}
    last={last}
  >
    <HrmStatusPill tone="warning" label={wholePercent(entry.percentUsed)} />
  </Person>
);

const LowLeaveBalanceRow = ({ entry, last, appointments }: RowProps<LowLeaveBalance>) => (
  <Person name={entry.employeeName} size={36} appointments={appointments} note={entry.employeeCode} last={last}>
    <HrmStatusPill tone="purple" label={`${dashboardNumber(entry.remainingDays)} ngày`} />
  </Person>
);

type PersonProps = {
  name: string;
  size: number;
  appointments?: readonly SecondaryAppointment[];
  /**
   * Null, undefined and an empty string all leave the line out.
   */
  note?: string | null;
  last: boolean;
  children: ReactNode;
};

/**
 * An empty name still gets an avatar, drawn from '?'. The trailing children sit outside the text
 * column, so a long name wraps to two lines beside the pill instead of pushing it down.
 */
const Person = ({ name, size, appointments, note, last, children }: PersonProps) => (
  <View style={[styles.person, !last && hrmLayout.divided]}>
    <HrmAvatarInitials name={name || '?'} size={size} />
    <View style={hrmLayout.texts}>
      <Text weight="medium" size={14} narrowSize={13} numberOfLines={2}>
        {name}
      </Text>
      <HrmSecondaryBadge items={appointments} />
      {!!note && (
        <Text size={12} color="on-surface-variant">
          {note}
        </Text>
      )}
    </View>
    {children}
  </View>
);

/**
 * The label is only 12 points high, so hitSlop widens the touch area above, below and to the left
 * without changing the layout of the card's header.
 */
const CardLink = ({ label, onPress }: { label: string; onPress: () => void }) => (
  <CTouchable accessibilityRole="button" hitSlop={{ top: 16, bottom: 16, left: 12 }} onPress={onPress}>
    <Text weight="semibold" size={12} color="primary">
      {label}
    </Text>
  </CTouchable>
);

const Figure = ({ value, unit }: { value: number; unit: string }) => (
  <View style={styles.figure}>
    <Text weight="bold" size={26}>
      {dashboardNumber(value)}
    </Text>
    <Text size={13} color="on-surface-variant">
      {unit}
    </Text>
  </View>
);

/**
 * Children must be one string, which is why the caller with a threshold builds it as a template
 * instead of mixing text and values.
 */
const Caption = ({ children }: { children: string }) => (
  <Text weight="semibold" size={12} color="on-surface-variant" style={styles.caption}>
    {children}
  </Text>
);

const Nobody = ({ children }: { children: string }) => (
  <Text size={13} color="on-surface-variant" style={styles.nobody}>
    {children}
  </Text>
);

/**
 * Figure, caption, nobody and person repeat the same horizontal padding of 16, which keeps their
 * left edges in line within a card.
 */
const styles = StyleSheet.create({
  figure: { flexDirection: 'row', alignItems: 'baseline', gap: 6, paddingHorizontal: 16 },
  caption: { paddingHorizontal: 16, paddingVertical: 6 },
  nobody: { paddingHorizontal: 16, paddingBottom: 14 },
  person: { flexDirection: 'row', alignItems: 'center', gap: 10, paddingHorizontal: 16, paddingVertical: 10 },
  pills: { alignItems: 'flex-end', gap: 4 },
});
