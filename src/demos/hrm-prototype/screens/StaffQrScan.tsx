/*
 * Simulates clocking in and out by QR code as a small state machine: camera, detected, verifying,
 * success. Buttons drive the steps except the one from verifying to success, which a timer takes.
 * One mounted screen covers two rounds, the first a check-in and the second a check-out, and the
 * checkedIn flag tells them apart. That flag and the chosen shift type determine the wording and
 * colours, which are computed once per render and shared by the detected sheet and the success
 * view. Picking a shift type at the top starts over from the camera in any phase.
 */
import { LinearGradient } from 'expo-linear-gradient';
import Check from 'lucide-react-native/icons/check';
import Circle from 'lucide-react-native/icons/circle';
import QrCode from 'lucide-react-native/icons/qr-code';
import X from 'lucide-react-native/icons/x';
import { useEffect, useState } from 'react';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import Animated, { Easing, useAnimatedStyle, useSharedValue, withRepeat, withTiming } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ActionButton, Gradient, IconButton, layout, Pill, PT, Sign, SignTile, Text } from '../kit';
import { useProtoNav } from '../protoNavigation';
import { BRANCH } from '../protoPeople';

const { secondary, status } = PT.color;
/**
 * These colours are written as six-digit hex because the code below appends two more digits for
 * the alpha: ORANGE with "26" becomes #EC842F26, about 15% opaque. A short hex or an rgba string
 * would break those templates.
 */
const ORANGE = '#EC842F';
const GREEN = '#00B937';
const TEAL = '#06908F';
/**
 * White at the given opacity from 0 to 1, so faint(0.1) gives rgba(255,255,255,0.1). The result
 * can't take a hex alpha suffix.
 */
const faint = (opacity: number) => `rgba(255,255,255,${opacity})`;

/**
 * The times ci and co are optional for a pending part, but a completed one needs both, since its
 * row prints them without a check.
 */
type SplitPart = { label: string; time: string; status: 'completed' | 'pending'; ci?: string; co?: string };

/**
 * Typed as a pair because the screen reads parts[0] and parts[1] directly. The labels must differ,
 * as they are the React keys of the rows.
 */
const SPLIT_PARTS: readonly [SplitPart, SplitPart] = [
  { label: 'Phần 1', time: '06:00–10:00', status: 'completed', ci: '06:05', co: '10:02' },
  { label: 'Phần 2', time: '12:00–16:00', status: 'pending' },
];

/**
 * In milliseconds. The tests step to 1499 and then 1500, so they have to change along with it.
 */
const VERIFICATION = 1500;

/**
 * The usual path runs from left to right. Rescanning goes from detected back to camera, and
 * continuing after a check-in goes from success back to camera.
 */
type Phase = 'camera' | 'detected' | 'verifying' | 'success';

/**
 * The parts can be passed in to show a split shift in another state; without them the first part
 * is done and the second is next.
 */
