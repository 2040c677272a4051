import * as Application from 'expo-application';
import * as Device from 'expo-device';
import { getLocales } from 'expo-localization';
import { Platform } from 'react-native';

/** The device's own id; "unknown" if there is none, as in a browser. */
export async function getDeviceId(): Promise<string> {
  try {
    const id: unknown = Platform.OS === 'ios' ? await Application.getIosIdForVendorAsync() : Application.getAndroidId();
    return String(id ?? '') || 'unknown';
  } catch {
    return 'unknown';
  }
}

export const getDeviceName = async (): Promise<string> => Device.deviceName || 'Unknown Device';

/** The services' code for this app's platform. */
export const getPlatform = () => 1;

/** The system's locale with an underscore and without extensions: "en-US-u-mu-celsius" becomes "en_US". */
export const getLocale = (): string => getLocales()[0]?.languageTag.replace(/-u-.*/, '').replaceAll('-', '_') || 'en';
