/*
 * Lists the requests waiting for a manager, filtered by chips and sorted by urgency, with a mode
 * for deciding on many at once. The `selected` state drives nearly everything: null is normal
 * browsing, an empty array is selection mode with nothing chosen, and a filled array also brings
 * up the floating action buttons. It decides which header and footer appear and whether a tap on a
 * card opens the detail screen or toggles the card. Leaving the mode, by the close button or by a
 * bulk action, sets it back to null.
 */
import Check from 'lucide-react-native/icons/check';
import Info from 'lucide-react-native/icons/info';
import SquareCheckBig from 'lucide-react-native/icons/square-check-big';
import X from 'lucide-react-native/icons/x';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { withToggled } from '@/utils/withToggled';
import {
  ActionButton,
  Avatar,
  BottomBar,
  type BottomTab,
  DomainLine,
  EmptyState,
  FilterChips,
  IconButton,
  layout,
  Note,
  Panel,
  Pill,
  ProtoFrame,
  PShadow,
  PT,
  QuietButton,
  Sign,
  Text,
} from '../kit';
import type { Domain } from '../protoDomains';
import { useProtoNav } from '../protoNavigation';
import { PEOPLE } from '../protoPeople';

/**
 * Read while the module loads by the urgency table, the filters and the styles, so this has to
 * stay above them.
 */
const { primary, grey, status, text } = PT.color;

/**
 * The `id` identifies a request both as React key and in the selection, so it must be unique
 * across the whole list. `urgency` must be a key of URGENCY.
 */
type InboxRequest = {
  id: number;
  employee: string;
  department: string;
  domain: Domain;
  detail: string;
  submittedRel: string;
  urgency: 'overdue' | 'soon' | 'normal';
  /**
   * Left out for normal requests, whose card has no urgency line. Overdue and soon requests need
   * it, because their card prints it after the label and would otherwise print the word
   * "undefined".
   */
  urgencyDetail?: string;
};

/**
 * Default data: two overdue requests, two due soon and three normal ones. The order within one
 * urgency level is kept on screen, since sorting compares the urgency alone.
 */
const INBOX_REQUESTS: InboxRequest[] = [
  {
    id: 1,
    employee: PEOPLE[21].name,
    department: 'Phục vụ',
    domain: 'leave',
    detail: 'Phép năm · 3 ngày · 28-30/05',
    submittedRel: '2 ngày trước',
    urgency: 'overdue',
    urgencyDetail: 'Quá hạn 1 ngày',
  },
  {
    id: 2,
    employee: PEOPLE[52].name,
    department: 'Bếp',
    domain: 'ot',
    detail: 'Sau ca · 2h · 17/05',
    submittedRel: '4h trước',
    urgency: 'overdue',
    urgencyDetail: 'Quá hạn 8 giờ',
  },
  {
    id: 3,
    employee: PEOPLE[33].name,
    department: 'Phục vụ',
    domain: 'swap',
    detail: `Đổi Ca sáng 18/05 ↔ ${PEOPLE[61].name}`,
    submittedRel: '6h trước',
    urgency: 'soon',
    urgencyDetail: 'Còn 18h',
  },
  {
    id: 4,
    employee: PEOPLE[37].name,
    department: 'Phục vụ',
    domain: 'correction',
    detail: 'Sửa check-out 14:02 → 14:30 · 15/05',
    submittedRel: '1 ngày trước',
    urgency: 'soon',
    urgencyDetail: 'Còn 12h',
  },
  {
    id: 5,
    employee: PEOPLE[55].name,
    department: 'Tạp vụ',
    domain: 'leave',
    detail: 'Phép cá nhân không lương · 1 ngày · 22/05',
    submittedRel: '8h trước',
    urgency: 'normal',
  },
  {
    id: 6,
    employee: PEOPLE[45].name,
    department: 'Phục vụ',
    domain: 'ot',
    detail: 'Trước ca · 1.5h · 19/05',
    submittedRel: '12h trước',
    urgency: 'normal',
  },
  {
    id: 7,
    employee: PEOPLE[61].name,
    department: 'Bếp',
    domain: 'correction',
    detail: 'Bổ sung check-in (quên quét QR) · 16/05',
    submittedRel: '2 ngày trước',
    urgency: 'normal',
  },
];

/**
 * A lower rank is listed first. The normal level has no colours, and that absence is what leaves
 * its cards without an urgency line.
 */
const URGENCY = {
  overdue: { rank: 0, label: 'Quá hạn', color: status.rejected, bg: status.rejectedBg },
  soon: { rank: 1, label: 'Sắp quá hạn', color: status.pending, bg: status.pendingBg },
  normal: { rank: 2, label: '', color: undefined, bg: undefined },
};

/**
 * `key` identifies the chip and need not equal a domain name, as `corr` shows; `matches` alone
 * decides which requests belong to it.
 */
