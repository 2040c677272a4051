/*
 * Shows a manager's alerts with a tab for each tier, unread counts and cards that can be opened or
 * resolved. One state array holds the alerts, and the counts, the visible list and the look of
 * each card are derived from it on every render. Pressing a card marks it read and may open
 * another screen, while resolving removes it from the array. Nothing is stored elsewhere, so these
 * changes last only as long as the mounted component.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ActionButton, Chevron, type Notice, NoticeFrame, Panel, PT, SignTile, Text } from '../kit';
import { useProtoNav } from '../protoNavigation';
import { PEOPLE } from '../protoPeople';

const { domain, status, error, grey, text } = PT.color;

/**
 * The keys also define the tiers an alert can have, so a new tier starts here. It needs its own
 * tab entry as well, or its alerts show up under "Tất cả" only.
 */
const TIER_STYLE = {
  urgent: { color: status.rejected, bg: status.rejectedBg, icon: 'solar:danger-triangle-bold-duotone' },
  warning: { color: status.pending, bg: status.pendingBg, icon: 'solar:shield-warning-bold-duotone' },
  info: { color: domain.overtime, bg: domain.overtimeBg, icon: 'solar:info-circle-bold-duotone' },
};

/**
 * Alerts name their target by these short keys. The type of `action` is taken from them, so an
 * alert can't point to a target that has no screen key here.
 */
const ALERT_TARGETS = {
  'OT-ACTIVE': 'MANAGER-OT-ACTIVE',
  'OT-REPORT': 'MANAGER-OT-REPORT',
  'TEAM-ATTENDANCE': 'MANAGER-TEAM-ATTENDANCE',
  ROSTER: 'MANAGER-ROSTER',
  'COMPLIANCE-EXCEPTION': 'MANAGER-COMPLIANCE-EXCEPTION',
};

/**
 * `id`, `group` and `read` come from `Notice`.
 */
type Alert = Notice & {
  /**
   * Decides the tab, the colours and the icon, and whether the card can offer the resolve button.
   */
  tier: keyof typeof TIER_STYLE;
  title: string;
  body: string;
  /**
   * Shown as written: a clock time for today and yesterday, a date for older alerts. This
   * component doesn't sort by it, so new entries have to be put in the right place by hand.
   */
  time: string;
  /**
   * Without it a press just marks the alert as read, and the card has no chevron.
   */
  action?: keyof typeof ALERT_TARGETS;
};

/**
 * Ids must be unique, because reading and resolving find an alert by its id: a duplicate would be
 * changed or removed along with it. Alerts 1 to 3 start unread, so the first counts are 3 in all,
 * 2 urgent and 1 warning.
 */
const MOCK_ALERTS: Alert[] = [
  {
    id: 1,
    group: 'Hôm nay',
    tier: 'urgent',
    title: `${PEOPLE[15].name} vượt 4h OT`,
    body: 'Đã làm 4h15 tăng ca ngày hôm nay — vượt giới hạn pháp lý 4h/ngày',
    time: '09:18',
    read: false,
    action: 'OT-ACTIVE',
  },
  {
    id: 2,
    group: 'Hôm nay',
    tier: 'urgent',
    title: '2 NV chưa check-in sau 30’',
    body: `${PEOPLE[21].name} và ${PEOPLE[33].name} chưa check-in dù đã qua giờ bắt đầu ca`,
    time: '08:45',
    read: false,
    action: 'TEAM-ATTENDANCE',
  },
  {
    id: 3,
    group: 'Hôm nay',
    tier: 'warning',
    title: 'Quỹ OT tháng còn 12h',
    body: 'Đội đã dùng 188/200h OT năm — cần phân bổ cẩn thận các ca còn lại',
    time: '08:00',
    read: false,
    action: 'OT-REPORT',
  },
  {
    id: 4,
    group: 'Hôm nay',
    tier: 'warning',
    title: 'Ca ngày mai thiếu 2 NV phục vụ',
    body: 'Ca sáng 19/05 có 3 NV đăng ký nhưng cần 5 — cần xếp bổ sung',
    time: '07:30',
    read: true,
    action: 'ROSTER',
  },
  {
    id: 5,
    group: 'Hôm nay',
    tier: 'info',
    title: `Đơn nghỉ phép ${PEOPLE[37].name} được duyệt`,
    body: 'Đơn nghỉ phép ngày 22/05 đã được HR duyệt. Nhớ xếp ca bổ sung.',
    time: '07:15',
    read: true,
  },
  {
    id: 6,
    group: 'Hôm qua',
    tier: 'urgent',
    title: `${PEOPLE[44].name} vượt OT tháng`,
    body: 'Đã dùng 41h OT tháng 5 — vượt giới hạn 40h/tháng. Cần escalate HR',
    time: '21:30',
    read: true,
    action: 'COMPLIANCE-EXCEPTION',
  },
  {
    id: 7,
    group: 'Hôm qua',
    tier: 'warning',
    title: 'Nghỉ giữa 2 ca dưới 12h',
    body: `${PEOPLE[21].name} kết thúc ca 22:00, bắt đầu ca tiếp 06:00 — khoảng cách 8h`,
    time: '20:00',
    read: true,
    action: 'COMPLIANCE-EXCEPTION',
  },
  {
    id: 8,
    group: 'Hôm qua',
    tier: 'info',
    title: 'Roster tuần sau đã publish',
    body: 'HR Admin đã publish lịch ca tuần 19–25/05. Bạn có 2 ngày để điều chỉnh.',
    time: '17:00',
    read: true,
    action: 'ROSTER',
  },
  {
    id: 9,
    group: 'Hôm qua',
    tier: 'info',
    title: 'Kỳ lương tháng 4 đã khoá',
    body: 'Kỳ lương tháng 4/2026 đã khoá lúc 00:00 sáng nay. Xem chi tiết tại Kế toán.',
    time: '00:05',
    read: true,
  },
  {
    id: 10,
    group: 'Trước đó',
    tier: 'warning',
    title: 'OT gần ngưỡng năm',
    body: `${PEOPLE[15].name} đã dùng 168/200h OT năm 2026 — cần theo dõi`,
    time: '14/05',
    read: true,
    action: 'OT-REPORT',
  },
  {
    id: 11,
    group: 'Trước đó',
    tier: 'info',
    title: 'Đơn chỉnh công #45 được HR duyệt',
    body: `Đơn chỉnh công của ${PEOPLE[44].name} ngày 10/05 đã được HR duyệt`,
    time: '13/05',
    read: true,
  },
  {
    id: 12,
    group: 'Trước đó',
    tier: 'info',
    title: `${PEOPLE[33].name} tích lũy 1h phép`,
    body: `Tích lũy phép hàng tháng đã chạy — ${PEOPLE[33].name} nhận 1h phép năm`,
    time: '01/05',
    read: true,
  },
];

