/*
 * Draws the inputs of a task written by hand: its name and role title, one section for each step,
 * and a button that adds a step. No state is kept here, since the values come from the form object
 * and edits go back through its functions. A step section reports just the fields that changed,
 * and form.changeStep merges them into the step with that key. That merge also ties the close mode
 * to the important switch, so the chips show what the form settled on, which can differ from the
 * chip that was tapped.
 */
import { Pressable, StyleSheet } from 'react-native';
import { Icon } from '@/components/design';
import { HrmFormField, Text, TextInput } from '@/components/hrm';
import { SteadyRows } from '@/components/SteadyRows';
import { hrmLayout } from '@/theme/hrmLayout';
import { withToggled } from '@/utils/withToggled';
import { OPS_CLOSE_MODE_LABEL, OPS_EVIDENCE_LABEL, type OpsCustomStep } from '../..';
import { OC, OPS_TEXT, OpsChipField, OpsChoiceChips, OpsSection, OpsToggleRow, RED } from '../../components';
import type { TaskForm } from './useTaskForm';

/**
 * The chips appear in this order. "as const" keeps the literal types, so that each value can index
 * the label table and fit the step's type.
 */
const EVIDENCE_KINDS = ['anh', 'video', 'danh-dau'] as const;
const CLOSE_MODES = ['tu-dong', 'nghiem-thu'] as const;

/** The fields of a hand-written task. */
export function CustomFields({ form }: { form: TaskForm }) {
  // Has at least one entry: the form starts with one step, and the remove button is withheld from
  // the last one left.
  const { steps } = form;
  // Edits and removals go by key, while numbering goes by position. If the steps with keys 0, 1
  // and 2 lose key 1, the section with key 2 is renumbered from 3 to 2 but keeps its identity in
  // React, and its edits still reach the right step.
  return (
    <>
      <OpsSection title="Công việc">
        <HrmFormField required label="Tên công việc">
          <TextInput
            testID="CreateTaskScreen#name"
            placeholder="Vd: Xử lý rò rỉ nước khu bếp"
            value={form.name}
            onChangeText={form.setName}
          />
        </HrmFormField>
        <HrmFormField label="Chức danh thực hiện" helper="Để trống nếu đã chọn người chịu trách nhiệm.">
          <TextInput
            testID="CreateTaskScreen#roleTitle"
            placeholder="Vd: Nhân viên bảo trì"
            value={form.roleTitle}
            onChangeText={form.setRoleTitle}
          />
        </HrmFormField>
      </OpsSection>
      {/* When a step is removed, the next one moves up under the finger. */}
      <SteadyRows>
        {steps.map(({ key, step }, index) => (
          <StepFields
            key={key}
            step={step}
            index={index}
            onChange={(change) => form.changeStep(key, change)}
            onRemove={steps.length > 1 ? () => form.removeStep(key) : undefined}
          />
        ))}
      </SteadyRows>
      <Pressable
        testID="CreateTaskScreen#addStep"
        accessibilityRole="button"
        onPress={form.addStep}
        style={({ pressed }) => [styles.add, pressed && hrmLayout.pressed]}
      >
        <Icon name="solar:add-circle-bold-duotone" size={20} color={OC.primary.dark} />
        <Text weight="bold" {...OPS_TEXT.title} color={OC.primary.dark}>
          Thêm đầu việc
        </Text>
      </Pressable>
    </>
  );
}

type StepProps = {
  step: OpsCustomStep;
  /**
   * Counts from 0. The visible title adds 1, but the test IDs use it as it is, so "Đầu việc 1" has
   * the test ID ending in "stepName-0".
   */
  index: number;
  /**
   * Takes only the changed fields. The rest of the step is left as it was.
   */
  onChange: (change: Partial<OpsCustomStep>) => void;
  /**
   * Left out when this is the only step, which hides the remove button. The form's addStep reads
   * the last entry to make the next key and needs the list not to be empty.
   */
  onRemove?: () => void;
};

function StepFields({ step, index, onChange, onRemove }: StepProps) {
  // While important is on, tapping "tu-dong" changes nothing, because the form sets the mode back
  // to "nghiem-thu". Turning important off does not bring the earlier mode back, so the user has
  // to choose it again.
  const { important, closeMode, evidenceRequired } = step;
  const title = `Đầu việc ${index + 1}`;
  // The pass condition is asked for only with "tu-dong". Its text stays in the step while the
  // field is hidden, and shows again if the mode is switched back.
  return (
    <OpsSection
      title={title}
      right={
        onRemove && (
          <Pressable
            testID={`CreateTaskScreen#removeStep-${index}`}
            accessibilityRole="button"
            accessibilityLabel={`Bỏ ${title}`}
            hitSlop={14}
            onPress={onRemove}
          >
            <Text weight="bold" {...OPS_TEXT.small} color={RED.color}>
              Bỏ
            </Text>
          </Pressable>
        )
      }
    >
      <HrmFormField required label="Tên đầu việc">
        <TextInput
          testID={`CreateTaskScreen#stepName-${index}`}
          placeholder="Vd: Khoá van và lau khô sàn"
          value={step.name}
          onChangeText={(name) => onChange({ name })}
        />
      </HrmFormField>
      <OpsChipField required label="Bộ bằng chứng">
        <OpsChoiceChips
          items={EVIDENCE_KINDS.map((value) => ({ value, label: OPS_EVIDENCE_LABEL[value] }))}
          value={evidenceRequired}
          onChange={(kind) => onChange({ evidenceRequired: withToggled(evidenceRequired, kind) })}
        />
      </OpsChipField>
      <OpsToggleRow
        testID={`CreateTaskScreen#important-${index}`}
        label="Đầu việc Quan trọng"
        color={RED.color}
        value={important}
        onChange={(value) => onChange({ important: value })}
      />
      <OpsChipField
        label="Cách đóng"
        helper={
          important
            ? 'Bật Quan trọng thì cách đóng khoá về Nghiệm thu — việc quan trọng luôn có người duyệt.'
            : undefined
        }
      >
        <OpsChoiceChips
          items={CLOSE_MODES.map((value) => ({ value, label: OPS_CLOSE_MODE_LABEL[value] }))}
          value={closeMode}
          onChange={(value) => onChange({ closeMode: value })}
        />
      </OpsChipField>
      {closeMode === 'tu-dong' && (
        <HrmFormField required label="Điều kiện đạt" helper="Đầu việc đặt tự đóng thì bắt buộc khai điều kiện đạt.">
          <TextInput
            testID={`CreateTaskScreen#passCondition-${index}`}
            placeholder="Vd: Sàn khô, không còn rò rỉ"
            value={step.passCondition}
            onChangeText={(passCondition) => onChange({ passCondition })}
          />
        </HrmFormField>
      )}
    </OpsSection>
  );
}

const styles = StyleSheet.create({
  add: {
    minHeight: 48,
    marginHorizontal: 16,
    marginTop: 12,
    flexDirection: 'row',
    gap: 8,
    borderWidth: 1.5,
    borderStyle: 'dashed',
    borderColor: OC.primary.main,
    borderRadius: 12,
    ...hrmLayout.center,
  },
});
