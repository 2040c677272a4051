/*
 * Walks a manager through a correction request on behalf of an employee: pick the person, pick one
 * of their recent shifts, fill in the form, send. The stage on screen follows from three pieces of
 * state: no employee shows the search, an employee without a shift shows the shift list, and a
 * shift shows the form. Choosing a shift also seeds the times, the correction type and an empty
 * reason, so later steps depend on that handler having run. Sending stores nothing; it flips a
 * flag that swaps the whole screen for a confirmation built from the same state.
 */
import ArrowLeft from 'lucide-react-native/icons/arrow-left';
import Info from 'lucide-react-native/icons/info';
import Search from 'lucide-react-native/icons/search';
import Triangle from 'lucide-react-native/icons/triangle';
import X from 'lucide-react-native/icons/x';
import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import {
  Caption,
  CorrectionForm,
  CorrectionTypeSheet,
  Face,
  Field,
  FormFooter,
  layout,
  Lines,
  Note,
  Panel,
  PersonRow,
  Pill,
  ProtoFrame,
  ProtoHeader,
  PT,
  ReasonField,
  Row,
  Rows,
  SentLine,
  SentView,
  ShiftCard,
  Sign,
  Text,
  useCorrection,
} from '../kit';
import { DOMAINS } from '../protoDomains';
import { useProtoNav } from '../protoNavigation';
import { isReason, overtimeAfter } from '../protoRules';

const { status, info, warning, error, grey, text } = PT.color;
const TONE = DOMAINS.correction;

/** On this screen, some portraits belong to other people than in `PEOPLE`. */
const CORRECTION_EMPLOYEES = [
  { id: 'nv01', name: 'Đặng Văn Khoa', role: 'Phục vụ', img: 12, department: 'Cửa hàng Quận 1' },
  { id: 'nv02', name: 'Cao Minh Đức', role: 'Bếp chính', img: 33, department: 'Cửa hàng Quận 1' },
  { id: 'nv03', name: 'Vũ Thị Thảo', role: 'Thu ngân', img: 51, department: 'Cửa hàng Quận 1' },
  { id: 'nv04', name: 'Đinh Ngọc Hân', role: 'Phục vụ', img: 44, department: 'Cửa hàng Quận 1' },
  { id: 'nv05', name: 'Tạ Kim Oanh', role: 'Pha chế', img: 15, department: 'Cửa hàng Quận 1' },
] as const;
/**
 * Because the list is declared as const, the ids stay literal types, so a shift naming an employee
 * outside the list fails to compile.
 */
type Employee = (typeof CORRECTION_EMPLOYEES)[number];

type Shift = {
  id: string;
  employee: Employee['id'];
  date: string;
  dow: string;
  tpl: string;
  time: string;
  /**
   * Both clock times are optional: an absent shift has neither, and an incomplete one has a
   * check-in only. Readers must handle each being missing on its own.
   */
  ci?: string;
  co?: string;
  /**
   * Tied to the keys of the badge table below, so a new status needs its badge there before a
   * shift can use it.
   */
  status: keyof typeof SHIFT_STATUS;
  /**
   * This flag and the next each make the row unselectable in ShiftRow. They are stored by hand and
   * not worked out from the date.
   */
  hasPending?: boolean;
  outsideWindow?: boolean;
};

/**
 * ShiftRow spreads an entry straight into Pill, so the keys must keep the names of Pill's props.
 */
const SHIFT_STATUS = {
  completed: { text: 'Hoàn thành', color: status.completed, bg: status.completedBg },
  absent: { text: 'Vắng mặt', color: status.rejected, bg: error.lighter },
  incomplete: { text: 'Chưa CO', color: status.late, bg: 'rgba(255,86,48,0.08)' },
};

/**
 * The const assertion keeps the status as a literal; widened to string, it would no longer fit
 * Shift once spread into a record.
 */
const morning = { tpl: 'Ca sáng', time: '06:00–14:00', status: 'completed' } as const;
/**
 * Later keys win in a spread, so kitchen shifts keep the morning name and completed status but run
 * 05:00–13:00 and belong to nv02.
 */
const kitchen = { ...morning, employee: 'nv02', time: '05:00–13:00' } as const;
/**
 * Status overrides must come after the spread, as in s3 and s7, or the completed status would
 * replace them. Only nv01 and nv02 have shifts here; choosing one of the other three employees
 * leads to the empty message in ShiftList.
 */
