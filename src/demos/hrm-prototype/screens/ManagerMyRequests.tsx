/*
 * Shows a manager their own requests as a tabbed list of cards, with a sheet for the details of
 * one request and another for starting a new one. The screen component keeps the chosen tab, the
 * id of the opened request and whether the creation sheet is showing; counts, the filtered list
 * and the opened item are worked out again from these and the `requests` prop at each render.
 * Cards and sheets hold no state of their own and report presses through callbacks. The requests
 * are only read here, and a fixed sample stands in when no prop is passed.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import {
  ActionButton,
  EmptyState,
  Fact,
  FloatButton,
  layout,
  Lines,
  OutlineButton,
  Panel,
  Pill,
  ProtoFrame,
  ProtoHeader,
  ProtoSheet,
  PT,
  Rows,
  Sign,
  SignTile,
  Text,
  UnderlineTabs,
} from '../kit';
import { DOMAINS } from '../protoDomains';
import { useProtoNav } from '../protoNavigation';

const { error, status, grey, text } = PT.color;

/**
 * Entries are spread straight into a Pill, so the field names must stay the names of its props.
 * The keys also define the statuses an OwnRequest may have: a new status is added here and the
 * type follows.
 */
const OWN_REQUEST_STATUS = {
  pending: { text: 'Chờ duyệt', color: status.pending, bg: status.pendingBg },
  approved: { text: 'Đã duyệt', color: status.approved, bg: status.approvedBg },
  rejected: { text: 'Từ chối', color: status.rejected, bg: status.rejectedBg },
  completed: { text: 'Hoàn thành', color: status.completed, bg: status.completedBg },
};

type OwnRequest = {
  /**
   * Must be unique. It is the React key of the card and the value held in openId; with a
   * duplicate, the detail sheet would show the first match whichever card was pressed.
   */
  id: number;
  /**
   * Looked up in DOMAINS for the icon and colours without a fallback, so a value added to this
   * union needs an entry there too. The tabs filter on the same string.
   */
  domain: 'leave' | 'ot' | 'correction';
  type: string;
  /**
   * Display text that is never parsed, which is why a range such as 22–23/05/2026 can stand beside
   * a single day.
   */
  date: string;
  /** How long it takes, or what a correction changes. */
  days: string;
  status: keyof typeof OWN_REQUEST_STATUS;
  submittedAt: string;
  /** The requester's note, or the reason for the rejection. */
  note?: string;
};
/**
 * Nothing sorts the cards later, so they appear in the order of this array, which runs from the
 * latest submission to the earliest.
 */
const OWN_REQUESTS: OwnRequest[] = [
  {
    id: 1,
    domain: 'leave',
    type: 'Nghỉ phép năm',
    date: '22–23/05/2026',
    days: '2 ngày',
    status: 'pending',
    submittedAt: '18/05 08:30',
    note: 'Nghỉ cưới người thân',
  },
  {
    id: 2,
    domain: 'ot',
    type: 'Tăng ca sau ca',
    date: '15/05/2026',
    days: '2h (14:00–16:00)',
    status: 'approved',
    submittedAt: '14/05 17:00',
    note: 'Hỗ trợ sự kiện tối',
  },
  {
    id: 3,
    domain: 'correction',
    type: 'Chỉnh công',
    date: '10/05/2026',
    days: 'Sửa giờ ra 22:05→22:12',
    status: 'approved',
    submittedAt: '11/05 09:15',
  },
  {
    id: 4,
    domain: 'leave',
    type: 'Nghỉ phép năm',
    date: '01/05/2026',
    days: '1 ngày',
    status: 'rejected',
    submittedAt: '28/04 16:45',
    note: 'Lý do: Thiếu nhân sự trong ngày này',
  },
  {
    id: 5,
    domain: 'ot',
    type: 'Tăng ca ngày nghỉ',
    date: '27/04/2026',
    days: '4h (09:00–13:00)',
    status: 'completed',
    submittedAt: '25/04 10:00',
  },
  {
    id: 6,
    domain: 'leave',
    type: 'Nghỉ ốm',
    date: '20/04/2026',
    days: '1 ngày',
    status: 'approved',
    submittedAt: '20/04 07:00',
    note: 'Kèm giấy khám',
  },
  {
    id: 7,
    domain: 'correction',
    type: 'Chỉnh công',
    date: '15/04/2026',
    days: 'Sửa giờ vào 06:18→06:00',
    status: 'completed',
    submittedAt: '16/04 08:00',
  },
];

