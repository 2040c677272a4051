import { type ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { PT } from '@/theme/PT';
import { Face } from './Face';

/** A coloured dot that shows a status. */
export const Dot = ({ color, size = 8 }: { color: string; size?: number }) => (
  <View style={{ width: size, height: size, borderRadius: size / 2, backgroundColor: color }} />
);

type Props = ComponentProps<typeof Face> & { color: string; dot?: number };

/** A sample person's portrait with a status dot at its corner. */
export const DotFace = ({ color, dot = 12, ...face }: Props) => (
  <View>
    <Face {...face} />
    <View style={styles.corner}>
      <Dot color={color} size={dot - 4} />
    </View>
  </View>
);

const styles = StyleSheet.create({
  corner: {
    position: 'absolute',
    right: -1,
    bottom: -1,
    padding: 2,
    borderRadius: 999,
    backgroundColor: PT.color.bg.paper,
  },
});
