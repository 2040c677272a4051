/*
 * Checks the selection's contents without rendering it, then which rows a tick rerenders.
 */
import { act, render, renderHook, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { type Selection, useIsSelected, useSelection } from './useSelection';

test('a selection keeps the order of choice, and later changes don’t reach a copy taken for sending', () => {
  const { toggle, keep, clear, now } = renderHook(() => useSelection<string>()).result.current;
  // An object would list these ids as 3, 20, 100, whatever the order of the taps.
  toggle('20', 'Lan');
  toggle('3', 'Minh');
  toggle('100', 'An');
  // The second toggle of an id removes it, even with the same record.
  toggle('3', 'Minh');
  // Each change stores a new map, so `sent` still has 'Lan' after `keep` and `clear`.
  const sent = now();
  expect([...sent]).toEqual([
    ['20', 'Lan'],
    ['100', 'An'],
  ]);
  keep((id) => id !== '20');
  expect([...now().keys()]).toEqual(['100']);
  clear();
  expect(now().size).toBe(0);
  expect(sent.get('20')).toBe('Lan');
});

test('a tick rerenders its own row and no other', () => {
  const draws: string[] = [];
  let selection: Selection<true>;
  const Row = ({ id }: { id: string }) => {
    draws.push(id);
    return <Text>{useIsSelected(selection, id) ? `${id} ✓` : id}</Text>;
  };
  const List = () => {
    // Handed out during rendering, so that the test can toggle from outside the list.
    selection = useSelection<true>();
    return ['1', '2', '3'].map((id) => <Row key={id} id={id} />);
  };
  render(<List />);
  // Forgets the first render, in which each row was drawn; what follows comes from the tick alone.
  draws.length = 0;
  act(() => selection.toggle('2', true));
  expect(draws).toEqual(['2']);
  expect(screen.getByText('2 ✓')).toBeTruthy();
});
