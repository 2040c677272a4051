/*
 * Turns a template or hand-written input into a new task at the end of the task list. Both ways
 * draw an id first, because the ids of the steps and the trail are built from it, and then fill in
 * the holder, the way the task closes and its history. The data passed in isn't changed; the
 * answer holds a new version and the new task's id. `customTaskBlockers` is a separate check to
 * run before `createCustomTask`, which doesn't repeat it.
 */
import type { OpsCloseMode, OpsEvidenceKind, OpsMockData, OpsStepKind, OpsTask } from '../opsTypes';
import { closesBy, givenTo, newSteps, newTrail } from './newTasks';
import { nextTaskId } from './taskRules';

type Created = { data: OpsMockData; taskId: string };

/**
 * An empty `ownerId` counts as none, like null and undefined: the task then waits in the pool.
 * `reviewAfterFinishMinutes` is used only if the template closes by review, and is 60 if left out.
 */
export type OpsTemplateRun = {
  templateId: string;
  ownerId?: string | null;
  deadlineIso: string;
  reviewAfterFinishMinutes?: number;
};

/** Only a task without a holder waits in the pool. */
const poolFrom = (ownerId: string | null | undefined, nowIso: string) => (ownerId ? {} : { enteredPoolIso: nowIso });

const withTask = (data: OpsMockData, task: OpsTask): Created => ({
  data: { ...data, tasks: [...data.tasks, task] },
  taskId: task.id,
});

/** If the template doesn't exist, nothing is created and the id is empty. */
export function createFromTemplate(
  data: OpsMockData,
  { templateId, ownerId, byName, deadlineIso, reviewAfterFinishMinutes }: OpsTemplateRun & { byName: string },
  nowIso: string,
): Created {
  const template = data.templates.find(({ id }) => id === templateId);
  if (!template) return { data, taskId: '' };
  const { name, version, important, roleTitle, closeMode, steps } = template;
  const id = nextTaskId(data, 'CV-NL');
  return withTask(data, {
    id,
    name,
    important,
    roleTitle,
    ...givenTo(data, ownerId, byName),
    ...poolFrom(ownerId, nowIso),
    ...closesBy(closeMode, reviewAfterFinishMinutes),
    deadlineIso,
    createdIso: nowIso,
    origin: 'theo-mau',
    family: 'khong-theo-ca',
    steps: newSteps(id, steps),
    templateId,
    templateName: name,
    templateVersion: version,
    trail: newTrail(id, nowIso, `${byName} chạy theo khuôn “${name}” bản ban hành ${version}`),
  });
}

export type OpsCustomStep = {
  name: string;
  kind: OpsStepKind;
  important: boolean;
  closeMode: OpsCloseMode;
  passCondition?: string;
  evidenceRequired: readonly OpsEvidenceKind[];
};

export type OpsCustomTask = {
  name: string;
  deadlineIso: string;
  reviewAfterFinishMinutes?: number;
  ownerId?: string | null;
  roleTitle: string;
  steps: readonly OpsCustomStep[];
};

/**
 * A missing text and one made only of spaces both count as blank.
 */
const isBlank = (text: string | undefined) => !text?.trim();

/** What is still missing before a hand-written task can be created. */
export function customTaskBlockers(input: OpsCustomTask): string[] {
  const { steps } = input;
  // Each check gives a text or `false`, and the filter at the end drops the `false` ones. Zero
  // review minutes count as missing. If important steps and review steps both call for a review
  // window, only the text about the important ones is given.
  const blockers = [
    isBlank(input.name) && 'Chưa đặt tên công việc',
    steps.length === 0 && 'Cần ít nhất một đầu việc',
    !input.deadlineIso && 'Chưa khai hạn hoàn thành',
    !input.ownerId && isBlank(input.roleTitle) && 'Chưa chọn người chịu trách nhiệm hoặc chức danh',
    ...steps.flatMap((step, index) => {
      // A second step named ' ' is called “Đầu việc 2”, while ' Rửa ' is quoted without its
      // spaces.
      const label = isBlank(step.name) ? `Đầu việc ${index + 1}` : `“${step.name.trim()}”`;
      return [
        isBlank(step.name) && `${label} chưa có tên`,
        step.closeMode === 'tu-dong' &&
          isBlank(step.passCondition) &&
          `${label} đặt tự đóng nên phải khai điều kiện đạt`,
        step.evidenceRequired.length === 0 && `${label} chưa chọn bộ bằng chứng`,
      ];
    }),
    !input.reviewAfterFinishMinutes &&
      (steps.some(({ important }) => important)
        ? 'Có đầu việc Quan trọng nên phải khai hạn nghiệm thu'
        : steps.some(({ closeMode }) => closeMode === 'nghiem-thu') &&
          'Có đầu việc mang cách đóng Nghiệm thu — phải khai hạn nghiệm thu'),
  ];
  return blockers.filter((text) => text !== false);
}

/** Call it only for an input without `customTaskBlockers`. */
export function createCustomTask(
  data: OpsMockData,
  input: OpsCustomTask & { byName: string },
  nowIso: string,
): Created {
  const { ownerId, byName } = input;
  const id = nextTaskId(data, 'CV-TS');
  // An important step closes by review even if the input says 'tu-dong'. This has to happen before
  // `byReview` is worked out, because a single review step makes the whole task close by review.
  const steps = input.steps.map((step) => ({
    ...step,
    name: step.name.trim(),
    closeMode: step.important ? 'nghiem-thu' : step.closeMode,
    guide: { text: 'Công việc tự soạn — không có hướng dẫn từ công việc mẫu.' },
  }));
  const byReview = steps.some(({ closeMode }) => closeMode === 'nghiem-thu');
  return withTask(data, {
    id,
    name: input.name.trim(),
    important: steps.some(({ important }) => important),
    ...givenTo(data, ownerId, byName),
    ...poolFrom(ownerId, nowIso),
    ...closesBy(byReview ? 'nghiem-thu' : 'tu-dong', input.reviewAfterFinishMinutes),
    roleTitle: input.roleTitle,
    deadlineIso: input.deadlineIso,
    createdIso: nowIso,
    origin: 'tu-soan',
    family: 'khong-theo-ca',
    steps: newSteps(id, steps),
    trail: newTrail(id, nowIso, `${byName} tự soạn công việc phát sinh`),
  });
}
