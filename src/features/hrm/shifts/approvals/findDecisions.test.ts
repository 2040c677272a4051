/*
 * Checks how a rejection whose answer got lost is settled from the inbox and the request's own
 * status.
 */
import { MAY_BE_ANOTHER } from '@/services/query/lostAnswer';
import { getShiftSwap, listShiftApprovalsInbox, type ShiftApprovalType } from '../shiftRequestsApi';
import { findDecisions } from './findDecisions';

// An explicit factory: just the two calls these cases reach are replaced.
jest.mock('../shiftRequestsApi', () => ({ getShiftSwap: jest.fn(), listShiftApprovalsInbox: jest.fn() }));
/**
 * Builds the envelope that `findDecisions` unwraps; the cast lets it serve for both calls.
 */
const answer = (data: unknown) => Promise.resolve({ data: { success: true, data } }) as never;

const find = (type: ShiftApprovalType) => findDecisions({ action: 'reject', reason: 'x', items: [{ id: '1', type }] });

test('a request that has left the inbox counts as rejected only if its status says so', async () => {
  // With an empty inbox, request '1' counts as gone, so its status alone settles the result.
  jest.mocked(listShiftApprovalsInbox).mockImplementation(() => answer([]));
  jest.mocked(getShiftSwap).mockImplementation(() => answer({ status: 'rejected' }));
  expect(await find('swap')).toMatchObject({ failed: 0 });
  jest.mocked(getShiftSwap).mockImplementation(() => answer({ status: 'approved' }));
  expect(await find('swap')).toMatchObject({ failed: 1 });
  // The status of a bypass can't be read.
  await expect(find('bypass')).rejects.toBe(MAY_BE_ANOTHER);
});
