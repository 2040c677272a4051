/*
 * Renders the check-in screen, imported from its own module without props.
 */
import { CheckinScreen } from '@/features/hrm/shifts/checkin/CheckinScreen';

export default function HrmCheckinRoute() {
  return <CheckinScreen />;
}
