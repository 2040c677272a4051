/*
 * Shows one request to a manager with the data needed to decide on it, and takes the decision to
 * approve, reject or return it. A footer button stores an action in `sheet`, which opens the
 * matching bottom sheet; confirming there calls `decide`, which closes the sheet, stores the
 * action in `outcome` to show a toast, and goes back to the inbox after a short delay. Rejecting
 * and returning share one form that demands a reason, while approving asks a plain question that
 * shows the remaining leave. The request and the supporting figures can be replaced through props;
 * the employee and the timeline are read from module constants.
 */
import Check from 'lucide-react-native/icons/check';
import ChevronLeft from 'lucide-react-native/icons/chevron-left';
import CornerUpLeft from 'lucide-react-native/icons/corner-up-left';
import X from 'lucide-react-native/icons/x';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import {
  ActionButton,
  Avatar,
  Bar,
  Caption,
  Figure,
  Footer,
  Heading,
  layout,
  Lines,
  Panel,
  Pill,
  ProtoFrame,
  ProtoHeader,
  ProtoSheet,
  PT,
  QuietButton,
  ReasonField,
  Sign,
  SignTile,
  Text,
  Toast,
} from '../kit';
import { type Domain, DOMAINS } from '../protoDomains';
import { useProtoNav } from '../protoNavigation';
import { BRANCH, MANAGER, PEOPLE } from '../protoPeople';
import { isReason } from '../protoRules';

/**
 * These groups are also read while the module loads, by the sheet texts and the styles, so they
 * must be set before those constants. `domain` is a palette group here and differs from the
 * `domain` field of a request.
 */
const { primary, domain, status, success, grey, text } = PT.color;

/**
 * Default request, whose type also defines the `request` prop. The two casts keep that type wide
 * enough: without them the domain would be inferred as a plain string, unfit as a DOMAINS key, and
 * the empty array would say nothing useful about its elements.
 */
const DETAIL_REQUEST = {
  id: 'LV-2026-0247',
  domain: 'leave' as Domain,
  type: 'Nghỉ phép năm',
  title: '3 ngày · 28/05 – 30/05/2026',
  reason: `Em xin nghỉ để về quê dự đám cưới chị gái. Ca của em đã nhờ ${PEOPLE[21].name} và ${PEOPLE[33].name} nhận thay.`,
  submittedAt: '15/05/2026 09:23',
  submittedRel: '2 ngày trước',
  attachments: [] as string[],
  urgency: 'overdue',
  isDelegated: false,
};

/**
 * Has to come before the timeline, which copies the name from it while the module loads.
 */
const DETAIL_EMPLOYEE = {
  name: PEOPLE[47].name,
  position: 'Nhân viên phục vụ',
  department: `Phục vụ · ${BRANCH}`,
  employeeId: 'NV-2024-0142',
  tenure: '1 năm 4 tháng',
};

/**
 * `remainingAfter` is stored, not computed: 15 quota - 7 used - 0 pending - 3 requested = 5.
 * Change it together with the other leave figures, because the support card and the approval sheet
 * both print it as given. The overtime figures are hours.
 */
const DETAIL_SUPPORT = {
  leaveBalance: { used: 7, pending: 0, requesting: 3, quota: 15, remainingAfter: 5 },
  otCumulative: { monthUsed: 12, monthLimit: 40, yearUsed: 84, yearLimit: 200 },
  complianceFlags: [] as string[],
};

/**
 * Oldest step first, in the order drawn. `type` doubles as the React key, so it must be unique
 * within the list. The step still waiting is marked with `active`, which gives it the highlight
 * colours.
 */
const DETAIL_TIMELINE = [
  {
    type: 'submitted',
    actor: DETAIL_EMPLOYEE.name,
    actorRole: 'Nhân viên',
    at: '15/05 09:23',
    label: 'NV gửi đơn',
  },
  {
    type: 'routed',
    actor: 'Hệ thống',
    actorRole: 'Tự động',
    at: '15/05 09:23',
    label: 'Định tuyến đến Quản lý cửa hàng',
  },
  {
    type: 'pending',
    actor: MANAGER,
    actorRole: 'Quản lý — bạn',
    at: 'đang chờ',
    label: 'Đang chờ duyệt',
    active: true,
  },
];

