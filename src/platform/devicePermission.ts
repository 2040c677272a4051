import { Linking } from 'react-native';
import { askInAlert } from './askInAlert';

type PermissionState = { granted: boolean; canAskAgain: boolean };

type DevicePermission = {
  get: () => Promise<PermissionState>;
  request: () => Promise<PermissionState>;
  /** "camera", "vị trí"… */
  what: string;
  /** "quét mã QR", "chấm công"… */
  purpose: string;
};

/** Asks for a device permission if it is missing. If the system no longer asks, offers to open the phone's settings. */
export async function ensureDevicePermission({
  get,
  request,
  what,
  purpose,
}: DevicePermission): Promise<'granted' | 'denied' | 'blocked'> {
  try {
    let state = await get();
    if (!state.granted && state.canAskAgain) {
      state = await request();
      if (!state.granted && state.canAskAgain) return 'denied';
    }
    if (state.granted) return 'granted';
  } catch {
    return 'denied';
  }
  void offerSettings(
    `Cần quyền ${what}`,
    `VELM Zuzer cần quyền ${what} để ${purpose}. Quyền này đang bị tắt, bạn mở Cài đặt để bật lại.`,
  );
  return 'blocked';
}

/** For what can only be switched on in the phone's settings: offers to open them, and resolves to the answer. */
export async function offerSettings(title: string, message: string): Promise<boolean> {
  const goes = await askInAlert({ title, message, yes: 'Mở Cài đặt', no: 'Để sau' });
  // A browser has no settings page to open.
  if (goes) void Linking.openSettings?.().catch(() => {});
  return goes;
}
