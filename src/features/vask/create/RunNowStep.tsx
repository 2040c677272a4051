/*
 * Lets someone pick one of the store's templates and adds what a single run of it needs: a
 * deadline, optionally an assignee, and minutes for the approval where they apply. The edited
 * values live in the live form, which tests them together with facts from the picked template and
 * the store's people. The outcome of that test feeds the list of blockers, the field errors and
 * the submit button. A tap on the button turns the accepted values into a request and passes it
 * up; sending it is the parent's job.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { HrmCallout, HrmIcon, HrmSelectField, HrmSelectSheet } from '@/components/hrm';
import { NC, Text, VASK_MARK_LABEL, VaskFormSection } from '@/components/vask';
import { joinQueries } from '@/services/query/joinQueries';
import { hrmLayout } from '@/theme/hrmLayout';
import { joinWithDots } from '@/utils/joinWithDots';
import type { VaskWorkTemplate } from '@/utils/vask/operationRecords';
import { TASK_CLOSING_METHOD } from '@/utils/vask/taskCodes';
import { CLOSING_METHOD_LABEL, EVIDENCE_TYPE_LABEL } from '@/utils/vask/taskLabels';
import type { WorkTemplateRun } from '../data/newWorkApi';
import { useActiveWorkTemplatesForRunNowQuery } from '../data/useExtraWorkQueries';
import { AssigneePickerField } from './AssigneePickerField';
import { AssigneePickerSheet } from './AssigneePickerSheet';
import { CreationForm } from './CreationForm';
import { DeadlineSection } from './DeadlineSection';
import { DigitsField } from './DigitsField';
import { FieldNote } from './FieldNote';
import { formBlockers } from './formBlockers';
import {
  asksApprovalOfRun,
  EMPTY_RUN,
  runOf,
  runToTest,
  runWorkTemplateSchema,
  templateJobTitles,
} from './newTaskRules';
import { useLiveForm } from './useLiveForm';
import { useOfStore } from './useOfStore';
import { useStorePeople } from './useStorePeople';

/**
 * Shared by the forms behind the lanes; `Request` is what that form sends. The parent owns the
 * sending and reports it back through `submitting`.
 */
export type LaneProps<Request> = {
  locationId: string;
  /**
   * `name` travels beside the request because a run refers to its template and doesn't carry the
   * name itself. A parent whose request already has a name can ignore it.
   */
  onSubmit: (request: Request, name: string) => void;
  onChangeLane: () => void;
  submitting: boolean;
};

