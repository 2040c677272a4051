/*
 * Checks the order and grouping of roster rows, the search and filter, and the chip counts, all on
 * the same small team.
 */
import type { IncomingReinforcement, TeamTierMember } from '../employeesApi';
import { teamChips, teamRows } from './teamRows';

const member = (id: string, tier: number, more: Partial<TeamTierMember> = {}): TeamTierMember => ({
  id,
  tier,
  fullName: `Nguyễn ${id}`,
  employeeCode: `VZ${id}`,
  status: 'active',
  ...more,
});
/**
 * The tiers are out of order and skip 2, so the expected rows show both the sorting and that no
 * heading appears for a tier without people.
 */
const team = [
  member('An', 3),
  member('Bình', 1),
  member('Chi', 1, { canArrangeShifts: true, status: 'on_long_leave' }),
];
/**
 * An is also in the team, so the same person has to show up in both sections.
 */
const lent: IncomingReinforcement[] = [{ assignmentId: '7', employee: member('An', 1) }];

/**
 * Flattens headings to title, count and badge. A heading without a badge therefore ends in a
 * space.
 */
const titles = (...args: Parameters<typeof teamRows>) =>
  teamRows(...args).map((row) => (row.kind === 'section' ? `${row.title} ${row.count} ${row.badge ?? ''}` : row.id));

test('people lent to the team come first, then the team tier by tier', () => {
  expect(titles(team, lent, 'all', ' ')).toEqual([
    'Tăng cường về tôi 1 ',
    'lent 7',
    'Tầng 1 · Báo cáo trực tiếp 2 ',
    '1 Bình',
    '1 Chi',
    'Tầng 3 1 ',
    '3 An',
  ]);
});

// ' vzbình ' matches the code VZBình after trimming and lowering the case, while 'binh' finds
// nobody for lack of the accent.
test.each([
  ['all', 'nguyễn chi', ['Tầng 1 · Báo cáo trực tiếp 1 Được xếp ca', '1 Chi']],
  ['all', ' vzbình ', ['Tầng 1 · Báo cáo trực tiếp 1 ', '1 Bình']],
  ['all', 'binh', []],
  ['on_long_leave', '', ['Tầng 1 · Báo cáo trực tiếp 1 Được xếp ca', '1 Chi']],
  ['offboarded', '', []],
] as const)('the team filtered by %s and "%s"', (filter, search, rows) =>
  expect(titles(team, lent, filter, search)).toEqual(rows),
);

test('chips count the team and the people lent to it; rare statuses only have a chip if somebody has them', () => {
  // Three members and one lent person make 4. An counts twice among the active, with Bình as the
  // third.
  expect(teamChips(team, lent).map(({ value, count }) => [value, count])).toEqual([
    ['all', 4],
    ['active', 3],
    ['pending', 0],
    ['on_long_leave', 1],
  ]);
});
