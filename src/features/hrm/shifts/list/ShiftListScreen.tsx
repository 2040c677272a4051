/*
 * Shows one week of the signed-in person's shifts as a strip of days, with the shift cards of the
 * chosen day below it. The chosen day drives everything: its week start gives the range to fetch,
 * and the fetched records are then split into the days of the strip and filtered for the cards.
 * While another week loads, the earlier records stay visible, so the range they were fetched for
 * is kept apart from the range now wanted. That lets a day without shifts be told from a day that
 * hasn't loaded.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import {
  HrmAccessDenied,
  HrmCallout,
  HrmCardListSkeleton,
  HrmHeader,
  HrmIcon,
  HrmIconChip,
  HrmOutdatedRow,
  HrmScreenState,
  HrmWeekNavigator,
  PressableView,
  Text,
  useHrmList,
} from '@/components/hrm';
import { Page } from '@/components/layout';
import { goHrm } from '@/components/layout/navigation';
import { hrmLayout } from '@/theme/hrmLayout';
import { hrmPalette } from '@/theme/hrmPalette';
import { addDays, phoneDayOf, weekStartOf } from '@/utils/calendarDays';
import { toSecondaryAppointmentSummaries } from '@/utils/hrm/secondaryAppointments';
import { HRM_PERMISSIONS } from '@/utils/permissions';
import { PATH } from '@/utils/routePaths';
import { formatVnDate, vnWeekday } from '@/utils/vietnamTime';
import { useMyProfileQuery, useWorkLocationsQuery } from '../../employees/useEmployeesQueries';
import { useHrmPermission } from '../../useHrmPermission';
import { useMyShiftsQuery } from '../useShiftsQueries';
import { DayCell } from './DayCell';
import { ShiftCard } from './ShiftCard';
import { shiftsOfDay } from './shiftCardActions';
import { daysOfWeek, rangeForWeek, weekRangeLabel } from './shiftWeeks';

const TITLE = 'Lịch làm việc';

/** `at` decides which buttons the day's shifts get, unless the shifts were fetched later. */
const choiceOf = (day: string) => ({ day, at: Date.now() });

/** The schedule of the person signed in, week by week. */
export function ShiftListScreen() {
  const { allowed } = useHrmPermission(HRM_PERMISSIONS.SHIFT_VIEW);
  // Read once on mount, so the marked day and the target of the "today" button stay the same while
  // the screen is mounted, even past midnight.
  const [today] = useState(() => phoneDayOf(Date.now()));
  // The day and the moment of choosing it share one state, so they can't get out of step.
  const [chosen, setChosen] = useState(() => choiceOf(today));
  const { day } = chosen;
  const weekStart = weekStartOf(day);
  // Derived from the Monday, not from the day: choosing another day of the same week leaves the
  // range as it was.
  const range = rangeForWeek(weekStart);
  // With 'always', opening the screen fetches again even if cached shifts still count as fresh.
  const query = useMyShiftsQuery(range, { refetchOnMount: 'always' });
  const list = useHrmList(query);
  // Only supplies location names; until it has data, the cards are drawn without one.
  const places = useWorkLocationsQuery();
  // While another week loads, the shifts fetched before stay on screen: `known` says which days they cover.
  const [known, setKnown] = useState(range);
  // Setting state while rendering makes React render again at once with the new range. The
  // comparison of `from` ends this after one round; without it the screen would render endlessly.
  // Placeholder data is skipped because it belongs to the range fetched before.
  if (query.data && !query.isPlaceholderData && known.from !== range.from) setKnown(range);
  // Comes after the hooks, since React needs the same hooks in the same order on each render.
  if (!allowed) return <HrmAccessDenied title={TITLE} />;

  // The arrows pass a Monday, so stepping from Thursday 2026-03-12 to the next week selects
  // 2026-03-16. Pressing the selected day again still renews `at`, and with it the buttons.
  const choose = (next: string) => setChosen(choiceOf(next));
  // No timer runs: the buttons move on only when a day is pressed or newer shifts arrive.
  const now = Math.max(chosen.at, list.updatedAt);
  const days = daysOfWeek(weekStart, list.records, known);
  // Under today this may include a shift of an earlier day, which the count in the heading then
  // includes too.
  const shifts = shiftsOfDay(list.records, day, today, now);
  // Decides whether an empty day is called free or still loading.
  const isKnown = days.some(({ iso, isKnown: isDayKnown }) => iso === day && isDayKnown);
  return (
    <Page style={hrmLayout.screen}>
      <HrmHeader title={TITLE} right={<SwapButton />} />
      <AppointmentNotice />
      <HrmScreenState
        {...list}
        skeleton={<HrmCardListSkeleton header="period" rows={3} avatar={false} />}
        isEmpty={!list.records.length && !query.isPlaceholderData}
        emptyIcon="calendar-clear-outline"
        emptyTitle="Chưa có ca làm việc"
        emptyHint="Ngày nghỉ hoặc bạn chưa được phân ca trong khoảng thời gian này."
      >
        <HrmOutdatedRow list={list} />
        <HrmWeekNavigator
          label={weekRangeLabel(weekStart)}
          onPrev={() => choose(addDays(weekStart, -7))}
          onNext={() => choose(addDays(weekStart, 7))}
          onToday={() => choose(today)}
        />
        <View style={styles.strip}>
          {days.map((each) => (
            <DayCell
              key={each.iso}
              {...each}
              selected={each.iso === day}
              isToday={each.iso === today}
              onPress={() => choose(each.iso)}
            />
          ))}
        </View>
        <ScrollView contentContainerStyle={styles.list}>
          <View style={[hrmLayout.spread, hrmLayout.inset]}>
            <Text accessibilityRole="header" weight="bold" size={15} narrowSize={14}>
              {`${vnWeekday(day)}, ${formatVnDate(day)}`}
            </Text>
            {shifts.length > 0 && (
              <Text size={13} narrowSize={12} color="on-surface-variant">
                {`${shifts.length} ca làm việc`}
              </Text>
            )}
          </View>
          {shifts.map((shift) => (
            <ShiftCard
              key={shift.id}
              item={shift}
              todayIso={today}
              now={now}
              locationName={places.data?.find((place) => place?.id === shift.locationId)?.name}
            />
          ))}
          {!shifts.length && <FreeDay isKnown={isKnown} />}
        </ScrollView>
      </HrmScreenState>
    </Page>
  );
}

