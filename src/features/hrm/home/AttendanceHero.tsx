/*
 * Draws the attendance card on the home screen. The shift and the current time go into
 * resolveShiftHeroView, and the view that comes back decides the caption, the banners, the status
 * chip and which buttons appear. The colours follow from the same view, so text and tone can't
 * disagree. The small components below share the translucent glass style and hold no state, and
 * the skeleton reuses the card's own styles to stand in for it during loading.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, View } from 'react-native';
import { HrmBone, HrmIcon, type HrmIconName, HrmSkeletonPulse, PressableView, Text } from '@/components/hrm';
import { accents } from '@/theme/accents';
import { hrmLayout } from '@/theme/hrmLayout';
import { hrmPalette } from '@/theme/hrmPalette';
import { heroShadow, HRM_GLASS, HRM_GRADIENT, HRM_GRADIENT_GLOW } from '@/theme/hrmTones';
import { useNow } from '@/hooks/useNow';
import { formatVnDate, formatVnTime, ictDayOf, markerTime, vnWeekday } from '@/utils/vietnamTime';
import type { Shift } from '../shifts/shiftsApi';
import { attendanceOf, isLeaving, resolveShiftHeroView, type HeroView } from './heroView';

/**
 * Both the text colour on the gradient and the background of the solid buttons, whose own text
 * then takes the card's accent.
 */
const { textStrong } = HRM_GLASS;

/**
 * Without onOffsite no offsite button is drawn. With it, an expired view gets the solid button,
 * and otherwise allowOffsite gets the plain link. The two exclude each other, which is why they
 * can share a testID.
 */
type Props = {
  shift: Shift | null | undefined;
  hasShiftToday: boolean;
  onCheckIn: () => void;
  /** Opens the check-in or check-out for somebody who can't meet a rule, such as being at the restaurant. */
  onOffsite?: () => void;
};

/** The employee's attendance today and the next action. Reads the clock itself, so that the home doesn't rerender. */
export function AttendanceHero({ shift, hasShiftToday, onCheckIn, onOffsite }: Props) {
  const now = useNow();
  // Worked out again whenever the clock value changes, so a card left open moves on to late or
  // expired without new data.
  const view = resolveShiftHeroView({ shift, hasShiftToday, nowMs: now });
  const { checkedIn, checkedOut } = attendanceOf(shift);
  // The accent colours the card behind the gradient, its shadow, and the icons and text on the
  // solid buttons.
  const { gradient, accent } = toneOf(view, checkedIn);
  // The calendar day in Vietnam, whatever time zone the phone is set to.
  const today = ictDayOf(now);
  // The planned start counts only for a shift of today; otherwise this is false or undefined. The
  // large figure shows the actual check-in first, then this start, and '--:--' when there is
  // neither.
  const start = hasShiftToday && shift?.snapshot?.timeMarkers?.start;
  // Tested with typeof further down, so that zero hours show as "0h" and only a missing number
  // becomes a dash.
  const hours = shift?.actualHours;
  return (
    <View style={[styles.card, { backgroundColor: accent }, heroShadow(accent)]}>
      <LinearGradient colors={gradient} start={{ x: 0, y: 0 }} end={{ x: 1, y: 1 }} style={styles.gradient}>
        <View style={hrmLayout.spread}>
          <View style={hrmLayout.shrink}>
            <Text weight="semibold" size={14} narrowSize={13} color={textStrong}>
              Chấm công hôm nay
            </Text>
            <Text size={12} color={textStrong}>{`${vnWeekday(today)}, ${formatVnDate(today)}`}</Text>
          </View>
          <StateChip view={view} />
        </View>
        <View>
          <Text weight="bold" size={36} narrowSize={30} color={textStrong}>
            {shift?.actualCheckIn ? formatVnTime(shift.actualCheckIn) : start ? markerTime(start) : '--:--'}
          </Text>
          <Text size={13} narrowSize={12} color={textStrong}>
            {view.caption}
          </Text>
        </View>
        {view.warning && (
          <Banner icon="warning">{`Bạn đang trễ ~${view.lateMinutes} phút — hệ thống sẽ ghi nhận đi muộn`}</Banner>
        )}
        {view.expired && (
          <Banner icon="alert-circle">
            Đã hết khung giờ chấm công — dùng &quot;Chấm công bên ngoài&quot; hoặc gửi đơn chỉnh công
          </Banner>
        )}
        <View style={hrmLayout.row}>
          <HeroMetric icon="time-outline" label="Giờ làm" value={typeof hours === 'number' ? `${hours}h` : '—'} />
          <HeroMetric icon="log-in-outline" label="Vào ca" value={(checkedIn && timeOf(shift?.actualCheckIn)) || '—'} />
          <HeroMetric
            icon="log-out-outline"
            label="Ra ca"
            value={(checkedOut && timeOf(shift?.actualCheckOut)) || '—'}
          />
        </View>
        {!!view.ctaLabel && (
          <View style={hrmLayout.row}>
            <WhiteButton testID="AttendanceHero#main" icon={view.ctaIcon} color={accent} onPress={onCheckIn}>
              {view.ctaLabel}
            </WhiteButton>
            <PressableView
              testID="AttendanceHero#qr"
              accessibilityLabel="Quét QR chấm công"
              style={styles.qr}
              pressedStyle={hrmLayout.pressedLight}
              onPress={onCheckIn}
            >
              <HrmIcon name="qr-code-outline" size={22} color={accent} />
            </PressableView>
          </View>
        )}
        {view.expired && onOffsite && (
          <WhiteButton testID="AttendanceHero#offsite" icon="navigate-outline" color={accent} onPress={onOffsite}>
            Chấm công ngoại lệ
          </WhiteButton>
        )}
        {view.allowOffsite && !view.expired && onOffsite && (
          <PressableView
            testID="AttendanceHero#offsite"
            style={styles.link}
            pressedStyle={hrmLayout.pressedLight}
            onPress={onOffsite}
          >
            <HrmIcon name="navigate-outline" size={14} color={textStrong} />
            <Text weight="medium" size={13} color={textStrong}>
              {isLeaving(shift) ? 'Chấm công ra bên ngoài' : 'Chấm công vào bên ngoài'}
            </Text>
          </PressableView>
        )}
      </LinearGradient>
    </View>
  );
}

