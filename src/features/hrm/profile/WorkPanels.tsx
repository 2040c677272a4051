/*
 * Builds the work section of a profile: a card of menu rows, where most rows open a panel with
 * details. The profile is passed down whole, and each panel picks its part and decides what to do
 * when that part is missing. Whether a panel is open is held outside, in the function that
 * supplies the row props by key. Only the appointment panel queries more data, the other panels
 * format what the profile already holds. The history row has no panel and navigates instead.
 */
import { StyleSheet } from 'react-native';
import { HrmAttachmentGallery, HrmMenuRow, HrmSectionCard, SectionLabel, Text } from '@/components/hrm';
import { goHrm } from '@/components/layout/navigation';
import { joinQueries } from '@/services/query/joinQueries';
import { appointmentHistoryPath } from '@/utils/routePaths';
import { formatVnDate } from '@/utils/vietnamTime';
import { checkInRadiusText } from '../employees/checkInRadiusText';
import { CONTRACT_TYPE_LABEL } from '../employees/employeeLabels';
import type { EmployeeProfile } from '../employees/employeesApi';
import { joinWithDots } from '@/utils/joinWithDots';
import { useAppointmentHistoryQuery, useOnboardEvidenceQuery } from '../employees/useEmployeesQueries';
import { InfoRows } from './InfoRows';
import { periodText, salaryBandText, workHoursText, workingDaysText } from './profileTexts';
import type { Panels } from './usePanels';

/**
 * Calling panels with a key gives the props that are spread into a row. Each panel here uses its
 * own key, which must stay distinct from the others.
 */
type Props = { profile: EmployeeProfile; panels: Panels };

export function WorkPanels({ profile, panels }: Props) {
  // The id and the full name both go into the path of the history screen.
  const { id, fullName, primaryAppointment: appointment, directManager: manager } = profile;
  // A missing list is treated like an empty one, and either hides the row for secondary positions.
  const secondary = profile.secondaryAppointments ?? [];
  // The history and place rows are there for every profile. The appointment, secondary and manager
  // rows depend on their data, and the schedule row returns null by itself when it has nothing to
  // show.
  return (
    <>
      <SectionLabel>Công việc</SectionLabel>
      <HrmSectionCard>
        {appointment && (
          <HrmMenuRow
            {...panels('appointment')}
            leadingIcon="briefcase-outline"
            title="Bổ nhiệm & Chức danh"
            subtitle={joinWithDots(appointment.jobTitle?.name, appointment.orgUnit?.name)}
          >
            <AppointmentDetails profile={profile} />
          </HrmMenuRow>
        )}
        <HrmMenuRow
          testID="ProfileScreen#history"
          leadingIcon="time-outline"
          title="Lịch sử công tác"
          subtitle="Các lần bổ nhiệm và điều chuyển của bạn"
          onPress={() => goHrm(appointmentHistoryPath(id, fullName))}
        />
        {secondary.length > 0 && (
          <HrmMenuRow
            {...panels('secondary')}
            leadingIcon="git-branch-outline"
            title="Kiêm nhiệm"
            subtitle={`${secondary.length} vị trí`}
          >
            <InfoRows
              rows={secondary.map(({ jobTitle, orgUnit, jobLevel, requiresAttendance }) => ({
                layout: 'stacked',
                label: jobTitle?.name || '—',
                value: joinWithDots(
                  orgUnit?.name,
                  jobLevel?.name,
                  requiresAttendance ? 'Bắt buộc chấm công' : 'Miễn chấm công',
                ),
              }))}
            />
          </HrmMenuRow>
        )}
        <PlacePanel profile={profile} panels={panels} />
        <SchedulePanel profile={profile} panels={panels} />
        {manager && (
          <HrmMenuRow
            last
            {...panels('manager')}
            leadingIcon="people-outline"
            title="Quản lý trực tiếp"
            subtitle={manager.fullName}
          >
            <InfoRows
              rows={[
                { label: 'Họ tên', value: manager.fullName },
                { label: 'Mã NV', value: manager.employeeCode },
              ]}
            />
          </HrmMenuRow>
        )}
      </HrmSectionCard>
    </>
  );
}

/** Mounted only while its panel is open, so that the salary band and the contract aren't fetched before. */
function AppointmentDetails({ profile: { id, primaryAppointment, contractType } }: { profile: EmployeeProfile }) {
  // The history is queried for one value only, the salary band. The appointment in the profile is
  // matched to its history entry by id.
  const history = useAppointmentHistoryQuery(id, { type: 'primary' });
  const evidence = useOnboardEvidenceQuery(id);
  // Only the documents' query is joined here, so the gallery's loading, error and retry concern
  // the documents alone. While the history has no data, salaryBandText returns undefined and the
  // other rows are shown regardless.
  const { isLoading, isError, onRetry } = joinQueries(evidence);
  // The assertion relies on WorkPanels, which renders this component only if the profile has a
  // primary appointment. Another caller would have to check that first.
  const { jobTitle, jobLevel, orgUnit, startDate, requiresAttendance } = primaryAppointment!;
  return (
    <InfoRows
      rows={[
        { label: 'Chức danh', value: jobTitle?.name },
        { label: 'Cấp bậc', value: jobLevel?.name },
        { label: 'Đơn vị', value: orgUnit?.name },
        { label: 'Bắt đầu', value: formatVnDate(startDate) },
        { label: 'Chấm công', value: requiresAttendance ? 'Bắt buộc' : 'Miễn chấm công' },
        { label: 'Loại hợp đồng', value: contractType ? CONTRACT_TYPE_LABEL[contractType] : 'Đang cập nhật' },
        { label: 'Khung lương lúc bổ nhiệm', value: salaryBandText(history.data, primaryAppointment!.id) },
        {
          label: 'Văn bản hợp đồng',
          layout: 'stacked',
          value: <HrmAttachmentGallery items={evidence.data} loading={isLoading} isError={isError} onRetry={onRetry} />,
        },
      ]}
    />
  );
}

