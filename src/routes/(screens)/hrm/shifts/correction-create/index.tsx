/*
 * Renders the screen for creating a correction, without any props.
 */
import { CorrectionCreateScreen } from '@/features/hrm/shifts';

export default function HrmCorrectionCreateRoute() {
  return <CorrectionCreateScreen />;
}
