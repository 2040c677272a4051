/*
 * Builds the short texts that describe who a task belongs to and how its handover stands. Parts
 * are joined with joinWithDots, and functions return undefined where there is nothing to say, so
 * callers can leave the element out. Job titles pass through vaskReadableJobTitles first, which
 * keeps ids off the screen.
 */
import { joinWithDots } from '@/utils/joinWithDots';
import { TASK_STATUS_LABEL } from './taskLabels';
import type { VaskTask } from './taskRecords';

export const VASK_MARK_LABEL = {
  important: 'Quan trọng',
  previouslyOverdue: 'Từng trễ',
  submittedLate: 'Nộp muộn',
  pendingSync: 'Chưa gửi',
} as const;

/**
 * Anchored at both ends, so a text counts as an id only as a whole.
 */
const ID = /^[0-9a-f]{8}(-[0-9a-f]{4}){3}-[0-9a-f]{12}$/i;

/** The service sends job titles as names or ids; ids are left out. */
export const vaskReadableJobTitles = (titles: readonly (string | null | undefined)[] | null | undefined): string =>
  (titles ?? []).filter((title) => title && !ID.test(title)).join(', ');

type VaskPersonLine = { name?: string; title?: string; assigned: boolean; line: string };

/** Who does a task or, if nobody does yet, who may take it. */
export function vaskPersonLine(
  { assignee, eligibleJobTitles }: Pick<VaskTask, 'assignee' | 'eligibleJobTitles'>,
  { unassignedTitle }: { unassignedTitle?: string } = {},
): VaskPersonLine {
  if (assignee) {
    const name = assignee.fullName?.trim() || undefined;
    // Trimmed before the check because blanks around an id would keep the pattern from matching.
    const title = vaskReadableJobTitles([assignee.jobTitle?.trim()]) || undefined;
    return { name, title, assigned: true, line: joinWithDots(name, title) };
  }
  // The caller's title steps in only if no eligible title is readable; it is filtered for ids as
  // well.
  const title = vaskReadableJobTitles(eligibleJobTitles) || vaskReadableJobTitles([unassignedTitle]) || undefined;
  return { title, assigned: false, line: joinWithDots(TASK_STATUS_LABEL.unassigned, title) };
}

type HandedOver = Pick<VaskTask, 'handedOver' | 'handover'>;

export function vaskHandoverTarget({ handedOver, handover }: HandedOver): string | undefined {
  if (!handedOver) return undefined;
  // Checked before the session code: a task still waiting at the store says so even if a receiving
  // session is known.
  if (handover?.waitingAtStore) return 'Chờ ở cửa hàng';
  return handover?.toSessionCode ? 'Phiên nhận' : undefined;
}

export const vaskHandoverLabel = (task: HandedOver): string | undefined =>
  task.handedOver ? joinWithDots('Bàn giao', vaskHandoverTarget(task)) : undefined;

/** How many items have a result; undefined for a task without items. */
export const vaskRecordedItems = ({ checklist }: Pick<VaskTask, 'checklist'>): string | undefined =>
  checklist?.length
    ? `Đã ghi ${checklist.filter(({ outcome }) => outcome).length}/${checklist.length} đầu việc`
    : undefined;

/** What the previous shift has done of the task. */
export function vaskHandoverDoneSummary({
  handedOver,
  handover,
  ...task
}: HandedOver & Pick<VaskTask, 'checklist'>): string | undefined {
  if (!handedOver) return undefined;
  const progress = handover?.progress;
  // With a total of 0 the summary falls through to the checklist's own count, which avoids a text
  // like "0/0".
  if (progress && progress.totalItems > 0) {
    const { itemsWithResult, totalItems, evidenceCount } = progress;
    return joinWithDots(
      `Ca trước đã làm ${itemsWithResult}/${totalItems} đầu việc`,
      evidenceCount > 0 && `${evidenceCount} bằng chứng`,
    );
  }
  return vaskRecordedItems(task);
}
