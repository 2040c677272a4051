/*
 * Checks the paths that the navigation helpers push on the router: ids are escaped, and parameters
 * that are null, empty or missing leave no trace in the address.
 */
import { router } from 'expo-router';
import { goToAssignTask, goToShiftClosingLedgerWith, goToTaskDetail } from './vaskNavigation';

jest.mock('expo-router', () => ({ router: { push: jest.fn() } }));

test.each([
  [() => goToTaskDetail('a/b?c&d'), '/task-evidence/task-detail?congViecId=a%2Fb%3Fc%26d'],
  [() => goToAssignTask('1'), '/claim-and-assign/assign?taskId=1'],
  [() => goToAssignTask('1', { fromAbsent: true }), '/claim-and-assign/assign?taskId=1&tuNguoiVang=1'],
  [() => goToShiftClosingLedgerWith({ locationId: 's', operatingDate: '' }), '/shift-closing/ledger?locationId=s'],
  [() => goToShiftClosingLedgerWith({}), '/shift-closing/ledger'],
])('opens the right path, case %#', (go, path) => {
  // Only the last push is compared, so calls from earlier cases don't matter.
  go();
  expect(router.push).toHaveBeenLastCalledWith(`/(screens)/vask/task-execution${path}`);
});
