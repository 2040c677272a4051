/*
 * Draws the pictures of the chat login: the hand-off between the two apps, the mark for a broken
 * login, and the scales behind the screens. The chat icon is shared by the first two, so a change
 * to it shows in both. Screen readers get the hand-off as a single image with a label, while the
 * other two are hidden from them as decoration.
 */
import Ionicons from '@expo/vector-icons/Ionicons';
import { StyleSheet, View } from 'react-native';
import Svg, { Defs, LinearGradient, Path, Pattern, Rect, Stop } from 'react-native-svg';
import { CImage } from '@/components/CImage';
import { COLORS } from '@/theme/colors';
import { colorWithAlpha } from '@/theme/colorWithAlpha';
import { IMAGES } from '@/theme/images';

const { velmChatNavy, velmChatCyan, velmChatMenthe, velmChatWarning } = COLORS;

/**
 * The `viewBox` equals the size, so the path is in the same units as the layout. The gradient's id
 * must match the `url(#bubble)` in the fill, or the bubble loses its colour.
 */
const VelmChatIcon = () => (
  <Svg width={88} height={88} viewBox="0 0 88 88">
    <Defs>
      <LinearGradient id="bubble" x1="0" y1="0" x2="1" y2="1">
        <Stop offset="0" stopColor={velmChatCyan} />
        <Stop offset="1" stopColor={velmChatMenthe} />
      </LinearGradient>
    </Defs>
    <Rect width={88} height={88} rx={20} fill={velmChatNavy} />
    <Path
      d="M30 20h28a14 14 0 0 1 14 14v14a14 14 0 0 1-14 14H44L30 73V62a14 14 0 0 1-14-14V34a14 14 0 0 1 14-14z"
      fill="url(#bubble)"
    />
    <Path
      d="M34 33l10 17 10-17"
      fill="none"
      stroke="white"
      strokeWidth={6}
      strokeLinecap="round"
      strokeLinejoin="round"
    />
  </Svg>
);

/** The icons of both apps, with an arrow from this app to the chat app. */
export const ChatLoginHandoff = () => (
  <View accessible accessibilityRole="image" accessibilityLabel="Từ VELM Zuzer sang VELM Chat" style={styles.handoff}>
    <CImage source={IMAGES.APP_ICON} style={styles.appIcon} />
    <View style={[styles.dot, { opacity: 0.45 }]} />
    <View style={[styles.dot, { opacity: 0.7 }]} />
    <Ionicons name="chevron-forward" size={20} color={velmChatCyan} />
    <View style={styles.chatIcon}>
      <VelmChatIcon />
    </View>
  </View>
);

/**
 * Only the icon is dimmed: the badge lies outside the half-transparent view and keeps its full
 * strength.
 */
export const ChatLoginBrokenMark = () => (
  <View aria-hidden style={styles.broken}>
    <View style={{ opacity: 0.55 }}>
      <VelmChatIcon />
    </View>
    <View style={styles.badge}>
      <Ionicons name="warning" size={20} color={velmChatWarning} />
    </View>
  </View>
);

/**
 * Height of the drawing and of the view around it; both use this constant so that neither cuts off
 * the other.
 */
const BAND = 480;
/**
 * The fade covers the last part of the band, from 480 - 220 = 260 down to 480. It ends in solid
 * navy, the shell's own background, so the pattern has no visible lower edge. It has to stay
 * smaller than `BAND`.
 */
const FADE = 220;

/** A pattern of fish scales that fades into the dark background. */
export const VelmChatBackdrop = () => (
  <View aria-hidden style={styles.backdrop}>
    <Svg width="100%" height={BAND}>
      <Defs>
        <Pattern id="scales" width={56} height={56} patternUnits="userSpaceOnUse">
          <Path
            d="M0 0a28 28 0 0 0 56 0M-28 28a28 28 0 0 0 56 0M28 28a28 28 0 0 0 56 0M-28-28a28 28 0 0 0 56 0M28-28a28 28 0 0 0 56 0"
            fill="none"
            stroke={velmChatCyan}
            strokeWidth={1.5}
          />
        </Pattern>
        <LinearGradient id="dark" x1="0" y1="0" x2="0" y2="1">
          <Stop offset="0" stopColor={velmChatNavy} stopOpacity={0} />
          <Stop offset="1" stopColor={velmChatNavy} />
        </LinearGradient>
      </Defs>
      <Rect width="100%" height={BAND} fill="url(#scales)" opacity={0.24} />
      <Rect y={BAND - FADE} width="100%" height={FADE} fill="url(#dark)" />
    </Svg>
  </View>
);

/**
 * The radius of `chatIcon` is the icon's 20 plus the border of 1, so the line follows the corner.
 * The badge hangs 8 over the icon's corner. `pointerEvents: 'none'` keeps the backdrop from taking
 * touches.
 */
const styles = StyleSheet.create({
  handoff: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8 },
  appIcon: { width: 64, height: 64, borderRadius: 14 },
  dot: { width: 6, height: 6, borderRadius: 3, backgroundColor: velmChatCyan },
  chatIcon: { borderRadius: 21, borderWidth: 1, borderColor: colorWithAlpha({ color: velmChatCyan, alpha: 0.35 }) },
  broken: { alignSelf: 'center' },
  badge: {
    position: 'absolute',
    right: -8,
    bottom: -8,
    width: 36,
    height: 36,
    borderRadius: 18,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: velmChatNavy,
  },
  backdrop: { position: 'absolute', top: 0, left: 0, right: 0, height: BAND, pointerEvents: 'none' },
});
