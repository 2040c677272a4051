/*
 * Lists the shifts of a day as a table with the employee, the shift and its state, optionally
 * split into named groups. It has no state: the caller sorts the items into groups and gives each
 * its texts, flags and press handler. For each item a pressable row works out the warning once and
 * passes it with the item to `Status`, which chooses between pills, warning and note.
 */
import { type GestureResponderEvent, Pressable, StyleSheet, View } from 'react-native';
import { HrmAvatarInitials, HrmIcon, HrmSecondaryBadge, HrmStatusPill, Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { hrmPalette } from '@/theme/hrmPalette';
import { type HrmTone } from '@/theme/hrmTones';
import type { SecondaryAppointment } from '@/utils/hrm/secondaryAppointments';
import type { RosterRow } from '../../shifts/rostersApi';
import type { Shift } from '../../shifts/shiftsApi';
import { shiftTimeRange, shiftWarningLabel } from '../shiftTexts';

/**
 * One shift with everything its row shows. The rows are keyed by `shift.id`, so a shift may be in
 * a group only once, while a person with two shifts can have two rows.
 */
export type ScheduledTableItem = {
  row: RosterRow;
  shift: Shift;
  onPress: (event: GestureResponderEvent) => void;
  /** The shift is at a location that another manager is responsible for. */
  foreign: boolean;
  /** The person's appointments in other units. */
  secondary?: readonly SecondaryAppointment[];
  /**
   * Null or absent leaves out this pill only; the other pills and the warning don't depend on it.
   */
  statusPill?: { label: string; tone: HrmTone } | null;
  /** Shown if there is neither a status nor a warning. */
  note: string;
  /** The shift has just been assigned on this phone. */
  justAssigned: boolean;
  /**
   * The text of a pill in the warning tone. Null or empty leaves the pill out.
   */
  pendingChangeLabel: string | null;
  /**
   * Follows the position below the person's name, and is named in the accessibility label if the
   * shift is foreign.
   */
  locationName?: string;
};

/**
 * `key` identifies the group for React and must be unique in the list, whereas names may repeat.
 */
export type ScheduledTableGroup = {
  key: string;
  /** Empty for a list that isn't grouped. */
  name: string;
  /**
   * The group's heading shows the length of this list, so it counts shifts: somebody with two of
   * them counts twice.
   */
  items: readonly ScheduledTableItem[];
};

/** Who works on a day, on a wide window. */
export const ScheduledTable = ({ groups }: { groups: readonly ScheduledTableGroup[] }) => (
  <View style={styles.table}>
    <View style={[styles.row, styles.head]}>
      <Heading style={hrmLayout.fill}>NHÂN VIÊN</Heading>
      <Heading style={styles.shift}>CA</Heading>
      <Heading style={styles.status}>TÌNH TRẠNG</Heading>
    </View>
    {groups.map(({ key, name, items }) => (
      <View key={key}>
        {!!name && (
          <View style={[styles.row, styles.group]}>
            <HrmIcon name="git-branch-outline" size={13} />
            <Text accessibilityRole="header" weight="semibold" size={11} numberOfLines={1} style={styles.groupName}>
              {name}
            </Text>
            <Text weight="semibold" size={12} color="on-surface-variant">
              {items.length}
            </Text>
          </View>
        )}
        {items.map((item) => (
          <ScheduledTableRow key={item.shift.id} item={item} />
        ))}
      </View>
    ))}
  </View>
);

/**
 * `style` carries the column's width. It must be the style that the rows use for that column, or
 * the headings no longer stand above their content.
 */
const Heading = ({ children, style }: { children: string; style: object }) => (
  <Text weight="semibold" size={11} color="on-surface-variant" style={style}>
    {children}
  </Text>
);

/**
 * What a screen reader says for the row. For a person N with the code S1 it is "N, S1. Mở chi tiết
 * ca", or "N, S1 tại K — ngoài phạm vi quản lý" for a foreign shift at K. An empty code is
 * replaced as well as a missing one, but a location name only if it is missing.
 */
function labelOf({ row, shift, foreign, locationName }: ScheduledTableItem): string {
  const who = `${row.employeeName}, ${shift.shiftTemplateCode || 'ca'}`;
  return foreign ? `${who} tại ${locationName ?? 'địa điểm khác'} — ngoài phạm vi quản lý` : `${who}. Mở chi tiết ca`;
}

/**
 * `foreign` changes the look, the icon and the label, but the row can still be pressed: what
 * happens then is up to the item's `onPress`.
 */
export function ScheduledTableRow({ item }: { item: ScheduledTableItem }) {
  const { row, shift, foreign, secondary, locationName, onPress } = item;
  // Decides about both the bar at the row's edge and the text in `Status`, so the two appear
  // together.
  const warning = shiftWarningLabel(shift);
  // The bar is positioned absolutely and takes no part in the row's layout, so rows with and
  // without a warning keep the same columns. `filter(Boolean)` drops a missing location, which
  // leaves no separator dangling after the position.
  return (
    <Pressable
      testID={`ScheduledRow#${row.employeeId}`}
      accessibilityRole="button"
      accessibilityLabel={labelOf(item)}
      onPress={onPress}
      style={({ pressed }) => [styles.row, styles.item, foreign && styles.foreign, pressed && hrmLayout.pressedRow]}
    >
      {!!warning && <View style={styles.warningBar} />}
      <View style={[hrmLayout.row, hrmLayout.fill]}>
        <HrmAvatarInitials name={row.employeeName} size={34} />
        <View style={hrmLayout.fill}>
          <Text weight="bold" size={14} numberOfLines={2}>
            {row.employeeName}
          </Text>
          <HrmSecondaryBadge items={secondary} />
          <Text size={12} color="on-surface-variant" numberOfLines={1}>
            {[row.position || 'Đang cập nhật', locationName].filter(Boolean).join(' · ')}
          </Text>
        </View>
      </View>
      <View style={styles.shift}>
        <View style={styles.code}>
          <Text weight="bold" size={12} color="on-primary-container" numberOfLines={1}>
            {shift.shiftTemplateCode || '—'}
          </Text>
        </View>
        <Text size={12} color="on-surface-variant" numberOfLines={2}>
          {shiftTimeRange(shift)}
        </Text>
      </View>
      <View style={styles.status}>
        <Status {...item} warning={warning} />
      </View>
      <HrmIcon name={foreign ? 'lock-closed-outline' : 'chevron-forward'} size={16} />
    </Pressable>
  );
}

/**
 * Gets the whole item spread into its props, plus the warning that the row has already worked out.
 */
function Status({
  statusPill,
  justAssigned,
  pendingChangeLabel,
  warning,
  note,
}: ScheduledTableItem & { warning: string | undefined }) {
  // The note is a fallback: a single pill or a warning is enough to hide it. If the note is empty
  // too, the column stays blank.
  if (!statusPill && !justAssigned && !pendingChangeLabel && !warning)
    return (
      !!note && (
        <Text size={12} color="on-surface-variant">
          {note}
        </Text>
      )
    );
  // These don't exclude each other. A shift that has just been assigned and has a warning shows
  // "Vừa xếp" with the warning's text below it.
  return (
    <>
      {statusPill && <HrmStatusPill {...statusPill} />}
      {justAssigned && <HrmStatusPill tone="success" label="Vừa xếp" />}
      {!!pendingChangeLabel && <HrmStatusPill tone="warning" label={pendingChangeLabel} />}
      {!!warning && (
        <Text weight="medium" size={12} color="warning-amber-strong" numberOfLines={2}>
          {warning}
        </Text>
      )}
    </>
  );
}

/**
 * The heading's right padding of 40 is the row's own padding of 14, the gap of 10 and the icon's
 * 16. `shift` and `status` have fixed widths shared by heading and rows, and the employee takes
 * what is left; changing the icon, the gap or the padding means changing the 40 too.
 */
const styles = StyleSheet.create({
  table: { ...hrmLayout.cardFace, overflow: 'hidden' },
  row: { flexDirection: 'row', alignItems: 'center', gap: 10, paddingHorizontal: 14 },
  // Leaves room for the icon at the end of the rows.
  head: { minHeight: 36, paddingRight: 40 },
  group: { minHeight: 34, backgroundColor: hrmPalette['surface-container-low'] },
  groupName: { flex: 1, textTransform: 'uppercase', letterSpacing: 0.4 },
  item: { minHeight: 54, paddingVertical: 8, borderTopWidth: 1, borderTopColor: hrmPalette['surface-variant'] },
  foreign: { opacity: 0.5 },
  warningBar: {
    position: 'absolute',
    left: 0,
    top: 0,
    bottom: 0,
    width: 3,
    backgroundColor: hrmPalette['warning-amber'],
  },
  shift: { width: 132, gap: 2 },
  status: { width: 118, gap: 4 },
  code: {
    alignSelf: 'flex-start',
    maxWidth: '100%',
    paddingHorizontal: 8,
    paddingVertical: 2,
    borderRadius: 6,
    backgroundColor: hrmPalette['primary-container'],
  },
});
