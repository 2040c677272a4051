import type { RosterDraft } from '@/stores/useRosterDayStore';
import { codeTable } from '@/utils/codeTable';
import { isHrmReasonValid } from '@/utils/hrm/hrmReasonRules';
import { cellForDate, liveShifts } from '../shifts/rosterCells';
import type {
  Roster,
  RosterAssignItem,
  RosterAssignOutcome,
  RosterBulkItem,
  RosterBulkResult,
  ShiftViolation,
} from '../shifts/rostersApi';
import { DRY_RUN_REASON_LABEL, isDryRunReason, shiftViolationLabel } from '../shifts/shiftViolations';
import { pendingCreateOf } from './pendingExceptions';
import { isWarningNeedsApproverCode, precheckFromAssignPreview } from './shiftCompliance';

/** A draft with the verdict of the dry run. */
export type ReviewEntry = {
  draft: RosterDraft;
  /** "warned": goes to an approver, with a reason. "blocked": won't be sent. */
  kind: 'ok' | 'warned' | 'blocked';
  violations: readonly ShiftViolation[];
  violationCode: string | null;
  reason: string | null;
};

/** The ids of the people whom the manager has taken out of this submission. */
export type Dropped = ReadonlySet<string>;
/** The reason for each person's exception from a rule, by employee id. */
export type Reasons = ReadonlyMap<string, string>;

const itemOf = (answer: RosterBulkResult | null, employeeId: string): RosterBulkItem | undefined =>
  (answer?.items ?? []).find((item) => item.employeeId === employeeId);

export const reviewEntries = (drafts: readonly RosterDraft[], dryRun: RosterBulkResult | null): ReviewEntry[] =>
  drafts.map((draft) => {
    const item = itemOf(dryRun, draft.employeeId);
    const precheck = precheckFromAssignPreview(dryRun && item && { ...dryRun, items: [item] });
    const { status, violations = [], violationCode = null, reason = null } = precheck;
    return { draft, kind: status === 'unavailable' ? 'blocked' : status, violations, violationCode, reason };
  });

const inReview = (entries: readonly ReviewEntry[], dropped: Dropped) =>
  entries.filter(({ draft }) => !dropped.has(draft.employeeId));

/** The people to be sent: neither blocked nor dropped. */
export const sentEntries = (entries: readonly ReviewEntry[], dropped: Dropped): ReviewEntry[] =>
  inReview(entries, dropped).filter(({ kind }) => kind !== 'blocked');

export type ReviewTally = Record<ReviewEntry['kind'], number>;

export function reviewTally(entries: readonly ReviewEntry[], dropped: Dropped): ReviewTally {
  const tally = { ok: 0, warned: 0, blocked: 0 };
  for (const { kind } of inReview(entries, dropped)) tally[kind]++;
  return tally;
}

export type ReviewGroup = {
  template: RosterDraft['template'];
  /** How many people work the template that day, and how many will. */
  before: number;
  after: number;
  /** How many more will wait for an approval. */
  pendingCount: number;
  entries: ReviewEntry[];
};

export function reviewGroups(
  entries: readonly ReviewEntry[],
  dropped: Dropped,
  beforeCounts: ReadonlyMap<string, number> | null,
): ReviewGroup[] {
  const groups = new Map<string, ReviewGroup>();
  for (const entry of inReview(entries, dropped)) {
    const { template } = entry.draft;
    const before = beforeCounts?.get(template.id) ?? 0;
    const group = groups.get(template.id) ?? { template, before, after: before, pendingCount: 0, entries: [] };
    groups.set(template.id, group);
    group.entries.push(entry);
    if (entry.kind === 'ok') group.after++;
    if (entry.kind === 'warned') group.pendingCount++;
  }
  return [...groups.values()];
}

/** Somebody can be sent, and everybody who needs a reason has one. */
export const canConfirmReview = (entries: readonly ReviewEntry[], dropped: Dropped, reasons: Reasons): boolean => {
  const sent = sentEntries(entries, dropped);
  return (
    sent.length > 0 &&
    sent.every(({ kind, draft }) => kind !== 'warned' || isHrmReasonValid(reasons.get(draft.employeeId)))
  );
};

/** The items of the request. Only people who need an approval get a reason. */
export const submitItems = (
  entries: readonly ReviewEntry[],
  dropped: Dropped,
  reasons: Reasons,
  date: string,
): RosterAssignItem[] =>
  sentEntries(entries, dropped).map(({ kind, draft: { employeeId, locationId, template } }) => ({
    employeeId,
    date,
    shiftTemplateId: template.id,
    locationId,
    ...(kind === 'warned' && { exceptionReason: (reasons.get(employeeId) ?? '').trim() }),
  }));

export type SubmitOutcome = 'created' | 'pending' | 'failed';

