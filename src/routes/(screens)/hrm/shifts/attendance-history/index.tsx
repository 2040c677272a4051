/*
 * Renders the attendance history and passes nothing from the route.
 */
import { AttendanceHistoryScreen } from '@/features/hrm/shifts';

export default function HrmAttendanceHistoryRoute() {
  return <AttendanceHistoryScreen />;
}
