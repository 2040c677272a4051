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
/** Deletes the files that a library of the phone has written to its cache folder before this time. */
async function tidy(folderName: string, before: number, prefix = ''): Promise<void> {
  const { cacheFolder } = await import('@/platform/cacheFolder');
  const folder = cacheFolder(folderName);
  const left = folder.names().filter((name) => name.startsWith(prefix) && folder.modified(name) < before);
  left.forEach(folder.remove);
}
// An expired session spares files written since the start: the same person may go on with them.
for (const folderName of ['Audio', 'DocumentPicker', 'Camera', 'ImagePicker'])
  goneWithSession(() => tidy(folderName, startedAt));
// Screens delete recordings and picked files themselves, but not all photos.
for (const folderName of ['Camera', 'ImagePicker']) goneWithPerson(() => tidy(folderName, Date.now()));
// Smaller copies of payment photos: react-native-view-shot writes them beside the folders.
goneWithPerson(() => tidy('', Date.now(), 'ReactNative-snapshot-image'));
