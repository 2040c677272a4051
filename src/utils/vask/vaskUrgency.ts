import { CLOSED_TASK_STATUSES, TASK_STATUS } from './taskCodes';
import { vaskParseMs, vaskSpan } from './vaskTime';

/** A deadline or an escalation is urgent from this many minutes before. */
export const VASK_DUE_SOON_MINUTES = 60;

export const isFinishedStatus = (status: string): boolean =>
  CLOSED_TASK_STATUSES.includes(status) || status === TASK_STATUS.MISSED_IN_SHIFT;

export type VaskUrgency = { level: 'normal' | 'soon' | 'overdue'; label: string; detail: string };

const NORMAL: VaskUrgency = { level: 'normal', label: '', detail: '' };

type Facts = {
  status: string;
  dueAt?: string | null;
  /** Set by the service. Until then, a deadline that has just passed is still "soon". */
  overdue: boolean;
  now: number;
  /** The task has to be assigned now. */
  assignNow?: boolean;
};

export function vaskUrgency({ status, dueAt, overdue, now, assignNow = false }: Facts): VaskUrgency {
  if (isFinishedStatus(status)) return NORMAL;
  const due = vaskParseMs(dueAt);
  const left = ((due ?? now) - now) / 60_000;
  if (overdue) return { level: 'overdue', label: 'Quá hạn', detail: left < 0 ? vaskSpan(-left) : '' };
  const detail = left > 0 ? `còn ${vaskSpan(left)}` : '';
  if (assignNow) return { level: 'overdue', label: 'Cần giao ngay', detail };
  if (due === undefined || left > VASK_DUE_SOON_MINUTES) return NORMAL;
  return { level: 'soon', label: 'Sắp tới hạn', detail };
}
