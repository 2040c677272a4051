/*
 * Draws the shift templates of a day as rows of bars, aligned with the chart above by the same
 * gutter and time range. CoverageLanesSection is the collapsible frame and mounts the rows only
 * while it is open. CoverageLanes makes one Lane for each entry, and a Lane turns minutes into
 * percentages of its track. The component holds no state of its own: the open flag, the selected
 * lane and the selected half hour come in as props, and presses go back through callbacks. What a
 * bar says depends on the width: people's names on a wide screen, at most a number on a phone.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { HrmIcon, Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { hrmPalette, type HrmColorRole } from '@/theme/hrmPalette';
import { COVERAGE_CHART_COLOR, TONE_CHIP_BG, TONE_ICON_COLOR } from '@/theme/hrmTones';
import { COVERAGE_BIN_MIN, type Coverage, type CoverageLane } from './coverageModel';
import type { Phase, Span } from './dayMinutes';
import {
  laneCount,
  laneKind,
  laneLabel,
  laneSubText,
  leaveTexts,
  peopleTexts,
  type LaneText,
  type LaneTone,
} from './laneTexts';

/**
 * Shared by the section and the bare list, so either can be rendered with the same props.
 */
type LanesProps = {
  /**
   * Drawn in the order given; coverageLanes sorts by start and then by code.
   */
  lanes: readonly CoverageLane[];
  /**
   * Only its startMin and endMin are read here, as the two ends of the time scale.
   */
  coverage: Coverage;
  /** As wide as the chart's, so that both time scales line up. */
  gutter: number;
  /**
   * Chooses between taller rows with names inside the bars and lower rows that list the names
   * below the selected lane.
   */
  wide?: boolean;
  phase: Phase;
  /** Only given for today. */
  nowMin?: number | null;
  /**
   * Compared with the key of a lane; null or a key that no lane has leaves all rows unselected.
   */
  selectedKey: string | null;
  /**
   * The start minute of a half hour, not its index.
   */
  selectedBinStart?: number | null;
  /**
   * Called on each press, also for the lane that is selected already, so toggling is up to the
   * caller.
   */
  onSelect: (key: string) => void;
};

/** One row for each shift template, below the chart and on the same time scale. */
export const CoverageLanesSection = ({
  open,
  onToggle,
  ...lanes
}: LanesProps & { open: boolean; onToggle: () => void }) => (
  <View style={styles.section}>
    <Pressable
      accessibilityRole="button"
      aria-expanded={open}
      onPress={onToggle}
      style={({ pressed }) => [styles.header, pressed && hrmLayout.pressed]}
    >
      <Text size={12} color="on-surface-variant" style={hrmLayout.fill}>
        <Text weight="bold" color="on-surface">
          Theo ca mẫu{' '}
        </Text>
        · {lanes.lanes.length} ca
      </Text>
      <Text weight="semibold" size={12} color="info-strong">
        {open ? 'Thu gọn' : 'Xem'}
      </Text>
      <HrmIcon name={open ? 'chevron-up' : 'chevron-down'} size={14} color={TONE_ICON_COLOR.info} />
    </Pressable>
    {open && <CoverageLanes {...lanes} />}
  </View>
);

/**
 * The lane key is fit for React's key because coverageLanes keeps its lanes in a Map under that
 * same key.
 */
export const CoverageLanes = ({ lanes, ...shared }: LanesProps) =>
  lanes.map((lane) => <Lane key={lane.key} lane={lane} {...shared} />);

/**
 * One row: the code and a short status in the gutter, then the track. The track is painted from
 * back to front as the band of the selected half hour, the bars and the line for now, so the order
 * of these children matters.
 */
function Lane({
  lane,
  coverage: { startMin, endMin },
  gutter,
  wide = false,
  phase,
  nowMin = null,
  selectedKey,
  selectedBinStart = null,
  onSelect,
}: Omit<LanesProps, 'lanes'> & { lane: CoverageLane }) {
  const isSelected = lane.key === selectedKey;
  // A length in minutes as a percentage of the visible day, so no pixel width has to be measured.
  // With hours from 480 to 840, 90 minutes give 25%.
  const share = (minutes: number) => `${(minutes / (endMin - startMin)) * 100}%` as const;
  // Positions are relative to startMin and lengths are not. On a scale from 480 to 840 the part
  // [600, 840] starts at 33.3% and is 66.7% wide.
  const place = ([from, to]: Span) => ({ left: share(from - startMin), width: share(to - from) });
  const sub = laneSubText(lane);
  return (
    <View>
      <Pressable
        accessibilityRole="button"
        accessibilityState={{ selected: isSelected }}
        accessibilityLabel={laneLabel(lane)}
        onPress={() => onSelect(lane.key)}
        style={({ pressed }) => [
          styles.lane,
          { height: wide ? 40 : 34 },
          isSelected && styles.selected,
          pressed && hrmLayout.pressed,
        ]}
      >
        <View style={[styles.left, { width: gutter }]}>
          <Text weight="bold" size={11} numberOfLines={1}>
            {lane.code}
          </Text>
          <Text size={10} weight={WEIGHT[sub.tone]} color={COLOR[sub.tone]} numberOfLines={1}>
            {sub.text}
          </Text>
        </View>
        <View style={styles.track}>
          {selectedBinStart !== null && (
            <View style={[styles.band, place([selectedBinStart, selectedBinStart + COVERAGE_BIN_MIN])]} />
          )}
          {lane.parts.map((part) => (
            <View
              key={part[0]}
              style={[styles.bar, { height: wide ? 26 : 22 }, barLook(lane, isSelected).bar, place(part)]}
            >
              <BarContent lane={lane} part={part} wide={wide} phase={phase} isSelected={isSelected} />
            </View>
          ))}
          {nowMin !== null && nowMin >= startMin && nowMin <= endMin && (
            <View style={[styles.now, { left: share(nowMin - startMin) }]} />
          )}
        </View>
      </Pressable>
      {!wide && isSelected && (
        <View style={[styles.people, { paddingLeft: gutter }]}>
          {[...peopleTexts(lane, phase), ...leaveTexts(lane)].map(({ text, tone }, index) => (
            <Text key={index} size={11} weight={WEIGHT[tone]} color={COLOR[tone]}>
              {text}
            </Text>
          ))}
        </View>
      )}
    </View>
  );
}

