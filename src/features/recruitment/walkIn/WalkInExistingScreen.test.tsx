/*
 * Renders the screen for known applicants against a mocked recruitment API and checks what the
 * list shows while the person types, while a fetch runs and after it fails. The waits are set
 * against two spans: the screen's 300 ms debounce and the 1000 ms that the failing request takes.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { queryClient } from '@/services/query/queryClient';
import { useAuthStore } from '@/stores/useAuthStore';
import { answer, isolateEachTest, wait, wrapper } from '../../../../test/queryHooks';
import { getRecruitJobTitles, listApplications } from '../recruitmentApi';
import { recruitmentApplicationKeys } from '../useApplicationsQueries';
import { WalkInExistingScreen } from './WalkInExistingScreen';

jest.mock('expo-router', () => ({ router: { canGoBack: () => true }, useFocusEffect: jest.fn() }));
jest.mock('../recruitmentApi');
const search = jest.mocked(listApplications);

/**
 * The name doubles as both ids, so names must differ within one list or the row keys would clash.
 */
const applicant = (fullName: string, anonymized = false) => ({
  id: fullName,
  jobTitleId: 'waiter',
  candidate: { id: fullName, fullName, anonymized },
});
const EMPTY = 'Chưa có ứng viên nào để chọn';

isolateEachTest();
beforeEach(() => {
  useAuthStore.setState({ isAuthorized: true });
  jest.mocked(getRecruitJobTitles).mockReturnValue(answer({ items: [{ id: 'waiter', name: 'Phục vụ' }] }));
});

test('applicants are fetched on opening, then searched once the person stops typing', async () => {
  // A total above the two items calls for the note about the first 20, although one item is hidden
  // as anonymized.
  search.mockResolvedValue({ items: [applicant('Mai'), applicant('Đã xoá', true)], total: 35 });
  render(<WalkInExistingScreen />, { wrapper });
  await wait();
  expect(screen.getByText('Phục vụ')).toBeTruthy();
  expect(screen.queryByText('Đã xoá')).toBeNull();
  expect(screen.getByText(/^Chỉ hiện 20 người đầu/)).toBeTruthy();
  // Changes 200 ms apart keep restarting the 300 ms debounce, so ' l' and ' li' are never
  // searched. The 100 ms after the loop complete the pause after ' linh '.
  for (const text of [' l', ' li', ' linh ']) {
    fireEvent.changeText(screen.getByTestId('applicant-search'), text);
    await wait(200);
  }
  await wait(100);
  expect(search.mock.calls.map(([{ q }]) => q)).toEqual([undefined, 'linh']);
});

test('only a fresh answer can say that there are no applicants, and cached ones stay after a failed fetch', async () => {
  const known = (items: object[]) =>
    queryClient.setQueryData(recruitmentApplicationKeys.search(''), { items, total: items.length });
  // An empty answer in the cache must not pass for "nobody" while the refetch runs.
  known([]);
  search.mockImplementation(async () => {
    await new Promise((arrived) => setTimeout(arrived, 1000));
    throw { status: 500, message: 'Hỏng' };
  });
  const { unmount } = render(<WalkInExistingScreen />, { wrapper });
  // Halfway through the request; the next wait goes past its failure.
  await wait(500);
  expect(screen.queryByText(EMPTY)).toBeNull();
  await wait(1000);
  expect(screen.getByText('Chưa tải được danh sách ứng viên')).toBeTruthy();
  unmount();

  known([applicant('Mai')]);
  render(<WalkInExistingScreen />, { wrapper });
  await wait(1500);
  expect(screen.getByText('Mai')).toBeTruthy();
  expect(screen.getByText('Danh sách có thể đã cũ.')).toBeTruthy();
});
