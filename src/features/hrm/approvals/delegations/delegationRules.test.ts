/*
 * Checks the pure delegation rules: how form values become a request body, which message a wrong
 * field gets, how the dates move, and how a delegation read back is matched with the one sent. The
 * cases share one valid form and build their dates relative to a fixed instant, so apart from the
 * future check they don't depend on the clock.
 */
import {
  createBody,
  delegationCreateSchema,
  delegationEditSchema,
  fieldErrors,
  isCreated,
  periodDays,
  withNewStart,
  type DelegationFields,
} from './delegationRules';

/**
 * The 750 milliseconds and the +07:00 offset are deliberate input: the body must hold 03:00:00Z,
 * without the fraction.
 */
const opened = new Date('2026-03-05T10:00:00.750+07:00');
const later = (days: number, minutes = 0) => new Date(opened.getTime() + days * 86_400_000 + minutes * 60_000);
const filled: DelegationFields = {
  delegateeId: 'an',
  typeCodes: ['shift_swap', 'leave_request'],
  allTypes: false,
  start: opened,
  end: later(3),
  reason: '  Đi công tác  ',
};
/**
 * Overrides some valid fields and returns the messages by field. With no override the parse
 * succeeds, its error is undefined and the result is {}.
 */
const errorsOf = (fields: Partial<DelegationFields>) =>
  fieldErrors(delegationCreateSchema.safeParse(createBody({ ...filled, ...fields })).error);

test('a new delegation is sent with its types in the order they were chosen and its times in UTC', () => {
  expect(delegationCreateSchema.parse(createBody(filled))).toEqual({
    delegateeId: 'an',
    scope: 'specific_types',
    requestTypeCodes: ['shift_swap', 'leave_request'],
    startAt: '2026-03-05T03:00:00Z',
    endAt: '2026-03-08T03:00:00Z',
    reason: 'Đi công tác',
  });
  // The chosen type codes are still in the form here, yet the body must leave the key out
  // altogether once all types are chosen.
  const all = delegationCreateSchema.parse(createBody({ ...filled, allTypes: true }));
  expect(all.scope).toBe('all_types');
  expect(all).not.toHaveProperty('requestTypeCodes');
});

test('each wrong field of a new delegation gets its own message', () => {
  expect(errorsOf({})).toEqual({});
  // The end equals the start here, which covers the boundary: the end must be strictly later.
  expect(errorsOf({ delegateeId: '', typeCodes: [], end: opened, reason: 'ngắn' })).toEqual({
    delegateeId: 'Chọn người nhận uỷ quyền.',
    requestTypeCodes: 'Chọn ít nhất một loại đơn (hoặc Tất cả).',
    endAt: 'Ngày kết thúc phải sau ngày bắt đầu.',
    reason: 'Lý do tối thiểu 10 ký tự',
  });
});

test('the changed end of a delegation must be in the future', () => {
  const errors = (endAt: string) =>
    fieldErrors(delegationEditSchema.safeParse({ endAt, reason: 'Kéo dài chuyến đi' }).error);
  expect(errors('2020-01-01T00:00:00Z')).toEqual({ endAt: 'Ngày kết thúc phải ở tương lai.' });
  expect(errors('2099-01-01T07:00:00+07:00')).toEqual({});
});

test('a new start moves the end only if the end would not be later; a started day counts as a whole one', () => {
  // Moving the start to day 2 leaves the end on day 3. Moving it to day 3 would make both equal,
  // so the end becomes day 4.
  expect(withNewStart(later(3), later(2)).end).toEqual(later(3));
  expect(withNewStart(later(3), later(3)).end).toEqual(later(4));
  // Exactly 3 days give 3, one minute more rounds up to 4, and an end before the start gives 0
  // instead of a negative number.
  expect([periodDays(opened, later(3)), periodDays(opened, later(3, 1)), periodDays(later(1), opened)]).toEqual([
    3, 4, 0,
  ]);
});

test('a created delegation is recognised by its times, however the service writes them', () => {
  const sent = createBody(filled);
  // 10:00 at +07:00 is 03:00 UTC, the same instant as the one sent, though the strings differ.
  const held = { ...sent, startAt: '2026-03-05T10:00:00.000+07:00' };
  expect(isCreated(held, sent)).toBe(true);
  expect(isCreated({ ...held, delegateeId: 'binh' }, sent)).toBe(false);
  expect(isCreated({ ...held, startAt: '2026-03-05T03:00:01Z' }, sent)).toBe(false);
});
