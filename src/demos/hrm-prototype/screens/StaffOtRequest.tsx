/*
 * Lets an employee fill in an overtime request, checks it against shift and quota rules, and swaps
 * the form for a confirmation once submitted. Date and times come in as props, while overtime
 * type, reasons and the sent flag are state. Errors aren't stored: each render works out the
 * hours, runs them through errorsOf and adds the past-day check, and the result both fills the
 * notes and disables the submit button. The same quota figures feed the checks and the header
 * bars, so the two can't drift apart.
 */
import CircleAlert from 'lucide-react-native/icons/circle-alert';
import Clock from 'lucide-react-native/icons/clock';
import TriangleAlert from 'lucide-react-native/icons/triangle-alert';
import X from 'lucide-react-native/icons/x';
import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import {
  Bar,
  Caption,
  FormFooter,
  Gradient,
  layout,
  Note,
  Panel,
  Pill,
  PressField,
  ProtoFrame,
  ProtoHeader,
  PT,
  ReasonField,
  SentLine,
  SentView,
  Sign,
  Text,
} from '../kit';
import { DOMAINS } from '../protoDomains';
import { useProtoNav } from '../protoNavigation';
import { formatDate, isReason, PROTO_TODAY, quotaFill, round1, typedMinutes } from '../protoRules';

const { status, warning, grey, info } = PT.color;
const TONE = DOMAINS.ot;

/**
 * as const turns the ids into a union, so a misspelt id in errorsOf or the form fails to compile.
 * The first entry is the form's initial choice.
 */
const OT_TYPES = [
  { id: 'after', label: 'Sau ca', icon: 'solar:arrow-right-bold-duotone' },
  { id: 'before', label: 'Trước ca', icon: 'solar:arrow-left-bold-duotone' },
  { id: 'noshift', label: 'Ngày không ca', icon: 'solar:calendar-minimalistic-bold-duotone' },
] as const;
type OtType = (typeof OT_TYPES)[number];

const TODAY_SHIFT = { start: '06:00', end: '14:00', label: 'Ca sáng' };

/**
 * Hours already used, without the request being filled in: errorsOf adds that on top, while the
 * bars show these alone.
 */
const OT_QUOTA_USAGE = {
  dayUsed: 2,
  dayLimit: 4,
  monthUsed: 18,
  monthLimit: 40,
  yearUsed: 142,
  yearLimit: 200,
};

/** The hours between two times of one day, to a tenth. */
const hoursBetween = (start: string, end: string) =>
  Math.max(0, round1((typedMinutes(end) - typedMinutes(start)) / 60));

/** Why the request can't be sent. */
function errorsOf(type: OtType['id'], start: string, end: string, hours: number) {
  const { dayUsed, dayLimit, monthUsed, monthLimit, yearUsed, yearLimit } = OT_QUOTA_USAGE;
  const { start: shiftStart, end: shiftEnd, label } = TODAY_SHIFT;
  // The checks are independent, so one request can gather several errors, in this order, which the
  // tests rely on: 13:00–16:00 after the shift breaks both the shift rule and the day limit.
  const errors: string[] = [];
  // Starting right at the shift's end is allowed: 14:00 is 840 minutes and passes, 13:00 is 780
  // and fails. The mirror rule below lets overtime end exactly at 06:00. A day without a shift
  // skips both.
  if (type === 'after' && typedMinutes(start) < typedMinutes(shiftEnd))
    errors.push(`Loại "Sau ca": giờ bắt đầu OT phải >= ${shiftEnd} (kết thúc ${label}).`);
  if (type === 'before' && typedMinutes(end) > typedMinutes(shiftStart))
    errors.push(`Loại "Trước ca": giờ kết thúc OT phải <= ${shiftStart} (bắt đầu ${label}).`);
  // Also catches overtime past midnight: 22:00 to 01:00 is negative within one day, and
  // hoursBetween raises it to 0.
  if (hours <= 0) errors.push('Giờ kết thúc phải lớn hơn giờ bắt đầu.');
  // Reaching a limit is fine, passing it isn't: 2 + 2 = 4 is accepted, 2 + 2.5 = 4.5 refused. With
  // these figures, a request that breaks the month or year limit breaks the day limit too.
  if (dayUsed + hours > dayLimit)
    errors.push(`Vượt giới hạn ${dayLimit}h/ngày. Đã dùng: ${dayUsed}h, đăng ký: ${hours}h.`);
  if (monthUsed + hours > monthLimit) errors.push(`Vượt giới hạn ${monthLimit}h/tháng.`);
  if (yearUsed + hours > yearLimit) errors.push(`Vượt giới hạn ${yearLimit}h/năm (Luật LĐ VN Đ.107).`);
  return errors;
}

