import { Children, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { PShadow } from '@/components/design';
import { OC } from './opsLooks';

/** A screen's buttons, each with `fullWidth`; of two the last is the main one, and twice as wide. */
export const OpsActionBar = ({ children }: { children?: ReactNode }) => (
  <View style={styles.bar}>
    {Children.map(children, (button, index) => button && <View style={{ flex: index + 1 }}>{button}</View>)}
  </View>
);

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    gap: 12,
    paddingHorizontal: 16,
    paddingTop: 10,
    paddingBottom: 16,
    borderTopWidth: 1,
    borderTopColor: OC.divider,
    backgroundColor: OC.bg.paper,
    ...PShadow.z8,
  },
});
