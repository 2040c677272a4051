/*
 * Renders the query, paged query, mutation and sure-write hooks and checks when they fetch, what
 * data they show, what they report and which screen their overlay covers. The tests use the app's
 * real `queryClient` and stores, with the toast and the crash reporter replaced by mocks. These
 * are shared by the whole file: the cache and the mocks' calls are cleared before each test, but
 * the loading store isn't, so a test has to end the overlays it raises. Promises that are settled
 * by hand, a mocked `Date.now` and fake timers decide when things happen.
 */
import { NavigationContext } from 'expo-router/react-navigation';
import { onlineManager } from '@tanstack/react-query';
import { act, renderHook, waitFor } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { reportError } from '@/platform/crashReporter';
import { showToast } from '@/platform/toast';
import type { SessionUser } from '@/services/apis/userProfile';
import { forgetSession } from '@/stores/sessionData';
import { useAuthStore } from '@/stores/useAuthStore';
import { holdOverlay, useLoadingStore } from '@/stores/useLoadingStore';
import { wrapper } from '../../../test/queryHooks';
import { createScreen } from '../../../test/screen';
import { queryClient } from './queryClient';
import { useRefetchTogether } from './renewal';
import { markSilentRefetch, unmarkSilentRefetch } from './silentRefetch';
import { useAppInfiniteQuery } from './useAppInfiniteQuery';
import { useAppMutation } from './useAppMutation';
import { useAppQuery } from './useAppQuery';
import { useSureWrite } from './useSureWrite';

// Jest lifts these calls above the imports, so the hooks get the same mock functions that the
// tests inspect.
jest.mock('@/platform/toast', () => ({ showToast: jest.fn() }));
jest.mock('@/platform/crashReporter', () => ({ reportError: jest.fn() }));

const toast = jest.mocked(showToast);
/**
 * Takes a new snapshot at each call; a stored one would not show later changes.
 */
const loading = () => useLoadingStore.getState();
/**
 * An empty async `act` lets promises that are ready to resolve finish and applies the state
 * updates they cause.
 */
const settled = () => act(async () => {});

beforeEach(() => {
  // Several tests use the same key, such as ['orders']: data left by one would spare the next its
  // first fetch and spoil its count.
  queryClient.clear();
  jest.clearAllMocks();
});
afterAll(() => queryClient.clear());

