/*
 * Draws the floating tab bar and turns presses into navigator events. The navigator's routes are
 * joined with their options, hidden ones are dropped, and each remaining one becomes a button. A
 * press on an inactive tab first emits `tabPress`, which a listener may prevent, and then
 * navigates. Whether the bar is in view is kept outside the component in `tabBarHidden`: this code
 * turns that value into a vertical shift and calls `revealTabBar` whenever the tab changes. The QR
 * button beside the tabs bypasses the navigator's events and pushes a route that depends on the
 * permissions.
 */
import { router } from 'expo-router';
import type { BottomTabBarProps } from 'expo-router/js-tabs';
import { useEffect } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { CIcon, type CIconProps } from '@/components/CIcon';
import { tickHaptic } from '@/platform/haptics';
import { useAuthStore } from '@/stores/useAuthStore';
import { R } from '@/theme/R';
import { canActOnOrder } from '@/utils/permissions';
import { PATH } from '@/utils/routePaths';
import { QrFabButton } from './QrFabButton';
import { BAR_HEIGHT, BAR_TOP_SPACE, revealTabBar, tabBarBottomPadding, tabBarHidden } from './tabBarMotion';

const { colors, fonts } = R;

type Props = Pick<BottomTabBarProps, 'state' | 'descriptors' | 'navigation'>;

/** The options of a tab, set in the tab layout. The router doesn't know those added here. */
export type TabOptions = Props['descriptors'][string]['options'] & {
  /**
   * Both icons are needed: the active tab draws `iconSelected` without falling back to `icon`.
   */
  icon?: CIconProps['source'];
  iconSelected?: CIconProps['source'];
  tabBarTestID?: string;
};

/**
 * `compact` applies from four visible tabs on, where each tab gets less width.
 */
const SIZES = {
  regular: { image: 24, pill: { width: 38, height: 32, borderRadius: 12 }, label: { fontSize: 11, lineHeight: 16 } },
  compact: { image: 20, pill: { width: 31, height: 27, borderRadius: 10 }, label: { fontSize: 9, lineHeight: 12 } },
};

/** The floating bar of the tab screens with its QR button. */
export function BottomTabBar({ state, descriptors, navigation }: Props) {
  const permissions = useAuthStore((store) => store.permissions);
  const bottom = tabBarBottomPadding(useSafeAreaInsets().bottom);
  // The first three terms are the height of the whole band. With 24 more, a `tabBarHidden` of 1
  // puts it entirely below the screen's edge.
  const hideDistance = BAR_HEIGHT + bottom + BAR_TOP_SPACE + 24;
  // The shared value is read inside the animated style, so the bar slides without rerendering; 0.5
  // shifts it by half of `hideDistance`.
  const slid = useAnimatedStyle(() => ({ transform: [{ translateY: tabBarHidden.get() * hideDistance }] }));

  // This also covers changes of tab that don't come from a press here, such as a link or the back
  // button. Otherwise a bar hidden by scrolling could stay away on the new tab.
  useEffect(revealTabBar, [state.index]);

  // `isActive` is set before the filter because `state.index` counts hidden routes too. If the
  // second of four is hidden and the index is 2, the active tab is the second button, not the
  // third.
  const tabs = state.routes
    .map((route, index) => ({
      route,
      isActive: index === state.index,
      options: (descriptors[route.key]?.options ?? {}) as TabOptions,
    }))
    .filter(({ options }) => !isHidden(options));

  // The bar is revealed before the event is emitted, so it comes back even if a listener prevents
  // the navigation.
  const open = (route: Props['state']['routes'][number]) => {
    tickHaptic();
    revealTabBar();
    const event = navigation.emit({ type: 'tabPress', target: route.key, canPreventDefault: true });
    // Later, so that the press ends before the next screen is built.
    if (!event.defaultPrevented) setTimeout(() => navigation.navigate({ name: route.name, merge: true } as never), 0);
  };

  const openQr = () => router.push(canActOnOrder(permissions) ? PATH.QR_SCANNER.SCREEN : PATH.HRM.CHECKIN);

  // The pill's limits grow with the number of visible tabs: three give a width from 168 to 504,
  // four from 224 to 672. The band takes its height from the same three parts as `hideDistance`,
  // so a change to one belongs in both. A press on the active tab does nothing, but a long press
  // is emitted for every tab.
  return (
    <Animated.View
      testID="BottomTabBar"
      style={[styles.band, { height: BAR_TOP_SPACE + BAR_HEIGHT + bottom, paddingBottom: bottom }, slid]}
    >
      <View
        style={[styles.pill, { minWidth: tabs.length * TAB_MIN_WIDTH, maxWidth: tabs.length * TAB_MAX_WIDTH }]}
        role="tablist"
      >
        {tabs.map(({ route, isActive, options }) => (
          <TabButton
            key={route.key}
            name={route.name}
            options={options}
            isActive={isActive}
            isCompact={tabs.length >= 4}
            onPress={() => !isActive && open(route)}
            onLongPress={() => navigation.emit({ type: 'tabLongPress', target: route.key })}
          />
        ))}
      </View>
      <QrFabButton onPress={openQr} />
    </Animated.View>
  );
}

