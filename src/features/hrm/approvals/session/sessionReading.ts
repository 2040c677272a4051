/*
 * Turns approval requests into display data: labelled rows, a headline, an attachment note,
 * elapsed time, an overdue flag and a timeline. Payload fields first have overnight times
 * corrected; then they take the same path as the service's context data, where location ids become
 * names, other ids are dropped and the rest gets a label and a formatted value. The functions keep
 * no state and copy before they sort or change anything, so the request they are given stays as it
 * was.
 */
import type { HrmIconName, HrmTimelineStep } from '@/components/hrm';
import type { HrmGradientName, HrmTone } from '@/theme/hrmTones';
import { codeTable, codeTables } from '@/utils/codeTable';
import { joinWithDots } from '@/utils/joinWithDots';
import { formatVnDate, formatVnDateTime, parseInstant, relativeDeadline } from '@/utils/vietnamTime';
import { EMPLOYEE_STATUS_LABEL } from '../../employees/employeeLabels';
import { type BypassContext, formatBypassContext } from '../../shifts/formatBypassContext';
import { DECISION_TYPE_LABEL } from '../approvalLabels';
import type { ApprovalSession, DecisionType } from '../approvalsApi';

// Each service names the fields of its requests differently. This module reads them all for one screen.

type Fields = ApprovalSession['payload'];
/**
 * Maps a location's id to its name.
 */
type Locations = ReadonlyMap<string, string>;

/**
 * Different spellings of a field share one label. A spelling that isn't listed is made readable by
 * prettyKey instead: "split_at" has a label here, but "splitAt" reads "Split at".
 */
const PAYLOAD_FIELD_LABEL = codeTable({
  from_date: 'Từ ngày',
  startDate: 'Từ ngày',
  to_date: 'Đến ngày',
  endDate: 'Đến ngày',
  reason: 'Lý do',
  subType: 'Lý do',
  sub_type: 'Lý do',
  reasonCode: 'Lý do',
  reason_code: 'Lý do',
  leave_type: 'Loại phép',
  leave_type_id: 'Loại phép',
  leaveTypeCode: 'Loại phép',
  portion: 'Thời lượng',
  from_portion: 'Buổi bắt đầu',
  to_portion: 'Buổi kết thúc',
  start_time: 'Giờ bắt đầu',
  startTime: 'Giờ bắt đầu',
  end_time: 'Giờ kết thúc',
  endTime: 'Giờ kết thúc',
  planned_hours: 'Số giờ dự kiến',
  hoursExpected: 'Số giờ dự kiến',
  actual_hours: 'Số giờ thực tế',
  shift_id: 'Ca',
  split_at: 'Mốc chia ca',
  business_trip_id: 'Mã chuyến công tác',
  type: 'Loại điều chỉnh',
  total_days: 'Số ngày',
  days: 'Số ngày',
  note: 'Ghi chú',
  isUrgent: 'Khẩn cấp',
  date: 'Ngày',
  requestedCheckIn: 'Giờ vào đề xuất',
  requestedCheckOut: 'Giờ ra đề xuất',
  requestedCheckInP2: 'Giờ vào đề xuất (ca 2)',
  requestedCheckOutP2: 'Giờ ra đề xuất (ca 2)',
  locationId: 'Địa điểm',
  location_id: 'Địa điểm',
  kind: 'Thao tác',
});

/**
 * Looked up by the value alone, whichever field holds it, so a code added here changes its text in
 * all fields.
 */
const PAYLOAD_VALUE_LABEL = codeTable({
  ca_ngay: 'Cả ngày',
  nua_ngay_sang: 'Nửa ngày (sáng)',
  nua_ngay_chieu: 'Nửa ngày (chiều)',
  nghi_phep: 'Nghỉ phép',
  tang_ca: 'Tăng ca',
  absent_to_present: 'Vắng → có mặt',
  incomplete_validation: 'Xác thực thiếu công',
  full_day_business_trip: 'Công tác cả ngày',
  half_day_convert: 'Quy đổi nửa ngày',
  before_shift: 'Trước ca',
  after_shift: 'Sau ca',
  no_shift_day: 'Ngày không có ca',
  'check-in': 'Chấm vào',
  'check-out': 'Chấm ra',
  QR_BROKEN: 'Mã QR bị hỏng',
  BUSINESS_TRIP: 'Đi công tác',
  OTHER: 'Lý do khác',
});

