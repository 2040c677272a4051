/*
 * Provides the pieces of the leave request form: the hero, the type selector, the dates, the
 * notices, the evidence, the summary and the failure message. Each receives the same form object
 * and keeps no state, so a change made in one piece shows up in the others on the next render.
 * Edits go back through chooseDays for the date range and change for other values. Notices and
 * summary only inform; none of them blocks sending.
 */
import { StyleSheet, View } from 'react-native';
import {
  HrmCallout,
  HrmChipGroup,
  HrmDateRangeField,
  HrmEvidenceCard,
  HrmGradientHero,
  HrmHeroPill,
  HrmSectionCard,
  HrmSelectorTrigger,
  HrmStatusPill,
  PressableView,
  Text,
} from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { formatDay, fromIsoDay, toIsoDay } from '@/utils/calendarDays';
import { readHrmServerMessage } from '@/utils/hrm/hrmErrors';
import { entitlementOf, freeOf } from './balanceRules';
import { BalanceTiles } from './BalanceTiles';
import { PAY_SOURCE_LABEL } from './leaveLabels';
import { leftAfter, summaryOf } from './leaveRules';
import type { LeavePortion } from './leavesApi';
import type { LeaveForm } from './useLeaveForm';

type Props = { form: LeaveForm };

/**
 * The form stores an unset date as an empty string, while the range field expects null, so the
 * empty case is caught before parsing.
 */
const dayOf = (text: string) => (text ? fromIsoDay(text) : null);

/**
 * Before a type is chosen or its balance is known, the optional reads give undefined and each tile
 * shows its dash. The balance calls the last figure available, while the tiles call it free.
 */
export const FormHero = ({ form: { type, balance } }: Props) => (
  <HrmGradientHero
    gradient="leave"
    title={type?.name ?? 'Chọn loại phép'}
    trailing={type?.evidenceRequired ? <HrmHeroPill icon="document-attach-outline" label="Cần chứng từ" /> : undefined}
    footer={
      <BalanceTiles
        figures={{
          granted: balance?.totalGranted,
          used: balance?.used,
          reserved: balance?.reserved,
          free: balance?.available,
        }}
      />
    }
  />
);

/**
 * Shows the selector only when there is something to choose from. The order of the checks matters:
 * testing for an empty list first would tell the person that no leave type applies to them while
 * the types are still loading or have failed to load.
 */
export function LeaveTypeField({ form, onOpen }: Props & { onOpen: () => void }) {
  const { typesState, pickerTypes, type, balance, errors } = form;
  const { isLoading, isError, error, onRetry } = typesState;
  if (isLoading) return <TypeNote title="Đang tải loại phép..." />;
  // The only note that passes onRetry, and therefore the only one with a retry button. An empty
  // list is a real answer, so it offers none.
  if (isError)
    return (
      <TypeNote
        title="Không tải được loại phép"
        text={readHrmServerMessage(error) ?? 'Vui lòng thử lại.'}
        onRetry={onRetry}
      />
    );
  if (!pickerTypes.length)
    return <TypeNote title="Không có loại phép" text="Hiện chưa có loại phép nào áp dụng cho bạn." />;
  // The line under the selector has three cases: a prompt without a type, the free amount when
  // freeOf returns something, and otherwise the type's general entitlement.
  const free = freeOf(balance);
  return (
    <HrmSelectorTrigger
      testID="LeaveCreate#type"
      label="Loại nghỉ phép"
      required
      value={type?.name}
      placeholder="Chọn loại nghỉ phép"
      leadingIcon="sunny-outline"
      leadingTone="purple"
      error={errors.leaveTypeId}
      onPress={onOpen}
    >
      <Text size={12} color="on-surface-variant">
        {!type ? 'Chạm để chọn loại phép' : free ? `${free} khả dụng` : entitlementOf(type)}
      </Text>
      {!!type?.paySource && (
        <Text size={12} color="on-surface-variant">
          {PAY_SOURCE_LABEL[type.paySource]}
        </Text>
      )}
    </HrmSelectorTrigger>
  );
}

/**
 * Takes the place of the selector when it cannot be used. The text and the retry button are both
 * optional, so the loading note is a title alone.
 */
const TypeNote = ({ title, text, onRetry }: { title: string; text?: string; onRetry?: () => void }) => (
  <View style={[hrmLayout.card, styles.note]}>
    <Text weight="medium" size={14}>
      {title}
    </Text>
    {!!text && (
      <Text size={13} color="on-surface-variant">
        {text}
      </Text>
    )}
    {onRetry && (
      <PressableView onPress={onRetry} style={styles.retry}>
        <Text weight="semibold" size={14} color="primary">
          Thử lại
        </Text>
      </PressableView>
    )}
  </View>
);