const SwapButton = () => (
  <PressableView
    testID="ShiftListScreen#btnSwap"
    style={styles.swap}
    pressedStyle={styles.pressed}
    onPress={() => goHrm(PATH.HRM.SHIFT_SWAP_CREATE)}
  >
    <HrmIcon name="swap-horizontal-outline" size={18} color="primary" />
    <Text weight="semibold" size={13} color="primary">
      Đổi ca
    </Text>
  </PressableView>
);

/** Where else the employee works at the moment. */
function AppointmentNotice() {
  // Only the first appointment that has a unit name is shown; with none, the notice takes no
  // space.
  const appointments = toSecondaryAppointmentSummaries(useMyProfileQuery().data?.secondaryAppointments);
  const shown = appointments.find(({ orgUnitName }) => orgUnitName);
  if (!shown) return null;
  const until = shown.effectiveTo ? ` đến ${formatVnDate(shown.effectiveTo)}` : '';
  return (
    <View style={styles.notice}>
      <HrmCallout icon="git-branch-outline">{`Bạn đang kiêm nhiệm tại ${shown.orgUnitName}${until}`}</HrmCallout>
    </View>
  );
}

/**
 * A day outside the fetched range gets the hourglass and the loading text, so that nobody mistakes
 * it for a day off.
 */
const FreeDay = ({ isKnown }: { isKnown: boolean }) => (
  <View style={styles.free}>
    <HrmIconChip round icon={isKnown ? 'calendar-clear-outline' : 'hourglass-outline'} size={56} />
    <Text weight="medium" size={15} narrowSize={14} style={hrmLayout.textCenter}>
      {isKnown ? 'Không có ca làm việc' : 'Đang tải ca làm việc…'}
    </Text>
    {isKnown && (
      <Text size={13} narrowSize={12} color="on-surface-variant" style={hrmLayout.textCenter}>
        Ngày nghỉ hoặc chưa được phân ca
      </Text>
    )}
  </View>
);

const styles = StyleSheet.create({
  swap: { minHeight: 48, flexDirection: 'row', alignItems: 'center', gap: 4, paddingHorizontal: 10, borderRadius: 12 },
  pressed: { backgroundColor: hrmPalette['surface-container'] },
  notice: { paddingTop: 12 },
  strip: {
    flexDirection: 'row',
    gap: 4,
    paddingHorizontal: 12,
    paddingVertical: 8,
    backgroundColor: hrmPalette['surface-container-lowest'],
  },
  list: { gap: 12, paddingTop: 12, paddingBottom: 24 },
  free: { alignItems: 'center', gap: 6, paddingHorizontal: 32, paddingVertical: 40 },
});
