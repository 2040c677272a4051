import { StyleSheet, View } from 'react-native';
import { R } from '@/theme/R';

const styles = StyleSheet.create({ line: { width: '100%', height: 0.5, backgroundColor: R.colors.darkBlue16 } });

/** The hairline between the information rows of an order. */
export const ItemSeparatorComponent = () => <View style={styles.line} />;