/**
 * `as const` keeps the keys as literal types. Without it Tab would widen to string, and a mistyped
 * key in setTab or ofTab would still compile.
 */
const OWN_REQUEST_TABS = [
  { key: 'all', label: 'Tất cả' },
  { key: 'leave', label: 'Nghỉ phép' },
  { key: 'ot', label: 'Tăng ca' },
  { key: 'correction', label: 'Chỉnh công' },
] as const;
type Tab = (typeof OWN_REQUEST_TABS)[number]['key'];

/**
 * The label doubles as the React key in the sheet, so labels must differ. The domain only picks
 * the icon and colours; `target` is the screen key handed to the navigator, and an option that has
 * none just closes the sheet.
 */
const NEW_REQUEST_OPTIONS: { label: string; sub: string; domain: OwnRequest['domain']; target?: string }[] = [
  { label: 'Xin nghỉ phép', sub: 'Phép năm, ốm, thai sản...', domain: 'leave', target: 'STAFF-LEAVE-REQUEST' },
  { label: 'Đăng ký tăng ca', sub: 'Trước ca / Sau ca / Ngày nghỉ', domain: 'ot', target: 'STAFF-OT-REQUEST' },
  { label: 'Chỉnh công', sub: 'Sửa giờ vào/ra', domain: 'correction' },
];

/**
 * Shared by both sheets so that they dim the screen behind them equally.
 */
const VEIL = 'rgba(0,31,63,0.48)';

/**
 * The prop is read directly and not copied into state, so a parent that passes a new array sees it
 * on the next render, with tab and opened request kept.
 */
export default function ManagerMyRequests({ requests = OWN_REQUESTS }: { requests?: OwnRequest[] }) {
  const goProto = useProtoNav();
  const [tab, setTab] = useState<Tab>('all');
  // Holds the id and not the request, so the sheet shows the current data of that request after
  // the prop changes.
  const [openId, setOpenId] = useState<number | null>(null);
  const [isCreating, setIsCreating] = useState(false);

  // Used for both the visible list and the tab badges, so a badge can't disagree with its list.
  // The sample gives 7 for `all`, 3 for `leave`, 2 for `ot` and 2 for `correction`.
  const ofTab = (key: Tab) => requests.filter(({ domain }) => key === 'all' || domain === key);
  // Counts over the whole list, whatever tab is chosen, so the header stays the same while
  // switching tabs. The header tests `pending > 0` and not the bare number, because a 0 would be
  // rendered as a child, which React Native rejects outside a Text.
  const pending = requests.filter((request) => request.status === 'pending').length;
  const visible = ofTab(tab);
  // With openId null no id matches, so this is undefined and the sheet is not mounted. The same
  // happens if the opened request disappears from the prop.
  const open = requests.find(({ id }) => id === openId);

  return (
    <ProtoFrame
      gap={8}
      bottom={96}
      header={
        <>
          <ProtoHeader
            boxed
            onBack={() => goProto('MANAGER-MORE')}
            title="Đơn từ của tôi"
            text={pending > 0 ? `${pending} đơn đang chờ duyệt` : 'Tất cả đã xử lý'}
            textColor={pending > 0 ? status.pending : undefined}
            right={pending > 0 && <Pill size={12} text={pending} color="#FFFFFF" bg={status.pending} />}
          />
          <UnderlineTabs
            tabs={OWN_REQUEST_TABS.map((each) => ({ ...each, count: ofTab(each.key).length }))}
            active={tab}
            onChange={setTab}
          />
        </>
      }
      over={
        <>
          <FloatButton
            icon="solar:add-bold-duotone"
            label="Tạo đơn mới"
            shadow="primary"
            onPress={() => setIsCreating(true)}
          />
          {open && <DetailSheet item={open} onClose={() => setOpenId(null)} />}
          {isCreating && <NewRequestSheet onClose={() => setIsCreating(false)} nav={goProto} />}
        </>
      }
    >
      {visible.length === 0 && (
        <EmptyState
          iconName="solar:inbox-bold-duotone"
          title="Không có đơn nào"
          description="Chưa có đơn trong danh mục này."
        />
      )}
      {visible.map((request) => (
        <RequestCard key={request.id} request={request} onPress={() => setOpenId(request.id)} />
      ))}
    </ProtoFrame>
  );
}

