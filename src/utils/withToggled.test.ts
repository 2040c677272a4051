/*
 * `toEqual` compares whole lists, so the place of an added item counts too.
 */
import { withToggled } from './withToggled';

test('toggling removes an item, and adds a missing one at the end', () => {
  expect(withToggled(['a', 'b'], 'a')).toEqual(['b']);
  expect(withToggled(['b'], 'a')).toEqual(['b', 'a']);
});
