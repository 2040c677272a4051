/*
 * Checks how requests of both kinds are merged, filtered and named, and how their audit trail is
 * turned into timeline steps. The filter is tested from both ends, since `statusParams` may ask
 * for more than the filter wants and `mergeEntries` then has to drop the rest.
 */
import type { CorrectionRequest, Regularization } from '../shiftRequestsApi';
import { buildAuditSteps, entryTitle, mergeEntries, statusParams } from './correctionEntries';

/**
 * The cast allows records with just the fields that a test needs.
 */
const correction = (id: string, more: Partial<CorrectionRequest> = {}) =>
  ({ id, status: 'pending', ...more }) as CorrectionRequest;
const regularization = (id: string, more: Partial<Regularization> = {}) =>
  ({ id, status: 'pending', ...more }) as Regularization;

test('corrections and regularizations are in one list, the newest first, those without a time last', () => {
  const entries = mergeEntries(
    [correction('1'), correction('2', { submittedAt: '2025-03-10T08:00:00Z' })],
    [
      regularization('2', { createdAt: '2025-03-10T08:00:00Z' }),
      regularization('3', { createdAt: '2025-03-11T08:00:00Z', status: 'returned' }),
    ],
    'all',
  );
  // `c-2` and `r-2` have equal times, so the stable sort leaves the correction first, as it was
  // put in. `c-1` has an empty `sortAt`, which is less than any date text.
  expect(entries.map(({ key }) => key)).toEqual(['r-3', 'c-2', 'r-2', 'c-1']);
});

test.each([
  ['all', {}, {}],
  ['returned', {}, {}],
  ['pending', { status: 'pending' }, { status: 'pending' }],
  ['cancelled', { status: 'cancelled' }, {}],
  ['expired', { status: 'expired' }, {}],
] as const)('only requests that match the filter "%s" are listed', (filter, corrections, others) => {
  expect(statusParams(filter)).toEqual({ correction: corrections, regularization: others });
  const statuses = (['pending', 'returned', 'cancelled', 'expired'] as const).map((status) =>
    regularization(status, { status }),
  );
  const kept = mergeEntries([], statuses, filter).map(({ record }) => record.status);
  expect(kept).toEqual(filter === 'all' ? statuses.map(({ status }) => status) : [filter]);
});

test.each([
  [{ requestedCheckIn: 'x', requestedCheckOut: 'x' }, 'Sửa giờ vào & ra'],
  [{ requestedCheckIn: 'x' }, 'Sửa giờ vào'],
  [{ requestedCheckOut: 'x' }, 'Sửa giờ ra'],
  [{}, 'Chỉnh công'],
])('a correction with %j is called %s', (more, title) =>
  expect(entryTitle({ kind: 'correction', key: '', sortAt: '', record: correction('1', more) })).toBe(title),
);

// `constructor` is also a property that plain objects inherit. The lookups of label and visual
// must miss it, or the title would hold a function instead of the code.
test('an unknown step of the audit trail is shown with the service’s own code', () => {
  const timestamp = '2025-03-10T08:00:00Z';
  expect(buildAuditSteps([{ action: 'constructor', actorRole: 'hr', reason: 'vì sao', timestamp }])).toEqual([
    { title: 'constructor · hr', subtitle: 'vì sao', time: '10/03/2025 15:00' },
  ]);
  // `toMatchObject` leaves out the time, which the case above already covers: 08:00 UTC is 15:00
  // in Vietnam.
  expect(buildAuditSteps([{ action: 'returned', timestamp }])[0]).toMatchObject({ title: 'Trả lại', tone: 'warning' });
});
