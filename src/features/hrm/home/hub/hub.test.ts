/*
 * Checks the hub rules against the real feature catalogue, with made-up access objects in place of
 * a signed-in person. Adding, moving or hiding a feature in the table can therefore change the
 * lists expected here.
 */
import { HRM_PERMISSIONS } from '@/utils/permissions';
import { hubQuickActions, hubSections, type HubAccess } from './hubRules';

/**
 * Holds exactly the given codes and leaves `recruitCodes` out, as it is before the recruitment
 * rights have been fetched.
 */
const holding = (...codes: string[]): HubAccess => ({ canAccess: (code) => codes.includes(code) });
const everything: HubAccess = { canAccess: () => true, recruitCodes: [HRM_PERMISSIONS.RECRUITMENT_INTERVIEW] };
/**
 * Flattens each section to one line of label and ids, so that a failure shows wrong order as
 * plainly as a missing feature.
 */
const listed = (access: HubAccess) =>
  hubSections(access).map(({ label, features }) => `${label}: ${features.map(({ id }) => id).join(' ')}`);

test('each section lists what the person may open, in the order of the services', () => {
  expect(listed(everything)).toEqual([
    'Của tôi: F-001 F-047 F-004 F-006 F-010 F-032 F-043 F-015 F-044 F-019 F-022',
    'Đội của tôi: F-002 F-046 F-005 F-035 F-045 F-041 F-042 F-020 F-027 F-023 F-024 F-025',
    'Tuyển dụng: F-TCN-01',
  ]);
  // F-047 needs no right at all, so it remains for a person who holds none, and the two other
  // sections vanish.
  expect(listed(holding())).toEqual(['Của tôi: F-047']);
  // F-003 and F-012 need the same right but are hidden, which leaves F-005.
  expect(listed(holding(HRM_PERMISSIONS.APPROVAL_INBOX))).toEqual(['Của tôi: F-047', 'Đội của tôi: F-005']);
  // The right to hold interviews comes from the recruitment service alone.
  expect(listed({ canAccess: () => true })).toHaveLength(2);
});

test('the hub’s quick actions show only what the person may do', () => {
  const shown = (access: HubAccess) =>
    hubQuickActions(access).map(({ label, tone, feature }) => [label, tone, feature.route]);
  expect(shown(everything)).toEqual([
    ['Chấm công', 'success', '/(screens)/hrm/shifts/checkin'],
    ['Xin nghỉ phép', 'purple', '/(screens)/hrm/leaves'],
    ['Xin tăng ca', 'warning', '/(screens)/hrm/overtime/create'],
  ]);
  expect(shown(holding(HRM_PERMISSIONS.LEAVE_REQUEST))).toHaveLength(1);
});
