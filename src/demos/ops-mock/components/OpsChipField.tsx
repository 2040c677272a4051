/*
 * Puts a label above a group of chips and an optional helper text below them, with a red asterisk
 * for required fields.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/components/hrm';
import { OC, OPS_TEXT } from './opsLooks';

type Props = {
  label: string;
  /**
   * Only adds the asterisk; nothing is validated here.
   */
  required?: boolean;
  helper?: string;
  /**
   * On by default. Turn it off where the parent already provides the horizontal padding.
   */
  padded?: boolean;
  /** The chips. */
  children?: ReactNode;
};

export const OpsChipField = ({ label, required = false, helper, padded = true, children }: Props) => (
  <View style={[styles.field, padded && styles.padded]}>
    <Text weight="medium" {...OPS_TEXT.small} color={OC.text.primary}>
      {label}
      {required && <Text color={OC.error.main}> *</Text>}
    </Text>
    {children}
    {!!helper && (
      <Text {...OPS_TEXT.small} color={OC.text.secondary}>
        {helper}
      </Text>
    )}
  </View>
);

const styles = StyleSheet.create({
  field: { gap: 8, paddingVertical: 8 },
  padded: { paddingHorizontal: 16 },
});
