/*
 * Presents one employee's profile at a glance: today's shift, overtime and leave gauges, recent
 * attendance and a grid of shortcuts. The screen component takes a single `employee` object,
 * passes parts of it to small stateless pieces and keeps nothing but a toast message of its own.
 * Status codes are turned into a label and colours by one shared table, which both the top card
 * and the attendance rows consult. Buttons either navigate by screen key or raise the toast; the
 * employee data is never modified.
 */
import { StyleSheet, View } from 'react-native';
import { codeTable } from '@/utils/codeTable';
import {
  ActionButton,
  Bar,
  Caption,
  Dot,
  DotFace,
  Heading,
  IconButton,
  layout,
  Lines,
  Panel,
  ProtoFrame,
  ProtoHeader,
  PT,
  Rows,
  SignTile,
  Text,
  Toast,
  useToast,
} from '../kit';
import { useProtoNav } from '../protoNavigation';
import { PEOPLE } from '../protoPeople';
import { otBarColor, percentOf } from '../protoRules';

const { domain, error, warning, status, grey, text } = PT.color;

type Meta = { label: string; /** Also the colour of the text. */ dot: string; bg: string };
/**
 * Named separately because it is both the `done` entry of the table and the fallback for a status
 * the table doesn't resolve, so an unknown code is displayed as a completed day.
 */
const DONE: Meta = { label: 'Hoàn thành', dot: status.approved, bg: status.approvedBg };
/**
 * `dot` colours the marker as well as the text beside it, while `bg` fills the strip for today in
 * HeroCard. Attendance rows use just the label and `dot`.
 */
const NV_STATUS_META = codeTable<string, Meta>({
  working: { label: 'Đang làm', dot: status.working, bg: status.workingBg },
  late: { label: 'Đi trễ', dot: status.late, bg: status.lateBg },
  done: DONE,
  dayoff: { label: 'Nghỉ phép', dot: status.dayoff, bg: status.dayoffBg },
  absent: { label: 'Vắng', dot: error.dark, bg: error.lighter },
});

/**
 * `ci`, `co` and `hours` are optional because a day off has none of them. HistoryRow decides by
 * `ci`: with it the row shows times, without it the status label.
 */
type Day = { date: string; ca: string; ci?: string; co?: string; hours?: string; status: string };
/**
 * Unlike Day, `ci` is required here, as HeroCard prints it without a check; a missing `co` means
 * the shift is still running and is drawn as "...".
 */
type Today = { ca: string; ci: string; co?: string; status: string; elapsed: string };

/**
 * The person is spread first, so the fields written after it win over any of the same name. The
 * type of this object is also the prop type of the screen: adding a field here makes it required
 * of callers. The cast to Today matters, because the literal has no `co` and HeroCard's read of
 * `today.co` would not compile without it. Durations are ready-made text: 06:18 to 14:05 is
 * written out as 7h47', not calculated.
 */
const NV_EMPLOYEE = {
  ...PEOPLE[21],
  id: 'NV-0128',
  branch: 'Chi nhánh Quận 1',
  years: 3,
  contract: 'Toàn thời gian',
  today: { ca: 'Ca sáng 06:00–14:00', ci: '06:02', status: 'working', elapsed: "3h39'" } as Today,
  ot: { monthUsed: 22, monthTotal: 40, yearUsed: 144, yearTotal: 200 },
  leave: { used: 9, total: 12 },
  history: [
    { date: '17/05 T6', ca: 'Ca sáng', ci: '06:05', co: '14:02', hours: "7h57'", status: 'done' },
    { date: '16/05 T5', ca: 'Ca sáng', ci: '06:01', co: '14:00', hours: "7h59'", status: 'done' },
    { date: '15/05 T4', ca: 'Ca sáng', ci: '06:18', co: '14:05', hours: "7h47'", status: 'late' },
    { date: '14/05 T3', ca: 'Nghỉ phép', status: 'dayoff' },
    { date: '13/05 T2', ca: 'Ca chiều', ci: '14:00', co: '22:03', hours: "8h03'", status: 'done' },
  ] as Day[],
};

/**
 * Neutral colours shared by the two shortcut tiles that have no domain colour. It is spread before
 * their own props, so a tile can still override one of them.
 */
const plain = {
  iconBg: grey.g200,
  iconColor: grey.g700,
  titleColor: text.primary,
  bg: PT.color.bg.paper,
  borderColor: grey.g300,
};

