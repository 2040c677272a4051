/*
 * Shows a branch manager the state of the day on one scrolling page: own shift, team attendance,
 * alerts, pending approvals, overtime, low leave balances and shortcuts. The figures come from
 * constants declared above the component, and pressing a panel or link hands a screen id to the
 * navigation hook. The only data that changes while the page is open is the time of the last
 * refresh, which the refresh button updates after a short busy phase. Several constants describe
 * the same moment or the same count, so they have to be edited together.
 */
import ChevronUp from 'lucide-react-native/icons/chevron-up';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import {
  ActionButton,
  Avatar,
  BottomBar,
  type BottomTab,
  Caption,
  Chevron,
  Figure,
  Heading,
  IconButton,
  layout,
  Lines,
  Panel,
  Pill,
  ProtoFrame,
  PT,
  Row,
  Rows,
  Sign,
  SignTile,
  Text,
  TopBar,
} from '../kit';
import { DOMAINS } from '../protoDomains';
import { useProtoNav } from '../protoNavigation';
import { BRANCH, MANAGER, PEOPLE } from '../protoPeople';
import { clockNow, formatRemaining, greeting } from '../protoRules';

const { primary, secondary, domain, status, grey, error, success, warning, text } = PT.color;

/**
 * The remaining minutes are stored and not derived from the end time. They agree with LAST_SYNC:
 * 328 minutes is 5 h 28 min, and 15:00 minus that is 09:32. Moving the end of the shift or the
 * sync time means adjusting this number as well.
 */
const SHIFT = { name: 'Ca sáng', start: '07:00', end: '15:00', checkInTime: '06:55', remainingMin: 328 };
/**
 * The numbers have to add up by hand: 18 present, 2 on leave and 0 absent without leave make the
 * 20 scheduled, and 18 of 20 is the 90 percent rate. The one late person is not a further group,
 * or the sum would be 21.
 */
const TEAM = { scheduled: 20, present: 18, late: 1, onLeave: 2, absentNoLeave: 0, attendanceRate: 90 };
const TODAY = '17 thg 5, 2026';
/**
 * Only the value shown before the first refresh; after that the component keeps its own time.
 */
const LAST_SYNC = '09:32';

/**
 * The order here is the order on screen. Titles double as React keys, so two alerts must not share
 * one. The main colour paints the stripe, the icon and the tag text, while the pale one fills the
 * backgrounds of icon and tag. The count beside the heading is the length of this list, 4, and
 * follows when an alert is added.
 */
const ALERTS = [
  {
    icon: 'solar:shield-warning-bold-duotone',
    color: '#B71D18',
    bg: '#FFE9D5',
    title: 'Ca tối thứ Năm vi phạm rule bảo vệ',
    sub: `${PEOPLE[15].name} — cần phê chuẩn ngoại lệ`,
    tag: 'Chặn cứng',
    target: 'MANAGER-COMPLIANCE-EXCEPTION',
  },
  {
    icon: 'solar:login-bold-duotone',
    color: '#B76E00',
    bg: '#FFF5CC',
    title: `${PEOPLE[21].name} quên chấm vào`,
    sub: 'Ca 07:00 · trễ 22 phút',
    tag: 'Cần xử lý',
    target: 'MANAGER-CORRECTION-CREATE',
  },
  {
    icon: 'solar:clock-square-bold-duotone',
    color: '#B76E00',
    bg: '#FFF5CC',
    title: `${PEOPLE[33].name} đang OT quá giờ`,
    sub: 'Đăng ký 2h · đang làm 2h 18ph',
    tag: 'Cần xử lý',
    target: 'MANAGER-OT-ACTIVE',
  },
  {
    icon: 'solar:calendar-bold-duotone',
    color: '#0E2E66',
    bg: '#E0FFFF',
    title: 'Kỳ lương tháng 5 sắp khoá',
    sub: 'Còn 3 ngày · 2 đơn chưa duyệt sẽ block',
    tag: 'Lưu ý',
    target: 'MANAGER-APPROVAL-INBOX',
  },
];

