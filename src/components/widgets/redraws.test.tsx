/*
 * Checks that redrawsDuring reports rerenders by component name, using a small store in which a
 * change reaches either one row or only the screen around the rows.
 */
import { render } from '@testing-library/react-native';
import { memo } from 'react';
import { Text, View } from 'react-native';
import { create } from 'zustand';
import { redrawsDuring } from '../../../test/redraws';

const useCounts = create<Record<string, number>>()(() => ({ a: 0, b: 0, title: 0 }));
/**
 * memo keeps a rerender of Screen away from the rows, as their id stays the same.
 */
const Row = memo(function Row({ id }: { id: string }) {
  return <Text>{useCounts((counts) => counts[id])}</Text>;
});
function Screen() {
  // The value isn't shown. Reading it subscribes Screen, so that a new title rerenders it.
  useCounts((counts) => counts.title);
  return (
    <View>
      <Row id="a" />
      <Row id="b" />
    </View>
  );
}

test('redrawsDuring counts only the components that rerender', async () => {
  render(<Screen />);
  // Only the row of a sees a new value, 0 to 5. The selector of b still returns 0, so the count is
  // 1 and not 2.
  expect((await redrawsDuring(() => useCounts.setState({ a: 5 }))).Row).toBe(1);
  const { Screen: screens, Row: rows } = await redrawsDuring(() => useCounts.setState({ title: 1 }));
  // A component that didn't rerender is missing from the result, hence undefined instead of 0.
  expect([screens, rows]).toEqual([1, undefined]);
});