export default function StaffQrScan({ parts = SPLIT_PARTS }: { parts?: typeof SPLIT_PARTS }) {
  const goProto = useProtoNav();
  const { top } = useSafeAreaInsets();
  // Exactly one phase is rendered at a time inside the scroll view, while the header and the shift
  // chips stay visible in all of them.
  const [phase, setPhase] = useState<Phase>('camera');
  const [isSplit, setIsSplit] = useState(false);
  // Turns true when the user continues after a successful check-in, not when the verification
  // ends. The success view relies on this: it still has to say "Check In" for the round just
  // finished.
  const [checkedIn, setCheckedIn] = useState(false);

  // Leaving the verification early stops the timer, so that nobody is checked in.
  useEffect(() => {
    // Other phases need no timer, and returning here leaves them without a cleanup.
    if (phase !== 'verifying') return;
    const timer = setTimeout(() => setPhase('success'), VERIFICATION);
    // Runs when the phase changes and also on unmount, so closing the screen in the middle of a
    // verification leaves no pending update. Choosing a shift after 1000 ms, for example, drops
    // the timer 500 ms before it would fire.
    return () => clearTimeout(timer);
  }, [phase]);

  // Also runs in full when the chip that is already chosen is pressed again, which makes it a
  // restart.
  const choose = (split: boolean) => {
    setIsSplit(split);
    // Leaving the verifying phase is what triggers the effect's cleanup, so this line is the
    // actual cancellation.
    setPhase('camera');
    // A newly chosen shift begins with a check-in, even if the previous one was waiting for its
    // check-out.
    setCheckedIn(false);
  };
  const goHome = () => goProto('STAFF-HOME');

  // The first pending part wins, and the second is the fallback even if both are completed. With
  // the default parts the first is completed, so this is "Phần 2". It doesn't depend on checkedIn,
  // so check-in and check-out of one round name the same part.
  const next = parts[0].status === 'pending' ? parts[0] : parts[1];
  // The part text brings its own leading dash so that it can be glued to a label: "Check In" plus
  // the part gives "Check In — Phần 2 (12:00–16:00)". For a normal shift it is empty and the label
  // stands alone.
  const action = {
    label: checkedIn ? 'Check Out' : 'Check In',
    part: isSplit ? ` — ${next.label} (${next.time})` : '',
    color: checkedIn ? ORANGE : GREEN,
  };

  // In the detected phase the low style moves the content to the bottom like a sheet. The reminder
  // about the second part needs a split shift, a pending second part and a check-in round, so it
  // is gone after the check-out. The clock time in the success text is a fixed string.
  return (
    <View style={styles.screen}>
      <View style={[styles.header, { paddingTop: top + 10 }]}>
        <IconButton icon={X} size={18} color="#FFFFFF" bg={faint(0.1)} label="Đóng" onPress={goHome} />
        <Text accessibilityRole="header" size={16} weight="bold" color="#FFFFFF" style={styles.title}>
          Quét QR
        </Text>
        <IconButton icon="solar:flashlight-bold-duotone" size={20} color="#FFFFFF" bg={faint(0.1)} label="Đèn pin" />
      </View>
      <View style={styles.chips}>
        <Chip label="Ca thường" color={ORANGE} isChosen={!isSplit} onPress={() => choose(false)} />
        <Chip label="Ca gãy (US-03)" color={secondary.main} isChosen={isSplit} onPress={() => choose(true)} />
      </View>
      <LinearGradient colors={['#0a0a0f', '#14141f', '#0a0a0f']} style={layout.fill}>
        <ScrollView contentContainerStyle={[styles.stage, phase === 'detected' && styles.low]}>
          {phase === 'camera' && (
            <>
              <ScanFrame />
              <Text size={14} color={faint(0.7)} style={layout.textCenter}>
                Đưa mã QR vào khung để quét
              </Text>
              <View style={styles.wide}>
                <ActionButton label="Mô phỏng quét QR chấm công" onPress={() => setPhase('detected')} />
              </View>
            </>
          )}
          {phase === 'detected' && (
            <Detected
              {...action}
              parts={isSplit ? parts : null}
              checkedIn={checkedIn}
              onVerify={() => setPhase('verifying')}
              onRescan={() => setPhase('camera')}
            />
          )}
          {phase === 'verifying' && (
            <>
              <Spinner />
              <Text size={14} color={faint(0.7)}>
                Đang xác thực 3 lớp...
              </Text>
            </>
          )}
          {phase === 'success' && (
            <>
              <SignTile
                round
                icon={Check}
                color={action.color}
                bg={`${action.color}18`}
                border={action.color}
                tile={88}
                size={40}
              />
              <Text size={22} weight="bold" color="#FFFFFF" style={layout.textCenter}>
                {`${action.label} thành công!`}
              </Text>
              <Text size={14} color={faint(0.7)} style={layout.textCenter}>
                {`${isSplit ? 'Ca gãy' : 'Ca sáng'}${action.part}\n3/3 lớp xác thực hoàn tất · 08:23`}
              </Text>
              {isSplit && parts[1].status === 'pending' && !checkedIn && (
                <View style={styles.reminder}>
                  <Text size={13} weight="semibold" color={secondary.main} style={layout.textCenter}>
                    Phần 2 bắt đầu lúc 12:00 — nhớ quét QR lại
                  </Text>
                </View>
              )}
              <View style={styles.wide}>
                {checkedIn ? (
                  <ActionButton label="Về trang chủ" onPress={goHome} />
                ) : (
                  <ActionButton
                    label="Tiếp tục (demo CI→CO)"
                    onPress={() => {
                      // Switches the label, colours and icon to the check-out round. Both updates
                      // come from one press handler, so React renders them together and the
                      // success view never flashes "Check Out" in between.
                      setCheckedIn(true);
                      setPhase('camera');
                    }}
                  />
                )}
              </View>
              <Link label="Về trang chủ" onPress={goHome} />
            </>
          )}
        </ScrollView>
      </LinearGradient>
    </View>
  );
}

type ChipProps = { label: string; color: string; isChosen: boolean; onPress: () => void };

