/*
 * Renders the list and the grid under fake timers and checks which rows draw, what stands in for
 * missing rows, and when loading more or refreshing is possible. Row reports its renders to the
 * shared mock drawn, so a test learns what rerendered by reading the calls of that mock. The mock
 * outlives a single test: it is cleared before each one, and again inside a test once the first
 * rendering has settled. Tests that depend on what the list does later, such as drawing more rows
 * or asking for more data, wait with settle before they look.
 */
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { useState } from 'react';
import { RefreshControl, Text } from 'react-native';
import RichGridView from './RichGridView';
import RichListView from './RichListView';

type Order = { id: number; total: number };
/**
 * The id equals the index and the total is 1000 times that, so orders(3) has the totals 0, 1000
 * and 2000, all different.
 */
const orders = (count: number): Order[] => Array.from({ length: count }, (_, id) => ({ id, total: id * 1000 }));

const drawn = jest.fn();
const Row = ({ order }: { order: Order }) => {
  drawn(order.id);
  return <Text>{`Đơn ${order.id}: ${order.total}`}</Text>;
};
/**
 * Defined once, outside the tests, so that a rerender passes the same function and only the data
 * or dataUpdatedAt can be the cause of new draws.
 */
const renderItem = ({ item }: { item: Order }) => <Row order={item} />;
const renderSkeleton = () => <Text>…</Text>;

beforeEach(() => {
  jest.useFakeTimers();
  drawn.mockClear();
});
// void drops what useRealTimers returns, since a Jest hook should return nothing or a promise.
afterEach(() => void jest.useRealTimers());

/** A list first renders what is visible, then the rows around it. Waits until it has rendered no more for a second. */
async function settle() {
  let before: number;
  do {
    before = drawn.mock.calls.length;
    // The async variant also lets promises run between the timers, and act applies the state
    // updates that they cause.
    await act(() => jest.advanceTimersByTimeAsync(1000));
  } while (drawn.mock.calls.length > before);
}

test('in a list of 1,000 rows, only the changed row rerenders', async () => {
  const data = orders(1000);
  render(<RichListView name="orders" data={data} dataUpdatedAt={1} renderItem={renderItem} />);
  await settle();
  // Proves that far fewer than the 1,000 rows are drawn at all. The mock is then cleared, so that
  // only draws caused by the change count.
  expect(drawn.mock.calls.length).toBeLessThan(40);

  drawn.mockClear();
  // Copies only order 3. The other 999 objects keep their identity, which is how the list can tell
  // that they haven't changed.
  const changed = data.map((order) => (order.id === 3 ? { ...order, total: 5 } : order));
  screen.rerender(<RichListView name="orders" data={changed} dataUpdatedAt={2} renderItem={renderItem} />);
  // Compares the whole list of calls, so a second draw of row 3 or a draw of any neighbour fails
  // too.
  expect(drawn.mock.calls).toEqual([[3]]);
  expect(screen.getByText('Đơn 3: 5')).toBeTruthy();
});

test('a new dataUpdatedAt for the same data rerenders all rows', async () => {
  const data = orders(3);
  render(<RichListView name="orders" data={data} dataUpdatedAt={1} renderItem={renderItem} />);
  await settle();
  drawn.mockClear();
  // The control case: a rerender with the same data and the same dataUpdatedAt must draw nothing.
  // Otherwise the draws after the next rerender would prove nothing about dataUpdatedAt.
  screen.rerender(<RichListView name="orders" data={data} dataUpdatedAt={1} renderItem={renderItem} />);
  expect(drawn).not.toHaveBeenCalled();
  screen.rerender(<RichListView name="orders" data={data} dataUpdatedAt={2} renderItem={renderItem} />);
  expect(drawn.mock.calls).toEqual([[0], [1], [2]]);
});

test('the state of a row moves along with its record, with ids or with keyOf', async () => {
  const Counter = ({ order }: { order: Order }) => {
    const [taps, setTaps] = useState(0);
    return <Text onPress={() => setTaps(taps + 1)}>{`Đơn ${order.id}: ${taps} lần`}</Text>;
  };
  const draw = ({ item }: { item: Order }) => <Counter order={item} />;
  // The first pass leaves the keys to the ids of the records, the second derives them from the
  // totals, which are unique here.
  for (const keyOf of [undefined, ({ total }: Order) => `đơn ${total}`]) {
    const [first, second, third] = orders(3) as [Order, Order, Order];
    const shared = { name: 'orders', renderItem: draw, keyOf };
    render(<RichListView {...shared} data={[first, second]} />);
    fireEvent.press(await screen.findByText('Đơn 1: 0 lần'));
    // Order 0 moves from index 0 to 2 and order 2 comes in at the top, while order 1 must still
    // show its one tap.
    screen.rerender(<RichListView {...shared} data={[third, second, first]} />);
    for (const text of ['Đơn 1: 1 lần', 'Đơn 0: 0 lần', 'Đơn 2: 0 lần'])
      expect(await screen.findByText(text)).toBeTruthy();
    // Order 0 now takes index 1, where the tapped row stood. State kept by position would make it
    // show one tap, so no text may contain "1 lần".
    screen.rerender(<RichListView {...shared} data={[third, first]} />);
    await waitFor(() => expect(screen.queryByText(/1 lần/)).toBeNull());
    // Without this, the second pass would find the rows and counters of the first.
    screen.unmount();
  }
});

