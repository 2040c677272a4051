/*
 * Lists a team's labour-rule violations in three tiers of severity and lets a manager narrow the
 * list, open one violation and mark it as escalated. The main component holds the state declared
 * here, and the cards and sheets report back to it through callbacks. The tabs and the filter
 * sheet write the same filter, from which the visible cards are worked out on each render.
 * Pressing a card stores its id, and the detail sheet stays open as long as that id finds a
 * violation. Escalating from that sheet records the id, closes the sheet and shows a toast for a
 * short time.
 */
import Check from 'lucide-react-native/icons/check';
import ChevronsUp from 'lucide-react-native/icons/chevrons-up';
import CircleAlert from 'lucide-react-native/icons/circle-alert';
import SlidersHorizontal from 'lucide-react-native/icons/sliders-horizontal';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import {
  ActionButton,
  Bar,
  Chevron,
  Choices,
  Dot,
  EmptyState,
  Face,
  Fact,
  IconButton,
  layout,
  Note,
  OutlineButton,
  Panel,
  Pill,
  ProtoFrame,
  ProtoHeader,
  ProtoSheet,
  PT,
  Rows,
  Text,
  Toast,
} from '../kit';
import { useProtoNav } from '../protoNavigation';
import { PEOPLE } from '../protoPeople';

const { domain, error, info, status, grey, text } = PT.color;

/**
 * Keyed by severity, with 3 the strictest. `level` is the share of the card's bar that gets
 * filled, so it is a fixed number for the tier and is not worked out from the measured value. The
 * `Tier` type comes from these keys, so a new tier added here also needs an entry in TAB_LABELS
 * and in TIERS.
 */
const TIER_META = {
  3: { label: 'Chặn cứng', color: '#B71D18', bgColor: '#FFE9D5', borderColor: '#FF5630', level: 100 },
  2: { label: 'Cảnh báo', color: '#B76E00', bgColor: '#FFF5CC', borderColor: '#FFAB00', level: 90 },
  1: { label: 'Thông tin', color: '#1E488F', bgColor: '#E3F2FD', borderColor: '#1E488F', level: 70 },
};
/**
 * Resolves to the number literals 3, 2 and 1, not to strings. That is why a key coming back from
 * the tabs has to go through Number first.
 */
type Tier = keyof typeof TIER_META;
type Filter = 'all' | Tier;

/**
 * The measured values, limits and dates are display strings that nothing here parses or compares,
 * so '4h35' and '7.5h' can stand side by side. `tier` alone decides colours, the filter and
 * whether escalation is offered. `img` must be a key of PEOPLE, because the name and role are
 * looked up with it.
 */
type Violation = {
  id: number;
  img: keyof typeof PEOPLE;
  tier: Tier;
  rule: string;
  detail: string;
  ca: string;
  ngay: string;
  thucTe: string;
  nguong: string;
  dieu: string;
};
/**
 * Used when the caller passes no list. Each `id` must be unique, since it is the React key and
 * also what the selection and the escalation are matched by. `img` can't do that job: 15, 21 and
 * 33 each appear in two entries.
 */
