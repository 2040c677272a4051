/*
 * Renders the weekly pattern list as the index beside `detail`.
 */
import { WeeklyPatternListScreen } from '@/features/hrm/shifts';

export default function HrmWeeklyPatternListRoute() {
  return <WeeklyPatternListScreen />;
}
