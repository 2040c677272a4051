import { StyleSheet } from 'react-native';
import { CText } from '@/components/CText';
import { CTouchable } from '@/components/CTouchable';
import { ignoreSecondTap } from '@/components/hurriedTaps';
import { R } from '@/theme/R';

type Props = { text: string; onRetry: () => void; label?: string };

/** Shown with data that is already there: says what couldn't be fetched, and fetches it again on a tap. */
export function RetryRow({ text, onRetry, label = 'Thử lại' }: Props) {
  const retry = () => {
    // The row disappears, and what is below moves up.
    ignoreSecondTap();
    onRetry();
  };
  return (
    <CTouchable accessible={false} onPress={retry} style={styles.row}>
      <CText size="small" lineHeight="medium" color={R.colors.slate700} style={styles.text}>
        {text}
      </CText>
      <CTouchable accessibilityRole="button" onPress={retry} style={styles.button}>
        <CText type="medium" size="small" color={R.colors.primaryStrong}>
          {label}
        </CText>
      </CTouchable>
    </CTouchable>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    paddingLeft: R.values.padding,
    backgroundColor: R.colors.primary50,
  },
  text: { flexShrink: 1, paddingVertical: 6 },
  button: { minHeight: 48, justifyContent: 'center', paddingHorizontal: R.values.padding },
});