const VIOLATIONS: Violation[] = [
  {
    id: 1,
    img: 15,
    tier: 3,
    rule: 'Vượt 4h OT/ngày',
    detail: 'Đã làm 4h35 OT ngày 17/05 — vượt giới hạn 4h/ngày theo Điều 107 BLLĐ 2019',
    ca: 'Ca chiều 14:00-22:00',
    ngay: '17/05/2026',
    thucTe: '4h35',
    nguong: '4h00',
    dieu: 'Điều 107 BLLĐ 2019',
  },
  {
    id: 2,
    img: 33,
    tier: 3,
    rule: 'Vượt 40h OT/tháng',
    detail: 'Tổng OT tháng 5 đã đạt 41h — vượt giới hạn 40h/tháng theo Điều 107 BLLĐ 2019',
    ca: 'Nhiều ca',
    ngay: '16/05/2026',
    thucTe: '41h',
    nguong: '40h',
    dieu: 'Điều 107 BLLĐ 2019',
  },
  {
    id: 3,
    img: 21,
    tier: 2,
    rule: 'Nghỉ giữa 2 ca < 12h',
    detail: 'Khoảng cách giữa ca ngày 15/05 kết thúc 22:00 và ca ngày 16/05 bắt đầu 06:00 chỉ 8h — dưới 12h quy định',
    ca: 'Ca đêm → Ca sáng',
    ngay: '15–16/05/2026',
    thucTe: '8h',
    nguong: '12h',
    dieu: 'Điều 104 BLLĐ 2019',
  },
  {
    id: 4,
    img: 44,
    tier: 2,
    rule: 'Nghỉ giữa 2 ca < 12h',
    detail: 'Khoảng cách giữa ca kết thúc 23:30 và ca tiếp theo bắt đầu 07:00 chỉ 7.5h',
    ca: 'Ca đêm → Ca sáng',
    ngay: '14–15/05/2026',
    thucTe: '7.5h',
    nguong: '12h',
    dieu: 'Điều 104 BLLĐ 2019',
  },
  {
    id: 5,
    img: 52,
    tier: 2,
    rule: 'OT gần giới hạn tháng',
    detail: 'OT tháng 5 đã dùng 38h/40h — còn 2h trước khi chạm giới hạn pháp lý',
    ca: 'Nhiều ca',
    ngay: '15/05/2026',
    thucTe: '38h',
    nguong: '40h',
    dieu: 'Điều 107 BLLĐ 2019',
  },
  {
    id: 6,
    img: 21,
    tier: 1,
    rule: 'Làm đêm gần 4h liên tiếp',
    detail: 'NV làm ca đêm 3h45 liên tiếp — sắp chạm giới hạn nghỉ giữa ca 30 phút theo quy định',
    ca: 'Ca đêm 22:00-06:00',
    ngay: '13/05/2026',
    thucTe: '3h45',
    nguong: '4h (cần nghỉ)',
    dieu: 'Điều 109 BLLĐ 2019',
  },
  {
    id: 7,
    img: 15,
    tier: 1,
    rule: 'Chưa nghỉ tuần',
    detail: 'NV làm liên tục 6 ngày trong tuần 11–17/05 — chưa có ngày nghỉ hàng tuần',
    ca: 'Tuần 11–17/05',
    ngay: '17/05/2026',
    thucTe: '6 ngày/tuần',
    nguong: '≤6 ngày làm/tuần',
    dieu: 'Điều 111 BLLĐ 2019',
  },
  {
    id: 8,
    img: 33,
    tier: 1,
    rule: 'OT gần giới hạn năm',
    detail: 'OT năm 2026 đã dùng 168h/200h — còn 32h trước giới hạn pháp lý',
    ca: 'Nhiều ca',
    ngay: '16/05/2026',
    thucTe: '168h',
    nguong: '200h',
    dieu: 'Điều 107 BLLĐ 2019',
  },
];

/**
 * Sets the order of the tabs and of the filter options, strictest first. Object.keys on TIER_META
 * would give strings in ascending order instead. `as const` keeps the members as literals, so they
 * can index TIER_META and `counts` without a cast.
 */
const TIERS = [3, 2, 1] as const;
/**
 * Shorter wording than the labels in TIER_META, because each tab also carries a count.
 */
const TAB_LABELS = { 3: 'Chặn', 2: 'Cảnh báo', 1: 'Tin' };

/**
 * The default list applies only when the prop is undefined. An empty array is kept as it is: each
 * count becomes 0, the red note stays hidden and the empty state appears.
 */
