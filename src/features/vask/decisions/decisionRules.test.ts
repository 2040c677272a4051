/*
 * Pins the pure rules behind the cancel sheet and the decisions on tasks a cancellation leaves
 * open, without rendering anything. Plain values go in, and the chosen view, the accepted or
 * refused form, the request to send or the Vietnamese sentence comes out.
 */
import {
  cancelView,
  cascadeDecisionBulkSchema,
  cascadedDecisionOf,
  cascadeDecisionSchema,
  consequenceText,
} from './decisionRules';

const repair = { originTaskId: 'a', originImportant: true };

// Each row overrides a base person who may cancel, doesn't own the task and sees a task without an
// origin. The first row sets both flags, which proves that the missing right is checked before
// ownership.
test.each<[string, Partial<Parameters<typeof cancelView>[0]>, string]>([
  ['the person’s own task, without the right to cancel', { canCancel: false, isMine: true }, 'forbidden'],
  ['the person’s own task', { isMine: true }, 'own'],
  ['the remediation of an unimportant item', { task: { originTaskId: 'a', originImportant: false } }, 'plain'],
  ['the remediation of an important item', { task: repair }, 'choice'],
  ['the remediation of an important item, once a way is chosen', { task: repair, chosen: 'chain' }, 'chain'],
])('the cancel sheet for %s', (_case, known, view) =>
  expect(cancelView({ canCancel: true, isMine: false, task: {}, ...known })).toBe(view),
);

const newDueAt = '2026-06-15T10:00:00.000Z';
type Values = Parameters<typeof cascadedDecisionOf>[1];

// Columns: form values, whether the strict schema accepts them, and what is sent besides taskId
// and decision. Trimming turns '  ' into '', so the strict schema refuses it. A reason for keeping
// without newDueAt is dropped.
test.each<[Values, boolean, object]>([
  [{ decision: 'cancel', reason: '  ' }, false, { reason: '' }],
  [{ decision: 'cancel', reason: ' Trùng ' }, true, { reason: 'Trùng' }],
  [{ decision: 'keep', reason: 'thừa' }, true, {}],
  [{ decision: 'keep', newDueAt }, false, { newDueAt }],
  [{ decision: 'keep', newDueAt, reason: 'Chờ thợ' }, true, { newDueAt, reason: 'Chờ thợ' }],
])('a decision on one task: %j', (values, mayGo, sent) => {
  expect(cascadeDecisionSchema.safeParse(values).success).toBe(mayGo);
  const { decision } = values;
  // For a bulk cancel the reason is optional: the request has already given one.
  expect(cascadedDecisionOf('t', cascadeDecisionBulkSchema.parse(values))).toEqual({ taskId: 't', decision, ...sent });
});

test('an approval that cancels no task says 0', () => {
  // 0 is falsy but still a known number, so it must not fall back to the sentence for an unknown
  // count.
  expect(consequenceText(false, 0)).toBe('Sẽ huỷ 0 công việc chưa báo xong của phiên.');
  expect(consequenceText(false)).toMatch(/^Duyệt thì mọi công việc/);
  expect(consequenceText(true, 12)).toMatch(/^12 việc sẽ bị huỷ/);
});
