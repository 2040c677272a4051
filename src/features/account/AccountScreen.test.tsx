/*
 * Checks that the menu update goes by the download state at the moment of confirming, not when the
 * question appeared. The alert is stubbed, and its button is called by hand after the state has
 * flipped.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Alert } from 'react-native';
import { menuSyncState, syncMenu } from '@/features/orders/menu/menuSync';
import { showToast } from '@/platform/toast';
import { isolateEachTest, wait, wrapper } from '../../../test/queryHooks';
import AccountScreen from './AccountScreen';

jest.mock('expo-router', () => ({ useFocusEffect: jest.fn(), useNavigation: jest.fn() }));
jest.mock('@/platform/toast', () => ({ showToast: jest.fn() }));
// Only syncMenu is replaced. menuSyncState stays real, so the test and the screen share the same
// state.
jest.mock('@/features/orders/menu/menuSync', () => ({
  ...jest.requireActual('@/features/orders/menu/menuSync'),
  syncMenu: jest.fn(),
}));

isolateEachTest();

test.each([
  ['began', true],
  ['ended', false],
])('the menu update notices a download that %s while the question was open', async (_, syncing) => {
  jest.mocked(syncMenu).mockResolvedValue({ success: true, lastUpdate: 0 });
  const ask = jest.spyOn(Alert, 'alert').mockReturnValue();
  menuSyncState.setState({ syncing: !syncing });
  render(<AccountScreen />, { wrapper });
  fireEvent.press(screen.getByText('Dữ liệu món ăn'));
  act(() => menuSyncState.setState({ syncing }));
  // The third argument of Alert.alert is its list of buttons, and the first of them is the update.
  ask.mock.lastCall![2]![0]!.onPress!();
  await wait();
  expect(syncMenu).toHaveBeenCalledTimes(syncing ? 0 : 1);
  expect(showToast).toHaveBeenCalledWith(expect.objectContaining({ type: syncing ? 'warning' : 'success' }));
});
