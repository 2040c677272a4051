/*
 * Draws the number of people per half hour as an SVG with text on top, and turns touches into a
 * selected half hour. The selection belongs to the caller: it comes in as a bin index and goes out
 * through `onSelectBin`. The chart itself keeps only its measured width and the state of the
 * current touch. Nothing is drawn until layout has reported a width, because the horizontal
 * positions are computed from it.
 */
import { type ReactNode, useRef, useState } from 'react';
import { type AccessibilityActionEvent, type GestureResponderEvent, StyleSheet, View } from 'react-native';
import Svg, { Line, Path, Rect } from 'react-native-svg';
import { Text } from '@/components/hrm';
import { hrmPalette } from '@/theme/hrmPalette';
import { COVERAGE_CHART_COLOR } from '@/theme/hrmTones';
import type { Coverage } from './coverageModel';
import { binAt, coverageScale, type CoverageScale, coverageShapes, HOUR_WIDTH, hourLabels } from './coverageShapes';
import type { ValueLabel } from './coverageTexts';
import { minToHm } from './dayMinutes';

type Props = {
  coverage: Coverage;
  /**
   * `centerMin` is also the React key, so two labels must not share one. A value of 0 is shown in
   * the warning colour.
   */
  labels: readonly ValueLabel[];
  /** Only given for today. */
  nowMin?: number | null;
  /**
   * An index into `coverage.bins`, or null if nothing is selected.
   */
  selectedBin: number | null;
  onSelectBin: (bin: number | null) => void;
  /** From `useCoverageSelection`: restores the selection if the touch turns out to be a scroll. */
  keepSelection?: () => () => void;
  /** The width of the column at the left. */
  gutter: number;
  wide?: boolean;
};

/**
 * Shows how many people each half hour has. A tap or a drag selects a half hour; what the caller then shows about it
 * must not move the chart under the finger.
 */
export function CoverageChart({
  coverage,
  labels,
  nowMin = null,
  selectedBin,
  onSelectBin,
  keepSelection,
  gutter,
  wide = false,
}: Props) {
  // 0 means not measured yet.
  const [width, setWidth] = useState(0);
  const touch = useBinTouch({ bins: coverage.bins.length, width, selectedBin, onSelectBin, keepSelection });
  const scale = coverageScale(coverage, width, wide);
  // Both ends of the range count: if it runs from 480 to 720, then 720 still shows the line and
  // its box, while 721 shows neither.
  const now = nowMin !== null && nowMin >= coverage.startMin && nowMin <= coverage.endMin ? nowMin : null;
  return (
    <View>
      <View style={styles.row}>
        <View style={[styles.caption, { width: gutter, height: scale.height }]}>
          <Text size={10} color="on-surface-variant">
            Số người
          </Text>
        </View>
        <View
          {...touch}
          testID="coverage-plot"
          accessible
          accessibilityRole="adjustable"
          accessibilityLabel="Biểu đồ số người theo giờ"
          accessibilityHint="Chạm hoặc kéo ngang để xem số người lúc đó"
          onLayout={({ nativeEvent: { layout } }) => setWidth(layout.width)}
          style={[styles.plot, { height: scale.height }]}
        >
          {width > 0 && (
            <>
              <Drawing coverage={coverage} scale={scale} selectedBin={selectedBin} now={now} />
              {labels.map(({ centerMin, value }) => (
                <View
                  key={centerMin}
                  style={[styles.value, { left: scale.x(centerMin) - 14, top: scale.labelTop(value) }]}
                >
                  <Text
                    weight="bold"
                    size={wide ? 13 : 11}
                    color={value ? 'on-surface' : 'warning-amber-strong'}
                    style={styles.valueText}
                  >
                    {value}
                  </Text>
                </View>
              ))}
              {now !== null && (
                <View style={[styles.now, { left: Math.min(scale.x(now) - NOW_WIDTH / 2, width - NOW_WIDTH) }]}>
                  <Text weight="bold" size={10} color="on-primary">
                    Bây giờ {minToHm(now)}
                  </Text>
                </View>
              )}
            </>
          )}
        </View>
      </View>
      <View style={[styles.hours, { marginLeft: gutter }]}>
        {width > 0 &&
          hourLabels(coverage, width, wide).map(({ hour, text, left, align }) => (
            <Text key={hour} size={10} color="on-surface-variant" style={[styles.hour, { left, textAlign: align }]}>
              {text}
            </Text>
          ))}
      </View>
    </View>
  );
}

type TouchParams = Pick<Props, 'selectedBin' | 'onSelectBin' | 'keepSelection'> & { bins: number; width: number };

