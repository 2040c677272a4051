/*
 * Lists the tasks of the chosen set with the person picked for each, and reports a tap by the
 * task's index so that the parent can open its picker. The picks live in the form, while names and
 * job titles come from a query for the store and the form's day. The two are joined by ID on each
 * render. Nobody has to be picked: an empty row tells that the task waits for someone with the
 * right job title.
 */
import { StyleSheet, View } from 'react-native';
import { HrmIcon, HrmSelectorTrigger } from '@/components/hrm';
import { NC, Text, VaskFormSection } from '@/components/vask';
import { hrmLayout } from '@/theme/hrmLayout';
import { useEligibleAssigneesQuery } from '../data/useAssignmentQueries';
import { FieldNote } from '../create/FieldNote';
import type { EventSetForm } from './useEventSetForm';

type Props = { form: EventSetForm; storeId: string; onPick: (index: number) => void };

/** The tasks of the chosen set, and who gets them. */
export function EventTaskRows({ form, storeId, onPick }: Props) {
  // `offTitle` holds IDs of work templates, not of people. Its warning needs an assignee too, and
  // it doesn't block the choice.
  const { taskDeadlines, offTitle } = form.values;
  const people = useEligibleAssigneesQuery({ locationId: storeId, ngayCa: form.day }).data;
  return (
    <VaskFormSection title={`Công việc của bộ (${taskDeadlines.length})`}>
      <View style={styles.note}>
        <FieldNote>
          Chọn người cho từng việc nếu muốn giao ngay. Để trống thì việc chờ người nhận theo chức danh.
        </FieldNote>
      </View>
      {taskDeadlines.map(({ workTemplateId, name, assigneeId }, index) => {
        // The chosen person can be absent from the list, for instance while it loads. The row then
        // says only that someone was chosen, without a name or job title.
        const person = people?.find(({ id }) => id === assigneeId);
        // The template's ID is the key, so a set must not contain the same one twice. `index`
        // counts from 0 for the callback, and from 1 in the visible title.
        return (
          <View key={workTemplateId} style={styles.row}>
            <Text weight="semibold" size={14} numberOfLines={2} color={NC.text.primary} style={hrmLayout.inset}>
              {`${index + 1}. ${name}`}
            </Text>
            <HrmSelectorTrigger
              testID={`eventSet#assignee-${index}`}
              leadingIcon="person"
              leadingTone="info"
              placeholder="Chưa ai nhận theo chức danh"
              value={assigneeId && (person?.fullName ?? 'Đã chọn người')}
              onPress={() => onPick(index)}
            >
              {!!person?.jobTitle && (
                <Text size={12} color={NC.text.secondary}>
                  {person.jobTitle}
                </Text>
              )}
            </HrmSelectorTrigger>
            {!!assigneeId && offTitle.includes(workTemplateId) && (
              <View style={[hrmLayout.row, styles.warning]}>
                <HrmIcon name="warning" size={16} color={NC.warning.main} />
                <Text size={12} color={NC.warning.main} style={hrmLayout.fill}>
                  Người này khác chức danh yêu cầu của công việc — vẫn giao được.
                </Text>
              </View>
            )}
          </View>
        );
      })}
    </VaskFormSection>
  );
}

const styles = StyleSheet.create({
  note: { paddingTop: 12 },
  row: { paddingTop: 12, borderTopWidth: 1, borderTopColor: NC.divider },
  warning: { paddingHorizontal: 16, paddingBottom: 12 },
});
