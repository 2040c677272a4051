/*
 * Shows a manager how many leave days each team member has left. The team list is reduced to three
 * summary cards, then copied, sorted by the chosen key and drawn as one row per member. Every
 * remaining balance goes through leftOf, so the cards, the sort order and the rows share one
 * definition. The screen keeps just the selected month and the sort key as state; the rest is
 * recomputed on each render.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Bar, Choices, Face, layout, Lines, MonthSwitch, Panel, Pill, ProtoFrame, ProtoHeader, PT, Text } from '../kit';
import { useProtoNav } from '../protoNavigation';
import { PEOPLE } from '../protoPeople';
import { percentOf, round1 } from '../protoRules';

const { domain, error, warning, status, grey, text } = PT.color;
const ACCENT = domain.leave;

/**
 * The spread comes first, so the fields written after it win over fields of the same name in
 * PEOPLE. Both used and total are in days, and half days are allowed, as in 11.5 of 12.
 */
const TEAM = [
  { id: 1, ...PEOPLE[21], years: 3, used: 9, total: 12 },
  { id: 2, ...PEOPLE[15], years: 7, used: 2, total: 13 },
  { id: 3, ...PEOPLE[33], years: 2, used: 11.5, total: 12 },
  { id: 4, ...PEOPLE[52], years: 5, used: 6, total: 13 },
  { id: 5, ...PEOPLE[44], years: 1, used: 4, total: 12 },
  { id: 6, ...PEOPLE[37], years: 4, used: 10, total: 12 },
  { id: 7, ...PEOPLE[28], years: 6, used: 3, total: 13 },
  { id: 8, ...PEOPLE[61], years: 0, used: 2, total: 12 },
];
type Member = (typeof TEAM)[number];

const MONTHS = ['Tháng 3', 'Tháng 4', 'Tháng 5', 'Tháng 6'];

/**
 * Can give a fraction: 12 - 11.5 leaves 0.5.
 */
const leftOf = ({ total, used }: Member) => total - used;
/**
 * The const assertion keeps the keys as the literals 'name' and 'remaining', which must match the
 * keys of COMPARE.
 */
const SORTS = [
  { key: 'name', label: 'Tên A-Z' },
  { key: 'remaining', label: 'Ít phép nhất' },
] as const;
/**
 * Indexed by the sortBy state. The 'vi' locale puts accented Vietnamese names in their proper
 * order, which a plain string comparison would not. Sorting by remaining is ascending, so the
 * sample team starts with 0.5, 2 and 3 days left.
 */
const COMPARE = {
  name: (a: Member, b: Member) => a.name.localeCompare(b.name, 'vi'),
  remaining: (a: Member, b: Member) => leftOf(a) - leftOf(b),
};

