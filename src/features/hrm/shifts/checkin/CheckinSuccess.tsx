/*
 * Ends the check-in with a sheet that confirms the action, the shift, the proofs and any remarks
 * on the attendance. It combines `begun`, which gives the action and the shift's name, with
 * `result`, which gives the part, the layers and the flags. Either may be missing, so the texts
 * have fallbacks. The sheet itself offers two ways on: the home button and, for a part closed
 * automatically, a link to the correction.
 */
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { CButton } from '@/components/CButton';
import { HrmIcon, HrmStatusPill, Text } from '@/components/hrm';
import { goHomeAfterDone } from '@/components/layout/navigation';
import { hrmPalette } from '@/theme/hrmPalette';
import { TONE_ICON_COLOR, TONE_TEXT, type HrmTone } from '@/theme/hrmTones';
import { ATTENDANCE_KIND_LABEL } from '../shiftLabels';
import type { ShiftFlag } from '../shiftsApi';
import { heldLayers, type CheckinState } from './checkinPhases';
import { ProofPills } from './ProofPills';
import { openCorrection } from './ShiftNotices';

/**
 * Each entry holds the flag, its label and its tone, and the pills appear in this order. A flag
 * without an entry gets no pill: `auto_closed_part1` is left out because it has a notice of its
 * own below.
 */
const FLAGS: readonly [ShiftFlag, string, HrmTone][] = [
  ['late_check_in', 'Ghi nhận đi muộn', 'warning'],
  ['early_leave', 'Ghi nhận về sớm', 'warning'],
  ['potential_overtime', 'Có thể tính OT', 'info'],
  ['bypass', 'Chấm công ngoại lệ', 'warning'],
];

/** Shows what was accepted from `state`, not from the offered shift: that is already at its next action. */
export function CheckinSuccess({ state }: { state: CheckinState }) {
  // Added to the footer's own padding: an inset of 34 gives 50 below the button.
  const { bottom } = useSafeAreaInsets();
  // Without `begun`, both the icon's colour and the heading fall back to a check-in. `heldLayers`
  // is asked only if the result has no layers at all; an empty list would be shown as it is.
  const { begun, result } = state;
  // `||` also replaces an empty name. With part 2 and the name 'Ca tối' the line reads 'Phần 2 ·
  // Ca tối'; without a part index, or with 0, it is the name alone.
  const name = begun?.shiftName || 'Ca làm việc';
  // Follows the order of the table, not that of the answer: `bypass` and `late_check_in` together
  // show the late pill first. Without a result the list is empty and its row is left out.
  const shown = FLAGS.filter(([flag]) => result?.flags?.[flag]);
  return (
    <View style={styles.sheet}>
      <ScrollView contentContainerStyle={styles.content}>
        <HrmIcon
          name="checkmark-circle"
          size={88}
          color={TONE_ICON_COLOR[begun?.mode === 'check-out' ? 'brand' : 'success']}
        />
        <Text accessibilityRole="header" weight="bold" size={22} style={styles.centered}>
          {`${ATTENDANCE_KIND_LABEL[begun?.mode ?? 'check-in']} thành công!`}
        </Text>
        <Text size={15} color="on-surface-variant" style={styles.centered}>
          {result?.partIndex ? `Phần ${result.partIndex} · ${name}` : name}
        </Text>
        <ProofPills layers={result?.layers ?? heldLayers(state)} />
        {shown.length > 0 && (
          <View style={styles.flags}>
            {shown.map(([flag, label, tone]) => (
              <HrmStatusPill key={flag} size="md" label={label} tone={tone} />
            ))}
          </View>
        )}
        {result?.flags?.auto_closed_part1 && (
          <View style={styles.notice}>
            <Text size={13} color={TONE_TEXT.warning}>
              Hệ thống đã tự đóng phần 1 theo khung giờ — cần giải trình nếu giờ thực tế khác.
            </Text>
            <Pressable accessibilityRole="link" style={styles.link} onPress={openCorrection}>
              <Text weight="semibold" size={14} color="primary">
                Gửi đơn chỉnh công
              </Text>
            </Pressable>
          </View>
        )}
      </ScrollView>
      <View style={[styles.footer, { paddingBottom: bottom + 16 }]}>
        <CButton testID="CheckinScreen#btnHome" fullWidth size="large" title="Về trang chủ" onPress={goHomeAfterDone} />
      </View>
    </View>
  );
}

/**
 * `flexGrow` centres short content in the free height, yet lets long content grow past it and
 * scroll. The footer lies outside the scroll view, so the home button stays in sight.
 */
const styles = StyleSheet.create({
  sheet: {
    flex: 1,
    marginTop: 8,
    borderTopLeftRadius: 20,
    borderTopRightRadius: 20,
    backgroundColor: hrmPalette['surface-container-lowest'],
  },
  content: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: 14, padding: 24 },
  centered: { textAlign: 'center' },
  flags: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: 8 },
  notice: { maxWidth: 480, padding: 12, borderRadius: 12, backgroundColor: hrmPalette['warning-container'] },
  link: { minHeight: 48, justifyContent: 'center' },
  footer: { paddingHorizontal: 16, paddingTop: 8 },
});
