/*
 * Renders one weekly pattern's detail; the path carries no id segment.
 */
import { WeeklyPatternDetailScreen } from '@/features/hrm/shifts';

export default function HrmWeeklyPatternDetailRoute() {
  return <WeeklyPatternDetailScreen />;
}
