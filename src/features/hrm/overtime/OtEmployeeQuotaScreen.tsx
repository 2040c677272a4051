/*
 * Shows one employee's overtime quota for a chosen month, for viewers whom useTeamAccess allows.
 * The employee id and an optional starting month come from the route. From then on the month lives
 * in local state, and each press on the stepper changes the argument of the quota query. The query
 * result is drawn by HrmScreenState, which gets its loading, error and empty cases from the joined
 * query state.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import {
  HRM_QUOTA_BAR_TONE,
  HrmHeader,
  HrmOutdatedRow,
  HrmQuotaSkeleton,
  HrmQuotaStrip,
  HrmScreenState,
} from '@/components/hrm';
import { Page } from '@/components/layout';
import { joinQueries } from '@/services/query/joinQueries';
import { hrmLayout } from '@/theme/hrmLayout';
import { useRouteParam } from '@/hooks/useRouteParam';
import { HrmTeamAccessDenied } from '../HrmTeamAccessDenied';
import { MonthStepper } from '../MonthStepper';
import { useTeamAccess } from '../useTeamAccess';
import { currentPeriod, periodLabel, shiftPeriod } from './overtimePeriods';
import { quotaBuckets } from './quotaBuckets';
import { QuotaLegend } from './QuotaLegend';
import { LegalNote, ResetNote } from './QuotaNotes';
import { useEmployeeOtQuotaQuery } from './useOvertimeQueries';

const TITLE = 'Quỹ tăng ca NV';

/** A team member's overtime quota, month by month. */
export function OtEmployeeQuotaScreen() {
  const { allowed } = useTeamAccess();
  // A missing or blank name becomes '' after the trim, and the header then falls back to TITLE.
  const name = useRouteParam('fullName').trim();
  const asked = useRouteParam('period');
  // Checks the shape only: '2025-03' is kept, while '' or '2025-3' gives the current month. The
  // initializer runs once, so a later change of the route parameter doesn't move the month.
  const [period, setPeriod] = useState(() => (/^\d{4}-\d\d$/.test(asked) ? asked : currentPeriod()));
  // 'always' refetches on each mount, even when the cached month still counts as fresh.
  const query = useEmployeeOtQuotaQuery(useRouteParam('employeeId'), period, { refetchOnMount: 'always' });
  // Must stay below the hooks: React needs the same hooks in the same order on every render.
  if (!allowed) return <HrmTeamAccessDenied title={TITLE} />;

  const quota = query.data;
  const state = joinQueries(query);
  return (
    <Page style={hrmLayout.screen}>
      <HrmHeader title={name ? `Quỹ OT · ${name}` : TITLE} />
      <MonthStepper
        label={periodLabel(period)}
        onPrevious={() => setPeriod(shiftPeriod(period, -1))}
        onNext={() => setPeriod(shiftPeriod(period, 1))}
      />
      <HrmScreenState
        {...state}
        isEmpty={!quota}
        skeleton={<HrmQuotaSkeleton cards={3} />}
        emptyIcon="time-outline"
        emptyTitle="Chưa có quỹ tăng ca"
        emptyHint={`NV chưa được phân bổ hạn mức OT trong kỳ ${periodLabel(period)}.`}
      >
        <HrmOutdatedRow list={state} what="Số liệu" />
        {quota && (
          <ScrollView style={query.isPlaceholderData && hrmLayout.outdated} contentContainerStyle={hrmLayout.content}>
            <ResetNote at={quota.lastResetAt} />
            <View style={styles.strip}>
              <HrmQuotaStrip buckets={quotaBuckets(quota)} />
            </View>
            <QuotaLegend barTone={HRM_QUOTA_BAR_TONE} />
            <LegalNote />
          </ScrollView>
        )}
      </HrmScreenState>
    </Page>
  );
}

const styles = StyleSheet.create({
  strip: { ...hrmLayout.inset, marginBottom: 12 },
});
