import type { ApprovalSession, ApprovalSessionStatus } from '../approvalsApi';
import { decisionRequest, detectComplianceWarning, resubmitRouteFromCode, sessionRights } from './sessionRights';

const assignment = {
  id: '00000000-0000-0000-0000-000000000001',
  assigneeId: 'manager',
  assigneeName: 'Anh',
  stepOrder: 1,
  status: 'pending',
};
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

test.each([
  ['the approver', session('processing'), 'manager', { assignment }],
  ['an approver who has decided', session('processing', undefined, { assignments: [] }), 'manager', {}],
  ['an approver of a decided request', session('approved'), 'manager', {}],
  ['nobody known', session('processing'), undefined, {}],
  ['the submitter', session('processing'), 'waiter', { leave: '/(screens)/hrm/leaves/leave%207' }],
  ['the submitter of overtime', session('approved', 'overtime_request'), 'waiter', {}],
  ['the submitter of no known type', session('approved', undefined, { requestTypeCode: null }), 'waiter', {}],
  ['after a return', session('pending_employee_input'), 'waiter', { resubmit: '/(screens)/hrm/leaves/create' }],
  [
    'after the return of a correction',
    session('pending_employee_input', 'attendance_correction'),
    'waiter',
    { resubmit: '/(screens)/hrm/shifts/my-corrections' },
  ],
  [
    'after the return of a request to cancel a leave',
    session('pending_employee_input', 'leave_cancellation'),
    'waiter',
    { leave: '/(screens)/hrm/leaves/leave%207' },
  ],
  ['after the return of something else', session('pending_employee_input', 'payroll'), 'waiter', {}],
])('what the viewer can do: %s', (_who, request, viewer, rights) =>
  expect(sessionRights(request, viewer)).toEqual(rights),
);

test.each([
  ['overtime_request', '/(screens)/hrm/overtime/create'],
  ['doi_ca', '/(screens)/hrm/shifts/swap-create'],
  ['shift_correction', '/(screens)/hrm/shifts/correction-create'],
  ['attendance_correction', undefined],
  ['', undefined],
])('a returned request of type %p is filed again at %p', (code, route) =>
  expect(resubmitRouteFromCode(code)).toBe(route),
);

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
  const text = '  Thiếu người ca tối ';
  const reason = 'Thiếu người ca tối';
  const base = { assignmentId: assignment.id, sourceChannel: 'mobile' };
  expect(decisionRequest(plain, assignment, 'approved', '  ')).toEqual({ ...base, action: 'approved' });
  expect(decisionRequest(plain, assignment, 'approved', text)).toEqual({
    ...base,
    action: 'approved',
    comment: reason,
  });
  expect(decisionRequest(warned, assignment, 'approved', text)).toEqual({ ...base, action: 'approved', reason });
  expect(decisionRequest(plain, assignment, 'returned', text)).toEqual({ ...base, action: 'returned', reason });
  expect(decisionRequest(plain, assignment, 'rejected', 'quá ngắn')).toBeUndefined();
  expect(decisionRequest(plain, assignment, 'rejected', 'dài'.repeat(70))).toBeUndefined();
});
