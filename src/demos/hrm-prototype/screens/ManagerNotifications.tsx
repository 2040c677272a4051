/*
 * Lists a manager's notifications under filter tabs and lets them be marked as read, one by one or
 * all together. The screen copies its `list` prop into state, and the unread totals, badges and
 * filtered rows are derived from that copy at each render. NoticeFrame receives the filtered
 * notices and a render function that turns a notice into a NotifRow. Pressing a row marks it read
 * and, where it names a target, goes to that screen. Domain and icon codes become colours and icon
 * names through two lookup tables.
 */
import { useState } from 'react';
import { codeTable } from '@/utils/codeTable';
import { type Notice, NoticeFrame, NoticeRow, PT, Sign, Text } from '../kit';
import { useProtoNav } from '../protoNavigation';
import { PEOPLE } from '../protoPeople';

const { primary, domain, status, grey } = PT.color;

/**
 * The fields `id`, `group` and `read` used below come from Notice. `domain` and `icon` are plain
 * strings, so the compiler won't catch an unlisted code; the row falls back to a default look
 * instead.
 */
type NotifItem = Notice & {
  domain: string;
  icon: string;
  title: string;
  body: string;
  time: string;
  /**
   * Screen key to open on press. Without it the row shows no "Xem chi tiết" link, and pressing it
   * just marks the notice as read.
   */
  target?: string;
};

/**
 * Kept as its own constant because it serves twice: as the style of the `system` domain and as the
 * fallback for a domain with no entry.
 */
const SYSTEM = { hex: grey.g600, bg: grey.g200 };
const NOTIF_DOMAIN_STYLE = codeTable({
  approval: { hex: primary.main, bg: primary.lighter },
  ot: { hex: domain.overtime, bg: domain.overtimeBg },
  leave: { hex: domain.leave, bg: domain.leaveBg },
  roster: { hex: primary.main, bg: primary.lighter },
  compliance: { hex: status.rejected, bg: status.rejectedBg },
  system: SYSTEM,
});

/**
 * Maps the short codes stored in the notices to icon names of the solar set. Two codes may share
 * an icon, as `alert-circle` and `alert-triangle` do.
 */
const NOTIF_ICONS = codeTable({
  'file-text': 'solar:document-text-bold-duotone',
  'alert-circle': 'solar:danger-triangle-bold-duotone',
  clock: 'solar:clock-square-bold-duotone',
  users: 'solar:users-group-rounded-bold-duotone',
  lock: 'solar:shield-check-bold-duotone',
  'check-circle': 'solar:check-circle-bold-duotone',
  'alert-triangle': 'solar:danger-triangle-bold-duotone',
  calendar: 'solar:calendar-bold-duotone',
  sun: 'solar:sun-bold-duotone',
  gift: 'solar:star-bold-duotone',
  'bar-chart-2': 'solar:chart-2-bold-duotone',
});

/**
 * `group` and `time` are finished text, not computed from a clock, so `time` can be an hour such
 * as 08:52 or a day such as 14/05. Ids must be unique, since marking as read matches on them.
 */
