import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { HrmColorRole } from '@/theme/hrmPalette';
import { hrmPalette } from '@/theme/hrmPalette';
import { Text } from './Text';

type ValueTone = 'default' | 'strong' | 'primary' | 'success' | 'danger';

const VALUE_COLOR: Record<ValueTone, HrmColorRole> = {
  default: 'on-surface',
  strong: 'on-surface',
  primary: 'primary',
  success: 'success-strong',
  danger: 'error-strong',
};

type Props = {
  label: string;
  /** A text or a number takes the tone, an element stays as it is, nothing shows as a dash. */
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
  const text = value === undefined || value === null || value === '' ? '—' : value;
  const isText = typeof text === 'string' || typeof text === 'number';
  return (
    <View style={[styles.row, inline && styles.inline, !last && styles.divider]}>
      <Text size={inline ? 14 : 12} color="on-surface-variant" style={inline && styles.label}>
        {label}
      </Text>
      <View style={[styles.value, inline && styles.right]}>
        {isText ? (
          <Text
            size={14}
            weight={valueTone === 'default' ? 'medium' : 'semibold'}
            color={VALUE_COLOR[valueTone]}
            style={inline ? styles.rightText : styles.fill}
          >
            {text}
          </Text>
        ) : (
          <View style={inline ? styles.shrink : styles.fill}>{text}</View>
        )}
        {trailing}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { gap: 4, paddingHorizontal: 16, paddingVertical: 12 },
  inline: { flexDirection: 'row', gap: 8 },
  divider: { borderBottomWidth: 1, borderBottomColor: hrmPalette['surface-variant'] },
  label: { width: 112 },
  value: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  right: { flex: 1, justifyContent: 'flex-end' },
  rightText: { flexShrink: 1, textAlign: 'right' },
  shrink: { flexShrink: 1 },
  fill: { flex: 1 },
});
