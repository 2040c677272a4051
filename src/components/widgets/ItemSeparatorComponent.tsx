import { StyleSheet, View } from 'react-native';
import { R } from '@/theme/R';

const styles = StyleSheet.create({ line: { width: '100%', height: 1, backgroundColor: R.colors.darkBlue08 } });

const line = <View style={styles.line} />;

/** The line between rows and between sections. */
export default function ItemSeparatorComponent() {
  return line;
}
