/*
 * Renders the shift list as the index of the shifts routes.
 */
import { ShiftListScreen } from '@/features/hrm/shifts';

export default function HrmShiftsRoute() {
  return <ShiftListScreen />;
}
