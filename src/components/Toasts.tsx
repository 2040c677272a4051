import Ionicons from '@expo/vector-icons/Ionicons';
import { useState, useSyncExternalStore } from 'react';
import { Pressable, StyleSheet, useWindowDimensions, View } from 'react-native';
import Toast, { type ToastConfig, type ToastConfigParams } from 'react-native-toast-message';
import { CText } from '@/components/CText';
import { hideToast, type ToastKind } from '@/platform/toast';
import { R } from '@/theme/R';
import { toastStrip } from './toastStrip';

const looks = {
  success: { color: '#15803D', icon: 'checkmark-circle' },
  danger: { color: '#C81E1E', icon: 'alert-circle' },
  warning: { color: '#B45309', icon: 'warning' },
  info: { color: '#1D4ED8', icon: 'information-circle' },
} as const satisfies Record<ToastKind, { color: string; icon: keyof typeof Ionicons.glyphMap }>;

const white = R.colors.white();

/** On a screen without a header, toasts stay clear of the top corners, where a back arrow and a button may be. */
const CORNER = 56;
const HEADER = 40;
/** In a narrower toast, each line would have room for only a word or two. */
const READABLE = 160;

function useStrip(statusBarHeight = 0) {
  const { width } = useWindowDimensions();
  const marked = useSyncExternalStore(toastStrip.subscribe, toastStrip.get);
  if (!marked) return { left: CORNER, top: statusBarHeight, width: width - 2 * CORNER, height: HEADER };
  if (marked.width >= READABLE) return marked;
  // In a strip this narrow, the toast would become a tall column that covers the content below the header. So it also
  // covers the buttons to the right of the strip, and if that is still too narrow, the whole header.
  const left = width - marked.left - 8 < READABLE ? 8 : marked.left;
  return { ...marked, left, width: width - left - 8 };
}

function ToastCard({
  kind,
  text1,
  text2,
  onPress,
  props,
}: ToastConfigParams<{ icon?: ToastKind; isNews?: boolean }> & { kind: ToastKind }) {
  const { left, width, height } = useStrip();
  const { color, icon } = looks[kind];
  // The result of the person's own work is shown in full, even below the header: without its middle, "chưa được lưu"
  // (not saved) would say the opposite. News is cut in the middle, since its point often stands at the end.
  const isWhole = !text2 || !props.isNews;
  const isLow = height < HEADER;
  const [textHeight, setTextHeight] = useState(0);
  // Not exactly two lines, because phones round the height of each line.
  const hasManyLines = textHeight > 2.5 * (isLow ? styles.lowLine : styles.line).lineHeight;
  const line = {
    size: isLow ? 'tiny' : 'small',
    color: white,
    style: isLow ? styles.lowLine : styles.line,
    ...(isWhole ? undefined : ({ numberOfLines: 1, ellipsizeMode: 'middle' } as const)),
  };
  return (
    <View pointerEvents="box-none" style={[styles.strip, { marginLeft: left, width }]}>
      <Pressable
        testID={`ToastHost#${kind}`}
        accessibilityRole="alert"
        accessibilityLiveRegion="assertive"
        style={[styles.card, { minHeight: height, backgroundColor: color }, hasManyLines && styles.tall]}
        onPress={() => {
          hideToast();
          onPress?.();
        }}
      >
        <Ionicons name={(props.icon && looks[props.icon]?.icon) ?? icon} size={18} color={white} />
        <View style={styles.texts} onLayout={({ nativeEvent }) => setTextHeight(nativeEvent.layout.height)}>
          <CText type="semiBold" {...line}>
            {text1}
          </CText>
          {text2 ? <CText {...line}>{text2}</CText> : null}
        </View>
      </Pressable>
    </View>
  );
}

const config: ToastConfig = Object.fromEntries(
  (Object.keys(looks) as ToastKind[]).map((kind) => [kind, (toast) => <ToastCard {...toast} kind={kind} />]),
);

export const Toasts = ({ statusBarHeight }: { statusBarHeight: number }) => (
  <Toast config={config} topOffset={useStrip(statusBarHeight).top} />
);

const styles = StyleSheet.create({
  strip: { alignSelf: 'flex-start', alignItems: 'center' },
  card: {
    width: '100%',
    maxWidth: 640,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: 8,
    borderRadius: 8,
    boxShadow: '0 2px 6px rgba(0, 0, 0, 0.2)',
  },
  tall: { paddingVertical: 6 },
  texts: { flex: 1 },
  // Two lines fill the lowest header or, as `lowLine`, the row of the phone's clock, where the kitchen shows toasts.
  line: { lineHeight: 20 },
  lowLine: { lineHeight: 15 },
});
