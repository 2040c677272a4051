/*
 * Shows one person's interviews as a calendar or a list, with sheets on top for the filter, the
 * legend, one interview and its guide. Fetched interviews, filter choice and current time come
 * together here, and each render derives list rows, a calendar summary and the upcoming count from
 * them, so both views work from the same data. An interview pressed in either view is remembered
 * by id and looked up in the current data. Steps that follow the interview sheet go through
 * `afterSheet`, after the state that keeps that sheet open has been cleared.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { HrmHeader, HrmRetryRow } from '@/components/hrm';
import { Page } from '@/components/layout';
import { hrmLayout } from '@/theme/hrmLayout';
import { useIctToday } from '@/hooks/useIctToday';
import { useNow } from '@/hooks/useNow';
import { LegendSheet } from '../calendar/LegendSheet';
import { LiveCalendarView } from '../calendar/LiveCalendarView';
import { LiveFilterSheet } from '../filter/LiveFilterSheet';
import { InterviewGuideSheet } from '../guide/InterviewGuideSheet';
import { DEFAULT_LIVE_FILTER, liveFilterTags, removeLiveTag } from '../interviewFilter';
import { RecruitBigHeader } from '../kit/RecruitBigHeader';
import { RecruitFilterButton } from '../kit/RecruitFilterButton';
import { RecruitFilterChips } from '../kit/RecruitFilterChips';
import { RECRUIT_BAND } from '../kit/recruitLook';
import { RecruitNote } from '../kit/RecruitNote';
import { summarizeLivePeriod } from '../liveCalendar';
import { LIST_TABS, listTabOf, LIVE_BUCKET_LABEL, liveBucketOf } from '../liveInterviews';
import { goRecordLiveInterview } from '../recruitmentRoutes';
import { LiveInterviewSheet } from '../sheet/LiveInterviewSheet';
import { useAfterSheet } from '../useAfterSheet';
import { InterviewList } from './InterviewList';
import { Failed, Loading, NoInterviews, PullArea } from './InterviewStates';
import { headlineOf, interviewRows, type ListTabKey } from './myInterviews';
import { useCalendarChoice } from './useCalendarChoice';
import { useFilterChoice } from './useFilterChoice';
import { useMyInterviews } from './useMyInterviews';
import { type InterviewView, ViewSwitch } from './ViewSwitch';

/** The interviews that the signed-in person takes part in. */
export function MyInterviewsLiveScreen() {
  const choice = useFilterChoice(DEFAULT_LIVE_FILTER, liveFilterTags, removeLiveTag);
  const calendar = useCalendarChoice(useIctToday());
  const { scrollRef } = calendar;
  // Only `onlyRecording` and `onlyOpen` reach the queries. A change to another part of the filter
  // works on the interviews already fetched.
  const mine = useMyInterviews(choice.filter);
  // The calendar (`lich`) is the first view; `ds` is the list.
  const [view, setView] = useState<InterviewView>('lich');
  const [tab, setTab] = useState<ListTabKey>('tat-ca');
  // Changes whenever the list is opened, so that it starts at its top.
  const [opening, setOpening] = useState(0);
  // One value for both sheets, so the filter and the legend can't be open together.
  const [sheet, setSheet] = useState<'filter' | 'legend'>();
  // Holds the id and not the interview, so an open sheet gets the new data after a fetch. If the
  // interview is no longer among them, `opened` is undefined and the sheet goes away.
  const [openId, setOpenId] = useState<string>();
  /** The application whose guide is open. */
  const [guideOf, setGuideOf] = useState<string>();
  const afterSheet = useAfterSheet();
  const nowMs = useNow();

  const { interviews, needsResult, waitingCount } = mine;
  const { filter, selected } = choice;
  const facts = { interviews, nowMs, needsResult, filter };
  // `counts` covers every tab, not just the open one, because the chips and the filter sheet's
  // button need them.
  const { rows, counts } = interviewRows(facts, tab);
  // The statuses chosen in the calendar go into this summary but not into the list's rows.
  const summary = summarizeLivePeriod(interviews, nowMs, needsResult, calendar.period, filter, selected);
  // Counts before the local parts of the filter apply, so hiding online interviews, for example,
  // leaves this number as it is.
  const upcoming = interviews.filter((each) => listTabOf(liveBucketOf(each, nowMs, needsResult)) === 'sap-toi').length;
  const opened = interviews.find(({ id }) => id === openId);
  const isReady = !mine.isLoading && !mine.hasFailed;
  // A narrowed fetch may find nothing. The switch and the filter button must then stay, or there
  // would be no way to widen the filter again.
  const hasChoices = (isReady && interviews.length > 0) || mine.isNarrowed;

  // A new `opening` changes the list's key, so React mounts the list afresh even if it is already
  // on screen, as when the headline is pressed there.
  const showList = (of: ListTabKey) => {
    setView('ds');
    setTab(of);
    setOpening(opening + 1);
  };
  // Cancels first, so that a step still pending from an earlier sheet doesn't come up over the
  // interview opened now.
  const open = (id: string) => {
    afterSheet.cancel();
    setOpenId(id);
  };
  const closeSheet = () => setSheet(undefined);

  // The order matters: loading and failure come before the check for no interviews, since an empty
  // array proves nothing until an answer has arrived. The calendar is the last case, because a
  // list that is ready is drawn without this function.
  const renderBody = () => {
    if (mine.isLoading) return <Loading />;
    if (mine.hasFailed) return <Failed error={mine.error} onRetry={mine.onRetry} />;
    if (!hasChoices) return <NoInterviews />;
    return (
      <>
        {mine.refreshing.hasFailed && !mine.isWaitingUnknown && (
          <HrmRetryRow text="Lịch có thể đã cũ." onRetry={mine.refreshing.onRetry} />
        )}
        <LiveCalendarView
          {...calendar}
          {...choice}
          items={interviews}
          nowMs={nowMs}
          needsIds={needsResult}
          summary={summary}
          onOpenFilter={() => setSheet('filter')}
          onOpenSession={open}
          onRecordSession={goRecordLiveInterview}
        />
      </>
    );
  };

  // With the list chosen but its data loading or failed, the pull area is drawn instead, and its
  // body shows that state.
  return (
    <Page style={hrmLayout.screen}>
      <HrmHeader
        title="Phỏng vấn của tôi"
        rightIcon="information-circle-outline"
        rightLabel="Chú thích màu"
        onPressRight={() => setSheet('legend')}
      />
      {isReady && (
        <RecruitBigHeader
          eyebrow="Buổi bạn tham gia · 30 ngày trước và sau"
          headline={headlineOf(waitingCount, hasChoices)}
          flag={upcoming ? `${upcoming} sắp tới` : undefined}
          onPressHeadline={waitingCount ? () => showList('can-ghi') : undefined}
        />
      )}
      {isReady && mine.isWaitingUnknown && (
        <View style={RECRUIT_BAND}>
          <RecruitNote tone="warning" title="Chưa tải được nhóm Cần ghi kết quả">
            Các buổi cần ghi tạm nằm ở nhóm cũ. Kéo xuống để tải lại.
          </RecruitNote>
        </View>
      )}
      {hasChoices && (
        <ViewSwitch view={view} onShowList={() => showList('tat-ca')} onShowCalendar={() => setView('lich')} />
      )}
      {hasChoices && view === 'ds' && (
        <RecruitFilterChips
          items={[
            { key: 'tat-ca', label: 'Tất cả', count: counts['tat-ca'] },
            ...LIST_TABS.map((key) => ({
              key,
              label: LIVE_BUCKET_LABEL[key],
              count: counts[key],
              warn: key === 'can-ghi',
            })),
          ]}
          activeKey={tab}
          onChange={setTab}
          leading={<RecruitFilterButton count={choice.filterCount} onPress={() => setSheet('filter')} />}
        />
      )}
      {isReady && hasChoices && view === 'ds' ? (
        <InterviewList
          key={opening}
          rows={rows}
          tab={tab}
          nowIso={new Date(nowMs).toISOString()}
          mine={mine}
          choice={choice}
          onOpen={open}
        />
      ) : (
        <PullArea ref={scrollRef} refreshing={mine.refreshing}>
          {renderBody()}
        </PullArea>
      )}
      {sheet === 'filter' && (
        <LiveFilterSheet
          items={interviews}
          filter={filter}
          onChange={choice.setFilter}
          onClear={choice.onClearFilter}
          onClose={closeSheet}
          resultLabel={
            view === 'ds'
              ? `Xem ${counts['tat-ca']} buổi`
              : `Xem ${summary.visible.length} buổi ${calendar.monthOpen ? 'trong tháng' : 'trong tuần'}`
          }
        />
      )}
      {sheet === 'legend' && <LegendSheet onClose={closeSheet} />}
      {opened && (
        <LiveInterviewSheet
          key={opened.id}
          interview={opened}
          updatedAt={mine.updatedAt(opened.id)}
          onClose={() => setOpenId(undefined)}
          onOpenRecord={({ id }) => {
            // The id is cleared before the step is queued; otherwise the sheet would stay open
            // while the next screen is due.
            setOpenId(undefined);
            afterSheet.then(() => goRecordLiveInterview(id));
          }}
          onOpenGuide={({ applicationId }) => {
            // The guide has its own state because clearing `openId` also drops `opened`, and the
            // guide has to outlast that sheet.
            setOpenId(undefined);
            afterSheet.then(() => setGuideOf(applicationId));
          }}
        />
      )}
      {guideOf !== undefined && <InterviewGuideSheet applicationId={guideOf} onClose={() => setGuideOf(undefined)} />}
    </Page>
  );
}
