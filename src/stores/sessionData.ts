import { storageAsync, STORAGE_KEYS } from '@/services/storage';
import { forgetOthersInterviews } from './interruptedInterviews';

/** Deletes one thing. What it does before its first `await` is done at once. */
type Forget = () => unknown;

/** Runs them side by side: one that fails stops no other. */
const run = (all: readonly Forget[]) => Promise.allSettled(all.map(async (forget) => forget()));

const withSession: Forget[] = [];
const withPerson: Forget[] = [];

/** Says how to forget something that goes whenever a session ends, also by itself. */
export const goneWithSession = (forget: Forget): void => void withSession.push(forget);

/**
 * Says how to forget something with which the same person goes on after an expired session: it goes when they sign out
 * or somebody else signs in. After a new start nobody notices somebody else: what lies on the device names its owner.
 */
export const goneWithPerson = (forget: Forget): void => void withPerson.push(forget);

export const forgetSession = () => run(withSession);
export const forgetPerson = () => run(withPerson);
/** For the first sign-in after a new start, when nobody knows who was the last. */
export const forgetOthers = (person: string) => run([() => forgetOthersInterviews(person)]);

// What lies on the device is listed here: its owner's code may not have run since the app started.
goneWithSession(() => storageAsync.remove(STORAGE_KEYS.HRM_SHIFT_EDIT_RECENT_REASONS));
goneWithSession(() => storageAsync.remove(STORAGE_KEYS.HRM_TEAM_ACCESS_MEMORY));
goneWithPerson(() => storageAsync.remove(STORAGE_KEYS.HRM_UNANSWERED_ATTENDANCE));
goneWithPerson(() => storageAsync.remove(STORAGE_KEYS.WEB_COOKIES_OWNER));
goneWithPerson(() => forgetOthersInterviews());
goneWithSession(async () => (await import('@/services/database/productDatabase')).clearAll());
const startedAt = Date.now();
// Recordings of interviews, and copies of picked ones: an app that was killed has left them where its libraries write.
// Those of today's screens are theirs to delete.
for (const folderName of ['Audio', 'DocumentPicker'])
  goneWithSession(async () => {
    const { cacheFolder } = await import('@/platform/cacheFolder');
    const folder = cacheFolder(folderName);
    const left = folder.names().filter((name) => folder.modified(name) < startedAt);
    left.forEach(folder.remove);
  });
