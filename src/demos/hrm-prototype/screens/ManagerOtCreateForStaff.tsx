/*
 * Shows the form in which a manager requests overtime for a team member, then a summary in its
 * place once the request is sent. The main component holds the answers, and the cards appear as
 * they become relevant: an employee brings up the shifts, the quota and the reason, and a shift
 * brings up the overtime type and the times. The typed times are turned into hours, which feed the
 * send condition, the note under the time fields and the summary. The smaller components get
 * values and callbacks as props; the employee search alone keeps state, for its query and focus.
 */
import Check from 'lucide-react-native/icons/check';
import CircleAlert from 'lucide-react-native/icons/circle-alert';
import { type ReactNode, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import {
  Bar,
  Choices,
  Face,
  Field,
  Figure,
  Footer,
  Heading,
  IconButton,
  layout,
  Lines,
  Note,
  OutlineButton,
  Panel,
  PersonRow,
  Pill,
  ProtoFrame,
  ProtoHeader,
  PT,
  ReasonField,
  Rows,
  SendButton,
  SentLine,
  SentView,
  Sign,
  SignTile,
  Text,
  useSending,
} from '../kit';
import { useProtoNav } from '../protoNavigation';
import { TEAM, type Teammate } from '../protoPeople';
import { otBarColor, percentOf, plannedHours, typedMinutes } from '../protoRules';

/**
 * Taken out at module level because the style sheet at the bottom uses these groups as well as the
 * components.
 */
const { domain, error, warning, status, grey, text } = PT.color;

/**
 * The first and third shifts share a label and hours and differ in date, so selection compares
 * ids. The start and end fields repeat the two halves of time because hintOf quotes one of them
 * alone; an edit must keep all three in agreement.
 */
const SHIFTS = [
  { id: 's1', date: 'Hôm nay — 18/05', label: 'Ca sáng', time: '06:00–14:00', start: '06:00', end: '14:00' },
  { id: 's2', date: 'Hôm nay — 18/05', label: 'Ca chiều', time: '14:00–22:00', start: '14:00', end: '22:00' },
  { id: 's3', date: 'Ngày mai — 19/05', label: 'Ca sáng', time: '06:00–14:00', start: '06:00', end: '14:00' },
];
type Shift = (typeof SHIFTS)[number];

/**
 * The const assertion keeps the keys as literals, so OtType becomes a union of three strings.
 * Without it OtType would be plain string and a misspelt key would compile.
 */
const OT_TYPES = [
  { key: 'after_shift', label: 'Sau ca' },
  { key: 'before_shift', label: 'Trước ca' },
  { key: 'day_off', label: 'Ngày nghỉ' },
] as const;
type OtType = (typeof OT_TYPES)[number]['key'];

/**
 * Builds all three texts and picks one by key, so a new overtime type needs an entry here too. For
 * the 06:00–14:00 shift, after_shift quotes 14:00 and before_shift quotes 06:00, while day_off
 * does not depend on the shift.
 */
const hintOf = (type: OtType, { start, end }: Shift) =>
  ({
    after_shift: `Giờ bắt đầu OT ≥ giờ kết thúc ca (${end}) — BR-02`,
    before_shift: `Giờ kết thúc OT ≤ giờ bắt đầu ca (${start}) — BR-02`,
    day_off: 'Tăng ca ngày không có ca — hệ số 200% theo luật lao động VN',
  })[type];

/**
 * Hours used and allowed. These figures leave 12 hours in the month and 44 in the year, just
 * outside the limits of 8 and 40 at which QuotaCard warns. There is no const assertion, so typeof
 * QUOTA has plain number fields and a caller can pass other figures.
 */
const QUOTA = {
  month: { used: 28, total: 40, label: 'Tháng 5/2026' },
  year: { used: 156, total: 200, label: 'Năm 2026' },
};

/**
 * The default stands in for the whole quota object and is not merged with it, so a caller that
 * passes one must give both month and year.
 */
export default function ManagerOtCreateForStaff({ quota = QUOTA }: { quota?: typeof QUOTA }) {
  const goProto = useProtoNav();
  // Clearing the employee resets this value alone. The shift, times and reason stay in state and
  // are there again when another person is chosen.
  const [employee, setEmployee] = useState<Teammate | null>(null);
  const [shift, setShift] = useState<Shift | null>(null);
  // Starts with a value so that the choices and hintOf have a type to show as soon as a shift is
  // picked.
  const [type, setType] = useState<OtType>('after_shift');
  const [start, setStart] = useState('');
  const [end, setEnd] = useState('');
  const [reason, setReason] = useState('');
  const sending = useSending();
  const goHome = () => goProto('MANAGER-HOME');

  // Derived at each render instead of stored, so it cannot drift from the two typed times.
  const hours = plannedHours(start, end);
  // The employee and the shift are both tested because clearing the employee leaves the shift set.
  // Exactly 4 hours passes and 4.5 does not. The 4 is repeated in HoursBox and the 10 in
  // reasonHint, so a changed limit must be changed there as well, or the messages will contradict
  // the button.
  const canSend = !!employee && !!shift && hours > 0 && hours <= 4 && reason.length >= 10;

  // This return has to stay below the hooks, because React needs the same hooks in the same order
  // at each render. The summary reads the same state as the form. The optional chaining and
  // fallbacks are there for the types: the send button is disabled until an employee and a shift
  // exist.
  if (sending.isSent)
    return (
      <SentView
        color={domain.overtime}
        bg={domain.overtimeBg}
        title="Đơn đã gửi thành công"
        button="Về trang chủ"
        buttonBg={domain.overtime}
        onPress={goHome}
      >
        <SentLine>
          {'Tăng ca cho '}
          <Text weight="semibold" color={text.primary}>
            {employee?.name}
          </Text>
        </SentLine>
        <SentLine>Nhân viên sẽ nhận thông báo xác nhận trước khi đơn vào luồng phê duyệt.</SentLine>
        <Panel shadow="card" style={styles.summary}>
          <View style={layout.row}>
            <Face img={employee?.img ?? 21} />
            <Lines title={employee?.name ?? ''} text={employee?.role} />
          </View>
          <View style={[layout.columns, layout.ruled]}>
            <SummaryCell
              label="Loại OT"
              value={OT_TYPES.find(({ key }) => key === type)?.label}
              color={domain.overtime}
            />
            <SummaryCell label="Số giờ" value={`${hours}h`} />
          </View>
          <View style={layout.columns}>
            <SummaryCell label="Khung giờ" value={`${start} – ${end}`} />
            <SummaryCell label="Ca làm việc" value={shift?.label} />
          </View>
        </Panel>
      </SentView>
    );

  // The cards depend on the state and not on a step counter, so 2 and 5 appear together while 3
  // and 4 wait for a shift. HoursBox waits until both times contain text, which keeps its error
  // away from untouched fields.
  return (
    <ProtoFrame
      header={
        <ProtoHeader
          boxed
          icon="arrow-left"
          onBack={goHome}
          title="Đăng ký tăng ca"
          text="Cho nhân viên trong đội"
          right={<SignTile icon="clock" color={domain.overtime} bg={domain.overtimeBg} />}
        />
      }
      footer={
        <Footer>
          <OutlineButton share={1} label="Huỷ" color={grey.g700} onPress={goHome} />
          <SendButton sending={sending} bg={domain.overtime} disabled={!canSend} />
        </Footer>
      }
    >
      <StepCard n="1" title="Chọn nhân viên">
        {employee ? (
          <View style={[styles.person, styles.chosen]}>
            <PersonRow
              person={employee}
              right={
                <IconButton
                  icon="x"
                  label="Bỏ chọn nhân viên"
                  size={16}
                  color={domain.correction}
                  onPress={() => setEmployee(null)}
                />
              }
            />
          </View>
        ) : (
          <EmployeeSearch onChoose={setEmployee} />
        )}
      </StepCard>

      {employee && (
        <StepCard n="2" title="Chọn ca làm việc">
          {SHIFTS.map((each) => (
            <ShiftRow key={each.id} shift={each} selected={each.id === shift?.id} onPress={() => setShift(each)} />
          ))}
        </StepCard>
      )}

      {shift && (
        <>
          <StepCard n="3" title="Loại tăng ca">
            <Choices choices={OT_TYPES} chosen={type} onChoose={setType} color={domain.overtime} />
            <Text size={12} color={grey.g600}>
              {hintOf(type, shift)}
            </Text>
          </StepCard>
          <StepCard n="4" title="Giờ tăng ca dự kiến">
            <View style={styles.times}>
              <TimeField label="Bắt đầu" value={start} onChange={setStart} />
              <View style={styles.arrow}>
                <Sign icon="solar:arrow-right-bold-duotone" size={18} color={grey.g400} />
              </View>
              <TimeField label="Kết thúc" value={end} onChange={setEnd} />
            </View>
            {!!start && !!end && <HoursBox hours={hours} type={type} start={start} />}
          </StepCard>
        </>
      )}

      {employee && (
        <>
          <QuotaCard quota={quota} name={employee.name} />
          <StepCard n="5" title="Lý do tăng ca">
            <ReasonField
              value={reason}
              onChange={setReason}
              placeholder="VD: Nhà hàng đông khách cuối tuần, thiếu nhân sự ca chiều — cần hỗ trợ thêm 2h sau ca..."
              max={300}
              {...reasonHint(reason.length)}
            />
          </StepCard>
        </>
      )}
    </ProtoFrame>
  );
}

/**
 * The result is spread onto ReasonField as its hint props. A length of 0 gives the required
 * message, 4 gives 6 characters still missing, and 10 is accepted, the same minimum as in canSend.
 */
function reasonHint(length: number) {
  if (length >= 10) return { hint: 'Hợp lệ', hintColor: status.approved };
  return {
    hint: length ? `Còn thiếu ${10 - length} ký tự` : 'Bắt buộc — tối thiểu 10 ký tự',
    hintColor: error.main,
  };
}

/**
 * Font scaling is held at 1 for the number because its circle has a fixed size of 24 by 24, which
 * enlarged text could outgrow.
 */
const StepCard = ({ n, title, children }: { n: string; title: string; children: ReactNode }) => (
  <Panel>
    <Heading
      left={
        <View style={styles.step}>
          <Text size={12} weight="bold" color="#FFFFFF" maxFontSizeMultiplier={1}>
            {n}
          </Text>
        </View>
      }
      title={title}
    />
    {children}
  </Panel>
);

/**
 * The empty default covers values typed as possibly undefined, such as the label from the find
 * over OT_TYPES.
 */
const SummaryCell = ({ label, value = '', color }: { label: string; value?: string; color?: string }) => (
  <Figure labelFirst size={14} label={label} labelColor={grey.g500} value={value} color={color} />
);

/**
 * Mounted only while no employee is chosen, so a choice discards the query and focus, and clearing
 * the employee starts the search afresh.
 */
function EmployeeSearch({ onChoose }: { onChoose: (employee: Teammate) => void }) {
  const [query, setQuery] = useState('');
  const [isFocused, setIsFocused] = useState(false);
  // In a browser, a press on the list first takes the focus from the field. The list must stay until the press ends.
  const isPressing = useRef(false);
  // Case is ignored but accents are not stripped. An empty query is contained in every name, so
  // focusing the empty field lists the whole team; without focus or query, the first three members
  // are offered as shortcuts. The rows use img as their key, so it must be unique within the team.
  const matches = TEAM.filter(({ name }) => name.toLowerCase().includes(query.toLowerCase()));
  return (
    <>
      <Field
        placeholder="Tìm tên nhân viên..."
        left={<Sign icon="solar:magnifer-bold-duotone" size={18} color={isFocused ? domain.overtime : grey.g500} />}
        border={isFocused ? domain.overtime : grey.g300}
        value={query}
        onChange={setQuery}
        onFocus={() => setIsFocused(true)}
        onBlur={() => {
          // Skipping the blur during a press keeps the rows mounted, so the pressed row can still
          // receive its onPress.
          if (!isPressing.current) setIsFocused(false);
        }}
      />
      {isFocused || query ? (
        <View
          onStartShouldSetResponderCapture={() => {
            // The capture handler of the parent runs before the rows handle the touch, so the flag
            // is already set when the blur arrives.
            isPressing.current = true;
            // With no delay given, the reset waits for a later task, after the handling of the
            // current event. Resetting directly would clear the flag before the blur could read
            // it.
            setTimeout(() => (isPressing.current = false));
            // Declines the responder role, which leaves the touch to the row; returning true would
            // take the press away from it.
            return false;
          }}
        >
          {matches.length === 0 && (
            <Text size={13} color={grey.g600}>
              Không tìm thấy nhân viên
            </Text>
          )}
          <Rows bare>
            {matches.map((each) => (
              <PersonRow
                key={each.img}
                small
                person={each}
                right={<Sign icon="chevron-right" size={16} color={grey.g400} />}
                onPress={() => onChoose(each)}
              />
            ))}
          </Rows>
        </View>
      ) : (
        TEAM.slice(0, 3).map((each) => (
          <Panel key={each.img} row bg={grey.g200} shadow="none" style={styles.quick} onPress={() => onChoose(each)}>
            <Face size="sm" img={each.img} />
            <Text size={14} weight="semibold" color={text.primary} numberOfLines={1} style={layout.fill}>
              {each.name}
              <Text size={12} weight="regular" color={grey.g500}>{`  ${each.role}`}</Text>
            </Text>
            <Sign icon="chevron-right" size={15} color={grey.g400} />
          </Panel>
        ))
      )}
    </>
  );
}

type ShiftProps = { shift: Shift; selected: boolean; onPress: () => void };

const ShiftRow = ({ shift: { label, time, date }, selected, onPress }: ShiftProps) => (
  <Panel
    row
    shadow="none"
    border={selected ? domain.overtime : grey.g200}
    bg={selected ? domain.overtimeBg : grey.g200}
    onPress={onPress}
  >
    <SignTile
      icon="calendar"
      size={18}
      color={selected ? '#FFFFFF' : grey.g600}
      bg={selected ? domain.overtime : grey.g400}
    />
    <Lines title={`${label} · ${time}`} text={date} />
    {selected && <Sign icon={Check} color={domain.overtime} />}
  </Panel>
);

/**
 * Five characters hold a time such as 22:00. The props are spread last, so a fixed setting
 * repeated in them would win.
 */
const TimeField = (props: { label: string; value: string; onChange: (time: string) => void }) => (
  <Field half centred placeholder="--:--" maxLength={5} keyboardType="numbers-and-punctuation" {...props} />
);

/**
 * The order of the checks decides the outcome: zero hours is reported as an end that is not after
 * the start, more than 4 as over the daily limit, and the rest, including exactly 4, shows the
 * hours with their rate.
 */
function HoursBox({ hours, type, start }: { hours: number; type: OtType; start: string }) {
  if (hours === 0)
    return (
      <Note tone="error">
        <Text weight="semibold">Giờ kết thúc phải sau giờ bắt đầu</Text>
      </Note>
    );
  if (hours > 4) return <Note tone="error" icon={CircleAlert} title="Vượt giới hạn 4h/ngày — BR-01" />;
  // The rate is 200% for day_off and 150% for the other two types. The night pill compares minutes
  // since midnight: 22 * 60 is 1320, so a start at 22:00 shows it and one at 21:59 does not.
  return (
    <View style={styles.hours}>
      <Sign icon="clock" size={18} color={domain.overtime} />
      <Text size={14} weight="bold" color={domain.overtime}>
        {`${hours}h · Hệ số ${type === 'day_off' ? '200%' : '150%'}`}
      </Text>
      {typedMinutes(start) >= 22 * 60 && <Pill text="+ Phụ cấp đêm" color={warning.dark} bg={warning.lighter} />}
    </View>
  );
}

function QuotaCard({ quota: { month, year }, name }: { quota: typeof QUOTA; name: string }) {
  const monthLeft = month.total - month.used;
  const yearLeft = year.total - year.used;
  // Either period is enough to trigger the warning, and both limits are inclusive: 32 of 40 hours
  // used in the month leaves 8 and warns, while 31 leaves 9 and does not. For the year the border
  // case is 160 of 200.
  const isNearlyUsedUp = monthLeft <= 8 || yearLeft <= 40;
  return (
    <Panel border={isNearlyUsedUp ? warning.main : undefined}>
      <View style={layout.wrap}>
        <Heading title="Quỹ tăng ca">
          <Text size={12} color={grey.g500}>
            {name}
          </Text>
        </Heading>
        {isNearlyUsedUp && <Pill text="Sắp hết quota" color={warning.dark} bg={warning.lighter} />}
      </View>
      <QuotaRow {...month} remainingText={`Còn ${monthLeft}h trong tháng`} />
      <QuotaRow {...year} remainingText={`Còn ${yearLeft}h (giới hạn 200h/năm theo Luật LĐ)`} />
    </Panel>
  );
}

type QuotaProps = { label: string; used: number; total: number; remainingText: string };

function QuotaRow({ label, used, total, remainingText }: QuotaProps) {
  // The 70 percent mark is separate from the card's own warning. The default month, 28 of 40, is
  // exactly 70 percent, so its figures turn dark while the card shows no pill.
  const percent = percentOf(used, total);
  return (
    <View style={styles.quota}>
      <View style={layout.spread}>
        <Text size={13} color={grey.g600}>
          {label}
        </Text>
        <Text size={13} weight="bold" color={percent >= 70 ? warning.dark : text.primary}>
          {`${used}h / ${total}h`}
        </Text>
      </View>
      <Bar height={6} parts={[{ share: percent, color: otBarColor(percent) }]} />
      <Text size={11} color={grey.g500}>
        {remainingText}
      </Text>
    </View>
  );
}

/**
 * The person style sets a border width without a colour; chosen supplies the colour and is applied
 * together with it.
 */
const styles = StyleSheet.create({
  summary: { alignSelf: 'stretch' },
  person: { paddingHorizontal: 12, borderWidth: 1.5, borderRadius: 12 },
  chosen: { borderColor: domain.overtime, backgroundColor: domain.overtimeBg },
  step: { ...layout.center, width: 24, height: 24, borderRadius: 12, backgroundColor: domain.overtime },
  quick: { gap: 8, paddingVertical: 8, paddingHorizontal: 10 },
  times: { flexDirection: 'row', alignItems: 'flex-end', gap: 8 },
  arrow: { height: 48, justifyContent: 'center' },
  hours: { ...layout.row, flexWrap: 'wrap', padding: 12, borderRadius: 12, backgroundColor: domain.overtimeBg },
  quota: { gap: 4 },
});
