import type { ComponentType } from 'react';

// Browsers run the app for development and tests only, where a console tells more than a report, and the reporter
// would be a fifth of all scripts that they read at the start.
export const startCrashReports = () => {};
export const recordScreenChanges = () => {};
export const withCrashReports = <Props extends object>(component: ComponentType<Props>) => component;
export const reportError = (error: unknown) => console.warn(error);
