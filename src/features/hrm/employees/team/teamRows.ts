/*
 * Builds the flat list of rows and the filter chips for the roster. People are filtered first and
 * grouped afterwards, so headings count only those shown, and a section without matches disappears
 * along with its heading. The chips are counted from everybody instead, so their numbers don't
 * change with the search or the chosen filter. Nothing is stored here: the same input gives the
 * same rows.
 */
import type { HrmIconName } from '@/components/hrm';
import type { HrmTone } from '@/theme/hrmTones';
import type { EmployeeStatus, IncomingReinforcement, TeamTierMember } from '../employeesApi';

export type TeamPerson = IncomingReinforcement['employee'];
export type TeamFilter = 'all' | EmployeeStatus;

type Section = {
  kind: 'section';
  /**
   * Row ids differ across the kinds: 'lent 7' is a loan, 'tier 3' a heading and '3 An' a person.
   * Somebody who is both a member and lent therefore gets two distinct rows.
   */
  id: string;
  title: string;
  count: number;
  tone: HrmTone;
  icon: HrmIconName;
  badge?: string;
};
export type TeamRow =
  | Section
  | { kind: 'reinforcement'; id: string; lent: IncomingReinforcement }
  | { kind: 'employee'; id: string; member: TeamTierMember };

/**
 * The chips appear in this order. Those without `always` are hidden while nobody has that status.
 */
const CHIPS: readonly { key: TeamFilter; label: string; always?: boolean }[] = [
  { key: 'all', label: 'Tất cả', always: true },
  { key: 'active', label: 'Đang làm', always: true },
  { key: 'pending', label: 'Chờ tiếp nhận', always: true },
  { key: 'on_long_leave', label: 'Đang nghỉ dài' },
  { key: 'on_assignment', label: 'Đang công tác' },
  { key: 'offboarded', label: 'Đã nghỉ' },
];

/** Somebody who is in the team and also lent to it counts twice, since both sections list them. */
export function teamChips(team: readonly TeamTierMember[], lent: readonly IncomingReinforcement[]) {
  const pool: readonly TeamPerson[] = [...team, ...lent.map(({ employee }) => employee)];
  return CHIPS.map(({ key, label, always }) => ({
    value: key,
    label,
    count: key === 'all' ? pool.length : pool.filter(({ status }) => status === key).length,
    always,
  })).filter(({ always, count }) => always || count > 0);
}

/** The search ignores case, but not Vietnamese accents. */
function passes({ status, fullName, employeeCode }: TeamPerson, filter: TeamFilter, search: string): boolean {
  if (filter !== 'all' && status !== filter) return false;
  const wanted = search.trim().toLowerCase();
  // A blank search trims to nothing, which any text contains, so it lets everybody through. A
  // missing name or code is read as empty text instead of failing.
  return [fullName, employeeCode].some((text) => (text ?? '').toLowerCase().includes(wanted));
}

export function teamRows(
  team: readonly TeamTierMember[],
  lent: readonly IncomingReinforcement[],
  filter: TeamFilter,
  search: string,
): TeamRow[] {
  const shownLent = lent.filter(({ employee }) => passes(employee, filter, search));
  const shown = team.filter((member) => passes(member, filter, search));
  // The tiers come from the people who passed, each once. The compare function is needed because
  // the default sort compares as text and would put 10 before 2.
  const tiers = [...new Set(shown.map(({ tier }) => tier))].sort((a, b) => a - b);
  return [
    ...(shownLent.length ? [lentSection(shownLent.length)] : []),
    ...shownLent.map((each): TeamRow => ({ kind: 'reinforcement', id: `lent ${each.assignmentId}`, lent: each })),
    ...tiers.flatMap((tier) => {
      // Filtering keeps the order the members came in, so only the tiers are sorted, not the
      // people within them.
      const members = shown.filter((member) => member.tier === tier);
      return [
        tierSection(tier, members),
        ...members.map((member): TeamRow => ({ kind: 'employee', id: `${tier} ${member.id}`, member })),
      ];
    }),
  ];
}

const lentSection = (count: number): Section => ({
  kind: 'section',
  id: 'lent',
  title: 'Tăng cường về tôi',
  count,
  tone: 'warning',
  icon: 'swap-horizontal-outline',
});

/**
 * Tier 1 is titled as reporting directly; deeper tiers show just their number. `members` holds
 * only the people shown, so a search that leaves one of two gives a count of 1.
 */
const tierSection = (tier: number, members: readonly TeamTierMember[]): Section => ({
  kind: 'section',
  id: `tier ${tier}`,
  title: tier === 1 ? 'Tầng 1 · Báo cáo trực tiếp' : `Tầng ${tier}`,
  count: members.length,
  tone: 'info',
  icon: 'people-outline',
  badge: members[0]?.canArrangeShifts ? 'Được xếp ca' : undefined,
});
