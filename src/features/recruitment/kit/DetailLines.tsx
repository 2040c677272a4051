/*
 * Lays out label and value pairs in a grey box. Each value's weight, colour and underline follow
 * from its row: `onOpen` makes it a link, and `isInfo` gives it the accent colour.
 */
import { StyleSheet, View } from 'react-native';
import { Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { RC } from './recruitLook';

/**
 * `key` also identifies the row to React, so it must be unique within the list.
 */
type Row = {
  /** The row "when" is shown in bold. */
  key: string;
  label: string;
  value: string;
  /**
   * Follows `onOpen` when left out. An explicit `false` on a link drops the accent colour but
   * keeps the underline and the press. For the row "when", bold wins over the semibold this would
   * give.
   */
  isInfo?: boolean;
  /** Makes the value a link. */
  onOpen?: () => void;
};

/** The details of an interview, line by line. */
export const DetailLines = ({ rows }: { rows: readonly Row[] }) => (
  <View style={styles.box}>
    {rows.map(({ key, label, value, onOpen, isInfo = !!onOpen }) => (
      <View key={key} style={styles.line}>
        <Text size={13} color={RC.grey.g600} style={styles.label}>
          {label}
        </Text>
        <Text
          accessibilityRole={onOpen && 'link'}
          weight={key === 'when' ? 'bold' : isInfo ? 'semibold' : 'regular'}
          size={14}
          narrowSize={13}
          color={isInfo ? RC.info.main : RC.text.primary}
          style={[hrmLayout.fill, !!onOpen && styles.link]}
          onPress={onOpen}
        >
          {value}
        </Text>
      </View>
    ))}
  </View>
);

/**
 * The fixed label width lines the values up in one column.
 */
const styles = StyleSheet.create({
  box: { gap: 8, padding: 12, borderRadius: 12, backgroundColor: RC.grey.g200 },
  line: { flexDirection: 'row', gap: 8 },
  label: { width: 104 },
  link: { textDecorationLine: 'underline' },
});
