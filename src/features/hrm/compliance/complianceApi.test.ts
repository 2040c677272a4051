/*
 * Checks the violation requests against a test back end, along with the masking of titles and the
 * filter schema. The back end starts once for all tests, but is reset and signed in to again
 * before each, so a test may change the user without affecting the next.
 */
import { unwrapHrmDetail, unwrapHrmList } from '@/utils/hrm/hrmEnvelope';
import { resetBackEnd, signInAs, startBackEnd, stopBackEnd } from '../../../../test/backEnd';
import { getViolation, listViolations, type ViolationListParams } from './complianceApi';
import { violationsFilterSchema } from './violationFilter';
import { PROTECTED_RULE_MASK_TEXT, violationTitle } from './violationTitle';

beforeAll(startBackEnd);
afterAll(stopBackEnd);
beforeEach(async () => {
  await resetBackEnd();
  await signInAs(4);
});

const list = async (params: Omit<ViolationListParams, 'scope'> = {}) =>
  unwrapHrmList((await listViolations({ scope: 'my_team', ...params })).data);

test('several severities and outcomes filter together', async () => {
  const all = await list();
  // The request names both severities, so only the outcomes narrow the result. `toEqual` also
  // requires the filtered list to keep the order of the full one.
  const expected = all.filter(({ outcome }) => outcome === 'pending' || outcome === 'marked');
  expect(expected.length).toBeGreaterThan(1);
  expect(await list({ severity: ['hard', 'warning'], outcomes: ['pending', 'marked'] })).toEqual(expected);
  expect((await list({ severity: ['hard'] })).every(({ severity }) => severity === 'hard')).toBe(true);
});

test('only the person concerned reads the name of a protected rule', async () => {
  const violation = (await list()).find(({ isProtectedRule }) => isProtectedRule)!;
  const { ruleName, employeeId } = violation;
  expect(violationTitle(violation)).toBe(PROTECTED_RULE_MASK_TEXT);
  expect(violationTitle(violation, 'somebody else')).toBe(PROTECTED_RULE_MASK_TEXT);
  // Two empty ids are equal, yet the title stays masked: an empty viewer id counts as no viewer.
  expect(violationTitle({ ...violation, employeeId: '' }, '')).toBe(PROTECTED_RULE_MASK_TEXT);
  expect(violationTitle(violation, employeeId)).toBe(ruleName);
  expect(violationTitle({ ...violation, isProtectedRule: false })).toBe(ruleName);
});

test('a waiter can neither list nor read a colleague’s violations', async () => {
  const [violation] = await list();
  expect(unwrapHrmDetail((await getViolation(violation!.id)).data)).toEqual(violation);
  await signInAs(1);
  // The same id was readable before the change of user, so the 404 below comes from who asks, not
  // from a missing record.
  await expect(list()).rejects.toMatchObject({ status: 403 });
  await expect(getViolation(violation!.id)).rejects.toMatchObject({ status: 404 });
});

test('a violations filter must have a tier; its scope defaults to “all”', () => {
  // Zod drops the unknown key `more` instead of refusing it.
  expect(violationsFilterSchema.parse({ tier: 'hard', more: 1 })).toEqual({ tier: 'hard', scope: 'all' });
  for (const refused of [{}, { tier: 'marked' }, { tier: 'all', scope: 'mine' }])
    expect(violationsFilterSchema.safeParse(refused).success).toBe(false);
});
