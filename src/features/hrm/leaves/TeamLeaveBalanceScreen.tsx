/*
 * Shows how much leave the members of a team have left in a chosen year. The year goes into the
 * balance query, whose rows are added up to one member per employee; the summary tiles and the
 * cards both read those members. Figures the service didn't send stay undefined all the way to the
 * screen, where they read as a dash instead of 0. Access is checked first, and it also decides
 * whether the queries are enabled.
 */
import { StyleSheet, View } from 'react-native';
import {
  HrmAvatarInitials,
  HrmHeader,
  HrmIcon,
  HrmList,
  HrmProgressBar,
  HrmQuotaSkeleton,
  HrmSecondaryBadge,
  HrmStatTile,
  knownCount,
  Text,
  useHrmList,
} from '@/components/hrm';
import { Page } from '@/components/layout';
import { hrmLayout } from '@/theme/hrmLayout';
import type { SecondaryAppointment } from '@/utils/hrm/secondaryAppointments';
import { useNowSelector } from '@/hooks/useNow';
import { useShownPeriod } from '@/hooks/useShownPeriod';
import { ictCurrentYear } from '@/utils/vietnamTime';
import { useMyProfileQuery } from '../employees/useEmployeesQueries';
import { useSecondaryAppointmentBadges } from '../employees/useSecondaryAppointmentBadges';
import { HrmTeamAccessDenied } from '../HrmTeamAccessDenied';
import { dashboardNumber } from '../reports/dashboardFigures';
import { useTeamAccess } from '../useTeamAccess';
import {
  fmtTeamDays,
  groupByEmployee,
  TEAM_LOW_LEAVE_DAYS,
  tenureFromMonths,
  sumIfKnown,
  type TeamLeaveMember,
} from './balanceRules';
import { useTeamLeaveBalancesQuery } from './useLeavesQueries';
import { YearChips } from './YearChips';

export function TeamLeaveBalanceScreen() {
  const { allowed } = useTeamAccess();
  const [year, setYear] = useShownPeriod(useNowSelector(ictCurrentYear));
  const unitName = useMyProfileQuery().data?.primaryAppointment?.orgUnit?.name;
  // Without access the query is disabled, so the balances aren't asked for by a person who will
  // only see the denial below.
  const rows = useHrmList(useTeamLeaveBalancesQuery({ year }, { enabled: allowed }));
  const { badges } = useSecondaryAppointmentBadges({ enabled: allowed });
  // Comes after all the hooks, as an earlier return would change their number between renders.
  if (!allowed) return <HrmTeamAccessDenied title="Quỹ phép đội" />;

  // An employee can have several balances, one for each type of leave. Grouping them before they
  // reach the list gives one row per person, which lets `employeeId` serve as the row's key and
  // `members.length` as the head count.
  const members = groupByEmployee(rows.records);
  // The strip gets no members while the count isn't known, so that loading doesn't look like a
  // team of nobody. Placeholder rows keep the tiles and the list on screen in the `outdated` style
  // until the chosen year's rows arrive.
  return (
    <Page style={hrmLayout.screen}>
      <HrmHeader title="Quỹ phép đội" subtitle={unitName} />
      <YearChips year={year} onChange={setYear} />
      <View style={[hrmLayout.fill, rows.isPlaceholderData && hrmLayout.outdated]}>
        <TeamSummaryStrip members={knownCount(rows) === undefined ? undefined : members} />
        <HrmList
          name="hrm-team-leave-balance"
          list={{ ...rows, records: members }}
          keyOf={({ employeeId }) => employeeId}
          intro={
            <View style={styles.count}>
              <HrmIcon name="people-outline" size={15} />
              <Text weight="medium" size={13} color="on-surface-variant">
                {`${members.length} nhân sự trong đội`}
              </Text>
            </View>
          }
          renderRow={(member) => <MemberCard member={member} appointments={badges.get(member.employeeId)} />}
          skeleton={<HrmQuotaSkeleton withHero={false} header="chips" cards={4} />}
          emptyIcon="people-outline"
          emptyTitle="Chưa có nhân sự"
          emptyHint="Bạn chưa quản lý nhân sự nào"
        />
      </View>
    </Page>
  );
}

