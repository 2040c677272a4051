import { openLink } from './openLink';

/** Opens the dialler, if the device has one. */
export function openPhoneCall(phone: string | null | undefined) {
  if (phone) openLink(`tel://${phone}`);
}
