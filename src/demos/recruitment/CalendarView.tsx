/*
 * Adapts the demo's interview records to the shared calendar component. The caller supplies the
 * period summary already computed, and this view only renames fields and builds each session's
 * view. Period, callbacks and other controls pass through unchanged.
 */
import { type CalendarControls, InterviewCalendar } from '@/features/recruitment/calendar/InterviewCalendar';
import type { PeriodSummary } from '@/features/recruitment/calendarRules';
import type { MockInterview, RecruitMockData } from './demoModel';
import { emptyWeekText, sessionView } from './mockCalendar';

type Props = CalendarControls & {
  data: RecruitMockData;
  meId: string;
  summary: PeriodSummary<MockInterview>;
  onOpenSession: (id: string) => void;
  onRecordSession: (id: string) => void;
};

/** The demo's interviews in the calendar, by the demo's clock. */
export function CalendarView({ data, meId, summary, ...controls }: Props) {
  // `inPeriod` is cut down to start times, while only the `visible` interviews go through
  // `sessionView`, which needs the whole record.
  const { inPeriod, visible, chipCounts, allCount } = summary;
  return (
    <InterviewCalendar
      {...controls}
      now={data.nowIso}
      inPeriod={inPeriod.map(({ startIso }) => ({ startAt: startIso }))}
      visible={visible.map((interview) => ({
        id: interview.id,
        startAt: interview.startIso,
        view: sessionView(data, interview, meId),
      }))}
      chipCounts={chipCounts}
      allCount={allCount}
      emptyWeek={emptyWeekText(data, meId, controls.period)}
      footnote="Lịch do người phụ trách tuyển ghi. Cần đổi giờ thì báo người phụ trách tuyển; app không nhắc lịch."
    />
  );
}
