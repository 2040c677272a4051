/*
 * Drives the chat sign-in screen through its confirm button, with the router, the ticket request
 * and the opening of links replaced by mocks. The screen is rendered before each test with valid
 * app parameters and a signed-in person, so a test only queues answers and presses. The checks
 * then look at where the router went, which link was opened and whether the pending request
 * survived.
 */
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { Linking } from 'react-native';
import { useAuthStore } from '@/stores/useAuthStore';
import { ChatLoginScreen } from './ChatLoginScreen';
import { pendingChatLogin } from './pendingChatLogin';

const mockGoTo = jest.fn();
const mockIsFocused = jest.fn(() => true);
jest.mock('expo-router', () => ({
  router: { dismissTo: (path: string) => mockGoTo(path) },
  // Both values must pass parseChatLoginRequest: 43 characters for the challenge, and 13 for the
  // state, within its 8 to 128. Otherwise the invalid-link page would render, without the button.
  useLocalSearchParams: () => ({ code_challenge: 'c'.repeat(43), state: 'state-of-chat' }),
  useNavigation: () => ({ isFocused: mockIsFocused }),
}));
jest.mock(
  'react-native-safe-area-context',
  () => jest.requireActual('react-native-safe-area-context/jest/mock').default,
);
const mockFetchTicket = jest.fn();
// Only the request is replaced. The error texts still come from the real module.
jest.mock('./chatTicket', () => ({
  ...jest.requireActual('./chatTicket'),
  fetchChatTicket: (code: string) => mockFetchTicket(code),
}));
const openURL = jest.spyOn(Linking, 'openURL');

beforeEach(() => {
  jest.clearAllMocks();
  useAuthStore.setState({ isLoggedIn: true, user: { id: 1, name: 'Thảo' } });
  render(<ChatLoginScreen />);
});

test('if the chat app can’t be opened, the person can try again with a new ticket', async () => {
  mockFetchTicket.mockResolvedValueOnce('one').mockResolvedValueOnce('two');
  // The first refused link turns the button's label into “Thử lại”. The second press must fetch
  // again, so the last link carries “two”.
  openURL.mockRejectedValueOnce(new Error('No app takes the link')).mockResolvedValueOnce(true);
  fireEvent.press(screen.getByText('Mở VELM Chat'));
  fireEvent.press(await screen.findByText('Thử lại'));
  await waitFor(() => expect(mockGoTo).toHaveBeenCalledWith('/(tabs)/hrm-home'));
  expect(openURL).toHaveBeenLastCalledWith('velmchat://staff-login?ticket=two&state=state-of-chat');
  expect(pendingChatLogin.get()).toBeUndefined();
});

test.each([
  ['ticket', () => Promise.resolve('late')],
  ['failure', () => Promise.reject(new Error('late'))],
])('a %s that comes after the person has left changes nothing', async (_case, answer) => {
  let arrive = () => {};
  // The answer stays open until arrive() is called, so the test can press, leave and only then let
  // it settle.
  mockFetchTicket.mockReturnValueOnce(new Promise<void>((done) => (arrive = done)).then(answer));
  fireEvent.press(screen.getByText('Mở VELM Chat'));
  mockIsFocused.mockReturnValue(false);
  await act(async () => arrive());
  await screen.findByText('Mở VELM Chat');
  expect(openURL).not.toHaveBeenCalled();
  expect(mockGoTo).not.toHaveBeenCalled();
  // A late answer returns before goHome or onFailed, the two paths here that clear the request.
  expect(pendingChatLogin.get()).toMatchObject({ state: 'state-of-chat' });
});
