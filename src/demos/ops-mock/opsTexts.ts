import { formatVaskAgo, formatVaskMoment, vaskIctDay, vaskParseMs, vaskSpan } from '@/utils/vask/vaskTime';
import type { OpsTask } from './opsTypes';
import { isClosedStatus, isOverdue, ms } from './rules/taskRules';

export const OPS_DUE_SOON_MINUTES = 60;

export const OPS_ROLE_MISMATCH_TITLE = 'Lệch chức danh thực hiện';
export const OPS_SHOW_OTHER_TITLES = 'Hiện cả người khác chức danh';

export const opsRoleMismatchNote = (name: string, title: string, roleTitle: string): string =>
  `${name} giữ chức danh ${title}, công việc này dành cho ${roleTitle}. ` +
  'Giao đích danh không bị chức danh chặn tay — quyền quyết ở bạn.';

type Time = string | null | undefined;

/** Such as "09:30", or "09:30 06/01" if that isn't the day of the reference. */
export function opsWhen(at: Time, reference?: Time): string {
  const referenceTime = vaskParseMs(reference) ?? vaskParseMs(at);
  return referenceTime === undefined ? '' : formatVaskMoment(at, vaskIctDay(referenceTime));
}

export const opsSpan = vaskSpan;

export function opsAgo(at: Time, nowIso: string): string {
  const now = vaskParseMs(nowIso);
  return now === undefined ? '' : formatVaskAgo(at, now);
}

export type OpsUrgencyLevel = 'normal' | 'soon' | 'overdue';
export type OpsUrgency = { level: OpsUrgencyLevel; label: string; detail: string };

const NORMAL: OpsUrgency = { level: 'normal', label: '', detail: '' };

export function opsUrgency(task: OpsTask, nowIso: string): OpsUrgency {
  if (isClosedStatus(task.status)) return NORMAL;
  const left = (ms(task.deadlineIso) - ms(nowIso)) / 60_000;
  if (isOverdue(task, nowIso)) return { level: 'overdue', label: 'Quá hạn', detail: opsSpan(-left) };
  const detail = `còn ${opsSpan(left)}`;
  if (task.important && !task.ownerId) return { level: 'overdue', label: 'Cần giao ngay', detail };
  return left <= OPS_DUE_SOON_MINUTES ? { level: 'soon', label: 'Sắp tới hạn', detail } : NORMAL;
}

/** When the task was reported finished or, without a report, when something last happened to it. */
export const opsReportedAtIso = (task: OpsTask): string | undefined => task.reportedAtIso ?? task.trail.at(-1)?.atIso;

/** The minutes typed into a field: its first five digits as a number, or 0 without any. */
export const opsMinutes = (typed: string): number => Number(typed.replace(/\D/g, '').slice(0, 5));

/** A typed measurement as a number, with a decimal comma or point. Undefined if the text is anything else. */
export function opsMeasure(typed: string): number | undefined {
  const text = typed.trim().replace(',', '.');
  const measure = /^[-+]?(\d+\.?\d*|\.\d+)$/.test(text) ? Number(text) : NaN;
  return Number.isFinite(measure) ? measure : undefined;
}
