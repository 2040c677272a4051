import { HrmSelectSheet } from '@/components/hrm';
import type { StorePeople } from './useStorePeople';

type Props = { people: StorePeople; selectedId?: string; onSelect: (assigneeId: string) => void };

/** Chooses the person responsible for a new task. The assign screen has a sheet of its own. */
export const AssigneePickerSheet = ({ people, selectedId, onSelect }: Props) => (
  <HrmSelectSheet
    visible={people.isPicking}
    title="Chọn người chịu trách nhiệm"
    searchable
    items={people.all.map(({ id, fullName, jobTitle }) => ({ id, title: fullName, subtitle: jobTitle }))}
    selectedId={selectedId}
    emptyText={people.isLoading ? 'Đang tải…' : 'Chưa tải được danh sách người — thử lại sau'}
    onSelect={onSelect}
    onClose={people.close}
  />
);