export default function ManagerComplianceException({ violations = VIOLATIONS }: { violations?: Violation[] }) {
  const goProto = useProtoNav();
  const [filter, setFilter] = useState<Filter>('all');
  const [isFiltering, setIsFiltering] = useState(false);
  // Keeps the id and not the violation itself, so the sheet looks up the current entry at each
  // render. Null, or an id that is no longer in the list, means a closed sheet.
  const [selectedId, setSelectedId] = useState<number | null>(null);
  const [escalatedId, setEscalatedId] = useState<number | null>(null);
  /** A new object for each escalation, so that each one restarts the toast's time. */
  const [toast, setToast] = useState<object | null>(null);
  // Hides the toast 2.5 seconds after the latest escalation. The cleanup cancels the earlier timer
  // when `toast` changes or the screen unmounts; without it an old timer could cut a newer toast
  // short.
  useEffect(() => {
    if (!toast) return;
    const timer = setTimeout(() => setToast(null), 2500);
    return () => clearTimeout(timer);
  }, [toast]);

  // Keeps the order of the incoming list, as nothing here sorts it. With 'all' each entry passes
  // the test.
  const ofTier = (tier: Filter) => violations.filter((each) => tier === 'all' || each.tier === tier);
  // Counted over the whole list and not over the visible part, so the numbers on the tabs stay put
  // while the filter changes. The default list gives 8 in all, with 2, 3 and 3 for tiers 3, 2 and
  // 1.
  const counts = { all: violations.length, 3: ofTier(3).length, 2: ofTier(2).length, 1: ofTier(1).length };
  const visible = ofTier(filter);
  const isNarrowed = filter !== 'all';

  // Called by the detail sheet's footer, which offers it just for tier 3. Clearing the selection
  // closes the sheet, and the card then shows its sent pill because its id matches the escalated
  // one.
  const escalate = ({ id }: Violation) => {
    setEscalatedId(id);
    setSelectedId(null);
    // A fresh object never equals the one before, so the effect above runs again even if a toast
    // is still showing. A plain `true` would leave the state unchanged and the old timer running.
    setToast({});
  };

  return (
    <ProtoFrame
      header={
        <>
          <ProtoHeader
            boxed
            onBack={() => goProto('MANAGER-HOME')}
            title="Vi phạm tuân thủ"
            text="Đội của bạn · Tháng 5/2026"
            right={
              <IconButton
                icon={SlidersHorizontal}
                label="Lọc"
                size={20}
                color={isNarrowed ? error.dark : grey.g700}
                bg={isNarrowed ? error.lighter : grey.g200}
                onPress={() => setIsFiltering(true)}
              />
            }
          />
          <View style={styles.tabs}>
            <Choices
              chosen={String(filter)}
              onChoose={(key) => setFilter(key === 'all' ? key : (Number(key) as Tier))}
              choices={[
                { key: 'all', label: `Tất cả (${counts.all})`, color: text.primary },
                ...TIERS.map((tier) => {
                  const { color, bgColor, borderColor } = TIER_META[tier];
                  const label = `${TAB_LABELS[tier]} (${counts[tier]})`;
                  // The key is turned into a string here to match `chosen`, and `onChoose` turns
                  // it back into a number. Without that way back, '3' would fail the strict
                  // comparison with a numeric tier and the list would come out empty.
                  return { key: String(tier), label, color, tint: bgColor, border: borderColor };
                }),
              ]}
            />
          </View>
        </>
      }
      over={
        <>
          {toast && <Toast bottom={24} icon={Check} title="Đã escalate lên HR Admin" />}
          <DetailSheet
            v={violations.find(({ id }) => id === selectedId)}
            escalated={selectedId === escalatedId}
            onClose={() => setSelectedId(null)}
            onEscalate={escalate}
          />
          <FilterSheet
            visible={isFiltering}
            counts={counts}
            filter={filter}
            onPick={(picked) => {
              // The sheet doesn't close itself on a pick, so both steps are needed here.
              setFilter(picked);
              setIsFiltering(false);
            }}
            onClose={() => setIsFiltering(false)}
          />
        </>
      }
    >
      {(filter === 'all' || filter === 3) && counts[3] > 0 && (
        <Note
          tone="error"
          border={error.main}
          icon={CircleAlert}
          title={`${counts[3]} vi phạm Chặn cứng — cần escalate lên HR ngay`}
        />
      )}
      {visible.length === 0 && (
        <EmptyState
          iconName="solar:shield-check-bold-duotone"
          title="Không có vi phạm"
          description="Không có vi phạm nào theo bộ lọc hiện tại."
        />
      )}
      {visible.map((v) => (
        <ViolationCard key={v.id} v={v} isEscalated={v.id === escalatedId} onPress={() => setSelectedId(v.id)} />
      ))}
    </ProtoFrame>
  );
}

