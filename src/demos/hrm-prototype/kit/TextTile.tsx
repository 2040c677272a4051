import { StyleSheet, View } from 'react-native';
import { Text } from '@/components/hrm';

type Props = {
  /** A number, initials or a short word. */
  text: string;
  color: string;
  bg: string;
  border?: string;
  round?: boolean;
};

/** Like a `SignTile`, with a text in place of the icon. */
export const TextTile = ({ text, color, bg, border = bg, round }: Props) => (
  <View style={[styles.tile, round && styles.round, { borderColor: border, backgroundColor: bg }]}>
    <Text size={13} weight="bold" color={color} maxFontSizeMultiplier={1}>
      {text}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  tile: { width: 40, height: 40, alignItems: 'center', justifyContent: 'center', borderWidth: 1, borderRadius: 12 },
  round: { borderRadius: 20 },
});