/**
 * Callers test checkedIn or checkedOut first and put a dash where the result is empty, so a metric
 * is never left blank.
 */
const timeOf = (at?: string | null) => formatVnTime(at);

/**
 * The order of the checks is the priority: expired wins over late, and late over the normal tones.
 * For those first two the accent is the gradient's second colour, so a palette needs at least two
 * entries. A normal card is 'primary' once checked in and 'navy' before that.
 */
function toneOf({ expired, warning }: HeroView, checkedIn: boolean) {
  if (expired) return { gradient: accents.heroExpired, accent: accents.heroExpired[1] };
  if (warning) return { gradient: accents.heroLate, accent: accents.heroLate[1] };
  const name = checkedIn ? 'primary' : 'navy';
  return { gradient: HRM_GRADIENT[name], accent: HRM_GRADIENT_GLOW[name] };
}

function StateChip({ view: { expired, warning, live, statusLabel } }: { view: HeroView }) {
  const { heroDot } = accents;
  // Same priority as in toneOf, so the dot fits the card: a view that is both late and live gets
  // the late dot. The faint colour is left for a view with none of the three flags.
  const dot = expired ? heroDot.expired : warning ? heroDot.late : live ? heroDot.live : HRM_GLASS.textFaint;
  return (
    <View style={[styles.glass, styles.chip]}>
      <View style={[hrmLayout.dot, { backgroundColor: dot }]} />
      <Text weight="semibold" size={12} narrowSize={11} color={textStrong} style={hrmLayout.shrink}>
        {statusLabel}
      </Text>
    </View>
  );
}

/**
 * The text takes the width beside the icon, so a long message wraps there instead of running out
 * of the card.
 */
