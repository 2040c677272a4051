/*
 * Checks when `readCurrentPosition` asks for the precise position and whether it then returns one.
 * Permission is granted throughout and the position is always found, so only precision and the
 * person's choice vary.
 */
import { ensureDevicePermission, offerSettings } from '@/platform/devicePermission';
import * as location from '@/platform/location';
import { readCurrentPosition } from './currentPosition';

jest.mock('@/platform/devicePermission', () => ({ ensureDevicePermission: jest.fn(), offerSettings: jest.fn() }));
jest.mock('@/platform/location', () => ({ askForPrecision: jest.fn(), getCurrentPosition: jest.fn() }));

// The columns after the name are: precise wanted, phone is precise, person goes to the settings,
// questions asked, position returned.
test.each([
  ['returns a precise one without a question', true, true, false, 0, true],
  ['returns nothing if the person goes to the settings to allow the precise one', true, false, true, 1, false],
  ['returns an approximate one if the person doesn’t go to the settings', true, false, false, 1, true],
  ['returns an approximate one without a question if that is enough', false, false, true, 0, true],
])('reading the position %s', async (_case, precisely, isPrecise, goesToSettings, questions, isRead) => {
  jest.mocked(ensureDevicePermission).mockResolvedValue('granted');
  jest.mocked(location.askForPrecision).mockResolvedValue(isPrecise);
  jest.mocked(location.getCurrentPosition).mockResolvedValue({ latitude: 10, longitude: 106 } as location.Position);
  // The reset also clears the call count, which would otherwise add up over the rows.
  const asks = jest.mocked(offerSettings).mockReset().mockResolvedValue(goesToSettings);
  expect(!!(await readCurrentPosition({ precisely }))).toBe(isRead);
  expect(asks).toHaveBeenCalledTimes(questions);
});
