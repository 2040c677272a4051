import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { hrmLayout } from '@/theme/hrmLayout';
import { hrmPalette } from '@/theme/hrmPalette';
import { Text } from './Text';

export type FieldFrameProps = {
  label?: string;
  required?: boolean;
  error?: string;
  /** Shown while there is no error. */
  helper?: string;
  /** Replaces the usual padding of a form field. */
  style?: StyleProp<ViewStyle>;
};

/** The frame of every form field: its label above, an error or a hint below. */
export const FieldFrame = ({
  label,
  required,
  error,
  helper,
  style = hrmLayout.field,
  children,
}: FieldFrameProps & { children: ReactNode }) => (
  <View style={style}>
    {label !== undefined && (
      <Text weight="medium" size={13} narrowSize={12} style={styles.label}>
        {label || ' '}
        {required && <Text color="error-strong"> *</Text>}
      </Text>
    )}
    {children}
    {!!(error || helper) && (
      <Text
        accessibilityLiveRegion="polite"
        size={12}
        color={error ? 'error-strong' : 'on-surface-variant'}
        style={styles.note}
      >
        {error || helper}
      </Text>
    )}
  </View>
);

/** The box of a field. `boxInvalid` and `boxFocused` change its border. */
export const fieldStyles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    borderWidth: 1,
    borderRadius: 12,
    borderColor: hrmPalette['outline-variant'],
    backgroundColor: hrmPalette['surface-container-lowest'],
  },
  boxFocused: { borderColor: hrmPalette.primary },
  boxInvalid: { borderColor: hrmPalette.error },
});

const styles = StyleSheet.create({ label: { marginBottom: 6 }, note: { marginTop: 4 } });
