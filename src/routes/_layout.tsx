export { default } from '@/app/RootLayout';

/** What lies beneath a screen that a link opened directly. */
export const unstable_settings = { anchor: '(tabs)' };