export default function ManagerNvDetail({ employee = NV_EMPLOYEE }: { employee?: typeof NV_EMPLOYEE }) {
  const goProto = useProtoNav();
  const [toast, showToast] = useToast(2200);
  const { ot, leave, history } = employee;
  // Leave is stored as days used, so the remainder is worked out here: 12 - 9 = 3 in the sample.
  // If more is used than granted the result is negative and is shown that way, in the low colours.
  const daysLeft = leave.total - leave.used;
  // Two days or fewer count as low. The sample's 3 days stay in the leave colour; one more day
  // used would turn the figure and its bar to the error colours. The figure shows what is left,
  // but the bar fills with what is used, so a full bar means no leave remains.
  const isLow = daysLeft <= 2;

  return (
    <ProtoFrame
      header={
        <ProtoHeader
          boxed
          icon="arrow-left"
          onBack={() => goProto('MANAGER-APPROVAL-INBOX')}
          title="Hồ sơ nhân viên"
          text="Xem nhanh · Chỉ đọc"
          right={
            <IconButton
              icon="external-link"
              label="Mở hồ sơ đầy đủ"
              size={18}
              color={grey.g700}
              onPress={() => showToast('Đang mở hồ sơ đầy đủ...')}
            />
          }
        />
      }
      over={!!toast && <Toast bottom={24} icon="check-circle" iconColor={status.completed} title={toast} />}
    >
      <HeroCard employee={employee} />
      <View style={layout.columns}>
        <OtTile icon="clock" label="OT THÁNG" used={ot.monthUsed} total={ot.monthTotal} />
        <OtTile icon="calendar" label="OT NĂM" used={ot.yearUsed} total={ot.yearTotal} />
        <KpiTile
          icon="sun"
          iconColor={domain.leave}
          bg={domain.leaveBg}
          label="PHÉP CÒN"
          value={`${daysLeft}d`}
          unit={`/${leave.total}d`}
          valueColor={isLow ? error.dark : domain.leave}
          barColor={isLow ? error.main : domain.leave}
          barPct={percentOf(leave.used, leave.total)}
        />
      </View>

      <Panel>
        <View style={layout.spread}>
          <Heading title="Lịch sử chấm công" />
          <Text size={11} color={grey.g500}>
            5 ngày gần nhất
          </Text>
        </View>
        <Rows bare>
          {history.map((day) => (
            <HistoryRow key={day.date} day={day} />
          ))}
        </Rows>
        <ActionButton
          label="Xem toàn bộ chấm công đội"
          color={domain.overtime}
          bg={domain.overtimeBg}
          onPress={() => goProto('MANAGER-TEAM-ATTENDANCE')}
        />
      </Panel>

      <Caption>Thao tác nhanh</Caption>
      <View style={styles.actions}>
        <QuickActionTile
          icon="plus-circle"
          iconBg={domain.overtime}
          iconColor="#FFFFFF"
          titleColor={domain.overtime}
          bg={domain.overtimeBg}
          borderColor="rgba(30,72,143,0.15)"
          title="Đăng ký OT"
          subtitle="Tạo đơn thay NV"
          onPress={() => goProto('MANAGER-OT-CREATE-FOR-STAFF')}
        />
        <QuickActionTile
          icon="edit-3"
          iconBg={domain.correction}
          iconColor="#FFFFFF"
          titleColor={domain.correction}
          bg={domain.correctionBg}
          borderColor="rgba(69,90,100,0.15)"
          title="Chỉnh công"
          subtitle="Sửa giờ CI/CO"
          onPress={() => goProto('MANAGER-CORRECTION-CREATE')}
        />
        <QuickActionTile
          {...plain}
          icon="inbox"
          title="Đơn từ NV"
          subtitle="Xem đơn đang chờ"
          onPress={() => goProto('MANAGER-APPROVAL-INBOX')}
        />
        <QuickActionTile
          {...plain}
          icon="calendar-days"
          title="Lịch cá nhân"
          subtitle="Ca làm việc tháng"
          onPress={() => showToast('Đang mở lịch cá nhân NV...')}
        />
      </View>
    </ProtoFrame>
  );
}

/**
 * The status supplies the ring around the face, the dot, the title colour and the strip's
 * background, so they change together. `elapsed` is printed as given and doesn't advance while the
 * screen is open.
 */
function HeroCard({ employee }: { employee: typeof NV_EMPLOYEE }) {
  const { img, name, role, branch, id, years, contract, today } = employee;
  // Without the fallback an unresolved status would make this destructuring throw and take down
  // the whole screen.
  const { label, dot, bg } = NV_STATUS_META[today.status] ?? DONE;
  return (
    <Panel shadow="card">
      <View style={layout.row}>
        <View style={[styles.ring, { borderColor: dot }]}>
          <DotFace size="lg" img={img} color={dot} dot={16} />
        </View>
        <Lines size={17} title={name} text={`${role} · ${branch}`}>
          <Text size={11} color={grey.g500}>
            {`${id} · ${years} năm · ${contract}`}
          </Text>
        </Lines>
      </View>
      <View style={[layout.row, styles.today, { backgroundColor: bg }]}>
        <Dot color={dot} />
        <Lines size={13} title={`${label} · ${today.elapsed}`} titleColor={dot} text={today.ca} />
        <Text size={13} weight="bold" color={text.primary}>
          {`${today.ci} → ${today.co ?? '...'}`}
        </Text>
      </View>
    </Panel>
  );
}

type TileProps = {
  icon: string;
  iconColor: string;
  bg: string;
  label: string;
  value: string;
  unit: string;
  valueColor: string;
  barColor: string;
  /**
   * Percentage on a scale of 0 to 100. Callers may pass values outside it, since KpiTile limits
   * the width of the bar itself.
   */
  barPct: number;
};

