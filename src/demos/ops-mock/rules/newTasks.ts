import type { OpsCloseMode, OpsMockData, OpsStep, OpsStepTemplate, OpsTask } from '../opsTypes';
import { personName } from './taskRules';

/** How long a reviewer has unless the task's creator says otherwise. */
export const OPS_REVIEW_AFTER_FINISH_MINUTES = 60;

type Holder = Pick<OpsTask, 'status' | 'ownerId' | 'ownerName' | 'ownedVia' | 'assignedByName'>;

/** Who holds a new task: the person it is given to, or nobody. */
export const givenTo = (data: OpsMockData, personId: string | null | undefined, byName: string): Holder =>
  personId
    ? {
        status: 'dang-lam',
        ownerId: personId,
        ownerName: personName(data, personId),
        ownedVia: 'giao',
        assignedByName: byName,
      }
    : { status: 'chua-ai-nhan', ownerId: null };

/** Only a task that closes by review has a review window. */
export const closesBy = (
  closeMode: OpsCloseMode,
  reviewMinutes = OPS_REVIEW_AFTER_FINISH_MINUTES,
): Pick<OpsTask, 'closeMode' | 'reviewAfterFinishMinutes'> =>
  closeMode === 'nghiem-thu' ? { closeMode, reviewAfterFinishMinutes: reviewMinutes } : { closeMode };

export const newSteps = (taskId: string, steps: readonly OpsStepTemplate[]): OpsStep[] =>
  steps.map((step, index) => ({ ...step, id: `${taskId}-dv-${index + 1}`, evidences: [] }));

export const newTrail = (taskId: string, atIso: string, ...texts: string[]): OpsTask['trail'] =>
  texts.map((text, index) => ({ id: `${taskId}-tr-${index + 1}`, text, atIso }));
