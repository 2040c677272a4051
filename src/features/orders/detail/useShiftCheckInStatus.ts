import { useAuthStore } from '@/stores/useAuthStore';
import { useShiftStore } from '@/stores/useShiftStore';

/** True while the person still has to check in to a shift before taking orders. */
export function useShiftCheckInStatus(): boolean {
  const isAsked = useAuthStore(({ user }) => !user || user.needToCheckIn === true);
  const isCheckedIn = useShiftStore(({ currentShift }) => currentShift?.checkInStatus === 'checkedIn');
  return isAsked && !isCheckedIn;
}
