/*
 * Checks the way from a rejected request to the text on screen: the error is reduced to a status
 * and a body, from which the message is chosen. A known code wins, then the message in the body,
 * then the status, then a general text. The test for a promotion that ran out needs both the
 * status and the code to match.
 */
import { engineErrorMessage, isReQuoteError, toEngineError } from './engineErrors';

const text = (caught: unknown) => {
  const { status, body } = toEngineError(caught);
  return engineErrorMessage(status, body);
};
/**
 * The outer message is in none of the expected texts: once there is a response, only its status
 * and data count.
 */
const answered = (status: number, data?: unknown) => ({
  error_code: status,
  message: 'của ứng dụng',
  response: { status, data },
});

test.each([
  [
    'a known code, even beside a message',
    answered(400, { code: 'INVALID_CODE', message: 'x' }),
    'Mã khuyến mãi không hợp lệ.',
  ],
  [
    'two codes, of which the one in the details counts',
    answered(400, { code: 'x', details: { code: 'ORDER_CLOSED' } }),
    'Đơn đã chốt — không thay đổi được ưu đãi.',
  ],
  [
    'an unknown code with a message',
    answered(409, { code: 'PROMO_NOT_APPLICABLE', message: ' Chưa đủ tiền ' }),
    'Chưa đủ tiền',
  ],
  [
    'the code “constructor”, a name that every object has',
    answered(404, { code: 'constructor' }),
    'Không tìm thấy đơn hàng.',
  ],
  ['a list as the body', answered(503, ['x']), 'Không kết nối được hệ thống khuyến mãi — thử lại sau ít phút.'],
  ['an unknown status', answered(502), 'Không thực hiện được thao tác — thử lại sau.'],
  [
    'no answer',
    { error_code: undefined, message: 'Đã xảy ra lỗi. Vui lòng thử lại!', response: undefined },
    'Đã xảy ra lỗi. Vui lòng thử lại!',
  ],
  ['null as the error', null, 'Không thực hiện được thao tác — thử lại sau.'],
])('the error text for %s', (_, caught, message) => expect(text(caught)).toBe(message));

test('recognises by status and code that a promotion ran out before the charge', () => {
  // Case and surrounding blanks don't matter here. The next line has the right code but the wrong
  // status, and the last has no code at all.
  expect(isReQuoteError(409, { details: { code: ' re_quote ' } })).toBe(true);
  expect(isReQuoteError(400, { code: 'RE_QUOTE' })).toBe(false);
  expect(isReQuoteError(409, null)).toBe(false);
});
