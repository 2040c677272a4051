/*
 * Puts the plan screen together: store picker, week or month switch, period navigation, job title
 * chips, calendar and the selected day. State and data come from `useTaskPlan`; the screen turns
 * them into looks for the calendar cells and sends presses back through the hook's actions. The
 * list holds at most one row, the selected day, and the calendar sits in its intro, so it shows
 * even when that day has no row.
 */
import { StyleSheet, View } from 'react-native';
import { toHrmListState, HrmAccessDenied, HrmCallout, HrmHeader, HrmList, HrmWeekNavigator } from '@/components/hrm';
import { Page } from '@/components/layout';
import { goHrm } from '@/components/layout/navigation';
import { VaskFilterChips, VaskPlanSkeleton, VaskSegmented } from '@/components/vask';
import { hrmLayout } from '@/theme/hrmLayout';
import { NC } from '@/theme/NC';
import { PATH, withQuery } from '@/utils/routePaths';
import type { VaskPlanDay } from '@/utils/vask/operationRecords';
import { useTeamAccess } from '../../hrm/useTeamAccess';
import { useStoreName } from '../stores/useStoreName';
import { VaskStorePicker } from '../stores/VaskStorePicker';
import { VaskStorePickerSheet } from '../stores/VaskStorePickerSheet';
import { useVaskPermission } from '../useVaskPermission';
import { goToTaskDetail } from '../vaskNavigation';
import { VASK_PERMISSIONS } from '../vaskPermissions';
import { PlanLegend, PlanMonthGrid, PlanWeekStrip } from './PlanCalendar';
import { PlanDayDetail } from './PlanDayDetail';
import { canGoNext, canGoPrev, inPlanWindow, periodLabel, type PlanMode } from './planPeriods';
import { planDayMarker } from './planRules';
import { useTaskPlan } from './useTaskPlan';

const TITLE = 'Kế hoạch việc cố định';

/**
 * The keys are the plan modes themselves and go unchanged to `setMode`, `periodLabel` and the
 * skeleton.
 */
const MODES: { key: PlanMode; label: string }[] = [
  { key: 'tuan', label: 'Tuần' },
  { key: 'thang', label: 'Tháng' },
];

/** A store's recurring tasks of the next 30 days, and who is there to do them. */
export function TaskPlanScreen() {
  const { allowed } = useVaskPermission(VASK_PERMISSIONS.DISPATCH_VIEW);
  // The permission goes into the hook because hooks must run on every render, before the return
  // for a denied user. What isn't picked out here ends up in `on`, which the screen uses for the
  // actions.
  const { store, today, mode, period, title, selectedDay, plan, state, ...on } = useTaskPlan(allowed);
  const { allowed: canOpenRoster } = useTeamAccess();
  const storeName = useStoreName(store);
  // Must stay below all hooks, or their order would change once the permission changes.
  if (!allowed) return <HrmAccessDenied title={TITLE} />;

  // Empty while there is no plan: `new Map(undefined)` has no entries, so all days are muted and
  // no row is shown.
  const days = new Map(plan?.ngay.map((day) => [day.ngay, day]));
  // Undefined if the plan has no entry for the selected day. Rows come only from the plan, which
  // is why `renderRow` can use `plan!`.
  const detail = days.get(selectedDay);
  // A day outside the window counts as missing even if the answer contains it. With today 17/12,
  // the days 16/12 and 17/01 are muted, while 16/01 is still open if the plan has it. The marker
  // follows the chosen job title, so a day can be selectable and still have none.
  const lookOf = (iso: string) => {
    const day = inPlanWindow(iso, today) ? days.get(iso) : undefined;
    return {
      today: iso === today,
      selected: iso === selectedDay,
      muted: !day,
      marker: day && planDayMarker(day, title),
    };
  };
  // The hook is told first, then the roster opens on the selected day, which need not be today.
  const openRoster = () => {
    on.noteRosterOpened();
    goHrm(withQuery(PATH.HRM.SHIFT_ROSTER, { date: selectedDay }));
  };
  // Both calendars take the same props, so the mode only picks the component. The key '' of the
  // "Tất cả" chip is falsy and thus switches the job title filter off.
  const Calendar = mode === 'tuan' ? PlanWeekStrip : PlanMonthGrid;
  return (
    <Page style={hrmLayout.screen}>
      <HrmHeader title={TITLE} subtitle={store.canPick ? undefined : storeName} />
      <View style={styles.top}>
        {store.canPick && (
          <View style={hrmLayout.inset}>
            <VaskStorePicker choice={store} />
          </View>
        )}
        <VaskSegmented tabs={MODES} value={mode} onChange={on.setMode} testIDPrefix="TaskPlan#mode" />
        <HrmWeekNavigator
          label={periodLabel(mode, period)}
          prevLabel="Kỳ trước"
          nextLabel="Kỳ sau"
          canPrev={canGoPrev(period, today)}
          canNext={canGoNext(period, today)}
          onPrev={() => on.move(-1)}
          onNext={() => on.move(1)}
          onToday={on.goToToday}
        />
        {!!plan?.chucDanh.length && (
          <VaskFilterChips
            items={[{ key: '', label: 'Tất cả' }, ...plan.chucDanh.map(({ id, ten }) => ({ key: id, label: ten }))]}
            activeKey={title}
            onChange={on.setTitle}
            testIDPrefix="TaskPlan#title"
          />
        )}
      </View>
      <HrmList<VaskPlanDay>
        name="vask-task-plan"
        list={toHrmListState(detail ? [detail] : [], state, state)}
        keyOf={({ ngay }) => ngay}
        view={`${store.locationId} ${selectedDay} ${title}`}
        intro={
          plan && (
            <>
              {plan.lichCa === 'loi' && (
                <HrmCallout tone="warning">
                  Chưa đọc được lịch ca — danh sách việc vẫn đúng, chưa biết ai làm
                </HrmCallout>
              )}
              <Calendar period={period} lookOf={lookOf} onSelect={on.pressDay} />
              <PlanLegend />
            </>
          )
        }
        introKeys={plan ? ['calendar'] : []}
        renderRow={(day) => (
          <PlanDayDetail
            day={day}
            plan={plan!}
            jobTitleId={title}
            canOpenRoster={canOpenRoster}
            onOpenTask={goToTaskDetail}
            onOpenRoster={openRoster}
          />
        )}
        skeleton={<VaskPlanSkeleton mode={mode} />}
        emptyTitle={store.locationId ? undefined : 'Chưa chọn cửa hàng'}
        emptyHint={store.locationId ? undefined : 'Mở Kế hoạch từ màn Điều phối ca.'}
      />
      <VaskStorePickerSheet choice={store} />
    </Page>
  );
}

const styles = StyleSheet.create({ top: { backgroundColor: NC.bg.paper } });
