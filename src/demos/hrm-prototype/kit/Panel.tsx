import { Children, type ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { PressableView } from '@/components/hrm';
import { PShadow, PT } from '@/theme/PT';
import { Caption } from './Caption';

type Props = {
  caption?: string;
  /** The colour of a bar along the left edge. */
  stripe?: string;
  border?: string;
  bg?: string;
  shadow?: keyof typeof PShadow | 'none';
  /** Places the content side by side. */
  row?: boolean;
  onPress?: () => void;
  /** Leaves out the role of a button, for a card that contains one: buttons can't be nested. */
  noRole?: boolean;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
};

/** A card. */
export const Panel = ({
  caption,
  stripe,
  border,
  bg = PT.color.bg.paper,
  shadow = 'z1',
  row,
  onPress,
  noRole,
  style,
  children,
}: Props) => (
  <PressableView
    onPress={onPress}
    accessibilityRole={noRole ? undefined : 'button'}
    style={[
      styles.panel,
      { backgroundColor: bg },
      shadow !== 'none' && PShadow[shadow],
      !!border && { borderWidth: 1.5, borderColor: border },
      !!stripe && { borderLeftWidth: 3, borderLeftColor: stripe },
      row && styles.row,
      style,
    ]}
  >
    {caption && <Caption>{caption}</Caption>}
    {children}
  </PressableView>
);

/** A card of rows with lines between them. `bare` leaves out the card. */
export const Rows = ({ bare, children }: { bare?: boolean; children: ReactNode }) => (
  <View style={!bare && [styles.panel, styles.rows, PShadow.z1]}>
    {Children.toArray(children).map((row, i) => (
      <View key={i} style={i > 0 && styles.line}>
        {row}
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  panel: { gap: 10, padding: 14, borderRadius: 16, backgroundColor: PT.color.bg.paper },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  rows: { gap: 0, paddingVertical: 2 },
  line: { borderTopWidth: 1, borderTopColor: PT.color.divider },
});
