/*
 * Draws the manager's grid of shortcuts on the home screen. A fixed table holds title, icon,
 * colours and route of each shortcut, and the component turns every entry into a tile that opens
 * its route. Adding or moving a shortcut therefore means editing the table alone.
 */
import type { Href } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/components/hrm';
import { HrmIconChip, type HrmIconName } from '@/components/hrm/HrmIcon';
import { PressableView } from '@/components/hrm/PressableView';
import { goHrm } from '@/components/layout/navigation';
import { hrmLayout } from '@/theme/hrmLayout';
import {
  HRM_CORRECTION_CHIP_BG,
  HRM_CORRECTION_SLATE,
  HRM_OVERTIME_CHIP_BG,
  HRM_OVERTIME_NAVY,
  type HrmTone,
  TONE_CHIP_BG,
  TONE_ICON_COLOR,
} from '@/theme/hrmTones';
import { PATH } from '@/utils/routePaths';
import { SectionEyebrow } from './SectionEyebrow';

type Look = { chipBg: string; iconColor: string };
/**
 * Takes chip and icon colour from the same tone, so the two always belong together.
 */
const toned = (tone: HrmTone): Look => ({ chipBg: TONE_CHIP_BG[tone], iconColor: TONE_ICON_COLOR[tone] });
/**
 * Overtime and correction have colour pairs of their own, outside the tones. Both overtime
 * shortcuts share this one.
 */
const overtime: Look = { chipBg: HRM_OVERTIME_CHIP_BG, iconColor: HRM_OVERTIME_NAVY };
const correction: Look = { chipBg: HRM_CORRECTION_CHIP_BG, iconColor: HRM_CORRECTION_SLATE };

const { HRM } = PATH;
/**
 * The order here is the order on screen, and nine entries fill three rows of three; a tenth would
 * start a new row. Titles serve as React keys and must stay unique. The orders screen lies outside
 * the HRM paths, so its route is put together with the tabs group in front.
 */
export const MANAGER_QUICK_ACTIONS: readonly (Look & { title: string; icon: HrmIconName; route: Href })[] = [
  { title: 'Phân ca', icon: 'people-outline', ...toned('brand'), route: HRM.SHIFT_ROSTER },
  { title: 'Tạo tăng ca', icon: 'add-circle-outline', ...overtime, route: HRM.OT_ASSIGN },
  { title: 'Chỉnh công', icon: 'create-outline', ...correction, route: HRM.CORRECTION_ON_BEHALF },
  { title: 'Báo cáo tăng ca', icon: 'trending-up-outline', ...overtime, route: HRM.OT_REPORT },
  { title: 'Chấm công đội', icon: 'grid-outline', ...toned('warning'), route: HRM.TEAM_ATTENDANCE },
  { title: 'Dashboard đội', icon: 'bar-chart-outline', ...toned('success'), route: HRM.TEAM_DASHBOARD },
  { title: 'Người trong đội', icon: 'people-circle-outline', ...toned('purple'), route: HRM.TEAM_ROSTER },
  { title: 'Đơn hàng', icon: 'receipt-outline', ...toned('info'), route: `/(tabs)${PATH.ORDERS.SCREEN}` },
  { title: 'Xem thêm', icon: 'apps-outline', ...toned('neutral'), route: HRM.HUB },
];

/**
 * route is taken out before the rest is spread, because a tile knows only onPress and not where it
 * leads.
 */
export const ManagerQuickActions = () => (
  <View>
    <SectionEyebrow>Hành động nhanh</SectionEyebrow>
    <View style={[hrmLayout.card, styles.grid]}>
      {MANAGER_QUICK_ACTIONS.map(({ route, ...tile }) => (
        <QuickActionGridTile key={tile.title} {...tile} onPress={() => goHrm(route)} />
      ))}
    </View>
  </View>
);

type TileProps = Look & { icon: HrmIconName; title: string; onPress: () => void };

/** A third of the row. */
export const QuickActionGridTile = ({ icon, chipBg, iconColor, title, onPress }: TileProps) => (
  <PressableView style={styles.tile} pressedStyle={styles.pressed} onPress={onPress}>
    <HrmIconChip icon={icon} color={iconColor} background={chipBg} size={44} iconSize={22} />
    <Text
      weight="medium"
      size={12}
      narrowSize={11}
      numberOfLines={1}
      adjustsFontSizeToFit
      minimumFontScale={0.8}
      style={styles.title}
    >
      {title}
    </Text>
  </PressableView>
);

/**
 * Three tiles of 33.333% come to just under the full width, so the third isn't pushed to the next
 * row. Gaps between tiles come from their own padding, as a gap on the grid would break that sum.
 * A long title may shrink to 0.8 of its size, from 12 to 9.6, before it is cut off.
 */
const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', paddingHorizontal: 4, paddingVertical: 8 },
  tile: { width: '33.333%', alignItems: 'center', gap: 6, paddingHorizontal: 2, paddingVertical: 10 },
  pressed: { opacity: 0.7 },
  title: { textAlign: 'center' },
});
