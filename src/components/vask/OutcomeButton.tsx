/*
 * Draws one verdict of a pair. It keeps no state: the parent owns the choice, a tap only calls
 * `onPress`, and the filled look follows once `selected` comes back as true.
 */
import { Pressable, StyleSheet } from 'react-native';
import { Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { NC } from '@/theme/NC';
import { alpha } from '@/theme/PT';

type Props = {
  tone: 'success' | 'error';
  label: string;
  selected: boolean;
  onPress: () => void;
  testID?: string;
};

/** One of two verdicts side by side. */
export const OutcomeButton = ({ tone, label, selected, onPress, testID }: Props) => {
  // `tone` is also a key of `NC`, so a further tone needs an entry there with both `main` and
  // `dark`.
  const { main, dark } = NC[tone];
  return (
    <Pressable
      testID={testID}
      accessibilityRole="button"
      accessibilityState={{ selected }}
      onPress={onPress}
      style={({ pressed }) => [
        styles.button,
        { backgroundColor: selected ? main : alpha(main, '1A') },
        pressed && hrmLayout.pressedLight,
      ]}
    >
      <Text weight="bold" size={14} color={selected ? '#FFFFFF' : dark}>
        {label}
      </Text>
    </Pressable>
  );
};

/**
 * `flex: 1` lets two buttons in one row share its width equally.
 */
const styles = StyleSheet.create({
  button: { flex: 1, height: 48, borderRadius: 12, ...hrmLayout.center },
});
