import { MAY_BE_ANOTHER } from '@/services/query/lostAnswer';
import { getShiftSwap, listShiftApprovalsInbox, type ShiftApprovalType } from '../shiftRequestsApi';
import { findDecisions } from './findDecisions';

jest.mock('../shiftRequestsApi', () => ({ getShiftSwap: jest.fn(), listShiftApprovalsInbox: jest.fn() }));
const answer = (data: unknown) => Promise.resolve({ data: { success: true, data } }) as never;

const find = (type: ShiftApprovalType) => findDecisions({ action: 'reject', reason: 'x', items: [{ id: '1', type }] });

test('a request that has left the inbox was rejected only if it says so', async () => {
  jest.mocked(listShiftApprovalsInbox).mockImplementation(() => answer([]));
  jest.mocked(getShiftSwap).mockImplementation(() => answer({ status: 'rejected' }));
  expect(await find('swap')).toMatchObject({ failed: 0 });
  jest.mocked(getShiftSwap).mockImplementation(() => answer({ status: 'approved' }));
  expect(await find('swap')).toMatchObject({ failed: 1 });
  // An attendance outside the rules doesn't tell.
  await expect(find('bypass')).rejects.toBe(MAY_BE_ANOTHER);
});
