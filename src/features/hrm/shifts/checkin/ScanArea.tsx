/*
 * Draws a frame with a moving line and, below it, the text and buttons that fit the shifts, the
 * mode and the camera permission. It reads no codes itself: it shows what `shifts` and `checkin`
 * hold and passes presses back to `checkin`. The frame needs neither of them and runs its
 * animation alone.
 */
import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import Animated, { Easing, useAnimatedStyle, useSharedValue, withRepeat, withTiming } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { CButton } from '@/components/CButton';
import { Text } from '@/components/hrm';
import { R } from '@/theme/R';
import { expiredTitle, notYetText, staleTitle } from './checkinTexts';
import { ExpiredShiftNotice, ShiftsNotice, StaleShiftNotice } from './ShiftNotices';
import type { Checkin } from './useCheckin';
import type { CheckinShifts } from './useCheckinShifts';

const { colors } = R;

type Props = { checkin: Checkin; shifts: CheckinShifts };

/**
 * Chooses one text, the most pressing first; if a shift is expired and another stale, only the
 * first is named here, though both notices appear below. Call it only once the shifts are known,
 * or a missing offer would read as a day without shifts.
 */
function guideText({ offer, expired, stale }: CheckinShifts): string {
  if (expired) return expiredTitle(expired);
  if (stale) return staleTitle(stale);
  // Past this test there is an offer. If `notYetText` yields null or undefined for it, the
  // invitation to scan is shown.
  if (!offer) return 'Hôm nay bạn chưa có ca cần chấm công';
  return notYetText(offer) ?? 'Đưa mã QR tại cửa hàng vào khung để chấm công';
}

/** Lies over the camera while it looks for the code. */
export function ScanArea({ checkin, shifts }: Props) {
  // In bypass mode the button calls `startBypass` even when its title asks for the permission. In
  // normal mode no button appears while `permission` is empty.
  const { isBypass, permission, state, startBypass, askForCamera } = checkin;
  const { bottom } = useSafeAreaInsets();
  const isGranted = permission === 'granted';
  return (
    <View style={styles.area}>
      <ScanFrame />
      <ScrollView style={styles.below} contentContainerStyle={[styles.texts, { paddingBottom: bottom + 16 }]}>
        {shifts.isKnown ? (
          <Text weight="medium" size={15} narrowSize={14} color="white" style={styles.guide}>
            {guideText(shifts)}
          </Text>
        ) : (
          <View style={styles.unknown}>
            <ShiftsNotice shifts={shifts} color="white" />
          </View>
        )}
        {shifts.expired && <ExpiredShiftNotice checkin={checkin} />}
        {shifts.stale && <StaleShiftNotice />}
        {isBypass && (
          <CButton
            fullWidth
            title={isGranted ? 'Tiếp tục chấm công ngoại lệ' : 'Cấp quyền camera'}
            loading={state.waitsFor === 'bypass'}
            onPress={startBypass}
          />
        )}
        {!isBypass && !!permission && !isGranted && (
          <CButton fullWidth title="Cấp quyền camera" onPress={askForCamera} />
        )}
      </ScrollView>
    </View>
  );
}

/**
 * The time for one way down, in milliseconds.
 */
const SWEEP = { duration: 2200, easing: Easing.inOut(Easing.ease) };

/** Four corners, and a line of light that sweeps down between them. */
function ScanFrame() {
  const { width, height } = useWindowDimensions();
  // 400 by 800 gives min(280, 288) = 280. The state keeps the size of the first render, so the
  // frame doesn't change when the window does.
  const [side] = useState(() => Math.min(width * 0.7, height * 0.36));
  const progress = useSharedValue(0);
  useEffect(() => {
    // -1 repeats without end. The repeat isn't reversed, so the line jumps back to the top after
    // each sweep.
    progress.set(withRepeat(withTiming(1, SWEEP), -1));
  }, [progress]);
  // Subtracts the line's own height to keep it inside: with a side of 280 it moves from 0 to 276.
  // `LINE` is declared further down, which works because this runs only after the module has
  // loaded.
  const sweep = useAnimatedStyle(() => ({ transform: [{ translateY: progress.get() * (side - LINE) }] }));
  return (
    <View style={{ width: side, height: side }}>
      {[styles.topLeft, styles.topRight, styles.bottomLeft, styles.bottomRight].map((corner, index) => (
        <View key={index} style={[styles.corner, corner]} />
      ))}
      <Animated.View style={[styles.light, sweep]} />
    </View>
  );
}

/**
 * Shared by the corner borders, the light and the length of its way, so that they change together.
 */
const LINE = 4;

const styles = StyleSheet.create({
  area: { flex: 1, alignItems: 'center', gap: 12, paddingTop: 16 },
  below: { alignSelf: 'stretch' },
  texts: { width: '100%', maxWidth: 480, alignSelf: 'center', gap: 12, paddingHorizontal: 16 },
  guide: {
    alignSelf: 'center',
    paddingHorizontal: 14,
    paddingVertical: 8,
    borderRadius: 12,
    textAlign: 'center',
    backgroundColor: colors.overlay07,
  },
  unknown: { borderRadius: 12, backgroundColor: colors.overlay07 },
  corner: { position: 'absolute', width: 32, height: 32, borderColor: colors.primary },
  topLeft: { top: 0, left: 0, borderTopWidth: LINE, borderLeftWidth: LINE, borderTopLeftRadius: 12 },
  topRight: { top: 0, right: 0, borderTopWidth: LINE, borderRightWidth: LINE, borderTopRightRadius: 12 },
  bottomLeft: { bottom: 0, left: 0, borderBottomWidth: LINE, borderLeftWidth: LINE, borderBottomLeftRadius: 12 },
  bottomRight: { bottom: 0, right: 0, borderBottomWidth: LINE, borderRightWidth: LINE, borderBottomRightRadius: 12 },
  light: { height: LINE, marginHorizontal: 8, borderRadius: LINE / 2, backgroundColor: colors.primary },
});
