/*
 * Draws the card for the day's shift, and the hint that takes its place when there is none. The
 * name, hours and type come from the shift's `snapshot`, while `state` picks the status label and
 * colour. Codes that the tables don't list have fallbacks, so the card still renders for them. The
 * card doesn't navigate by itself: a press goes to `onPress`.
 */
import { StyleSheet, View } from 'react-native';
import { HrmIcon, HrmIconChip, type HrmIconName, HrmStatusPill, PressableView, Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { hrmPalette } from '@/theme/hrmPalette';
import { TONE_ICON_COLOR } from '@/theme/hrmTones';
import { codeTable } from '@/utils/codeTable';
import { formatShiftSnapshotWindow, formatVnTime } from '@/utils/vietnamTime';
import { SHIFT_STATE_LABEL, SHIFT_STATE_TONE } from '../shifts/shiftLabels';
import type { Shift } from '../shifts/shiftsApi';

/**
 * Accepts any string as a key; a type that isn't listed finds nothing, and the card falls back to
 * the clock icon.
 */
const TYPE_ICON = codeTable<string, HrmIconName>({
  regular: 'sunny-outline',
  overnight: 'moon-outline',
  split: 'git-branch-outline',
});

export function TodayShiftCard({ shift, onPress }: { shift: Shift; onPress: () => void }) {
  const { state, snapshot, actualCheckIn } = shift;
  // If this is empty, the clock icon is left out together with the text.
  const window = formatShiftSnapshotWindow(snapshot);
  // One tone colours both the dot on the icon and the status pill, so they always match. An
  // unknown state is neutral, and the pill then shows the raw code as its label.
  const tone = SHIFT_STATE_TONE[state] ?? 'neutral';
  return (
    <PressableView
      testID="TodayShiftCard"
      style={[hrmLayout.card, styles.card]}
      pressedStyle={styles.pressed}
      onPress={onPress}
    >
      <View>
        <HrmIconChip icon={TYPE_ICON[snapshot?.type] ?? 'time-outline'} tone="brand" size={40} />
        <View style={[styles.dot, { backgroundColor: TONE_ICON_COLOR[tone] }]} />
      </View>
      <View style={hrmLayout.fill}>
        <Text weight="semibold" size={15} narrowSize={14} numberOfLines={2}>
          {snapshot?.name || 'Ca làm việc'}
        </Text>
        <View style={styles.times}>
          {!!window && (
            <View style={styles.time}>
              <HrmIcon name="time-outline" size={13} />
              <Text size={13} narrowSize={12} color="on-surface-variant" style={hrmLayout.shrink}>
                {window}
              </Text>
            </View>
          )}
          {!!actualCheckIn && (
            <Text size={13} narrowSize={12} color="on-surface-variant">{`Vào ca ${formatVnTime(actualCheckIn)}`}</Text>
          )}
        </View>
      </View>
      <View style={styles.state}>
        <HrmStatusPill size="sm" label={SHIFT_STATE_LABEL[state] ?? state} tone={tone} />
      </View>
    </PressableView>
  );
}

/** Only show this after a successful fetch. */
export const NoShiftHint = () => (
  <View style={[hrmLayout.card, styles.none]}>
    <HrmIconChip round icon="calendar-clear-outline" size={48} />
    <Text size={14} narrowSize={13} color="on-surface-variant" style={hrmLayout.textCenter}>
      Hôm nay bạn không có ca làm việc
    </Text>
  </View>
);

/**
 * The dot's border has a surface colour, which sets it off from the icon it overlaps; 12 wide with
 * a border of 2 on each side leaves 8 of colour. `state` is capped at 38% so that a long status
 * label can't squeeze out the shift's name.
 */
const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  pressed: { opacity: 0.9 },
  dot: {
    position: 'absolute',
    right: -2,
    bottom: -2,
    width: 12,
    height: 12,
    borderRadius: 6,
    borderWidth: 2,
    borderColor: hrmPalette['surface-container-lowest'],
  },
  times: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 10 },
  time: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: 4 },
  state: { maxWidth: '38%' },
  none: { alignItems: 'center', gap: 8 },
});