const RECENT_SHIFTS: Shift[] = [
  { id: 's1', employee: 'nv01', date: '17/05/2026', dow: 'Chủ nhật', ...morning, ci: '06:08', co: '14:02' },
  {
    id: 's2',
    employee: 'nv01',
    date: '16/05/2026',
    dow: 'Thứ 7',
    tpl: 'Ca tối',
    time: '14:00–22:00',
    ci: '14:15',
    co: '22:10',
    status: 'completed',
  },
  { id: 's3', employee: 'nv01', date: '15/05/2026', dow: 'Thứ 6', ...morning, status: 'absent' },
  {
    id: 's4',
    employee: 'nv01',
    date: '14/05/2026',
    dow: 'Thứ 5',
    ...morning,
    ci: '06:05',
    co: '14:00',
    hasPending: true,
  },
  {
    id: 's5',
    employee: 'nv01',
    date: '10/05/2026',
    dow: 'Chủ nhật',
    ...morning,
    ci: '06:12',
    co: '13:55',
    outsideWindow: true,
  },
  { id: 's6', date: '17/05/2026', dow: 'Chủ nhật', ...kitchen, ci: '05:10', co: '13:05' },
  { id: 's7', date: '16/05/2026', dow: 'Thứ 7', ...kitchen, ci: '05:02', status: 'incomplete' },
];

/**
 * The keys are the correction type ids that chooseShift and the missing-validation panel compare
 * against or pass on, so renaming one means changing those places too.
 */
const DESCRIPTIONS = {
  time_fix: 'Sửa sai sót giờ check-in hoặc check-out',
  absent_to_present: 'NV đi làm nhưng không check-in được',
  missing_validation: 'Thiếu GPS hoặc selfie khi check-in',
  business_trip: 'NV làm việc ngoài cửa hàng',
  half_day_convert: 'Đổi cả ngày thành nửa ngày làm',
};

const jobOf = ({ role, department }: Employee) => `${role} · ${department}`;

