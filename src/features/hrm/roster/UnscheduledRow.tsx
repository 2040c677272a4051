/*
 * Draws the card of a person who has no shift that day and offers the ways to give them one. The
 * props decide which controls appear: a checkbox in multi-select, an assign button if `onAssign`
 * is given, the draft with its change and clear buttons, or else the quick templates. The row
 * keeps no state: each tap goes to a callback, and the parent answers with new props such as
 * `draft` or `checked`.
 */
import type { GestureResponderEvent } from 'react-native';
import { Pressable, StyleSheet, View } from 'react-native';
import { HrmAvatarInitials, HrmIcon, HrmStatusPill, Text } from '@/components/hrm';
import { SteadyRows } from '@/components/SteadyRows';
import type { RosterDraft } from '@/stores/useRosterDayStore';
import { hrmLayout } from '@/theme/hrmLayout';
import { hrmPalette } from '@/theme/hrmPalette';
import { TONE_ICON_COLOR } from '@/theme/hrmTones';
import type { ShiftTemplate } from '../shifts/rostersApi';
import { EmployeeLines, type EmployeeLinesProps } from './EmployeeLines';
import { ProtectedPill } from './ProtectedPill';
import { shortHoursLabel } from './quickTemplates';

/**
 * Handlers receive the touch event too, so a parent can use the details of the tap.
 */
type Press = (event: GestureResponderEvent) => void;

/**
 * `status` and `children` are left out because the row fills them itself, from the employee's
 * status and protected flag.
 */
type Props = Omit<EmployeeLinesProps, 'status' | 'children'> & {
  /**
   * May be empty, for instance while templates load; the button for other shifts is still shown
   * then.
   */
  quickTemplates?: readonly ShiftTemplate[];
  /** The shift that is picked but not sent yet. */
  draft: RosterDraft | null;
  /**
   * While set, it appears as a warning pill and takes away the assign and quick buttons. A draft
   * stays visible next to it.
   */
  pendingLabel: string | null;
  /**
   * False hides the assign and quick buttons but not an existing draft. `isResolving` only
   * reserves space, so this is the prop that holds the buttons back.
   */
  canSchedule?: boolean;
  /** The list of people who can be planned is still loading. Empty space is reserved for the buttons. */
  isResolving?: boolean;
  /**
   * Shows the checkbox and hides both the draft and the buttons for planning a single person.
   */
  multiSelect: boolean;
  /**
   * Shown only in multi-select.
   */
  checked: boolean;
  /**
   * Without it the quick buttons are still drawn, but a tap does nothing.
   */
  onPickQuick?: (template: ShiftTemplate, event: GestureResponderEvent) => void;
  /**
   * Serves two buttons: “Ca khác” when nothing is picked and “Đổi” when there is a draft.
   */
  onOpenPicker: Press;
  onClearDraft: Press;
  /** Without it the person can't be ticked. */
  onToggleCheck?: Press;
  /** For a person whose location is unknown: opens the assignment screen instead of picking a template here. */
  onAssign?: Press;
};

/** A person without a shift that day, with buttons to pick one. */
export function UnscheduledRow({
  quickTemplates = [],
  draft,
  pendingLabel,
  canSchedule = true,
  isResolving = false,
  multiSelect,
  checked,
  onPickQuick,
  onOpenPicker,
  onClearDraft,
  onToggleCheck,
  onAssign,
  ...person
}: Props) {
  // `person` holds the props left over for `EmployeeLines`, so `row` is read here and also passed
  // on to it.
  const { employeeId, employeeName, employeeStatus, protectedFlag } = person.row;
  // One gate for both ways to start planning. With `onAssign` it leads to the assign button at the
  // right; without it, and without a draft, to the quick buttons below. Ticking people, a pending
  // label or `canSchedule` being false closes both.
  const canPlan = canSchedule && !multiSelect && !pendingLabel;
  // The draft is only hidden during multi-select, not cleared, so it shows again afterwards if the
  // parent still passes it. The quick buttons can test `draft` itself, because `canPlan` already
  // rules out multi-select and the two values are equal there.
  const shownDraft = multiSelect ? null : draft;
  return (
    <View style={[styles.card, shownDraft && styles.picked]}>
      <View style={styles.row}>
        {multiSelect && (
          <Checkbox
            testID={`UnscheduledRow#check-${employeeId}`}
            label={`Chọn ${employeeName}`}
            checked={checked}
            onPress={onToggleCheck}
          />
        )}
        <HrmAvatarInitials name={employeeName} size={40} dot={protectedFlag ? 'warning' : undefined} />
        <View style={styles.body}>
          <EmployeeLines {...person} status={employeeStatus}>
            {protectedFlag && <ProtectedPill />}
          </EmployeeLines>
          {pendingLabel && <HrmStatusPill tone="warning" label={pendingLabel} />}
        </View>
        {canPlan && onAssign && (
          <Pressable
            accessibilityRole="button"
            accessibilityLabel="Xếp ca"
            onPress={onAssign}
            style={({ pressed }) => [styles.assign, pressed && hrmLayout.pressed]}
          >
            <HrmIcon name="add" size={16} color="on-primary" />
            <Text weight="semibold" size={13} color="on-primary">
              Xếp ca
            </Text>
          </Pressable>
        )}
      </View>
      {/* A pick replaces these buttons with others: the second of two quick taps must not hit those. */}
      <SteadyRows>
        {shownDraft && (
          <View key="draft">
            <View style={styles.draft}>
              <View style={hrmLayout.fill}>
                <View style={styles.draftChip}>
                  <Text weight="semibold" size={12} color="primary" numberOfLines={1}>
                    {shownDraft.template.code} · {shownDraft.template.name}
                  </Text>
                </View>
              </View>
              <TextButton
                testID={`UnscheduledRow#change-${employeeId}`}
                label="Đổi"
                name={employeeName}
                onPress={onOpenPicker}
              />
              <TextButton
                testID={`UnscheduledRow#clear-${employeeId}`}
                label="Bỏ"
                name={employeeName}
                onPress={onClearDraft}
              />
            </View>
            <Text size={12} color="on-surface-variant">
              {shownDraft.template.timeLabel} · chưa xếp, chờ xác nhận
            </Text>
          </View>
        )}
        {isResolving && !pendingLabel && <View key="room" style={styles.quick} />}
        {canPlan && !draft && !onAssign && (
          <View key="quick" style={styles.quick}>
            {quickTemplates.map((template) => (
              <Pressable
                key={template.id}
                testID={`UnscheduledRow#quick-${employeeId}-${template.id}`}
                accessibilityRole="button"
                accessibilityLabel={`Chọn ${template.code} cho ${employeeName}`}
                onPress={(event) => onPickQuick?.(template, event)}
                style={({ pressed }) => [styles.quickButton, pressed && hrmLayout.pressed]}
              >
                <Text weight="bold" size={13} color="primary" numberOfLines={1}>
                  {template.code}
                </Text>
                <Text size={11} color="on-surface-variant" numberOfLines={1}>
                  {shortHoursLabel(template)}
                </Text>
              </Pressable>
            ))}
            <Pressable
              testID={`UnscheduledRow#other-${employeeId}`}
              accessibilityRole="button"
              accessibilityLabel={`Chọn ca khác cho ${employeeName}`}
              onPress={onOpenPicker}
              style={({ pressed }) => [styles.other, pressed && hrmLayout.pressed]}
            >
              <Text weight="medium" size={13} color="info-strong">
                Ca khác
              </Text>
              <HrmIcon name="chevron-down" size={14} color={TONE_ICON_COLOR.info} />
            </Pressable>
          </View>
        )}
      </SteadyRows>
    </View>
  );
}

