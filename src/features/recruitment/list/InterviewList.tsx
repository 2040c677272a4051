/*
 * Lists the interviews of one tab, with group and day headings between them. The rows arrive
 * ready-made as one mixed array, and renderRow picks the look of each. The filter tags stand above
 * the rows, the walk-in buttons above and below. Pressing a card passes the row's ID to the
 * caller, and changes to the filter go through the functions in choice.
 */
import { StyleSheet, View } from 'react-native';
import { CButton } from '@/components/CButton';
import { toHrmListState, HrmList, Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { RecruitFilterTags } from '../kit/RecruitFilterTags';
import { RecruitGroupLabel } from '../kit/RecruitGroupLabel';
import { RC } from '../kit/recruitLook';
import { MY_INTERVIEWS_LIMIT } from '../useInterviewQueries';
import { LiveInterviewCard } from './LiveInterviewCard';
import type { InterviewRow, ListTabKey } from './myInterviews';
import type { useFilterChoice } from './useFilterChoice';
import type { useMyInterviews } from './useMyInterviews';
import { WalkInCandidateButton, WalkInExistingButton } from './WalkInButtons';

/**
 * The types of mine and choice are taken from the hooks themselves, so a change to what a hook
 * returns shows up here as a type error.
 */
type Props = {
  rows: InterviewRow[];
  tab: ListTabKey;
  nowIso: string;
  mine: ReturnType<typeof useMyInterviews>;
  choice: ReturnType<typeof useFilterChoice>;
  onOpen: (id: string) => void;
};

/**
 * The list state is given isLoading and isError as false, after the spread so that they win.
 * Loading and failure therefore have to be handled by whoever renders this list. The view string
 * combines the tab with the values of the tags: values A and B add "A,B" to the tab, so another
 * tab or filter gives another string.
 */
export function InterviewList({ rows, tab, nowIso, mine, choice, onOpen }: Props) {
  const { filterTags, onRemoveTag, onClearFilter } = choice;
  // Decides which empty texts appear. With a filter on, the list may be empty only because of it,
  // so the texts speak of the filter and a button to clear it is offered.
  const isFiltered = filterTags.length > 0;
  return (
    <HrmList
      name="recruit-interviews"
      list={toHrmListState(rows, { ...mine.refreshing, isLoading: false, isError: false }, mine.refreshing)}
      view={`${tab}${filterTags.map(({ value }) => value).join()}`}
      renderRow={(row) => {
        // The kinds of row are told apart by the property they have, which also narrows the type.
        // Whatever has neither group nor day is treated as an interview, so a new kind of row
        // needs its own test before the last return.
        if ('group' in row)
          return (
            <View style={styles.group}>
              <RecruitGroupLabel title={row.group} count={row.count} />
            </View>
          );
        if ('day' in row)
          return (
            <Text weight="semibold" size={12} color={RC.grey.g600} style={styles.day}>
              {row.day}
            </Text>
          );
        return (
          <LiveInterviewCard iv={row.interview} bucket={row.bucket} nowIso={nowIso} onPress={() => onOpen(row.id)} />
        );
      }}
      introStays
      intro={
        <View style={styles.intro}>
          <WalkInExistingButton />
          <View style={hrmLayout.inset}>
            <RecruitFilterTags tags={filterTags} onRemove={onRemoveTag} onClear={onClearFilter} />
          </View>
        </View>
      }
      emptyTitle={isFiltered ? 'Không có buổi nào khớp bộ lọc' : 'Không có buổi nào trong nhóm này'}
      emptyHint={isFiltered ? 'Bỏ bớt bộ lọc, hoặc bấm Xoá lọc.' : 'Chọn nhóm khác phía trên để xem.'}
      emptyAction={isFiltered && <CButton title="Xoá lọc" variant="outline" onPress={onClearFilter} />}
      outro={
        <View style={styles.outro}>
          {mine.notShown > 0 && (
            <Text size={12} color={RC.grey.g600} style={styles.notShown}>
              {`Chỉ hiện ${MY_INTERVIEWS_LIMIT} buổi đầu trong 30 ngày trước và sau; còn ${mine.notShown} buổi chưa hiện.`}
            </Text>
          )}
          <WalkInCandidateButton />
        </View>
      }
    />
  );
}

/**
 * The note about interviews that aren't shown appears only when notShown is above 0.
 */
const styles = StyleSheet.create({
  intro: { gap: 10 },
  outro: { gap: 12, paddingTop: 8 },
  group: { paddingHorizontal: 16, paddingTop: 14, paddingBottom: 2 },
  day: { paddingHorizontal: 16, paddingVertical: 6 },
  notShown: { paddingHorizontal: 32, textAlign: 'center' },
});
