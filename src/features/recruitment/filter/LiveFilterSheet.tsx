/*
 * Fits the shared filter sheet to live interviews by adding the counts and the hint.
 */
import { countModes, type LiveInterviewFilter } from '../interviewFilter';
import { liveMeetMode } from '../liveCalendar';
import type { Interview } from '../recruitmentApi';
import { type FilterSheetProps, InterviewFilterSheet } from './InterviewFilterSheet';

type Props = FilterSheetProps<LiveInterviewFilter> & {
  /** All interviews of the screen, even those that the filter hides. */
  items: readonly Interview[];
};

/**
 * The counts ignore the filter, so a chip keeps its number when it is switched off. `items` is
 * split off because the shared sheet has no such prop.
 */
export const LiveFilterSheet = ({ items, ...sheet }: Props) => (
  <InterviewFilterSheet
    {...sheet}
    modeCounts={countModes(items.map(liveMeetMode))}
    hint="Trạng thái chọn ở hàng chip dưới lịch hay hàng tab trên danh sách; buổi đã huỷ hiện kèm khi xem Tất cả."
  />
);
