import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { type Edge, SafeAreaView } from 'react-native-safe-area-context';

type Props = {
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
  /** The edges where the page keeps the safe-area inset free. The header does so at the top. */
  edges?: Edge[];
};

const bottom: Edge[] = ['bottom'];

export const Page = ({ style, children, edges = bottom }: Props) => (
  <SafeAreaView edges={edges} style={[styles.page, style]}>
    {children}
  </SafeAreaView>
);

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: 'white' } });
