/*
 * Draws one person who is expected to start, in one of two modes. Outside select mode the card
 * itself does nothing when pressed and carries a button that confirms this one person; in select
 * mode the button goes away and the whole card becomes a checkbox. Being ticked comes from the
 * shared `selection`, looked up by `employeeId`, while both presses are handed to the parent.
 */
import { type GestureResponderEvent, StyleSheet, View } from 'react-native';
import { HrmAvatarInitials, HrmIcon, HrmStatusPill, PressableView, Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { hrmPalette } from '@/theme/hrmPalette';
import { TONE_CHIP_BG, TONE_ICON_COLOR, TONE_SOLID, TONE_TEXT } from '@/theme/hrmTones';
import { joinWithDots } from '@/utils/joinWithDots';
import { type Selection, useIsSelected } from '@/hooks/useSelection';
import { formatVnDate } from '@/utils/vietnamTime';
import type { ExpectedArrival } from '../employeesApi';

type Press = (event?: GestureResponderEvent) => void;
type Props = {
  item: ExpectedArrival;
  selectMode: boolean;
  /**
   * Shared by all rows and keyed by `employeeId`; the row reads it but changes it only through
   * `onToggle`.
   */
  selection: Selection<true>;
  onToggle: Press;
  /**
   * Confirms this person alone, without touching the selection.
   */
  onArrived: Press;
};

export function ExpectedArrivalRow({ item, selectMode, selection, onToggle, onArrived }: Props) {
  const { employeeId, employeeCode, fullName, jobTitleName, joinDate, overdue, missingDocuments } = item;
  // The hook stands on the left of `&&` so that it runs on every render; the other way round it
  // would be skipped outside select mode and break React's hook order. The `selectMode` part keeps
  // a leftover tick from showing when the checkbox is hidden.
  const selected = useIsSelected(selection, employeeId) && selectMode;
  const facts = joinWithDots(jobTitleName, joinDate && `Dự kiến ${formatVnDate(joinDate)}`);
  // `flatMap` drops an entry when its callback returns an empty array, so null documents and empty
  // names vanish: [{ name: 'A' }, null, { name: '' }, { name: 'B' }] gives 'A, B'. A list that is
  // absent or has no usable name gives '', and the line about missing papers isn't drawn.
  const missing = (missingDocuments ?? []).flatMap((document) => document?.name || []).join(', ');
  // `onPress` is undefined outside select mode, so a tap beside the confirm button has no effect.
  return (
    <PressableView
      testID={`ExpectedArrivalsScreen#row-${employeeCode}`}
      accessibilityRole="checkbox"
      aria-checked={selected}
      onPress={selectMode ? onToggle : undefined}
      style={[styles.card, selected && styles.selected]}
      pressedStyle={hrmLayout.pressedLight}
    >
      <View style={styles.head}>
        {selectMode && (
          <HrmIcon name={selected ? 'checkbox' : 'square-outline'} size={24} color={selected ? 'info' : 'outline'} />
        )}
        <HrmAvatarInitials name={fullName} />
        <View style={hrmLayout.texts}>
          <Text weight="semibold" size={15} narrowSize={14} numberOfLines={2}>
            {fullName}
          </Text>
          {!!facts && (
            <Text size={12} color="on-surface-variant">
              {facts}
            </Text>
          )}
        </View>
        {!selectMode && (
          <PressableView
            testID={`ExpectedArrivalsScreen#confirm-${employeeCode}`}
            accessibilityLabel={`Đã đến: ${fullName}`}
            onPress={onArrived}
            style={styles.arrived}
            pressedStyle={hrmLayout.pressedLight}
          >
            <HrmIcon name="checkmark" size={16} color="on-primary" />
            <Text weight="semibold" size={13} color="on-primary">
              Đã đến
            </Text>
          </PressableView>
        )}
      </View>
      {overdue && (
        <HrmStatusPill tone="warning" icon="alert-circle-outline" label="Quá ngày dự kiến, chưa xác nhận đến" />
      )}
      {!!missing && (
        <View testID={`ExpectedArrivalsScreen#missing-docs-${employeeCode}`} style={styles.missing}>
          <HrmIcon name="document-text-outline" size={14} color={TONE_ICON_COLOR.warning} />
          <Text size={12} color={TONE_TEXT.warning} numberOfLines={2} style={hrmLayout.fill}>
            {`Còn thiếu giấy tờ: ${missing}`}
          </Text>
        </View>
      )}
    </PressableView>
  );
}

/**
 * `selected` comes after `card` in the style array and overrides its border and background
 * colours; the layout stays the same, so ticking a card doesn't move the list.
 */
const styles = StyleSheet.create({
  card: { ...hrmLayout.outlinedCard, gap: 8 },
  selected: { borderColor: TONE_SOLID.info, backgroundColor: TONE_CHIP_BG.info },
  head: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  arrived: {
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingHorizontal: 12,
    borderRadius: 24,
    backgroundColor: hrmPalette.primary,
  },
  missing: { flexDirection: 'row', gap: 6 },
});
