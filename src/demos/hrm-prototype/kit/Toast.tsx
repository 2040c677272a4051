import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Text } from '@/components/hrm';
import { PShadow, PT } from '@/theme/PT';
import { Sign, type SignOf } from './Sign';

type Props = {
  icon?: SignOf;
  iconColor?: string;
  title: string;
  text?: string;
  /** Distance from the top. Makes the toast a light card, in place of a dark pill near the bottom. */
  top?: number;
  /** Distance of the dark pill from the system's inset at the bottom. */
  bottom?: number;
};

/** Says what a press has done. Goes into the `over` of the `ProtoFrame`. */
export function Toast({ icon, iconColor, title, text, top, bottom = 96 }: Props) {
  const inset = useSafeAreaInsets().bottom;
  const isLight = top !== undefined;
  const color = isLight ? PT.color.success.dark : '#FFFFFF';
  return (
    <View
      accessibilityLiveRegion="polite"
      pointerEvents="none"
      style={[styles.toast, PShadow.z8, isLight ? [styles.light, { top }] : [styles.dark, { bottom: bottom + inset }]]}
    >
      {icon && <Sign icon={icon} size={20} color={iconColor ?? color} />}
      <View style={styles.texts}>
        <Text size={14} weight="bold" color={color}>
          {title}
        </Text>
        {!!text && (
          <Text size={12} color={color}>
            {text}
          </Text>
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  toast: {
    position: 'absolute',
    left: 16,
    right: 16,
    zIndex: 1001,
    elevation: 1001,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    padding: 14,
    borderRadius: 14,
  },
  light: { borderLeftWidth: 4, borderLeftColor: PT.color.success.main, backgroundColor: PT.color.success.lighter },
  dark: { backgroundColor: PT.color.text.primary },
  texts: { flex: 1 },
});
