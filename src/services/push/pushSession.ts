import { getDeviceId, getDeviceName, getPlatform } from '@/platform/device';
import { currentUserId } from '@/stores/useAuthStore';
import { serialQueue } from '@/utils/serialQueue';
import type { DeviceRegistration } from './deviceRequests';
import { oneSignalService } from './oneSignalService';

/** The device as it was last registered with the core service. */
export type PushDeviceState = { deviceId?: string; deviceName?: string; subscriptionId?: string };
type SendDevice = (device: DeviceRegistration) => Promise<unknown>;

const READ_AGAIN_AFTER = 1000;
const READS = 6;

// On a shared phone one person's log-in may still be in progress when the next one signs in.
const inTurn = serialQueue();
// Requests to the core service have a queue of their own: a slow server must not delay a log-out.
const requestInTurn = serialQueue();

let isRegistered = false;
let device: PushDeviceState = {};

const signedInId = (): string | undefined => {
  const id = currentUserId();
  return id == null ? undefined : String(id);
};

/** Lets this device receive the pushes for `userId`; by default, those for the person signed in. */
export async function loginUser(userId: string | number | undefined = signedInId()): Promise<void> {
  if (userId !== undefined) await inTurn(() => oneSignalService.loginUser(userId));
}

/** Ends the pushes of the person who signs out. */
export const logoutUser = (): Promise<void> =>
  inTurn(async () => {
    await oneSignalService.logoutUser();
    isRegistered = false;
  });

const toRegistration = ({ deviceId, deviceName, subscriptionId }: Required<PushDeviceState>): DeviceRegistration => ({
  device_id: deviceId,
  device_name: deviceName,
  device_token: subscriptionId,
  platform: getPlatform(),
});

async function register(userId: string, send: SendDevice): Promise<void> {
  const isOver = () => signedInId() !== userId;
  if (isRegistered || isOver() || !(await oneSignalService.hasPermission())) return;
  let info = await oneSignalService.getDeviceInfo();
  for (let reads = 1; reads < READS && !(info?.deviceId && info.isSubscribed); reads++) {
    await new Promise((done) => setTimeout(done, READ_AGAIN_AFTER));
    if (isOver()) return;
    info = await oneSignalService.getDeviceInfo();
  }
  const subscriptionId = info?.deviceId;
  if (!subscriptionId) return;
  const [deviceId, deviceName] = [await getDeviceId(), await getDeviceName()];
  if (isOver()) return;
  device = { deviceId, deviceName, subscriptionId };
  isRegistered = true;
  const registration = toRegistration({ deviceId, deviceName, subscriptionId });
  requestInTurn(async () => {
    if (!isOver()) await send(registration);
  }).catch(() => {});
}

/** Tells the core service, once per sign-in, that the person signed in uses this device. Never rejects. */
export async function registerDevice(send: SendDevice): Promise<void> {
  const userId = signedInId();
  if (userId !== undefined) await inTurn(() => register(userId, send)).catch(() => {});
}

export const getDeviceState = (): PushDeviceState => device;

export function resetDeviceRegistration(): void {
  isRegistered = false;
  device = {};
}

/** Removes the registration that `registerDevice` has made, if any. Never rejects. */
export async function unregisterDevice(send: SendDevice): Promise<void> {
  const { deviceId, deviceName, subscriptionId } = device;
  if (!deviceId || !deviceName || !subscriptionId) return;
  resetDeviceRegistration();
  await requestInTurn(() => send(toRegistration({ deviceId, deviceName, subscriptionId }))).catch(() => {});
}
