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
      // The encrypted store of some phones keeps nothing.
    }
    return (known ??= { person: '', works: {} });
  }
  function write(stored: Stored): void {
    known = stored;
    try {
      store.setItem(key, JSON.stringify(stored));
    } catch {
      // It lasts as long as the app runs.
    }
  }
  const of = (person: string) => (read().person === person ? read().works : {});
  return {
    of,
    set: (person: string, interviewId: string, work?: Work): void => {
      const { [interviewId]: before, ...others } = of(person);
      if (work || before) write({ person, works: { ...others, ...(work && { [interviewId]: work }) } });
    },
    /** Answers what was there of anybody else. */
    forgetOthers: (person?: string): Work[] => {
      const { person: owner, works } = read();
      if (owner === person || !Object.keys(works).length) return [];
      write({ person: '', works: {} });
      return Object.values(works);
    },
  };
}

/** What outlives the app of an interview, for its person alone. Notes tell about candidates: they are encrypted. */
export const interruptedInterviews = {
  notes: ownWork<object>(secureStore, STORAGE_KEYS.INTERRUPTED_NOTES),
  takes: ownWork<{ uri: string }>(keyValueStore, STORAGE_KEYS.INTERRUPTED_TAKES),
};

/** Without a person everybody's goes. */
export async function forgetOthersInterviews(person?: string): Promise<void> {
  interruptedInterviews.notes.forgetOthers(person);
  const takes = interruptedInterviews.takes.forgetOthers(person);
  if (!takes.length) return;
  const { deleteFile } = await import('@/platform/files');
  takes.forEach(({ uri }) => deleteFile(uri));
}
