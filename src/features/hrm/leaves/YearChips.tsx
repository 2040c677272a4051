/*
 * Draws a row of chips for choosing a year; the chosen year is held by the caller and changed
 * through `onChange`.
 */
import { StyleSheet, View } from 'react-native';
import { HrmChipGroup } from '@/components/hrm';
import { useNowSelector } from '@/hooks/useNow';
import { ictCurrentYear } from '@/utils/vietnamTime';

type Props = { year: number; onChange: (year: number) => void };

/** This year and the two before it. */
export function YearChips({ year, onChange }: Props) {
  // The chips are counted from the present year, not from `year`, so choosing an older one doesn't
  // shift the range.
  const current = useNowSelector(ictCurrentYear);
  return (
    <View style={styles.chips}>
      <HrmChipGroup
        scroll
        items={[current, current - 1, current - 2].map((value) => ({ value, label: `Năm ${value}` }))}
        value={year}
        onChange={onChange}
      />
    </View>
  );
}

const styles = StyleSheet.create({ chips: { paddingVertical: 6 } });
