/*
 * Renders the on-behalf correction screen and hands it no parameters.
 */
import { CorrectionOnBehalfScreen } from '@/features/hrm/shifts';

export default function HrmCorrectionOnBehalfRoute() {
  return <CorrectionOnBehalfScreen />;
}
