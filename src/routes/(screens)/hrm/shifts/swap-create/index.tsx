/*
 * Renders `StaffShiftSwapScreen` under the swap-create path, without any props.
 */
import { StaffShiftSwapScreen } from '@/features/hrm/shifts';

export default function HrmShiftSwapCreateRoute() {
  return <StaffShiftSwapScreen />;
}
