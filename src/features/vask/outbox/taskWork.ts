import type { ItemResult } from '@/utils/vask/itemResult';
import type { EvidenceFile } from '../data/evidenceApi';

type Payloads = {
  record_result: { checklistItemId: string } & ItemResult;
  submit_evidence: { checklistItemId: string; type: string; file: EvidenceFile };
  complete_task: Record<never, never>;
};
export type WorkOperation = keyof Payloads;

/** A result, a photo or video, or the report that a task is done. It can wait on the phone until it is sent. */
export type TaskWork = {
  [Operation in WorkOperation]: {
    taskId: string;
    operation: Operation;
    payload: Payloads[Operation];
    /** When the person did the work, not when it is sent. */
    actedAt: string;
  };
}[WorkOperation];

export type ResultWork = TaskWork & { operation: 'record_result' };

export type KnownResult = ItemResult & { actedAt: string };

export type SeenWork = TaskWork & {
  /** The result that the person saw and replaces. Null: there was none; undefined: not known. */
  seen?: KnownResult | null;
};

export type VaskOutboxItem = SeenWork & {
  id: string;
  enqueuedAt: string;
  /** How many passes have failed to send the item. */
  attempts: number;
  /** Set before the first attempt: the service may have the work even if no answer came. */
  isOut?: boolean;
  /** No longer in the queue; stored only until its file is deleted. */
  isRemoved?: boolean;
  /** Who did the work; missing in items stored by older versions of the app. */
  personId?: string;
};

/** The items of one task, in the order in which the work was done. */
export const selectVaskOutboxItemsForTask = (
  items: readonly VaskOutboxItem[],
  taskId: string | null | undefined,
): readonly VaskOutboxItem[] => items.filter((item) => item.taskId === taskId);

/** Whether the work is this person's. An item from an older version of the app names nobody: it is anybody's. */
export const isDoneBy = ({ personId }: VaskOutboxItem, person: string | undefined): boolean =>
  person !== undefined && (personId === undefined || personId === person);

/** Whether both are results of one checklist item. */
export const replacesResult = <Work extends TaskWork>(one: TaskWork, other: Work): other is Work & ResultWork =>
  one.operation === 'record_result' &&
  other.operation === 'record_result' &&
  one.taskId === other.taskId &&
  one.payload.checklistItemId === other.payload.checklistItemId;

/**
 * Whether work has to wait for earlier items. If it overtook them, an older result would replace the newer one, or a
 * task would be reported done before its photos are there.
 */
export const waitsBehind = (work: TaskWork, waiting: readonly VaskOutboxItem[]): boolean =>
  waiting.some(
    (item) => replacesResult(work, item) || (work.operation === 'complete_task' && item.taskId === work.taskId),
  );