/** Ids of linked records and files, which mean nothing to people. */
const HIDDEN_PAYLOAD_KEYS = [
  'leaveRequestId',
  'employeeId',
  'overtimeRequestId',
  'swapId',
  'proposerShiftId',
  'partnerShiftId',
  'partnerEmployeeId',
  'correctionId',
  'shiftId',
  'reviewId',
  'bypassRequestId',
  'regularizationId',
  'documentS3Keys',
  'attachmentS3Keys',
  'evidenceS3Key',
  'evidenceS3Keys',
  'ownerBc',
  'ownerEntityId',
];
/**
 * Values of these fields are looked up among the location names before ids are dropped.
 */
const LOCATION_KEYS = ['locationId', 'location_id'];
/**
 * These never enter the grid. Their order here has no effect: the order of the payload decides
 * which one is returned as the long text.
 */
const LONG_TEXT_KEYS = ['reason', 'note'];

/** Whether the text is only a date, or a date with a time. */
export const isIsoLike = (text: string): boolean =>
  /^\d{4}-\d\d-\d\d([T ]\d\d:\d\d(:\d\d(\.\d+)?)?(Z|[+-]\d\d:?\d\d)?)?$/.test(text);

export const isUuidLike = (text: string): boolean => /^[\da-f]{8}(-[\da-f]{4}){3}-[\da-f]{12}$/i.test(text);

/** "leaveTypeCode" and "leave_type_code" read "Leave type code". */
export function prettyKey(key: string): string {
  // The split at capitals must come before lower-casing, which would erase them: "splitAt" becomes
  // "split At", then "split at".
  const words = key
    .replaceAll('_', ' ')
    .replace(/([a-z\d])([A-Z])/g, '$1 $2')
    .toLowerCase();
  return words.charAt(0).toUpperCase() + words.slice(1);
}

export function formatPayloadValue(value: string | number | boolean): string {
  if (typeof value === 'boolean') return value ? 'Có' : 'Không';
  if (typeof value === 'number') return String(value);
  // Known codes come first, since "check-in" would also match the pattern for unknown codes below
  // and lose its Vietnamese label.
  const label = PAYLOAD_VALUE_LABEL[value];
  if (label) return label;
  // A bare date has exactly 10 characters, so anything longer carries a time. This check must
  // precede the next one, because "2025-03-15" also looks like a code joined by hyphens.
  if (isIsoLike(value)) return value.length > 10 ? formatVnDateTime(value) : formatVnDate(value);
  // Only unaccented words joined by "_" or "-" without spaces count as a code: "annual_leave"
  // reads "Annual leave". Anything else is taken as typed text and left alone.
  return /^[a-z\d]+([_-][a-z\d]+)+$/i.test(value) ? prettyKey(value.toLowerCase()) : value;
}

/**
 * The key stays the payload's field name, so that readPayload can still sort out rows by field
 * after the labels are set.
 */
export type FieldRow = { key: string; label: string; value: string };

/**
 * Null, objects and lists fail here along with blank texts and ids, but 0 and false are kept as
 * real answers.
 */
const isShown = (value: unknown): value is string | number | boolean =>
  typeof value === 'string'
    ? value.trim() !== '' && !isUuidLike(value)
    : typeof value === 'number' || typeof value === 'boolean';

function rowsOf(fields: Fields, locations: Locations): FieldRow[] {
  return Object.entries(fields ?? {}).flatMap(([key, given]) => {
    // The name has to replace the id before isShown runs, which would drop the id. An id without a
    // known name is therefore left out, while other text such as "unknown place" stays.
    const value = LOCATION_KEYS.includes(key) ? (locations.get(String(given)) ?? given) : given;
    // The key is checked as well as the value, because a linked id need not have the form of a
    // UUID.
    if (HIDDEN_PAYLOAD_KEYS.includes(key) || !isShown(value)) return [];
    return { key, label: PAYLOAD_FIELD_LABEL[key] ?? prettyKey(key), value: formatPayloadValue(value) };
  });
}

/** The facts that the approvals service adds to the request. */
export const contextRows = ({ contextData }: ApprovalSession, locations: Locations) => rowsOf(contextData, locations);

/**
 * Falls back to an empty object so that callers can read its fields without a check. The cast
 * tells the compiler the shape but checks nothing at run time.
 */
const bypassContext = ({ contextData }: ApprovalSession) => (contextData?.bypassShiftContext ?? {}) as BypassContext;

/** Describes a bypass (checking in or out although a rule isn't met) in one line; empty for other requests. */
export const bypassLine = (session: ApprovalSession): string => formatBypassContext(bypassContext(session));

const DAY = 86_400_000;
/**
 * A start is compared only with the end spelled in the same style.
 */
const TIME_KEYS = [
  ['start_time', 'end_time'],
  ['startTime', 'endTime'],
] as const;

