import Svg, { Path } from 'react-native-svg';
import { TEAM_MONTH_CELL_COLOR } from '@/theme/hrmTones';
import type { AttendanceGridRow } from '../reportsApi';
import { monthCellKind, type MonthCellKind } from './monthRules';

/** A cell's width in the drawing, and what of it stays free between neighbours. */
const CELL = 10;
const GAP = 1.2;

type Props = { days: AttendanceGridRow['days']; dates: readonly string[]; todayIso: string; height: number };

/** One person's month as a single drawing, as wide as there is room: a list of hundreds has no views for its days. */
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

/** Drawn as a surface: a line would get as much wider as the drawing. */
const frame = (x: number, height: number) => {
  const width = CELL - GAP;
  return `M${x} 0h${width}v${height}h${-width}ZM${x + 1.8} 2h${width - 3.6}v${height - 4}h${3.6 - width}Z`;
};