/**
 * An unknown balance becomes Infinity and so isn't counted as low. The limit itself is: 2 days are
 * low, 2.5 are not.
 */
const isLow = ({ available = Infinity }: TeamLeaveMember) => available <= TEAM_LOW_LEAVE_DAYS;

/** Without `members` the figures are unknown: they read "—", not 0. */
function TeamSummaryStrip({ members }: { members?: readonly TeamLeaveMember[] }) {
  // Undefined without members, or if none of them has a figure. An empty team gives 0.
  const left = members && sumIfKnown(members, ({ available }) => available);
  // Counts just the members whose balance is known; the others add nothing to the sum and would
  // pull the average down.
  const known = members?.filter(({ available }) => available !== undefined).length;
  // Balances of 9, 3 and unknown give 12 / 2 = 6, not 4. If `left` is 0 or undefined it is passed
  // on as it is, which also avoids dividing by 0.
  const average = left && known ? left / known : left;
  // The `!` below holds because `left` can only be defined when `members` is. The head count
  // doesn't depend on `left`, so it can be shown while the other two tiles have dashes.
  return (
    <View style={styles.tiles}>
      <HrmStatTile
        label="Tổng còn lại"
        value={dashboardNumber(left)}
        caption={`Trung bình ${dashboardNumber(average)}/NV`}
      />
      <HrmStatTile
        label="Sắp hết phép"
        tone="warning"
        value={left === undefined ? '—' : members!.filter(isLow).length}
        caption={`≤ ${TEAM_LOW_LEAVE_DAYS} ngày còn lại`}
      />
      <HrmStatTile label="Số nhân sự" value={members?.length ?? '—'} caption="trong đội" />
    </View>
  );
}

/**
 * `appointments` is undefined for a member who has no entry in the map of badges.
 */
type CardProps = { member: TeamLeaveMember; appointments?: readonly SecondaryAppointment[] };

function MemberCard({ member, appointments }: CardProps) {
  // Undefined for a missing or negative seniority, which the card shows as a dash. 14 months read
  // "1 năm 2 tháng thâm niên".
  const tenure = tenureFromMonths(member.seniorityMonths);
  // A missing grant becomes 0 only for the bar's `max`; the label next to it still shows a dash
  // through `fmtTeamDays`.
  return (
    <View style={[hrmLayout.card, styles.card]}>
      <View style={styles.head}>
        <HrmAvatarInitials name={member.employeeName} />
        <View style={hrmLayout.texts}>
          <Text weight="semibold" size={15} narrowSize={14} numberOfLines={2}>
            {member.employeeName}
          </Text>
          <HrmSecondaryBadge items={appointments} />
          <Text size={12} color="on-surface-variant">
            {tenure ? `${tenure} thâm niên` : '—'}
          </Text>
        </View>
        <View style={styles.figure}>
          <Text weight="bold" size={22} narrowSize={20} color={isLow(member) ? 'warning-amber-strong' : 'on-surface'}>
            {fmtTeamDays(member.available)}
          </Text>
          <Text size={11} color="on-surface-variant">
            còn lại
          </Text>
        </View>
      </View>
      <HrmProgressBar
        value={member.used}
        max={member.totalGranted ?? 0}
        tone="purple"
        valueLabel={`${fmtTeamDays(member.used)} / ${fmtTeamDays(member.totalGranted)} ngày`}
        maxLabel="đã dùng / được cấp"
      />
    </View>
  );
}

const styles = StyleSheet.create({
  tiles: { flexDirection: 'row', gap: 8, paddingHorizontal: 16, paddingVertical: 6 },
  count: { flexDirection: 'row', alignItems: 'center', gap: 6, marginHorizontal: 16, marginBottom: 10 },
  card: { gap: 12 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  figure: { alignItems: 'flex-end' },
});
