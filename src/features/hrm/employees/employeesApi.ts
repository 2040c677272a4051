/*
 * Describes the employee data of the HR service and offers a function for each request the app
 * makes to it here. A function builds its path, with ids passed through `pathSegment`, and hands
 * it to one of the four helpers made by `hrmService`. Callers get the response and take the
 * content out of its `data` themselves, for instance with `unwrapHrmDetail`. The types exist at
 * compile time only and nothing here checks an answer against them, so code that reads optional or
 * nullable fields has to cope with their absence.
 */
import { sensitive } from '@/services/apis/requestLimits';
import { hrmService, type HrmListParams } from '@/services/hrm/hrmRequest';
import type { PresignedUpload, UploadAddressRequest } from '@/services/hrm/uploadViaPresigned';
import type { EvidenceFile } from '@/utils/hrm/hrmEnvelope';
import { pathSegment } from '@/utils/pathSegment';
import type { SecondaryAppointment } from '@/utils/hrm/secondaryAppointments';
import type { TeamSummary } from '@/utils/hrm/teamAccess';

/**
 * A reference to another record, such as a unit or a job title. Even the name can be absent or
 * null.
 */
type Named = { id?: string; name?: string | null };

/**
 * The label and tone tables in `employeeLabels` are typed by this union, and `summarizeConfirmed`
 * compares with `active`, so a change here reaches both.
 */
export type EmployeeStatus = 'active' | 'pending' | 'on_long_leave' | 'on_assignment' | 'offboarded';

export type Appointment = {
  id: string;
  orgUnit: Named | null;
  jobTitle?: Named | null;
  jobLevel?: Named | null;
  /** The employee must check in and out. */
  requiresAttendance?: boolean;
  startDate?: string;
  endDate?: string | null;
};

export type WorkLocation = {
  id: string;
  name: string;
  code?: string;
  address?: string | null;
  latitude?: number | null;
  longitude?: number | null;
  /** Check-in must happen within `radiusMeters`. */
  requiresGeolocation?: boolean;
  /**
   * Can be null even if `requiresGeolocation` is set; `checkInRadiusText` then returns no text.
   */
  radiusMeters?: number | null;
};
/**
 * The id belongs to the assignment, not to the place, and `location` itself may be null.
 */
export type LocationAssignment = {
  id: string;
  location?: WorkLocation | null;
  startDate?: string;
  endDate?: string | null;
};

/** A legal protection: the law limits night work and overtime. */
export type ProtectedStatus = {
  id: string;
  type: string;
  isActive: boolean;
  effectiveFrom?: string;
  effectiveTo?: string | null;
  /**
   * `PROTECTED_STATUS_END_REASON_LABEL` has the wording for known codes.
   */
  endReason?: string | null;
  benefits?: string[];
  documents?: unknown[];
  /**
   * Can be true, false, null or absent, so a plain falsy check doesn't tell a false from no value
   * at all. The same goes for `nightConsented`.
   */
  otConsented?: boolean | null;
  nightConsented?: boolean | null;
};

export type EmergencyContact = { name?: string; relationship?: string; phone?: string };

/**
 * Only `id` is certain to be there. `EmployeeDetail` builds on this type, so a field added here
 * also appears in what managers read.
 */
export type EmployeeProfile = {
  id: string;
  employeeCode?: string;
  fullName?: string;
  /**
   * For reading only: a new picture is set through `avatarS3Key` in `ProfileChange`.
   */
  avatarUrl?: string | null;
  status?: EmployeeStatus;
  birthdate?: string | null;
  gender?: string | null;
  cccd?: string | null;
  phone?: string | null;
  email?: string | null;
  permanentAddress?: string | null;
  temporaryAddress?: string | null;
  /** Next of kin, in the form in which the HR department entered it. */
  kinInfo?: Record<string, unknown> | null;
  banking?: { bankAccount?: string | null; bankName?: string | null; branchName?: string | null } | null;
  contractType?: string | null;
  legalEntityId?: string | null;
  joinDate?: string | null;
  primaryAppointment?: Appointment | null;
  secondaryAppointments?: Appointment[];
  primaryLocation?: LocationAssignment | null;
  secondaryLocations?: LocationAssignment[];
  protectedStatuses?: ProtectedStatus[];
  workScheduleRuleSummary?: {
    name?: string;
    weekConfig?: { dayOfWeek: number; isWorking: boolean; workHours?: number | null }[];
  } | null;
  upcomingHolidays?: { date: string; name: string }[];
  upcomingWorkingHolidays?: { date: string; name: string; payMultiplier?: number | null }[];
  directManager?: { fullName?: string; employeeCode?: string } | null;
};

/** What a manager sees of an employee. */
export type EmployeeDetail = EmployeeProfile & {
  jobTitleName?: string | null;
  orgUnitName?: string | null;
  jobLevelName?: string | null;
};

