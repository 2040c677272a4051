/*
 * Lists an employee's requests as cards under a row of filter chips. The active chip's key selects
 * a set of statuses, and one helper supplies both the chip counts and the visible cards, so the
 * two agree. Each card looks up its colours and texts by domain and status, and the status also
 * decides which action row appears at its foot. Starting and viewing overtime both lead to the
 * same overtime screen. The requests come from a prop that defaults to sample data and are not
 * changed here.
 */
import ArrowLeft from 'lucide-react-native/icons/arrow-left';
import Calendar from 'lucide-react-native/icons/calendar';
import CircleAlert from 'lucide-react-native/icons/circle-alert';
import Play from 'lucide-react-native/icons/play';
import User from 'lucide-react-native/icons/user';
import X from 'lucide-react-native/icons/x';
import { type ReactNode, useEffect, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withRepeat, withTiming } from 'react-native-reanimated';
import { codeTable } from '@/utils/codeTable';
import {
  EmptyState,
  filled,
  FilterChips,
  layout,
  Lines,
  Panel,
  Pill,
  ProtoFrame,
  ProtoHeader,
  PT,
  Sign,
  type SignOf,
  SignTile,
  Text,
} from '../kit';
import { DOMAINS } from '../protoDomains';
import { useProtoNav } from '../protoNavigation';
import { MANAGER, PEOPLE } from '../protoPeople';

const { status, primary, grey } = PT.color;

/**
 * Requests carry their domain as a plain string, so a lookup may find nothing and the card has to
 * supply a fallback.
 */
const REQUEST_DOMAINS = codeTable<keyof typeof DOMAINS, (typeof DOMAINS)[keyof typeof DOMAINS]>(DOMAINS);

/**
 * Maps a status code to the props of its pill, which are spread straight into Pill. A new status
 * needs an entry here, and one in the filters if it should appear under more than the "all" chip.
 */
const REQUEST_STATUS = codeTable({
  pending: { text: 'Chờ duyệt', color: status.pending, bg: status.pendingBg },
  approved: { text: 'Đã duyệt', color: status.approved, bg: status.approvedBg },
  completed: { text: 'Hoàn thành', color: status.completed, bg: status.completedBg },
  working: { text: 'Đang làm', color: status.working, bg: status.workingBg },
  rejected: { text: 'Từ chối', color: status.rejected, bg: status.rejectedBg },
  /** A colleague hasn't answered yet. */
  swap_pending: { text: 'Chờ đồng nghiệp', color: status.swapPending, bg: status.swapPendingBg },
});

/**
 * A null list lets everything through. The waiting chip also covers swaps that a colleague still
 * has to answer, so one chip can gather several statuses. Completed requests have no chip of their
 * own and show up only under "all".
 */
const REQUEST_FILTERS = [
  { key: 'all', label: 'Tất cả', statuses: null },
  { key: 'pending', label: 'Chờ duyệt', statuses: ['pending', 'swap_pending'] },
  { key: 'approved', label: 'Đã duyệt', statuses: ['approved'] },
  { key: 'working', label: 'Đang làm', statuses: ['working'] },
  { key: 'rejected', label: 'Từ chối', statuses: ['rejected'] },
];

type Request = {
  /**
   * Serves as the React key of the card, so it must be unique within the list.
   */
  id: number;
  domain: string;
  /**
   * Display text, like submitDate. Nothing parses or sorts by it, so the cards keep the order of
   * the array.
   */
  date: string;
  submitDate: string;
  /**
   * A code from REQUEST_STATUS. It drives three things at once: the pill, the filter match and the
   * action row.
   */
  status: string;
  detail: string;
  /**
   * An empty string hides both the person icon and the name, as for a swap that has not reached a
   * manager yet.
   */
  approver: string;
  /** The overtime can be started now. */
  otReady?: boolean;
};

/**
 * Taken by position, so reordering PEOPLE changes whose name appears on these sample cards.
 */
const OTHER_MANAGER = PEOPLE[29].name;

/**
 * Sample data for the action rows: waiting, swap waiting, approved leave, overtime ready to start
 * and overtime running. The approved correction and the rejected request show cards without any
 * action.
 */