/**
 * Texts for the two decisions that need a reason. The keys are also the action names, so one value
 * selects the sheet, its texts and the decision to make. `color` becomes the background of the
 * confirm button.
 */
const REASON_SHEETS = {
  reject: {
    title: 'Từ chối đơn',
    note: 'Đơn sẽ đóng vĩnh viễn. NV cần tạo đơn mới nếu muốn xin lại.',
    placeholder: 'VD: Vượt hạn mức phép năm còn lại',
    confirm: 'Xác nhận từ chối',
    color: status.rejected,
  },
  return: {
    title: 'Trả lại đơn',
    note: 'NV sẽ nhận thông báo bổ sung thông tin và gửi lại đơn này.',
    placeholder: 'VD: Vui lòng đính kèm xác nhận lịch trình chuyến đi',
    confirm: 'Xác nhận trả lại',
    color: status.pending,
  },
};

/**
 * Toast titles by action.
 */
const OUTCOMES = { approve: 'Đã duyệt đơn', reject: 'Đã từ chối đơn', return: 'Đã trả lại đơn' };
/**
 * Derived from the keys above, so a new outcome automatically becomes a valid action. It still
 * needs a sheet of its own, since storing it in `sheet` opens nothing unless a sheet compares
 * against it.
 */
type Action = keyof typeof OUTCOMES;

type Props = { request?: typeof DETAIL_REQUEST; support?: typeof DETAIL_SUPPORT };

export default function ManagerApprovalDetail({ request = DETAIL_REQUEST, support = DETAIL_SUPPORT }: Props) {
  const goProto = useProtoNav();
  const { top } = useSafeAreaInsets();
  // One value for all three sheets, so at most one can be open; null means none.
  const [sheet, setSheet] = useState<Action | null>(null);
  // Stays null until a decision is confirmed, then selects the toast title. It is kept apart from
  // `sheet` because the sheet closes at the moment the toast appears.
  const [outcome, setOutcome] = useState<Action | null>(null);
  const close = () => setSheet(null);

  // Runs on confirmation, not when a footer button is pressed. Closing the sheet and showing the
  // toast happen in the same update, and the 1200 ms wait leaves the toast on screen for a moment
  // before the inbox replaces this screen.
  const decide = (action: Action) => {
    close();
    setOutcome(action);
    setTimeout(() => goProto('MANAGER-APPROVAL-INBOX'), 1200);
  };

  // The toast offset is added to the safe area inset, so it moves down with the inset on devices
  // with a notch. The `as const` list keeps the two action names as literals, which the
  // REASON_SHEETS lookup requires because it has no `approve` entry. The last timeline step is
  // found by identity, which works because `map` hands over the same objects that `at(-1)`
  // returns.
  return (
    <ProtoFrame
      header={
        <ProtoHeader
          icon={ChevronLeft}
          onBack={() => goProto('MANAGER-APPROVAL-INBOX')}
          title="Chi tiết đơn duyệt"
          text={`#${request.id}`}
          right={
            <>
              {request.isDelegated && <Pill text="⚡ Uỷ quyền" color={status.pending} bg={status.pendingBg} />}
              {request.urgency === 'overdue' && <Pill text="Quá hạn" color={status.rejected} bg={status.rejectedBg} />}
            </>
          }
        />
      }
      footer={
        <Footer>
          <ActionButton
            share={1}
            icon={CornerUpLeft}
            label="Trả lại"
            color={text.primary}
            bg={grey.g200}
            onPress={() => setSheet('return')}
          />
          <ActionButton
            share={1}
            icon={X}
            label="Từ chối"
            color={status.rejected}
            bg={status.rejectedBg}
            onPress={() => setSheet('reject')}
          />
          <ActionButton share={2} icon={Check} label="Duyệt" shadow="primary" onPress={() => setSheet('approve')} />
        </Footer>
      }
      over={
        <>
          {outcome && (
            <Toast
              top={top + 105}
              icon="solar:check-circle-bold-duotone"
              iconColor={status.completed}
              title={OUTCOMES[outcome]}
              text={`NV ${DETAIL_EMPLOYEE.name} đã được thông báo`}
            />
          )}
          {(['reject', 'return'] as const).map((action) => (
            <ProtoSheet key={action} modal visible={sheet === action} onClose={close}>
              <ReasonForm {...REASON_SHEETS[action]} onClose={close} onConfirm={() => decide(action)} />
            </ProtoSheet>
          ))}
          <ProtoSheet modal visible={sheet === 'approve'} onClose={close}>
            <ApproveQuestion {...support.leaveBalance} onClose={close} onConfirm={() => decide('approve')} />
          </ProtoSheet>
        </>
      }
    >
      <Panel>
        <View style={layout.row}>
          <Avatar size="lg" name={DETAIL_EMPLOYEE.name} />
          <Lines size={16} title={DETAIL_EMPLOYEE.name} text={DETAIL_EMPLOYEE.position}>
            <Text size={12} color={grey.g500}>
              {DETAIL_EMPLOYEE.department}
            </Text>
          </Lines>
        </View>
        <View style={[layout.columns, layout.ruled]}>
          {[
            ['Mã NV', DETAIL_EMPLOYEE.employeeId],
            ['Thâm niên', DETAIL_EMPLOYEE.tenure],
            ['Đã gửi', request.submittedRel],
          ].map(([label = '', value]) => (
            <Figure key={label} labelFirst size={13} label={label} value={value} labelColor={grey.g500} />
          ))}
        </View>
      </Panel>
      <RequestCard request={request} />
      <Caption>Dữ liệu hỗ trợ quyết định</Caption>
      <SupportCards {...support} />
      <Caption>Lịch sử duyệt</Caption>
      <Panel style={styles.history}>
        {DETAIL_TIMELINE.map((step) => (
          <TimelineStep key={step.type} {...step} last={step === DETAIL_TIMELINE.at(-1)} />
        ))}
      </Panel>
    </ProtoFrame>
  );
}

