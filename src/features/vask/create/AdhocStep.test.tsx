/*
 * Runs the form for a hand-written task against a mocked service. Before each test the form is
 * drawn with empty lists and gets two more checklist items, so there are three cards to compare.
 * The tests watch which cards redraw and what the job title sheet says after a failure.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { vaskApiClient } from '@/services/apis/httpClients';
import { queryClient } from '@/services/query/queryClient';
import { useAuthStore } from '@/stores/useAuthStore';
import { answer, isolateEachTest, wait, wrapper } from '../../../../test/queryHooks';
import { redrawsDuring } from '../../../../test/redraws';
import { AdhocStep } from './AdhocStep';

jest.mock('@/platform/toast');
jest.mock('@/services/apis/httpClients', () => ({
  hrmApiClient: {},
  vaskApiClient: { get: jest.fn(), post: jest.fn() },
  vaskOpsMonitoringApiClient: {},
}));

/**
 * The index is the position on screen, from 0. The form starts with item 0, so the added "Hai" and
 * "Ba" are 1 and 2.
 */
const field = (index: number, name: string) => screen.getByTestId(`newTask#item-${index}-${name}`);

isolateEachTest();
beforeEach(async () => {
  useAuthStore.setState({ isAuthorized: true });
  jest.mocked(vaskApiClient.get).mockImplementation(() => answer([]));
  const props = { onSubmit: jest.fn(), onChangeLane: jest.fn(), submitting: false };
  render(<AdhocStep locationId="store" {...props} />, { wrapper });
  await wait(500);
  for (const name of ['Hai', 'Ba']) {
    fireEvent.press(screen.getByRole('button', { name: 'Thêm đầu việc' }));
    fireEvent.changeText(field(name === 'Hai' ? 1 : 2, 'name'), name);
  }
});

test('typing in an item rerenders only that item, and “2.” keeps its point', async () => {
  // The value stays text, as a number would lose the point of "2." while "2.5" is being typed. A
  // count of 1 means that the other two cards were left alone.
  const drawn = await redrawsDuring(() => fireEvent.changeText(field(1, 'min'), '2.'));
  expect(field(1, 'min').props.value).toBe('2.');
  expect(drawn.ChecklistItemCard).toBe(1);
  const elsewhere = await redrawsDuring(() => fireEvent.changeText(screen.getByLabelText('Tên việc'), 'S'));
  expect(elsewhere).not.toHaveProperty('ChecklistItemCard');
});

test('“Chưa có chức danh nào” appears only if the service has answered so, not after a failure', async () => {
  const open = async () => {
    fireEvent.press(screen.getByTestId('newTask#jobTitle'));
    await wait(500);
  };
  // The lists have already loaded as empty, so the failed refetch leaves an empty list beside an
  // error. The sheet must then show the error, not claim that there are no job titles.
  jest.mocked(vaskApiClient.get).mockRejectedValue({ status: 500 });
  await act(() => queryClient.refetchQueries());
  await open();
  expect(screen.getByText('Không tải được dữ liệu')).toBeTruthy();
  expect(screen.queryByText('Chưa có chức danh nào')).toBeNull();
  jest.mocked(vaskApiClient.get).mockImplementation(() => answer([]));
  fireEvent.press(screen.getByText('Thử lại'));
  await wait(500);
  expect(screen.getByText('Chưa có chức danh nào')).toBeTruthy();
});
