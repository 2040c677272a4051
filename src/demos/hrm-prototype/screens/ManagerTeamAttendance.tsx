/*
 * Shows how a team stands on one day: a donut with the number of people checked in, four figures,
 * and the members grouped by status. One array of members feeds all of it, and the screen filters
 * that array again for each count and group, keeping no state. A member's status is given data and
 * isn't worked out from the times, so both have to be supplied consistently.
 */
import { StyleSheet, View } from 'react-native';
import Svg, { Circle } from 'react-native-svg';
import { Dot, DotFace, Figure, layout, Lines, Panel, ProtoFrame, ProtoHeader, PT, Sign, SignTile, Text } from '../kit';
import { useProtoNav } from '../protoNavigation';
import { PEOPLE } from '../protoPeople';

const { domain, error, warning, status, grey, text } = PT.color;

/**
 * The order here is the order of the sections on screen, with missing people first. The const
 * assertion turns the status values into the union that Member uses, so a new status has to be
 * added here before a member can have it.
 */
const GROUPS = [
  { status: 'absent', color: error.dark, title: 'Chưa check-in' },
  { status: 'late', color: status.late, title: 'Đi trễ' },
  { status: 'working', color: status.working, title: 'Đang làm việc' },
  { status: 'done', color: status.approved, title: 'Đã hoàn thành' },
  { status: 'dayoff', color: status.dayoff, title: 'Nghỉ hôm nay' },
] as const;

type Member = {
  id: number;
  /**
   * Picks both the picture and the name, since the row looks the name up in PEOPLE with the same
   * key.
   */
  img: keyof typeof PEOPLE;
  /**
   * Printed unchanged below the name. It may hold a leave text instead of a shift, as for id 7, so
   * don't rely on finding hours in it.
   */
  ca: string;
  /** When they checked in and out. */
  ci?: string;
  co?: string;
  status: (typeof GROUPS)[number]['status'];
};

const MORNING = 'Ca sáng 06:00-14:00';
const AFTERNOON = 'Ca chiều 14:00-22:00';
/**
 * Typed explicitly so that img and status are checked against PEOPLE and GROUPS. The entries make
 * up 3 working, 2 late, 3 absent, 2 done and 2 off, 12 in total.
 */
const TEAM: Member[] = [
  { id: 1, img: 21, ca: MORNING, ci: '06:02', status: 'working' },
  { id: 2, img: 15, ca: MORNING, ci: '06:18', status: 'late' },
  { id: 3, img: 52, ca: MORNING, ci: '05:55', status: 'working' },
  { id: 4, img: 33, ca: AFTERNOON, status: 'absent' },
  { id: 5, img: 44, ca: AFTERNOON, status: 'absent' },
  { id: 6, img: 37, ca: MORNING, ci: '06:05', co: '14:03', status: 'done' },
  { id: 7, img: 28, ca: 'Nghỉ phép', status: 'dayoff' },
  { id: 8, img: 61, ca: MORNING, status: 'absent' },
  { id: 9, img: 70, ca: MORNING, ci: '06:01', status: 'working' },
  { id: 10, img: 45, ca: MORNING, ci: '06:00', co: '14:00', status: 'done' },
  { id: 11, img: 55, ca: AFTERNOON, status: 'dayoff' },
  { id: 12, img: 19, ca: MORNING, ci: '06:10', status: 'late' },
];

const DAY = '18/05/2026';

export default function ManagerTeamAttendance({ team = TEAM }: { team?: Member[] }) {
  const goProto = useProtoNav();
  // Accepts only statuses known to GROUPS, so a misspelt one doesn't compile. A status that nobody
  // has gives 0.
  const countOf = (wanted: Member['status']) => team.filter((member) => member.status === wanted).length;
  const late = countOf('late');
  const absent = countOf('absent');

  // The donut counts people with a check-in time who aren't off, 7 of 12 in the sample, which
  // includes those already done. Done has no figure of its own, so the four figures add up to 3 +
  // 2 + 3 + 2 = 10.
  return (
    <ProtoFrame
      gap={16}
      header={
        <ProtoHeader
          boxed
          icon="arrow-left"
          onBack={() => goProto('MANAGER-HOME')}
          title="Chấm công đội"
          text={`${DAY} · 09:41 sáng`}
          right={<SignTile icon="clock" color={domain.attendance} bg={domain.attendanceBg} />}
        />
      }
    >
      <Panel row bg={domain.attendance}>
        <MiniDonut
          checkedIn={team.filter((member) => member.ci && member.status !== 'dayoff').length}
          total={team.length}
        />
        <View style={styles.stats}>
          <View style={layout.row}>
            <SummaryStat label="Đúng giờ" value={countOf('working')} />
            <SummaryStat label="Đi trễ" value={late} highlight={late > 0} />
          </View>
          <View style={layout.row}>
            <SummaryStat label="Chưa CI" value={absent} highlight={absent > 0} />
            <SummaryStat label="Nghỉ" value={countOf('dayoff')} />
          </View>
        </View>
      </Panel>
      {GROUPS.map(({ status: group, color, title }) => {
        // Keeps the order of the team within a group. The status is renamed to group in the
        // callback because the palette's status colours are in scope here.
        const members = team.filter((member) => member.status === group);
        // An empty group yields false and draws nothing, heading included. Otherwise the heading
        // carries the count, such as "ĐI TRỄ (2)".
        return (
          members.length > 0 && (
            <View key={group} style={styles.group}>
              <View style={layout.row}>
                <Dot color={color} />
                <Text accessibilityRole="header" size={12} weight="bold" color={grey.g600}>
                  {`${title} (${members.length})`.toUpperCase()}
                </Text>
              </View>
              {members.map((member) => (
                <MemberRow key={member.id} m={member} dot={color} isUrgent={group === 'absent'} />
              ))}
            </View>
          )
        );
      })}
    </ProtoFrame>
  );
}

