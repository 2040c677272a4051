import { taskLine } from '@/utils/taskLine';

type PushOperations = {
  loginUser: (userId: string) => Promise<void>;
  logoutUser: () => Promise<void>;
  registerDevice: () => Promise<void>;
};

/**
 * Keeps this device on the pushes of whoever is signed in, and of nobody else. The answered function is told of every
 * sign-in and sign-out; what a newer one has overtaken stops at its next step.
 */
export function pushFollower({ loginUser, logoutUser, registerDevice }: PushOperations) {
  const inTurn = taskLine();
  let newest: symbol | undefined;
  /** Null is nobody. At first the service may still know the person of the app's last run. */
  let knownAs: string | null | undefined;

  return (userId: string | null, registerAfter = 0): Promise<void> => {
    const own = (newest = Symbol());
    const isOver = () => own !== newest;
    return inTurn(async () => {
      if (isOver()) return;
      // Whoever only opens the app again keeps the notifications in the tray.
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
