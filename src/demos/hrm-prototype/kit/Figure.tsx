import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/components/hrm';
import { PT } from '@/theme/PT';

type Props = {
  value: ReactNode;
  /** Small, after the value. */
  unit?: string;
  label: string;
  color?: string;
  labelColor?: string;
  bg?: string;
  size?: number;
  /** Puts the label above the value, in capitals. */
  labelFirst?: boolean;
  /** With `labelFirst`: leaves the label as it is written. */
  plain?: boolean;
  /** Above label and value. */
  top?: ReactNode;
  /** Before the label. */
  sign?: ReactNode;
};

/** A number with a label. Several in a row are equally wide. */
export function Figure({
  value,
  unit,
  label,
  color = PT.color.text.primary,
  labelColor = color,
  bg,
  size = 20,
  labelFirst,
  plain,
  top,
  sign,
}: Props) {
  const caption = (
    <View style={styles.label}>
      {sign}
      <Text size={11} weight="semibold" color={labelColor} style={!labelFirst && styles.centered}>
        {labelFirst && !plain ? label.toUpperCase() : label}
      </Text>
    </View>
  );
  return (
    <View style={[styles.figure, !labelFirst && styles.middle, !!bg && [styles.tile, { backgroundColor: bg }]]}>
      {top}
      {labelFirst && caption}
      <Text size={size} weight="bold" color={color}>
        {value}
        {unit && (
          <Text size={12} weight="semibold" color={labelColor}>
            {unit}
          </Text>
        )}
      </Text>
      {!labelFirst && caption}
    </View>
  );
}

const styles = StyleSheet.create({
  figure: { flex: 1, gap: 2 },
  middle: { alignItems: 'center' },
  tile: { paddingHorizontal: 6, paddingVertical: 10, borderRadius: 12 },
  label: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  centered: { flexShrink: 1, textAlign: 'center' },
});