const NOTIF_LIST: NotifItem[] = [
  {
    id: 1,
    group: 'Hôm nay',
    domain: 'approval',
    icon: 'file-text',
    title: `${PEOPLE[21].name} gửi đơn nghỉ phép`,
    body: 'Phép năm 2 ngày (22–23/05/2026). Cần phê duyệt trong 24h.',
    time: '08:52',
    read: false,
    target: 'MANAGER-APPROVAL-INBOX',
  },
  {
    id: 2,
    group: 'Hôm nay',
    domain: 'compliance',
    icon: 'alert-circle',
    title: `${PEOPLE[15].name} vượt 4h OT/ngày`,
    body: 'Đã làm 4h35 tăng ca hôm nay — vi phạm Điều 107 BLLĐ 2019. Cần xử lý ngay.',
    time: '09:18',
    read: false,
    target: 'MANAGER-OT-ACTIVE',
  },
  {
    id: 3,
    group: 'Hôm nay',
    domain: 'ot',
    icon: 'clock',
    title: `${PEOPLE[33].name} yêu cầu tăng ca`,
    body: '2h OT sau ca chiều ngày 20/05. Đang chờ bạn phê duyệt.',
    time: '07:44',
    read: false,
    target: 'MANAGER-APPROVAL-INBOX',
  },
  {
    id: 4,
    group: 'Hôm nay',
    domain: 'roster',
    icon: 'users',
    title: 'Ca sáng ngày mai thiếu 1 NV phục vụ',
    body: 'Ca 06:00–14:00 ngày 19/05 hiện có 3/4 NV — cần xếp bổ sung.',
    time: '07:30',
    read: true,
    target: 'MANAGER-ROSTER',
  },
  {
    id: 5,
    group: 'Hôm nay',
    domain: 'system',
    icon: 'lock',
    title: 'Kỳ lương tháng 4 đã khoá',
    body: 'Kỳ lương tháng 4/2026 đã khoá lúc 00:00. Không thể sửa chỉnh công.',
    time: '00:05',
    read: true,
  },
  {
    id: 6,
    group: 'Hôm qua',
    domain: 'ot',
    icon: 'check-circle',
    title: 'Đơn chỉnh công #45 đã được HR duyệt',
    body: `Đơn chỉnh công của ${PEOPLE[15].name} ngày 10/05 đã duyệt. Giờ làm đã cập nhật.`,
    time: '18:30',
    read: true,
  },
  {
    id: 7,
    group: 'Hôm qua',
    domain: 'compliance',
    icon: 'alert-triangle',
    title: `${PEOPLE[33].name} vượt OT tháng`,
    body: '41h OT tháng 5 — vượt 40h pháp lý. Cần escalate HR.',
    time: '21:15',
    read: true,
    target: 'MANAGER-COMPLIANCE-EXCEPTION',
  },
  {
    id: 8,
    group: 'Hôm qua',
    domain: 'approval',
    icon: 'file-text',
    title: `${PEOPLE[37].name} gửi đơn đổi ca`,
    body: `Đổi Ca sáng 22/05 lấy Ca chiều 23/05 với ${PEOPLE[44].name}.`,
    time: '16:20',
    read: true,
    target: 'MANAGER-APPROVAL-INBOX',
  },
  {
    id: 9,
    group: 'Hôm qua',
    domain: 'roster',
    icon: 'calendar',
    title: 'Roster tuần 19–25/05 đã publish',
    body: 'HR Admin đã publish lịch ca tuần tới. Bạn có 2 ngày để điều chỉnh.',
    time: '17:00',
    read: true,
    target: 'MANAGER-ROSTER',
  },
  {
    id: 10,
    group: 'Trước đó',
    domain: 'leave',
    icon: 'sun',
    title: `${PEOPLE[44].name} hoàn tất kỳ nghỉ`,
    body: 'Phép 1 ngày ngày 14/05 đã hoàn tất. Quỹ phép còn 8/12 ngày.',
    time: '14/05',
    read: true,
  },
  {
    id: 11,
    group: 'Trước đó',
    domain: 'system',
    icon: 'gift',
    title: 'Tích lũy phép tháng 5 đã chạy',
    body: 'Tất cả 12 NV trong đội đã nhận phép tháng 5. Xem Quỹ phép đội.',
    time: '01/05',
    read: true,
    target: 'MANAGER-TEAM-LEAVE',
  },
  {
    id: 12,
    group: 'Trước đó',
    domain: 'ot',
    icon: 'bar-chart-2',
    title: 'Báo cáo OT tháng 4 sẵn sàng',
    body: 'Tổng OT tháng 4: 138h đội. Xem chi tiết tại báo cáo.',
    time: '30/04',
    read: true,
    target: 'MANAGER-OT-REPORT',
  },
];

