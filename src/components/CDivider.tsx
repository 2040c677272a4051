import { type StyleProp, View, type ViewStyle } from 'react-native';

type Props = {
  space?: number;
  /** True: a gap between stacked items; false: between items in a row. */
  vertical?: boolean;
  style?: StyleProp<ViewStyle>;
};

/** Keeps a gap between its neighbours; draws nothing. */
export const CDivider = ({ space = 4, vertical = false, style }: Props) => (
  <View style={[vertical ? { height: space } : { width: space }, style]} />
);
