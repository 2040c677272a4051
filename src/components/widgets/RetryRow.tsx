import { StyleSheet } from 'react-native';
import { CText } from '@/components/CText';
import { CTouchable } from '@/components/CTouchable';
import { R } from '@/theme/R';

/** Beside data that are there: says what couldn't be fetched, and asks again by a tap. */
export const RetryRow = ({ text, onRetry }: { text: string; onRetry: () => void }) => (
  <CTouchable accessibilityRole="button" onPress={onRetry} style={styles.row}>
    <CText size="small" lineHeight="medium" color={R.colors.slate700} style={styles.text}>
      {text}{' '}
      <CText type="medium" size="small" color={R.colors.primaryStrong}>
        Thử lại
      </CText>
    </CText>
  </CTouchable>
);

const styles = StyleSheet.create({
  row: {
    minHeight: 48,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: R.values.padding,
    backgroundColor: R.colors.primary50,
  },
  text: { textAlign: 'center' },
});