describe('useAppQuery', () => {
  test('opening a screen fetches cached data again only if it was invalidated', async () => {
    const now = jest.spyOn(Date, 'now');
    const fetch = jest.fn(async () => 'orders');
    const open = async () => {
      const screen = renderHook(() => useAppQuery(['orders'], fetch), { wrapper });
      await settled();
      screen.unmount();
    };
    await open();
    // `new Date()` doesn't go through the mocked `Date.now`, so this is the real time plus almost
    // 17 minutes. Even then the second opening must use the cache.
    now.mockReturnValue(new Date().getTime() + 1_000_000);
    await open();
    expect(fetch).toHaveBeenCalledTimes(1);
    // No screen is mounted now, so this only marks the entry as stale; the second fetch comes from
    // the next opening.
    await queryClient.invalidateQueries({ queryKey: ['orders'] });
    await open();
    expect(fetch).toHaveBeenCalledTimes(2);
    now.mockRestore();
  });

  // 'always' ignores the age of the data, whereas `true` refetches after 5 minutes but not after
  // 1. Each count includes the first fetch.
  test.each([
    ['always', 1, 2],
    [true, 1, 1],
    [true, 5, 2],
    [undefined, 5, 1],
  ] as const)('with refetchOnFocus %s and a return after %i minutes: %i fetches', async (when, minutes, times) => {
    const fetch = jest.fn(async () => 'orders');
    const { Screen, leave, comeBack } = createScreen();
    renderHook(() => useAppQuery(['orders'], fetch, { refetchOnFocus: when }), {
      wrapper: ({ children }) => <Screen>{wrapper({ children })}</Screen>,
    });
    await settled();
    leave();
    const now = jest.spyOn(Date, 'now').mockReturnValue(new Date().getTime() + minutes * 60_000);
    comeBack();
    await settled();
    expect(fetch).toHaveBeenCalledTimes(times);
    now.mockRestore();
  });

  // After 3 minutes nothing is refetched on return. After 5 the tasks are old enough and take the
  // requests along, although those were fetched again at minute 2 and are only 3 minutes old.
  test.each([
    [3, 1],
    [5, 2],
  ])(
    'useRefetchTogether and a return after %i minutes: %i fetches of the oldest query, and the others with it',
    async (minutes, times) => {
      const fetch = {
        tasks: jest.fn(async () => 'tasks'),
        requests: jest.fn(async () => 'requests'),
        hidden: jest.fn(),
      };
      const now = jest.spyOn(Date, 'now');
      const opened = new Date().getTime();
      const { Screen, leave, comeBack } = createScreen();
      const { result } = renderHook(
        () => {
          const tasks = useAppQuery(['tasks'], fetch.tasks);
          const requests = useAppQuery(['requests'], fetch.requests);
          useRefetchTogether(tasks, requests, useAppQuery(['hidden'], fetch.hidden, { enabled: false }));
          return requests;
        },
        { wrapper: ({ children }) => <Screen>{wrapper({ children })}</Screen> },
      );
      await settled();
      now.mockReturnValue(opened + 2 * 60_000);
      await act(() => result.current.refetch());
      leave();
      // The data arrives slightly after `opened`, so without the extra second its age would fall
      // just short of the stated minutes.
      now.mockReturnValue(opened + minutes * 60_000 + 1000);
      comeBack();
      await settled();
      // The requests have one fetch more because of the manual refetch. The disabled query stays
      // at 0 even when the others are refetched together.
      expect([fetch.tasks, fetch.requests, fetch.hidden].map(({ mock }) => mock.calls.length)).toEqual([
        times,
        times + 1,
        0,
      ]);
      now.mockRestore();
    },
  );

  test('a fetch shows the overlay if asked to, but not if a push has started it', async () => {
    const texts: unknown[] = [];
    // Closing sets the text to undefined, which is left out, so `texts` grows only when an overlay
    // is raised or its text changes.
    const stop = useLoadingStore.subscribe(({ text }) => text && texts.push(text));
    const { result } = renderHook(() => useAppQuery(['queue', 1], async () => 1, { showLoading: true }), { wrapper });
    await settled();
    expect(texts).toEqual(['Đang tải...']);
    // The mark is a shorter key than the query's ['queue', 1], and still has to silence it.
    markSilentRefetch(['queue']);
    await act(() => result.current.refetch());
    expect(texts).toHaveLength(1);
    unmarkSilentRefetch(['queue']);
    await act(() => result.current.refetch());
    expect(texts).toHaveLength(2);
    expect(loading()).toMatchObject({ isLoading: false, text: undefined, _loadingCount: 0 });
    stop();
  });

  test('a query of a screen behind another one shows no overlay', async () => {
    const raised = jest.fn();
    const stop = useLoadingStore.subscribe(raised);
    // `isFocused` reads this variable at each call, so the hook sees the change below when its
    // next fetch starts.
    let isInFront = false;
    const behind = ({ children }: PropsWithChildren) => (
      <NavigationContext value={{ isFocused: () => isInFront } as never}>{wrapper({ children })}</NavigationContext>
    );
    const { result } = renderHook(() => useAppQuery(['queue', 3], async () => 1, { showLoading: true }), {
      wrapper: behind,
    });
    await settled();
    expect(raised).not.toHaveBeenCalled();
    isInFront = true;
    await act(() => result.current.refetch());
    expect(raised).toHaveBeenCalled();
    stop();
  });

  test('each failure is reported once, however often the screen rerenders', async () => {
    const onError = jest.fn();
    // Each call rejects with a new object. The rerenders see the same object and report nothing,
    // while the refetch brings another one and is reported.
    const fail = () => Promise.reject({ message: 'Mất kết nối' });
    const { result, rerender } = renderHook(() => useAppQuery(['x'], fail, { showToastError: true, onError }), {
      wrapper,
    });
    await settled();
    rerender({});
    rerender({});
    expect(toast.mock.calls).toEqual([[{ type: 'danger', message: 'Mất kết nối', duration: 5000 }]]);
    await act(() => result.current.refetch());
    expect(toast).toHaveBeenCalledTimes(2);
    expect(onError).toHaveBeenCalledTimes(2);
  });

  test('the previous key’s data is shown until the new key has its own, but never data that has left the cache', async () => {
    const fetch = jest.fn((): Promise<string> => new Promise(() => {}));
    // Only the first fetch gets an answer. Those for the later keys stay pending, so any data
    // shown for them comes from elsewhere.
    fetch.mockResolvedValueOnce('thông tin của Thảo');
    const { result, rerender } = renderHook(({ id }: { id: number }) => useAppQuery(['payslip', id], fetch), {
      wrapper,
      initialProps: { id: 1 },
    });
    await settled();
    rerender({ id: 2 });
    expect(result.current).toMatchObject({ data: 'thông tin của Thảo', isPlaceholderData: true });
    queryClient.setQueryData(['payslip', 2], 'thông tin của Thảo');
    await settled();
    // The hook still remembers the query of key 2, but `lastKeysData` no longer finds it in the
    // cache, so key 3 starts without data.
    queryClient.clear();
    rerender({ id: 3 });
    expect(result.current.data).toBeUndefined();
  });

  // React Query by itself keeps the last data when a refetch fails, so the removal for 403 and 404
  // has to come from the app's own handling.
  test.each([
    ['is removed if the person may no longer see it', { status: 403, data: { error: {} } }, undefined],
    ['is removed if it no longer exists', { status: 404 }, undefined],
    ['stays if there is no network', { message: 'Mất kết nối' }, 'đơn nghỉ'],
  ])('when a refetch fails, the cached record %s', async (_, failure, left) => {
    const fetch = jest.fn(async () => 'đơn nghỉ');
    const { result } = renderHook(() => useAppQuery(['leave', 1], fetch), { wrapper });
    await settled();
    fetch.mockRejectedValue(failure);
    await act(() => result.current.refetch());
    expect(result.current).toMatchObject({ data: left, isError: true });
  });

  test('a disabled query doesn’t show the previous key’s data', async () => {
    const { result, rerender } = renderHook(
      ({ id }: { id?: number }) => useAppQuery(['photo', id], async () => `ảnh ${id}`, { enabled: id !== undefined }),
      { wrapper, initialProps: { id: 1 } as { id?: number } },
    );
    await settled();
    expect(result.current.data).toBe('ảnh 1');
    // The id becomes undefined, which disables the query. No fetch would then replace a
    // placeholder, so photo 1 would stay on show for no id at all.
    rerender({});
    expect(result.current.data).toBeUndefined();
  });
});

