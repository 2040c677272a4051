/*
 * Remembers for each user whether they had a team, and keeps that in storage between starts. An
 * answer is stored again only if it differs or is at least a day old, which spares needless
 * writes. What comes back from storage is checked entry by entry, and clearing empties both memory
 * and storage.
 */
import { persistedField, STORAGE_KEYS } from '@/services/storage';
import { create } from 'zustand';
import { persist } from 'zustand/middleware';
import { goneWithSession } from './sessionData';

type Entry = { hasTeam: boolean; /** Milliseconds. */ savedAt: number };
type ByUser = Readonly<Record<string, Entry>>;

/** Whether each user had a team at the last answer. Used while the team summary is loading or can't be fetched. */
type HrmTeamAccessMemoryState = {
  byUser: ByUser;
  remember: (userId: string | number, hasTeam: boolean, savedAt?: number) => void;
  /** Forgets every user's answer. */
  clear: () => void;
};

const DAY = 86_400_000;

const isEntry = (value: unknown): value is Entry => {
  const entry = value as Partial<Entry> | null;
  // A null entry fails here without throwing, and so does a time that is a text or NaN.
  return typeof entry?.hasTeam === 'boolean' && Number.isFinite(entry.savedAt);
};

/**
 * Drops broken entries one by one, so a single bad one doesn't cost the other users their answers.
 */
const readEntries = (stored: unknown): ByUser =>
  Object.fromEntries(Object.entries(stored ?? {}).filter((pair): pair is [string, Entry] => isEntry(pair[1])));

export const useHrmTeamAccessMemory = create<HrmTeamAccessMemoryState>()(
  persist(
    (set, get) => ({
      byUser: {},
      remember: (userId, hasTeam, savedAt = Date.now()) => {
        const known = get().byUser[userId];
        // The same answer is written once a day.
        if (known?.hasTeam === hasTeam && savedAt - known.savedAt < DAY) return;
        set(({ byUser }) => ({ byUser: { ...byUser, [userId]: { hasTeam, savedAt } } }));
      },
      clear: () => {
        set({ byUser: {} });
        // Must come after `set`, which itself writes to storage; the other way round, an empty
        // record would be stored again.
        useHrmTeamAccessMemory.persist.clearStorage();
      },
    }),
    {
      name: STORAGE_KEYS.HRM_TEAM_ACCESS_MEMORY,
      storage: persistedField('byUser'),
      merge: (stored, state) => ({
        ...state,
        byUser: readEntries((stored as Partial<HrmTeamAccessMemoryState>)?.byUser),
      }),
    },
  ),
);

goneWithSession(useHrmTeamAccessMemory.getState().clear);
