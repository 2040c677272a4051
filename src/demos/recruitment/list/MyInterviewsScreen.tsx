/*
 * Shows the interviews of the current person as a calendar or a list, with a headline of what is
 * due and the sheets that belong to the screen. The store supplies the data, the person and the
 * view state. From these, each render derives the person's sorted interviews, and from those the
 * counts and the list, while the calendar's summary is worked out beside them. The local state
 * holds only choices: view, tab, query, limit and which sheet is open. Taps in cards and sheets
 * come back here as ids, and `record` or `openOnce` turns them into navigation.
 */
import { useState } from 'react';
import { ScrollView } from 'react-native';
import { EmptyState } from '@/components/design';
import { HrmHeader } from '@/components/hrm';
import { Page } from '@/components/layout';
import { useOnceInFront } from '@/hooks/useOnceInFront';
import { hrmLayout } from '@/theme/hrmLayout';
import { LegendSheet } from '@/features/recruitment/calendar/LegendSheet';
import { vnDayKey } from '@/features/recruitment/interviewTimes';
import { RecruitBigHeader } from '@/features/recruitment/kit/RecruitBigHeader';
import { RecruitFilterButton } from '@/features/recruitment/kit/RecruitFilterButton';
import { RecruitFilterChips } from '@/features/recruitment/kit/RecruitFilterChips';
import { useCalendarChoice } from '@/features/recruitment/list/useCalendarChoice';
import { useFilterChoice } from '@/features/recruitment/list/useFilterChoice';
import { type InterviewView, ViewSwitch } from '@/features/recruitment/list/ViewSwitch';
import { WalkInCandidateButton } from '@/features/recruitment/list/WalkInButtons';
import { goRecordInterview, goRecordWalkIn } from '@/features/recruitment/recruitmentRoutes';
import { useAfterSheet } from '@/features/recruitment/useAfterSheet';
import { CalendarView } from '../CalendarView';
import { DEFAULT_FILTER, filterTags, removeFilterTag } from '../demoFilter';
import type { RecruitMockData } from '../demoModel';
import { FilterSheet } from '../FilterSheet';
import { summarizePeriod } from '../mockCalendar';
import { MockGuideSheet } from '../MockGuideSheet';
import {
  applicationOf,
  interviewBucket,
  myInterviews,
  needsRecord,
  personName,
  sortInterviews,
  unitName,
} from '../mockInterviews';
import { useRecruitStore } from '../useRecruitStore';
import { DemoList } from './DemoList';
import { demoList, type DemoTab, PAGE } from './demoList';
import { CalendarSkeleton, ListSkeleton } from './DemoSkeletons';
import { RecruitDemoBar } from './RecruitDemoBar';
import { SessionDetailSheet } from './SessionDetailSheet';
import { WalkInSheet } from './WalkInSheet';

