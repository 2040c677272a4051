/*
 * Renders the copy-week screen and passes it no week or props.
 */
import { RosterCopyWeekScreen } from '@/features/hrm/shifts';

export default function HrmRosterCopyWeekRoute() {
  return <RosterCopyWeekScreen />;
}
