/*
 * Renders the swap history and leaves everything else to that screen.
 */
import { SwapHistoryScreen } from '@/features/hrm/shifts';

export default function HrmSwapHistoryRoute() {
  return <SwapHistoryScreen />;
}