/**
 * Exists only for the chips, which need a value for the full-day choice. The form itself stores a
 * full day as undefined, so this word must not be written into it.
 */
const FULL = 'full';
/**
 * Translates a chip into the stored form; reading goes the other way with a fallback to FULL.
 * Choosing the full-day chip thus clears a half day chosen earlier.
 */
const portionOf = (chip: LeavePortion | typeof FULL) => (chip === FULL ? undefined : chip);

/**
 * Lets the person pick dates and, where half days are allowed, the portions. One day gets a single
 * chip group that writes both portions, so they cannot disagree. A range gets one group per end,
 * limited to the afternoon of the first day and the morning of the last, which keeps the leave
 * unbroken.
 */
export function TimeCard({ form }: Props) {
  const { values, errors, days, halfDays, change, chooseDays } = form;
  const { fromDate, toDate, fromPortion, toPortion } = values;
  // Compares ISO days as text, which works because year, month and day come in that order with
  // leading zeros: 2024-05-10 sorts after 2024-05-09. With no end date the empty string is neither
  // greater nor equal, so both flags are false and no portion chips appear.
  const isRange = !!fromDate && toDate > fromDate;
  const isOneDay = !!fromDate && toDate === fromDate;
  // Adds the actual date to the label, so the two chip groups of a range can be told apart. It
  // parses without a check, so call it only with a date that is set, as isRange ensures.
  const named = (label: string, day: string) => `${label} (${formatDay(fromIsoDay(day))})`;
  return (
    <HrmSectionCard title="Thời gian" icon="calendar-outline">
      <HrmDateRangeField
        testID="LeaveCreate#days"
        from={dayOf(fromDate)}
        to={dayOf(toDate)}
        error={errors.toDate ?? errors.fromDate}
        onChange={({ from, to }) => chooseDays(from ? toIsoDay(from) : '', to ? toIsoDay(to) : '')}
      />
      {days > 0 && (
        <View style={styles.count}>
          <HrmStatusPill size="md" tone="purple" label={`${days} ngày nghỉ phép`} />
          <Text size={11} color="on-surface-variant">
            Đối trừ ngày nghỉ cố định / lễ theo lịch làm việc: đang cập nhật
          </Text>
        </View>
      )}
      {halfDays && isOneDay && (
        <Portion label="Nghỉ nửa ngày">
          <HrmChipGroup
            items={[
              { value: FULL, label: 'Cả ngày' },
              { value: 'half_morning', label: 'Buổi sáng' },
              { value: 'half_afternoon', label: 'Buổi chiều' },
            ]}
            value={fromPortion ?? FULL}
            onChange={(chip) => change({ fromPortion: portionOf(chip), toPortion: portionOf(chip) })}
          />
        </Portion>
      )}
      {halfDays && isRange && (
        <>
          <Portion label={named('Ngày đầu', fromDate)}>
            <HrmChipGroup
              items={[
                { value: FULL, label: 'Cả ngày' },
                { value: 'half_afternoon', label: 'Chỉ buổi chiều' },
              ]}
              value={fromPortion ?? FULL}
              onChange={(chip) => change({ fromPortion: portionOf(chip) })}
            />
          </Portion>
          <Portion label={named('Ngày cuối', toDate)}>
            <HrmChipGroup
              items={[
                { value: FULL, label: 'Cả ngày' },
                { value: 'half_morning', label: 'Chỉ buổi sáng' },
              ]}
              value={toPortion ?? FULL}
              onChange={(chip) => change({ toPortion: portionOf(chip) })}
            />
          </Portion>
        </>
      )}
    </HrmSectionCard>
  );
}

/**
 * Gives both the single-day and the range groups the same label and spacing.
 */
const Portion = ({ label, children }: { label: string; children: React.ReactNode }) => (
  <View style={styles.portion}>
    <Text weight="medium" size={13} narrowSize={12}>
      {label}
    </Text>
    {children}
  </View>
);

/** What the person should know before sending. */
export function FormNotices({ form }: Props) {
  // The non-null reads of type below rely on isShort and isTooLong being true only when a type is
  // chosen. An undefined available means the balance is unknown, which is not the same as 0, so no
  // excess is reported. With 2 days available, a request for 2.5 shows the notice and one for 2
  // does not. The notices are independent and can appear together.
  const { type, days, available, isShort, isTooLong } = form;
  return (
    <>
      {isShort && (
        <HrmCallout tone="warning" icon="alarm" title="Đăng ký gấp">
          {`Loại phép này cần đăng ký trước tối thiểu ${type!.registerLeadDays} ngày. Đơn vẫn gửi được nhưng có thể bị từ chối do báo gấp.`}
        </HrmCallout>
      )}
      {days > 0 && available !== undefined && days > available && (
        <HrmCallout tone="danger" title="Vượt số dư khả dụng">
          {`Số ngày xin nghỉ (${days}) vượt số dư khả dụng (${available} ngày) của loại phép này.`}
        </HrmCallout>
      )}
      {isTooLong && (
        <HrmCallout tone="danger" title="Vượt số ngày nghỉ liên tục tối đa">
          {`Loại phép này cho phép nghỉ tối đa ${type!.maxConsecutiveDays} ngày liên tục.`}
        </HrmCallout>
      )}
    </>
  );
}

