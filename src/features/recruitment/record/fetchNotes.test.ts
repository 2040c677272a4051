/*
 * Checks that notes are left out of the query cache when the access token has changed between the
 * request and its answer.
 */
import { queryClient } from '@/services/query/queryClient';
import { useAuthStore } from '@/stores/useAuthStore';
import { listInterviewNotes } from '../recruitmentApi';
import { interviewKeys } from '../useInterviewQueries';
import { fetchNotes } from './useUploadQueries';

jest.mock('@/platform/files', () => ({}));
jest.mock('../recruitmentApi');

test.each([
  ['cached for the person who opened them', 'Thảo', true],
  ['not cached if somebody else has signed in', 'Hùng', false],
])('notes that arrive late are %s', async (_, now, isShown) => {
  queryClient.clear();
  useAuthStore.setState({ accessToken: 'Thảo' });
  // Gets replaced by the promise's resolver, which lets the test switch the session after
  // `fetchNotes` has begun and before the answer arrives.
  let answer = (_notes: never) => {};
  jest.mocked(listInterviewNotes).mockReturnValue(new Promise((done) => (answer = done)));
  const fetching = fetchNotes('a');
  useAuthStore.setState({ accessToken: now });
  answer({ data: { data: { items: [] } } } as never);
  await fetching;
  expect(!!queryClient.getQueryData(interviewKeys.notes('a'))).toBe(isShown);
});
