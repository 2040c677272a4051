import * as secureStore from '@/platform/secureStore';
import { STORAGE_KEYS } from '@/services/storage';

const KEY = STORAGE_KEYS.INTERRUPTED_INTERVIEWS;

type Works = { notes: object; takes: { uri: string } };
type Stored = { person: string } & { [Kind in keyof Works]: Record<string, Works[Kind]> };

const NOTHING: Stored = { person: '', notes: {}, takes: {} };
let known: Stored | undefined;

function read(): Stored {
  try {
    known ??= (JSON.parse(secureStore.getItem(KEY) ?? 'null') as Stored | null) ?? NOTHING;
  } catch {
    known = NOTHING;
  }
  return known;
}

function write(stored: Stored): void {
  known = stored;
  try {
    secureStore.setItem(KEY, JSON.stringify(stored));
  } catch {
    // The encrypted store of some phones keeps nothing: then it lasts as long as the app runs.
  }
}

const ownedBy = (person: string): Stored => (read().person === person ? read() : { ...NOTHING, person });

/** What an expired session has interrupted, by interview: it outlives the app, for its person alone. */
export const interruptedInterviews = {
  get: (person: string, kind: keyof Works) => ownedBy(person)[kind],
  set: <Kind extends keyof Works>(person: string, kind: Kind, interviewId: string, work?: Works[Kind]): void => {
    const stored = ownedBy(person);
    const { [interviewId]: before, ...others } = stored[kind];
    if (work || before) write({ ...stored, [kind]: { ...others, ...(work && { [interviewId]: work }) } });
  },
  /** Whose recordings they are is gone: the files go, too. */
  forgetOthers: async (person?: string): Promise<void> => {
    const { person: owner, takes } = read();
    if (!owner || owner === person) return;
    known = NOTHING;
    const { deleteFile } = await import('@/platform/files');
    Object.values(takes).forEach(({ uri }) => deleteFile(uri));
    write(known);
  },
};
