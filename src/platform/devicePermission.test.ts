/*
 * Runs `ensureDevicePermission` with made-up `get` and `request` functions and checks both its
 * result and whether it offers the phone's settings. The alert mock presses no button, so the
 * offer is never answered. The result still arrives, because the function doesn't wait for that
 * answer.
 */
import { Alert } from 'react-native';
import { ensureDevicePermission } from './devicePermission';

jest.mock('react-native', () => ({ Alert: { alert: jest.fn() }, Linking: {} }));
const alert = jest.mocked(Alert.alert);
// The cases share one mock and count its calls, so each must start from zero.
beforeEach(() => alert.mockClear());

const yes = { granted: true, canAskAgain: true };
const no = { granted: false, canAskAgain: true };
const never = { granted: false, canAskAgain: false };

// Where no request is expected, `answer` contradicts `state`: in the first and last cases, asking
// anyway would change the result.
test.each([
  ['granted earlier gives “granted”', yes, never, 'granted', 0],
  ['granted when asked gives “granted”', no, yes, 'granted', 0],
  ['refused when asked gives “denied”', no, no, 'denied', 0],
  ['refused for good when asked gives “blocked” and offers the settings', no, never, 'blocked', 1],
  ['refused for good earlier gives “blocked” and offers the settings', never, yes, 'blocked', 1],
])('a permission %s', async (_case, state, answer, result, alerts) => {
  const ask = { get: async () => state, request: async () => answer, what: 'camera', purpose: 'quét mã QR' };
  expect(await ensureDevicePermission(ask)).toBe(result);
  expect(alert).toHaveBeenCalledTimes(alerts);
});

test('a permission request that fails counts as denied, without an alert', async () => {
  const request = () => Promise.reject(new Error('busy'));
  expect(await ensureDevicePermission({ get: async () => no, request, what: '', purpose: '' })).toBe('denied');
  expect(alert).not.toHaveBeenCalled();
});
