import Ionicons from '@expo/vector-icons/Ionicons';
import { Pressable, StyleSheet, useWindowDimensions, View } from 'react-native';
import Toast, { type ToastConfig, type ToastConfigParams } from 'react-native-toast-message';
import { CText } from '@/components/CText';
import { hideToast, type ToastKind } from '@/platform/toast';
import type { ToastPlace } from '@/platform/toastHosts';
import { R } from '@/theme/R';

const looks = {
  success: { color: '#15803D', icon: 'checkmark-circle' },
  danger: { color: '#C81E1E', icon: 'alert-circle' },
  warning: { color: '#B45309', icon: 'warning' },
  info: { color: '#1D4ED8', icon: 'information-circle' },
} as const satisfies Record<ToastKind, { color: string; icon: keyof typeof Ionicons.glyphMap }>;

const white = R.colors.white();

/** From this width on, tabs fill the left of the screen's top: a toast over them would hold up whoever changes tab. */
const ASIDE_FROM = 700;

function ToastCard({
  kind,
  text1,
  text2,
  onPress,
  position,
  props,
}: ToastConfigParams<{ icon?: ToastKind }> & { kind: ToastKind }) {
  const isAside = useWindowDimensions().width >= ASIDE_FROM && position === 'top';
  const { color, icon } = looks[kind];
  return (
    <Pressable
      testID={`ToastHost#${kind}`}
      accessibilityRole="alert"
      accessibilityLiveRegion="assertive"
      style={[styles.card, isAside && styles.aside, position === 'bottom' && styles.below, { backgroundColor: color }]}
      onPress={() => {
        hideToast();
        onPress?.();
      }}
    >
      <Ionicons name={(props.icon && looks[props.icon]?.icon) ?? icon} size={24} color={white} />
      <View style={[styles.texts, position === 'bottom' && styles.inOneRow]}>
        <CText type="semiBold" lineHeight="medium" color={white}>
          {text1}
        </CText>
        {text2 ? (
          <CText size="small" lineHeight="medium" color={white}>
            {text2}
          </CText>
        ) : null}
      </View>
    </Pressable>
  );
}

const config: ToastConfig = Object.fromEntries(
  (Object.keys(looks) as ToastKind[]).map((kind) => [kind, (toast) => <ToastCard {...toast} kind={kind} />]),
);

/** On a phone toasts leave the header alone: after most of them the next tap is for its back arrow. */
const PHONE_HEADER = 56;

export function Toasts({ statusBarHeight, place }: { statusBarHeight: number; place: ToastPlace }) {
  const headerHeight = useWindowDimensions().width < ASIDE_FROM ? PHONE_HEADER : 8;
  return <Toast config={config} position={place} topOffset={statusBarHeight + headerHeight} bottomOffset={8} />;
}

const styles = StyleSheet.create({
  card: {
    width: '94%',
    maxWidth: 560,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    padding: 14,
    borderRadius: 12,
    boxShadow: '0 4px 12px rgba(0, 0, 0, 0.2)',
  },
  aside: { maxWidth: 480, alignSelf: 'flex-end', marginRight: 8 },
  // Low, because what it lies over is in use.
  below: { width: 'auto', maxWidth: '94%', paddingVertical: 8 },
  texts: { flex: 1 },
  inOneRow: { flexGrow: 0, flexShrink: 1, flexBasis: 'auto', flexDirection: 'row', flexWrap: 'wrap', columnGap: 8 },
});
