/*
 * Runs the notification hooks against a mocked API and checks paging, odd answers, the unread
 * count and the signed-out state. Each test sets the answers first, renders a hook, then waits for
 * the queries to settle before it looks.
 */
import { renderHook } from '@testing-library/react-native';
import { useAuthStore } from '@/stores/useAuthStore';
import { answer, isolateEachTest, records, wait, wrapper } from '../../../../test/queryHooks';
import * as api from './notificationsApi';
import * as hooks from './useNotificationsQueries';

jest.mock('@/platform/toast');
jest.mock('./notificationsApi');
const mocked = jest.mocked(api);

isolateEachTest();
// The queries stay idle without this; the last test switches it off again.
beforeEach(() => useAuthStore.setState({ isAuthorized: true }));

test('the next page starts after all records received, including empty ones', async () => {
  // 120 records, the last of them null: pages of 50, 50 and 20. The null is dropped from the items
  // but has to count as received, or the end would seem to lie at 119 of 120.
  const all = [...records(119), null];
  mocked.listNotifications.mockImplementation(({ offset = 0, limit }) =>
    answer({ items: all.slice(offset, offset + limit!), total: all.length }),
  );
  const { result } = renderHook(() => hooks.useNotificationsInfiniteQuery(), { wrapper });
  // One round more than there are pages, so that a needless fourth request would show up in the
  // offsets.
  for (let page = 0; page < 4; page++) {
    await wait();
    if (result.current.hasNextPage) void result.current.fetchNextPage();
  }
  expect(mocked.listNotifications.mock.calls.map(([{ offset }]) => offset)).toEqual([0, 50, 100]);
  expect(result.current.data?.pages.flatMap(({ items }) => items)).toHaveLength(119);
});

// Fifty records fill a page, yet without a total no further page may be offered.
test.each([[{ items: records(50) }], [{}], [null], [undefined]])(
  'an answer of %p counts as the only page',
  async (data) => {
    mocked.listNotifications.mockReturnValue(answer(data));
    const { result } = renderHook(() => hooks.useNotificationsInfiniteQuery(), { wrapper });
    await wait();
    expect(result.current).toMatchObject({ isSuccess: true, hasNextPage: false });
  },
);

test('a missing unread count is 0, and marking a notification as read fetches the count again', async () => {
  // The first answer has no count, the later ones say 3. So the 3 at the end can come just from a
  // second fetch, which the mutation has to cause.
  mocked.getUnreadCount.mockReturnValueOnce(answer(undefined)).mockReturnValue(answer({ count: 3 }));
  mocked.markNotificationRead.mockReturnValue(answer(null));
  const { result } = renderHook(
    () => ({ count: hooks.useUnreadCountQuery(), mark: hooks.useMarkNotificationReadMutation() }),
    { wrapper },
  );
  await wait();
  expect(result.current.count.data).toBe(0);
  result.current.mark.mutate('7');
  await wait();
  expect(result.current.count.data).toBe(3);
});

test('nothing is fetched while nobody is signed in', async () => {
  useAuthStore.setState({ isAuthorized: false });
  renderHook(() => [hooks.useNotificationsInfiniteQuery(), hooks.useUnreadCountQuery()], { wrapper });
  await wait();
  expect(mocked.listNotifications).not.toHaveBeenCalled();
  expect(mocked.getUnreadCount).not.toHaveBeenCalled();
});
