/*
 * Lets an approver hand their approvals to someone else for a period. The screen first checks the
 * permission and only then mounts the form page. `useDelegationForm` owns the values, errors,
 * candidates and sending; the page passes each input to it and redraws from what it returns. The
 * delegatee is chosen in a sheet, whose open state is the only state kept here.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import {
  HrmAccessDenied,
  HrmActionBar,
  HrmChipGroup,
  HrmDateField,
  HrmHeader,
  HrmIcon,
  HrmSelectField,
  HrmSelectSheet,
  Text,
} from '@/components/hrm';
import { FormScrollView } from '@/components/FormScrollView';
import { goBack } from '@/components/goBack';
import { KeyboardArea } from '@/components/KeyboardArea';
import { Page } from '@/components/layout';
import { hrmLayout } from '@/theme/hrmLayout';
import { TONE_TEXT } from '@/theme/hrmTones';
import { readHrmServerMessage } from '@/utils/hrm/hrmErrors';
import { HRM_PERMISSIONS } from '@/utils/permissions';
import { formatVnDate } from '@/utils/vietnamTime';
import { useHrmPermission } from '../../useHrmPermission';
import { requestTypeLabel } from '../requestTypes';
import { daysLater, periodDays } from './delegationRules';
import { DelegationReasonField } from './DelegationReasonField';
import { useDelegationForm, type DelegationForm } from './useDelegationForm';

/**
 * A value for the chip alone: the change handler turns it into `chooseAllTypes`, so it isn't
 * passed on as a request type's code.
 */
const ALL = 'all';
/**
 * The request types that can be chosen one by one; a code added here gets its chip through
 * `requestTypeLabel`.
 */
const DELEGATION_TYPE_CHOICES = ['leave_request', 'overtime_request', 'attendance_correction', 'shift_swap'];
const TYPE_CHIPS = [
  ...DELEGATION_TYPE_CHOICES.map((code) => ({ value: code, label: requestTypeLabel(code) })),
  { value: ALL, label: 'Tất cả' },
];

/**
 * The form is a component of its own so that its hook doesn't run for somebody without the
 * permission. A hook can't be called conditionally, so merging the two would start the form's work
 * before the refusal.
 */
export function DelegationCreateScreen() {
  const { allowed } = useHrmPermission(HRM_PERMISSIONS.APPROVAL_INBOX);
  return allowed ? <DelegationFormPage /> : <HrmAccessDenied title="Uỷ quyền duyệt đơn" />;
}

/**
 * With all types chosen, only the chip “Tất cả” is lit, whatever `typeCodes` holds. The end picker
 * starts one day after the chosen start, so a start on 20/05 allows 21/05 at the earliest. An
 * error about the end date replaces the green line with the period, so the two never show
 * together.
 */
function DelegationFormPage() {
  const form = useDelegationForm();
  // `candidates` feeds both the field and the sheet. The sheet offers a search from the seventh
  // person on, and shows the employee code where job title and unit are both missing.
  const { values, errors, candidates } = form;
  // Set by the delegatee field and cleared by the sheet's `onClose`; choosing a person doesn't
  // clear it here.
  const [isChoosing, setIsChoosing] = useState(false);
  return (
    <Page edges={[]} style={hrmLayout.screen}>
      <HrmHeader title="Uỷ quyền duyệt đơn" subtitle="Khi bạn vắng mặt" />
      <KeyboardArea>
        <FormScrollView room={32} contentContainerStyle={hrmLayout.form}>
          <View style={[hrmLayout.inset, styles.intro]}>
            <Text accessibilityRole="header" weight="bold" size={18} narrowSize={16}>
              Tạo uỷ quyền mới
            </Text>
            <Text size={13} narrowSize={12} color="on-surface-variant">
              Không transitive — người được uỷ quyền không thể uỷ tiếp.
            </Text>
          </View>

          <View style={hrmLayout.field}>
            <FieldLabel required>Người nhận uỷ quyền</FieldLabel>
            <DelegateeField form={form} onOpen={() => setIsChoosing(true)} />
          </View>

          <View style={hrmLayout.field}>
            <FieldLabel required>Loại đơn được uỷ quyền</FieldLabel>
            <HrmChipGroup
              testID="Delegation#type"
              items={TYPE_CHIPS}
              value={values.allTypes ? [ALL] : values.typeCodes}
              onChange={(code) => (code === ALL ? form.chooseAllTypes() : form.chooseType(code))}
            />
            <Text size={12} color="on-surface-variant">
              {typesHint(values)}
            </Text>
            <ErrorLine>{errors.requestTypeCodes}</ErrorLine>
          </View>

          <View style={hrmLayout.field}>
            <FieldLabel>Khoảng thời gian</FieldLabel>
            <View style={styles.dates}>
              <HrmDateField
                testID="Delegation#start"
                label="Từ ngày"
                value={values.start}
                minimumDate={form.openedAt}
                style={hrmLayout.fill}
                onChange={form.chooseStart}
              />
              <HrmDateField
                testID="Delegation#end"
                label="Đến ngày"
                value={values.end}
                minimumDate={daysLater(values.start, 1)}
                style={hrmLayout.fill}
                onChange={form.chooseEnd}
              />
            </View>
            {errors.endAt ? (
              <ErrorLine>{errors.endAt}</ErrorLine>
            ) : (
              <Text size={12} color={TONE_TEXT.success} style={styles.note}>
                {`Hiệu lực ${formatVnDate(values.start.toISOString())} – ${formatVnDate(values.end.toISOString())} (${periodDays(values.start, values.end)} ngày)`}
              </Text>
            )}
          </View>

          <DelegationReasonField
            label="Lý do đi vắng"
            placeholder="VD: Đi công tác Hà Nội 5 ngày từ 20/05 đến 25/05..."
            value={values.reason}
            error={errors.reason}
            onChange={form.write}
          />
        </FormScrollView>
        <HrmActionBar
          secondary={{ label: 'Huỷ', onPress: goBack }}
          primary={{
            testID: 'Delegation#send',
            label: 'Kích hoạt uỷ quyền',
            disabled: !form.canSend,
            loading: form.isBusy,
            // `void` drops the promise, as the button doesn't wait for it. Progress and failure
            // therefore have to reach the page through `form`, as `isBusy` does for the spinner.
            onPress: () => void form.send(),
          }}
        />
      </KeyboardArea>
      <HrmSelectSheet
        visible={isChoosing}
        title="Người nhận uỷ quyền"
        items={candidates.map(({ id, fullName, jobTitleName, orgUnit, employeeCode }) => ({
          id,
          title: fullName,
          subtitle: [jobTitleName, orgUnit?.name].filter(Boolean).join(' · ') || employeeCode,
        }))}
        selectedId={values.delegateeId}
        searchable={candidates.length > 6}
        searchPlaceholder="Tìm nhân sự"
        emptyText="Không có nhân sự cấp dưới"
        onSelect={form.chooseDelegatee}
        onClose={() => setIsChoosing(false)}
      />
    </Page>
  );
}

