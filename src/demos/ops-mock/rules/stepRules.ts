/*
 * Records step results and evidence, and decides when a task may be reported finished.
 * recordStepResult derives the verdict, asks stepRecordLock for permission, writes the result and,
 * after a failure, feeds or opens a correction task through correctStep. finishTask relies on
 * completionBlockers: once nothing is missing, it sends the task to review or closes it according
 * to the verdicts recorded earlier. The functions keep no state of their own; each step of the
 * chain must build on the data returned by the step before, or that change is lost.
 */
import type { OpsEvidence, OpsMockData, OpsStep, OpsTask, OpsTaskStatus, OpsVerdict } from '../opsTypes';
import { openCorrection, openCorrectionOf } from './correctionRules';
import { findTask, isClosedStatus, isoOf, ms, patchTask, withTrail } from './taskRules';

/**
 * Searches all tasks whatever their status, so a correction that is already closed still counts.
 */
const hasCorrection = (data: OpsMockData, task: OpsTask, step: OpsStep) =>
  data.tasks.some(({ sourceTaskId, sourceStepId }) => sourceTaskId === task.id && sourceStepId === step.id);

/** Why the step's result can't be recorded. Undefined if it can. */
export function stepRecordLock(
  data: OpsMockData,
  task: OpsTask,
  step: OpsStep,
  actorName?: string,
  verdict?: OpsVerdict,
): string | undefined {
  // The first reason that fits is the one shown, so the checks run from the state of the whole
  // task down to the single step. The last two only concern a step that already has a result.
  if (isClosedStatus(task.status)) return 'Công việc đã đóng — kết quả không sửa được nữa.';
  if (task.status === 'cho-duyet')
    return 'Đã báo xong — từ lúc đó kết quả khoá lại, chỉ còn đường nộp bản đính chính bằng chứng.';
  if (!task.ownerId) return 'Việc chưa có người nhận — bấm Nhận việc trước.';
  if (!step.result) return undefined;
  // Another failure is let through, because recordStepResult adds it to the correction. A call
  // without a verdict counts as not failing and gets the lock.
  if (verdict !== 'khong-dat' && hasCorrection(data, task, step))
    return 'Đầu việc này đã mở việc khắc phục — kết quả khoá lại, xử tiếp ở việc khắc phục.';
  // Compares names, not ids, and is skipped if either name is unknown. A first result never gets
  // here, since a step without one has already returned.
  if (actorName && task.ownerName && actorName !== task.ownerName)
    return `Đầu việc đã có kết quả — chỉ ${task.ownerName} ghi lại được.`;
  return undefined;
}

export const rangeNote = ({ range }: OpsStep): string =>
  range ? `Vùng đạt: ${range.min}–${range.max} ${range.unit}` : '';

export type OpsStepInput = { stepId: string; verdict?: OpsVerdict; measure?: number };

export type OpsStepAnswer = {
  verdict: OpsVerdict;
  /** Why nothing was recorded. */
  rejected?: string;
  rangeNote?: string;
  correctionTaskId?: string;
  mergedIntoOpenCorrection?: boolean;
};

/**
 * For a measured step with a range, the number decides and the verdict passed in is ignored. Both
 * bounds belong to the range: with 2–8, a measure of 8 gives 'dat' and 8.1 gives 'khong-dat'. A
 * missing measure fails too. In the other cases the given verdict holds, or 'dat' if there is
 * none.
 */
function verdictOf({ kind, range }: OpsStep, { verdict = 'dat', measure }: OpsStepInput): OpsVerdict {
  if (kind !== 'so-do' || !range) return verdict;
  return measure !== undefined && measure >= range.min && measure <= range.max ? 'dat' : 'khong-dat';
}