test('a paged query starts at page 1 or the given one, and shows the overlay for each page if asked to', async () => {
  const pages: unknown[] = [];
  const queryFn = async ({ pageParam }: { pageParam: number }) => {
    // Records the overlay's state from inside the fetch, which proves that it is up before the
    // page is requested, not merely at some time during it.
    pages.push([pageParam, loading().isLoading]);
    return pageParam;
  };
  const getNextPageParam = (last: number) => last + 1;
  const { result } = renderHook(
    () => useAppInfiniteQuery({ queryKey: ['a'], queryFn, getNextPageParam, showLoading: true }),
    { wrapper },
  );
  await settled();
  await act(() => result.current.fetchNextPage());
  // Without `showLoading` the overlay stays away, and the given page 0 must not be mistaken for a
  // missing one and replaced by 1.
  renderHook(() => useAppInfiniteQuery({ queryKey: ['b'], queryFn, initialPageParam: 0 }), { wrapper });
  await settled();
  expect(pages).toEqual([
    [1, true],
    [2, true],
    [0, false],
  ]);
  expect(loading().isLoading).toBe(false);
});

describe('useAppMutation', () => {
  test('success is reported without waiting for onSuccess, and the overlay closes before onSettled runs', async () => {
    const steps: string[] = [];
    const { result } = renderHook(
      () =>
        useAppMutation({
          mutationFn: async (table: number) => ({ data: { message: `Đã chuyển bàn ${table}` } }),
          onMutate: () => void steps.push(`start ${loading().text}`),
          // Returns a promise that never settles. If the hook waited for it, `mutateAsync` would
          // hang and the 'settled' step would never be recorded.
          onSuccess: () => (steps.push('success'), new Promise(() => {})),
          onSettled: () => void steps.push(`settled ${loading().isLoading}`),
        }),
      { wrapper },
    );
    await act(() => result.current.mutateAsync(7));
    expect(steps).toEqual(['start Đang xử lý...', 'success', 'settled false']);
    expect(toast.mock.calls).toEqual([
      [{ type: 'success', icon: 'success', message: 'Đã chuyển bàn 7', duration: 3000 }],
    ]);
  });

  test('a write that the server accepted stays a success when onSuccess throws', async () => {
    const fault = new Error('fault');
    const { result } = renderHook(
      () =>
        useAppMutation({
          mutationFn: async () => 1,
          onSuccess: () => {
            throw fault;
          },
        }),
      { wrapper },
    );
    // The caller still gets the server's answer. The fault goes to the crash reporter, and the
    // single toast shows that the throw adds no second message.
    expect(await act(() => result.current.mutateAsync())).toBe(1);
    expect(toast).toHaveBeenCalledTimes(1);
    expect(reportError).toHaveBeenCalledWith(fault);
  });

  test('a write without a network fails at once, and closes the overlay even if its screen has gone', async () => {
    // By default React Query pauses a mutation while offline. The call of `mutationFn` expected
    // below shows that this one runs all the same.
    onlineManager.setOnline(false);
    let fail!: (error: unknown) => void;
    const mutationFn = jest.fn(() => new Promise<void>((_, reject) => (fail = reject)));
    const { result, unmount } = renderHook(() => useAppMutation({ mutationFn }), { wrapper });
    act(() => result.current.mutate());
    await settled();
    expect(mutationFn).toHaveBeenCalled();
    // The screen goes while the write is pending, so closing the overlay and showing the error
    // can't depend on a mounted component.
    unmount();
    expect(loading().isLoading).toBe(true);
    fail({ message: 'Mất kết nối' });
    await waitFor(() => expect(loading().isLoading).toBe(false));
    expect(toast).toHaveBeenCalledWith({ type: 'danger', icon: 'danger', message: 'Mất kết nối', duration: 3000 });
    // The manager is shared, so later tests would otherwise run offline.
    onlineManager.setOnline(true);
  });
});

