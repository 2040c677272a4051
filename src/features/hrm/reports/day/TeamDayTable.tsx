/*
 * Draws the wide screen's table of people: column heads, then group titles and rows with shift,
 * check-in, check-out and status. The table is split. TeamDayTable draws the heads and the lines
 * it is given, and the parent renders further lines as list items through the exported
 * TeamDayTableLine. Both parts use the same line component and column widths, so they look like
 * one table. The parent owns the open row and passes it down as `openId`.
 */
import { memo } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { HrmAvatarInitials, HrmIcon, Text } from '@/components/hrm';
import { SteadyRows, type SteadyRowsProps } from '@/components/SteadyRows';
import { hrmLayout } from '@/theme/hrmLayout';
import { hrmPalette } from '@/theme/hrmPalette';
import { HRM_NEUTRAL_ICON, type HrmTone, TONE_CHIP_BG } from '@/theme/hrmTones';
import { minToHm } from '../../coverage/dayMinutes';
import { SectionTitle } from '../SectionTitle';
import { isAlarming, isDrawnAlike, LINE_COLOR } from './teamDayLook';
import { teamDayTableStatus, type TeamDayRow } from './teamDayRules';
import type { TeamDayLineItem } from './teamDayLines';

/**
 * `openId` is the shift id of the row shown in the side panel, null while none is. It is compared
 * by id because a row object may be rebuilt between renders.
 */
type Open = { openId: string | null; onOpen: (row: TeamDayRow) => void };
/**
 * `view` and `above` are handed on to SteadyRows unchanged, and are the same values that the list
 * below gets.
 */
type Props = Open & Pick<SteadyRowsProps, 'view' | 'above'> & { lines: readonly TeamDayLineItem[]; emptyText: string };

/** The head of the table and its first lines; the list under it has the others. */
export const TeamDayTable = ({ lines, emptyText, view, above, ...open }: Props) => (
  <View style={[hrmLayout.fill, styles.table]}>
    <View style={styles.head}>
      <Text {...caption} style={hrmLayout.fill}>
        NHÂN VIÊN
      </Text>
      <Text {...caption} style={styles.shift}>
        CA
      </Text>
      <Text {...caption} style={styles.time}>
        VÀO
      </Text>
      <Text {...caption} style={styles.time}>
        RA
      </Text>
      <Text {...caption} style={styles.statusHead}>
        TÌNH TRẠNG
      </Text>
    </View>
    {lines.length ? (
      <SteadyRows view={view} above={above}>
        {lines.map((line) => (
          <TeamDayTableLine key={line.key} line={line} {...open} />
        ))}
      </SteadyRows>
    ) : (
      <Text size={13} color="on-surface-variant" style={styles.empty}>
        {emptyText}
      </Text>
    )}
  </View>
);

/**
 * A line with a row is a person, one without is a group title. Only the row whose shift is open
 * gets `open` as true, so opening another changes this prop for two rows at most if shift ids are
 * unique.
 */
export const TeamDayTableLine = ({ line, openId, onOpen }: Open & { line: TeamDayLineItem }) =>
  line.row ? (
    <TeamDayTableRow row={line.row} tone={line.tone} open={line.row.shiftId === openId} onPress={onOpen} />
  ) : (
    <SectionTitle {...line} style={styles.group} />
  );

/**
 * `onPress` takes the row, so the parent can pass one function for all rows instead of a closure
 * for each.
 */
type RowProps = { row: TeamDayRow; tone: HrmTone; open: boolean; onPress: (row: TeamDayRow) => void };

/**
 * isDrawnAlike replaces React's own comparison of props. When it returns true, the row keeps its
 * last drawing, together with the `onPress` of that render. A new prop or row field that affects
 * the drawing must be covered there too, or the row can go on showing the old value.
 */
