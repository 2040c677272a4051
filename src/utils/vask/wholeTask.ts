import type { VaskTask } from './taskRecords';

/** A task with all that its screens read: the service may send null for a list that is empty, or for the store. */
export const wholeTask = <Task extends VaskTask>(task: Task): Task => ({
  ...task,
  location: task.location ?? { id: '', name: '' },
  eligibleJobTitles: task.eligibleJobTitles ?? [],
  checklist: (task.checklist ?? []).map((item) => ({
    ...item,
    evidences: item.evidences ?? [],
    requiredEvidenceTypes: item.requiredEvidenceTypes ?? [],
  })),
});