export function recordStepResult(
  data: OpsMockData,
  taskId: string,
  input: OpsStepInput & { byName: string },
  nowIso: string,
): OpsStepAnswer & { data: OpsMockData } {
  const task = findTask(data, taskId);
  const step = task?.steps.find(({ id }) => id === input.stepId);
  if (!task || !step) return { data, verdict: 'dat' };

  const { byName, measure } = input;
  const verdict = verdictOf(step, input);
  const note = rangeNote(step);
  const rejected = stepRecordLock(data, task, step, byName, verdict);
  // Answers with the verdict already on record, if there is one, rather than the one that was
  // refused.
  if (rejected) return { data, verdict: step.result?.verdict ?? verdict, rejected, rangeNote: note };

  // Without a range there is no unit, and trim removes the space left behind.
  const measured =
    step.kind === 'so-do' && measure !== undefined ? `${measure} ${step.range?.unit ?? ''}`.trim() : undefined;
  // A result that has opened a correction isn't overwritten.
  const keepsResult = !!step.result && hasCorrection(data, task, step);
  // The key `measure` is left out entirely if nothing was measured. When keepsResult is true, this
  // result isn't stored: the steps stay as they are and only the trail tells of the new attempt.
  const result = { verdict, ...(measure !== undefined && { measure }), byName, atIso: nowIso };
  const outcome = measured ? `số đo ${measured}` : verdict === 'dat' ? 'Đạt' : 'Không đạt';
  const recorded = patchTask(data, taskId, () =>
    withTrail(
      {
        ...task,
        status: task.status === 'chua-ai-nhan' ? task.status : 'dang-lam',
        steps: keepsResult ? task.steps : task.steps.map((other) => (other === step ? { ...step, result } : other)),
      },
      `${byName} ${step.result ? 'ghi lại' : 'ghi'} kết quả “${step.name}”: ${outcome}`,
      nowIso,
    ),
  );
  if (verdict === 'dat') return { data: recorded, verdict, rangeNote: note };
  // correctStep gets the data that already holds the result, but the task as it was before. It may
  // therefore read names, ids and the owner from that task, but not write it back.
  return { verdict, rangeNote: note, ...correctStep(recorded, task, step, measured, nowIso) };
}

/** Adds the failure of a step to its open correction, or else opens a correction. */
function correctStep(data: OpsMockData, task: OpsTask, step: OpsStep, measured: string | undefined, nowIso: string) {
  const failure = measured ? `Số đo ${measured} ngoài vùng đạt` : 'Kết quả không đạt';
  const open = openCorrectionOf(data, task.id, step.id);
  if (open) {
    const more = measured ? `số đo ${measured} ngoài vùng đạt` : 'một lượt không đạt';
    const fed = patchTask(data, open.id, (correction) =>
      withTrail(correction, `Ghi nhận thêm ${more} — dồn về việc khắc phục này`, nowIso),
    );
    // Both tasks get a trail line. The source is patched from `fed`, not from `data`, so that the
    // line just added to the correction survives.
    return {
      data: patchTask(fed, task.id, (source) =>
        withTrail(source, `${failure} — dồn về việc khắc phục đang mở`, nowIso),
      ),
      correctionTaskId: open.id,
      mergedIntoOpenCorrection: true,
    };
  }

  // The correction goes to whoever holds the source task and starts as 'dang-lam'; without an
  // owner it starts unclaimed. If the step names no template, the title and the guide are made
  // from the step's own name.
  const { correctionTemplateName: template, important } = step;
  const opened = openCorrection(
    data,
    {
      source: task,
      sourceStepId: step.id,
      sourceMeasure: measured,
      name: template ?? `Khắc phục: ${step.name}`,
      important,
      status: task.ownerId ? 'dang-lam' : 'chua-ai-nhan',
      ownerId: task.ownerId,
      ownerName: task.ownerName,
      step: {
        name: template ?? 'Mô tả cách xử và ghi kết quả',
        guide: template
          ? `Chạy theo công việc mẫu khắc phục đã chỉ định tại đầu việc gốc “${step.name}”.`
          : `Không có công việc mẫu khắc phục chỉ định — mô tả cách xử tại đây. Đầu việc gốc: “${step.name}”.`,
        passCondition: 'Đã xử xong và ghi lại cách xử',
      },
      story: measured
        ? `Tự động mở việc khắc phục: số đo ${measured} ngoài vùng đạt của “${step.name}”`
        : `Tự động mở việc khắc phục: kết quả không đạt tại “${step.name}”`,
    },
    nowIso,
  );
  // The spread comes first so that `data` is replaced by the version with the extra trail line.
  // That version starts from opened.data, which keeps what openCorrection changed.
  return {
    ...opened,
    data: patchTask(opened.data, task.id, (source) => withTrail(source, `${failure} — đã mở việc khắc phục`, nowIso)),
  };
}

