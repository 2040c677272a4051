/*
 * Renders the swap detail; `id` isn't passed as a prop.
 */
import { SwapDetailScreen } from '@/features/hrm/shifts';

export default function HrmShiftSwapDetailRoute() {
  return <SwapDetailScreen />;
}
