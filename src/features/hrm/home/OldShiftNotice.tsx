import { HrmRetryRow } from '@/components/hrm';
import type { HomeShifts } from './useHomeShifts';

/** Of a shift and its hours that may have changed since. It stands under the buttons: a thumb is on its way to them. */
export const OldShiftNotice = ({ day: { isOld, onRetry } }: { day: HomeShifts }) =>
  isOld && <HrmRetryRow text="Ca và giờ công có thể đã cũ." onRetry={onRetry} />;
