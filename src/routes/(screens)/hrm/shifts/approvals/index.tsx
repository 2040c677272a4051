/*
 * Renders the shift approval inbox; the route adds no props.
 */
import { ShiftApprovalInboxScreen } from '@/features/hrm/shifts';

export default function HrmShiftApprovalsRoute() {
  return <ShiftApprovalInboxScreen />;
}
