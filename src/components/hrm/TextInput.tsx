import { createContext, type Ref, use } from 'react';
import { StyleSheet, TextInput as PlatformTextInput, type TextInputProps } from 'react-native';
import { hrmPalette } from '@/theme/hrmPalette';
import { type TextLook, useTextLook } from './useTextLook';

type Props = TextInputProps & TextLook & { ref?: Ref<PlatformTextInput> };

/** The name of the form field around an input, for screen readers. */
export const FieldLabel = createContext<string | undefined>(undefined);

export function TextInput({
  size,
  narrowSize,
  weight = 'regular',
  color = 'on-surface',
  style,
  maxFontSizeMultiplier,
  ...rest
}: Props) {
  const label = use(FieldLabel);
  const look = useTextLook({ size, narrowSize, weight, color, style, maxFontSizeMultiplier });
  return (
    <PlatformTextInput
      accessibilityLabel={label}
      placeholderTextColor={hrmPalette.outline}
      {...rest}
      maxFontSizeMultiplier={look.maxFontSizeMultiplier}
      // The frame around the field shows the focus, not the browser's ring.
      style={[styles.input, rest.multiline && styles.lines, look.style]}
    />
  );
}

const styles = StyleSheet.create({
  // As high as a thumb needs.
  input: { minHeight: 48, paddingHorizontal: 0, paddingVertical: 12, outlineWidth: 0, outlineStyle: 'solid' },
  lines: { minHeight: 96, textAlignVertical: 'top' },
});
