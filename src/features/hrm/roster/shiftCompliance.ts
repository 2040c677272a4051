import { codeTable } from '@/utils/codeTable';
import { readHrmError } from '@/utils/hrm/hrmErrors';
import type { RosterAssignOutcome, RosterBulkResult, ShiftEditPreview, ShiftViolation } from '../shifts/rostersApi';

/*
 * The service checks each new or changed shift against labour rules. It passes, is blocked for good, or needs an
 * approver: then it is sent with a reason, and nothing is written until somebody approves.
 */

export const SHIFT_HARD_VIOLATION = 'SHIFT_COMPLIANCE_HARD_VIOLATION';
export const SHIFT_WARNING_NEEDS_APPROVER = 'SHIFT_COMPLIANCE_WARNING_NEEDS_APPROVER';
/** Older services send this code for the same case. */
const LEGACY_WARNING_NEEDS_EXCEPTION = 'SHIFT_COMPLIANCE_WARNING_NEEDS_EXCEPTION';

export const EXCEPTION_REQUEST_SENT_TITLE = 'Đã gửi yêu cầu phê chuẩn';
export const EXCEPTION_REQUEST_SENT_HINT =
  'Ca sẽ được tạo khi người đứng đầu duyệt. Nếu bị từ chối hoặc quá giờ ca, bạn sẽ được báo để sắp xếp lại.';
export const sentForApprovalToast = (what: string): string =>
  `Đã gửi xin phê chuẩn ${what}. Ca cũ giữ nguyên tới khi được duyệt.`;

/** The verdict that is shown before a write. */
export type ShiftPrecheck = {
  /** "warned": needs a reason. "unavailable": no verdict beforehand; the service still checks the write. */
  status: 'ok' | 'warned' | 'blocked' | 'unavailable';
  violations?: ShiftViolation[];
  violationCode?: string | null;
  reason?: string | null;
  message?: string;
  /** This service has no dry run for changes: don't ask again. */
  serverLacksDryRun?: boolean;
};

/** The write has become a request that waits for its approver. */
export const isExceptionRequestAccepted = (response: { status?: number } | null | undefined): boolean =>
  response?.status === 202;

export const isWarningNeedsApproverCode = (code: string | null | undefined): boolean =>
  code === SHIFT_WARNING_NEEDS_APPROVER || code === LEGACY_WARNING_NEEDS_EXCEPTION;

export const isWarningNeedsApprover = (rejection: unknown): boolean =>
  isWarningNeedsApproverCode(readHrmError(rejection).code);

const objectsOf = (list: unknown): ShiftViolation[] =>
  Array.isArray(list) ? list.filter((entry) => !!entry && typeof entry === 'object') : [];

const ruleHit = ({
  ruleCode,
  ruleName,
  thresholdLimit,
  actualValue,
  legalRef,
  reason,
}: ShiftViolation): ShiftViolation => ({ ruleCode, ruleName, thresholdLimit, actualValue, legalRef, reason });

/** Every detail of a refused write counts, whatever its `field`. */
export const readShiftViolations = (rejection: unknown): ShiftViolation[] =>
  objectsOf(readHrmError(rejection).details).map(ruleHit);

/** For dry runs: their details about single inputs are no rule violations. */
const toViolations = (list: unknown): ShiftViolation[] =>
  objectsOf(list)
    .filter(({ field }) => !field || field === 'compliance')
    .map(ruleHit);

export function isRosterBulkResult(value: unknown): value is RosterBulkResult {
  const { success, blocked } = (value ?? {}) as Partial<RosterBulkResult>;
  return typeof success === 'number' && typeof blocked === 'number';
}

/** The verdict for each outcome of a dry run. An unknown outcome counts as blocked. */
const ASSIGN_PRECHECK_OF_BULK = codeTable({
  valid: 'ok',
  success: 'ok',
  warned: 'warned',
  awaiting_approval: 'warned',
  blocked: 'blocked',
  dropped: 'blocked',
} satisfies Record<RosterAssignOutcome, ShiftPrecheck['status']>);

/** Reads the first item of a dry run. */
export function precheckFromAssignPreview(answer: RosterBulkResult | null | undefined): ShiftPrecheck {
  const item = answer?.items?.[0];
  if (!item?.outcome) return { status: 'unavailable', violations: [] };
  const { outcome, violationCode = null, reason = null, violations } = item;
  const status = ASSIGN_PRECHECK_OF_BULK[outcome];
  if (status === 'ok') return { status, violations: [] };
  const isWarned = status === 'warned' || isWarningNeedsApproverCode(violationCode);
  return { status: isWarned ? 'warned' : 'blocked', violationCode, reason, violations: toViolations(violations) };
}

export function precheckFromEditPreviewResponse(
  response: { data?: { data?: ShiftEditPreview | null } | null } | null | undefined,
): ShiftPrecheck {
  const preview = response?.data?.data;
  if (preview?.dryRun !== true) return { status: 'unavailable' };
  const { outcome, violations, details, message } = preview;
  if (outcome === 'valid') return { status: 'ok' };
  if (outcome !== 'warned' && outcome !== 'blocked') return { status: 'unavailable' };
  return { status: outcome, violations: toViolations(violations ?? details), ...(message && { message }) };
}

