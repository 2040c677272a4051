/*
 * Checks that rows hold back touches for a moment after moving, so that a tap aimed at one row
 * doesn't land on another that slid under the finger. Two small wrappers give `RichListView` and
 * `SteadyRows` the same props, so one scenario covers both.
 */
import { act, render, screen } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import { Text } from 'react-native';
import { isHeldBack } from '../../test/touch';
import { SteadyRows } from './SteadyRows';
import RichListView from './widgets/RichListView';

type Shown = { ids?: readonly string[]; view?: string; above?: readonly string[] };

/**
 * Without `ids`, `data` is undefined rather than an empty array; the last test starts from that
 * state.
 */
const List = ({ ids, ...more }: Shown) => (
  <RichListView
    name="orders"
    data={ids?.map((id) => ({ id }))}
    renderItem={({ item }) => <Text>{item.id}</Text>}
    {...more}
  />
);
const Rows = ({ ids = [], ...more }: Shown) => (
  <SteadyRows {...more}>
    {ids.map((id) => (
      <Text key={id}>{id}</Text>
    ))}
  </SteadyRows>
);

const isRowHeldBack = (id: string) => isHeldBack(screen.getByText(id));

beforeEach(() => jest.useFakeTimers());
afterEach(() => void jest.useRealTimers());
/**
 * The async form inside `act` also lets promises and state updates settle before the next check.
 */
const pass = () => act(() => jest.advanceTimersByTimeAsync(1000));

test.each<[string, (shown: Shown) => ReactElement]>([
  ['of a list', List],
  ['outside lists', Rows],
])('rows %s ignore touches just after they have moved; rows that stayed accept them', async (_, show) => {
  render(show({ ids: ['a', 'b', 'c'] }));
  await pass();
  expect(['a', 'b', 'c'].map(isRowHeldBack)).toEqual([false, false, false]);

  // Without b, c moves up from the third place to the second, while a stays first.
  screen.rerender(show({ ids: ['a', 'c'] }));
  expect(['a', 'c'].map(isRowHeldBack)).toEqual([false, true]);
  await pass();
  expect(isRowHeldBack('c')).toBe(false);

  // The ids and their order are unchanged, but the new content above pushes both rows down.
  screen.rerender(show({ ids: ['a', 'c'], above: ['old'] }));
  expect(['a', 'c'].map(isRowHeldBack)).toEqual([true, true]);
  await pass();

  // After choosing another view, people aim at its rows, so these accept touches at once.
  screen.rerender(show({ ids: ['c'], above: ['old'], view: 'mine' }));
  expect(isRowHeldBack('c')).toBe(false);
});

test('a row that replaces a placeholder accepts a touch at once', async () => {
  render(<List />);
  await pass();
  screen.rerender(<List ids={['a']} />);
  expect(isRowHeldBack('a')).toBe(false);
});
