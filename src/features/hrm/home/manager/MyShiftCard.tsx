/*
 * Shows the manager's own shift with its hours, state and check-in time, and below it the buttons
 * for attendance. MyShiftCard takes the result of useHomeShifts and draws a placeholder or a retry
 * row while nothing is known, else the shift or a sentence that there is none. ShiftLine draws the
 * plain record, while CheckinActions follows the clock and takes its buttons from
 * resolveShiftHeroView. The shift in the row and the shift the buttons act on can be two different
 * records.
 */
import { StyleSheet, View } from 'react-native';
import { HrmBone, HrmIcon, HrmIconChip, type HrmIconName, HrmStatusPill, PressableView, Text } from '@/components/hrm';
import { goHrm } from '@/components/layout/navigation';
import { hrmLayout } from '@/theme/hrmLayout';
import { hrmPalette } from '@/theme/hrmPalette';
import { PATH } from '@/utils/routePaths';
import { useNow } from '@/hooks/useNow';
import { formatVnTime } from '@/utils/vietnamTime';
import type { Shift } from '../../shifts/shiftsApi';
import { exceptionPath, resolveShiftHeroView } from '../heroView';
import { firstNotCancelled } from '../pickHomeShift';
import { shiftStatus, shiftWindow } from './managerHomeRules';
import type { HomeShifts } from '../useHomeShifts';

/**
 * The manager's own shift: shows today's first one, with the buttons for the shift to check in to or out of now. After
 * midnight that may still be last evening's shift; then the card shows that one.
 */
export function MyShiftCard({ day, mayCheckIn }: { day: HomeShifts; mayCheckIn: boolean }) {
  const { shifts, today, shift, isKnown, isLoading, onRetry } = day;
  // `shifts` holds yesterday's too. Only the first ten characters of the date count, so a time
  // after the day does no harm, and a shift without a date is left out.
  const ofToday = shifts.filter(({ date }) => date?.slice(0, 10) === today);
  // `shift` takes the row only if it isn't one of today's, such as a night shift of the 10th at
  // 02:00 on the 11th. `includes` compares by identity, which works because pickHomeShift returns
  // the record from this same list and not a copy. Otherwise the first shift of today that isn't
  // cancelled stays in the row, even when the buttons are already for a later one.
  const shown = shift && !ofToday.includes(shift) ? shift : firstNotCancelled(ofToday);
  // A failed or unfinished fetch must not look like a day off, so the sentence that there is no
  // shift needs `isKnown`. A shift that was found is shown even without it.
  if (!shown && !isKnown)
    return <View style={hrmLayout.card}>{isLoading ? <HrmBone height={40} /> : <NotLoaded onRetry={onRetry} />}</View>;
  return (
    <View style={hrmLayout.card}>
      <PressableView
        testID="MyShiftCard"
        style={styles.row}
        pressedStyle={hrmLayout.pressedLight}
        onPress={() => goHrm(PATH.HRM.ATTENDANCE_HISTORY)}
      >
        <HrmIconChip icon="calendar-outline" tone="brand" size={40} />
        <View style={hrmLayout.fill}>
          {shown ? (
            <ShiftLine shift={shown} />
          ) : (
            <Text size={14} narrowSize={13} color="on-surface-variant">
              Hôm nay bạn không có ca được xếp.
            </Text>
          )}
        </View>
        <HrmIcon name="chevron-forward" size={18} color="outline" />
      </PressableView>
      {mayCheckIn && shift && <CheckinActions shift={shift} />}
    </View>
  );
}

/**
 * The whole row is the button; the coloured words at its end have no press handler of their own.
 */
const NotLoaded = ({ onRetry }: { onRetry: () => void }) => (
  <PressableView style={styles.row} pressedStyle={hrmLayout.pressedLight} onPress={onRetry}>
    <HrmIconChip icon="cloud-offline-outline" size={40} />
    <Text size={14} narrowSize={13} color="on-surface-variant" style={hrmLayout.fill}>
      Chưa tải được ca của bạn.{' '}
      <Text weight="semibold" color="primary">
        Thử lại
      </Text>
    </Text>
  </PressableView>
);