export default function ManagerTeamLeave({ team = TEAM }: { team?: Member[] }) {
  const goProto = useProtoNav();
  // An index into MONTHS, so 2 starts on 'Tháng 5'.
  const [month, setMonth] = useState(2);
  const [sortBy, setSortBy] = useState<keyof typeof COMPARE>('name');

  // For the sample team this adds 3 + 11 + 0.5 + 7 + 8 + 2 + 10 + 10 = 51.5 days, and the average
  // shown beneath it is 51.5 / 8 before rounding. That division expects a team of at least one
  // member.
  const remaining = team.reduce((sum, member) => sum + leftOf(member), 0);
  // The limit is inclusive: in the sample team, 0.5 and 2 days left count, while 3 does not.
  // MemberRow uses the same limit for its badge, so change both together.
  const nearEmpty = team.filter((member) => leftOf(member) <= 2).length;
  const calm = { bg: status.approvedBg, color: status.approved };
  const alarmed = { bg: warning.lighter, color: warning.dark, border: warning.main };

  // The list is copied before sorting because sort reorders an array in place, which would
  // otherwise alter the team prop or the shared TEAM constant.
  return (
    <ProtoFrame
      gap={8}
      header={
        <ProtoHeader
          boxed
          icon="solar:arrow-left-bold-duotone"
          onBack={() => goProto('MANAGER-HOME')}
          title="Quỹ phép đội"
          right={<MonthSwitch months={MONTHS} index={month} onChange={setMonth} />}
        />
      }
    >
      <View style={layout.columns}>
        <SummaryCard
          bg={ACCENT}
          color="#FFFFFF"
          label="Tổng còn lại"
          value={`${round1(remaining).toFixed(1)}d`}
          sub={`Trung bình ${round1(remaining / team.length).toFixed(1)}d/NV`}
        />
        <SummaryCard
          {...(nearEmpty > 0 ? alarmed : calm)}
          label="Sắp hết phép"
          value={`${nearEmpty} NV`}
          sub="≤ 2 ngày còn lại"
        />
        <SummaryCard
          shadow
          label="Nghỉ tháng"
          value={`${team.filter(({ used }) => used > 8).length}d`}
          sub={`${MONTHS[month]}/2026`}
        />
      </View>
      <View style={[layout.spread, styles.sorts]}>
        <Text size={13} weight="semibold" color={grey.g600} style={layout.shrink}>
          {`${team.length} nhân viên`}
        </Text>
        <Choices wrap choices={SORTS} chosen={sortBy} onChoose={setSortBy} color={ACCENT} />
      </View>
      {[...team].sort(COMPARE[sortBy]).map((member) => (
        <MemberRow key={member.id} m={member} onPress={() => goProto('MANAGER-EMPLOYEE-DETAIL')} />
      ))}
    </ProtoFrame>
  );
}

type SummaryProps = {
  label: string;
  value: string;
  sub: string;
  bg?: string;
  color?: string;
  border?: string;
  shadow?: boolean;
};

/**
 * A given color paints all three lines, which suits a filled background; without it each line
 * falls back to its own neutral shade.
 */
const SummaryCard = ({ label, value, sub, bg, color, border, shadow }: SummaryProps) => (
  <Panel bg={bg} border={border} shadow={shadow ? 'z1' : 'none'} style={styles.summary}>
    <Text size={11} weight="semibold" color={color ?? grey.g600}>
      {label}
    </Text>
    <Text size={20} weight="bold" color={color ?? text.primary}>
      {value}
    </Text>
    <Text size={10} color={color ?? grey.g500}>
      {sub}
    </Text>
  </Panel>
);

/**
 * Low balance takes precedence over the percentage when the bar colour is picked. With 10 of 12
 * days used, 2 are left and the bar is in the error colour; 9 of 12 leaves 3 but is 75% used, so
 * it gets the warning colour; 2 of 13 stays in the accent colour.
 */
function MemberRow({ m, onPress }: { m: Member; onPress: () => void }) {
  const left = round1(leftOf(m));
  const percent = percentOf(m.used, m.total);
  const isLow = left <= 2;
  return (
    <Panel border={isLow ? warning.main : undefined} onPress={onPress}>
      <View style={layout.row}>
        <Face img={m.img} />
        <Lines lines={1} title={m.name} text={`${m.role} · ${m.years} năm thâm niên`} />
        <View style={styles.left}>
          <Text size={20} weight="bold" color={isLow ? error.dark : ACCENT}>
            {`${left}d`}
          </Text>
          <Text size={11} color={grey.g500}>
            {`/ ${m.total}d`}
          </Text>
        </View>
      </View>
      <Bar height={6} parts={[{ share: percent, color: isLow ? error.main : percent >= 70 ? warning.main : ACCENT }]} />
      <View style={layout.spread}>
        <Text size={12} color={grey.g600}>
          {`Đã dùng ${m.used}d (${percent}%)`}
        </Text>
        {isLow && <Pill text="Sắp hết" color={warning.dark} bg={warning.lighter} />}
      </View>
    </Panel>
  );
}

const styles = StyleSheet.create({
  summary: { flex: 1, gap: 4, paddingHorizontal: 10 },
  sorts: { paddingVertical: 4 },
  left: { alignItems: 'flex-end' },
});
