import { sendFinishedDishes } from '@/features/kitchen/data/localDoneSync';
import { endElsewhere } from '@/features/hrm/shifts/checkin/checkinTexts';
import { attendanceOnItsWay } from '@/features/hrm/shifts/checkin/useAttendanceWrite';
import { showToast } from '@/platform/toast';
import { signOut } from '@/services/apis/authApi';
import { logoutUser } from '@/services/push/pushSession';
import { useAppMutation } from '@/services/query/useAppMutation';
import { storedToken } from '@/services/storedToken';
import { forgetPerson } from '@/stores/sessionData';
import { useAuthStore } from '@/stores/useAuthStore';
import { withTimeout } from '@/utils/withTimeout';

async function signOutHere(attendance: ReturnType<typeof attendanceOnItsWay>): Promise<void> {
  const { isSent, outcome = { kind: isSent ? 'unknown' : 'notDone', error: undefined } } = attendance ?? {};
  const session = useAuthStore.getState();
  await session.logout();
  // While the device was being cleared, the next person may have signed in: what follows would sign them out.
  if (useAuthStore.getState().isLoggedIn) return;
  session.reset();
  // Shown after the toast of the sign-out, which would replace it.
  const toast = attendance && endElsewhere(outcome);
  if (toast) showToast(toast);
  await forgetPerson();
}

/**
 * Finished dishes and a check-in in progress can be sent only before the sign-out, but a slow connection must not delay
 * it for more than this many milliseconds.
 */
const LONGEST = 2000;
const sendWhatIsLeft = () =>
  withTimeout(LONGEST, () => Promise.allSettled([sendFinishedDishes(), attendanceOnItsWay()?.end])).catch(() => {});

/** Signs out on the server and, whatever it answers, on this device. */
export const useLogoutMutation = () =>
  useAppMutation({
    onMutate: attendanceOnItsWay,
    mutationFn: async () => {
      // Closing the app now must still count as a sign-out: the next start must not restore this person.
      await storedToken.remove();
      await sendWhatIsLeft();
      return signOut();
    },
    showToastError: false,
    onSuccess: () => logoutUser().catch(() => {}),
    onSettled: (_data, _error, _variables, attendance) => signOutHere(attendance),
  });
