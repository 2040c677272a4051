/*
 * Turns task and checklist records into the short texts of the task screens, and works out which
 * photos and videos an item still lacks. The functions keep no state: the viewer's part in the
 * task, the reference day and the failed files come in as arguments. A text that doesn't apply is
 * undefined, and the joining or the caller leaves it out.
 */
import type { VaskStepResult } from '@/components/vask/VaskStepCard';
import { joinWithDots } from '@/utils/joinWithDots';
import { measuredText } from '@/utils/vask/acceptableRange';
import { resultText } from '@/utils/vask/itemResult';
import { CHECKLIST_ITEM_TYPE, EVIDENCE_TYPE, type EvidenceType, type Sent } from '@/utils/vask/taskCodes';
import { EVIDENCE_TYPE_LABEL } from '@/utils/vask/taskLabels';
import type { VaskChecklistItem, VaskTask } from '@/utils/vask/taskRecords';
import { vaskReadableJobTitles } from '@/utils/vask/taskTexts';
import { formatVaskDue } from '@/utils/vask/vaskTime';

export const EVIDENCE_NOUN = EVIDENCE_TYPE_LABEL;

/** Photos and videos need a file. All other evidence is the recorded result itself. */
export const isFileEvidence = (type: string): boolean => type === EVIDENCE_TYPE.PHOTO || type === EVIDENCE_TYPE.VIDEO;

type Headlined = Pick<VaskTask, 'dueAt' | 'approvalDueAt' | 'assignee' | 'eligibleJobTitles'>;

/**
 * A name of nothing but blanks trims to an empty text, which the headline then drops. Without an
 * assignee isMine isn't looked at, and the job titles that may take the task follow in brackets if
 * any of them is readable.
 */
function holderText({ assignee, eligibleJobTitles }: Headlined, isMine: boolean): string | undefined {
  if (assignee) return isMine ? 'việc của bạn' : assignee.fullName?.trim();
  const titles = vaskReadableJobTitles(eligibleJobTitles);
  return titles ? `chưa ai nhận (${titles})` : 'chưa ai nhận';
}

/** "Hạn 14:30 · việc của bạn · Hạn duyệt 09:00 18/12" */
export const taskHeadline = (
  task: Headlined,
  { isMine, referenceDay }: { isMine: boolean; referenceDay: string },
): string =>
  joinWithDots(
    formatVaskDue(task.dueAt, referenceDay),
    holderText(task, isMine),
    formatVaskDue(task.approvalDueAt, referenceDay, 'Hạn duyệt'),
  );

/**
 * The task id serves navigation and not the wording, so callers who want just the texts needn't
 * have one.
 */
type Origin = Omit<NonNullable<VaskTask['originDetail']>, 'taskId'>;

/** What a remediation task puts right, and the result that was recorded there. */
export function remedyOriginLines({ taskName, checklistItemName, measuredValue, unit, outcome }: Origin): {
  title: string;
  result?: string;
} {
  const title = checklistItemName
    ? `Khắc phục cho đầu việc «${checklistItemName}» của «${taskName}»`
    : `Khắc phục cho việc «${taskName}»`;
  // Comparing with null lets a value of 0 through and stops both null and undefined. The
  // measurement goes before the outcome: 0 with the unit °C and the outcome fail gives «Số đo đã
  // ghi: 0 °C».
  if (measuredValue != null) return { title, result: `Số đo đã ghi: ${measuredText(measuredValue, unit)}` };
  // An outcome other than these two, or none, leaves the result undefined.
  return { title, result: outcome === 'fail' ? 'Không đạt' : outcome === 'pass' ? 'Đạt' : undefined };
}

export type FailedEvidence = ReadonlySet<string>;

/** The types of photos and videos that an item still lacks. Evidence whose file didn't arrive doesn't count. */
export const missingFileEvidenceTypes = (
  { requiredEvidenceTypes, evidences }: Pick<VaskChecklistItem, 'requiredEvidenceTypes' | 'evidences'>,
  failedEvidenceIds: FailedEvidence,
): Sent<EvidenceType>[] =>
  requiredEvidenceTypes.filter(
    (type) => isFileEvidence(type) && !evidences.some((each) => each.type === type && !failedEvidenceIds.has(each.id)),
  );

/**
 * Any type but video reads as a photo, so pass just types that need a file, such as those from
 * missingFileEvidenceTypes. Photo and video give «Thiếu ảnh, video», an empty list gives
 * undefined.
 */
export const missingEvidenceChipLabel = (types: readonly string[]): string | undefined =>
  types.length
    ? `Thiếu ${types.map((type) => (type === EVIDENCE_TYPE.VIDEO ? 'video' : 'ảnh')).join(', ')}`
    : undefined;

/**
 * Tone and label are decided separately, so a failed measurement of 12 with the unit °C has the
 * tone failed and the label «12 °C». Other item types hand over just passed, which keeps a stray
 * number out of their label. An item without an outcome is a state of its own, not a failure.
 */
export function checklistResultLook({
  type,
  outcome,
  acceptableRange,
}: Pick<VaskChecklistItem, 'type' | 'outcome' | 'acceptableRange'>): { result: VaskStepResult; label: string } {
  if (!outcome) return { result: 'none', label: 'Chưa ghi kết quả' };
  const { passed } = outcome;
  return {
    result: passed ? 'passed' : 'failed',
    label: resultText(type === CHECKLIST_ITEM_TYPE.MEASUREMENT ? outcome : { passed }, acceptableRange?.unit),
  };
}
