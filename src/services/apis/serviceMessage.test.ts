/*
 * Checks which text `serviceMessage` picks for a failure: the service's own message if there is a
 * usable one, or else the caller's. The failures are built by `toApiError`, or are a bare answer
 * body or a plain Error.
 */
import { toApiError } from './apiErrors';
import { serviceMessage } from './serviceMessage';

const answered = (status: number, data: unknown) => toApiError({ status, headers: {}, data });

// Each row holds the test's name, the failure and the expected text.
test.each([
  ['the service’s message', answered(400, { message: 'Số tiền vừa thay đổi' }), 'Số tiền vừa thay đổi'],
  [
    'the service’s message if the refusal came with a success status',
    { status: 400, success: false, message: 'Đã bàn giao' },
    'Đã bàn giao',
  ],
  ['the caller’s text if the service sent no message', answered(500, {}), 'Thử lại'],
  ['the caller’s text if the service’s message is not a text', answered(400, { message: ['amount'] }), 'Thử lại'],
  ['the caller’s text if no answer came', toApiError(), 'Thử lại'],
  ['the caller’s text for an error in the app itself', new Error('undefined is not a function'), 'Thử lại'],
])('serviceMessage returns %s', (_, failure, text) => expect(serviceMessage(failure, 'Thử lại')).toBe(text));
