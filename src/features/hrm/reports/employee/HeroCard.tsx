/*
 * Draws the card at the top of the employee's screen: avatar, name, job and record, then a strip
 * for today's shift. The status of that shift sets one tone, which colours both the ring round the
 * avatar and the strip. Missing details are dropped instead of leaving gaps, so the card also
 * works before the employee's data have arrived.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, View } from 'react-native';
import { HrmAvatarInitials, HrmIcon, type HrmIconName, Text, TitleAndNote } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { hrmPalette } from '@/theme/hrmPalette';
import { HRM_GRADIENT, TONE_CHIP_BG, TONE_ICON_COLOR, TONE_SOLID, TONE_TEXT } from '@/theme/hrmTones';
import { tenureFromMonths } from '../../leaves/balanceRules';
import type { AttendanceEmployee, EmployeeAttendanceShift } from '../reportsApi';
import { flagsText, shiftTitle, statusTone, timesText } from './employeeRules';

/**
 * `name` is separate from `employee` because the route can supply it before the query answers.
 */
type Props = {
  name?: string | null;
  employee?: AttendanceEmployee | null;
  /** Null: no shift today. Undefined: nothing is known of today, or another month is shown. */
  today: EmployeeAttendanceShift | null | undefined;
};

/**
 * Drops null, undefined and empty parts before joining, so no separator is left hanging: a title
 * without a unit gives just the title. With no parts the result is empty, and the caller hides
 * that line.
 */
const joined = (separator: string, ...parts: (string | null | undefined)[]) => parts.filter(Boolean).join(separator);

/** The employee, and the status of today's shift. */
export function HeroCard({ name, employee, today }: Props) {
  // Undefined without a shift and also for an unknown status; the ring then takes the primary
  // gradient. With a tone the same colour is passed twice, since a gradient needs at least two.
  const tone = today ? statusTone(today.status) : undefined;
  const job = joined(' · ', employee?.jobTitleName, employee?.orgUnitName);
  const tenure = tenureFromMonths(employee?.seniorityMonths);
  const record = joined('  ·  ', employee?.employeeCode, employee?.locationName, tenure);
  return (
    <View style={hrmLayout.card}>
      <View style={styles.person}>
        <LinearGradient
          colors={tone ? [TONE_ICON_COLOR[tone], TONE_ICON_COLOR[tone]] : HRM_GRADIENT.primary}
          style={styles.ring}
        >
          <View style={styles.gap}>
            <HrmAvatarInitials name={name} size={48} />
          </View>
        </LinearGradient>
        <View style={hrmLayout.fill}>
          <Text weight="bold" size={17} narrowSize={16} numberOfLines={2}>
            {name || 'Nhân viên'}
          </Text>
          {!!job && (
            <Text size={13} narrowSize={12} color="on-surface-variant">
              {job}
            </Text>
          )}
          {!!record && (
            <Text size={12} color="on-surface-variant">
              {record}
            </Text>
          )}
        </View>
      </View>
      {today !== undefined && <TodayStatusStrip shift={today} />}
    </View>
  );
}

/**
 * Null has to be handled first, as the next check reads `shift.status`. A shift without a status
 * is reported as still syncing, not as a day off.
 */
function TodayStatusStrip({ shift }: { shift: EmployeeAttendanceShift | null }) {
  if (!shift) return <QuietStrip icon="moon-outline" text="Hôm nay không có ca" />;
  if (!shift.status) return <QuietStrip icon="sync-outline" text="Đang đồng bộ dữ liệu ca hôm nay" />;
  // For an unknown status `tone && …` adds no style, so the neutral background and dot of the
  // stylesheet remain and the status text is still shown.
  const tone = statusTone(shift.status);
  return (
    <View testID="today-strip" style={[styles.strip, tone && { backgroundColor: TONE_CHIP_BG[tone] }]}>
      <View style={[styles.dot, tone && { backgroundColor: TONE_SOLID[tone] }]} />
      <TitleAndNote size={13} color={tone ? TONE_TEXT[tone] : 'on-surface'} note={shiftTitle(shift)}>
        {joined(' · ', shift.status, flagsText(shift))}
      </TitleAndNote>
      <Text weight="medium" size={13}>
        {shift.checkInTime ? timesText(shift, '...') : 'Chưa chấm vào'}
      </Text>
    </View>
  );
}

/**
 * Has the same `testID` as the coloured strip, so a test finds the strip in whichever state it is.
 */
const QuietStrip = ({ icon, text }: { icon: HrmIconName; text: string }) => (
  <View testID="today-strip" style={styles.strip}>
    <HrmIcon name={icon} size={16} />
    <Text size={13} color="on-surface-variant" style={hrmLayout.fill}>
      {text}
    </Text>
  </View>
);

/**
 * The radii only need to exceed half the width: a 48 wide avatar with 2 of gap and 2.5 of ring on
 * each side makes 57, and 30 is more than 28.5.
 */
const styles = StyleSheet.create({
  person: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  ring: { padding: 2.5, borderRadius: 30 },
  gap: { padding: 2, borderRadius: 28, backgroundColor: hrmPalette['surface-container-lowest'] },
  strip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    marginTop: 12,
    paddingHorizontal: 12,
    paddingVertical: 8,
    borderRadius: 10,
    backgroundColor: TONE_CHIP_BG.neutral,
  },
  dot: { width: 8, height: 8, borderRadius: 4, backgroundColor: hrmPalette['outline-variant'] },
});