/**
 * The chosen state shows in three places: the tinted background, the text colour and aria-selected
 * for screen readers. The tint appends "30" to the colour, about 19% opacity, so callers must pass
 * six-digit hex.
 */
const Chip = ({ label, color, isChosen, onPress }: ChipProps) => (
  <Pressable
    accessibilityRole="button"
    aria-selected={isChosen}
    hitSlop={4}
    onPress={onPress}
    style={[styles.chip, { backgroundColor: isChosen ? `${color}30` : faint(0.06) }]}
  >
    <Text size={13} weight="bold" color={isChosen ? color : faint(0.5)}>
      {label}
    </Text>
  </Pressable>
);

const Link = ({ label, onPress }: { label: string; onPress: () => void }) => (
  <Pressable accessibilityRole="button" hitSlop={12} onPress={onPress} style={styles.link}>
    <Text size={13} weight="semibold" color={faint(0.4)}>
      {label}
    </Text>
  </Pressable>
);

/**
 * Each corner mark is one square with borders on two sides only: a vertical style (top or bottom)
 * and a horizontal one (left or right) each add a position and a border. The scan line fades out
 * at both ends because its gradient runs from left to right through transparent.
 */
const ScanFrame = () => (
  <View style={styles.frame}>
    <View style={styles.panel}>
      <Sign icon={QrCode} size={52} color={faint(0.12)} strokeWidth={1.5} />
    </View>
    <View style={[styles.corner, styles.top, styles.left]} />
    <View style={[styles.corner, styles.top, styles.right]} />
    <View style={[styles.corner, styles.bottom, styles.left]} />
    <View style={[styles.corner, styles.bottom, styles.right]} />
    <LinearGradient
      colors={['transparent', ORANGE, 'transparent']}
      start={{ x: 0, y: 0 }}
      end={{ x: 1, y: 0 }}
      style={styles.scanLine}
    />
  </View>
);

/**
 * A ring with a transparent top border; without that gap the rotation couldn't be seen.
 */
function Spinner() {
  const turn = useSharedValue(0);
  useEffect(() => {
    // Goes from 0 to 360 in one second, and -1 repeats it without end. Each round restarts at 0,
    // which looks the same as 360, and the linear easing keeps the speed even across that seam.
    turn.set(withRepeat(withTiming(360, { duration: 1000, easing: Easing.linear }), -1));
  }, [turn]);
  // Reads the shared value inside the animated style, so the rotation advances without React
  // renders.
  const turned = useAnimatedStyle(() => ({ transform: [{ rotate: `${turn.get()}deg` }] }));
  return <Animated.View style={[styles.spinner, turned]} />;
}

/**
 * The label, part and color arrive as a spread of the screen's action object, so renaming a field
 * there means renaming it here.
 */
type DetectedProps = {
  label: string;
  part: string;
  color: string;
  /** The parts of a split shift. Null for a normal shift. */
  parts: readonly SplitPart[] | null;
  /**
   * Picks the icon and the button gradient; the wording already follows it through label.
   */
  checkedIn: boolean;
  onVerify: () => void;
  /**
   * Returns to the camera without touching the shift type or the round.
   */
  onRescan: () => void;
};

/**
 * Holds no state: both callbacks change the parent's phase, which unmounts this sheet. The banner
 * shows label and part together, while the button uses only the label, for example "Bắt đầu xác
 * thực Check In".
 */
const Detected = ({ label, part, color, parts, checkedIn, onVerify, onRescan }: DetectedProps) => (
  <View style={styles.sheet}>
    <View style={styles.line}>
      <SignTile icon="solar:clock-circle-bold-duotone" color={ORANGE} bg={`${ORANGE}26`} tile={48} />
      <View style={layout.fill}>
        <Text size={12} color="#919EAB">
          Đã nhận diện QR chấm công
        </Text>
        <Text size={16} weight="bold" color="#FFFFFF">
          {BRANCH}
        </Text>
      </View>
    </View>
    {parts && (
      <View style={styles.split}>
        <View style={styles.splitHead}>
          <Sign icon="solar:calendar-minimalistic-bold-duotone" size={14} color={TEAL} />
          <Text size={12} weight="bold" color={secondary.main}>
            Ca gãy — 2 phần
          </Text>
        </View>
        {parts.map((one) => (
          <SplitPartRow key={one.label} {...one} />
        ))}
      </View>
    )}
    <View style={[styles.banner, { borderColor: `${color}30`, backgroundColor: `${color}15` }]}>
      <Sign icon={checkedIn ? 'solar:logout-bold-duotone' : 'solar:login-bold-duotone'} size={16} color={color} />
      <Text size={13} weight="bold" color={color} style={layout.shrink}>
        {label + part}
      </Text>
    </View>
    <Pressable accessibilityRole="button" onPress={onVerify}>
      <Gradient colors={checkedIn ? ['#B85E1A', ORANGE] : ['#007A24', GREEN]} style={styles.verify}>
        <Text size={15} weight="bold" color="#FFFFFF">
          {`Bắt đầu xác thực ${label}`}
        </Text>
      </Gradient>
    </Pressable>
    <Link label="Quét lại" onPress={onRescan} />
  </View>
);

