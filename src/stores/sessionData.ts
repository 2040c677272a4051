import { storageAsync, STORAGE_KEYS } from '@/services/storage';
import { forgetOthersInterviews } from './interruptedInterviews';

/** Deletes one kind of data. What it does before its first `await` happens at once. */
type Forget = () => unknown;

/** Runs all at the same time; if one fails, the others still run. */
const run = (all: readonly Forget[]) => Promise.allSettled(all.map(async (forget) => forget()));

const withSession: Forget[] = [];
const withPerson: Forget[] = [];

/** Registers a function that deletes something whenever a session ends, even if it expires. */
export const goneWithSession = (forget: Forget): void => void withSession.push(forget);

/**
 * Registers a function that deletes what the same person may go on with after an expired session. It runs when they
 * sign out or somebody else signs in, but not if the app was restarted in between: stored data must name its owner.
 */
export const goneWithPerson = (forget: Forget): void => void withPerson.push(forget);

export const forgetSession = () => run(withSession);
export const forgetPerson = () => run(withPerson);
/** For the first sign-in after a restart, when the app doesn't know who was signed in before. */
export const forgetOthers = (person: string) => run([() => forgetOthersInterviews(person)]);

// Stored data is deleted from here: the module that owns it may not have been loaded since the app started.
goneWithSession(() => storageAsync.remove(STORAGE_KEYS.HRM_SHIFT_EDIT_RECENT_REASONS));
goneWithSession(() => storageAsync.remove(STORAGE_KEYS.HRM_TEAM_ACCESS_MEMORY));
goneWithPerson(() => storageAsync.remove(STORAGE_KEYS.WEB_COOKIES_OWNER));
goneWithPerson(() => forgetOthersInterviews());
goneWithSession(async () => (await import('@/services/database/productDatabase')).clearAll());
const startedAt = Date.now();
// Deletes recordings of interviews, and copies of picked ones, that a killed app has left in the folders of its
// libraries. Files written since the start are deleted by the screens that use them.
for (const folderName of ['Audio', 'DocumentPicker'])
  goneWithSession(async () => {
    const { cacheFolder } = await import('@/platform/cacheFolder');
    const folder = cacheFolder(folderName);
    const left = folder.names().filter((name) => folder.modified(name) < startedAt);
    left.forEach(folder.remove);
  });
