/*
 * Lets an employee request overtime for themselves and replaces the form with a confirmation once
 * it has been sent. The form hook supplies the values, errors, quota, policy and sending state,
 * and the screen picks one of three views: refused, sent or form. Fields writes each edit back as
 * a partial change, so one hook holds the whole request. The quota warning only informs, while the
 * form's canSend controls the button.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { FormScrollView } from '@/components/FormScrollView';
import { goBack } from '@/components/goBack';
import {
  HrmAccessDenied,
  HrmActionBar,
  HrmCallout,
  HrmDateField,
  HrmFormField,
  HrmFormSkeleton,
  HrmHeader,
  HrmQuotaStrip,
  HrmScreenState,
  HrmSectionCard,
  HrmSentPanel,
  Text,
  TextInput,
} from '@/components/hrm';
import { KeyboardArea } from '@/components/KeyboardArea';
import { Page } from '@/components/layout';
import { joinQueries } from '@/services/query/joinQueries';
import { hrmLayout } from '@/theme/hrmLayout';
import { hrmReasonLiveError } from '@/utils/hrm/hrmReasonRules';
import { HRM_PERMISSIONS } from '@/utils/permissions';
import { formatVnDate } from '@/utils/vietnamTime';
import { useHrmPermission } from '../useHrmPermission';
import { OtPolicyCard } from './OtPolicyCard';
import { OtTimeFields, OtTypeChips } from './OtPlanFields';
import type { OtSubmission } from './overtimeApi';
import { OT_TYPE_LABEL } from './overtimeLabels';
import { hoursBetween, OT_REASON_MAX, OT_REASON_MIN, quotaWarning, writtenClock } from './overtimeRules';
import { quotaBuckets } from './quotaBuckets';
import { useOtCreateForm, type OtCreateForm } from './useOtCreateForm';

/**
 * Shared by the refused, form and sent views, so the heading stays the same as one replaces
 * another.
 */
const TITLE = 'Xin tăng ca';

export function OtCreateScreen() {
  const { allowed } = useHrmPermission(HRM_PERMISSIONS.OVERTIME_REQUEST);
  // Called before the early returns to keep the order of hooks stable. The same hook instance also
  // holds the sent request, so the confirmation appears without navigating away.
  const form = useOtCreateForm();
  if (!allowed) return <HrmAccessDenied title={TITLE} />;
  // The form's fields unmount here, so their local state is gone. The confirmation depends on
  // nothing but the request it is given.
  if (form.sent) return <SentView sent={form.sent} />;

  // isError is taken out of the joined state so that it can be widened. A query for the user that
  // succeeds with null counts as a failure too, since there is nobody to request overtime for.
  // Undefined data is left to the joined state, because it can simply mean that loading isn't
  // over.
  const { isError, ...state } = joinQueries(form.me);
  return (
    <Page edges={[]} style={hrmLayout.screen}>
      <HrmHeader closes title={TITLE} />
      <HrmScreenState {...state} isError={isError || form.me.data === null} skeleton={<HrmFormSkeleton />}>
        <KeyboardArea>
          <FormScrollView room={28} contentContainerStyle={hrmLayout.form}>
            <Fields form={form} />
          </FormScrollView>
          <HrmActionBar
            secondary={{ label: 'Huỷ', onPress: goBack }}
            primary={{
              testID: 'OtCreateScreen#btnSubmit',
              label: 'Gửi đơn tăng ca',
              disabled: !form.canSend,
              loading: form.isSending,
              // The wrapper keeps the press event from being passed to send, and void marks the
              // promise as deliberately not awaited.
              onPress: () => void form.send(),
            }}
          />
        </KeyboardArea>
      </HrmScreenState>
    </Page>
  );
}

/**
 * The quota, the hours and the policy may each be absent, and the part that depends on one is left
 * out or handles that itself. The form can therefore be filled in before they have loaded.
 */