type TabButtonProps = {
  name: string;
  options: TabOptions;
  isActive: boolean;
  isCompact: boolean;
  onPress: () => void;
  onLongPress: () => void;
};

function TabButton({ name, options, isActive, isCompact, onPress, onLongPress }: TabButtonProps) {
  const sizes = isCompact ? SIZES.compact : SIZES.regular;
  const color = isActive ? colors.primary : colors.slate500;
  // The navigator also allows a function as `tabBarLabel`. That isn't called here: the title is
  // used instead, or the route's name if there is none.
  const label = typeof options.tabBarLabel === 'string' ? options.tabBarLabel : (options.title ?? name);
  // The result is text, so a badge of 0 becomes '0' and is drawn, while an empty string hides the
  // badge.
  const badge = badgeText(options.tabBarBadge);
  return (
    <Pressable
      role="tab"
      aria-selected={isActive}
      accessibilityLabel={options.tabBarAccessibilityLabel}
      testID={options.tabBarTestID}
      onPress={onPress}
      onLongPress={onLongPress}
      style={({ pressed }) => [styles.tab, pressed && !isActive && styles.pressed]}
    >
      <View style={[styles.iconPill, sizes.pill, isActive && styles.activePill]}>
        <CIcon source={isActive ? options.iconSelected : options.icon} size={sizes.image} tintColor={color} />
        {badge ? (
          <View style={styles.badge} testID={`TabBadge-${name}`}>
            <Text allowFontScaling={false} style={styles.badgeText}>
              {badge}
            </Text>
          </View>
        ) : null}
      </View>
      <Text numberOfLines={1} maxFontSizeMultiplier={1.3} style={[styles.label, sizes.label, { color }]}>
        {label}
      </Text>
    </Pressable>
  );
}

/**
 * Reads a single style object only. An array of styles has no `display` key of its own, so a tab
 * with one counts as visible.
 */
function isHidden({ tabBarItemStyle: style }: TabOptions) {
  return !!style && typeof style === 'object' && 'display' in style && style.display === 'none';
}

/**
 * Only numbers are shortened: 100 becomes '99+', but the text '100' stays as it is.
 */
function badgeText(badge: TabOptions['tabBarBadge'] | null) {
  if (typeof badge === 'number' && badge > 99) return '99+';
  return badge === undefined || badge === null ? '' : String(badge);
}

/**
 * These limits serve both the single tab and, multiplied, the pill around them. They must stay
 * above `styles`, which reads them while the module loads.
 */
const TAB_MIN_WIDTH = 56;
const TAB_MAX_WIDTH = 168;

/**
 * `flex` lets the pill fill the row beside the QR button, within the limits set at rendering. The
 * badge is positioned absolutely, so it moves neither icon nor label; its equal height and least
 * width make it a circle for one digit, and longer text widens it.
 */
const styles = StyleSheet.create({
  band: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    paddingHorizontal: 20,
    paddingTop: BAR_TOP_SPACE,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 10,
    // Touches between and beside the buttons reach the screen below.
    pointerEvents: 'box-none',
  },
  pill: {
    flex: 1,
    height: BAR_HEIGHT,
    borderRadius: BAR_HEIGHT / 2,
    flexDirection: 'row',
    justifyContent: 'center',
    backgroundColor: colors.white(),
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: colors.slate200,
    boxShadow: `0 4px 16px ${colors.overlay02}`,
  },
  tab: {
    flex: 1,
    minWidth: TAB_MIN_WIDTH,
    maxWidth: TAB_MAX_WIDTH,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
  },
  pressed: { opacity: 0.7 },
  iconPill: { alignItems: 'center', justifyContent: 'center' },
  activePill: { backgroundColor: colors.primaryContainer },
  label: { fontFamily: fonts.medium, fontWeight: '500', letterSpacing: 0.2 },
  badge: {
    position: 'absolute',
    top: -2,
    right: 1,
    minWidth: 14,
    height: 14,
    paddingHorizontal: 3,
    borderRadius: 7,
    backgroundColor: colors.red,
    alignItems: 'center',
    justifyContent: 'center',
  },
  badgeText: { color: colors.white(), fontFamily: fonts.bold, fontSize: 10, lineHeight: 12 },
});
