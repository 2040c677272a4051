/*
 * Draws a pill-shaped button with a name and an optional count, in inverted colours while it is
 * chosen. It holds no state: the owner passes `isChosen` and changes it in response to `onPress`.
 */
import { StyleSheet, View } from 'react-native';
import { CText } from '@/components/CText';
import { CTouchable } from '@/components/CTouchable';
import { R } from '@/theme/R';

const { colors } = R;

type Props = { name: string; isChosen: boolean; /** Shown if above 0. */ count?: number; onPress: () => void };

/**
 * A missing count becomes 0 and shows no badge. The test is `count > 0` because a bare `count &&`
 * would render the number 0 outside a text element, which React Native rejects.
 */
export const FilterChip = ({ name, isChosen, count = 0, onPress }: Props) => (
  <CTouchable
    accessibilityRole="button"
    aria-selected={isChosen}
    onPress={onPress}
    style={[styles.chip, isChosen && styles.chosen]}
  >
    <CText
      type={isChosen ? 'medium' : 'regular'}
      size="large"
      color={isChosen ? colors.white() : colors.slate800}
      numberOfLines={1}
    >
      {name}
    </CText>
    {count > 0 && (
      <View style={[styles.badge, isChosen && styles.invertedBadge]}>
        <CText type="semiBold" color={isChosen ? colors.primaryStrong : colors.white()}>
          {count}
        </CText>
      </View>
    )}
  </CTouchable>
);

/**
 * Each radius is half the height, 24 of 48 and 13 of 26, which rounds the ends fully. A chosen
 * chip recolours its border instead of dropping it, so its size doesn't jump.
 */
const styles = StyleSheet.create({
  chip: {
    height: 48,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 16,
    borderWidth: 1,
    borderColor: colors.slate300,
    borderRadius: 24,
    backgroundColor: colors.white(),
  },
  chosen: { borderColor: colors.primary, backgroundColor: colors.primary },
  badge: {
    minWidth: 26,
    height: 26,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 6,
    borderRadius: 13,
    backgroundColor: colors.primary,
  },
  invertedBadge: { backgroundColor: colors.white() },
});