test('after somebody else has signed in, the end of a write shows no toast and doesn’t call onSuccess', async () => {
  const signIn = (id: number) => useAuthStore.setState({ user: { id } as SessionUser });
  const onSuccess = jest.fn();
  let end!: () => void;
  // Each run stores its own way to finish in `end`: the first pass of the loop succeeds and the
  // second fails, both only after user 2 has replaced user 1.
  const mutationFn = (fails: boolean) =>
    new Promise<void>((done, fail) => (end = fails ? () => fail({ message: 'Đơn của Thảo bị từ chối' }) : done));
  const { result } = renderHook(() => useAppMutation({ mutationFn, onSuccess }), { wrapper });
  for (const fails of [false, true]) {
    signIn(1);
    act(() => result.current.mutate(fails));
    await settled();
    signIn(2);
    await act(async () => end());
  }
  expect(toast).not.toHaveBeenCalled();
  expect(onSuccess).not.toHaveBeenCalled();
});

describe('the overlay, while no answer comes', () => {
  const never = () => new Promise<string>(() => {});
  const query = (fetch = jest.fn(never)) => {
    renderHook(() => useAppQuery(['queue', 2], fetch, { showLoading: true }), { wrapper });
    return fetch;
  };
  beforeEach(() => jest.useFakeTimers());
  afterEach(() => jest.useRealTimers());

  test('a query without an answer shows the overlay for 30 seconds at most', async () => {
    query();
    // One millisecond before the limit the overlay is still up; the next step reaches 30,000 and
    // closes it, although the fetch is still pending.
    await act(() => jest.advanceTimersByTimeAsync(29_999));
    expect(loading().isLoading).toBe(true);
    await act(() => jest.advanceTimersByTimeAsync(1));
    expect(loading().isLoading).toBe(false);
  });

  test('the overlay closes when the fetch is cancelled, or replaced by the fetch of a push', async () => {
    // The first fetch has to succeed, because React Query replaces a running fetch only if the
    // query already has data; without data it would join the running one.
    const fetch = query(jest.fn(never).mockResolvedValueOnce('món'));
    await act(() => jest.advanceTimersByTimeAsync(0));
    const again = () => act(async () => void queryClient.invalidateQueries({ queryKey: ['queue'] }));
    await again();
    expect(loading().isLoading).toBe(true);
    await act(() => queryClient.cancelQueries());
    expect(loading().isLoading).toBe(false);
    await again();
    expect(loading().isLoading).toBe(true);
    // The third fetch is still pending with its overlay. The silent fourth one replaces it, which
    // ends that overlay and raises none of its own.
    markSilentRefetch(['queue']);
    await again();
    unmarkSilentRefetch(['queue']);
    expect(fetch).toHaveBeenCalledTimes(4);
    expect(loading().isLoading).toBe(false);
  });

  test('a write of the last session shows no overlay in the next one, and its late answer closes none there', async () => {
    let answer!: () => void;
    const late = () => new Promise<void>((done) => (answer = done));
    const write = () => {
      const { result } = renderHook(() => useAppMutation({ mutationFn: late }), { wrapper });
      act(() => result.current.mutate());
    };
    write();
    await act(async () => {});
    // The second write overwrites `answer`, so the first one's is kept here to be given late.
    const answerFirst = answer;
    await act(() => forgetSession());
    expect(loading().isLoading).toBe(false);
    write();
    // The first write's hold was dropped with its session, so its answer must leave the hold of
    // the second write alone.
    await act(async () => answerFirst());
    expect(loading().isLoading).toBe(true);
    await act(async () => answer());
    expect(loading().isLoading).toBe(false);
  });
});

