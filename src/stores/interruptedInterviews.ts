import { keyValueStore } from '@/platform/keyValueStore';
import * as secureStore from '@/platform/secureStore';
import { STORAGE_KEYS } from '@/services/storage';

type Store = Pick<typeof keyValueStore, 'getItem' | 'setItem'>;

/** One person's unfinished work, by interview. */
function ownWork<Work extends object>(store: Store, key: string) {
  type Stored = { person: string; works: Record<string, Work> };
  let known: Stored | undefined;

  function read(): Stored {
    try {
      known ??= JSON.parse(store.getItem(key) ?? 'null') as Stored;
    } catch {
      // Some phones have no working encrypted store.
    }
    return (known ??= { person: '', works: {} });
  }
  function write(stored: Stored): void {
    known = stored;
    try {
      store.setItem(key, JSON.stringify(stored));
    } catch {
      // Then it is only kept while the app runs.
    }
  }
  const of = (person: string) => (read().person === person ? read().works : {});
  return {
    of,
    set: (person: string, interviewId: string, work?: Work): void => {
      const { [interviewId]: before, ...others } = of(person);
      if (work || before) write({ person, works: { ...others, ...(work && { [interviewId]: work }) } });
    },
    /** Deletes the work of anybody but `person`, and returns it. */
    forgetOthers: (person?: string): Work[] => {
      const { person: owner, works } = read();
      if (owner === person || !Object.keys(works).length) return [];
      write({ person: '', works: {} });
      return Object.values(works);
    },
  };
}

/**
 * Unfinished work on interviews that survives a restart, for its own person only. Notes are about candidates, so they
 * are encrypted.
 */
export const interruptedInterviews = {
  notes: ownWork<object>(secureStore, STORAGE_KEYS.INTERRUPTED_NOTES),
  takes: ownWork<{ uri: string }>(keyValueStore, STORAGE_KEYS.INTERRUPTED_TAKES),
};

/** Deletes the unfinished work of everybody but `person`; without one, of everybody. */
export async function forgetOthersInterviews(person?: string): Promise<void> {
  interruptedInterviews.notes.forgetOthers(person);
  const takes = interruptedInterviews.takes.forgetOthers(person);
  if (!takes.length) return;
  const { deleteFile } = await import('@/platform/files');
  takes.forEach(({ uri }) => deleteFile(uri));
}
