import { type GestureResponderEvent, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { CText } from '@/components/CText';
import { CTouchable } from '@/components/CTouchable';
import { R } from '@/theme/R';

const { colors } = R;

type Props = {
  title: string;
  color: string;
  /** For rare actions: only the border and the text are coloured. */
  outlined?: boolean;
  disabled?: boolean;
  onPress: (event?: GestureResponderEvent) => void;
  style?: StyleProp<ViewStyle>;
};

/** A large button: hands are wet, and its text is read from a step away. */
export const KitchenButton = ({ title, color, outlined = false, disabled = false, onPress, style }: Props) => (
  <CTouchable
    accessibilityRole="button"
    accessibilityLabel={title}
    aria-disabled={disabled}
    disabled={disabled}
    onPress={onPress}
    style={[
      styles.button,
      { borderColor: color, backgroundColor: outlined ? colors.white() : color },
      disabled && styles.disabled,
      style,
    ]}
  >
    <CText type="bold" size="x-large" color={outlined ? color : colors.white()} numberOfLines={1}>
      {title}
    </CText>
  </CTouchable>
);

const styles = StyleSheet.create({
  button: {
    height: 48,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 6,
    borderWidth: 2,
    borderRadius: 8,
  },
  disabled: { opacity: 0.5 },
});
