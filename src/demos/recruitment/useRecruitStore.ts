/*
 * Keeps the demo's recruitment data, its signed-in person and its pretended list state, and saves
 * them across restarts. Actions that follow a rule go through play, which hands the current data
 * and person to a function of mockWrites and stores the outcome only if it was accepted. Saved
 * state of another version passes through migrateRecruitState before it is used.
 */
import { persistedState } from '@/services/storage';
import { create } from 'zustand';
import { persist } from 'zustand/middleware';
import type { MockRecordFields, MockRecordStatus, MockRuleResult, RecruitMockData } from './demoModel';
import { deleteRecording, recordWalkIn, saveMyRecord, saveRecording, updateWalkInMeta } from './mockWrites';
import { buildBulk } from './seed/buildBulk';
import { buildSeed } from './seed/buildSeed';
import { ME_MANAGER_A } from './seed/seedPeople';
import { upgradeRecruitData, upgradeRecruitDataV2 } from './upgradeRecruitData';

const STORAGE_KEY = 'hrm-recruit-mock-storage';
/**
 * Raising this needs an entry for the previous version in migrateRecruitState. Without one, stored
 * demos of that version are replaced by a new seed.
 */
const VERSION = 3;
const BULK = 30;

/** The state that the list pretends to be in. */
export type DemoViewState = 'binh-thuong' | 'dang-tai' | 'loi' | 'rong';

export type RecruitMockState = {
  data: RecruitMockData;
  /** The person who counts as signed in to the demo. */
  meId: string;
  viewState: DemoViewState;
};

/**
 * Leaves out meId because the store fills in the signed-in person itself.
 */
type WalkIn = Omit<Parameters<typeof recordWalkIn>[1], 'meId'>;

type RecruitStore = RecruitMockState & {
  setMe: (id: string) => void;
  setViewState: (viewState: DemoViewState) => void;
  addBulk: () => void;
  resetDemo: () => void;
  saveRecord: (interviewId: string, fields: MockRecordFields, status: MockRecordStatus) => MockRuleResult;
  recordWalkIn: (walkIn: WalkIn) => MockRuleResult;
  updateWalkInMeta: (interviewId: string, startIso: string, place: string, durationMin: number) => MockRuleResult;
  saveRecording: (interviewId: string, durationSec: number, consent: boolean) => MockRuleResult;
  deleteRecording: (interviewId: string) => MockRuleResult;
};

/**
 * A function, so each reset builds its own seed instead of reusing data from before.
 */
const newState = (): RecruitMockState => ({ data: buildSeed(), meId: ME_MANAGER_A, viewState: 'binh-thuong' });

/** Upgrades the stored state of another version. If that is not possible, the demo starts from the beginning. */
export function migrateRecruitState(stored: Partial<RecruitMockState> | undefined, version: number): RecruitMockState {
  // Version 1 takes both steps, version 2 just the second. Other numbers, such as 0 or 4, find no
  // upgrade and lead to a new state.
  const upgrade = { 1: upgradeRecruitData, 2: upgradeRecruitDataV2 }[version];
  // The upgrades map over the interviews at once, so anything but a list there would throw.
  if (!upgrade || !Array.isArray(stored?.data?.interviews)) return newState();
  return {
    data: upgrade(stored.data),
    meId: stored.meId ?? ME_MANAGER_A,
    viewState: stored.viewState ?? 'binh-thuong',
  };
}

/** Applies a rule for the person who counts as signed in. If it refuses, nothing changes. */
function play(rule: (data: RecruitMockData, meId: string) => MockRuleResult): MockRuleResult {
  // Reads the state at the moment of the call, so two actions in a row build on each other. The
  // store is defined further down, but exists by the time an action can run.
  const { data, meId } = useRecruitStore.getState();
  const result = rule(data, meId);
  if (result.ok) useRecruitStore.setState({ data: result.data });
  return result;
}

export const useRecruitStore = create<RecruitStore>()(
  persist(
    (set) => ({
      ...newState(),
      setMe: (meId) => set({ meId }),
      setViewState: (viewState) => set({ viewState }),
      // Works on the current data, so a second call starts from the result of the first.
      addBulk: () => set(({ data, meId }) => ({ data: buildBulk(data, meId, BULK) })),
      // The new state is merged in, so the actions stay while data, person and list state all go
      // back to their starting values.
      resetDemo: () => set(newState()),
      saveRecord: (interviewId, fields, status) =>
        play((data, meId) => saveMyRecord(data, { interviewId, meId, fields, status })),
      recordWalkIn: (walkIn) => play((data, meId) => recordWalkIn(data, { ...walkIn, meId })),
      updateWalkInMeta: (interviewId, startIso, place, durationMin) =>
        play((data, meId) => updateWalkInMeta(data, { interviewId, meId, startIso, place, durationMin })),
      saveRecording: (interviewId, durationSec, consent) =>
        play((data, meId) => saveRecording(data, { interviewId, meId, durationSec, consent })),
      deleteRecording: (interviewId) => play((data, meId) => deleteRecording(data, { interviewId, meId })),
    }),
    {
      name: STORAGE_KEY,
      version: VERSION,
      storage: persistedState,
      // Leaves out the actions, since functions can't be saved as JSON.
      partialize: ({ data, meId, viewState }) => ({ data, meId, viewState }),
      migrate: (stored, version) => migrateRecruitState(stored as Partial<RecruitMockState> | undefined, version),
    },
  ),
);
