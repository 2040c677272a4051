/*
 * Checks that the meeting step records a meeting only once, whatever happens around the press: a
 * second tap, another screen in front, or a request without an answer. The recruitment API, the
 * router and the focus of the screen are mocked, so each test decides what the service returns and
 * whether the step is in front.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { router } from 'expo-router';
import { getMyProfile } from '@/features/hrm/employees/employeesApi';
import { useAuthStore } from '@/stores/useAuthStore';
import { useScreenFocused } from '@/hooks/useScreenFocused';
import { answer, isolateEachTest, wait, wrapper } from '../../../../test/queryHooks';
import { createInterview, listInterviews } from '../recruitmentApi';
import { WalkInMeetingStep } from './WalkInMeetingStep';

jest.mock('expo-router', () => ({
  router: { canGoBack: () => true, replace: jest.fn() },
  useFocusEffect: jest.fn(),
}));
jest.mock('@/platform/toast');
jest.mock('@/hooks/useScreenFocused');
jest.mock('@/hooks/useAppState');
jest.mock('@/features/hrm/employees/employeesApi');
jest.mock('../recruitmentApi');
const create = jest.mocked(createInterview);

isolateEachTest();
beforeEach(() => {
  useAuthStore.setState({ isAuthorized: true });
  // The name of this location is what the step fills in as the place.
  jest.mocked(getMyProfile).mockReturnValue(answer({ primaryLocation: { location: { name: 'Velm Nguyễn Huệ' } } }));
  jest.mocked(useScreenFocused).mockReturnValue(true);
});

const step = () => <WalkInMeetingStep applicationId="a" candidateName="Lê Thị Mai" onDone={jest.fn()} />;
const press = async () => {
  fireEvent.press(screen.getByTestId('walk-in-record'));
  await wait();
};

test('two taps record one meeting', async () => {
  create.mockReturnValue(answer({ id: 'new' }));
  render(step(), { wrapper });
  await wait();
  await press();
  await press();
  expect(create).toHaveBeenCalledTimes(1);
  expect(router.replace).toHaveBeenCalledWith(expect.stringMatching(/record-live\?id=new$/));
});

test('if another screen is in front when the meeting has been recorded, the next step waits until the person is back', async () => {
  create.mockReturnValue(answer({ id: 'new' }));
  const { rerender } = render(step(), { wrapper });
  // Longer than the 600 ms that the step gives its tap guard.
  await wait(700);
  jest.mocked(useScreenFocused).mockReturnValue(false);
  rerender(step());
  await press();
  await wait(1000);
  expect(router.replace).not.toHaveBeenCalled();
  // The meeting is already stored and only the move to the next screen is pending, so this press
  // must not create another.
  await press();
  expect(create).toHaveBeenCalledTimes(1);
  jest.mocked(useScreenFocused).mockReturnValue(true);
  rerender(step());
  expect(router.replace).toHaveBeenCalledTimes(1);
});

test('an emptied place is not sent, and a meeting without an answer is looked up by application and start', async () => {
  // 08:00 less the default 30 minutes gives the start of 07:30 expected below.
  jest.setSystemTime(Date.parse('2026-10-05T08:00:00.000Z'));
  create.mockRejectedValue({ message: 'Không có mạng' });
  const start = '2026-10-05T07:30:00.000Z';
  // Differs from the meeting sought only in its application, so it must not be taken for it.
  const others = { walkIn: true, applicationId: 'other', startAt: start };
  jest.mocked(listInterviews).mockResolvedValue({ items: [others as never], total: 1 });
  render(step(), { wrapper });
  await wait(700);
  // An emptied field must not fall back to the workplace.
  fireEvent.changeText(screen.getByDisplayValue('Velm Nguyễn Huệ'), '');
  await press();
  expect(create.mock.calls[0]![1]).toMatchObject({ startAt: start });
  expect(create.mock.calls[0]![1]).not.toHaveProperty('location');
  expect(screen.getByText('Chưa ghi được buổi gặp: Không có mạng')).toBeTruthy();

  // Now the lookup finds the meeting from the first press, so the second press opens it instead of
  // creating one.
  const mine = { id: 'late', walkIn: true, applicationId: 'a', startAt: start };
  jest.mocked(listInterviews).mockResolvedValue({ items: [others, mine] as never, total: 2 });
  await press();
  expect(create).toHaveBeenCalledTimes(1);
  expect(router.replace).toHaveBeenCalledWith(expect.stringMatching(/record-live\?id=late$/));
});
