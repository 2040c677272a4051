/*
 * Checks which listed request `findFiledRequest` takes for the one just sent. Both list calls are
 * mocked, and each test sets the answer it needs before the look-up runs.
 */
import * as api from '../shiftRequestsApi';
import type { Filing } from './correctionForm';
import { findFiledRequest } from './findFiledRequest';

// Jest hoists this call above the imports, so `findFiledRequest` gets the mocked lists too.
jest.mock('../shiftRequestsApi', () => ({ listCorrectionRequests: jest.fn(), listRegularizations: jest.fn() }));
const mocked = jest.mocked(api);
/**
 * The outer `data` is the response's, the inner one belongs to the envelope that `unwrapHrmList`
 * opens.
 */
const answer = (data: object[]) => Promise.resolve({ data: { data } } as never);

const reason = 'Quên quẹt thẻ ra';
const presence: Filing = {
  kind: 'regularization',
  body: { type: 'absent_to_present', shiftId: '1', reason, requestedCheckIn: '07:00', requestedCheckOut: '15:00' },
};
/**
 * Agrees with `presence` in status, reason and type; the look-up compares no times for
 * regularizations.
 */
const held = { id: 'held', type: 'absent_to_present', status: 'pending', reason, employeeName: 'An' };

// Columns: title, changes to `held`, employee name, ids known before sending, whether it is found.
test.each<[string, object, string | undefined, string[], boolean]>([
  ['a new request with the same reason counts as the sent one', {}, undefined, ['older'], true],
  ['a request that was there before doesn’t count as the sent one', {}, undefined, ['held'], false],
  ['a returned request doesn’t count as the sent one', { status: 'returned' }, undefined, [], false],
  ['another employee’s request doesn’t count as the sent one', {}, 'Bình', [], false],
  ['a request for the same employee counts as the sent one', {}, 'An', [], true],
])('after a lost answer, %s', async (_, more, employeeName, known, isFound) => {
  mocked.listRegularizations.mockReturnValue(answer([{ ...held, ...more }]));
  const found = await findFiledRequest(presence, employeeName, new Set(known));
  expect(!!found).toBe(isFound);
});

// Without known ids, a match can't be told from an older request, so it throws instead of
// returning.
test('the look-up rejects if the request that it found may be an older one', async () => {
  mocked.listRegularizations.mockReturnValue(answer([held]));
  await expect(findFiledRequest(presence, undefined, undefined)).rejects.toMatchObject({ status: 409 });
});

// 22:05 at +07:00 is 15:05 UTC, so the first look-up matches; the second is a day off. The `null`
// check-in matches the absent one.
test('a correction is recognised by its times, however they are written', async () => {
  const correction = (requestedCheckOut: string): Filing => ({
    kind: 'correction',
    body: { shiftId: '1', requestedCheckIn: null, requestedCheckOut, reason },
  });
  mocked.listCorrectionRequests.mockReturnValue(
    answer([{ id: '1', status: 'pending', reason, requestedCheckOut: '2025-03-10T15:05:00.000Z' }]),
  );
  expect(await findFiledRequest(correction('2025-03-10T22:05:00+07:00'), undefined, undefined)).toBeTruthy();
  expect(await findFiledRequest(correction('2025-03-11T22:05:00+07:00'), undefined, undefined)).toBeUndefined();
});
