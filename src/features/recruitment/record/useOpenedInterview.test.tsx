/*
 * Opens the same interview twice against the test back end, with the query cache kept in between,
 * to check that an error left by the first opening doesn't count for the second.
 */
import { configure, renderHook, waitFor } from '@testing-library/react-native';
import { queryClient } from '@/services/query/queryClient';
import { useAuthStore } from '@/stores/useAuthStore';
import { failNext, signInAs, startBackEnd, stopBackEnd } from '../../../../test/backEnd';
import { wrapper } from '../../../../test/queryHooks';
import { listInterviews } from '../recruitmentApi';
import { interviewKeys } from '../useInterviewQueries';
import { useOpenedInterview } from './useOpenedInterview';

configure({ asyncUtilTimeout: 10_000 });
beforeAll(startBackEnd);
afterAll(stopBackEnd);
afterEach(() => queryClient.clear());

test('an interview whose last fetch failed is loading when opened again, and fails only if it can’t be fetched now', async () => {
  await signInAs(4);
  useAuthStore.setState({ accessToken: 'session', isAuthorized: true });
  const { items } = await listInterviews({ mine: true, limit: 1 });
  const { id } = items[0]!;
  const open = () => renderHook(() => useOpenedInterview(id), { wrapper });
  const first = open();
  await waitFor(() => expect(first.result.current.opened).toBeTruthy());
  const path = `/hrm-recruitment/v1/interviews/${id}`;
  await failNext({ path, kind: 'failed', times: 2 });
  // Only queries in use are refetched, so the first screen must still be mounted here. The promise
  // resolves even when the refetch fails.
  await queryClient.invalidateQueries({ queryKey: interviewKeys.all });
  first.unmount();

  await failNext({ path, kind: 'failed', times: 2 });
  const { result } = open();
  // Checked before the new fetch can end: the old error is still cached, but `isFetchedAfterMount`
  // is false.
  expect(result.current.isLoading).toBe(true);
  await waitFor(() => expect(result.current.isLoading).toBe(false));
  // Data cached by the first opening don't fill `opened`, since a failed query isn't `isSuccess`.
  expect([result.current.opened, result.current.error]).toEqual([undefined, expect.anything()]);
});
