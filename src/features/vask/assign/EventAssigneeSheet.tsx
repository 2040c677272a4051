/*
 * Lets the user pick a person for one task of an event, or leave the task open to everybody with a
 * fitting title. The sheet fetches the people itself, by location, day and job titles, and splits
 * them into fitting and other people. Each tap goes through `choose` and reports the person, or
 * undefined, together with whether the title differs.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { Icon } from '@/components/design';
import { HrmSheet, PressableView, useSheetChoice } from '@/components/hrm';
import { NC, Text } from '@/components/vask';
import { hrmLayout } from '@/theme/hrmLayout';
import type { VaskEligibleAssignee } from '@/utils/vask/operationRecords';
import { useEligibleAssigneesQuery } from '../data/useAssignmentQueries';
import { assigneeStyles } from './AssigneeRow';
import { searchPeople, suitsEventTask } from './assigneeRules';
import { NameSearch, NOBODY_OF_THAT_NAME, PeopleSection, SheetNote } from './PeopleSheetParts';
import { VaskUcExpandRow } from './VaskUcExpandRow';

type Props = {
  visible: boolean;
  onClose: () => void;
  /**
   * Without a location there are no query parameters, and so no people to list.
   */
  locationId?: string;
  /** The operating day, "YYYY-MM-DD". */
  ngayCa: string;
  taskName: string;
  /** Ids. If there are none, the task suits everybody. */
  eligibleJobTitles: readonly string[];
  /**
   * If it is missing, the row for "nobody yet" is shown as the selected one.
   */
  selectedId?: string;
  /** `isOffTitle`: the person has none of the job titles that the task asks for. */
  onSelect: (person: VaskEligibleAssignee | undefined, isOffTitle: boolean) => void;
};

/** Chooses who gets one task of an event's set. The task can also stay unassigned. */
export const EventAssigneeSheet = ({ visible, ...sheet }: Props) => visible && <OpenSheet {...sheet} />;

/**
 * Mounted only while visible. Each opening thus starts with an empty search and, through
 * `refetchOnMount`, asks for the people anew.
 */
function OpenSheet({
  onClose,
  locationId,
  ngayCa,
  taskName,
  eligibleJobTitles,
  selectedId,
  onSelect,
}: Omit<Props, 'visible'>) {
  const { sheet, choose, onClosed } = useSheetChoice(onClose);
  const [query, setQuery] = useState('');
  // Only records the tap. Whether the second section shows is worked out on each render, so it
  // also opens when the people arrive later and the selected one has another title.
  const [isAskedFor, setIsAskedFor] = useState(false);
  const {
    data = [],
    isLoading,
    isError,
  } = useEligibleAssigneesQuery(locationId ? { locationId, jobTitleIds: eligibleJobTitles, ngayCa } : undefined, true, {
    refetchOnMount: 'always',
  });
  const isRight = (person: VaskEligibleAssignee) => suitsEventTask(person, eligibleJobTitles);
  // Built from all people, not from the search hits, so the second section or its expand row
  // doesn't vanish because a name isn't found.
  const offTitle = data.filter((person) => !isRight(person));
  const hits = searchPeople(data, query);
  // Takes the flag first and the person second: each section fixes the flag for its rows, and the
  // "nobody" row calls `pick(false)(undefined)`.
  const pick = (isOffTitle: boolean) => (person?: VaskEligibleAssignee) => choose(() => onSelect(person, isOffTitle));

  // The order matters: while loading, an empty list says nothing yet. A failure is reported only
  // if there are no people from an earlier fetch; after that, a typed name tells "no match" from
  // "nobody here".
  const emptyText = () => {
    if (isLoading) return 'Đang tải danh sách người…';
    if (isError && !data.length) return 'Chưa lấy được danh sách người — thử lại sau';
    return query.trim() ? NOBODY_OF_THAT_NAME : 'Chưa có người đúng chức danh tại cửa hàng này.';
  };
  return (
    <HrmSheet ref={sheet} title="Chọn người thực hiện" snapPoint="75%" onClose={onClosed}>
      {!!taskName && <SheetNote>{`Việc: ${taskName}`}</SheetNote>}
      <NameSearch value={query} onChange={setQuery} placeholder="Tìm theo tên" />
      <PressableView
        testID="EventAssigneeSheet#nobody"
        aria-selected={!selectedId}
        onPress={() => pick(false)(undefined)}
        style={[assigneeStyles.row, !selectedId && assigneeStyles.selected]}
        pressedStyle={assigneeStyles.pressed}
      >
        <Icon name="solar:users-group-rounded-bold-duotone" size={20} color={NC.grey.g600} />
        <View style={hrmLayout.fill}>
          <Text weight="bold" size={14} color={NC.text.primary}>
            Chưa ai nhận theo chức danh
          </Text>
          <Text size={12} color={NC.text.secondary}>
            Ai đúng chức danh của việc cũng nhận được
          </Text>
        </View>
        {!selectedId && <Icon name="solar:check-circle-bold-duotone" size={20} color={NC.primary.main} />}
      </PressableView>
      <PeopleSection
        title="Đúng chức danh"
        people={hits.filter(isRight)}
        emptyText={emptyText()}
        selectedId={selectedId}
        onPick={pick(false)}
      />
      {offTitle.length > 0 &&
        (isAskedFor || offTitle.some(({ id }) => id === selectedId) ? (
          <PeopleSection
            mismatch
            title="Người khác chức danh"
            people={searchPeople(offTitle, query)}
            emptyText={NOBODY_OF_THAT_NAME}
            selectedId={selectedId}
            onPick={pick(true)}
          />
        ) : (
          <VaskUcExpandRow label="Hiện cả người khác chức danh" onPress={() => setIsAskedFor(true)} />
        ))}
    </HrmSheet>
  );
}
