/*
 * Provides two small notes in one shared style: when a quota resets, and the fixed legal yearly
 * limit.
 */
import { StyleSheet } from 'react-native';
import { Text } from '@/components/hrm';
import { formatVnDate } from '@/utils/vietnamTime';

/**
 * Renders nothing for a missing or empty `at`, so callers needn't check it first.
 */
export const ResetNote = ({ at }: { at: string | null | undefined }) =>
  at ? (
    <Text size={12} color="on-surface-variant" style={styles.note}>
      {`Đặt lại quỹ: ${formatVnDate(at)}`}
    </Text>
  ) : null;

export const LegalNote = () => (
  <Text size={12} color="on-surface-variant" style={styles.note}>
    Giới hạn pháp lý: tối đa 200 giờ tăng ca mỗi năm theo Điều 107 Bộ luật Lao động 2019.
  </Text>
);

const styles = StyleSheet.create({ note: { marginHorizontal: 16, marginBottom: 12 } });