const TierPill = ({ tier }: { tier: Tier }) => (
  <Pill text={TIER_META[tier].label} color={TIER_META[tier].color} bg={TIER_META[tier].bgColor} />
);

type CardProps = { v: Violation; isEscalated: boolean; onPress: () => void };

/**
 * The whole card is the press target; the "Escalate" pill gets no handler and just signals that
 * the opened sheet offers that action. The pill gives way to the sent one once the card is
 * escalated, and tiers 2 and 1 never show it. Only tier 3 gets a coloured border.
 */
function ViolationCard({ v: { img, tier, rule, ca, ngay, thucTe }, isEscalated, onPress }: CardProps) {
  // `level` feeds the bar, so two tier 2 cards reading '8h' and '38h' both fill 90, while the
  // figure beside the bar carries the real value.
  const { color, bgColor, borderColor, level } = TIER_META[tier];
  return (
    <Panel border={tier === 3 ? borderColor : grey.g300} onPress={onPress}>
      <View style={layout.columns}>
        <View style={styles.dot}>
          <Dot color={color} />
        </View>
        <View style={styles.texts}>
          <View style={layout.wrap}>
            <TierPill tier={tier} />
            <Text size={11} color={grey.g500}>
              {ngay}
            </Text>
          </View>
          <Text size={14} weight="bold" color={text.primary}>
            {rule}
          </Text>
          <Person img={img} text={ca} />
        </View>
        <View style={styles.end}>
          {tier === 3 && !isEscalated && <Pill text="Escalate" color={color} bg={bgColor} />}
          {isEscalated && <Pill text="Đã gửi HR" color={status.approved} bg={status.approvedBg} />}
          <Chevron size={16} />
        </View>
      </View>
      <View style={layout.row}>
        <Text size={11} color={grey.g500}>
          Thực tế
        </Text>
        <View style={layout.fill}>
          <Bar height={4} parts={[{ share: level, color }]} />
        </View>
        <Text size={12} weight="bold" color={color}>
          {thucTe}
        </Text>
      </View>
    </Panel>
  );
}

/**
 * The `text` prop is renamed because `text` is already the colour group taken from PT at the top.
 * The card passes the shift as the second part, the detail sheet the person's role.
 */
const Person = ({ img, text: after }: { img: Violation['img']; text: string }) => (
  <View style={layout.row}>
    <Face size="xs" img={img} />
    <Text size={12} color={grey.g600} numberOfLines={1} style={layout.fill}>
      {`${PEOPLE[img].name} · ${after}`}
    </Text>
  </View>
);

/**
 * `v` is left out while nothing is selected, and that alone closes the sheet.
 */
type DetailProps = {
  v?: Violation;
  escalated: boolean;
  onClose: () => void;
  onEscalate: (violation: Violation) => void;
};

/**
 * The sheet stays mounted, and its head, footer and body are each guarded by `v`, since reading a
 * tier from undefined would throw. While nothing is selected or escalated, both ids are null and
 * `escalated` is true, which has no effect as the footer isn't drawn. For tier 3 not yet escalated
 * the main button escalates; in the other cases it closes the sheet, just like the button beside
 * it.
 */
