/*
 * Checks how positions are chosen and refused, with expo-location mocked so that each test decides
 * what the phone knows. `getLastLocation` may use an older position and reports failure as null,
 * while `getCurrentPosition` takes only a new one and rejects. The last table covers the second
 * request for precision.
 */
import * as Location from 'expo-location';
import { askForPrecision, getCurrentPosition, getLastLocation } from './location';

jest.mock('expo-location', () => ({
  Accuracy: { Balanced: 3 },
  requestForegroundPermissionsAsync: jest.fn(),
  getForegroundPermissionsAsync: jest.fn(),
  getLastKnownPositionAsync: jest.fn(),
  getCurrentPositionAsync: jest.fn(),
}));
/**
 * `locationPermission` takes hold of the permission functions when the module loads, so tests must
 * reconfigure these same mocks, not put new functions in their place.
 */
const permission = jest.mocked(Location.requestForegroundPermissionsAsync as () => Promise<{ status: string }>);
const lastKnown = jest.mocked(Location.getLastKnownPositionAsync as () => Promise<unknown>);
const current = jest.mocked(Location.getCurrentPositionAsync as () => Promise<unknown>);
const at = (latitude: number, longitude: number) => ({ coords: { latitude, longitude } });

// A coordinate of 0 counts as missing. In the second case latitude 0 discards (0, 106), and the
// current position (11, 107) is used instead.
test.each([
  ['the last known position', 'granted', at(10, 106), at(1, 1), { latitude: 10, longitude: 106 }],
  [
    'the current position if the last known one is incomplete',
    'granted',
    at(0, 106),
    at(11, 107),
    { latitude: 11, longitude: 107 },
  ],
  ['null if neither position is complete', 'granted', null, at(11, 0), null],
  ['null without the permission', 'denied', at(10, 106), at(10, 106), null],
])('getLastLocation gives %s', async (_case, status, known, fresh, position) => {
  permission.mockResolvedValue({ status });
  lastKnown.mockResolvedValue(known);
  current.mockResolvedValue(fresh);
  const onPosition = jest.fn();
  await getLastLocation(onPosition);
  // Comparing the whole call list also proves that the callback runs exactly once.
  expect(onPosition.mock.calls).toEqual([[position]]);
});

test('getLastLocation gives null if finding the position fails', async () => {
  permission.mockResolvedValue({ status: 'granted' });
  lastKnown.mockResolvedValue(null);
  current.mockRejectedValue(new Error('no signal'));
  const onPosition = jest.fn();
  await getLastLocation(onPosition);
  expect(onPosition.mock.calls).toEqual([[null]]);
});

test('getCurrentPosition rejects after the time limit, even if an older position is known', async () => {
  jest.useFakeTimers();
  lastKnown.mockResolvedValue(at(10, 106));
  // This promise never settles, so only the time limit can end the race.
  current.mockReturnValue(new Promise(() => {}));
  // The expectation is attached before the clock moves. Otherwise the rejection would come while
  // nothing handles it, and could fail the test by itself.
  const failed = expect(getCurrentPosition(15_000)).rejects.toThrow();
  await jest.advanceTimersByTimeAsync(15_000);
  await failed;
  current.mockResolvedValue(at(0, 0));
  await expect(getCurrentPosition(15_000)).rejects.toThrow();
  current.mockResolvedValue(at(11, 107));
  expect(await getCurrentPosition(15_000)).toEqual({ latitude: 11, longitude: 107 });
  // The successful call ended long before its limit, so its timer must have been cleared.
  expect(jest.getTimerCount()).toBe(0);
  jest.useRealTimers();
});

test.each([
  ['fine', 'never asked', true],
  ['coarse', 'fine', true],
  ['coarse', 'coarse', false],
  // Only Android distinguishes precise from approximate.
  [undefined, 'never asked', true],
])('location permission %s, second request %s: precise is %j', async (now, answered, isPrecise) => {
  // Without an accuracy the `android` part is left out, which counts as precise because only
  // "coarse" doesn't.
  const as = (accuracy?: string) => ({ status: 'granted', ...(accuracy && { android: { accuracy } }) });
  jest.mocked(Location.getForegroundPermissionsAsync as () => Promise<unknown>).mockResolvedValue(as(now));
  // The reset also drops the calls counted in earlier cases and tests, on which the last
  // expectation depends.
  permission.mockReset().mockResolvedValue(as(answered));
  expect(await askForPrecision()).toBe(isPrecise);
  expect(permission).toHaveBeenCalledTimes(answered === 'never asked' ? 0 : 1);
});
