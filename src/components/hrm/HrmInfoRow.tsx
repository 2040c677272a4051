/*
 * Shows one label with its value, side by side or stacked. A missing value is first replaced by a
 * dash, and what results takes one of two paths: text and numbers get the size, weight and colour
 * of the tone, while an element is only placed in a view and keeps its own look. In the inline
 * layout the label has a fixed width, so that the labels of rows above each other line up.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { hrmLayout } from '@/theme/hrmLayout';
import type { HrmColorRole } from '@/theme/hrmPalette';
import { Text } from './Text';

type ValueTone = 'default' | 'strong' | 'primary' | 'success' | 'danger';

/**
 * `default` and `strong` share a colour and differ only in weight: `default` is medium, the other
 * tones are semibold.
 */
const VALUE_COLOR: Record<ValueTone, HrmColorRole> = {
  default: 'on-surface',
  strong: 'on-surface',
  primary: 'primary',
  success: 'success-strong',
  danger: 'error-strong',
};

type Props = {
  label: string;
  /** A text or number has the tone's colour, an element is shown as it is, and a missing value as a dash. */
  value?: ReactNode;
  layout?: 'inline' | 'stacked';
  valueTone?: ValueTone;
  /** After the value. */
  trailing?: ReactNode;
  /** No divider under the last row of a card. */
  last?: boolean;
};

export function HrmInfoRow({ label, value, layout = 'inline', valueTone = 'default', trailing, last = false }: Props) {
  const inline = layout === 'inline';
  // Compares with the three missing values one by one, because a test for falsy values would also
  // turn the number 0 into a dash.
  const text = value === undefined || value === null || value === '' ? '—' : value;
  // React Native can't show a bare string or number inside a `View`, so these must end up in a
  // `Text`.
  const isText = typeof text === 'string' || typeof text === 'number';
  return (
    <View style={[styles.row, inline && styles.inline, !last && hrmLayout.divided]}>
      <Text size={inline ? 14 : 12} color="on-surface-variant" style={inline && styles.label}>
        {label}
      </Text>
      <View style={[hrmLayout.row, inline && styles.right]}>
        {isText ? (
          <Text
            size={14}
            weight={valueTone === 'default' ? 'medium' : 'semibold'}
            color={VALUE_COLOR[valueTone]}
            style={inline ? styles.rightText : hrmLayout.fill}
          >
            {text}
          </Text>
        ) : (
          <View style={inline ? hrmLayout.shrink : hrmLayout.fill}>{text}</View>
        )}
        {trailing}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { gap: 4, paddingHorizontal: 16, paddingVertical: 12 },
  inline: { flexDirection: 'row', gap: 8 },
  label: { width: 112 },
  right: { flex: 1, justifyContent: 'flex-end' },
  rightText: { flexShrink: 1, textAlign: 'right' },
});