type Filter = { key: string; label: string; color?: string; matches: (request: InboxRequest) => boolean };
/**
 * Takes the domain first and returns the test, so each domain filter below can be written as one
 * call.
 */
const ofDomain = (domain: Domain) => (request: InboxRequest) => request.domain === domain;
/**
 * Kept as its own constant because it is the first chip, the initial choice and the fallback when
 * no filter has the active key.
 */
const ALL: Filter = { key: 'all', label: 'Tất cả', matches: () => true };
/**
 * The array order is the order of the chips. Overdue cuts across the domains, so a request can be
 * counted both there and under its domain.
 */
const INBOX_FILTERS: Filter[] = [
  ALL,
  { key: 'overdue', label: 'Quá hạn', color: status.rejected, matches: ({ urgency }) => urgency === 'overdue' },
  { key: 'leave', label: 'Phép', matches: ofDomain('leave') },
  { key: 'ot', label: 'Tăng ca', matches: ofDomain('ot') },
  { key: 'swap', label: 'Đổi ca', matches: ofDomain('swap') },
  { key: 'corr', label: 'Chỉnh công', matches: ofDomain('correction') },
];

/**
 * `id` is what the bottom bar's `active` value refers to, and this screen passes `approval`.
 * `target` is the screen name that belongs to the tab.
 */
const TABS: BottomTab[] = [
  { id: 'home', label: 'Trang chủ', icon: 'solar:home-angle-bold-duotone', target: 'MANAGER-HOME' },
  { id: 'approval', label: 'Duyệt đơn', icon: 'solar:document-text-bold-duotone', target: 'MANAGER-APPROVAL-INBOX' },
  { id: 'more', label: 'Khác', icon: 'solar:menu-dots-bold-duotone', target: 'STAFF-SETTINGS' },
];

/**
 * Works on the list it is given and does not change it: filtering, counting and sorting are redone
 * from `requests` on each render.
 */
export default function ManagerApprovalInbox({ requests = INBOX_REQUESTS }: { requests?: InboxRequest[] }) {
  const goProto = useProtoNav();
  const [active, setActive] = useState(ALL.key);
  /** The selected requests. Null outside the selection mode. */
  const [selected, setSelected] = useState<readonly number[] | null>(null);

  // The fallback covers an unknown key and also assures the type checker that a filter is found.
  const { matches } = INBOX_FILTERS.find(({ key }) => key === active) ?? ALL;
  // `filter` returns a new array, so sorting in place leaves the prop untouched. Subtracting ranks
  // puts the lower one first: overdue against normal gives 0 - 2 = -2. The sort is stable, so
  // equal ranks keep their original order.
  const visible = requests.filter(matches).sort((a, b) => URGENCY[a.urgency].rank - URGENCY[b.urgency].rank);
  // Counts come from all requests, not from the filtered ones, so they hold still while the
  // manager switches chips. The default data gives 7, 2, 2, 2, 1 and 2.
  const chips = INBOX_FILTERS.map((filter) => ({ ...filter, count: requests.filter(filter.matches).length }));

  // Serves both bulk actions, which differ only in the target screen. Clearing the selection means
  // that the inbox is back in browsing mode if it is still mounted when the manager returns.
  const decide = (target: string) => {
    goProto(target);
    setSelected(null);
  };
  // One handler for a tap on a card in either mode.
  const press = (id: number) => {
    // True only for null, since an empty array is truthy. The first tap after entering selection
    // mode therefore selects the card instead of opening it.
    if (!selected) goProto('MANAGER-APPROVAL-DETAIL');
    else setSelected(withToggled(selected, id));
  };

  // The chips disappear during selection but the active filter still applies, so the manager
  // chooses from the list as it was filtered on entry. The overdue chip is hidden at a count of
  // zero, while the others remain. The `!!` before the length matters: an empty selection would
  // otherwise pass the number 0 on as content to render.
  return (
    <ProtoFrame
      gap={8}
      // Leaves room to scroll the last card above the floating buttons.
      bottom={selected?.length ? 184 : 24}
      header={
        selected ? (
          <View style={styles.header}>
            <IconButton icon={X} label="Thôi chọn" onPress={() => setSelected(null)} />
            <Text size={16} weight="bold" color={text.primary} style={styles.title}>
              {`Đã chọn ${selected.length}`}
            </Text>
            <View style={styles.cross} />
          </View>
        ) : (
          <>
            <View style={styles.header}>
              <View style={layout.fill}>
                <Text size={12} color={grey.g500}>
                  Hộp duyệt đơn
                </Text>
                <View style={layout.wrap}>
                  <Text size={18} weight="bold" color={text.primary}>
                    {`${requests.length} đơn chờ`}
                  </Text>
                  <Pill text="2 quá hạn" color={status.rejected} bg={status.rejectedBg} />
                </View>
              </View>
              <QuietButton small icon={SquareCheckBig} label="Chọn nhiều" onPress={() => setSelected([])} />
            </View>
            <FilterChips
              chips={chips.filter(({ key, count }) => key !== 'overdue' || count > 0)}
              active={active}
              onChange={setActive}
              color={primary.main}
              countBg="rgba(145,158,171,0.16)"
              countColor={grey.g500}
            />
          </>
        )
      }
      footer={!selected && <BottomBar activeRests tabs={TABS} active="approval" />}
      over={
        !!selected?.length && (
          <ActionPanel
            count={selected.length}
            onReject={() => decide('MANAGER-APPROVAL-BULK-REJECT')}
            onApprove={() => decide('MANAGER-APPROVAL-BULK-RESULT')}
          />
        )
      }
    >
      {selected?.length === 0 && (
        <Note tone="primary" icon={Info} iconColor={primary.main}>
          Chạm vào đơn để chọn · BR cho phép duyệt nhiều đơn khác loại cùng lúc
        </Note>
      )}
      {visible.length === 0 && <EmptyState iconName="solar:inbox-bold-duotone" title="Không có đơn nào" />}
      {visible.map((request) => (
        <RequestCard
          key={request.id}
          request={request}
          selected={selected?.includes(request.id)}
          onPress={() => press(request.id)}
        />
      ))}
    </ProtoFrame>
  );
}

