/*
 * Draws rows of buttons that together form one radio group. The caller owns the selection: a tap
 * only calls `onSelect`, and the highlight moves once a new `selected` comes in. `Id` is inferred
 * from the rows, so the caller's handler gets one of the listed ids and not just any string.
 */
import { StyleSheet, View } from 'react-native';
import { CText } from '@/components/CText';
import { CTouchable } from '@/components/CTouchable';
import { R } from '@/theme/R';

const { colors, values } = R;

type Choice<Id extends string> = { readonly id: Id; readonly label: string };

type Props<Id extends string> = {
  /** What is chosen here, for screen readers. */
  label: string;
  /** Rows of choices, of which one is selected. */
  rows: readonly (readonly Choice<Id>[])[];
  /**
   * Wider than `Id`, so a stored value that isn't on offer can be passed too; then no choice is
   * highlighted.
   */
  selected: string;
  onSelect: (id: Id) => void;
};

/**
 * The first choice's id serves as the key of its row, so it must differ between rows.
 */
export const SegmentedChoice = <Id extends string>({ label, rows, selected, onSelect }: Props<Id>) => (
  <View accessibilityRole="radiogroup" accessibilityLabel={label} style={styles.box}>
    {rows.map((row) => (
      <View key={row[0]?.id} style={styles.row}>
        {row.map((choice) => {
          // Ids must be unique across all rows, not just within one, or two choices would be
          // highlighted together.
          const isChosen = choice.id === selected;
          return (
            <CTouchable
              key={choice.id}
              accessibilityRole="radio"
              aria-checked={isChosen}
              onPress={() => onSelect(choice.id)}
              style={[styles.segment, isChosen && styles.chosen]}
            >
              <CText type={isChosen ? 'semiBold' : 'regular'} color={isChosen ? colors.white() : colors.slate700}>
                {choice.label}
              </CText>
            </CTouchable>
          );
        })}
      </View>
    ))}
  </View>
);

/**
 * With `flex: 1`, the segments share their row equally: two take half each and three a third, less
 * the gaps.
 */
const styles = StyleSheet.create({
  box: { gap: values.paddingSmall },
  row: { flexDirection: 'row', gap: values.paddingSmall },
  segment: {
    flex: 1,
    height: 48,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: values.paddingSmall,
    borderRadius: 8,
    backgroundColor: colors.slate100,
  },
  chosen: { backgroundColor: colors.primary },
});
