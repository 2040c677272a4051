import { type ReactNode, useState } from 'react';
import { StyleSheet, type TextInputProps, View } from 'react-native';
import { PressableView, Text, TextInput } from '@/components/hrm';
import { PT } from '@/theme/PT';
import { layout } from './layout';

type Props = Pick<TextInputProps, 'placeholder' | 'maxLength' | 'multiline' | 'keyboardType' | 'onFocus' | 'onBlur'> & {
  label?: string;
  value?: string;
  onChange?: (text: string) => void;
  centred?: boolean;
  /** Before the text. */
  left?: ReactNode;
  /** Colour of the border. By default it is grey, and the main colour while the field has the focus. */
  border?: string;
  /** Shares its row equally with the field beside it. */
  half?: boolean;
};

/** A text field with its label above. */
export function Field({ label, value, onChange, centred, left, border, half, onFocus, onBlur, ...input }: Props) {
  const [isFocused, setIsFocused] = useState(false);
  return (
    <View style={[styles.field, half && styles.half]}>
      <FieldCaption label={label} />
      <View style={[styles.box, { borderColor: border ?? (isFocused ? PT.color.primary.main : PT.color.grey.g300) }]}>
        {left}
        <TextInput
          accessibilityLabel={label ?? input.placeholder}
          size={14}
          color={PT.color.text.primary}
          placeholderTextColor={PT.color.grey.g500}
          {...input}
          value={value}
          onChangeText={onChange}
          onFocus={(event) => {
            setIsFocused(true);
            onFocus?.(event);
          }}
          onBlur={(event) => {
            setIsFocused(false);
            onBlur?.(event);
          }}
          style={[styles.input, centred && styles.centred]}
        />
      </View>
    </View>
  );
}

type ShownProps = {
  label?: string;
  value: string;
  placeholder?: string;
  centred?: boolean;
  half?: boolean;
  right?: ReactNode;
  onPress?: () => void;
};

/** Looks like a `Field`, but is pressed instead of typed into. Without `onPress` it only shows its value. */
export const PressField = ({ label, value, placeholder, centred, half, right, onPress }: ShownProps) => (
  <View style={[styles.field, half && styles.half]}>
    <FieldCaption label={label} />
    <PressableView onPress={onPress} style={[styles.box, styles.press]}>
      <Text
        size={14}
        narrowSize={right ? 12 : undefined}
        weight={value ? 'semibold' : 'regular'}
        color={value ? PT.color.text.primary : PT.color.grey.g500}
        style={[styles.input, centred && styles.centred]}
      >
        {value || placeholder}
      </Text>
      {right}
    </PressableView>
  </View>
);

const FieldCaption = ({ label }: { label?: string }) =>
  label && (
    <Text size={12} color={PT.color.grey.g500}>
      {label}
    </Text>
  );

const styles = StyleSheet.create({
  field: { gap: 4 },
  half: { flex: 1 },
  box: {
    ...layout.row,
    minHeight: 48,
    paddingHorizontal: 12,
    borderWidth: 1.5,
    borderColor: PT.color.grey.g300,
    borderRadius: 12,
    backgroundColor: PT.color.bg.paper,
  },
  press: { gap: 4, paddingHorizontal: 10, paddingVertical: 8 },
  // Without `minWidth`, browsers don't let an input shrink below its default width.
  input: { flex: 1, minWidth: 0 },
  centred: { textAlign: 'center' },
});
