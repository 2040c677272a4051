/*
 * Renders the user's own corrections, without props from the route.
 */
import { MyCorrectionsScreen } from '@/features/hrm/shifts';

export default function HrmMyCorrectionsRoute() {
  return <MyCorrectionsScreen />;
}
