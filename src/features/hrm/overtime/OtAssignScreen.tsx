/*
 * Lets a manager assign one overtime plan to several employees at once. The form hook holds the
 * values, the errors, the selected employees and the sending state, and the sections read from it
 * and write back through partial changes. The number selected drives the first title, the quota
 * section and the button label. An estimate weighs the planned hours against the policy as a hint
 * only, while the form's own canSend decides whether the button works. The outcome for the batch
 * appears in a sheet over the form.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { FormScrollView } from '@/components/FormScrollView';
import { goBack } from '@/components/goBack';
import {
  HrmActionBar,
  HrmBatchResultSheet,
  HrmCallout,
  HrmDateField,
  HrmFormField,
  HrmHeader,
  HrmStatusPill,
  Text,
  TextInput,
} from '@/components/hrm';
import { KeyboardArea } from '@/components/KeyboardArea';
import { Page } from '@/components/layout';
import { hrmLayout } from '@/theme/hrmLayout';
import { HRM_OVERTIME_NAVY } from '@/theme/hrmTones';
import { formatClock } from '@/utils/calendarDays';
import { hrmReasonLiveError, isHrmReasonValid } from '@/utils/hrm/hrmReasonRules';
import { HrmTeamAccessDenied } from '../HrmTeamAccessDenied';
import { useTeamAccess } from '../useTeamAccess';
import { AssignQuotas } from './AssignQuotas';
import { EmployeePicker } from './EmployeePicker';
import { OtTimeFields, OtTypeChips } from './OtPlanFields';
import type { OtPolicy, OtType } from './overtimeApi';
import { OT_REASON_MAX, OT_REASON_MIN } from './overtimeRules';
import { DEFAULT_DAY_LIMIT } from './runningOvertime';
import { type OtAssignForm, useOtAssignForm } from './useOtAssignForm';

/**
 * Typed as a Record over OtType, so adding a type without a hint fails to compile.
 */
const TYPE_HINT: Record<OtType, string> = {
  after_shift: 'Giờ bắt đầu OT phải sau giờ kết thúc ca làm việc.',
  before_shift: 'Giờ kết thúc OT phải trước giờ bắt đầu ca làm việc.',
  no_shift_day: 'Tăng ca vào ngày không có ca — áp hệ số cuối tuần/ngày lễ theo Luật LĐ.',
};

/**
 * The form hook runs before the access check because hooks may not be skipped between renders.
 * Access can change while the screen is mounted.
 */
export function OtAssignScreen() {
  const { allowed } = useTeamAccess();
  const form = useOtAssignForm();
  if (!allowed) return <HrmTeamAccessDenied title="Đăng ký tăng ca" />;

  const { values, errors, change, selected } = form;
  // Zero is treated as "nothing chosen": the title and the button fall back to their plain wording
  // and the quota section isn't mounted. With 3 selected the button reads "Giao OT cho 3 NV".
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

/**
 * The step number is passed in by hand and not counted. The quota section between steps 3 and 4 is
 * not a numbered card, so the numbers stay right whether or not it is shown. A new step needs the
 * later ones renumbered.
 */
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

/**
 * Draws the reason input with a status line below it. The text itself lives in the form, so this
 * component keeps no state.
 */
function Reason({ form: { values, errors, change } }: { form: OtAssignForm }) {
  const { reason } = values;
  // The check on the current text comes first, and the form's own error shows only when that check
  // has nothing to say. The ?? passes on null and undefined alone.
  const error = hrmReasonLiveError(reason) ?? errors.reason;
  // Separate from the error because a reason can be free of errors and still not valid. The line
  // below then has three cases: blank under an error, "Hợp lệ" when valid, and otherwise the
  // minimum length. The counter beside it uses the trimmed length, so spaces at the ends don't
  // count.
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

/**
 * The policy may be null or undefined, and both are handled alike.
 */
type Props = { hours: number | undefined; startTime: Date | null; policy: OtPolicy | null | undefined };

/** Compares the planned hours with the policy. A warning doesn't prevent sending. */
function AssignEstimate({ hours, startTime, policy }: Props) {
  // Only undefined hours hide the estimate. A plan of 0 hours would still be shown, which a plain
  // truth test would prevent.
  if (hours === undefined || !startTime) return null;
  // The empty object stands in for an absent policy, since destructuring null or undefined throws.
  // The three parts are then undefined and are guarded one by one below.
  const { limits, coefficients, nightAllowance } = policy ?? {};
  // A policy without a day limit still gives a verdict, measured against the default. The policy
  // line further down shows "—" in that case and not the default.
  const dayLimit = limits?.day_h ?? DEFAULT_DAY_LIMIT;
  // Reaching the limit exactly is not over it. With a limit of 4, a plan of 4 hours reads "4 giờ
  // dự kiến" and one of 4.5 reads "Vượt trần 4h/ngày".
  const isOver = hours > dayLimit;
  // The first five characters of the night window are its opening time, and the two clocks are
  // compared as text, which relies on two-digit hours on both sides. With "22:00" a start at 22:30
  // gives true and one at 21:59 gives false. The || also replaces an empty string, which ?? would
  // let through. When the plan is over the limit, the night chip gives way to the warning.
  const isAtNight = formatClock(startTime) >= (nightAllowance?.khung_dem?.slice(0, 5) || '22:00');
  return (
    <>
      <HrmCallout tone={isOver ? 'danger' : 'info'} icon={isOver ? 'warning' : 'time-outline'}>
        <Text weight="semibold" size={14} narrowSize={13}>
          {isOver ? `Vượt trần ${dayLimit}h/ngày` : `${hours} giờ dự kiến`}
        </Text>
        {isAtNight && !isOver && (
          <View style={styles.chip}>
            <HrmStatusPill label="+ Phụ cấp đêm" tone="purple" icon="moon" />
          </View>
        )}
      </HrmCallout>
      {limits && coefficients && (
        <Text size={12} color="on-surface-variant" style={styles.policy}>
          {`Hệ số: ngày thường x${coefficients.ngay_thuong ?? '—'} · cuối tuần x${coefficients.cuoi_tuan ?? '—'} · ngày lễ x${coefficients.ngay_le ?? '—'}. Trần ${limits.day_h ?? '—'}h/ngày · ${limits.month_h ?? '—'}h/tháng · ${limits.year_h ?? '—'}h/năm.`}
          {isAtNight &&
            nightAllowance &&
            ` Khung đêm ${nightAllowance.khung_dem ?? '—'} — phụ cấp ${nightAllowance.phu_cap_dem_pct ?? '—'}%.`}
        </Text>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  // No padding at the sides: the fields have their own.
  card: { padding: 0, paddingTop: 14 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingHorizontal: 16, paddingBottom: 4 },
  badge: { ...hrmLayout.center, width: 24, height: 24, borderRadius: 12, backgroundColor: HRM_OVERTIME_NAVY },
  hint: { paddingHorizontal: 16, paddingBottom: 12 },
  chip: { marginTop: 2 },
  policy: { paddingHorizontal: 16, paddingBottom: 14 },
});
