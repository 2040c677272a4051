/*
 * Mounts the conclusion sheet for one finished task and checks when its submit button can be
 * pressed and what is drawn again while a reason is typed. The API clients are mocked, and the
 * setup renders a new sheet before each test. It then waits 500 ms, so a test starts halfway
 * through the second in which “Đạt hết” is held back.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { vaskApiClient } from '@/services/apis/httpClients';
import { useAuthStore } from '@/stores/useAuthStore';
import { answer, isolateEachTest, wait, wrapper } from '../../../../test/queryHooks';
import { redrawsDuring } from '../../../../test/redraws';
import { vaskItem, vaskTask } from '../../../../test/vaskTask';
import { ApprovalConcludeSheet } from './ApprovalConcludeSheet';

jest.mock('@/platform/toast');
jest.mock('@/services/apis/httpClients', () => ({
  hrmApiClient: {},
  vaskApiClient: { get: jest.fn(), post: jest.fn() },
  vaskOpsMonitoringApiClient: {},
}));

const photoOf = (item: number) => ({
  id: `photo-${item}`,
  checklistItemId: `item-${item}`,
  type: 'photo',
  url: `https://photos/${item}`,
  submittedBy: { id: 'emp-lan', fullName: 'Lan' },
  actedAt: '2026-06-15T15:00:00+07:00',
});
/**
 * Twelve items exceed the three cards drawn at first, so items 3 and 5 used below belong to the
 * cards that follow. Each has a photo, so that a needless redraw of StoredPhoto could be noticed.
 */
const checklist = Array.from({ length: 12 }, (_, i) =>
  vaskItem({ id: `item-${i}`, order: i, evidences: [photoOf(i)] }),
);
const task = vaskTask({ status: 'pending_approval', checklist });

const button = (name: string) => screen.getByTestId(`ApprovalConcludeSheet#${name}`);
const tap = (name: string) => fireEvent.press(button(name));
const reason = () => screen.getByTestId('RemediationAssignmentRow#failReason-3');

isolateEachTest();
beforeEach(async () => {
  useAuthStore.setState({ isAuthorized: true });
  jest.mocked(vaskApiClient.get).mockImplementation(() => answer([]));
  render(<ApprovalConcludeSheet task={task} onClose={jest.fn()} />, { wrapper });
  await wait(500);
});

test('“Đạt hết” is disabled for the first second, but “Đóng không đạt” isn’t', async () => {
  expect(button('submit')).toBeDisabled();
  tap('toggle-3');
  expect(button('submit')).toBeEnabled();
  tap('pass-3');
  expect(button('submit')).toBeDisabled();
  // Together with the 500 ms of the setup this completes the second counted from mounting; turning
  // an item over and back doesn't restart it.
  await wait(500);
  expect(button('submit')).toBeEnabled();
});

test('typing a reason rerenders its row, but no card', async () => {
  tap('toggle-3');
  tap('toggle-5');
  const drawn = await redrawsDuring(() => fireEvent.changeText(reason(), 'B'));
  expect(reason().props.value).toBe('B');
  expect(drawn.RemediationAssignmentRow).toBeGreaterThan(0);
  expect(drawn).not.toHaveProperty('ReviewItemCard');
  expect(drawn).not.toHaveProperty('StoredPhoto');
});
