/*
 * Renders the list view of the interviews: active filter tags, the walk-in entries, a search
 * field, the cards under their group labels and a button for more. It holds no state of its own.
 * The parent passes entries that are already filtered, plus the query, tab and limit, and each tap
 * or typed text goes back through a callback. When there is nothing to draw, `EmptyList` picks a
 * message from the same props.
 */
import { Fragment } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button, EmptyState } from '@/components/design';
import { Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { RecruitFilterTags } from '@/features/recruitment/kit/RecruitFilterTags';
import { RecruitGroupLabel } from '@/features/recruitment/kit/RecruitGroupLabel';
import { RC } from '@/features/recruitment/kit/recruitLook';
import { RecruitSearch } from '@/features/recruitment/kit/RecruitSearch';
import { WalkInCandidateButton, WalkInCard } from '@/features/recruitment/list/WalkInButtons';
import type { FilterTag } from '@/features/recruitment/viewerStatuses';
import type { RecruitMockData } from '../demoModel';
import { type demoList, type DemoTab, PAGE } from './demoList';
import { InterviewCard } from './InterviewCard';

/**
 * Compared with `total`, not with the entries left after filtering. Otherwise a query with few
 * matches would remove the very field it was typed in.
 */
const SEARCH_FROM = 6;

/**
 * `entries` holds all matches, not just one page. The cut to `limit` happens in the component,
 * which is how it knows the number left over.
 */
type Props = Pick<ReturnType<typeof demoList>, 'entries' | 'groups'> & {
  data: RecruitMockData;
  meId: string;
  /** How many there are without filter, tab and search. */
  total: number;
  tab: DemoTab;
  query: string;
  limit: number;
  filterTags: readonly FilterTag[];
  onSearch: (query: string) => void;
  onShowMore: () => void;
  onRemoveTag: (key: string) => void;
  onClearFilter: () => void;
  onWalkIn: () => void;
  onRecord: (interviewId: string) => void;
};

export function DemoList(props: Props) {
  const { data, meId, entries, groups, filterTags, query, limit, onClearFilter } = props;
  // A limit beyond the end is harmless: `slice` then returns all entries, `left` becomes 0 and the
  // button for more disappears.
  const shown = entries.slice(0, limit);
  // If PAGE were 20, then 45 entries at a limit of 20 would leave 25, and the button would offer
  // min(20, 25) = 20 more with 25 remaining. At a limit of 40 it would offer the last 5.
  const left = entries.length - shown.length;
  return (
    <>
      {filterTags.length > 0 && (
        <View style={hrmLayout.inset}>
          <RecruitFilterTags tags={filterTags} onRemove={props.onRemoveTag} onClear={onClearFilter} />
        </View>
      )}
      <WalkInCard
        testID="demo-walk-in"
        icon="solar:shop-bold-duotone"
        title="Ghi buổi gặp không hẹn trước"
        text="Ứng viên đến tận cửa hàng, đã có lần ứng tuyển"
        onPress={props.onWalkIn}
      />
      <WalkInCandidateButton />
      {props.total >= SEARCH_FROM && (
        <View style={hrmLayout.inset}>
          <RecruitSearch
            testID="demo-search"
            value={query}
            onChange={props.onSearch}
            placeholder="Tìm tên ứng viên hoặc vị trí"
          />
        </View>
      )}
      {shown.map(({ interview, bucket }, index) => {
        // A label goes above the first card of each run with the same bucket: buckets A, A, B give
        // labels at index 0 and 2. At index 0 there is no previous entry, so the comparison is
        // with undefined and succeeds. Entries of one bucket must stand next to each other, or
        // their label would repeat. The count comes from `groups`, not from the cards drawn so
        // far.
        const group = bucket !== shown[index - 1]?.bucket && groups.find((each) => each.bucket === bucket);
        return (
          <Fragment key={interview.id}>
            {group && (
              <View style={hrmLayout.inset}>
                <RecruitGroupLabel title={group.title} count={group.count} />
              </View>
            )}
            <InterviewCard data={data} iv={interview} meId={meId} onPress={() => props.onRecord(interview.id)} />
          </Fragment>
        );
      })}
      {!shown.length && <EmptyList {...props} />}
      {left > 0 && (
        <View style={hrmLayout.inset}>
          <Button testID="demo-more" fullWidth variant="soft" onPress={props.onShowMore}>
            {`Xem thêm ${Math.min(PAGE, left)} buổi · còn ${left}`}
          </Button>
        </View>
      )}
      <Text size={12} color={RC.grey.g500} style={styles.footnote}>
        Danh sách chỉ để tra — app không nhắc lịch.
      </Text>
    </>
  );
}

/**
 * The first reason that applies wins, in the order query, filter, tab. With both a query and a
 * filter set, the message is about the query and has no button to clear the filter.
 */
function EmptyList({ query, filterTags, tab, onClearFilter }: Props) {
  const iconName = 'solar:inbox-bold-duotone';
  // A query of blanks alone counts as no query here, so the message falls through to the filter or
  // the tab.
  if (query.trim())
    return (
      <EmptyState
        iconName={iconName}
        title={`Không có buổi nào khớp “${query.trim()}”`}
        description="Thử tên khác, hoặc chọn nhóm Tất cả."
      />
    );
  if (filterTags.length)
    return (
      <EmptyState
        iconName={iconName}
        title="Không có buổi nào khớp bộ lọc"
        description="Bỏ bớt bộ lọc, hoặc bấm Xoá lọc."
        action={{ label: 'Xoá lọc', onPress: onClearFilter }}
      />
    );
  // An empty 'can-ghi' tab is good news, as no interview waits for a result, so it gets a check
  // mark in place of the inbox.
  const isDone = tab === 'can-ghi';
  return (
    <EmptyState
      iconName={isDone ? 'solar:check-circle-bold-duotone' : iconName}
      title={isDone ? 'Đã ghi hết các buổi đã qua' : 'Không có buổi nào trong nhóm này'}
      description="Bấm chip khác phía trên để xem nhóm khác."
    />
  );
}

const styles = StyleSheet.create({ footnote: { marginHorizontal: 16, textAlign: 'center' } });
