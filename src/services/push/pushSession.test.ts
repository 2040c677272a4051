import { useAuthStore } from '@/stores/useAuthStore';
import type { fakePush } from '../../../test/fakePush';
import { getDeviceState, logoutUser, registerDevice, unregisterDevice } from './pushSession';

jest.mock('@/platform/push', () =>
  jest.requireActual<typeof import('../../../test/fakePush')>('../../../test/fakePush').fakePush(),
);

const { device } = jest.requireMock<ReturnType<typeof fakePush>>('@/platform/push');
const signIn = (id: number | null) => useAuthStore.setState({ user: id === null ? null : { id } });
const registration = { device_id: 'test-device', device_name: 'Test', device_token: 'subscription', platform: 1 };

beforeEach(async () => {
  jest.useFakeTimers();
  Object.assign(device, { permission: true, subscriptionId: 'subscription', optedIn: true, reads: 0 });
  signIn(1);
  await unregisterDevice(async () => {});
});
afterEach(() => jest.useRealTimers());

const send = jest.fn(async (..._sent: unknown[]) => {});
beforeEach(() => send.mockClear());

test('a sign-in registers the device once', async () => {
  await Promise.all([registerDevice(send), registerDevice(send)]);
  await registerDevice(send);
  expect(send.mock.calls).toEqual([[registration]]);
  await logoutUser();
  await registerDevice(send);
  expect(send).toHaveBeenCalledTimes(2);
});

test.each([
  ['without the permission is not registered', { permission: false }, 0, 0],
  ['that has no subscription after six checks is not registered', { subscriptionId: null }, 6, 0],
  ['that has not opted in after six checks is registered anyway', { optedIn: false }, 6, 1],
])('a device %s', async (_case, state, reads, sent) => {
  Object.assign(device, state);
  const done = registerDevice(send);
  await jest.advanceTimersByTimeAsync(5000);
  await done;
  expect(device.reads).toBe(reads);
  expect(send).toHaveBeenCalledTimes(sent);
  expect(getDeviceState()).toEqual(
    sent ? { deviceId: 'test-device', deviceName: 'Test', subscriptionId: 'subscription' } : {},
  );
});

test('a registration that still waits at the sign-out is dropped, and the next person’s goes through', async () => {
  device.subscriptionId = null;
  const sendNext = jest.fn();
  const first = registerDevice(send);
  await jest.advanceTimersByTimeAsync(1500);
  signIn(2);
  const second = registerDevice(sendNext);
  device.subscriptionId = 'subscription';
  await jest.advanceTimersByTimeAsync(1000);
  await Promise.all([first, second]);
  expect(send).not.toHaveBeenCalled();
  expect(sendNext).toHaveBeenCalledTimes(1);
});

test('the device is unregistered only after a slow registration has been answered', async () => {
  const log: string[] = [];
  const slowly = async () => {
    await new Promise((done) => setTimeout(done, 3000));
    log.push('registered');
  };
  await registerDevice(slowly);
  const gone = unregisterDevice(async (sent) => void log.push(`taken back ${sent.device_token}`));
  expect(getDeviceState()).toEqual({});
  await jest.advanceTimersByTimeAsync(3000);
  await gone;
  expect(log).toEqual(['registered', 'taken back subscription']);
});
