import Svg, { Path } from 'react-native-svg';
import { TEAM_MONTH_CELL_COLOR } from '@/theme/hrmTones';
import type { AttendanceGridRow } from '../reportsApi';
import { monthCellKind, type MonthCellKind } from './monthRules';

/** The width of a day's cell in the drawing, and how much of it is left free as a gap. */
const CELL = 10;
const GAP = 1.2;

type Props = { days: AttendanceGridRow['days']; dates: readonly string[]; todayIso: string; height: number };

/** One person's month as a single drawing that fills the width: hundreds of rows with a view for each day are slow. */
export function MonthStrip({ days, dates, todayIso, height }: Props) {
  const paths = new Map<MonthCellKind, string>();
  dates.forEach((date, index) => {
    const kind = monthCellKind(days?.[date]);
    paths.set(kind, `${paths.get(kind) ?? ''}M${index * CELL} 0h${CELL - GAP}v${height}h${GAP - CELL}Z`);
  });
  const today = dates.indexOf(todayIso);
  return (
    <Svg width="100%" height={height} viewBox={`0 0 ${dates.length * CELL} ${height}`} preserveAspectRatio="none">
      {[...paths].map(([kind, path]) => (
        <Path key={kind} d={path} fill={TEAM_MONTH_CELL_COLOR[kind]} />
      ))}
      {today >= 0 && <Path d={frame(today * CELL, height)} fill={TEAM_MONTH_CELL_COLOR.today} fillRule="evenodd" />}
    </Svg>
  );
}

/** A frame drawn as a filled shape: the drawing is stretched sideways, and lines would get thicker with it. */
const frame = (x: number, height: number) => {
  const width = CELL - GAP;
  return `M${x} 0h${width}v${height}h${-width}ZM${x + 1.8} 2h${width - 3.6}v${height - 4}h${3.6 - width}Z`;
};
