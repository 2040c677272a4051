import { serialQueue } from '@/utils/serialQueue';

type PushOperations = {
  loginUser: (userId: string) => Promise<void>;
  logoutUser: () => Promise<void>;
  registerDevice: () => Promise<void>;
};

/**
 * Lets this device receive the pushes of the person signed in, and of nobody else. Call the returned function at every
 * sign-in and sign-out: steps still running for an earlier call then stop.
 */
export function createPushRegistration({ loginUser, logoutUser, registerDevice }: PushOperations) {
  const inTurn = serialQueue();
  let newest: symbol | undefined;
  /** Null means nobody. Undefined at first: the service may still know the person of the app's last run. */
  let knownAs: string | null | undefined;

  return (userId: string | null, registerAfter = 0): Promise<void> => {
    const own = (newest = Symbol());
    const isOver = () => own !== newest;
    return inTurn(async () => {
      if (isOver()) return;
      // After a restart with somebody signed in, don't log out first: that would clear their notifications.
      if (knownAs || (knownAs === undefined && !userId)) {
        // If this fails, the next log-in replaces the old person anyway.
        await logoutUser().then(
          () => (knownAs = null),
          () => {},
        );
      }
      if (!userId || isOver()) return;
      knownAs = userId;
      await loginUser(userId);
      if (registerAfter) await new Promise((done) => setTimeout(done, registerAfter));
      if (!isOver()) await registerDevice();
    }).catch(() => {});
  };
}
