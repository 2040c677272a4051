import type { KpiFigures } from '@/services/apis/kpiApi';
import { toMoneyNumber } from '@/utils/money';
import { decimal } from '@/utils/transform/readers';
import { twoDigits } from '@/utils/twoDigits';

export type KpiMonthOption = { year: number; month: number; label: string };

/** This month and the two before it, newest first. */
export const monthOptions = (now: Date): KpiMonthOption[] =>
  [0, 1, 2].map((monthsAgo) => {
    // The first of the month: on a 31st, the same day of a shorter month would slip into the next one.
    const first = new Date(now.getFullYear(), now.getMonth() - monthsAgo, 1);
    const [year, month] = [first.getFullYear(), first.getMonth() + 1];
    return { year, month, label: `${twoDigits(month)}/${year}` };
  });

type Progress = { fill: number; tone: 'green' | 'primary' | 'primary300' | 'red'; text: string };

/** The bar ends at 100 percent; the text shows the real value. */
export function progressOf(percentage: KpiFigures['progress_percentage']): Progress {
  const percent = decimal(percentage);
  const tone = percent >= 100 ? 'green' : percent >= 80 ? 'primary' : percent >= 50 ? 'primary300' : 'red';
  return { fill: Math.min(100, Math.max(0, percent)), tone, text: `${percent.toFixed(1)}%` };
}

export type Level = { level: number; threshold: number; isReached: boolean };
type Targets = Pick<KpiFigures, 'target_levels' | 'achieved_level' | 'next_level' | 'gap_to_next_level'>;

/** The next level to reach, the amount missing to it, and the other levels from the lowest to the highest. */
export function targetsOf({ target_levels, achieved_level, next_level, gap_to_next_level }: Targets) {
  const levels = (target_levels ?? [])
    .map(({ level, threshold }): Level => {
      const isReached = achieved_level != null && level <= achieved_level;
      return { level, threshold: toMoneyNumber(threshold), isReached };
    })
    .sort((one, other) => one.threshold - other.threshold);
  const target = next_level == null ? levels[0] : levels.find(({ level }) => level === next_level);
  const hasGap = next_level != null && gap_to_next_level != null;
  return {
    target,
    gap: hasGap ? toMoneyNumber(gap_to_next_level) : undefined,
    others: levels.length > 1 ? levels.filter(({ level }) => level !== target?.level) : [],
  };
}

/** The average revenue per day, and the projection for the whole month. */
export function monthFigures(revenue: number, remainingDays: number, year: number, month: number) {
  const days = new Date(year, month, 0).getDate();
  const passed = days - remainingDays;
  if (passed <= 0) return {};
  const average = revenue / passed;
  return {
    average: Math.round(average),
    projection: remainingDays > 0 ? Math.round(average * days) : undefined,
  };
}

type Restaurants = readonly unknown[] | null;
type Query = { data?: unknown; isLoading: boolean; isError: boolean };

export type StateLine = { text: string; tone: 'red' | 'grey' };

/** The messages that a KPI page shows above its figures, or instead of them. */
export function stateLines(
  { data, isLoading, isError }: Query,
  restaurants: Restaurants,
  hasRestaurant: boolean,
  emptyText: string,
): StateLine[] {
  if (isLoading) return [];
  const isEmpty = data == null || (Array.isArray(data) && !data.length);
  const lines: (StateLine | false)[] = [
    isError && { text: 'Có lỗi xảy ra khi tải dữ liệu KPI', tone: 'red' },
    isError && { text: 'Vui lòng thử lại sau', tone: 'grey' },
    !restaurants?.length && { text: 'Không tìm thấy thông tin nhà hàng', tone: 'red' },
    !!restaurants?.length && !hasRestaurant && { text: 'Vui lòng chọn nhà hàng để xem chỉ số KPI', tone: 'grey' },
    isEmpty && !isError && hasRestaurant && { text: emptyText, tone: 'grey' },
  ];
  return lines.filter((line) => line !== false);
}
