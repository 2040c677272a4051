/*
 * Draws the coverage card of a day: a readout of the current choice, the chart, the shift lanes
 * and a legend. It holds no state. Taps in the chart or the lanes go to the callbacks in
 * `selection`, and the outcome comes back from the parent as `bin` and `lane`, from which the
 * readout is made. Whether the lanes are open is also the parent's to keep.
 */
import { StyleSheet, View } from 'react-native';
import { CTouchable } from '@/components/CTouchable';
import { Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { COVERAGE_CHART_COLOR } from '@/theme/hrmTones';
import { CoverageChart, CoverageLegendItem, CoverageMissSwatch } from '../../coverage/CoverageChart';
import { CoverageLanesSection } from '../../coverage/CoverageLanesSection';
import { binReadout, laneReadout, stepLabels } from '../../coverage/coverageTexts';
import type { TeamDay } from './useTeamDay';

/**
 * Picked from TeamDay under the same names, so that the parent can spread its whole `day` into the
 * card.
 */
type Props = Pick<TeamDay, 'phase' | 'now' | 'coverage' | 'lanes' | 'selection' | 'bin' | 'lane'> & {
  wide: boolean;
  lanesOpen: boolean;
  onToggleLanes: () => void;
};

/** How many people are present in each half hour. A tap on an hour or a shift filters the day's list. */
export function TeamDayCoverageCard({
  phase,
  now,
  coverage,
  lanes,
  selection,
  bin,
  lane,
  wide,
  lanesOpen,
  onToggleLanes,
}: Props) {
  // Without coverage the card takes no space at all. Returning this early is allowed because no
  // hook follows.
  if (!coverage) return null;
  const { selectedBin, selectBin, selectedLane, selectLane, clearSelection, keepSelection } = selection;
  // Chart and lanes get the same gutter and the same current minute. With different gutters, their
  // time axes would no longer start at the same x.
  const shared = { coverage, nowMin: now, gutter: wide ? 96 : 72, wide };
  // A chosen half hour goes before a chosen lane. With neither, the readout is empty, which hides
  // both the text and the button that clears the choice.
  const readout = bin ? binReadout(bin, phase) : lane && laneReadout(lane);
  return (
    <View style={[hrmLayout.card, styles.card]}>
      <View style={styles.head}>
        <View style={hrmLayout.fill}>
          <Text accessibilityRole="header" weight="semibold" size={13}>
            Có mặt theo giờ
          </Text>
          {!!readout && (
            <Text
              testID="coverage-readout"
              accessibilityLiveRegion="polite"
              weight="medium"
              size={12}
              narrowSize={11}
              color="on-surface-variant"
              numberOfLines={2}
            >
              {readout}
            </Text>
          )}
        </View>
        {!!readout && (
          <CTouchable accessibilityRole="button" style={styles.clear} onPress={clearSelection}>
            <Text weight="semibold" size={12} color="primary">
              Bỏ chọn
            </Text>
          </CTouchable>
        )}
      </View>
      <CoverageChart
        {...shared}
        labels={stepLabels(coverage)}
        selectedBin={selectedBin}
        onSelectBin={selectBin}
        keepSelection={keepSelection}
      />
      <CoverageLanesSection
        {...shared}
        open={lanesOpen}
        onToggle={onToggleLanes}
        lanes={lanes}
        phase={phase}
        selectedKey={selectedLane}
        selectedBinStart={bin?.startMin}
        onSelect={selectLane}
      />
      <View style={styles.legend}>
        <CoverageLegendItem label="Số người đã xếp" swatch={<View style={styles.area} />} />
        <CoverageLegendItem
          label={phase === 'today' ? 'Chưa vào ca' : 'Vắng hoặc vào trễ'}
          swatch={<CoverageMissSwatch />}
        />
        <Text size={11} color="on-surface-variant">
          Chạm giờ hoặc ca để lọc danh sách.
        </Text>
      </View>
    </View>
  );
}

/**
 * The clear button's 48 fits into the head's 56, so its coming and going doesn't change the height
 * either.
 */
const styles = StyleSheet.create({
  card: { paddingHorizontal: 12, paddingVertical: 8 },
  // Fixed height: the readout appears while a finger is on the chart, and the chart must not move.
  head: { height: 56, flexDirection: 'row', alignItems: 'center', gap: 8 },
  clear: { height: 48, justifyContent: 'center', paddingLeft: 8 },
  legend: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 12, rowGap: 2, paddingTop: 6 },
  area: { width: 12, height: 10, borderRadius: 2, backgroundColor: COVERAGE_CHART_COLOR.area },
});
