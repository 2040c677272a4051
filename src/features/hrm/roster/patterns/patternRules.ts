import type { ShiftTemplate, WeeklyPattern, WeeklyPatternDay } from '../../shifts/rostersApi';
import { templateTimeLabel } from '../../shifts/shiftTemplateGroups';

export const PATTERN_WEEKDAYS = ['mon', 'tue', 'wed', 'thu', 'fri', 'sat', 'sun'] as const;

export const PATTERN_WEEKDAY_LABEL: Record<WeeklyPatternDay['day'], string> = {
  mon: 'Thứ 2',
  tue: 'Thứ 3',
  wed: 'Thứ 4',
  thu: 'Thứ 5',
  fri: 'Thứ 6',
  sat: 'Thứ 7',
  sun: 'Chủ nhật',
};

type Days = Pick<WeeklyPattern, 'days'>;

export const patternDay = ({ days }: Days, weekday: WeeklyPatternDay['day']): WeeklyPatternDay | undefined =>
  days?.find(({ day }) => day === weekday);

/** "5 ngày làm · 2 ngày nghỉ"; a weekday that the pattern lacks is free. */
export function patternSummary({ days }: Days): string {
  const work = (days ?? []).filter(({ isOff }) => !isOff).length;
  return `${work} ngày làm · ${7 - work} ngày nghỉ`;
}

export const appliedText = (count: unknown): string =>
  typeof count === 'number' && count > 0 ? `Đã áp dụng ${count} lần` : 'Chưa áp dụng lần nào';

export type PatternDayTexts = {
  isOff: boolean;
  text: string;
  /** The locations that use the template; null if none does, undefined on a day without a known template. */
  places?: string | null;
};

/** What the detail screen says about a weekday. `templates` is undefined while they load. */
export function patternDayTexts(
  day: WeeklyPatternDay | undefined,
  templates: readonly ShiftTemplate[] | undefined,
  isLoading: boolean,
): PatternDayTexts {
  if (day?.isOff) return { isOff: true, text: 'Nghỉ' };
  const template = templates?.find(({ id }) => id === day?.shiftTemplateId);
  if (!template) return { isOff: false, text: isLoading ? 'Đang tải ca mẫu…' : 'Ca mẫu không xác định' };
  return {
    isOff: false,
    text: [template.name, templateTimeLabel(template)].filter(Boolean).join(' · '),
    places: template.locations?.map(({ name }) => name).join(', ') || null,
  };
}
