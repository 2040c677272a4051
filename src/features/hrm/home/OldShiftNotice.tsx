import { HrmRetryRow } from '@/components/hrm';
import type { HomeShifts } from './useHomeShifts';

/** Says that the shift shown may be outdated. Below the buttons, so that it doesn't move them under a thumb. */
export const OldShiftNotice = ({ day: { isOld, onRetry } }: { day: HomeShifts }) =>
  isOld && <HrmRetryRow text="Ca và giờ công có thể đã cũ." onRetry={onRetry} />;