/** Overtime past midnight arrives with both times on its first day: moves the end to the next day. */
function withEndAfterStart(fields: Fields): Fields {
  const timeOf = (key: string) => parseInstant(String(fields?.[key]));
  // Equal times don't count as past midnight. A comparison with NaN is false too, so the end is a
  // real number whenever it is shifted below.
  const keys = TIME_KEYS.find(([start, end]) => timeOf(end) < timeOf(start));
  // Works on a copy and overwrites the key in place, so the row keeps its position. An end of
  // 01:00 on 5 March at +07:00 is 18:00 UTC on 4 March; a day later it reads 01:00 on 6 March.
  return keys ? { ...fields, [keys[1]]: new Date(timeOf(keys[1]) + DAY).toISOString() } : fields;
}

/** The request's own fields, and separately the first of its long texts (reason or note). */
export function readPayload(session: ApprovalSession, locations: Locations) {
  const rows = rowsOf(withEndAfterStart(session.payload), locations);
  // The kind may leave the grid only if the bypass line really tells it; otherwise it would be
  // shown nowhere.
  const isKindTold = !!bypassContext(session).kind && !!bypassLine(session);
  return {
    grid: rows.filter(({ key }) => !LONG_TEXT_KEYS.includes(key) && !(isKindTold && key === 'kind')),
    longText: rows.find(({ key }) => LONG_TEXT_KEYS.includes(key)),
  };
}

/** What the request asks for in a few words: the days, or else the hours. */
export function buildRequestHeadline(payload: Fields): string {
  if (!payload) return '';
  // A value that isn't text counts as a missing date.
  const dateOf = (value: unknown) => (typeof value === 'string' ? formatVnDate(value) : '');
  const from = dateOf(payload.from_date ?? payload.startDate);
  const to = dateOf(payload.to_date ?? payload.endDate);
  const days = payload.total_days ?? payload.days;
  const hours = payload.planned_hours ?? payload.hoursExpected;
  // Only a real number counts, so 0 gives "0 ngày" while the text "2" gives nothing.
  const daysText = typeof days === 'number' ? `${days} ngày` : '';
  // The dates are compared as formatted, so two times on one day collapse into a single date. The
  // filter removes an absent day count, which would otherwise leave a leading dot.
  if (from && to) return [daysText, from === to ? from : `${from} – ${to}`].filter(Boolean).join(' · ');
  // From here on one of the dates is missing. The start date wins, then planned hours, then actual
  // hours, and the day count comes last.
  if (from) return from;
  if (typeof hours === 'number') return `${hours} giờ tăng ca`;
  if (typeof payload.actual_hours === 'number') return `${payload.actual_hours} giờ`;
  return daysText;
}

/** The record whose files are shown. */
export type AttachmentSource = { of: 'leave' | 'correction' | 'bypass' | 'regularization'; id: string };

/**
 * The order is the priority: with both a leave id and a correction id, the leave's files are
 * shown.
 */
const SOURCE_KEYS = {
  leaveRequestId: 'leave',
  correctionId: 'correction',
  bypassRequestId: 'bypass',
  regularizationId: 'regularization',
} as const;

export function attachmentSource(payload: Fields): AttachmentSource | undefined {
  for (const [key, of] of Object.entries(SOURCE_KEYS)) {
    const id = payload?.[key];
    // An empty or numeric id doesn't end the search; the next key is tried.
    if (id && typeof id === 'string') return { of, id };
  }
  return undefined;
}

/** Says how many files are attached, for a request whose files can't be opened here. */
export function attachmentNote(payload: Fields): string {
  const { documentS3Keys, attachmentS3Keys, evidenceS3Keys, evidenceS3Key } = payload ?? {};
  // The single key is wrapped as a list to be counted like the others. An empty one becomes
  // undefined, so it doesn't count as a list.
  const lists = [documentS3Keys, attachmentS3Keys, evidenceS3Keys, evidenceS3Key ? [evidenceS3Key] : undefined].filter(
    (list) => Array.isArray(list),
  );
  // No list means that nothing is known about files, whereas an empty list says that there are
  // none.
  if (!lists.length) return 'Tài liệu đính kèm đang cập nhật';
  // The set counts a file once even if two fields name it: a, b, a and c make 3.
  const files = new Set(lists.flat().filter((file) => typeof file === 'string' && file !== ''));
  return files.size ? `Đã đính kèm ${files.size} tệp` : 'Không có tài liệu đính kèm';
}

/** How long ago the request was sent, even if the phone's clock is slow and puts that time in the future. */
export function sentAgo({ createdAt }: Pick<ApprovalSession, 'createdAt'>): string {
  // Relies on the wording of relativeDeadline: its prefix for past or future is cut off, leaving
  // just the span. If that wording changes, this pattern must change with it.
  const span = relativeDeadline(createdAt)
    .label.replace(/^(Quá hạn|Còn)/, '')
    .trim();
  return span ? `${span} trước` : '—';
}

