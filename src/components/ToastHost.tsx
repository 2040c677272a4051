import Ionicons from '@expo/vector-icons/Ionicons';
import { Pressable, StyleSheet, View } from 'react-native';
import Toast, { type ToastConfig } from 'react-native-toast-message';
import { CText } from '@/components/CText';
import { hideToast, type ToastKind } from '@/platform/toast';
import { R } from '@/theme/R';

const looks = {
  success: { color: '#15803D', icon: 'checkmark-circle' },
  danger: { color: '#C81E1E', icon: 'alert-circle' },
  warning: { color: '#B45309', icon: 'warning' },
  info: { color: '#1D4ED8', icon: 'information-circle' },
} as const satisfies Record<ToastKind, { color: string; icon: keyof typeof Ionicons.glyphMap }>;

const white = R.colors.white();

const config: ToastConfig = Object.fromEntries(
  Object.entries(looks).map(([kind, { color, icon }]) => [
    kind,
    ({ text1, text2, onPress, props }) => (
      <Pressable
        testID={`ToastHost#${kind}`}
        accessibilityRole="alert"
        accessibilityLiveRegion="assertive"
        style={[styles.card, { backgroundColor: color }]}
        onPress={() => {
          hideToast();
          onPress?.();
        }}
      >
        <Ionicons name={looks[props.icon as ToastKind]?.icon ?? icon} size={24} color={white} />
        <View style={styles.texts}>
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
    ),
  ]),
);

/** The one place where toasts appear; the root layout mounts it last. */
export const ToastHost = ({ statusBarHeight = 0 }: { statusBarHeight?: number }) => (
  <Toast config={config} position="top" topOffset={statusBarHeight + 8} />
);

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
  texts: { flex: 1 },
});
