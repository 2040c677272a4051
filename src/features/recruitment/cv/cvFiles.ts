import { localBackEnd } from '@/platform/localBackEnd';

/** Pictures are shown in the app. Any other CV is opened by the system. */
export const isPicture = (fileName: string | null | undefined): boolean =>
  /\.(jpe?g|png|gif|webp|heic)$/i.test(fileName ?? '');

/** Whether the connection is encrypted, or leads to the local back end of development. */
export const isSafeAddress = (url: string): boolean => /^https:\/\//i.test(url) || url.startsWith(`${localBackEnd}/`);