const DetailSheet = ({ v, escalated, onClose, onEscalate }: DetailProps) => (
  <ProtoSheet
    modal
    visible={!!v}
    veil="rgba(0,31,63,0.48)"
    onClose={onClose}
    head={
      v && (
        <>
          <View style={layout.row}>
            <Dot color={TIER_META[v.tier].color} />
            <TierPill tier={v.tier} />
          </View>
          <Text accessibilityRole="header" size={18} weight="bold" color={text.primary}>
            {v.rule}
          </Text>
          <Person img={v.img} text={PEOPLE[v.img].role} />
        </>
      )
    }
    footer={
      v && (
        <>
          <CloseButton onPress={onClose} />
          {v.tier === 3 && !escalated ? (
            <ActionButton
              share={1}
              icon={ChevronsUp}
              label="Escalate lên HR"
              bg={TIER_META[3].color}
              onPress={() => onEscalate(v)}
            />
          ) : (
            <ActionButton share={1} label={escalated ? 'Đã gửi HR' : 'Đã xem'} bg={domain.overtime} onPress={onClose} />
          )}
        </>
      )
    }
  >
    {v && (
      <>
        <View style={styles.detail}>
          <Text size={13} color={grey.g700}>
            {v.detail}
          </Text>
        </View>
        <Rows bare>
          <Fact label="Giá trị thực tế" value={v.thucTe} valueColor={TIER_META[v.tier].color} />
          <Fact light label="Ngưỡng quy định" value={v.nguong} />
          <Fact light label="Ca làm việc" value={v.ca} />
          <Fact light label="Điều luật" value={v.dieu} valueColor={info.main} />
        </Rows>
      </>
    )}
  </ProtoSheet>
);

const CloseButton = ({ onPress }: { onPress: () => void }) => (
  <OutlineButton share={1} label="Đóng" color={grey.g700} onPress={onPress} />
);

/**
 * `counts` is a Record over Filter, so the compiler asks for a number for 'all' as well as for
 * each tier.
 */
type FilterProps = {
  visible: boolean;
  counts: Record<Filter, number>;
  filter: Filter;
  onPick: (filter: Filter) => void;
  onClose: () => void;
};

/**
 * Draws one row per filter value and hands the picked one to `onPick`; the caller stores it and
 * closes the sheet.
 */
function FilterSheet({ visible, counts, filter, onPick, onClose }: FilterProps) {
  // `as const` stops 'all' from widening to string, which `onPick` and `counts` would not accept.
  // The tier rows take their full labels and colours from TIER_META, so they match the pills on
  // the cards.
  const options = [
    { key: 'all' as const, label: 'Tất cả vi phạm', color: text.primary, bgColor: grey.g200 },
    ...TIERS.map((key) => ({ key, ...TIER_META[key] })),
  ];
  return (
    <ProtoSheet
      modal
      visible={visible}
      veil="rgba(0,31,63,0.48)"
      onClose={onClose}
      footer={<CloseButton onPress={onClose} />}
    >
      <Text accessibilityRole="header" size={18} weight="bold" color={text.primary}>
        Lọc vi phạm
      </Text>
      {options.map(({ key, label, color, bgColor }) => {
        // Tier keys stay numbers here, so this compares directly with the filter, without the
        // string conversion the tabs need.
        const isChosen = key === filter;
        return (
          <Panel
            key={key}
            row
            shadow="none"
            border={isChosen ? color : grey.g200}
            bg={isChosen ? bgColor : grey.g200}
            onPress={() => onPick(key)}
          >
            <Text size={14} weight="semibold" color={color} style={layout.fill}>
              {label}
            </Text>
            <Pill size={12} text={counts[key]} color="#FFFFFF" bg={isChosen ? color : grey.g400} />
          </Panel>
        );
      })}
    </ProtoSheet>
  );
}

const styles = StyleSheet.create({
  tabs: { ...layout.band, paddingHorizontal: 16, paddingVertical: 8 },
  dot: { paddingTop: 6 },
  texts: { flex: 1, gap: 6 },
  end: { alignItems: 'flex-end', justifyContent: 'space-between', gap: 6 },
  detail: {
    paddingVertical: 12,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: PT.color.divider,
  },
});
