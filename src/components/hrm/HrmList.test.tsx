/*
 * Drives `HrmList` together with the real query hooks; only the functions that read the records
 * and the toast are mocked. `Leaves` joins two queries: the person's record comes first, and its
 * id enables the paged query of leaves. The tests change what the two readers answer, then pull,
 * press or wait, and compare the rows or messages on the screen. Answers queued with a `Once` mock
 * are used up in order before the default ones of `beforeEach`, so the number of fetches matters
 * in each test.
 */
import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import type { ComponentProps } from 'react';
import { RefreshControl } from 'react-native';
import { showToast } from '@/platform/toast';
import { optionalQuery } from '@/services/query/joinQueries';
import { useAppInfiniteQuery } from '@/services/query/useAppInfiniteQuery';
import { useAppQuery } from '@/services/query/useAppQuery';
import { nextHrmOffsetPageParam, type HrmPage } from '@/utils/hrm/hrmEnvelope';
import { isolateEachTest, wait, wrapper } from '../../../test/queryHooks';
import { HrmList } from './HrmList';
import { Text } from './Text';
import { useHrmList } from './useHrmList';

jest.mock('@/platform/toast');

type Leave = { id: string };
const leave = (id: number): Leave => ({ id: `${id}` });
/**
 * May resolve to null, for the case of a record without an id.
 */
const readMe = jest.fn<Promise<{ id: string } | null>, []>();
/**
 * `owner` is passed along only so that a test can check which id the pages were asked with.
 */
const readPage = jest.fn<Promise<(Leave | null)[]>, [offset: number, owner?: string]>();
const open = jest.fn();

/**
 * Takes any prop of the list in `more`, which is spread last and so wins over the defaults here.
 */
function Leaves(more: Partial<ComponentProps<typeof HrmList<Leave>>>) {
  const me = useAppQuery(['me'], readMe);
  // The id is part of the key, so pages fetched for one person are never shown for another.
  const leaves = useAppInfiniteQuery<HrmPage<Leave>>({
    queryKey: ['leaves', me.data?.id],
    queryFn: async ({ pageParam: offset }) => {
      const items = (await readPage(offset, me.data?.id)) as Leave[];
      // `received` counts the raw items, with nulls and duplicates: the default second page counts
      // as 3, though it adds just one new row.
      return { items, received: items.length, total: 4, offset };
    },
    initialPageParam: 0,
    // Gets the whole page, since the next offset depends on what was received and on the total,
    // not on the rows that are left to show.
    getNextPageParam: (page) => nextHrmOffsetPageParam(page, 2),
    enabled: !!me.data?.id,
  });
  return (
    <HrmList
      name="leaves"
      list={useHrmList(leaves, me)}
      renderRow={({ id }) => <Text onPress={() => open(id)}>{`Đơn ${id}`}</Text>}
      emptyTitle="Chưa có đơn"
      {...more}
    />
  );
}

/**
 * Reads the texts in the order on the screen, so that comparing them also checks the order and
 * finds duplicates.
 */
const rows = () => screen.queryAllByText(/^Đơn/).map(({ props }) => props.children);
/** Waits until these leaves are listed, and no others. */
const listed = (...ids: number[]) => waitFor(() => expect(rows()).toEqual(ids.map((id) => `Đơn ${id}`)));
/**
 * Calls the refresh handler directly, as there is no real pull gesture in a test.
 */
const pull = () => fireEvent(screen.UNSAFE_getByType(RefreshControl), 'refresh');

isolateEachTest();
beforeEach(() => {
  readMe.mockResolvedValue({ id: 'me' });
  // The pages overlap on purpose: leave 2 is in both, as when a record is added between two
  // fetches, and the second page ends with null.
  readPage.mockImplementation(async (offset) => (offset ? [leave(2), leave(3), null] : [leave(1), leave(2)]));
});

test('lists the records of all pages, each only once and without null', async () => {
  render(<Leaves />, { wrapper });
  await listed(1, 2, 3);
  // Pressing the row shows that `renderRow` got the record itself and not just its text.
  fireEvent.press(screen.getByText('Đơn 3'));
  expect(open).toHaveBeenCalledWith('3');
});

test('a further page that failed says so, and is fetched again only at a press', async () => {
  readPage.mockImplementation(async (offset) => {
    // Fails for the further page only, so the first one stays listed.
    if (offset) throw { message: 'Mất mạng' };
    return [leave(1), leave(2)];
  });
  render(<Leaves />, { wrapper });
  await listed(1, 2);
  // Long enough for an automatic retry, which must not happen.
  await wait(5000);
  // One call for the first page and one for the failed second page.
  expect(readPage).toHaveBeenCalledTimes(2);
  // From here on the reader succeeds, yet leave 3 appears only because of the press below.
  readPage.mockResolvedValue([leave(3)]);
  fireEvent.press(await screen.findByText(/Không tải được phần tiếp theo/));
  await listed(1, 2, 3);
});

test('a failed refresh keeps what is shown and says so', async () => {
  render(<Leaves />, { wrapper });
  await listed(1, 2, 3);
  // Replaces the default for good, so however often the refresh asks, it fails.
  readPage.mockRejectedValue({ message: 'Mất mạng' });
  pull();
  await waitFor(() => expect(showToast).toHaveBeenCalledTimes(1));
  expect(rows()).toHaveLength(3);
});