test('shows placeholders first, then the empty view, or the rows and a loading row', () => {
  const shared = {
    name: 'orders',
    renderItem,
    renderSkeleton,
    renderLoadingMore: () => <Text>Đang tải thêm</Text>,
    ListEmptyComponent: <Text>Chưa có đơn</Text>,
    canLoadMore: true,
  };
  // No data at all means that it is still loading, which gives six placeholders. An empty array,
  // as in the next step, means that the answer has arrived and holds nothing.
  render(<RichListView {...shared} />);
  expect(screen.getAllByText('…')).toHaveLength(6);
  screen.rerender(<RichListView {...shared} data={[]} />);
  expect(screen.getByText('Chưa có đơn')).toBeTruthy();
  expect(screen.queryByText('Đang tải thêm')).toBeNull();
  screen.rerender(<RichListView {...shared} data={orders(2)} />);
  // Two rows and the loading row make 3. The pattern is case-sensitive, so the lower-case "đơn" of
  // the empty view wouldn't be counted.
  expect(screen.getAllByText(/Đơn|Đang/)).toHaveLength(3);
  screen.rerender(<RichListView {...shared} data={orders(2)} canLoadMore={false} />);
  expect(screen.queryByText('Đang tải thêm')).toBeNull();
});

// Each case holds its title, the props that differ from the shared ones, and the expected number
// of calls by the list and by the grid.
test.each([
  ['a list and a grid with rows load more', { data: orders(2) }, 1, 1],
  ['without dataUpdatedAt, neither a list nor a grid loads more', { data: orders(2), dataUpdatedAt: undefined }, 0, 0],
  ['on the last page, neither a list nor a grid loads more', { data: orders(2), canLoadMore: false }, 0, 0],
  ['without rows, a grid loads more, but a list doesn’t', { data: [] }, 0, 1],
  ['before any data has arrived, neither a list nor a grid loads more', {}, 0, 0],
])('%s', async (_, props, byList, byGrid) => {
  const shared = { name: 'orders', renderItem, dataUpdatedAt: 1, canLoadMore: true };
  const onLoadMore = jest.fn();
  // The props of the case come after the shared ones, so an explicit undefined for dataUpdatedAt
  // removes the shared value 1.
  render(<RichListView {...shared} {...props} onLoadMore={onLoadMore} />);
  await settle();
  expect(onLoadMore).toHaveBeenCalledTimes(byList);
  // The list and the grid share one mock, so the calls of the list must be gone before the grid is
  // counted.
  onLoadMore.mockClear();
  render(<RichGridView {...shared} {...props} numColumns={2} onLoadMore={onLoadMore} />);
  await settle();
  expect(onLoadMore).toHaveBeenCalledTimes(byGrid);
});

test('can be pulled to refresh, but not without canRefresh or, in a grid, onRefresh', () => {
  const onRefresh = jest.fn();
  const shared = { name: 'orders', data: orders(1), renderItem, onRefresh };
  // A function, because the control can come and go with a rerender. It gives null if there is
  // none.
  const control = () => screen.UNSAFE_queryByType(RefreshControl);
  render(<RichListView {...shared} refreshing />);
  expect(control()?.props.refreshing).toBe(true);
  fireEvent(control()!, 'refresh');
  expect(onRefresh).toHaveBeenCalledTimes(1);
  screen.rerender(<RichListView {...shared} canRefresh={false} />);
  expect(control()).toBeNull();
  // From this second render on, screen refers to the grid and no longer to the list.
  render(<RichGridView {...shared} numColumns={2} />);
  expect(control()?.props.refreshing).toBe(false);
  screen.rerender(<RichGridView {...shared} numColumns={2} onRefresh={undefined} />);
  expect(control()).toBeNull();
});

test('the layout event of a removed row doesn’t throw', async () => {
  const data = orders(3);
  render(<RichListView name="orders" data={data} renderItem={renderItem} />);
  let cell = await screen.findByText('Đơn 2: 2000');
  // The text itself has no onLayout, so this climbs to the nearest ancestor that has one, the
  // element that reports the size of the row.
  while (!cell.props.onLayout) cell = cell.parent!;
  // Keeps the handler from before the removal, to call it afterwards as a late layout event would.
  const { onLayout } = cell.props;
  screen.rerender(<RichListView name="orders" data={data.slice(0, 1)} renderItem={renderItem} />);
  await settle();
  expect(() => onLayout({ nativeEvent: { layout: { x: 0, y: 0, width: 400, height: 100 } } })).not.toThrow();
});
