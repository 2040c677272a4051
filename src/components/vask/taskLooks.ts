/*
 * Maps task statuses, urgency levels and task sources to the colours, labels and icons that the
 * kit draws. A status goes through two steps, first to a tone and then to that tone's colours, so
 * statuses with the same tone look alike. `taskRowContent` picks between the status and urgency
 * looks for its pill.
 */
import { NC } from '@/theme/NC';
import { codeTable } from '@/utils/codeTable';
import type { TaskSource } from '@/utils/vask/taskCodes';
import { TASK_STATUS_LABEL, TASK_STATUS_TONE, type VaskTone } from '@/utils/vask/taskLabels';

const { domain, grey, info, status } = NC;

/** The colour of a text, and that of the pill around it. */
type Colors = { fg: string; bg: string };

export const TONE_COLOR: Readonly<Record<VaskTone, Colors>> = {
  neutral: { fg: grey.g600, bg: grey.g200 },
  info: { fg: info.main, bg: info.lighter },
  warning: { fg: status.pending, bg: status.pendingBg },
  error: { fg: status.rejected, bg: status.rejectedBg },
  success: { fg: status.approved, bg: status.approvedBg },
};

/** Returns undefined for a status that the app doesn't know. */
export function statusCfg(taskStatus: string): ({ label: string } & Colors) | undefined {
  // Both lookups must succeed. For "on_hold", which has no label, the result is undefined and the
  // row goes without a status pill.
  const [label, tone] = [TASK_STATUS_LABEL[taskStatus], TASK_STATUS_TONE[taskStatus]];
  return label && tone ? { label, ...TONE_COLOR[tone] } : undefined;
}

/**
 * There is no entry for the level "normal", so callers must rule it out before they look up a
 * level, as `taskRowContent` does.
 */
export const URGENCY_CFG = {
  overdue: { color: status.rejected, bg: status.rejectedBg },
  soon: { color: status.pending, bg: status.pendingBg },
} as const;

export const SOURCE_CFG = codeTable<TaskSource, { icon: string; hex: string; bg: string }>({
  auto_schedule: { icon: 'solar:calendar-bold-duotone', hex: domain.attendance, bg: domain.attendanceBg },
  run_now_template: { icon: 'solar:document-text-bold-duotone', hex: domain.overtime, bg: domain.overtimeBg },
  adhoc_manual: { icon: 'solar:pen-new-round-bold-duotone', hex: domain.correction, bg: domain.correctionBg },
  remediation: { icon: 'solar:refresh-circle-bold-duotone', hex: status.pending, bg: status.pendingBg },
  event_set: { icon: 'solar:star-bold-duotone', hex: domain.leave, bg: domain.leaveBg },
});