/**
 * The short form of an employee for lists, and the base of the team types below. Its secondary
 * appointments have another type than those in `EmployeeProfile`, so the two can't be assumed
 * interchangeable.
 */
export type EmployeeListItem = {
  id: string;
  fullName: string;
  employeeCode?: string;
  avatarUrl?: string | null;
  status?: EmployeeStatus;
  phone?: string | null;
  jobTitleName?: string | null;
  orgUnit?: Named | null;
  location?: Named | null;
  directManager?: { fullName?: string } | null;
  secondaryAppointments?: SecondaryAppointment[];
};

export type Subordinate = EmployeeListItem;

export type TeamTierMember = EmployeeListItem & {
  joinDate?: string | null;
  /** Under a legal protection; managers don't learn which. */
  protectedFlag?: boolean;
  /** 1 reports to the manager directly. */
  tier: number;
  canArrangeShifts?: boolean;
};

/**
 * The person sits one level down, in `employee`, without a tier. Code that expects a
 * `TeamTierMember` therefore can't take it as it is.
 */
export type IncomingReinforcement = {
  assignmentId: string;
  employee: Omit<TeamTierMember, 'tier' | 'canArrangeShifts'>;
  effectiveTo?: string | null;
  location?: Named | null;
};

export type OrgUnit = {
  id: string;
  name: string;
  code?: string;
  /** 1 is the top. */
  level: number;
  /** The id of the parent unit, even if that unit isn't in the list. */
  parentId?: string | null;
};

/**
 * The fields that people may change in their own profile. `emergencyContact` alone accepts null;
 * the others are a text or left out.
 */
export type ProfileChange = {
  phone?: string;
  permanentAddress?: string;
  temporaryAddress?: string;
  email?: string;
  /** Null clears it. */
  emergencyContact?: EmergencyContact | null;
  /** The storage key of a new picture. */
  avatarS3Key?: string;
};

export type ProfileAuditEntry = {
  id: string;
  /** The kind of change, such as "update". */
  field?: string;
  timestamp: string;
  actorName?: string | null;
  reason?: string | null;
  /**
   * The values can be of any kind, so they need a check or a conversion before they are shown as
   * text.
   */
  fieldChanges?: { field: string; oldValue?: unknown; newValue?: unknown }[];
};

/**
 * Shared by the histories of appointments and of locations; `isPrimary` tells main entries from
 * secondary ones.
 */
type HistoryEntry = {
  id: string;
  isPrimary: boolean;
  effectiveFrom: string;
  effectiveTo?: string | null;
  reason?: string | null;
  /**
   * `APPOINTMENT_CHANGE_KIND_LABEL` has the wording for known codes.
   */
  changeKind?: string | null;
};
export type AppointmentHistoryEntry = HistoryEntry & {
  jobTitleName?: string | null;
  jobLevelName?: string | null;
  orgUnitName?: string | null;
  salaryMinSnapshot?: number | null;
  salaryMaxSnapshot?: number | null;
};
export type LocationAssignmentEntry = HistoryEntry & { locationName?: string | null };
export type AppointmentAtDate = {
  jobTitle?: Named | null;
  jobLevel?: Named | null;
  orgUnit?: Named | null;
  workLocation?: Named | null;
};

/**
 * There is no id, so a list of documents can't be keyed by one.
 */
export type MissingDocument = { name: string; assigneeName?: string | null; dueDate?: string | null };
/** A new hire due to start. */
export type ExpectedArrival = {
  /**
   * Requests take this id; `employeeCode` is what people see on the card.
   */
  employeeId: string;
  employeeCode: string;
  fullName: string;
  jobTitleName?: string | null;
  /**
   * May be a day or a full timestamp; `arrivalRules` compares its first ten characters.
   */
  joinDate?: string | null;
  /**
   * `sortExpectedArrivals` doesn't read this but finds the late ones by comparing `joinDate` with
   * today.
   */
  overdue?: boolean;
  missingDocuments?: MissingDocument[];
};
/**
 * `step` is a plain string, so the service can send codes that the app doesn't know;
 * `sortArrivalSteps` leaves those out.
 */
export type ArrivalStep = {
  step: string;
  status: 'done' | 'pending' | 'running' | 'failed';
  /**
   * May contain ISO days within a sentence, which `stepReasonText` rewrites in the Vietnamese
   * form.
   */
  detail?: string | null;
};
/**
 * `incompleteSteps` and `steps` play different parts in `summarizeConfirmed`: the first brings up
 * the warning, the second decides whether the note says that all is ready.
 */
