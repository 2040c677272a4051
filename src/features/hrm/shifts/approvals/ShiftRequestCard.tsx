/*
 * Renders one waiting shift request as a pressable row: who asks, what is asked for, and how close
 * the deadline is. The card keeps no state: selection comes in through props and a press goes out
 * through `onPress`, so what a press means is up to the parent. Icon and colours follow from the
 * request's type by way of lookup tables, while the tone of the deadline follows from the clock.
 */
import { type GestureResponderEvent, StyleSheet, View } from 'react-native';
import { AvatarOrTick, HrmIcon, HrmStatusPill, PressableView, Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { hrmPalette } from '@/theme/hrmPalette';
import { TONE_CHIP_BG, TONE_ICON_COLOR, TONE_TEXT } from '@/theme/hrmTones';
import { timeAgo } from '@/utils/relativeTime';
import { relativeDeadline } from '@/utils/vietnamTime';
import { SHIFT_APPROVAL_TYPE_LABEL, SHIFT_APPROVAL_VISUAL } from '../shiftLabels';
import type { ShiftApprovalItem } from '../shiftRequestsApi';

/**
 * `selected` draws the border in either mode, but is announced to screen readers only in select
 * mode, where the card acts as a checkbox.
 */
type Props = {
  item: ShiftApprovalItem;
  selectMode: boolean;
  selected: boolean;
  onPress: (event?: GestureResponderEvent) => void;
};

export function ShiftRequestCard({ item, selectMode, selected, onPress }: Props) {
  // Age and deadline depend on the clock: compute them at every render.
  'use no memo';
  const { id, type, employeeName, summary, submittedAt, expiresAt, complianceWarning } = item;
  // A type without an entry borrows the look of a correction, so `icon` and `tone` are there for
  // the lookups below.
  const { icon, tone } = SHIFT_APPROVAL_VISUAL[type] ?? SHIFT_APPROVAL_VISUAL.correction;
  // An empty `deadline` leaves out the pill at the bottom; `overdue` turns its tone from warning
  // to danger.
  const { label: deadline, overdue } = relativeDeadline(expiresAt);
  return (
    <PressableView
      testID={`ShiftApprovals#row-${id}`}
      accessibilityRole={selectMode ? 'checkbox' : 'button'}
      aria-checked={selectMode ? selected : undefined}
      onPress={onPress}
      style={[hrmLayout.card, styles.card, selected && styles.selected]}
      pressedStyle={styles.pressed}
    >
      <AvatarOrTick name={employeeName} selectMode={selectMode} selected={selected} />
      <View style={styles.texts}>
        <View style={styles.title}>
          <Text weight="semibold" size={15} narrowSize={14} numberOfLines={2} style={hrmLayout.fill}>
            {employeeName || 'Nhân viên'}
          </Text>
          {complianceWarning ? (
            <HrmStatusPill variant="solid" tone="danger" icon="warning" label="Cảnh báo" />
          ) : (
            !!submittedAt && (
              <Text size={11} color="on-surface-variant">
                {timeAgo({ dateTime: submittedAt })}
              </Text>
            )
          )}
        </View>
        <View style={[styles.request, { backgroundColor: TONE_CHIP_BG[tone] }]}>
          <HrmIcon name={icon} size={16} color={TONE_ICON_COLOR[tone]} />
          <Text size={13} narrowSize={12} numberOfLines={2} style={hrmLayout.fill}>
            <Text weight="bold" color={TONE_TEXT[tone]}>
              {SHIFT_APPROVAL_TYPE_LABEL[type]}
            </Text>
            {summary ? ` · ${summary}` : ''}
          </Text>
        </View>
        {!!deadline && <HrmStatusPill icon="time-outline" tone={overdue ? 'danger' : 'warning'} label={deadline} />}
      </View>
    </PressableView>
  );
}

/**
 * The transparent border of `card` reserves its width, so selecting a card changes only a colour
 * and doesn't move the content. `selected` has to come after `card` in the style array to win.
 */
const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    gap: 12,
    marginBottom: 8,
    padding: 12,
    borderWidth: 1,
    borderColor: 'transparent',
  },
  selected: { borderColor: hrmPalette.primary },
  pressed: { opacity: 0.85 },
  texts: { flex: 1, gap: 6 },
  title: { flexDirection: 'row', alignItems: 'flex-start', gap: 8 },
  request: { flexDirection: 'row', gap: 6, padding: 8, borderRadius: 8 },
});