export default function ManagerCorrectionCreate() {
  const goProto = useProtoNav();
  const [employee, setEmployee] = useState<Employee | null>(null);
  const [shift, setShift] = useState<Shift | null>(null);
  // One correction object serves both the type sheet and the form, which keeps the chosen type the
  // same in the two places.
  const correction = useCorrection(DESCRIPTIONS);
  // The starting times equal those of shift s1. They show only if the first shift chosen lacks a
  // recorded time.
  const [checkIn, setCheckIn] = useState('06:08');
  const [checkOut, setCheckOut] = useState('14:02');
  const [reason, setReason] = useState('');
  const [isSent, setIsSent] = useState(false);
  const goHome = () => goProto('MANAGER-HOME');

  // The warning waits for the first character: an empty reason shows no error, 1 to 9 characters
  // do, and 10 clear it. It only drives the hint and border; the send button relies on isReason.
  const isShort = reason.length > 0 && reason.length < 10;

  // Also called with null by the remove button. The shift has to go with the employee, because the
  // form is rendered whenever a shift is set and would otherwise stay open under the search or
  // under another person.
  const chooseEmployee = (chosen: Employee | null) => {
    setEmployee(chosen);
    setShift(null);
  };
  const chooseShift = (chosen: Shift) => {
    setShift(chosen);
    // A missing time leaves the field as it was. Shift s7 sets check-in to 05:02 and does not
    // touch check-out.
    if (chosen.ci) setCheckIn(chosen.ci);
    if (chosen.co) setCheckOut(chosen.co);
    // Preselects the likely type: s3 is absent and gets absent_to_present, while completed and
    // incomplete shifts both get time_fix.
    correction.chooseType(chosen.status === 'absent' ? 'absent_to_present' : 'time_fix');
    // A reason describes one particular shift, so text typed for the previous choice is dropped.
    setReason('');
  };

  // This early return sits below the hooks so that they run in the same order on each render. The
  // optional chaining satisfies the type checker: sending needs a shift, and a shift can be picked
  // only after an employee.
  if (isSent)
    return (
      <SentView title="Đã gửi đơn!" button="Về Trang chủ" onPress={goHome}>
        <SentLine>
          {`${correction.type.label} thay `}
          <Text weight="bold" color={text.primary}>
            {employee?.name}
          </Text>
        </SentLine>
        <SentLine>{`Ca ${shift?.date} · ${shift?.tpl}`}</SentLine>
        <Pill size={13} text="Đang chờ phê duyệt" color={status.pending} bg={status.pendingBg} />
        <Pill
          size={12}
          text="Đơn sẽ được chuyển đến cấp trên để duyệt (Four-Eyes)"
          color={info.dark}
          bg={info.lighter}
        />
      </SentView>
    );

  // Passed to CorrectionForm as a function so that the form can supply the two labels. Whatever
  // the labels say, the first field edits checkIn and the second checkOut.
  const times = (first: string, second: string) => (
    <View style={layout.columns}>
      <Field half label={first} placeholder="--:--" value={checkIn} onChange={setCheckIn} />
      <Field half label={second} placeholder="--:--" value={checkOut} onChange={setCheckOut} />
    </View>
  );

  // Sending needs a shift, a reason accepted by isReason and a complete correction. The overtime
  // check receives the edited check-out and not the recorded one, so it is worked out again as the
  // manager types. The sample file is named after the last word of the employee's name: Đặng Văn
  // Khoa gives bang-chung-khoa.jpg.
  return (
    <ProtoFrame
      header={<ProtoHeader centred icon={ArrowLeft} onBack={goHome} title="Tạo đơn chỉnh công" />}
      footer={
        <FormFooter
          label="Gửi đơn"
          bg={TONE.hex}
          disabled={!shift || !isReason(reason) || !correction.isComplete}
          onCancel={goHome}
          onSubmit={() => setIsSent(true)}
        />
      }
      over={<CorrectionTypeSheet correction={correction} />}
    >
      {employee ? (
        <>
          <Caption color={grey.g500}>Tạo thay nhân viên</Caption>
          <Panel row shadow="none" border="#CFD8DC" bg={TONE.bg}>
            <Face img={employee.img} name={employee.name} />
            <Lines lines={1} title={employee.name} titleColor={TONE.hex} text={jobOf(employee)} />
            <RemoveButton label="Bỏ chọn nhân viên" onPress={() => chooseEmployee(null)} />
          </Panel>
        </>
      ) : (
        <EmployeeSearch onChoose={chooseEmployee} />
      )}

      {employee && !shift && <ShiftList employee={employee} onChoose={chooseShift} />}

      {shift && (
        <>
          <Caption color={grey.g500}>Ca chỉnh công</Caption>
          <ShiftCard
            title={`${shift.dow}, ${shift.date}`}
            text={`${shift.tpl} · ${shift.time}`}
            right={<RemoveButton label="Bỏ chọn ca" onPress={() => setShift(null)} />}
            checkIn={shift.ci}
            checkOut={shift.co}
          />
          <CorrectionForm
            correction={correction}
            times={times}
            sample={{ name: `bang-chung-${employee?.name.split(' ').at(-1)?.toLowerCase()}.jpg`, size: '1.2 MB' }}
            isLate={overtimeAfter(shift.time, checkOut)}
          >
            {correction.type.id === 'missing_validation' && (
              <Panel caption="Lớp xác thực thiếu">
                <View style={layout.row}>
                  <Pill size={13} icon={Triangle} text="Thiếu GPS" color={warning.dark} bg={warning.lighter} />
                  <Pill size={13} icon={Triangle} text="Thiếu Selfie" color={warning.dark} bg={warning.lighter} />
                </View>
              </Panel>
            )}
            <Panel caption="Lý do">
              <ReasonField
                refuses
                lines={2}
                value={reason}
                onChange={setReason}
                placeholder="Mô tả lý do chỉnh công (tối thiểu 10 ký tự)..."
                max={300}
                hint={isShort ? 'Tối thiểu 10 ký tự' : ''}
                hintColor={error.main}
                border={isShort ? error.main : undefined}
              />
            </Panel>
          </CorrectionForm>
        </>
      )}
    </ProtoFrame>
  );
}

/**
 * The icon has no text, so the label is what a screen reader announces. The hit slop adds 14 on
 * each side, giving an icon of 18 a touch target of about 46.
 */
const RemoveButton = ({ label, onPress }: { label: string; onPress: () => void }) => (
  <Pressable accessibilityRole="button" accessibilityLabel={label} hitSlop={14} onPress={onPress}>
    <Sign icon={X} size={18} color={grey.g600} />
  </Pressable>
);

