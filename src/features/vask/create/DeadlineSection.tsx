/*
 * Asks for a required day and time, and reports each edit to the parent, which owns both values
 * and their errors.
 */
import { useState } from 'react';
import { VaskFormSection } from '@/components/vask';
import { DayAndTime } from './DayAndTime';

type Deadline = { dueDate?: Date; dueTime?: Date };
type Props = {
  values: Deadline;
  /**
   * Gets only the field that was edited, so the parent has to merge it into its values rather than
   * replace them.
   */
  onChange: (change: Deadline) => void;
  errorOf: (field: keyof Deadline) => string | undefined;
};

/** The deadline of a new task. */
export function DeadlineSection({ values, onChange, errorOf }: Props) {
  // Taken once when the section mounts, so the earliest day stays put across renders, even if the
  // form is open past midnight.
  const [firstShown] = useState(() => new Date());
  return (
    <VaskFormSection title="Hạn hoàn thành">
      <DayAndTime
        required
        day={{
          label: 'Ngày',
          testID: 'newTask#dueDate',
          value: values.dueDate,
          minimumDate: firstShown,
          error: errorOf('dueDate'),
          onChange: (dueDate) => onChange({ dueDate }),
        }}
        time={{
          label: 'Giờ',
          testID: 'newTask#dueTime',
          value: values.dueTime,
          error: errorOf('dueTime'),
          onChange: (dueTime) => onChange({ dueTime }),
        }}
      />
    </VaskFormSection>
  );
}
