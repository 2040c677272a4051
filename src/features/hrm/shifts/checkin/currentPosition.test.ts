import { ensureDevicePermission, offerSettings } from '@/platform/devicePermission';
import * as location from '@/platform/location';
import { readCurrentPosition } from './currentPosition';

jest.mock('@/platform/devicePermission', () => ({ ensureDevicePermission: jest.fn(), offerSettings: jest.fn() }));
jest.mock('@/platform/location', () => ({ askForPrecision: jest.fn(), getCurrentPosition: jest.fn() }));

test.each([
  ['precise', true, true, false, 0, true],
  ['approximate, and she changes it in the settings', true, false, true, 1, false],
  ['approximate, and she leaves it at that: the service decides', true, false, false, 1, true],
  ['approximate, for an exception', false, false, true, 0, true],
])('the position is %s', async (_case, precisely, isPrecise, goesToSettings, questions, isRead) => {
  jest.mocked(ensureDevicePermission).mockResolvedValue('granted');
  jest.mocked(location.askForPrecision).mockResolvedValue(isPrecise);
  jest.mocked(location.getCurrentPosition).mockResolvedValue({ latitude: 10, longitude: 106 } as location.Position);
  const asks = jest.mocked(offerSettings).mockReset().mockResolvedValue(goesToSettings);
  expect(!!(await readCurrentPosition({ precisely }))).toBe(isRead);
  expect(asks).toHaveBeenCalledTimes(questions);
});