/**
 * A missing `onPress` is meaningful: it makes the checkbox disabled and dimmed.
 */
type CheckboxProps = { testID: string; label: string; checked: boolean; onPress?: Press };

/**
 * Shows `checked` as given and never flips it itself, so a tap changes nothing until the parent
 * passes a new value. A disabled box can still be shown ticked.
 */
const Checkbox = ({ testID, label, checked, onPress }: CheckboxProps) => (
  <Pressable
    testID={testID}
    accessibilityRole="checkbox"
    accessibilityLabel={label}
    aria-checked={checked}
    disabled={!onPress}
    onPress={onPress}
    style={[styles.check, !onPress && styles.disabled]}
  >
    <View style={[styles.box, checked && styles.ticked]}>
      {checked && <HrmIcon name="checkmark" size={16} color="on-primary" />}
    </View>
  </Pressable>
);

/**
 * `name` is the employee's name and is used only in the accessibility label.
 */
type TextButtonProps = { testID: string; label: string; name: string; onPress: Press };

/**
 * The visible label is the same on each card, so the spoken one adds the person, as in “Bỏ ca đã
 * chọn của …”.
 */
const TextButton = ({ testID, label, name, onPress }: TextButtonProps) => (
  <Pressable
    testID={testID}
    accessibilityRole="button"
    accessibilityLabel={`${label} ca đã chọn của ${name}`}
    onPress={onPress}
    style={({ pressed }) => [styles.textButton, pressed && hrmLayout.pressed]}
  >
    <Text weight="semibold" size={13} color="primary">
      {label}
    </Text>
  </Pressable>
);

/**
 * The card has a transparent border from the start, so a pick only changes its colour and the
 * content doesn't move by 1.5. The checkbox can be touched on 48 × 48, but its side margins of -12
 * reduce the width it takes up to 24, that of the visible box. `quick` is also the style of the
 * empty space during loading: at least 48 high plus a margin of 8, so the buttons can appear there
 * without pushing the cards below.
 */
const styles = StyleSheet.create({
  card: { ...hrmLayout.cardFace, marginBottom: 8, padding: 12, borderWidth: 1.5, borderColor: 'transparent' },
  picked: { borderColor: hrmPalette.primary },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  body: { flex: 1, gap: 3 },
  disabled: { opacity: 0.4 },
  check: { width: 48, height: 48, marginLeft: -12, marginRight: -12, alignItems: 'center', justifyContent: 'center' },
  box: { ...hrmLayout.center, width: 24, height: 24, borderWidth: 2, borderRadius: 6, borderColor: hrmPalette.outline },
  ticked: { borderColor: hrmPalette.primary, backgroundColor: hrmPalette.primary },
  assign: {
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingHorizontal: 14,
    borderRadius: 24,
    backgroundColor: hrmPalette.primary,
  },
  // As high as the quick buttons that it replaces.
  draft: { minHeight: 48, flexDirection: 'row', alignItems: 'center', gap: 4, marginTop: 8 },
  draftChip: {
    alignSelf: 'flex-start',
    maxWidth: '100%',
    paddingHorizontal: 8,
    paddingVertical: 2,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderRadius: 8,
    borderColor: hrmPalette.primary,
  },
  textButton: { minWidth: 48, minHeight: 48, alignItems: 'center', justifyContent: 'center' },
  quick: { minHeight: 48, flexDirection: 'row', gap: 8, marginTop: 8 },
  quickButton: {
    flex: 1,
    minHeight: 48,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 4,
    borderWidth: 1,
    borderRadius: 10,
    borderColor: hrmPalette['outline-variant'],
  },
  // Stays on the right, also while there are no quick buttons yet.
  other: { ...hrmLayout.center, marginLeft: 'auto', minHeight: 48, flexDirection: 'row', gap: 4, paddingHorizontal: 8 },
});
