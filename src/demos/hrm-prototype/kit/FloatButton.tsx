import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { PT } from '@/theme/PT';
import { ActionButton } from './ActionButton';
import type { SignOf } from './Sign';

type Props = { icon: SignOf; label: string; bg?: string; shadow: 'primary' | 'navy'; onPress: () => void };

/** Floats over the end of a list. Goes into the `over` of the `ProtoFrame`. */
export const FloatButton = ({ bg = PT.color.primary.main, ...button }: Props) => (
  <View style={[styles.place, { bottom: 28 + useSafeAreaInsets().bottom }]}>
    <ActionButton {...button} bg={bg} wide />
  </View>
);

const styles = StyleSheet.create({ place: { position: 'absolute', right: 16, zIndex: 10 } });