/**
 * Uses the request's domain for the stripe, icon and heading, so that the kind of request can be
 * told by its colour. The finer type, such as annual leave, goes into a neutral grey pill beside
 * it.
 */
function RequestCard({ request }: { request: typeof DETAIL_REQUEST }) {
  const { icon, hex, bg, label } = DOMAINS[request.domain];
  return (
    <Panel stripe={hex}>
      <View style={layout.wrap}>
        <SignTile icon={icon} color={hex} bg={bg} tile={28} />
        <Text size={12} weight="bold" color={hex} style={styles.middle}>
          {label.toUpperCase()}
        </Text>
        <Pill text={request.type} color={grey.g600} bg={grey.g200} />
      </View>
      <Text size={18} weight="bold" color={text.primary}>
        {request.title}
      </Text>
      <Caption color={grey.g500}>Lý do</Caption>
      <Text size={14} color={text.primary}>
        {request.reason}
      </Text>
      {request.attachments.length === 0 && (
        <View style={[layout.box, layout.row]}>
          <Sign icon="solar:paperclip-bold-duotone" size={16} color={grey.g500} />
          <Text size={12} color={grey.g600}>
            Không có tài liệu đính kèm
          </Text>
        </View>
      )}
      <View style={layout.ruled}>
        <Text size={12} color={grey.g500}>
          {`Gửi lúc ${request.submittedAt}`}
        </Text>
      </View>
    </Panel>
  );
}

/**
 * Receives the support object spread into props, and draws three panels from it: leave balance,
 * overtime and labour law compliance.
 */
