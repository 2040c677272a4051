/*
 * Draws one day's staffing card: a readout line, an optional row of role chips, the chart, insight
 * lines, the lanes and a legend. Its state comes in through the result of `useRosterCoverage`; the
 * card keeps none of its own and derives coverage, lanes, insights and labels anew on each render.
 * Taps on the chart and the lanes go back through that state's callbacks, and the next render
 * turns the new selection into the readout. The chosen role is passed to the coverage, the lanes
 * and the draft count alike, so these must keep getting the same `role` to agree with each other.
 */
import { StyleSheet, View } from 'react-native';
import { CTouchable } from '@/components/CTouchable';
import { HrmChipGroup, HrmIcon, Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { hrmPalette } from '@/theme/hrmPalette';
import { COVERAGE_CHART_COLOR, TONE_CHIP_BG, TONE_ICON_COLOR } from '@/theme/hrmTones';
import { CoverageChart, CoverageLegendItem, CoverageMissSwatch } from '../coverage/CoverageChart';
import { ofRole, roleChips } from '../coverage/coverageEntries';
import { CoverageLanesSection } from '../coverage/CoverageLanesSection';
import { buildCoverage, coverageLanes } from '../coverage/coverageModel';
import { binReadout, coverageInsights, laneReadout, stepLabels } from '../coverage/coverageTexts';
import type { useRosterCoverage } from '../coverage/useRosterCoverage';

/**
 * `state` is the hook's whole result rather than a few values, because the roster list reads its
 * filter from the same object and so follows the card's selection.
 */
type Props = { state: ReturnType<typeof useRosterCoverage>; dayLabel: string; wide?: boolean };

/**
 * The chip value for the null role. The card maps null to it for the chips and back to null in
 * `onChange`, so no real role may have the same value.
 */
const EVERYBODY = '';

/** How many people work in each half hour of a day, drafts included. A tap on an hour or a shift filters the list. */
export function CoverageCard({ state, dayLabel, wide = false }: Props) {
  const { entries, coverageDrafts: drafts, phase, nowMin, role, setRole, lanesOpen, toggleLanes } = state;
  const { selectedBin, selectBin, selectedLane, selectLane, clearSelection, keepSelection } = state;
  // Without a coverage the card renders nothing at all. The early return is allowed here because
  // this component calls no hooks; one added later has to go above it.
  const coverage = buildCoverage(entries, drafts, phase, nowMin, role);
  if (!coverage) return null;

  // Built from the entries before the role filter, so that choosing a role doesn't take the other
  // chips away. With two chips or fewer the row is left out.
  const chips = roleChips(entries);
  const lanes = coverageLanes(entries, drafts, role);
  const insights = coverageInsights(coverage, entries, phase, nowMin, role, ofRole(drafts, role).length);
  // Compared with null, because bin 0 is a valid choice but falsy. An index past the last bin
  // gives undefined, which counts as no bin below.
  const bin = selectedBin === null ? undefined : coverage.bins[selectedBin];
  // A selected key that isn't among the current lanes finds nothing, so the readout can't describe
  // a shift that the role filter has removed.
  const lane = lanes.find(({ key }) => key === selectedLane);
  // A bin goes before a lane if both are found. If neither is, this stays undefined: the headline
  // takes the line, and the button that clears the selection disappears.
  const readout = bin ? binReadout(bin, phase, role) : lane && laneReadout(lane);
  // Spread into both the chart and the lanes section, so that the two share one gutter and one
  // coverage. The current minute means something today only; for other days null is passed.
  const shared = { coverage, nowMin: phase === 'today' ? nowMin : null, gutter: wide ? 96 : 72, wide };

  return (
    <View style={styles.card}>
      <Text accessibilityRole="header" weight="semibold" size={13}>
        Độ phủ theo giờ · {dayLabel}
      </Text>
      <View style={[styles.readout, !!readout && styles.chosen]}>
        <Text
          testID="coverage-readout"
          accessibilityLiveRegion="polite"
          weight="medium"
          size={12}
          color="on-surface"
          numberOfLines={2}
          style={hrmLayout.fill}
        >
          {readout ?? insights.headline}
        </Text>
        {!!readout && (
          <CTouchable accessibilityRole="button" style={styles.clear} onPress={clearSelection}>
            <Text weight="semibold" size={12} color="primary">
              Bỏ chọn
            </Text>
          </CTouchable>
        )}
      </View>
      {chips.length > 2 && (
        <View style={styles.chips}>
          <HrmChipGroup
            scroll
            items={chips.map(({ role: value, ...chip }) => ({ value: value ?? EVERYBODY, ...chip }))}
            value={role ?? EVERYBODY}
            onChange={(chosen) => setRole(chosen || null)}
          />
        </View>
      )}
      <CoverageChart
        {...shared}
        labels={stepLabels(coverage)}
        selectedBin={selectedBin}
        onSelectBin={selectBin}
        keepSelection={keepSelection}
      />
      {insights.lines.map(({ text, tone }) => (
        <View key={text} style={styles.insight}>
          {tone === 'warning' && <HrmIcon name="warning-outline" size={13} color={TONE_ICON_COLOR.warning} />}
          <Text
            size={12}
            color={tone === 'warning' ? 'warning-amber-strong' : 'on-surface-variant'}
            style={hrmLayout.shrink}
          >
            {text}
          </Text>
        </View>
      ))}
      <CoverageLanesSection
        {...shared}
        open={lanesOpen}
        onToggle={toggleLanes}
        lanes={lanes}
        phase={phase}
        selectedKey={selectedLane}
        selectedBinStart={bin?.startMin}
        onSelect={selectLane}
      />
      <View style={styles.legend}>
        <CoverageLegendItem label="Số người đã xếp" swatch={<View style={[styles.swatch, styles.area]} />} />
        {phase !== 'future' && (
          <CoverageLegendItem
            label={phase === 'today' ? 'Chưa vào ca' : 'Vắng hoặc vào trễ'}
            swatch={<CoverageMissSwatch />}
          />
        )}
        {drafts.length > 0 && (
          <CoverageLegendItem label="Đang chọn" swatch={<View style={[styles.swatch, styles.draft]} />} />
        )}
        {coverage.bins.some(({ scheduled, draft }) => scheduled + draft === 0) && (
          <CoverageLegendItem label="Không có ai" swatch={<View style={[styles.swatch, styles.zero]} />} />
        )}
        <Text size={11} color="on-surface-variant">
          Chạm giờ hoặc ca để lọc danh sách.
        </Text>
      </View>
    </View>
  );
}

/**
 * The chips' margin of -12 has to match the card's padding of 12. The readout and its clear button
 * are both 48 high, so the button appears without stretching the row.
 */
const styles = StyleSheet.create({
  card: { ...hrmLayout.card, marginHorizontal: 0, padding: 12 },
  // Fixed height: the readout replaces the headline while a finger is on the chart, and the chart must not move.
  readout: { height: 48, flexDirection: 'row', alignItems: 'center', marginVertical: 4, borderRadius: 8 },
  chosen: { paddingLeft: 8, backgroundColor: TONE_CHIP_BG.brand },
  clear: { height: 48, justifyContent: 'center', paddingHorizontal: 8 },
  // Undoes the card's padding, so that the chips scroll across its whole width.
  chips: { marginHorizontal: -12 },
  insight: { flexDirection: 'row', alignItems: 'center', gap: 4, marginTop: 4 },
  legend: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    columnGap: 12,
    rowGap: 2,
    paddingTop: 8,
    borderTopWidth: 1,
    borderTopColor: hrmPalette['surface-variant'],
  },
  swatch: { width: 12, height: 10, borderRadius: 2 },
  area: { backgroundColor: COVERAGE_CHART_COLOR.area },
  draft: {
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: COVERAGE_CHART_COLOR.draftStroke,
    backgroundColor: COVERAGE_CHART_COLOR.draftFill,
  },
  zero: { height: 3, backgroundColor: COVERAGE_CHART_COLOR.zero },
});
