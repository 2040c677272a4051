/*
 * Starts crash reports on import, passing each breadcrumb through both filters, recruitment
 * queries first.
 */
import { buildSettings } from '@/platform/buildSettings';
import { startCrashReports } from '@/platform/crashReporter';
import { maskSecrets, stripRecruitQuery } from './breadcrumbs';

startCrashReports(buildSettings.crashReportDsn, (breadcrumb) => maskSecrets(stripRecruitQuery(breadcrumb)));
