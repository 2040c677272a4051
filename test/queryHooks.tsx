import { notifyManager, QueryClientProvider } from '@tanstack/react-query';
import { act } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { AppState } from 'react-native';
import { queryClient } from '@/services/query/queryClient';
import { dropNulls } from '@/utils/dropNulls';

// The cache tells its screens within the same act().
notifyManager.setScheduler(queueMicrotask);

/** Around a hook that reads or writes through the app's cache. */
export const wrapper = ({ children }: PropsWithChildren) => (
  <QueryClientProvider client={queryClient}>{children}</QueryClientProvider>
);

/** Lets answers arrive and so much time pass. */
export const wait = (milliseconds = 0) => act(() => jest.advanceTimersByTimeAsync(milliseconds));

/** The response of a service that puts its records into an envelope, as its client hands it on. */
export function answer(data: unknown, total?: number) {
  dropNulls(data);
  return Promise.resolve({ status: 200, data: { data, pagination: { total } } } as never);
}

let lastId = 0;
/** So many records, no two of them alike. */
export const records = (count: number) => Array.from({ length: count }, () => ({ id: String(++lastId) }));

/** Each test gets an empty cache, a stopped clock, and mocks that know nothing of the others. */
export function isolateEachTest(): void {
  beforeEach(() => {
    jest.useFakeTimers();
    jest.resetAllMocks();
    // Whatever follows the clock listens there.
    jest.spyOn(AppState, 'addEventListener').mockReturnValue({ remove: () => {} } as never);
    queryClient.clear();
  });
  afterEach(() => {
    queryClient.clear();
    jest.useRealTimers();
  });
}
