/*
 * Renders the correction history; the route itself holds no state.
 */
import { CorrectionHistoryScreen } from '@/features/hrm/shifts';

export default function HrmCorrectionHistoryRoute() {
  return <CorrectionHistoryScreen />;
}
