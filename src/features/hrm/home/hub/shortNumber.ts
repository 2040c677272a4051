import { dashboardNumber } from '../../reports/dashboardFigures';

/** Hours or days with at most one decimal; a missing figure is no 0. */
export const shortNumber = (value: number | null | undefined): string =>
  typeof value === 'number' ? dashboardNumber(value) : '—';

/** "88%" */
export const wholePercent = (value: number | null | undefined): string =>
  typeof value === 'number' ? `${Math.round(value)}%` : '—';
