/*
 * Labels come from code tables, and a code without a label is shown as it is, so an unknown field
 * or status still gives a readable line. A change passes through the check for hidden values
 * first, and only then are its old and new values formatted by their type. Reasons take a separate
 * path that looks for a known code, alone or before a remark.
 */
import { codeTable } from '@/utils/codeTable';
import { dateAsWritten } from '@/utils/vietnamTime';
import { CONTRACT_TYPE_LABEL, EMPLOYEE_STATUS_LABEL } from '../employees/employeeLabels';
import type { ProfileAuditEntry } from '../employees/employeesApi';

// Turns the change log of a profile into texts.

type ProfileFieldChange = NonNullable<ProfileAuditEntry['fieldChanges']>[number];

export const AUDIT_ACTION_LABEL = codeTable({
  create: 'Tạo hồ sơ',
  update: 'Cập nhật',
  correct: 'Chỉnh sửa',
  soft_delete: 'Xoá',
  status_change: 'Đổi trạng thái',
});

const AUDIT_FIELD_LABEL = codeTable({
  phone: 'Số điện thoại',
  permanentAddress: 'Địa chỉ thường trú',
  temporaryAddress: 'Địa chỉ tạm trú',
  avatarS3Key: 'Ảnh đại diện',
  avatarUrl: 'Ảnh đại diện',
  cccd: 'CCCD',
  birthdate: 'Ngày sinh',
  gender: 'Giới tính',
  fullName: 'Họ và tên',
  email: 'Email',
  kinInfo: 'Người liên hệ khẩn cấp',
  bankAccount: 'Số tài khoản',
  bankName: 'Ngân hàng',
  branchName: 'Chi nhánh',
  bankBranchName: 'Chi nhánh',
  joinDate: 'Ngày vào làm',
  actualStartDate: 'Ngày làm việc thực tế',
  contractType: 'Loại hợp đồng',
  status: 'Trạng thái',
});

/**
 * Extends the employee labels by a status that the log can contain. The value type includes
 * undefined, so callers need a fallback.
 */
const AUDIT_STATUS_LABEL = codeTable<string, string | undefined>({
  ...EMPLOYEE_STATUS_LABEL,
  not_joining: 'Không nhận việc',
});

const SYSTEM_REASON_LABEL = codeTable({
  arrival_confirmed: 'Xác nhận đến làm',
  onboard: 'Tiếp nhận hồ sơ',
  profile_update: 'Cập nhật hồ sơ',
  'Cập nhật hồ sơ cá nhân (self-service)': 'Chủ hồ sơ tự cập nhật',
});

/** What the service sends in place of a value that it doesn't disclose. */
const REDACTED_AUDIT_VALUES: readonly unknown[] = ['***', '[REDACTED]'];
/**
 * For these fields only the fact of a change is told, as a storage key or URL says nothing to a
 * reader.
 */
const AVATAR_FIELDS = ['avatarS3Key', 'avatarUrl'];

function formatAuditText(field: string, text: string): string {
  if (field === 'status') return AUDIT_STATUS_LABEL[text] ?? text;
  if (field === 'contractType') return CONTRACT_TYPE_LABEL[text] ?? text;
  // Applies to each remaining field. The date must be the whole text or be followed by "T", so a
  // remark that merely starts with a date is left alone.
  return /^\d{4}-\d\d-\d\d(?:$|T)/.test(text) ? dateAsWritten(text) : text;
}

function formatAuditValue(value: unknown): string {
  if (value === null || value === undefined) return '—';
  if (typeof value !== 'object') return String(value);
  // Empty objects and empty arrays both have no keys and read like a missing value.
  return Object.keys(value).length ? JSON.stringify(value) : '—';
}

export function formatAuditChange({ field, oldValue, newValue }: ProfileFieldChange): string {
  const label = AUDIT_FIELD_LABEL[field] ?? field;
  // One hidden side is enough to hide both: '***' → '0790' must not reveal the new number.
  const isHidden = [oldValue, newValue].some((value) => REDACTED_AUDIT_VALUES.includes(value));
  if (isHidden || AVATAR_FIELDS.includes(field)) return `${label}: đã thay đổi`;
  // Strings are separated first, so an empty text stays blank while null and undefined become "—".
  const shown = (value: unknown) =>
    typeof value === 'string' ? formatAuditText(field, value) : formatAuditValue(value);
  return `${label}: ${shown(oldValue)} → ${shown(newValue)}`;
}

/**
 * The pattern is anchored at both ends. 'offboard:resignation' matches, but 'offboard:termination
 * — …' doesn't, so its remark isn't lost in the first lookup of auditReasonText.
 */
const systemReasonLabel = (code: string): string | undefined =>
  SYSTEM_REASON_LABEL[code] ?? (/^offboard:[a-z0-9_]+$/.test(code) ? 'Kết thúc hợp đồng' : undefined);

/** A reason may be a code of the system, with a remark after a dash. */
export function auditReasonText(reason: string | null | undefined): string | undefined {
  const text = reason?.trim();
  if (!text) return undefined;
  const whole = systemReasonLabel(text);
  if (whole) return whole;
  const [code, ...remarks] = text.split(/\s+[—-]\s+/);
  const label = systemReasonLabel(code!);
  // Further dashes in the remark are joined again as " — ". Without a known code the trimmed text
  // is returned whole, with its own dashes.
  return label ? [label, ...remarks].join(' — ') : text;
}
