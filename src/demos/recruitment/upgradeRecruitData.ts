/*
 * Brings stored demo data up to the current shape by filling its gaps from a newly built seed.
 * Each step first repairs the stored rows and then appends the seed rows whose ids are missing.
 * Data of version 1 passes through both steps, data of version 2 through the second alone.
 */
import { DEFAULT_DURATION_MIN } from '@/features/recruitment/interviewTimes';
import type { MockInterview, RecruitMockData } from './demoModel';
import { buildSeed } from './seed/buildSeed';
import { titleIdFor } from './seed/seedPeople';

// Upgrades what an older version of the demo has stored. Missing rows and fields are added, existing ones kept.

const withMissing = <Row extends { id: string }>(stored: readonly Row[] = [], seed: readonly Row[]): Row[] => [
  ...stored,
  ...seed.filter(({ id }) => !stored.some((row) => row.id === id)),
];

/**
 * Stored rows come first and win over seed rows with the same id, so edited names survive. A seed
 * row that isn't stored counts as missing and is added.
 */
const withSeedRows = (data: RecruitMockData, seed: RecruitMockData): RecruitMockData => ({
  ...data,
  people: withMissing(data.people, seed.people),
  candidates: withMissing(data.candidates, seed.candidates),
  applications: withMissing(data.applications, seed.applications),
  interviews: withMissing(data.interviews, seed.interviews),
});

/** In version 1, interviews had neither notes nor recordings, applications no job title, and there were no guides. */
export function upgradeRecruitDataV1(data: RecruitMockData): RecruitMockData {
  const seed = buildSeed();
  // An empty note is kept, since ?? gives way only to null and undefined. If the seed has no note
  // either, the field is left out, while recordings fall back to an empty list.
  const interviews = data.interviews.map((interview): MockInterview => {
    const seeded = seed.interviews.find(({ id }) => id === interview.id);
    const note = interview.note ?? seeded?.note;
    return {
      ...interview,
      ...(note !== undefined && { note }),
      recordings: (interview.recordings as MockInterview['recordings'] | undefined) ?? seeded?.recordings ?? [],
    };
  });
  // The casts admit that old data may lack lists which the type promises. Without applications,
  // the empty list is filled from the seed.
  const applications = (data.applications as RecruitMockData['applications'] | undefined)?.map((application) =>
    application.titleId ? application : { ...application, ...titleIdFor(application.position) },
  );
  return {
    ...withSeedRows({ ...data, interviews, applications: applications ?? [] }, seed),
    titles: (data.titles as RecruitMockData['titles'] | undefined) ?? seed.titles,
    guides: (data.guides as RecruitMockData['guides'] | undefined) ?? seed.guides,
  };
}

/** Up to version 2, interviews could lack a length. */
export function upgradeRecruitDataV2(data: RecruitMockData): RecruitMockData {
  // Zero, negative and missing lengths get the default, while a stored 600 stays 600.
  const interviews = data.interviews.map((interview) =>
    typeof interview.durationMin === 'number' && interview.durationMin > 0
      ? interview
      : { ...interview, durationMin: DEFAULT_DURATION_MIN },
  );
  return withSeedRows({ ...data, interviews }, buildSeed());
}

/**
 * Both steps add seed rows, but the second finds their ids already there, so nothing is doubled.
 */
export const upgradeRecruitData = (data: RecruitMockData): RecruitMockData =>
  upgradeRecruitDataV2(upgradeRecruitDataV1(data));
