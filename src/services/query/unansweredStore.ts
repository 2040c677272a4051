import { create } from 'zustand';
import { persist } from 'zustand/middleware';
import { persistedField, STORAGE_KEYS } from '@/services/storage';
import { currentUserId } from '@/stores/useAuthStore';
import type { UnansweredWrite } from './sureWrite';

type Subject = {
  kind: string;
  orderId?: string;
  taskId?: string;
  /** Milliseconds; a day by default. */
  keptFor?: number;
};

type Entry = UnansweredWrite<unknown, unknown> &
  Subject & {
    /** Who has sent it. */
    by: string;
    /** Stored instead of a request that contains more than is needed to look it up. */
    trace?: object;
  };

const DAY = 24 * 3_600_000;

const isRecent = (each: Entry | null): boolean => !!each && Date.now() < each.at + (each.keptFor ?? DAY);

/** Writes that got no answer. They are stored, because Android may close the app before anybody has looked them up. */
export const useUnansweredStore = create<{ all: readonly Entry[] }>()(
  persist((): { all: readonly Entry[] } => ({ all: [] }), {
    name: STORAGE_KEYS.UNANSWERED_WRITES,
    storage: persistedField('all'),
    partialize: ({ all }) => ({
      // Errors contain whole requests, and can't always be written as JSON.
      all: all.filter(isRecent).map(({ error: _, trace, ...rest }) => ({ ...rest, ...(trace && { request: trace }) })),
    }),
    merge: (stored, now) => ({ all: [...((stored as typeof now | undefined)?.all ?? [])] }),
  }),
);
// Each write removes old entries from the phone, and so does each start: `RootLayout` imports this module.
const { all: stored } = useUnansweredStore.getState();
if (stored.length) useUnansweredStore.setState({ all: stored.filter(isRecent) });

export const currentPerson = (): string => String(currentUserId() ?? '');

type Options<Request> = {
  /**
   * For forms that can be filled in for anything: whether an earlier form has asked for the same. Its other requests are
   * left out.
   */
  isSame?: (earlier: Request, pressed: Request) => boolean;
  /** What to store besides the request, or as its `trace`. */
  fieldsOf?: (request: Request) => object;
};

/** The `memory` of `useSureWrite` for what this person has sent about the subject, also before the app was restarted. */
export function unansweredWrites<Request extends object, Known>(
  subject: Subject,
  { isSame = () => true, fieldsOf }: Options<Request> = {},
) {
  type Write = UnansweredWrite<Request, Known>;
  const by = currentPerson();
  const own = new WeakSet<object>();
  const isOwn = (request: unknown) => own.has(request as Request);
  const concerns = (pressed?: Request) => (each: Entry) =>
    each.by === by &&
    each.kind === subject.kind &&
    each.orderId === subject.orderId &&
    each.taskId === subject.taskId &&
    (!pressed || isOwn(each.request) || isSame(each.request as Request, pressed));
  return {
    /** Whether it was sent from here, not from an earlier screen. */
    isOwn,
    get: (pressed?: Request) =>
      // A screen may stay open for longer than its requests are kept.
      useUnansweredStore
        .getState()
        .all.filter(concerns(pressed))
        .filter((each) => isRecent(each) || isOwn(each.request)) as Write[],
    set: (writes: readonly Write[], pressed?: Request): void => {
      if (pressed) own.add(pressed);
      const isReplaced = concerns(pressed);
      const added = writes.map((each) => ({ ...each, ...subject, by, ...fieldsOf?.(each.request) }));
      useUnansweredStore.setState(({ all }) => ({ all: [...all.filter((each) => !isReplaced(each)), ...added] }));
    },
  };
}
