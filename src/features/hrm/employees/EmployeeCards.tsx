/*
 * Draws two cards of an employee's profile: `IdentityCard` with the name, position and status, and
 * `WorkCard` with job details, further appointments and workplaces. Both take the same employee
 * record and share `jobTitleOf`, so they agree on the title. Values are often looked up twice,
 * first on the employee and then on the primary appointment. Rows and groups without data are
 * mostly left out.
 */
import { StyleSheet, View } from 'react-native';
import {
  HrmAvatarInitials,
  HrmIcon,
  HrmInfoRow,
  HrmSectionCard,
  HrmStatusPill,
  PressableView,
  Text,
} from '@/components/hrm';
import { openPhoneCall } from '@/platform/phoneCall';
import { hrmLayout } from '@/theme/hrmLayout';
import { joinWithDots } from '@/utils/joinWithDots';
import { formatVnDate } from '@/utils/vietnamTime';
import { checkInRadiusText } from './checkInRadiusText';
import type { Appointment, EmployeeDetail } from './employeesApi';
import { EmployeeStatusPill } from './EmployeeStatusPill';
import { hasActiveProtectedStatus } from './protectedStatuses';

type Props = { employee: EmployeeDetail };

/**
 * `||` rather than `??`, so an empty title also falls back to the one of the primary appointment.
 */
const jobTitleOf = ({ jobTitleName, primaryAppointment }: EmployeeDetail) =>
  jobTitleName || primaryAppointment?.jobTitle?.name;

/**
 * Conditions on strings use `!!` because React Native throws when an empty string is rendered
 * outside a `Text`; false renders nothing.
 */
export function IdentityCard({ employee }: Props) {
  const { fullName, avatarUrl, employeeCode, status, orgUnitName, primaryAppointment, protectedStatuses } = employee;
  // The unit falls back in the same way as the title. If neither gives any text, the line under
  // the name is dropped.
  const position = joinWithDots(jobTitleOf(employee), orgUnitName || primaryAppointment?.orgUnit?.name);
  return (
    <View style={[hrmLayout.card, styles.identity]}>
      <HrmAvatarInitials name={fullName} uri={avatarUrl} size={56} />
      <View style={styles.texts}>
        <Text weight="bold" size={17} narrowSize={16} numberOfLines={2}>
          {fullName}
        </Text>
        {!!position && (
          <Text size={13} color="on-surface-variant">
            {position}
          </Text>
        )}
        <View style={styles.pills}>
          {!!employeeCode && <HrmStatusPill icon="id-card-outline" label={employeeCode} />}
          <EmployeeStatusPill status={status} />
          {hasActiveProtectedStatus(protectedStatuses) && <AttentionPill />}
        </View>
      </View>
    </View>
  );
}

/** Marks an employee under a legal protection, without saying which: that is private. */
export const AttentionPill = () => <HrmStatusPill tone="warning" icon="shield-outline" label="Cần lưu ý" />;

/**
 * The title and attendance rows both need a primary appointment. Without one this card shows no
 * title, even where `IdentityCard` shows the employee's own `jobTitleName`. Pressing the phone row
 * starts a call to the number shown.
 */
export function WorkCard({ employee }: Props) {
  const { primaryAppointment, jobLevelName, joinDate, phone, directManager } = employee;
  // Either source may be absent, and the row is hidden if both are.
  const level = jobLevelName || primaryAppointment?.jobLevel?.name;
  return (
    <HrmSectionCard title="Công việc">
      {primaryAppointment && <HrmInfoRow label="Chức danh" value={jobTitleOf(employee)} />}
      {!!level && <HrmInfoRow label="Cấp bậc" value={level} />}
      {!!joinDate && <HrmInfoRow label="Ngày vào làm" value={formatVnDate(joinDate)} />}
      {primaryAppointment && (
        <HrmInfoRow label="Chấm công" value={primaryAppointment.requiresAttendance ? 'Bắt buộc' : 'Miễn chấm công'} />
      )}
      {!!phone && (
        <PressableView accessibilityLabel={`Gọi ${phone}`} onPress={() => openPhoneCall(phone)}>
          <HrmInfoRow
            label="Số điện thoại"
            value={phone}
            valueTone="primary"
            trailing={<HrmIcon name="call-outline" size={16} color="primary" />}
          />
        </PressableView>
      )}
      {directManager && <HrmInfoRow label="Quản lý trực tiếp" value={directManager.fullName} />}
      <SecondaryAppointments appointments={employee.secondaryAppointments ?? []} />
      <Places employee={employee} />
    </HrmSectionCard>
  );
}

/**
 * Gives false for an empty list, so the heading goes too. The comparison with 0 matters:
 * `appointments.length &&` would yield the number 0, which React Native can't render outside a
 * `Text`. An appointment without a title shows a dash, and its attendance rule is always stated.
 */
const SecondaryAppointments = ({ appointments }: { appointments: readonly Appointment[] }) =>
  appointments.length > 0 && (
    <>
      <MiniGroupLabel>{`Kiêm nhiệm (${appointments.length})`}</MiniGroupLabel>
      {appointments.map(({ id, jobTitle, orgUnit, jobLevel, requiresAttendance }) => (
        <HrmInfoRow
          key={id}
          layout="stacked"
          label={jobTitle?.name || '—'}
          value={joinWithDots(
            orgUnit?.name,
            jobLevel?.name,
            requiresAttendance ? 'Bắt buộc chấm công' : 'Miễn chấm công',
          )}
        />
      ))}
    </>
  );

/**
 * Lists the main workplace in separate rows, then each secondary one in a single stacked row that
 * joins its address and check-in radius.
 */
function Places({ employee: { primaryLocation, secondaryLocations } }: Props) {
  const others = secondaryLocations ?? [];
  // Without any place the heading would stand alone, so nothing is rendered.
  if (!primaryLocation && !others.length) return null;
  // A primary location may come without its `location`; the name and address rows then appear with
  // an undefined value.
  const main = primaryLocation?.location;
  const radius = checkInRadiusText(main);
  return (
    <>
      <MiniGroupLabel>Địa điểm làm việc</MiniGroupLabel>
      {primaryLocation && (
        <>
          <HrmInfoRow label="Nơi làm việc chính" value={main?.name} />
          <HrmInfoRow layout="stacked" label="Địa chỉ" value={main?.address} />
          {radius && <HrmInfoRow label="Bán kính chấm công" value={radius} />}
        </>
      )}
      {others.map(({ id, location }) => (
        <HrmInfoRow
          key={id}
          layout="stacked"
          label={`${location?.name || '—'} · Phụ`}
          value={joinWithDots(location?.address, checkInRadiusText(location))}
        />
      ))}
    </>
  );
}

/**
 * A small heading inside a card. The header role lets screen readers announce it as one.
 */
const MiniGroupLabel = ({ children }: { children: string }) => (
  <Text accessibilityRole="header" weight="semibold" size={11} color="on-surface-variant" style={styles.group}>
    {children}
  </Text>
);

/**
 * `flex: 1` on `texts` gives the column the width left beside the avatar, so a long name wraps
 * instead of running off the card. The pills wrap onto further lines for the same reason.
 */
const styles = StyleSheet.create({
  identity: { flexDirection: 'row', gap: 12 },
  texts: { flex: 1, gap: 4 },
  pills: { flexDirection: 'row', flexWrap: 'wrap', gap: 6, marginTop: 2 },
  group: { paddingHorizontal: 16, paddingTop: 12, textTransform: 'uppercase', letterSpacing: 0.4 },
});
