/*
 * Checks what is read from a thrown value: code, message, the service's own message, and whether a
 * right is missing. The values range from undefined to full answers of the service.
 */
import { isHrmForbidden, isHrmRefusal, readHrmError, readHrmServerMessage } from './hrmErrors';

/**
 * The same text as the fallback in `readHrmError`; the two must be changed together.
 */
const general = 'Đã xảy ra lỗi. Vui lòng thử lại!';
/** An error as the HRM client throws it. */
const answered = (status: number, data: any) => ({
  status,
  code: data.error?.code,
  message: data.error?.message || data.message || general,
  data,
});

// Columns: the thrown value, then the expected code, message, service message and missing right.
// An empty message in the body is still a text, so `readHrmError` returns it as it is, while
// `readHrmServerMessage` gives undefined.
test.each([
  ['undefined', undefined, undefined, general, undefined, false],
  ['a request without an answer', { message: general }, undefined, general, undefined, false],
  ['a plain Error', new Error('Hỏng'), undefined, 'Hỏng', undefined, false],
  ['an error with an empty message', answered(400, { error: { code: 'X', message: '' } }), 'X', '', undefined, false],
  ['a body with only a message', answered(409, { message: 'Trùng' }), undefined, 'Trùng', 'Trùng', false],
  ['a gateway’s HTML page', answered(502, '<html></html>'), undefined, general, undefined, false],
  [
    'messages that are not texts',
    {
      ...answered(422, { error: { code: 'X', message: ['Thiếu lý do'] }, message: { reason: 'Thiếu' } }),
      message: general,
    },
    'X',
    general,
    undefined,
    false,
  ],
  ['status 403 without a code', answered(403, {}), undefined, general, undefined, true],
  [
    'the code RBAC_OUT_OF_SCOPE',
    answered(400, { error: { code: 'RBAC_OUT_OF_SCOPE', message: 'Ngoài' } }),
    'RBAC_OUT_OF_SCOPE',
    'Ngoài',
    'Ngoài',
    true,
  ],
])('code, message and missing right read from %s', (_, rejection, code, message, serverMessage, forbidden) => {
  // `toMatchObject` leaves `details` out of the comparison; the last test covers them.
  expect(readHrmError(rejection)).toMatchObject({ code, message });
  expect(readHrmServerMessage(rejection)).toBe(serverMessage);
  expect(isHrmForbidden(rejection)).toBe(forbidden);
});

// Status 500 isn't a refusal either.
test('an answer 408 or 429 is no refusal: the service was only too busy', () =>
  expect([400, 403, 408, 429, 500].filter((status) => isHrmRefusal({ status }))).toEqual([400, 403]));

// The details stand only in the body here, since `answered` doesn't copy them to the top level.
test('readHrmError returns the details of an error', () =>
  expect(readHrmError(answered(422, { error: { code: 'X', details: [1] } })).details).toEqual([1]));