/** A touch selects a half hour, or unselects the selected one. In a drag only entering another half hour counts. */
function useBinTouch({ bins, width, selectedBin, onSelectBin, keepSelection }: TouchParams) {
  // The bin the finger was last in. It can differ from `selectedBin`: after a tap has unselected
  // bin 4 it is still 4, so a slight movement there doesn't select the bin again.
  const entered = useRef<number | null>(null);
  // Undoes the current touch; set when the touch begins.
  const restore = useRef<() => void>(undefined);
  const binUnder = ({ nativeEvent }: GestureResponderEvent) => binAt(nativeEvent.locationX, width, bins);
  // These handlers are built anew on each render and so see the current `selectedBin`. What has to
  // outlast the renders during a touch is kept in the two refs.
  return {
    // There is no `onResponderTerminationRequest`, so React Native lets a parent such as a scroll
    // view take the touch over, which ends in `onResponderTerminate`.
    onStartShouldSetResponder: () => true,
    onMoveShouldSetResponder: () => true,
    onResponderGrant: (event: GestureResponderEvent) => {
      const bin = binUnder(event);
      // Has to run before `onSelectBin` below, or it would keep the new selection instead of the
      // old one. Without `keepSelection` only the bin is restored, to its value when the touch
      // began.
      restore.current = keepSelection?.() ?? (() => onSelectBin(selectedBin));
      entered.current = bin;
      if (bin !== null) onSelectBin(bin === selectedBin ? null : bin);
    },
    onResponderMove: (event: GestureResponderEvent) => {
      const bin = binUnder(event);
      // Outside the bins the last selection stays. Unlike a tap, entering a bin in a drag selects
      // it without toggling, even if it was the selected one before the touch.
      if (bin === null || bin === entered.current) return;
      entered.current = bin;
      onSelectBin(bin);
    },
    // Lifting the finger has no handler, so a finished tap or drag leaves its selection in place.
    onResponderTerminate: () => restore.current?.(),
    accessibilityActions: [{ name: 'increment' }, { name: 'decrement' }],
    onAccessibilityAction: ({ nativeEvent: { actionName } }: AccessibilityActionEvent) => {
      // No selection counts as -1, so an increment leads to bin 0, and so does a decrement, whose
      // -2 is raised to 0. At the last of eight bins an increment gives 8, which is lowered to 7.
      const next = (selectedBin ?? -1) + (actionName === 'increment' ? 1 : -1);
      onSelectBin(Math.min(bins - 1, Math.max(0, next)));
    },
  };
}

type DrawingProps = { coverage: Coverage; scale: CoverageScale; selectedBin: number | null; now: number | null };

/**
 * Later shapes cover earlier ones, so the selected column stays behind the areas and the line for
 * the present time comes last. The baseline lies half a unit above the bottom edge so that its
 * stroke, 1 wide by default, fits inside the drawing.
 */
function Drawing({ coverage, scale, selectedBin, now }: DrawingProps) {
  const { width, height, binWidth, x } = scale;
  // A shape that doesn't occur may be an empty path, which the checks below skip.
  const { zero, area, miss, border, draft } = coverageShapes(coverage, scale);
  const { draftFill, draftStroke, ...color } = COVERAGE_CHART_COLOR;
  return (
    <Svg width={width} height={height} style={StyleSheet.absoluteFill}>
      {selectedBin !== null && (
        <Rect x={selectedBin * binWidth} width={binWidth} height={height} fill={color.selected} />
      )}
      {!!zero && <Path d={zero} fill={color.zero} />}
      {!!area && <Path d={area} fill={color.area} />}
      {!!miss && <Path d={miss} fill={color.miss} />}
      {!!border && <Path d={border} stroke={hrmPalette['on-primary']} strokeWidth={1.5} />}
      {!!draft && <Path d={draft} fill={draftFill} stroke={draftStroke} strokeWidth={1.5} strokeDasharray={[3, 2]} />}
      <Line x2={width} y1={height - 0.5} y2={height - 0.5} stroke={color.baseline} />
      {now !== null && <Line x1={x(now)} x2={x(now)} y1={14} y2={height} stroke={color.now} strokeWidth={1.5} />}
    </Svg>
  );
}

type SwatchProps = { width?: number; height?: number };

/** For legends: the colour of missing people. */
export const CoverageMissSwatch = ({ width = 12, height = 10 }: SwatchProps) => (
  <View style={{ width, height, borderRadius: 2, backgroundColor: COVERAGE_CHART_COLOR.miss }} />
);

export const CoverageLegendItem = ({ label, swatch }: { label: string; swatch: ReactNode }) => (
  <View style={styles.legendItem}>
    {swatch}
    <Text size={11} color="on-surface-variant">
      {label}
    </Text>
  </View>
);

/**
 * The fixed width lets the box be placed by its left edge: half of it centres the box on the time,
 * and on a plot 300 wide the edge stops at 210, so the box doesn't run out at the right. It must
 * be defined above `styles`, which reads it while the module loads.
 */
const NOW_WIDTH = 90;

/**
 * `value` is 28 wide because the chart puts it 14 to the left of its centre; the two numbers must
 * change together.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  caption: { justifyContent: 'flex-end', alignItems: 'flex-end', paddingRight: 6 },
  // `locationX` is measured from the child under the finger, so no child of the plot may be touchable.
  plot: { flex: 1, pointerEvents: 'box-only' },
  value: { position: 'absolute', width: 28, alignItems: 'center' },
  valueText: {
    paddingHorizontal: 2,
    borderRadius: 4,
    lineHeight: 15,
    backgroundColor: 'rgba(255,255,255,0.82)',
  },
  now: {
    position: 'absolute',
    top: 0,
    width: NOW_WIDTH,
    alignItems: 'center',
    borderRadius: 4,
    backgroundColor: COVERAGE_CHART_COLOR.now,
  },
  hours: { height: 14, backgroundColor: hrmPalette['surface-container-lowest'] },
  legendItem: { flexDirection: 'row', alignItems: 'center', gap: 5 },
  hour: { position: 'absolute', width: HOUR_WIDTH, height: 20, lineHeight: 14 },
});
