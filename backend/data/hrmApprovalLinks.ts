import type { ApprovalSessionStatus } from '@/features/hrm/approvals/approvalsApi';
import type { ShiftApprovalType } from '@/features/hrm/shifts/shiftRequestsApi';
import { hoursFromNow } from './hrmEmployees';
import { closeSession, onDecision, openSession, sessionOf, type Opening } from './hrmApprovals';
import { overtime } from './hrmOvertime';
import { bypasses, corrections, currentSwaps, decide, giveBack, regularizations } from './hrmShiftRequests';

// Requests of the shifts and overtime services are stored there; each also has a session in the approvals service.

type Linked = Pick<Opening, 'type' | 'submitterId' | 'filedBy' | 'summary' | 'payload' | 'contextData'> & {
  id: string;
  /** The status in the words of the owning service. */
  status: string;
  submittedAt?: string | null;
};

/** Any other status means that the request has ended: its session is cancelled. */
const statuses: Record<string, ApprovalSessionStatus> = {
  pending: 'processing',
  submitted: 'processing',
  returned: 'pending_employee_input',
  approved: 'approved',
  in_progress: 'approved',
  completed: 'approved',
  rejected: 'rejected',
};

const shown = (day: string) => `${day.slice(8, 10)}/${day.slice(5, 7)}`;

const linked = (): Linked[] => [
  ...corrections.value.map((each) => ({
    type: 'attendance_correction' as const,
    id: each.id,
    submitterId: each.employeeId,
    filedBy: each.submittedBy,
    status: each.status,
    submittedAt: each.submittedAt,
    summary: `Chỉnh giờ ca ${shown(each.shiftDate)}`,
    payload: {
      correctionId: each.id,
      date: each.shiftDate,
      requestedCheckIn: each.requestedCheckIn,
      requestedCheckOut: each.requestedCheckOut,
      reason: each.reason,
      evidenceS3Keys: each.attachmentS3Keys,
    },
  })),
  ...regularizations.value.map((each) => ({
    type: 'attendance_regularization' as const,
    id: each.id,
    submitterId: each.employeeId,
    filedBy: each.createdBy,
    status: each.status,
    submittedAt: each.createdAt,
    summary: `Đăng ký công ngày ${shown(each.date)}`,
    payload: { regularizationId: each.id, type: each.type, date: each.date, reason: each.reason },
  })),
  ...currentSwaps()
    // A swap needs no approval until the colleague has agreed.
    .filter(({ partnerDecisionAt }) => partnerDecisionAt)
    .map((each) => ({
      type: 'shift_swap' as const,
      id: each.id,
      submitterId: each.proposerEmployeeId!,
      status: each.status,
      submittedAt: each.createdAt,
      summary: `Đổi ca ${shown(each.proposerShift.date)} lấy ca ${shown(each.partnerShift.date)}`,
      payload: { swapId: each.id, date: each.proposerShift.date, note: each.note },
    })),
  ...bypasses.value.map(({ id, employeeId, status, submittedAt, reason, kind, ...each }) => ({
    type: 'attendance_exception' as const,
    id,
    submitterId: employeeId,
    status,
    submittedAt,
    summary: `Chấm công ngoài quy định ngày ${shown(each.shiftDate!)}`,
    payload: { bypassRequestId: id, kind, reason },
    contextData: {
      bypassShiftContext: {
        shiftDate: each.shiftDate,
        shiftStartTime: each.shiftStartTime,
        shiftEndTime: each.shiftEndTime,
        attemptedAt: each.attemptedAt,
        kind,
        phase: each.phase,
      },
    },
  })),
  ...overtime.value
    .filter(({ submittedByRole }) => submittedByRole === 'employee')
    .map((each) => ({
      type: 'overtime_request' as const,
      id: each.id,
      submitterId: each.employeeId!,
      status: each.state,
      submittedAt: each.submittedAt,
      summary: `Tăng ca ${each.plannedHours} giờ · ${shown(each.date)}`,
      payload: {
        overtimeRequestId: each.id,
        date: each.date,
        type: each.type,
        start_time: each.startTime,
        end_time: each.endTime,
        planned_hours: each.plannedHours,
        reason: each.reason,
      },
    })),
];

/** Only these can be sent again after they were returned. Other requests have to be filed anew. */
const resubmitted: Opening['type'][] = ['attendance_correction', 'attendance_regularization'];

/** Opens a session for every new request, and updates the others from the status in the owning service. */
export function syncSessions(): void {
  for (const { id, status, submittedAt, ...opening } of linked()) {
    const hoursAgo = submittedAt ? (Date.now() - Date.parse(submittedAt)) / 3_600_000 : 0;
    const known = sessionOf(id);
    const session = known ?? openSession({ ...opening, ownerEntityId: id, hoursAgo });
    const now = statuses[status] ?? 'cancelled';
    const waits = session.status === 'pending_employee_input' && !resubmitted.includes(session.requestTypeCode);
    if (session.status === now || waits) continue;
    // A request that was already decided when its session opens counts as decided 12 hours after it was filed.
    closeSession(id, now, known ? undefined : hoursFromNow(-Math.max(0, hoursAgo - 12)));
    if (now !== 'processing') continue;
    // Sent again after it had been returned.
    session.status = now;
    for (const assignment of session.assignments) assignment.status = 'pending';
  }
}

const shiftRequests = {
  attendance_correction: 'correction',
  attendance_regularization: 'regularization',
  shift_swap: 'swap',
  attendance_exception: 'bypass',
} as const satisfies Partial<Record<Opening['type'], ShiftApprovalType>>;

for (const [code, type] of Object.entries(shiftRequests) as [keyof typeof shiftRequests, ShiftApprovalType][])
  onDecision[code] = ({ session, action, reason }) => {
    const id = session.ownerEntityId;
    if (action !== 'returned') {
      // A delegatee decides with the rights of the one who delegated.
      decide(type, id, action === 'approved', session.assignments[0]!.assigneeId, reason);
      return;
    }
    giveBack(id, reason);
  };

onDecision.overtime_request = ({ session, action, reason }) => {
  const request = overtime.value.find(({ id }) => id === session.ownerEntityId);
  if (!request) return;
  if (action === 'returned') Object.assign(request, { state: 'cancelled', cancelReason: reason });
  else Object.assign(request, { state: action, ...(action === 'rejected' && { rejectReason: reason }) });
};
