import { StyleSheet, View } from 'react-native';
import type { HrmColorRole } from '@/theme/hrmPalette';
import { Text } from './Text';

type Props = { count?: number; color: HrmColorRole; background: string };

/** The number after the name of a choice. Shows 0, too, but nothing without a number. */
export const CountBadge = ({ count, color, background }: Props) =>
  typeof count === 'number' && (
    <View style={[styles.badge, { backgroundColor: background }]}>
      <Text weight="medium" size={10} color={color}>
        {count}
      </Text>
    </View>
  );

const styles = StyleSheet.create({
  badge: { minWidth: 18, alignItems: 'center', paddingHorizontal: 5, paddingVertical: 2, borderRadius: 9 },
});