/** The interviews of the person who counts as signed in to the demo. */
export function MyInterviewsScreen() {
  const { data: stored, meId, viewState, setViewState } = useRecruitStore();
  // The 'rong' state hides the interviews for display and leaves the store as it is, so choosing
  // another state brings them back. Everything below must read `data`, not `stored`, to respect
  // this. The walk-in sheet takes `stored`.
  const data: RecruitMockData = viewState === 'rong' ? { ...stored, interviews: [] } : stored;
  const choice = useFilterChoice(DEFAULT_FILTER, (filter) => filterTags(data, filter), removeFilterTag);
  // The calendar starts from the demo's own `nowIso`, not from the clock of the device, so that it
  // agrees with the buckets and counts below.
  const calendar = useCalendarChoice(vnDayKey(data.nowIso));
  // One scroll view holds both the calendar and the list, so the calendar's ref also serves
  // `showList`.
  const { scrollRef } = calendar;
  const [view, setView] = useState<InterviewView>('lich');
  const [tab, setTab] = useState<DemoTab>('tat-ca');
  const [query, setQuery] = useState('');
  // Grows by PAGE with each press on the button for more, and goes back to PAGE when the tab or
  // the query changes.
  const [limit, setLimit] = useState(PAGE);
  // One value for three sheets, so that two of them can't be open at once. Undefined means that
  // none is.
  const [sheet, setSheet] = useState<'walk-in' | 'filter' | 'legend'>();
  // Keeps the id, not the interview, so an open sheet shows the current data after the store
  // changes.
  const [detailId, setDetailId] = useState<string>();
  const [guideId, setGuideId] = useState<string>();
  const afterSheet = useAfterSheet();
  // A hurried second tap may hit another card: only the first one opens.
  const openOnce = useOnceInFront();

  const { filter, selected, onClearFilter } = choice;
  // Everything that belongs to this person, before filter, tab and search. Its length decides
  // whether the screen counts as empty.
  const mine = sortInterviews(myInterviews(data, meId), meId, data.nowIso);
  // Counted over `mine`, so a filter or a query doesn't change the headline. With 3 due and 2
  // upcoming it reads '3 buổi cần ghi kết quả' with the flag '2 sắp tới'. With none due, the
  // headline can't be pressed.
  const due = mine.filter((interview) => needsRecord(interview, meId, data.nowIso)).length;
  const upcoming = mine.filter((interview) => interviewBucket(interview, meId, data.nowIso) === 'sap-toi').length;
  // The filter sheet takes the count on its button from `tabs[0]` of this result, so there must be
  // at least one tab and the order of the tabs matters.
  const list = demoList(data, mine, meId, { filter, tab, query });
  const summary = summarizePeriod(data, meId, calendar.period, filter, selected);
  // While loading or after a failure, the headline and the filter chips are left out, because
  // `mine` is still computed from the store and would show numbers too early.
  const isLoaded = viewState === 'binh-thuong' || viewState === 'rong';
  // Searches `data`, so an id that is no longer there, for example after a switch to 'rong', gives
  // undefined and its sheet is not rendered.
  const find = (id: string | undefined) => data.interviews.find((interview) => interview.id === id);
  const [detail, guided] = [find(detailId), find(guideId)];

  // The limit goes back to one page, or a tab opened after several presses for more would start
  // with a long list.
  const showTab = (key: DemoTab) => {
    setTab(key);
    setLimit(PAGE);
  };
  // Used by the headline and by the view switch. It leaves the filter and the query alone. The
  // jump to the top isn't animated, because the content under the scroll position has just been
  // replaced.
  const showList = (key: DemoTab) => {
    setView('ds');
    showTab(key);
    scrollRef.current?.scrollTo({ y: 0, animated: false });
  };
  const closeSheet = () => setSheet(undefined);
  // Cards, the calendar and the detail sheet all go through here, so they share the guard against
  // a second tap.
  const record = (id: string) => openOnce(() => goRecordInterview(id));

  // The order matters. Loading and failure come first, as `mine` may well be filled in those
  // states, and the empty screen comes before the choice between calendar and list.
  const renderBody = () => {
    if (viewState === 'dang-tai') return view === 'ds' ? <ListSkeleton /> : <CalendarSkeleton />;
    // Retrying makes no request. It sets the view state back to normal, and the stored data
    // appears.
    if (viewState === 'loi')
      return (
        <EmptyState
          iconName="solar:danger-triangle-bold-duotone"
          title={view === 'ds' ? 'Chưa tải được danh sách buổi phỏng vấn' : 'Chưa tải được lịch phỏng vấn'}
          description="Kiểm tra kết nối mạng rồi thử lại."
          action={{ label: 'Thử lại', onPress: () => setViewState('binh-thuong') }}
        />
      );
    // Tests `mine`, not the filtered entries. A person with interviews but no match gets to
    // `DemoList`, whose own message can offer to clear the filter.
    if (!mine.length)
      return (
        <>
          <EmptyState
            iconName="solar:calendar-bold-duotone"
            title="Bạn chưa có buổi phỏng vấn nào"
            description="Khi người phụ trách tuyển xếp bạn vào một buổi, buổi hiện ở đây kèm giờ, nơi gặp và thời lượng."
            action={{ label: 'Ghi buổi gặp không hẹn trước', onPress: () => setSheet('walk-in') }}
          />
          <WalkInCandidateButton />
        </>
      );
    if (view === 'lich')
      return (
        <CalendarView
          {...calendar}
          {...choice}
          data={data}
          meId={meId}
          summary={summary}
          onOpenFilter={() => setSheet('filter')}
          onOpenSession={setDetailId}
          onRecordSession={record}
        />
      );
    return (
      <DemoList
        {...list}
        {...choice}
        data={data}
        meId={meId}
        total={mine.length}
        tab={tab}
        query={query}
        limit={limit}
        onSearch={(text) => {
          setQuery(text);
          // A new query starts again at the first page, since the old limit belonged to a
          // different set of matches.
          setLimit(PAGE);
        }}
        onShowMore={() => setLimit(limit + PAGE)}
        onWalkIn={() => setSheet('walk-in')}
        onRecord={record}
      />
    );
  };

  return (
    <Page style={hrmLayout.screen}>
      <HrmHeader
        title="Phỏng vấn của tôi"
        rightIcon="information-circle-outline"
        rightLabel="Chú thích màu"
        onPressRight={() => setSheet('legend')}
      />
      {isLoaded && (
        <RecruitBigHeader
          eyebrow={`${personName(data, meId)} · ${unitName(data, data.people.find(({ id }) => id === meId)?.unitId)}`}
          headline={
            !mine.length ? 'Chưa có buổi phỏng vấn' : due ? `${due} buổi cần ghi kết quả` : 'Không còn buổi cần ghi'
          }
          flag={upcoming ? `${upcoming} sắp tới` : undefined}
          onPressHeadline={due ? () => showList('can-ghi') : undefined}
        />
      )}
      <ViewSwitch view={view} onShowList={() => showList('tat-ca')} onShowCalendar={() => setView('lich')} />
      {view === 'ds' && isLoaded && mine.length > 0 && (
        <RecruitFilterChips
          items={list.tabs}
          activeKey={tab}
          onChange={showTab}
          leading={<RecruitFilterButton count={choice.filterCount} onPress={() => setSheet('filter')} />}
        />
      )}
      <ScrollView
        ref={scrollRef}
        keyboardShouldPersistTaps="handled"
        style={hrmLayout.fill}
        contentContainerStyle={[hrmLayout.content, hrmLayout.stack]}
      >
        {renderBody()}
        <RecruitDemoBar />
      </ScrollView>
      <WalkInSheet
        visible={sheet === 'walk-in'}
        onClose={closeSheet}
        data={stored}
        meId={meId}
        onPick={(applicationId) => openOnce(() => goRecordWalkIn(applicationId))}
      />
      {sheet === 'filter' && (
        <FilterSheet
          data={data}
          meId={meId}
          mode={view}
          filter={filter}
          onChange={choice.setFilter}
          onClear={onClearFilter}
          onClose={closeSheet}
          resultLabel={
            view === 'ds'
              ? `Xem ${list.tabs[0]!.count} buổi`
              : `Xem ${summary.visible.length} buổi ${calendar.monthOpen ? 'trong tháng' : 'trong tuần'}`
          }
        />
      )}
      {sheet === 'legend' && <LegendSheet onClose={closeSheet} />}
      {detail && (
        <SessionDetailSheet
          data={data}
          meId={meId}
          iv={detail}
          onClose={() => setDetailId(undefined)}
          onAction={(action, { id }) => {
            // The detail sheet closes first, whatever the action. The guide is another sheet, so
            // its id is set only once `afterSheet` has resolved. 'dong' needs nothing beyond the
            // closing, and the remaining actions open the record screen.
            setDetailId(undefined);
            if (action === 'huong-dan') afterSheet.then(() => setGuideId(id));
            else if (action !== 'dong') record(id);
          }}
        />
      )}
      {guided && (
        <MockGuideSheet data={data} application={applicationOf(data, guided)} onClose={() => setGuideId(undefined)} />
      )}
    </Page>
  );
}
