import { localBackEnd } from '@/platform/localBackEnd';

/** Shown within the app; whatever else a CV may be goes to the system. */
export const isPicture = (fileName: string | null | undefined): boolean =>
  /\.(jpe?g|png|gif|webp|heic)$/i.test(fileName ?? '');

/** An address that nobody on the way can read or replace; development has one of its own. */
export const isSafeAddress = (url: string): boolean => /^https:\/\//i.test(url) || url.startsWith(`${localBackEnd}/`);