const Banner = ({ icon, children }: { icon: HrmIconName; children: React.ReactNode }) => (
  <View style={[styles.glass, styles.banner]}>
    <HrmIcon name={icon} size={16} color={textStrong} />
    <Text weight="medium" size={12} color={textStrong} style={hrmLayout.fill}>
      {children}
    </Text>
  </View>
);

/**
 * accessible joins icon, value and label into one element, so a screen reader reads "8h" together
 * with what it measures and not as two separate stops.
 */
export const HeroMetric = ({ icon, label, value }: { icon: HrmIconName; label: string; value: string }) => (
  <View accessible style={[styles.glass, styles.metric]}>
    <View style={styles.metricValue}>
      <HrmIcon name={icon} size={13} color={textStrong} />
      <Text weight="bold" size={14} color={textStrong}>
        {value}
      </Text>
    </View>
    <Text size={11} color={textStrong}>
      {label}
    </Text>
  </View>
);

/**
 * children is limited to a string because it is placed inside a Text.
 */
type ButtonProps = { icon: HrmIconName; color: string; onPress: () => void; testID: string; children: string };

/**
 * Beside the square QR button this one stretches over the rest of the row, and the label may
 * shrink so that the icon keeps its size.
 */
const WhiteButton = ({ icon, color, onPress, testID, children }: ButtonProps) => (
  <PressableView testID={testID} style={styles.button} pressedStyle={hrmLayout.pressedLight} onPress={onPress}>
    <HrmIcon name={icon} size={20} color={color} />
    <Text weight="bold" size={15} color={color} style={hrmLayout.shrink}>
      {children}
    </Text>
  </PressableView>
);

/**
 * Follows the card's layout from top to bottom: title lines and chip, large time, caption, three
 * metrics, main button with the QR square. When the card's layout changes, this should change with
 * it, or the content jumps once loading ends. The three words in the array serve only as keys.
 */
export const AttendanceHeroSkeleton = () => (
  <HrmSkeletonPulse style={[styles.card, styles.gradient, styles.skeleton]}>
    <View style={hrmLayout.spread}>
      <View style={styles.lines}>
        <HrmBone height={12} width={120} />
        <HrmBone height={10} width={80} />
      </View>
      <HrmBone height={24} width={96} radius={12} />
    </View>
    <HrmBone height={34} width={110} />
    <HrmBone height={10} width={180} />
    <View style={hrmLayout.row}>
      {['in', 'out', 'hours'].map((each) => (
        <HrmBone key={each} height={46} radius={12} style={hrmLayout.fill} />
      ))}
    </View>
    <View style={hrmLayout.row}>
      <HrmBone height={48} radius={12} style={hrmLayout.fill} />
      <HrmBone height={48} width={48} radius={12} />
    </View>
  </HrmSkeletonPulse>
);

/**
 * overflow hidden cuts the gradient to the card's round corners. The offsite link is at least 48
 * high to be easy to hit, but its margins of -8 above and below take 16 back, so it uses only 32
 * of the column's height.
 */
const styles = StyleSheet.create({
  card: { marginHorizontal: 16, marginBottom: 16, borderRadius: 16, overflow: 'hidden' },
  gradient: { gap: 10, padding: 14 },
  skeleton: { backgroundColor: hrmPalette['surface-container-low'] },
  lines: { gap: 6 },
  glass: { borderWidth: 1, borderColor: HRM_GLASS.border, backgroundColor: HRM_GLASS.fill },
  chip: { ...hrmLayout.row, gap: 6, maxWidth: '55%', paddingHorizontal: 10, paddingVertical: 4, borderRadius: 14 },
  banner: { flexDirection: 'row', gap: 8, paddingHorizontal: 10, paddingVertical: 6, borderRadius: 10 },
  metric: { flex: 1, alignItems: 'center', paddingHorizontal: 4, paddingVertical: 5, borderRadius: 12 },
  metricValue: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  button: { ...hrmLayout.button, flex: 1, paddingHorizontal: 12, backgroundColor: textStrong },
  qr: { ...hrmLayout.center, width: 48, height: 48, borderRadius: 12, backgroundColor: textStrong },
  link: { ...hrmLayout.row, gap: 6, minHeight: 48, marginVertical: -8, justifyContent: 'center' },
});
