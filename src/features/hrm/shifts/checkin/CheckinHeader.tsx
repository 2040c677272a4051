/*
 * Draws the top bar of the check-in screen: a close button, the title, a torch button if wanted
 * and, below them, a chip that describes the offered shift. It keeps no state: whether the torch
 * is on and what the buttons do come from the caller. The chip leaves out the details it has no
 * text for.
 */
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { RoundIconButton, Text } from '@/components/hrm';
import { R } from '@/theme/R';
import { hrmLayout } from '@/theme/hrmLayout';
import { joinWithDots } from '@/utils/joinWithDots';
import type { ActionableShift } from '../checkinWindow';
import { partText, SHIFT_TYPE_BADGE, windowText } from './checkinTexts';

const { colors } = R;
/**
 * Shared by both round buttons. `size` is also the width of the spacer that replaces the torch
 * button, so the title stays centred without it.
 */
const BUTTON = { size: 48, iconSize: 22, color: 'white' };

/**
 * A null `offer` hides the chip, and the bar then consists of its first row only.
 */
type Props = {
  title: string;
  offer: ActionableShift | null;
  /** Undefined hides the button: only scanning needs the torch. */
  torch?: { isOn: boolean; onToggle: () => void };
  onClose: () => void;
};

export function CheckinHeader({ title, offer, torch, onClose }: Props) {
  // The bar reaches up behind the status bar and pads its content by the inset itself: an inset of
  // 47 puts the buttons 55 from the top.
  const { top } = useSafeAreaInsets();
  return (
    <View style={[styles.header, { paddingTop: top + 8 }]}>
      <View style={hrmLayout.row}>
        <RoundIconButton
          {...BUTTON}
          testID="CheckinScreen#btnClose"
          icon="close"
          label="Đóng"
          background={colors.white02}
          onPress={onClose}
        />
        <Text accessibilityRole="header" weight="bold" size={17} color="white" numberOfLines={1} style={styles.title}>
          {title}
        </Text>
        {torch ? (
          <RoundIconButton
            {...BUTTON}
            icon={torch.isOn ? 'flash' : 'flash-off'}
            label={torch.isOn ? 'Tắt đèn pin' : 'Bật đèn pin'}
            background={torch.isOn ? colors.primary : colors.white02}
            onPress={torch.onToggle}
          />
        ) : (
          <View style={styles.side} />
        )}
      </View>
      {offer && <ShiftChip {...offer} />}
    </View>
  );
}

/**
 * Takes the fields of the offer as props, since the header spreads it.
 */
function ShiftChip({ shift: { snapshot }, window: { part } }: ActionableShift) {
  // The fallback keeps the key a string if the shift has no snapshot or type. A type without an
  // entry simply gets no badge.
  const badge = SHIFT_TYPE_BADGE[snapshot?.type ?? ''];
  // Tested with `!!` below, so that an empty text becomes false: React Native accepts strings only
  // inside a `Text`.
  const partAndWindow = joinWithDots(partText(part), windowText(part));
  return (
    <View style={styles.chip}>
      <Text weight="semibold" size={13} color="white" numberOfLines={1} style={hrmLayout.shrink}>
        {snapshot?.name || 'Ca làm việc'}
      </Text>
      {!!badge && (
        <View style={styles.badge}>
          <Text weight="medium" size={11} color="white">
            {badge}
          </Text>
        </View>
      )}
      {!!partAndWindow && (
        <Text size={12} color="white" numberOfLines={1}>
          {partAndWindow}
        </Text>
      )}
    </View>
  );
}

/**
 * `title` takes the width left between two sides of equal size. The radius of 999 exceeds half the
 * height of the chip and the badge, which rounds their ends fully.
 */
const styles = StyleSheet.create({
  // Lies above `BusyLayer`, so that the screen can be closed during a request.
  header: { zIndex: 2, gap: 8, paddingHorizontal: 12, paddingBottom: 8, backgroundColor: colors.overlay07 },
  title: { flex: 1, textAlign: 'center' },
  side: { width: BUTTON.size },
  chip: {
    alignSelf: 'center',
    maxWidth: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 12,
    paddingVertical: 6,
    borderRadius: 999,
    backgroundColor: colors.white02,
  },
  badge: { paddingHorizontal: 8, paddingVertical: 1, borderRadius: 999, backgroundColor: colors.white02 },
});