export function precheckFromEditPreviewError(rejection: unknown): ShiftPrecheck {
  const { status } = (rejection ?? {}) as { status?: unknown };
  const { code, message, details } = readHrmError(rejection);
  if (status === 400 && /"dryRun"\s+is not allowed/.test(message))
    return { status: 'unavailable', serverLacksDryRun: true };
  if (isWarningNeedsApproverCode(code))
    return { status: 'warned', violations: readShiftViolations(rejection), message };
  if (code === SHIFT_HARD_VIOLATION || status === 409 || status === 422)
    return { status: 'blocked', violations: toViolations(details), message };
  return { status: 'unavailable' };
}

// Texts about rule violations. Values of 0 or "" are left out.

function valuesText({ actualValue, thresholdLimit, reason }: ShiftViolation): string {
  if (actualValue && thresholdLimit) return `Thực tế ${actualValue}, thiết lập là ${thresholdLimit}.`;
  if (thresholdLimit) return `Thiết lập là ${thresholdLimit}.`;
  return actualValue ? `Thực tế ${actualValue}.` : String(reason ?? '').trim();
}

function violationLine(violation: ShiftViolation, withName: boolean): string {
  const { ruleName, legalRef } = violation;
  const name = withName && ruleName ? `${ruleName}: ` : '';
  return `${name}${valuesText(violation)}${legalRef ? ` Căn cứ: ${legalRef}.` : ''}`.trim();
}

const violationLines = (violations: readonly ShiftViolation[] = []): string[] =>
  violations.map((violation) => violationLine(violation, violations.length > 1)).filter(Boolean);

/** Abbreviations stay as they are. */
function lowerFirst(text: string): string {
  const [first = '', second] = text;
  const isAbbreviation = second === undefined || second !== second.toLocaleLowerCase('vi');
  return isAbbreviation ? text : first.toLocaleLowerCase('vi') + text.slice(first.length);
}

function ruleHeadline(violations: readonly ShiftViolation[] = []): string | undefined {
  if (violations.length > 1) return `${violations.length} thiết lập`;
  const name = violations[0]?.ruleName;
  return name ? lowerFirst(String(name)) : undefined;
}

export type PrecheckNotice = { title: string; body: string };

export const assignViolationLines = ({ violations }: Pick<ShiftPrecheck, 'violations'>): string[] =>
  violationLines(violations);

export function describeAssignWarning({
  status,
  violations,
}: Pick<ShiftPrecheck, 'status' | 'violations'>): PrecheckNotice | null {
  const lines = violationLines(violations);
  if (status !== 'warned' || !lines.length) return null;
  const headline = ruleHeadline(violations);
  return { title: `Cần xin phê chuẩn${headline ? `: ${headline}` : ''}`, body: lines.join('\n') };
}

/** The notice for a warned or blocked change. */
export function describeEditPrecheck({ status, violations = [], message }: ShiftPrecheck): PrecheckNotice {
  const known = violationLines(violations);
  const lines = known.length || !message ? known : [message];
  if (status === 'blocked')
    return { title: 'Không đổi được sang ca này', body: [...lines, 'Chọn ca mẫu hoặc ngày khác.'].join('\n') };
  const headline = ruleHeadline(violations) ?? 'tuân thủ';
  return {
    title: violations.length > 1 ? `Vướng ${headline}` : `Vướng thiết lập ${headline}`,
    body: [...lines, 'Muốn đổi thì cần lý do phê chuẩn ngoại lệ.'].join('\n'),
  };
}

export function formatShiftViolation({
  ruleName,
  reason,
  thresholdLimit,
  actualValue,
  legalRef,
}: ShiftViolation): string {
  const name = ruleName ?? reason ?? 'Ca chạm mức cảnh báo của luật';
  const parts = [
    thresholdLimit && `Giá trị luật: ${thresholdLimit}`,
    actualValue && `Thực tế: ${actualValue}`,
    legalRef && `Căn cứ: ${legalRef}`,
  ].filter(Boolean);
  return parts.length ? `${name} — ${parts.join(' · ')}` : name;
}

export const formatShiftViolations = (violations: readonly ShiftViolation[]): string =>
  violations.map((violation) => `• ${formatShiftViolation(violation)}`).join('\n');

// Why a manager changes a shift

export const SHIFT_EDIT_REASON_PRESETS: readonly string[] = [
  'Nhân viên xin đổi giờ',
  'Điều chỉnh theo lượng khách',
  'Bù người cho ca đang thiếu',
];
const RECENT_REASONS_MAX = 3;

/** Puts the reason first, unless it is one of the presets. No reason is listed twice. */
export function pushRecentReason(
  recent: readonly string[],
  reason: string,
  presets: readonly string[],
  max = RECENT_REASONS_MAX,
): string[] {
  const text = reason.trim();
  const isNew = !!text && !presets.includes(text);
  return (isNew ? [text, ...recent.filter((each) => each !== text)] : [...recent]).slice(0, max);
}
