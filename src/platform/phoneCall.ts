import { Linking } from 'react-native';

/** Opens the dialler; a device without one does nothing. */
export function openPhoneCall(phone: string | null | undefined) {
  if (phone) Linking.openURL(`tel://${phone}`).catch(() => {});
}
