/*
 * Shows the team's running overtime as a live list and lets a manager end a session with a reason.
 * The active requests feed both the cards and the totals above them, and the quotas of the user's
 * own unit supply the day limits that both are measured against. Nothing at screen level follows
 * the clock: Totals reads the time through selectors, so a passing second doesn't redraw the list.
 * Ending a session goes from a card to the reason dialog and from there to the overtime action.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import {
  DecisionReasonModal,
  HrmCallout,
  HrmCardListSkeleton,
  HrmGradientHero,
  HrmHeader,
  HrmList,
  HrmStatusPill,
  knownCount,
  Text,
  useHrmList,
} from '@/components/hrm';
import { Page } from '@/components/layout';
import { accents } from '@/theme/accents';
import { hrmLayout } from '@/theme/hrmLayout';
import { HRM_GLASS } from '@/theme/hrmTones';
import { roundDecimals } from '@/utils/decimals';
import { SECOND, useNowSelector } from '@/hooks/useNow';
import { useMyProfileQuery } from '../employees/useEmployeesQueries';
import { HrmTeamAccessDenied } from '../HrmTeamAccessDenied';
import { useReasonDialog } from '../useReasonDialog';
import { useTeamAccess } from '../useTeamAccess';
import type { OtRequest } from './overtimeApi';
import { currentPeriod } from './overtimePeriods';
import { OT_REASON_MAX } from './overtimeRules';
import { type DayLimits, dayLimitOf, dayLimitsOf, runningTotals } from './runningOvertime';
import { employeeNameOf, SessionCard } from './SessionCard';
import { useOvertimeActions } from './useOvertimeActions';
import { useTeamActiveOtQuery, useTeamOtQuotasQuery } from './useOvertimeQueries';

/**
 * Both queries refetch on mount even when their cached data still counts as fresh, since running
 * sessions go out of date quickly.
 */
const ALWAYS = { refetchOnMount: 'always' } as const;

/** The team's overtime that is running now. */
export function OtActiveMonitorScreen() {
  // The access check returns only after the last hook, because React needs the same hooks in the
  // same order on each render.
  const { allowed } = useTeamAccess();
  // Passing the function itself makes React call it once, on the first render. The period then
  // stays the same while the screen is mounted, so the quota query isn't switched to another one
  // midway.
  const [period] = useState(currentPeriod);
  // Undefined until the profile has loaded, or when the user has no primary appointment or unit.
  const unitId = useMyProfileQuery().data?.primaryAppointment?.orgUnit?.id;
  // Until quotas arrive the limits are built from an empty list, so the cards can be drawn without
  // waiting for them.
  const limits = dayLimitsOf(useTeamOtQuotasQuery(unitId, period, ALWAYS).data ?? []);
  const list = useHrmList(useTeamActiveOtQuery(ALWAYS));
  const { isBusy, act } = useOvertimeActions();
  // Kept only for the name in the dialog's subtitle. The id that is sent travels through the
  // reason dialog instead.
  const [target, setTarget] = useState<OtRequest | null>(null);
  const reason = useReasonDialog((id, text) => act({ id, kind: 'forceEnd', reason: text }));
  if (!allowed) return <HrmTeamAccessDenied title="Tăng ca đang diễn ra" />;

  // An empty list gets no intro, so the empty state isn't shown below a total of zero.
  const running = list.records;
  return (
    <Page style={hrmLayout.screen}>
      <HrmHeader
        title="Tăng ca đang diễn ra"
        subtitle="Cập nhật mỗi giây"
        right={<HrmStatusPill label={`${knownCount(list) ?? '—'} đang OT`} tone="info" />}
      />
      <HrmList
        name="hrm-active-ot"
        list={list}
        intro={running.length > 0 ? <Totals running={running} limits={limits} /> : null}
        renderRow={(request) => (
          <SessionCard
            request={request}
            limit={dayLimitOf(limits, request)}
            onForceEnd={() => {
              // Set together with the question, so that the dialog opens with the name that
              // belongs to the id being asked about.
              setTarget(request);
              reason.ask(request.id);
            }}
          />
        )}
        skeleton={<HrmCardListSkeleton withHero rows={3} />}
        emptyIcon="time-outline"
        emptyTitle="Không có OT đang diễn ra"
        emptyHint="Không có nhân viên nào đang tăng ca lúc này."
      />
      <DecisionReasonModal
        {...reason.dialog}
        title="Kết thúc thay ca OT"
        subtitle={`${employeeNameOf(target)} — kết thúc đơn tăng ca ngay bây giờ.`}
        requireReason
        maxLength={OT_REASON_MAX}
        tone="danger"
        submitting={isBusy}
        onSubmit={(text) => void reason.send(text)}
      />
    </Page>
  );
}

type TotalsProps = { running: readonly OtRequest[]; limits: DayLimits };

/**
 * A component of its own so that its clock subscriptions redraw just the hero and the callout, not
 * the screen that holds the list.
 */
function Totals({ running, limits }: TotalsProps) {
  // The selector returns the finished text, so a redraw comes only when the shown tenth changes:
  // 21600 seconds give "6.0" and 21800 give "6.1". Without toFixed a whole number would lose its
  // decimal and the figure would change width.
  const hours = useNowSelector(
    (now) => roundDecimals(runningTotals(running, limits, now).seconds / 3600, 1).toFixed(1),
    SECOND,
  );
  // Selected apart from the hours so that each selector yields a plain value that can be compared
  // with the last one. An object holding both would be new on each tick.
  const overrun = useNowSelector((now) => runningTotals(running, limits, now).overrun, SECOND);
  return (
    <>
      <HrmGradientHero
        gradient="overtime"
        eyebrow="Tổng giờ đang chạy"
        value={hours}
        valueUnit="h"
        trailing={
          <View style={styles.overrun}>
            <Text weight="bold" size={22} color={overrun > 0 ? accents.teamOvertime.warning : HRM_GLASS.textStrong}>
              {overrun}
            </Text>
            <Text size={12} color={HRM_GLASS.textStrong}>
              Vượt giờ
            </Text>
          </View>
        }
      />
      {overrun > 0 && (
        <HrmCallout tone="danger">{`${overrun} nhân viên đã vượt giới hạn giờ tăng ca trong ngày`}</HrmCallout>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  overrun: { alignItems: 'center', paddingLeft: 16, borderLeftWidth: 1, borderLeftColor: HRM_GLASS.border },
});
