/*
 * Picks the waiting tasks that a person may review, and records the verdict on a task. A pass ends
 * the task. A failure ends it too, but its reason also goes into a correction: the open one for
 * the same step if there is one, otherwise a new one. The failed version of the data is handed on
 * to that second change, so the answer holds both the verdict and the correction.
 */
import type { OpsMockData, OpsStep, OpsTask, OpsVerdict } from '../opsTypes';
import { openCorrection, openCorrectionOf } from './correctionRules';
import { givenTo } from './newTasks';
import { findBundle, findTask, patchTask, personName, withTrail } from './taskRules';

/** The tasks that the person may review; never their own. */
export function reviewQueue(data: OpsMockData, personId: string): OpsTask[] {
  const person = data.people.find(({ id }) => id === personId);
  // A review title takes precedence over the creator of an event. Creators are matched by name,
  // not by id, and a task with neither can be reviewed by anybody but its holder.
  return data.tasks.filter((task) => {
    if (task.status !== 'cho-duyet' || task.ownerId === personId) return false;
    if (task.reviewTitle) return person?.title === task.reviewTitle;
    // Tasks of an event are reviewed by the person who created it. Anybody else can review the creator's own.
    const creator =
      task.origin === 'su-kien' && task.bundleId ? findBundle(data, task.bundleId)?.createdByName : undefined;
    return !creator || creator === task.ownerName || creator === person?.name;
  });
}

/**
 * The waiting tasks that `reviewQueue` hides from this person because they hold them.
 */
export const reviewEscalatedOwn = (data: OpsMockData, personId: string): OpsTask[] =>
  data.tasks.filter(({ status, ownerId }) => status === 'cho-duyet' && ownerId === personId);

/** The step to which the correction of a failed review belongs. */
export const reviewFailStep = ({ steps }: OpsTask): OpsStep | undefined =>
  steps.find(({ result }) => result?.verdict === 'khong-dat') ??
  steps.find(({ closeMode }) => closeMode === 'nghiem-thu') ??
  steps[0];

export type OpsReviewInput = { verdict: OpsVerdict; reason?: string; correctionAssigneeId?: string };

type ReviewAnswer = { data: OpsMockData; correctionTaskId?: string; mergedIntoOpenCorrection?: boolean };

export function reviewTask(
  data: OpsMockData,
  taskId: string,
  { verdict, reason, byName, correctionAssigneeId }: OpsReviewInput & { byName: string },
  nowIso: string,
): ReviewAnswer {
  const task = findTask(data, taskId);
  if (!task) return { data };
  // Starts from the original data and task each time, so one call doesn't build on another.
  const conclude = (change: Partial<OpsTask>, story: string) =>
    patchTask(data, taskId, () => withTrail({ ...task, ...change }, story, nowIso));

  if (verdict === 'dat')
    return {
      data: conclude({ status: 'xong', review: { verdict, byName, atIso: nowIso } }, `${byName} nghiệm thu: Đạt`),
    };

  // Without a reason, `trim` removes the space that is left after the dash.
  const failed = conclude(
    { status: 'khong-dat', review: { verdict: 'khong-dat', reason, byName, atIso: nowIso } },
    `${byName} nghiệm thu: Không đạt — ${reason ?? ''}`.trim(),
  );
  const stepId = reviewFailStep(task)?.id;
  // A task without steps has no `stepId`, so nothing is found and a new correction is opened.
  const open = openCorrectionOf(failed, taskId, stepId);
  if (open)
    return {
      data: patchTask(failed, open.id, (correction) => {
        const fed = withTrail(
          correction,
          `${byName} nghiệm thu Không đạt — dồn về việc khắc phục này: ${reason || '—'}`,
          nowIso,
        );
        // An open correction keeps its holder. The wish to give it to somebody else is only
        // written to its trail.
        if (!correctionAssigneeId || correctionAssigneeId === open.ownerId) return fed;
        const holding = open.ownerName ? `vẫn do ${open.ownerName} giữ` : 'chưa có người nhận';
        return withTrail(
          fed,
          `${byName} muốn giao việc khắc phục cho ${personName(data, correctionAssigneeId)} — ` +
            `bản đang mở ${holding}, đổi người là lượt giao riêng`,
          nowIso,
        );
      }),
      correctionTaskId: open.id,
      mergedIntoOpenCorrection: true,
    };

  // This passes on `failed`, not `data`, or the verdict would be lost. An empty assignee falls
  // back to the holder of the failed task.
  return openCorrection(
    failed,
    {
      source: task,
      sourceStepId: stepId,
      name: `Khắc phục: ${task.name}`,
      important: task.important,
      ...givenTo(data, correctionAssigneeId || task.ownerId, byName),
      step: {
        name: 'Xử lại phần không đạt',
        guide: `Lý do không đạt: ${reason || '—'}`,
        passCondition: 'Đã xử lại và ghi kết quả',
      },
      story: `${byName} giao việc khắc phục từ kết luận Không đạt`,
    },
    nowIso,
  );
}
