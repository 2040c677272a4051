import * as Sentry from '@sentry/react-native';

export type Breadcrumb = Sentry.Breadcrumb;
type Navigation = Parameters<ReturnType<typeof Sentry.reactNavigationIntegration>['registerNavigationContainer']>[0];

let screenChanges: ReturnType<typeof Sentry.reactNavigationIntegration> | undefined;

/** Sends crash reports to `dsn`; if it is empty, nothing leaves the device. `filter` cleans each breadcrumb. */
export function startCrashReports(dsn: string, filter: (breadcrumb: Breadcrumb) => Breadcrumb): void {
  // Records which screens were opened, without their parameters.
  screenChanges = Sentry.reactNavigationIntegration();
  Sentry.init({ dsn, enabled: !!dsn, integrations: [screenChanges], beforeBreadcrumb: filter });
}

export const recordScreenChanges = (navigation: Navigation) => screenChanges?.registerNavigationContainer(navigation);

export const withCrashReports = Sentry.wrap;

/** Sends an error to the crash reporter. The caller must first remove what must not leave the device. */
export const reportError = (error: unknown, extra: Record<string, unknown> = {}) => {
  Sentry.captureException(error, { extra });
};
