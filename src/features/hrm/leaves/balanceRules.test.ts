/*
 * Checks the arithmetic behind the balance screens: which balances count towards the year, how
 * they are summed and grouped by employee, and how tenure and percentages come out. The rules are
 * pure functions, so each case just passes rows or numbers in and compares the result.
 */
import { groupByEmployee, tenureFromMonths, leaveTotals, usedPercent, yearlyBalances } from './balanceRules';
import type { LeaveBalance, LeaveType } from './leavesApi';

/**
 * The cast lets a row leave out fields that a case doesn't need, such as the employee's.
 */
const row = (more: Partial<LeaveBalance>) =>
  ({
    leaveTypeId: 'a',
    leaveTypeSlug: 'annual',
    totalGranted: 12,
    used: 3,
    reserved: 0.1,
    available: 9,
    ...more,
  }) as LeaveBalance;

test('balances of monthly types don’t count; a sum is unknown only if every figure is missing', () => {
  // The second balance below matches this type by id, the third by slug; either is enough to leave
  // it out.
  const types = [{ id: 'm', slug: 'monthly_off', quotaPeriod: 'month' }] as LeaveType[];
  const balances = [
    row({}),
    row({ leaveTypeId: 'm' }),
    row({ leaveTypeSlug: 'monthly_off' }),
    row({ available: null }),
  ];
  const yearly = yearlyBalances(balances, types);
  expect(yearly).toEqual([balances[0], balances[3]]);
  // Three times 0.1 isn't exactly 0.3 in floating point, so this also checks the rounding. The
  // null balance adds nothing: 9 + 9 = 18.
  expect(leaveTotals([...yearly, row({ reserved: 0.1 })])).toEqual({ granted: 36, used: 9, reserved: 0.3, free: 18 });
  expect(leaveTotals([row({ available: null })])).toMatchObject({ used: 3, free: undefined });
});

test('all balances of an employee are added up to one team member', () => {
  // B comes first and keeps that place. Its first row has no name, so the code "VZ2" is used
  // although a later row says "Bình". A seniority of 0 counts as known.
  const rows = [
    row({ employeeId: 'B', employeeCode: 'VZ2' }),
    row({ employeeId: 'A', employeeName: 'An', seniorityMonths: 14 }),
    row({ employeeId: 'B', employeeName: 'Bình', totalGranted: 30, used: 0, available: 30, seniorityMonths: 0 }),
  ];
  expect(groupByEmployee(rows)).toMatchObject([
    { employeeId: 'B', employeeName: 'VZ2', totalGranted: 42, used: 3, available: 39, seniorityMonths: 0 },
    { employeeId: 'A', employeeName: 'An' },
  ]);
  // Unknown is not 0: the leave may not have run out.
  expect(groupByEmployee([row({ employeeId: 'C', available: null })])).toMatchObject([
    { used: 3, available: undefined },
  ]);
});

test.each([
  [0, 'Dưới 1 tháng'],
  [12, '1 năm'],
  [14, '1 năm 2 tháng'],
  [7, '7 tháng'],
  [-1, undefined],
  [undefined, undefined],
])('a seniority of %p months reads %p', (months, text) => expect(tenureFromMonths(months)).toBe(text));

// No grant gives 0 instead of a division by 0, 20 of 12 is capped at 100, and 12.5 rounds up to
// 13.
test.each([
  [3, 0, 0],
  [20, 12, 100],
  [1, 8, 13],
])('%p of %p days used are %p percent', (used, granted, percent) => expect(usedPercent(used, granted)).toBe(percent));
