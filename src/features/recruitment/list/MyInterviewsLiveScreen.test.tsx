/*
 * Tests the interviews screen as a whole, with the service functions mocked but the real query
 * client and auth store. Each test first sets what listInterviews answers, then renders, and lets
 * time pass with wait so that the answers arrive. The helper serve chooses its answer by the
 * filter in the request: needsResult is looked at first, then hasRecording. Most cases concern
 * what stays visible when data is old, missing, partial or filtered away.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { queryClient } from '@/services/query/queryClient';
import { useAuthStore } from '@/stores/useAuthStore';
import { answer, isolateEachTest, wait, wrapper } from '../../../../test/queryHooks';
import { getMyRecruitmentAccess, listInterviews, markInterviewNoShow, type Interview } from '../recruitmentApi';
import { interviewKeys } from '../useInterviewQueries';
import { MyInterviewsLiveScreen } from './MyInterviewsLiveScreen';

jest.mock('expo-router', () => ({ router: { canGoBack: () => false, push: jest.fn() }, useFocusEffect: jest.fn() }));
// The sheet is replaced by its bare children, so their content can be found and pressed as soon as
// the screen renders it.
jest.mock('@/components/hrm/HrmSheet', () => ({ HrmSheet: ({ children }: { children: unknown }) => children }));
jest.mock('@/platform/toast');
jest.mock('@/hooks/useAppState');
jest.mock('../recruitmentApi');
const list = jest.mocked(listInterviews);

/**
 * A fixed noon at +07:00, which is 05:00 UTC.
 */
const noon = Date.parse('2026-09-25T12:00:00+07:00');
/**
 * Gives an ISO time in UTC: later(2) is 07:00 UTC, or 14:00 at +07:00.
 */
const later = (hours: number) => new Date(noon + hours * 3_600_000).toISOString();
/**
 * A planned interview from 14:00 to 15:00 with nothing recorded yet. Tests that need another one
 * spread this object and change some fields.
 */
const interview: Interview = {
  id: '1',
  applicationId: 'a',
  status: 'scheduled',
  startAt: later(2),
  endAt: later(3),
  durationMinutes: 60,
  format: 'store',
  candidate: { id: 'c', fullName: 'Trần Ngọc Linh' },
  participantCount: 1,
  recordedCount: 0,
  myNote: 'none',
};

/** The service returns `items`, but other interviews to requests with one of these filters. */
const serve = (items: Interview[], { withRecording = items, waiting = [] as Interview[] } = {}) =>
  list.mockImplementation(async ({ hasRecording, needsResult }) => ({
    items: needsResult ? waiting : hasRecording ? withRecording : items,
    total: null,
  }));

isolateEachTest();
beforeEach(() => {
  // Works only with Jest's fake timers, which must be on before this hook runs.
  jest.setSystemTime(noon);
  useAuthStore.setState({ isAuthorized: true });
  jest.mocked(getMyRecruitmentAccess).mockReturnValue(answer({ codes: [] }));
});

const renew = async () => {
  // Marks all interview queries as outdated, which makes those in use on the screen fetch again.
  // The promise isn't awaited here; the wait below gives the fetch its time.
  void queryClient.invalidateQueries({ queryKey: interviewKeys.all });
  await wait(100);
};

test('interviews stay on the screen when a later fetch fails', async () => {
  serve([interview]);
  render(<MyInterviewsLiveScreen />, { wrapper });
  await wait(100);
  // By default serve has no waiting interviews, so the request for those without a result gets an
  // empty list.
  expect(screen.getByText('Không còn buổi cần ghi')).toBeTruthy();
  // From here on every request fails, whatever its filter.
  list.mockRejectedValue({ status: 500, message: 'Hỏng' });
  await renew();
  expect(screen.getByText('Trần Ngọc Linh')).toBeTruthy();
  // Only the older answer said that no result is missing.
  expect(screen.queryByText('Không còn buổi cần ghi')).toBeNull();
  // Nor does the group replace its message with an error of its own.
  expect(screen.queryByText('Chưa tải được nhóm Cần ghi kết quả')).toBeNull();
});

test('until the interviews have arrived, the screen shows that it is loading, even if those without a result are known', async () => {
  serve([], { waiting: [interview] });
  // Must be read before the next line replaces it. Read inside the new function, it would return
  // that function itself and call it without end.
  const answers = list.getMockImplementation()!;
  // Only the request for interviews without a result is answered. The others get a promise that
  // never settles, so the main list stays pending.
  list.mockImplementation((asked) => (asked?.needsResult ? answers(asked) : new Promise(() => {})));
  render(<MyInterviewsLiveScreen />, { wrapper });
  await wait(100);
  expect(screen.getByText('Đang tải buổi phỏng vấn…')).toBeTruthy();
});

