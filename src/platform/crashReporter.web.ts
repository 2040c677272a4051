import type { ComponentType } from 'react';

// Browsers run the app only for development and tests, where the console says more than a report. The reporter would
// also be a fifth of all scripts loaded at the start.
export const startCrashReports = () => {};
export const recordScreenChanges = () => {};
export const withCrashReports = <Props extends object>(component: ComponentType<Props>) => component;
export const reportError = (error: unknown) => console.warn(error);
