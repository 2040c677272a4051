import { notifyManager, QueryClientProvider } from '@tanstack/react-query';
import { act } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { AppState } from 'react-native';
import { queryClient } from '@/services/query/queryClient';
import { dropNulls } from '@/utils/dropNulls';

// Lets the cache notify components within the same act().
notifyManager.setScheduler(queueMicrotask);

/** The `wrapper` for a hook that reads or writes through the app's cache. */
export const wrapper = ({ children }: PropsWithChildren) => (
  <QueryClientProvider client={queryClient}>{children}</QueryClientProvider>
);

/** Lets responses arrive and this many milliseconds pass. */
export const wait = (milliseconds = 0) => act(() => jest.advanceTimersByTimeAsync(milliseconds));

/** The response of a service that puts its records into an envelope, as the HTTP client returns it. */
export function answer(data: unknown, total?: number) {
  dropNulls(data);
  return Promise.resolve({ status: 200, data: { data, pagination: { total } } } as never);
}

let lastId = 0;
/** Returns this many records, all with different ids. */
export const records = (count: number) => Array.from({ length: count }, () => ({ id: String(++lastId) }));

/** Gives each test an empty cache, a stopped clock and fresh mocks. */
export function isolateEachTest(): void {
  beforeEach(() => {
    jest.useFakeTimers();
    jest.resetAllMocks();
    // Hooks that follow the clock add listeners here.
    jest.spyOn(AppState, 'addEventListener').mockReturnValue({ remove: () => {} } as never);
    queryClient.clear();
  });
  afterEach(() => {
    queryClient.clear();
    jest.useRealTimers();
  });
}