test('a failed fetch shows its error, and not an older answer without interviews', async () => {
  serve([]);
  const { unmount } = render(<MyInterviewsLiveScreen />, { wrapper });
  await wait(100);
  expect(screen.getByText('Bạn chưa có buổi phỏng vấn nào')).toBeTruthy();
  unmount();
  list.mockRejectedValue({ message: 'Mất mạng' });
  // Lets 400 seconds pass after unmounting, so the empty answer is an old one when the screen
  // renders again.
  await wait(400_000);
  render(<MyInterviewsLiveScreen />, { wrapper });
  await wait(100);
  expect(screen.queryByText('Bạn chưa có buổi phỏng vấn nào')).toBeNull();
  // The error has no status, so Failed finds no fixed text for it and the message itself is shown.
  expect(screen.getByText('Mất mạng')).toBeTruthy();
});

test('an interview that lacks almost all data is shown, and so are the others', async () => {
  // The null fields don't fit the Interview type, hence the cast through unknown below.
  const odd = { id: '2', status: 'scheduled', format: 'store', startAt: null, endAt: null, candidate: null };
  serve([odd as unknown as Interview, interview]);
  render(<MyInterviewsLiveScreen />, { wrapper });
  await wait(100);
  expect(screen.getByText('Trần Ngọc Linh')).toBeTruthy();
  fireEvent.press(screen.getByText('Danh sách'));
  await wait(100);
  // The label "Tất cả" and the count 2 are separate texts, joined here without a space. Both
  // interviews are counted, including the odd one.
  expect(screen.getByTestId('recruit-filter-tat-ca')).toHaveTextContent('Tất cả2');
  // Without a candidate, this text stands in for the name. Pressing it checks that the details
  // open for such an interview too.
  fireEvent.press(screen.getByText('Không rõ tên'));
  expect(screen.getByText('Hình thức')).toBeTruthy();
});

test('a filter without matches can be cleared, and the screen doesn’t say that there are no interviews', async () => {
  // Requests with hasRecording get nothing, while the others still get the interview, so only the
  // filter empties the list.
  serve([interview], { withRecording: [] });
  render(<MyInterviewsLiveScreen />, { wrapper });
  await wait(100);
  fireEvent.press(screen.getByTestId('recruit-filter-open'));
  fireEvent.press(screen.getByTestId('filter-onlyRecording'));
  await wait(100);
  expect(screen.getByText('Không có buổi nào khớp bộ lọc')).toBeTruthy();
  // Covers the sentence with a small and with a capital first letter.
  expect(screen.queryByText(/chưa có buổi|Chưa có buổi/)).toBeNull();
  // Found by its test ID because the button of the empty list also reads "Xoá lọc".
  fireEvent.press(screen.getByTestId('recruit-filter-clear'));
  await wait(100);
  expect(screen.getByText('Trần Ngọc Linh')).toBeTruthy();
});

test('the sheet shows a new time from the list instead of older details, and records a no-show', async () => {
  serve([interview]);
  render(<MyInterviewsLiveScreen />, { wrapper });
  await wait(100);
  // The details were cached some time ago.
  queryClient.setQueryData(interviewKeys.detail('1'), interview);
  // Makes the next answer of the list clearly newer than the cached details.
  await wait(1000);
  // Only the list gets the new times; the cached details still say 14:00 to 15:00.
  serve([{ ...interview, startAt: later(4), endAt: later(5) }]);
  await renew();
  fireEvent.press(screen.getByText('Trần Ngọc Linh'));
  // later(4) and later(5) are 16:00 and 17:00 at +07:00, so the times come from the list.
  expect(screen.getByText('16:00–17:00')).toBeTruthy();

  // The first press only asks for confirmation. The mocked answer is set before the second press,
  // which sends the request.
  fireEvent.press(screen.getByTestId('interview-no-show'));
  jest.mocked(markInterviewNoShow).mockReturnValue(answer({ ...interview, status: 'no_show' }));
  // The async act lets the promises started by the press settle before the checks.
  await act(async () => fireEvent.press(screen.getByTestId('no-show-confirm')));
  expect(markInterviewNoShow).toHaveBeenCalledWith('1', {});
  await wait(100);
  // After a successful answer, the question has to be gone.
  expect(screen.queryByTestId('no-show-confirm')).toBeNull();
});