export default function ManagerAlertsAll({ list = MOCK_ALERTS }: { list?: Alert[] }) {
  const goProto = useProtoNav();
  // `list` is only the starting value. Passing another list to a mounted component doesn't replace
  // the alerts.
  const [alerts, setAlerts] = useState(list);
  const [tab, setTab] = useState<'all' | Alert['tier']>('all');

  const unread = alerts.filter(({ read }) => !read);
  // Counts in the whole array rather than in the open tab, so the numbers on the tabs don't change
  // when switching between them.
  const unreadOf = (tier: Alert['tier']) => unread.filter((alert) => alert.tier === tier).length;
  // `as const` keeps the keys as literals, which lets them match the type of `tab`; as plain
  // strings they wouldn't. The info tab has no count.
  const tabs = [
    { key: 'all', label: 'Tất cả', count: unread.length },
    { key: 'urgent', label: 'Khẩn cấp', count: unreadOf('urgent') },
    { key: 'warning', label: 'Cảnh báo', count: unreadOf('warning') },
    { key: 'info', label: 'Thông tin' },
  ] as const;

  // Makes a copy of the pressed alert and leaves the other objects as they are. The new screen is
  // pushed on top of this one, so on the way back the card already looks read.
  const open = ({ id, action }: Alert) => {
    setAlerts(alerts.map((alert) => (alert.id === id ? { ...alert, read: true } : alert)));
    if (action) goProto(ALERT_TARGETS[action]);
  };

  // The frame receives the filtered alerts, but the handlers work on the whole array. Marking all
  // as read in the urgent tab therefore also marks the alerts of the other tiers.
  return (
    <NoticeFrame
      title="Cảnh báo"
      unread={unread.length}
      unreadColor={error.dark}
      onReadAll={() => setAlerts(alerts.map((alert) => ({ ...alert, read: true })))}
      tabs={tabs}
      tab={tab}
      onTab={setTab}
      countBg={error.main}
      notices={alerts.filter(({ tier }) => tab === 'all' || tier === tab)}
      emptyTitle="Không có cảnh báo mới"
      emptyText="Mọi thứ đang vận hành ổn."
    >
      {(alert) => (
        <AlertCard
          key={alert.id}
          {...alert}
          onPress={() => open(alert)}
          onResolve={() => setAlerts(alerts.filter(({ id }) => id !== alert.id))}
        />
      )}
    </NoticeFrame>
  );
}

type CardProps = Alert & { onPress: () => void; onResolve: () => void };

/**
 * Keeps no state of its own: after a press the parent passes new props. A read card drops the
 * tier's background and its tile turns grey, so the tier's colours stand out only while the alert
 * is unread.
 */
function AlertCard({ tier, title, body, time, read, action, onPress, onResolve }: CardProps) {
  const { color, bg, icon } = TIER_STYLE[tier];
  // Reading an urgent alert also takes its resolve button and border away. In the sample, alerts 1
  // and 2 have them, while 6 is urgent but already read.
  const isOpen = !read && tier === 'urgent';
  return (
    <Panel noRole bg={read ? undefined : bg} border={isOpen ? color : undefined} onPress={onPress}>
      <View style={styles.row}>
        <SignTile
          icon={icon}
          color={read ? grey.g500 : color}
          bg={read ? grey.g200 : bg}
          border={read ? undefined : color}
        />
        <View style={styles.texts}>
          <Text size={14} weight={read ? 'medium' : 'bold'} color={text.primary}>
            {title}
          </Text>
          <Text size={12} color={grey.g600}>
            {body}
          </Text>
        </View>
        <View style={styles.end}>
          <Text size={11} color={grey.g500}>
            {time}
          </Text>
          {!read && <View style={[styles.dot, { backgroundColor: color }]} />}
          {action && <Chevron size={16} />}
        </View>
      </View>
      {isOpen && (
        <View style={styles.resolve}>
          <ActionButton small label="Đánh dấu đã xử lý" color={color} bg={error.lighter} onPress={onResolve} />
        </View>
      )}
    </Panel>
  );
}

/**
 * `flex: 1` gives the texts the width left between tile and time, so a long title wraps instead of
 * pushing the time out of the card.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 12 },
  texts: { flex: 1, gap: 3 },
  end: { alignItems: 'flex-end', gap: 6 },
  dot: { width: 8, height: 8, borderRadius: 4 },
  resolve: { alignItems: 'flex-end' },
});
