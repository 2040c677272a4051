/*
 * Runs `takeNewerScripts` twice against a fake expo-updates: once idle, once with the app coming
 * into use during the download. The call counts add up over both runs, so one restart in total
 * means that the second run made none.
 */
import * as Updates from 'expo-updates';
import { takeNewerScripts } from './appUpdates';

jest.mock('expo-constants', () => ({}));
jest.mock('expo-updates', () => ({
  isEnabled: true,
  checkForUpdateAsync: async () => ({ isAvailable: true }),
  fetchUpdateAsync: jest.fn(async () => {}),
  reloadAsync: jest.fn(async () => {}),
}));

test('an update fetched while the app is in use waits for the next start', async () => {
  let isInUse = false;
  await takeNewerScripts(() => isInUse);
  expect(Updates.reloadAsync).toHaveBeenCalledTimes(1);
  // Changes the answer during the download, so a check made before it would restart the app.
  jest.mocked(Updates.fetchUpdateAsync).mockImplementationOnce(async () => {
    isInUse = true;
    return {} as never;
  });
  await takeNewerScripts(() => isInUse);
  expect(Updates.fetchUpdateAsync).toHaveBeenCalledTimes(2);
  expect(Updates.reloadAsync).toHaveBeenCalledTimes(1);
});
