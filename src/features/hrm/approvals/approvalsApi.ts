import { sensitive } from '@/services/apis/requestLimits';
import { hrmService, readAllHrmPages, type HrmListParams } from '@/services/hrm/hrmRequest';
import type { BulkItem } from '@/utils/hrm/hrmEnvelope';
import { pathSegment } from '@/utils/pathSegment';
import type { EmployeeStatus } from '../employees/employeesApi';

export type RequestType = { code: string; name: string };

/** A request that waits for the signed-in person's decision. */
export type ApprovalInboxItem = {
  sessionId: string;
  requestTypeCode: string;
  requestTypeName?: string | null;
  submitterName: string;
  submitterCode?: string | null;
  submitterStatus?: EmployeeStatus;
  /** Its parts are separated by "·". */
  summary?: string | null;
  createdAt: string;
  deadlineAt?: string | null;
  waitingHours?: number | null;
  isUrgent?: boolean;
  /** Only set if the request came to this person through a delegation. */
  viaDelegation?: { delegatorName?: string } | null;
  urgencyScore?: number | null;
};

export type ApprovalSessionStatus =
  | 'processing'
  /** Returned to the submitter for changes. */
  | 'pending_employee_input'
  | 'approved'
  | 'rejected'
  | 'cancelled'
  | 'overridden';

/** A row in the list of the signed-in person's own requests. */
export type ApprovalSessionRow = {
  id: string;
  requestTypeCode: string;
  requestTypeName?: string | null;
  status: ApprovalSessionStatus;
  submitterName?: string | null;
  submitterCode?: string | null;
  submitterStatus?: EmployeeStatus;
  createdAt: string;
  currentStepOrder?: number;
  escalationCount?: number;
  finalizedAt?: string | null;
};

export type ApprovalAssignment = {
  id: string;
  assigneeId: string;
  assigneeName: string;
  assigneeCode?: string;
  assigneeStatus?: EmployeeStatus;
  stepOrder: number;
  /** "pending" while the step waits for the assignee. */
  status: string;
  deadlineAt?: string | null;
};

export type DecisionType = 'approved' | 'rejected' | 'returned';

export type ApprovalSession = ApprovalSessionRow & {
  submitterId: string;
  /** The request's own fields, as its service sent them: in snake or camel case. */
  payload?: Record<string, unknown> | null;
  /** Facts that the approvals service adds for the approver, such as compliance warnings. */
  contextData?: Record<string, unknown> | null;
  assignments?: ApprovalAssignment[];
  decisions?: {
    type: DecisionType;
    actorName: string;
    actorRole?: string;
    reason?: string | null;
    comment?: string | null;
    decidedAt: string;
  }[];
  escalationHistory?: { escalationNumber: number; trigger: string; escalatedAt: string }[];
  /** The id of the leave, overtime or other request. */
  ownerEntityId?: string;
};

export type DecisionRequest = {
  /** The caller's own pending assignment. */
  assignmentId: string;
  action: DecisionType;
  reason?: string;
  /** Only for an approval that needs no reason; never sent together with one. */
  comment?: string;
  sourceChannel: 'mobile';
};

export type BulkDecision = {
  sessionIds: string[];
  type: 'approved' | 'rejected';
  reason?: string;
  sourceChannel: 'mobile';
};
export type BulkDecisionResult = { results: (BulkItem & { sessionId: string })[] };

export type DelegationScope = 'all_types' | 'specific_types';
/** While it is active, the delegatee gets the delegator's approvals. */
export type Delegation = {
  id: string;
  delegateeId: string;
  delegateeName?: string | null;
  scope: DelegationScope;
  requestTypeCodes?: string[];
  startAt: string;
  endAt: string;
  reason: string;
  status: 'active' | 'cancelled' | 'expired';
  createdByAdmin?: boolean;
  onBehalfOfName?: string | null;
};
export type DelegationCreate = Pick<
  Delegation,
  'delegateeId' | 'scope' | 'requestTypeCodes' | 'startAt' | 'endAt' | 'reason'
>;
export type DelegationPatch = Pick<Delegation, 'endAt' | 'reason'>;

export type RequestTypeParams = { statuses?: readonly string[]; owner_bcs?: readonly string[]; limit?: number };

const { getList, getDetail, post, patch, remove } = hrmService('/hrm-approvals/v1');
const session = (id: string) => `/sessions/${pathSegment(id)}`;
const delegation = (id: string) => `/delegations/${pathSegment(id)}`;

/** A 403 isn't reported: the tab bar calls this for everybody, also for people who approve nothing. */
export const listInbox = (params?: HrmListParams) =>
  getList<ApprovalInboxItem>('/inbox', params, { suppressReportOn403: true });

/** The only list whose filters are sent joined by commas. */
export const listRequestTypes = (params?: RequestTypeParams) =>
  getList<RequestType>('/request-types', {
    ...params,
    statuses: params?.statuses?.join(','),
    owner_bcs: params?.owner_bcs?.join(','),
  });

/** The signed-in person's own requests. */
export const listSessions = (params?: HrmListParams) => getList<ApprovalSessionRow>('/sessions', params);
export const getSession = (id: string) => getDetail<ApprovalSession>(session(id));
export const decideSession = (id: string, body: DecisionRequest) => post(`${session(id)}/decisions`, body, sensitive);
export const bulkDecide = (body: BulkDecision) => post<BulkDecisionResult>('/sessions/bulk-decisions', body, sensitive);

export const listDelegations = (params?: HrmListParams) => getList<Delegation>('/delegations', params);
/** Reads all pages of the signed-in person's delegations: the active one may come after any number of old ones. */
export const readDelegations = (params?: HrmListParams) =>
  readAllHrmPages((page) => listDelegations({ ...params, ...page }));
export const createDelegation = (body: DelegationCreate) => post('/delegations', body);
export const patchDelegation = (id: string, body: DelegationPatch) => patch(delegation(id), body);
export const cancelDelegation = (id: string) => remove(delegation(id));
