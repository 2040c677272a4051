/*
 * Shows the fields for the start and the deadline of an assignment, depending on the kind of task
 * and two toggles. A daily task has a note in place of the start and due fields; other tasks can
 * be given a future start with a due time. For a task taken over from an absent person, a second
 * toggle opens a new deadline with a reason, and hides the ordinary due fields. The section keeps
 * no state: values come from the page's form, and each edit goes back through `change`.
 */
import { StyleSheet, View } from 'react-native';
import { HrmFormField, TextInput } from '@/components/hrm';
import { NC, VaskFormSection } from '@/components/vask';
import { formatClock } from '@/utils/calendarDays';
import type { FieldErrors } from '@/hooks/useFormFields';
import type { VaskTask } from '@/utils/vask/taskRecords';
import { vaskParseMs } from '@/utils/vask/vaskTime';
import { DayAndTime } from '../create/DayAndTime';
import { FieldNote } from '../create/FieldNote';
import { type AssignValues, withFuture } from './assignRules';
import { ToggleRow } from './ToggleRow';

type Props = {
  task: VaskTask;
  isFromAbsent: boolean;
  /**
   * Just the part of the form that is needed for editing. Checking and submitting stay with the
   * page.
   */
  form: {
    values: AssignValues;
    errors: FieldErrors<AssignValues>;
    change: (changed: Partial<AssignValues>) => void;
  };
};

/** The part of a note that says when a task for the whole day appears, in the phone's time zone. */
function whenItAppears(appearsAt: string | null | undefined): string {
  const time = vaskParseMs(appearsAt);
  // Without a readable time the note still has to form a whole sentence, so it speaks of the
  // moment in general terms.
  if (time === undefined) return ' tới đúng giờ việc xuất hiện';
  const date = new Date(time);
  // `getMonth` counts from 0, hence the 1: for 5 March 2026 it returns 2, and the note ends in
  // "5/3/2026".
  return `, hiện lúc ${formatClock(date)} ngày ${date.getDate()}/${date.getMonth() + 1}/${date.getFullYear()}`;
}

/** From when the task is assigned, and when it is due. */
export function AssignTimeSection({ task, isFromAbsent, form }: Props) {
  const { values, errors, change } = form;
  const { future, resetDeadline } = values;
  const due = vaskParseMs(task.dueAt);
  // Upper limit for the ordinary due pickers, in line with the note that this deadline can only be
  // tightened. Compared with undefined because 0 would be a valid time. A task without a deadline
  // sets no limit.
  const latest = due === undefined ? undefined : new Date(due);
  return (
    <VaskFormSection title="Thời điểm giao">
      {task.daily ? (
        <View style={styles.note}>
          <FieldNote>
            {`Việc theo ngày: giao xong vẫn giữ ở «Sắp tới»${whenItAppears(task.appearsAt)}. Hạn giữ nguyên.`}
          </FieldNote>
        </View>
      ) : (
        <ToggleRow
          testID="assign#future"
          label="Giao trước cho một thời điểm tương lai"
          note={
            future
              ? 'Hạn tính theo thời điểm bạn khai, KHÔNG theo khung ca nào. Việc hiện ở khối Sắp tới của người được giao.'
              : 'Giao ngay trong ca — hạn giữ nguyên như hiện tại.'
          }
          value={future}
          onChange={(isOn) => change(withFuture(values, isOn, task.dueAt))}
        />
      )}
      {!task.daily && future && (
        <DayAndTime
          required
          day={{
            label: 'Ngày bắt đầu',
            testID: 'assign#startDay',
            value: values.startDay,
            error: errors.startDay,
            // Passes only the changed field; `change` takes partial values, so the time that was
            // picked before stays.
            onChange: (startDay) => change({ startDay }),
          }}
          time={{
            label: 'Giờ bắt đầu',
            testID: 'assign#startTime',
            value: values.startTime,
            // Day and time share one error, which is shown at the day. A new time therefore names
            // the day as well, with its value unchanged, so that the edit concerns both fields.
            onChange: (startTime) => change({ startTime, startDay: values.startDay }),
          }}
        />
      )}
      {!task.daily && future && !(isFromAbsent && resetDeadline) && (
        <>
          <DayAndTime
            required
            day={{
              label: 'Ngày hết hạn',
              testID: 'assign#dueDay',
              value: values.dueDay,
              maximumDate: latest,
              error: errors.dueDay,
              onChange: (dueDay) => change({ dueDay }),
            }}
            time={{
              label: 'Giờ hết hạn',
              testID: 'assign#dueTime',
              value: values.dueTime,
              maximumDate: latest,
              // Names the due day too, for the same reason as the start time does.
              onChange: (dueTime) => change({ dueTime, dueDay: values.dueDay }),
            }}
          />
          <FieldNote>Hạn theo công việc mẫu, chỉ siết được, không nới.</FieldNote>
        </>
      )}
      {isFromAbsent && (
        <View style={styles.reset}>
          <ToggleRow
            testID="assign#reset"
            label="Dời hạn"
            value={resetDeadline}
            onChange={(isOn) => change({ resetDeadline: isOn })}
          />
        </View>
      )}
      {isFromAbsent && resetDeadline && (
        <>
          <DayAndTime
            required
            day={{
              label: 'Ngày hết hạn mới',
              testID: 'assign#resetDueDay',
              value: values.resetDueDay,
              error: errors.resetDueDay,
              // Unlike the ordinary due fields, this pair has no `maximumDate`: a day after the
              // task's present deadline can be picked, which is why a reason is asked for below.
              onChange: (resetDueDay) => change({ resetDueDay }),
            }}
            time={{
              label: 'Giờ hết hạn mới',
              testID: 'assign#resetDueTime',
              value: values.resetDueTime,
              // Here, too, the day goes along with the time, as the pair's error is kept under
              // `resetDueDay`.
              onChange: (resetDueTime) => change({ resetDueTime, resetDueDay: values.resetDueDay }),
            }}
          />
          <HrmFormField required label="Lý do dời hạn" error={errors.reason}>
            <TextInput
              multiline
              testID="assign#reason"
              placeholder="Vì sao cần dời hạn"
              value={values.reason}
              onChangeText={(reason) => change({ reason })}
            />
          </HrmFormField>
          <FieldNote>
            {`Một lần nới hạn có vết — ghi lại ai dời, lúc nào.${
              task.overdue ? ' Việc đã quá hạn — chiều đúng hạn vẫn tính theo hạn cũ tới khi hạn mới có hiệu lực.' : ''
            }`}
          </FieldNote>
        </>
      )}
    </VaskFormSection>
  );
}

const styles = StyleSheet.create({
  note: { paddingTop: 12 },
  reset: { borderTopWidth: 1, borderTopColor: NC.divider },
});
