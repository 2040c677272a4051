/*
 * Draws one inbox request as a pressable card that ends in a line of marks for deadline, waiting
 * time and delegation. The row arrives prepared by fromEngine in inboxRules, so the code here only
 * chooses which parts to leave out and how to colour them. InboxRow and Marks each read the
 * deadline against the clock, which is why both opt out of memoization: an unchanged row can still
 * become overdue.
 */
import { type GestureResponderEvent, Pressable, StyleSheet, View } from 'react-native';
import { AvatarOrTick, HrmIcon, Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { hrmPalette } from '@/theme/hrmPalette';
import { SHADOW_CARD, TONE_CHIP_BG, TONE_ICON_COLOR, TONE_SOLID, TONE_TEXT } from '@/theme/hrmTones';
import { timeAgo } from '@/utils/relativeTime';
import { formatWaitSpan, relativeDeadline } from '@/utils/vietnamTime';
import { EmployeeStatusPill } from '../../employees/EmployeeStatusPill';
import type { ApprovalInboxRow } from './inboxRules';

type Props = {
  row: ApprovalInboxRow;
  selectMode: boolean;
  /**
   * Draws the border whenever it is true, but is announced as a checkbox state only in selection
   * mode.
   */
  selected: boolean;
  onPress: (event: GestureResponderEvent) => void;
  testID?: string;
};

export function InboxRow({ row, selectMode, selected, onPress, testID }: Props) {
  // Deadlines depend on the clock, so compute them on every render.
  'use no memo';
  // Needed here for the dot alone, which is red for an urgent or overdue request and otherwise has
  // the type's colour. An urgent request whose deadline is still ahead thus has a red dot above a
  // deadline badge in the warning tone.
  const { overdue } = relativeDeadline(row.deadlineAt);
  return (
    <Pressable
      testID={testID}
      accessibilityRole={selectMode ? 'checkbox' : 'button'}
      aria-checked={selectMode ? selected : undefined}
      onPress={onPress}
      style={({ pressed }) => [styles.card, selected && styles.selected, pressed && styles.pressed]}
    >
      <AvatarOrTick name={row.name} selectMode={selectMode} selected={selected} />
      <View style={styles.texts}>
        <View style={styles.head}>
          <View style={[styles.dot, { backgroundColor: row.urgent || overdue ? TONE_SOLID.danger : row.iconColor }]} />
          <Text weight="semibold" size={15} narrowSize={14} numberOfLines={2} style={hrmLayout.fill}>
            {row.name}
          </Text>
          {!!row.submittedAt && (
            <Text size={11} color="on-surface-variant" style={styles.time}>
              {timeAgo({ dateTime: row.submittedAt })}
            </Text>
          )}
        </View>
        {!!(row.code || row.status) && (
          <View style={hrmLayout.row}>
            {!!row.code && (
              <Text size={12} color="on-surface-variant">
                {row.code}
              </Text>
            )}
            <EmployeeStatusPill status={row.status} />
          </View>
        )}
        <View style={styles.line}>
          <HrmIcon name={row.icon} size={14} color={row.iconColor} />
          <Text weight="medium" size={13} color={row.iconColor} numberOfLines={1} style={hrmLayout.shrink}>
            {row.typeName}
          </Text>
        </View>
        {!!row.detail && (
          <Text size={13} narrowSize={12} color="on-surface-variant" numberOfLines={2}>
            {row.detail}
          </Text>
        )}
        <Marks row={row} />
      </View>
    </Pressable>
  );
}

/**
 * In hours, and inclusive: a wait of exactly 24 is long, 23.5 is not.
 */
const LONG_WAIT = 24;

/** The deadline, how long the request has waited, and who delegated it. */
function Marks({ row: { deadlineAt, waitingHours, viaDelegation } }: { row: ApprovalInboxRow }) {
  'use no memo';
  const { label: deadline, overdue } = relativeDeadline(deadlineAt);
  const span = formatWaitSpan(waitingHours);
  // An empty span is handed on as it is, so that the checks below treat it as no waiting time
  // instead of showing the words without a number.
  const waited = span && `Đã chờ ${span}`;
  // A missing waiting time counts as 0. The result matters only without a deadline label: 30 hours
  // then become a warning badge with an hourglass, whereas beside a deadline badge the same 30
  // hours stay plain text after a dot.
  const isLong = (waitingHours ?? 0) >= LONG_WAIT && !overdue;
  // An empty View would still add its top margin and the column's gap, making rows without marks
  // taller.
  if (!deadline && !waited && !viaDelegation) return null;
  return (
    <View style={styles.marks}>
      {deadline ? (
        <>
          <Badge tone={overdue ? 'danger' : 'warning'} text={deadline} />
          {!!waited && (
            <Text size={12} color={overdue ? TONE_TEXT.danger : 'on-surface-variant'}>
              {`· ${waited}`}
            </Text>
          )}
        </>
      ) : (
        !!waited &&
        (isLong ? (
          <Badge tone="warning" icon text={waited} />
        ) : (
          <Text size={12} color="on-surface-variant">
            {waited}
          </Text>
        ))
      )}
      {viaDelegation && (
        <View style={styles.line}>
          <HrmIcon name="git-branch-outline" size={13} color={TONE_ICON_COLOR.info} />
          <Text size={12} color={TONE_TEXT.info} numberOfLines={2} style={hrmLayout.shrink}>
            {`Uỷ quyền bởi ${viaDelegation.delegatorName ?? 'đồng nghiệp'}`}
          </Text>
        </View>
      )}
    </View>
  );
}

/**
 * The tone is looked up in three tables, for background, icon and text, so a new tone needs an
 * entry in each.
 */
const Badge = ({ tone, icon = false, text }: { tone: 'danger' | 'warning'; icon?: boolean; text: string }) => (
  <View style={[styles.badge, { backgroundColor: TONE_CHIP_BG[tone] }]}>
    {icon && <HrmIcon name="hourglass-outline" size={12} color={TONE_ICON_COLOR[tone]} />}
    <Text weight="medium" size={12} color={TONE_TEXT[tone]}>
      {text}
    </Text>
  </View>
);

/**
 * The card has a transparent border even when unselected. Selecting it changes just the colour, so
 * the contents don't shift by the border's width. `selected` and `pressed` must follow `card` in
 * the style array to override it.
 */
const styles = StyleSheet.create({
  card: {
    ...hrmLayout.rowCard,
    borderWidth: 1,
    borderColor: 'transparent',
    ...SHADOW_CARD,
  },
  selected: { borderColor: hrmPalette.primary },
  pressed: { opacity: 0.85 },
  texts: { flex: 1, gap: 3 },
  head: { flexDirection: 'row', gap: 6 },
  dot: { width: 8, height: 8, marginTop: 7, borderRadius: 4 },
  time: { marginTop: 3 },
  line: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: 5 },
  marks: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 6, rowGap: 4, marginTop: 2 },
  badge: { ...hrmLayout.row, gap: 4, paddingHorizontal: 8, paddingVertical: 2, borderRadius: 8 },
});