function SupportCards({ leaveBalance, otCumulative, complianceFlags }: typeof DETAIL_SUPPORT) {
  const { used, pending, requesting, quota, remainingAfter } = leaveBalance;
  // Compares the request with what is left before it: 3 <= 15 - 7 - 0 = 8, so the default request
  // fits. Days pending elsewhere count as taken, and asking for exactly the remainder is still
  // enough.
  const suffices = requesting <= quota - used - pending;
  // Decides the colours and the wording of the compliance panel together: an empty list gives
  // green, and anything else gives red with the number of flags.
  const isClean = complianceFlags.length === 0;
  // Brings month and year into one shape so that a single map can draw both, here as 12/40h and
  // 84/200h.
  const overtime = [
    { label: 'Tháng 5', used: otCumulative.monthUsed, limit: otCumulative.monthLimit },
    { label: 'Năm 2026', used: otCumulative.yearUsed, limit: otCumulative.yearLimit },
  ];
  // Bar shares are percentages of the yearly quota: 7 of 15 is about 46.7 for used days and 3 of
  // 15 is 20 for this request. The uncovered third matches the 5 days left. The quota must be
  // above zero. In the overtime map `used` is renamed to `hours`, so it does not hide the leave
  // figure of the same name.
  return (
    <>
      <Panel>
        <Heading
          left={<SignTile icon={DOMAINS.leave.icon} color={domain.leave} bg={domain.leaveBg} tile={32} />}
          title="Quỹ phép năm 2026"
        >
          <View style={styles.end}>
            {suffices ? (
              <Pill icon={Check} text="Đủ phép" color={success.dark} bg={success.lighter} />
            ) : (
              <Pill icon={X} text="Vượt hạn mức" color={status.rejected} bg={status.rejectedBg} />
            )}
          </View>
        </Heading>
        <Bar
          parts={[
            { share: (used / quota) * 100, color: domain.leave },
            { share: (requesting / quota) * 100, color: status.pending },
          ]}
        />
        <View style={layout.wrap}>
          <Legend color={domain.leave} label="Đã dùng " value={used} valueColor={text.primary} />
          <Legend color={status.pending} label="Đơn này " value={requesting} valueColor={status.pending} />
          <Text size={12} color={grey.g600} style={styles.end}>
            {`còn ${remainingAfter}/${quota}`}
          </Text>
        </View>
      </Panel>
      <Panel>
        <Heading
          left={<SignTile icon={DOMAINS.ot.icon} color={domain.overtime} bg={domain.overtimeBg} tile={32} />}
          title="Tăng ca tích lũy"
        />
        <View style={layout.columns}>
          {overtime.map(({ label, used: hours, limit }) => (
            <Figure
              key={label}
              labelFirst
              size={22}
              label={label}
              value={hours}
              unit={`/${limit}h`}
              labelColor={grey.g500}
            />
          ))}
        </View>
      </Panel>
      <Panel row>
        <SignTile
          icon="solar:shield-check-bold-duotone"
          color={isClean ? success.main : status.rejected}
          bg={isClean ? success.lighter : status.rejectedBg}
          tile={32}
        />
        <Lines title="Tuân thủ luật lao động" />
        <Text size={12} weight="bold" color={isClean ? success.dark : status.rejected}>
          {isClean ? 'Không vi phạm' : `${complianceFlags.length} cảnh báo`}
        </Text>
      </Panel>
    </>
  );
}

/**
 * The value follows the label directly in nested text, so callers end the label with a space. The
 * square repeats the colour of the bar segment it explains.
 */
const Legend = (props: { color: string; label: string; value: number; valueColor: string }) => (
  <View style={styles.legend}>
    <View style={[styles.square, { backgroundColor: props.color }]} />
    <Text size={12} color={grey.g600}>
      {props.label}
      <Text weight="bold" color={props.valueColor}>
        {props.value}
      </Text>
    </Text>
  </View>
);

/**
 * `active` is set on just one of the timeline entries, so it is removed from the inferred type and
 * added back as an optional boolean. `last` is not part of the data; the list supplies it.
 */
type StepProps = Omit<(typeof DETAIL_TIMELINE)[number], 'active'> & { active?: boolean; last: boolean };

/**
 * Draws a dot on a vertical rail beside the text. The line to the next step is left out after the
 * last one, where it would lead nowhere.
 */
function TimelineStep({ type, actor, actorRole, at, label, active, last }: StepProps) {
  // The active test comes first, so a waiting step gets the pending colour whatever its type. In
  // the default timeline the submitted step gets the primary colour, the routed one grey and the
  // waiting one the pending colour.
  const dot = active ? status.pending : type === 'submitted' ? primary.main : grey.g400;
  return (
    <View style={layout.columns}>
      <View style={styles.rail}>
        <View style={[styles.ring, active && { backgroundColor: status.pendingBg }]}>
          <View style={[styles.dot, { backgroundColor: dot }]} />
        </View>
        {!last && <View style={styles.thread} />}
      </View>
      <View style={styles.happened}>
        <View style={layout.row}>
          <Text size={13} weight="bold" color={active ? status.pending : text.primary} style={layout.fill}>
            {label}
          </Text>
          <Text size={11} color={grey.g500}>
            {at}
          </Text>
        </View>
        <Text size={12} color={grey.g600}>
          {`${actor} · ${actorRole}`}
        </Text>
      </View>
    </View>
  );
}