/**
 * The note appears on the card only for a rejected request, where it carries the reason; for other
 * statuses it is left to the detail sheet. The `!!` turns a missing or empty note into false, so
 * that no bare string lands inside a View.
 */
function RequestCard({ request, onPress }: { request: OwnRequest; onPress: () => void }) {
  const { icon, hex, bg } = DOMAINS[request.domain];
  return (
    <Panel border={request.status === 'pending' ? status.pending : 'transparent'} onPress={onPress}>
      <View style={layout.row}>
        <SignTile icon={icon} color={hex} bg={bg} tile={44} size={22} />
        <Lines lines={1} title={request.type} text={request.date}>
          <Text size={12} color={grey.g600} numberOfLines={1}>
            {request.days}
          </Text>
        </Lines>
        <View style={styles.end}>
          <Pill {...OWN_REQUEST_STATUS[request.status]} />
          <Text size={11} color={grey.g400}>
            {request.submittedAt}
          </Text>
        </View>
      </View>
      {request.status === 'rejected' && !!request.note && (
        <View style={styles.note}>
          <Text size={12} color={error.dark}>
            {request.note}
          </Text>
        </View>
      )}
    </Panel>
  );
}

/**
 * The parent mounts this only while a request is open, which is why `visible` is constantly true:
 * closing means clearing openId, and the sheet then unmounts.
 */
function DetailSheet({ item, onClose }: { item: OwnRequest; onClose: () => void }) {
  const { icon, hex, bg } = DOMAINS[item.domain];
  return (
    <ProtoSheet visible veil={VEIL} onClose={onClose}>
      <View style={layout.row}>
        <SignTile icon={icon} color={hex} bg={bg} tile={48} size={22} />
        <Lines size={18} title={item.type}>
          <View style={layout.row}>
            <Pill {...OWN_REQUEST_STATUS[item.status]} />
          </View>
        </Lines>
      </View>
      <Rows bare>
        <Fact label="Ngày" value={item.date} />
        <Fact label="Chi tiết" value={item.days} />
        <Fact label="Gửi lúc" value={item.submittedAt} />
        {!!item.note && <Fact light label="Ghi chú" value={item.note} />}
      </Rows>
      <View style={layout.columns}>
        {item.status === 'pending' && (
          <ActionButton
            share={1}
            label="Hủy đơn"
            color={error.dark}
            bg={PT.color.bg.paper}
            border={error.main}
            onPress={onClose}
          />
        )}
        <ActionButton share={1} label="Đóng" onPress={onClose} />
      </View>
    </ProtoSheet>
  );
}

/**
 * Receives the navigator as a prop, so it needs no hook and stays a plain function of its
 * callbacks.
 */
const NewRequestSheet = ({ onClose, nav }: { onClose: () => void; nav: (key: string) => void }) => (
  <ProtoSheet visible veil={VEIL} onClose={onClose}>
    <Text accessibilityRole="header" size={18} weight="bold" color={text.primary}>
      Tạo đơn mới
    </Text>
    {NEW_REQUEST_OPTIONS.map(({ label, sub, domain, target }) => (
      <Panel
        key={label}
        row
        shadow="none"
        border={grey.g200}
        onPress={() => {
          // Clears the flag before navigating, so the sheet is not left open if this screen stays
          // mounted behind the next one.
          onClose();
          if (target) nav(target);
        }}
      >
        <SignTile icon={DOMAINS[domain].icon} color={DOMAINS[domain].hex} bg={DOMAINS[domain].bg} />
        <Lines title={label} text={sub} textColor={grey.g500} />
        <Sign icon="solar:alt-arrow-right-bold-duotone" size={18} color={grey.g400} />
      </Panel>
    ))}
    <OutlineButton label="Hủy" color={grey.g700} onPress={onClose} />
  </ProtoSheet>
);

/**
 * `end` lines up the status pill and the submission time on the right edge; `note` is the pale
 * backing for the dark error text of a rejection.
 */
const styles = StyleSheet.create({
  end: { alignItems: 'flex-end', gap: 4 },
  note: { padding: 10, borderRadius: 10, backgroundColor: error.lighter },
});
