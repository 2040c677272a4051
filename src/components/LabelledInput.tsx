/*
 * Puts a label, a red star for required fields and an error text around a form field. `Labelled`
 * takes whatever field it is given, while `LabelledInput` puts a text input in it and shows the
 * error on the input's border, too.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { R } from '@/theme/R';
import { CInput, type CInputProps } from './CInput';
import { CText } from './CText';

const { colors, values } = R;

type FrameProps = { label: string; required?: boolean; error?: string; children: ReactNode };

/** Shows the label above a form field of the F&B screens, and the field's error below. */
export const Labelled = ({ label, required, error, children }: FrameProps) => (
  <View style={styles.field}>
    <CText size="small">
      {label}
      {required && (
        <CText size="small" color={colors.red}>
          {' *'}
        </CText>
      )}
    </CText>
    {children}
    {!!error && (
      <CText size="small" color={colors.red} accessibilityRole="alert">
        {error}
      </CText>
    )}
  </View>
);

type Props = CInputProps & Omit<FrameProps, 'children'>;

/**
 * The input is named after its label for screen readers, unless the caller passes another
 * `accessibilityLabel`. While there is an error, the focus style is left out, so that the border
 * stays red during typing.
 */
export const LabelledInput = ({ label, required, error, ...input }: Props) => (
  <Labelled label={label} required={required} error={error}>
    <CInput
      accessibilityLabel={label}
      {...input}
      style={[styles.input, input.multiline && styles.lines, !!error && styles.wrong]}
      focusStyle={!error && styles.focused}
    />
  </Labelled>
);

/**
 * Later styles win in the input's list: `lines` raises the height from 48 to 72, and `wrong`
 * replaces the border colour.
 */
const styles = StyleSheet.create({
  field: { gap: values.paddingMicro },
  input: {
    height: 48,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderColor: colors.darkBlue16,
    borderRadius: values.borderRadius,
  },
  lines: { height: 72, paddingVertical: 12 },
  focused: { borderColor: colors.primary },
  wrong: { borderColor: colors.red },
});
