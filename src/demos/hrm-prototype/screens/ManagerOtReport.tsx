/*
 * Shows a team's overtime report: a total with the yearly budget, a split by kind of overtime, and
 * a ranked list of members. The totals and shares are computed from the member list at each
 * render, while the yearly budget and the cost are fixed values. RankCard draws one member from
 * the entry and its position in the list, so the order of the list is the ranking.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import {
  Bar,
  Dot,
  Face,
  Figure,
  Heading,
  layout,
  MonthSwitch,
  Note,
  Panel,
  ProtoFrame,
  ProtoHeader,
  PT,
  Text,
} from '../kit';
import { useProtoNav } from '../protoNavigation';
import { PEOPLE } from '../protoPeople';
import { percentOf, round1 } from '../protoRules';

const { domain, warning, grey, text } = PT.color;

/**
 * Must stay sorted by hours, highest first, because the report does not sort and takes the rank
 * from the position. In each entry the three types add up to hours, as in 25 + 8 + 5 = 38; the
 * shares rely on that. The name and img that RankCard shows come from the PEOPLE entries.
 */
const MEMBERS = [
  { id: 1, ...PEOPLE[15], hours: 38, quota: 40, types: { after: 25, before: 8, dayoff: 5 } },
  { id: 2, ...PEOPLE[52], hours: 28, quota: 40, types: { after: 18, before: 5, dayoff: 5 } },
  { id: 3, ...PEOPLE[21], hours: 22, quota: 40, types: { after: 15, before: 4, dayoff: 3 } },
  { id: 4, ...PEOPLE[33], hours: 20, quota: 40, types: { after: 14, before: 4, dayoff: 2 } },
  { id: 5, ...PEOPLE[44], hours: 16, quota: 40, types: { after: 10, before: 3, dayoff: 3 } },
  { id: 6, ...PEOPLE[37], hours: 14, quota: 40, types: { after: 10, before: 3, dayoff: 1 } },
  { id: 7, ...PEOPLE[28], hours: 10, quota: 40, types: { after: 7, before: 2, dayoff: 1 } },
  { id: 8, ...PEOPLE[61], hours: 8, quota: 40, types: { after: 5, before: 2, dayoff: 1 } },
];
type Member = (typeof MEMBERS)[number];

/**
 * Oldest first, so the last index is the latest month, which is where the switch starts.
 */
const MONTHS = ['Tháng 3/2026', 'Tháng 4/2026', 'Tháng 5/2026'];

/**
 * Each key must name a field of types in the member entries, since the totals are looked up
 * through it. The const assertion lets the compiler check that lookup.
 */
const KINDS = [
  { key: 'after', label: 'Sau ca', color: domain.overtime },
  { key: 'before', label: 'Trước ca', color: '#4A7CC7' },
  { key: 'dayoff', label: 'Ngày nghỉ', color: '#8FB8E8' },
] as const;

/**
 * Kept apart from the member hours. 156 of 200 fills 78 percent of the bar and leaves 44 hours.
 */
const YEAR = { used: 156, limit: 200 };

/** Gold, silver, bronze. */
const MEDALS = ['#FFD700', '#C0C0C0', '#CD7F32'];

/**
 * The average divides by members.length, so the list needs at least one member.
 */