/**
 * Draws one gauge and makes no decisions about colour or wording; callers hand over finished
 * strings. The share is held between 0 and 100, so a barPct of 125 fills the bar exactly and -5
 * leaves it empty, while the printed value still tells the real amount.
 */
const KpiTile = ({ icon, iconColor, bg, label, value, unit, valueColor, barColor, barPct }: TileProps) => (
  <Panel style={styles.kpi}>
    <View style={styles.label}>
      <SignTile icon={icon} color={iconColor} bg={bg} tile={20} size={12} />
      <Text size={10} weight="bold" color={grey.g600} style={layout.shrink}>
        {label}
      </Text>
    </View>
    <View>
      <Text size={22} weight="bold" color={valueColor}>
        {value}
      </Text>
      <Text size={11} color={grey.g500}>
        {unit}
      </Text>
    </View>
    <Bar height={6} parts={[{ share: Math.min(100, Math.max(0, barPct)), color: barColor }]} />
  </Panel>
);

/**
 * Adapts hours to KpiTile for the monthly and yearly overtime gauges, so both follow the same
 * colour rules. `icon` and `label` pass through in the `tile` spread.
 */
function OtTile({ used, total, ...tile }: { icon: string; label: string; used: number; total: number }) {
  // One percentage drives three things: the figure turns to the dark warning colour from 80
  // upwards, otBarColor picks the bar colour by its own rule, and KpiTile limits the value for the
  // width. The two colour rules are separate, so a changed threshold has to be considered in both.
  const percent = percentOf(used, total);
  return (
    <KpiTile
      {...tile}
      iconColor={domain.overtime}
      bg={domain.overtimeBg}
      value={`${used}h`}
      unit={`/${total}h`}
      valueColor={percent >= 80 ? warning.dark : domain.overtime}
      barColor={otBarColor(percent)}
      barPct={percent}
    />
  );
}

/**
 * Rows are keyed by `date` in the parent, so a date may appear just once in the history. A day
 * with `ci` but no `co` ends in "?", and the hours line is dropped when there are none.
 */
function HistoryRow({ day }: { day: Day }) {
  // The dot takes its colour from the status in every row, but the times turn coloured for `late`
  // alone. The sample's 15/05, with 06:18, shows both in the late colour; 14/05 has no times and
  // shows "Nghỉ phép" instead.
  const { label, dot } = NV_STATUS_META[day.status] ?? DONE;
  return (
    <View style={styles.day}>
      <Dot color={dot} />
      <Text size={13} weight="semibold" color={text.primary} style={layout.fill}>
        {day.date}
        <Text size={12} weight="regular" color={grey.g600}>{`  ${day.ca}`}</Text>
      </Text>
      <View style={styles.end}>
        {day.ci ? (
          <Text size={12} weight="semibold" color={day.status === 'late' ? status.late : grey.g700}>
            {`${day.ci} → ${day.co ?? '?'}`}
          </Text>
        ) : (
          <Text size={12} weight="semibold" color={dot}>
            {label}
          </Text>
        )}
        {day.hours && (
          <Text size={11} color={grey.g500}>
            {day.hours}
          </Text>
        )}
      </View>
    </View>
  );
}

/**
 * Colours are passed one by one and not looked up, so a tile can follow a domain or the neutral
 * set. `iconBg` fills the small square behind the icon, `bg` the whole tile.
 */
type ActionProps = {
  icon: string;
  iconBg: string;
  iconColor: string;
  titleColor: string;
  bg: string;
  borderColor: string;
  title: string;
  subtitle: string;
  onPress: () => void;
};

/**
 * The border colour is added after `styles.action`, which sets only the border's width, so each
 * tile brings its own tint.
 */
const QuickActionTile = ({
  icon,
  iconBg,
  iconColor,
  titleColor,
  bg,
  borderColor,
  title,
  subtitle,
  onPress,
}: ActionProps) => (
  <Panel shadow="none" bg={bg} style={[styles.action, { borderColor }]} onPress={onPress}>
    <SignTile icon={icon} color={iconColor} bg={iconBg} tile={36} size={18} />
    <View>
      <Text size={14} weight="bold" color={titleColor}>
        {title}
      </Text>
      <Text size={12} color={grey.g600}>
        {subtitle}
      </Text>
    </View>
  </Panel>
);

/**
 * In `action`, a width of 45% leaves room for two tiles and the gap of 12 on a line but not for a
 * third, so the four shortcuts wrap into two rows; `flexGrow` then stretches each pair to the full
 * width. The `flex: 1` in `kpi` gives the three gauges equal widths. The large radius in `ring`
 * rounds the border into a circle.
 */
const styles = StyleSheet.create({
  ring: { borderWidth: 2, borderRadius: 999 },
  today: { padding: 10, borderRadius: 12 },
  kpi: { flex: 1, justifyContent: 'space-between', paddingHorizontal: 10 },
  label: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  day: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingVertical: 8 },
  end: { alignItems: 'flex-end' },
  actions: { flexDirection: 'row', flexWrap: 'wrap', gap: 12 },
  action: { flexGrow: 1, width: '45%', borderWidth: 1 },
});
