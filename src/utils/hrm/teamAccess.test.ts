import { holdsPermission } from './hrmPermission';
import { resolveTeamAccess } from './teamAccess';

const now = Date.UTC(2025, 2, 20);
const day = 86_400_000;
const saved = (daysAgo: number, hasTeam = true) => ({ hasTeam, savedAt: now - daysAgo * day });
const team = { hasNewCode: true };
const none = { hasTeam: false, lineViewCount: 0 };

test.each([
  ['no code', { summary: { hasTeam: true }, remembered: saved(0) }, false, 'none', false],
  ['the legacy code without a team', { hasLegacyTitle: true, summary: none }, true, 'legacy', false],
  ['both codes without a team', { ...team, hasLegacyTitle: true, summary: none }, true, 'legacy', false],
  ['no team, though one is remembered', { ...team, summary: none, remembered: saved(0) }, false, 'none', false],
  ['a line of reports', { ...team, summary: { hasTeam: false, lineViewCount: 3 } }, true, 'summary', false],
  ['loading, remembered long ago', { ...team, summaryLoading: true, remembered: saved(30) }, true, 'remembered', true],
  [
    'loading, remembered without',
    { ...team, summaryLoading: true, remembered: saved(1, false) },
    false,
    'remembered',
    true,
  ],
  ['loading for the first time', { ...team, summaryLoading: true }, false, 'pending', true],
  ['failed, remembered 7 days ago', { ...team, remembered: saved(7) }, true, 'remembered', false],
  ['failed, remembered earlier', { ...team, remembered: saved(7.001) }, false, 'none', false],
  ['failed', team, false, 'none', false],
])('access to the team screens: %s', (_, known, allowed, source, isResolving) =>
  expect(
    resolveTeamAccess({ hasNewCode: false, hasLegacyTitle: false, summaryLoading: false, now, ...known }),
  ).toMatchObject({ allowed, source, isResolving }),
);

test.each([
  [['manager.hrm.approval.inbox'], 'staff.hrm.approval.inbox', true],
  [['staff.hrm.approval.inbox'], 'manager.hrm.approval.inbox', true],
  [['staff.hrm.approval.inbox'], 'staff.hrm.team', false],
  [null, 'staff.hrm.team', false],
  ['staff.hrm.team', 'staff.hrm.team', false],
])('%j holds %s: %j', (held, code, holds) => expect(holdsPermission(held, code)).toBe(holds));