type BarProps = { lane: CoverageLane; part: Span; wide: boolean; phase: Phase; isSelected: boolean };

/** How long a part must be for its bar to hold a number on a phone. */
const ROOM_FOR_COUNT = 150;

/**
 * The content depends on the lane and not on the part, so both bars of a split shift repeat the
 * same names or number. The part only decides whether there is room.
 */
function BarContent({ lane, part: [from, to], wide, phase, isSelected }: BarProps) {
  const { text: color } = barLook(lane, isSelected);
  // The names aren't limited in number: those that don't fit are cut off by the bar's hidden
  // overflow.
  if (wide) return peopleTexts(lane, phase).map((text, index) => <Person key={index} {...text} plainColor={color} />);
  // A part of 120 minutes stays blank, one of exactly 150 minutes shows its number.
  if (to - from < ROOM_FOR_COUNT) return null;
  return (
    <Text weight="bold" size={11} color={color} numberOfLines={1} style={styles.count}>
      {laneCount(lane)}
    </Text>
  );
}

/**
 * Plain text takes the colour that suits the bar behind it. The other tones keep their own colour
 * on any bar, and danger and warning also get a light chip, because the bar may be filled with the
 * primary colour.
 */
const Person = ({ text, tone, plainColor }: LaneText & { plainColor: string }) => (
  <View style={[styles.person, (tone === 'danger' || tone === 'warning') && styles.chip]}>
    <Text weight="bold" size={12} color={tone === 'plain' ? plainColor : COLOR[tone]} numberOfLines={1}>
      {text}
    </Text>
  </View>
);

/**
 * These are names of palette roles, whereas barLook returns values from the palette. The Record
 * type makes a new LaneTone without a colour a compile error.
 */
const COLOR: Record<LaneTone, HrmColorRole> = {
  plain: 'on-surface',
  danger: 'error-strong',
  warning: 'warning-amber-strong',
  draft: 'primary',
  muted: 'on-surface-variant',
};
/**
 * The const assertion keeps the weights as literal types instead of plain strings.
 */
const WEIGHT = { plain: 'regular', danger: 'bold', warning: 'semibold', draft: 'semibold', muted: 'regular' } as const;

/**
 * The order of the checks is the priority. A draft lane keeps its dashed look even when selected,
 * so it can't be mistaken for a sent shift; selection then wins over the empty and the working
 * look. The bar style and the text colour are returned together so that they stay readable as a
 * pair.
 */
function barLook(lane: CoverageLane, isSelected: boolean) {
  const kind = laneKind(lane);
  if (kind === 'draft') return { bar: styles.draftBar, text: hrmPalette.primary };
  if (isSelected) return { bar: styles.selectedBar, text: hrmPalette['on-primary'] };
  if (kind === 'empty') return { bar: styles.emptyBar, text: hrmPalette['on-surface-variant'] };
  return { bar: styles.workingBar, text: hrmPalette['on-primary-container'] };
}

/**
 * The track is the frame for the absolutely placed band, bars and now line. The bars set no top,
 * so the track's justifyContent centres them vertically. The now line is moved left by half its
 * width of 1.5, which puts its middle on the minute. A person doesn't shrink, so that names are
 * cut at the bar's end and not all squeezed.
 */
const styles = StyleSheet.create({
  section: { borderTopWidth: 1, borderTopColor: hrmPalette['surface-variant'] },
  header: { minHeight: 48, flexDirection: 'row', alignItems: 'center', gap: 4 },
  lane: { flexDirection: 'row', alignItems: 'center' },
  selected: { backgroundColor: TONE_CHIP_BG.brand },
  left: { paddingRight: 6 },
  track: { flex: 1, alignSelf: 'stretch', justifyContent: 'center' },
  band: { position: 'absolute', top: 0, bottom: 0, backgroundColor: COVERAGE_CHART_COLOR.selected },
  bar: {
    position: 'absolute',
    flexDirection: 'row',
    alignItems: 'center',
    overflow: 'hidden',
    borderRadius: 6,
  },
  draftBar: {
    borderWidth: 1.5,
    borderStyle: 'dashed',
    borderColor: COVERAGE_CHART_COLOR.draftStroke,
    backgroundColor: hrmPalette['surface-container-lowest'],
  },
  selectedBar: { backgroundColor: hrmPalette.primary },
  emptyBar: { backgroundColor: hrmPalette['surface-container-high'] },
  workingBar: { backgroundColor: COVERAGE_CHART_COLOR.working },
  count: { flex: 1, textAlign: 'center' },
  person: { flexShrink: 0, marginLeft: 6 },
  chip: { paddingHorizontal: 4, borderRadius: 4, backgroundColor: hrmPalette['surface-container-lowest'] },
  now: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    width: 1.5,
    marginLeft: -0.75,
    backgroundColor: COVERAGE_CHART_COLOR.now,
  },
  people: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 10, rowGap: 2, paddingVertical: 4 },
});
