/*
 * Shows the attendance of one employee's shift: the day, the plan, the status, the person and the
 * two selfies. The times and the selfies come from two separate queries. Only the first decides
 * whether the body shows a skeleton, an error or the cards, while the selfie slots show their own
 * loading and failure. Once a shift is there, the cards stay visible during a refetch, and the
 * outdated row gets the joined state of that query. The cards hold no state: they turn the shift
 * into text, mostly through the helpers of `shiftTexts`.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import {
  HrmAvatarInitials,
  HrmCallout,
  HrmDetailSkeleton,
  HrmIcon,
  type HrmIconName,
  HrmOutdatedRow,
  HrmScreenState,
  HrmSectionCard,
  HrmSelfieSlot,
  Text,
  TitleAndNote,
} from '@/components/hrm';
import { joinQueries } from '@/services/query/joinQueries';
import { hrmLayout } from '@/theme/hrmLayout';
import { hrmPalette } from '@/theme/hrmPalette';
import { TONE_SOLID } from '@/theme/hrmTones';
import { formatVnDate, formatVnDateTime, formatVnTime, vnWeekday } from '@/utils/vietnamTime';
import type { ShiftAttendance } from '../reportsApi';
import { useShiftSelfieQuery } from '../useReportsQueries';
import { dayTypeLabel, plannedWindow, shiftStatus, shownName } from './shiftTexts';
import { useOpenedShift } from './useOpenedShift';

/**
 * `fullName` is only a fallback for the time before the answer, or for an answer that has no name.
 */
type Props = { shiftId: string; employeeId: string; date: string; fullName?: string };
/**
 * The answer may lack a shift. The cards take the non-null type because the body renders them only
 * after checking for one.
 */
type Shift = NonNullable<ShiftAttendance['shift']>;

/** One shift with its times and selfies, on a screen of its own or in a panel. */
export function ShiftAttendanceBody({ shiftId, employeeId, date, fullName }: Props) {
  // The screen around this body calls the same hook with the same arguments, so both read one
  // cache entry and the header agrees with the cards.
  const attendance = useOpenedShift(shiftId, employeeId, date);
  // Keyed by the shift alone and not chained to the attendance, so the photos needn't wait for the
  // times.
  const selfies = useShiftSelfieQuery(shiftId);
  // The empty object allows destructuring before the first answer. An answer without a shift ends
  // up as an error too, as soon as nothing is being fetched.
  const { shift, employee } = attendance.data ?? {};
  // The selfie query is left out on purpose of this state: if it were joined, a failed photo would
  // count as a failure of the times.
  const state = joinQueries(attendance);
  return (
    <HrmScreenState
      isLoading={attendance.isFetching && !shift}
      skeleton={<HrmDetailSkeleton sections={2} sectionRows={3} />}
      isError={!shift}
      error={attendance.error}
      onRetry={state.onRetry}
    >
      <HrmOutdatedRow list={state} what="Giờ chấm công" />
      {shift && (
        <ScrollView contentContainerStyle={hrmLayout.form}>
          <DayCard shift={shift} />
          <StatusLine shift={shift} />
          <PersonCard shift={shift} name={shownName(employee, fullName)} />
          <Selfies {...selfies} />
        </ScrollView>
      )}
    </HrmScreenState>
  );
}

/**
 * `durationHours` falls back only on null or undefined, so a length of 0 reads "0h" and an unknown
 * one "—h". The second chip depends on `isNightShift`, not on a comparison of the planned times.
 */
const DayCard = ({ shift }: { shift: Shift }) => (
  <View style={[hrmLayout.card, hrmLayout.stack]}>
    <View style={hrmLayout.spread}>
      <View style={hrmLayout.shrink}>
        <Text weight="semibold" size={16} narrowSize={15}>
          {`${vnWeekday(shift.date)}, ${formatVnDate(shift.date)}`}
        </Text>
        <Text size={14} color="on-surface-variant">
          {plannedWindow(shift)}
        </Text>
      </View>
      <View style={styles.hours}>
        <Text weight="bold" size={22}>{`${shift.durationHours ?? '—'}h`}</Text>
        <Text size={11} color="on-surface-variant">
          giờ ca
        </Text>
      </View>
    </View>
    <View style={hrmLayout.wrap}>
      <Chip icon="calendar-outline" label={dayTypeLabel(shift.dayType)} />
      <Chip
        icon={shift.isNightShift ? 'moon-outline' : 'sunny-outline'}
        label={shift.isNightShift ? 'Ca qua đêm' : 'Ca trong ngày'}
      />
    </View>
  </View>
);

