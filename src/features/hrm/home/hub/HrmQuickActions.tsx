/*
 * Lays out the hub's quick actions as a card of icon tiles that open their feature's route. It
 * draws what it is given, in that order; which actions a person gets is decided before, in the
 * hub's rules.
 */
import { StyleSheet, View } from 'react-native';
import { HrmIconChip, PressableView, Text } from '@/components/hrm';
import { goHrm } from '@/components/layout/navigation';
import { hrmLayout } from '@/theme/hrmLayout';
import type { HrmHubQuickAction } from './hubRules';

/** Three to a row. */
export const HrmQuickActions = ({ actions }: { actions: readonly HrmHubQuickAction[] }) => (
  <View style={[hrmLayout.card, styles.card]}>
    {actions.map(({ id, label, icon, tone, feature }) => (
      <PressableView
        key={id}
        testID={`hub-${id}`}
        style={styles.tile}
        pressedStyle={hrmLayout.pressed}
        onPress={() => goHrm(feature.route)}
      >
        <HrmIconChip icon={icon} tone={tone} size={48} iconSize={24} />
        <Text weight="medium" size={13} narrowSize={12} numberOfLines={1}>
          {label}
        </Text>
      </PressableView>
    ))}
  </View>
);

/**
 * Three widths add up to 99.999%, so the third tile still fits and the fourth wraps. A horizontal
 * gap between tiles would break this.
 */
const styles = StyleSheet.create({
  card: { flexDirection: 'row', flexWrap: 'wrap', paddingHorizontal: 4 },
  tile: { width: '33.333%', alignItems: 'center', gap: 6 },
});