const REQUESTS: Request[] = [
  {
    id: 1,
    domain: 'leave',
    date: '28/05/2026',
    submitDate: '25/05',
    status: 'pending',
    detail: 'Phép năm · 2 ngày',
    approver: MANAGER,
  },
  {
    id: 2,
    domain: 'ot',
    date: '26/05/2026',
    submitDate: '25/05',
    status: 'approved',
    detail: 'Sau ca · 2h (14:00–16:00)',
    approver: MANAGER,
    otReady: true,
  },
  {
    id: 3,
    domain: 'ot',
    date: '24/05/2026',
    submitDate: '24/05',
    status: 'working',
    detail: 'Sau ca · đang làm từ 14:15',
    approver: MANAGER,
  },
  {
    id: 4,
    domain: 'swap',
    date: '29/05/2026',
    submitDate: '25/05',
    status: 'swap_pending',
    detail: `Đổi Ca sáng 29/05 → Ca chiều ${PEOPLE[21].name}`,
    approver: '',
  },
  {
    id: 5,
    domain: 'correction',
    date: '22/05/2026',
    submitDate: '23/05',
    status: 'approved',
    detail: 'Sửa check-out 14:02 → 14:30',
    approver: OTHER_MANAGER,
  },
  {
    id: 6,
    domain: 'leave',
    date: '15/05/2026',
    submitDate: '12/05',
    status: 'approved',
    detail: 'Phép năm · 1 ngày',
    approver: MANAGER,
  },
  {
    id: 7,
    domain: 'ot',
    date: '11/05/2026',
    submitDate: '10/05',
    status: 'rejected',
    detail: '2h tăng ca · Từ chối: vượt quota',
    approver: OTHER_MANAGER,
  },
];

export default function StaffMyRequests({ requests = REQUESTS }: { requests?: Request[] }) {
  const goProto = useProtoNav();
  // Holds a key from REQUEST_FILTERS, not a status. The two overlap in spelling, but 'pending'
  // here stands for two statuses.
  const [active, setActive] = useState('all');

  // Used for the chip counts and for the list. The sample data gives 7 for all, 2 waiting, 3
  // approved, 1 in progress and 1 rejected.
  const ofFilter = ({ statuses }: (typeof REQUEST_FILTERS)[number]) =>
    requests.filter((request) => !statuses || statuses.includes(request.status));
  // Keys are unique, so the filter leaves one entry and flatMap returns that entry's requests. An
  // unknown key would give an empty list, and so the empty state, rather than an error.
  const visible = REQUEST_FILTERS.filter(({ key }) => key === active).flatMap(ofFilter);

  // Counts are worked out from all the requests and not from the visible ones, so they stay the
  // same when the user switches chips.
  return (
    <ProtoFrame
      gap={10}
      header={
        <>
          <ProtoHeader centred icon={ArrowLeft} onBack={() => goProto('STAFF-SETTINGS')} title="Đơn từ của tôi" />
          <FilterChips
            zero
            chips={REQUEST_FILTERS.map((filter) => ({ ...filter, count: ofFilter(filter).length }))}
            active={active}
            onChange={setActive}
            color={primary.main}
            countBg="rgba(145,158,171,0.16)"
            countColor={grey.g500}
          />
        </>
      }
    >
      {visible.length === 0 && <EmptyState iconName="solar:inbox-bold-duotone" title="Không có đơn nào" />}
      {visible.map((request) => (
        <RequestCard key={request.id} {...request} />
      ))}
    </ProtoFrame>
  );
}

/**
 * Made once at module level, so the component keeps its identity. Calling filled during render
 * would give React a new component type each time and remount the icon.
 */
const PlaySign = filled(Play);

/**
 * The status is renamed to state because the module-level status is the colour palette, which the
 * action rows below still need.
 */
