import { HrmSelectSheet } from '@/components/hrm';

type Person = { id: string; fullName: string; jobTitle?: string };
type Props = {
  visible: boolean;
  people: readonly Person[];
  value?: Person;
  onChange: (person: Person) => void;
  onClose: () => void;
  loading: boolean;
};

/** Who may answer for a new task; the assign screen has a sheet of its own. */
export const AssigneePickerSheet = ({ visible, people, value, onChange, onClose, loading }: Props) => (
  <HrmSelectSheet
    visible={visible}
    title="Chọn người chịu trách nhiệm"
    searchable
    items={people.map(({ id, fullName, jobTitle }) => ({ id, title: fullName, subtitle: jobTitle }))}
    selectedId={value?.id}
    emptyText={loading ? 'Đang tải…' : 'Chưa tải được danh sách người — thử lại sau'}
    onSelect={(chosen) => {
      const person = people.find(({ id }) => id === chosen);
      if (person) onChange(person);
    }}
    onClose={onClose}
  />
);