/**
 * Indexing by both keys gives the shape that the two entries share, so the form accepts either of
 * them by spreading.
 */
type FormProps = (typeof REASON_SHEETS)['reject' | 'return'] & { onClose: () => void; onConfirm: () => void };

/** Mounted only while its sheet is open, so the field is always empty at first. */
function ReasonForm({ title, note, placeholder, confirm, color, onClose, onConfirm }: FormProps) {
  // Local to the form. The confirm button stays disabled until `isReason` accepts the text, so
  // `onConfirm` cannot be pressed with a reason that this rule turns down. The field is given a
  // limit of 200 characters.
  const [reason, setReason] = useState('');
  return (
    <>
      <Lines size={18} title={title} text={note} />
      <Caption plain required>
        Lý do
      </Caption>
      <ReasonField value={reason} onChange={setReason} placeholder={placeholder} max={200} unit=" ký tự" />
      <View style={layout.columns}>
        <QuietButton share={1} label="Hủy" onPress={onClose} />
        <ActionButton share={2} label={confirm} bg={color} disabled={!isReason(reason)} onPress={onConfirm} />
      </View>
    </>
  );
}

/**
 * Names only the two balance figures that are shown. The caller spreads the whole leave balance,
 * and the other figures in it are ignored.
 */
type QuestionProps = { remainingAfter: number; quota: number; onClose: () => void; onConfirm: () => void };

/**
 * Asks for a second press before approving, and shows the balance that would result, 5/15 with the
 * default figures. No reason is asked for, so unlike the reason form it keeps no state and its
 * confirm button is enabled from the start.
 */
const ApproveQuestion = ({ remainingAfter, quota, onClose, onConfirm }: QuestionProps) => (
  <>
    <View style={layout.columns}>
      <SignTile
        icon="solar:check-circle-bold-duotone"
        color={status.completed}
        bg={status.workingBg}
        tile={48}
        size={28}
      />
      <Lines
        size={18}
        title="Duyệt đơn này?"
        text="NV sẽ nhận thông báo đơn được duyệt. Hệ thống tự trừ 3 ngày phép và đánh dấu trên lịch ca."
      />
    </View>
    <View style={[layout.box, styles.after]}>
      <Caption color={success.dark}>Sau khi duyệt</Caption>
      <View style={layout.spread}>
        <Text size={13} color={success.dark} style={layout.shrink}>
          Quỹ phép NV còn lại
        </Text>
        <Text size={14} weight="bold" color={success.dark}>
          {`${remainingAfter}/${quota} ngày`}
        </Text>
      </View>
    </View>
    <View style={layout.columns}>
      <QuietButton share={1} label="Hủy" onPress={onClose} />
      <ActionButton share={2} label="Xác nhận duyệt" onPress={onConfirm} />
    </View>
  </>
);

/**
 * The history panel has no gap, and the space between steps comes from the bottom padding of
 * `happened` inside each step. A gap between the steps would interrupt the rail line. The 10-wide
 * dot sits centred in a 14-wide ring, which leaves a halo of 2 on each side when the ring is
 * coloured. `end` pushes an item to the right edge through its automatic left margin.
 */
const styles = StyleSheet.create({
  middle: { alignSelf: 'center' },
  end: { marginLeft: 'auto' },
  legend: { flexDirection: 'row', alignItems: 'center', gap: 5 },
  square: { width: 9, height: 9, borderRadius: 3 },
  history: { gap: 0 },
  rail: { width: 14, alignItems: 'center' },
  ring: { width: 14, height: 14, alignItems: 'center', justifyContent: 'center', marginTop: 2, borderRadius: 7 },
  dot: { width: 10, height: 10, borderRadius: 5 },
  thread: { flex: 1, width: 1.5, backgroundColor: PT.color.divider },
  happened: { flex: 1, paddingBottom: 14 },
  after: { backgroundColor: success.lighter },
});