function RequestCard({ domain, date, submitDate, status: state, detail, approver, otReady }: Request) {
  const goProto = useProtoNav();
  // An unknown domain is drawn as leave, which keeps the card from failing on a missing icon or
  // colour.
  const { label, hex, bg, icon } = REQUEST_DOMAINS[domain] ?? REQUEST_DOMAINS.leave;
  const toOvertime = () => goProto('STAFF-OT-ACTIVE');
  // The action rows test the raw status, not the pill fallback, so an unknown code gets the
  // waiting pill but no actions. Approval alone isn't enough for an action: leave may ask for
  // cancellation, and overtime can start only when otReady is set. An approved correction
  // therefore ends without a row.
  return (
    <Panel style={styles.card}>
      <View style={styles.top}>
        <View style={layout.row}>
          <SignTile icon={icon} color={hex} bg={bg} />
          <Lines
            title={label}
            badge={
              <View style={styles.end}>
                <Pill {...(REQUEST_STATUS[state] ?? REQUEST_STATUS.pending)} />
              </View>
            }
            text={detail}
          />
        </View>
        <View style={layout.row}>
          <Sign icon={Calendar} size={12} color={grey.g500} strokeWidth={2} />
          <Text size={11} color={grey.g600}>
            {date}
          </Text>
          {!!approver && (
            <>
              <Sign icon={User} size={12} color={grey.g500} strokeWidth={2} />
              <Text size={11} color={grey.g600} numberOfLines={1} style={layout.shrink}>
                {approver}
              </Text>
            </>
          )}
          <Text size={11} color={grey.g500} style={styles.end}>
            {`Gửi ${submitDate}`}
          </Text>
        </View>
      </View>
      {state === 'pending' && (
        <View style={styles.actions}>
          <CardAction label="Xem chi tiết" color={grey.g600} onPress={() => goProto('STAFF-MY-REQUESTS')} />
          <View style={styles.parting} />
          <CardAction icon={X} label="Rút đơn" color={status.rejected} />
        </View>
      )}
      {state === 'swap_pending' && (
        <View style={styles.actions}>
          <CardAction icon={X} label="Hủy đề xuất" color={status.rejected} />
        </View>
      )}
      {state === 'approved' && domain === 'leave' && (
        <View style={styles.actions}>
          <CardAction icon={CircleAlert} label="Yêu cầu hủy" color={status.pending}>
            <Text size={11} color={grey.g500}>
              (cần QL duyệt)
            </Text>
          </CardAction>
        </View>
      )}
      {state === 'approved' && otReady && (
        <View style={[styles.actions, styles.overtime]}>
          <CardAction icon={PlaySign} label="Bắt đầu tăng ca" color={status.working} onPress={toOvertime} />
        </View>
      )}
      {state === 'working' && (
        <View style={[styles.actions, styles.overtime]}>
          <CardAction left={<PulseDot />} label="Xem / Kết thúc OT" color={status.working} onPress={toOvertime} />
        </View>
      )}
    </Panel>
  );
}

type ActionProps = {
  /**
   * Takes precedence over left, which is rendered only when no icon is given.
   */
  icon?: SignOf;
  /**
   * For a marker that isn't an icon, such as the pulsing dot on running overtime.
   */
  left?: ReactNode;
  label: string;
  color: string;
  onPress?: () => void;
  /**
   * Extra content placed after the label, such as the small hint that a manager must approve.
   */
  children?: ReactNode;
};

/**
 * Each action stretches to an equal share of its row, so one fills the full width and two split it
 * around the thin divider.
 */
const CardAction = ({ icon, left, label, color, onPress, children }: ActionProps) => (
  <Pressable accessibilityRole="button" onPress={onPress} style={styles.action}>
    {icon ? <Sign icon={icon} size={14} color={color} strokeWidth={2} /> : left}
    <Text size={13} weight="bold" color={color}>
      {label}
    </Text>
    {children}
  </Pressable>
);

/** Marks running overtime. */
function PulseDot() {
  // Starts fully opaque, and the animation dims it from there.
  const opacity = useSharedValue(1);
  // The shared value keeps its identity between renders, so the effect starts the loop once per
  // mount instead of restarting it on each render.
  useEffect(() => {
    // −1 repeats without end and true plays every second run backwards. Opacity goes from 1 to 0.4
    // in 750 ms and back in another 750, a cycle of 1.5 seconds without a jump.
    opacity.set(withRepeat(withTiming(0.4, { duration: 750 }), -1, true));
  }, [opacity]);
  // Reading the value inside the animated style lets Reanimated update the view on its own,
  // without React rendering the dot for each frame.
  const pulse = useAnimatedStyle(() => ({ opacity: opacity.get() }));
  return <Animated.View style={[styles.dot, pulse]} />;
}

/**
 * The card has no padding of its own, so the action row's top border and tint reach its edges; the
 * upper part brings its own padding instead. The automatic left margin in "end" pushes the pill
 * and the submit date to the right.
 */
const styles = StyleSheet.create({
  card: { gap: 0, padding: 0 },
  top: { gap: 10, padding: 14 },
  end: { flexShrink: 0, marginLeft: 'auto' },
  actions: { flexDirection: 'row', borderTopWidth: 1, borderTopColor: PT.color.divider },
  overtime: { borderBottomLeftRadius: 16, borderBottomRightRadius: 16, backgroundColor: status.workingBg },
  action: { ...layout.center, flex: 1, flexDirection: 'row', gap: 6, minHeight: 48, padding: 4 },
  parting: { width: 1, backgroundColor: PT.color.divider },
  dot: { width: 8, height: 8, borderRadius: 4, backgroundColor: status.working },
});