/**
 * Shows the main workplace and the additional ones in a single panel. Without either, the row
 * stays but can't be opened.
 */
function PlacePanel({ profile: { primaryLocation, secondaryLocations }, panels }: Props) {
  const others = secondaryLocations ?? [];
  // This row gets neither panel props nor a press handler. A profile with no main place but one
  // additional place passes this check and gets the full panel.
  if (!primaryLocation && !others.length)
    return (
      <HrmMenuRow
        leadingIcon="location-outline"
        leadingTone="neutral"
        title="Địa điểm làm việc"
        subtitle="Chưa được gán — liên hệ HR"
      />
    );
  // Undefined if there are only additional places. The row then has no subtitle, and the rows for
  // the main place are left out below.
  const main = primaryLocation?.location;
  // An empty result drops the row for the radius instead of showing a label without a value.
  const radius = checkInRadiusText(main);
  // For the additional places, the rest pattern takes the location out and leaves the assignment's
  // remaining fields, among them the start and end that periodText reads.
  return (
    <HrmMenuRow {...panels('place')} leadingIcon="location-outline" title="Địa điểm làm việc" subtitle={main?.name}>
      <InfoRows
        rows={[
          primaryLocation && { label: 'Nơi làm việc chính', value: main?.name },
          primaryLocation && { label: 'Địa chỉ', value: main?.address, layout: 'stacked' },
          radius && { label: 'Bán kính chấm công', value: radius },
          ...others.map(({ location, ...period }) => ({
            layout: 'stacked' as const,
            label: `${location?.name || '—'} · Tăng cường`,
            value: joinWithDots(periodText(period), location?.address, checkInRadiusText(location)),
          })),
        ]}
      />
    </HrmMenuRow>
  );
}

/**
 * Combines the schedule rule with two lists of upcoming holidays: those that are free and those
 * that are worked.
 */
function SchedulePanel({ profile, panels }: Props) {
  const rule = profile.workScheduleRuleSummary;
  const daysOff = profile.upcomingHolidays ?? [];
  const workingHolidays = profile.upcomingWorkingHolidays ?? [];
  // One of the three is enough for the row. With a holiday but no rule, the panel opens without a
  // subtitle and without the rule's rows.
  if (!rule && !daysOff.length && !workingHolidays.length) return null;
  // Computed before the check for a rule, hence the optional access. A week without working days
  // gives undefined, and the row for the hours is dropped.
  const hours = workHoursText(rule?.weekConfig);
  // Each heading depends on the length of its list, so an empty list leaves no heading behind. A
  // multiplier of 2 is added to the date as "×2", and with null the date stands alone.
  return (
    <HrmMenuRow
      {...panels('schedule')}
      leadingIcon="calendar-outline"
      leadingTone="purple"
      title="Lịch làm việc"
      subtitle={rule?.name}
    >
      {rule && (
        <InfoRows
          rows={[
            { label: 'Quy tắc lịch', value: rule.name },
            { label: 'Ngày làm việc', value: workingDaysText(rule.weekConfig) },
            hours && { label: 'Số giờ làm việc', value: hours },
          ]}
        />
      )}
      {daysOff.length > 0 && <Heading>Ngày lễ được nghỉ</Heading>}
      <InfoRows
        rows={daysOff.map(({ name, date }) => ({ layout: 'stacked', label: name, value: formatVnDate(date) }))}
      />
      {workingHolidays.length > 0 && <Heading>Ngày lễ đi làm (×hệ số)</Heading>}
      <InfoRows
        rows={workingHolidays.map(({ name, date, payMultiplier }) => ({
          layout: 'stacked',
          label: name,
          value: joinWithDots(formatVnDate(date), payMultiplier != null ? `×${payMultiplier}` : undefined),
        }))}
      />
    </HrmMenuRow>
  );
}

/**
 * The header role lets a screen reader announce the text as a heading, which its small size alone
 * wouldn't convey.
 */
const Heading = ({ children }: { children: string }) => (
  <Text accessibilityRole="header" weight="semibold" size={12} color="on-surface-variant" style={styles.heading}>
    {children}
  </Text>
);

const styles = StyleSheet.create({ heading: { paddingHorizontal: 16, paddingTop: 12 } });
