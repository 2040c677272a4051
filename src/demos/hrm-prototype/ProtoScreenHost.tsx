/*
 * Looks up the component for a screen's short name and renders it, with the pill that calls
 * `goBack` on top. A name without a component gets a placeholder, which shows the screen's title
 * and what `protoFile` returns for it. The top inset is read once here and positions both the pill
 * and the placeholder's content.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { goBack } from '@/components/goBack';
import { HrmIcon, Text } from '@/components/hrm';
import { PT } from '@/theme/PT';
import { PROTO_COMPONENTS } from './protoComponents';
import { protoFile } from './protoNavigation';
import { PROTO_BY_SHORT } from './protoScreens';

/** A mock-up screen, below a floating pill that leads back to the gallery. */
export function ProtoScreenHost({ short }: { short: string }) {
  const { top } = useSafeAreaInsets();
  // Has a capital letter because JSX would take a lower-case name for a built-in element.
  const Screen = PROTO_COMPONENTS[short];
  return (
    <View style={styles.screen}>
      {Screen ? <Screen /> : <Placeholder short={short} top={top} />}
      <Pressable accessibilityRole="button" hitSlop={8} onPress={goBack} style={[styles.pill, { top: top + 6 }]}>
        <HrmIcon name="chevron-back" size={15} color="#FFFFFF" />
        <Text size={12} weight="bold" color="#FFFFFF">
          Thư viện
        </Text>
      </Pressable>
    </View>
  );
}

/**
 * `paddingTop` overrides the general `padding` of 24 and keeps the content clear of the pill: with
 * an inset of 47, the pill starts at 53 and the content area at 87. A name that `PROTO_BY_SHORT`
 * lacks is itself shown as the title.
 */
const Placeholder = ({ short, top }: { short: string; top: number }) => (
  <View style={[styles.placeholder, { paddingTop: top + 40 }]}>
    <HrmIcon name="construct-outline" size={44} color={PT.color.grey.g400} />
    <Text size={18} weight="bold" color={PT.color.text.primary} style={styles.centered}>
      {PROTO_BY_SHORT[short]?.title ?? short}
    </Text>
    <Text size={14} color={PT.color.grey.g600} style={styles.centered}>
      Màn này đang được dựng trong ứng dụng. Trong lúc chờ, xem bản HTML gốc tại{'\n'}
      <Text weight="semibold" color={PT.color.info.main}>
        {protoFile(short)}
      </Text>
    </Text>
  </View>
);

/**
 * `elevation` also draws a shadow on Android, which the transparent `shadowColor` hides.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: PT.color.bg.neutral },
  placeholder: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 12, padding: 24 },
  centered: { textAlign: 'center' },
  // On Android, a higher `elevation` decides what is on top, not the order.
  pill: {
    position: 'absolute',
    left: 10,
    zIndex: 2000,
    elevation: 2000,
    shadowColor: 'transparent',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 2,
    paddingVertical: 5,
    paddingLeft: 6,
    paddingRight: 12,
    borderRadius: 999,
    backgroundColor: 'rgba(0,31,63,0.55)',
  },
});
