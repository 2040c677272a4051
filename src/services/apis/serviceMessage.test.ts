import { toApiError } from './apiErrors';
import { serviceMessage } from './serviceMessage';

const answered = (status: number, data: unknown) => toApiError({ status, headers: {}, data });

test.each([
  ['the service says why', answered(400, { message: 'Số tiền vừa thay đổi' }), 'Số tiền vừa thay đổi'],
  ['it refuses with a success status', { status: 400, success: false, message: 'Đã bàn giao' }, 'Đã bàn giao'],
  ['it says nothing', answered(500, {}), 'Thử lại'],
  ['it says something that is no text', answered(400, { message: ['amount'] }), 'Thử lại'],
  ['no answer came', toApiError(), 'Thử lại'],
  ['a fault of the app', new Error('undefined is not a function'), 'Thử lại'],
])('serviceMessage: %s', (_, failure, text) => expect(serviceMessage(failure, 'Thử lại')).toBe(text));
