/*
 * Puts together the roster screen for phones and for wide windows, or a refusal for people without
 * team access. useRosterScreen supplies the data, the period, the scope and the planning state as
 * one object, which is handed down so that each piece reads what it needs and calls the handlers
 * on it. The screen's own state is just whether the scope chooser or the create sheet is open.
 * Both layouts share Body, which chooses between loading, error, empty, week and day, and differ
 * in the controls and scrolling around it.
 */
import { useState } from 'react';
import { Pressable, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import {
  HrmCallout,
  HrmCompactSegmented,
  HrmHeader,
  HrmIcon,
  HrmOutdatedRow,
  HrmScopeButton,
  HrmScreenState,
  HrmSelectSheet,
  HrmToolbarButton,
  useHrmWide,
  useWindowWidth,
} from '@/components/hrm';
import { Page } from '@/components/layout';
import { SwitchedView } from '@/components/SwitchedView';
import { RefreshControl } from '@/platform/RefreshControl';
import { hrmLayout } from '@/theme/hrmLayout';
import { hrmPalette } from '@/theme/hrmPalette';
import { SHADOW_CARD_EMPHASIS } from '@/theme/hrmTones';
import { weekDays } from '@/utils/calendarDays';
import { ROSTER_PROTECTED_HINT } from '../employees/employeeLabels';
import { givenNameOf } from '../shifts/rosterCells';
import { HrmTeamAccessDenied } from '../HrmTeamAccessDenied';
import { useTeamAccess } from '../useTeamAccess';
import { RosterDraftBar, RosterMultiBar } from './RosterActionBars';
import { RosterControls, VIEW_TABS } from './RosterControls';
import { RosterDayBody } from './RosterDayBody';
import { RosterDayReviewSheet } from './RosterDayReviewSheet';
import { weekLabel } from './rosterDayRules';
import { RosterFabSheet } from './RosterFabSheet';
import { RosterListSkeleton, RosterWeekGridSkeleton } from './RosterSkeletons';
import { RosterWeekBody } from './RosterWeekBody';
import { ShiftTemplatePickerSheet } from './ShiftTemplatePickerSheet';
import type { DayPlanning } from './useDayPlanning';
import type { PlanningSheets } from './usePlanningSheets';
import { useRosterScreen, type RosterScreen } from './useRosterScreen';
import { RosterContextBar, RosterStat } from './week/RosterContextBar';
import { RosterScopePopover } from './week/RosterScopePopover';

/**
 * A single value instead of two flags, so the scope chooser and the create sheet cannot be open
 * together. The planning sheets are not covered by it: their state lives in `planning.sheets`.
 */
type Open = 'scope' | 'create' | null;

/** Who works when, by day and by week; managers plan here. */
export function ShiftRosterScreen() {
  const { allowed } = useTeamAccess();
  const screen = useRosterScreen();
  const wide = useHrmWide();
  const { bottom } = useSafeAreaInsets();
  const [open, setOpen] = useState<Open>(null);
  // This return has to stay below the hooks, because React needs the same hooks in the same order
  // at each render. It follows that useRosterScreen also runs for people without access.
  if (!allowed) return <HrmTeamAccessDenied title="Phân ca" />;

  const { planning, isPlanning, goAssign, goCopyWeek } = screen;
  // In multi-select the bar shows even while nobody is ticked; otherwise it takes at least one
  // draft. On a phone it replaces the round create button, which is hidden as long as the bar is
  // there.
  const showsBar = isPlanning && (planning.ticked.isMulti || planning.drafts.length > 0);
  const close = () => setOpen(null);
  return (
    <Page edges={[]} style={hrmLayout.screen}>
      <Header screen={screen} wide={wide} onChooseScope={() => setOpen('scope')} />
      {wide ? <WideContent screen={screen} /> : <NarrowContent screen={screen} />}
      {!wide && !showsBar && (
        <Pressable
          accessibilityRole="button"
          accessibilityLabel="Tạo ca làm việc"
          onPress={() => setOpen('create')}
          style={({ pressed }) => [styles.create, { bottom: 32 + bottom }, pressed && styles.pressed]}
        >
          <HrmIcon name="add" size={28} color="on-primary" />
        </Pressable>
      )}
      {showsBar && <Bar planning={planning} />}
      <Sheets {...planning.sheets} />
      <ScopeChooser scope={screen.scope} wide={wide} isOpen={open === 'scope'} onClose={close} />
      {!wide && open === 'create' && (
        <RosterFabSheet
          onAssignManual={() => {
            // `open` belongs to this screen and is not changed by goAssign, so without this call
            // the sheet would still be open afterwards.
            close();
            goAssign();
          }}
          onCopyWeek={() => {
            close();
            goCopyWeek();
          }}
          onClose={close}
        />
      )}
    </Page>
  );
}

type HeaderProps = { screen: RosterScreen; wide: boolean; onChooseScope: () => void };

/**
 * The label's width is the smaller of 150 and the window's width less 224: a window of 360 gives
 * 136, and from 374 upwards it stays at 150.
 */
function Header({ screen: { scope, period, goAssign, goCopyWeek }, wide, onChooseScope }: HeaderProps) {
  // On a phone the title leaves only this much room.
  const labelWidth = useWindowWidth((width) => Math.min(150, width - 224));
  // The wide popover is given units and locations together, so one entry of either kind is enough
  // to enable the button. The sheet on a phone lists the current mode's entries alone, so only
  // those count there.
  const hasChoice = wide
    ? scope.locations.length + scope.unitItems.length > 0
    : (scope.mode === 'orgUnit' ? scope.unitItems : scope.locations).length > 0;
  const chooser = (
    <HrmScopeButton
      icon={scope.icon}
      label={scope.label}
      maxWidth={labelWidth}
      disabled={!hasChoice}
      onPress={onChooseScope}
    />
  );
  // On a phone the header holds just the chooser, and copying or assigning starts from the round
  // button. `goAssign` is wrapped in an arrow function so that the press event does not arrive as
  // its argument.
  return (
    <HrmHeader
      title="Phân ca"
      right={
        wide ? (
          <View style={hrmLayout.row}>
            <HrmCompactSegmented tabs={VIEW_TABS} value={period.view} onChange={period.setView} />
            {chooser}
            <HrmToolbarButton label="Sao chép tuần" onPress={goCopyWeek} />
            <HrmToolbarButton variant="primary" icon="add" label="Xếp ca" onPress={() => goAssign()} />
          </View>
        ) : (
          chooser
        )
      }
    />
  );
}

/**
 * The outer View is drawn even when there is nothing to report. NarrowContent relies on that:
 * controls, notices and roster are its children 0, 1 and 2, and `minIndexForVisible` there points
 * at the roster by number.
 */
const Notices = ({ screen, wide = false }: { screen: RosterScreen; wide?: boolean }) => (
  <View style={wide && styles.wideNotices}>
    <HrmOutdatedRow list={screen} what="Lịch ca" />
    {screen.hasProtected && (
      <View style={styles.notice}>
        <HrmCallout icon="shield-checkmark-outline">{ROSTER_PROTECTED_HINT}</HrmCallout>
      </View>
    )}
  </View>
);

/** Loading, failed, empty, or the roster itself. */
function Body({ screen, wide }: { screen: RosterScreen; wide: boolean }) {
  // Decides the empty text, the skeleton and the content alike, so the placeholder matches the
  // view that replaces it.
  const { isWeekly } = screen.period;
  return (
    <HrmScreenState
      isLoading={screen.isLoading}
      isError={screen.isError}
      error={screen.error}
      onRetry={screen.onRetry}
      isEmpty={screen.isEmpty}
      emptyIcon="calendar-outline"
      emptyTitle="Chưa có lịch ca"
      emptyHint={`${isWeekly ? 'Tuần' : 'Ngày'} này chưa có nhân viên nào trong lịch ca.`}
      skeleton={isWeekly ? <RosterWeekGridSkeleton /> : <RosterListSkeleton />}
    >
      {isWeekly ? <RosterWeekBody screen={screen} wide={wide} /> : <DayBody screen={screen} wide={wide} />}
    </HrmScreenState>
  );
}

/**
 * Spreads the whole screen object into RosterDayBody, with the explicit props last so that they
 * win. Renaming a field of the screen that feeds an optional prop would drop it without a type
 * error.
 */
function DayBody({ screen, wide }: { screen: RosterScreen; wide: boolean }) {
  const { bottom } = useSafeAreaInsets();
  const { height } = useWindowDimensions();
  const { day, today } = screen.period;
  // Filtering shortens the list: extra space below keeps the scroll position, and so the chart under the finger.
  const isFiltered = !!screen.coverage.listFilter;
  // With an inset of 34 and a window 800 high, the space is 154, or 480 while a filter is on. In a
  // window only 250 high, 0.6 of the height is 150, so the usual 154 still applies.
  const bottomSpace = isFiltered ? Math.max(120 + bottom, height * 0.6) : 120 + bottom;
  return <RosterDayBody {...screen} day={day} isToday={day === today} wide={wide} bottomSpace={bottomSpace} />;
}

/** On a phone the controls scroll away with the roster, to leave it more room. */
const NarrowContent = ({ screen }: { screen: RosterScreen }) => (
  <ScrollView
    showsVerticalScrollIndicator={false}
    refreshControl={<RefreshControl refreshing={screen.isRefreshing} onRefresh={screen.onPull} />}
    // Keeps the people under the finger when the controls or notices above them grow.
    maintainVisibleContentPosition={{ minIndexForVisible: 2 }}
    contentContainerStyle={[styles.grow, (screen.isError || screen.isEmpty) && styles.aboveButton]}
  >
    <RosterControls screen={screen} />
    <Notices screen={screen} />
    <SwitchedView name={screen.period.view}>
      <Body screen={screen} wide={false} />
    </SwitchedView>
  </ScrollView>
);

/**
 * The figures can be missing, in which case WideContent passes no stats at all; here they are
 * taken as present.
 */
type StatsProps = NonNullable<RosterScreen['figures']> & { isWeekly: boolean; picked: number };

/**
 * A week shows the number of people and nothing else. For a day with 45 of 60 people working, the
 * first figure reads 45/60. The count of people not yet planned appears even at 0, whereas picks
 * and warnings are left out at 0.
 */
const Stats = ({ isWeekly, people, working, emptySlots, picked, warnings }: StatsProps) =>
  isWeekly ? (
    <RosterStat value={people} label="người trong lịch tuần" />
  ) : (
    <>
      <RosterStat value={`${working}/${people}`} label="NV làm" />
      <RosterStat value={emptySlots} label="chưa xếp" />
      {picked > 0 && <RosterStat value={picked} label="đang chọn" tone="brand" />}
      {warnings > 0 && <RosterStat value={warnings} label="cảnh báo" tone="warning" />}
    </>
  );

function WideContent({ screen }: { screen: RosterScreen }) {
  const { period, figures, planning } = screen;
  const { isWeekly, weekStart } = period;
  // Built once and placed in one of two frames. A day goes into a ScrollView with pull to refresh,
  // and a week stands without either. Body is the only child of that ScrollView, hence
  // `minIndexForVisible` 0 here, against 2 on a phone.
  const body = <Body screen={screen} wide />;
  return (
    <>
      <RosterContextBar
        isWeekly={isWeekly}
        weekText={weekLabel(weekStart)}
        days={weekDays(weekStart)}
        selectedDate={period.day}
        todayIso={period.today}
        onPrevWeek={period.previousWeek}
        onNextWeek={period.nextWeek}
        onPickDate={screen.changeDate}
        stats={figures && <Stats {...figures} isWeekly={isWeekly} picked={planning.drafts.length} />}
      />
      <Notices screen={screen} wide />
      {isWeekly ? (
        body
      ) : (
        <ScrollView
          showsVerticalScrollIndicator={false}
          refreshControl={<RefreshControl refreshing={screen.isRefreshing} onRefresh={screen.onPull} />}
          maintainVisibleContentPosition={{ minIndexForVisible: 0 }}
        >
          {body}
        </ScrollView>
      )}
    </>
  );
}

/**
 * Mounted only while `showsBar` holds, so outside multi-select there is at least one draft and the
 * list of names is not empty.
 */
function Bar({ planning: { drafts, ticked, sheets } }: { planning: DayPlanning }) {
  const { bottom } = useSafeAreaInsets();
  // Multi-select wins when there are drafts too, and their bar is not shown meanwhile. In the
  // draft bar, the full name stands in where givenNameOf finds no given name.
  return ticked.isMulti ? (
    <RosterMultiBar
      count={ticked.count}
      lockReason={ticked.gate.reason}
      bottomInset={bottom}
      onAssignSame={sheets.openBulkPicker}
    />
  ) : (
    <RosterDraftBar
      count={drafts.length}
      names={drafts.map(({ employeeName }) => givenNameOf(employeeName) ?? employeeName).join(', ')}
      bottomInset={bottom}
      onReview={sheets.openReview}
    />
  );
}

/**
 * Each sheet exists only while its props object does. Closing one therefore unmounts it and drops
 * its local state, and `visible` can be constantly true.
 */
const Sheets = ({ picker, bulkPicker, review }: PlanningSheets) => (
  <>
    {picker && <ShiftTemplatePickerSheet visible {...picker} />}
    {bulkPicker && <ShiftTemplatePickerSheet visible {...bulkPicker} />}
    {review && <RosterDayReviewSheet visible {...review} />}
  </>
);

type ChooserProps = { scope: RosterScreen['scope']; wide: boolean; isOpen: boolean; onClose: () => void };

/**
 * Lists on a phone get a search field from this many entries on: eight have none, nine have one.
 * The wide popover is not given this limit.
 */
const SEARCH_FROM = 9;

/**
 * The popover gets both lists and can switch between unit and location, with units offered only if
 * the scope says so. On a phone the current mode decides which single list appears. Either way the
 * choice goes straight to the scope's own handlers. Unlike the create sheet, the chooser stays
 * mounted while closed and is shown through `visible`.
 */
function ScopeChooser({ scope, wide, isOpen, onClose }: ChooserProps) {
  const { mode, locationId, orgUnitId, locations, locationItems, unitItems } = scope;
  if (wide)
    return (
      <RosterScopePopover
        visible={isOpen}
        showOrgUnits={scope.offersUnits}
        orgUnits={unitItems}
        locations={locations}
        mode={mode}
        activeOrgUnitId={orgUnitId}
        activeLocationId={locationId}
        onPickOrgUnit={scope.chooseUnit}
        onPickLocation={scope.chooseLocation}
        onClose={onClose}
      />
    );
  const sheet = { visible: isOpen, onClose };
  return mode === 'orgUnit' ? (
    <HrmSelectSheet
      {...sheet}
      title="Chọn đơn vị"
      items={unitItems}
      selectedId={orgUnitId}
      searchable={unitItems.length >= SEARCH_FROM}
      searchPlaceholder="Tìm đơn vị"
      emptyText="Chưa có đơn vị"
      onSelect={scope.chooseUnit}
    />
  ) : (
    <HrmSelectSheet
      {...sheet}
      title="Chọn địa điểm"
      items={locationItems}
      selectedId={locationId}
      searchable={locationItems.length >= SEARCH_FROM}
      searchPlaceholder="Tìm địa điểm"
      emptyText="Chưa có địa điểm"
      onSelect={scope.chooseLocation}
    />
  );
}

/**
 * `grow` lets short content fill the height of the phone's scroll area, and `aboveButton` keeps 72
 * free below an error or empty state, towards the round button. In `notice` the negative margin
 * takes back the 12 of padding, so what follows moves up by the same amount. The radius of 28 is
 * half of 56, which makes `create` a circle.
 */
const styles = StyleSheet.create({
  grow: { flexGrow: 1 },
  aboveButton: { paddingBottom: 72 },
  notice: { paddingTop: 12, marginBottom: -12 },
  wideNotices: { paddingHorizontal: 4 },
  create: {
    position: 'absolute',
    right: 16,
    width: 56,
    height: 56,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 28,
    backgroundColor: hrmPalette.primary,
    ...SHADOW_CARD_EMPHASIS,
  },
  pressed: { opacity: 0.85 },
});
