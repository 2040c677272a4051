/*
 * Renders the shift roster; the route contributes only its path.
 */
import { ShiftRosterScreen } from '@/features/hrm/shifts';

export default function HrmShiftRosterRoute() {
  return <ShiftRosterScreen />;
}