/** "valid" is the word of a dry run: as the answer to a write it means that nothing was written. */
const SUBMIT_OUTCOME_OF_BULK = codeTable({
  valid: 'failed',
  success: 'created',
  warned: 'created',
  awaiting_approval: 'pending',
  blocked: 'failed',
  dropped: 'failed',
} satisfies Record<RosterAssignOutcome, SubmitOutcome>);

export type PersonOutcome = {
  employeeId: string;
  outcome: SubmitOutcome;
  expected: SubmitOutcome;
  violationCode: string | null;
  reason: string | null;
};

export type BulkSubmitResult = Record<SubmitOutcome, number> & {
  perPerson: PersonOutcome[];
  /** Somebody's outcome differs from what the dry run said, or the answer can't be read. */
  mismatch: boolean;
};

const resultOf = (perPerson: PersonOutcome[], isReadable = true): BulkSubmitResult => {
  const count = (wanted: SubmitOutcome) => perPerson.filter(({ outcome }) => outcome === wanted).length;
  return {
    perPerson,
    mismatch: !isReadable || perPerson.some(({ outcome, expected }) => outcome !== expected),
    created: count('created'),
    pending: count('pending'),
    failed: count('failed'),
  };
};

const expectedOf = ({ kind }: ReviewEntry): SubmitOutcome => (kind === 'warned' ? 'pending' : 'created');

/** The outcome for each person who was sent. `answer` is null if it can't be read. */
export const submitOutcomes = (sent: readonly ReviewEntry[], answer: RosterBulkResult | null): BulkSubmitResult =>
  resultOf(
    sent.map((entry) => {
      const { employeeId } = entry.draft;
      const { outcome, violationCode = null, reason = null } = itemOf(answer, employeeId) ?? {};
      return {
        employeeId,
        outcome: SUBMIT_OUTCOME_OF_BULK[outcome ?? ''] ?? 'failed',
        expected: expectedOf(entry),
        violationCode,
        reason,
      };
    }),
    !!answer,
  );

/** The same after a lost answer, from the roster: people with a shift or request there are done. */
export const outcomesInRoster = (sent: readonly ReviewEntry[], roster: Roster, date: string): BulkSubmitResult =>
  resultOf(
    sent.map((entry) => {
      const { employeeId } = entry.draft;
      const row = (roster.rows ?? []).find((each) => each.employeeId === employeeId);
      const cell = row && cellForDate(row, date);
      const outcome = liveShifts(cell).length ? 'created' : pendingCreateOf(cell, date) ? 'pending' : 'failed';
      return { employeeId, outcome, expected: expectedOf(entry), violationCode: null, reason: null };
    }),
  );

// Texts

const upperFirst = (text: string) => text.charAt(0).toLocaleUpperCase('vi') + text.slice(1);

export function confirmLabel(ok: number, warned: number): string {
  const parts = [ok > 0 && `Xếp ${ok} ca`, warned > 0 && `xin phê chuẩn ${warned} ca`].filter(Boolean);
  return parts.length ? upperFirst(parts.join(' · ')) : 'Không còn ca để xếp';
}

export function summaryMessage({ created, pending, blocked }: Record<'created' | 'pending' | 'blocked', number>) {
  const parts = [
    created > 0 && `đã xếp ${created} ca`,
    pending > 0 && `đã gửi xin phê chuẩn ${pending} ca`,
    blocked > 0 && `${blocked} người bị chặn chưa xếp`,
  ].filter(Boolean);
  return parts.length ? `${upperFirst(parts.join(' · '))}.` : 'Chưa xếp được ca nào.';
}

/** "Số giờ làm tối đa trong tuần: thực tế 52, thiết lập 48"; values of 0 or "" are left out. */
function compactViolation({ ruleName, reason, actualValue, thresholdLimit }: ShiftViolation): string {
  const values = [actualValue && `thực tế ${actualValue}`, thresholdLimit && `thiết lập ${thresholdLimit}`]
    .filter(Boolean)
    .join(', ');
  return ruleName && values ? `${ruleName}: ${values}` : (ruleName ?? reason ?? values);
}

/** Why the service refuses a person: by its violation code, else by the reason that it names. */
function refusalLabel({ violationCode, reason }: Pick<ReviewEntry, 'violationCode' | 'reason'>): string | undefined {
  if (violationCode && !isWarningNeedsApproverCode(violationCode)) return shiftViolationLabel(violationCode);
  return isDryRunReason(reason) ? DRY_RUN_REASON_LABEL[reason] : undefined;
}

export function reviewDetail(entry: ReviewEntry): string {
  const { kind, draft, violations } = entry;
  if (kind === 'ok') return draft.jobTitleName ?? '';
  const rules = violations.map(compactViolation).filter(Boolean).join('; ');
  if (kind === 'warned') return rules || 'Chạm mức cảnh báo của luật';
  return `${rules || refusalLabel(entry) || 'Không xếp được'} · sẽ không xếp`;
}
