/*
 * Adapts live interviews to InterviewCalendar: it turns each visible one into an id, a start and a
 * display view, and passes the chosen period, the callbacks and the counts of the summary through.
 */
import type { LiveInterviewFilter } from '../interviewFilter';
import { liveEmptyWeekText, liveSessionView, summarizeLivePeriod } from '../liveCalendar';
import type { NeedsResult } from '../liveInterviews';
import type { Interview } from '../recruitmentApi';
import { type CalendarControls, InterviewCalendar } from './InterviewCalendar';

type Props = CalendarControls & {
  /**
   * Not limited to the period, unlike the summary: the text for an empty week is worked out from
   * these.
   */
  items: readonly Interview[];
  nowMs: number;
  needsIds: NeedsResult;
  summary: ReturnType<typeof summarizeLivePeriod>;
  filter: LiveInterviewFilter;
  onOpenSession: (id: string) => void;
  onRecordSession: (id: string) => void;
};

/** The calendar with the signed-in person's interviews from the service. */
export function LiveCalendarView({ items, nowMs, needsIds, summary, filter, ...controls }: Props) {
  const { inPeriod, visible, chipCounts, allCount } = summary;
  // The same nowMs feeds the current time, the session views and the empty-week text, so they
  // can't disagree about the moment.
  return (
    <InterviewCalendar
      {...controls}
      now={new Date(nowMs).toISOString()}
      inPeriod={inPeriod}
      visible={visible.map((interview) => ({
        id: interview.id,
        startAt: interview.startAt,
        view: liveSessionView(interview, nowMs, needsIds),
      }))}
      chipCounts={chipCounts}
      allCount={allCount}
      emptyWeek={liveEmptyWeekText(items, controls.period, nowMs)}
      isNarrowed={filter.onlyOpen || filter.onlyRecording}
      footnote="Lịch do người phụ trách tuyển ghi; app chỉ tải buổi trong 30 ngày trước và sau hôm nay và không nhắc lịch."
    />
  );
}