type Props = { date?: string; startTime?: string; endTime?: string };

/**
 * The default times give 2h, which just fills the day's quota, so the form opens without errors.
 */
export default function StaffOtRequest({ date = PROTO_TODAY, startTime = '14:00', endTime = '16:00' }: Props) {
  const goProto = useProtoNav();
  // Holds the entry itself, not its id; the chips compare by reference, so set it only from
  // OT_TYPES.
  const [type, setType] = useState<OtType>(OT_TYPES[0]);
  const [reason, setReason] = useState('');
  const [pastReason, setPastReason] = useState('');
  const [isSent, setIsSent] = useState(false);
  const goHome = () => goProto('STAFF-HOME');

  const hours = hoursBetween(startTime, endTime);
  // Comparing as text gives calendar order only for zero-padded year-month-day strings, so both
  // sides need that form.
  const isPast = date < PROTO_TODAY;
  const errors = errorsOf(type.id, startTime, endTime, hours);
  // errorsOf returns a fresh array on each call, so adding to it leaves nothing behind for the
  // next render. A lone space isn't accepted as a reason, one letter is.
  if (isPast && !isReason(pastReason, 1)) errors.push('Đăng ký quá khứ: bắt buộc nhập lý do bổ sung.');

  // Stays below the hooks, which must run in the same order on every render.
  if (isSent)
    return (
      <SentView title="Đã gửi đơn tăng ca!" button="Về Trang chủ" onPress={goHome}>
        <SentLine>{`${hours}h ${type.label} · ${formatDate(date)}`}</SentLine>
        <SentLine>{`${startTime} — ${endTime}`}</SentLine>
        <Pill size={12} text="Đang chờ Quản lý phê duyệt" color={status.pending} bg={status.pendingBg} />
      </SentView>
    );

  // The main reason has no error note of its own; while it is missing, the submit button is just
  // disabled.
  return (
    <ProtoFrame
      header={
        <>
          <ProtoHeader centred icon={X} iconLabel="Đóng" onBack={goHome} title="Xin tăng ca" />
          <QuotaBand />
        </>
      }
      footer={
        <FormFooter
          label="Gửi đơn tăng ca"
          disabled={errors.length > 0 || !isReason(reason, 1)}
          onCancel={goHome}
          onSubmit={() => setIsSent(true)}
        />
      }
    >
      <Caption color={grey.g500}>Loại tăng ca</Caption>
      <View style={layout.columns}>
        {OT_TYPES.map((each) => (
          <TypeChip key={each.id} {...each} isChosen={each === type} onPress={() => setType(each)} />
        ))}
      </View>
      {type.id !== 'noshift' && (
        <View style={[layout.box, layout.row]}>
          <Sign icon={Clock} size={14} color={grey.g600} strokeWidth={2} />
          <Text size={12} color={grey.g600} style={layout.shrink}>
            {'Ca hôm nay: '}
            <Text weight="bold">{`${TODAY_SHIFT.label} (${TODAY_SHIFT.start}–${TODAY_SHIFT.end})`}</Text>
          </Text>
        </View>
      )}

      <Panel>
        <Caption color={grey.g500}>Ngày tăng ca</Caption>
        <PressField value={formatDate(date)} />
        {isPast && (
          <>
            <Note tone="warning" icon={TriangleAlert} iconColor={status.pending}>
              Đăng ký quá khứ — bắt buộc nhập lý do bổ sung
            </Note>
            <ReasonField
              lines={2}
              border={warning.main}
              value={pastReason}
              onChange={setPastReason}
              placeholder="Lý do đăng ký OT cho ngày đã qua..."
            />
          </>
        )}
      </Panel>

      <Panel>
        <Caption color={grey.g500}>Giờ tăng ca</Caption>
        <View style={layout.columns}>
          <PressField half label="Bắt đầu" value={startTime} />
          <PressField half label="Kết thúc" value={endTime} />
        </View>
        {hours > 0 && (
          <Pill icon={Clock} size={13} text={`${hours} giờ dự kiến`} color={status.working} bg={status.workingBg} />
        )}
      </Panel>

      <Panel>
        <Caption color={grey.g500}>Lý do</Caption>
        <ReasonField lines={2} value={reason} onChange={setReason} placeholder="Mô tả lý do cần tăng ca..." />
      </Panel>

      {errors.map((error) => (
        <Note key={error} tone="error" icon={CircleAlert}>
          {error}
        </Note>
      ))}
    </ProtoFrame>
  );
}

