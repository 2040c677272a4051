/*
 * Renders the roster shift editor; `id` isn't passed as a prop.
 */
import { RosterShiftEditScreen } from '@/features/hrm/shifts';

export default function HrmRosterShiftEditRoute() {
  return <RosterShiftEditScreen />;
}