/**
 * `domains` lists the notice domains a tab lets through, and null means no filter. A domain
 * missing from all the lists would still show under `all`, but under no other tab.
 */
const NOTIF_TABS = [
  { key: 'all', label: 'Tất cả', domains: null },
  { key: 'approval', label: 'Duyệt đơn', domains: ['approval', 'ot', 'leave'] },
  { key: 'roster', label: 'Phân ca', domains: ['roster', 'compliance'] },
  { key: 'system', label: 'Hệ thống', domains: ['system'] },
];

export default function ManagerNotifications({ list = NOTIF_LIST }: { list?: NotifItem[] }) {
  const goProto = useProtoNav();
  // The prop only seeds this state. A different `list` passed later is ignored until the screen
  // mounts again, which also means read marks survive a re-render of the parent.
  const [notifs, setNotifs] = useState(list);
  const [tab, setTab] = useState('all');

  // Taken from the full list and not the filtered one, so the header total doesn't change with the
  // tab. In the sample ids 1, 2 and 3 are unread, giving 3 for `all` and 1 for `approval`; tabs
  // without an entry in `counts` receive undefined.
  const unread = notifs.filter(({ read }) => !read);
  // The tab "Duyệt đơn" lists three domains, but its badge counts only one of them.
  const counts: Record<string, number> = {
    all: unread.length,
    approval: unread.filter((notif) => notif.domain === 'approval').length,
  };
  // Null for `all` and undefined for an unknown key; the filter treats both as "show everything".
  const domains = NOTIF_TABS.find(({ key }) => key === tab)?.domains;

  // Replaces the matching notice with a copy and leaves the other objects as they are, so React
  // sees a new array. Opening id 1 in the sample lowers both `all` from 3 to 2 and `approval` from
  // 1 to 0. The read mark is set before navigating, so it also applies to notices that lead
  // nowhere.
  const open = ({ id, target }: NotifItem) => {
    setNotifs(notifs.map((notif) => (notif.id === id ? { ...notif, read: true } : notif)));
    if (target) goProto(target);
  };

  return (
    <NoticeFrame
      wide
      title="Thông báo"
      unread={unread.length}
      unreadColor={primary.main}
      onReadAll={() => setNotifs(notifs.map((notif) => ({ ...notif, read: true })))}
      tabs={NOTIF_TABS.map(({ key, label }) => ({ key, label, count: counts[key] }))}
      tab={tab}
      onTab={setTab}
      countBg={primary.main}
      notices={notifs.filter((notif) => !domains || domains.includes(notif.domain))}
      emptyTitle="Không có thông báo mới"
      emptyText="Mọi thứ đang ổn."
    >
      {(notif) => <NotifRow key={notif.id} {...notif} onPress={() => open(notif)} />}
    </NoticeFrame>
  );
}

/**
 * Here `domain` is the notice's code and hides the colour group of the same name from the top of
 * the module. `onPress` isn't picked out: it reaches NoticeRow inside the `notif` spread, while
 * `domain`, `icon` and `target` are held back because they are translated first.
 */
function NotifRow({ domain, icon, target, ...notif }: NotifItem & { onPress: () => void }) {
  // The fallback keeps the destructuring from failing on a code that has no style; such a row
  // looks like a system notice.
  const { hex, bg } = NOTIF_DOMAIN_STYLE[domain] ?? SYSTEM;
  return (
    <NoticeRow
      edge
      {...notif}
      icon={NOTIF_ICONS[icon] ?? 'solar:bell-bing-bold-duotone'}
      color={hex}
      bg={bg}
      end={
        !!target && (
          <>
            <Text size={12} weight="semibold" color={hex}>
              Xem chi tiết
            </Text>
            <Sign icon="solar:alt-arrow-right-bold-duotone" size={12} color={hex} />
          </>
        )
      }
    />
  );
}
