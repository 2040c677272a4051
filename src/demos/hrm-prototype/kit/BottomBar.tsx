/*
 * Draws a fixed scan button and then one column per tab, all equally wide. The caller owns the
 * selection: the bar keeps no state, compares each tab's `id` with `active`, and sends presses to
 * `goProto` with the tab's `target`. `plain` switches the scan button, the badges and the bottom
 * padding together.
 */
import QrCode from 'lucide-react-native/icons/qr-code';
import { Pressable, StyleSheet, View } from 'react-native';
import { Text } from '@/components/hrm';
import { PShadow, PT } from '@/theme/PT';
import { useProtoNav } from '../protoNavigation';
import { useFoot } from './Footer';
import { Gradient } from './Gradient';
import { layout } from './layout';
import { Sign } from './Sign';

const { primary, grey, bg } = PT.color;

/**
 * `id` is only compared with `active` and used as the React key, so it has to be unique within the
 * bar; `target` is what `goProto` receives. A `badge` of 0 is treated like a missing one and shows
 * nothing.
 */
export type BottomTab = { id: string; label: string; icon: string; target: string; badge?: number };

type Props = {
  tabs: readonly BottomTab[];
  /**
   * The `id` of the current tab. If no tab has it, none is highlighted and a press on any of them
   * navigates.
   */
  active: string;
  /** Pressing the active tab does nothing. By default it opens the screen again. */
  activeRests?: boolean;
  /**
   * One colour for the badges of all tabs.
   */
  badgeColor?: string;
  /**
   * Gives the bar itself the `z8` shadow. It is applied independently of `plain`.
   */
  raised?: boolean;
  /** Without badges and shadows, and with a fixed padding at the bottom in place of the system's inset. */
  plain?: boolean;
};

/** The bar at the bottom of the main screens: the scan button, then the tabs. */
export function BottomBar({ tabs, active, activeRests, badgeColor = PT.color.error.main, raised, plain }: Props) {
  const goProto = useProtoNav();
  // Read even if `plain` then ignores it, because a hook has to run on every render.
  const foot = useFoot();
  return (
    <View style={[styles.bar, raised && PShadow.z8, { paddingBottom: plain ? 34 : foot }]}>
      <View style={styles.row}>
        <Pressable accessibilityRole="button" onPress={() => goProto('STAFF-QR-SCAN')} style={styles.column}>
          {plain ? (
            <View style={styles.scan}>
              <Sign icon="solar:qr-code-bold-duotone" color="#FFFFFF" />
            </View>
          ) : (
            <Gradient colors={[primary.dark, primary.main]} style={[styles.scan, PShadow.primary]}>
              <Sign icon={QrCode} color="#FFFFFF" strokeWidth={1.8} />
            </Gradient>
          )}
          <Text size={10} weight="semibold" color={grey.g500} numberOfLines={1}>
            Quét QR
          </Text>
        </Pressable>
        {tabs.map(({ id, label, icon, target, badge }) => {
          const isActive = id === active;
          return (
            <Pressable
              key={id}
              accessibilityRole="tab"
              aria-selected={isActive}
              onPress={() => {
                // Another tab always navigates. The active one does so only without `activeRests`,
                // so with it a press leaves the current screen as it is.
                if (!isActive || !activeRests) goProto(target);
              }}
              style={styles.column}
            >
              <View style={[styles.icon, isActive && styles.active]}>
                <Sign icon={icon} size={22} color={isActive ? primary.main : grey.g500} />
                {!!badge && !plain && (
                  <View style={[styles.badge, { backgroundColor: badgeColor }]}>
                    <Text size={9} weight="bold" color="#FFFFFF">
                      {badge}
                    </Text>
                  </View>
                )}
              </View>
              <Text
                size={10}
                weight={isActive ? 'bold' : 'medium'}
                color={isActive ? primary.main : grey.g500}
                numberOfLines={1}
              >
                {label}
              </Text>
            </Pressable>
          );
        })}
      </View>
    </View>
  );
}

/**
 * The row has a fixed height of 60 and the bottom padding is added below it, so a `plain` bar is 1
 * + 60 + 34 = 95 high with its border. The badge hangs over the corner of the icon's box, and its
 * border in the bar's own colour separates it from the icon.
 */
const styles = StyleSheet.create({
  bar: { borderTopWidth: 1, borderTopColor: PT.color.divider, backgroundColor: bg.paper },
  row: { flexDirection: 'row', alignItems: 'flex-end', height: 60, paddingHorizontal: 4 },
  column: { flex: 1, alignItems: 'center', justifyContent: 'flex-end', gap: 2, minHeight: 52 },
  scan: { ...layout.center, width: 44, height: 44, borderRadius: 22, backgroundColor: primary.dark },
  icon: { width: 32, height: 28, alignItems: 'center', justifyContent: 'center', borderRadius: 10 },
  active: { backgroundColor: primary.lighter },
  badge: {
    position: 'absolute',
    top: -5,
    right: -6,
    minWidth: 17,
    alignItems: 'center',
    paddingHorizontal: 3,
    borderWidth: 1.5,
    borderColor: bg.paper,
    borderRadius: 999,
  },
});