/** The list of employees stays open until one is chosen. */
function EmployeeSearch({ onChoose }: { onChoose: (employee: Employee) => void }) {
  const [query, setQuery] = useState('');
  // Nothing here sets this back to false. Choosing an employee unmounts the search, and removing
  // that employee mounts a fresh one, closed and with an empty query.
  const [isOpen, setIsOpen] = useState(false);
  // A blank query keeps all five people. Otherwise the name or the role must contain the text,
  // ignoring case but not accents: "phục" finds nv01 and nv04, while "duc" does not find Đức.
  const matches = CORRECTION_EMPLOYEES.filter(
    ({ name, role }) =>
      !query.trim() || [name, role].some((value) => value.toLowerCase().includes(query.toLowerCase())),
  );
  return (
    <>
      <Caption color={grey.g500}>Chọn nhân viên</Caption>
      <Field
        placeholder="Tìm theo tên, chức danh..."
        left={<Sign icon={Search} size={18} color={isOpen ? TONE.hex : grey.g500} strokeWidth={2} />}
        border={isOpen ? TONE.hex : 'rgba(30,72,143,0.12)'}
        value={query}
        onFocus={() => setIsOpen(true)}
        onChange={(typed) => {
          setQuery(typed);
          // Typing opens the list as well, so results do not depend on the focus event alone.
          setIsOpen(true);
        }}
      />
      {isOpen && (
        <Panel shadow="z8">
          {matches.length === 0 && (
            <Text size={13} color={grey.g600}>
              Không tìm thấy nhân viên
            </Text>
          )}
          <Rows bare>
            {matches.map((employee) => (
              <PersonRow
                key={employee.id}
                lines={1}
                person={employee}
                text={jobOf(employee)}
                onPress={() => onChoose(employee)}
              />
            ))}
          </Rows>
        </Panel>
      )}
    </>
  );
}

function ShiftList({ employee, onChoose }: { employee: Employee; onChoose: (shift: Shift) => void }) {
  // Closed shifts stay in the list on purpose of display: ShiftRow greys them out and states the
  // reason, so nv01 sees five rows of which three can be chosen.
  const shifts = RECENT_SHIFTS.filter((shift) => shift.employee === employee.id);
  return (
    <>
      <Caption color={grey.g500}>Chọn ca cần chỉnh</Caption>
      <Rows>
        {shifts.length === 0 && (
          <Text size={13} color={grey.g600} style={styles.none}>
            Không có ca trong 7 ngày gần đây
          </Text>
        )}
        {shifts.map((shift) => (
          <ShiftRow key={shift.id} shift={shift} onPress={() => onChoose(shift)} />
        ))}
      </Rows>
      <Note tone="info" icon={Info}>
        Đơn tạo thay sẽ được gửi đến cấp trên để phê duyệt, đảm bảo nguyên tắc kiểm soát chéo.
      </Note>
    </>
  );
}

function ShiftRow({ shift, onPress }: { shift: Shift; onPress: () => void }) {
  const { date, dow, tpl, time, ci, co, hasPending, outsideWindow } = shift;
  // Closed rows are dimmed and get no press handler, so chooseShift never receives a shift with a
  // pending request or one past the window.
  const isClosed = hasPending || outsideWindow;
  // Covers the four combinations of recorded times: s1 gives "CI 06:08 · CO 14:02", s7 "CI 05:02 ·
  // Chưa CO", s3 "Chưa CI", and a check-out alone would give "Chưa CI · CO" and its time.
  const recorded = ci ? `CI ${ci} · ${co ? `CO ${co}` : 'Chưa CO'}` : `Chưa CI${co ? ` · CO ${co}` : ''}`;
  // The day tile is cut from the stored strings: "17/05/2026" yields 17, "Thứ 7" becomes T7 and
  // "Chủ nhật" becomes CN. Other wording or date order in the data would break this.
  return (
    <View style={isClosed && styles.closed}>
      <Row
        lines={1}
        left={
          <View style={styles.day}>
            <Text size={16} weight="bold" color={TONE.hex}>
              {date.split('/')[0]}
            </Text>
            <Text size={10} weight="semibold" color={grey.g600}>
              {dow.replace('Thứ ', 'T').replace('Chủ nhật', 'CN')}
            </Text>
          </View>
        }
        title={`${tpl} · ${time}`}
        text={recorded}
        right={
          <View style={styles.marks}>
            <Pill {...SHIFT_STATUS[shift.status]} />
            {hasPending && (
              <Text size={10} weight="semibold" color={status.pending}>
                Có đơn chờ duyệt
              </Text>
            )}
            {outsideWindow && (
              <Text size={10} weight="semibold" color={grey.g500}>
                Quá hạn 7 ngày
              </Text>
            )}
          </View>
        }
        onPress={isClosed ? undefined : onPress}
      />
    </View>
  );
}

/**
 * The fixed width of the day tile keeps the shift titles aligned from row to row.
 */
const styles = StyleSheet.create({
  none: { paddingVertical: 14 },
  closed: { opacity: 0.55, backgroundColor: 'rgba(145,158,171,0.04)' },
  day: { width: 44, alignItems: 'center', paddingVertical: 4, borderRadius: 12, backgroundColor: TONE.bg },
  marks: { alignItems: 'flex-end', gap: 3 },
});