/**
 * Explains the current choice under the chips. `allTypes` is tested first because it outweighs any
 * single codes; with neither, the text asks for a choice.
 */
function typesHint({ allTypes, typeCodes }: DelegationForm['values']): string {
  if (allTypes) return 'Uỷ quyền duyệt mọi loại đơn gửi tới bạn.';
  return typeCodes.length ? 'Chỉ uỷ quyền các loại đơn đã chọn.' : 'Chọn loại đơn cụ thể, hoặc bấm “Tất cả”.';
}

/**
 * Shows the state of the candidates until there is somebody to choose. Only the last branch offers
 * a field that opens the sheet, so the sheet can't be opened from here with an empty list.
 */
function DelegateeField({ form, onOpen }: { form: DelegationForm; onOpen: () => void }) {
  const { values, errors, candidates, candidatesState } = form;
  // Loading and failure come before the check for an empty list. Otherwise a list that hasn't
  // arrived would be reported as having no subordinates.
  if (candidatesState.isLoading)
    return (
      <Text size={13} color="on-surface-variant">
        Đang tải danh sách nhân sự...
      </Text>
    );
  // The server's own message is preferred; the general sentence stands in when there is none to
  // read.
  if (candidatesState.isError)
    return <ErrorLine>{readHrmServerMessage(candidatesState.error) ?? 'Không tải được danh sách nhân sự.'}</ErrorLine>;
  if (!candidates.length)
    return (
      <View style={[hrmLayout.card, styles.nobody]}>
        <HrmIcon name="people-outline" size={28} />
        <Text weight="semibold" size={14}>
          Chưa có nhân sự cấp dưới
        </Text>
        <Text size={13} narrowSize={12} color="on-surface-variant" style={hrmLayout.textCenter}>
          Bạn cần có nhân sự cấp dưới để uỷ quyền duyệt đơn.
        </Text>
      </View>
    );
  // The form keeps only the id, so the name is looked up here. Before a choice, or if the id isn't
  // among the candidates, this is `undefined` and the field shows its placeholder.
  const chosen = candidates.find(({ id }) => id === values.delegateeId);
  return (
    <HrmSelectField
      testID="Delegation#delegatee"
      leadingIcon="person-outline"
      value={chosen && { title: chosen.fullName }}
      placeholder="Chọn người nhận uỷ quyền"
      error={errors.delegateeId}
      style={null}
      onPress={onOpen}
    />
  );
}

/**
 * The star is nested in the label's Text, so it flows on the same line and wraps with it.
 */
const FieldLabel = ({ required = false, children }: { required?: boolean; children: string }) => (
  <Text weight="medium" size={13} narrowSize={12} style={styles.label}>
    {children}
    {required && <Text color="error-strong"> *</Text>}
  </Text>
);

/**
 * Renders nothing without a message, so callers can pass an optional error directly. `!!` turns an
 * empty string into `false`, because React Native doesn't accept a bare string outside a Text. The
 * polite live region lets Android's screen reader announce an error that appears while the person
 * is typing.
 */
const ErrorLine = ({ children }: { children?: string }) =>
  !!children && (
    <Text accessibilityLiveRegion="polite" size={12} color="error-strong" style={styles.note}>
      {children}
    </Text>
  );

/**
 * `nobody` sets margins to 0 because that card sits inside a form field; it has to follow
 * `hrmLayout.card` in the array to win. `note` is shared by the errors and the period line, so
 * swapping one for the other keeps the spacing.
 */
const styles = StyleSheet.create({
  intro: { gap: 2, marginBottom: 6 },
  label: { marginBottom: 6 },
  dates: { flexDirection: 'row', gap: 12 },
  note: { marginTop: 4 },
  nobody: { alignItems: 'center', gap: 4, marginHorizontal: 0, marginBottom: 0 },
});
