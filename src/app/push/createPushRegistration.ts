import { serialQueue } from '@/utils/serialQueue';

type PushOperations = {
  loginUser: (userId: string) => Promise<void>;
  logoutUser: () => Promise<void>;
  registerDevice: () => Promise<void>;
};

/**
 * This device gets the pushes of the person who is signed in, and of nobody else. Call the returned function at every
 * sign-in and sign-out: steps that still run for an earlier one then stop.
 */
export function createPushRegistration({ loginUser, logoutUser, registerDevice }: PushOperations) {
  const inTurn = serialQueue();
  let newest: symbol | undefined;
  /** Null is nobody. At first the service may still know the person of the app's last run. */
  let knownAs: string | null | undefined;

  return (userId: string | null, registerAfter = 0): Promise<void> => {
    const own = (newest = Symbol());
    const isOver = () => own !== newest;
    return inTurn(async () => {
      if (isOver()) return;
      // Opening the app again, as the same person, leaves the notifications in the tray.
      if (knownAs || (knownAs === undefined && !userId)) {
        // The next log-in replaces a person whom the service didn't let go.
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
