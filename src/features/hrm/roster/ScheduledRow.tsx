/*
 * Draws a card for an employee with one shift: avatar, name lines, template chip, hours, and pills
 * or a warning where they apply. The warning and the hours are worked out from the shift at each
 * render, while the pending change, the status pill and the effect of a tap are the caller's to
 * decide. The remaining props go through to EmployeeLines, which draws the person. There is no
 * state here beyond the feedback while the row is pressed.
 */
import { type GestureResponderEvent, Pressable, StyleSheet, View } from 'react-native';
import { HrmAvatarInitials, HrmIcon, HrmStatusPill, Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { hrmPalette } from '@/theme/hrmPalette';
import { SHADOW_CARD, TONE_ICON_COLOR } from '@/theme/hrmTones';
import type { StatusPill } from '../coverage/coverageEntries';
import type { Shift } from '../shifts/shiftsApi';
import { EmployeeLines, type EmployeeLinesProps } from './EmployeeLines';
import { ProtectedPill } from './ProtectedPill';
import { shiftTimeRange, shiftWarningLabel } from './shiftTexts';

type Props = Omit<EmployeeLinesProps, 'status' | 'children'> & {
  /** A person with two shifts that day has two rows. */
  shift: Shift;
  /** The shift is at a location that another manager is responsible for. */
  foreignLocation?: boolean;
  /** The shift has just been assigned on this phone. */
  justAssigned: boolean;
  /**
   * Shown in the warning tone below the hours; null draws no pill.
   */
  pendingChangeLabel: string | null;
  /**
   * Spread as it is into a pill that is handed to EmployeeLines as a child, after the one for a
   * shift just assigned.
   */
  statusPill: StatusPill | null;
  /**
   * Also called for a shift at a foreign location. Such a row is faded and has a lock in place of
   * the chevron, but it stays pressable, so the caller has to choose what the tap does.
   */
  onPress: (event: GestureResponderEvent) => void;
};

/** A person with one of their shifts of the day. A tap opens the shift. */
export function ScheduledRow({
  shift,
  foreignLocation = false,
  justAssigned,
  pendingChangeLabel,
  statusPill,
  onPress,
  ...person
}: Props) {
  // `person` is what remains once the row's own props are taken out. Its type leaves out `status`,
  // because that comes from this shift and not from the person.
  const { employeeId, employeeName, protectedFlag } = person.row;
  // A text here has two effects: the avatar gets a warning dot, and the text itself appears under
  // a divider at the end of the row.
  const warning = shiftWarningLabel(shift);
  // With no hours the whole line is left out, clock icon included. The `!!` below keeps an empty
  // string from becoming a child of the View, where React Native accepts no bare text.
  const hours = shiftTimeRange(shift);
  return (
    <View style={[styles.card, foreignLocation && styles.foreign]}>
      <Pressable
        testID={`ScheduledRow#${employeeId}`}
        accessibilityRole="button"
        onPress={onPress}
        style={({ pressed }) => [styles.row, pressed && hrmLayout.pressed]}
      >
        <HrmAvatarInitials name={employeeName} size={40} dot={warning ? 'warning' : undefined} />
        <View style={styles.body}>
          <EmployeeLines {...person} status={shift.employeeStatus}>
            {justAssigned && <HrmStatusPill tone="success" label="Vừa xếp" />}
            {statusPill && <HrmStatusPill {...statusPill} />}
          </EmployeeLines>
          <View style={styles.chip}>
            <Text weight="bold" size={12} color="on-primary-container" style={styles.code}>
              {shift.shiftTemplateCode || '—'}
            </Text>
            <View style={styles.dot} />
            <Text size={12} color="on-primary-container" numberOfLines={1} style={hrmLayout.shrink}>
              {shift.snapshot?.name || '—'}
            </Text>
          </View>
          {!!hours && (
            <View style={styles.line}>
              <HrmIcon name="time-outline" size={13} />
              <Text size={12} color="on-surface-variant" style={hrmLayout.shrink}>
                {hours}
              </Text>
            </View>
          )}
          {pendingChangeLabel && <HrmStatusPill tone="warning" label={pendingChangeLabel} />}
          {warning && (
            <View style={[styles.line, styles.warning]}>
              <HrmIcon name="warning-outline" size={13} color={TONE_ICON_COLOR.warning} />
              <Text weight="medium" size={12} color="warning-amber-strong" style={hrmLayout.shrink}>
                {warning}
              </Text>
            </View>
          )}
        </View>
        <HrmIcon name={foreignLocation ? 'lock-closed-outline' : 'chevron-forward'} size={16} />
      </Pressable>
      {protectedFlag && (
        <View style={styles.protected}>
          <ProtectedPill />
        </View>
      )}
    </View>
  );
}

/**
 * The left margin of 64 in `protected` is the row's padding of 12, the avatar of 40 and the gap of
 * 12, so the pill lines up with the text column. Change these together. In the chip, `code` keeps
 * its width and the template's name is cut instead.
 */
const styles = StyleSheet.create({
  card: { marginBottom: 8, borderRadius: 12, backgroundColor: hrmPalette['surface-container-lowest'], ...SHADOW_CARD },
  foreign: { opacity: 0.5 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 12 },
  body: { flex: 1, gap: 3 },
  chip: {
    alignSelf: 'flex-start',
    maxWidth: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    marginTop: 2,
    paddingHorizontal: 8,
    paddingVertical: 3,
    borderRadius: 8,
    backgroundColor: hrmPalette['primary-container'],
  },
  code: { flexShrink: 0 },
  dot: { width: 3, height: 3, borderRadius: 2, backgroundColor: hrmPalette['on-primary-container'] },
  line: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  warning: { marginTop: 4, paddingTop: 6, borderTopWidth: 1, borderTopColor: hrmPalette['surface-variant'] },
  // Outside the row's button, since the pill takes taps of its own.
  protected: { alignSelf: 'flex-start', marginLeft: 64, paddingBottom: 12 },
});