/**
 * The status prop is renamed to state because status already names the palette in this module, and
 * the pending colour is read from it. A pending row gets a circle and the "next" pill, a completed
 * one a check mark and its recorded times.
 */
const SplitPartRow = ({ label, time, status: state, ci, co }: SplitPart) => {
  const isPending = state === 'pending';
  return (
    <View style={[styles.part, isPending && styles.pending]}>
      <SignTile
        round
        icon={isPending ? Circle : Check}
        color={isPending ? status.pending : TEAL}
        bg={isPending ? 'rgba(255,171,0,0.15)' : 'rgba(37,192,217,0.15)'}
        tile={24}
      />
      <View style={layout.fill}>
        <Text size={13} weight="semibold" color={isPending ? '#FFFFFF' : faint(0.5)}>
          {`${label}: ${time}`}
        </Text>
        {!isPending && (
          <Text size={11} color={faint(0.35)}>
            {`CI ${ci} · CO ${co}`}
          </Text>
        )}
      </View>
      {isPending && <Pill text="Tiếp theo" color={status.pending} bg="rgba(255,171,0,0.15)" />}
    </View>
  );
};

/**
 * Side of the square scan frame. The scan line sits at half of it, 110 from the top, so both
 * follow a change here.
 */
const FRAME = 220;

/**
 * The stage grows to fill the scroll view, which lets short content be centred while taller
 * content can still scroll. The low style only overrides its justifyContent and must come after it
 * in the style array.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: '#0a0a0f' },
  header: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingHorizontal: 16, paddingBottom: 8 },
  title: { flex: 1, textAlign: 'center' },
  chips: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: 8, padding: 8 },
  chip: { minHeight: 36, justifyContent: 'center', paddingHorizontal: 14, borderRadius: 999 },
  stage: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: 18, padding: 20 },
  low: { justifyContent: 'flex-end' },
  wide: { alignSelf: 'stretch' },
  link: { alignSelf: 'center' },
  reminder: { padding: 12, borderRadius: 12, backgroundColor: 'rgba(37,192,217,0.12)' },
  frame: { width: FRAME, height: FRAME, justifyContent: 'center' },
  panel: { ...layout.center, flex: 1, margin: 14, borderRadius: 12, backgroundColor: faint(0.04) },
  corner: { position: 'absolute', width: 32, height: 32, borderColor: ORANGE },
  top: { top: 0, borderTopWidth: 3 },
  bottom: { bottom: 0, borderBottomWidth: 3 },
  left: { left: 0, borderLeftWidth: 3 },
  right: { right: 0, borderRightWidth: 3 },
  scanLine: { position: 'absolute', top: FRAME / 2, left: 10, right: 10, height: 2 },
  spinner: {
    width: 56,
    height: 56,
    borderWidth: 4,
    borderColor: '#B76E00',
    borderTopColor: 'transparent',
    borderRadius: 28,
  },
  sheet: {
    alignSelf: 'stretch',
    gap: 14,
    padding: 16,
    borderWidth: 1,
    borderColor: faint(0.08),
    borderRadius: 24,
    backgroundColor: '#1a1a26',
  },
  line: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  split: { overflow: 'hidden', borderWidth: 1, borderColor: 'rgba(37,192,217,0.3)', borderRadius: 14 },
  splitHead: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: 12,
    paddingVertical: 8,
    backgroundColor: 'rgba(37,192,217,0.12)',
  },
  part: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingHorizontal: 12,
    paddingVertical: 8,
    borderTopWidth: 1,
    borderTopColor: faint(0.06),
  },
  pending: { backgroundColor: 'rgba(37,192,217,0.06)' },
  banner: { flexDirection: 'row', alignItems: 'center', gap: 8, padding: 12, borderWidth: 1, borderRadius: 12 },
  verify: { minHeight: 52, alignItems: 'center', justifyContent: 'center', padding: 10, borderRadius: 14 },
});