export type OpsNewEvidence = Pick<OpsEvidence, 'kind' | 'uri' | 'label'>;
type SignedEvidence = Omit<OpsEvidence, 'id'>;

/**
 * Ids are numbered by position: a step 'B1' with two pieces of evidence gets 'B1-bc-3' next. This
 * stays unique only as long as evidence is added and never removed. The task's status isn't
 * checked here.
 */
export const addEvidence = (data: OpsMockData, taskId: string, stepId: string, evidence: SignedEvidence): OpsMockData =>
  patchTask(data, taskId, (task) => ({
    ...task,
    steps: task.steps.map((step) =>
      step.id === stepId
        ? { ...step, evidences: [...step.evidences, { ...evidence, id: `${stepId}-bc-${step.evidences.length + 1}` }] }
        : step,
    ),
  }));

/** Adds the new evidence and keeps the one that it corrects. */
export const amendEvidence = (
  data: OpsMockData,
  taskId: string,
  stepId: string,
  evidenceId: string,
  evidence: SignedEvidence,
  reason: string,
): OpsMockData => addEvidence(data, taskId, stepId, { ...evidence, amendmentOf: evidenceId, amendReason: reason });

const KIND_IN_SENTENCE = { anh: 'ảnh', video: 'video', 'danh-dau': 'đánh dấu' };

/** What is still missing before the task can be reported finished. */
export const completionBlockers = ({ steps }: OpsTask): string[] =>
  steps.flatMap(({ name, result, evidenceRequired, evidences }) => {
    // A step gives at most one message; missing evidence is only named once the result is there.
    // flatMap keeps a string as one entry and drops the empty array.
    if (!result) return `“${name}” chưa ghi kết quả`;
    // One piece of each required kind is enough. If 'anh' and 'video' are required and only a
    // photo is there, the message names just video.
    const missing = evidenceRequired.filter((kind) => !evidences.some((evidence) => evidence.kind === kind));
    return missing.length ? `“${name}” còn thiếu ${missing.map((kind) => KIND_IN_SENTENCE[kind]).join(', ')}` : [];
  });

export type OpsFinish = { status: OpsTaskStatus; note: string };

export function finishTask(data: OpsMockData, taskId: string, nowIso: string): OpsFinish & { data: OpsMockData } {
  const task = findTask(data, taskId);
  if (!task) return { data, status: 'dang-lam', note: '' };
  // Reporting a second time changes nothing, so the first report time and review deadline stay.
  if (task.status === 'cho-duyet' || isClosedStatus(task.status)) return { data, status: task.status, note: '' };
  if (completionBlockers(task).length) return { data, status: task.status, note: 'Còn đầu việc chưa trọn' };

  // `status` and `reportedAtIso` come after `change` in the spread, so `change` can't override
  // them.
  const finish = (status: OpsTaskStatus, note: string, story: string, change: Partial<OpsTask> = {}) => ({
    data: patchTask(data, taskId, () =>
      withTrail({ ...task, ...change, status, reportedAtIso: nowIso }, story, nowIso),
    ),
    status,
    note,
  });
  if (task.closeMode === 'nghiem-thu') {
    // A review deadline already on the task wins over the window. Otherwise a window of 30 minutes
    // and a report at 10:00 give 10:30, and without a window there is no deadline.
    const window = task.reviewAfterFinishMinutes;
    return finish(
      'cho-duyet',
      'Đã báo xong — công việc chuyển sang Chờ duyệt.',
      `${task.ownerName ?? 'Người thực hiện'} báo xong — vào hàng chờ nghiệm thu`,
      {
        reviewDeadlineIso:
          task.reviewDeadlineIso ?? (window === undefined ? undefined : isoOf(ms(nowIso) + window * 60_000)),
      },
    );
  }
  // One failed step is enough for 'khong-dat'. A task without steps has no blockers and passes,
  // since `every` is true for an empty list. No correction is opened here; that happened when the
  // failure was recorded.
  const passes = task.steps.every(({ result }) => result?.verdict === 'dat');
  const note = passes ? 'Công việc tự đóng — Xong.' : 'Công việc tự đóng — Không đạt. Việc khắc phục đã mở.';
  return finish(passes ? 'xong' : 'khong-dat', note, `Tự đóng: ${note}`);
}