/**
 * The card holds no state of its own; the screen tells it whether it is selected and what a tap
 * does.
 */
type CardProps = {
  request: InboxRequest;
  /** Undefined outside the selection mode. */
  selected?: boolean;
  onPress: () => void;
};

/**
 * Swaps the avatar for a tick circle in selection mode. The test is against undefined and not for
 * falsiness, because false means selectable but not chosen, and that still needs the empty circle.
 */
function RequestCard({ request, selected, onPress }: CardProps) {
  // For a normal request both colours are undefined, so the panel gets no stripe colour and the
  // urgency line is skipped. Testing both of them also narrows their types for the Pill.
  const { label, color, bg } = URGENCY[request.urgency];
  return (
    <Panel row stripe={color} onPress={onPress}>
      {selected === undefined ? (
        <Avatar name={request.employee} />
      ) : (
        <View style={[styles.tick, selected && styles.ticked]}>
          {selected && <Sign icon={Check} size={14} color="#FFFFFF" strokeWidth={3.5} />}
        </View>
      )}
      <View style={styles.texts}>
        <View style={layout.row}>
          <Text size={14} weight="bold" color={text.primary} numberOfLines={1} style={layout.fill}>
            {request.employee}
          </Text>
          <Text size={11} color={grey.g500}>
            {request.submittedRel}
          </Text>
        </View>
        <Text size={12} color={grey.g500}>
          {request.department}
        </Text>
        <DomainLine domain={request.domain} detail={request.detail} />
        {color && bg && (
          <View style={layout.row}>
            <Pill text={label} color={color} bg={bg} />
            <Text size={12} color={color} style={layout.shrink}>
              {`· ${request.urgencyDetail}`}
            </Text>
          </View>
        )}
      </View>
    </Panel>
  );
}

/**
 * Shown only while at least one request is selected, so the count in the approve label is 1 or
 * more.
 */
function ActionPanel({ count, onReject, onApprove }: { count: number; onReject: () => void; onApprove: () => void }) {
  // The panel floats 96 above the bottom inset, so an inset of 34 places it at 130. The larger
  // bottom space that the screen reserves during selection has to cover this offset plus the
  // height of the panel.
  const { bottom } = useSafeAreaInsets();
  return (
    <View style={[styles.actions, { bottom: bottom + 96 }]}>
      <ActionButton
        share={1}
        icon={X}
        label="Từ chối"
        color={status.rejected}
        bg={status.rejectedBg}
        onPress={onReject}
      />
      <ActionButton share={2} icon={Check} label={`Duyệt ${count} đơn`} onPress={onApprove} />
    </View>
  );
}

/**
 * `cross` is an empty block opposite the close button, there to balance it so that the centred
 * title stays near the middle. `ticked` overrides only colours and has to come after `tick` in the
 * style array. `actions` is positioned absolutely, so it takes no room in the layout and overlaps
 * the list.
 */
const styles = StyleSheet.create({
  header: { ...layout.band, ...layout.row, minHeight: 60, paddingHorizontal: 16, paddingVertical: 8 },
  cross: { width: 44 },
  title: { flex: 1, textAlign: 'center' },
  texts: { flex: 1, gap: 3 },
  tick: { ...layout.center, width: 26, height: 26, borderWidth: 2, borderColor: grey.g300, borderRadius: 13 },
  ticked: { borderColor: primary.main, backgroundColor: primary.main },
  actions: {
    position: 'absolute',
    left: 16,
    right: 16,
    zIndex: 10,
    flexDirection: 'row',
    gap: 8,
    padding: 10,
    borderRadius: 18,
    backgroundColor: PT.color.bg.paper,
    ...PShadow.z8,
  },
});