/**
 * The field hands back the complete attachment list, which replaces the stored one. Both the
 * required mark and the hint follow the chosen type, so they change when another type is picked.
 */
export const EvidenceCard = ({ form: { type, values, errors, change } }: Props) => (
  <HrmEvidenceCard
    title="Chứng từ đính kèm"
    required={!!type?.evidenceRequired}
    value={values.attachments}
    onChange={(attachments) => change({ attachments })}
    error={errors.attachments}
    hint={type?.description ?? undefined}
  />
);

export function SummaryCard({ form: { values, type, days, available } }: Props) {
  // Nothing can be summed up until the dates yield a positive number of days, so the card is left
  // out entirely.
  if (days <= 0) return null;
  const { count, range } = summaryOf(values, type);
  // Undefined hides the remaining line. The test is against undefined and not for truthiness, so a
  // remainder of 0 is still shown.
  const left = leftAfter(available, days);
  return (
    <HrmSectionCard title="Tóm tắt đơn" icon="reader-outline">
      <View style={styles.summary}>
        <Text weight="medium" size={14}>
          {count}
        </Text>
        <Text size={13} color="on-surface-variant">
          {range}
        </Text>
        {left !== undefined && (
          <Text size={13} color="on-surface-variant">
            Còn lại: <Text weight="bold">{`${left} ngày`}</Text>
          </Text>
        )}
      </View>
    </HrmSectionCard>
  );
}

/**
 * Server codes that deserve a title and icon of their own. The after text is joined directly to
 * the server message, so it has to begin with a space.
 */
const FAILURES: Record<string, { title: string; icon: 'alarm' | 'lock-closed' | 'git-branch'; after?: string }> = {
  LEAVE_OT_CONFLICT: {
    title: 'Trùng đơn tăng ca',
    icon: 'alarm',
    after: ' Vui lòng huỷ đơn tăng ca liên quan rồi gửi lại đơn nghỉ.',
  },
  LEAVE_SUBMIT_PAY_PERIOD_LOCKED: { title: 'Kỳ lương đã khoá', icon: 'lock-closed' },
  LEAVE_PAY_PERIOD_SPLIT_REQUIRED: { title: 'Cần tách đơn theo kỳ lương', icon: 'git-branch' },
};

/**
 * Explains the last failed send, or draws nothing when there is none. The server message is kept
 * in every case; the code only decides what surrounds it.
 */
export function FailureNotice({ form: { failure } }: Props) {
  if (!failure) return null;
  const { code = '', message, isEarlier } = failure;
  // Comes before the code lookup, because here an earlier request did go through: the person
  // should read that, not a title saying that sending failed.
  if (isEarlier)
    return (
      <HrmCallout tone="warning" title="Đơn trước đã được gửi">
        {message}
      </HrmCallout>
    );
  // Looks only at the table's own keys. A plain lookup with a code such as "constructor" would
  // return something inherited from Object and pass for a known failure. An absent code becomes an
  // empty string, finds no entry and gets the general title and icon.
  const known = Object.hasOwn(FAILURES, code) ? FAILURES[code] : undefined;
  return (
    <HrmCallout
      tone={code === 'LEAVE_PAY_PERIOD_SPLIT_REQUIRED' ? 'warning' : 'danger'}
      icon={known?.icon ?? 'alert-circle'}
      title={known?.title ?? 'Gửi đơn thất bại'}
    >
      {`${message}${known?.after ?? ''}`}
    </HrmCallout>
  );
}

/**
 * Portion and count share the same side and bottom padding, so the blocks under the date field
 * stay aligned whichever of them are shown.
 */
const styles = StyleSheet.create({
  note: { gap: 4 },
  retry: { minHeight: 48, alignSelf: 'flex-start', justifyContent: 'center' },
  count: { gap: 4, paddingHorizontal: 16, paddingBottom: 12 },
  portion: { gap: 4, paddingHorizontal: 16, paddingBottom: 12 },
  summary: { gap: 4, padding: 16, paddingTop: 8 },
});
