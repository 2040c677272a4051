/*
 * Runs the report hooks against a fake HTTP adapter and checks which requests leave and what stays
 * in the cache. The adapter numbers its answers, so `{ call: 2 }` in a result shows that the data
 * came from the second request. Time is moved by hand through `wait` and Jest's timers, which lets
 * the tests cover polling, stale times and the cooldown without real delays. The tests share one
 * query client and one API client.
 */
import { act, renderHook } from '@testing-library/react-native';
import type { InternalAxiosRequestConfig } from 'axios';
import { hrmApiClient } from '@/services/apis/httpClients';
import { queryClient } from '@/services/query/queryClient';
import { useAuthStore } from '@/stores/useAuthStore';
import { isolateEachTest, wait, wrapper } from '../../../../test/queryHooks';
import { shiftsKeys } from '../shifts/shiftsKeys';
import { useOpenedShift } from './shift/useOpenedShift';
import * as hooks from './useReportsQueries';
import { useRefreshCooldown } from './useRefreshCooldown';

jest.mock('@/platform/toast');

isolateEachTest();

/** For each request: its path with the query, its body, and its idempotency key. */
let sent: string[][];
/**
 * While true, requests are still recorded but then rejected.
 */
let isDown: boolean;

beforeEach(() => {
  useAuthStore.setState({ isAuthorized: true });
  sent = [];
  isDown = false;
  // Replacing the adapter keeps the rest of the client in use, so the recorded paths show how
  // parameters are really encoded.
  hrmApiClient.defaults.adapter = (config: InternalAxiosRequestConfig) => {
    const key = config.headers.get('Idempotency-Key') as string | null;
    // Cuts everything up to the service's prefix, so the expectations don't depend on the base
    // URL.
    const path = hrmApiClient.getUri(config).replace(/.*\/hrm-reports\/v1/, '');
    // Body and key are appended only if present: a plain read is recorded as an array of one
    // string.
    sent.push([path, ...(config.data ? [config.data as string] : []), ...(key ? [key] : [])]);
    if (isDown) return Promise.reject(new Error('Network Error'));
    // The outer `data` is the response body, the inner one the envelope around the answer. `call`
    // is 1 for the first request of a test.
    return Promise.resolve({ status: 200, statusText: '', headers: {}, config, data: { data: { call: sent.length } } });
  };
});

const month = { from: '2024-05-01', to: '2024-05-31' };

// Six hooks send three requests: the first two share one, and the dashboard without an end and the
// grid without a unit stay idle. The id "../x" checks that a slash can't change the path.
test('equal queries share one request, and a query that lacks a needed parameter sends none', async () => {
  renderHook(
    () => [
      hooks.useTeamDashboardQuery({ ...month, includeTeamCards: true }),
      hooks.useTeamDashboardQuery({ ...month, includeTeamCards: true }),
      hooks.useTeamDashboardQuery({ from: month.from, to: '' }),
      hooks.useTeamAlertsQuery(),
      hooks.useAttendanceGridQuery({ ...month, orgUnitId: undefined }),
      hooks.useEmployeeAttendanceQuery('../x', month),
    ],
    { wrapper },
  );
  await wait();
  expect(sent).toEqual([
    ['/dashboards/team?from=2024-05-01&to=2024-05-31&includeTeamCards=true'],
    ['/dashboards/team-alerts'],
    ['/attendance/employees/..%2Fx?from=2024-05-01&to=2024-05-31'],
  ]);
  // The first two parts, common to all reports, are dropped. An omitted `includeTeamCards` must
  // give the same key as false.
  expect(hooks.reportsKeys.teamDashboard(month).slice(2)).toEqual(['team-dashboard', month.from, month.to, false]);
  expect(hooks.reportsKeys.teamAlerts().slice(2)).toEqual(['team-alerts', '', '']);
  await wait(300_000);
  // One request at the start and one for each of the five minutes.
  expect(sent.filter(([path]) => path?.includes('team-alerts'))).toHaveLength(6);
  // One at the start and one after five minutes, although two hooks are polling the same entry.
  expect(sent.filter(([path]) => path?.includes('dashboards/team?'))).toHaveLength(2);
});

