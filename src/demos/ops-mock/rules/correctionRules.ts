/*
 * Builds the task that corrects a failure, and finds one that is still open for the same task and
 * step. `openCorrection` doesn't look for an open one itself, so a caller that wants to avoid a
 * second correction asks `openCorrectionOf` first. It returns new data with the task appended,
 * together with the task's id, and leaves the data it was given unchanged.
 */
import type { OpsMockData, OpsShift, OpsStep, OpsTask } from '../opsTypes';
import { closesBy, newSteps, newTrail } from './newTasks';
import { isClosedStatus, isoOf, ms, nextTaskId } from './taskRules';

const HOUR = 3_600_000;

/** The end of the shift or, if that has passed, an hour from now. */
export const correctionDefaultDeadline = (shift: OpsShift, nowIso: string): string =>
  ms(nowIso) <= ms(shift.endIso) ? shift.endIso : isoOf(ms(nowIso) + HOUR);

/**
 * A failure without a step matches nothing, even if the task has an open correction. Closed
 * corrections are skipped, so a later failure can open a new one.
 */
export const openCorrectionOf = (data: OpsMockData, taskId: string, stepId?: string): OpsTask | undefined =>
  stepId === undefined
    ? undefined
    : data.tasks.find(
        (task) => task.sourceTaskId === taskId && task.sourceStepId === stepId && !isClosedStatus(task.status),
      );

type Correction = Pick<OpsTask, 'name' | 'important' | 'status'> &
  Partial<Pick<OpsTask, 'ownerId' | 'ownerName' | 'ownedVia' | 'assignedByName' | 'sourceStepId' | 'sourceMeasure'>> & {
    source: OpsTask;
    step: { name: string; guide: string; passCondition: string };
    story: string;
  };

/** Creates a task that corrects a failure. It has one step, which requires a photo. */
export function openCorrection(
  data: OpsMockData,
  { source, step, story, ...correction }: Correction,
  nowIso: string,
): { data: OpsMockData; correctionTaskId: string } {
  const id = nextTaskId(data, 'CV-KP');
  // An important correction closes by review, with the default window of 60 minutes.
  const closing = closesBy(correction.important ? 'nghiem-thu' : 'tu-dong');
  const onlyStep: Omit<OpsStep, 'id' | 'evidences'> = {
    name: step.name,
    kind: 'danh-dau',
    important: correction.important,
    closeMode: closing.closeMode,
    guide: { text: step.guide },
    passCondition: step.passCondition,
    evidenceRequired: ['anh'],
  };
  const task: OpsTask = {
    ...correction,
    ...closing,
    id,
    roleTitle: source.roleTitle,
    deadlineIso: correctionDefaultDeadline(data.shift, nowIso),
    createdIso: nowIso,
    origin: 'khac-phuc',
    family: 'khong-theo-ca',
    sourceTaskId: source.id,
    steps: newSteps(id, [onlyStep]),
    trail: newTrail(id, nowIso, story),
  };
  return { data: { ...data, tasks: [...data.tasks, task] }, correctionTaskId: id };
}
