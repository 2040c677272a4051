/*
 * Fills the shared interview filter sheet with the demo's counts and adds a group of store chips.
 * The counts come from all of this person's interviews, not from those the current filter leaves,
 * so they don't change while the user picks.
 */
import {
  FilterGroup,
  type FilterSheetProps,
  InterviewFilterSheet,
} from '@/features/recruitment/filter/InterviewFilterSheet';
import { countModes } from '@/features/recruitment/interviewFilter';
import { CountChip } from '@/features/recruitment/kit/CountChip';
import { type InterviewFilter, shortUnitName } from './demoFilter';
import type { RecruitMockData } from './demoModel';
import { meetMode } from './mockCalendar';
import { applicationOf, myInterviews } from './mockInterviews';

type Props = FilterSheetProps<InterviewFilter> & {
  data: RecruitMockData;
  meId: string;
  /** What the screen shows: the calendar or the list. */
  mode: 'lich' | 'ds';
};

export function FilterSheet({ data, meId, mode, ...sheet }: Props) {
  const { filter, onChange } = sheet;
  const mine = myInterviews(data, meId);
  // An interview whose application isn't found counts for no store, so the stores can add up to
  // less than 'Tất cả'.
  const countOf = (unitId: string) =>
    mine.filter((interview) => applicationOf(data, interview)?.unitId === unitId).length;
  // 'Tất cả' stays even at 0, but stores without interviews are dropped: counts of 3, 0 and 2 give
  // two store chips.
  const stores = [
    { id: null, label: 'Tất cả', count: mine.length },
    ...data.units
      .map(({ id, name }) => ({ id, label: shortUnitName(name), count: countOf(id) }))
      .filter(({ count }) => count > 0),
  ];
  return (
    <InterviewFilterSheet
      {...sheet}
      modeCounts={countModes(mine.map(meetMode))}
      hint={
        mode === 'lich'
          ? 'Trạng thái chọn ở hàng chip dưới lịch; buổi đã huỷ hiện kèm khi xem Tất cả.'
          : 'Trạng thái chọn ở hàng tab trên danh sách; buổi đã huỷ hiện kèm ở tab Tất cả.'
      }
    >
      <FilterGroup title="Cửa hàng tuyển">
        {stores.map(({ id, label, count }) => (
          <CountChip
            key={id ?? 'all'}
            label={label}
            count={count}
            on={id === filter.unitId}
            onPress={() => onChange({ ...filter, unitId: id })}
          />
        ))}
      </FilterGroup>
    </InterviewFilterSheet>
  );
}
