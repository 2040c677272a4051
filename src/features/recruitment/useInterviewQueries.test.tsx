/*
 * Checks the interview hooks against a mocked HTTP client and the real query cache: which requests
 * are sent, in which order, and which cached entries they update or invalidate. The hooks run
 * without a screen, so an invalidated entry is only flagged and stays readable by the tests.
 */
import { act, renderHook } from '@testing-library/react-native';
import { hrmApiClient } from '@/services/apis/httpClients';
import { queryClient } from '@/services/query/queryClient';
import { useAuthStore } from '@/stores/useAuthStore';
import { answer, isolateEachTest, wait, wrapper } from '../../../test/queryHooks';
import type { SaveMyNoteBody } from './recruitmentApi';
import * as hooks from './useInterviewQueries';

const get = jest.spyOn(hrmApiClient, 'get');
const put = jest.spyOn(hrmApiClient, 'put');
const post = jest.spyOn(hrmApiClient, 'post');

isolateEachTest();
beforeEach(() => useAuthStore.setState({ isAuthorized: true }));

const { notes, detail } = hooks.interviewKeys;
/**
 * Undefined if the notes were never cached, so a test has to put an entry there first.
 */
const isStale = () => queryClient.getQueryState(notes('1'))?.isInvalidated;

test('flags that are off are not sent, and share a cache entry with missing flags', async () => {
  get.mockImplementation(() => answer([], 0));
  renderHook(() => hooks.useMyInterviewsQuery('a', 'b'), { wrapper });
  // Both calls lead to a key that ends in `false, false`, hence the single request below.
  renderHook(() => hooks.useMyInterviewsQuery('a', 'b', { hasRecording: false, openOnly: false }), { wrapper });
  await wait();
  expect(get).toHaveBeenCalledTimes(1);
  // The pattern is anchored at the end, so a flag sent as `false` would break the match.
  expect(hrmApiClient.getUri({ url: get.mock.calls[0]![0], ...get.mock.calls[0]![1] })).toMatch(
    /\/hrm-recruitment\/v1\/interviews\?mine=true&from=a&to=b&limit=100$/,
  );
});

// Both the status and the code count: the last row has a code that invalidates with 409, but not
// with 500.
test.each([
  [409, 'RECRUIT_NOTE_ALREADY_RECORDED', true],
  [409, 'RECRUIT_APPLICATION_CLOSED', true],
  [409, 'RECRUIT_INTERVIEW_EARLY_CONFIRM', false],
  [409, undefined, false],
  [500, 'RECRUIT_APPLICATION_CLOSED', false],
])('a note refused with %s %s invalidates the interviews: %s', async (status, code, renews) => {
  queryClient.setQueryData(notes('1'), {});
  put.mockRejectedValue({ status, code, message: 'Không' });
  const { result } = renderHook(hooks.useSaveMyNoteMutation, { wrapper });
  // The refusal is swallowed here, since only its effect on the cache matters.
  await act(() => result.current.mutateAsync({ id: '1', body: {} as SaveMyNoteBody }).catch(() => {}));
  expect(isStale()).toBe(renews);
});

test('a second save of a note waits for the first, but not for other notes, and is not sent once somebody else has signed in', async () => {
  useAuthStore.setState({ user: { id: 4 } as never });
  let answerFirst = () => {};
  put.mockImplementation(() => answer({}));
  // Holds back the first save until `answerFirst` is called; later saves are answered at once.
  put.mockImplementationOnce(() => new Promise((done) => (answerFirst = () => done(answer({})))));
  const save = async (comment: string, id = '1') => {
    // A new hook for each save, as if the form had been left and opened again.
    const { result } = renderHook(() => hooks.useSaveMyNoteMutation(id), { wrapper });
    // Not awaited, because a save that is held back or queued would block the test.
    void result.current.mutateAsync({ id, body: { comment } as SaveMyNoteBody }).catch(() => {});
    await wait();
  };
  const sent = () => put.mock.calls.map(([, body]) => (body as SaveMyNoteBody).comment);
  await save('Một');
  await save('Một hai');
  await save('Buổi khác', '2');
  // 'Một hai' shares the scope of interview 1 with the unanswered 'Một' and waits; interview 2 has
  // its own scope.
  expect(sent()).toEqual(['Một', 'Buổi khác']);
  answerFirst();
  await wait();
  expect(sent()).toEqual(['Một', 'Buổi khác', 'Một hai']);

  put.mockImplementationOnce(() => new Promise((done) => (answerFirst = () => done(answer({})))));
  await save('Ba');
  await save('Bốn');
  // 'Bốn' is still queued behind 'Ba' when the user changes from 4 to 6, so it must never be sent,
  // even after 'Ba' is answered.
  useAuthStore.setState({ user: { id: 6 } as never });
  answerFirst();
  await wait();
  expect(sent()).toEqual(['Một', 'Buổi khác', 'Một hai', 'Ba']);
});

test('a no-show is in the cached details at once, and its request is kept out of crash reports', async () => {
  queryClient.setQueryData(notes('1'), {});
  post.mockImplementation(() => answer({ id: '1', status: 'no_show' }));
  const { result } = renderHook(hooks.useMarkNoShowMutation, { wrapper });
  await act(() => result.current.mutateAsync({ id: '1', reason: '' }));
  // An empty reason is left out, so the body is `{}` rather than `{ reason: '' }`.
  expect(post).toHaveBeenCalledWith('/hrm-recruitment/v1/interviews/1/no-show', {}, { redactReportBody: true });
  // The details come from the answer to the request itself; nothing was cached under this key
  // before.
  expect(queryClient.getQueryData(detail('1'))).toMatchObject({ status: 'no_show' });
  // The notes lie under the same root key as the details, so they are invalidated along with them.
  expect(isStale()).toBe(true);
});
