/*
 * Puts together the demo's starting data. Units, people and requisitions are the same values in
 * each result, while the other lists and the guides come from function calls.
 */
import type { RecruitMockData } from '../demoModel';
import { seedGuides, seedTitles } from './seedGuides';
import { seedInterviews } from './seedInterviews';
import { DEMO_NOW_ISO, people, requisitions, seedApplications, seedCandidates, units } from './seedPeople';

export const buildSeed = (): RecruitMockData => ({
  nowIso: DEMO_NOW_ISO,
  units,
  people,
  requisitions,
  candidates: seedCandidates(),
  applications: seedApplications(),
  interviews: seedInterviews(),
  titles: seedTitles(),
  guides: seedGuides(),
});
