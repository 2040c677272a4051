/*
 * Checks that the seed data fits together and that bulk data can be added to it repeatedly. The
 * expected numbers are counted from the seed rows and the demo's now, so adding a row or moving
 * one past that instant means changing them here.
 */
import { interviewBucket, myInterviews, walkInScope } from '../mockInterviews';
import { buildBulk } from './buildBulk';
import { buildSeed } from './buildSeed';
import { ME_MANAGER_A, ME_MANAGER_B, RECRUITER } from './seedPeople';

/**
 * Shared by all tests, which works because buildBulk copies the lists it extends.
 */
const seed = buildSeed();
const bucketsOf = (me: string) => {
  // The order of these keys is the order of the numbers expected below: to record, upcoming, past,
  // cancelled.
  const counts = { 'can-ghi': 0, 'sap-toi': 0, 'da-qua': 0, 'da-huy': 0 };
  for (const interview of myInterviews(seed, me)) counts[interviewBucket(interview, me, seed.nowIso)]++;
  return Object.values(counts);
};

test('each manager has interviews, and applications for which a walk-in can be recorded', () => {
  expect(bucketsOf(ME_MANAGER_A)).toEqual([3, 4, 8, 1]);
  expect(bucketsOf(ME_MANAGER_B)).toEqual([1, 2, 1, 0]);
  expect(myInterviews(seed, RECRUITER)).toHaveLength(5);
  expect([ME_MANAGER_A, ME_MANAGER_B].map((me) => walkInScope(seed, me).length)).toEqual([15, 4]);
});

test('ids are unique, and records refer only to ids that exist', () => {
  const { units, people, requisitions, candidates, applications, interviews, titles } = seed;
  // One list for all kinds, so an id may not be reused even between, say, a unit and a title.
  const all = [units, people, requisitions, candidates, applications, interviews, titles].flat().map(({ id }) => id);
  expect(new Set(all).size).toBe(all.length);
  const named = [
    ...applications.flatMap(({ candidateId, unitId, ownerId, requisitionId, titleId }) => [
      ...[candidateId, unitId, ownerId],
      ...[requisitionId, titleId].filter((id) => id !== undefined),
    ]),
    ...interviews.flatMap(({ applicationId, participantIds, records }) => [
      applicationId,
      ...participantIds,
      ...records.map(({ authorId }) => authorId),
    ]),
  ];
  // Comparing with an empty list makes a failure print the ids that don't exist.
  expect(named.filter((id) => !all.includes(id))).toEqual([]);
});

test('thirty past interviews are added once for each manager', () => {
  const more = buildBulk(seed, ME_MANAGER_A, 30);
  const added = more.interviews.slice(seed.interviews.length);
  expect(added).toHaveLength(30);
  expect([0, 1, 29].map((i) => added[i]!.startIso)).toEqual([
    '2026-09-17T04:00:00.000Z',
    '2026-09-17T07:00:00.000Z',
    '2026-09-03T07:00:00.000Z',
  ]);
  // The 15 from the seed plus the 20 of the 30 new applications that are open.
  expect(walkInScope(more, ME_MANAGER_A)).toHaveLength(35);
  expect(buildBulk(more, ME_MANAGER_A, 30).interviews).toHaveLength(more.interviews.length);
  // The ids contain the manager, so the entries of one don't count as already added for the other.
  expect(buildBulk(more, ME_MANAGER_B, 30).interviews).toHaveLength(more.interviews.length + 30);
  expect(buildBulk(seed, 'nobody', 30)).toBe(seed);
});
