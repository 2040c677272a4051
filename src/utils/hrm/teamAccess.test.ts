/*
 * Walks through the order in which access to the team screens is decided: the legacy code first,
 * then the lack of the new code, then a loaded summary, and only without one the remembered team.
 * A second table checks that the two approval inbox codes stand for each other, whichever of them
 * is held.
 */
import { holdsPermission } from './hrmPermission';
import { resolveTeamAccess } from './teamAccess';

/**
 * Also passed to `resolveTeamAccess`, so that ages are exact: measured against the default
 * `Date.now()`, a team saved exactly 7 days before this moment would already be too old.
 */
const now = Date.UTC(2025, 2, 20);
const day = 86_400_000;
/**
 * `daysAgo` may be a fraction: 7.001 days is about 86 seconds past the limit.
 */
const saved = (daysAgo: number, hasTeam = true) => ({ hasTeam, savedAt: now - daysAgo * day });
const team = { hasNewCode: true };
const none = { hasTeam: false, lineViewCount: 0 };

// Each row gives only what differs from the defaults below, which `...known` overrides. A row with
// the new code but neither a summary nor `summaryLoading` stands for a failed request.
test.each([
  [
    'closed without a permission code, even with a team',
    { summary: { hasTeam: true }, remembered: saved(0) },
    false,
    'none',
    false,
  ],
  ['open with the legacy code, even without a team', { hasLegacyTitle: true, summary: none }, true, 'legacy', false],
  [
    'open with both codes, even without a team',
    { ...team, hasLegacyTitle: true, summary: none },
    true,
    'legacy',
    false,
  ],
  [
    'closed without a team, even if one is remembered',
    { ...team, summary: none, remembered: saved(0) },
    false,
    'none',
    false,
  ],
  [
    'open with only indirect reports',
    { ...team, summary: { hasTeam: false, lineViewCount: 3 } },
    true,
    'summary',
    false,
  ],
  [
    'open while the summary is loading if a team is remembered, even from 30 days ago',
    { ...team, summaryLoading: true, remembered: saved(30) },
    true,
    'remembered',
    true,
  ],
  [
    'closed while the summary is loading if the last one had no team',
    { ...team, summaryLoading: true, remembered: saved(1, false) },
    false,
    'remembered',
    true,
  ],
  [
    'closed while the summary is loading if nothing is remembered',
    { ...team, summaryLoading: true },
    false,
    'pending',
    true,
  ],
  [
    'open after a failed request if a team is remembered from 7 days ago',
    { ...team, remembered: saved(7) },
    true,
    'remembered',
    false,
  ],
  [
    'closed after a failed request if a team is remembered from more than 7 days ago',
    { ...team, remembered: saved(7.001) },
    false,
    'none',
    false,
  ],
  ['closed after a failed request if nothing is remembered', team, false, 'none', false],
])('the team screens are %s', (_, known, allowed, source, isResolving) =>
  expect(
    resolveTeamAccess({ hasNewCode: false, hasLegacyTitle: false, summaryLoading: false, now, ...known }),
  ).toMatchObject({ allowed, source, isResolving }),
);

// The last row holds a plain string instead of a list: it must be turned down, although `includes`
// on that string would find the code.
test.each([
  [['manager.hrm.approval.inbox'], 'staff.hrm.approval.inbox', true],
  [['staff.hrm.approval.inbox'], 'manager.hrm.approval.inbox', true],
  [['staff.hrm.approval.inbox'], 'staff.hrm.team', false],
  [null, 'staff.hrm.team', false],
  ['staff.hrm.team', 'staff.hrm.team', false],
])('%j holds %s: %j', (held, code, holds) => expect(holdsPermission(held, code)).toBe(holds));