test('a screen that is left while it loads and then opened again has its overlay until the data has arrived', async () => {
  let answer!: () => void;
  const fetch = () => new Promise<string>((done) => (answer = () => done('1.056.000')));
  // Tells whether a hold covers the screen in front. `isLoading` wouldn't do, since a hold of a
  // screen that was left may still exist.
  const covers = () => loading().holds.some((hold) => hold.isInFront());
  const open = () => {
    const { Screen, leave } = createScreen();
    const { unmount } = renderHook(() => useAppQuery(['handover'], fetch, { showLoading: true }), {
      wrapper: ({ children }) => <Screen>{wrapper({ children })}</Screen>,
    });
    return () => {
      leave();
      unmount();
    };
  };
  const close = open();
  close();
  expect(covers()).toBe(false);
  // The first fetch is still running, so React Query joins it and `queryFn` isn't called again;
  // the overlay comes from the effect that runs on mounting. The one `answer` then ends the holds
  // of both openings.
  open();
  expect(covers()).toBe(true);
  await act(async () => answer());
  expect(covers()).toBe(false);
});

test('the overlay of a screen’s queries and writes covers no other screen', async () => {
  let isInFront = true;
  const screen = ({ children }: PropsWithChildren) => (
    <NavigationContext value={{ isFocused: () => isInFront } as never}>{wrapper({ children })}</NavigationContext>
  );
  // Gives one entry for each hold, so the length of the list also shows how many are open.
  const covers = () => loading().holds.map((hold) => hold.isInFront());
  const never = () => new Promise<void>(() => {});
  const { result } = renderHook(() => useAppMutation({ mutationFn: never }), { wrapper: screen });
  renderHook(() => useAppQuery(['handover'], never, { showLoading: true }), { wrapper: screen });
  await act(async () => result.current.mutate());
  expect(covers()).toEqual([true, true]);
  isInFront = false;
  await act(async () => result.current.mutate());
  // The second write adds a third hold even though its screen is behind, but none of the three
  // covers the screen in front.
  expect(covers()).toEqual([false, false, false]);
  // An overlay that `prepare` shows covers no other screen, either.
  const prepare = () => (holdOverlay(), never());
  // `prepare` calls `holdOverlay` without naming a screen; the hold gets this one because
  // `useSureWrite` runs `prepare` within `raisedBy`.
  const sure = renderHook(() => useSureWrite({ prepare, send: never, lookUp: never }), { wrapper: screen });
  await act(async () => void sure.result.current.press('đơn'));
  expect(covers()).toEqual([false, false, false, false]);
  // None of these promises ever settles, so the holds are dropped here; otherwise the next test
  // would start with a count above 0.
  await act(() => forgetSession());
});

test('the overlay stays until every setLoading(true) is closed, and shows the latest text', () => {
  const { setLoading } = loading();
  // Closing at 0 must not count as −1. The count goes 0, 1, 2, 3 and back to 1 at the first check;
  // from −1 it would already be 0 there.
  setLoading(false);
  setLoading(true, 'một');
  setLoading(true, '');
  setLoading(true, 'hai');
  setLoading(false);
  setLoading(false);
  // Two closings leave the text of the latest opening in place rather than going back to 'một'.
  expect(loading()).toMatchObject({ isLoading: true, text: 'hai', _loadingCount: 1 });
  setLoading(false);
  expect(loading()).toMatchObject({ isLoading: false, text: undefined, _loadingCount: 0 });
});
