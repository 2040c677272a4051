/*
 * Checks how the two choices of a proposal depend on each other, running the hook without any
 * screen.
 */
import { act, renderHook } from '@testing-library/react-native';
import { isolateEachTest, wrapper } from '../../../../../test/queryHooks';
import type { Shift } from '../shiftsApi';
import { useSwapProposal } from './useSwapProposal';

isolateEachTest();

/**
 * Holds just the two fields that matter for choosing.
 */
const shift = (id: string, locationId: string) => ({ id, locationId }) as Shift;

// Each choice has its own act, so that the hook renders in between and the next call compares with
// the shift chosen last.
test('choosing another own shift keeps the colleague’s, unless it is at another location', () => {
  const { result } = renderHook(useSwapProposal, { wrapper });
  act(() => result.current.chooseMine(shift('1', 'here')));
  act(() => result.current.chooseTheirs({ employeeId: 'An', swappableShifts: [] }, shift('2', 'here')));
  act(() => result.current.chooseMine(shift('3', 'here')));
  expect(result.current.theirs?.shift.id).toBe('2');
  act(() => result.current.chooseMine(shift('4', 'there')));
  expect(result.current.theirs).toBeUndefined();
});
