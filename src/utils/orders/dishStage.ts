import { type DishStage, PROCESS_PRODUCT_STATUS } from './orderConstants';

const stageById = new Map<number, DishStage>(Object.values(PROCESS_PRODUCT_STATUS).map(({ id, stage }) => [id, stage]));

/** A dish without a status hasn't been sent yet. Undefined for a status that this version doesn't know. */
export const dishStage = (statusId: number | null | undefined): DishStage | undefined =>
  statusId ? stageById.get(statusId) : 'unsent';

export const isAtStage = (statusId: number | null | undefined, ...stages: DishStage[]): boolean =>
  stages.some((stage) => stage === dishStage(statusId));