/**
 * The filter returns a new array, which lets approvalHistory sort the result without reordering
 * the request's own list.
 */
const pendingAssignments = ({ assignments }: ApprovalSession) =>
  (assignments ?? []).filter(({ status }) => status === 'pending');

export function isSessionOverdue(session: ApprovalSession): boolean {
  // An absent deadline becomes an empty list, which flatMap removes.
  const deadlines = pendingAssignments(session).flatMap(({ deadlineAt }) => deadlineAt ?? []);
  // Sorting as text puts the earliest first as long as the deadlines share one format and offset.
  // A request that is no longer processing isn't overdue, even if a step still is.
  return session.status === 'processing' && relativeDeadline(deadlines.sort()[0]).overdue;
}

const REQUEST_GRADIENT_BY_CODE = codeTable<string, HrmGradientName>({
  nghi_phep: 'leave',
  tang_ca: 'overtime',
  doi_ca: 'pay',
  dieu_chinh_cong: 'primary',
  correction: 'primary',
  dang_ky_cong: 'success',
  regularization: 'success',
  ho_so: 'navy',
});

export const requestGradientFromCode = (code: string | undefined): HrmGradientName =>
  REQUEST_GRADIENT_BY_CODE[code ?? ''] ?? 'primary';

const [DECISION_TONE, DECISION_ICON] = codeTables<DecisionType, HrmTone, HrmIconName>({
  approved: ['success', 'checkmark'],
  rejected: ['danger', 'close'],
  returned: ['warning', 'arrow-undo'],
});
const ESCALATION_TRIGGER_LABEL = codeTable({
  timeout_cron: 'Quá hạn — tự động chuyển cấp',
  employee_offboarded: 'Người duyệt đã nghỉ việc',
  admin_reset: 'Quản trị can thiệp',
});
const ACTOR_ROLE_LABEL = codeTable({
  assignee: 'Người được phân công',
  hr_admin: 'Quản trị nhân sự',
  director: 'Giám đốc',
});

/** The request's history, then the approvers it still waits for. */
export function approvalHistory(session: ApprovalSession): HrmTimelineStep[] {
  const { createdAt, submitterName, decisions, escalationHistory } = session;
  // Kept out of the sorting below, so sending stays first whatever the other times are.
  const sent: HrmTimelineStep[] = createdAt
    ? [
        {
          title: 'Đã gửi đơn',
          subtitle: submitterName,
          time: formatVnDateTime(createdAt),
          tone: 'info',
          icon: 'paper-plane',
        },
      ]
    : [];
  // The raw time travels beside the step, because sorting needs it and the step itself carries
  // only formatted text.
  const escalations = (escalationHistory ?? []).map(({ escalationNumber, trigger, escalatedAt }) => ({
    at: escalatedAt,
    step: {
      title: `Chuyển cấp lần ${escalationNumber ?? '—'}`,
      subtitle: ESCALATION_TRIGGER_LABEL[trigger],
      tone: 'warning' as HrmTone,
      icon: 'arrow-up-circle' as HrmIconName,
    },
  }));
  // An empty name or reason falls through to the next choice as an absent one does, which "??"
  // wouldn't do.
  const decided = (decisions ?? []).map(({ type, actorName, actorRole, reason, comment, decidedAt }) => ({
    at: decidedAt,
    step: {
      title: joinWithDots(actorName || 'Người duyệt', DECISION_TYPE_LABEL[type]),
      subtitle: joinWithDots(ACTOR_ROLE_LABEL[actorRole ?? ''], reason || comment),
      tone: DECISION_TONE[type],
      icon: DECISION_ICON[type],
    },
  }));
  // Sorts before formatting, since day-first dates don't sort by time as text. Events without a
  // time come first, and on equal times escalations stay ahead of decisions.
  const events = [...escalations, ...decided]
    .sort((one, other) => (one.at ?? '').localeCompare(other.at ?? ''))
    .map(({ at, step }) => ({ ...step, time: formatVnDateTime(at) }));
  const waiting = pendingAssignments(session)
    .sort((one, other) => one.stepOrder - other.stepOrder)
    .map(({ assigneeName, assigneeCode, assigneeStatus, stepOrder, deadlineAt }): HrmTimelineStep => ({
      title: joinWithDots(assigneeName || `Bước ${stepOrder ?? '—'}`, 'Đang chờ duyệt'),
      subtitle: joinWithDots(
        deadlineAt && `Hạn: ${formatVnDateTime(deadlineAt)}`,
        assigneeCode,
        EMPLOYEE_STATUS_LABEL[assigneeStatus ?? ''],
      ),
      tone: 'warning',
      pending: true,
    }));
  return [...sent, ...events, ...waiting];
}
