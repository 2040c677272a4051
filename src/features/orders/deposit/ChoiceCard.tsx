/*
 * Draws one option of a radio group as a pressable card, with a coloured background and a check
 * mark when chosen. It keeps no state: the parent decides which card is chosen and responds to the
 * press. The styles are exported so that a parent can lay out the row and draw other boxes of the
 * same shape.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { CIcon } from '@/components/CIcon';
import { CTouchable } from '@/components/CTouchable';
import { R } from '@/theme/R';

const { colors, images, values } = R;

type Props = {
  isChosen: boolean;
  /** The background of the chosen card. */
  color: string;
  /**
   * Applied after the card's own style but before the chosen colours, which therefore win.
   */
  style?: StyleProp<ViewStyle>;
  onPress: () => void;
  children: ReactNode;
};

/** One of several choices, shown two in a row. */
export const ChoiceCard = ({ isChosen, color, style, onPress, children }: Props) => (
  <CTouchable
    accessibilityRole="radio"
    aria-checked={isChosen}
    onPress={onPress}
    style={[cardStyles.card, style, isChosen && { backgroundColor: color, borderColor: color }]}
  >
    {children}
    {isChosen && (
      <View style={cardStyles.check}>
        <CIcon source={images.icCheck} size={12} tintColor={colors.white()} />
      </View>
    )}
  </CTouchable>
);

export const cardStyles = StyleSheet.create({
  cards: { flexDirection: 'row', flexWrap: 'wrap', gap: 12 },
  card: {
    flexGrow: 1,
    flexBasis: '45%',
    justifyContent: 'center',
    paddingHorizontal: 12,
    borderWidth: 1,
    borderColor: colors.slate300,
    borderRadius: values.borderRadiusLarge,
  },
  check: { position: 'absolute', top: 6, right: 6 },
});
