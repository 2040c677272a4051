/*
 * Renders a leave request form and, once it is sent, a confirmation view in its place. The chosen
 * leave type and the date props feed leaveDays and errorsOf on each render, and their results
 * decide which notes appear, whether the footer button is enabled and what the summary says.
 * Nothing derived is kept in state, so the messages can't drift from the inputs. A request at
 * short notice passes through an extra confirmation panel before it counts as sent. Sending only
 * switches local state; the types, schedule, holidays and evidence are constants in this module.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { addDays } from '@/utils/calendarDays';
import {
  ActionButton,
  Caption,
  Choices,
  ChoiceSheet,
  ChosenCard,
  type Evidence,
  EvidenceBox,
  Figure,
  FormFooter,
  Gradient,
  layout,
  Lines,
  Note,
  OutlineButton,
  Panel,
  Pill,
  PressField,
  ProtoFrame,
  ProtoHeader,
  PT,
  ReasonField,
  Row,
  SentLine,
  SentView,
  Sign,
  Switch,
  Text,
} from '../kit';
import { DOMAINS } from '../protoDomains';
import { useProtoNav } from '../protoNavigation';
import { formatDate, isReason, leaveDays, PROTO_TODAY } from '../protoRules';

const { status, warning, grey } = PT.color;
const TONE = DOMAINS.leave;

type LeaveType = {
  /**
   * Identifies the type in the choice sheet. errorsOf also tests for 'unpaid' by this id, so
   * renaming that one would bring back its balance check.
   */
  id: string;
  label: string;
  /** 99 means unlimited. */
  entitled: number;
  used: number;
  /**
   * Days held by requests still waiting. They reduce the available balance just as used days do.
   */
  pending: number;
  icon: string;
  /** Says which evidence this type of leave requires, if any. */
  evidenceHint?: string;
  /**
   * Compared with the counted days, after rest days and holidays are taken off, not with the
   * calendar length of the period.
   */
  maxConsecutive: number;
  /**
   * 0 means the type can be requested at any time and is never marked urgent.
   */
  noticeDays: number;
};

/**
 * Spread into the types that have no days taken or waiting, so their whole entitlement is
 * available.
 */
const unused = { used: 0, pending: 0 };
/**
 * The first entry is the type selected when the form opens, and the sheet gets its choices in this
 * order.
 */
const LEAVE_TYPES: LeaveType[] = [
  {
    id: 'annual',
    label: 'Phép năm',
    entitled: 14,
    used: 5,
    pending: 2,
    icon: 'solar:sun-fog-bold-duotone',
    maxConsecutive: 5,
    noticeDays: 3,
  },
  {
    id: 'sick',
    label: 'Nghỉ ốm',
    entitled: 30,
    used: 3,
    pending: 0,
    icon: 'solar:health-bold-duotone',
    evidenceHint: 'Giấy xác nhận bác sĩ hoặc giấy ra viện',
    maxConsecutive: 30,
    noticeDays: 0,
  },
  {
    id: 'wedding',
    label: 'Kết hôn',
    entitled: 3,
    ...unused,
    icon: 'solar:heart-bold-duotone',
    evidenceHint: 'Giấy đăng ký kết hôn',
    maxConsecutive: 3,
    noticeDays: 7,
  },
  {
    id: 'bereavement',
    label: 'Tang chế',
    entitled: 3,
    ...unused,
    icon: 'solar:flower-bold-duotone',
    evidenceHint: 'Giấy báo tử hoặc giấy xác nhận',
    maxConsecutive: 3,
    noticeDays: 0,
  },
  {
    id: 'child_wedding',
    label: 'Con kết hôn',
    entitled: 1,
    ...unused,
    icon: 'solar:users-group-rounded-bold-duotone',
    evidenceHint: 'Giấy đăng ký kết hôn của con',
    maxConsecutive: 1,
    noticeDays: 3,
  },
  {
    id: 'maternity',
    label: 'Thai sản',
    entitled: 180,
    ...unused,
    icon: 'solar:baby-bold-duotone',
    evidenceHint: 'Giấy xác nhận thai sản từ cơ sở y tế',
    maxConsecutive: 180,
    noticeDays: 30,
  },
  {
    id: 'work_injury',
    label: 'Tai nạn LĐ',
    entitled: 30,
    ...unused,
    icon: 'solar:shield-warning-bold-duotone',
    evidenceHint: 'Biên bản tai nạn lao động + giấy ra viện',
    maxConsecutive: 30,
    noticeDays: 0,
  },
  {
    id: 'unpaid',
    label: 'Không lương',
    entitled: 99,
    ...unused,
    icon: 'solar:wallet-bold-duotone',
    maxConsecutive: 14,
    noticeDays: 3,
  },
];

