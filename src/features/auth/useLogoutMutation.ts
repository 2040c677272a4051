import { sendFinishedDishes } from '@/features/kitchen/data/localDoneSync';
import { signOut } from '@/services/apis/authApi';
import { logoutUser } from '@/services/push/pushSession';
import { useAppMutation } from '@/services/query/useAppMutation';
import { storedToken } from '@/services/storedToken';
import { forgetPerson } from '@/stores/sessionData';
import { useAuthStore } from '@/stores/useAuthStore';
import { withinTime } from '@/utils/withinTime';

async function signOutHere(): Promise<void> {
  const session = useAuthStore.getState();
  await session.logout();
  // Clearing takes a moment in which the next person may have signed in; what follows would sign them out.
  if (useAuthStore.getState().isLoggedIn) return;
  session.reset();
  await forgetPerson();
}

/** The service takes them only from somebody who is signed in; nobody is kept here by a slow connection. */
const LONGEST = 2000;
const sendWhatIsLeft = () => withinTime(LONGEST, sendFinishedDishes).catch(() => {});

/** Signs out on the server and, whatever it answers, on this device. */
export const useLogoutMutation = () =>
  useAppMutation({
    mutationFn: async () => {
      // Who closes the app meanwhile has signed out all the same: the next person's start must not find them.
      await storedToken.remove();
      await sendWhatIsLeft();
      return signOut();
    },
    showToastError: false,
    onSuccess: () => logoutUser().catch(() => {}),
    onSettled: signOutHere,
  });
