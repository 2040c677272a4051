/*
 * Checks what a viewer may do with a request, which form a returned request leads to, and what
 * body a decision sends. Rights depend on three things together: who is looking, the request's
 * status and its type. The last test follows the typed text into either the reason or the comment,
 * and through the length limits that make a decision invalid.
 */
import type { ApprovalSession, ApprovalSessionStatus } from '../approvalsApi';
import { decisionRequest, detectComplianceWarning, resubmitRouteFromCode, sessionRights } from './sessionRights';

/**
 * The id has the form of a GUID because the schema for decisions rejects others.
 */
const assignment = {
  id: '00000000-0000-0000-0000-000000000001',
  assigneeId: 'manager',
  assigneeName: 'Anh',
  stepOrder: 1,
  status: 'pending',
};
/**
 * The space in the owner's id shows that the path encodes it as %20. Passing undefined as the type
 * selects the default, so a case can change other fields alone.
 */
const session = (status: ApprovalSessionStatus, requestTypeCode = 'leave_request', more = {}): ApprovalSession => ({
  id: '1',
  requestTypeCode,
  status,
  submitterId: 'waiter',
  createdAt: '',
  ownerEntityId: 'leave 7',
  assignments: [assignment],
  ...more,
});

// The approver's step disappears as soon as the status leaves "processing", even though the
// fixture still lists it as pending. For the submitter, filing again takes precedence over opening
// the leave.
test.each([
  ['the approver can decide', session('processing'), 'manager', { assignment }],
  [
    'an approver who has already decided can do nothing',
    session('processing', undefined, { assignments: [] }),
    'manager',
    {},
  ],
  ['the approver can do nothing once the request is decided', session('approved'), 'manager', {}],
  ['a viewer who isn’t known yet can do nothing', session('processing'), undefined, {}],
  ['the submitter can open the leave', session('processing'), 'waiter', { leave: '/(screens)/hrm/leaves/leave%207' }],
  ['the submitter of overtime can do nothing', session('approved', 'overtime_request'), 'waiter', {}],
  [
    'the submitter can do nothing if the type is missing',
    session('approved', undefined, { requestTypeCode: null }),
    'waiter',
    {},
  ],
  [
    'the submitter can file a returned leave again',
    session('pending_employee_input'),
    'waiter',
    { resubmit: '/(screens)/hrm/leaves/create' },
  ],
  [
    'the submitter can change a returned correction in the list of corrections',
    session('pending_employee_input', 'attendance_correction'),
    'waiter',
    { resubmit: '/(screens)/hrm/shifts/my-corrections' },
  ],
  [
    'the submitter can only open the leave if the request to cancel it was returned',
    session('pending_employee_input', 'leave_cancellation'),
    'waiter',
    { leave: '/(screens)/hrm/leaves/leave%207' },
  ],
  [
    'the submitter can do nothing about a returned request of another type',
    session('pending_employee_input', 'payroll'),
    'waiter',
    {},
  ],
])('rights to a request: %s', (_who, request, viewer, rights) =>
  expect(sessionRights(request, viewer)).toEqual(rights),
);

// Swaps are found by exact code and overtime by prefix. "attendance_correction" matches neither,
// as the prefixes are anchored at the start; sessionRights sends it to the list of corrections
// instead.
test.each([
  ['overtime_request', '/(screens)/hrm/overtime/create'],
  ['doi_ca', '/(screens)/hrm/shifts/swap-create'],
  ['shift_correction', '/(screens)/hrm/shifts/correction-create'],
  ['attendance_correction', undefined],
  ['', undefined],
])('a returned request of type %p is filed again at %p', (code, route) =>
  expect(resubmitRouteFromCode(code)).toBe(route),
);

// A flag must be exactly true, so the text "true" doesn't count, and neither does an empty list.
test.each([
  [{ has_compliance_warning: true }, true],
  [{ complianceWarning: 'true', warnings: [] }, false],
  [{ compliance_warnings: ['rest'] }, true],
  [null, false],
])('context data %j holds a compliance warning: %p', (context, warns) =>
  expect(detectComplianceWarning(context)).toBe(warns),
);

test('the text is sent as the reason if the decision needs one, else as a comment', () => {
  const plain = session('processing');
  const warned = session('processing', undefined, { contextData: { warnings: ['rest'] } });
  // The outer spaces must be gone from the body, whichever field the text ends up in.
  const text = '  Thiếu người ca tối ';
  const reason = 'Thiếu người ca tối';
  const base = { assignmentId: assignment.id, sourceChannel: 'mobile' };
  // Blank text counts as none, which an approval without a warning allows.
  expect(decisionRequest(plain, assignment, 'approved', '  ')).toEqual({ ...base, action: 'approved' });
  expect(decisionRequest(plain, assignment, 'approved', text)).toEqual({
    ...base,
    action: 'approved',
    comment: reason,
  });
  // The same text on the same action moves from comment to reason once the request carries a
  // warning.
  expect(decisionRequest(warned, assignment, 'approved', text)).toEqual({ ...base, action: 'approved', reason });
  expect(decisionRequest(plain, assignment, 'returned', text)).toEqual({ ...base, action: 'returned', reason });
  // Eight characters are too few for a reason.
  expect(decisionRequest(plain, assignment, 'rejected', 'quá ngắn')).toBeUndefined();
  // 3 × 70 = 210 characters, above the limit of 200.
  expect(decisionRequest(plain, assignment, 'rejected', 'dài'.repeat(70))).toBeUndefined();
});
