import { StyleSheet, View } from 'react-native';
import { type HrmColorRole, hrmColor } from '@/theme/hrmPalette';
import { Text } from './Text';

type Props = {
  code: string;
  /** Must be dark enough for white text. */
  background?: HrmColorRole | (string & {});
  size?: number;
};

/** A short code, such as that of a shift template. A long one is written smaller. */
export function HrmCodeBadge({ code, background = 'primary', size = 40 }: Props) {
  // An estimate. Phones then fit the text exactly, but browsers can't.
  const fitting = Math.max(6.5, (size - 6) / (0.78 * code.length));
  const narrowSize = Math.min(12, fitting);
  return (
    <View style={[styles.badge, { width: size, height: size, backgroundColor: hrmColor(background) }]}>
      <Text
        weight="bold"
        size={Math.min(13, fitting)}
        narrowSize={narrowSize}
        color="on-primary"
        numberOfLines={1}
        adjustsFontSizeToFit
        minimumFontScale={6 / narrowSize}
      >
        {code}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  badge: { alignItems: 'center', justifyContent: 'center', paddingHorizontal: 3, borderRadius: 6 },
});
