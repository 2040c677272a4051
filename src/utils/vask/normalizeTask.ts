import { isWithinAcceptableRange } from './acceptableRange';
import type { VaskChecklistItem, VaskTask } from './taskRecords';

/** A result that says neither whether the item passed nor what was measured is none; it must not read "Không đạt". */
function knownOutcome({ outcome, acceptableRange }: VaskChecklistItem): VaskChecklistItem['outcome'] {
  const { passed, measuredValue } = outcome ?? {};
  if (!outcome || passed != null) return outcome;
  return measuredValue == null ? null : { ...outcome, passed: isWithinAcceptableRange(measuredValue, acceptableRange) };
}

/** A task with all that its screens read: the service may send null for a list that is empty, or for the store. */
export const normalizeTask = <Task extends VaskTask>(task: Task): Task => ({
  ...task,
  location: task.location ?? { id: '', name: '' },
  eligibleJobTitles: task.eligibleJobTitles ?? [],
  checklist: (task.checklist ?? []).map((item) => ({
    ...item,
    name: item.name || 'Đầu việc chưa có tên',
    outcome: knownOutcome(item),
    evidences: item.evidences ?? [],
    requiredEvidenceTypes: item.requiredEvidenceTypes ?? [],
  })),
});
