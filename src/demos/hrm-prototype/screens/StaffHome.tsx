/*
 * The staff home screen: an attendance card, open orders, today's shift, monthly figures,
 * shortcuts and pending requests, stacked in that order. StaffHome owns one changing value,
 * whether the user is checked in, and passes it to the attendance card, which can flip it, while
 * the shift panel reads it to choose its badge and check-in line. Everything else is drawn from
 * constants in this module, and taps lead to other screens through goProto. Section gives each
 * block the same heading and spacing.
 */
import QrCode from 'lucide-react-native/icons/qr-code';
import { type ReactNode, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import {
  ActionButton,
  Face,
  Figure,
  Gradient,
  Heading,
  IconButton,
  layout,
  Lines,
  Panel,
  Pill,
  ProtoFrame,
  PShadow,
  PT,
  Row,
  Rows,
  Sign,
  SignTile,
  StaffBar,
  Text,
  TextTile,
  TopBar,
} from '../kit';
import { DOMAINS } from '../protoDomains';
import { useProtoNav } from '../protoNavigation';
import { BRANCH, PEOPLE } from '../protoPeople';
import { greeting, money } from '../protoRules';

/**
 * Here status is the colour palette. Code below that reads a status field from data renames it to
 * state so the palette stays reachable.
 */
const { primary, secondary, domain, status, grey, error, info, text } = PT.color;

const ME = PEOPLE[47];

/**
 * The two looks of the attendance card. Both need the same keys, because the card picks one and
 * reads it without checking which it got.
 */
const ATTENDANCE = {
  out: {
    gradient: ['#001F3F', '#0E2E66', '#1E488F'],
    shadow: PShadow.navy,
    pill: 'Chưa check in',
    pillColor: 'rgba(255,255,255,0.7)',
    dot: 'rgba(255,255,255,0.45)',
    pillBg: 'rgba(255,255,255,0.10)',
    pillBorder: 'rgba(255,255,255,0.14)',
    hint: 'Quét QR tại cửa hàng để check in',
    button: 'Check In',
    buttonIcon: 'solar:login-bold-duotone',
    buttonColor: '#B85E1A',
    figures: ['—', '—', '—'],
  },
  in: {
    gradient: ['#B85E1A', '#EC842F'],
    shadow: PShadow.primary,
    pill: 'Đang làm việc',
    pillColor: '#00B937',
    dot: '#00B937',
    pillBg: 'rgba(0,185,55,0.20)',
    pillBorder: 'rgba(0,185,55,0.32)',
    hint: 'Đã check in lúc 05:58',
    button: 'Check Out',
    buttonIcon: 'solar:logout-bold-duotone',
    buttonColor: '#B71D18',
    figures: ['4h 20p', '05:58', '—'],
  },
} as const;

/**
 * Matched by position with the figures array of each look, so the order here and there must agree.
 * When checked in, 'Giờ làm' shows '4h 20p', 'Check in' shows '05:58' and 'Check out' shows a
 * dash.
 */
const FIGURES = [
  { label: 'Giờ làm', icon: 'solar:clock-circle-bold-duotone' },
  { label: 'Check in', icon: 'solar:login-bold-duotone' },
  { label: 'Check out', icon: 'solar:logout-bold-duotone' },
];

/**
 * The colours must be six-digit hex values, because OpenOrders appends two more digits to them for
 * transparency.
 */
const ORDER_STATUS = {
  new: { label: 'Mới', color: info.main },
  serving: { label: 'Đang phục vụ', color: primary.main },
  payment: { label: 'Thanh toán', color: secondary.dark },
};

/**
 * The const assertion keeps each status as a literal, so the compiler can check it against the
 * keys of ORDER_STATUS. The table name is also the React key of the row, so a table may appear
 * just once.
 */
const OPEN_ORDERS = [
  { table: 'Bàn 5', items: 4, total: 285000, time: '18 phút', status: 'serving' },
  { table: 'Bàn 2', items: 2, total: 95000, time: '3 phút', status: 'new' },
  { table: 'Bàn 11', items: 3, total: 175000, time: '45 phút', status: 'payment' },
] as const;

/**
 * The hex value colours the panel's stripe, the icon and the location badge together. The shift
 * name is the React key and must be unique within the day.
 */
const TODAY_SHIFTS = [
  {
    name: 'Ca sáng',
    time: '06:00 – 14:00',
    location: BRANCH,
    icon: 'solar:sun-bold-duotone',
    hex: domain.attendance,
    bg: domain.attendanceBg,
  },
];

/**
 * Entries that spread a DOMAINS item take its icon and colours; a label written after the spread
 * replaces the shared one, as for leave, while overtime keeps its own. The labels are React keys
 * and must differ.
 */
const MONTH_FIGURES = [
  { ...DOMAINS.leave, label: 'Phép còn lại', value: '12', unit: 'ngày' },
  { ...DOMAINS.ot, value: '6.5', unit: 'giờ' },
  {
    label: 'Chuyên cần',
    value: '98',
    unit: '%',
    icon: 'solar:chart-bold-duotone',
    hex: status.approved,
    bg: status.approvedBg,
  },
  {
    label: 'Đi trễ',
    value: '1',
    unit: 'lần',
    icon: 'solar:danger-triangle-bold-duotone',
    hex: status.late,
    bg: status.lateBg,
  },
];

/**
 * The screen name is a plain string, so the compiler does not catch a misspelt one. With highlight
 * set, the tile gets a shadow and a corner mark, and its label is coloured.
 */
type QuickAction = { label: string; icon: string; hex: string; bg: string; screen: string; highlight?: boolean };
/**
 * Drawn three to a row in this order, so the six entries fill two rows exactly. In the leave
 * entry, label and icon come after the spread and replace the shared values.
 */
const QUICK_ACTIONS: QuickAction[] = [
  {
    label: 'Đơn hàng',
    icon: 'solar:bill-list-bold-duotone',
    hex: '#FFFFFF',
    bg: primary.main,
    screen: 'STAFF-ORDERS',
    highlight: true,
  },
  {
    ...DOMAINS.leave,
    label: 'Xin nghỉ phép',
    icon: 'solar:calendar-mark-bold-duotone',
    screen: 'STAFF-LEAVE-REQUEST',
  },
  { ...DOMAINS.ot, icon: 'solar:clock-circle-bold-duotone', screen: 'STAFF-OT-REQUEST' },
  {
    label: 'Bảng công',
    icon: 'solar:banknote-bold-duotone',
    hex: primary.main,
    bg: primary.lighter,
    screen: 'STAFF-PAYSLIP',
  },
  {
    label: 'Đơn từ',
    icon: 'solar:document-text-bold-duotone',
    hex: grey.g600,
    bg: grey.g200,
    screen: 'STAFF-MY-REQUESTS',
  },
  { label: 'Xem thêm', icon: 'solar:widget-bold-duotone', hex: grey.g600, bg: grey.g200, screen: 'STAFF-APPS' },
];

/**
 * Label, icon and colours come from DOMAINS. The label doubles as the React key, so two requests
 * of the same kind would need another key.
 */
const PENDING_REQUESTS = [
  { ...DOMAINS.leave, detail: 'Phép năm · 1 ngày · 26/05', status: 'Chờ duyệt' },
  { ...DOMAINS.correction, detail: 'Bổ sung check-out 15/05', status: 'Chờ duyệt' },
];

/**
 * The checked-in flag lives here and not in AttendanceCard because today's shift panel needs it as
 * well.
 */
export default function StaffHome() {
  const goProto = useProtoNav();
  // The function itself is passed, not its result, so React calls it for the initial value and
  // later renders keep that greeting. It does not change while the screen stays mounted, even if
  // the time of day does.
  const [hello] = useState(greeting);
  // Flipped by the status pill on the attendance card. The large check-in button navigates to the
  // scan screen and leaves this value alone. Being local state, it returns to false when the
  // screen is mounted afresh.
  const [checkedIn, setCheckedIn] = useState(false);

  return (
    <ProtoFrame
      header={
        <TopBar>
          <View style={layout.fill}>
            <Text size={12} color={grey.g500}>
              {hello}
            </Text>
            <Text size={18} weight="bold" color={text.primary} numberOfLines={1}>
              {ME.name}
            </Text>
          </View>
          <IconButton
            icon="solar:bell-bing-bold-duotone"
            size={24}
            label="Thông báo"
            onPress={() => goProto('STAFF-NOTIFICATIONS')}
          >
            <View style={styles.bubble}>
              <Pill text={3} color="#FFFFFF" bg={error.main} />
            </View>
          </IconButton>
          <Pressable
            accessibilityRole="button"
            accessibilityLabel="Hồ sơ cá nhân"
            hitSlop={4}
            onPress={() => goProto('STAFF-PROFILE')}
          >
            <Face img={ME.img} />
          </Pressable>
        </TopBar>
      }
      footer={<StaffBar active="home" />}
    >
      <AttendanceCard checkedIn={checkedIn} onToggle={() => setCheckedIn(!checkedIn)} />

      <Section title="Đơn hàng đang mở" link="Xem tất cả" onLink={() => goProto('STAFF-ORDERS')}>
        <OpenOrders />
      </Section>

      <Section title="Ca hôm nay" link="Xem lịch tuần" onLink={() => goProto('STAFF-SCHEDULE')}>
        {TODAY_SHIFTS.map(({ name, time, location, icon, hex, bg }) => (
          <Panel key={name} row stripe={hex} onPress={() => goProto('STAFF-SCHEDULE')}>
            <SignTile icon={icon} color={hex} bg={bg} />
            <Lines title={name}>
              <View style={layout.wrap}>
                <Text size={12} color={grey.g500}>
                  {time}
                </Text>
                <Pill text={location} color={hex} bg={bg} />
              </View>
              {checkedIn && (
                <View style={layout.row}>
                  <Sign icon="solar:login-bold-duotone" size={14} color={status.approved} />
                  <Text size={12} weight="semibold" color={status.approved}>
                    Check in lúc 05:58
                  </Text>
                </View>
              )}
            </Lines>
            {checkedIn ? (
              <Pill text="Đang làm" color={domain.attendance} bg={domain.attendanceBg} />
            ) : (
              <Pill text="Chưa bắt đầu" color={status.dayoff} bg={status.dayoffBg} />
            )}
          </Panel>
        ))}
      </Section>

      <Section title="Tháng này" link="Chi tiết" onLink={() => goProto('STAFF-ATTENDANCE-HISTORY')}>
        <View style={layout.wrap}>
          {MONTH_FIGURES.map(({ label, value, unit, icon, hex, bg }) => (
            <Panel key={label} row style={styles.half}>
              <SignTile icon={icon} color={hex} bg={bg} />
              <View style={layout.fill}>
                <Text size={20} weight="bold" color={text.primary}>
                  {value}
                  <Text size={12} weight="regular" color={grey.g500}>{` ${unit}`}</Text>
                </Text>
                <Text size={12} color={grey.g500}>
                  {label}
                </Text>
              </View>
            </Panel>
          ))}
        </View>
      </Section>

      <Section title="Thao tác nhanh">
        <Panel style={styles.actions}>
          {QUICK_ACTIONS.map(({ label, icon, hex, bg, screen, highlight }) => (
            <Pressable key={label} accessibilityRole="button" onPress={() => goProto(screen)} style={styles.action}>
              <View style={highlight && styles.highlight}>
                <SignTile icon={icon} color={hex} bg={bg} tile={48} />
                {highlight && <View style={styles.mark} />}
              </View>
              <Text size={12} weight="semibold" color={highlight ? primary.main : text.primary} style={styles.centred}>
                {label}
              </Text>
            </Pressable>
          ))}
        </Panel>
      </Section>

      <Section title="Đơn đang chờ duyệt" link="Tất cả" onLink={() => goProto('STAFF-MY-REQUESTS')}>
        <Rows>
          {PENDING_REQUESTS.map(({ label, detail, status: state, icon, hex, bg }) => (
            <Row
              key={label}
              left={<SignTile icon={icon} color={hex} bg={bg} />}
              title={label}
              text={detail}
              textColor={grey.g500}
              right={<Pill text={state} color={status.pending} bg={status.pendingBg} />}
              onPress={() => goProto('STAFF-MY-REQUESTS')}
            />
          ))}
        </Rows>
      </Section>
    </ProtoFrame>
  );
}

/**
 * Both link and onLink are optional, as the shortcuts section has neither; give them together so
 * that the link has something to do.
 */
type SectionProps = { title: string; link?: string; onLink?: () => void; children: ReactNode };

/**
 * Everything except children is forwarded to Heading, so a prop added to SectionProps reaches
 * Heading without further changes here.
 */
const Section = ({ children, ...heading }: SectionProps) => (
  <View style={styles.section}>
    <Heading {...heading} />
    {children}
  </View>
);

/**
 * Draws the card from the flag it is given and reports a tap on the status pill through onToggle,
 * keeping no state itself. The link for checking in outside the shop appears only while the user
 * is not checked in.
 */
function AttendanceCard({ checkedIn, onToggle }: { checkedIn: boolean; onToggle: () => void }) {
  const goProto = useProtoNav();
  // One lookup decides the gradient, shadow, texts, colours and figures, so the card cannot mix
  // parts of the two states.
  const look = ATTENDANCE[checkedIn ? 'in' : 'out'];
  // Shared by the main button, the QR button and the outside link, so all three open the same
  // screen whichever state the card is in.
  const scan = () => goProto('STAFF-QR-SCAN');
  return (
    <Gradient colors={look.gradient} style={[styles.attendance, look.shadow]}>
      <View style={layout.spread}>
        <View style={layout.shrink}>
          <Text size={11} weight="bold" color="rgba(255,255,255,0.7)">
            {'Hôm nay'.toUpperCase()}
          </Text>
          <Text size={14} weight="bold" color="#FFFFFF">
            Thứ Ba, 20/05/2026
          </Text>
        </View>
        <Pressable
          accessibilityRole="button"
          hitSlop={10}
          onPress={onToggle}
          style={[styles.state, { borderColor: look.pillBorder, backgroundColor: look.pillBg }]}
        >
          <View style={[styles.dot, { backgroundColor: look.dot }]} />
          <Text size={11} weight="bold" color={look.pillColor}>
            {look.pill}
          </Text>
        </Pressable>
      </View>
      <View>
        <Text size={44} weight="bold" color="#FFFFFF">
          08:23
        </Text>
        <Text size={13} color="rgba(255,255,255,0.75)">
          {look.hint}
        </Text>
      </View>
      <View style={layout.columns}>
        {FIGURES.map(({ label, icon }, i) => (
          <Figure
            key={label}
            top={<Sign icon={icon} size={16} color="rgba(255,255,255,0.75)" />}
            size={15}
            value={look.figures[i]}
            label={label}
            color="#FFFFFF"
            labelColor="rgba(255,255,255,0.7)"
            bg="rgba(255,255,255,0.12)"
          />
        ))}
      </View>
      <View style={layout.columns}>
        <ActionButton
          share={1}
          icon={look.buttonIcon}
          label={look.button}
          color={look.buttonColor}
          bg="rgba(255,255,255,0.95)"
          onPress={scan}
        />
        <ActionButton
          icon={QrCode}
          label="QR"
          bg="rgba(255,255,255,0.12)"
          border="rgba(255,255,255,0.3)"
          onPress={scan}
        />
      </View>
      {!checkedIn && (
        <Pressable accessibilityRole="button" hitSlop={8} onPress={scan} style={styles.outside}>
          <Sign icon="solar:map-point-bold-duotone" size={16} color="rgba(255,171,0,0.85)" />
          <Text size={13} weight="semibold" color="rgba(255,171,0,0.85)">
            Chấm công bên ngoài
          </Text>
        </Pressable>
      )}
    </Gradient>
  );
}

/**
 * The heading link and each row use the same handler, so a tap on a particular order opens the
 * order list as a whole. The badge counts the array, so it follows the number of rows.
 */
function OpenOrders() {
  const goProto = useProtoNav();
  const open = () => goProto('STAFF-ORDERS');
  return (
    <Panel shadow="card">
      <Heading
        left={<Sign icon="solar:bill-list-bold-duotone" size={18} color={primary.main} />}
        title="Đơn đang phục vụ"
        link="Xem tất cả"
        onLink={open}
      >
        <Pill text={OPEN_ORDERS.length} color={primary.main} bg={primary.lighter} />
      </Heading>
      <Rows bare>
        {OPEN_ORDERS.map(({ table, items, total, time, status: state }) => {
          // The colour marks both the status text and the table tile. Appending '18' to a
          // six-digit hex gives an alpha of 24/255, about 9%, for the fill, and '30' gives 48/255,
          // about 19%, for the border. The tile drops the prefix from the table name, turning 'Bàn
          // 11' into '11'.
          const { label, color } = ORDER_STATUS[state];
          return (
            <Row
              key={table}
              left={<TextTile text={table.replace('Bàn ', '')} color={color} bg={`${color}18`} border={`${color}30`} />}
              title={`${table} · ${items} món`}
              right={
                <Text size={14} weight="bold" color={text.primary}>
                  {money(total)}
                </Text>
              }
              onPress={open}
            >
              <Text size={12} color={grey.g500}>
                {`${time} · `}
                <Text color={color}>{label}</Text>
              </Text>
            </Row>
          );
        })}
      </Rows>
    </Panel>
  );
}

/**
 * Widths decide the wrapping. At 45%, two half panels fit on a row with room for a gap, and
 * flexGrow stretches them over what remains. Three actions at 33.33% nearly fill a row, so actions
 * sets gap to 0: any gap between them would push the third onto the next line. Spacing there comes
 * from padding inside each action instead. The bubble and mark styles are absolute, so they
 * overlap a corner without moving their neighbours.
 */
const styles = StyleSheet.create({
  bubble: { position: 'absolute', top: -2, right: -4 },
  section: { gap: 10, paddingTop: 8 },
  attendance: { gap: 14, padding: 16, borderRadius: 20 },
  state: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: 10,
    paddingVertical: 5,
    borderWidth: 1,
    borderRadius: 999,
  },
  dot: { width: 6, height: 6, borderRadius: 3 },
  outside: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 6 },
  half: { flexGrow: 1, width: '45%' },
  actions: { flexDirection: 'row', flexWrap: 'wrap', gap: 0, paddingHorizontal: 4 },
  action: { width: '33.33%', alignItems: 'center', gap: 6, paddingHorizontal: 4, paddingVertical: 8 },
  highlight: { borderRadius: 14, ...PShadow.primary },
  mark: {
    position: 'absolute',
    top: -3,
    right: -3,
    width: 10,
    height: 10,
    borderRadius: 5,
    backgroundColor: status.rejected,
  },
  centred: { textAlign: 'center' },
});
