import type { HrmColorRole } from '@/theme/hrmPalette';
import type { TeamDayKind, TeamDayLine, TeamDayRow } from './teamDayRules';

export const LINE_COLOR: Record<TeamDayLine['tone'], HrmColorRole> = {
  neutral: 'on-surface',
  danger: 'error-strong',
  warning: 'warning-amber-strong',
  purple: 'tertiary',
};

/** Rows that the eye must find. */
export const isAlarming = (kind: TeamDayKind): boolean => kind === 'chua' || kind === 'vang';

/** Minutes at work grow with the clock; they are shown once they are complete. */
const drawnOf = ({ workedMin, ...row }: TeamDayRow) => JSON.stringify([row, row.kind === 'xong' && workedMin]);

type Drawn = { row: TeamDayRow; tone: string; open?: boolean };

/** A tick of the clock makes every row anew; only those that say something else are drawn again. */
export const isDrawnAlike = (before: Drawn, after: Drawn): boolean =>
  before.tone === after.tone && before.open === after.open && drawnOf(before.row) === drawnOf(after.row);
