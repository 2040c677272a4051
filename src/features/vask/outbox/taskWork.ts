import type { EvidenceFile } from '../data/evidenceApi';

type Payloads = {
  record_result: {
    checklistItemId: string;
    /** Of a mark. */
    passed?: boolean;
    /** Of a measurement. */
    measuredValue?: number;
  };
  submit_evidence: { checklistItemId: string; type: string; file: EvidenceFile };
  complete_task: Record<never, never>;
};
export type WorkOperation = keyof Payloads;

/** What somebody does to carry a task out. It can wait on the phone until the service is there. */
export type TaskWork = {
  [Operation in WorkOperation]: {
    taskId: string;
    operation: Operation;
    payload: Payloads[Operation];
    /** When the person did it, whenever it is sent. */
    actedAt: string;
  };
}[WorkOperation];

export type VaskOutboxItem = TaskWork & {
  id: string;
  enqueuedAt: string;
  /** How often it was sent in vain. */
  attempts: number;
  /** It was sent, and perhaps no answer has come: the service may hold it. */
  isOut?: boolean;
  /** Who did it; missing in what older versions have left. */
  personId?: string;
};

/** What waits for one task, in the order in which it was done. */
export const selectVaskOutboxItemsForTask = (
  items: readonly VaskOutboxItem[],
  taskId: string | null | undefined,
): readonly VaskOutboxItem[] => items.filter((item) => item.taskId === taskId);

/** On a shared phone: only what this person did. */
export const isDoneBy = ({ personId }: VaskOutboxItem, person: string | undefined): boolean =>
  person !== undefined && (personId === undefined || personId === person);

/**
 * Whether work has to wait because it would overtake what waits already: the older result would replace the newer one,
 * and a task can't be reported done before its photos are there.
 */
export const waitsBehind = ({ operation, taskId, payload }: TaskWork, waiting: readonly VaskOutboxItem[]): boolean =>
  waiting.some(
    (item) =>
      item.taskId === taskId &&
      (operation === 'complete_task' ||
        (operation === 'record_result' &&
          item.operation === operation &&
          item.payload.checklistItemId === payload.checklistItemId)),
  );
