/*
 * Shows one month's payslip: a hero card that stays above two tabs, one with earnings and
 * deductions line by line, the other with monthly payments. The chosen tab is the only state; the
 * rest is constant data in the module. Totals are added up and formatted once when the module
 * loads, and the hero and the detail tab read the same strings. Line items pass through shared row
 * components that take ready-made text and colour, so sign, dash and tone are decided where the
 * lists are mapped.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { shadow } from '@/theme/shadow';
import {
  Caption,
  Figure,
  Gradient,
  IconButton,
  layout,
  Lines,
  Panel,
  Pill,
  ProtoFrame,
  ProtoHeader,
  PT,
  Row,
  Rows,
  Sign,
  SignTile,
  Text,
  UnderlineTabs,
} from '../kit';
import { useProtoNav } from '../protoNavigation';
import { money } from '../protoRules';

const { status, primary, success, error, grey } = PT.color;

/**
 * PAYSLIP_HISTORY repeats this month as its first row, so month, net and date have to be changed
 * in both.
 */
const PAYSLIP = { month: 'Tháng 5/2026', paidAt: '28/05/2026', net: 14200000 };

/**
 * amount is never negative here, even for deductions; the minus sign is added on display. label is
 * also the React key, so it must be unique within its list.
 */
type Item = { label: string; amount: number; note: string };

const EARNINGS: Item[] = [
  { label: 'Lương cơ bản', amount: 12000000, note: '26 ngày công' },
  { label: 'Phụ cấp ăn trưa', amount: 1000000, note: '20 ngày' },
  { label: 'Phụ cấp đi lại', amount: 800000, note: 'Cố định' },
  { label: 'Tăng ca', amount: 840000, note: '6.5h × 1.5× lương giờ' },
  { label: 'Thưởng chuyên cần', amount: 500000, note: 'Không đi trễ / nghỉ' },
  { label: 'Phụ cấp đêm', amount: 660000, note: '4.4h ca đêm' },
];

/**
 * The three insurance amounts are typed in, not calculated: 8%, 1.5% and 1% of the 12000000 basic
 * pay give 960000, 180000 and 120000. Change them along with the basic pay. An entry of 0 still
 * gets a row, shown as a dash.
 */
const DEDUCTIONS: Item[] = [
  { label: 'BHXH (8%)', amount: 960000, note: 'Trích từ lương CB' },
  { label: 'BHYT (1.5%)', amount: 180000, note: 'Trích từ lương CB' },
  { label: 'BHTN (1%)', amount: 120000, note: 'Trích từ lương CB' },
  { label: 'Thuế TNCN', amount: 0, note: 'Dưới mức khấu trừ' },
  { label: 'Tạm ứng', amount: 0, note: '—' },
];

/**
 * Newest first, as drawn; nothing sorts it. month is the React key, so the year has to stay in it
 * once the list spans more than one.
 */
const PAYSLIP_HISTORY = [
  { month: 'Tháng 5/2026', net: 14200000, date: '28/05' },
  { month: 'Tháng 4/2026', net: 13800000, date: '28/04' },
  { month: 'Tháng 3/2026', net: 14500000, date: '28/03' },
  { month: 'Tháng 2/2026', net: 12900000, date: '28/02' },
  { month: 'Tháng 1/2026', net: 14100000, date: '28/01' },
];

/**
 * Starting from 0 lets an empty list total 0 instead of making reduce throw.
 */
const sumOf = (items: Item[]) => items.reduce((sum, { amount }) => sum + amount, 0);
/**
 * Earnings add up to 15800000, deductions to 1260000. Being computed at load, the strings wouldn't
 * follow lists that changed later. totalDeductions carries no minus: the hero shows it as it is,
 * while the detail tab puts the sign before it.
 */
const totalEarnings = money(sumOf(EARNINGS));
const totalDeductions = money(sumOf(DEDUCTIONS));

const TABS = [
  { key: 'detail', label: 'Chi tiết' },
  { key: 'history', label: 'Lịch sử' },
] as const;
/**
 * Derived from TABS, so a new tab joins the type by itself; StaffPayslip, though, draws HistoryTab
 * for any key but 'detail'.
 */
type Tab = (typeof TABS)[number]['key'];

export default function StaffPayslip() {
  const goProto = useProtoNav();
  const [tab, setTab] = useState<Tab>('detail');
  return (
    <ProtoFrame
      header={
        <>
          <ProtoHeader
            centred
            onBack={() => goProto('STAFF-SETTINGS')}
            title="Bảng công"
            right={<IconButton icon="solar:download-bold-duotone" label="Tải xuống" color={primary.main} />}
          />
          <HeroCard />
          <UnderlineTabs tabs={TABS} active={tab} onChange={setTab} />
        </>
      }
    >
      {tab === 'detail' ? <DetailTab /> : <HistoryTab />}
    </ProtoFrame>
  );
}

