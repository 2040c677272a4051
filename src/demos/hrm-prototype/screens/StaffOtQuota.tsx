/*
 * Lists an employee's overtime allowances and overtime requests. The header maps the quotas prop
 * to cards that weigh hours taken against a limit, and the body maps the module's history list to
 * rows. The screen holds no state of its own; its back button leads to the profile screen. Rows
 * show rate, day type and night hours only once completed, so the placeholder values of earlier
 * stages never reach the screen.
 */
import ArrowLeft from 'lucide-react-native/icons/arrow-left';
import { StyleSheet, View } from 'react-native';
import { Bar, Caption, Gradient, layout, Panel, Pill, ProtoFrame, ProtoHeader, PT, Text } from '../kit';
import { DOMAINS } from '../protoDomains';
import { useProtoNav } from '../protoNavigation';
import { quotaFill } from '../protoRules';

const { status, domain, warning, grey, info, text } = PT.color;
const TONE = DOMAINS.ot;

const QUOTA_CARDS = [
  { label: 'Ngày', used: 2, pending: 0, limit: 4, unit: 'h' },
  { label: 'Tháng 5', used: 18, pending: 4, limit: 40, unit: 'h' },
  { label: 'Năm 2026', used: 142, pending: 4, limit: 200, unit: 'h' },
];
type Quota = (typeof QUOTA_CARDS)[number];

const OT_HISTORY_STATUS = {
  completed: { text: 'Hoàn thành', color: status.completed, bg: status.completedBg },
  approved: { text: 'Đã duyệt', color: status.approved, bg: status.approvedBg },
  pending: { text: 'Chờ duyệt', color: status.pending, bg: status.pendingBg },
};

type Overtime = {
  id: number;
  date: string;
  type: string;
  hours: number;
  status: keyof typeof OT_HISTORY_STATUS;
  coeff: string;
  dayType: string;
  nightHours: number;
};

/**
 * as const keeps status as the literal 'completed'; widened to string, it wouldn't fit Overtime
 * where it is spread. nightHours is left out because it differs between entries.
 */
const workday = { status: 'completed', coeff: '1.5×', dayType: 'Ngày thường' } as const;
/**
 * Fillers for fields that Overtime requires but HistoryRow hides until completion. There is no
 * status here, so each entry names its own.
 */
const notYet = { coeff: '—', dayType: '—', nightHours: 0 };
/**
 * Rows appear in this order, without sorting, and id serves as the React key.
 */
const OT_HISTORY: Overtime[] = [
  { id: 1, date: '24/05', type: 'Sau ca', hours: 2.4, ...workday, nightHours: 0 },
  { id: 2, date: '20/05', type: 'Sau ca', hours: 3, ...workday, nightHours: 1 },
  {
    id: 3,
    date: '18/05',
    type: 'Ngày không ca',
    hours: 6,
    status: 'completed',
    coeff: '2.0×',
    dayType: 'Cuối tuần',
    nightHours: 0,
  },
  { id: 4, date: '12/05', type: 'Trước ca', hours: 1.5, ...workday, nightHours: 0 },
  { id: 5, date: '26/05', type: 'Sau ca', hours: 2, status: 'approved', ...notYet },
  { id: 6, date: '28/05', type: 'Sau ca', hours: 2, status: 'pending', ...notYet },
];

export default function StaffOtQuota({ quotas = QUOTA_CARDS }: { quotas?: Quota[] }) {
  const goProto = useProtoNav();
  return (
    <ProtoFrame
      gap={10}
      header={
        <>
          <ProtoHeader centred icon={ArrowLeft} onBack={() => goProto('STAFF-PROFILE')} title="Quỹ tăng ca" />
          <Gradient colors={[info.dark, TONE.hex]} style={styles.band}>
            {quotas.map((quota) => (
              <QuotaCard key={quota.label} {...quota} />
            ))}
          </Gradient>
        </>
      }
    >
      <Caption color={grey.g500}>Lịch sử đơn tăng ca</Caption>
      {OT_HISTORY.map((overtime) => (
        <HistoryRow key={overtime.id} {...overtime} />
      ))}
      <Text size={11} color={grey.g400} style={layout.textCenter}>
        Giới hạn pháp lý: 200h/năm (Đ.107 Luật LĐ 2019)
      </Text>
    </ProtoFrame>
  );
}

function QuotaCard({ label, used, pending, limit, unit }: Quota) {
  // Hours awaiting approval count as taken, in the bar and the remainder alike, while the big
  // figure shows used alone. For May, 18 + 4 = 22 of 40, so share is 55 and the text reads “Còn
  // 18h”. limit must not be zero, and once taken exceeds it the remainder turns negative.
  const taken = used + pending;
  const share = (taken / limit) * 100;
  return (
    <View style={styles.quota}>
      <Text size={11} color="rgba(255,255,255,0.5)">
        {label}
      </Text>
      <Text size={18} weight="bold" color="#FFFFFF">
        {used}
        <Text size={10} weight="regular" color="rgba(255,255,255,0.4)">
          {`/${limit}${unit}`}
        </Text>
      </Text>
      {pending > 0 && (
        <Text size={10} color={warning.light}>
          {`+${pending}h chờ duyệt`}
        </Text>
      )}
      <View style={styles.rest}>
        <Bar height={4} track="rgba(255,255,255,0.12)" parts={[{ share, color: quotaFill(share) }]} />
        <Text size={11} color="rgba(255,255,255,0.4)">
          {`Còn ${limit - taken}${unit}`}
        </Text>
      </View>
    </View>
  );
}

/**
 * status is renamed to state because the module's colour palette already uses that name. The test
 * is nightHours > 0 rather than nightHours alone because a bare 0 would be rendered as text
 * outside Text, which React Native rejects.
 */
const HistoryRow = ({ date, type, hours, status: state, coeff, dayType, nightHours }: Overtime) => (
  <Panel row>
    <View style={styles.hours}>
      <Text size={14} weight="bold" color={TONE.hex}>
        {hours}
      </Text>
      <Text size={9} color={TONE.hex}>
        giờ
      </Text>
    </View>
    <View style={styles.texts}>
      <View style={layout.row}>
        <Text size={14} weight="semibold" color={text.primary} numberOfLines={1} style={layout.fill}>
          {`${type} · ${date}`}
        </Text>
        <Pill {...OT_HISTORY_STATUS[state]} />
      </View>
      {state === 'completed' && (
        <View style={layout.wrap}>
          <Text size={12} color={grey.g600}>
            {dayType}
          </Text>
          <Text size={12} weight="bold" color={domain.overtime}>
            {`Hệ số ${coeff}`}
          </Text>
          {nightHours > 0 && (
            <Text size={12} color={domain.leave}>
              {`${nightHours}h đêm`}
            </Text>
          )}
        </View>
      )}
    </View>
  </Panel>
);

/**
 * The auto top margin on rest pushes bar and remainder to the foot of the card, so they line up
 * across cards though only some have the pending line.
 */
const styles = StyleSheet.create({
  band: { flexDirection: 'row', gap: 8, paddingHorizontal: 16, paddingVertical: 14 },
  quota: {
    flex: 1,
    gap: 3,
    paddingHorizontal: 8,
    paddingVertical: 10,
    borderRadius: 14,
    backgroundColor: 'rgba(255,255,255,0.08)',
  },
  rest: { gap: 4, marginTop: 'auto' },
  hours: { ...layout.center, width: 40, height: 40, borderRadius: 12, backgroundColor: TONE.bg },
  texts: { flex: 1, gap: 3 },
});
