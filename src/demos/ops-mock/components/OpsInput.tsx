import type { ComponentProps } from 'react';
import { StyleSheet } from 'react-native';
import { TextInput } from '@/components/hrm';
import { OC } from './opsLooks';

/** A text field with a frame; it needs an `accessibilityLabel`. */
export const OpsInput = ({ style, ...input }: ComponentProps<typeof TextInput>) => (
  <TextInput size={15} {...input} style={[styles.box, input.editable === false && styles.locked, style]} />
);

const styles = StyleSheet.create({
  box: {
    // Otherwise, in a browser, the input would push its neighbour out of a narrow card.
    minWidth: 0,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderColor: OC.grey.g400,
    borderRadius: 12,
    backgroundColor: OC.bg.paper,
  },
  locked: { backgroundColor: OC.grey.g200 },
});
