/*
 * Feeds answers and rejections of the service to the functions that turn them into a verdict, then
 * checks the notices built from such verdicts. The outcome, the error code and the HTTP status can
 * contradict each other, so many cases pin down which of them wins. The last test covers the list
 * of recently given reasons, which is independent of the verdicts.
 */
import type { RosterAssignOutcome, RosterBulkItem, ShiftEditPreview, ShiftViolation } from '../shifts/rostersApi';
import {
  describeAssignWarning,
  describeEditPrecheck,
  formatShiftViolation,
  precheckFromAssignPreview,
  precheckFromEditPreviewError,
  precheckFromEditPreviewResponse,
  pushRecentReason,
  readShiftViolations,
} from './shiftCompliance';

const NEEDS = 'SHIFT_COMPLIANCE_WARNING_NEEDS_APPROVER';
const HARD = 'SHIFT_COMPLIANCE_HARD_VIOLATION';
const hours: ShiftViolation = { ruleName: 'Số giờ trong tuần', actualValue: 52, thresholdLimit: 48 };
/**
 * Four entries that tell the two readers apart. A dry run keeps the first and the last, whose
 * field is "compliance" or empty; a refused write also keeps the one about `shiftTemplateId`. Both
 * drop null.
 */
const details = [
  { ...hours, field: 'compliance' },
  { ruleName: 'Ca mẫu', field: 'shiftTemplateId' },
  null,
  { ...hours, field: '' },
];

// A passing outcome wins over the code, so "success" stays "ok" with a warning code. Otherwise a
// code that asks for an approver turns even "dropped" or "blocked" into "warned". An outcome that
// isn't in the table blocks, but an empty one gives no verdict.
test.each<[string, string | undefined, string]>([
  ['success', NEEDS, 'ok'],
  ['valid', undefined, 'ok'],
  ['awaiting_approval', undefined, 'warned'],
  ['dropped', NEEDS, 'warned'],
  ['blocked', 'SHIFT_COMPLIANCE_WARNING_NEEDS_EXCEPTION', 'warned'],
  ['blocked', HARD, 'blocked'],
  ['constructor', undefined, 'blocked'],
  ['', undefined, 'unavailable'],
])('a dry run with the outcome "%s" and the code %s gives the verdict "%s"', (outcome, violationCode, status) => {
  const item: RosterBulkItem = { employeeId: 'a', outcome: outcome as RosterAssignOutcome, violationCode };
  expect(precheckFromAssignPreview({ success: 0, blocked: 0, items: [item] }).status).toBe(status);
});

test('details about an input count as violations after a refused write, but not after a dry run', () => {
  const rejection = { status: 422, code: HARD, message: 'Không được', details };
  expect(precheckFromEditPreviewError(rejection).violations).toHaveLength(2);
  expect(readShiftViolations(rejection)).toHaveLength(3);
  const preview = { dryRun: true, outcome: 'blocked', details } as ShiftEditPreview;
  expect(precheckFromEditPreviewResponse({ data: { data: preview } }).violations).toHaveLength(2);
  // Without `dryRun: true` in the answer there is no verdict, whatever its outcome says.
  expect(precheckFromEditPreviewResponse({ data: { data: { ...preview, dryRun: false } } })).toEqual({
    status: 'unavailable',
  });
});

// The code is looked at before the status: 409 blocks by itself, but not with the code that asks
// for an approver. Only the 400 that names "dryRun" marks the service as lacking dry runs; another
// 400 leaves the flag unset.
test.each([
  [{ status: 400, message: '"dryRun" is not allowed' }, 'unavailable', true],
  [{ status: 400, message: 'Thiếu ca mẫu' }, 'unavailable', undefined],
  [{ status: 409, code: NEEDS }, 'warned', undefined],
  [{ status: 409, code: 'SHIFT_CONFLICT_OVERLAP' }, 'blocked', undefined],
  [{ code: HARD }, 'blocked', undefined],
  [{ message: 'Mất mạng' }, 'unavailable', undefined],
])('the verdict on a change whose dry run was refused: %j', (rejection, status, serverLacksDryRun) => {
  const precheck = precheckFromEditPreviewError(rejection);
  expect([precheck.status, precheck.serverLacksDryRun]).toEqual([status, serverLacksDryRun]);
});

test('the notices about one violated rule, two, and none', () => {
  expect(describeEditPrecheck({ status: 'warned', violations: [hours] })).toEqual({
    title: 'Vướng thiết lập số giờ trong tuần',
    body: 'Thực tế 52, thiết lập là 48.\nMuốn đổi thì cần lý do phê chuẩn ngoại lệ.',
  });
  // The value 0 is left out, so the reason takes its place. "OT" keeps its capitals in the titles
  // because its second letter is a capital too, whereas "Số giờ" becomes "số giờ".
  const night = { ruleName: 'OT ban đêm', actualValue: 0, reason: 'Không làm đêm', legalRef: 'Điều 137' };
  expect(describeAssignWarning({ status: 'warned', violations: [night] })).toEqual({
    title: 'Cần xin phê chuẩn: OT ban đêm',
    body: 'Không làm đêm Căn cứ: Điều 137.',
  });
  const two = [hours, night];
  expect(describeAssignWarning({ status: 'warned', violations: two })).toEqual({
    title: 'Cần xin phê chuẩn: 2 thiết lập',
    body: 'Số giờ trong tuần: Thực tế 52, thiết lập là 48.\nOT ban đêm: Không làm đêm Căn cứ: Điều 137.',
  });
  expect(describeAssignWarning({ status: 'warned', violations: [] })).toBeNull();
  expect(describeEditPrecheck({ status: 'warned', violations: two }).title).toBe('Vướng 2 thiết lập');
  // The message stands in for the missing violations, and the title falls back to a general word.
  expect(describeEditPrecheck({ status: 'warned', message: 'Gần quá giờ' })).toEqual({
    title: 'Vướng thiết lập tuân thủ',
    body: 'Gần quá giờ\nMuốn đổi thì cần lý do phê chuẩn ngoại lệ.',
  });
  expect(describeEditPrecheck({ status: 'blocked' }).body).toBe('Chọn ca mẫu hoặc ngày khác.');
  expect(formatShiftViolation(hours)).toBe('Số giờ trong tuần — Giá trị luật: 48 · Thực tế: 52');
  // An empty rule name is kept as it is; only null or undefined would let the reason replace it.
  expect(formatShiftViolation({ ruleName: '', reason: 'Không làm đêm' })).toBe('');
});

// The list holds three, so "x" falls out even when a preset or a blank reason adds nothing.
test.each([
  ['b', ['b', 'a', 'c']],
  [' d ', ['d', 'a', 'b']],
  ['preset', ['a', 'b', 'c']],
  ['  ', ['a', 'b', 'c']],
])('the recent reasons after "%s" was given', (reason, recent) =>
  expect(pushRecentReason(['a', 'b', 'c', 'x'], reason, ['preset'])).toEqual(recent),
);
