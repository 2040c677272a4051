/*
 * Pins down the swap rules without rendering anything. One table runs role, possible action and
 * own answer on the same swap and viewer, so a change that makes the three disagree shows up at
 * once. The other tests cover the range of days, the label for the hours and the check of a
 * request.
 */
import type { ShiftSwap } from '../shiftRequestsApi';
import { forwardRange, ownAnswerTo, roleInSwap, shiftSwapSchema, shiftTimeLabel, swapActionOf } from './swapRules';

/**
 * The starting point of each case: open, with both parties named and no manager's decision. The
 * cast allows leaving out fields that these rules don't read.
 */
const swap = {
  status: 'pending_partner_response',
  proposerEmployeeId: 'An',
  partnerEmployeeId: 'Bình',
} as ShiftSwap;

// Each row holds a name, the fields that differ from the swap above, the viewer's id, and the
// expected role, action and answer in that order.
test.each<[string, Partial<ShiftSwap>, string | undefined, unknown[]]>([
  ['the proposer can cancel', {}, 'An', ['proposer', 'cancel', undefined]],
  ['the partner can answer', {}, 'Bình', ['partner', 'answer', undefined]],
  ['a third person can do nothing', {}, 'Chi', ['other', undefined, undefined]],
  ['a viewer who isn’t known yet can do nothing', {}, undefined, ['other', undefined, undefined]],
  [
    'any colleague can answer if no partner is named',
    { partnerEmployeeId: null },
    'Chi',
    ['partner', 'answer', undefined],
  ],
  ['the partner can’t answer again after accepting', { status: 'pending' }, 'Bình', ['partner', undefined, 'accepted']],
  [
    'the proposer can’t cancel once the partner has accepted',
    { status: 'pending' },
    'An',
    ['proposer', undefined, undefined],
  ],
  ['the partner can’t answer again after refusing', { status: 'rejected' }, 'Bình', ['partner', undefined, 'rejected']],
  [
    'the proposer can’t cancel once the partner has refused',
    { status: 'rejected' },
    'An',
    ['proposer', undefined, undefined],
  ],
  [
    'a manager’s refusal doesn’t count as the partner’s answer',
    { status: 'rejected', managerDecisionAt: '2025-03-10T08:00:00Z' },
    'Bình',
    ['partner', undefined, undefined],
  ],
  [
    'the partner can’t answer once the swap has expired',
    { status: 'expired' },
    'Bình',
    ['partner', undefined, undefined],
  ],
])('in a shift swap, %s', (_, given, me, expected) => {
  const seen = { ...swap, ...given };
  expect([roleInSwap(seen, me), swapActionOf(seen, me), ownAnswerTo(seen, me)]).toEqual(expected);
});

// Months count from 0, so 11 is December. The range includes both ends: 12 days from 20 to 31
// December and 16 in January make 28. At one in the morning the UTC date can still be the day
// before, so the local calendar has to be used.
test('shifts of 28 days can be swapped, also across the new year', () => {
  expect(forwardRange(new Date(2026, 11, 20, 1))).toEqual({ from: '2026-12-20', to: '2027-01-16' });
});

// Markers may be bare times or full timestamps. Without an end the label is the start alone, with
// no dash.
test.each([
  [{ start: '08:00:00', end: '16:00:00' }, '08:00–16:00'],
  [{ start: '2025-03-10T08:00:00+07:00' }, '08:00'],
])('the hours of %j read %s', (timeMarkers, label) =>
  expect(shiftTimeLabel({ snapshot: { name: '', type: 'regular', timeMarkers } })).toBe(label),
);

// This id has 0 where a UUID carries its version, which a strict UUID check would refuse. The note
// also comes back trimmed.
test('ids of any UUID version are accepted, in upper and lower case', () => {
  const id = 'ABCDEF00-0000-0000-0000-00000000000a';
  const body = { myShiftId: id, partnerEmployeeId: id, partnerShiftId: id };
  expect(shiftSwapSchema.safeParse({ ...body, note: ' x ' }).data).toEqual({ ...body, note: 'x' });
  expect(shiftSwapSchema.safeParse({ ...body, partnerShiftId: '1' }).success).toBe(false);
});
