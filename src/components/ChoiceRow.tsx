/*
 * Draws one tappable menu row that tints itself when selected and tells screen readers so; it
 * holds no state, so the caller must pass the new choice back in.
 */
import { StyleSheet } from 'react-native';
import { CText } from '@/components/CText';
import { CTouchable } from '@/components/CTouchable';
import { R } from '@/theme/R';

type Props = { label: string; selected: boolean; onPress: () => void };

/** A choice in a short list that closes at the first tap. */
export const ChoiceRow = ({ label, selected, onPress }: Props) => (
  <CTouchable
    accessibilityRole="menuitem"
    accessibilityState={{ selected }}
    style={[styles.row, selected && styles.selected]}
    onPress={onPress}
  >
    <CText type="medium">{label}</CText>
  </CTouchable>
);

/**
 * `selected` changes only the background, so choosing a row moves nothing.
 */
const styles = StyleSheet.create({
  row: { height: 60, justifyContent: 'center', paddingHorizontal: R.values.paddingBig },
  selected: { backgroundColor: R.colors.primary50 },
});