const TeamDayTableRow = memo(function TeamDayTableRow({ row, tone, open, onPress }: RowProps) {
  const { employeeName, role, code, timeText, inMin, outMin, kind } = row;
  const { main, sub } = teamDayTableStatus(row);
  // A split shift's times are joined by " · "; each goes on a line of its own, because the column
  // is just 96 wide. The label for screen readers names person, shift and status, as the columns
  // alone wouldn't tell which is which.
  return (
    <Pressable
      testID={`team-day-${row.shiftId}`}
      accessibilityRole="button"
      accessibilityLabel={`${employeeName}, ${code}, ${main.text}. Mở chi tiết ca`}
      onPress={() => onPress(row)}
      style={({ pressed }) => [styles.row, open && styles.open, pressed && hrmLayout.pressedLight]}
    >
      {isAlarming(kind) && <View style={styles.alarm} />}
      <View style={styles.person}>
        <HrmAvatarInitials name={employeeName} size={36} dot={tone} />
        <View style={hrmLayout.fill}>
          <Text weight="semibold" size={14} numberOfLines={2}>
            {employeeName}
          </Text>
          <Text size={12} color="on-surface-variant" numberOfLines={1}>
            {role}
          </Text>
        </View>
      </View>
      <View style={styles.shift}>
        <Text weight="bold" size={12} numberOfLines={1}>
          {code}
        </Text>
        <Text size={11} color="on-surface-variant" numberOfLines={2}>
          {timeText.replaceAll(' · ', '\n')}
        </Text>
      </View>
      <Time minute={inMin} isLate={kind === 'muon'} />
      <Time minute={outMin} />
      <View style={styles.status}>
        <Text weight="bold" size={12} color={LINE_COLOR[main.tone]} numberOfLines={2}>
          {main.text}
        </Text>
        {sub && (
          <Text size={11} color={LINE_COLOR[sub.tone]} numberOfLines={1}>
            {sub.text}
          </Text>
        )}
      </View>
      <HrmIcon name="chevron-forward" size={CHEVRON} color={HRM_NEUTRAL_ICON} />
    </Pressable>
  );
}, isDrawnAlike);

/**
 * Compares with null and not for truthiness, because minute 0 is a real time. A missing time is a
 * dash in the outline colour, even if `isLate` is set.
 */
const Time = ({ minute, isLate = false }: { minute: number | null; isLate?: boolean }) => (
  <Text
    size={13}
    color={minute === null ? 'outline' : isLate ? 'warning-amber-strong' : 'on-surface'}
    style={styles.time}
  >
    {minute === null ? '—' : minToHm(minute)}
  </Text>
);

/**
 * `as const` keeps the literal types; as a plain string, `weight` or `color` would not fit props
 * that accept certain names only.
 */
const caption = { weight: 'semibold', size: 11, color: 'on-surface-variant' } as const;
/**
 * The icon's size, also counted in the width of the last column head.
 */
const CHEVRON = 18;
const STATUS = 112;

/**
 * The head has no chevron, so its last column is 112 + 18 = 130 wide to match a row's status and
 * icon. The left padding of 12 is likewise the same in both. The alarm bar is positioned
 * absolutely, so it takes no room and doesn't push the columns of its row to the right.
 */
const styles = StyleSheet.create({
  table: {
    overflow: 'hidden',
    borderTopLeftRadius: 12,
    borderTopRightRadius: 12,
    backgroundColor: hrmPalette['surface-container-lowest'],
  },
  head: { flexDirection: 'row', alignItems: 'center', paddingVertical: 8, paddingLeft: 12 },
  shift: { width: 96 },
  time: { width: 46 },
  statusHead: { width: STATUS + CHEVRON },
  status: { width: STATUS },
  empty: { padding: 32, textAlign: 'center' },
  group: { paddingHorizontal: 12, backgroundColor: hrmPalette['surface-container-low'] },
  row: {
    minHeight: 56,
    flexDirection: 'row',
    alignItems: 'center',
    paddingVertical: 6,
    paddingLeft: 12,
    borderTopWidth: 1,
    borderTopColor: hrmPalette['surface-variant'],
    backgroundColor: hrmPalette['surface-container-lowest'],
  },
  open: { backgroundColor: TONE_CHIP_BG.brand },
  alarm: { position: 'absolute', left: 0, top: 0, bottom: 0, width: 3, backgroundColor: hrmPalette.error },
  person: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 8, paddingRight: 8 },
});
