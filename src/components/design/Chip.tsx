/*
 * Draws a small pill with a text that can be pressed, selected or disabled. The tone gives a main
 * and a dark colour: a filled chip has white text on main, the others have dark text on a pale
 * tint of main. Size sets height, inset and font together.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { PT } from '@/theme/PT';
import { Text } from './Text';
import { outlineTint, softTint, toneOf, type ToneWithGrey } from './tones';

/**
 * Unlike a button's, this height is fixed, so the label has to fit on one line.
 */
const SIZES = { sm: { height: 26, inset: 8, fontSize: 11 }, md: { height: 32, inset: 12, fontSize: 13 } };

type Props = {
  label: string;
  color?: ToneWithGrey;
  variant?: 'soft' | 'filled' | 'outlined';
  size?: keyof typeof SIZES;
  selected?: boolean;
  disabled?: boolean;
  onPress?: () => void;
  testID?: string;
};

export function Chip({
  label,
  color = 'default',
  variant = 'soft',
  size = 'md',
  selected = false,
  disabled = false,
  onPress,
  testID,
}: Props) {
  // An unknown colour name falls back to grey.
  const { main, dark } = toneOf(color, 'default');
  // The touch area grows only upwards and downwards, so it doesn't reach over chips at the sides.
  // With md that is (48 - 32) / 2 = 8 above and below, with sm 11.
  const { height, inset, fontSize } = SIZES[size];
  // Selection beats the variant: a selected chip is filled even if it is 'soft' or 'outlined'. An
  // outlined one keeps its border as well.
  const isFilled = selected || variant === 'filled';
  return (
    <View style={styles.place}>
      <Pressable
        testID={testID}
        accessibilityRole="button"
        aria-selected={selected}
        disabled={disabled}
        hitSlop={{ top: (48 - height) / 2, bottom: (48 - height) / 2 }}
        onPress={onPress}
        style={[
          styles.chip,
          { height, paddingHorizontal: inset, backgroundColor: isFilled ? main : softTint(main) },
          variant === 'outlined' && { borderWidth: 1, borderColor: outlineTint(main) },
          disabled && styles.disabled,
        ]}
      >
        <Text style={[styles.label, { fontSize, color: isFilled ? '#FFFFFF' : dark }]}>{label}</Text>
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  // In a column, as wide as its text instead of stretched. A row still decides where the chip stands.
  place: { flexDirection: 'row', alignItems: 'center' },
  chip: { alignItems: 'center', justifyContent: 'center', borderRadius: PT.radius.full },
  disabled: { opacity: 0.48 },
  label: { fontWeight: '600' },
});
