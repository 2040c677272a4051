/*
 * Shows a shift and the menu of what can be done with it. The card turns the shift's nullable
 * fields into text with fallbacks. The menu asks `canChange` and `canGiveAway` about the shift's
 * state, and from their answers disables action cards and explains why. Nothing here changes the
 * shift: a press only calls the parent's callback.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import {
  HrmAvatarInitials,
  HrmCallout,
  HrmCodeBadge,
  HrmIcon,
  HrmIconChip,
  type HrmIconName,
  HrmStatusPill,
  Text,
  TitleAndNote,
} from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { type HrmTone, SHADOW_CARD } from '@/theme/hrmTones';
import { formatShiftWindow, formatVnDateTime } from '@/utils/vietnamTime';
import { EMPLOYEE_STATUS_LABEL, EMPLOYEE_STATUS_TONE } from '../../employees/employeeLabels';
import type { RosterShift } from '../../shifts/rostersApi';
import { SHIFT_STATE_LABEL, SHIFT_STATE_TONE } from '../../shifts/shiftLabels';
import { canChange, canGiveAway, longDayLabel, shiftDayOf } from './shiftEditRules';

/** Whose shift it is, and when. */
export function ShiftCard({ shift }: { shift: RosterShift }) {
  // Missing values are replaced with `||` rather than `??`, so that an empty string is shown as a
  // dash, too, and not as a gap.
  const { employeeName, employeeStatus, position, employeeCode, state, shiftTemplateCode, snapshot, date } = shift;
  // A null status is looked up as an empty key. If no label is found, the pill is left out,
  // whereas a shift state without a label falls back to its raw code.
  const status = EMPLOYEE_STATUS_LABEL[employeeStatus ?? ''];
  // If this comes out empty, `filter(Boolean)` below drops it together with its separator, so the
  // note is then just the day, such as "Th2, 03/03/2025".
  const hours = formatShiftWindow(snapshot?.timeMarkers);
  return (
    <View style={[hrmLayout.card, hrmLayout.stack]}>
      <View style={styles.person}>
        <HrmAvatarInitials name={employeeName || '?'} size={44} />
        <View style={hrmLayout.fill}>
          <Text weight="bold" size={15} numberOfLines={2}>
            {employeeName || '—'}
          </Text>
          <Text size={12} color="on-surface-variant">
            {`${position || '—'} · ${employeeCode || '—'}`}
          </Text>
          <View style={styles.pills}>
            {status && <HrmStatusPill label={status} tone={EMPLOYEE_STATUS_TONE[employeeStatus ?? '']} />}
            <HrmStatusPill label={SHIFT_STATE_LABEL[state] ?? state} tone={SHIFT_STATE_TONE[state]} />
          </View>
        </View>
      </View>
      <View style={hrmLayout.divider} />
      <View style={styles.person}>
        <HrmCodeBadge code={shiftTemplateCode || '—'} />
        <TitleAndNote size={14} note={[longDayLabel(shiftDayOf(date)), hours].filter(Boolean).join(' · ')}>
          {snapshot?.name || '—'}
        </TitleAndNote>
      </View>
    </View>
  );
}

/**
 * The callbacks take no arguments, so the parent has to know which shift is meant. For a
 * `scheduled` shift all three actions are open. For `needs_review` the template change is closed,
 * while substituting and cancelling stay open under a warning. In any other state all three are
 * closed and a callout names the state. The two callouts never appear together, since
 * `canGiveAway` holds for `needs_review`.
 */
type MenuProps = { shift: RosterShift; onChange: () => void; onSubstitute: () => void; onCancel: () => void };

