import type { ComponentProps } from 'react';
import { HrmSelectField } from '@/components/hrm';
import { TextLink } from './TextLink';

type Person = { id: string; fullName: string };
type Props = Pick<ComponentProps<typeof HrmSelectField>, 'error'> & {
  value?: Person;
  onChange: (person: Person | undefined) => void;
  onOpen: () => void;
  loading: boolean;
};

/** Who answers for a new task; nobody has to. */
export const AssigneePickerField = ({ value, onChange, onOpen, loading, error }: Props) => (
  <>
    <HrmSelectField
      label="Người chịu trách nhiệm"
      testID="newTask#assignee"
      leadingIcon="person"
      leadingTone="info"
      value={value && { title: value.fullName }}
      placeholder={loading ? 'Đang tải danh sách người...' : 'Chọn người (tuỳ chọn)'}
      disabled={loading}
      error={error}
      onPress={onOpen}
    />
    {value && <TextLink label="Bỏ chọn — để Chưa ai nhận" onPress={() => onChange(undefined)} />}
  </>
);