export default function ManagerOtReport({ members = MEMBERS }: { members?: Member[] }) {
  const goProto = useProtoNav();
  const [month, setMonth] = useState(MONTHS.length - 1);

  // The default members add up to 156 hours, which over 8 people gives an average of 19.5.
  const total = members.reduce((sum, { hours }) => sum + hours, 0);
  // Adds the team's hours and percentage to each kind, for both the split bar and its legend. With
  // the default members the hours are 104, 31 and 21, which again make 156.
  const kinds = KINDS.map((kind) => {
    const hours = members.reduce((sum, { types }) => sum + types[kind.key], 0);
    return { ...kind, hours, share: percentOf(hours, total) };
  });

  // In the split bar each share serves as flexGrow. The parts have a flexBasis of 0, so their
  // widths follow the shares alone, without any pixel calculation.
  return (
    <ProtoFrame
      header={
        <ProtoHeader
          boxed
          icon="solar:arrow-left-bold-duotone"
          onBack={() => goProto('MANAGER-HOME')}
          title="Báo cáo tăng ca"
          right={<MonthSwitch months={MONTHS} index={month} onChange={setMonth} />}
        />
      }
    >
      <Panel bg={domain.overtime} shadow="card">
        <View style={layout.spread}>
          <View style={layout.shrink}>
            <Text size={12} color="#FFFFFF">
              Tổng OT đội
            </Text>
            <Text size={34} weight="bold" color="#FFFFFF">
              {`${total}h`}
            </Text>
            <Text size={12} color="#FFFFFF">
              {`Trung bình ${round1(total / members.length).toFixed(1)}h/NV`}
            </Text>
          </View>
          <View style={styles.cost}>
            <Text size={12} color="#FFFFFF">
              Chi phí ước tính
            </Text>
            <Text size={22} weight="bold" color="#FFFFFF">
              12.4M
            </Text>
            <Text size={12} color="#FFFFFF">
              VNĐ
            </Text>
          </View>
        </View>
        <View style={[layout.spread, styles.budget]}>
          <Text size={12} color="#FFFFFF" style={layout.shrink}>
            Quỹ OT năm 2026 · đội
          </Text>
          <Text size={12} weight="bold" color="#FFFFFF">
            {`${YEAR.used}h / ${YEAR.limit}h`}
          </Text>
        </View>
        <Bar
          track="rgba(255,255,255,0.2)"
          parts={[{ share: Math.min(100, percentOf(YEAR.used, YEAR.limit)), color: warning.main }]}
        />
        <Text size={11} color="#FFFFFF">
          {`Còn ${YEAR.limit - YEAR.used}h · Giới hạn 200h/năm (F&B)`}
        </Text>
      </Panel>

      <Panel>
        <Heading title="Phân loại OT" />
        <View style={styles.split}>
          {kinds.map(({ key, share, color }) => (
            <View key={key} style={[styles.part, { flexGrow: share, backgroundColor: color }]} />
          ))}
        </View>
        <View style={layout.row}>
          {kinds.map(({ key, label, color, hours, share }) => (
            <Figure
              key={key}
              labelFirst
              plain
              size={13}
              sign={<Dot color={color} />}
              label={label}
              labelColor={grey.g600}
              value={`${hours}h (${share}%)`}
            />
          ))}
        </View>
      </Panel>

      <Note tone="overtime" icon="solar:info-circle-bold-duotone">
        Hệ số: ngày thường 150% · ngày nghỉ 200% · ngày lễ 300% · đêm +30%
      </Note>

      <Heading title="Xếp hạng OT tháng" />
      {members.map((member, rank) => (
        <RankCard key={member.id} member={member} rank={rank} />
      ))}

      <Note>Giới hạn pháp luật: 4h/ngày · 40h/tháng · 200h/năm (F&B: 300h) theo Điều 107 BLLĐ 2019</Note>
    </ProtoFrame>
  );
}

/**
 * The rank counts from 0, which suits the lookup in MEDALS; 1 is added for display.
 */
function RankCard({ member: { img, name, hours, quota }, rank }: { member: Member; rank: number }) {
  // A fixed number of hours, not a fraction of the quota. In the default list 38 is marked and 28
  // is not. The flag drives the border, bar, figure and dot together.
  const isNearLimit = hours >= 35;
  // Undefined from the fourth place on, where the badge falls back to a grey circle with grey
  // text.
  const medal = MEDALS[rank];
  return (
    <Panel row border={isNearLimit ? warning.main : undefined}>
      <View style={[styles.rank, { backgroundColor: medal ?? grey.g200 }]}>
        <Text size={12} weight="bold" color={medal ? '#FFFFFF' : grey.g600} maxFontSizeMultiplier={1}>
          {rank + 1}
        </Text>
      </View>
      <Face img={img} />
      <View style={styles.member}>
        <Text size={14} weight="bold" color={text.primary} numberOfLines={1}>
          {name}
        </Text>
        <Bar
          height={6}
          parts={[
            {
              share: Math.min(100, percentOf(hours, quota)),
              color: isNearLimit ? warning.main : domain.overtime,
            },
          ]}
        />
      </View>
      <View style={styles.hours}>
        <Text size={16} weight="bold" color={isNearLimit ? warning.dark : domain.overtime}>
          {`${hours}h`}
        </Text>
        <Text size={11} color={grey.g500}>
          {`/${quota}h`}
        </Text>
      </View>
      {isNearLimit && <Dot color={warning.main} />}
    </Panel>
  );
}

/**
 * The zero flexBasis in part is what makes the widths proportional; a basis taken from content or
 * width would distort them.
 */
const styles = StyleSheet.create({
  cost: { alignItems: 'flex-end' },
  budget: { paddingTop: 10, borderTopWidth: 1, borderTopColor: 'rgba(255,255,255,0.2)' },
  split: { flexDirection: 'row', gap: 4 },
  part: { flexBasis: 0, height: 12, borderRadius: 6 },
  rank: { width: 24, height: 24, alignItems: 'center', justifyContent: 'center', borderRadius: 12 },
  member: { flex: 1, gap: 6 },
  hours: { alignItems: 'flex-end' },
});