function ShiftLine({ shift }: { shift: Shift }) {
  const { start, end } = shiftWindow(shift);
  // Start 07:00 and end 11:00 give " · 07:00 – 11:00", and a missing end gives " · 07:00". Without
  // a start nothing is added, even if there is an end.
  const window = start ? ` · ${[start, end].filter(Boolean).join(' – ')}` : '';
  const { label, tone } = shiftStatus(shift.state);
  return (
    <>
      <Text weight="semibold" size={14} numberOfLines={2}>
        {(shift.snapshot?.name || 'Ca làm việc') + window}
      </Text>
      <View style={hrmLayout.wrap}>
        <HrmStatusPill dot size="sm" label={label} tone={tone} />
        {!!shift.actualCheckIn && (
          <Text size={12} color="on-surface-variant">{`chấm vào ${formatVnTime(shift.actualCheckIn)}`}</Text>
        )}
      </View>
    </>
  );
}

/**
 * No shift is passed along here, whereas the exception route is built from the shift.
 */
const openCheckin = () => goHrm(PATH.HRM.CHECKIN);

/** Reads the clock itself, so that only the buttons rerender as time passes. */
function CheckinActions({ shift }: { shift: Shift }) {
  // Serves both the wide button of an expired view and the small link that is drawn otherwise if
  // `allowOffsite` is set. The two can share a testID because they are never drawn together.
  const openException = () => goHrm(exceptionPath(shift));
  // `hasShiftToday` can be a constant: MyShiftCard draws this component only when it has a shift
  // to act on.
  const view = resolveShiftHeroView({ shift, hasShiftToday: true, nowMs: useNow() });
  return (
    <View style={styles.actions}>
      {view.warning && !!view.lateMinutes && (
        <Text weight="medium" size={13} narrowSize={12} color="warning-amber-strong">
          {`Bạn đang trễ ~${view.lateMinutes} phút — hệ thống sẽ ghi nhận đi muộn`}
        </Text>
      )}
      {!!view.ctaLabel && (
        <WideButton testID="MyShiftCard#main" icon={view.ctaIcon} label={view.ctaLabel} onPress={openCheckin} />
      )}
      {view.expired ? (
        <WideButton
          testID="MyShiftCard#offsite"
          icon="navigate-outline"
          label="Chấm công ngoại lệ"
          onPress={openException}
        />
      ) : (
        view.allowOffsite && (
          <PressableView
            testID="MyShiftCard#offsite"
            style={styles.link}
            pressedStyle={hrmLayout.pressedLight}
            onPress={openException}
          >
            <Text weight="semibold" size={13} color="primary">
              Chấm công bên ngoài
            </Text>
          </PressableView>
        )
      )}
    </View>
  );
}

type ButtonProps = { icon: HrmIconName; label: string; onPress: () => void; testID: string };

const WideButton = ({ icon, label, onPress, testID }: ButtonProps) => (
  <PressableView testID={testID} style={styles.button} pressedStyle={hrmLayout.pressedLight} onPress={onPress}>
    <HrmIcon name={icon} size={20} color="on-primary" />
    <Text weight="bold" size={15} color="on-primary" style={hrmLayout.shrink}>
      {label}
    </Text>
  </PressableView>
);

/**
 * The link keeps a touch height of 48, but its negative margins make it take up only 36 in the
 * column.
 */
const styles = StyleSheet.create({
  row: { minHeight: 48, flexDirection: 'row', alignItems: 'center', gap: 12 },
  actions: { gap: 8, marginTop: 8 },
  button: { ...hrmLayout.button, backgroundColor: hrmPalette.primary },
  link: { minHeight: 48, alignItems: 'center', justifyContent: 'center', marginVertical: -6 },
});
