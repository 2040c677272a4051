/**
 * Stands in for a push service by noting calls and answering from plain fields. Each `fakePush()`
 * has its own state: what a test writes into `device` is what the getters resolve to next, and
 * calling the functions in `listeners` plays a push.
 */
type Listener = (event: never) => void;

/** A push service in memory. `calls` lists what the app has called; through `listeners` a test delivers pushes. */
export function fakePush() {
  const calls: string[] = [];
  const listeners: Record<string, Set<Listener>> = { foregroundWillDisplay: new Set(), click: new Set() };
  const device = { permission: true, subscriptionId: 'subscription' as string | null, optedIn: true, reads: 0 };
  // A call with a value is noted with it, so `login('7')` gives "login 7"; without one, only the
  // name is noted.
  const note = (name: string) => (value?: unknown) => void calls.push(value === undefined ? name : `${name} ${value}`);
  const OneSignal = {
    login: note('login'),
    logout: note('logout'),
    Notifications: {
      clearAll: note('clear'),
      getPermissionAsync: async () => device.permission,
      // Only the two events listed above have a set; any other name throws.
      addEventListener: (name: string, listener: Listener) => void listeners[name]!.add(listener),
      removeEventListener: (name: string, listener: Listener) => void listeners[name]!.delete(listener),
    },
    User: {
      getOnesignalId: async () => 'person',
      pushSubscription: {
        optIn: note('opt in'),
        optOut: note('opt out'),
        getIdAsync: async () => device.subscriptionId,
        getTokenAsync: async () => 'token',
        // Counts each read. `optIn` and `optOut` are only noted, so this answer changes only when
        // the test changes `optedIn`.
        getOptedInAsync: async () => (device.reads++, device.optedIn),
      },
    },
  };
  return { OneSignal, calls, listeners, device };
}
