/*
 * Renders `ManagerShiftAssignScreen` under the roster-assign path, without any props.
 */
import { ManagerShiftAssignScreen } from '@/features/hrm/shifts';

export default function HrmManagerShiftAssignRoute() {
  return <ManagerShiftAssignScreen />;
}