const HeroCard = () => (
  <Gradient colors={['#004B50', '#007867', '#00A76F']} style={styles.hero}>
    <View style={layout.spread}>
      <Text size={12} color="rgba(255,255,255,0.7)">
        {PAYSLIP.month}
      </Text>
      <View style={styles.paid}>
        <Text size={11} weight="bold" color={status.completed}>
          {`Đã thanh toán ${PAYSLIP.paidAt}`}
        </Text>
      </View>
    </View>
    <View>
      <Text size={36} weight="bold" color="#FFFFFF" style={styles.net}>
        {money(PAYSLIP.net)}
      </Text>
      <Text size={12} color="rgba(255,255,255,0.55)">
        Lương thực nhận
      </Text>
    </View>
    <View style={layout.columns}>
      <Total icon="solar:add-circle-bold-duotone" label="Tổng thu nhập" value={totalEarnings} />
      <Total icon="solar:minus-circle-bold-duotone" label="Khấu trừ" value={totalDeductions} />
    </View>
  </Gradient>
);

/**
 * The remaining props are spread last, so a caller's label and value join the presets and would
 * win over any of the same name.
 */
const Total = ({ icon, ...figure }: { icon: string; label: string; value: string }) => (
  <Figure
    labelFirst
    plain
    size={15}
    color="#FFFFFF"
    labelColor="rgba(255,255,255,0.6)"
    bg="rgba(255,255,255,0.12)"
    sign={<Sign icon={icon} size={12} color="rgba(255,255,255,0.6)" />}
    {...figure}
  />
);

/**
 * The panels have no padding, so that TotalLine's background can reach their edges; ItemRow brings
 * its own side padding. A deduction of 0 gets a grey dash instead of a signed zero.
 */
const DetailTab = () => (
  <>
    <Caption>Thu nhập</Caption>
    <Panel style={styles.card}>
      <Rows bare>
        {EARNINGS.map((item) => (
          <ItemRow key={item.label} {...item} value={`+${money(item.amount)}`} color={status.approved} />
        ))}
      </Rows>
      <TotalLine label="Tổng thu nhập" value={totalEarnings} color={success.dark} bg={status.approvedBg} />
    </Panel>
    <Caption>Khấu trừ</Caption>
    <Panel style={styles.card}>
      <Rows bare>
        {DEDUCTIONS.map((item) => (
          <ItemRow
            key={item.label}
            {...item}
            value={item.amount > 0 ? `-${money(item.amount)}` : '—'}
            color={item.amount > 0 ? error.main : grey.g400}
          />
        ))}
      </Rows>
      <TotalLine label="Tổng khấu trừ" value={`-${totalDeductions}`} color={error.dark} bg={error.lighter} />
    </Panel>
    <Gradient colors={['#004B50', '#00A76F']} style={styles.netCard}>
      <Figure
        labelFirst
        plain
        size={24}
        label="Lương thực nhận"
        labelColor="rgba(255,255,255,0.7)"
        value={money(PAYSLIP.net)}
        color="#FFFFFF"
      />
      <Sign icon="solar:card-bold-duotone" size={32} color="rgba(255,255,255,0.4)" />
    </Gradient>
  </>
);

const ItemRow = ({ label, note, value, color }: Item & { value: string; color: string }) => (
  <View style={styles.item}>
    <Row
      title={label}
      text={note}
      textColor={grey.g500}
      right={
        <Text size={14} weight="bold" color={color}>
          {value}
        </Text>
      }
    />
  </View>
);

type TotalProps = { label: string; value: string; color: string; bg: string };

/**
 * Belongs at the foot of a panel: only its bottom corners are rounded.
 */
const TotalLine = ({ label, value, color, bg }: TotalProps) => (
  <View style={[layout.spread, styles.total, { backgroundColor: bg }]}>
    <Text size={14} weight="bold" color={color}>
      {label}
    </Text>
    <Text size={14} weight="bold" color={color}>
      {value}
    </Text>
  </View>
);

const HistoryTab = () => (
  <View style={styles.months}>
    {PAYSLIP_HISTORY.map(({ month, net, date }) => (
      <Panel key={month} row style={styles.month}>
        <SignTile icon="solar:banknote-bold-duotone" color={status.approved} bg={status.approvedBg} />
        <Lines size={13} title={month} text={`Thanh toán ${date}`} textColor={grey.g500} />
        <View style={styles.end}>
          <Text size={13} weight="bold" color={status.approved}>
            {money(net)}
          </Text>
          <Pill text="Đã nhận" color={success.dark} bg={status.approvedBg} />
        </View>
      </Panel>
    ))}
  </View>
);

/**
 * A radius of 999 is far more than half the badge's height, which gives paid fully round ends
 * whatever its text size.
 */
const styles = StyleSheet.create({
  hero: { gap: 10, paddingHorizontal: 16, paddingVertical: 14 },
  paid: {
    paddingHorizontal: 10,
    paddingVertical: 3,
    borderWidth: 1,
    borderColor: status.completed,
    borderRadius: 999,
    backgroundColor: 'rgba(0,48,24,0.75)',
  },
  net: { letterSpacing: -1 },
  card: { gap: 0, padding: 0 },
  item: { paddingHorizontal: 14 },
  total: { padding: 14, borderBottomLeftRadius: 16, borderBottomRightRadius: 16 },
  netCard: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    padding: 16,
    borderRadius: 16,
    ...shadow('#00A76F', 8, 0.25, 20, 6),
  },
  months: { gap: 8 },
  month: { gap: 8 },
  end: { alignItems: 'flex-end', gap: 4 },
});
