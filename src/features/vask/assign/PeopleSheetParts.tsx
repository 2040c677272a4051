/*
 * Draws the pieces of a sheet for choosing a person: a search field, a titled list of people and a
 * short note. It holds no state: the query and the chosen id come in as props, and typing,
 * clearing or a press goes back to the parent through callbacks. Filtering is left to the parent
 * too, since a section draws the people it is given, in their order.
 */
import { StyleSheet } from 'react-native';
import { NC, Text, VaskSectionHeader } from '@/components/vask';
import SearchBar from '@/components/widgets/SearchBar';
import type { VaskEligibleAssignee } from '@/utils/vask/operationRecords';
import { AssigneeRow } from './AssigneeRow';

type SearchProps = { value: string; onChange: (query: string) => void; placeholder: string };

export const NameSearch = ({ value, onChange, placeholder }: SearchProps) => (
  <SearchBar
    value={value}
    onChangeText={onChange}
    placeholder={placeholder}
    accessibilityLabel={placeholder}
    showClearButton
    onClear={() => onChange('')}
    containerStyle={styles.search}
  />
);

export const SheetNote = ({ children }: { children: string }) => (
  <Text size={13} color={NC.text.secondary} style={styles.note}>
    {children}
  </Text>
);

type PeopleProps = {
  title: string;
  people: readonly VaskEligibleAssignee[];
  /** Shown if there is nobody. */
  emptyText: string;
  /**
   * One flag for the whole section, handed on to each row, so people who differ in this need
   * sections of their own.
   */
  mismatch?: boolean;
  selectedId?: string;
  onPick: (person: VaskEligibleAssignee) => void;
};

/**
 * With an empty list the header gets undefined instead of a count of 0, and the note with
 * `emptyText` takes the place of the rows.
 */
export const PeopleSection = ({ title, people, emptyText, mismatch, selectedId, onPick }: PeopleProps) => (
  <>
    <VaskSectionHeader title={title} count={people.length || undefined} />
    {people.map((person) => (
      <AssigneeRow
        key={person.id}
        option={person}
        mismatch={mismatch}
        selected={person.id === selectedId}
        onPress={() => onPick(person)}
      />
    ))}
    {!people.length && <SheetNote>{emptyText}</SheetNote>}
  </>
);

export const NOBODY_OF_THAT_NAME = 'Không có ai khớp tên đã tìm.';

const styles = StyleSheet.create({
  search: { marginHorizontal: 16, marginVertical: 8 },
  note: { paddingHorizontal: 16, paddingVertical: 8 },
});