test('selfies are fetched at each opening, leave the cache at closing, and are never shown for another shift', async () => {
  const open = () =>
    renderHook((id: string) => hooks.useShiftSelfieQuery(id).data, { wrapper, initialProps: 'shift 1' });
  const first = open();
  await wait();
  expect(first.result.current).toEqual({ call: 1 });
  first.rerender('shift 2');
  // Checked before any waiting: this is the moment at which the old photos would show if previous
  // data were kept.
  expect(first.result.current).toBeUndefined();
  first.unmount();
  await wait();
  // Covers both shifts, the one that was left by the rerender and the one that was closed.
  expect(queryClient.getQueryCache().findAll({ queryKey: ['hrm', 'reports', 'shift-selfie'] })).toEqual([]);
  open();
  await wait();
  expect(sent.map(([path]) => path)).toEqual(['1', '2', '1'].map((id) => `/attendance/shifts/shift%20${id}/selfie`));
});

test('a reopened shift is refetched if its data are older than five minutes or than the day’s roster', async () => {
  const day = '2024-05-01';
  /** What the screen shows at once, and after the answer. */
  const open = async () => {
    // A new mount for each opening matters, since `useOpenedShift` fixes its stale time when it
    // mounts.
    const { result, unmount } = renderHook(() => useOpenedShift('s', 'e', day).data, { wrapper });
    const first = result.current;
    await wait();
    const then = result.current;
    unmount();
    return [first, then];
  };
  expect(await open()).toEqual([undefined, { call: 1 }]);
  await wait(60_000);
  // One minute old and no roster in the cache: the five-minute limit applies, and nothing is sent.
  expect(await open()).toEqual([{ call: 1 }, { call: 1 }]);
  // Writing the roster now makes it newer than the shift's data, which were fetched a minute ago.
  queryClient.setQueryData(shiftsKeys.roster({ orgUnitId: 'u', view: 'daily', date: day }), { rows: [] });
  expect(await open()).toEqual([{ call: 1 }, { call: 2 }]);
  await wait(300_000);
  isDown = true;
  // The old data stay on screen when the refetch fails.
  expect(await open()).toEqual([{ call: 2 }, { call: 2 }]);
  // The first answer, the refetch after the roster and the failed attempt. The second opening adds
  // none.
  expect(sent).toHaveLength(3);
});

test('a successful refresh invalidates all reports, a failed one none', async () => {
  const key = hooks.reportsKeys.dashboardThresholds;
  // Any entry under the reports root would do. No hook observes it, so it isn't refetched and its
  // invalidated flag remains to be read.
  queryClient.setQueryData(key, {});
  const { result } = renderHook(() => hooks.useRefreshDashboardMutation(), { wrapper });
  isDown = true;
  // The rejection is swallowed here because only its effect on the cache is of interest.
  await act(() => result.current.mutateAsync().catch(() => undefined));
  expect(queryClient.getQueryState(key)?.isInvalidated).toBe(false);
  isDown = false;
  await act(() => result.current.mutateAsync());
  expect(queryClient.getQueryState(key)?.isInvalidated).toBe(true);
  expect(sent.at(-1)).toEqual(['/dashboards/refresh', '{"scope":"team"}']);
});

test('each export is sent with an idempotency key of its own', async () => {
  const { result } = renderHook(() => hooks.useSubmitExportPersonalMutation(), { wrapper });
  await act(() => result.current.mutateAsync());
  await act(() => result.current.mutateAsync());
  expect(sent.map(([, body]) => body)).toEqual(['{"format":"pdf"}', '{"format":"pdf"}']);
  expect(new Set(sent.map(([, , key]) => key)).size).toBe(2);
  // The third item is the key, after path and body. The random part may be shorter than eight
  // characters, because trailing zeros aren't printed.
  expect(sent[0]![2]).toMatch(/^export-personal-\d+-[a-z0-9]{1,8}$/);
});

test('an action can run again 30 seconds after the press', () => {
  const { result } = renderHook(() => useRefreshCooldown());
  const action = jest.fn();
  act(() => expect(result.current.run(action)).toBe(true));
  expect(result.current).toMatchObject({ remaining: 30, disabled: true });
  act(() => jest.advanceTimersByTime(12_000));
  expect(result.current.remaining).toBe(18);
  // A refused press mustn't restart the wait: 12 and 18 seconds add up to the 30 counted from the
  // first press.
  act(() => expect(result.current.run(action)).toBe(false));
  act(() => jest.advanceTimersByTime(18_000));
  expect(result.current).toMatchObject({ remaining: 0, disabled: false });
  act(() => expect(result.current.run(action)).toBe(true));
  expect(action).toHaveBeenCalledTimes(2);
});