function Fields({ form }: { form: OtCreateForm }) {
  const { values, errors, change, quota, hours, isBackdated, policy } = form;
  // This can hold null, undefined, false or a text, depending on where the chain stops, so it is
  // turned into a boolean before rendering. A bare empty string placed among views would make
  // React Native throw. Hours are compared with undefined so that 0 still reaches the check.
  const warning = quota && hours !== undefined && quotaWarning(hours, quota);
  return (
    <>
      {quota && (
        <View style={styles.quota}>
          <Text weight="semibold" size={13} color="on-surface-variant">
            Quỹ tăng ca
          </Text>
          <HrmQuotaStrip buckets={quotaBuckets(quota)} />
        </View>
      )}
      <HrmSectionCard title="Loại tăng ca">
        <OtTypeChips name="OtCreateScreen" value={values.type} onChange={(type) => change({ type })} />
        {values.type !== 'no_shift_day' && (
          <Text size={13} narrowSize={12} color="on-surface-variant" style={styles.note}>
            Ca trong ngày: đang cập nhật
          </Text>
        )}
      </HrmSectionCard>
      <HrmSectionCard title="Ngày tăng ca">
        <HrmDateField
          testID="OtCreateScreen#dateField"
          value={values.date}
          error={errors.date}
          onChange={(date) => change({ date })}
          style={hrmLayout.field}
        />
        {isBackdated && (
          <>
            <Text size={13} narrowSize={12} color="warning-amber-strong" style={styles.note}>
              Đăng ký cho ngày đã qua — bắt buộc nêu rõ lý do bổ sung.
            </Text>
            <ReasonField
              testID="OtCreateScreen#inputBackdateReason"
              label="Lý do đăng ký ngày đã qua"
              placeholder="Nhập lý do đăng ký cho ngày đã qua"
              missing="Vui lòng nhập lý do đăng ký cho ngày đã qua"
              value={values.backdateReason}
              error={errors.backdateReason}
              onChange={(backdateReason) => change({ backdateReason })}
            />
          </>
        )}
      </HrmSectionCard>
      <HrmSectionCard title="Giờ tăng ca">
        <OtTimeFields name="OtCreateScreen" values={values} errors={errors} onChange={change} />
        {hours !== undefined && (
          <Text weight="medium" size={14} narrowSize={13} style={styles.note}>
            {`${hours} giờ dự kiến · ${OT_TYPE_LABEL[values.type]}`}
          </Text>
        )}
      </HrmSectionCard>
      {!!warning && (
        <HrmCallout tone="warning" title="Có thể vượt quỹ tăng ca">
          {warning}
        </HrmCallout>
      )}
      <HrmSectionCard>
        <ReasonField
          testID="OtCreateScreen#inputReason"
          label="Lý do tăng ca"
          placeholder="Nhập lý do tăng ca"
          missing="Vui lòng nhập lý do tăng ca"
          value={values.reason}
          error={errors.reason}
          onChange={(reason) => change({ reason })}
        />
      </HrmSectionCard>
      <OtPolicyCard policy={policy} />
    </>
  );
}

/**
 * Used for both the main reason and the one for a past date, which differ only in their wording
 * and in the form value they edit.
 */
type ReasonProps = {
  testID: string;
  label: string;
  placeholder: string;
  /** The error if the field is left empty. */
  missing: string;
  /**
   * The text is held by the form. Hiding the backdate field therefore drops only whether it was
   * touched, not what was typed.
   */
  value: string;
  error?: string;
  onChange: (reason: string) => void;
};

/**
 * Three sources of error are tried in order: the one from the form, the live check of the text,
 * and finally the notice that the field is empty. The first that isn't null or undefined is shown.
 */
function ReasonField({ testID, label, placeholder, missing, value, error, onChange }: ReasonProps) {
  // Set on the first blur and never reset, so an untouched form doesn't open with complaints about
  // empty fields.
  const [isTouched, setIsTouched] = useState(false);
  // Trimmed, so a reason of only spaces has length 0 and counts as missing after a blur. The
  // helper shows the same number, so with three letters and two trailing spaces it counts 3.
  const length = value.trim().length;
  return (
    <HrmFormField
      label={label}
      required
      error={error ?? hrmReasonLiveError(value) ?? (isTouched && !length ? missing : undefined)}
      helper={`${length}/${OT_REASON_MIN} ký tự tối thiểu · tối đa ${OT_REASON_MAX}`}
    >
      <TextInput
        testID={testID}
        multiline
        maxLength={OT_REASON_MAX}
        placeholder={placeholder}
        value={value}
        onChangeText={onChange}
        onBlur={() => setIsTouched(true)}
      />
    </HrmFormField>
  );
}

/** Shows the request that was sent; after a lost answer it may be that of an earlier press. */
function SentView({ sent }: { sent: OtSubmission }) {
  // Both clocks are read from the request and reused for the duration and the range, so the two
  // lines can't disagree with each other.
  const [start, end] = [writtenClock(sent.startTime), writtenClock(sent.endTime)];
  return (
    <Page style={hrmLayout.screen}>
      <HrmHeader title={TITLE} />
      <HrmSentPanel title="Đã gửi đơn tăng ca!" waitsFor="Đang chờ Quản lý phê duyệt" buttonLabel="Xong">
        <Text size={14} color="on-surface-variant" style={hrmLayout.textCenter}>
          {`${hoursBetween(start, end)}h · ${OT_TYPE_LABEL[sent.type]} · ${formatVnDate(sent.date)}`}
        </Text>
        <Text size={14} color="on-surface-variant">{`${start} — ${end}`}</Text>
      </HrmSentPanel>
    </Page>
  );
}

const styles = StyleSheet.create({
  quota: { ...hrmLayout.inset, gap: 8, marginBottom: 12 },
  note: { paddingHorizontal: 16, paddingBottom: 12 },
});
