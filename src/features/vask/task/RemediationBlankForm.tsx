/*
 * Asks how a person will put something right: what they will do, an optional short method, and
 * whether it is important. Every edit goes through one form state, and submitting hands over
 * values that the schema has accepted. What the task inherits limits the form: importance can be
 * locked on, and the kinds of evidence are listed for reading only.
 */
import { type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { CButton } from '@/components/CButton';
import { PShadow, Switch } from '@/components/design';
import { HrmFormField } from '@/components/hrm';
import { NC, Text, TextInput, VaskSectionHeader } from '@/components/vask';
import { hrmLayout } from '@/theme/hrmLayout';
import { joinWithDots } from '@/utils/joinWithDots';
import { useFormFields } from '@/hooks/useFormFields';
import { remediationBlankFormSchema } from '@/utils/vask/taskForms';
import { EVIDENCE_ACTION_LABEL } from '@/utils/vask/taskLabels';

/**
 * What the caller receives. shortMethod is always text here, though the person may leave it out.
 */
type Mending = { description: string; shortMethod: string; important: boolean };
type Props = {
  /**
   * False locks the fields, the switch and the submit button together, but leaves the text
   * readable.
   */
  editable: boolean;
  /** The task is important already: the person can't switch that off. */
  inheritedImportant: boolean;
  /**
   * Codes that are turned into labels for display. An empty list hides the whole block, and the
   * list is never part of what is submitted.
   */
  inheritedEvidenceTypes: readonly string[];
  /**
   * Shown as loading on the button; the fields don't react to it.
   */
  submitting: boolean;
  onSubmit: (mending: Mending) => void;
};

/** Before a remediation task gets its checklist, the person describes how they will put things right. */
export function RemediationBlankForm({
  editable,
  inheritedImportant,
  inheritedEvidenceTypes,
  submitting,
  onSubmit,
}: Props) {
  // The switch starts at the inherited value. If that is true, the switch is disabled too, so
  // important stays true up to the submit; if false, the person may choose.
  const { values, errors, accepted, change, check } = useFormFields(remediationBlankFormSchema, {
    description: '',
    shortMethod: '',
    important: inheritedImportant,
  });
  // On submit, check() must pass before anything is sent. The empty shortMethod stands before the
  // spread, so it fills in when accepted has no such key and is overwritten when it has one. The
  // other order would erase what the person typed.
  return (
    <FormCard title="Mô tả cách xử">
      <HrmFormField required label="Đầu việc bạn sẽ làm" error={errors.description}>
        <TextInput
          multiline
          testID="remediation-description-input"
          editable={editable}
          placeholder="Vd: Vệ sinh lại khu vực bếp theo đúng quy trình"
          value={values.description}
          onChangeText={(description) => change({ description })}
          style={styles.description}
        />
      </HrmFormField>
      <HrmFormField label="Cách làm ngắn" helper="Tuỳ chọn" error={errors.shortMethod}>
        <TextInput
          multiline
          testID="remediation-short-method-input"
          editable={editable}
          value={values.shortMethod}
          onChangeText={(shortMethod) => change({ shortMethod })}
        />
      </HrmFormField>
      <View style={[hrmLayout.spread, styles.line]}>
        <Text weight="medium" size={14} color={NC.text.primary}>
          Quan trọng
        </Text>
        <Switch
          accessibilityLabel="Quan trọng"
          value={values.important}
          disabled={!editable || inheritedImportant}
          onValueChange={(important) => change({ important })}
        />
      </View>
      {inheritedEvidenceTypes.length > 0 && (
        <View style={styles.line}>
          <Text size={12} color={NC.grey.g600}>
            Bộ bằng chứng (kế thừa từ đầu việc gốc)
          </Text>
          <Text weight="medium" size={14} color={NC.text.primary}>
            {joinWithDots(...inheritedEvidenceTypes.map((type) => EVIDENCE_ACTION_LABEL[type]))}
          </Text>
        </View>
      )}
      <View style={styles.line}>
        <CButton
          fullWidth
          title="Lưu mô tả cách xử"
          disabled={!editable}
          loading={submitting}
          onPress={() => check() && accepted && onSubmit({ shortMethod: '', ...accepted })}
          testID="remediation-blank-form-submit"
        />
      </View>
    </FormCard>
  );
}

/**
 * Keeps the heading outside the card, so the shadow surrounds the fields alone.
 */
const FormCard = ({ title, children }: { title: string; children: ReactNode }) => (
  <>
    <VaskSectionHeader title={title} />
    <View style={[styles.card, PShadow.z1]}>{children}</View>
  </>
);

/**
 * The line style repeats the horizontal 16 for parts that aren't an HrmFormField, such as the
 * switch and the button.
 */
const styles = StyleSheet.create({
  card: { marginHorizontal: 16, marginBottom: 12, paddingVertical: 8, borderRadius: 12, backgroundColor: NC.bg.paper },
  description: { minHeight: 72, textAlignVertical: 'top' },
  line: { paddingHorizontal: 16, paddingVertical: 8 },
});
