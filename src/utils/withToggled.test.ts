import { withToggled } from './withToggled';

test('an item goes, and comes back at the end', () => {
  expect(withToggled(['a', 'b'], 'a')).toEqual(['b']);
  expect(withToggled(['b'], 'a')).toEqual(['b', 'a']);
});
