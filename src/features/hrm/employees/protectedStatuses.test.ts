/*
 * Checks the yes-or-no answer and the summary text together, for mixed, ended and empty lists.
 */
import { hasActiveProtectedStatus, protectedStatusSummary } from './protectedStatuses';

const [active, ended] = [{ isActive: true }, { isActive: false }];

test.each([
  [[active, ended, active], true, '2 loại đang áp dụng · 1 đã kết thúc'],
  [[ended], false, '0 loại đang áp dụng · 1 đã kết thúc'],
  [[], false, '0 loại đang áp dụng'],
])('the summary of protections %j', (statuses, isProtected, summary) => {
  expect(hasActiveProtectedStatus(statuses)).toBe(isProtected);
  expect(protectedStatusSummary(statuses)).toBe(summary);
});
