import * as Sentry from '@sentry/react-native';
import { buildSettings } from '@/platform/buildSettings';
import { maskSecrets, stripRecruitQuery } from './breadcrumbs';

/** Records which screens were opened, without their parameters. */
export const screenChanges = Sentry.reactNavigationIntegration();

Sentry.init({
  dsn: buildSettings.crashReportDsn,
  enabled: !!buildSettings.crashReportDsn,
  integrations: [screenChanges],
  beforeBreadcrumb: (breadcrumb) => maskSecrets(stripRecruitQuery(breadcrumb)),
});

export const withCrashReports = Sentry.wrap;
