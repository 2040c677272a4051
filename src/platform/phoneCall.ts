import { openLink } from './openLink';

/** Opens the dialler; a device without one does nothing. */
export function openPhoneCall(phone: string | null | undefined) {
  if (phone) openLink(`tel://${phone}`);
}
