import { storageAsync, STORAGE_KEYS } from '@/services/storage';
import type { fakePush } from '../../../test/fakePush';
import { OneSignalService } from './oneSignalService';

jest.mock('@/platform/push', () =>
  jest.requireActual<typeof import('../../../test/fakePush')>('../../../test/fakePush').fakePush(),
);

const { calls, listeners } = jest.requireMock<ReturnType<typeof fakePush>>('@/platform/push');

const arrive = (notificationId: string) => {
  const notification = { notificationId };
  const preventDefault = jest.fn();
  for (const listener of listeners.foregroundWillDisplay!)
    listener({ preventDefault, getNotification: () => notification } as never);
  expect(preventDefault).toHaveBeenCalled();
};
const tap = (notificationId: string, to = [...listeners.click!]) =>
  to.forEach((listener) => listener({ notification: { notificationId } } as never));

test('a notification that is delivered twice is handled once, if it is among the last hundred', () => {
  const handled: string[] = [];
  const service = new OneSignalService();
  const stop = service.setupEventListeners({
    onForegroundNotification: ({ notificationId }) => handled.push(notificationId),
  });
  for (let id = 0; id <= 100; id++) arrive(`${id}`);
  handled.length = 0;
  arrive('1');
  arrive('100');
  arrive('0');
  expect(handled).toEqual(['0']);
  stop();
  expect(listeners.foregroundWillDisplay!.size).toBe(0);
});

test('taps reach only the newest listeners, and their current handlers', () => {
  const taps: string[] = [];
  const service = new OneSignalService();
  const to = (name: string) => ({ onNotificationClick: () => taps.push(name) });
  service.setupEventListeners(to('first'));
  const old = [...listeners.click!];
  service.setupEventListeners(to('second'));
  tap('a', old);
  tap('a');
  tap('a');
  service.currentHandlers = to('third');
  tap('a');
  expect(taps).toEqual(['second', 'second', 'third']);
});

test.each([
  ['dev', 'dev_7'],
  ['production', '7'],
])('in %s the push service knows person 7 as %s', async (environment, externalId) => {
  await storageAsync.set(STORAGE_KEYS.ENV, environment);
  calls.length = 0;
  await new OneSignalService().loginUser(7);
  expect(calls).toEqual(['opt in', `login ${externalId}`]);
});