export type ArrivalConfirmation = {
  alreadyConfirmed?: boolean;
  incompleteSteps?: string[];
  steps?: ArrivalStep[];
  status?: EmployeeStatus;
};
export type ConfirmedArrival = {
  employeeId: string;
  employeeCode: string;
  fullName: string;
  jobTitleName?: string | null;
  /**
   * The day the person really came, as opposed to the planned `joinDate`.
   */
  actualStartDate?: string | null;
  joinDate?: string | null;
  needsAttention?: boolean;
  incompleteSteps?: string[];
  steps?: ArrivalStep[];
  arrivedOffDate?: boolean;
  /** Set while a report of a wrong confirmation waits for the HR department. */
  mistakeReport?: object | null;
  /**
   * Arrives as a string or a number, so '7' and 7 are the same user; `onlyConfirmedBy` compares
   * both as text.
   */
  confirmedBy?: string | number | null;
};

/**
 * The prefix is set once here, so the paths below are relative to it.
 */
const { getList, getDetail, post, patch } = hrmService('/hrm-employees/v1');
/**
 * `pathSegment` throws for ids such as '' and '..', which would lead to another path. The
 * functions below that take an id therefore throw at once, before any request, instead of
 * returning a rejected promise.
 */
const employee = (id: string) => `/employees/${pathSegment(id)}`;
const reporting = (id: string) => `/reporting/${pathSegment(id)}`;

export const getMyProfile = () => getDetail<EmployeeProfile>('/me/profile');
export const getMyTeamSummary = () => getDetail<TeamSummary>('/me/team-summary');
export const updateMyProfile = (change: ProfileChange) => patch('/me/profile', change, sensitive);
/**
 * The first step towards a new picture: `uploadViaPresigned` calls this, sends the file and
 * returns the storage key, which then goes to `updateMyProfile` as `avatarS3Key`.
 */
export const getAvatarUploadUrl = (file: UploadAddressRequest) => post<PresignedUpload>('/me/profile/upload-url', file);
/** The one-time ticket with which the chat app signs the person in. */
export const requestChatTicket = (body: { codeChallenge: string }) => post<{ ticket: string }>('/me/chat-ticket', body);
export const listMyProfileAuditLog = (params?: HrmListParams) =>
  getList<ProfileAuditEntry>('/me/profile/audit-log', params);
/**
 * Takes the id of the protection, not of the employee.
 */
export const getProtectedStatusEvidenceUrls = (id: string) =>
  getList<EvidenceFile>(`/protected-statuses/${pathSegment(id)}/evidence-urls`);

export const listEmployees = (params?: HrmListParams) => getList<EmployeeListItem>('/employees', params);
export const getEmployeeDetail = (id: string) => getDetail<EmployeeDetail>(employee(id));
export const listSubordinates = (id: string, params?: HrmListParams) =>
  getList<Subordinate>(`${reporting(id)}/subordinates`, params);
/**
 * Unlike `listSubordinates`, this takes no parameters, so callers can't pass a limit; `tier` in
 * the members tells how far down they are.
 */
export const listTeamByTier = (id: string) => getList<TeamTierMember>(`${reporting(id)}/team`);
export const listIncomingReinforcements = (id: string) =>
  getList<IncomingReinforcement>(`${reporting(id)}/reinforcements`);

export const listWorkLocations = (params?: HrmListParams) => getList<WorkLocation>('/work-locations', params);
/**
 * The units come inside an object with `items`, so this is read as a detail, and `items` itself
 * may be absent.
 */
export const listOrgUnits = (params?: HrmListParams) => getDetail<{ items?: OrgUnit[] }>('/org-units', params);
export const listJobTitles = (params?: HrmListParams) => getList<Named>('/job-titles', params);
export const listJobLevels = (params?: HrmListParams) => getList<Named>('/job-levels', params);

export const listAppointmentHistory = (id: string, params?: HrmListParams) =>
  getList<AppointmentHistoryEntry>(`${employee(id)}/appointments/history`, params);
export const getAppointmentAtDate = (id: string, date: string) =>
  getDetail<AppointmentAtDate>(`${employee(id)}/appointments/at-date`, { date });
export const listLocationAssignmentHistory = (id: string, params?: HrmListParams) =>
  getList<LocationAssignmentEntry>(`${employee(id)}/location-assignments`, params);

export const getOnboardEvidenceUrls = (id: string) => getList<EvidenceFile>(`${employee(id)}/onboard/evidence-urls`);
export const listExpectedArrivals = () => getList<ExpectedArrival>('/onboard/expected-arrivals');
/**
 * The answer can include confirmations made by others; `onlyConfirmedBy` narrows it down to one
 * user's.
 */
export const listArrivals = (params?: HrmListParams) => getList<ConfirmedArrival>('/onboard/arrivals', params);
/**
 * Without a start day the body is an empty object. Sending this again for somebody confirmed
 * before gives an answer with `alreadyConfirmed` instead of an error, and the retry after a lost
 * answer relies on that.
 */
export const confirmArrival = (id: string, body: { actualStartDate?: string } = {}) =>
  post<ArrivalConfirmation>(`${employee(id)}/onboard/confirm-arrival`, body);
export const reportWrongConfirmation = (id: string) =>
  post<{ alreadyReported?: boolean }>(`${employee(id)}/onboard/report-wrong-confirmation`);