const Chip = ({ icon, label }: { icon: HrmIconName; label: string }) => (
  <View style={styles.chip}>
    <HrmIcon name={icon} size={13} />
    <Text size={12} color="on-surface-variant">
      {label}
    </Text>
  </View>
);

/**
 * A status without a tone still gets a dot, in the neutral outline colour, so the row keeps its
 * layout when the service sends a status that the table lacks.
 */
function StatusLine({ shift }: { shift: Shift }) {
  const { label, tone } = shiftStatus(shift);
  return (
    <View style={[hrmLayout.row, styles.status]}>
      <View style={[hrmLayout.dot, { backgroundColor: tone ? TONE_SOLID[tone] : hrmPalette['outline-variant'] }]} />
      <Text accessibilityRole="header" weight="semibold" size={12} color="on-surface-variant" style={styles.title}>
        {label}
      </Text>
    </View>
  );
}

/**
 * The dot on the avatar takes its tone from the same `shiftStatus` as the status line, so the two
 * can't disagree. Without a name the title reads "Nhân viên", while the avatar gets the undefined
 * name itself.
 */
function PersonCard({ shift, name }: { shift: Shift; name?: string }) {
  // A night shift from 22:00 to 06:00 gives "Ca đêm 22:00–06:00". The store is appended after a
  // dot only if the shift has one.
  const window = `${shift.isNightShift ? 'Ca đêm' : 'Ca'} ${plannedWindow(shift)}`;
  return (
    <View style={[hrmLayout.card, hrmLayout.row]}>
      <HrmAvatarInitials name={name} size={44} dot={shiftStatus(shift).tone} />
      <TitleAndNote numberOfLines={2} note={shift.storeName ? `${window} · ${shift.storeName}` : window}>
        {name ?? 'Nhân viên'}
      </TitleAndNote>
      <View style={styles.times}>
        <Time icon="log-in-outline" label="Vào ca" at={shift.checkInTime} />
        <Time icon="log-out-outline" label="Ra ca" at={shift.checkOutTime} />
      </View>
    </View>
  );
}

/**
 * The label isn't drawn, since the icon stands for it. The row is therefore one accessible element
 * that reads, for example, "Vào ca: 08:02", or "Vào ca: Chưa chấm" when there is no time.
 */
const Time = ({ icon, label, at }: { icon: HrmIconName; label: string; at?: string | null }) => (
  <View accessible accessibilityLabel={`${label}: ${formatVnTime(at) || 'Chưa chấm'}`} style={styles.time}>
    <HrmIcon name={icon} size={14} />
    <Text weight="medium" size={13} color={at ? 'on-surface' : 'on-surface-variant'}>
      {formatVnTime(at) || 'Chưa chấm'}
    </Text>
  </View>
);

/**
 * Picked from the hook's own result, so the props follow the query's types when these change.
 */
type SelfiesProps = Pick<ReturnType<typeof useShiftSelfieQuery>, 'data' | 'isFetching' | 'isError' | 'refetch'>;

/**
 * The expiry note waits for a settled, successful fetch: during a refetch or after a failure, the
 * date at hand would belong to older URLs.
 */
function Selfies({ data, isFetching, isError, refetch }: SelfiesProps) {
  // One request brings both photos, so the slots share these props, and a retry in either one
  // reloads both. The arrow function keeps the arguments of the press away from `refetch`, which
  // would take them as options.
  const slot = { loading: isFetching, isError, onRetry: () => void refetch() };
  return (
    <>
      <HrmSectionCard icon="camera-outline" iconTone="info" title="Ảnh chấm công">
        <View style={styles.photos}>
          <HrmSelfieSlot {...slot} label="Ảnh vào ca" uri={data?.checkInImageUrl} />
          <HrmSelfieSlot {...slot} label="Ảnh ra ca" uri={data?.checkOutImageUrl} />
        </View>
      </HrmSectionCard>
      {!isFetching && !isError && !!data?.expiresAt && (
        <HrmCallout tone="info" icon="time-outline">
          {`Ảnh hết hiệu lực sau ${formatVnDateTime(data.expiresAt)}`}
        </HrmCallout>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  hours: { alignItems: 'flex-end' },
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingHorizontal: 8,
    paddingVertical: 4,
    borderRadius: 8,
    backgroundColor: hrmPalette['surface-container'],
  },
  status: { marginHorizontal: 20, marginBottom: 8 },
  title: { textTransform: 'uppercase', letterSpacing: 0.4 },
  times: { alignItems: 'flex-start', gap: 4 },
  time: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  photos: { flexDirection: 'row', gap: 12, paddingHorizontal: 16, paddingTop: 8, paddingBottom: 16 },
});