/** The form for a task made from one of the store's templates. */
export function RunNowStep({ locationId, onSubmit, onChangeLane, submitting }: LaneProps<WorkTemplateRun>) {
  const templates = useActiveWorkTemplatesForRunNowQuery({ locationId });
  // The same object goes to the assignee field and to the assignee sheet, so both work on one list
  // of people.
  const people = useStorePeople(locationId);
  const [isPicking, setIsPicking] = useState(false);
  // Finds nothing while the list is loading, before a choice, and when a refetch no longer
  // contains the chosen template. The rest of the form then behaves as if no template were picked.
  const templateOf = (wanted: string) => templates.data?.find(({ id }) => id === wanted);
  // The values are adjusted before they are tested. The template decides whether the minutes
  // count, and the assignee's id is looked up among the store's people, so an id that isn't found
  // there is tested as no assignee rather than sent along.
  const form = useLiveForm(
    runWorkTemplateSchema,
    () => EMPTY_RUN,
    (values) => ({
      ...runToTest(values, templateOf(values.workTemplateId)),
      assigneeId: people.find(values.assigneeId)?.id,
    }),
  );
  const { values, accepted, errorOf, change, put } = form;
  const assignee = people.find(values.assigneeId);
  // A template and an assignee belong to one store, so both choices are cleared when the store
  // changes. The deadline isn't part of this patch, as it doesn't depend on the store.
  useOfStore(locationId, () => put({ workTemplateId: '', assigneeId: undefined }));

  const template = templateOf(values.workTemplateId);
  // Undefined and 0 both count as missing. This looks at the raw values and blocks the button by
  // itself, with its own message at the minutes field. With any closing method other than
  // approval, or with no template, it is false.
  const lacksMinutes = template?.closingMethod === TASK_CLOSING_METHOD.APPROVAL && !values.approvalDueAtMinutes;
  // An empty string when there are no titles to show, which makes the note under the assignee fall
  // back to its general wording.
  const titles = templateJobTitles(template);
  // Opening the picker doubles as the retry after a failed load. The sheet opens without waiting
  // for the answer, since it shows the state of the query itself.
  const openTemplates = () => {
    if (templates.isError) void templates.refetch();
    setIsPicking(true);
  };
  return (
    <>
      <CreationForm
        blockedTitle="Chưa tạo được"
        blockers={formBlockers(form.tested)}
        secondary={{ label: 'Huỷ', disabled: submitting, onPress: onChangeLane }}
        primary={{
          testID: 'newTask#submit',
          label: 'Tạo',
          loading: submitting,
          disabled: !accepted || lacksMinutes,
          // `accepted` holds the values as the schema returned them, and is missing while a rule
          // is unmet. `template` is checked too because its name is sent along, and the template
          // may have dropped out of the list since it was picked.
          onPress: () => accepted && template && onSubmit(runOf(accepted, locationId), template.name),
        }}
      >
        <VaskFormSection title="Công việc mẫu">
          <HrmSelectField
            required
            testID="newTask#template"
            label="Chọn công việc mẫu"
            leadingIcon="document-text"
            value={template && { title: template.name }}
            placeholder={templates.isLoading ? 'Đang tải…' : 'Chọn công việc mẫu'}
            disabled={templates.isLoading}
            error={errorOf('workTemplateId')}
            onPress={openTemplates}
          />
          <FieldNote>Danh sách chỉ gồm công việc mẫu đang hiệu lực tại cửa hàng đang chọn.</FieldNote>
          {templates.isError && !templates.data && (
            <HrmCallout tone="warning" icon="cloud-offline">
              Không tải được danh sách công việc mẫu — kiểm tra kết nối rồi thử lại.
            </HrmCallout>
          )}
        </VaskFormSection>
        {!!template?.checklistPreview?.length && <TemplateItems items={template.checklistPreview} />}
        <DeadlineSection values={values} onChange={change} errorOf={errorOf} />
        <VaskFormSection title="Người chịu trách nhiệm">
          <AssigneePickerField people={people} value={assignee} onClear={() => change({ assigneeId: undefined })} />
          {!assignee && (
            <FieldNote>
              {titles
                ? `Chưa ai nhận — theo chức danh của khuôn: ${titles}`
                : 'Chưa ai nhận — hệ thống giao theo chức danh của khuôn.'}
            </FieldNote>
          )}
        </VaskFormSection>
        {asksApprovalOfRun(template) && (
          <VaskFormSection title="Hạn nghiệm thu">
            <DigitsField
              testID="newTask#approvalMinutes"
              label="Phút sau khi báo xong"
              placeholder="VD: 120"
              value={values.approvalDueAtMinutes}
              onChange={(approvalDueAtMinutes) => change({ approvalDueAtMinutes })}
              error={errorOf('approvalDueAtMinutes') ?? (lacksMinutes ? 'Nhập số phút sau khi báo xong' : undefined)}
              helper="Chỉ áp dụng nếu khuôn này có cách đóng nghiệm thu."
            />
          </VaskFormSection>
        )}
      </CreationForm>
      <HrmSelectSheet
        visible={isPicking}
        title="Chọn công việc mẫu"
        searchable
        searchPlaceholder="Tìm theo tên"
        items={(templates.data ?? []).map((each) => ({
          id: each.id,
          title: each.name,
          subtitle: templateJobTitles(each),
          meta: each.important ? VASK_MARK_LABEL.important : undefined,
        }))}
        selectedId={values.workTemplateId}
        emptyText="Không có công việc mẫu đang hiệu lực"
        state={joinQueries(templates)}
        onSelect={(workTemplateId) => change({ workTemplateId })}
        onClose={() => setIsPicking(false)}
      />
      <AssigneePickerSheet
        people={people}
        selectedId={values.assigneeId}
        onSelect={(assigneeId) => change({ assigneeId })}
      />
    </>
  );
}

/**
 * A read-only list, so the index will do as the key, even if two items have the same name. Numbers
 * start at 1, and the divider is left out above the first item. An evidence type without a label
 * is shown by its code, so an unfamiliar one doesn't vanish from the line.
 */
const TemplateItems = ({ items }: { items: NonNullable<VaskWorkTemplate['checklistPreview']> }) => (
  <VaskFormSection title="Đầu việc của khuôn (chỉ đọc)">
    {items.map(({ name, important, closingMethod, requiredEvidenceTypes }, index) => (
      <View key={index} style={[styles.item, index > 0 && styles.divider]}>
        <Text size={14} color={NC.grey.g500}>{`${index + 1}.`}</Text>
        <View style={hrmLayout.fill}>
          <Text size={14} numberOfLines={2} color={NC.text.primary}>
            {name}
          </Text>
          <Text size={12} color={NC.text.secondary}>
            {joinWithDots(
              CLOSING_METHOD_LABEL[closingMethod],
              (requiredEvidenceTypes ?? []).map((type) => EVIDENCE_TYPE_LABEL[type] ?? type).join(' + '),
            )}
          </Text>
        </View>
        {important && (
          <View accessible accessibilityLabel={VASK_MARK_LABEL.important}>
            <HrmIcon name="flag" size={16} color={NC.status.rejected} />
          </View>
        )}
      </View>
    ))}
  </VaskFormSection>
);

const styles = StyleSheet.create({
  item: { flexDirection: 'row', gap: 8, paddingHorizontal: 16, paddingVertical: 10 },
  divider: { borderTopWidth: 1, borderTopColor: NC.divider },
});
