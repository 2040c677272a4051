import { Children, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { PShadow } from '@/components/design';
import { OC } from './opsLooks';

type Props = {
  /** Above the buttons. */
  top?: ReactNode;
  /** Buttons with `fullWidth`. Of two, the second is the main one and twice as wide. */
  children?: ReactNode;
};

/** The buttons at the bottom of a screen. */
export const OpsActionBar = ({ top, children }: Props) => (
  <View style={styles.bar}>
    {top}
    {children && (
      <View style={styles.buttons}>
        {Children.map(children, (button, index) => button && <View style={{ flex: index + 1 }}>{button}</View>)}
      </View>
    )}
  </View>
);

const styles = StyleSheet.create({
  bar: {
    gap: 8,
    paddingHorizontal: 16,
    paddingTop: 10,
    paddingBottom: 16,
    borderTopWidth: 1,
    borderTopColor: OC.divider,
    backgroundColor: OC.bg.paper,
    ...PShadow.z8,
  },
  buttons: { flexDirection: 'row', gap: 12 },
});