/**
 * The pending count appears again as the badge of the approval tab in TABS. Both are written as 7
 * separately, so a change to one needs the other.
 */
const APPROVALS = { pending: 7, overdue: 2 };
/**
 * Percentages are stored beside the hours they come from: 158 of 200 is 79 and 152 of 200 is 76.
 * Changing the hours or the quota does not update them. The names serve as row keys and must be
 * distinct.
 */
const OVERTIME = {
  totalHours: 142,
  deltaPct: 18,
  overQuota: [
    { name: PEOPLE[15].name, used: 158, quota: 200, pct: 79 },
    { name: PEOPLE[33].name, used: 152, quota: 200, pct: 76 },
  ],
};
/**
 * The panel's caption promises balances under 3 days, and nothing filters the list, so an entry of
 * 3 or more would contradict it.
 */
const LOW_LEAVE = [
  { name: PEOPLE[44].name, remaining: 1.5 },
  { name: PEOPLE[37].name, remaining: 2 },
  { name: PEOPLE[61].name, remaining: 2.5 },
];

/**
 * Two entries borrow icon and colours from the shared domain table, which keeps them in step with
 * other users of that table. The overtime entry sets its label after the spread so that its own
 * wording wins; the correction entry keeps the label from the table. Labels are also the React
 * keys, so they must be unique.
 */
const SHORTCUTS = [
  {
    label: 'Phân ca',
    icon: 'solar:users-group-rounded-bold-duotone',
    hex: primary.main,
    bg: domain.attendanceBg,
    target: 'MANAGER-ROSTER',
  },
  { ...DOMAINS.ot, label: 'Tạo OT cho NV', target: 'MANAGER-OT-CREATE-FOR-STAFF' },
  { ...DOMAINS.correction, target: 'MANAGER-CORRECTION-CREATE' },
  {
    label: 'Đơn hàng F&B',
    icon: 'solar:bill-list-bold-duotone',
    hex: secondary.dark,
    bg: secondary.lighter,
    target: 'STAFF-ORDERS',
  },
];

/**
 * The bottom bar is told that "home" is active, so the first id must match that string.
 */
const TABS: BottomTab[] = [
  { id: 'home', label: 'Trang chủ', icon: 'solar:home-angle-bold-duotone', target: 'MANAGER-HOME' },
  {
    id: 'approval',
    label: 'Duyệt đơn',
    icon: 'solar:document-text-bold-duotone',
    target: 'MANAGER-APPROVAL-INBOX',
    badge: 7,
  },
  { id: 'more', label: 'Khác', icon: 'solar:menu-dots-bold-duotone', target: 'MANAGER-MORE' },
];