test('rows that couldn’t be refreshed are marked as old until a refresh succeeds', async () => {
  render(<Leaves />, { wrapper });
  await listed(1, 2, 3);
  // Only the next fetch fails, so the press on “Thử lại” gets the default pages again and the mark
  // disappears.
  readPage.mockRejectedValueOnce({ message: 'Mất mạng' });
  pull();
  expect(await screen.findByText('Danh sách có thể đã cũ.')).toBeTruthy();
  expect(rows()).toHaveLength(3);
  fireEvent.press(screen.getByText('Thử lại'));
  await waitFor(() => expect(screen.queryByText('Danh sách có thể đã cũ.')).toBeNull());
});

test('an empty list that couldn’t be refreshed shows an error instead of “none”', async () => {
  // The first load is empty and the pull fails; the press on “Thử lại” then gets the default
  // pages.
  readPage.mockResolvedValueOnce([]).mockRejectedValueOnce({ message: 'Mất mạng' });
  render(<Leaves />, { wrapper });
  expect(await screen.findByText('Chưa có đơn')).toBeTruthy();
  pull();
  expect(await screen.findByText('Không tải được dữ liệu')).toBeTruthy();
  // After a failed refresh nobody knows whether the list is still empty, so “none” must give way
  // to the error.
  expect(screen.queryByText('Chưa có đơn')).toBeNull();
  fireEvent.press(screen.getByText('Thử lại'));
  await listed(1, 2, 3);
});

test.each([
  [403, 'Chưa có đơn'],
  [500, 'Không tải được dữ liệu'],
])(
  'when an optional query of a list has failed with %s, a list without any records says “%s”',
  async (status, said) => {
    // The main query succeeds without records, so only the status of the other one decides what is
    // said: with 403 its part counts as not there, with 500 it may hide records.
    readPage.mockResolvedValue([]);
    const Both = () => {
      const other = useAppQuery(['other'], () => Promise.reject({ status }));
      const leaves = useAppQuery(['all'], () => readPage(0));
      return (
        <HrmList
          name="both"
          list={useHrmList(leaves, optionalQuery(other))}
          renderRow={() => null}
          emptyTitle="Chưa có đơn"
        />
      );
    };
    render(<Both />, { wrapper });
    expect(await screen.findByText(said)).toBeTruthy();
  },
);

test('an empty list can be pulled to refresh', async () => {
  // Only the first load is empty, so the rows can come from nothing but the pull.
  readPage.mockResolvedValueOnce([]);
  render(<Leaves />, { wrapper });
  expect(await screen.findByText('Chưa có đơn')).toBeTruthy();
  pull();
  await listed(1, 2, 3);
});

test('with introStays, the intro stays above a list that failed', async () => {
  // The list fails from the first load on, when the intro would be hidden without `introStays`.
  readPage.mockRejectedValue({ message: 'Mất mạng' });
  render(<Leaves introStays intro={<Text>Lọc theo ngày</Text>} />, { wrapper });
  expect(await screen.findByText('Không tải được dữ liệu')).toBeTruthy();
  expect(screen.getByText('Lọc theo ngày')).toBeTruthy();
});

// The list has records, but the choice `shown` has none. The second page takes 50 ms, and until it
// has arrived it might still hold a match.
test('says that a choice has no records only after all pages are loaded', async () => {
  readPage.mockImplementation(async (offset) => {
    if (!offset) return [leave(1), leave(2)];
    await new Promise((done) => setTimeout(done, 50));
    return [leave(3), leave(4)];
  });
  render(<Leaves shown={[]} noneShown="Không có đơn ở mục này." asksWhenEmpty />, { wrapper });
  // Leaves time for the first page but not for the second, so the check falls into the search and
  // not into the first load.
  await wait(10);
  expect(screen.queryByText('Không có đơn ở mục này.')).toBeNull();
  expect(await screen.findByText('Không có đơn ở mục này.')).toBeTruthy();
  // Two pages of two leaves make up the total of 4, so there is no third fetch.
  expect(readPage).toHaveBeenCalledTimes(2);
});

test('with introKeys, a failed list shows neither an error nor “none”', async () => {
  readPage.mockRejectedValue({ message: 'Mất mạng' });
  render(<Leaves intro={<Text>Đổi ca với Lan</Text>} introKeys={['swap']} />, { wrapper });
  await waitFor(() => expect(readPage).toHaveBeenCalled());
  // The intro isn't shown while the list is loading. Once it is found, loading has ended, and the
  // two checks below can't pass just by being early.
  expect(await screen.findByText('Đổi ca với Lan')).toBeTruthy();
  expect(screen.queryByText('Thử lại')).toBeNull();
  expect(screen.queryByText('Chưa có đơn')).toBeNull();
});

test.each([
  ['can’t be fetched', () => readMe.mockRejectedValueOnce({ message: 'Mất mạng' })],
  ['has no id', () => readMe.mockResolvedValueOnce(null)],
])('if the record whose id the list needs %s, “Thử lại” fetches only that record', async (_, prepare) => {
  prepare();
  render(<Leaves />, { wrapper });
  fireEvent.press(await screen.findByText('Thử lại'));
  await listed(1, 2, 3);
  // The first read gave no usable id, and the press caused the second.
  expect(readMe).toHaveBeenCalledTimes(2);
  // No page was asked for before the id was known: such a call would have `undefined` as its
  // owner.
  expect(readPage.mock.calls.every(([, owner]) => owner === 'me')).toBe(true);
});
