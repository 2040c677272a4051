import type { ItemResult } from '@/utils/vask/itemResult';
import type { EvidenceFile } from '../data/evidenceApi';

type Payloads = {
  record_result: { checklistItemId: string } & ItemResult;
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

export type ResultWork = TaskWork & { operation: 'record_result' };

export type KnownResult = ItemResult & { actedAt: string };

export type SeenWork = TaskWork & {
  /** The result that its doer knew and replaces; null: there was none, missing: nobody knows. */
  seen?: KnownResult | null;
};

export type VaskOutboxItem = SeenWork & {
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

/** Whether both are results of one checklist item. */
export const replacesResult = <Work extends TaskWork>(one: TaskWork, other: Work): other is Work & ResultWork =>
  one.operation === 'record_result' &&
  other.operation === 'record_result' &&
  one.taskId === other.taskId &&
  one.payload.checklistItemId === other.payload.checklistItemId;

/**
 * Whether work has to wait because it would overtake what waits already: the older result would replace the newer one,
 * and a task can't be reported done before its photos are there.
 */
export const waitsBehind = (work: TaskWork, waiting: readonly VaskOutboxItem[]): boolean =>
  waiting.some(
    (item) => replacesResult(work, item) || (work.operation === 'complete_task' && item.taskId === work.taskId),
  );