/**
 * The one place that interprets the 99 marker. The texts and tiles ask this before they print a
 * balance, so the raw number isn't shown.
 */
const isUnlimited = ({ entitled }: LeaveType) => entitled === 99;
/**
 * For annual leave this is 14 − 5 − 2 = 7. An unlimited type yields a meaningless number here, so
 * check isUnlimited first when displaying it.
 */
const availableOf = ({ entitled, used, pending }: LeaveType) => entitled - used - pending;

/**
 * Built once when the module loads, which works because the balances are constants. Annual leave
 * reads "7 / 14 ngày" and marriage leave "3 / 3 ngày · Cần chứng từ". If balances ever become
 * state, this has to move into the component.
 */
const TYPE_CHOICES = LEAVE_TYPES.map((type) => {
  const balance = isUnlimited(type) ? 'Không giới hạn' : `${availableOf(type)} / ${type.entitled} ngày`;
  return { ...type, text: type.evidenceHint ? `${balance} · Cần chứng từ` : balance };
});

/**
 * Rest days are weekday numbers with 0 for Sunday, which matches a name that spans Monday to
 * Saturday. Change the name and the numbers together, because the form shows the name as the
 * reason for the count.
 */
const WORK_SCHEDULE = { name: 'Ca xoay T2–T7', restDays: [0] };
/**
 * The date is matched inside leaveDays, and the name comes back in skippedHolidays for the line
 * under the dates.
 */
const PUBLIC_HOLIDAYS = [{ date: '2026-06-01', name: 'Quốc tế Thiếu nhi' }];
/**
 * An ISO date, so that errorsOf can compare it as a string. The message there spells the same day
 * out by hand and must be changed along with it.
 */
const OVERTIME_DAY = '2026-05-27';
/**
 * Attached as it stands when the add button is pressed; no file picker opens.
 */
const EVIDENCE = { name: 'giay-xac-nhan.jpg', size: '1.2 MB' };

/**
 * The notes begin with a space because the summary appends them directly to the type's label. "as
 * const" keeps the keys literal, so Half is the union of exactly these keys.
 */
const HALVES = [
  { key: 'morning', label: 'Buổi sáng', note: ' (nửa ngày sáng)' },
  { key: 'afternoon', label: 'Buổi chiều', note: ' (nửa ngày chiều)' },
] as const;
type Half = (typeof HALVES)[number]['key'];

/** Why the request can't be sent. */
function errorsOf(type: LeaveType, start: string, end: string, days: number) {
  // The checks below are independent and none returns early, so the user sees all the problems at
  // once. An empty array means that no rule here blocks the request; the reason and the evidence
  // are checked separately in canSubmit.
  const available = availableOf(type);
  const errors: string[] = [];
  // Unpaid leave draws on no balance, so it skips this check but still has to meet its limit of 14
  // days in a row. Asking for exactly the available amount is allowed.
  if (days > available && type.id !== 'unpaid')
    errors.push(`Không đủ số dư phép. Khả dụng: ${available} ngày, yêu cầu: ${days} ngày.`);
  if (days > type.maxConsecutive)
    errors.push(`Vượt giới hạn ${type.maxConsecutive} ngày nghỉ liên tục cho ${type.label}.`);
  // ISO dates sort the same way as strings and as days, so plain comparison works. Both ends are
  // inclusive: 27–28/05 contains the overtime day, while 30/05–01/06 does not.
  if (start <= OVERTIME_DAY && end >= OVERTIME_DAY)
    errors.push('Ngày 27/05/2026 có đơn tăng ca đã duyệt. Huỷ đơn OT trước khi xin nghỉ.');
  return errors;
}

