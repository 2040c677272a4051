/*
 * Holds the state of the recruitment demo in a zustand store and keeps a copy in storage under one
 * key. Actions take one of two ways: `play` runs a rule that may refuse, `change` merges a plain
 * patch, and both give `update` a function from the old state to the new. Stored text comes in
 * through `decode`, which upgrades older versions or starts afresh. `update` is built from the
 * store's own getter and setter and assigned after it, so actions must not be called before this
 * module has loaded.
 */
import { create } from 'zustand';
import { storedMap } from '@/stores/storedMap';
import type { MockRecordFields, MockRecordStatus, MockRuleResult, RecruitMockData } from './demoModel';
import { deleteRecording, recordWalkIn, saveMyRecord, saveRecording, updateWalkInMeta } from './mockWrites';
import { buildBulk } from './seed/buildBulk';
import { buildSeed } from './seed/buildSeed';
import { ME_MANAGER_A } from './seed/seedPeople';
import { upgradeRecruitData, upgradeRecruitDataV2 } from './upgradeRecruitData';

const STORAGE_KEY = 'hrm-recruit-mock-storage';
/**
 * When this goes up, the old number needs an entry in `migrateRecruitState`; without one, a demo
 * stored under it is replaced by a new one.
 */
const VERSION = 3;
const BULK = 30;

/** What the list pretends. */
export type DemoViewState = 'binh-thuong' | 'dang-tai' | 'loi' | 'rong';

export type RecruitMockState = {
  data: RecruitMockData;
  /** Whoever the demo is played as. */
  meId: string;
  viewState: DemoViewState;
};

/**
 * Callers leave out `meId`, because the store adds its own.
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
 * A function, so that the seed is built again for each start, reset or unusable stored text.
 */
const newState = (): RecruitMockState => ({ data: buildSeed(), meId: ME_MANAGER_A, viewState: 'binh-thuong' });

/** Of another version than today's; what can't be brought up to date is given up. */
export function migrateRecruitState(stored: Partial<RecruitMockState> | undefined, version: number): RecruitMockState {
  // Any number but 1 and 2 finds no upgrade here, a higher one such as 4 included, and so leads to
  // a new state.
  const upgrade = { 1: upgradeRecruitData, 2: upgradeRecruitDataV2 }[version];
  if (!upgrade || !Array.isArray(stored?.data?.interviews)) return newState();
  return {
    data: upgrade(stored.data),
    meId: stored.meId ?? ME_MANAGER_A,
    viewState: stored.viewState ?? 'binh-thuong',
  };
}

/**
 * Handles any value: for null, `JSON.parse` yields null, taking `state` from it throws, and the
 * catch returns a new state. An upgrade that throws ends there too.
 */
function decode(text: unknown): RecruitMockState {
  try {
    const { state, version } = JSON.parse(text as string) as { state: Partial<RecruitMockState>; version: number };
    // Stored fields win over the new state's, and a field that the stored state lacks keeps its
    // starting value.
    return version === VERSION ? { ...newState(), ...state } : migrateRecruitState(state, version);
  } catch {
    return newState();
  }
}

const encode = ({ data, meId, viewState }: RecruitMockState) =>
  JSON.stringify({ state: { data, meId, viewState }, version: VERSION });

/** Applies a rule as whoever the demo is played as; what it refuses changes nothing. */
function play(rule: (data: RecruitMockData, meId: string) => MockRuleResult): MockRuleResult {
  // Set from inside the function given to `update`. If that function runs more than once, the
  // first result is the one returned.
  let answer: MockRuleResult | undefined;
  void update((state) => {
    const result = rule(state.data, state.meId);
    answer ??= result;
    return result.ok ? { ...state, data: result.data } : state;
  });
  // Holds only as long as `update` runs its function before it returns.
  return answer!;
}
const change = (changed: (state: RecruitMockState) => Partial<RecruitMockState>) =>
  void update((state) => ({ ...state, ...changed(state) }));

export const useRecruitStore = create<RecruitStore>()(() => ({
  ...newState(),
  setMe: (meId) => change(() => ({ meId })),
  setViewState: (viewState) => change(() => ({ viewState })),
  addBulk: () => change(({ data, meId }) => ({ data: buildBulk(data, meId, BULK) })),
  // Puts back all three fields, so the person played and the view state are reset together with
  // the data.
  resetDemo: () => change(newState),
  saveRecord: (interviewId, fields, status) =>
    play((data, meId) => saveMyRecord(data, { interviewId, meId, fields, status })),
  recordWalkIn: (walkIn) => play((data, meId) => recordWalkIn(data, { ...walkIn, meId })),
  updateWalkInMeta: (interviewId, startIso, place, durationMin) =>
    play((data, meId) => updateWalkInMeta(data, { interviewId, meId, startIso, place, durationMin })),
  saveRecording: (interviewId, durationSec, consent) =>
    play((data, meId) => saveRecording(data, { interviewId, meId, durationSec, consent })),
  deleteRecording: (interviewId) => play((data, meId) => deleteRecording(data, { interviewId, meId })),
}));

const { update } = storedMap<RecruitMockState>({
  key: STORAGE_KEY,
  get: useRecruitStore.getState,
  set: useRecruitStore.setState,
  decode,
  encode,
});
// An upgraded state is written at once.
void update((state) => state);
