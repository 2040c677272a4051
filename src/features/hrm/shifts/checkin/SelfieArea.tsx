/*
 * Puts the controls for the photo over the camera picture or, without the permission, a request
 * for it. `checkin` owns the state and handles the presses, and the camera's readiness comes in as
 * a prop. `Place` reads the same state to fill the space between the instruction and the shutter.
 */
import { Pressable, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { CButton } from '@/components/CButton';
import { Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { hrmPalette } from '@/theme/hrmPalette';
import { TONE_TEXT } from '@/theme/hrmTones';
import { R } from '@/theme/R';
import type { CheckinState } from './checkinPhases';
import type { Checkin } from './useCheckin';

/** Lies over the front camera: an oval for the face, and the shutter button. */
export function SelfieArea({ checkin, isCameraReady }: { checkin: Checkin; isCameraReady: boolean }) {
  // Once `state.still` is set, the shutter's label announces the choice of a reason instead of a
  // photo; `pressShutter` handles both.
  const { state, permission, askForCamera, pressShutter, startBypass } = checkin;
  const { bottom } = useSafeAreaInsets();
  // The hooks must stay above the early return: React needs the same ones in each render, and the
  // permission can change in between.
  const { width, height } = useWindowDimensions();
  // An empty permission also ends up here. Only the button's title tells a blocked one apart, as
  // `askForCamera` handles both.
  if (permission !== 'granted')
    return (
      <View style={styles.refused}>
        <Text size={15} color="white" style={hrmLayout.textCenter}>
          Cần quyền camera để chụp ảnh xác thực chấm công.
        </Text>
        <CButton title={permission === 'blocked' ? 'Mở Cài đặt' : 'Cho phép camera'} onPress={askForCamera} />
      </View>
    );
  // The oval is 0.75 times as wide as high: 360 by 800 gives min(320, 324) = 320, thus a width of
  // 240.
  const faceHeight = Math.min(height * 0.4, width * 0.9);
  // Low windows get smaller texts and less padding, which leaves more room for the oval.
  const isLow = height < 640;
  // Blocks a second press while something is awaited. The camera must be ready even if a photo
  // exists and the press only leads to the reasons.
  const isOff = !!state.waitsFor || !isCameraReady;
  return (
    <View style={hrmLayout.fill}>
      <View style={styles.middle}>
        <View style={[styles.face, { height: faceHeight, borderRadius: faceHeight / 2 }]} />
      </View>
      <View style={[styles.controls, { paddingBottom: bottom + (isLow ? 8 : 16) }]}>
        <Text weight="medium" size={15} narrowSize={isLow ? 12 : 14} color="white" style={hrmLayout.textCenter}>
          Đưa khuôn mặt vào khung và chụp ảnh xác thực
        </Text>
        <Place state={state} isLow={isLow} onBypass={startBypass} />
        <Pressable
          testID="CheckinScreen#btnShutter"
          accessibilityRole="button"
          accessibilityLabel={state.still ? 'Chọn lý do' : 'Chụp ảnh'}
          accessibilityState={{ disabled: isOff }}
          disabled={isOff}
          style={({ pressed }) => [styles.shutter, (pressed || isOff) && styles.dimmed]}
          onPress={pressShutter}
        >
          <View style={styles.disc} />
        </Pressable>
      </View>
    </View>
  );
}

type PlaceProps = { state: CheckinState; isLow: boolean; onBypass: () => void };

/** Says whether the position is known, or how far the phone is from the place if that is outside the allowed radius. */
function Place({ state, isLow, onBypass }: PlaceProps) {
  // `outside` wins over a known position, yet doesn't disable the shutter. Both numbers are
  // rounded: 152.6 is shown as ~153m, and 100.3 with a radius of 100 as ~100m.
  const { outside, position, selfieMode } = state;
  if (outside)
    return (
      <View style={[styles.warning, isLow && styles.lowWarning]}>
        <Text weight="semibold" size={isLow ? 12 : 13} color={TONE_TEXT.warning}>
          {`Bạn đang cách điểm chấm công ~${Math.round(outside.distance)}m (ngoài bán kính ${Math.round(outside.radius)}m)`}
        </Text>
        <Text size={isLow ? 11 : 12} color={TONE_TEXT.warning}>
          Bạn vẫn có thể chụp để chấm công; nếu không thành công, hãy dùng &quot;Chấm công ngoại lệ&quot;.
        </Text>
        <Pressable accessibilityRole="link" hitSlop={{ top: 8, bottom: 8 }} style={styles.link} onPress={onBypass}>
          <Text weight="semibold" size={14} color="primary">
            Chấm công ngoại lệ
          </Text>
        </Pressable>
      </View>
    );
  // With neither a position nor the bypass mode this is `false`, and nothing is rendered.
  const text = position
    ? 'Đã lấy vị trí GPS'
    : selfieMode === 'bypass' && 'Chụp ảnh xác thực rồi chọn lý do chấm công ngoài luồng.';
  return (
    !!text && (
      <Text size={13} color="white" style={hrmLayout.textCenter}>
        {text}
      </Text>
    )
  );
}

/**
 * `maxHeight` lets the oval shrink to what the controls leave free, and the ratio narrows it
 * along. The shutter measures 62 + 2 × 5 + 2 × 4 = 80, so its radius of 44 makes it round.
 */
const styles = StyleSheet.create({
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
  face: { maxHeight: '100%', aspectRatio: 0.75, borderWidth: 3, borderColor: 'white' },
  // Dark, so that the white texts are readable over any camera picture.
  controls: { alignItems: 'center', gap: 8, padding: 12, backgroundColor: R.colors.overlay07 },
  warning: { maxWidth: 480, gap: 4, padding: 12, borderRadius: 12, backgroundColor: hrmPalette['warning-container'] },
  lowWarning: { gap: 0, paddingVertical: 6 },
  link: { alignSelf: 'flex-start', minHeight: 32, justifyContent: 'center' },
  shutter: { padding: 5, borderWidth: 4, borderColor: 'white', borderRadius: 44 },
  disc: { width: 62, height: 62, borderRadius: 31, backgroundColor: 'white' },
  dimmed: { opacity: 0.4 },
  refused: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 16, padding: 32 },
});