/**
 * Both are ISO dates (yyyy-mm-dd). Another format would break the string comparisons with the
 * overtime day and the notice limit.
 */
type Props = { startDate?: string; endDate?: string };

export default function StaffLeaveRequest({ startDate = '2026-05-27', endDate = '2026-05-28' }: Props) {
  const goProto = useProtoNav();
  // Holds the whole record rather than its id, so the balance, limits and evidence hint change
  // together.
  const [leave, setLeave] = useState(LEAVE_TYPES[0]!);
  const [isChoosing, setIsChoosing] = useState(false);
  const [isHalfDay, setIsHalfDay] = useState(false);
  // Affects only the wording of the summary. The day count depends on isHalfDay, not on which half
  // is picked.
  const [half, setHalf] = useState<Half>('morning');
  const [reason, setReason] = useState('');
  const [evidence, setEvidence] = useState<Evidence | null>(null);
  // True while the short-notice panel is open. submit reads it to tell a first press from a
  // confirmed one.
  const [isConfirming, setIsConfirming] = useState(false);
  const [isSent, setIsSent] = useState(false);
  const goHome = () => goProto('STAFF-HOME');

  const { label, noticeDays, evidenceHint } = leave;
  // Counts the days to charge and reports what was left out. 27–28/05 with a half day gives 1.5;
  // 30/05–01/06 gives 1, with one rest day and one holiday skipped.
  const { days, skippedRest, skippedHolidays } = leaveDays({
    start: startDate,
    end: endDate,
    halfDay: isHalfDay,
    restDays: WORK_SCHEDULE.restDays,
    holidays: PUBLIC_HOLIDAYS,
  });
  const period = `${formatDate(startDate)} — ${formatDate(endDate)}`;
  const errors = errorsOf(leave, startDate, endDate, days);
  // A start exactly noticeDays after today is on time, and one day earlier is urgent. The first
  // test keeps types with no notice period out of this, even for a start date in the past.
  const isUrgent = noticeDays > 0 && startDate < addDays(PROTO_TODAY, noticeDays);
  // Types without a hint never lack evidence, though the box still lets the user attach some.
  const lacksEvidence = !!evidenceHint && !evidence;
  // This gates the footer button. Requiring more than zero days stops a period that falls wholly
  // on rest days or holidays. Being urgent doesn't block sending; it only adds the confirmation.
  const canSubmit = errors.length === 0 && isReason(reason, 1) && !lacksEvidence && days > 0;

  // Evidence is dropped on each choice because a document for one type doesn't prove another. An
  // id that matches nothing keeps the current type.
  const chooseType = (id: string) => {
    setLeave(LEAVE_TYPES.find((type) => type.id === id) ?? leave);
    setEvidence(null);
    setIsChoosing(false);
  };
  // For an urgent request the first press opens the panel. With the panel already open, this
  // button sends the request just as the panel's own button does. Other requests are sent at once.
  const submit = () => (isUrgent && !isConfirming ? setIsConfirming(true) : setIsSent(true));

  // This early return must stay below all the hooks, because React needs the same hooks in the
  // same order on each render. The form's state survives, so the sent view can still show days,
  // type and period.
  if (isSent)
    return (
      <SentView
        icon="solar:check-circle-bold-duotone"
        title="Đã gửi đơn thành công!"
        button="Về Trang chủ"
        onPress={goHome}
      >
        <SentLine>{`${days} ngày ${label} · ${period}`}</SentLine>
        {isUrgent && (
          <Text size={13} weight="bold" color={warning.dark}>
            Đơn được đánh dấu “nghỉ gấp”
          </Text>
        )}
        <Pill size={12} text="Đang chờ Quản lý phê duyệt" color={status.pending} bg={status.pendingBg} />
      </SentView>
    );

  // Error notes and the summary exclude each other, since the summary needs an empty error list
  // and at least some counted days. In the line under the day count, conditions that don't hold
  // yield false and are filtered out before joining, so no stray separators appear. The remaining
  // balance is a preview, available days minus this request, and changes nothing in the type's
  // record.
  return (
    <ProtoFrame
      gap={16}
      header={
        <>
          <ProtoHeader
            centred
            icon="solar:close-circle-bold-duotone"
            iconLabel="Đóng"
            onBack={goHome}
            title="Xin nghỉ phép"
          />
          <BalanceHero leave={leave} />
        </>
      }
      footer={<FormFooter label="Gửi đơn xin nghỉ" disabled={!canSubmit} onCancel={goHome} onSubmit={submit} />}
      over={
        <ChoiceSheet
          modal
          title="Chọn loại nghỉ phép"
          visible={isChoosing}
          choices={TYPE_CHOICES}
          chosen={leave.id}
          tone={TONE}
          tick="solar:check-circle-bold-duotone"
          onChoose={chooseType}
          onClose={() => setIsChoosing(false)}
        />
      }
    >
      <View style={styles.type}>
        <Caption color={grey.g500}>Loại nghỉ phép</Caption>
        <ChosenCard
          icon={leave.icon}
          label={label}
          text={isUnlimited(leave) ? 'Không giới hạn' : `${availableOf(leave)} / ${leave.entitled} ngày khả dụng`}
          tone={TONE}
          end="solar:alt-arrow-right-bold-duotone"
          onPress={() => setIsChoosing(true)}
        />
      </View>

      <Panel>
        <Caption color={grey.g500}>Thời gian</Caption>
        <View style={layout.columns}>
          <PressField half label="Từ ngày" value={formatDate(startDate)} right={<CalendarSign />} />
          <PressField half label="Đến ngày" value={formatDate(endDate)} right={<CalendarSign />} />
        </View>
        {days > 0 && (
          <View style={styles.days}>
            <Sign icon="solar:calendar-bold-duotone" size={14} color={status.working} />
            <Lines
              title={`${days} ngày nghỉ phép`}
              titleColor={status.working}
              text={[
                `Theo lịch “${WORK_SCHEDULE.name}”`,
                skippedRest > 0 && `trừ ${skippedRest} ngày nghỉ cố định`,
                skippedHolidays.length > 0 && `trừ lễ ${skippedHolidays.join(', ')}`,
              ]
                .filter(Boolean)
                .join(' · ')}
            />
          </View>
        )}
        <View style={layout.ruled}>
          <Row
            left={<Sign icon="solar:sun-2-bold-duotone" size={16} color={TONE.hex} />}
            title="Nghỉ nửa ngày"
            text="(đầu/cuối đợt)"
            textColor={grey.g500}
            right={
              <Switch
                accessibilityLabel="Nghỉ nửa ngày"
                value={isHalfDay}
                color={TONE.hex}
                onValueChange={setIsHalfDay}
              />
            }
          />
        </View>
        {isHalfDay && <Choices choices={HALVES} chosen={half} onChoose={setHalf} color={TONE.hex} tint={TONE.bg} />}
      </Panel>

      <Panel>
        <Caption color={grey.g500}>Lý do</Caption>
        <ReasonField lines={2} value={reason} onChange={setReason} placeholder="Nhập lý do nghỉ phép..." />
      </Panel>

      <EvidenceBox
        caption="Chứng từ đính kèm"
        required={!!evidenceHint}
        evidence={evidence}
        addText={lacksEvidence ? 'Vui lòng đính kèm chứng từ' : 'Thêm ảnh / tài liệu'}
        onAdd={() => setEvidence(EVIDENCE)}
        onRemove={() => setEvidence(null)}
      >
        {evidenceHint && (
          <Note tone="warning" icon="solar:info-circle-bold-duotone" iconColor={status.pending}>
            {evidenceHint}
          </Note>
        )}
      </EvidenceBox>

      {errors.map((error) => (
        <Note key={error} tone="error" icon="solar:info-circle-bold-duotone">
          {error}
        </Note>
      ))}
      {isUrgent && (
        <Note tone="warning" icon="solar:danger-triangle-bold-duotone">
          {`Yêu cầu đăng ký trước ${noticeDays} ngày. Đơn sẽ đánh dấu "nghỉ gấp".`}
        </Note>
      )}

      {isConfirming && (
        <Panel shadow="none" bg={warning.lighter} border={warning.main}>
          <Lines
            title="Xác nhận nghỉ gấp"
            titleColor={warning.dark}
            text={`Đơn sẽ được đánh dấu “nghỉ gấp” vì chưa đủ ${noticeDays} ngày báo trước.`}
          />
          <View style={layout.columns}>
            <OutlineButton share={1} label="Quay lại" onPress={() => setIsConfirming(false)} />
            <ActionButton share={1} label="Xác nhận gửi" onPress={() => setIsSent(true)} />
          </View>
        </Panel>
      )}

      {days > 0 && errors.length === 0 && (
        <Panel row shadow="none" bg={TONE.bg} border={TONE.hex}>
          <Sign icon="solar:info-circle-bold-duotone" size={18} color={TONE.hex} />
          <Lines
            title="Tóm tắt đơn"
            titleColor={TONE.hex}
            text={`${days} ngày ${label}${isHalfDay ? HALVES.find(({ key }) => key === half)?.note : ''}\n${period}`}
          >
            <Text size={12} color={grey.g600}>
              {'Còn lại: '}
              <Text weight="bold" color={TONE.hex}>
                {`${isUnlimited(leave) ? '∞' : availableOf(leave) - days} ngày`}
              </Text>
            </Text>
          </Lines>
        </Panel>
      )}
    </ProtoFrame>
  );
}

