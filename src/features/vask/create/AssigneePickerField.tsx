/*
 * Shows who is responsible for a new task and opens the picker through the shared `people` object.
 * The link for undoing the choice appears only when somebody is chosen, and the field is disabled
 * while the people load.
 */
import { HrmSelectField } from '@/components/hrm';
import { TextLink } from './TextLink';
import type { StorePeople } from './useStorePeople';

type Props = { people: StorePeople; value?: { fullName: string }; onClear: () => void };

/** The person responsible for a new task; optional. */
export const AssigneePickerField = ({ people, value, onClear }: Props) => (
  <>
    <HrmSelectField
      label="Người chịu trách nhiệm"
      testID="newTask#assignee"
      leadingIcon="person"
      leadingTone="info"
      value={value && { title: value.fullName }}
      placeholder={people.isLoading ? 'Đang tải danh sách người...' : 'Chọn người (tuỳ chọn)'}
      disabled={people.isLoading}
      onPress={people.open}
    />
    {value && <TextLink label="Bỏ chọn — để Chưa ai nhận" onPress={onClear} />}
  </>
);
