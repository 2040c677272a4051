import { type Coverage, type CoverageBin, headcountOf } from './coverageModel';

const LABEL_HEIGHT = 15;
const LABEL_GAP = 2;
export const HOUR_WIDTH = 32;
/** Space that the label of the last hour needs, so that it doesn't overlap its neighbour. */
const ROOM_FOR_LAST = 34;

export type CoverageScale = ReturnType<typeof coverageScale>;

/** Converts minutes and numbers of people to positions in a plot of this width. */
export function coverageScale({ startMin, endMin, bins, maxValue }: Coverage, width: number, wide: boolean) {
  const plot = wide ? 112 : 72;
  const height = plot + 18;
  const unit = (plot - LABEL_HEIGHT - 3) / maxValue;
  return {
    width,
    height,
    binWidth: width / bins.length,
    x: (minute: number) => ((minute - startMin) / (endMin - startMin)) * width,
    y: (people: number) => height - people * unit,
    labelTop: (people: number) => height - people * unit - LABEL_HEIGHT - LABEL_GAP,
  };
}

const box = (left: number, top: number, width: number, bottom: number) =>
  `M${left} ${top}h${width}V${bottom}h${-width}Z`;

/** The outline around the drafts of consecutive half hours: along their top, and back along their bottom. */
function draftOutline(run: readonly CoverageBin[], { binWidth, y }: CoverageScale): string {
  const points: [number, number][] = [];
  for (const bin of run)
    points.push([bin.index * binWidth, y(headcountOf(bin))], [(bin.index + 1) * binWidth, y(headcountOf(bin))]);
  for (const bin of [...run].reverse())
    points.push([(bin.index + 1) * binWidth, y(bin.scheduled)], [bin.index * binWidth, y(bin.scheduled)]);
  return `M${points.map((point) => point.join(' ')).join('L')}Z`;
}

/** One path for each colour of the chart: a whole day is drawn by a few shapes. */
export function coverageShapes({ bins }: Coverage, scale: CoverageScale) {
  const { binWidth, height, y } = scale;
  const shapes = { zero: '', area: '', miss: '', border: '', draft: '' };
  let run: CoverageBin[] = [];
  for (const bin of bins) {
    const left = bin.index * binWidth;
    const attended = bin.scheduled - bin.missing;
    if (headcountOf(bin) === 0) shapes.zero += box(left, height - 3, binWidth, height);
    // A little wider, so that no light shows between neighbours.
    if (attended > 0) shapes.area += box(left, y(attended), binWidth + 0.6, height);
    if (bin.missing > 0) shapes.miss += box(left, y(bin.scheduled), binWidth + 0.6, y(attended));
    if (attended > 0 && bin.missing > 0) shapes.border += `M${left} ${y(attended)}h${binWidth}`;

    if (bin.draft > 0) run.push(bin);
    if (run.length && (bin.draft === 0 || bin === bins.at(-1))) {
      shapes.draft += draftOutline(run, scale);
      run = [];
    }
  }
  return shapes;
}

type HourLabel = { hour: number; text: string; left: number; align: 'left' | 'center' | 'right' };

/** The hours under the chart; the first and the last stay within it. */
export function hourLabels(
  { startMin, endMin }: Pick<Coverage, 'startMin' | 'endMin'>,
  width: number,
  wide: boolean,
): HourLabel[] {
  const [first, last] = [Math.ceil(startMin / 60), Math.floor(endMin / 60)];
  const step = wide ? 1 : 3;
  const hours: number[] = [];
  for (let hour = first; hour <= last; hour += step) hours.push(hour);
  const gap = last - hours.at(-1)!;
  const hasRoom = (gap * 60 * width) / (endMin - startMin) >= ROOM_FOR_LAST;
  if (gap >= 2 && hasRoom) hours.push(last);
  return hours.map((hour) => {
    const x = ((hour * 60 - startMin) / (endMin - startMin)) * width;
    const text = `${((hour % 24) + 24) % 24}h`;
    if (hour * 60 === startMin) return { hour, text, left: x, align: 'left' };
    if (hour * 60 === endMin) return { hour, text, left: x - HOUR_WIDTH, align: 'right' };
    return { hour, text, left: x - HOUR_WIDTH / 2, align: 'center' };
  });
}

/** The half hour under a finger; beyond the sides the first or the last. */
export const binAt = (x: number, width: number, bins: number): number | null =>
  width > 0 ? Math.min(bins - 1, Math.max(0, Math.floor((x / width) * bins))) : null;
