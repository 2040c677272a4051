import type { HrmColorRole } from '@/theme/hrmPalette';
import type { TeamDayKind, TeamDayLine, TeamDayRow } from './teamDayRules';

export const LINE_COLOR: Record<TeamDayLine['tone'], HrmColorRole> = {
  neutral: 'on-surface',
  danger: 'error-strong',
  warning: 'warning-amber-strong',
  purple: 'tertiary',
};

/** Overdue and absent people are highlighted. */
export const isAlarming = (kind: TeamDayKind): boolean => kind === 'chua' || kind === 'vang';

/** What a row shows. The minutes worked grow with the clock, but are shown only once the shift is done. */
const drawnOf = ({ workedMin, ...row }: TeamDayRow) => JSON.stringify([row, row.kind === 'xong' && workedMin]);

type Drawn = { row: TeamDayRow; tone: string; open?: boolean };

/** For `memo`: each tick of the clock rebuilds all rows, but only those that look different rerender. */
export const isDrawnAlike = (before: Drawn, after: Drawn): boolean =>
  before.tone === after.tone && before.open === after.open && drawnOf(before.row) === drawnOf(after.row);
