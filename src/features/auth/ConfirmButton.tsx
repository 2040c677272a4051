/*
 * Draws a full-width label button that turns into a spinner while its caller is busy. The caller
 * owns the busy state: isBusy blocks presses, dims the button and is announced to screen readers,
 * and it counts as false when left out. The accessibility label stays set during that time, so the
 * button keeps its spoken name although the visible text is gone.
 */
import { ActivityIndicator, StyleSheet } from 'react-native';
import { CText } from '@/components/CText';
import { CTouchable } from '@/components/CTouchable';
import { R } from '@/theme/R';

type Props = { label: string; onPress: () => void; isBusy?: boolean; testID?: string };

/** The one button of a sign-in step. */
export const ConfirmButton = ({ label, onPress, isBusy = false, testID }: Props) => (
  <CTouchable
    testID={testID}
    accessibilityRole="button"
    accessibilityLabel={label}
    accessibilityState={{ disabled: isBusy, busy: isBusy }}
    disabled={isBusy}
    style={[styles.button, isBusy && styles.busy]}
    onPress={onPress}
  >
    {isBusy ? (
      <ActivityIndicator color={R.colors.white()} />
    ) : (
      <CText type="medium" size="large" color={R.colors.white()}>
        {label}
      </CText>
    )}
  </CTouchable>
);

const styles = StyleSheet.create({
  button: {
    height: 50,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: R.values.borderRadius,
    backgroundColor: R.colors.secondary,
  },
  busy: { opacity: 0.6 },
});