const QuotaBand = () => (
  <Gradient colors={[info.dark, TONE.hex]} style={styles.band}>
    <View style={layout.row}>
      <Sign icon={Clock} size={16} color="#FFFFFF" strokeWidth={2} />
      <Text size={14} weight="bold" color="#FFFFFF">
        Quỹ tăng ca
      </Text>
    </View>
    <View style={layout.columns}>
      <QuotaBar label="Ngày" used={OT_QUOTA_USAGE.dayUsed} limit={OT_QUOTA_USAGE.dayLimit} />
      <QuotaBar label="Tháng" used={OT_QUOTA_USAGE.monthUsed} limit={OT_QUOTA_USAGE.monthLimit} />
      <QuotaBar label="Năm" used={OT_QUOTA_USAGE.yearUsed} limit={OT_QUOTA_USAGE.yearLimit} />
    </View>
  </Gradient>
);

function QuotaBar({ label, used, limit }: { label: string; used: number; limit: number }) {
  // A percentage that goes to the bar as its share and to quotaFill for its colour: 142 of 200
  // gives 71.
  const share = (used / limit) * 100;
  return (
    <View style={styles.quota}>
      <View style={styles.figures}>
        <Text size={11} color="rgba(255,255,255,0.6)">
          {label}
        </Text>
        <Text size={11} color="rgba(255,255,255,0.6)">
          {`${used}/${limit}h`}
        </Text>
      </View>
      <Bar height={4} track="rgba(255,255,255,0.15)" parts={[{ share, color: quotaFill(share) }]} />
    </View>
  );
}

type ChipProps = { label: string; icon: string; isChosen: boolean; onPress: () => void };

/**
 * The border is 2 wide in both states and only changes colour, so choosing a chip doesn't move the
 * layout.
 */
const TypeChip = ({ label, icon, isChosen, onPress }: ChipProps) => (
  <Pressable
    accessibilityRole="button"
    aria-selected={isChosen}
    onPress={onPress}
    style={[styles.chip, isChosen && { borderColor: TONE.hex, backgroundColor: TONE.bg }]}
  >
    <Sign icon={icon} size={18} color={isChosen ? TONE.hex : grey.g500} />
    <Text size={12} weight="semibold" color={isChosen ? TONE.hex : grey.g600} style={layout.textCenter}>
      {label}
    </Text>
  </Pressable>
);

const styles = StyleSheet.create({
  band: { gap: 10, paddingHorizontal: 16, paddingVertical: 12 },
  quota: { flex: 1, gap: 4 },
  figures: { flexDirection: 'row', justifyContent: 'space-between' },
  chip: {
    flex: 1,
    alignItems: 'center',
    gap: 4,
    minHeight: 56,
    paddingHorizontal: 4,
    paddingVertical: 10,
    borderWidth: 2,
    borderColor: grey.g300,
    borderRadius: 14,
    backgroundColor: PT.color.bg.paper,
  },
});
