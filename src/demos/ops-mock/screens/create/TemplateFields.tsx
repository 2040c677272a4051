/*
 * Shows the field that opens the template picker and, once a template is chosen, a read-only list
 * of its steps. It keeps no state: the template comes from the form, and onPick asks the parent to
 * open the sheet.
 */
import { StyleSheet, View } from 'react-native';
import { Text } from '@/components/hrm';
import { OPS_EVIDENCE_LABEL, OPS_STEP_KIND_LABEL, type OpsStepTemplate } from '../..';
import { OC, OPS_TEXT, OpsHint, OpsPickerField, OpsSection } from '../../components';
import type { TaskForm } from './useTaskForm';

/**
 * Describes how a step is measured. A "so-do" step with a range from 2 to 8 and the unit "cm"
 * gives "Số đo · vùng đạt 2–8 cm". Both conditions must hold, as the range is optional and its
 * bounds are read directly.
 */
const kindOf = ({ kind, range }: OpsStepTemplate) =>
  kind === 'so-do' && range
    ? `Số đo · vùng đạt ${range.min}–${range.max} ${range.unit}`
    : OPS_STEP_KIND_LABEL['danh-dau'];

/** The template to run, and the steps that it has. */
export const TemplateFields = ({ template, onPick }: Pick<TaskForm, 'template'> & { onPick: () => void }) => (
  <>
    <OpsSection title="Chọn công việc mẫu">
      <OpsPickerField
        testID="CreateTaskScreen#pickTemplate"
        label="Công việc mẫu"
        placeholder="Chọn công việc mẫu đang hiệu lực"
        value={template && `${template.name} · ${template.roleTitle}`}
        hint="Danh sách chỉ gồm công việc mẫu đang hiệu lực tại cửa hàng của bạn."
        onPress={onPick}
      />
    </OpsSection>
    {template && (
      <OpsSection title="Đầu việc của khuôn (chỉ đọc)">
        {template.steps.map((step, index) => (
          <View key={step.name} style={[styles.step, index > 0 && styles.divided]}>
            <Text weight="semibold" {...OPS_TEXT.title} color={OC.text.primary}>
              {`${index + 1}. ${step.name}`}
            </Text>
            <OpsHint>
              {`${kindOf(step)} · ${step.evidenceRequired.map((kind) => OPS_EVIDENCE_LABEL[kind]).join(' + ')}`}
            </OpsHint>
          </View>
        ))}
      </OpsSection>
    )}
  </>
);

/**
 * The divider is a top border applied from the second step on, so no line is drawn above the
 * first.
 */
const styles = StyleSheet.create({
  step: { gap: 2, paddingHorizontal: 16, paddingVertical: 10 },
  divided: { borderTopWidth: 1, borderTopColor: OC.divider },
});
