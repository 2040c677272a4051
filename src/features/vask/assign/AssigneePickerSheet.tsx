/*
 * Lists the people who can get a task, in two sections: those with a fitting job title, and the
 * others, who appear after a tap. The caller fetches the people and passes them in, while the
 * search text and the expansion live here. A tap on a person goes through the sheet's `choose`,
 * which is given the call to `onSelect`.
 */
import { useState } from 'react';
import { HrmCallout, HrmSheet, useSheetChoice } from '@/components/hrm';
import type { VaskEligibleAssignee } from '@/utils/vask/operationRecords';
import { holdsTitle, requiredTitleNames, searchPeople } from './assigneeRules';
import { NameSearch, NOBODY_OF_THAT_NAME, PeopleSection, SheetNote } from './PeopleSheetParts';
import { VaskUcExpandRow } from './VaskUcExpandRow';

type Props = {
  visible: boolean;
  onClose: () => void;
  eligibleJobTitles: readonly string[];
  options: readonly VaskEligibleAssignee[];
  isLoading: boolean;
  /** The list couldn't be fetched. */
  isStubBlocked: boolean;
  selectedId?: string;
  onSelect: (person: VaskEligibleAssignee) => void;
};

/** Chooses who gets a task. People with other job titles can be chosen, too, but are marked as exceptions. */
export const AssigneePickerSheet = ({ visible, ...sheet }: Props) => visible && <OpenSheet {...sheet} />;

/**
 * Mounted only while the sheet is visible, so each opening starts with an empty search and a fresh
 * decision about the second section.
 */
function OpenSheet({
  onClose,
  eligibleJobTitles,
  options,
  isLoading,
  isStubBlocked,
  selectedId,
  onSelect,
}: Omit<Props, 'visible'>) {
  const { sheet, choose, onClosed } = useSheetChoice(onClose);
  const [query, setQuery] = useState('');
  const isRight = (person: VaskEligibleAssignee) => holdsTitle(person, eligibleJobTitles);
  // Starts expanded if the selected person has another job title, since the selection would
  // otherwise be hidden. The function runs once, on mounting, with the options of that moment.
  const [isExpanded, setIsExpanded] = useState(() =>
    options.some((person) => person.id === selectedId && !isRight(person)),
  );
  const hits = searchPeople(options, query);
  // Taken from all options rather than from the hits, so the note above the list doesn't change
  // while somebody types.
  const titles = requiredTitleNames(options);
  // Shared by both sections, so selection and tapping work alike in them; only the second marks
  // its people as a mismatch.
  const list = { selectedId, onPick: (person: VaskEligibleAssignee) => choose(() => onSelect(person)) };
  return (
    <HrmSheet ref={sheet} title="Chọn người" snapPoint="75%" onClose={onClosed}>
      <NameSearch value={query} onChange={setQuery} placeholder="Tìm theo tên (kể cả người ngoài ca)" />
      <SheetNote>
        {titles
          ? `Đang hiện người giữ chức danh ${titles}, trong ca lên trước.`
          : 'Đang hiện người đúng chức danh thực hiện, trong ca lên trước.'}
      </SheetNote>
      {isStubBlocked ? (
        <HrmCallout>Chưa tải được danh sách người phù hợp chức danh — thử lại.</HrmCallout>
      ) : (
        <>
          <PeopleSection
            {...list}
            title="Đúng chức danh"
            people={hits.filter(isRight)}
            emptyText={isLoading ? 'Đang tải...' : query.trim() ? NOBODY_OF_THAT_NAME : 'Chưa có ai.'}
          />
          {isExpanded ? (
            <PeopleSection
              {...list}
              mismatch
              title="Người khác chức danh"
              people={hits.filter((person) => !isRight(person))}
              emptyText={isLoading ? 'Đang tải...' : NOBODY_OF_THAT_NAME}
            />
          ) : (
            <VaskUcExpandRow label="Hiện cả người khác chức danh" onPress={() => setIsExpanded(true)} />
          )}
        </>
      )}
    </HrmSheet>
  );
}
