import { isWithinAcceptableRange } from './acceptableRange';
import type { VaskChecklistItem, VaskTask } from './taskRecords';

/** A result with neither a verdict nor a measured number counts as missing: it must not be shown as "Không đạt". */
function knownOutcome({ outcome, acceptableRange }: VaskChecklistItem): VaskChecklistItem['outcome'] {
  const { passed, measuredValue } = outcome ?? {};
  if (!outcome || passed != null) return outcome;
  return measuredValue == null ? null : { ...outcome, passed: isWithinAcceptableRange(measuredValue, acceptableRange) };
}

/** Fills in what the screens rely on: the service may send null for an empty list, or for the store. */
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
