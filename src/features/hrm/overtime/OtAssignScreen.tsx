import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { FormScrollView } from '@/components/FormScrollView';
import { goBack } from '@/components/goBack';
import {
  HrmActionBar,
  HrmBatchResultSheet,
  HrmDateField,
  HrmFormField,
  HrmHeader,
  Text,
  TextInput,
} from '@/components/hrm';
import { KeyboardArea } from '@/components/KeyboardArea';
import { Page } from '@/components/layout';
import { hrmLayout } from '@/theme/hrmLayout';
import { HRM_OVERTIME_NAVY } from '@/theme/hrmTones';
import { hrmReasonLiveError, isHrmReasonValid } from '@/utils/hrm/hrmReasonRules';
import { HrmTeamAccessDenied } from '../HrmTeamAccessDenied';
import { useTeamAccess } from '../useTeamAccess';
import { AssignEstimate } from './AssignEstimate';
import { AssignQuotas } from './AssignQuotas';
import { EmployeePicker } from './EmployeePicker';
import { OtTimeFields, OtTypeChips } from './OtPlanFields';
import type { OtType } from './overtimeApi';
import { OT_REASON_MAX, OT_REASON_MIN } from './overtimeRules';
import { useOtAssignForm, type OtAssignForm } from './useOtAssignForm';

const TYPE_HINT: Record<OtType, string> = {
  after_shift: 'Giờ bắt đầu OT phải sau giờ kết thúc ca làm việc.',
  before_shift: 'Giờ kết thúc OT phải trước giờ bắt đầu ca làm việc.',
  no_shift_day: 'Tăng ca vào ngày không có ca — áp hệ số cuối tuần/ngày lễ theo Luật LĐ.',
};

export function OtAssignScreen() {
  const { allowed } = useTeamAccess();
  const form = useOtAssignForm();
  if (!allowed) return <HrmTeamAccessDenied title="Đăng ký tăng ca" />;

  const { values, errors, change, selected } = form;
  const chosen = selected.size;
  return (
    <Page edges={[]} style={hrmLayout.screen}>
      <HrmHeader closes title="Đăng ký tăng ca" subtitle="Cho nhân viên trong đội" />
      <KeyboardArea>
        <FormScrollView room={28} contentContainerStyle={hrmLayout.form}>
          <SectionCard step={1} title={chosen ? `Chọn nhân viên · ${chosen} đã chọn` : 'Chọn nhân viên'}>
            <EmployeePicker form={form} />
          </SectionCard>
          <SectionCard step={2} title="Loại tăng ca">
            <OtTypeChips name="OtAssignScreen" value={values.type} onChange={(type) => change({ type })} />
            <Text size={13} narrowSize={12} color="on-surface-variant" style={styles.hint}>
              {TYPE_HINT[values.type]}
            </Text>
          </SectionCard>
          <SectionCard step={3} title="Giờ tăng ca dự kiến">
            <HrmDateField
              testID="OtAssignScreen#dateField"
              label="Ngày"
              required
              value={values.date}
              error={errors.date}
              onChange={(date) => change({ date })}
              style={hrmLayout.field}
            />
            <OtTimeFields name="OtAssignScreen" values={values} errors={errors} onChange={change} />
            <AssignEstimate hours={form.hours} startTime={values.startTime} policy={form.policy} />
          </SectionCard>
          {chosen > 0 && <AssignQuotas form={form} />}
          <SectionCard step={4} title="Lý do tăng ca">
            <Reason form={form} />
          </SectionCard>
        </FormScrollView>
        <HrmActionBar
          secondary={{ label: 'Huỷ', onPress: goBack }}
          primary={{
            testID: 'OtAssignScreen#btnSubmit',
            label: chosen ? `Giao OT cho ${chosen} NV` : 'Giao OT',
            disabled: !form.canSend,
            loading: form.isSending,
            onPress: form.send,
          }}
        />
      </KeyboardArea>
      <HrmBatchResultSheet {...form.resultSheet} />
    </Page>
  );
}

const SectionCard = ({ step, title, children }: { step: number; title: string; children: ReactNode }) => (
  <View style={[hrmLayout.card, styles.card]}>
    <View style={styles.head}>
      <View style={styles.badge}>
        <Text weight="bold" size={13} color="on-primary">
          {step}
        </Text>
      </View>
      <Text accessibilityRole="header" weight="semibold" size={15} narrowSize={14} style={hrmLayout.shrink}>
        {title}
      </Text>
    </View>
    {children}
  </View>
);

function Reason({ form: { values, errors, change } }: { form: OtAssignForm }) {
  const { reason } = values;
  const error = hrmReasonLiveError(reason) ?? errors.reason;
  const isValid = isHrmReasonValid(reason);
  return (
    <>
      <HrmFormField label="Lý do tăng ca" required error={error}>
        <TextInput
          testID="OtAssignScreen#inputReason"
          multiline
          maxLength={OT_REASON_MAX}
          value={reason}
          onChangeText={(text) => change({ reason: text })}
          placeholder="VD: Nhà hàng đông khách cuối tuần, thiếu nhân sự ca chiều — cần hỗ trợ thêm 2h sau ca."
        />
      </HrmFormField>
      <View style={[hrmLayout.spread, styles.hint]}>
        <Text size={12} color={isValid ? 'success-strong' : 'on-surface-variant'}>
          {error ? '' : isValid ? 'Hợp lệ' : `Tối thiểu ${OT_REASON_MIN} ký tự`}
        </Text>
        <Text size={12} color="on-surface-variant">{`${reason.trim().length}/${OT_REASON_MAX}`}</Text>
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  // Its fields bring their own distance from the sides.
  card: { padding: 0, paddingTop: 14 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingHorizontal: 16, paddingBottom: 4 },
  badge: {
    width: 24,
    height: 24,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 12,
    backgroundColor: HRM_OVERTIME_NAVY,
  },
  hint: { paddingHorizontal: 16, paddingBottom: 12 },
});