/** What can be done with the shift. */
export const ShiftMenu = ({ shift: { state, createdAt }, onChange, onSubstitute, onCancel }: MenuProps) => (
  <>
    {state === 'needs_review' && (
      <HrmCallout tone="warning" title="Ca cần xem xét">
        Tình trạng bảo vệ của NV đã thay đổi, ca có thể vi phạm quy định. Hãy huỷ ca hoặc gán NV thay thế để bảo đảm
        tuân thủ.
      </HrmCallout>
    )}
    {!canGiveAway(state) && (
      <HrmCallout tone="warning" title="Không thể chỉnh sửa">
        {`Chỉ ca đang ở trạng thái “đã xếp ca” hoặc “cần xem xét” mới được gán NV thay thế hoặc huỷ. Ca này hiện ở trạng thái “${SHIFT_STATE_LABEL[state] ?? state ?? '—'}”.`}
      </HrmCallout>
    )}
    <Text accessibilityRole="header" weight="semibold" size={12} color="on-surface-variant" style={styles.label}>
      Hành động
    </Text>
    <ActionCard
      testID="RosterShiftEdit#change"
      icon="create-outline"
      tone="brand"
      label="Đổi ca mẫu"
      subtitle="Đổi mẫu ca hoặc đổi ngày"
      disabled={!canChange(state)}
      onPress={onChange}
    />
    <ActionCard
      testID="RosterShiftEdit#substitute"
      icon="swap-horizontal-outline"
      tone="info"
      label="Gán NV thay thế"
      subtitle="Huỷ ca này và tạo ca mới cho NV khác"
      disabled={!canGiveAway(state)}
      onPress={onSubstitute}
    />
    <ActionCard
      testID="RosterShiftEdit#cancel"
      icon="trash-outline"
      tone="danger"
      destructive
      label="Huỷ ca"
      subtitle="Xoá ca này và gửi thông báo cho NV"
      disabled={!canGiveAway(state)}
      onPress={onCancel}
    />
    <View style={hrmLayout.card}>
      <Text weight="semibold" size={13}>
        Lịch sử
      </Text>
      <Text size={12} color="on-surface-variant">
        {`Tạo lúc ${formatVnDateTime(createdAt) || '—'}`}
      </Text>
    </View>
  </>
);

type ActionProps = {
  icon: HrmIconName;
  tone: HrmTone;
  label: string;
  subtitle: string;
  /**
   * Changes only the label's colour; no confirmation is asked for here, so that is up to
   * `onPress`.
   */
  destructive?: boolean;
  /**
   * Blocks the press, halves the opacity and puts a small tag where the chevron would be.
   */
  disabled: boolean;
  onPress: () => void;
  testID: string;
};

/**
 * The style is a function because React Native passes it the pressed state. Later entries of the
 * array win, so the disabled opacity must stay last to hold against the pressed style.
 */
const ActionCard = ({ icon, tone, label, subtitle, destructive = false, disabled, onPress, testID }: ActionProps) => (
  <Pressable
    testID={testID}
    accessibilityRole="button"
    disabled={disabled}
    onPress={onPress}
    style={({ pressed }) => [styles.action, pressed && hrmLayout.pressedLight, disabled && styles.disabled]}
  >
    <HrmIconChip icon={icon} tone={tone} size={40} />
    <TitleAndNote size={14} weight="bold" color={destructive ? 'error-strong' : 'on-surface'} note={subtitle}>
      {label}
    </TitleAndNote>
    {disabled ? (
      <Text weight="semibold" size={11} color="on-surface-variant" style={styles.soon}>
        Sắp có
      </Text>
    ) : (
      <HrmIcon name="chevron-forward" size={18} />
    )}
  </Pressable>
);

/**
 * In `pills` and `action` the shared layout is spread first so that the values after it override
 * it; `SHADOW_CARD` comes last and would override those in turn. The components above may use
 * `styles` although it is defined down here, because they read it only when they render.
 */
const styles = StyleSheet.create({
  person: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  pills: { ...hrmLayout.wrap, gap: 6, marginTop: 4 },
  label: { marginHorizontal: 16, marginTop: 4, marginBottom: 8, textTransform: 'uppercase' },
  action: { ...hrmLayout.rowCard, minHeight: 64, alignItems: 'center', ...SHADOW_CARD },
  disabled: { opacity: 0.5 },
  soon: { textTransform: 'uppercase' },
});