/**
 * Declared after the component that uses it, which works because it is read only at render time,
 * once the module has finished loading.
 */
const CalendarSign = () => <Sign icon="solar:calendar-bold-duotone" size={16} color={grey.g500} />;

function BalanceHero({ leave }: { leave: LeaveType }) {
  // Either the infinity sign or false, so "all || number" below falls through to the real figure
  // for limited types.
  const all = isUnlimited(leave) && '∞';
  // Annual leave shows 14, 5, 2 and 7. The last tile's own bg wins over the shared one because the
  // tile is spread after it. Labels double as React keys, so they must stay distinct.
  const tiles = [
    { label: 'Tổng', value: all || leave.entitled },
    { label: 'Đã dùng', value: leave.used },
    { label: 'Giữ chỗ', value: leave.pending },
    { label: 'Khả dụng', value: all || availableOf(leave), bg: 'rgba(255,255,255,0.25)' },
  ];
  return (
    <Gradient colors={['#4A148C', TONE.hex]} style={styles.hero}>
      <View style={layout.row}>
        <Sign icon={leave.icon} size={18} color="#FFFFFF" />
        <Text size={14} weight="bold" color="#FFFFFF">
          {leave.label}
        </Text>
      </View>
      <View style={styles.tiles}>
        {tiles.map((tile) => (
          <Figure key={tile.label} labelFirst plain color="#FFFFFF" bg="rgba(255,255,255,0.12)" {...tile} />
        ))}
      </View>
    </Gradient>
  );
}

const styles = StyleSheet.create({
  hero: { gap: 10, paddingHorizontal: 16, paddingVertical: 12 },
  tiles: { flexDirection: 'row', gap: 6 },
  type: { gap: 8 },
  days: {
    flexDirection: 'row',
    gap: 8,
    padding: 10,
    borderWidth: 1,
    borderColor: 'rgba(0,185,55,0.2)',
    borderRadius: 12,
    backgroundColor: status.workingBg,
  },
});