/** In units of the `viewBox`, which is 36 wide. */
const RADIUS = 14;
/**
 * The length of the full circle, about 87.96 units. Dash lengths are measured along the path, so a
 * share of this length is the same share of the ring.
 */
const AROUND = 2 * Math.PI * RADIUS;

/**
 * Draws a pale full ring and a brighter arc over it. Font scaling is capped for the two texts
 * because the ring has a fixed size that they must fit inside.
 */
function MiniDonut({ checkedIn, total }: { checkedIn: number; total: number }) {
  // Rounds the share to steps of 1/88 of the ring. For 7 of 12, 88 × 7 / 12 = 51.3 becomes 51, and
  // 51 / 88 × 87.96 gives an arc of about 50.98. An empty team gives 0 without dividing by zero.
  const arc = total && (Math.round((88 * checkedIn) / total) / 88) * AROUND;
  // The stroke reaches 2 units to either side of the radius, so the ring ends at 14 + 2 = 16 from
  // the centre and fits into the 18 available.
  const circle = { cx: 18, cy: 18, r: RADIUS, strokeWidth: 4, fill: 'none' };
  // At zero the arc is left out altogether, since round caps would still paint a dot for a dash
  // without length. The gap is a full circle long, so the dash can't repeat.
  return (
    <View style={styles.donut}>
      <Svg viewBox="0 0 36 36" width={64} height={64} style={styles.ring}>
        <Circle {...circle} stroke="rgba(255,255,255,0.2)" />
        {arc > 0 && (
          <Circle {...circle} stroke="rgba(255,255,255,0.9)" strokeLinecap="round" strokeDasharray={[arc, AROUND]} />
        )}
      </Svg>
      <Text size={18} weight="bold" color="#FFFFFF" maxFontSizeMultiplier={1} style={styles.count}>
        {checkedIn}
      </Text>
      <Text size={10} color="#FFFFFF" maxFontSizeMultiplier={1} style={styles.total}>
        {`/${total}`}
      </Text>
    </View>
  );
}

/**
 * Leaving highlight out gives the plain white figure.
 */
type StatProps = { label: string; value: number; highlight?: boolean };

const SummaryStat = ({ label, value, highlight }: StatProps) => (
  <Figure
    labelFirst
    plain
    label={label}
    labelColor="rgba(255,255,255,0.85)"
    value={value}
    color={highlight ? warning.light : '#FFFFFF'}
  />
);

/**
 * The dot takes the colour of the group, so the row needn't look it up again.
 */
type RowProps = { m: Member; dot: string; isUrgent: boolean };

/**
 * The right-hand column is built from independent conditions, so a finished member shows both
 * times. The check-in time changes colour only for a late member, and the text for a missing
 * check-in needs both the absent status and an empty time.
 */
const MemberRow = ({ m, dot, isUrgent }: RowProps) => (
  <Panel row border={isUrgent ? error.main : undefined}>
    <DotFace img={m.img} color={dot} />
    <Lines lines={1} title={PEOPLE[m.img].name} text={m.ca} />
    <View style={styles.times}>
      {m.ci && (
        <Time icon="solar:login-bold-duotone" time={m.ci} color={m.status === 'late' ? status.late : text.primary} />
      )}
      {m.co && <Time icon="solar:logout-bold-duotone" time={m.co} color={text.primary} />}
      {!m.ci && m.status === 'absent' && (
        <Text size={12} weight="bold" color={error.dark}>
          Chưa CI
        </Text>
      )}
      {m.status === 'dayoff' && (
        <Text size={12} weight="semibold" color={status.dayoff}>
          Nghỉ phép
        </Text>
      )}
    </View>
  </Panel>
);

const Time = ({ icon, time, color }: { icon: string; time: string; color: string }) => (
  <View style={styles.time}>
    <Sign icon={icon} size={12} color={grey.g600} />
    <Text size={13} weight="semibold" color={color}>
      {time}
    </Text>
  </View>
);

/**
 * The ring is positioned absolutely so that it takes no room and the two texts are centred over
 * it. The rotation applies to the ring alone, which keeps the texts upright.
 */
const styles = StyleSheet.create({
  donut: { width: 64, height: 64, alignItems: 'center', justifyContent: 'center' },
  // Makes the arc begin at the top.
  ring: { position: 'absolute', transform: [{ rotate: '-90deg' }] },
  count: { lineHeight: 20 },
  total: { lineHeight: 12 },
  stats: { flex: 1, gap: 8 },
  group: { gap: 8 },
  times: { alignItems: 'flex-end', gap: 2 },
  time: { flexDirection: 'row', alignItems: 'center', gap: 4 },
});
