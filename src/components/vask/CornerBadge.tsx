import { StyleSheet, View } from 'react-native';
import { Text } from '@/components/hrm';
import { VASK_BADGE_RED } from '@/theme/NC';

/** A number on the top right corner of a chip; nothing for 0. The chip needs free space above it. */
export const CornerBadge = ({ count = 0, max = Infinity }: { count?: number; max?: number }) =>
  count > 0 && (
    <View style={styles.badge}>
      <Text weight="bold" size={10} color="#FFFFFF">
        {count > max ? `${max}+` : count}
      </Text>
    </View>
  );

const styles = StyleSheet.create({
  badge: {
    position: 'absolute',
    top: -6,
    right: -6,
    minWidth: 18,
    height: 18,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 4,
    borderRadius: 9,
    backgroundColor: VASK_BADGE_RED,
  },
});