export default function ManagerHome() {
  const goProto = useProtoNav();
  // The function itself is passed, not its result, so React calls it once on mount. The greeting
  // then stays the same through later renders, such as those caused by a refresh, even if the hour
  // changes meanwhile.
  const [hello] = useState(greeting);
  // The one figure in the attendance panel held in state; the counts beside it are read straight
  // from TEAM.
  const [syncedAt, setSyncedAt] = useState(LAST_SYNC);
  const [isRefreshing, setIsRefreshing] = useState(false);

  // Sets the busy flag first so that the button reacts at once, then finishes after 700 ms. The
  // attendance counts are not touched; what changes is the time printed below them.
  const refresh = () => {
    setIsRefreshing(true);
    setTimeout(() => {
      // Read inside the timer, so the label shows when the refresh ended and not when the button
      // was pressed.
      setSyncedAt(clockNow());
      setIsRefreshing(false);
    }, 700);
  };

  // The present count feeds two figures, the large 18/20 and the "Đã đến" tile, so both move
  // together when it changes. The approvals panel and the payroll alert lead to the same inbox
  // screen as the middle tab. Overtime and leave rows have no press handler of their own; the link
  // in each panel's heading opens the details.
  return (
    <ProtoFrame
      header={
        <TopBar>
          <View style={layout.fill}>
            <Text size={12} weight="semibold" color={grey.g500}>
              {hello}
            </Text>
            <Text size={18} weight="bold" color={text.primary} numberOfLines={1}>
              {MANAGER}
            </Text>
            <View style={layout.row}>
              <Sign icon="solar:shop-bold-duotone" size={12} color={primary.main} />
              <Text size={12} weight="semibold" color={primary.main}>
                {BRANCH}
              </Text>
            </View>
          </View>
          <IconButton
            icon="solar:bell-bing-bold-duotone"
            label="Thông báo"
            size={24}
            onPress={() => goProto('MANAGER-NOTIFICATIONS')}
          >
            <View style={styles.unread} />
          </IconButton>
          <Avatar name={MANAGER} />
        </TopBar>
      }
      footer={<BottomBar tabs={TABS} active="home" />}
    >
      <Panel row onPress={() => goProto('STAFF-ATTENDANCE-HISTORY')}>
        <SignTile icon="solar:clock-circle-bold-duotone" color={primary.main} bg={domain.attendanceBg} />
        <Lines caption="Ca của tôi" size={15} title={`${SHIFT.name} · ${SHIFT.start} – ${SHIFT.end}`}>
          <View style={layout.wrap}>
            <Pill dot text="Đang làm" color={status.working} bg={status.workingBg} />
            <Text size={12} color={grey.g600}>
              {`còn ${formatRemaining(SHIFT.remainingMin)} · chấm vào ${SHIFT.checkInTime}`}
            </Text>
          </View>
        </Lines>
        <Chevron />
      </Panel>

      <Panel caption={`Đội hôm nay · ${TODAY}`}>
        <View style={layout.row}>
          <Figure
            labelFirst
            size={32}
            value={TEAM.present}
            unit={`/${TEAM.scheduled}`}
            label="Quân số có ca"
            labelColor={grey.g600}
          />
          <Figure
            labelFirst
            size={24}
            value={`${TEAM.attendanceRate}%`}
            label="Tỷ lệ có mặt"
            color={success.dark}
            bg={success.lighter}
          />
        </View>
        <View style={layout.row}>
          <Figure value={TEAM.present} label="Đã đến" color={success.dark} bg={success.lighter} />
          <Figure value={TEAM.late} label="Đi muộn" color={status.late} bg={status.lateBg} />
          <Figure value={TEAM.onLeave} label="Nghỉ phép" color={domain.leave} bg={domain.leaveBg} />
          <Figure value={TEAM.absentNoLeave} label="Vắng KP" color={grey.g600} bg={grey.g200} />
        </View>
        <View style={styles.foot}>
          <Text size={11} color={grey.g500} style={layout.fill}>
            {`Cập nhật lúc ${syncedAt} · tự động mỗi 5 phút`}
          </Text>
          <ActionButton
            small
            label="Làm mới"
            icon="solar:refresh-bold-duotone"
            color={primary.main}
            bg="transparent"
            busy={isRefreshing}
            onPress={refresh}
          />
        </View>
      </Panel>

      <Heading
        left={<Sign icon="solar:danger-triangle-bold-duotone" size={18} />}
        title="Cảnh báo"
        link="Tất cả"
        onLink={() => goProto('MANAGER-ALERTS-ALL')}
      >
        <Pill text={ALERTS.length} color="#FFFFFF" bg={error.main} />
      </Heading>
      {ALERTS.map(({ icon, color, bg, title, sub, tag, target }) => (
        <Panel key={title} row stripe={color} onPress={() => goProto(target)}>
          <SignTile icon={icon} color={color} bg={bg} />
          <Lines title={title} text={sub} />
          <Pill text={tag} color={color} bg={bg} />
        </Panel>
      ))}

      <Panel row onPress={() => goProto('MANAGER-APPROVAL-INBOX')}>
        <SignTile icon="solar:document-text-bold-duotone" color={primary.main} bg={primary.lighter} />
        <View style={styles.texts}>
          <Heading title="Hộp duyệt đơn">
            <Pill text={APPROVALS.pending} color="#FFFFFF" bg={primary.main} />
          </Heading>
          <View style={layout.wrap}>
            <Pill text={`${APPROVALS.overdue} quá hạn`} color={status.rejected} bg={status.rejectedBg} />
            <Text size={12} color={grey.g600}>
              Sắp xếp theo độ khẩn cấp
            </Text>
          </View>
        </View>
        <Chevron />
      </Panel>

      <Panel>
        <Heading
          left={
            <SignTile icon="solar:clock-square-bold-duotone" color={domain.overtime} bg={domain.overtimeBg} tile={32} />
          }
          title="Tăng ca tháng 5"
          link="Xem báo cáo"
          onLink={() => goProto('MANAGER-OT-REPORT')}
        />
        <View style={layout.wrap}>
          <Text size={32} weight="bold" color={text.primary}>
            {`${OVERTIME.totalHours}h`}
          </Text>
          <Pill icon={ChevronUp} text={`${OVERTIME.deltaPct}% so tháng trước`} color={status.late} bg={status.lateBg} />
        </View>
        <Caption>NV gần chạm giới hạn năm</Caption>
        <Rows bare>
          {OVERTIME.overQuota.map(({ name, used, quota, pct }) => (
            <Row
              key={name}
              left={<Avatar size="sm" name={name} />}
              title={name}
              text={`${used}h / ${quota}h năm`}
              lines={1}
              right={<Pill text={`${pct}%`} color={warning.dark} bg={warning.lighter} />}
            />
          ))}
        </Rows>
      </Panel>

      <Panel>
        <Heading
          left={<SignTile icon="solar:sun-fog-bold-duotone" color={domain.leave} bg={domain.leaveBg} tile={32} />}
          title="Quỹ phép cần lưu ý"
          link="Xem cả đội"
          onLink={() => goProto('MANAGER-TEAM-LEAVE')}
        />
        <Caption>Còn dưới 3 ngày phép</Caption>
        <Rows bare>
          {LOW_LEAVE.map(({ name, remaining }) => (
            <Row
              key={name}
              left={<Avatar size="sm" name={name} />}
              title={name}
              lines={1}
              right={<Pill text={`${remaining} ngày`} color={domain.leave} bg={domain.leaveBg} />}
            />
          ))}
        </Rows>
      </Panel>

      <Caption>Hành động nhanh</Caption>
      <View style={layout.wrap}>
        {SHORTCUTS.map(({ label, icon, hex, bg, target }) => (
          <Panel key={label} row style={styles.shortcut} onPress={() => goProto(target)}>
            <SignTile icon={icon} color={hex} bg={bg} />
            <Text size={13} weight="bold" color={text.primary} numberOfLines={2} style={layout.fill}>
              {label}
            </Text>
          </Panel>
        ))}
      </View>
    </ProtoFrame>
  );
}

/**
 * The unread dot measures 11 with a border of 2 in the paper colour, which leaves a red centre of
 * 7 and a gap around it over the bell. A shortcut is 45 percent wide and may grow, so two share a
 * row and stretch to fill it, while a third would need 135 percent and moves to the next row.
 */
const styles = StyleSheet.create({
  unread: {
    position: 'absolute',
    top: 8,
    right: 8,
    width: 11,
    height: 11,
    borderWidth: 2,
    borderColor: PT.color.bg.paper,
    borderRadius: 6,
    backgroundColor: error.main,
  },
  texts: { flex: 1, gap: 6 },
  foot: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingTop: 6,
    borderTopWidth: 1,
    borderTopColor: PT.color.divider,
  },
  shortcut: { flexGrow: 1, width: '45%' },
});
